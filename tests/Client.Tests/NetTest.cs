using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Arvenhold.Game;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>
/// A world with a real local server beside it, which <see cref="NetSettings"/> names and which outlives a restart.
/// Game time stands still while a reply is awaited, so running a frame is enough to get it.
/// </summary>
public abstract class NetTest : WorldTest
{
    private const double RealSecondsToWait = 60;

    private readonly ConcurrentQueue<Call> _calls = [];
    private readonly ConcurrentDictionary<string, float> _delays = [];
    private readonly ConcurrentDictionary<string, TaskCompletionSource> _keptReplies = [];

    protected NetTest()
    {
        Server = GameServer.Start(EmbeddedServer.OptionsFor(DataPath));
        Server.Get<Router>().Received += _calls.Enqueue;
        Server.Get<Switches>().ReplyGate =
            call => _delays.ContainsKey(call.Route) ? GateOf(call.SendId).Task : Task.CompletedTask;
        JoinWorld();
    }

    protected GameServer Server { get; }

    public override void Dispose()
    {
        World.Dispose();
        Server.Dispose();
        base.Dispose();
    }

    protected override void Restart()
    {
        base.Restart();
        JoinWorld();
    }

    /// <summary>Takes <see cref="RpcClient"/> through its start-up. No switches are fetched and nobody is logged in.</summary>
    protected void Connect()
    {
        RpcClient.inst.Init([Server.Address], "1.0", ZrLanguage.language.ToString(), 1, null, null, null, null);
        RunUntil(() => RpcClient.inst.IsInitSuccuss);
    }

    /// <summary>Connects, installs the server's switches and opens a session. No account or player is made.</summary>
    protected void LogIn(string uid = "tester")
    {
        if (!RpcClient.inst.IsInitSuccuss)
            Connect();
        RpcClient.inst.SetupUid(uid, Server.Run(() => Server.Get<Sessions>().Open(uid).Token), 1, 8, 0);
        ConfigSystem.GetInstance().InitConfig((MessageMap?)Ask(ZrNetDefine.RPC_GET_CONFIG));
    }

    /// <summary>Makes a call and returns the reply's data. An error fails the test.</summary>
    protected object? Ask(string route, object? data = null)
    {
        (object? Data, string? Error)? outcome = null;
        RpcClient.inst.Rpc(route, data, reply => outcome = (reply, null), error => outcome = (null, error));
        RunUntil(() => outcome != null);
        Assert.True(outcome!.Value.Error == null, $"{route} failed: {outcome.Value.Error}");
        return outcome.Value.Data;
    }

    /// <summary>From now on the server answers the route with this data, whether or not a module has it.</summary>
    protected void Answer(string route, object? data) => AnswerWith(route, _ => data);

    /// <param name="answer">Runs on the server's thread, so it must leave the world alone.</param>
    protected void AnswerWith(string route, Func<Call, object?> answer) => Server.Get<Router>().Override(route, answer);

    protected void Refuse(string route, string errmsg) => AnswerWith(route, _ => throw new Refusal(errmsg));

    /// <summary>The route's replies over TCP take that many seconds of game time, and no real time.</summary>
    protected void Delay(string route, float seconds) => _delays[route] = seconds;

    /// <summary>The route's replies never come. Over HTTP, call <see cref="World.ReleaseHolds"/> once it is sent.</summary>
    protected void Silence(string route) => Delay(route, float.PositiveInfinity);

    /// <summary>Ends the route's fake answer, delay or silence.</summary>
    protected void Restore(string route)
    {
        Server.Get<Router>().Override(route, null);
        _delays.TryRemove(route, out _);
    }

    /// <summary>Returns once the client has handled the push.</summary>
    protected void Push(string name, object? data)
    {
        Settle();
        Server.Get<Connections>().PushToAll(name, data);
        Settle();
    }

    /// <summary>The data of every call that the client has made on the route so far.</summary>
    protected List<Node> Received(string route)
    {
        if (RpcClient.inst.isConnected)
            Settle();
        return [.. _calls.Where(call => call.Route == route).Select(call => call.Data)];
    }

    /// <summary>One round trip: the server has run all earlier calls, and what it sent before has been handled.</summary>
    protected void Settle() => Ask(RpcCommon.RPC_PING_HTTP);

    /// <summary>Cuts the connection and returns once the client has noticed. It comes back a second later.</summary>
    protected void DropConnection()
    {
        var hasNoticed = false;
        AllowError("TCPReadCallBack err code");
        AllowError("秒后重新连接");
        Settle();
        RpcClient.inst.OnDisconnected += () => hasNoticed = true;
        Server.Get<Connections>().DropAll();
        WaitForServer(() => hasNoticed);
    }

    /// <summary>Runs frames in which no game time passes: for what the server does unasked.</summary>
    protected void WaitForServer(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        using (World.Hold(RealSecondsToWait))
            RunUntil(condition, World.FrameLength / 2, what);
    }

    private void JoinWorld()
    {
        Lockstep.Join(Server);
        NetSettings.inst.Addresses = [Server.Address];
        NetSettings.inst.PublicKey = Server.Get<SigningKey>().PublicKey;
        RpcClient.inst.Awaiting += request =>
        {
            if (_delays.TryGetValue(request.rpcCmd, out var seconds))
                RpcClient.inst.StartTask(KeepBack(request, seconds));
        };
    }

    private IEnumerator KeepBack(RpcRequest request, float seconds)
    {
        request.Hold!.Dispose();
        yield return Wait.RealSeconds(seconds);
        if (RpcClient.inst.IsInFlight(request) && RpcClient.inst.isConnected)
            request.Hold = World.Hold(RealSecondsToWait);
        GateOf(request.sendId).SetResult();
    }

    private TaskCompletionSource GateOf(string sendId) => _keptReplies.GetOrAdd(sendId, _ => new TaskCompletionSource());
}
