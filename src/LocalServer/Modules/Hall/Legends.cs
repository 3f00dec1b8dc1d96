namespace Arvenhold.LocalServer;

/// <param name="Icon">Its picture in the hall.</param>
/// <param name="Level">The player level from which it may be fought.</param>
/// <param name="Fee">The gold that a battle costs once the day's free ones are used.</param>
/// <param name="Prize">What every win pays, beside one of the encounter's spoils.</param>
public sealed record Legend(Encounter Encounter, string Icon, int Level, int Fee, IReadOnlyList<Reward> Prize)
{
    /// <summary>That of its stage battle too.</summary>
    public string Id => Encounter.Id;

    public bool IsForTwo => Encounter.Arena.IsForTwo;
}

/// <summary>The legends of "content/hall/legends.json", and what it takes to be let in to one.</summary>
[Table("hall_visits",
    "CREATE TABLE hall_visits (pid TEXT PRIMARY KEY, day INTEGER NOT NULL, battles INTEGER NOT NULL)",
    "CREATE TABLE hall_charges (pid TEXT NOT NULL, day INTEGER NOT NULL, gold INTEGER NOT NULL)")]
public sealed class Legends
{
    private readonly Database _db;
    private readonly Wallet _wallet;
    private readonly Rewards _rewards;
    private readonly Refusals _refusals;
    private readonly TimeProvider _time;

    public Legends(
        Database db, Encounters encounters, Prizes prizes, Wallet wallet, Rewards rewards, Refusals refusals,
        TimeProvider time)
    {
        _db = db;
        _wallet = wallet;
        _rewards = rewards;
        _refusals = refusals;
        _time = time;
        All =
        [
            .. File["legends"].Items.Zip(encounters.OfHall, (entry, encounter) => new Legend(
                encounter, entry.Text("icon"), entry.Int("level"), entry["fee"].AsInt(min: 1),
                Reward.ListOf(prizes.Checked(entry["prize"])))),
        ];
    }

    public Node File { get; } = Content.Load("hall/legends.json");

    public IReadOnlyList<Legend> All { get; }

    public Legend? Find(string id) => All.FirstOrDefault(legend => legend.Id == id);

    public int FreeBattlesOf(string pid) => Math.Max(0, File.Int("freeBattles") - BattlesToday(pid));

    /// <summary>Refuses a player who is below the legend's level, or could not pay for a battle.</summary>
    public void Admit(PlayerRecord player, Legend legend, Language language)
    {
        if (player.Level < legend.Level)
            throw new Refusal(LockedTip(legend, language));
        if (FreeBattlesOf(player.Id) == 0 && _wallet.Total(player.Id, ResType.Gold) < legend.Fee)
            throw new Refusal(string.Format(_refusals["hallFee"][language], player.NickName, legend.Fee));
    }

    public string LockedTip(Legend legend, Language language) => string.Format(_refusals["legendLocked"][language], legend.Level);

    /// <summary>Takes a free battle, or else the fee.</summary>
    public void Charge(string pid, Legend legend)
    {
        int gold = FreeBattlesOf(pid) == 0 ? legend.Fee : 0;
        if (gold > 0)
            _rewards.Spend(pid, new Reward(ResType.Gold, gold));
        _db.Execute($"INSERT INTO hall_charges VALUES ({pid}, {_time.Today()}, {gold})");
        _db.Execute($"REPLACE INTO hall_visits VALUES ({pid}, {_time.Today()}, {BattlesToday(pid) + 1})");
    }

    /// <summary>One item for each charge whose battle has not ended.</summary>
    public List<string> Charged() => _db.Query($"SELECT pid FROM hall_charges", row => row.Text("pid"));

    /// <summary>Closes the player's oldest charge. A battle without a result costs nothing.</summary>
    public void EndCharge(string pid, bool hasResult)
    {
        var ended = _db.Query($"""
            DELETE FROM hall_charges WHERE rowid = (SELECT MIN(rowid) FROM hall_charges WHERE pid = {pid}) RETURNING day, gold
            """, row => (Day: row.Int("day"), Gold: row.Int("gold")));
        if (hasResult || ended is not [var (day, gold)])
            return;
        _db.Execute($"UPDATE hall_visits SET battles = battles - 1 WHERE pid = {pid} AND day = {day}");
        if (gold > 0)
            _wallet.Add(pid, new Reward(ResType.Gold, gold));
    }

    private int BattlesToday(string pid) =>
        _db.Scalar<int>($"SELECT battles FROM hall_visits WHERE pid = {pid} AND day = {_time.Today()}");
}
