using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>
/// Slows down guessing: after a few wrong passwords for a name, whoever gave them waits for a while, twice as long after each
/// further one. That is a device that has logged in to the account before, or else a connection. Since connections are cheap, all
/// strangers to an account wait together after many more; its own devices never do.
/// </summary>
[Table("known_devices",
    "CREATE TABLE known_devices (name TEXT NOT NULL COLLATE NOCASE, device BLOB NOT NULL, PRIMARY KEY (name, device))")]
public sealed class FailedLogins(Database db, TimeProvider time)
{
    private const int FreeTries = 3, FreeTriesOfStrangers = 30, ShortestKey = 32;
    private const double FirstPauseSeconds = 5, LongestPauseSeconds = 900;
    private const string AllStrangers = "";

    private static readonly TimeSpan Remembered = TimeSpan.FromDays(1), BetweenClearings = TimeSpan.FromMinutes(1);

    // In memory, because a refused call takes back what it wrote to the database.
    private readonly Dictionary<(string Name, string Guesser), (int Count, DateTimeOffset Last)> _failures = [];
    private readonly ConditionalWeakTable<IPeer, string> _lines = [];
    private int _lineCount;
    private DateTimeOffset _nextClearing;

    /// <summary>Whole seconds until the caller may try the name again; 0 when that is now.</summary>
    /// <param name="call">Null for a form in the browser.</param>
    public int SecondsToWait(Call? call, string username) => GuessersIn(call, username).Max(guesser => SecondsToWait(
        _failures.GetValueOrDefault((KeyOf(username), guesser)), guesser == AllStrangers ? FreeTriesOfStrangers : FreeTries));

    public void Add(Call? call, string username)
    {
        var now = time.GetUtcNow();
        if (now >= _nextClearing)
        {
            _nextClearing = now + BetweenClearings;
            foreach (var key in _failures.Keys.Where(key => now - _failures[key].Last > Remembered).ToList())
                _failures.Remove(key);
        }
        foreach (string guesser in GuessersIn(call, username))
            _failures[(KeyOf(username), guesser)] = (_failures.GetValueOrDefault((KeyOf(username), guesser)).Count + 1, now);
    }

    /// <summary>The caller has proven the account, and their device is known there from now on.</summary>
    public void Welcome(Call? call, string username)
    {
        foreach (string guesser in GuessersIn(call, username).Where(guesser => guesser != AllStrangers))
            _failures.Remove((KeyOf(username), guesser));
        if (DeviceOf(call) is { } device)
            db.Execute($"INSERT OR IGNORE INTO known_devices VALUES ({username}, {device})");
    }

    /// <summary>The account has a new password, so nobody has guessed at it yet, and only who knows it is known there.</summary>
    public void Forget(string username)
    {
        foreach (var key in _failures.Keys.Where(key => key.Name == KeyOf(username)).ToList())
            _failures.Remove(key);
        db.Execute($"DELETE FROM known_devices WHERE name = {username}");
    }

    private static string KeyOf(string username) => username.ToUpperInvariant();

    /// <summary>A secret that the client sends along, of which only a hash is kept.</summary>
    private static byte[]? DeviceOf(Call? call) =>
        call != null && (call.Data.Text("deviceKey", "") is { Length: > 0 } own ? own : call.Data.Text("__deviceKey", ""))
            is { Length: >= ShortestKey } key ? SHA256.HashData(Encoding.UTF8.GetBytes(key)) : null;

    private int SecondsToWait((int Count, DateTimeOffset Last) failures, int freeTries)
    {
        if (failures.Count <= freeTries)
            return 0;
        double pause = Math.Min(FirstPauseSeconds * Math.Pow(2, failures.Count - freeTries - 1), LongestPauseSeconds);
        return (int)Math.Max(0, Math.Ceiling(pause - (time.GetUtcNow() - failures.Last).TotalSeconds));
    }

    private string[] GuessersIn(Call? call, string username)
    {
        if (DeviceOf(call) is { } device
            && db.Scalar<bool>($"SELECT 1 FROM known_devices WHERE name = {username} AND device = {device}"))
            return [Convert.ToHexString(device)];
        return call?.Peer is { } peer ? [AllStrangers, _lines.GetValue(peer, _ => $"line {++_lineCount}")] : [AllStrangers];
    }
}
