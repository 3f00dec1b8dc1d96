using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>Counts what players do, and hands out the achievements that it earns them.</summary>
public sealed class Achievements
{
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Rewards _rewards;
    private readonly Wallet _wallet;
    private readonly Dictionary<int, Achievement> _byId =
        Content.Load("players/achievements.json").Items.SelectMany(Achievement.LevelsOf).ToDictionary(level => level.Id);

    public Achievements(Database db, TimeProvider time, Rewards rewards, Wallet wallet, Events events)
    {
        (_db, _time, _rewards, _wallet) = (db, time, rewards, wallet);
        db.Migrate("achievements", """
            CREATE TABLE deeds (pid TEXT, deed INTEGER, count INTEGER NOT NULL, PRIMARY KEY (pid, deed));
            CREATE TABLE achievements (
                pid TEXT, id INTEGER, earned_at INTEGER NOT NULL, place INTEGER NOT NULL, PRIMARY KEY (pid, id));
            """);
        events.On<BattleSettled>(battle =>
        {
            foreach (var won in battle.Outcomes.Where(outcome => outcome.Result == BattleResult.Victory))
                won.Add("achieveInfo", Count(won.Seat.Pid, Deed.Win, won.Language));
        });
    }

    public Achievement? Find(int id) => _byId.GetValueOrDefault(id);

    /// <summary>Counts a deed and grants what it earns. The result is the reply's "achieveInfo".</summary>
    public List<object?> Count(string pid, Deed deed, Language language, int times = 1)
    {
        var count = _db.Scalar<int>($"""
            INSERT INTO deeds VALUES ({pid}, {deed}, {times}) ON CONFLICT DO UPDATE SET count = count + {times} RETURNING count
            """);
        var news = new List<object?>();
        foreach (var achievement in _byId.Values.Where(each => each.Deed == deed && each.Goal <= count))
        {
            if (!TryEarn(pid, achievement))
                continue;
            var awards = _rewards.Grant(pid, achievement.Awards, language);
            news.Add(new MessageMap(Describe(pid, achievement, language)) { ["awardInfo"] = awards });
        }
        return news;
    }

    /// <summary>How that player stands with it. Its "rank" tells how early among all players it was earned.</summary>
    public MessageMap Describe(string pid, Achievement achievement, Language language)
    {
        var progress = _db.Scalar<int>($"SELECT count FROM deeds WHERE pid = {pid} AND deed = {achievement.Deed}");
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
            ["desc"] = achievement.Description[language],
            ["iconPath"] = achievement.Icon,
            ["condition"] = ValueText.Of(achievement.Goal),
            ["progress"] = Math.Min(progress, achievement.Goal),
            ["showProgress"] = achievement.Goal > 1 ? 1 : 0,
            ["finishTime"] = day ?? "0",
            ["rank"] = place,
            ["currentAchievePoint"] = _wallet.Total(pid, ResType.AchievePoint),
            ["addAchievePoint"] = achievement.Awards.Where(award => award.Type == ResType.AchievePoint).Sum(award => award.Count),
        };
    }

    private bool TryEarn(string pid, Achievement achievement) => _db.Execute($"""
        INSERT OR IGNORE INTO achievements
        SELECT {pid}, {achievement.Id}, {_time.GetUtcNow()}, COUNT(*) + 1 FROM achievements WHERE id = {achievement.Id}
        """) == 1;
}
