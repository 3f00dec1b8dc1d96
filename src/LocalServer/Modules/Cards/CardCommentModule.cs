namespace Arvenhold.LocalServer;

/// <summary>A player has one comment on a card, whatever its edition; a new one takes its place.</summary>
[Table("card_comments", """
    CREATE TABLE card_comments (
        id INTEGER PRIMARY KEY AUTOINCREMENT, card INTEGER NOT NULL, pid TEXT NOT NULL, content TEXT NOT NULL,
        UNIQUE (card, pid))
    """)]
[Module("main.logic_comment")]
public sealed class CardCommentModule(Database db, CardCatalogue catalogue, Players players)
{
    public const string BadComment = "ERROR_BAD_COMMENT";

    private const int LongestComment = 30, MostShown = 20;

    /// <summary>Replies with the player's own comment and pushes the newest of the others, even if there are none.</summary>
    [Route("on_getCardComments")]
    public string Get(Call call)
    {
        var (card, pid) = (CardOf(call), players.Of(call).Id);
        call.Session.Push("BROADCAST_CARD_COMMENTS", db.Query<object?>(
            $"SELECT content FROM card_comments WHERE card = {card} AND pid <> {pid} ORDER BY id DESC LIMIT {MostShown}",
            row => row.Text("content")));
        return db.Scalar<string>($"SELECT content FROM card_comments WHERE card = {card} AND pid = {pid}") ?? "";
    }

    [Route("on_setCardComment")]
    public void Set(Call call) => Write(players.Of(call).Id, CardOf(call), call.Data.Text("content"));

    /// <summary>Refuses all but one short line.</summary>
    public void Write(string pid, int cardId, string text)
    {
        text = text.Trim();
        if (text.Length is 0 or > LongestComment || text.Any(letter => char.IsControl(letter) || letter is '\u2028' or '\u2029'))
            throw new Refusal(BadComment);
        db.Execute($"INSERT OR REPLACE INTO card_comments (card, pid, content) VALUES ({cardId}, {pid}, {text})");
    }

    private int CardOf(Call call) => catalogue.Get(call.Data.Int("cardId")).PlainId;
}
