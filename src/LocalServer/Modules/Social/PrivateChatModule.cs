namespace Arvenhold.LocalServer;

/// <summary>
/// Histories live on the players' devices. The server holds a message until its addressee has fetched it and reported it
/// stored; a push alone does not count, since it may pass that report on the way.
/// </summary>
[Table("private_chat", """
    CREATE TABLE conversations (pid TEXT, other TEXT, unread INTEGER DEFAULT 0, place INTEGER, latest INTEGER DEFAULT 0,
        PRIMARY KEY (pid, other));
    CREATE TABLE held_messages (pid TEXT, other TEXT, type INTEGER, message TEXT, is_fetched INTEGER DEFAULT 0);
    CREATE INDEX held_messages_by_reader ON held_messages (pid, other)
    """)]
[Module("main.logic_chat")]
public sealed class PrivateChatModule(
    Database db, Players players, Presence presence, Acquaintances acquaintances, Ties ties, Manners manners, Reports reports,
    Refusals refusals, TimeProvider time)
{
    /// <summary>So many fit a frame, whatever they say. The others wait for the next call.</summary>
    private const int MostInReply = 200;

    private const int MostDuels = 50;

    private readonly HashSet<string> _withPanelOpen = [];

    /// <param name="message">What it holds beside its kind and time.</param>
    public void Deliver(string from, string to, PrivateMsgType type, MessageMap message)
    {
        // No two of a conversation have the same time, so a client knows a message that reaches it twice.
        BringToTop(to, from);
        long sentAt = db.Scalar<long>($"""
            UPDATE conversations SET unread = unread + 1, latest = max(latest + 1, {time.GetUtcNow().ToUnixTimeSeconds()})
            WHERE pid = {to} AND other = {from} RETURNING latest
            """);
        message = new(message) { ["msgType"] = (int)type, ["msgTime"] = ValueText.Of(sentAt), ["friendId"] = from };
        db.Execute($"INSERT INTO held_messages (pid, other, type, message) VALUES ({to}, {from}, {type}, {message})");
        if (presence.SessionOf(to) is { } session)
            session.Push(_withPanelOpen.Contains(session.Uid) ? "Private_Chat_Dialog" : "BROADCAST_PRIVATE_CHAT", message);
    }

    /// <summary>Leaves the report of their duel in the conversation of both.</summary>
    public void TellOfDuel(BattleRoom room, BattleTeam winner)
    {
        var (one, two) = (room.Plan.Seats[0], room.Plan.Seats[1]);
        foreach (var (reader, other) in new[] { (one, two), (two, one) })
        {
            reports.HoldNewest(ShelfOf(reader.Pid), room.Id, MostDuels);
            Deliver(other.Pid, reader.Pid, PrivateMsgType.VSReport,
                new() { ["content"] = "", ["pkId"] = $"duel{room.Id}", ["isWin"] = winner == reader.Team ? 1 : 0 });
        }
    }

    /// <summary>The person whom the call names as "friendId".</summary>
    public string PartnerOf(Call call)
    {
        string pid = call.Data.Text("friendId");
        if (presence.IsRobot(pid))
            throw refusals.Refuse(call, "robotsDoNotChat");
        return players.Find(pid) is { } other && other.Uid != call.Uid ? pid : throw new Refusal(Players.NoSuchPlayer);
    }

    [Route("on_sendPrivateChatMessage")]
    public string Send(Call call)
    {
        var (me, other) = (Me(call), PartnerOf(call));
        if (ties.Barrier(me, other) is { } barrier)
            return barrier;
        Deliver(me, other, PrivateMsgType.TextMsg, new() { ["content"] = manners.Admit(call, mayBeEmpty: false) });
        BringToTop(me, other);
        return "ok";
    }

    [Route("on_refreshPrivateDialogState")]
    public void NotePanel(Call call) =>
        _ = call.Data.Bool("state") ? _withPanelOpen.Add(call.Uid) : _withPanelOpen.Remove(call.Uid);

    [Route("on_checkPrivateMsgCount")]
    public int Unread(Call call) => db.Scalar<int>($"SELECT SUM(unread) FROM conversations WHERE pid = {Me(call)}");

    [Route("on_getPrivateChatItems")]
    public List<MessageMap> Conversations(Call call) =>
        db.Query(
            $"SELECT other FROM conversations WHERE pid = {Me(call)} AND place > 0 ORDER BY place DESC", row => row.Text("other"))
            .ConvertAll(other => Conversation(call, other));

    [Route("on_getOnePrivateChatItem")]
    public MessageMap One(Call call) => new() { ["privateChatItem"] = Conversation(call, PartnerOf(call)) };

    [Route("on_addPrivateChatItem")]
    public MessageMap Begin(Call call)
    {
        BringToTop(Me(call), PartnerOf(call));
        return Hand(call, onlyTexts: true);
    }

    [Route("on_getPrivateChatMessages")]
    public MessageMap Fetch(Call call)
    {
        MarkRead(call);
        return Hand(call, onlyTexts: false);
    }

    [Route("on_deleteAndUpdateCache")]
    public void Forget(Call call)
    {
        MarkRead(call);
        db.Execute($"DELETE FROM held_messages WHERE pid = {Me(call)} AND other = {PartnerOf(call)} AND is_fetched");
    }

    /// <summary>Takes the conversation off the list. What is held for it waits until it is opened again.</summary>
    [Route("on_deletePrivateChatItem")]
    public void Close(Call call) =>
        db.Execute($"UPDATE conversations SET place = 0, unread = 0 WHERE pid = {Me(call)} AND other = {PartnerOf(call)}");

    [Route("on_PrivatePKVedio")]
    public MessageMap DuelReport(Call call)
    {
        var report = reports.On(ShelfOf(Me(call))).Find(report => $"duel{report.BattleId}" == call.Data.Text("chatId"))
            ?? throw refusals.Refuse(call, "noSuchReport");
        return new(reports.ToMessage(report, call.Language)) { ["viewPlayerId"] = Me(call) };
    }

    private static string ShelfOf(string pid) => $"duels/{pid}";

    private string Me(Call call) => players.Of(call).Id;

    private void BringToTop(string pid, string other) => db.Execute($"""
        INSERT INTO conversations (pid, other, place)
        VALUES ({pid}, {other}, 1 + coalesce((SELECT MAX(place) FROM conversations WHERE pid = {pid}), 0))
        ON CONFLICT DO UPDATE SET place = excluded.place
        """);

    private void MarkRead(Call call) =>
        db.Execute($"UPDATE conversations SET unread = 0 WHERE pid = {Me(call)} AND other = {PartnerOf(call)}");

    private MessageMap Conversation(Call call, string other) => new(acquaintances.Row(other, call.Language))
    {
        ["msgNumber"] = db.Scalar<int>($"SELECT unread FROM conversations WHERE pid = {Me(call)} AND other = {other}"),
    };

    private MessageMap Hand(Call call, bool onlyTexts)
    {
        var held = db.Query($"""
            UPDATE held_messages SET is_fetched = 1 WHERE rowid IN (
                SELECT rowid FROM held_messages
                WHERE pid = {Me(call)} AND other = {PartnerOf(call)} AND (type = {PrivateMsgType.TextMsg} OR NOT {onlyTexts})
                ORDER BY rowid LIMIT {MostInReply})
            RETURNING rowid AS number, message
            """, row => (Number: row.Long("number"), Message: row.Json("message")));
        return new() { ["msgData"] = held.OrderBy(each => each.Number).Select(each => each.Message).ToList() };
    }

    [On]
    private void Hear(UserLeft left) => _withPanelOpen.Remove(left.Uid);
}
