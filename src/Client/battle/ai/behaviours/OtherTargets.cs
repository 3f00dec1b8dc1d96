using System.Diagnostics.CodeAnalysis;

namespace BattleLogic;

// Behaviours whose targets are not the enemies in sight. They look over the whole field, and wait when they find nobody.

/// <summary>A confused unit attacks its own side.</summary>
public sealed class ExAIChaos : BaseAI
{
    protected override void InitAI() => _kGotoStateWhenNoTarget = GotoStateWhenNoMoveTarget.Search;

    protected override bool IsTargetValide([NotNullWhen(true)] ArmyBaseModel? target) =>
        base.IsTargetValide(target) && target != _model;

    protected override ArmyBaseModel? SearchMoveTarget()
    {
        using var friends = Sightings.Friends(_model);
        return SelectAnywhere(friends.Items);
    }
}

/// <summary>A healer, whose attack heals: it serves the wounded ally with the least health, but no other healer.</summary>
public sealed class ExAIRecover : BaseAI
{
    protected override void InitAI() => _kGotoStateWhenNoTarget = GotoStateWhenNoMoveTarget.Search;

    protected override bool IsTargetValide([NotNullWhen(true)] ArmyBaseModel? target) =>
        base.IsTargetValide(target) && IsPatient(target) && target.Job != CardJob.Yizhe;

    protected override ArmyBaseModel? SearchMoveTarget()
    {
        using var friends = Sightings.Friends(_model);
        return SelectAnywhere(friends.Items);
    }

    protected override ArmyBaseModel? SelectPriorTarget(List<ArmyBaseModel> candidates) =>
        ArmyHelper.FindMinHealthArmy(candidates);
}

/// <summary>A taunted unit has eyes for its taunter alone.</summary>
public sealed class ExAIRidiculed : BaseAI
{
    private ArmyBaseModel? _ridiculeTarget;

    protected override void InitAI()
    {
        _ridiculeTarget = ArmyManager.inst.GetArmyWithBid(_model.RidiculedTargetId, true);
        _kGotoStateWhenNoTarget = GotoStateWhenNoMoveTarget.Search;
    }

    protected override ArmyBaseModel? SearchMoveTarget() => IsTargetValide(_ridiculeTarget) ? _ridiculeTarget : null;
}
