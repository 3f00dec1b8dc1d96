namespace Arvenhold.LocalServer;

/// <summary>The counts behind each player's badges. The feature that a badge belongs to keeps its count up to date.</summary>
[Table(
    "red_points", "CREATE TABLE red_points (pid TEXT, kind INTEGER, count INTEGER NOT NULL, PRIMARY KEY (pid, kind))")]
public sealed class RedPoints(Database db)
{
    private readonly Dictionary<RedPointinfoType, Func<string, int>> _derived = [];

    public int Count(string pid, RedPointinfoType kind) => _derived.TryGetValue(kind, out var countFor)
        ? countFor(pid)
        : db.Scalar<int>($"SELECT count FROM red_points WHERE pid = {pid} AND kind = {kind}");

    /// <summary>For a count that changes with the clock: it is worked out from a player's id whenever it is asked for.</summary>
    public void Derive(RedPointinfoType kind, Func<string, int> countFor) => _derived[kind] = countFor;

    public void Set(string pid, RedPointinfoType kind, int count) =>
        db.Execute($"INSERT OR REPLACE INTO red_points VALUES ({pid}, {kind}, {count})");
}
