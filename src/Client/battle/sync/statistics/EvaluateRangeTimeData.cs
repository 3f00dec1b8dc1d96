namespace BattleLogic;

/// <summary>One sample of a series: a death, or a blow on a boss.</summary>
/// <param name="EvaluateTickTime">Seconds since the battle scene was loaded.</param>
public readonly record struct EvaluateRangeTimeData(float EvaluateTickTime, float EvaluteValue)
{
    /// <summary>The largest sum within a window. Times count in whole hundredths, and both ends belong to it.</summary>
    public static float LargestBurst(IReadOnlyList<EvaluateRangeTimeData> series, float seconds)
    {
        float largest = 0;
        for (int first = 0; first < series.Count; first++)
        {
            int end = Hundredths(series[first].EvaluateTickTime) + Hundredths(seconds);
            largest = Math.Max(largest,
                series.Skip(first).TakeWhile(sample => Hundredths(sample.EvaluateTickTime) <= end)
                .Sum(sample => sample.EvaluteValue));
        }
        return largest;
    }

    private static int Hundredths(float seconds) => (int)(seconds * 100);
}
