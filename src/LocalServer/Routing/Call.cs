namespace Arvenhold.LocalServer;

/// <summary>One remote call, as its route sees it.</summary>
public sealed class Call
{
    private const int MaxFieldLength = 200;

    private readonly MessageMap _envelope;

    internal Call(MessageMap envelope, IPeer? peer)
    {
        _envelope = envelope;
        Peer = peer;
        Route = Field("rpcCmd");
        Language = Enum.GetValues<Language>().FirstOrDefault(each => each.ToString() == Field("language"), Language.en);
        Data = Node.OfRequest(envelope.GetValueOrDefault("data"));
    }

    public string Route { get; }

    public string SendId => Field("sendId");

    public Language Language { get; }

    /// <summary>The call's arguments. A read that does not fit refuses the call.</summary>
    public Node Data { get; }

    /// <summary>Whether the call was signed with a valid token: always, unless the route is open.</summary>
    public bool IsLoggedIn => VerifiedSession != null;

    public Session Session => VerifiedSession ?? throw new Refusal(Refusal.SessionExpired);

    /// <summary>The caller's user id, proven by the sign. It says whose things a route may change; the data never does.</summary>
    public string Uid => Session.Uid;

    /// <summary>See <see cref="RouteAttribute.Prepare"/>.</summary>
    public object? Prepared { get; internal set; }

    internal Session? VerifiedSession { get; set; }

    /// <summary>The connection it came over; null for HTTP.</summary>
    internal IPeer? Peer { get; }

    internal bool NeedsReply => Field("needBack") == "1";

    internal string ClaimedUid => Field("uid");

    internal string Sign => Field("sign");

    /// <summary>The same caller and signature with another route and other data.</summary>
    internal Call Redirect(string route, object? data) =>
        new(new MessageMap(_envelope) { ["rpcCmd"] = route, ["data"] = data }, Peer);

    // Cut, since the route and the send id come back in the reply and the log.
    private string Field(string key)
    {
        var text = ValueText.Of(_envelope.GetValueOrDefault(key));
        return text[..Math.Min(text.Length, MaxFieldLength)];
    }
}
