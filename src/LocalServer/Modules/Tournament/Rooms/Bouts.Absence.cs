namespace Arvenhold.LocalServer;

// Robots wait for ever. A player forfeits only by keeping another person waiting.
public sealed partial class Bouts
{
    /// <summary>Clients let a player in for so long after the room's time, until a battle has been won.</summary>
    private const int DoorsStayOpen = 90;

    private static readonly TimeSpan BetweenCalls = TimeSpan.FromSeconds(30);

    /// <summary>The pairing as clients are to see it: a room that its people have not come to opens again in a moment.</summary>
    public Pairing Postponed(Pairing pairing)
    {
        int toGetReady = _rules.Seconds("getReady");
        bool isOverdue = pairing is { IsDecided: false, MainWins: 0, FriendWins: 0 } && pairing.OpensAt < Now + toGetReady / 2
            && _seasons.Current.Stage.IsFight() && !_bracket.IsBetweenRobots(pairing) && Find(pairing.Id)?.IsDeserted != false;
        return isOverdue ? _pairings.Save(pairing with { OpensAt = Now + toGetReady }) : pairing;
    }

    /// <summary>The invitation holds for as long as the doors are sure to stay open.</summary>
    public void Invite(Session guest, Bout bout, BoutSeat host)
    {
        long end = bout.WaitEnds ?? (host.IsRobot
            ? (bout.HoldsUpSince ?? Now) + _rules.Seconds("patience")
            : Math.Max(_pairings.Find(bout.Id)!.OpensAt, Now) + DoorsStayOpen);
        bout.Opposite(host).InvitedUntil = end;
        guest.Push("BROADCAST_KG_INVITE", new MessageMap
        {
            ["invitorNickName"] = _commanders.Get(host.Pid, guest.Language).NickName, ["roomId"] = ValueText.Of(bout.Id),
            ["endTime"] = end,
        });
    }

    private void CallPlayers()
    {
        foreach (var room in BeingFought().Where(room => !room.IsDecided && !_bracket.IsBetweenRobots(room)))
            CallPlayers(Of(room));
    }

    /// <summary>
    /// Whoever sits in an open room calls the opponent, wherever that player is, but not out of a battle: once for each battle, and
    /// again when the invitation has run out, or every half minute when a person's wait will end.
    /// </summary>
    private void CallPlayers(Bout bout)
    {
        foreach (var seat in bout.Seats.Where(seat => !seat.IsIn && bout.Opposite(seat).IsIn))
        {
            bool isDue = seat.CalledAt == null || Now > seat.InvitedUntil
                || (bout.WaitEnds != null && Now - seat.CalledAt >= BetweenCalls.TotalSeconds);
            if (!isDue || _presence.IsFighting(seat.Pid) || _presence.SessionOf(seat.Pid) is not { } session)
                continue;
            seat.CalledAt = Now;
            Invite(session, bout, bout.Opposite(seat));
        }
    }

    private List<Pairing> BeingFought() =>
        _seasons.Current is var season && season.Stage.IsFight() ? _pairings.Of(season.Id, season.Round) : [];

    private void WaitFor(Bout bout, Pairing pairing, BoutSeat absent)
    {
        if (bout.WaitEnds == null)
        {
            bout.WaitEnds = Now + DoorsStayOpen;
            bout.TellPlayers(KGChatMsgType.WaitingOther, bout.WaitEnds);
            if (pairing is { MainWins: 0, FriendWins: 0 })
                _pairings.Save(pairing with { OpensAt = Now });
        }
        else if (Now > bout.WaitEnds)
        {
            _bracket.GiveUp(pairing.Id, absent.Pid);
            return;
        }
        CallPlayers(bout);
    }

    private void LookForAbsentees() => _timers.After(BetweenCalls, () =>
    {
        LookForAbsentees();
        CallPlayers();
        var rooms = BeingFought();
        bool isAwaited = rooms.Exists(room => _presence.SessionOf(room.Winner) != null);
        foreach (var room in rooms.Where(room => !room.IsDecided && !_bracket.IsBetweenRobots(room)))
        {
            var bout = Of(room);
            bout.HoldsUpSince = isAwaited && bout.IsDeserted ? bout.HoldsUpSince ?? Now : null;
            if (Now - bout.HoldsUpSince >= _rules.Seconds("patience"))
                _bracket.GiveUp(room.Id, room.OpponentOf(bout.Seats.FirstOrDefault(seat => seat.IsRobot)?.Pid ?? room.Leader));
        }
    });
}
