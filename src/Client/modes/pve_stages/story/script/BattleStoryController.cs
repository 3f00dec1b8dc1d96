using Arvenhold.Client.Modes;

namespace BattleLogic;

/// <summary>
/// Runs a stage's script. Events that have been triggered queue for one turn, which each holds from before its delay to the end
/// of its dialogue; its action then runs in the resumed battle. Replays and live views have the outcome already, and run none.
/// </summary>
public sealed partial class BattleStoryController : Component
{
    private const string PauseTag = "PAUSE_BY_STORY";

    private readonly List<BattleEventData> _listEvents = [];
    private bool _isInTrigger, _hasBattleStop;

    private static BattlePlayerManager Players => BattlePlayerManager.inst;

    private static BattleFieldController Field => BattleFieldController.inst!;

    public void InitBattleEvent()
    {
        _hasBattleStop = false;
        ClearBattleEvent();
        if (Field.IsVideo || Field.IsLive)
            return;
        var script = BattleCardManager.inst.GetBattleStoryEvents() ?? [];
        _listEvents.AddRange(script.OfType<MessageMap>().Select(BattleEventData.Parse).OfType<BattleEventData>());
    }

    public void ClearBattleEvent()
    {
        _listEvents.Clear();
        _bornMonsterIdList.Clear();
        _deadMonsterIdList.Clear();
    }

    public void TriggerEvent(BattleEventData eventData)
    {
        eventData.mIsTriggered = true;
        StartTask(startTriggerEvent(eventData));
    }

    protected override void OnDestroyed()
    {
        if (_isInTrigger && !World.Current.IsEnding)
            PVEStoryCtrl.DestroySelf();
    }

    private static void HaltUnits()
    {
        foreach (var unit in ArmyHelper.ToList(ArmyHelper.GetAliveArmies()))
        {
            if (unit.GetAction() != ActionState.Move || unit.baseAI == null)
                continue;
            unit.SetAction(ActionState.Idle);
            unit.baseAI.ResetAi();
        }
    }

    private static void Pause(BattleEventData story, bool isPause)
    {
        if (!story.mIsPauseStory)
            return;
        if (story.mIsAnimIgnoreTimeScale)
            ArmyManager.inst.IgnoreTimeScale(isPause);
        BattleTimeScaleManager.inst.PauseByTag(PauseTag, isPause);
    }

    private IEnumerator startTriggerEvent(BattleEventData story)
    {
        while (_isInTrigger && !_hasBattleStop)
            yield return null;
        if (!_hasBattleStop)
        {
            _isInTrigger = true;
            yield return Wait.Seconds(story.mDelayTime);
        }
        if (_hasBattleStop)
        {
            Log.Info("err! 战斗已经结束，无法触发战斗事件");
            yield break;
        }

        if (story.HasDialogue || story.mIsPauseStory)
        {
            HaltUnits();
            Field.ManualCardPlayCtrl.OrNull()?.CancelPlayCard(
                null, isHideAreaIndicator: false, isOtherSystem: true, isBack: true);
        }
        Pause(story, true);

        // The window is watched instead of its callback, which it does not call on every way out.
        var window = story.HasDialogue
            ? PVEStoryCtrl.InstanceComunication(story.mDialogueTalkId, null, story.mIsAutoShowStory, story.mIsCanSkipStory)
            : null;
        while (window != null)
            yield return null;

        // The battle's end lifts every pause by itself.
        _isInTrigger = false;
        if (_hasBattleStop)
            yield break;
        Pause(story, false);
        Act(story.mEvent, story.mEventParam);
    }

    private void HandleBattleFieldCotrollerBattleStop(BattleResult result, List<ArmyBaseModel> armies, bool siegeEnable)
    {
        _hasBattleStop = true;
        if (PVEStoryCtrl.Current == null)
            return;
        Log.Warning("ERROR! 战斗剧情没有销毁，则强制删除");
        PVEStoryCtrl.DestroySelf();
    }
}
