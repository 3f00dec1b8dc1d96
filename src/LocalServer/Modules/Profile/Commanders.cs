/*
 * Lets profile code treat persons and robots alike by giving both a PlayerRecord, decks and a
 * battle count. Get looks among the players first, the other methods among the robots first, so an
 * id must belong to just one of them.
 */
namespace Arvenhold.LocalServer;

/// <summary>Whoever has a profile: a person, or a robot with a record that fits his place on the ladder.</summary>
public sealed class Commanders(
    Players players, Robots robots, Standings standings, Decks decks, DeckRules rules, Achievements achievements)
{
    public PlayerRecord Get(string id, Language language) =>
        players.Find(id) ?? (robots.Find(id) is { } robot ? RecordOf(robot, language) : throw new Refusal(Players.NoSuchPlayer));

    public IReadOnlyList<Deck> DecksOf(string id) =>
        robots.Find(id) is { } robot ? [robot.Deck] : decks.Of(id).FindAll(deck => deck.Rule == rules.Standard);

    public Deck SelectedDeckOf(string id) => robots.Find(id)?.Deck ?? decks.Selected(id, rules.Standard.Id)!;

    /// <summary>
    /// A person's battles are never fewer than their wins: 12 wins with 9 counted battles give 12.
    /// </summary>
    public int BattlesOf(PlayerRecord player) => robots.Find(player.Id) != null
        ? player.Wins * Robot.BattlesPerWin
        : Math.Max(player.Wins, achievements.TimesDone(player.Id, Deed.Battle));

    private PlayerRecord RecordOf(Robot robot, Language language)
    {
        // Wins on the ladder come on top of the robot's past ones: 40 past and 3 new show as 43.
        var standing = standings.Of(robot.Id);
        return new PlayerRecord(robot.Id, Uid: "", ServerListModule.OnlyServer, robot.Name[language], DateTimeOffset.UnixEpoch)
        {
            FaceId = robot.FaceId, FaceFrameId = robot.FaceFrameId, CardBackId = robot.CardBackId, FlagId = robot.FlagId,
            Level = robot.Level, Trophies = standing.Trophies, MostTrophies = Math.Max(robot.Trophies, standing.Trophies),
            Wins = robot.PastWins + standing.Wins, SelectedDeckId = robot.Deck.Id,
        };
    }
}
