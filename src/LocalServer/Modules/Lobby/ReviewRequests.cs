namespace Arvenhold.LocalServer;

/// <summary>Where the operator has a page for reviews, each player is asked for one until they have gone there.</summary>
[Table("reviewers", "CREATE TABLE reviewers (pid TEXT PRIMARY KEY)")]
[Module("main.logic_comment")]
public sealed class ReviewRequests(Database db, Players players, LobbyContent lobby)
{
    /// <summary>Empty when the player is not to be asked.</summary>
    public string PageFor(string pid) =>
        db.Scalar<int>($"SELECT COUNT(*) FROM reviewers WHERE pid = {pid}") == 0 ? lobby.ReviewPage : "";

    [Route("on_comment")]
    public void NoteVisit(Call call) => db.Execute($"INSERT OR IGNORE INTO reviewers VALUES ({players.Of(call).Id})");
}
