namespace BattleLogic;

/// <summary>A storm whirls the unit round its eye, ever faster and wider, and drops it when the status is removed.</summary>
public sealed class AffectMoveStorm : AffectMoveBase
{
    private const float Acceleration = 100;
    private const float WideningAStep = 0.15f;
    private const float WindSpeed = 1000;

    private Vector3 _center;
    private Vector3 _centerLine;
    private float _velocity = 50;
    private float _angularVelocity = 100;
    private float _angle = 30;
    private float _radius = 10;

    protected override bool Prepare() => TryReadPlace(StatusExtParamType.ForSummonSkill, out _center);

    protected override void Begin()
    {
        Play(ActionState.Move);
        _centerLine = (Unit.Position - _center).Normalized;
        Unit.view.HideBloodBar(true);
    }

    protected override void Step()
    {
        _velocity += Acceleration * Clock.Step;
        _angularVelocity += Acceleration * Clock.Step;
        _angle += _angularVelocity * Clock.Step;
        var place = _center + Quaternion.Euler(0, _angle, 0).Rotate(_centerLine) * _radius;
        _radius += WideningAStep;
        Unit.Position = Unit.Position.MovedTowards(place.WithY(_velocity * Clock.Step), WindSpeed * Clock.Step);
    }

    protected override void End(string? removeParams)
    {
        Unit.Position = ArmyBaseView.VerifyPosition(Unit.Position.WithY(0));
        if (Unit.IsDead)
            return;
        Unit.view.HideBloodBar(false);
        Request(ArmyStatus.CreateAttackStatus(Status.casterData, DamageType.AttackDamage, (int)Parameter(0), Unit.Hp));
    }
}
