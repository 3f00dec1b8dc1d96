namespace BattleLogic;

/// <summary>What the result pages are opened with.</summary>
public sealed class SyncFinalData
{
    public Dictionary<string, int>? dicStars;

    /// <summary>As the viewing player's team sees it.</summary>
    public BattleResult result;
}
