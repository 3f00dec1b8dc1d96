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
}
