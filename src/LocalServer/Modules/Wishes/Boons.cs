namespace Arvenhold.LocalServer;

/// <summary>The numbers are stored.</summary>
public enum BoonKind { MoreGold = 1, RicherQuests = 2, CheaperDraft = 3, RicherDraft = 4 }

public sealed record Boon(int Percent, DateTimeOffset EndsAt);

/// <summary>The bonuses that wishes bring, each for a while.</summary>
[Table("boons", """
    CREATE TABLE boons (pid TEXT, kind INTEGER, percent INTEGER NOT NULL, ends_at INTEGER NOT NULL, PRIMARY KEY (pid, kind))
    """)]
public sealed class Boons(Database db, TimeProvider time)
{
    public Boon? Find(string pid, BoonKind kind) => db.First(
        $"SELECT * FROM boons WHERE pid = {pid} AND kind = {kind} AND ends_at > {time.GetUtcNow()}",
        row => new Boon(row.Int("percent"), row.Time("ends_at")));

    public void Bestow(string pid, BoonKind kind, int percent, TimeSpan lasting) =>
        db.Execute($"REPLACE INTO boons VALUES ({pid}, {kind}, {percent}, {time.GetUtcNow() + lasting})");

    public void UseUp(string pid, BoonKind kind) => db.Execute($"DELETE FROM boons WHERE pid = {pid} AND kind = {kind}");
}
