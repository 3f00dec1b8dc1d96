namespace Arvenhold.LocalServer;

/// <summary>The numbers are stored.</summary>
public enum BoonKind { MoreGold = 1, RicherQuests = 2, CheaperDraft = 3, RicherDraft = 4 }

public sealed record Boon(int Percent, DateTimeOffset EndsAt);

/// <summary>The bonuses that wishes bring, each for a while.</summary>
public sealed class Boons
{
    private readonly Database _db;
    private readonly TimeProvider _time;

    public Boons(Database db, TimeProvider time)
    {
        (_db, _time) = (db, time);
        db.Migrate("boons", """
            CREATE TABLE boons (pid TEXT, kind INTEGER, percent INTEGER NOT NULL, ends_at INTEGER NOT NULL, PRIMARY KEY (pid, kind))
            """);
    }

    public Boon? Find(string pid, BoonKind kind) => _db.First(
        $"SELECT * FROM boons WHERE pid = {pid} AND kind = {kind} AND ends_at > {_time.GetUtcNow()}",
        row => new Boon(row.Int("percent"), row.Time("ends_at")));

    public void Bestow(string pid, BoonKind kind, int percent, TimeSpan lasting) =>
        _db.Execute($"REPLACE INTO boons VALUES ({pid}, {kind}, {percent}, {_time.GetUtcNow() + lasting})");

    public void UseUp(string pid, BoonKind kind) => _db.Execute($"DELETE FROM boons WHERE pid = {pid} AND kind = {kind}");
}
