namespace Arvenhold.LocalServer;

/// <summary>The numbers are stored, and known to clients.</summary>
public enum DraftStep { None, ChooseCard, RaceFlag, Flag, InGame, NeedGetAward }

/// <inheritdoc cref="DraftStep"/>
public enum DraftLeague { None, Standard, Expert }

/// <summary>One paid run. Once its prize is claimed it stays as history, at the step <see cref="DraftStep.None"/>.</summary>
public sealed record DraftRun(int Id, string Pid, DraftLeague League, DraftStep Step)
{
    /// <summary>One item for each copy, in the order of picking.</summary>
    public IReadOnlyList<CardDefinition> Cards { get; init; } = [];

    /// <summary>It stands until it is picked from, so leaving the screen brings no other.</summary>
    public IReadOnlyList<CardDefinition> Offer { get; init; } = [];

    /// <summary>What has been on offer before.</summary>
    public IReadOnlyList<CardDefinition> Seen { get; init; } = [];

    public CardRace Race { get; init; }
    public int SkillId { get; init; }
    public int FlagId { get; init; }
    public int Wins { get; init; }
    public int Losses { get; init; }
    public int Streak { get; init; }
}

/// <summary>Keeps the runs. A player has one at a time.</summary>
[Table("draft_runs", """
    CREATE TABLE draft_runs (
        id INTEGER PRIMARY KEY AUTOINCREMENT, pid TEXT NOT NULL, league INTEGER NOT NULL, step INTEGER NOT NULL,
        cards TEXT DEFAULT '', offer TEXT DEFAULT '', race INTEGER DEFAULT 0, skill INTEGER DEFAULT 0,
        flag INTEGER DEFAULT 0, wins INTEGER DEFAULT 0, losses INTEGER DEFAULT 0, streak INTEGER DEFAULT 0);
    CREATE INDEX draft_runs_by_player ON draft_runs (pid)
    """, "ALTER TABLE draft_runs ADD COLUMN seen TEXT NOT NULL DEFAULT ''")]
public sealed class DraftRuns(Database db, CardCatalogue catalogue)
{
    public static string IdsOf(IEnumerable<CardDefinition> cards) => string.Join(',', cards.Select(card => card.Id));

    public DraftRun? Current(string pid) =>
        db.First($"SELECT * FROM draft_runs WHERE pid = {pid} AND step <> {DraftStep.None}", Read);

    public bool HasEverDrafted(string pid) => db.Scalar<int>($"SELECT COUNT(*) FROM draft_runs WHERE pid = {pid}") > 0;

    /// <summary>The wins of each player's best run, in the order in which they first drafted.</summary>
    public List<(string Pid, int Wins)> BestRuns() => db.Query(
        $"SELECT pid, MAX(wins) AS wins FROM draft_runs GROUP BY pid ORDER BY MIN(id)",
        row => (row.Text("pid"), row.Int("wins")));

    public DraftRun Begin(string pid, DraftLeague league)
    {
        db.Execute($"INSERT INTO draft_runs (pid, league, step) VALUES ({pid}, {league}, {DraftStep.ChooseCard})");
        return Current(pid)!;
    }

    public DraftRun Save(DraftRun run)
    {
        db.Execute($"""
            UPDATE draft_runs SET step = {run.Step}, cards = {IdsOf(run.Cards)}, offer = {IdsOf(run.Offer)},
                seen = {IdsOf(run.Seen)}, race = {run.Race},
                skill = {run.SkillId}, flag = {run.FlagId}, wins = {run.Wins}, losses = {run.Losses}, streak = {run.Streak}
            WHERE id = {run.Id}
            """);
        return run;
    }

    private DraftRun Read(Row row) =>
        new(row.Int("id"), row.Text("pid"), (DraftLeague)row.Int("league"), (DraftStep)row.Int("step"))
        {
            Cards = CardsOf(row.Text("cards")), Offer = CardsOf(row.Text("offer")), Seen = CardsOf(row.Text("seen")),
            Race = (CardRace)row.Int("race"), SkillId = row.Int("skill"), FlagId = row.Int("flag"),
            Wins = row.Int("wins"), Losses = row.Int("losses"), Streak = row.Int("streak"),
        };

    private List<CardDefinition> CardsOf(string ids) =>
        [.. ids.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(id => catalogue.Find(int.Parse(id)))
            .OfType<CardDefinition>()];
}
