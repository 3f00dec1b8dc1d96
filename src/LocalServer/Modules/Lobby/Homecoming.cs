namespace Arvenhold.LocalServer;

/// <summary>Cards for a player who returns to the lobby after a long time away.</summary>
[Table("lobby_visits", "CREATE TABLE lobby_visits (pid TEXT PRIMARY KEY, day INTEGER NOT NULL)")]
public sealed class Homecoming
{
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Dice _dice;
    private readonly Prizes _prizes;
    private readonly Rewards _rewards;
    private readonly int _daysAway;
    private readonly Node _cards;

    public Homecoming(Database db, TimeProvider time, Dice dice, Prizes prizes, Rewards rewards)
    {
        _db = db;
        _time = time;
        _dice = dice;
        _prizes = prizes;
        _rewards = rewards;
        var gift = Content.Load("lobby/lobby.json")["homecoming"];
        _daysAway = gift["daysAway"].AsInt(min: 1);
        _cards = prizes.Checked(gift["cards"]);
    }

    /// <summary>Notes the visit, and returns the cards that the player was given for it.</summary>
    public List<object?> Welcome(string pid, Language language)
    {
        int today = _time.Today(), lastDay = _db.Scalar<int>($"SELECT day FROM lobby_visits WHERE pid = {pid}");
        _db.Execute($"REPLACE INTO lobby_visits VALUES ({pid}, {today})");
        if (lastDay == 0 || today - lastDay < _daysAway)
            return [];
        return _rewards.Grant(pid, _prizes.Draw(_cards, _dice), language);
    }
}
