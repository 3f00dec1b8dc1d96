/*
 * Runs the event statuses that give a unit a skill, make it cast one, or strip it of statuses.
 * Each handler takes its parameters from the StatusEvent and passes a skill to Unit.skillHandler
 * or SkillController. Caster and Unit play different parts: IssueAfterKills counts the caster's
 * kills but casts from Unit, while StealStatuses casts from the caster.
 */
namespace BattleLogic;

// Events that make a unit cast, and those that take its statuses.
public sealed partial class ArmyStatusHandlerForArmy
{
    private const string EffectFolder = "BuildOut/Art/Effect_Q38/";

    private void TakeSkill(StatusEvent e)
    {
        // The clone is needed because PlantedBy is written below, which would otherwise mark the
        // object that the manager returned.
        if (BattleCardManager.inst.GetSkillInfo(e.Whole(0), 1)?.Clone() is not { } skill)
            return;
        if (e.CasterPlayer is { } giver && !ArmyHelper.AreAllies(giver.Faction, Unit.Faction))
            skill.PlantedBy = e.Status.casterData;
        Unit.skillHandler?.AddSkill(skill);
    }

    // "killCount,skillId"
    private void IssueAfterKills(StatusEvent e)
    {
        if (e.Fields.Count != 2)
        {
            Log.Error("参数个数配置错误，需要2个参数");
            return;
        }

        // The threshold is inclusive: with "5,1001" a caster at 4 kills does nothing, and one at 5
        // or more makes Unit issue skill 1001.
        if (e.Caster is not { } caster || caster.SkillDamageKillNumber < e.Whole(0))
            return;
        var feet = caster.view.BuffFootAnchor.Position;
        SkillController.ShowEffect(EffectFolder + "ef_wangyu", feet, 3, caster.Transform);
        if (SkillController.ShowEffect(EffectFolder + "ef_rail_gulong", feet, 3, caster.Transform) is { } soul)
            BattlePlayerManager.inst.GetCtrlByPid(caster.Pid)?.View?.Effect2HandCard(soul);
        SkillController.IssueById(Unit, e.Whole(1));
    }

    private void IssueAnyOf(StatusEvent e)
    {
        var sky = Unit.view.BuffHeadAnchor.Position + Vector3.UnitY * 50;
        SkillController.ShowEffect(EffectFolder + "ef_fashu_wanxiangfashi", sky, 0.5f)?
            .Transform.TweenPosition(Unit.view.BuffFootAnchor.Position, 0.3f);
        SkillController.IssueById(Unit, e.Fields.AnyWhole());
    }

    // "skillId,maxFlag"
    private void IssueForFlag(StatusEvent e)
    {
        // Only a unit below maxFlag casts, but the event on the next line is raised in both cases.
        if (Unit.Flag < e.Whole(1))
            SkillController.IssueById(Unit, e.Whole(0));
        Unit.ctrl.RaiseOnGetFlag(Unit.Flag, Unit.Bid);
    }

    private void DropFlags(StatusEvent e)
    {
        // The effects need the items, so they are shown before the removal below takes them away.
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
        // Counted before the removal, which would leave nothing to count. Five statuses, one of
        // them a beat-back shield, give four casts.
        int stolen = _statusManager.LstStatusItems.Count(item => !IsBeatBackShield(item.status));
        Remove(status => !IsBeatBackShield(status));
        for (int i = 0; i < stolen && e.Caster is { } caster; i++)
        {
            SkillController.ShowEffect(EffectFolder + "ef_rail_kongbuanying", Unit.view.BuffHeadAnchor.Position, 1)?
                .Transform.TweenPosition(caster.view.BuffHeadAnchor.Position, 0.95f);
            SkillController.IssueById(caster, e.Whole(1));
        }
    }
}
