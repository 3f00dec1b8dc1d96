/*
 * Keeps the order of each leaderboard in the database, so that readers get the same list until
 * Renew replaces it as a whole.
 */
namespace Arvenhold.LocalServer;

/// <summary>Each leaderboard as it was when it was last renewed.</summary>
[Table("board_places",
    "CREATE TABLE board_places (board TEXT, place INTEGER, id TEXT, score INTEGER, PRIMARY KEY (board, place))")]
public sealed class BoardPlaces(Database db)
{
    public List<(string Id, int Score)> Of(string board) =>
        db.Query($"SELECT id, score FROM board_places WHERE board = {board} ORDER BY place",
            row => (row.Text("id"), row.Int("score")));

    public void Renew(string board, List<(string Id, int Score)> order)
    {
        // The old rows must go first, or the new ones would collide with them on the key (board,
        // place). Places count from 0.
        db.Execute($"DELETE FROM board_places WHERE board = {board}");
        foreach (var (place, (id, score)) in order.Index())
            db.Execute($"INSERT INTO board_places VALUES ({board}, {place}, {id}, {score})");
    }
}
