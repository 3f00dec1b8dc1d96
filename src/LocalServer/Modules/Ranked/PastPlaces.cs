namespace Arvenhold.LocalServer;

/// <summary>The order of each list at the last midnight, from which clients show who has risen.</summary>
[Table("past_places", "CREATE TABLE past_places (list TEXT PRIMARY KEY, ids TEXT NOT NULL)")]
public sealed class PastPlaces(Database db)
{
    public string[] Of(string list) =>
        db.Scalar<string>($"SELECT ids FROM past_places WHERE list = {list}")?.Split(',', StringSplitOptions.RemoveEmptyEntries)
            ?? [];

    public void Note(string list, IEnumerable<string> ids) =>
        db.Execute($"INSERT OR REPLACE INTO past_places VALUES ({list}, {string.Join(',', ids)})");
}
