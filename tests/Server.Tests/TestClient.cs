using Arvenhold.LocalServer;

namespace Arvenhold.Server.Tests;

/// <summary>Calls routes without a socket in between. Envelopes and replies still pass through their JSON texts.</summary>
public sealed class TestClient(Func<GameServer> server) : IPeer
{
    public string Uid { get; set; } = "";

    public string Token { get; set; } = "";

    public Language Language { get; set; } = Language.en;

    /// <summary>Pushes and server requests in the order they came; <c>SendId</c> is empty for a push.</summary>
    public List<(string Name, Node Data, string SendId)> Pushes { get; } = [];

    public bool IsOpen { get; private set; } = true;

    /// <summary>Loses the connection. The next call makes it anew.</summary>
    public void HangUp()
    {
        IsOpen = false;
        server().Run(() => server().Get<Sessions>().Detach(this));
    }

    /// <summary>The reply's data. A refusal fails the test.</summary>
    public Node Call(string route, MessageMap? data = null)
    {
        var reply = Send(route, data);
        Assert.True(reply.Error == "", $"{route} was refused: {reply.Error}");
        return Read(reply.DataJson);
    }

    /// <summary>The reply's "errmsg". A success fails the test.</summary>
    public string Refused(string route, MessageMap? data = null)
    {
        var reply = Send(route, data);
        Assert.True(reply.Error != "", $"{route} was not refused: {reply.DataJson}");
        return reply.Error;
    }

    public Reply Send(string route, object? data)
    {
        Reply? answer = null;
        IsOpen = true;
        var envelope = (MessageMap)MessageJson.Read(MessageJson.Write(Envelope(route, data)))!;
        server().Get<Router>().Dispatch(envelope, this, (_, reply) => answer = reply);
        server().RunDue();
        AssertFits(PeerMessages.Reply(answer!));
        return answer!;
    }

    /// <summary>The server's own letters to the player, the newest first.</summary>
    public List<string> Letters() =>
    [
        .. Call("main.logic_mailBox.on_getPlayerMails", new() { ["mailType"] = (int)MailType.System })["mailDatas"].Items.Select(
            mail => Call("main.logic_mailBox.on_getMailContent", new() { ["mailId"] = mail.Text("mailId") }).Text("content_body")),
    ];

    public MessageMap Envelope(string route, object? data = null)
    {
        var sendId = Guid.NewGuid().ToString();
        return new MessageMap
        {
            ["language"] = Language,
            ["sendId"] = sendId,
            ["uid"] = Uid,
            ["sign"] = RequestSign.Of(sendId, Uid, Token),
            ["needBack"] = "1",
            ["rpcCmd"] = route,
            ["data"] = data,
            ["options"] = null,
        };
    }

    bool IPeer.Send(Frame frame)
    {
        AssertFits(frame);
        var message = Read(frame.Text!);
        Pushes.Add((message.Text("cmd"), message["data"], message.Text("sendId", "")));
        return true;
    }

    private static void AssertFits(Frame frame) =>
        Assert.True(frame.ToBytes(key: 1).Length <= Frame.MaxSize, "The message is too long for a frame.");

    private static Node Read(string json) =>
        new(MessageJson.Read(json), "", null, (path, problem) => new InvalidDataException($"reply{path} {problem} in {json}"));
}
