using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>The mark of a mission on the map.</summary>
/// <param name="missionExtraTriggerTipIcon">A sprite to show in place of the usual one while it is offered; empty for none.</param>
public sealed record StageMissionData(
    string LocationId, string MissionId, string missionExtraTriggerTipIcon, MissionType MissionType, MissionState MissionState)
{
    public static StageMissionData Parse(RecordReader dic) => new(
        dic.TextOr("locationId"), dic.TextOr("missionId"),
        MissionData.TextUnlessZero(dic, "missionExtraTriggerTipIcon"), (MissionType)dic.IntOr("missionType"),
        (MissionState)dic.IntOr("missionState"));
}

/// <summary>A row of the mission tracker.</summary>
/// <param name="MissionParam">Its text is the mission's id.</param>
public sealed record RunningMissionTrackData(
    string MissionTitle, string MissionDesc, string MissionIcon, List<ResData> MissionAwardList, object? MissionParam)
{
    public static RunningMissionTrackData Parse(RecordReader dic) => new(
        dic.TextOr("missionTitle"), dic.TextOr("missionDesc"), dic.TextOr("missionIcon"),
        MissionData.Awards(dic.Present("missAwardList")), dic.Present("missionParam"));
}

/// <summary>A mission as the Chronicle lists it.</summary>
public sealed record MissionSageBookData(
    MissionType MissionType, string MissionId, string Title, string Content, string Imgage, bool IsFinish,
    List<ResData> AwardList)
{
    public static MissionSageBookData Parse(RecordReader dic) => new(
        (MissionType)dic.IntOr("type"), dic.TextOr("missionId", "0"), dic.TextOr("title"),
        dic.TextOr("content"), dic.TextOr("image"), dic.FlagOr("isFinsh"),
        MissionData.Awards(dic["awardResList"]));
}

/// <summary>A row of the developers' mission tool.</summary>
public sealed record MissionTestToolData(string MissionId, string Title, string Desc)
{
    public static MissionTestToolData Parse(RecordReader dic) =>
        new(dic.TextOr("missionId"), dic.TextOr("title"), dic.TextOr("desc"));
}
