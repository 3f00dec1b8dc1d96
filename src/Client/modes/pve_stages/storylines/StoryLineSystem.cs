using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The story as lines of steps, an older road than the missions of <see cref="MissionManager"/>. For scripts only.
/// Both roads mark their battles with <see cref="isStoryBattle"/>.
/// </summary>
public sealed partial class StoryLineSystem
{
    private const string Routes = "main.logic_story_line.";

    /// <summary>The lines of the current location, by id.</summary>
    public OrderedDictionary<string, StoryLineData> DicAvailableStoryLines = [];

    /// <summary>Redrawn after every change.</summary>
    public StoryMissionCtrl? StoryMissonCtrl;

    public PVEMainScene? PVEMainScene;

    /// <summary>The battle was begun from the story, so its result leads back to the lobby.</summary>
    public bool isStoryBattle;

    public string CurrentChapterId = "";
    public StoryLineData? CurrentSLData;

    private ZrCallBackVoid? _refreshStageIconCallBack;

    public static StoryLineSystem GetInstance() => GameSession.Single<StoryLineSystem>();

    /// <summary>
    /// Opens the battle's dialog, and holds <see cref="isStoryBattle"/> only if that opens and the player does not put it off.
    /// </summary>
    public void EnterStoryBattle(string stageBattleId, MessageMap parameters)
    {
        var battles = StageBattleSystem.GetInstance();
        parameters["cancelBattleCallBack"] = (ZrCallBackVoid)(() => isStoryBattle = false);
        string loading = AlertManager.ShowLoading();
        battles.GetStageBattleDataById(stageBattleId, () =>
        {
            AlertManager.HideLoading(loading);
            isStoryBattle = true;
            battles.EnterBattle(stageBattleId, parameters);
        }, () => AlertManager.HideLoading(loading));
    }

    public void GetStoryLines(string locationId, ZrCallBackVoid? success, ZrCallBackVoid? failure)
    {
        DicAvailableStoryLines = [];
        Send("on_get_storyLines", new() { ["locationId"] = locationId }, reply =>
        {
            Merge(new RecordReader(reply)["storyLines"]);
            success?.Invoke();
        }, failure);
    }

    /// <param name="success">Gets a list of <see cref="StoryLineData"/>, which are not stored.</param>
    public void GetStoryLineBySLID(string slid, ZrCallBackobject? success, ZrCallBackVoid? failure) =>
        Send("on_get_StoryLineById", new() { ["slid"] = slid },
            reply => success?.Invoke((reply as List<object?> ?? []).ConvertAll(StoryLineData.GetDataFromRst)), failure);

    public void ActiveStorylineById(string? activeSlId)
    {
        if (string.IsNullOrEmpty(activeSlId))
        {
            Log.Error("activeSlId error");
            return;
        }
        RpcClient.For(this).Rpc(Routes + "on_activeStoryline", new MessageMap { ["storylineId"] = activeSlId }, reply =>
        {
            if (ValueText.Of(reply) != "ok")
                return;
            RefreshCityIcon();
            App.inst.defaultPanel.GetInChildren<PVEStageCtrl>()?.RefreshStoryMission();
        }, AlertManager.Show);
    }

    public void BeginStoryLine(string storyLineId, ZrCallBackVoid? success, ZrCallBackVoid? failure) =>
        Advance("on_beginStoryLine", storyLineId, StoryLineState.InProgress, success, failure);

    public void OnStoryLineAchieve(string storyLineId, ZrCallBackVoid? success, ZrCallBackVoid? failure) =>
        Advance("on_achieveStoryLine", storyLineId, StoryLineState.Achieve, success, failure);

    public void RecordEvent(StoryLineEvent sEvent, string eventParam, ZrCallBackVoid? success, ZrCallBackVoid? failure) =>
        Send("on_recordStoryLineStep", new() { ["eventType"] = (int)sEvent, ["eventParam"] = eventParam }, _ => success?.Invoke(),
            failure);

    /// <param name="success">Gets a map of "Award" and, when there are tips, "ExtraData".</param>
    public void FinishStoryLine(string storyLineId, string locationId, ZrCallBackobject? success, ZrCallBackString? failure) =>
        RpcClient.For(this).Rpc(Routes + "on_checkSumbitAndFinishStoryLine", At(storyLineId, locationId), reply =>
        {
            var result = Close(storyLineId, new RecordReader(reply));
            if (ExtraTipShowCtrl.GetExtraTipDataList(reply) is { Count: > 0 } tips)
                result["ExtraData"] = tips;
            success?.Invoke(result);
        }, failure);

    /// <param name="success">Gets a map of "Award" and, when something was unlocked, "UnlockTipData".</param>
    public void FinishMultiStoryLine(string storyLineId, string locationId, string selectedNextline, ZrCallBackobject? success,
        ZrCallBackVoid? failure) =>
        Send("on_finishMultiStoryLine", new(At(storyLineId, locationId)) { ["selectedNextline"] = selectedNextline }, reply =>
        {
            var result = Close(storyLineId, new RecordReader(reply));
            if (new RecordReader(reply)["specialGuide"] is { } unlock)
                result["UnlockTipData"] = GuideSystem.GetInstance().GetUnlockTipData(unlock);
            success?.Invoke(result);
        }, failure);

    /// <param name="finishCallBack">Redraws the map's marks. It is kept for <see cref="RefreshCityIcon"/>.</param>
    public void GetLocalPlayerSimpleStoryInfo(ZrCallBackVoid? finishCallBack)
    {
        _refreshStageIconCallBack = finishCallBack;
        Send("on_playerAllActiveStorySimple", null, reply =>
        {
            if (new RecordReader(reply) is var active && active.Has("stateInfo") && active.Has("slInfo") && PVEMainScene != null)
                finishCallBack?.Invoke();
        }, null);
    }

    public void RefreshCityIcon() => GetLocalPlayerSimpleStoryInfo(_refreshStageIconCallBack);

    /// <summary>Takes in the server's record of a line. Only a line that was known is dropped for being finished.</summary>
    public void StoryLineDataManager(StoryLineData line)
    {
        if (line.State != StoryLineState.Finish || !DicAvailableStoryLines.Remove(line.SLID))
            DicAvailableStoryLines[line.SLID] = line;
    }

    private static MessageMap At(string storyLineId, string locationId) =>
        new() { ["storyLineId"] = storyLineId, ["locationId"] = locationId };

    private void Merge(object? lines) =>
        (lines as List<object?>)?.ForEach(line => StoryLineDataManager(StoryLineData.GetDataFromRst(line)));

    private MessageMap Close(string storyLineId, RecordReader reply)
    {
        Merge(reply["StoryLines"]);
        DicAvailableStoryLines.Remove(storyLineId);
        return new() { ["Award"] = reply["Award"] };
    }

    private void Advance(
        string route, string storyLineId, StoryLineState state, ZrCallBackVoid? success, ZrCallBackVoid? failure) =>
        Send(route, new() { ["storyLineId"] = storyLineId }, _ =>
        {
            Find(storyLineId)?.State = state;
            success?.Invoke();
        }, failure);

    private StoryLineData? Find(string slId) => DicAvailableStoryLines.GetValueOrDefault(slId);

    private void Send(string route, MessageMap? data, ZrCallBackobject onReply, ZrCallBackVoid? failure) =>
        RpcClient.For(this).Rpc(Routes + route, data, onReply, error =>
        {
            Log.Error(error);
            failure?.Invoke();
        });
}
