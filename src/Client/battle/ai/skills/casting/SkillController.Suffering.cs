namespace BattleLogic;

// The receiving side: what a skill does to a unit that it has reached.
public sealed partial class SkillController
{
    private readonly List<(ArmyBaseModel Unit, EffectCreateResult Effect)> _warnings = [];

    /// <summary>The controller of a unit that is still there and has been admitted.</summary>
    public static SkillController? Of(ArmyBaseModel? unit) => unit.OrNull()?.SceneObject.Get<SkillController>();

    /// <summary>Asks for one status for each affect that gets through. Only the authority's requests count.</summary>
    /// <param name="hasCasterFallen">Since the skill was cast: then it gives nothing that ends with its caster.</param>
    public static void RequestSufferedSkillStatus(
        NetCasterData casterData, ArmyBaseModel target, SkillInfo skillInfo, StatusExtParamType extParamType, string extParam,
        bool hasCasterFallen = false)
    {
        if (skillInfo.SkillAffects.Count == 0)
            return;
        ArmyStatusEffectManager.ShowSufferEffect(casterData, skillInfo, target);
        foreach (var affect in skillInfo.SkillAffects)
        {
            if (hasCasterFallen && SkillInfo.GetSkillDurationType(affect.duration) == SkillDurationType.UntilCasterDead)
                continue;
            if (target == null || Resists(target, affect)
                || ArmyStatus.CreateSkillAffectStatus(casterData, affect) is not { } status)
                continue;
            status.SetCustomData(extParamType, extParam);
            target.StatusManager.RequestAddStatus(status, true);
        }
    }

    public static bool IsSufferHitBeforeRequest(ArmyBaseModel target, SkillAffect affect) =>
        (affect.statusMoveType == AffectMoveType.AffectMoveDizziness &&
         target.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveDreaming)) ||
        BattleRandom.IsHitByRate(affect.hitRatio, 100);

    /// <summary>The statuses follow after the skill's warning time, and never before the next frame.</summary>
    /// <param name="casterData">Who cast the skill.</param>
    /// <param name="target">This controller's unit.</param>
    /// <param name="skillInfo">The skill that has reached it.</param>
    /// <param name="extParamType">The key under which every status carries <paramref name="extParam"/>.</param>
    /// <param name="extParam">Such as the position of a field skill.</param>
    /// <param name="isStillMeant">Asked at the end of the wait, when there is one.</param>
    public void RequestSufferSkillStatus(
        NetCasterData casterData, ArmyBaseModel? target, SkillInfo skillInfo,
        StatusExtParamType extParamType = StatusExtParamType.None, string extParam = "", Func<bool>? isStillMeant = null)
    {
        if (skillInfo.SkillAffects.Count == 0 || target == null)
            return;
        if (target.IsDead && !ArmyHelper.HadDeadArmyAffect(target, skillInfo))
        {
            Log.Info("目标已经死亡, 而且此技能效果不是复活, 忽略此技能效果!");
            return;
        }

        var caster = ArmyManager.inst.GetArmyWithBid(casterData.bid, true);
        bool wasCasterAlive = IsCasterAlive();
        if (caster != null && target.IsReboundSkill && !ArmyHelper.AreAllies(caster.Faction, target.Faction))
            target = caster;

        var skill = skillInfo.Base;
        float warning = PlaySufferClip(skill) ? skill.EarlyWarningTime : 0;
        StartTask(warning > 0
            ? EarlyWarning(warning, Warn(casterData, target, skill, Land))
            : EarlyWarning(skill.type == SkillBaseType.AfterIssueTime ? StartTime(caster, skillInfo) : 0, Land));
        RaiseOnSufferSkill(casterData, skillInfo);

        bool IsCasterAlive() => ArmyManager.inst.GetArmyWithBid(casterData.bid, true) is { IsDead: false };

        void Land()
        {
            if (target != null && isStillMeant?.Invoke() != false)
                RequestSufferedSkillStatus(
                    casterData, target, skillInfo, extParamType, extParam, wasCasterAlive && !IsCasterAlive());
        }
    }

    // The waits end with this unit, but a warning that it has reflected stands on another.
    protected override void OnDisabled()
    {
        while (_warnings.Count > 0)
            EndWarning(_warnings[^1]);
    }

    private void RaiseOnSufferSkill(NetCasterData caster, SkillInfo skill) =>
        Listeners.Each(OnSufferSkill, (caster, _armyModel, skill),
            static (listener, suffering) => listener(suffering.caster, suffering._armyModel, suffering.skill));

    private static IEnumerator EarlyWarning(float duration, Action callback)
    {
        yield return Wait.Seconds(duration);
        callback();
    }

    private static bool Resists(ArmyBaseModel target, SkillAffect affect) =>
        IsPastCaring(target, affect) ||
        CannotBeMoved(target, affect) ||
        IsImmune(target, affect) ||
        (target.IgnoreAffectMoveSkill && affect.affectType == AffectType.Control) ||
        !IsSufferHitBeforeRequest(target, affect) ||
        (target.IsImmuneNegativeEffect && affect.isNegative);

    // The unit may have fallen since the skill reached it, even by the skill's own first affect.
    private static bool IsPastCaring(ArmyBaseModel target, SkillAffect affect) =>
        target.IsDead && IsForTheLiving(affect.eventType) && !ArmyHelper.IsAbleToPassiveRevive(target);

    /// <summary>Nobody can win over, transform or call back one who has fallen.</summary>
    private static bool IsForTheLiving(AffectEventType type) => type is
        AffectEventType.None or AffectEventType.Betray or AffectEventType.ChaoSAmry or AffectEventType.ForceDestoryArmy2HandCards
        or AffectEventType.Transfiguration or AffectEventType.TransfigurationToCasterFaction;

    private static bool CannotBeMoved(ArmyBaseModel target, SkillAffect affect) =>
        (affect.statusMoveType != AffectMoveType.None || affect.eventType == AffectEventType.ClearAllStatus) &&
        (target.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveInCharge) ||
         (affect.statusMoveType == AffectMoveType.AffectMoveKnocked && target.IsStructure));

    private static bool IsImmune(ArmyBaseModel target, SkillAffect affect) =>
        (target.IsImmuneSkill || target.IsImmuneSkillWithOutDispel) &&
        affect.eventType is not
            (AffectEventType.ClearAllStatus or AffectEventType.LetCasterIssueSkill or AffectEventType.IssueSkillOnDead);

    /// <returns>
    /// False when the clip is one for a unit at its post and this one has left it: then there is no warning either.
    /// </returns>
    private bool PlaySufferClip(SkillBase skill)
    {
        if (!skill.sSufferAim.Contains(',') || skill.sSufferAim.Split(',') is not [("0" or "1") and var mode, var clip, ..])
            return true;
        if (mode == "0" && !_armyModel.Position.NearlyEquals(_armyModel.BornPosition))
            return false;
        if (Card is { } card)
            _armyModel.SetAction(ActionState.Suffer, new ArmyChangeClipParam(ArmyCreator.ClipFolderOf(card) + clip, null, null));
        return true;
    }

    /// <summary>Shows the warning, and gives what is to be done when its time is up.</summary>
    private Action Warn(NetCasterData casterData, ArmyBaseModel target, SkillBase skill, Action land)
    {
        bool wasRevived = target.IsRevived;
        var effect =
            target.StatusManager.CreateEarlyWarningEffect(casterData, skill.EarlyWarningEffect, skill.EarlyWarningAnchor);
        if (effect != null)
            _warnings.Add((target, effect));

        return () =>
        {
            if (_armyModel.GetAction() == ActionState.Suffer)
                _armyModel.SetAction(ActionState.Idle);
            if (effect != null)
                EndWarning((target, effect));
            if (target != null && !target.IsDead && (wasRevived || !target.IsRevived))
                land();
        };
    }

    private void EndWarning((ArmyBaseModel Unit, EffectCreateResult Effect) warning)
    {
        _warnings.Remove(warning);
        warning.Unit.OrNull()?.StatusManager.DestoryEarlyWarningEffect(warning.Effect);
    }
}
