namespace Arvenhold.Client.Net;

// While a session is being checked, renewed or moved to another line, calls that need it wait instead of failing.
public sealed partial class RpcClient
{
    public const string HeartbeatRoute = "main.logic_player.on_recvPlayerHeart";
    public const string EnterRoute = "main.logic_player.on_enter";

    private List<Action<bool>>? _heldCalls;

    public void HoldCalls() => _heldCalls ??= [];

    /// <param name="hasSession">Without one, the calls fail as if the line had been down.</param>
    /// <param name="first">May make a call that has to go out before the others.</param>
    public void ReleaseCalls(bool hasSession, ZrCallBackVoid? first = null)
    {
        var held = _heldCalls;
        _heldCalls = null;

        // Guarded one by one: a call that was lost here would never end.
        Listeners.Each(first, 0, static (listener, _) => listener());
        held?.ForEach(release => Listeners.Raise(release, hasSession));
    }

    private bool TryHold(string rpcCmd, object? data, bool needBack, bool needWait, MessageMap? options,
        ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError)
    {
        if (_heldCalls == null || rpcCmd is HeartbeatRoute or EnterRoute || rpcCmd.StartsWith("logon.", StringComparison.Ordinal))
            return false;
        Hold(_heldCalls);
        return true;

        void Hold(List<Action<bool>> calls) => calls.Add(hasSession =>
        {
            if (hasSession)
                RpcTcp(rpcCmd, data, needBack, needWait, options, cbSuccuss, cbError);
            else
                ProcessResult(rpcCmd, null, cbError, NotConnected);
        });
    }
}
