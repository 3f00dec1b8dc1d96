using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>The mark of a mission on the map.</summary>
/// <param name="missionExtraTriggerTipIcon">A sprite to show in place of the usual one while it is offered; empty for none.</param>
public sealed record StageMissionData(
    string LocationId, string MissionId, string missionExtraTriggerTipIcon, MissionType MissionType, MissionState MissionState)
{
    public static StageMissionData Parse(MessageMap? dic) => new(
        dic.TextOf("locationId"), dic.TextOf("missionId"),
        MissionData.TextUnlessZero(dic, "missionExtraTriggerTipIcon"), (MissionType)dic.IntOf("missionType"),
        (MissionState)dic.IntOf("missionState"));
}

/// <summary>A row of the mission tracker.</summary>
/// <param name="MissionParam">Its text is the mission's id.</param>
public sealed record RunningMissionTrackData(
    string MissionTitle, string MissionDesc, string MissionIcon, List<ResData> MissionAwardList, object? MissionParam)
{
    public static RunningMissionTrackData Parse(MessageMap? dic) => new(
        dic.TextOf("missionTitle"), dic.TextOf("missionDesc"), dic.TextOf("missionIcon"),
        MissionData.Awards(new RecordReader(dic).Present("missAwardList")), new RecordReader(dic).Present("missionParam"));
}

/// <summary>A mission as the Chronicle lists it.</summary>
public sealed record MissionSageBookData(
    MissionType MissionType, string MissionId, string Title, string Content, string Imgage, bool IsFinish, List<ResData> AwardList)
{
    public static MissionSageBookData Parse(MessageMap? dic) => new(
        (MissionType)dic.IntOf("type"), dic.TextOf("missionId", "0"), dic.TextOf("title"),
        dic.TextOf("content"), dic.TextOf("image"), dic.FlagOf("isFinsh"),
        MissionData.Awards(dic?.GetValueOrDefault("awardResList")));
}

/// <summary>A row of the developers' mission tool.</summary>
public sealed record MissionTestToolData(string MissionId, string Title, string Desc)
{
    public static MissionTestToolData Parse(MessageMap? dic) =>
        new(dic.TextOf("missionId"), dic.TextOf("title"), dic.TextOf("desc"));
}
