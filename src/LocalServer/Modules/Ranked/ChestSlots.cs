namespace Arvenhold.LocalServer;

/// <summary>A chest in a slot. Times are the server's, in whole seconds.</summary>
/// <param name="Box">The id of its kind.</param>
/// <param name="UnlockedAt">When its unlocking began; 0 while it waits.</param>
/// <param name="Speed">How many times faster than usual it unlocks.</param>
public sealed record SlottedChest(int Uuid, int Box, long WonAt, long UnlockedAt, long OpensAt, int Speed, bool IsShown)
{
    public bool IsWaiting => UnlockedAt == 0;
}

/// <summary>
/// The chests that ranked wins bring. They unlock one after another in the order in which they were won, whether or not their
/// owner is there: the queue is moved on whenever it is read.
/// </summary>
[Table("chest_slots", """
    CREATE TABLE chest_slots (
        uuid INTEGER PRIMARY KEY AUTOINCREMENT, pid TEXT NOT NULL, box INTEGER NOT NULL, won_at INTEGER NOT NULL,
        unlocked_at INTEGER DEFAULT 0, opens_at INTEGER DEFAULT 0, speed INTEGER DEFAULT 1, is_shown INTEGER DEFAULT 0);
    CREATE TABLE chest_keepers (pid TEXT PRIMARY KEY, won INTEGER DEFAULT 0, hourglass_until INTEGER DEFAULT 0)
    """)]
public sealed class ChestSlots
{
    private const int Slots = 5;

    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Rewards _rewards;
    private readonly Wallet _wallet;

    public ChestSlots(Database db, TimeProvider time, Rewards rewards, Wallet wallet, RedPoints redPoints)
    {
        _db = db;
        _time = time;
        _rewards = rewards;
        _wallet = wallet;
        redPoints.Derive(RedPointinfoType.PvpBoxTip, pid => Of(pid).Count(IsReady));
    }

    public Node File { get; } = Content.Load("ranked/chests.json");

    public long Now => _time.GetUtcNow().ToUnixTimeSeconds();

    public bool IsReady(SlottedChest chest) => !chest.IsWaiting && chest.OpensAt <= Now;

    public Node KindOf(int box) => File["kinds"][ValueText.Of(box)];

    public int SecondsToUnlock(int box) => KindOf(box).Int("minutes") * 60;

    public long HourglassUntil(string pid) => _db.Scalar<long>($"SELECT hourglass_until FROM chest_keepers WHERE pid = {pid}");

    /// <param name="lead">The queue is moved on as if it were this many seconds later.</param>
    public List<SlottedChest> Of(string pid, int lead = 0)
    {
        var chests = Stored(pid);
        long free = chests.Select(chest => chest.OpensAt).DefaultIfEmpty().Max();
        for (int i = 0; i < chests.Count && free <= Now + lead; i++)
        {
            if (!chests[i].IsWaiting)
                continue;
            chests[i] = Start(pid, chests[i], Math.Max(free, chests[i].WonAt));
            free = chests[i].OpensAt;
        }

        return chests;
    }

    /// <summary>The player's next chest. With every slot taken it is not kept, and comes again with the next win.</summary>
    public (int Box, bool IsKept) Win(string pid)
    {
        var order = File["order"].AsInts();
        int box = order[_db.Scalar<int>($"SELECT won FROM chest_keepers WHERE pid = {pid}") % order.Count];
        if (Of(pid).Count >= Slots)
            return (box, false);
        _db.Execute($"INSERT INTO chest_slots (pid, box, won_at) VALUES ({pid}, {box}, {Now})");
        _db.Execute($"INSERT INTO chest_keepers VALUES ({pid}, 1, 0) ON CONFLICT DO UPDATE SET won = won + 1");
        return (box, true);
    }

    public void MarkShown(string pid) => _db.Execute($"UPDATE chest_slots SET is_shown = 1 WHERE pid = {pid}");

    /// <summary>If it was the one that was unlocking, the next begins now.</summary>
    public void Remove(string pid, SlottedChest chest)
    {
        _db.Execute($"DELETE FROM chest_slots WHERE uuid = {chest.Uuid}");
        var rest = Stored(pid);
        if (!rest.Exists(each => each.OpensAt > Now) && rest.Find(each => each.IsWaiting) is { } next)
            Start(pid, next, Now);
    }

    /// <summary>
    /// Turns the hourglasses in the wallet. They wait there for the ranked screen and a chest that is still locked, so that none
    /// runs out unseen or for nothing.
    /// </summary>
    public void TurnHourglasses(string pid)
    {
        if (_wallet.Total(pid, ResType.PVPBoxAccelerator) is not (> 0 and var count) || Of(pid).All(IsReady))
            return;
        _rewards.Spend(pid, new Reward(ResType.PVPBoxAccelerator, count));
        AddSand(pid, count);
    }

    /// <summary>A chest that is unlocking now, or begins to while the sand runs, keeps the speed to its end.</summary>
    public void AddSand(string pid, int hourglasses)
    {
        int speed = File["hourglass"].Int("speed");
        foreach (var chest in Of(pid).Where(chest => chest.OpensAt > Now && chest.Speed < speed))
            Save(chest with { OpensAt = Now + (chest.OpensAt - Now) / speed, Speed = speed });
        long until = Math.Max(HourglassUntil(pid), Now) + hourglasses * 60L * File["hourglass"].Int("minutes");
        _db.Execute($"INSERT INTO chest_keepers VALUES ({pid}, 0, {until}) ON CONFLICT DO UPDATE SET hourglass_until = {until}");
    }

    private void Award(Outcome won)
    {
        var (box, isKept) = Win(won.Seat.Pid);
        var entry = (MessageMap)_rewards.Describe(won.Seat.Pid, [new Reward(ResType.Box, 1, box)], won.Language)[0]!;

        // Clients show what comes as "boxData" over the verdict, before it could be read.
        won.Add("output", [new MessageMap(entry) { ["isLock"] = !isKept }]);
    }

    private SlottedChest Start(string pid, SlottedChest chest, long at)
    {
        int speed = at < HourglassUntil(pid) ? File["hourglass"].Int("speed") : 1;
        return Save(chest with { UnlockedAt = at, OpensAt = at + SecondsToUnlock(chest.Box) / speed, Speed = speed });
    }

    private SlottedChest Save(SlottedChest it)
    {
        _db.Execute($"""
            UPDATE chest_slots
            SET won_at = {it.WonAt}, unlocked_at = {it.UnlockedAt}, opens_at = {it.OpensAt}, speed = {it.Speed}
            WHERE uuid = {it.Uuid}
            """);
        return it;
    }

    private List<SlottedChest> Stored(string pid) =>
        _db.Query($"SELECT * FROM chest_slots WHERE pid = {pid} ORDER BY uuid", row =>
        new SlottedChest(row.Int("uuid"), row.Int("box"), row.Long("won_at"), row.Long("unlocked_at"), row.Long("opens_at"),
            row.Int("speed"), row.Bool("is_shown"))).ConvertAll(Due);

    // Noted, since the next chest begins when this one is ready.
    private SlottedChest Due(SlottedChest chest)
    {
        var due = chest with
        {
            WonAt = _time.DueSecond(chest.WonAt), UnlockedAt = _time.DueSecond(chest.UnlockedAt),
            OpensAt = _time.DueSecond(chest.OpensAt),
        };
        return due == chest ? chest : Save(due);
    }

    [On]
    private void Hear(LadderClimbed climbed)
    {
        if (climbed.Outcome.Result == BattleResult.Victory)
            Award(climbed.Outcome);
    }
}
