namespace Arvenhold.LocalServer;

/// <summary>
/// Who is in which room, and what follows from it: the wait for the opponent, the picking, the battle and its result.
/// </summary>
[Module]
public sealed partial class Bouts
{
    private static readonly TimeSpan Tick = TimeSpan.FromSeconds(1);

    private readonly Dictionary<int, Bout> _bouts = [];
    private readonly GameServer _server;
    private readonly TournamentSeasons _seasons;
    private readonly TournamentRules _rules;
    private readonly Pairings _pairings;
    private readonly Bracket _bracket;
    private readonly Picking _picking;
    private readonly BoutBattles _battles;
    private readonly Players _players;
    private readonly Commanders _commanders;
    private readonly Presence _presence;
    private readonly Sessions _sessions;
    private readonly Audiences _audiences;
    private readonly Timers _timers;

    public Bouts(
        GameServer server, TournamentSeasons seasons, TournamentRules rules, Pairings pairings, Bracket bracket, Picking picking,
        BoutBattles battles, Players players, Commanders commanders, Presence presence, Sessions sessions, Audiences audiences,
        Timers timers)
    {
        _server = server;
        _seasons = seasons;
        _rules = rules;
        _pairings = pairings;
        _bracket = bracket;
        _picking = picking;
        _battles = battles;
        _players = players;
        _commanders = commanders;
        _presence = presence;
        _sessions = sessions;
        _audiences = audiences;
        _timers = timers;
        LookForAbsentees();
    }

    private long Now => _seasons.Now;

    /// <summary>Null for a room that is over, or that nobody has come to.</summary>
    public Bout? Find(int pairingId) => _bouts.GetValueOrDefault(pairingId);

    /// <summary>Whether that person plays or watches in a room, whose screens have no bar to tell of invitations.</summary>
    public bool IsSeated(string pid) => _players.Find(pid) is { } player && SeenBy(player.Uid).Any();

    /// <param name="pairing">An undecided one.</param>
    public Bout Of(Pairing pairing) => Find(pairing.Id) ?? (_bouts[pairing.Id] = new Bout(
        pairing.Id, [.. pairing.Pids.Select(pid => new BoutSeat(pid, _players.Find(pid)?.Uid))], _sessions, _audiences));

    /// <summary>The deck that a player's seat shows, if the user is in that room or watches it.</summary>
    public Deck? DeckShownTo(string uid, string pid) =>
        SeenBy(uid).SelectMany(bout => bout.Seats).FirstOrDefault(seat => seat.Pid == pid) is { } shown
            ? _battles.DeckOf(_seasons.Current.Id, shown)
            : null;

    /// <summary>A player takes their seat; anybody else sits down on the stand.</summary>
    public void Enter(Bout bout, string uid)
    {
        if (bout.SeatOfUser(uid) is not { } seat)
        {
            _audiences.Enter(uid, bout.Stand);
            bout.CountAudience();
            return;
        }

        seat.IsIn = true;
        bout.WaitEnds = null;
        bout.TellOf(seat, KGChatMsgType.FriendIn, seat.Pid);
        _picking.Announce(bout, _pairings.Find(bout.Id)!, seat);
        LookAgain(bout);
    }

    public void Leave(Bout bout, string uid)
    {
        if (bout.SeatOfUser(uid) is { IsIn: true } seat)
        {
            seat.IsIn = false;

            // Whoever leaves for the battle is still seen on the seat.
            if (bout.Battle == null)
                bout.TellOf(seat, KGChatMsgType.FriendOut, seat.Pid);
            SetReady(bout, seat, false);
        }
        else if (bout.SeatOfUser(uid) == null)
        {
            _audiences.Leave(uid, bout.Stand);
            bout.CountAudience();
        }
    }

    public void SetReady(Bout bout, BoutSeat seat, bool isReady)
    {
        if (seat.IsReady == isReady || bout.Turns != null)
            return;
        seat.IsReady = isReady;
        bout.Tell(bout.Opposite(seat), KGChatMsgType.ClickReady, seat.Pid, isReady ? 1 : 0);
    }

    /// <summary>Does what is due. It runs once a second for as long as a person is in the room.</summary>
    public void Look(Bout bout)
    {
        if (bout.Battle != null || !bout.PeopleIn.Any())
        {
            bout.Turns = null;
            bout.WaitEnds = null;
            return;
        }

        LookAgain(bout);
        var pairing = _pairings.Find(bout.Id)!;
        if (bout.Turns is { } turns)
        {
            LookAtPicking(bout, pairing, turns);
            return;
        }

        foreach (var robot in bout.Seats.Where(seat => seat.IsRobot))
            SetReady(bout, robot, true);
        if (!_seasons.Current.Stage.IsFight() || (Now < pairing.OpensAt && !bout.Seats.All(seat => seat.IsReady)))
            return;
        if (bout.Seats.FirstOrDefault(seat => !seat.IsIn) is { } absent)
            WaitFor(bout, pairing, absent);
        else
            _picking.Begin(bout, _pairings.Save(pairing with { OpensAt = Math.Min(pairing.OpensAt, Now) }));
    }

    private IEnumerable<Bout> SeenBy(string uid) => _bouts.Values
        .Where(bout => bout.SeatOfUser(uid) is { IsIn: true } || _audiences.On(bout.Stand).Contains(uid));

    private void LookAgain(Bout bout)
    {
        var next = _timers.After(Tick, () => Look(bout));
        _server.AfterCommit(() =>
        {
            bout.NextLook?.Dispose();
            bout.NextLook = next;
        });
    }

    private void LookAtPicking(Bout bout, Pairing pairing, Turns turns)
    {
        _picking.LetRobotPick(bout, pairing);
        long due = turns.BattleBegins + (bout.PeopleIn.All(seat => seat.WantsBattle) ? -Picking.Slack : Picking.Slack);
        if (Now < due)
            return;

        bout.Turns = null;
        if (bout.Seats.FirstOrDefault(seat => _battles.DeckOf(pairing.Season, seat) == null) is { } unarmed)
            _bracket.GiveUp(pairing.Id, unarmed.Pid);
        else if (bout.Seats.All(seat => seat.IsIn && !_presence.IsFighting(seat.Pid))) // One whose duel still loads is in, too.
            BeginBattle(bout, pairing);
    }

    private void BeginBattle(Bout bout, Pairing pairing)
    {
        var battle = _battles.Open(bout, pairing);
        _server.AfterCommit(() => bout.Battle = battle);
        bout.TellAudience(KGChatMsgType.LiveBegin);
    }

    [On]
    private void Book(BattleSettled battle)
    {
        if (BoutOf(battle.Room) is not { } bout)
            return;
        WhenStored(() => EndBattle(battle.Room));
        string? winner = battle.Room.Plan.Seats.FirstOrDefault(seat => seat.Team == battle.Winner)?.Pid;
        _bracket.RecordBattle(bout.Id, winner, battle.Room.Id);
    }

    private Bout? BoutOf(BattleRoom battle) => _bouts.Values.FirstOrDefault(each => each.Battle == battle);

    /// <summary>A result that the disk has not taken is told again, and must find the room as it was.</summary>
    private void WhenStored(Action work) => _server.AfterCommit(() => _server.Run(work));

    // A battle that was called off is simply fought again.
    private void EndBattle(BattleRoom battle)
    {
        if (BoutOf(battle) is not { } bout)
            return;
        bout.Battle = null;
        foreach (var seat in bout.Seats)
            seat.CalledAt = null;
        bout.TellAudience(KGChatMsgType.Score, 0);
        foreach (var seat in bout.Seats.Where(seat => !seat.IsIn))
            bout.TellOf(seat, KGChatMsgType.FriendOut, seat.Pid);
        LookAgain(bout);
    }

    private void Close(Pairing pairing)
    {
        if (!_bouts.Remove(pairing.Id, out var bout))
            return;
        bout.NextLook?.Dispose();
        bout.TellPlayers(KGChatMsgType.CheckWin, pairing.Winner);
        bout.TellAudience(KGChatMsgType.CheckWin, pairing.Winner);
        _audiences.On(bout.Stand).ForEach(uid => _audiences.Leave(uid, bout.Stand));
    }

    [On]
    private void Hear(UserLeft left) => _bouts.Values.ToList().ForEach(bout => Leave(bout, left.Uid));

    [On]
    private void Hear(BattleCalledOff calledOff) => EndBattle(calledOff.Room);

    [On]
    private void Hear(PairingDecided decided) => WhenStored(() => Close(decided.Pairing));

    [On]
    private void Hear(TournamentStageBegan began)
    {
        if (began.Season.Stage == SeasonStage.SignUp)
            _battles.ReleaseReplays(began.Season.Id - 1);
        CallPlayers();
    }
}
