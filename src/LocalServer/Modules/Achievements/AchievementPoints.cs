namespace Arvenhold.LocalServer;

/// <summary>How all commanders, people and robots, stand by achievement points.</summary>
public sealed class AchievementPoints(Players players, Robots robots, Wallet wallet)
{
    private const int CardsPerBattle = 20;

    /// <summary>Of every commander, the people first.</summary>
    public List<(string Id, int Points)> All() =>
    [
        .. players.All().Select(player => (player.Id, wallet.Total(player.Id, ResType.AchievePoint))),
        .. robots.All.Select(robot => (robot.Id, PointsOf(robot))),
    ];

    /// <returns>The place is 1 for whoever has the most.</returns>
    public (int Points, int Place) Of(string id)
    {
        var all = All();
        int points = all.Find(each => each.Id == id).Points;
        return (points, 1 + all.Count(other => other.Points > points));
    }

    /// <summary>What a person with his past would have earned in battle.</summary>
    private static int PointsOf(Robot robot)
    {
        return Achievements.All.Where(each => each.Goal <= TimesDone(each.Deed)).Sum(each => each.Points);

        int TimesDone(Deed deed) => deed switch
        {
            Deed.Win or Deed.RankedWin => robot.PastWins,
            Deed.Battle => robot.PastBattles,
            Deed.CardPlayed => robot.PastBattles * CardsPerBattle,
            Deed.Level => robot.Level,
            Deed.Trophies => robot.Trophies,
            _ => 0,
        };
    }
}
