namespace BattleLogic;

/// <summary>A field skill that a unit throws. Without a living caster it ends at once.</summary>
public abstract class FlyingSkill : SummonSkillController
{
    public const float LongestFlight = 5;

    private bool _isCatchingUp;

    protected sealed override bool IsCatchingUp => _isCatchingUp;

    protected sealed override void Begin(NetCasterData issue)
    {
        if (_casterModel == null)
        {
            End(0);
            return;
        }

        Launch(_casterModel, issue);
        _isCatchingUp = true;
        for (float flown = Clock.Step; _isReady && flown <= Age; flown += Clock.Step)
            ProcessUpdate();
        _isCatchingUp = false;
    }

    protected abstract void Launch(ArmyBaseModel caster, NetCasterData issue);

    /// <summary>Aims at the unit that the caster attacks. Without one the skill is logged and ended.</summary>
    protected bool TakeAttackTarget(out Vector3 position)
    {
        Target = _casterModel!.FirstAttackTarget.OrNull()?.SceneObject;
        position = Target?.Transform.Position ?? default;
        if (Target != null)
            return true;
        Log.Warning("ERROR!严重错误！没有找到目标！");
        End(0);
        return false;
    }

    /// <summary>
    /// A place or a direction that the authority has drawn and sent with the issue, since all must see the same.
    /// </summary>
    protected static Vector3 ReadDrawn(NetCasterData issue, string text)
    {
        int sender = new ParameterFields(issue.GetCustomData(CasterExtParamType.ForSenderTeam)).Whole(0);
        return LogicUtils.TransformVector3ByTeam(LogicUtils.StringToVector3(text), (BattleTeam)sender);
    }

    protected void AimAt(string markerName, Vector3 point) => Target = FlightMarker.Place(markerName, point, SceneObject);

    /// <summary>Fast enough to reach the target within its life, and never slower than <paramref name="leastSpeed"/>.</summary>
    protected void Pace(float life, float leastSpeed)
    {
        var goal = Target!.Transform.Position;
        _existTime = life;
        _kEffectMoveSpeed = Math.Max(leastSpeed, Vector3.Distance(Position, goal) / life);
        Transform.LookAt(goal);
    }

    /// <returns>False when the effect has no animator, and so will raise none of its events.</returns>
    protected bool Play(string state)
    {
        if (SceneObject.Get<Animator>() is not { } animator)
        {
            Log.Error("Error: No animator!");
            End(0);
            return false;
        }

        animator.Play(state);
        return true;
    }
}
