namespace Arvenhold.LocalServer;

/// <summary>A tournament. Like all of its times, these are Unix seconds.</summary>
/// <param name="Beginnings">When each stage began, up to the one that it is in.</param>
/// <param name="EndsAt">When this stage is due to end. A stage that waits for somebody is prolonged.</param>
public sealed record TournamentSeason(int Id, IReadOnlyList<long> Beginnings, long EndsAt)
{
    public SeasonStage Stage => (SeasonStage)(Beginnings.Count - 1);

    public int Round => Stage.Round();

    public long SignUpEndsAt => Stage == SeasonStage.SignUp ? EndsAt : Beginnings[1];
}

/// <summary>Keeps the tournaments. <see cref="TournamentSchedule"/> moves them on.</summary>
[Table("tournament_seasons",
    "CREATE TABLE tournament_seasons (id INTEGER PRIMARY KEY, beginnings TEXT NOT NULL, ends_at INTEGER NOT NULL)")]
public sealed class TournamentSeasons
{
    private readonly Database _db;
    private readonly TournamentRules _rules;
    private readonly TimeProvider _time;

    public TournamentSeasons(Database db, TournamentRules rules, TimeProvider time)
    {
        _db = db;
        _rules = rules;
        _time = time;
        Current = Stored() ?? Open(rules.File.Int("firstSeason"));
    }

    public long Now => _time.GetUtcNow().ToUnixTimeSeconds();

    public TournamentSeason Current
    {
        get => Stored()!;
        set => _db.Execute(
            $"INSERT OR REPLACE INTO tournament_seasons VALUES ({value.Id}, {string.Join(',', value.Beginnings)}, {value.EndsAt})");
    }

    /// <summary>A season whose sign-up begins now.</summary>
    public TournamentSeason Open(int id) => new(id, [Now], Now + _rules.SecondsOf(SeasonStage.SignUp));

    private TournamentSeason? Stored() => _db.First($"SELECT * FROM tournament_seasons ORDER BY id DESC LIMIT 1", row =>
        new TournamentSeason(
            row.Int("id"), [.. row.Text("beginnings").Split(',').Select(time => _time.DueSecond(long.Parse(time)))],
            _time.DueSecond(row.Long("ends_at"))));
}
