namespace Arvenhold.LocalServer;

/// <summary>
/// Slows down guessing: after a few wrong passwords a name is closed for a while, twice as long after each further one.
/// It lives in memory because a refused call takes back what it wrote to the database.
/// </summary>
public sealed class FailedLogins(TimeProvider time)
{
    private const int FreeTries = 3;
    private const double FirstPauseSeconds = 5, LongestPauseSeconds = 900;

    private static readonly TimeSpan Remembered = TimeSpan.FromDays(1);

    private readonly Dictionary<string, (int Count, DateTimeOffset Last)> _byName = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Whole seconds until the name may be tried again; 0 when it may be now.</summary>
    public int SecondsToWait(string username)
    {
        if (!_byName.TryGetValue(username, out var failures) || failures.Count <= FreeTries)
            return 0;
        var pause = Math.Min(FirstPauseSeconds * Math.Pow(2, failures.Count - FreeTries - 1), LongestPauseSeconds);
        return (int)Math.Max(0, Math.Ceiling(pause - (time.GetUtcNow() - failures.Last).TotalSeconds));
    }

    public void Add(string username)
    {
        var now = time.GetUtcNow();
        foreach (var (name, failures) in _byName)
        {
            if (now - failures.Last > Remembered)
                _byName.Remove(name);
        }
        _byName[username] = (_byName.GetValueOrDefault(username).Count + 1, now);
    }

    public void Forget(string username) => _byName.Remove(username);
}
