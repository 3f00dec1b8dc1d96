namespace Arvenhold.LocalServer;

public enum Tie { None, Friend, Asked, Blocked }

/// <summary>How one commander stands to another. A friendship is two ties, one in each direction.</summary>
[Table("ties", """
    CREATE TABLE ties (pid TEXT, other TEXT, tie INTEGER NOT NULL, PRIMARY KEY (pid, other));
    CREATE INDEX ties_by_other ON ties (other)
    """)]
public sealed class Ties(Database db)
{
    public Tie Between(string pid, string other) =>
        (Tie)db.Scalar<int>($"SELECT tie FROM ties WHERE pid = {pid} AND other = {other}");

    public List<string> From(string pid, Tie tie) =>
        db.Query($"SELECT other FROM ties WHERE pid = {pid} AND tie = {tie} ORDER BY rowid", row => row.Text("other"));

    public List<string> Towards(string pid, Tie tie) =>
        db.Query($"SELECT pid FROM ties WHERE other = {pid} AND tie = {tie} ORDER BY rowid", row => row.Text("pid"));

    /// <summary>The reply code that says who has blocked whom; null when neither has.</summary>
    public string? Barrier(string pid, string other) =>
        Between(pid, other) == Tie.Blocked ? "your black" : Between(other, pid) == Tie.Blocked ? "his black" : null;

    public void Set(string pid, string other, Tie tie) => db.Execute($"REPLACE INTO ties VALUES ({pid}, {other}, {tie})");

    /// <summary>False when there was no such tie.</summary>
    public bool Cut(string pid, string other, Tie tie) =>
        db.Execute($"DELETE FROM ties WHERE pid = {pid} AND other = {other} AND tie = {tie}") > 0;
}
