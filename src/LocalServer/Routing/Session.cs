using System.Security.Cryptography;

namespace Arvenhold.LocalServer;

/// <summary>A logged-in user. It follows its client from one connection to the next.</summary>
public sealed class Session
{
    private readonly GameServer _server;
    private readonly HashSet<ulong> _usedSigns = [];
    private readonly Dictionary<string, Action<string, Node>> _awaitedAnswers = [];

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

    public bool IsOnline => Peer is { IsOpen: true };

    internal IPeer? Peer { get; set; }

    /// <summary>A signed call has come over the present connection, so the client is past its login.</summary>
    internal bool HasCalled { get; set; }

    /// <summary>Sends a push once the running call has succeeded. A user who is not online misses it.</summary>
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

    private void Send(Frame frame) => _server.AfterCommit(() => Peer?.Send(frame));
}
