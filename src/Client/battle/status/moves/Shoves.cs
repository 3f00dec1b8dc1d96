namespace BattleLogic;

/// <summary>Slides the unit in a straight line to a place that the requester has worked out.</summary>
public abstract class AffectMoveShove(ActionState action, float speed) : AffectMoveBase
{
    private Vector3 _destPosition;

    protected override bool Prepare() => TryReadPlace(StatusExtParamType.ForEffectMove, out _destPosition);

    protected override void Begin() => Play(action);

    protected override void Step()
    {
        if (Walk(_destPosition, speed))
            Finish();
    }
}

/// <summary>Away from the caster, or backwards when there is none.</summary>
public sealed class AffectMoveKnocked() : AffectMoveShove(ActionState.Repel, KNOCKBACK_DISTANCE / KNOCKBACK_DURATION)
{
    private const float KNOCKBACK_DISTANCE = 50;
    private const float KNOCKBACK_DURATION = 1;

    public static string OnRequesterInit(NetCasterData casterData, ArmyBaseModel target)
    {
        var caster = ArmyManager.inst.GetArmyWithBid(casterData.bid, true);
        var away = caster != null && caster != target ? target.Position - caster.Position : -target.Transform.Forward;
        return PlaceText(target.Position + away.Normalized * KNOCKBACK_DISTANCE);
    }

    protected override void Begin()
    {
        base.Begin();
        Unit.baseAI?.OnKnocked();
    }
}

/// <summary>To just in front of the caster.</summary>
public sealed class AffectMovePull() : AffectMoveShove(ActionState.Idle, speed: 100)
{
    public static string OnRequesterInit(NetCasterData casterData, ArmyBaseModel target) =>
        ArmyManager.inst.GetArmyWithBid(casterData.bid, true) is { } caster
            ? PlaceText(caster.Position + (target.Position - caster.Position).Normalized * caster.BodyRange)
            : "";
}
