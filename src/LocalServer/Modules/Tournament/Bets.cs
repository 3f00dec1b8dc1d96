namespace Arvenhold.LocalServer;

/// <summary>A bet on a group's winners, which is also a ticket in its round's lottery.</summary>
/// <param name="Picks">One for each of the group's pairings, if the bet is to be won.</param>
public sealed record Bet(int Season, int Round, string Group, string Pid, IReadOnlyList<string> Picks, int Stake, string Code)
{
    public const string NoPick = "-";

    /// <summary>Its share of the group's stakes; 0 unless it was right.</summary>
    public int Winnings { get; init; }

    /// <summary>The lottery's pool, if its ticket was drawn.</summary>
    public int Prize { get; init; }

    public MessageMap ToMessage() => new()
    {
        ["seasonId"] = Season, ["stageId"] = 2 * Round - 1, ["playerId"] = Pid, ["group"] = Group, ["price"] = Winnings,
        ["pass1Pid"] = Picks[0], ["pass2Pid"] = Picks.ElementAtOrDefault(1) ?? NoPick, ["code"] = Code,
        ["status1"] = Winnings > 0 ? 1 : 0, ["status2"] = Prize > 0 ? 1 : 0,
    };
}

/// <summary>
/// Keeps the bets and pays them out. Those who were right about a group share its stakes, less a part for the lottery, in which
/// one of the round's tickets takes all; but no player who was right gets less than the stake. Robots bet as often on each
/// outcome as it is likely, so no bet is better than another.
/// </summary>
[Table("tournament_bets", """
    CREATE TABLE tournament_bets (
        season INTEGER, round INTEGER, letter TEXT, pid TEXT, picks TEXT, stake INTEGER, code TEXT,
        winnings INTEGER DEFAULT 0, prize INTEGER DEFAULT 0, PRIMARY KEY (season, round, letter, pid))
    """)]
[Module]
public sealed class Bets
{
    private const int Codes = 10000;

    private readonly Database _db;
    private readonly Pairings _pairings;
    private readonly Bracket _bracket;
    private readonly Robots _robots;
    private readonly MailModule _mail;
    private readonly Dice _dice;
    private readonly int _lotteryPercent, _robotsOnAGroup;

    public Bets(Database db, TournamentRules rules, Pairings pairings, Bracket bracket, Robots robots, MailModule mail, Dice dice)
    {
        _db = db;
        _pairings = pairings;
        _bracket = bracket;
        _robots = robots;
        _mail = mail;
        _dice = dice;
        var figures = rules.File["bets"];
        Stake = figures["stake"].AsInt(min: 100);
        _lotteryPercent = figures["lotteryPercent"].AsInt(1, 50);
        _robotsOnAGroup = figures["robotsOnAGroup"].AsInt(1, 30);
    }

    public int Stake { get; }

    public List<Bet> Of(int season) =>
        _db.Query($"SELECT * FROM tournament_bets WHERE season = {season} ORDER BY round, letter", Read);

    public List<Bet> Of(int season, string pid) => Of(season).FindAll(bet => bet.Pid == pid);

    /// <summary>What the lottery holds so far. The stakes of a group that nobody was right about will join it.</summary>
    public int Pool(int season, int round) => Of(season).Where(bet => bet.Round == round).Sum(bet => ForLottery(bet.Stake));

    /// <summary>The stake is the caller's to take.</summary>
    public void Place(int season, int round, string group, string pid, IReadOnlyList<string> picks)
    {
        string code;
        do
            code = $"{_dice.Next(Codes):0000}";
        while (_db.Scalar<int>($"SELECT COUNT(*) FROM tournament_bets WHERE season = {season} AND code = {code}") > 0);
        _db.Execute($"""
            INSERT INTO tournament_bets (season, round, letter, pid, picks, stake, code)
            VALUES ({season}, {round}, {group}, {pid}, {string.Join(',', picks)}, {Stake}, {code})
            """);
    }

    private static Bet Read(Row row) => new(row.Int("season"), row.Int("round"), row.Text("letter"), row.Text("pid"),
        row.Text("picks").Split(','), row.Int("stake"), row.Text("code"))
    {
        Winnings = row.Int("winnings"), Prize = row.Int("prize"),
    };

    private int ForLottery(int stake) => stake * _lotteryPercent / 100;

    private void LetRobotsBet(TournamentSeason season)
    {
        if (!season.Stage.IsWait())
            return;
        foreach (var group in _pairings.Of(season.Id, season.Round).GroupBy(room => room.Group))
        {
            var onlookers = _dice.Shuffled(_robots.All.Where(robot => !group.Any(room => room.Seats(robot.Id))));
            foreach (var robot in onlookers.Take(_robotsOnAGroup))
                Place(season.Id, season.Round, group.Key, robot.Id,
                    [.. group.Select(room => _bracket.PlayedByDice(room).Leader)]);
        }
    }

    private void PayOut(int season, int round)
    {
        var (bets, rooms) = (Of(season).FindAll(bet => bet.Round == round), _pairings.Of(season, round));
        int pool = bets.Sum(bet => bet.Stake);
        foreach (var group in bets.GroupBy(bet => bet.Group))
        {
            var right = group.Where(bet => bet.Picks.All(pid => rooms.Exists(room => room.Winner == pid))).ToList();
            int pot = group.Sum(each => each.Stake - ForLottery(each.Stake)), people = right.Count(bet => !IsRobots(bet));
            foreach (var bet in right)
            {
                // Where too many were right, the robots go short first.
                int fair = pot / right.Count, ofPeople = Math.Max(bet.Stake, fair);
                int share = ofPeople == fair || people == 0 ? fair
                    : !IsRobots(bet) ? ofPeople : Math.Max(0, pot - people * ofPeople) / (right.Count - people);
                pool -= share;
                _db.Execute($"UPDATE tournament_bets SET winnings = {share} WHERE season = {season} AND code = {bet.Code}");
                Pay(bet, "tournamentBetWon", bet.Group, share);
            }
        }

        if (pool == 0)
            return;
        var drawn = _dice.OneOf(bets);
        _db.Execute($"UPDATE tournament_bets SET prize = {pool} WHERE season = {season} AND code = {drawn.Code}");
        Pay(drawn, "tournamentTicketDrawn", drawn.Code, pool);
    }

    private bool IsRobots(Bet bet) => _robots.Find(bet.Pid) != null;

    private void Pay(Bet bet, string letter, string detail, int gold)
    {
        if (!IsRobots(bet))
            _mail.Send(bet.Pid, letter, LocalText.Of(_ => detail), gold);
    }

    [On]
    private void Hear(TournamentStageBegan began) => LetRobotsBet(began.Season);

    [On]
    private void Hear(RoundEnded ended) => PayOut(ended.Season, ended.Round);
}
