/*
 * Turns the server's mission dictionaries into typed objects. MissionData.Parse reads a whole
 * mission, using MissionEventData.ParseList for its steps and Awards for its two lists of goods.
 * MissionEventUpdateInfo is parsed separately and names its step by MissionId and EventIndexId;
 * nothing here applies it to a MissionData. Numbers are cast straight to the enums, so one without
 * a named member is kept as it came.
 */
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>A story mission as the server last told it.</summary>
public sealed class MissionData
{
    /// <summary>
    /// Empty on a new object, but "0" when Parse finds no id.
    /// </summary>
    public string MissionId = "";
    public MissionType MissionType;
    /// <summary>
    /// Parse gives -1 when the server sends no state, which keeps that case apart from a state of
    /// 0.
    /// </summary>
    public MissionState MissionState;
    public string GetNPCId = "", SubmitNPCId = "", SubmitRes = "";

    /// <summary>See <see cref="TipAfterFinishMissionCtrl"/>; empty for none.</summary>
    public string AlertTipAfterFinish = "";

    /// <summary>The talk of the finishing dialogue at which the awards are shown.</summary>
    public int ShowFinalAwardTalkSortId;

    /// <summary>Otherwise the offer is followed by <see cref="TipDialogueId"/>.</summary>
    public bool IsCanBeginDo;

    /// <summary>
    /// True only when the server's number is exactly 1.
    /// </summary>
    public bool IsToMainMapAfterFinish;

    public string TipDialogueId = "", DialogueIdInBegin = "", DialogueIdInFinish = "", DialogueIdInNotFinish = "",
        DialogueIdInSubmit = "";
    /// <summary>
    /// The steps are records with init-only properties, so a change of state or progress means
    /// putting a new record in this list.
    /// </summary>
    public List<MissionEventData> MissionEventList = [];
    public List<ResData> AwardList = [], battleOutPutResDataForShow = [];

    /// <exception cref="FormatException">One of the three lists is missing.</exception>
    public static MissionData Parse(MessageMap? dic) => new()
    {
        MissionId = dic.TryGetValue<string>("missionId", "0"),
        MissionType = (MissionType)dic.TryGetValue<int>("missionType"),
        MissionState = (MissionState)dic.TryGetValue<int>("missionState", -1),
        GetNPCId = dic.TryGetValue<string>("getNPCId"),
        SubmitNPCId = dic.TryGetValue<string>("submitNPCId"),
        SubmitRes = dic.TryGetValue<string>("submitRes"),
        AlertTipAfterFinish = TextUnlessZero(dic, "alertTipAfterFinish"),
        ShowFinalAwardTalkSortId = dic.TryGetValue<int>("finalAwardShowIndex"),
        IsCanBeginDo = dic.TryGetValue<bool>("canBeginDo"),
        IsToMainMapAfterFinish = dic.TryGetValue<int>("toMapAfterFinish") == 1,
        TipDialogueId = dic.TryGetValue<string>("tipDialogueIdForBeginDo"),
        DialogueIdInBegin = dic.TryGetValue<string>("dialogueIdBeginMission"),
        DialogueIdInFinish = dic.TryGetValue<string>("dialogueIdFinishMission"),
        DialogueIdInNotFinish = dic.TryGetValue<string>("dialogueIdNotFinishMission"),
        DialogueIdInSubmit = dic.TryGetValue<string>("dialogueIdSubmitMission"),
        MissionEventList = MissionEventData.ParseList(new RecordReader(dic).Present("missionEventDatas") as List<object?>),
        AwardList = Awards(new RecordReader(dic).Present("awardList")),
        battleOutPutResDataForShow = Awards(new RecordReader(dic).Present("battleOutPutResDataForShow")),
    };

    /// <summary>
    /// A value that is not a list becomes null here and is passed on as such. A missing key does
    /// not get this far, since Parse reads it with Present, which throws.
    /// </summary>
    internal static List<ResData> Awards(object? list) => ResBoxSystem.GetInstance().getBoxResData(list as List<object?>);

    /// <summary>
    /// The server's "0" stands for no text and becomes empty; other text is returned unchanged, so
    /// "10" stays "10".
    /// </summary>
    internal static string TextUnlessZero(MessageMap? dic, string key) =>
        dic.TryGetValue<string>(key) is not "0" and var text ? text : "";
}

/// <summary>One step of a mission.</summary>
/// <param name="EventTargetParam">For a battle, the stage battle's id.</param>
public sealed record MissionEventData(
    int EventIndexId, MissionEventState EventState, MissionEventType MissionEventType,
    string EventTargetParam, string EventProgressParam)
{
    public static MissionEventData Parse(MessageMap? dic) => new(
        dic.TryGetValue<int>("eventIndexId"), (MissionEventState)dic.TryGetValue<int>("eventState"),
        (MissionEventType)dic.TryGetValue<int>("eventType"), dic.TryGetValue<string>("eventTargetParam"),
        dic.TryGetValue<string>("eventProgressParam"));

    /// <summary>
    /// Called by MissionData.Parse with the result of an "as" cast, so the list is null when the
    /// server's value has another type.
    /// </summary>
    public static List<MissionEventData> ParseList(List<object?>? list) => LogicUtils.ParseEach(list, Parse);
}

/// <summary>The server's account of a step that the client has reported.</summary>
public sealed record MissionEventUpdateInfo(
    string MissionId, int EventIndexId, MissionEventType MissionEventType, MissionEventState EventResultState,
    bool canDirectionFinish, string EventProgressParam)
{
    /// <summary>
    /// Reads the step's new state from "eventState", the same key that MissionEventData uses, but
    /// keeps it as EventResultState. The step's target is not part of this account.
    /// </summary>
    public static MissionEventUpdateInfo Parse(MessageMap? dic) => new(
        dic.TryGetValue<string>("missionId"), dic.TryGetValue<int>("eventIndexId"),
        (MissionEventType)dic.TryGetValue<int>("eventType"), (MissionEventState)dic.TryGetValue<int>("eventState"),
        dic.TryGetValue<bool>("canDirectionFinish"), dic.TryGetValue<string>("eventProgressParam"));

    public static List<MissionEventUpdateInfo> ParseList(List<object?>? list) => LogicUtils.ParseEach(list, Parse);
}
