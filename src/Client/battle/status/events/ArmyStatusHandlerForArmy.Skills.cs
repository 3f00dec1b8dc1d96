namespace BattleLogic;

// Events that make a unit cast, and those that take its statuses.
public sealed partial class ArmyStatusHandlerForArmy
{
    private const string EffectFolder = "BuildOut/Art/Effect_Q38/";

    private static SkillInfo? FreshSkill(int skillId) => BattleCardManager.inst.GetSkillInfo(skillId, 1)?.Clone();

    private static SkillController? CasterOf(ArmyBaseModel unit)
    {
        var controller = SkillController.Of(unit);
        if (controller == null)
            Log.Error("ERROR! skCtrl == null");
        return controller;
    }

    private static void Issue(
        ArmyBaseModel? unit, int skillId, bool ignoreStatics, Dictionary<int, string>? extCasterParams = null)
    {
        if (unit != null && FreshSkill(skillId) is { } skill)
            CasterOf(unit)?.TriggerIssueSkill(skill, extCasterParams, null, ignoreStatics);
    }

    private void IssueRepeatedly(int skillId, int times, float frequence)
    {
        if (FreshSkill(skillId) is { } skill)
            CasterOf(Unit)?.TriggerIssueSkillForLetArmyIssueSkillTimes(skill, times, frequence);
    }

    // "killCount,skillId"
    private void IssueAfterKills(StatusEvent e)
    {
        if (e.Fields.Count != 2)
        {
            Log.Error("参数个数配置错误，需要2个参数");
            return;
        }

        if (e.Caster is not { } caster || caster.SkillDamageKillNumber < e.Whole(0))
            return;
        var feet = caster.view.BuffFootAnchor.Position;
        SkillController.ShowEffect(EffectFolder + "ef_wangyu", feet, 3, caster.Transform);
        if (SkillController.ShowEffect(EffectFolder + "ef_rail_gulong", feet, 3, caster.Transform) is { } soul)
            BattlePlayerManager.inst.GetCtrlByPid(caster.Pid)?.View?.Effect2HandCard(soul);
        Issue(Unit, e.Whole(1), ignoreStatics: false);
    }

    private void IssueAnyOf(StatusEvent e)
    {
        var sky = Unit.view.BuffHeadAnchor.Position + Vector3.UnitY * 50;
        SkillController.ShowEffect(EffectFolder + "ef_fashu_wanxiangfashi", sky, 0.5f)?
            .Transform.TweenPosition(Unit.view.BuffFootAnchor.Position, 0.3f);
        Issue(Unit, e.Fields.AnyWhole(), ignoreStatics: false);
    }

    // "skillId,maxFlag"
    private void IssueForFlag(StatusEvent e)
    {
        if (Unit.Flag < e.Whole(1))
            Issue(Unit, e.Whole(0), ignoreStatics: false);
        Unit.ctrl.RaiseOnGetFlag(Unit.Flag, Unit.Bid);
    }

    private void DropFlags(StatusEvent e)
    {
        foreach (var item in _statusManager.LstStatusItems)
        {
            if (item.status.attriType == AttributeType.Flag)
                ArmyStatusEffectManager.ShowFlagDestroyEffect(item, e.Status.effectPath);
        }

        _statusManager.OnSyncForceRemoveAttriStatus(AttributeType.Flag);
    }

    /// <summary>
    /// "divisor,skillId": with luck the unit loses its statuses, and the caster issues its skill once for each.
    /// </summary>
    private void StealStatuses(StatusEvent e)
    {
        if (!e.IsLucky)
            return;
        int stolen = _statusManager.LstStatusItems.Count(item => !IsBeatBackShield(item.status));
        Remove(status => !IsBeatBackShield(status));
        for (int i = 0; i < stolen && e.Caster is { } caster; i++)
        {
            SkillController.ShowEffect(EffectFolder + "ef_rail_kongbuanying", Unit.view.BuffHeadAnchor.Position, 1)?
                .Transform.TweenPosition(caster.view.BuffHeadAnchor.Position, 0.95f);
            Issue(caster, e.Whole(1), ignoreStatics: false);
        }
    }
}
