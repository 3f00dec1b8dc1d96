namespace Arvenhold.LocalServer;

public sealed record SuppliesOrdered(string Pid);

/// <summary>The days of supplies that each player has bought and not yet been sent. More days are added at the end.</summary>
[Table("supplies", "CREATE TABLE supplies (pid TEXT PRIMARY KEY, next_day INTEGER NOT NULL, days INTEGER NOT NULL)")]
public sealed class Supplies(Database db, TimeProvider time, Wallet wallet, Events events) : IRewardKind
{
    /// <summary>Strikes off the days that have come, those of an absence too. Gives for each how many follow it.</summary>
    public List<int> TakeDue(string pid)
    {
        var (nextDay, days) =
            db.First($"SELECT * FROM supplies WHERE pid = {pid}", row => (time.DueDay(row.Int("next_day")), row.Int("days")));
        int due = Math.Clamp(time.Today() + 1 - nextDay, 0, days);
        db.Execute($"UPDATE supplies SET next_day = {nextDay + due}, days = days - {due} WHERE pid = {pid}");
        return [.. Enumerable.Range(1, due).Select(day => days - day)];
    }

    bool IRewardKind.Keeps(ResType type) => type == ResType.Supplies;

    MessageMap IRewardKind.Describe(string pid, Reward reward, Language language) => wallet.Describe(reward, language);

    void IRewardKind.Add(string pid, Reward reward)
    {
        db.Execute($"""
            INSERT INTO supplies VALUES ({pid}, {time.Today()}, {reward.Count}) ON CONFLICT DO UPDATE
            SET next_day = MAX(next_day, excluded.next_day - days), days = days + excluded.days
            """);
        events.Raise(new SuppliesOrdered(pid));
    }

    bool IRewardKind.TryTake(string pid, Reward reward) => false;
}
