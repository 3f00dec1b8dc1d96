using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>What one battle has brought the local player.</summary>
public sealed class RankSettlementData
{
    public BattleMode Mode;
    public List<ResData> OutputList = [];
    public int OldExp, AddExp;

    /// <summary>The experience that the level after the battle needs.</summary>
    public int NextNeedExp;
    public int MaxLv = 15;

    /// <summary>What a new level opens.</summary>
    public UnlockTipData? UnlockData;
    public string? LevelUpTime;

    /// <summary>The trophies after the battle, what it has brought or cost, and what the streak has added.</summary>
    public int TrophyCount, AddTrophyCount, WinStreakTrophyCount;

    public int placementBattleCount;
    public string? battlezoneName;

    /// <summary>"True" when a promotion series begins with this battle, "False" while it runs and when it ends.</summary>
    public string? IsStartRiseRank;

    /// <summary>"1" for a series that is won, "-1" for one that is lost, "0" while it runs.</summary>
    public string? IsSuccessTag;

    /// <summary>The results of the series or the placement so far: "1;0;1".</summary>
    public string? RiseRankBattleInfo;

    /// <summary>The arena that the placement has led to.</summary>
    public object? arenaInfo;
}
