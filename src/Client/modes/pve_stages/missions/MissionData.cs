using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>A story mission as the server last told it.</summary>
public sealed class MissionData
{
    public string MissionId = "";
    public MissionType MissionType;
    public MissionState MissionState;
    public string GetNPCId = "", SubmitNPCId = "", SubmitRes = "";

    /// <summary>See <see cref="TipAfterFinishMissionCtrl"/>; empty for none.</summary>
    public string AlertTipAfterFinish = "";

    /// <summary>The talk of the finishing dialogue at which the awards are shown.</summary>
    public int ShowFinalAwardTalkSortId;

    /// <summary>Otherwise the offer is followed by <see cref="TipDialogueId"/>.</summary>
    public bool IsCanBeginDo;

    public bool IsToMainMapAfterFinish;
    public string TipDialogueId = "", DialogueIdInBegin = "", DialogueIdInFinish = "", DialogueIdInNotFinish = "",
        DialogueIdInSubmit = "";
    public List<MissionEventData> MissionEventList = [];
    public List<ResData> AwardList = [], battleOutPutResDataForShow = [];

    /// <exception cref="FormatException">One of the three lists is missing.</exception>
    public static MissionData Parse(MessageMap? dic) => new()
    {
        MissionId = dic.TextOf("missionId", "0"),
        MissionType = (MissionType)dic.IntOf("missionType"),
        MissionState = (MissionState)LogicUtils.TryGetValue<int>(dic, "missionState", -1),
        GetNPCId = dic.TextOf("getNPCId"),
        SubmitNPCId = dic.TextOf("submitNPCId"),
        SubmitRes = dic.TextOf("submitRes"),
        AlertTipAfterFinish = TextUnlessZero(dic, "alertTipAfterFinish"),
        ShowFinalAwardTalkSortId = dic.IntOf("finalAwardShowIndex"),
        IsCanBeginDo = dic.FlagOf("canBeginDo"),
        IsToMainMapAfterFinish = dic.IntOf("toMapAfterFinish") == 1,
        TipDialogueId = dic.TextOf("tipDialogueIdForBeginDo"),
        DialogueIdInBegin = dic.TextOf("dialogueIdBeginMission"),
        DialogueIdInFinish = dic.TextOf("dialogueIdFinishMission"),
        DialogueIdInNotFinish = dic.TextOf("dialogueIdNotFinishMission"),
        DialogueIdInSubmit = dic.TextOf("dialogueIdSubmitMission"),
        MissionEventList = MissionEventData.ParseList(new RecordReader(dic).Present("missionEventDatas") as List<object?>),
        AwardList = Awards(new RecordReader(dic).Present("awardList")),
        battleOutPutResDataForShow = Awards(new RecordReader(dic).Present("battleOutPutResDataForShow")),
    };

    internal static List<ResData> Awards(object? list) => ResBoxSystem.GetInstance().getBoxResData(list as List<object?>);

    internal static string TextUnlessZero(MessageMap? dic, string key) => dic.TextOf(key) is not "0" and var text ? text : "";
}

/// <summary>One step of a mission.</summary>
/// <param name="EventTargetParam">For a battle, the stage battle's id.</param>
public sealed record MissionEventData(
    int EventIndexId, MissionEventState EventState, MissionEventType MissionEventType,
    string EventTargetParam, string EventProgressParam)
{
    public static MissionEventData Parse(MessageMap? dic) => new(
        dic.IntOf("eventIndexId"), (MissionEventState)dic.IntOf("eventState"),
        (MissionEventType)dic.IntOf("eventType"), dic.TextOf("eventTargetParam"),
        dic.TextOf("eventProgressParam"));

    public static List<MissionEventData> ParseList(List<object?>? list) => LenientReads.Each(list, Parse);
}

/// <summary>The server's account of a step that the client has reported.</summary>
public sealed record MissionEventUpdateInfo(
    string MissionId, int EventIndexId, MissionEventType MissionEventType, MissionEventState EventResultState,
    bool canDirectionFinish, string EventProgressParam)
{
    public static MissionEventUpdateInfo Parse(MessageMap? dic) => new(
        dic.TextOf("missionId"), dic.IntOf("eventIndexId"),
        (MissionEventType)dic.IntOf("eventType"), (MissionEventState)dic.IntOf("eventState"),
        dic.FlagOf("canDirectionFinish"), dic.TextOf("eventProgressParam"));

    public static List<MissionEventUpdateInfo> ParseList(List<object?>? list) => LenientReads.Each(list, Parse);
}
