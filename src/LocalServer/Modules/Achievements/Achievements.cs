using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>Counts what players do, and hands out the achievements that it earns them.</summary>
[Table("achievements", """
    CREATE TABLE deeds (pid TEXT, deed INTEGER, count INTEGER NOT NULL, PRIMARY KEY (pid, deed));
    CREATE TABLE achievements (
        pid TEXT, id INTEGER, earned_at INTEGER NOT NULL, place INTEGER NOT NULL, PRIMARY KEY (pid, id));
    """, "ALTER TABLE achievements DROP COLUMN place")]
public sealed class Achievements(
    Database db, TimeProvider time, Rewards rewards, Wallet wallet, Attainments attainments, Events events,
    AchievementPoints points)
{
    // Content never changes, so the servers of one process share what was read.
    private static readonly Lazy<Dictionary<int, Achievement>> ById = new(() =>
        Content.Load("players/achievements.json").Items.SelectMany(Achievement.LevelsOf).ToDictionary(level => level.Id));

    public static IEnumerable<Achievement> All => ById.Value.Values;

    public static Achievement? Find(int id) => ById.Value.GetValueOrDefault(id);

    /// <summary>Counts a deed and grants what it earns. The result is the reply's "achieveInfo".</summary>
    public List<object?> Count(string pid, Deed deed, Language language, int times = 1)
    {
        Note(pid, deed, times);
        return Earn(pid, All.Where(each => each.Deed == deed), language);
    }

    /// <summary>Counts a deed whose reply cannot carry news. What it earns waits for the next <see cref="Review"/>.</summary>
    public void Note(string pid, Deed deed, int times = 1)
    {
        db.Execute($"""
            INSERT INTO deeds VALUES ({pid}, {deed}, {times}) ON CONFLICT DO UPDATE SET count = MIN(count + {times}, {int.MaxValue})
            """);
        events.Raise(new DeedDone(pid, deed, times));
    }

    /// <summary>
    /// Looks at how far the player has come, and grants all that is due. The result is the reply's "achieveInfo".
    /// </summary>
    public List<object?> Review(string pid, Language language)
    {
        foreach (var (deed, reached) in attainments.Of(pid))
            db.Execute(
                $"INSERT INTO deeds VALUES ({pid}, {deed}, {reached}) ON CONFLICT DO UPDATE SET count = MAX(count, {reached})");
        var news = Earn(pid, All, language);
        return news.Count > 0 ? [.. news, .. Review(pid, language)] : news; // The awards may have reached something too.
    }

    public int TimesDone(string pid, Deed deed) => db.Scalar<int>($"SELECT count FROM deeds WHERE pid = {pid} AND deed = {deed}");

    /// <summary>How that player stands with it.</summary>
    public MessageMap Describe(string pid, Achievement achievement, Language language)
    {
        var progress = TimesDone(pid, achievement.Deed);
        var day = db.First(
            $"SELECT earned_at FROM achievements WHERE pid = {pid} AND id = {achievement.Id}",
            row => row.Time("earned_at").ToLocalTime().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        return new()
        {
            ["id"] = achievement.Id,
            ["achieveId"] = achievement.Series,
            ["level"] = achievement.Level,
            ["type"] = achievement.IsHidden ? 1 : 0,
            ["name"] = achievement.Name[language],
            ["desc"] = CountedWords.Format(achievement.Description[language], achievement.Goal),
            ["iconPath"] = achievement.Icon,
            ["condition"] = ValueText.Of(achievement.Goal),
            ["progress"] = Math.Min(progress, achievement.Goal),
            ["showProgress"] = achievement.Goal > 1 ? 1 : 0,
            ["finishTime"] = day ?? "0",
            ["currentAchievePoint"] = wallet.Total(pid, ResType.AchievePoint),
            ["addAchievePoint"] = achievement.Points,
        };
    }

    private List<object?> Earn(string pid, IEnumerable<Achievement> candidates, Language language)
    {
        var done = db.Query($"SELECT * FROM deeds WHERE pid = {pid}", row => ((Deed)row.Int("deed"), row.Int("count")))
            .ToDictionary();
        var earned = db.Query($"SELECT id FROM achievements WHERE pid = {pid}", row => row.Int("id"));
        var news = new List<object?>();
        foreach (var achievement in candidates.Where(each =>
            each.Goal <= done.GetValueOrDefault(each.Deed) && !earned.Contains(each.Id)))
        {
            db.Execute($"INSERT INTO achievements VALUES ({pid}, {achievement.Id}, {time.GetUtcNow()})");

            // The pop-up itself tells of the points; whatever else there is gets a page of its own.
            rewards.Grant(pid, achievement.Awards.Where(award => award.Type == ResType.AchievePoint), language);
            var awards = rewards.Grant(pid, achievement.Awards.Where(award => award.Type != ResType.AchievePoint), language);
            news.Add(new MessageMap(Describe(pid, achievement, language))
            {
                ["rank"] = points.Of(pid).Place, ["awardInfo"] = awards.Count > 0 ? awards : null,
            });
        }
        return news;
    }
}
