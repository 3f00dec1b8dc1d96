namespace Arvenhold.LocalServer;

/// <summary>
/// Everybody's place on the ladder. Until there is a row, a person is in placement and a robot stands where the cast puts him.
/// A person's trophies are kept in the player's record.
/// </summary>
[Table("standings", """
    CREATE TABLE standings (
        id TEXT PRIMARY KEY, trophies INTEGER, state INTEGER, rank INTEGER, best_rank INTEGER, wins INTEGER, battles INTEGER,
        league_battles INTEGER, streak INTEGER, best_streak INTEGER, series TEXT, updated_at INTEGER)
    """)]
public sealed class Standings(Database db, Players players, Robots robots, Progression progression, Dice dice)
{
    private const int Neighbours = 8;

    /// <summary>The most trophies first, and of equals whoever had them earlier.</summary>
    public static List<Standing> InOrder(IEnumerable<Standing> standings) =>
        [.. standings.OrderByDescending(each => each.Trophies).ThenBy(each => each.UpdatedAt)];

    public Standing Of(string id) => Find(id) ?? throw new Refusal(Players.NoSuchPlayer);

    /// <summary>Null for one who is neither a player nor of the cast, such as an enemy of the story.</summary>
    public Standing? Find(string id)
    {
        var stored = db.First($"SELECT * FROM standings WHERE id = {id}", Read);
        return players.Find(id) is { } player ? Of(player, stored) : robots.Find(id) is { } robot ? stored
            ?? AtFirst(robot) : null;
    }

    public List<Standing> All()
    {
        var stored = db.Query($"SELECT * FROM standings", Read).ToDictionary(standing => standing.Id);
        return
        [
            .. players.All().Select(player => Of(player, stored.GetValueOrDefault(player.Id))),
            .. robots.All.Select(robot => stored.GetValueOrDefault(robot.Id) ?? AtFirst(robot)),
        ];
    }

    /// <summary>Those of one rank, in their order.</summary>
    public List<Standing> League(PlayerRankLevel rank) => InOrder(All().Where(each => each.IsListed && each.Rank == rank));

    /// <summary>
    /// One of the robots who are about that strong, with the trophies that he has today. Those go up and down with the dice, and
    /// beginners would meet nobody but beginners long after.
    /// </summary>
    public Robot RobotNear(int trophies)
    {
        // One who is in a series shows no trophies, and the match screen could promise none.
        var free = All().Where(each => each.State == PlayerBattleZoneState.Normal)
            .Join(robots.Idle(robots.All), each => each.Id, robot => robot.Id,
                (each, robot) => (Robot: robot, Today: each.Trophies));
        var (chosen, today) = dice.OneOf([.. free.OrderBy(each => Math.Abs(each.Robot.Trophies - trophies)).Take(Neighbours)]);
        return chosen with { Trophies = today };
    }

    public Standing AtFirst(Robot robot) => new Standing(robot.Id, robot.Trophies).In(progression.RankOf(robot.Trophies).Level);

    public void Save(Standing it)
    {
        db.Execute($"""
            INSERT OR REPLACE INTO standings VALUES (
                {it.Id}, {it.Trophies}, {it.State}, {it.Rank}, {it.BestRank}, {it.Wins}, {it.Battles},
                {it.LeagueBattles}, {it.Streak}, {it.BestStreak}, {it.Series}, {it.UpdatedAt})
            """);
        if (players.Find(it.Id) is { } player)
            players.Save(player with { Trophies = it.Trophies });
    }

    private static Standing Of(PlayerRecord player, Standing? stored) =>
        (stored ?? new(player.Id, 0)) with { Trophies = player.Trophies };

    private static Standing Read(Row row) => new(row.Text("id"), row.Int("trophies"))
    {
        State = (PlayerBattleZoneState)row.Int("state"),
        Rank = (PlayerRankLevel)row.Int("rank"),
        BestRank = (PlayerRankLevel)row.Int("best_rank"),
        Wins = row.Int("wins"),
        Battles = row.Int("battles"),
        LeagueBattles = row.Int("league_battles"),
        Streak = row.Int("streak"),
        BestStreak = row.Int("best_streak"),
        Series = row.Text("series"),
        UpdatedAt = row.Time("updated_at"),
    };
}
