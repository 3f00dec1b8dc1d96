namespace BattleLogic;

/// <summary>A whirlwind that wanders over ten points of a fan ahead of its caster.</summary>
public sealed class Storm : FlyingSkill
{
    private const int Points = 10;

    private readonly Queue<Vector3> _pathPoints = [];

    protected override void Launch(ArmyBaseModel caster, NetCasterData issue)
    {
        float reach = Skill.RangeLimit / 2 * (caster.Transform.Forward.Z >= 0 ? 1 : -1);
        for (int i = 0; i < Points; i++)
        {
            float ahead = Chance.Range(0, reach);
            _pathPoints.Enqueue(Position + new Vector3(Chance.Range(-ahead, ahead), 0, ahead));
        }

        AimAt("dumy_target", _pathPoints.Dequeue());
        _existTime = 5;
        _kEffectMoveSpeed = 60;
        _isReady = true;
    }

    protected override void ProcessUpdate()
    {
        _existTime -= Clock.Step;
        if (_existTime <= 0)
        {
            End();
            return;
        }

        if (FlyOn(turns: false))
        {
            if (_pathPoints.TryDequeue(out var next))
                Target!.Transform.Position = next;
            else
                End();
        }

        ProcessContactAffect();
    }
}
