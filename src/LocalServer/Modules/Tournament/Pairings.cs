namespace Arvenhold.LocalServer;

/// <summary>Two entrants who play up to three battles in one room. A group is two pairings, and both winners go on.</summary>
/// <param name="Main">The one who ranks higher in the bids: picks first, and goes on if the score stays level.</param>
public sealed record Pairing(int Id, int Season, int Round, string Group, string Main, string Friend, long OpensAt)
{
    public const int WinsNeeded = 2, MostBattles = 3;

    /// <summary>More than a loser's battles can bring, so that winners always head their group.</summary>
    private const int PointsForGoingOn = 3;

    public int MainWins { get; init; }
    public int FriendWins { get; init; }

    /// <summary>One for each battle that was really fought, drawn ones too. Two robots have none.</summary>
    public IReadOnlyList<string> BattleIds { get; init; } = [];

    /// <summary>Empty until it is decided.</summary>
    public string Winner { get; init; } = "";

    /// <summary>The loser did not play it out.</summary>
    public bool IsForfeited { get; init; }

    public long EndedAt { get; init; }

    public bool IsDecided => Winner != "";

    public string Leader => FriendWins > MainWins ? Friend : Main;

    public string[] Pids => [Main, Friend];

    public bool Seats(string pid) => pid == Main || pid == Friend;

    public string OpponentOf(string pid) => pid == Main ? Friend : Main;

    public int WinsOf(string pid) => pid == Main ? MainWins : FriendWins;

    public int PointsOf(string pid) => WinsOf(pid) + (pid == Winner ? PointsForGoingOn : 0);
}

/// <summary>Keeps every season's pairings. Results go through the <see cref="Bracket"/>.</summary>
[Table("tournament_pairings", """
    CREATE TABLE tournament_pairings (
        id INTEGER PRIMARY KEY AUTOINCREMENT, season INTEGER, round INTEGER, letter TEXT, main TEXT, friend TEXT,
        opens_at INTEGER, main_wins INTEGER DEFAULT 0, friend_wins INTEGER DEFAULT 0, battles TEXT DEFAULT '',
        winner TEXT DEFAULT '', is_forfeited INTEGER DEFAULT 0, ended_at INTEGER DEFAULT 0);
    CREATE INDEX tournament_pairings_by_round ON tournament_pairings (season, round)
    """)]
public sealed class Pairings(Database db, TimeProvider time)
{
    /// <summary>Round by round, each from the top of the bracket to its bottom.</summary>
    public List<Pairing> Of(int season) =>
        db.Query($"SELECT * FROM tournament_pairings WHERE season = {season} ORDER BY id", Read);

    public List<Pairing> Of(int season, int round) => Of(season).FindAll(pairing => pairing.Round == round);

    public Pairing? Find(int id) => db.First($"SELECT * FROM tournament_pairings WHERE id = {id}", Read);

    public void Add(Pairing pairing) => db.Execute($"""
        INSERT INTO tournament_pairings (season, round, letter, main, friend, opens_at)
        VALUES ({pairing.Season}, {pairing.Round}, {pairing.Group}, {pairing.Main}, {pairing.Friend}, {pairing.OpensAt})
        """);

    public Pairing Save(Pairing pairing)
    {
        db.Execute($"""
            UPDATE tournament_pairings SET opens_at = {pairing.OpensAt}, main_wins = {pairing.MainWins},
                friend_wins = {pairing.FriendWins}, battles = {string.Join(',', pairing.BattleIds)}, winner = {pairing.Winner},
                is_forfeited = {pairing.IsForfeited}, ended_at = {pairing.EndedAt}
            WHERE id = {pairing.Id}
            """);
        return pairing;
    }

    private Pairing Read(Row row) => new(
        row.Int("id"), row.Int("season"), row.Int("round"), row.Text("letter"), row.Text("main"), row.Text("friend"),
        time.DueSecond(row.Long("opens_at")))
    {
        MainWins = row.Int("main_wins"), FriendWins = row.Int("friend_wins"),
        BattleIds = row.Text("battles").Split(',', StringSplitOptions.RemoveEmptyEntries),
        Winner = row.Text("winner"), IsForfeited = row.Bool("is_forfeited"), EndedAt = row.Long("ended_at"),
    };
}
