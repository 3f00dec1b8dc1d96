namespace BattleLogic;

// Behaviours that differ only in whom they pick among the enemies that they notice.

public class ExAISearchWeak : BaseAI
{
    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates) =>
        ArmyHelper.FindMinHealthArmy(candidates);
}

public sealed class ExAISearchBackRow : BaseAI
{
    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates) =>
        ArmyHelper.FindFarestArmy(_model, candidates);
}

/// <summary>Waits for its first target, the strongest in sight, and marches only after that.</summary>
public class ExAIStrike : BaseAI
{
    protected override void InitAI() => _kGotoStateWhenNoTarget = GotoStateWhenNoMoveTarget.Search;

    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates)
    {
        _kGotoStateWhenNoTarget = GotoStateWhenNoMoveTarget.StartAssult;
        return ArmyHelper.FindMaxAtkArmy(candidates);
    }
}

/// <summary>Hunts healers, and whoever has a skill that heals or revives.</summary>
public class ExAISearchBacking : BaseAI
{
    private static readonly ArmyFilterDelegate LeavesOutFighters = ArmyFilter.SelectSupportingCard();

    internal static bool IsSupport(ArmyBaseModel hunter, ArmyBaseModel enemy) => !LeavesOutFighters(enemy);

    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates) =>
        ClosestPreferring(candidates, IsSupport);
}

/// <summary>Hunts the arm that its own counters: bows beat footmen, footmen riders, and riders bows.</summary>
public class ExAIFightSeperately : BaseAI
{
    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates) =>
        _model.armyServices is ArmyServices.Ranged or ArmyServices.Footman or ArmyServices.Knight
            ? ClosestPreferring(candidates, Counters)
            : Closest(candidates);

    private static bool Counters(ArmyBaseModel me, ArmyBaseModel enemy) =>
        enemy.armyServices == ArmyHelper.GetSubdueCardType(me.armyServices);
}

public sealed class ExAIPriorityAtkTreatedUnits : BaseAI
{
    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates) =>
        ClosestPreferring(candidates, static (_, enemy) => enemy.IsTreated);
}

/// <summary>
/// Goes for whoever attacks its weakest ally, or else helps that ally with its target. Where its march is about to end it fights
/// like any other, or it would stand at the enemy's wall for good.
/// </summary>
public sealed class ExAIProtectWeak : BaseAI
{
    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates)
    {
        var lastResort = IsDeepInEnemyHalf() ? Closest(candidates) : null;
        return FoeOfWeakest(candidates) ?? lastResort;
    }

    private ArmyBaseModel? FoeOfWeakest(List<ArmyBaseModel> candidates)
    {
        if (ArmyHelper.FindMinHealthArmy(ArmyFrameBuffer.GetAllAliveArmies(_model.Faction)) is not { } weakest)
            return null;
        candidates.Keep(weakest, static (ward, enemy) => ArmyHelper.IsTargetAttackingMe(enemy, ward));

        return Closest(candidates) ?? FoeOf(weakest);
    }
}

/// <summary>A siege unit: the nearest structure or boss anywhere on the field comes first.</summary>
public sealed class ExAISearchPropAndBoss : BaseAI
{
    protected override ArmyBaseModel? SearchMoveTarget()
    {
        using var enemies = Sightings.Enemies(_model, includeNeutral: false);
        enemies.Items.RemoveAll(static enemy => enemy.SignType != ArmySignType.Boss && !enemy.IsStructure);
        return SelectAnywhere(enemies.Items) ?? base.SearchMoveTarget();
    }
}
