namespace Arvenhold.LocalServer;

/// <summary>Whatever comes anew each day does so at midnight (UTC). Days are numbered from the first of 1970.</summary>
public static class Days
{
    public static int Today(this TimeProvider time) => Of(time.GetUtcNow());

    public static int Of(DateTimeOffset time) => (time - DateTimeOffset.UnixEpoch).Days;

    public static DateTimeOffset StartOf(int day) => DateTimeOffset.UnixEpoch.AddDays(day);
}
