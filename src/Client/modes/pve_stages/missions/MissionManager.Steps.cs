/*
 * Turns a click on a mission into dialogues, server requests and awards. The click loads the
 * record through checkMissionData, then showDialogWithMissionState picks a dialogue by the
 * record's state. When that dialogue ends, doMissionEvent acts on the first open step: it reports
 * the step, or marks the mission as accepted and opens a battle or the shop. An achieved mission
 * goes on to checkSubmitResForMissionResult. The steps run as nested callbacks that share one
 * MissionData, whose MissionState they change once the server has answered.
 */
using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Modes;

// From a click on a mission to its awards. The dialogue window has no way out of its own, so every road here closes it.
public sealed partial class MissionManager
{
    /// <summary>Does nothing while a dialogue is open or a mission is being fetched.</summary>
    public void ToUpdateMissionInfoWithClickNPC(string missionId, MissionState missionState)
    {
        if (PVEStoryCtrl.Current != null)
            return;
        checkMissionData(missionId, missionState, () =>
        {
            // The answer may come late, so the dialogue is checked again, now along with a running
            // battle. The lookup can miss after a fetch, because the record is stored under the id
            // in the reply.
            if (!_missionDataDic.TryGetValue(missionId, out var data))
                Log.Error(" mission data is null !!!");
            else if (PVEStoryCtrl.Current == null && BattleFieldController.inst == null)
                showDialogWithMissionState(data);
        });
    }

    public void showDialogWithMissionState(MissionData data)
    {
        // The guarded Triggered case must stay above the plain one, which would otherwise take
        // missions that cannot begin yet. A state without a case, such as Finish, opens nothing.
        switch (data.MissionState)
        {
            case MissionState.Triggered when !data.IsCanBeginDo:
                Play(data, data.DialogueIdInBegin, (window, _) => ExplainWhyNot(data, window));
                break;
            case MissionState.Triggered:
                Play(data, data.DialogueIdInBegin, (window, param) => doMissionEvent(data, window, param));
                break;
            case MissionState.InProgress:
                Play(data, data.DialogueIdInNotFinish, (window, param) => doMissionEvent(data, window, param));
                break;
            case MissionState.Achieve:
                checkSubmitResForMissionResult(data, null);
                break;
        }
    }

    /// <summary>Does the mission's first open step, after the dialogue in that window has ended.</summary>
    public void doMissionEvent(MissionData data, PVEStoryCtrl storyCtrl, object? param)
    {
        // Find gives null when no step is open; the switch then falls to default, which just
        // closes the window.
        var step = data.MissionEventList.Find(each => each.EventState != MissionEventState.Achieve);
        switch (step?.MissionEventType)
        {
            case MissionEventType.Talk:
                Report(() => CloseAndHandIn(null));
                break;
            case MissionEventType.GoToNextParagraph:
                Report(() => CloseAndHandIn(moveBackToParagraphPage));
                break;
            case MissionEventType.GoToTalk:
                Report(SendOn);
                break;
            case MissionEventType.Battle or MissionEventType.WinBattle:
                Accept(() => EnterBattle(data, step.EventTargetParam));
                break;
            case MissionEventType.BuyCard:
                Accept(() => Scenes.Open(Scenes.MallScene));
                break;
            case MissionEventType.BuyBox:
                // The window is closed before the request here, so there is nothing left for a
                // failure callback to close.
                storyCtrl.DestroyDialog();
                changeMissionToProgressState(data, () => Scenes.Open(Scenes.MallScene, "buyBox"), null);
                break;
            default:
                storyCtrl.DestroyDialog();
                break;
        }

        // Keeps the window open until the server answers, then marks the whole mission achieved
        // before the next action reads it. The step is not null here, since the calling cases
        // matched its type.
        void Report(Action then) => updateMissionEventInClient(data, step!.MissionEventType, "", _ =>
        {
            data.MissionState = MissionState.Achieve;
            then();
        }, storyCtrl.DestroyDialog);

        // A mission already in progress sends no request, and the next action runs at once. The
        // state is set here because changeMissionToProgressState leaves the record alone.
        void Accept(Action then) => changeMissionToProgressState(data, () =>
        {
            storyCtrl.DestroyDialog();
            data.MissionState = MissionState.InProgress;
            then();
        }, storyCtrl.DestroyDialog);

        // The finished talk is closed first, as handing in opens a dialogue of its own.
        void CloseAndHandIn(ZrCallBackVoid? callBack)
        {
            storyCtrl.DestroyDialog();
            checkSubmitResForMissionResult(data, callBack);
        }

        void SendOn()
        {
            OnAchieveMission?.Invoke(null);
            storyCtrl.DestroyDialog();
            if (data.IsToMainMapAfterFinish)
                PVEStageCtrl.CloseIfOpen("");
        }
    }

    /// <summary>Hands a mission in: one dialogue, the request, and in the same window another with the awards.</summary>
    public void checkSubmitResForMissionResult(MissionData data, ZrCallBackVoid? callBack)
    {
        Play(data, data.DialogueIdInSubmit,
            (window, _) => finishMission(data, result => Thank(window, result), window.DestroyDialog));

        // The window can be gone by the time finishMission answers. Then Conclude does not run,
        // and neither do OnFinishMission and callBack.
        void Thank(PVEStoryCtrl window, object? result)
        {
            if (window == null)
                return;
            window.RefreshStoryUI(
                data.MissionId, data.DialogueIdInFinish, data.AwardList, Conclude, null, data.ShowFinalAwardTalkSortId,
                isNeedShowAwardAni: true, isAutoTalk: false, isSkipTalkStory: true, isAutoDestory: false, isInRecall: false,
                new RecordReader(result)["ExtraData"]);
        }

        // Runs when the awards dialogue ends. The callback comes after the listeners, and the
        // closing tip last, so it appears after any move to another page.
        void Conclude(PVEStoryCtrl window, object? _)
        {
            window.DestroyDialog();
            if (data.IsToMainMapAfterFinish)
                PVEStageCtrl.CloseIfOpen(data.MissionId);
            OnFinishMission?.Invoke(null);
            callBack?.Invoke();
            if (data.AlertTipAfterFinish != "")
                TipAfterFinishMissionCtrl.Show(data.AlertTipAfterFinish);
        }
    }

    public void moveBackToParagraphPage()
    {
        PVEStageCtrl.CloseIfOpen("");
        PVEMainScene.GetInstance()?.MapCtrl.GotoWhorldMap();
    }

    private static void Play(MissionData data, string dialogueId, PVEStoryCtrl.ShowStorysCallBack atEnd) =>
        PVEStoryCtrl.InstanceStoryUI(data.MissionId, dialogueId, null, atEnd, null, 0, isNeedShowAwardAni: false, null);

    /// <summary>
    /// The window is refreshed even when there is no tip dialogue and a short message was shown
    /// instead, because the callback given here is what closes it.
    /// </summary>
    private static void ExplainWhyNot(MissionData data, PVEStoryCtrl window)
    {
        if (PVEStoryCtrl.IsNoDialogue(data.TipDialogueId))
            LangDicPveMainScene.cannotDoMission.Value(AlertManager.ShowMini);
        window.RefreshStoryUI(data.MissionId, data.TipDialogueId, null, (ended, _) => ended.DestroyDialog(), null, 0,
            isNeedShowAwardAni: false, isAutoTalk: false, isSkipTalkStory: true, isAutoDestory: false, isInRecall: false, null);
    }

    /// <summary>
    /// The battle id comes from the step's EventTargetParam; the mission's id and awards travel
    /// along in the map.
    /// </summary>
    private static void EnterBattle(MissionData data, string battleId) =>
        StoryLineSystem.GetInstance().EnterStoryBattle(battleId, new()
        {
            ["stageBattleEntrance"] = (int)StageBattleEntrance.Mission,
            ["missionId"] = data.MissionId,
            ["awardList"] = data.AwardList,
            ["battleOutPutResDataForShow"] = data.battleOutPutResDataForShow,
        });
}
