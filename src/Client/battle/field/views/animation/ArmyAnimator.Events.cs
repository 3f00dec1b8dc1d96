/*
 * Ties the rules of attacks and casts to moments in their clips. SetupEvents puts named events on
 * a clip, on admission for the attack and after each ChangeClip for either action. When the
 * playing clip passes one, its handler hands over to the view or the skill controller, provided
 * that the action is still the one last asked for.
 */
namespace BattleLogic;

public partial class ArmyAnimator
{
    /// <summary>When a cast starts and takes effect, for a skill whose card does not say.</summary>
    private const float DefaultIssueStart = 0.1f, DefaultIssueReady = 0.5f;

    private void SetupEvents(ActionState state, ArmyChangeClipParam? changeParam)
    {
        if (state is not (ActionState.Attack or ActionState.Issue) || GetClipLoadState(state) == AnimClipLoadState.None)
            return;
        // The model is set in OnArmyAdmission, so a clip changed before that gets no events.
        if (_armyModel == null)
        {
            Log.Error("ERROR! 还没有关联任何单位模型，或者已经被销毁， _armyModel == null!");
            return;
        }

        var clip = ArmyAnimatorHelper.GetAnimClip(_animRole, state)!;
        if (state == ActionState.Attack)
        {
            ArmyAnimatorHelper.AddEventFunc(clip, _armyModel.AttackReadyEventTime, nameof(OnAttackReady));
            return;
        }
        var (start, ready) = IssueTimes(_armyModel, changeParam?.extParam as SkillInfo);
        ArmyAnimatorHelper.AddEventFunc(clip, start, nameof(OnIssueStart));
        ArmyAnimatorHelper.AddEventFunc(clip, ready, nameof(OnIssueReady));
    }

    private static (float Start, float Ready) IssueTimes(ArmyBaseModel model, SkillInfo? skill)
    {
        if (skill == null)
            return (DefaultIssueStart, DefaultIssueReady);
        // Both times must be listed: a skill with a start of 0.3 but no ready time gets 0.1 and
        // 0.5.
        if (model.ActionsStartTime.TryGetValue(skill.ID, out float start)
            && model.ActionsReadyTime.TryGetValue(skill.ID, out float ready))
            return (start, ready);
        Log.Info("无此技能ID对应的触发时间：" + skill.ID);
        return (DefaultIssueStart, DefaultIssueReady);
    }

    /// <summary>
    /// Without targets the blow is only logged and no effect leaves.
    /// </summary>
    private void OnAttackReady()
    {
        if (_state != ActionState.Attack)
            return;
        if (_armyModel == null)
            Log.Error("ERROR! _armyModel == null");
        else if (_armyModel.AttackTargets is { Count: > 0 } targets)
            _armyView?.IssueAttackEffects(targets);
        else
            Log.Info("严重错误！未设置攻击目标！当前对象：" + SceneObject.Name);
    }

    private void OnIssueStart()
    {
        if (_state == ActionState.Issue)
            _skillCtrl.OrNull()?.CreateIssueStartEffect(true, null);
    }

    private void OnIssueReady()
    {
        if (_state == ActionState.Issue)
            _skillCtrl.OrNull()?.OnSyncCreateIssueRailAffect(true, null, _armyModel!.Position);
    }
}
