namespace BattleLogic;

/// <summary>A sword that spins towards the caster's target, as far as the skill reaches, through all in its way.</summary>
public sealed class SwordInPoisionFire : FlyingSkill
{
    private const float RotationSpeed = 100, Height = 3;

    protected override void Launch(ArmyBaseModel caster, NetCasterData issue)
    {
        if (!TakeAttackTarget(out var target))
            return;
        var lift = Vector3.UnitY * Height;
        AimAt("Dummy target", caster.Position + (target - caster.Position).Normalized * Skill.RangeLimit + lift);
        Position += lift;
        _existTime = 0.5f;
        _kEffectMoveSpeed = 2 * Skill.RangeLimit;
        _isReady = true;
    }

    protected override void ProcessUpdate()
    {
        _existTime -= Clock.Step;
        if (_existTime <= 0 || FlyOn(turns: false))
            End();
        else
            ProcessContactAffect();
        Transform.Rotate(new Vector3(0, 0, RotationSpeed * Clock.Step));
    }
}

/// <summary>A knife that appears on the caster's target, and cuts all around when its clip says so.</summary>
public sealed class FineKnife : FlyingSkill
{
    protected override void Launch(ArmyBaseModel caster, NetCasterData issue)
    {
        if (!TakeAttackTarget(out var target))
            return;
        Position = caster.Position;
        Transform.LookAt(target);
        Position = target;
        Play("FineKnife");
    }

    private void OnEventTrigger()
    {
        ProcessContactAffect();
        End(5);
    }
}

/// <summary>The caster leaps to the side of one of its targets and strikes it.</summary>
public sealed class DunJiaTianShu : FlyingSkill
{
    /// <summary>
    /// The authority picks the victim and the side once, and sends them with the issue: all must see the same leap.
    /// </summary>
    internal static void DrawLeap(NetCasterData issue, List<ArmyBaseModel> targets)
    {
        if (targets.Count == 0)
            return;
        var side = new Vector3(Chance.Range(-1f, 1f), 0, Chance.Range(-1f, 1f));
        int victim = targets[Chance.Range(0, targets.Count)].Bid;
        issue.SetCustomData(CasterExtParamType.ForLeap, $"{victim}#{LogicUtils.Vector3ToString(side)}");
    }

    protected override void Launch(ArmyBaseModel caster, NetCasterData issue)
    {
        End();
        if (issue.GetCustomData(CasterExtParamType.ForLeap) is { } drawn)
            TeleportAndIssueDamage(caster, issue, drawn);
    }

    private void TeleportAndIssueDamage(ArmyBaseModel caster, NetCasterData issue, string drawn)
    {
        var leap = new ParameterFields(drawn, '#');

        // The blow may have killed: then the others hear of the death before they see the leap.
        if (ArmyManager.inst.GetArmyWithBid(leap.Whole(0), onlyAlive: false) is not { } victim)
            return;

        Position = victim.Position;
        var place = victim.Position + ReadDrawn(issue, leap[1]) * caster.BodyRange;
        if (caster.ctrl.Teleport(ArmyBaseView.VerifyPosition(place), false))
            RequestAffectSkill(victim);
    }
}
