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
    public static MissionData Parse(RecordReader dic) => new()
    {
        MissionId = dic.TextOr("missionId", "0"),
        MissionType = (MissionType)dic.IntOr("missionType"),
        MissionState = (MissionState)dic.IntOr("missionState", -1),
        GetNPCId = dic.TextOr("getNPCId"),
        SubmitNPCId = dic.TextOr("submitNPCId"),
        SubmitRes = dic.TextOr("submitRes"),
        AlertTipAfterFinish = TextUnlessZero(dic, "alertTipAfterFinish"),
        ShowFinalAwardTalkSortId = dic.IntOr("finalAwardShowIndex"),
        IsCanBeginDo = dic.FlagOr("canBeginDo"),
        IsToMainMapAfterFinish = dic.IntOr("toMapAfterFinish") == 1,
        TipDialogueId = dic.TextOr("tipDialogueIdForBeginDo"),
        DialogueIdInBegin = dic.TextOr("dialogueIdBeginMission"),
        DialogueIdInFinish = dic.TextOr("dialogueIdFinishMission"),
        DialogueIdInNotFinish = dic.TextOr("dialogueIdNotFinishMission"),
        DialogueIdInSubmit = dic.TextOr("dialogueIdSubmitMission"),
        MissionEventList = MissionEventData.ParseList(dic.Present("missionEventDatas") as List<object?>),
        AwardList = Awards(dic.Present("awardList")),
        battleOutPutResDataForShow = Awards(dic.Present("battleOutPutResDataForShow")),
    };

    internal static List<ResData> Awards(object? list) => ResBoxSystem.GetInstance().getBoxResData(list as List<object?>);

    internal static string TextUnlessZero(RecordReader dic, string key) => dic.TextOr(key) is not "0" and var text ? text : "";
}

/// <summary>One step of a mission.</summary>
/// <param name="EventTargetParam">For a battle, the stage battle's id.</param>
public sealed record MissionEventData(
    int EventIndexId, MissionEventState EventState, MissionEventType MissionEventType,
    string EventTargetParam, string EventProgressParam)
{
    public static MissionEventData Parse(RecordReader dic) => new(
        dic.IntOr("eventIndexId"), (MissionEventState)dic.IntOr("eventState"),
        (MissionEventType)dic.IntOr("eventType"), dic.TextOr("eventTargetParam"),
        dic.TextOr("eventProgressParam"));

    public static List<MissionEventData> ParseList(List<object?>? list) => RecordReader.Each(list, Parse);
}

/// <summary>The server's account of a step that the client has reported.</summary>
public sealed record MissionEventUpdateInfo(
    string MissionId, int EventIndexId, MissionEventType MissionEventType, MissionEventState EventResultState,
    bool canDirectionFinish, string EventProgressParam)
{
    public static MissionEventUpdateInfo Parse(RecordReader dic) => new(
        dic.TextOr("missionId"), dic.IntOr("eventIndexId"),
        (MissionEventType)dic.IntOr("eventType"), (MissionEventState)dic.IntOr("eventState"),
        dic.FlagOr("canDirectionFinish"), dic.TextOr("eventProgressParam"));

    public static List<MissionEventUpdateInfo> ParseList(List<object?>? list) => RecordReader.Each(list, Parse);
}
