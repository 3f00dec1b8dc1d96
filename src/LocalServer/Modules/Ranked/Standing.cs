namespace Arvenhold.LocalServer;

/// <summary>Where a commander, person or robot, stands in the ranked season.</summary>
public sealed record Standing(string Id, int Trophies)
{
    public PlayerBattleZoneState State { get; init; } = PlayerBattleZoneState.InPlacement;

    /// <summary>None during the placement. It follows the trophies late: upward by a series, downward after some grace.</summary>
    public PlayerRankLevel Rank { get; init; }

    public PlayerRankLevel BestRank { get; init; }
    public int Wins { get; init; }
    public int Battles { get; init; }

    /// <summary>Battles since the rank last changed.</summary>
    public int LeagueBattles { get; init; }

    public int Streak { get; init; }
    public int BestStreak { get; init; }

    /// <summary>The latest placement or promotion series, a '1' for each win and a '0' for each loss.</summary>
    public string Series { get; init; } = "";

    public DateTimeOffset UpdatedAt { get; init; } = DateTimeOffset.UnixEpoch;

    /// <summary>Placed, and in the running season.</summary>
    public bool IsListed => State is PlayerBattleZoneState.Normal or PlayerBattleZoneState.InRiseRank;

    public int SeriesWins => Series.Count('1');

    /// <summary>As clients read it: "1;0;1".</summary>
    public string SeriesText => string.Join(';', Series.AsEnumerable());

    public Standing In(PlayerRankLevel rank) => this with
    {
        State = PlayerBattleZoneState.Normal, Rank = rank, BestRank = rank > BestRank ? rank : BestRank, LeagueBattles = 0,
    };
}
