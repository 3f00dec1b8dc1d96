/*
 * Turns the server's maps into typed records of missions, their steps and the outcome of a
 * reported step. MissionData.Parse reads the plain values itself, passes the steps to
 * MissionEventData.ParseList and has ResBoxSystem build the two award lists. Plain values are read
 * with a default for a missing key, whereas the three lists go through RecordReader.Present.
 * MissionEventUpdateInfo is parsed separately and names its mission and step by MissionId and
 * EventIndexId.
 */
using Arvenhold.Client.Shop;
using static Arvenhold.Client.Core.LogicUtils;

namespace Arvenhold.Client.Modes;

/// <summary>A story mission as the server last told it.</summary>
public sealed class MissionData
{
    /// <summary>
    /// A parsed record without an id gets "0", not the empty string that this field starts with;
    /// MissionEventUpdateInfo uses "" for the same gap.
    /// </summary>
    public string MissionId = "";
    public MissionType MissionType;
    /// <summary>
    /// Parsing gives -1 for a missing state, so it stays distinct from a state sent as 0. A missing
    /// type does become 0.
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
    /// True for exactly 1 in toMapAfterFinish; 0, 2 or a missing key give false.
    /// </summary>
    public bool IsToMainMapAfterFinish;
    /// <summary>
    /// Parsing leaves an id empty when its key is missing, so allow for "" before looking up a
    /// dialogue.
    /// </summary>
    public string TipDialogueId = "", DialogueIdInBegin = "", DialogueIdInFinish = "", DialogueIdInNotFinish = "", DialogueIdInSubmit = "";
    public List<MissionEventData> MissionEventList = [];
    public List<ResData> AwardList = [], battleOutPutResDataForShow = [];

    /// <exception cref="FormatException">One of the three lists is missing.</exception>
    public static MissionData Parse(MessageMap? dic) => new()
    {
        MissionId = TryGetValue<string>(dic, "missionId", "0"),
        MissionType = (MissionType)TryGetValue<int>(dic, "missionType", 0),
        MissionState = (MissionState)TryGetValue<int>(dic, "missionState", -1),
        GetNPCId = TryGetValue<string>(dic, "getNPCId", ""),
        SubmitNPCId = TryGetValue<string>(dic, "submitNPCId", ""),
        SubmitRes = TryGetValue<string>(dic, "submitRes", ""),
        AlertTipAfterFinish = TextUnlessZero(dic, "alertTipAfterFinish"),
        ShowFinalAwardTalkSortId = TryGetValue<int>(dic, "finalAwardShowIndex", 0),
        IsCanBeginDo = TryGetValue<bool>(dic, "canBeginDo", false),
        IsToMainMapAfterFinish = TryGetValue<int>(dic, "toMapAfterFinish", 0) == 1,
        TipDialogueId = TryGetValue<string>(dic, "tipDialogueIdForBeginDo", ""),
        DialogueIdInBegin = TryGetValue<string>(dic, "dialogueIdBeginMission", ""),
        DialogueIdInFinish = TryGetValue<string>(dic, "dialogueIdFinishMission", ""),
        DialogueIdInNotFinish = TryGetValue<string>(dic, "dialogueIdNotFinishMission", ""),
        DialogueIdInSubmit = TryGetValue<string>(dic, "dialogueIdSubmitMission", ""),
        MissionEventList = MissionEventData.ParseList(new RecordReader(dic).Present("missionEventDatas") as List<object?>),
        AwardList = Awards(new RecordReader(dic).Present("awardList")),
        battleOutPutResDataForShow = Awards(new RecordReader(dic).Present("battleOutPutResDataForShow")),
    };

    /// <summary>
    /// A value that is not a list reaches getBoxResData as null, because the cast does not throw.
    /// </summary>
    internal static List<ResData> Awards(object? list) => ResBoxSystem.GetInstance().getBoxResData(list as List<object?>);

    /// <summary>
    /// Treats "0" as no text. "0" fails the pattern and gives "", a missing key gives "" through
    /// the default, and "12" comes back unchanged.
    /// </summary>
    internal static string TextUnlessZero(MessageMap? dic, string key) => TryGetValue<string>(dic, key, "") is not "0" and var text ? text : "";
}

/// <summary>One step of a mission.</summary>
/// <param name="EventTargetParam">For a battle, the stage battle's id.</param>
public sealed record MissionEventData(
    int EventIndexId, MissionEventState EventState, MissionEventType MissionEventType, string EventTargetParam, string EventProgressParam)
{
    /// <summary>
    /// Numbers are cast to the enums unchecked, so one that matches no named member is kept as it
    /// is. Code that switches on these values needs to allow for that.
    /// </summary>
    public static MissionEventData Parse(MessageMap? dic) => new(
        TryGetValue<int>(dic, "eventIndexId", 0), (MissionEventState)TryGetValue<int>(dic, "eventState", 0),
        (MissionEventType)TryGetValue<int>(dic, "eventType", 0), TryGetValue<string>(dic, "eventTargetParam", ""),
        TryGetValue<string>(dic, "eventProgressParam", ""));

    /// <summary>
    /// A null list gives an empty one. An entry that is not a map is passed to Parse as null
    /// instead of being skipped, so positions in the result match those in the server's list.
    /// </summary>
    public static List<MissionEventData> ParseList(List<object?>? list) => list?.ConvertAll(step => Parse(step as MessageMap)) ?? [];
}

/// <summary>The server's account of a step that the client has reported.</summary>
public sealed record MissionEventUpdateInfo(
    string MissionId, int EventIndexId, MissionEventType MissionEventType, MissionEventState EventResultState, bool canDirectionFinish,
    string EventProgressParam)
{
    /// <summary>
    /// EventResultState comes from the key "eventState", the same one that fills EventState in
    /// MissionEventData. A reply without canDirectionFinish counts as false.
    /// </summary>
    public static MissionEventUpdateInfo Parse(MessageMap? dic) => new(
        TryGetValue<string>(dic, "missionId", ""), TryGetValue<int>(dic, "eventIndexId", 0),
        (MissionEventType)TryGetValue<int>(dic, "eventType", 0), (MissionEventState)TryGetValue<int>(dic, "eventState", 0),
        TryGetValue<bool>(dic, "canDirectionFinish", false), TryGetValue<string>(dic, "eventProgressParam", ""));

    public static List<MissionEventUpdateInfo> ParseList(List<object?>? list) => list?.ConvertAll(step => Parse(step as MessageMap)) ?? [];
}
