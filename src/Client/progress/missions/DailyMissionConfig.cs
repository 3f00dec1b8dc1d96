namespace Arvenhold.Client.Progress;

/// <summary>The rules of the daily missions, as the server states them.</summary>
/// <param name="MaxCount">The places for missions.</param>
/// <param name="RefreshCostRate">By what share each paid refresh is dearer than the one before.</param>
public sealed record DailyMissionConfig(
    int MaxCount, int RefreshFreeTimes, int RefreshBaseCost, float RefreshCostRate, int MaxCost, string Rule)
{
    public static DailyMissionConfig Read(RecordReader config) => new(
        config.Int("maxCount"), config.Int("refreshFreeTimes"), config.Int("refreshBaseCost"), config.Float("refreshCostRate"),
        config.Int("maxCost"), config.Text("rule"));

    /// <summary>
    /// In essence, with halves rounded to even. It is capped before it is rounded, since it soon outgrows any integer.
    /// </summary>
    public int GetRefreshCost(int hadRefreshTimes) => hadRefreshTimes - RefreshFreeTimes is >= 0 and var paid
        ? (int)MathF.Round(float.MinNumber(MathF.Pow(1 + RefreshCostRate, paid) * RefreshBaseCost, MaxCost))
        : 0;
}
