namespace Arvenhold.LocalServer;

/// <summary>A player's best of one story battle: the most stars, the fewest seconds, and the latest win.</summary>
public sealed record StagePass(string BattleId, int Stars, int Seconds, DateTimeOffset WonAt);

/// <summary>Keeps the story battles that each player has won.</summary>
[Table("stage_stars", """
    CREATE TABLE stage_stars (
        pid TEXT, battle TEXT, stars INTEGER NOT NULL, seconds INTEGER NOT NULL, won_at INTEGER NOT NULL,
        PRIMARY KEY (pid, battle))
    """)]
public sealed class StageStars
{
    public const int OfOneBattle = 3;

    private readonly int _goldPerStar = Content.Load("story/stages.json").Int("goldPerStar");
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Robbers _robbers;

    public StageStars(Database db, TimeProvider time, Robbers robbers, LeaderboardModule leaderboards)
    {
        _db = db;
        _time = time;
        _robbers = robbers;
        leaderboards.Offer("stars", Ranking);
    }

    /// <summary>A place shows how well its battles went, so those that are still to come do not count.</summary>
    public static int OfPlace(IEnumerable<Mission> battles, Dictionary<string, StagePass> passes) =>
        Together(battles.Where(mission => passes.ContainsKey(mission.BattleId!)), passes);

    /// <summary>The stars of several battles as those of one: three only when all have three, one as soon as any has.</summary>
    public static int Together(IEnumerable<Mission> battles, Dictionary<string, StagePass> passes) =>
        battles.Select(mission => passes.GetValueOrDefault(mission.BattleId!)?.Stars ?? 0).ToList() is var each && each.Sum() > 0
            ? Math.Max(1, each.Sum() / each.Count)
            : 0;

    /// <summary>What every list says of a battle. The robber's face is shown where she holds it.</summary>
    /// <param name="pass">None for a battle that has not been won.</param>
    public MessageMap RowOf(Mission mission, StagePass? pass, bool isRobbed, Language language) => new()
    {
        ["stageBattleId"] = isRobbed ? Robbers.IdOf(mission.BattleId!) : mission.BattleId,
        ["missionId"] = mission.Id,
        ["paragraphTitle"] = mission.Chapter.Order[language] + " ·",
        ["missionIcon"] = (isRobbed ? _robbers.Who : mission.Giver.Who).Id,
        ["starNum"] = pass?.Stars ?? 0,
        ["hasRobber"] = isRobbed,
    };

    /// <summary>By battle id.</summary>
    public Dictionary<string, StagePass> Of(string pid) => _db.Query($"SELECT * FROM stage_stars WHERE pid = {pid}",
        row => new StagePass(row.Text("battle"), row.Int("stars"), row.Int("seconds"), row.Time("won_at")))
        .ToDictionary(pass => pass.BattleId);

    public int Total(string pid) => Of(pid).Values.Sum(pass => pass.Stars);

    /// <summary>Everybody who has a star, those with the most first; of equals, whoever has been at rest the longest.</summary>
    public IEnumerable<(string Pid, int Stars)> Ranking() => _db.Query(
        $"SELECT pid, SUM(stars) AS total FROM stage_stars GROUP BY pid ORDER BY total DESC, MAX(won_at)",
        row => (row.Text("pid"), row.Int("total")));

    /// <summary>What the stars add to a day's tribute. Those of a battle that the robber holds add nothing.</summary>
    public int DailyGold(string pid) =>
        _goldPerStar * Of(pid).ExceptBy(_robbers.At(pid), pass => pass.Key).Sum(pass => pass.Value.Stars);

    public void Note(string pid, string battleId, int stars, int seconds) => _db.Execute($"""
        INSERT INTO stage_stars VALUES ({pid}, {battleId}, {stars}, {seconds}, {_time.GetUtcNow()})
        ON CONFLICT DO UPDATE
        SET stars = MAX(stars, excluded.stars), seconds = MIN(seconds, excluded.seconds), won_at = excluded.won_at
        """);
}
