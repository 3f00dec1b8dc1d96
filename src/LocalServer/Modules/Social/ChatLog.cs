namespace Arvenhold.LocalServer;

/// <summary>A message of a channel.</summary>
/// <param name="Pid">The sender; empty for the server's own words.</param>
/// <param name="Content">One text, or a map of texts by language.</param>
public sealed record ChatLine(ChatChannel Channel, ChatDataType Type, string Pid, object Content)
{
    /// <summary>Padded, since clients order the lines of one second by the text of their ids.</summary>
    public string Id { get; init; } = "";

    public long Time { get; init; }

    public object? Param { get; init; }

    /// <summary>The only player who may read it; empty for all.</summary>
    public string Reader { get; init; } = "";
}

/// <summary>Keeps the lines of the channels, and pushes each to whoever is in the chat and may read it.</summary>
[Table("chat", """
    CREATE TABLE chat (id INTEGER PRIMARY KEY AUTOINCREMENT, channel INTEGER, type INTEGER, pid TEXT, reader TEXT,
        time INTEGER, body TEXT)
    """)]
public sealed class ChatLog(
    Database db, Acquaintances acquaintances, Presence presence, Ties ties, SharedBattles battles, TimeProvider time)
{
    private const int Page = 10, MostKept = 5000;

    private readonly HashSet<string> _listeners = [];

    public void Enter(string pid) => _listeners.Add(pid);

    public void Leave(string pid) => _listeners.Remove(pid);

    public bool IsAlone(string pid) => !_listeners.Any(other => other != pid && presence.IsOnline(other));

    public ChatLine? Find(string id) => db.First($"SELECT * FROM chat WHERE id = {id}", Read);

    public List<ChatLine> All(ChatChannel channel) => db.Query($"SELECT * FROM chat WHERE channel = {channel} ORDER BY id", Read);

    public ChatLine Post(ChatLine line)
    {
        long now = time.GetUtcNow().ToUnixTimeSeconds();
        long id = db.Scalar<long>($"""
            INSERT INTO chat VALUES (NULL, {line.Channel}, {line.Type}, {line.Pid}, {line.Reader}, {now}, {BodyOf(line)})
            RETURNING id
            """);
        db.Execute($"DELETE FROM chat WHERE id <= {id - MostKept}");
        return Push(line with { Id = IdOf(id), Time = now });
    }

    /// <summary>The line goes out again under its id, and takes the old one's place.</summary>
    public void Amend(ChatLine line)
    {
        db.Execute($"UPDATE chat SET body = {BodyOf(line)} WHERE id = {line.Id}");
        Push(line);
    }

    /// <summary>The newest first. A page never ends inside a second, whose other lines no later request could name.</summary>
    public List<MessageMap> PageFor(string pid, ChatChannel channel, GetChatInfoType direction, long time, Language language)
    {
        var (after, before) = direction switch
        {
            GetChatInfoType.BEFOR => (0, time),
            GetChatInfoType.LATER => (time, long.MaxValue),
            _ => (0, long.MaxValue),
        };
        var lines = db.Query($"""
            SELECT * FROM (
                SELECT *, rank() OVER (ORDER BY time * {(direction == GetChatInfoType.LATER ? 1 : -1)}) AS place FROM chat
                WHERE {channel} IN (channel, {ChatChannel.CHANNEL_ALL}) AND reader IN ('', {pid})
                    AND time > {after} AND time < {before}
                    AND pid NOT IN (SELECT other FROM ties WHERE pid = {pid} AND tie = {Tie.Blocked}))
            WHERE place <= {Page} ORDER BY id DESC
            """, Read);
        return lines.ConvertAll(line => ToMessage(line, language));
    }

    private static string IdOf(long number) => $"{number:D10}";

    private static MessageMap BodyOf(ChatLine line) => new() { ["content"] = line.Content, ["param"] = line.Param };

    private static ChatLine Read(Row row)
    {
        var body = (MessageMap)row.Json("body")!;
        return new((ChatChannel)row.Int("channel"), (ChatDataType)row.Int("type"), row.Text("pid"), body["content"]!)
        {
            Id = IdOf(row.Long("id")), Time = row.Long("time"), Param = body["param"],
            Reader = row.Text("reader"),
        };
    }

    private ChatLine Push(ChatLine line)
    {
        foreach (string pid in _listeners.Where(pid => line.Reader == "" || line.Reader == pid))
        {
            if (ties.Between(pid, line.Pid) != Tie.Blocked && presence.SessionOf(pid) is { } session)
                session.Push("BROADCAST_CHAT", ToMessage(line, session.Language));
        }
        return line;
    }

    private MessageMap ToMessage(ChatLine line, Language language) =>
        new(line.Pid == "" ? Acquaintances.Herald(language) : acquaintances.Sender(line.Pid, language))
        {
            ["id"] = line.Id, ["chatType"] = (int)line.Type, ["channel"] = line.Channel.ToString(), ["createTime"] = line.Time,
            ["content"] = line.Content is MessageMap texts ? texts[language.ToString()] : line.Content,
            ["param"] = line.Type == ChatDataType.Report ? battles.UpToDate((string)line.Param!, language) : line.Param,
        };
}
