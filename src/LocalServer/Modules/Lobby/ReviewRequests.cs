namespace Arvenhold.LocalServer;

/// <summary>Where the operator has a page for reviews, each player is asked for one until they have gone there.</summary>
[Module("main.logic_comment")]
public sealed class ReviewRequests
{
    private readonly Database _db;
    private readonly Players _players;
    private readonly LobbyContent _lobby;

    public ReviewRequests(Database db, Players players, LobbyContent lobby)
    {
        (_db, _players, _lobby) = (db, players, lobby);
        db.Migrate("reviewers", "CREATE TABLE reviewers (pid TEXT PRIMARY KEY)");
    }

    /// <summary>Empty when the player is not to be asked.</summary>
    public string PageFor(string pid) =>
        _db.Scalar<int>($"SELECT COUNT(*) FROM reviewers WHERE pid = {pid}") == 0 ? _lobby.ReviewPage : "";

    [Route("on_comment")]
    public void NoteVisit(Call call) => _db.Execute($"INSERT OR IGNORE INTO reviewers VALUES ({_players.Of(call).Id})");
}
