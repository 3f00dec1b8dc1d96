namespace BattleLogic;

/// <summary>A bomb thrown in an arc at the caster's target. It goes off when its clip says so, after it has landed.</summary>
public sealed class BombExplode : FlyingSkill
{
    private const float kGravityAcceleration = 50, FlyTime = 1, ThrownFrom = 10;

    // How long after its flight a bomb goes off whose clip has not set it off.
    private const float LongestFuse = 3;

    private float _yDirVelocity = kGravityAcceleration * FlyTime / 2;
    private Vector3 _forward;

    protected override void Launch(ArmyBaseModel caster, NetCasterData issue)
    {
        if (!TakeAttackTarget(out var target))
            return;
        Position = caster.Position + Vector3.UnitY * ThrownFrom;
        _existTime = FlyTime;
        _kEffectMoveSpeed = Vector3.Distance(caster.Position, target) / FlyTime;
        _forward = (target - Position).Normalized;
        _isReady = Play("BombFly");
    }

    protected override void ProcessUpdate()
    {
        if (Target == null)
        {
            End();
        }
        else if ((_existTime -= Clock.Step) <= -LongestFuse)
        {
            ProcessContactAffect();
            End();
        }
        else if (_isReached)
        {
            Position = Target.Transform.Position;
        }
        else
        {
            Position += (_forward * _kEffectMoveSpeed + Vector3.UnitY * _yDirVelocity) * Clock.Step;
            _yDirVelocity -= kGravityAcceleration * Clock.Step;
            if (Position.Y <= 0)
                OnBombFallen();
        }
    }

    private void OnBombFallen() => _isReached = Play("BombExplode");

    private void OnBomberExploded()
    {
        ProcessContactAffect();
        End(1);
    }
}
