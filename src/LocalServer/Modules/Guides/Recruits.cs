namespace Arvenhold.LocalServer;

public sealed record Recruit(int LessonsWon, bool HasGraduated);

/// <summary>The players who said that they are new, and how far they have come in the lessons.</summary>
public sealed class Recruits
{
    private readonly Database _db;
    private readonly Guides _guides;

    public Recruits(Database db, Guides guides)
    {
        (_db, _guides) = (db, guides);
        db.Migrate("recruits", "CREATE TABLE recruits (pid TEXT PRIMARY KEY, won INTEGER NOT NULL, graduated INTEGER NOT NULL)");
    }

    /// <summary>Null for a veteran.</summary>
    public Recruit? Find(string pid) =>
        _db.First($"SELECT * FROM recruits WHERE pid = {pid}", row => new Recruit(row.Int("won"), row.Bool("graduated")));

    public bool IsNewPlayer(string pid) => Find(pid) is { HasGraduated: false };

    public void Enrol(string pid)
    {
        _db.Execute($"INSERT INTO recruits VALUES ({pid}, 0, 0)");
        _guides.Give(pid, GuideOccasion.Enrolment);
    }

    /// <param name="place">The lesson's, from 0. Only the one that was due counts.</param>
    public void NoteWin(string pid, int place) =>
        _db.Execute($"UPDATE recruits SET won = won + 1 WHERE pid = {pid} AND won = {place}");

    public void Graduate(string pid)
    {
        _db.Execute($"UPDATE recruits SET graduated = 1 WHERE pid = {pid}");
        _guides.Give(pid, GuideOccasion.Graduation);
    }
}
