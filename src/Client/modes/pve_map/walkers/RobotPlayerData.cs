using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>A made-up walker: a name of its own on somebody's profile.</summary>
public sealed record RobotPlayerData
{
    /// <summary>Its id on the map.</summary>
    public string robotPid { get; init; } = "";

    /// <summary>The player whose profile it carries.</summary>
    public string dataPid { get; init; } = "";

    public string NickName { get; init; } = "";
    public int FaceId { get; init; }
    public int FaceFrameId { get; init; } = 1;
    public string Level { get; init; } = "";
    public string RankScore { get; init; } = "";
    public string Signature { get; init; } = "";
    public PlayerTitleData? Title { get; init; }
    public int RankLevel { get; init; }
    public int TopCount { get; init; }

    public PlayerSimpleData ToSimpleData() => new(
        robotPid, NickName, true, Title, ValueText.Of(FaceId), ValueText.Of(FaceFrameId), (PlayerRankLevel)RankLevel, TopCount, 0,
        dataPid, Signature, "");
}
