using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace BattleLogic;

public abstract partial class BaseAI
{
    /// <summary>This far into the enemy's half, a unit that sees nobody makes for the boss.</summary>
    private const float LastTargetDepth = 70;

    protected virtual ArmyBaseModel? SearchMoveTarget()
    {
        using var candidates = new Scratch<ArmyBaseModel>();
        foreach (var enemy in ArmyHelper.GetEnemies(_model.Faction, includeNeutral: true))
        {
            if (IsNoticed(enemy) && IsTargetValide(enemy))
                candidates.Items.Add(enemy);
        }
        if (candidates.Items.Count > 1 && Clock.SceneTime < _surroundedUntil)
            candidates.Items.Remove(_surrounded!);

        // Without a boss there is nobody else to make for, and the last one may be anywhere.
        if (candidates.Items.Count == 0 && GetLastTarget() is { } last
            && (last.SignType != ArmySignType.Boss || IsDeepInEnemyHalf()))
            candidates.Items.Add(last);
        return candidates.Items.Count == 0 ? null : SelectPriorTarget(candidates.Items);
    }

    /// <param name="candidates">Not empty, and free to be changed.</param>
    protected virtual ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates) => Closest(candidates);

    protected virtual bool IsTargetValide([NotNullWhen(true)] ArmyBaseModel? target) =>
        target is { IsDestroyed: false, IsDead: false, IsBorn: true, IsInvisible: false }
        && ArmyHelper.IsAbleToAttackWithService(_model, target);

    // Ranges run from the unit's centre to the edge of the target's body.

    protected virtual bool IsTargetInSightRange(ArmyBaseModel target) =>
        ArmyFilter.IsInCircle(target, _model.Position, _model.SightRange, true);

    protected bool IsTargetInAttackRange(ArmyBaseModel target) =>
        ArmyFilter.IsInCircle(target, _model.Position, _model.AttackRange, true);

    protected bool IsInGatherRange(ArmyBaseModel gatherTarget, float range) =>
        ArmyFilter.IsInCircle(gatherTarget, _model.Position, range, true);

    protected ArmyBaseModel? Closest(List<ArmyBaseModel> units) => ArmyHelper.FindClosestArmy(_model, units);

    /// <summary>The closest of those that pass the test, or of all when none does.</summary>
    protected ArmyBaseModel? ClosestPreferring(List<ArmyBaseModel> units, Func<ArmyBaseModel, ArmyBaseModel, bool> isPreferredBy)
    {
        units.Prefer(_model, isPreferredBy);
        return Closest(units);
    }

    /// <summary>The unit's choice among the valid ones, however far away they are.</summary>
    protected ArmyBaseModel? SelectAnywhere(List<ArmyBaseModel> units)
    {
        using var valid = GetTargetsValide(units);
        return valid.Items.Count == 0 ? null : SelectPriorTarget(valid.Items);
    }

    /// <summary>The valid ones within reach, of its enemies unless a behaviour looks elsewhere.</summary>
    protected Scratch<ArmyBaseModel> SearchTargetsInAttackRange()
    {
        using var units = LookAround();
        using var near = GetTargetsInAttackRange(units.Items);
        return GetTargetsValide(near.Items);
    }

    protected Scratch<ArmyBaseModel> GetTargetsValide(List<ArmyBaseModel> attackTargets)
    {
        var valid = new Scratch<ArmyBaseModel>();
        foreach (var target in attackTargets)
        {
            if (IsTargetValide(target))
                valid.Items.Add(target);
        }
        return valid;
    }

    protected Scratch<ArmyBaseModel> GetTargetsInAttackRange(List<ArmyBaseModel> attackTargets)
    {
        var near = new Scratch<ArmyBaseModel>();
        foreach (var target in attackTargets)
        {
            if (IsTargetInAttackRange(target))
                near.Items.Add(target);
        }
        return near;
    }

    protected virtual Scratch<ArmyBaseModel> LookAround() => Sightings.EnemiesAboutReach(_model);

    /// <summary>False when nobody is within reach.</summary>
    protected bool AttackAllInReach()
    {
        using var targets = SearchTargetsInAttackRange();
        if (targets.Items.Count > 0)
            GotoStateAttack(CollectionsMarshal.AsSpan(targets.Items));
        return targets.Items.Count > 0;
    }

    /// <summary>A wounded ally, as healers look for them. Structures are not healed.</summary>
    protected bool IsPatient(ArmyBaseModel unit) => unit != _model && !unit.IsStructure && unit.Hp < unit.MaxHp;

    /// <summary>Whom the ally fights. What a healer or a confused one aims at may be a friend, and is not meant.</summary>
    protected ArmyBaseModel? FoeOf(ArmyBaseModel ally) =>
        ally.FirstAttackTarget is { } foe && IsTargetValide(foe) && !ArmyHelper.AreAllies(_model.Faction, foe.Faction)
            ? foe : null;

    protected bool IsDeepInEnemyHalf() => DepthOf(_model) <= -LastTargetDepth;

    /// <summary>How far inside this unit's half somebody stands; below 0 in the enemy's.</summary>
    protected float DepthOf(ArmyBaseModel unit) => ArmyHelper.IsOwnSide(_model.Faction) ? unit.Position.Z : -unit.Position.Z;

    /// <summary>Whoever attacks the unit is noticed at any distance, unless both are bosses.</summary>
    private bool IsNoticed(ArmyBaseModel enemy) => IsTargetInSightRange(enemy)
        || (ArmyHelper.IsTargetAttackingMe(enemy, _model)
            && (enemy.SignType, _model.SignType) is not (ArmySignType.Boss, ArmySignType.Boss));

    /// <summary>The enemy's boss or, when that has fallen, the unit that keeps its player in the battle.</summary>
    private ArmyBaseModel? GetLastTarget()
    {
        var boss = ArmyHelper.GetEnemyBoss(_model.Faction);
        if (IsTargetValide(boss))
            return boss;

        var players = BattlePlayerManager.inst;
        bool isOurs = ArmyHelper.IsOwnSide(_model.Faction);
        if (players.GetModelByPid(isOurs ? players.MainOpponentPlayerId : players.MainLocalPlayerId) is not
            { IsCannotBeDefeatedForCrystal: true } enemy)
        {
            return null;
        }

        if (enemy.ArmiesLeadToCannotBeDefeated is [var bid, ..])
            return ArmyManager.inst.GetArmyWithBid(bid, true) is var keeper && IsTargetValide(keeper) ? keeper : null;
        Log.Error("ERROR! 没有找到使不能失败的目标！");
        return null;
    }
}
