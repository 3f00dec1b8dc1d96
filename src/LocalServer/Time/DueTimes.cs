namespace Arvenhold.LocalServer;

/// <summary>
/// Whatever is set to come comes within a day. What lies further ahead was set while the computer's clock was ahead, and would
/// stand still until that date: it is due now. The second day is for a clock that was off by some hours, as in a wrong time zone.
/// That is soon caught up with, and nothing comes twice.
/// </summary>
public static class DueTimes
{
    private static readonly TimeSpan Furthest = TimeSpan.FromDays(2);

    /// <summary>
    /// The game was made later. A clock that shows an earlier date is behind, as after its battery has run flat, and what the right
    /// one has set waits for that to come back.
    /// </summary>
    private static readonly DateTimeOffset Earliest = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <param name="set">When it was set to come.</param>
    public static DateTimeOffset Due(this TimeProvider time, DateTimeOffset set) =>
        time.GetUtcNow() is var now && now > Earliest && set - now > Furthest ? now : set;

    /// <param name="set">In Unix seconds.</param>
    public static long DueSecond(this TimeProvider time, long set) =>
        time.Due(DateTimeOffset.FromUnixTimeSeconds(set)).ToUnixTimeSeconds();

    /// <param name="set">The day on which it was set to come, not the last one on which it came.</param>
    public static int DueDay(this TimeProvider time, int set) => Days.Of(time.Due(Days.StartOf(set)));
}
