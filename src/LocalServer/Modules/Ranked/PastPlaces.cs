namespace Arvenhold.LocalServer;

/// <summary>The order of each list at the last midnight, from which clients show who has risen.</summary>
public sealed class PastPlaces
{
    private readonly Database _db;

    public PastPlaces(Database db)
    {
        _db = db;
        db.Migrate("past_places", "CREATE TABLE past_places (list TEXT PRIMARY KEY, ids TEXT NOT NULL)");
    }

    public string[] Of(string list) =>
        _db.Scalar<string>($"SELECT ids FROM past_places WHERE list = {list}")?.Split(',', StringSplitOptions.RemoveEmptyEntries)
            ?? [];

    public void Note(string list, IEnumerable<string> ids) =>
        _db.Execute($"INSERT OR REPLACE INTO past_places VALUES ({list}, {string.Join(',', ids)})");
}
