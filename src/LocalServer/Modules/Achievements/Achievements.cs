using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>Counts what players do, and hands out the achievements that it earns them.</summary>
public sealed class Achievements
{
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Rewards _rewards;
    private readonly Wallet _wallet;
    private readonly Attainments _attainments;
    private readonly Events _events;
    private readonly Dictionary<int, Achievement> _byId =
        Content.Load("players/achievements.json").Items.SelectMany(Achievement.LevelsOf).ToDictionary(level => level.Id);

    public Achievements(Database db, TimeProvider time, Rewards rewards, Wallet wallet, Attainments attainments, Events events)
    {
        (_db, _time, _rewards, _wallet, _attainments, _events) = (db, time, rewards, wallet, attainments, events);
        db.Migrate("achievements", """
            CREATE TABLE deeds (pid TEXT, deed INTEGER, count INTEGER NOT NULL, PRIMARY KEY (pid, deed));
            CREATE TABLE achievements (
                pid TEXT, id INTEGER, earned_at INTEGER NOT NULL, place INTEGER NOT NULL, PRIMARY KEY (pid, id));
            """);
    }

    public IEnumerable<Achievement> All => _byId.Values;

    public Achievement? Find(int id) => _byId.GetValueOrDefault(id);

    /// <summary>Counts a deed and grants what it earns. The result is the reply's "achieveInfo".</summary>
    public List<object?> Count(string pid, Deed deed, Language language, int times = 1)
    {
        Note(pid, deed, times);
        return Earn(pid, All.Where(each => each.Deed == deed), language);
    }

    /// <summary>Counts a deed whose reply cannot carry news. What it earns waits for the next <see cref="Review"/>.</summary>
    public void Note(string pid, Deed deed, int times = 1)
    {
        _db.Execute($"""
            INSERT INTO deeds VALUES ({pid}, {deed}, {times}) ON CONFLICT DO UPDATE SET count = MIN(count + {times}, {int.MaxValue})
            """);
        _events.Raise(new DeedDone(pid, deed, times));
    }

    /// <summary>Looks at how far the player has come, and grants all that is due. The result is the reply's "achieveInfo".</summary>
    public List<object?> Review(string pid, Language language)
    {
        foreach (var (deed, reached) in _attainments.Of(pid))
            _db.Execute(
                $"INSERT INTO deeds VALUES ({pid}, {deed}, {reached}) ON CONFLICT DO UPDATE SET count = MAX(count, {reached})");
        return Earn(pid, All, language);
    }

    public int TimesDone(string pid, Deed deed) => _db.Scalar<int>($"SELECT count FROM deeds WHERE pid = {pid} AND deed = {deed}");

    /// <summary>How that player stands with it. Its "rank" tells how early among all players it was earned.</summary>
    public MessageMap Describe(string pid, Achievement achievement, Language language)
    {
        var progress = TimesDone(pid, achievement.Deed);
        var (day, place) = _db.First(
            $"SELECT earned_at, place FROM achievements WHERE pid = {pid} AND id = {achievement.Id}",
            row => (row.Time("earned_at").ToString("yyyy-MM-dd", CultureInfo.InvariantCulture), row.Int("place")));
        return new()
        {
            ["id"] = achievement.Id,
            ["achieveId"] = achievement.Series,
            ["level"] = achievement.Level,
            ["type"] = achievement.IsHidden ? 1 : 0,
            ["name"] = achievement.Name[language],
            ["desc"] = string.Format(achievement.Description[language], achievement.Goal),
            ["iconPath"] = achievement.Icon,
            ["condition"] = ValueText.Of(achievement.Goal),
            ["progress"] = Math.Min(progress, achievement.Goal),
            ["showProgress"] = achievement.Goal > 1 ? 1 : 0,
            ["finishTime"] = day ?? "0",
            ["rank"] = place,
            ["currentAchievePoint"] = _wallet.Total(pid, ResType.AchievePoint),
            ["addAchievePoint"] = achievement.Points,
        };
    }

    private List<object?> Earn(string pid, IEnumerable<Achievement> candidates, Language language)
    {
        var done = _db.Query($"SELECT * FROM deeds WHERE pid = {pid}", row => ((Deed)row.Int("deed"), row.Int("count")))
            .ToDictionary();
        var earned = _db.Query($"SELECT id FROM achievements WHERE pid = {pid}", row => row.Int("id"));
        var news = new List<object?>();
        foreach (var achievement in candidates.Where(each =>
            each.Goal <= done.GetValueOrDefault(each.Deed) && !earned.Contains(each.Id)))
        {
            _db.Execute($"""
                INSERT INTO achievements
                SELECT {pid}, {achievement.Id}, {_time.GetUtcNow()}, COUNT(*) + 1 FROM achievements WHERE id = {achievement.Id}
                """);
            var awards = _rewards.Grant(pid, achievement.Awards, language);
            news.Add(new MessageMap(Describe(pid, achievement, language)) { ["awardInfo"] = awards });
        }
        return news;
    }
}
