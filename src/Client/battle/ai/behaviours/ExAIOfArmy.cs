namespace BattleLogic;

/// <summary>
/// The ordinary unit. In the open it goes for the nearest enemy. In a fight, and in its own camp, it picks with care: one that
/// it kills with a blow, then one that hits the boss, then an intruder, and of those the most dangerous.
/// </summary>
public class ExAIOfArmy : BaseAI
{
    private ArmyStatus? _helpStatus;
    private List<int> _cardsToHelp = [];

    protected override ArmyBaseModel? SearchMoveTarget() => GetPriorModelBySkillBuff() ?? base.SearchMoveTarget();

    /// <summary>Nothing but a call for help takes a unit off the enemy's boss.</summary>
    protected override ArmyBaseModel? GetBetterTargetInAttackState() =>
        GetPriorModelBySkillBuff() ?? (IsAttackingEnemyBoss() ? null : SelectInReach());

    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates)
    {
        bool isInCamp = IsInOwnCamp(_model);
        if (state != AIMachineState.Attack && !isInCamp)
            return Closest(candidates);

        candidates.Prefer((ai: this, isInCamp), static (at, enemy) =>
            enemy.Hp <= at.ai._model.Strength && (!at.isInCamp || at.ai.IsInOwnCamp(enemy)));
        candidates.Prefer(this, static (ai, enemy) => ai.IsInOwnCamp(enemy));
        if (isInCamp && ArmyHelper.GetFriendBoss(_model.Faction) is { } boss)
        {
            candidates.Prefer((ai: this, boss), static (at, enemy) =>
                ArmyHelper.IsTargetAttackingMe(enemy, at.boss) && at.ai.IsInOwnCamp(enemy));
        }
        return ArmyHelper.FindBiggestThreat(_model, candidates);
    }

    private ArmyBaseModel? SelectInReach()
    {
        if (AttackTargets is [var held] && IsTargetInAttackRange(held) && IsTargetValide(held))
        {
            // A held target that is no enemy has no rivals: then everybody in reach is a candidate.
            using var rivals = Sightings.RivalsAboutReach(_model, held);
            if (rivals.Items.Holds(held))
            {
                rivals.Items.Keep(
                    (ai: this, threat: held.Strength / held.Hp), static (at, enemy) => at.ai.MayRival(enemy, at.threat));
                return SelectAmong(rivals.Items);
            }
        }

        using var enemies = Sightings.EnemiesAboutReach(_model);
        return SelectAmong(enemies.Items);
    }

    private ArmyBaseModel? SelectAmong(List<ArmyBaseModel> enemies)
    {
        using var near = GetTargetsInAttackRange(enemies);
        return SelectAnywhere(near.Items);
    }

    /// <summary>False for one who cannot be picked before a target of that threat. In a melee that is nearly everybody.</summary>
    private bool MayRival(ArmyBaseModel enemy, float threat) =>
        enemy.Strength / enemy.Hp >= threat || enemy.Hp <= _model.Strength || IsInOwnCamp(enemy);

    private bool IsInOwnCamp(ArmyBaseModel unit) => ArmyHelper.IsTargetInCampArea(unit, _model.Faction);

    private bool IsAttackingEnemyBoss() =>
        AttackTargets.Exists(static target => target.SignType == ArmySignType.Boss)
        && ArmyHelper.GetEnemyBoss(_model.Faction) is { } boss && AttackTargets.Holds(boss);

    /// <summary>The target of an ally whom a status tells this unit to help, wherever it stands.</summary>
    private ArmyBaseModel? GetPriorModelBySkillBuff()
    {
        if (_model.GetStatusByEvent(AffectEventType.PriorHelpCardIds) is not { } status)
            return null;
        if (status != _helpStatus)
        {
            _helpStatus = status;
            _cardsToHelp = LogicUtils.ExplodeStringToInt(status.affectParam, ",");
        }

        foreach (int cardId in _cardsToHelp)
        {
            var ally = ArmyManager.inst.GetFirstArmyByCardId(cardId, _model.Faction, false);
            if (ally?.baseAI.OrNull()?.state == AIMachineState.Attack && FoeOf(ally) is { } foe)
                return foe;
        }
        return null;
    }
}

/// <summary>
/// Lies where it was put until an enemy walks into its reach or it is seen. From then on it is an ordinary unit.
/// </summary>
public sealed class ExAIAmbush : ExAIOfArmy
{
    private bool _isLurking = true;

    protected override void AISearchTarget()
    {
        if (_isLurking)
            _isLurking = !AttackAllInReach() && _model.IsInvisible;
        else
            base.AISearchTarget();
    }

    /// <summary>
    /// It has set upon all in reach at once, and some may have run away since. With nobody left in reach it strikes all the same,
    /// or the blow would be lost.
    /// </summary>
    protected override void BeginAttack(List<ArmyBaseModel> targets)
    {
        using var near = GetTargetsInAttackRange(targets);
        base.BeginAttack(near.Items.Count > 0 ? near.Items : targets);
    }
}
