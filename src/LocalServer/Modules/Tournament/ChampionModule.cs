/*
 * Lists the winners of all seasons and lets a person who won one leave a single word on that
 * season's page. Champions are the entrants saved with place 1; their words come from the content
 * file for robots and from the table for people. The first listing fills the seasons before the
 * configured first one with robots, so later calls find them stored.
 */
namespace Arvenhold.LocalServer;

/// <summary>The book of champions. Robots fill its first pages, with the words of "content/tournament/champions.json".</summary>
[Table("tournament_words", "CREATE TABLE tournament_words (season INTEGER PRIMARY KEY, word TEXT NOT NULL)")]
[Module("main.logic_knockoutGame")]
public sealed class ChampionModule(
    Database db, TournamentSeasons seasons, TournamentRules rules, Entrants entrants, RivalBidders rivals,
    TournamentRecords records, Robots robots, Players players, Refusals refusals)
{
    private const int LongestWord = 20;

    private readonly List<LocalText> _robotsWords =
        [.. Content.Load("tournament/champions.json")["words"].Items.Select(word => word.AsLocalText())];

    [Route("on_getChampionList")]
    public List<MessageMap> List(Call call)
    {
        // Season 1 stands for all the early ones, and must be filled before the champions are read
        // below.
        if (entrants.Of(1).Count == 0)
            CrownThoseOfOld();
        return entrants.Champions().ConvertAll(champion =>
        {
            // Robots' words repeat in turn: with 5 words, seasons 1 and 6 share the first. A
            // person's stays null until written, which the client sees as signed 0.
            string? word = rivals.IsRobot(champion)
                ? _robotsWords[(champion.Season - 1) % _robotsWords.Count][call.Language]
                : WordOf(champion.Season);
            return new MessageMap(records.Looks(champion.Pid, call.Language))
            {
                ["seasonId"] = champion.Season, ["signature"] = word ?? "", ["signed"] = word == null ? 0 : 1,
            };
        });
    }

    [Route("on_editChampionWord")]
    public void Write(Call call)
    {
        var (season, word) = (call.Data.Int("seasonId"), call.Data.Text("word").Trim());
        // Someone who never entered that season yields null and is refused too.
        if (entrants.Find(season, players.Of(call).Id) is not { Place: 1 } || WordOf(season) != null)
            throw refusals.Refuse(call, "notYourPage");
        // Counted after trimming, so blanks alone are refused and 20 characters still pass.
        if (word.Length is 0 or > LongestWord || word.Any(char.IsControl))
            throw refusals.Refuse(call, "messageLength", LongestWord);
        db.Execute($"INSERT INTO tournament_words VALUES ({season}, {word})");
    }

    private string? WordOf(int season) =>
        db.First($"SELECT word FROM tournament_words WHERE season = {season}", row => row.Text("word"));

    // The strongest of the cast, who are its last.
    private void CrownThoseOfOld()
    {
        // With a first season of 4, the last three robots take seasons 1 to 3 in cast order.
        foreach (var (index, robot) in robots.All.TakeLast(rules.File.Int("firstSeason") - 1).Index())
        {
            rivals.Enter(robot, index + 1, rules.Fee, seasons.Now);
            // Enter returns nothing and leaves the place at 0, so the entrant is read back to be
            // crowned.
            entrants.Save(entrants.Find(index + 1, robot.Id)! with { Place = 1 });
        }
    }
}
