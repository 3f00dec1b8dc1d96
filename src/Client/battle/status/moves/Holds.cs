namespace BattleLogic;

/// <summary>Holds the unit where it stands for the status's duration.</summary>
public abstract class AffectMoveBaseStopMove : AffectMoveBase
{
    protected override void Begin() => Play(ActionState.Idle);

    protected override void Step()
    {
        if (IsTimeUp)
            Finish();
    }
}

public sealed class AffectMoveDizziness : AffectMoveBaseStopMove;

/// <summary>The one hold under which the unit fights on.</summary>
public sealed class AffectMoveImprisoned : AffectMoveBaseStopMove;

/// <summary>Stops the figure in the middle of whatever it does.</summary>
public sealed class AffectMoveFreeze : AffectMoveBaseStopMove
{
    protected override void Begin() => Unit.AnimationCtrl.PauseAnimation(true);

    protected override void End(string? removeParams) => Unit.AnimationCtrl.PauseAnimation(false);
}

/// <summary>A sleep that a blow ends.</summary>
public sealed class AffectMoveDreaming : AffectMoveBaseStopMove
{
    protected override void Begin()
    {
        base.Begin();
        Unit.StatusManager.OwnerDamaged += Wake;
    }

    protected override void End(string? removeParams) => Unit.StatusManager.OwnerDamaged -= Wake;

    private void Wake() => Finish();
}

/// <summary>Swallowed: unseen and out of every skill's reach until the caster falls.</summary>
public sealed class AffectMoveDevour : AffectMoveBaseStopMove
{
    private ArmyBaseModel? _casterModel;

    protected override void Begin()
    {
        _casterModel = ArmyManager.inst.GetArmyWithBid(Status.casterData.bid, true);
        SetSwallowed(true);
    }

    protected override void Step()
    {
        if (_casterModel == null || _casterModel.IsDead)
            Finish();
    }

    protected override void End(string? removeParams) => SetSwallowed(false);

    private void SetSwallowed(bool isSwallowed)
    {
        Unit.AnimationCtrl.PauseAnimation(isSwallowed);
        foreach (var flag in (AttributeType[])[AttributeType.IsInvisible, AttributeType.IsImmuneSkillWithOutDispel])
            Request(ArmyStatus.CreateSetAttriStatus(Status.casterData, flag, isSwallowed ? 1 : 0, Unit.Hp));
    }
}
