using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>The mark of a mission on the map.</summary>
/// <param name="missionExtraTriggerTipIcon">A sprite to show in place of the usual one while it is offered; empty for none.</param>
public sealed record StageMissionData(
    string LocationId, string MissionId, string missionExtraTriggerTipIcon, MissionType MissionType, MissionState MissionState)
{
    public static StageMissionData Parse(MessageMap? dic) => new(
        dic.TryGetValue<string>("locationId"), dic.TryGetValue<string>("missionId"),
        MissionData.TextUnlessZero(dic, "missionExtraTriggerTipIcon"), (MissionType)dic.TryGetValue<int>("missionType"),
        (MissionState)dic.TryGetValue<int>("missionState"));
}

/// <summary>A row of the mission tracker.</summary>
/// <param name="MissionParam">Its text is the mission's id.</param>
public sealed record RunningMissionTrackData(
    string MissionTitle, string MissionDesc, string MissionIcon, List<ResData> MissionAwardList, object? MissionParam)
{
    public static RunningMissionTrackData Parse(MessageMap? dic) => new(
        dic.TryGetValue<string>("missionTitle"), dic.TryGetValue<string>("missionDesc"), dic.TryGetValue<string>("missionIcon"),
        MissionData.Awards(new RecordReader(dic).Present("missAwardList")), new RecordReader(dic).Present("missionParam"));
}

/// <summary>A mission as the Chronicle lists it.</summary>
public sealed record MissionSageBookData(
    MissionType MissionType, string MissionId, string Title, string Content, string Imgage, bool IsFinish,
    List<ResData> AwardList)
{
    public static MissionSageBookData Parse(MessageMap? dic) => new(
        (MissionType)dic.TryGetValue<int>("type"), dic.TryGetValue<string>("missionId", "0"), dic.TryGetValue<string>("title"),
        dic.TryGetValue<string>("content"), dic.TryGetValue<string>("image"), dic.TryGetValue<bool>("isFinsh"),
        MissionData.Awards(dic?.GetValueOrDefault("awardResList")));
}

/// <summary>A row of the developers' mission tool.</summary>
public sealed record MissionTestToolData(string MissionId, string Title, string Desc)
{
    public static MissionTestToolData Parse(MessageMap? dic) =>
        new(dic.TryGetValue<string>("missionId"), dic.TryGetValue<string>("title"), dic.TryGetValue<string>("desc"));
}
