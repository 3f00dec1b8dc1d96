namespace Arvenhold.LocalServer;

/// <summary>
/// The simulated hall's members: each purchase is a level, the second makes a yearly member, the third a super one.
/// </summary>
public readonly record struct BlueMembership(int Level)
{
    public const int HighestLevel = 7;

    public bool IsYearly => Level >= 2;

    public bool IsSuper => Level >= 3;

    /// <summary>As a player's record has it.</summary>
    public override string ToString() => $"{Level}_{(IsSuper ? 1 : 0)}_{(IsYearly ? 1 : 0)}";
}

[Table("blue_members", "CREATE TABLE blue_members (pid TEXT PRIMARY KEY, level INTEGER NOT NULL)")]
public sealed class BlueMembers(Database db)
{
    public BlueMembership Of(string pid) => new(db.Scalar<int>($"SELECT level FROM blue_members WHERE pid = {pid}"));

    public void Renew(string pid) =>
        db.Execute($"REPLACE INTO blue_members VALUES ({pid}, {Math.Min(Of(pid).Level + 1, BlueMembership.HighestLevel)})");
}
