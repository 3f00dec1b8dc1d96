namespace Arvenhold.LocalServer;

/// <summary>The book of champions. Robots fill its first pages, with the words of "content/tournament/champions.json".</summary>
[Module("main.logic_knockoutGame")]
public sealed class ChampionModule
{
    private const int LongestWord = 20;

    private readonly List<LocalText> _robotsWords =
        [.. Content.Load("tournament/champions.json")["words"].Items.Select(word => word.AsLocalText())];

    private readonly Database _db;
    private readonly TournamentSeasons _seasons;
    private readonly TournamentRules _rules;
    private readonly Entrants _entrants;
    private readonly RivalBidders _rivals;
    private readonly TournamentRecords _records;
    private readonly Robots _robots;
    private readonly Players _players;
    private readonly Refusals _refusals;

    public ChampionModule(Database db, TournamentSeasons seasons, TournamentRules rules, Entrants entrants, RivalBidders rivals,
        TournamentRecords records, Robots robots, Players players, Refusals refusals)
    {
        (_db, _seasons, _rules, _entrants, _rivals) = (db, seasons, rules, entrants, rivals);
        (_records, _robots, _players, _refusals) = (records, robots, players, refusals);
        db.Migrate("tournament_words", "CREATE TABLE tournament_words (season INTEGER PRIMARY KEY, word TEXT NOT NULL)");
    }

    [Route("on_getChampionList")]
    public List<MessageMap> List(Call call)
    {
        if (_entrants.Of(1).Count == 0)
            CrownThoseOfOld();
        return _entrants.Champions().ConvertAll(champion =>
        {
            string? word = _rivals.IsRobot(champion)
                ? _robotsWords[(champion.Season - 1) % _robotsWords.Count][call.Language]
                : WordOf(champion.Season);
            return new MessageMap(_records.Looks(champion.Pid, call.Language))
            {
                ["seasonId"] = champion.Season, ["signature"] = word ?? "", ["signed"] = word == null ? 0 : 1,
            };
        });
    }

    [Route("on_editChampionWord")]
    public void Write(Call call)
    {
        var (season, word) = (call.Data.Int("seasonId"), call.Data.Text("word").Trim());
        if (_entrants.Find(season, _players.Of(call).Id) is not { Place: 1 } || WordOf(season) != null)
            throw _refusals.Refuse(call, "notYourPage");
        if (word.Length is 0 or > LongestWord || word.Any(char.IsControl))
            throw _refusals.Refuse(call, "messageLength", LongestWord);
        _db.Execute($"INSERT INTO tournament_words VALUES ({season}, {word})");
    }

    private string? WordOf(int season) =>
        _db.First($"SELECT word FROM tournament_words WHERE season = {season}", row => row.Text("word"));

    // The strongest of the cast, who are its last.
    private void CrownThoseOfOld()
    {
        foreach (var (index, robot) in _robots.All.TakeLast(_rules.File.Int("firstSeason") - 1).Index())
        {
            _rivals.Enter(robot, index + 1, _rules.Fee, _seasons.Now);
            _entrants.Save(_entrants.Find(index + 1, robot.Id)! with { Place = 1 });
        }
    }
}
