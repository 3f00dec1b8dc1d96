namespace Arvenhold.LocalServer;

/// <summary>A round's pairings exist from the beginning of its wait.</summary>
public sealed record TournamentStageBegan(TournamentSeason Season);

/// <summary>All of a round's pairings are decided and its losers paid; the next stage has not begun yet.</summary>
public sealed record RoundEnded(int Season, int Round);

/// <summary>
/// Moves the tournament from stage to stage. Each lasts from the moment it begins, so none is missed while the server is down;
/// the sign-up waits for a first person, and a round for every room that has a person in it.
/// </summary>
[Module]
public sealed class TournamentSchedule
{
    private readonly TournamentSeasons _seasons;
    private readonly TournamentRules _rules;
    private readonly Entrants _entrants;
    private readonly Pairings _pairings;
    private readonly Bracket _bracket;
    private readonly RivalBidders _rivals;
    private readonly TournamentAwards _awards;
    private readonly Timers _timers;
    private readonly Events _events;
    private readonly GameServer _server;
    private IDisposable? _nextLook;

    public TournamentSchedule(
        TournamentSeasons seasons, TournamentRules rules, Entrants entrants, Pairings pairings, Bracket bracket,
        RivalBidders rivals, TournamentAwards awards, Timers timers, Events events, GameServer server)
    {
        _seasons = seasons;
        _rules = rules;
        _entrants = entrants;
        _pairings = pairings;
        _bracket = bracket;
        _rivals = rivals;
        _awards = awards;
        _timers = timers;
        _events = events;
        _server = server;
        LookAt(Now);
    }

    private long Now => _seasons.Now;

    /// <summary>A person has paid, or has completed the sign-up: it closes soon, but on nobody who is at work.</summary>
    public void NoteSignUp()
    {
        var season = _seasons.Current;
        var people = _entrants.Of(season.Id).FindAll(entrant => !_rivals.IsRobot(entrant));
        if (people.Any(person => person.IsSignedUp))
            _rivals.SendLateOnes(season);
        EndAt(Now + _rules.Seconds(people.All(person => person.IsSignedUp) ? "bidding" : "signUp"));
    }

    public void EndAt(long time)
    {
        _seasons.Current = _seasons.Current with { EndsAt = time };
        LookAt(Math.Min(time, Now + _rules.Seconds("robotsPace")));
    }

    /// <summary>Ends the stage now. Rooms that are still open are decided by dice.</summary>
    public void Advance()
    {
        var season = _seasons.Current;
        if (season.Stage == SeasonStage.SignUp)
        {
            _rivals.SendLateOnes(season);
            _awards.PayBack(season.Id);
        }
        else if (season.Stage.IsFight())
        {
            Undecided(season).ForEach(_bracket.Roll);
            _awards.PayRound(season.Id, season.Round);
            _events.Raise(new RoundEnded(season.Id, season.Round));
        }

        Begin(season.Stage == SeasonStage.SeasonWaiting
            ? _seasons.Open(season.Id + 1)
            : season with { Beginnings = [.. season.Beginnings, Now] });
    }

    private void Begin(TournamentSeason season)
    {
        long end = Now + _rules.SecondsOf(season.Stage);
        if (season.Stage.IsWait())
            _bracket.Draw(season.Id, season.Round, opensAt: end);

        _seasons.Current = season;
        if (season.Stage.IsFight() && !OpenRooms(season))
            end = Now + _rules.Seconds("robotsFight");
        EndAt(end);
        _events.Raise(new TournamentStageBegan(_seasons.Current));
    }

    /// <summary>Opens the round's rooms. Those between robots are decided at once, by dice.</summary>
    /// <returns>Whether there is one to play in.</returns>
    private bool OpenRooms(TournamentSeason season)
    {
        var rooms = Undecided(season).ConvertAll(room => _pairings.Save(room with { OpensAt = Now }));
        rooms.FindAll(_bracket.IsBetweenRobots).ForEach(_bracket.Roll);
        return !rooms.All(_bracket.IsBetweenRobots);
    }

    private void LookAt(long time)
    {
        var look = _timers.At(DateTimeOffset.FromUnixTimeSeconds(time), Look);

        // Only once the call has succeeded, or a refusal would leave the tournament without a timer.
        _server.AfterCommit(() =>
        {
            _nextLook?.Dispose();
            _nextLook = look;
        });
    }

    private void Look()
    {
        var season = _seasons.Current;
        if (season.Stage == SeasonStage.SignUp)
            LookAtSignUp(season);
        else if (season.Stage.IsFight())
            LookAtFight(season);
        else if (Now >= season.EndsAt)
            Advance();
        else
            LookAt(season.EndsAt);
    }

    private void LookAtSignUp(TournamentSeason season)
    {
        if (_rivals.AreAlone(season))
        {
            _seasons.Current = season = Prolonged(season, "signUp");
            LookAt(season.EndsAt);
        }
        else if (Now >= season.EndsAt)
        {
            Advance();
        }
        else
        {
            _rivals.LetOneRaise(season.Id);
            EndAt(season.EndsAt);
        }
    }

    /// <summary>The round lasts until its people have played; one without people, for its time.</summary>
    private void LookAtFight(TournamentSeason season)
    {
        bool hasPeople = !_pairings.Of(season.Id, season.Round).All(_bracket.IsBetweenRobots);
        if (hasPeople ? Undecided(season).Count == 0 : Now >= season.EndsAt)
            Advance();
        else
            EndAt(Prolonged(season, "overtime").EndsAt);
    }

    private TournamentSeason Prolonged(TournamentSeason season, string span) =>
        Now >= season.EndsAt ? season with { EndsAt = Now + _rules.Seconds(span) } : season;

    private List<Pairing> Undecided(TournamentSeason season) =>
        _pairings.Of(season.Id, season.Round).FindAll(pairing => !pairing.IsDecided);

    [On]
    private void Hear(PairingDecided _) => LookAt(Now);
}
