using System.Security.Cryptography;

namespace Arvenhold.LocalServer;

/// <summary>
/// Raised in place of <see cref="BattleSettled"/> for a battle that everybody has left. Nobody has won or lost it.
/// </summary>
public sealed record BattleCalledOff(BattleRoom Room);

/// <summary>The battles that are being fought. They live in memory; only their settlements are stored.</summary>
[Table("battles",
    "CREATE TABLE battles (id INTEGER PRIMARY KEY AUTOINCREMENT, mode INTEGER, opened_at INTEGER, commands INTEGER)",
    "ALTER TABLE battles ADD COLUMN replay_key TEXT")]
public sealed class Battles(
    GameServer server, Database db, Sessions sessions, Timers timers, TimeProvider time, Refusals refusals, Events events,
    Dealer dealer, StartData startData, Settlement settlement, Audiences audiences, Robots robots)
{
    /// <summary>A finished room stays for the reports that trail in, even after a lost connection.</summary>
    private static readonly TimeSpan Linger = TimeSpan.FromMinutes(3);

    private readonly Dictionary<string, BattleRoom> _byUid = [];

    public IEnumerable<BattleRoom> All => _byUid.Values.Distinct();

    /// <summary>The user's latest battle, which may just have ended.</summary>
    public (BattleRoom Room, Commander Commander)? Find(string uid) =>
        _byUid.TryGetValue(uid, out var room) ? (room, room.Commanders.First(commander => commander.Seat.Uid == uid)) : null;

    public BattleRoom? WithId(string battleId) => All.FirstOrDefault(room => room.Id == battleId);

    /// <summary>The running battle that the user is away from and may go back into.</summary>
    public (BattleRoom Room, Commander Commander)? FindResumable(string uid) =>
        Find(uid) is ({ IsOver: false }, { IsAway: true, HasLeftForGood: false }) found ? found : null;

    /// <summary>The caller's own battle and seat. Nothing in the call's data can name another.</summary>
    public (BattleRoom Room, Commander Commander) Of(Call call) => Find(call.Uid) ?? throw refusals.Refuse(call, "notInBattle");

    /// <summary>Deals the cards and tells every person of the match. Whoever was still in another battle has left that.</summary>
    public BattleRoom Open(BattlePlan plan)
    {
        string replayKey = RandomNumberGenerator.GetHexString(32, lowercase: true);
        long id = db.Scalar<long>($"""
            INSERT INTO battles (mode, opened_at, replay_key) VALUES ({plan.Mode}, {time.GetUtcNow()}, {replayKey}) RETURNING id
            """);
        var room = new BattleRoom(ValueText.Of(id), plan, dealer.Deal(plan), sessions, audiences, timers, time)
        {
            ReplayKey = replayKey,
        };

        // A full disk may yet refuse the battle, whose id then goes to the next one.
        server.AfterCommit(() => robots.Occupy(room));
        foreach (string uid in room.Present.Select(commander => commander.Seat.Uid!))
        {
            Leave(uid, forGood: true);
            StopWatching(uid);
            server.AfterCommit(() => _byUid[uid] = room);

            // In two parts, since both together may not fit a frame.
            var language = sessions.Find(uid)?.Language ?? Language.en;
            Announce(uid, new() { ["id"] = "0", ["cardsInfo"] = startData.Cards(room, language) });
            Announce(uid, new() { ["id"] = "1", ["errmsg"] = "", ["battleInitData"] = startData.Of(room, language) });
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
        settlement.Settle(room, winner, score);
        server.AfterCommit(() => End(room)); // Whom a full disk keeps from their pay can report again.
    }

    /// <summary>Tells a client of the result again that reports the end of a settled battle after a lost connection.</summary>
    public void RepeatResult(Commander commander)
    {
        if (commander is not { MayHaveMissedResult: true, Outcome: { } outcome })
            return;
        settlement.Tell(outcome);
        server.AfterCommit(() => commander.MayHaveMissedResult = false); // What a full disk did not take is asked for again.
    }

    /// <param name="forGood">The user will not come back, so the battle need not wait.</param>
    public void Leave(string uid, bool forGood = false)
    {
        if (Find(uid) is not ({ IsOver: false } room, var commander))
            return;
        commander.HasFallenSilent = false;
        commander.HasLeftForGood |= forGood || !room.CanBeRejoined;
        room.Leave(commander);
        if (room.Commanders.All(each => each.Seat.Uid == null || each.HasLeftForGood))
            CallOff(room);
        else if (!room.Present.Any())
            room.Desertion ??= timers.After(TimeToReturn.ToDesertedBattle, () => CallOff(room));
    }

    /// <summary>
    /// A fight between clients goes on without the one that is gone. One that needs no server goes on in that client.
    /// </summary>
    private void Miss(string uid)
    {
        if (Find(uid) is not var (room, commander))
            return;
        commander.MayHaveMissedResult |= room.IsOver;
        if (!room.NeedsNoServer)
            Leave(uid);
        else if (!room.IsOver)
            room.Desertion ??= timers.After(TimeToReturn.ToLoneBattle, () => CallOff(room));
    }

    private void StopWatching(string uid)
    {
        foreach (var room in All)
            room.Dismiss(uid);
    }

    private void Announce(string uid, MessageMap part) => sessions.Find(uid)?.Push("BROADCAST_MATCH_SUCCESS", part);

    private void CallOff(BattleRoom room)
    {
        room.WriteEnd(hasResult: false);
        events.Raise(new BattleCalledOff(room));
        End(room);
    }

    private void End(BattleRoom room)
    {
        room.End();
        robots.Release(room);
        timers.After(Linger, () =>
        {
            foreach (string uid in _byUid.Keys.Where(uid => _byUid[uid] == room).ToList())
                _byUid.Remove(uid);
        });
    }

    /// <summary>Nobody can come back to a deserted battle any more, and its timer would be lost.</summary>
    [On]
    private void Hear(ServerEnds _)
    {
        foreach (var room in All.Where(room => room is { IsOver: false, Desertion: not null }).ToList())
            CallOff(room);
    }

    [On]
    private void Hear(LineLost lost) => Miss(lost.Uid);

    [On]
    private void Hear(UserLeft left)
    {
        Miss(left.Uid); // Once more, for a battle that was found while the user was away for a moment.
        StopWatching(left.Uid);
    }

    [On]
    private void Hear(UserCame came)
    {
        if (Find(came.Uid) is ({ NeedsNoServer: true } room, _))
            room.AwaitNobody();
    }
}
