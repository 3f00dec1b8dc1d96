namespace BattleLogic;

/// <summary>Flies straight at where its target stood, and hits it if the ground that its head has swept holds it.</summary>
public sealed class ArrowWithEffect : FlyingSkill
{
    private Transform _arrowHead = null!;
    private Box _checkArea;

    protected override void Launch(ArmyBaseModel caster, NetCasterData issue)
    {
        if (!TakeAttackTarget(out _))
            return;
        Position = caster.Position;
        Pace(life: 0.8f, leastSpeed: 60);
        _arrowHead = Transform.Find("ArrowHead") ?? Transform;
        _checkArea = new Box(Position.WithY(0), Vector3.Zero).Including(_arrowHead.Position.WithY(0));
        _isReady = Play("ArrowWithEffect");
    }

    protected override void ProcessUpdate()
    {
        if (Target == null || (_existTime -= Clock.Step) <= 0)
        {
            RequestAffectSkill(_targetModel);
            End();
            return;
        }

        Position += Transform.Forward * _kEffectMoveSpeed * Clock.Step;
        var (head, goal) = (_arrowHead.Position, Target.Transform.Position);
        _checkArea = _checkArea.Including(head.WithY(0));
        if (BattleFieldModel.IsReachedPosition(head, goal, true, 0) || _checkArea.Contains(goal.WithY(0)))
        {
            RequestAffectSkill(_targetModel);
            End(0);
        }
    }
}

/// <summary>A bolt that waits for its clip to let go, then pierces all on the way to its target.</summary>
public sealed class CrossBow : FlyingSkill
{
    protected override void Launch(ArmyBaseModel caster, NetCasterData issue)
    {
        if (!TakeAttackTarget(out _))
            return;
        Pace(life: 0.5f, leastSpeed: 120);
        Play("CrossBowLaunch");
    }

    private void OnArrowLaunched() => _isReady = true;
}

/// <summary>One arrow of a fan, shot ahead as far as the skill reaches.</summary>
public sealed class FastArrow : FlyingSkill
{
    private const float Scatter = 15;

    protected override void Launch(ArmyBaseModel caster, NetCasterData issue)
    {
        Position = caster.Position;
        var direction = Quaternion.Euler(0, Chance.Range(-Scatter, Scatter), 0).Rotate(caster.Transform.Forward);
        AimAt("dummyTarget", Position + direction * Skill.RangeLimit);
        Pace(life: 3, leastSpeed: 60);
        _isReady = true;
    }
}
