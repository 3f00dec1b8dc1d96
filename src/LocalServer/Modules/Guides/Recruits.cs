namespace Arvenhold.LocalServer;

public sealed record Recruit(int LessonsWon, bool HasGraduated);

/// <summary>The players who said that they are new, and how far they have come in the lessons.</summary>
[Table("recruits", "CREATE TABLE recruits (pid TEXT PRIMARY KEY, won INTEGER NOT NULL, graduated INTEGER NOT NULL)")]
public sealed class Recruits(Database db, Guides guides)
{
    /// <summary>Null for a veteran.</summary>
    public Recruit? Find(string pid) =>
        db.First($"SELECT * FROM recruits WHERE pid = {pid}", row => new Recruit(row.Int("won"), row.Bool("graduated")));

    public bool IsNewPlayer(string pid) => Find(pid) is { HasGraduated: false };

    public void Enrol(string pid)
    {
        db.Execute($"INSERT INTO recruits VALUES ({pid}, 0, 0)");
        guides.Give(pid, GuideOccasion.Enrolment);
    }

    /// <param name="place">The lesson's, from 0. Only the one that was due counts.</param>
    public void NoteWin(string pid, int place) =>
        db.Execute($"UPDATE recruits SET won = won + 1 WHERE pid = {pid} AND won = {place}");

    public void Graduate(string pid)
    {
        db.Execute($"UPDATE recruits SET graduated = 1 WHERE pid = {pid}");
        guides.Give(pid, GuideOccasion.Graduation);
    }
}
