namespace Arvenhold.LocalServer;

/// <summary>
/// Brings each player a few wares of their own, which go again one by one. He first comes when the player looks into the shop,
/// and from then on every few hours.
/// </summary>
[Table("mystery", """
    CREATE TABLE mystery_visits (pid TEXT PRIMARY KEY, next_at INTEGER NOT NULL, is_announced INTEGER NOT NULL);
    CREATE TABLE mystery_wares (
        id INTEGER PRIMARY KEY AUTOINCREMENT, pid TEXT NOT NULL, ware TEXT NOT NULL, seed INTEGER NOT NULL,
        ends_at INTEGER NOT NULL, is_new INTEGER NOT NULL);
    CREATE INDEX mystery_wares_by_player ON mystery_wares (pid);
    """)]
[Module("main.logic_mystery_shop")]
public sealed class MysteryMerchant
{
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Dice _dice;
    private readonly Prizes _prizes;
    private readonly Players _players;
    private readonly Node _content = Content.Load("shop/mystery.json");
    private readonly Dictionary<string, Node> _wares;

    public MysteryMerchant(Database db, TimeProvider time, Dice dice, Prizes prizes, Players players, RedPoints redPoints)
    {
        _db = db;
        _time = time;
        _dice = dice;
        _prizes = prizes;
        _players = players;
        _wares = _content["wares"].Entries.ToDictionary(ware => ware.Key);
        foreach (var ware in _wares.Values)
            _ = new Good(ware.Key, prizes.Draw(prizes.Checked(ware["holds"]), new Random(0)), ware);
        redPoints.Derive(RedPointinfoType.MysteryShop, pid => IsKnownTo(pid) ? WaresFor(pid).Count(good => good.IsNew) : 0);
    }

    /// <summary>The diamonds for which he comes at once.</summary>
    public int SummonsPrice => _content["summonsPrice"].AsInt(min: 1);

    public DateTimeOffset NextVisit(string pid)
    {
        if (DueAt(pid) <= _time.GetUtcNow())
            Restock(pid, isAnnounced: !IsKnownTo(pid));
        return DueAt(pid);
    }

    public List<Good> WaresFor(string pid)
    {
        NextVisit(pid);
        return [.. _db.Query(
            $"SELECT * FROM mystery_wares WHERE pid = {pid} AND ends_at > {_time.GetUtcNow()}", Read).OfType<Good>()];
    }

    /// <summary>New wares in place of the old ones, for a player who knows that they are coming.</summary>
    public void Summon(string pid) => Restock(pid, isAnnounced: true);

    public void Remove(string pid, Good good) =>
        _db.Execute($"DELETE FROM mystery_wares WHERE pid = {pid} AND 'm' || id = {good.Id}");

    /// <summary>True once for each visit that the player has not heard of.</summary>
    public bool TakeAnnouncement(string pid) => IsKnownTo(pid) && WaresFor(pid).Exists(good => good.IsNew)
        && _db.Execute($"UPDATE mystery_visits SET is_announced = 1 WHERE pid = {pid} AND NOT is_announced") == 1;

    [Route("on_enterMystery")]
    public void MarkSeen(Call call) => _db.Execute($"UPDATE mystery_wares SET is_new = 0 WHERE pid = {_players.Of(call).Id}");

    private bool IsKnownTo(string pid) => DueAt(pid) > DateTimeOffset.UnixEpoch;

    private DateTimeOffset DueAt(string pid) => _time.Due(
        DateTimeOffset.FromUnixTimeMilliseconds(_db.Scalar<long>($"SELECT next_at FROM mystery_visits WHERE pid = {pid}")));

    private void Restock(string pid, bool isAnnounced)
    {
        var (now, stay) = (_time.GetUtcNow(), TimeSpan.FromHours(_content.Int("hoursBetweenVisits")));
        _db.Execute($"DELETE FROM mystery_wares WHERE pid = {pid}");
        _db.Execute($"REPLACE INTO mystery_visits VALUES ({pid}, {now + stay}, {isAnnounced})");
        int count = _content.Int("waresAVisit");
        foreach (var (place, ware) in _dice.Shuffled(_wares.Keys).Take(count).Index())
        {
            _db.Execute($"""
                INSERT INTO mystery_wares (pid, ware, seed, ends_at, is_new)
                VALUES ({pid}, {ware}, {_dice.Next()}, {now + stay * (place + 1) / count}, 1)
                """);
        }
    }

    // None for a ware that has left the content since.
    private Good? Read(Row row) => _wares.GetValueOrDefault(row.Text("ware")) is { } ware
        ? new($"m{row.Long("id")}", _prizes.Draw(ware["holds"], new Random(row.Int("seed"))), ware)
        {
            EndsAt = row.Time("ends_at"), IsNew = row.Bool("is_new"),
        }
        : null;
}
