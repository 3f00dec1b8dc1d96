namespace Arvenhold.LocalServer;

/// <summary>How far a player has come in this month's pass.</summary>
/// <param name="OpenedDay">The latest day whose one free tier is used up.</param>
public readonly record struct PassStanding(bool HasToken, int Stars, int Tier, int FreeClaimed, int TokenClaimed, int OpenedDay);

/// <summary>
/// Battles and quests earn stars, and stars open tiers: one a day by itself, more by hand for those who own the token.
/// A season is a calendar month.
/// </summary>
[Table("pass", """
    CREATE TABLE passes (
        pid TEXT, season INTEGER, has_token INTEGER NOT NULL, stars INTEGER NOT NULL, tier INTEGER NOT NULL,
        free_claimed INTEGER NOT NULL, token_claimed INTEGER NOT NULL, opened_day INTEGER NOT NULL, PRIMARY KEY (pid, season))
    """)]
public sealed class SeasonPass : IRewardKind
{
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Achievements _achievements;
    private readonly Node _content = Content.Load("progress/pass.json");

    public SeasonPass(Database db, TimeProvider time, Achievements achievements)
    {
        _db = db;
        _time = time;
        _achievements = achievements;
        Tiers = _content["tiers"].Items;
    }

    public IReadOnlyList<Node> Tiers { get; }

    /// <summary>The day on which the season began, which is also its number.</summary>
    public int Season => _time.Today() + 1 - _time.GetUtcNow().Day;

    public DateTimeOffset EndsAt => Days.StartOf(Season).AddMonths(1);

    /// <summary>What it takes to go on from that tier; beyond the last, what the last took.</summary>
    public int StarsAfter(int tier) => Tiers[Math.Min(tier, Tiers.Count - 1)]["stars"].AsInt(min: 1);

    /// <summary>With the tiers opened that fell due while the player was away.</summary>
    public PassStanding Of(string pid) => CatchUp(pid, _db.First(
        $"SELECT * FROM passes WHERE pid = {pid} AND season = {Season}",
        row => new PassStanding(
            row.Bool("has_token"), row.Int("stars"), row.Int("tier"), row.Int("free_claimed"), row.Int("token_claimed"),
            _time.DueDay(row.Int("opened_day") + 1) - 1)));

    public void AddStars(string pid, int stars)
    {
        // Days on which there were too few stars are not saved up.
        var standing = Of(pid);
        standing = standing with { Stars = standing.Stars + stars, OpenedDay = Math.Max(standing.OpenedDay, _time.Today() - 1) };
        Save(pid, standing);
        CatchUp(pid, standing);
    }

    public PassStanding OpenNextTier(string pid, PassStanding standing, int starsPaid)
    {
        standing = standing with { Stars = standing.Stars - starsPaid, Tier = standing.Tier + 1 };
        Save(pid, standing);
        _achievements.Note(pid, Deed.PassTier);
        return standing;
    }

    public void Save(string pid, PassStanding standing) => _db.Execute($"""
        REPLACE INTO passes VALUES ({pid}, {Season}, {standing.HasToken}, {standing.Stars}, {standing.Tier},
            {standing.FreeClaimed}, {standing.TokenClaimed}, {standing.OpenedDay})
        """);

    bool IRewardKind.Keeps(ResType type) => type == ResType.LordToken;

    MessageMap IRewardKind.Describe(string pid, Reward reward, Language language) =>
        new() { ["name"] = _content.LocalText("tokenName")[language] };

    void IRewardKind.Add(string pid, Reward reward) => Save(pid, Of(pid) with { HasToken = true });

    bool IRewardKind.TryTake(string pid, Reward reward) => false;

    private PassStanding CatchUp(string pid, PassStanding standing)
    {
        while (standing.Tier < Tiers.Count && standing.Stars >= StarsAfter(standing.Tier) && standing.OpenedDay < _time.Today())
            standing = OpenNextTier(pid, standing with { OpenedDay = standing.OpenedDay + 1 }, StarsAfter(standing.Tier));
        return standing;
    }

    [On]
    private void Hear(DeedDone done)
    {
        if (_content["starsFor"].Int($"{done.Deed}", 0) is > 0 and var stars)
            AddStars(done.Pid, stars * done.Times);
    }
}
