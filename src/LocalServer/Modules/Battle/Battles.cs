namespace Arvenhold.LocalServer;

/// <summary>Raised in place of <see cref="BattleSettled"/> for a battle that everybody has left. Nobody has won or lost it.</summary>
public sealed record BattleCalledOff(BattleRoom Room);

/// <summary>The battles that are being fought. They live in memory; only their settlements are stored.</summary>
public sealed class Battles
{
    /// <summary>A finished room stays for the reports that trail in.</summary>
    private static readonly TimeSpan Linger = TimeSpan.FromMinutes(1);

    /// <summary>How long a deserted battle waits for somebody to come back.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    private readonly Dictionary<string, BattleRoom> _byUid = [];
    private readonly Database _db;
    private readonly Sessions _sessions;
    private readonly Audiences _audiences;
    private readonly Timers _timers;
    private readonly TimeProvider _time;
    private readonly Refusals _refusals;
    private readonly Events _events;
    private readonly Dealer _dealer;
    private readonly StartData _startData;
    private readonly Settlement _settlement;

    public Battles(Database db, Sessions sessions, Timers timers, TimeProvider time, Refusals refusals, Events events, Dealer dealer,
        StartData startData, Settlement settlement, Audiences audiences)
    {
        (_db, _sessions, _timers, _time, _refusals) = (db, sessions, timers, time, refusals);
        (_events, _dealer, _startData, _settlement, _audiences) = (events, dealer, startData, settlement, audiences);
        db.Migrate("battles",
            "CREATE TABLE battles (id INTEGER PRIMARY KEY AUTOINCREMENT, mode INTEGER, opened_at INTEGER, commands INTEGER)");
        events.On<UserLeft>(left =>
        {
            Leave(left.Uid);
            StopWatching(left.Uid);
        });
    }

    public IEnumerable<BattleRoom> All => _byUid.Values.Distinct();

    /// <summary>The user's latest battle, which may just have ended.</summary>
    public (BattleRoom Room, Commander Commander)? Find(string uid) =>
        _byUid.TryGetValue(uid, out var room) ? (room, room.Commanders.First(commander => commander.Seat.Uid == uid)) : null;

    public BattleRoom? WithId(string battleId) => All.FirstOrDefault(room => room.Id == battleId);

    /// <summary>The running battle that the user is away from and may go back into.</summary>
    public (BattleRoom Room, Commander Commander)? FindResumable(string uid) =>
        Find(uid) is ({ IsOver: false }, { IsAway: true, HasLeftForGood: false }) found ? found : null;

    /// <summary>The caller's own battle and seat. Nothing in the call's data can name another.</summary>
    public (BattleRoom Room, Commander Commander) Of(Call call) => Find(call.Uid) ?? throw _refusals.Refuse(call, "notInBattle");

    /// <summary>Deals the cards and tells every person of the match. Whoever was still in another battle has left that.</summary>
    public BattleRoom Open(BattlePlan plan)
    {
        long id = _db.Scalar<long>($"INSERT INTO battles (mode, opened_at) VALUES ({plan.Mode}, {_time.GetUtcNow()}) RETURNING id");
        var room = new BattleRoom(ValueText.Of(id), plan, _dealer.Deal(plan), _sessions, _audiences, _timers, _time);
        foreach (string uid in room.Present.Select(commander => commander.Seat.Uid!))
        {
            Leave(uid, forGood: true);
            StopWatching(uid);
            _byUid[uid] = room;

            // In two parts, since both together may not fit a frame.
            var language = _sessions.Find(uid)?.Language ?? Language.en;
            Announce(uid, new() { ["id"] = "0", ["cardsInfo"] = _startData.Cards(room, language) });
            Announce(uid, new() { ["id"] = "1", ["errmsg"] = "", ["battleInitData"] = _startData.Of(room, language) });
        }
        return room;
    }

    /// <summary>Settles the battle, unless that has been done.</summary>
    /// <param name="winner"><see cref="BattleTeam.None"/> for a draw.</param>
    /// <param name="score">How good it was to watch.</param>
    public void Complete(BattleRoom room, BattleTeam winner, int score)
    {
        if (room.IsOver)
            return;
        room.WriteEnd(hasResult: true);
        _settlement.Settle(room, winner, score);
        End(room);
    }

    /// <param name="forGood">The user will not come back, so the battle need not wait.</param>
    public void Leave(string uid, bool forGood = false)
    {
        if (Find(uid) is not ({ IsOver: false } room, var commander))
            return;
        commander.HasLeftForGood |= forGood || !room.CanBeRejoined;
        room.Leave(commander);
        if (room.Commanders.All(each => each.Seat.Uid == null || each.HasLeftForGood))
            CallOff(room);
        else if (!room.Present.Any())
            room.Desertion ??= _timers.After(Patience, () => CallOff(room));
    }

    private void StopWatching(string uid)
    {
        foreach (var room in All)
            room.Dismiss(uid);
    }

    private void Announce(string uid, MessageMap part) => _sessions.Deliver(uid, "BROADCAST_MATCH_SUCCESS", part);

    private void CallOff(BattleRoom room)
    {
        room.WriteEnd(hasResult: false);
        _events.Raise(new BattleCalledOff(room));
        End(room);
    }

    private void End(BattleRoom room)
    {
        room.End();
        _timers.After(Linger, () =>
        {
            foreach (string uid in _byUid.Keys.Where(uid => _byUid[uid] == room).ToList())
                _byUid.Remove(uid);
        });
    }
}
