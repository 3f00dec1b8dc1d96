namespace Arvenhold.LocalServer;

/// <summary>Whoever has a profile: a person, or a robot with a record that fits his place on the ladder.</summary>
public sealed class Commanders(
    Players players, Robots robots, Standings standings, Decks decks, DeckRules rules, Achievements achievements, Wallet wallet)
{
    /// <summary>Of a robot's battles before this ladder, so many were won for each of his levels.</summary>
    private const int WinsPerLevel = 7;

    private const int BattlesPerWin = 2, CardsPerBattle = 20;

    public PlayerRecord Get(string id, Language language) =>
        players.Find(id) ?? (robots.Find(id) is { } robot ? RecordOf(robot, language) : throw new Refusal(Players.NoSuchPlayer));

    public IReadOnlyList<Deck> DecksOf(string id) =>
        robots.Find(id) is { } robot ? [robot.Deck] : decks.Of(id).FindAll(deck => deck.Rule == rules.Standard);

    public Deck SelectedDeckOf(string id) => robots.Find(id)?.Deck ?? decks.Selected(id, rules.Standard.Id)!;

    public int BattlesOf(PlayerRecord player) => robots.Find(player.Id) != null
        ? player.Wins * BattlesPerWin
        : Math.Max(player.Wins, achievements.TimesDone(player.Id, Deed.Battle));

    /// <summary>Of every commander, the people first.</summary>
    public List<(string Id, int Points)> AchievementPoints() =>
    [
        .. players.All().Select(player => (player.Id, wallet.Total(player.Id, ResType.AchievePoint))),
        .. robots.All.Select(robot => (robot.Id, PointsOf(robot))),
    ];

    /// <summary>What a person with his past would have earned in battle.</summary>
    private int PointsOf(Robot robot)
    {
        int wins = robot.Level * WinsPerLevel;
        return achievements.All.Where(each => each.Goal <= TimesDone(each.Deed)).Sum(each => each.Points);

        int TimesDone(Deed deed) => deed switch
        {
            Deed.Win or Deed.RankedWin => wins,
            Deed.Battle => wins * BattlesPerWin,
            Deed.CardPlayed => wins * BattlesPerWin * CardsPerBattle,
            Deed.Level => robot.Level,
            Deed.Trophies => robot.Trophies,
            _ => 0,
        };
    }

    private PlayerRecord RecordOf(Robot robot, Language language)
    {
        var standing = standings.Of(robot.Id);
        return new PlayerRecord(robot.Id, Uid: "", ServerListModule.OnlyServer, robot.Name[language], DateTimeOffset.UnixEpoch)
        {
            FaceId = robot.FaceId, FaceFrameId = robot.FaceFrameId, CardBackId = robot.CardBackId, FlagId = robot.FlagId,
            Level = robot.Level, Trophies = standing.Trophies, MostTrophies = Math.Max(robot.Trophies, standing.Trophies),
            Wins = robot.Level * WinsPerLevel + standing.Wins, SelectedDeckId = robot.Deck.Id,
        };
    }
}
