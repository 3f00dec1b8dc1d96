namespace BattleLogic;

// Effects that are shown once and go back to the pool by themselves.
public sealed partial class ArmyStatusEffectManager
{
    private const float OneShotSeconds = 3;
    private const float RailLinger = 0.5f;
    private const float SpatialBlend = 1;

    /// <summary>A skill's effect and sound on one of its targets.</summary>
    public static void ShowSufferEffect(NetCasterData casterData, SkillInfo skillInfo, ArmyBaseModel target)
    {
        if (skillInfo.skBase is not { } skill)
            return;
        if (!IsNoEffect(skill.sSufferEffect) && SkillController.LoadEffect(skill.sSufferEffect) is { } template)
            ShowSufferEffect(template, ArmyManager.inst.GetArmyWithBid(casterData.bid, true), target, skill.EarlyWarningAnchor);
        PlayAt(skill.sSufferSound, target);
    }

    /// <summary>An effect that flies from the caster to the target.</summary>
    public static void ShowEventRailEffect(
        NetCasterData casterData, ArmyBaseModel target, string effectPath, float durationTime, string? audioPath)
    {
        if (ArmyManager.inst.GetArmyWithBid(casterData.bid, true) is not { } caster
            || ShowOnce(effectPath, caster.Position, durationTime + RailLinger) is not { } effect)
        {
            return;
        }

        effect.Transform.TweenPosition(target.Position, durationTime);
        PlayAt(audioPath, target);
    }

    /// <summary>An effect in the place of a status's own.</summary>
    public static void ShowFlagDestroyEffect(ArmyStatusItem status, string effPath)
    {
        if (status.effectResult?.goEffect.OrNull() is { } flag)
            ShowOnce(effPath, flag.Transform.Position, OneShotSeconds);
    }

    private static SceneObject? ShowOnce(string effectPath, Vector3 position, float seconds) =>
        IsNoEffect(effectPath) ? null : SkillController.ShowEffect(effectPath, position, seconds);

    private static void ShowSufferEffect(Template template, ArmyBaseModel? caster, ArmyBaseModel target, BuffAnchor anchor)
    {
        if (SufferPlace(target.view, caster, anchor) is not { } place)
        {
            Log.Error("ERROR NO effectParent");
            return;
        }

        var facing = caster == null ? Quaternion.Identity : Quaternion.LookRotation(target.Position - caster.Position);
        var effect = ObjectPoolManager.CreatePooled(template, place, facing);
        effect.Transform.LocalScale = Vector3.One;
        Hang(effect, target, place);
        ObjectPoolManager.DestroyPooled(effect, OneShotSeconds);
    }

    private static Vector3? SufferPlace(ArmyBaseView view, ArmyBaseModel? caster, BuffAnchor anchor) => anchor switch
    {
        BuffAnchor.Foot => (caster == null ? view.HitAnchors[0] : view.BuffFootAnchor).Position,
        BuffAnchor.Head => view.BuffHeadAnchor.Position,
        BuffAnchor.BodyFoot => view.BodyCenterAnchor.Position.WithY(view.BuffFootAnchor.Position.Y),
        _ => caster == null ? null : ArmyBaseView.MinDistanceAnchor(view.HitAnchors, caster.Transform)?.Position,
    };

    private static void PlayAt(string? sound, ArmyBaseModel target)
    {
        if (!IsNoEffect(sound) && CrowdSounds.TryBegin(sound))
            AudioManager.PlayClip3D(sound + ".asset", target.Position, SpatialBlend);
    }
}
