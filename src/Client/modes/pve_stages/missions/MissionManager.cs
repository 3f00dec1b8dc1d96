/*
 * Holds the mission records and map marks on the client and sends the mission requests to the
 * server. Records enter _missionDataDic through checkMissionData and are then shared with the
 * dialogue steps, which change their state as answers arrive. Requests take a success and often a
 * failure callback; Failing joins the latter with an alert, so refusals and errors end the same
 * way. Static events tell listeners about progress, and StageMissionDic is rebuilt from each
 * answer about the map.
 */
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The client's side of the story missions, which the server runs: their records, their marks and their routes.
/// </summary>
public sealed partial class MissionManager
{
    private const string Routes = "main.logic_mission.";

    /// <summary>By location id: the one mark that each location shows.</summary>
    public readonly Dictionary<string, StageMissionData> StageMissionDic = [];

    /// <summary>A record here is not fetched again, and rules over the state that a click brings along.</summary>
    private readonly Dictionary<string, MissionData> _missionDataDic = [];

    /// <summary>
    /// Conclude and SendOn both pass null, so a handler must not count on a value.
    /// </summary>
    public delegate void OnFinishMissionHandler(object? param);

    public delegate void OnInDoingMissionHandler(string npcId, string missionId, MissionState targetMissionState);

    /// <summary>The finishing dialogue has ended.</summary>
    public static event OnFinishMissionHandler? OnFinishMission;

    /// <summary>The player has been sent on to somebody else.</summary>
    public static event OnFinishMissionHandler? OnAchieveMission;

    /// <summary>
    /// Raised once the server has accepted the change to InProgress, not when the mission was in
    /// that state already. Like the other events it is static, so a handler stays attached until it
    /// is removed.
    /// </summary>
    public static event OnInDoingMissionHandler? OnInDoingMission;

    public static MissionManager GetInstance() => GameSession.Single<MissionManager>();

    /// <summary>
    /// The next click on a mission fetches it anew. Callbacks already under way keep the record
    /// they captured.
    /// </summary>
    public void ResetMissionData() => _missionDataDic.Clear();

    /// <summary>
    /// Runs callBack at once for a known record, otherwise after the fetch. A null reply or an
    /// unreadable record ends quietly without callBack.
    /// </summary>
    public void checkMissionData(string missionId, MissionState missionState, ZrCallBackVoid callBack)
    {
        if (_missionDataDic.ContainsKey(missionId))
        {
            callBack();
            return;
        }
        // The state goes out as its name, such as "Triggered", unlike the numbers that other
        // requests send for enums.
        var request = new MessageMap(About(missionId)) { ["missionState"] = $"{missionState}" };
        RpcClient.For(this).Once().Rpc(Routes + "on_getMissionInfo", request, reply =>
        {
            object? record = new RecordReader(reply)["missionData"];
            if (reply == null || RecordList.ReadOne(record, "mission", each => MissionData.Parse(each.Map)) is not { } data)
                return;
            _missionDataDic[data.MissionId] = data;
            callBack();
        }, AlertManager.Show);
    }

    /// <param name="failCallBack">Runs for an error and for any answer but "ok".</param>
    public void changeMissionToProgressState(MissionData data, ZrCallBackVoid? successBack, ZrCallBackVoid? failCallBack)
    {
        if (data.MissionState == MissionState.InProgress)
        {
            successBack?.Invoke();
            return;
        }
        RpcClient.For(this).Once().Rpc(Routes + "on_changeMissionToProgressState", About(data.MissionId), reply =>
        {
            if (ValueText.Of(reply) != "ok")
            {
                Failing(failCallBack)("mission state error!!");
                return;
            }
            // Listeners run before successBack, where Accept updates the record, so the new state
            // is passed to them rather than left to be read from it.
            OnInDoingMission?.Invoke(data.GetNPCId, data.MissionId, MissionState.InProgress);
            successBack?.Invoke();
        }, Failing(failCallBack));
    }

    /// <param name="successCallBack">Gets a list of <see cref="MissionEventUpdateInfo"/>.</param>
    public void updateMissionEventInClient(MissionData data, MissionEventType eventType, string eventParam,
        ZrCallBackobject? successCallBack, ZrCallBackVoid? failCallBack) =>
        RpcClient.For(this).Rpc(Routes + "on_updateMissionEventInClient",
            new MessageMap(About(data.MissionId)) { ["missionEventType"] = (int)eventType, ["missionEventParam"] = eventParam },
            reply => successCallBack?.Invoke(
                MissionEventUpdateInfo.ParseList(new RecordReader(reply)["eventUpdateInfos"] as List<object?>)),
            Failing(failCallBack));

    /// <param name="finishSuccessBack">Gets a map that has "ExtraData" when there are tips to show.</param>
    public void finishMission(MissionData data, ZrCallBackobject? finishSuccessBack, ZrCallBackVoid? finishFailCallBack) =>
        RpcClient.For(this).Rpc(Routes + "on_finishMission", About(data.MissionId), reply =>
        {
            // Success needs both flags. With isEnoughRes false the player sees a short message;
            // with enough resources but finishMissionSuccess false, just the failure callback
            // runs. Either way the record keeps its state, so the mission can be handed in again.
            var outcome = new RecordReader(reply);
            bool isEnoughRes = outcome.Record("submitResResult").Bool("isEnoughRes");
            if (!isEnoughRes)
                LangDicPveMainScene.notEnoughMissionRes.Value(AlertManager.ShowMini);
            if (!isEnoughRes || !outcome.Bool("finishMissionSuccess"))
            {
                finishFailCallBack?.Invoke();
                return;
            }
            var tips = ExtraTipShowCtrl.GetExtraTipDataList(reply);
            // Set before the callback, so whatever runs from there already sees a finished
            // mission.
            data.MissionState = MissionState.Finish;
            finishSuccessBack?.Invoke(tips.Count > 0 ? new MessageMap { ["ExtraData"] = tips } : []);
        }, Failing(finishFailCallBack));

    /// <summary>
    /// Without a reply callBack is not run, so a page that passes its own closing stays open.
    /// Without a main scene the move is skipped, but callBack still runs.
    /// </summary>
    public void MoveToMissionLocation(string missionId, ZrCallBackVoid? callBack) =>
        RpcClient.For(this).Once().Rpc(Routes + "on_getMissionMoveInfo", About(missionId), reply =>
        {
            if (reply == null)
                return;
            PVEMainScene.GetInstance()?.ChangeToStageWithAutoMove(new RecordReader(reply).Text("targetStageId"));
            callBack?.Invoke();
        }, AlertManager.Show);

    /// <summary>Reloads <see cref="StageMissionDic"/>.</summary>
    public void GetStageMissionInfoInMap(ZrCallBackVoid? callBack)
    {
        StageMissionDic.Clear();
        RpcClient.For(this).Rpc(Routes + "on_getStageLocationMissionInfo", null, reply =>
        {
            // An earlier request may have been answered since.
            StageMissionDic.Clear();
            var marks = RecordList.Read(new RecordReader(reply)["stageInfos"], "mark", each => StageMissionData.Parse(each.Map));
            foreach (var mark in marks)
            {
                // The lowest MissionType value wins a location, and the first mark wins a tie.
                // With types 2, 1 and 1 in that order, the second replaces the first and the third
                // is dropped.
                if (!StageMissionDic.TryGetValue(mark.LocationId, out var kept) || mark.MissionType < kept.MissionType)
                    StageMissionDic[mark.LocationId] = mark;
            }
            callBack?.Invoke();
        }, AlertManager.Show);
    }

    /// <summary>
    /// Hands over the raw reply; a null one is dropped without calling resultBack.
    /// </summary>
    public void GetMissionChapterInfo(string missionId, ZrCallBackobject resultBack) =>
        RpcClient.For(this).Newest().Rpc(Routes + "on_getMissionChapterInfo", About(missionId), reply =>
        {
            if (reply != null)
                resultBack(reply);
        }, AlertManager.ShowMini);

    private static MessageMap About(string missionId) => new() { ["missionId"] = missionId };

    /// <summary>
    /// The callback runs before the alert, so a dialogue that it closes is gone when the message
    /// appears.
    /// </summary>
    private static ZrCallBackString Failing(ZrCallBackVoid? failCallBack) => error =>
    {
        failCallBack?.Invoke();
        AlertManager.Show(error);
    };
}
