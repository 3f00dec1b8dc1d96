namespace Arvenhold.LocalServer;

/// <summary>
/// Pays back the bids that won no seat, and pays the prizes. These are less than the seats' fees, and grow only by gold that a
/// person has really paid: robots bid with none.
/// </summary>
public sealed class TournamentAwards
{
    private readonly Entrants _entrants;
    private readonly Pairings _pairings;
    private readonly Players _players;
    private readonly MailModule _mail;
    private readonly IReadOnlyList<int> _shares;
    private readonly int _fee, _rankPurse;

    public TournamentAwards(TournamentRules rules, Entrants entrants, Pairings pairings, Players players, MailModule mail)
    {
        _entrants = entrants;
        _pairings = pairings;
        _players = players;
        _mail = mail;
        var (steps, shares) = (rules.File["stepAwards"], rules.File["rankShares"]);
        ByStep = steps.AsInts();
        _shares = shares.AsInts();
        _fee = rules.Fee;
        _rankPurse = rules.File["rankPurse"].AsInt(min: 0);
        if (ByStep.Count != SeasonStages.Rounds + 1 || AllSteps + _rankPurse > _fee * SeasonStages.Seats)
            throw steps.Error("must be one for each round and one for the champion, and no more in all than the fees");
        if (_shares.Sum() != 100)
            throw shares.Error("must add up to 100");
    }

    /// <summary>The gold for the last step that was reached, from the round of 32 up to the title.</summary>
    public IReadOnlyList<int> ByStep { get; }

    private int AllSteps => Enumerable.Range(1, SeasonStages.Seats).Sum(place => ByStep[StepOf(place)]);

    public int Pool(int season) => AllSteps + ForRanks(season);

    /// <summary>What the first places get on top, the champion first.</summary>
    public List<int> ByRank(int season)
    {
        long rest = ForRanks(season);
        var gold = _shares.Select(share => (int)(rest * share / 100)).ToList();
        gold[0] += (int)rest - gold.Sum();
        return gold;
    }

    internal void PayBack(int season)
    {
        var seated = _entrants.Seated(season).ConvertAll(entrant => entrant.Pid);
        foreach (var entrant in _entrants.Of(season).Where(entrant => !seated.Contains(entrant.Pid)))
            Pay(entrant with { Place = Entrant.NoSeat, Payout = entrant.Bid }, "tournamentNoSeat", season);
    }

    /// <summary>Places and pays those who went out in the round, and after the final its winner too.</summary>
    internal void PayRound(int season, int round)
    {
        var rooms = _pairings.Of(season, round);
        var seated = _entrants.Seated(season);
        var byRank = ByRank(season);
        var losers = from entrant in seated
            from room in rooms
            where room.Seats(entrant.Pid) && room.Winner != entrant.Pid
            orderby room.PointsOf(entrant.Pid) descending
            select entrant;
        foreach (var (index, loser) in losers.Index())
            Pay(Placed(loser, rooms.Count + 1 + index), "tournamentPlace", rooms.Count + 1 + index);
        if (rooms is [var final])
            Pay(Placed(seated.Single(entrant => entrant.Pid == final.Winner), 1), "tournamentWon", season);

        Entrant Placed(Entrant entrant, int place) =>
            entrant with { Place = place, Payout = ByStep[StepOf(place)] + byRank.ElementAtOrDefault(place - 1) };
    }

    private static int StepOf(int place) => SeasonStages.Rounds - (int)Math.Ceiling(Math.Log2(place));

    private int ForRanks(int season) =>
        _rankPurse + _entrants.Seated(season).Where(IsPerson).Sum(entrant => entrant.Bid - _fee);

    private bool IsPerson(Entrant entrant) => _players.Find(entrant.Pid) != null;

    private void Pay(Entrant entrant, string letter, int detail)
    {
        _entrants.Save(entrant);
        if (IsPerson(entrant))
            _mail.Send(entrant.Pid, letter, LocalText.Of(_ => ValueText.Of(detail)), entrant.Payout);
    }
}
