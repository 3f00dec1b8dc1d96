namespace Arvenhold.LocalServer;

/// <summary>The robots among the bidders. The stronger ones bid more, so a high bid buys an easy first round.</summary>
public sealed class RivalBidders(TournamentSeasons seasons, Entrants entrants, TournamentRules rules, Robots robots, Dice dice)
{
    private readonly Node _figures = rules.File["robots"];

    /// <summary>Those who have signed up before anybody looks. They leave some seats free.</summary>
    public void SendEarlyOnes(TournamentSeason season)
    {
        if (season.Stage != SeasonStage.SignUp || entrants.Of(season.Id).Any(IsRobot))
            return;
        var early = _figures["early"].Entries.SelectMany(grade => Some(grade, season.Id))
            .OrderByDescending(robot => robot.Trophies);
        var bids = _figures["bids"].AsInts();
        foreach (var (place, robot) in early.Index())
            Enter(robot, season.Id, rules.Fee * Math.Max(1, bids.ElementAtOrDefault(place)), season.Beginnings[0]);
    }

    /// <summary>Those who follow the first person, and fill the seats and more.</summary>
    public void SendLateOnes(TournamentSeason season)
    {
        SendEarlyOnes(season);
        if (entrants.Of(season.Id).Count(IsRobot) >= SeasonStages.Seats)
            return;
        foreach (var robot in _figures["late"].Entries.SelectMany(grade => Some(grade, season.Id)))
            Enter(robot, season.Id, rules.Fee, seasons.Now + 1);
    }

    /// <summary>One of the lower bids is raised, unless that would take a person's seat: its owner may not be looking.</summary>
    public void LetOneRaise(int season)
    {
        var bidders = entrants.Bidders(season);
        var rival = dice.OneOf([.. bidders.Where(IsRobot).Skip(_figures["bids"].Items.Count / 2)]);
        bool isSeated = bidders.IndexOf(rival) < SeasonStages.Seats;
        if (isSeated || IsRobot(bidders[SeasonStages.Seats - 1]))
            entrants.Save(rival with { Bid = rival.Bid + rules.Fee });
    }

    /// <summary>The sign-up is open, and no person has completed it.</summary>
    public bool AreAlone(TournamentSeason season) =>
        season.Stage == SeasonStage.SignUp && entrants.Bidders(season.Id).All(IsRobot);

    public bool IsRobot(Entrant entrant) => robots.Find(entrant.Pid) != null;

    private Robot[] Some(Node grade, int season)
    {
        var taken = entrants.Of(season).ConvertAll(entrant => entrant.Pid);
        var free = robots.All.Where(robot => robot.Grade == Enum.Parse<RobotGrade>(grade.Key) && !taken.Contains(robot.Id));
        return dice.Shuffled(free)[..grade.AsInt()];
    }

    /// <summary>Beside his own deck he brings two that robots of his grade play with other peoples.</summary>
    public void Enter(Robot robot, int season, int bid, long signedAt)
    {
        var decks = dice.Shuffled(robots.All.Where(other => other.Grade == robot.Grade)).Prepend(robot)
            .Select(each => each.Deck).DistinctBy(deck => deck.Race).Take(TournamentRules.PeoplesToBring).ToList();
        var entrant = new Entrant(season, robot.Id, bid) { SignedAt = signedAt, Cards = Entrant.CardsFor(decks) };
        entrants.Save(entrant);
        foreach (var (index, deck) in decks.Index())
            entrants.Save(entrant, deck with { Id = index + 1 });
    }
}
