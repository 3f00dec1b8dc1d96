using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>A player's part in one round. The group is empty for a round that they are not in.</summary>
public readonly record struct KGRoundResult(string Name, int Point, int Time);

/// <summary>A player of a season. Pages that have no whole record fill in only how the player looks.</summary>
public sealed class KGPlayerStatusData
{
    public int seaSonID;
    public string PlayerID = "", PlayerNickName = "", FaceId = "", FaceFrameId = "", RankName = "";
    public PlayerRankLevel RankLevel = PlayerRankLevel.Undefined;
    public int TopCount;
    public PlayerTitleData? TitleData;
    public int Status, WorShip, Price, SignTime;

    private KGRoundResult[] _rounds = [];

    public string RankLevelStr => ValueText.Of((int)RankLevel);

    public string RankIconPath => $"RankIcons/RankIconS_0{RankLevelStr}.png";

    public PlayerHeadshotData Head => PlayerHeadshotData.InitHeadData(FaceId, FaceFrameId, TopCount, RankLevel);

    public bool IsLocal => PlayerID == Player.LocalPlayer.PlayerID;

    /// <exception cref="FormatException">A key is missing or malformed.</exception>
    public static KGPlayerStatusData InitPlayerItemData(RecordReader player) => new()
    {
        seaSonID = player.Int("seasonId"),
        PlayerID = player.Text("playerId"),
        PlayerNickName = player.Text("playerNickName"),
        FaceId = player.Text("faceId"),
        FaceFrameId = player.Text("faceFrameId"),
        RankLevel = (PlayerRankLevel)player.Int("rankLevel"),
        RankName = player.Text("rankName"),
        TopCount = player.Int("topCount", 0),
        TitleData = PlayerTitleData.GetPlayerTitleData(player.Required("title")),
        Status = player.Int("status"),
        WorShip = player.Int("worship"),
        Price = player.Int("price"),
        SignTime = player.Int("signTime"),
        _rounds = [.. Enumerable.Range(1, SeasonStages.Rounds).Select(round =>
            new KGRoundResult(player.Text($"n{round}"), player.Int($"n{round}point"), player.Int($"n{round}time")))],
    };

    public static List<KGPlayerStatusData> ListOf(object? records) => RecordList.Read(records, "contestant", InitPlayerItemData);

    /// <summary>The groups of a round that have players, by their letters in order.</summary>
    public static List<KGGroup> GroupsOf(IEnumerable<KGPlayerStatusData> players, int round) =>
    [
        .. players.GroupBy(player => player.In(round).Name).Where(group => group.Key != "")
            .OrderBy(group => group.Key, StringComparer.Ordinal).Select(group => new KGGroup(round, group.Key, [.. group])),
    ];

    /// <param name="round">From 1 to 5.</param>
    public KGRoundResult In(int round) => round >= 1 && round <= _rounds.Length ? _rounds[round - 1] : new("", 0, 0);
}

/// <param name="Round">From 1 to 5.</param>
public sealed record KGGroup(int Round, string Name, List<KGPlayerStatusData> Players)
{
    /// <summary>By points, then by the bid for the seat, then by who signed up first.</summary>
    public List<KGPlayerStatusData> Ranked() =>
    [
        .. Players.OrderByDescending(player => player.In(Round).Point).ThenByDescending(player => player.Price)
            .ThenBy(player => player.SignTime),
    ];
}
