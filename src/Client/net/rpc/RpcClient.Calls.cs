namespace Arvenhold.Client.Net;

// Calls over TCP. Each returns its request, or null when it failed at once; the error callback has run by then.
public sealed partial class RpcClient
{
    private const string NotConnected = "ERROR: NOT CONNECTED";
    private const string SendFailed = "ERROR: SEND ERROR";
    private const string TimedOut = "Client Time Out !";

    private readonly OrderedDictionary<string, RpcRequest> _dicRequest = [];
    private TaskHandle? _sweep;

    /// <summary>A call went out and awaits its reply.</summary>
    internal event Action<RpcRequest>? Awaiting;

    /// <summary>Whether a call's error says that no answer came, rather than what the server answered.</summary>
    public static bool IsLineFailure(string errmsg) => errmsg is NotConnected or SendFailed or TimedOut;

    public RpcRequest? Rpc(string? rpcCmd, object? data, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        RpcTcp(rpcCmd, data, needBack: true, needWait: false, null, cbSuccuss, cbError);

    /// <summary>Shows the wait box until the call ends.</summary>
    public RpcRequest? RpcWait(string? rpcCmd, object? data, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        RpcTcp(rpcCmd, data, needBack: true, needWait: true, null, cbSuccuss, cbError);

    public RpcRequest? RpcWithTimeout(
        string? rpcCmd, object? data, bool isWait, int timeoutMS, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        RpcTcp(rpcCmd, data, needBack: true, isWait, new MessageMap { ["timeoutMS"] = timeoutMS }, cbSuccuss, cbError);

    public RpcRequest? RpcWithoutBack(string? rpcCmd, object? data) =>
        RpcTcp(rpcCmd, data, needBack: false, needWait: false, null, null, null);

    public RpcRequest? RpcTcp(string? rpcCmd, object? data, bool needBack, bool needWait, MessageMap? options,
        ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        Begin(rpcCmd, data, needBack, needWait, options, cbSuccuss, cbError, LineLoss.Fails);

    /// <summary>For caches that outlive a player: it changes nothing at the server, so a lost line only delays it.</summary>
    public RpcRequest? Fetch(string rpcCmd, object? data, ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError) =>
        Begin(rpcCmd, data, needBack: true, needWait: false, null, cbSuccuss, cbError, LineLoss.Repeats);

    internal RpcRequest? Begin(string? rpcCmd, object? data, bool needBack, bool needWait, MessageMap? options,
        ZrCallBackobject? cbSuccuss, ZrCallBackString? cbError, LineLoss lineLoss)
    {
        if (rpcCmd == null)
        {
            cbError?.Invoke("rpcCmd == null！");
            return null;
        }
        if (!GameSession.inst.Holds(rpcCmd, lineLoss) && RefuseBeforeInit(rpcCmd, cbError))
            return null;

        var waitUUID = needWait ? _onShowInfo?.Invoke(null) : null;
        return Go();

        RpcRequest? Go() => GameSession.inst.TryHold(rpcCmd, lineLoss, Release) ? null : Send(new RpcRequest(
            _language, _uid, _token, needBack, rpcCmd, data, waitUUID, options, cbSuccuss, cbError)
        {
            LineLoss = lineLoss, Repeat = () => Go(),
        });

        void Release(bool isReady)
        {
            if (isReady)
                Go();
            else
                ProcessResult(rpcCmd, waitUUID, cbError, NotConnected);
        }
    }

    /// <summary>
    /// After a lost line: what the server had answered has come by now. Calls that only read are made again; the others may still
    /// be answered, unless the server has forgotten the player.
    /// </summary>
    internal void EndUnanswered(bool isForgotten)
    {
        var unanswered = _dicRequest.Values.ToLookup(request => request.LineLoss);
        foreach (var request in unanswered[LineLoss.Repeats])
        {
            _dicRequest.Remove(request.sendId);
            request.Hold?.Dispose();
            request.Repeat!();
        }
        if (isForgotten)
            FailTimedOut([.. unanswered[LineLoss.Delays]]);
    }

    internal bool IsInFlight(RpcRequest request) => _dicRequest.ContainsKey(request.sendId);

    private RpcRequest? Send(RpcRequest request)
    {
        if (!isConnected)
            return Fail(request, "ERROR！还没有连接成功！", NotConnected);

        if (Log.Enabled)
            Log.Info($"---->发送Rpc(Tcp)消息，tick:{ZrUtils.Tick}，命令码：【{request.rpcCmd}】，请求ID:【{request.sendId}】");
        if (!_tcpM!.Send(TCP_CLIENT_RPC_CMD.MAIN_CMD, TCP_CLIENT_RPC_CMD.SUB_COMMON_CMD, request.serialize()))
            return Fail(request, "TCP模块发送失败！", SendFailed);
        if (request.needBack)
            return AwaitReply(request);

        ProcessResult(request.rpcCmd, request.__waitUUID);
        request.cbSuccuss?.Invoke("");
        return request;
    }

    private RpcRequest? AwaitReply(RpcRequest request)
    {
        if (!_dicRequest.TryAdd(request.sendId, request))
            return Fail(request, "此sendId正在请求中，sendId: " + request.sendId, "ERROR: REPEAT SENDID");
        request.Hold = World.Current.Hold(TimeoutOf(request) / 1000.0);
        Awaiting?.Invoke(request);
        return request;
    }

    private RpcRequest? Fail(RpcRequest request, string logLine, string errmsg)
    {
        Log.Error($"{logLine} {request.rpcCmd}");
        ProcessResult(request.rpcCmd, request.__waitUUID, request.cbError, errmsg);
        return null;
    }

    /// <summary>In milliseconds.</summary>
    private long TimeoutOf(RpcRequest request) =>
        request.options?.GetValueOrDefault("timeoutMS") is { } own ? Convert.ToInt64(own) : _checkTimeout * 1000L;

    /// <summary>The calls stay in flight, but reconnecting takes game time, which they must no longer hold up.</summary>
    private void ReleaseHolds()
    {
        foreach (var request in _dicRequest.Values)
            request.Hold?.Dispose();
    }

    /// <summary>A reply that waited at the server needs its time anew.</summary>
    private void RestartTimeouts()
    {
        foreach (var request in _dicRequest.Values)
            request.AwaitedSince = ZrUtils.Tick;
    }

    private IEnumerator BeginManageRequest()
    {
        while (true)
        {
            // One wait serves until the server sets another interval.
            float interval = _checkInterval;
            var pause = Wait.RealSeconds(interval);
            while (interval == _checkInterval)
            {
                yield return pause;
                if (_dicRequest.Count > 0)
                    FailExpiredCalls();
            }
        }
    }

    private void FailExpiredCalls()
    {
        var now = ZrUtils.Tick;
        FailTimedOut([.. _dicRequest.Values.Where(
            request => now - request.AwaitedSince > TimeoutOf(request) && (isConnected || request.LineLoss == LineLoss.Fails))]);
    }

    private void FailTimedOut(List<RpcRequest> expired)
    {
        if (expired.Count == 0)
            return;

        foreach (var request in expired)
        {
            _dicRequest.Remove(request.sendId);
            request.Hold?.Dispose();
        }
        var names = string.Concat(expired.Select(request => $"\n{request.rpcCmd} : {request.sendId};"));
        Log.Error($"【超时删除】此次删除的所有过期请求（数量：{expired.Count}）：{names}\n\n");

        // Guarded one by one: a wait box that fails to hide must end neither the other calls' reports nor the sweep.
        foreach (var request in expired)
            Listeners.Raise(() => ProcessResult(request.rpcCmd, request.__waitUUID, request.cbError, TimedOut));
    }
}
