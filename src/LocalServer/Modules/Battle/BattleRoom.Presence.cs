namespace Arvenhold.LocalServer;

// Leaving and coming back. The authority's robot plays for whoever is away; with nobody there, the fight stands still.
public sealed partial class BattleRoom
{
    /// <summary>The leading client notes the battle once a second. Without it the whole fight stands still.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(4);

    private IDisposable? _stragglersDeadline;

    /// <summary>Null until whoever leads now has noted the battle.</summary>
    private DateTimeOffset? _heardOfLead;
    private DateTimeOffset? _stillSince;
    private TimeSpan _stoodStill;
    private bool _areHaltsNoted;

    /// <summary>How long nothing had been heard of the fight when whoever led it was found to be away.</summary>
    private TimeSpan _unseen;

    /// <summary>The client fights alone, and only reports the end.</summary>
    public bool NeedsNoServer => plan.Mode is BattleMode.Stage or BattleMode.GuideTrain;

    /// <summary>False where the server never sees the commands, and so could rebuild nothing.</summary>
    public bool CanBeRejoined => !NeedsNoServer && plan.Mode != BattleMode.ExhibitionMatch;

    /// <summary>Calls the battle off unless somebody comes back first.</summary>
    internal IDisposable? Desertion { get; set; }

    private IEnumerable<Commander> Returning => commanders.Where(commander => commander.IsReturning);

    private IEnumerable<Commander> Stragglers =>
        Present.Where(commander => Present.Any(other => other.OpeningSteps > commander.OpeningSteps));

    private TimeSpan StoodStill => _stoodStill + (time.GetUtcNow() - _stillSince ?? TimeSpan.Zero);

    /// <summary>The battle as it stands. From now on, what the commander misses while loading it is kept.</summary>
    public MessageMap BeginReturn(Commander commander)
    {
        _stoodStill = StoodStill;
        _stillSince = null;
        commander.Missed = [];
        return new MessageMap(State())
        {
            ["mainPid"] = AuthorityFor(commander),
            ["robotIds"] = commanders.Where(other => other != commander && (other.IsAway || other.Seat.Robot != null))
                .Select(other => other.Pid).ToList(),
        };
    }

    /// <summary>
    /// Takes somebody for present who has seen the end while their line was down. Only the one person in a battle can: against
    /// robots alone, nobody else could have decided otherwise. Whoever claims more than can have happened unseen may go back and
    /// win.
    /// </summary>
    public bool TakesWordOf(Commander commander, BattleTeam winner)
    {
        if (IsOver || commander.HasLeftForGood || commanders.Any(other => other != commander && other.Seat.Uid != null)
            || (winner == commander.Seat.Team && !Opponents(commander).All(CanHaveFallenUnseen)))
            return false;
        AwaitNobody();
        commander.IsAway = false;
        commander.Missed = null;
        return true;
    }

    internal void AwaitNobody()
    {
        Desertion?.Dispose();
        Desertion = null;
    }

    /// <summary>
    /// A battle that its client runs alone stands still for talks, which count for no star. Only the client knows; its first word
    /// counts, since it may have to tell more than once.
    /// </summary>
    internal void NoteHalts(TimeSpan halts)
    {
        if (CanBeRejoined || _areHaltsNoted)
            return;
        _areHaltsNoted = true;
        _stoodStill += TimeSpan.FromMilliseconds(Math.Clamp(halts.TotalMilliseconds, 0, Moment.Fought));
    }

    internal void Leave(Commander commander)
    {
        var (wasPresent, wasAwaited) = (commander.IsPresent, commander.Swapped == null);
        commander.IsAway = true;
        commander.Missed = null;
        if (wasPresent)
            HandOver(commander);
        if (!Present.Any())
        {
            StandStill();
            return;
        }
        if (!wasPresent)
            return;

        if (wasAwaited && Phase < BattlePhase.Fighting)
            AnnounceSwaps();
        MoveOn();
    }

    /// <summary>What a returning player and a spectator are both told.</summary>
    private MessageMap State()
    {
        var moment = Moment;
        return new MessageMap(Note.State(moment))
        {
            ["isEnding"] = IsOver ? "1" : "0",
            ["mainPid"] = MainPid,
            ["robotIds"] = new List<object?>(),
            ["battleStatus"] = (int)Phase,
            ["beginFightTime"] = FightBegan == null ? -1 : moment.Now - moment.Fought,
            ["beginBossSkillTime"] = 0, // The note has how long each skill cools down yet.
        };
    }

    /// <summary>Whoever comes back to an empty field has the authority.</summary>
    private string AuthorityFor(Commander commander) => Present.Any() ? MainPid : commander.Pid;

    /// <summary>
    /// Whoever keeps the others waiting too long is away, like somebody who has left, and may come back likewise.
    /// </summary>
    private void WatchForStragglers()
    {
        if (!IsOver && Phase < BattlePhase.Fighting && Stragglers.Any())
        {
            _stragglersDeadline ??= timers.After(TimeToReturn.ToOpening, () =>
            {
                _stragglersDeadline = null;
                Stragglers.ToList().ForEach(Leave);
            });
            return;
        }

        _stragglersDeadline?.Dispose();
        _stragglersDeadline = null;
    }

    /// <summary>Whoever leads and falls silent is away, like somebody who has left, if another can lead.</summary>
    private void WatchTheLead()
    {
        if (time.GetUtcNow() - _heardOfLead > LongestSilence && Present.Any(other => other.Pid != MainPid)
            && Present.FirstOrDefault(leader => leader.Pid == MainPid) is { } silent)
        {
            Leave(silent);
            silent.HasFallenSilent = true;
        }
    }

    private void HandOver(Commander away)
    {
        _unseen = time.GetUtcNow() - _heardOfLead ?? TimeSpan.Zero;
        _heardOfLead = null;
        if (MainPid == away.Pid && Present.FirstOrDefault() is { } heir)
            MainPid = heir.Pid;

        TellOfAbsence(away);
    }

    private void TellOfAbsence(Commander away)
    {
        // A client that is still loading does not listen yet; it is told when it has entered.
        foreach (var other in Present.Where(other => other.Phase >= BattlePhase.Entered).Concat(Returning))
            TellOfAbsence(other, away);
    }

    private void StandStill()
    {
        // A returning client never takes part in the opening, so there is none left to wait for.
        if (Phase < BattlePhase.Fighting && CanBeRejoined)
            Reach(BattlePhase.Fighting);
        if (!Returning.Any())
            _stillSince ??= time.GetUtcNow();
    }

    private void TellOfAbsence(Commander told, Commander away) => Tell(told, "BROADCAST_CHANGE_TO_ROBOT",
        new MessageMap { ["battleId"] = id, ["disconnectedPid"] = away.Pid, ["mainPid"] = AuthorityFor(told) });

    private void ConfirmReturn(Commander commander, BattlePhase phase)
    {
        if (phase < BattlePhase.Fighting || Phase < BattlePhase.Fighting)
        {
            Push(commander, "BROADCAST_TIMER", TimerRecord());
            return;
        }

        var missed = commander.Missed!;
        commander.IsAway = false;
        commander.Missed = null;
        commander.Phase = BattlePhase.Fighting;
        AwaitNobody();

        // The timer starts the fight there. Whoever was to lead it must know by then if another has come back sooner.
        int news = missed.TakeWhile(message => message.Name != Bridge).Count();
        missed[..news].ForEach(message => Tell(commander, message.Name, message.Send));
        Push(commander, "BROADCAST_TIMER", TimerRecord());
        missed[news..].ForEach(message => Tell(commander, message.Name, message.Send));
        if (!Present.Any(present => present.Pid == MainPid))
            MainPid = commander.Pid;

        const string changeToPlayer = "BROADCAST_CHANGE_TO_PLAYER";
        var back = new MessageMap { ["battleId"] = id, ["connectedPid"] = commander.Pid };
        foreach (var told in Present.Concat(Returning))
        {
            if (told != commander)
                Tell(told, changeToPlayer, session => session.Request(changeToPlayer, back, (_, _) => { }));

            // Handing a side back takes the minds from its units; naming the authority anew restarts them.
            Tell(told, "BROADCAST_CHANGE_MAIN_PLAYER", new MessageMap { ["battleId"] = id, ["newMainPid"] = MainPid });
        }
    }

    private void Tell(Commander commander, string name, object? data) =>
        Tell(commander, name, session => session.Push(name, data));

    private void Tell(Commander commander, string name, Action<Session> send)
    {
        if (commander.Missed != null)
            commander.Missed.Add((name, send));
        else if (sessions.Find(commander.Seat.Uid!) is { } session)
            send(session);
    }
}
