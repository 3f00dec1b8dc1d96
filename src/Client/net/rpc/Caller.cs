namespace Arvenhold.Client.Net;

/// <summary>
/// Calls and push listeners in the name of an owner; see <see cref="RpcClient.For"/>. Neither callback of such a call runs
/// once its owner is destroyed or the player has logged out.
/// </summary>
public readonly record struct Caller
{
    private readonly object _owner;

    internal Caller(object owner) => _owner = owner;

    /// <summary>None while the world ends: an owner that takes its leave then must not make a client anew.</summary>
    private static RpcClient? Living => World.Current.IsEnding ? null : RpcClient.inst;

    private Rivalry Rivalry { get; init; }

    private string? Topic { get; init; }

    private Selectable? Held { get; init; }

    private bool OutlastsDoubleClick { get; init; }

    /// <summary>
    /// For what fills a list or a page: the outcome of the owner's earlier calls on the topic is dropped. It goes out again when
    /// its reply was lost with the line, so it must do no harm twice.
    /// </summary>
    /// <param name="topic">Shared by calls that fill the same thing; without one, the route.</param>
    public Caller Newest(string? topic = null) => this with { Rivalry = Rivalry.NewestWins, Topic = topic };

    /// <summary>
    /// For what changes something: the call is not sent while the owner's last one on its route is under way. Neither callback
    /// runs then, so keep no flag that waits for one.
    /// </summary>
    /// <param name="control">Takes no clicks until the call has ended.</param>
    /// <param name="outlastsDoubleClick">
    /// Both hold for a moment after the reply, which a near server sends before the second click. For buttons that offer the same
    /// again, or the next one's, at once.
    /// </param>
    public Caller Once(Selectable? control = null, bool outlastsDoubleClick = false) => this with
    {
        Rivalry = Rivalry.FirstWins, Topic = null, Held = control, OutlastsDoubleClick = outlastsDoubleClick,
    };

    public void Rpc(string rpcCmd, object? data, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        Send(rpcCmd, data, isWait: false, null, cbSuccuss, cbError);

    /// <inheritdoc cref="RpcClient.RpcWait"/>
    public void RpcWait(string rpcCmd, object? data, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        Send(rpcCmd, data, isWait: true, null, cbSuccuss, cbError);

    public void RpcWithTimeout(
        string rpcCmd, object? data, bool isWait, int timeoutMS, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        Send(rpcCmd, data, isWait, new MessageMap { ["timeoutMS"] = timeoutMS }, cbSuccuss, cbError);

    /// <summary>Drops the outcome of the call that is under way on the topic, as when a cache has answered since.</summary>
    public void Forget(string topic) => Living?.OwnedCalls.Remove((_owner, topic));

    /// <summary>Takes the push until the owner is destroyed or gives it up. Then whoever had it before has it again.</summary>
    public void On(string cmd, ZrCallBackobject listener) => RpcClient.inst.Pushes.Add(cmd, _owner, listener);

    public void RemoveOn(string cmd) => Living?.Pushes.Remove(cmd, _owner);

    /// <inheritdoc cref="On"/>
    public void OnServerRequest(string cmd, RpcCommon.CallbackObjectAndCallBackCommon listener) =>
        RpcClient.inst.ServerRequests.Add(cmd, _owner, listener);

    public void RemoveOnServerRequest(string cmd) => Living?.ServerRequests.Remove(cmd, _owner);

    private void Send(
        string rpcCmd, object? data, bool isWait, MessageMap? options, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError)
    {
        var call = new OwnedCall(RpcClient.inst, _owner, Rivalry == Rivalry.None ? null : Topic ?? rpcCmd, Held, OutlastsDoubleClick);
        if (call.TryBegin(Rivalry))
        {
            RpcClient.inst.Begin(rpcCmd, data, needBack: true, isWait, options,
                reply => call.End(() => cbSuccuss?.Invoke(reply)), error => call.End(() => cbError?.Invoke(error)),
                Rivalry == Rivalry.NewestWins ? LineLoss.Repeats : LineLoss.Delays);
        }
    }
}
