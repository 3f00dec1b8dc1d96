using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>
/// Casts a unit's skills and takes those that reach it. Every client checks a trigger and starts its cooldown; the authority
/// alone sends the issue, which every client then plays.
/// </summary>
public sealed partial class SkillController : Component
{
    private const float IssueEffectSeconds = 5;

    // For a unit whose card gives no times for a skill.
    private const float DefaultStartTime = 0.1f, DefaultReadyTime = 0.5f;

    private CurrentIssueData? _curIssueDataForAnim;
    private ArmyBaseModel _armyModel = null!;
    private ArmyBaseView _armyView = null!;
    private bool _isAdmission;

    public delegate void OnIssueSkillHandler(ArmyBaseModel caster, List<ArmyBaseModel> targets, SkillInfo skillModel);

    public delegate void OnSufferSkillHandler(NetCasterData caster, ArmyBaseModel sufferModel, SkillInfo skillInfo);

    public static event OnIssueSkillHandler? OnIssueSkill;

    public static event OnSufferSkillHandler? OnSufferSkill;

    public void OnArmyAdmission() => _isAdmission = true;

    /// <param name="skillInfo">The unit's own clone, whose cooldown is used.</param>
    /// <param name="extCasterParams">Added to the caster record, over the values that are set here.</param>
    /// <param name="originalTargets">Null lets the skill choose.</param>
    /// <param name="ignoreStatics">Keeps the issue out of the battle's statistics.</param>
    public void TriggerIssueSkill(
        SkillInfo skillInfo, Dictionary<int, string>? extCasterParams = null, List<ArmyBaseModel>? originalTargets = null,
        bool ignoreStatics = false)
    {
        if (!IsStateNormalToIssue(skillInfo) || !CheckCD(skillInfo))
            return;

        // A skill that is ready and finds nobody asks again in every step.
        using var found = new Scratch<ArmyBaseModel>();
        var targets = originalTargets ?? ArmyHelper.GetSkillTargets(_armyModel, _armyModel.Position, skillInfo.Base, found.Items);
        if (skillInfo.Base.IsNeedTarget && targets.Count == 0)
            return;

        ResetCD(skillInfo);
        if (!BattlePlayerManager.inst.IsAuthRequest())
            return;

        var caster = _armyModel.ConvertToCasterData();
        string position = LogicUtils.Vector3ToString(_armyModel.Position);
        caster.SetCustomData(CasterExtParamType.ForSenderTeam, ValueText.Of((int)BattlePlayerManager.inst.SelfTeam));
        caster.SetCustomData(CasterExtParamType.ForCasterPosition, position);
        caster.SetCustomData(CasterExtParamType.ForSummonPos, position);
        caster.SetCustomData(CasterExtParamType.IgnoreStatics, ignoreStatics ? "1" : "0");
        if (skillInfo.Base.EffectControllerType == EffectControllerType.DunJiaTianShu)
            DunJiaTianShu.DrawLeap(caster, targets);
        if (skillInfo.Base.EffectControllerType == EffectControllerType.ChooseGridAsTarget)
            ChooseGridAsTarget.DrawCell(caster, _armyModel);
        foreach (var (key, value) in extCasterParams ?? [])
            caster.SetCustomData((CasterExtParamType)key, value);
        BattleNet.RequestTriggerIssueSkill(caster, skillInfo, targets);
    }

    /// <summary>Tries a fresh copy of one of the battle's skills, which the unit need not have.</summary>
    public static void IssueById(
        ArmyBaseModel? unit, int skillId, bool ignoreStatics = false, Dictionary<int, string>? extCasterParams = null)
    {
        if (unit != null && FreshSkill(skillId) is { } skill)
            Required(unit)?.TriggerIssueSkill(skill, extCasterParams, null, ignoreStatics);
    }

    public static void IssueRepeatedly(ArmyBaseModel unit, int skillId, int times, float frequence)
    {
        if (FreshSkill(skillId) is { } skill)
            Required(unit)?.TriggerIssueSkillForLetArmyIssueSkillTimes(skill, times, frequence);
    }

    /// <summary>Each repetition passes the checks of state and cooldown anew.</summary>
    public void TriggerIssueSkillForLetArmyIssueSkillTimes(SkillInfo skillInfo, int times, float frequence)
    {
        StartTask(Repeat());

        IEnumerator Repeat()
        {
            for (int i = 0; i < times; i++)
            {
                TriggerIssueSkill(skillInfo, ignoreStatics: true);
                yield return Wait.Seconds(frequence);
            }
        }
    }

    /// <summary>A skill that is triggered by the unit's admission is never issued: asking shows its effect instead.</summary>
    public bool IsStateNormalToIssue(SkillInfo skillInfo)
    {
        var skill = skillInfo.Base;
        if (!_isAdmission)
            return false;
        if (skill.SkillTrigger == SkillTrigger.OnArmyAdmission)
        {
            StartTask(DelayShowIssueEffect(skillInfo, LogicUtils.GetParameterByIndex(skill.TriggerParameter, 0)));
            return false;
        }

        if (_armyModel == null || !_armyModel.IsBorn)
            return false;
        if (_armyModel.IsDead && skill.SkillTrigger != SkillTrigger.OnDead && !CanIssueInDead(skillInfo.ID))
            return false;
        if (skill.IsNeedAction && _armyView.IsPlayingForState(ActionState.Issue))
            return false;
        if (skill.SkillTrigger == SkillTrigger.OnSufferNegativeEffect && skill.SkillTargets.Count > 0)
            return true;
        if (_armyModel.IsMute)
            return false;
        if (!_armyView.IsInEffectMove)
            return true;
        if (skill.SkillTrigger != SkillTrigger.OnDead)
            return !skill.IsNeedAction && _armyModel.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveInCharge);

        if (skill.IsNeedAction)
            skillInfo.OwnBase().IsNeedAction = false;
        return true;
    }

    public bool CheckCD(SkillInfo? skillInfo)
    {
        switch (skillInfo?.cdType)
        {
            case null:
                Log.Error("ERROR! skillInfo==null!");
                return false;
            case SkillCDType.Normal:
                return skillInfo.CooldownTimer <= 0;
            case SkillCDType.Once or SkillCDType.OnceAtEveryAlive:
                if (!IssuedSkills.Contains(skillInfo.ID))
                    return true;
                if (Log.Threshold == LogLevel.Debug)
                    Log.Debug("不能再施放技能: contains: skid" + skillInfo.ID);
                return false;
            default:
                Log.Error("未定义此类型：" + skillInfo.cdType);
                return false;
        }
    }

    public void ResetCD(SkillInfo skillInfo)
    {
        if (skillInfo.cdType == SkillCDType.Normal)
            skillInfo.RefreshCooldown(skillInfo.Base.MaxCoolDownTime);
        else if (!IssuedSkills.Contains(skillInfo.ID))
            IssuedSkills.Add(skillInfo.ID);
    }

    /// <summary>
    /// Plays an issue that the authority has sent. A skill with an action goes on at the two events of its clip.
    /// </summary>
    public void OnNetTriggerIssueSkill(
        NetCasterData casterData, SkillInfo? skillInfo, List<ArmyBaseModel>? targets, Vector3 summonPos)
    {
        if (skillInfo == null || targets == null)
        {
            Log.Error("ERROR! 参数校验失败！");
            return;
        }

        if (casterData.GetCustomData(CasterExtParamType.IgnoreStatics) != "1")
            BattleStatistics.inst.OnUsedSkill(casterData.CommanderPid, skillInfo);
        var issue = new CurrentIssueData(skillInfo, casterData, targets);
        if (NeedsAction(skillInfo))
        {
            if (targets is [var first, ..] && first != null && first != _armyModel)
                _armyView.RotateToTargetImmediately(first.Position);
            _curIssueDataForAnim = issue;
            _armyModel.SetAction(
                ActionState.Issue,
                GetCurrentIssueClip(skillInfo) is { } clip ? new ArmyChangeClipParam(clip, null, skillInfo) : null);
        }
        else
        {
            CreateIssueStartEffect(byAction: false, skillInfo);
            OnSyncCreateIssueRailAffect(byAction: false, issue, summonPos);
        }

        ShowBattleCryFX(skillInfo);
    }

    /// <param name="byAction">The issue clip calls, for the issue that waits for it.</param>
    /// <param name="skillInfo">The skill, when no clip calls.</param>
    public void CreateIssueStartEffect(bool byAction, SkillInfo? skillInfo)
    {
        if (byAction)
        {
            if (WaitingIssue() is not { } issue)
                return;
            skillInfo = issue.skillInfo;
        }

        if (skillInfo == null)
        {
            Log.Error("ERROR! skillInfo==null!");
        }
        else if (skillInfo.Base.sIssueEffect != "")
        {
            float delay = skillInfo.Base.type == SkillBaseType.AfterIssueTime
                ? StartTime(_armyModel, skillInfo) + _armyModel.ActionsReadyTime.GetValueOrDefault(skillInfo.ID, DefaultReadyTime)
                : 0;
            StartTask(DelayShowIssueEffect(skillInfo, delay));
        }
    }

    public string? GetCurrentIssueClip(SkillInfo? skillInfo)
    {
        if (skillInfo == null)
        {
            Log.Error("ERROR! _curSkillInfo == null");
            return null;
        }

        if (!_armyModel.SkillActions.TryGetValue(skillInfo.ID, out int action))
            Log.Error($"{SceneObject.Name}:skills config is err, there is no action for {skillInfo.ID}");
        if (Card is not { } card)
        {
            Log.Error("ERROR! cardModel == null");
            return null;
        }

        if (card.AnimIssue.Split(';').ElementAtOrDefault(action) is { } clip)
            return ArmyCreator.ClipFolderOf(card) + clip;
        Log.Error($"{SceneObject.Name} has no this actionId : {action}");
        return null;
    }

    public void ShowBattleCryFX(SkillInfo skillInfo)
    {
        if (skillInfo.Base.SkillTrigger == SkillTrigger.OnStartBattle)
            _armyView.ShowBattleCryFX();
    }

    protected override void OnAwake()
    {
        _armyModel = SceneObject.Get<ArmyBaseModel>()!;
        _armyView = SceneObject.Get<ArmyBaseView>()!;
    }

    private List<int> IssuedSkills => _armyModel.skillHandler!.IssuedSkills;

    private ArmyCardModel? Card => BattleCardManager.inst.GetModelByPrId(_armyModel.PrId) as ArmyCardModel;

    private static SkillInfo? FreshSkill(int skillId) => BattleCardManager.inst.GetSkillInfo(skillId, 1)?.Clone();

    private static SkillController? Required(ArmyBaseModel unit)
    {
        var controller = Of(unit);
        if (controller == null)
            Log.Error("ERROR! skCtrl == null");
        return controller;
    }

    private static float StartTime(ArmyBaseModel? caster, SkillInfo skill) =>
        caster.OrNull()?.ActionsStartTime.GetValueOrDefault(skill.ID, DefaultStartTime) ?? DefaultStartTime;

    private static bool CanIssueInDead(int skillId) =>
        LogicUtils.ExplodeStringToInt(ConfigSystem.GetInstance().GetValueByKey("SkillCanIssueInDead"), ";").Contains(skillId);

    // The command names the pool's skill; whether it still needs its action is known only to the unit's own clone.
    private bool NeedsAction(SkillInfo skill) =>
        (_armyModel.skillHandler.OrNull()?.GetSkill(skill.ID) ?? skill).Base.IsNeedAction;

    private CurrentIssueData? WaitingIssue()
    {
        if (_curIssueDataForAnim == null)
            Log.Error("ERROR! _curIssueData==null! 当前动作：" + _armyModel.GetAction());
        return _curIssueDataForAnim;
    }

    private IEnumerator DelayShowIssueEffect(SkillInfo skillInfo, float delay)
    {
        yield return Wait.Seconds(delay);
        var skill = skillInfo.Base;
        if (skill.sIssueEffect == "" || ShowEffect(skill.sIssueEffect, AnchorPoint(), IssueEffectSeconds, Transform) == null)
            yield break;
        if (skill.sIssueSound != "" && CrowdSounds.TryBegin(skill.sIssueSound))
            AudioManager.PlayClip3D(skill.sIssueSound + ".asset", Transform, 1);

        Vector3 AnchorPoint()
        {
            if (skill.EarlyWarningAnchor is not (BuffAnchor.Foot or BuffAnchor.Head or BuffAnchor.Surround))
                Log.Error("ERROR anchor: " + skill.EarlyWarningAnchor);
            return skill.EarlyWarningAnchor switch
            {
                BuffAnchor.Foot => _armyView.BuffFootAnchor.Position,
                BuffAnchor.Head => _armyView.BuffHeadAnchor.Position,
                _ => Transform.Position,
            };
        }
    }
}
