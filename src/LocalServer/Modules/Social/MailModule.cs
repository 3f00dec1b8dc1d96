namespace Arvenhold.LocalServer;

/// <summary>The players' mail. What a letter says and brings stands in "content/social/letters.json".</summary>
[Table("mails", """
    CREATE TABLE mails (id INTEGER PRIMARY KEY AUTOINCREMENT, pid TEXT, type INTEGER, letter TEXT, detail TEXT,
        sent_at INTEGER, has_gifts INTEGER, is_read INTEGER DEFAULT 0, is_taken INTEGER DEFAULT 0,
        is_finished AS (is_taken OR is_read AND NOT has_gifts));
    CREATE INDEX mails_by_player ON mails (pid, type)
    """, "ALTER TABLE mails ADD COLUMN gold INTEGER NOT NULL DEFAULT 0")]
[Module("main.logic_mailBox")]
public sealed class MailModule
{
    /// <summary>Of one kind. A letter to a full box pushes out the oldest finished one; no gift is ever lost.</summary>
    public const int Capacity = 200;

    private sealed record Mail(long Id, Node Letter, Node Detail, long SentAt, bool IsRead, bool IsTaken, int Gold)
    {
        public bool HasGifts => Letter.Has("gifts") || Gold > 0;
    }

    private readonly Node _letters = Content.Load("social/letters.json");
    private readonly Database _db;
    private readonly Players _players;
    private readonly Rewards _rewards;
    private readonly Prizes _prizes;
    private readonly Refusals _refusals;
    private readonly TimeProvider _time;

    public MailModule(
        Database db, Players players, Rewards rewards, Prizes prizes, RedPoints redPoints, Refusals refusals,
        TimeProvider time)
    {
        _db = db;
        _players = players;
        _rewards = rewards;
        _prizes = prizes;
        _refusals = refusals;
        _time = time;
        foreach (var letter in _letters.Entries.Where(letter => letter.Has("gifts")))
            prizes.Checked(letter["gifts"]);
        redPoints.Derive(
            RedPointinfoType.MailTip, pid => db.Scalar<int>($"SELECT COUNT(*) FROM mails WHERE pid = {pid} AND NOT is_finished"));
    }

    /// <param name="detail">What stands for {0} in the letter's title and body.</param>
    /// <param name="gold">Comes with this one letter, beside the gifts of its kind.</param>
    public void Send(string pid, string letter, LocalText? detail = null, int gold = 0)
    {
        var type = _letters[letter]["type"].AsEnum<MailType>();
        _db.Execute($"""
            INSERT INTO mails (pid, type, letter, detail, sent_at, has_gifts, gold) VALUES ({pid}, {type}, {letter},
                {(detail ?? LocalText.Of(_ => "")).ToMap()}, {_time.GetUtcNow().ToUnixTimeSeconds()},
                {_letters[letter].Has("gifts") || gold > 0}, {gold})
            """);
        _db.Execute($"""
            DELETE FROM mails WHERE (SELECT COUNT(*) FROM mails WHERE pid = {pid} AND type = {type}) > {Capacity}
                AND id = (SELECT MIN(id) FROM mails WHERE pid = {pid} AND type = {type} AND is_finished)
            """);
    }

    /// <summary>Whether the player has such a letter that is unread, or whose gifts are not taken.</summary>
    public bool IsWaiting(string pid, string letter) =>
        _db.Scalar<int>($"SELECT COUNT(*) FROM mails WHERE pid = {pid} AND letter = {letter} AND NOT is_finished") > 0;

    [Route("on_getPlayerMails")]
    public MessageMap List(Call call) => new()
    {
        ["mailMaxCount"] = Capacity,
        ["mailDatas"] = _db.Query($"SELECT * FROM mails WHERE pid = {Me(call)} AND type = {KindOf(call)} ORDER BY id DESC", Read)
            .ConvertAll(mail => new MessageMap
            {
                ["mailId"] = ValueText.Of(mail.Id), ["type"] = (int)KindOf(call), ["mailTitle"] = Words(mail, "title", call),
                ["sendTime"] = mail.SentAt, ["isRead"] = mail.IsRead ? 1 : 0, ["isGet"] = mail.IsTaken ? 1 : 0,
                ["isAward"] = mail.HasGifts ? 1 : 0,
            }),
    };

    [Route("on_getMailContent")]
    public MessageMap Open(Call call)
    {
        var (mail, player) = (Own(call, call.Data.Long("mailId")), _players.Of(call));
        return new()
        {
            ["content_head"] = string.Format(_letters.LocalText("greeting")[call.Language], player.NickName),
            ["content_body"] = Words(mail, "body", call),
            ["content_footer"] = _letters.LocalText("signature")[call.Language],
            ["intervalTime"] = _time.GetUtcNow().ToUnixTimeSeconds() - mail.SentAt,
            ["mailAwards"] = _rewards.Describe(player.Id, GiftsOf(mail), call.Language),
        };
    }

    [Route("on_refreshMailState")]
    public MessageMap Handle(Call call)
    {
        var (mail, operation) = (Own(call, call.Data.Long("mailId")), call.Data["mailOperateState"].AsEnum<MailOperateState>());
        var gifts = Finish(call, mail, takesGifts: operation == MailOperateState.ReceiveMailAward);
        if (operation == MailOperateState.DeleteMail
            && _db.Execute($"DELETE FROM mails WHERE id = {mail.Id} AND is_finished") == 0)
            throw _refusals.Refuse(call, "giftWaits");
        return new() { ["isReaded"] = 1, ["isGetAwards"] = mail.IsTaken || gifts.Count > 0 ? 1 : 0, ["AwardsForShow"] = gifts };
    }

    [Route("on_openAllMails")]
    public MessageMap OpenAll(Call call) => new()
    {
        ["AwardsForShow"] = call.Data["mailIds"].AsInts().SelectMany(id => Finish(call, Own(call, id), takesGifts: true))
            .ToList(),
    };

    [Route("on_deleteAllReadedMail")]
    public MessageMap DeleteFinished(Call call)
    {
        _db.Execute($"DELETE FROM mails WHERE pid = {Me(call)} AND type = {KindOf(call)} AND is_finished");
        return List(call);
    }

    private static MailType KindOf(Call call) => call.Data["mailType"].AsEnum<MailType>();

    private static string Words(Mail mail, string part, Call call) =>
        string.Format(mail.Letter.LocalText(part)[call.Language], mail.Detail.AsLocalText()[call.Language]);

    private string Me(Call call) => _players.Of(call).Id;

    private Mail Read(Row row) =>
        new(row.Long("id"), _letters[row.Text("letter")], Node.OfRequest(row.Json("detail")), row.Long("sent_at"),
        row.Bool("is_read"), row.Bool("is_taken"), row.Int("gold"));

    private Mail Own(Call call, long id) =>
        _db.First($"SELECT * FROM mails WHERE id = {id} AND pid = {Me(call)}", Read)
            ?? throw _refusals.Refuse(call, "noSuchLetter");

    // Seeded by the letter, so that the card which it shows is the card which it gives.
    private List<Reward> GiftsOf(Mail mail) =>
    [
        .. mail.Gold > 0 ? [new Reward(ResType.Gold, mail.Gold)] : Array.Empty<Reward>(),
        .. _prizes.Draw(mail.Letter["gifts"], new Random((int)mail.Id)),
    ];

    private List<object?> Finish(Call call, Mail mail, bool takesGifts)
    {
        takesGifts &= mail is { HasGifts: true, IsTaken: false };
        _db.Execute($"UPDATE mails SET is_read = 1, is_taken = is_taken OR {takesGifts} WHERE id = {mail.Id}");
        return takesGifts ? _rewards.Grant(Me(call), GiftsOf(mail), call.Language) : [];
    }
}
