using System.Security.Cryptography;

namespace Arvenhold.LocalServer;

/// <summary>A logged-in user. It follows its client from one connection to the next.</summary>
public sealed class Session
{
    private readonly GameServer _server;
    private readonly HashSet<ulong> _usedSigns = [];
    private readonly Dictionary<string, Action<string, Node>> _awaitedAnswers = [];
    private readonly List<Frame> _waiting = [];
    private IDisposable? _departure;

    internal Session(GameServer server, string uid)
    {
        _server = server;
        Uid = uid;
    }

    public string Uid { get; }

    /// <summary>For the login reply and nothing else: never log or store it.</summary>
    public string Token { get; } = RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>The language of the user's latest call.</summary>
    public Language Language { get; internal set; } = Language.en;

    /// <summary>Connected, or away for no more than a moment.</summary>
    public bool IsOnline => Peer != null || IsAway;

    /// <summary>For a moment.</summary>
    public bool IsAway => _departure != null;

    /// <summary>Its client has been in the lobby, where it begins to hear what is told of purchases.</summary>
    public bool HasEnteredLobby { get; set; }

    internal IPeer? Peer { get; private set; }

    /// <summary>A signed call has come over the present connection, so the client is past its login.</summary>
    internal bool HasCalled { get; set; }

    /// <summary>
    /// Sends a push once the running call has succeeded. It waits for a user who is away for a moment; one who is gone misses it.
    /// </summary>
    public void Push(string name, object? data) => Send(PeerMessages.Push(name, data));

    /// <summary>Asks the client something. The callback gets its error text, empty on success, and its data.</summary>
    public void Request(string name, object? data, Action<string, Node> onAnswer)
    {
        var sendId = Guid.NewGuid().ToString();
        _server.AfterCommit(() => _awaitedAnswers[sendId] = onAnswer);
        Send(PeerMessages.Request(sendId, name, data));
    }

    /// <summary>False for a sign that has been used. Its first 64 bits are enough to know it by.</summary>
    internal bool UseUp(string sign) => _usedSigns.Add(Convert.ToUInt64(sign[..16], 16));

    internal void TakeAnswer(Node answer)
    {
        if (_awaitedAnswers.Remove(answer.Text("sendId"), out var onAnswer))
            onAnswer(answer.Text("errMsg", ""), answer["data"]);
    }

    internal void Send(Frame frame)
    {
        // A client hears of the very call that ends its user's presence.
        var peer = Peer;
        _server.AfterCommit(() =>
        {
            if ((Peer ?? peer) is { IsOpen: true } open)
                open.Send(frame);
            else if (IsOnline)
                _waiting.Add(frame);
        });
    }

    /// <summary>The user is on this connection from now on, which also brings what has waited.</summary>
    internal void MoveTo(IPeer peer)
    {
        _departure?.Dispose();
        Peer = peer;
        HasCalled = false;
        _departure = null;
        _waiting.ForEach(frame => peer.Send(frame));
        _waiting.Clear();
    }

    /// <param name="departure">Ends the absence in a moment, unless the user comes back first.</param>
    internal void LoseLine(IDisposable departure)
    {
        Peer = null;
        HasCalled = false;
        _departure = departure;
    }

    internal void Leave()
    {
        _departure?.Dispose();
        Peer = null;
        HasCalled = false;
        _departure = null;
        _waiting.Clear();
    }
}
