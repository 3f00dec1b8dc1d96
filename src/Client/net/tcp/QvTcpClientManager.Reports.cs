namespace Arvenhold.Client.Net;

// The way from the I/O threads to the main thread.
public sealed partial class QvTcpClientManager
{
    /// <summary>What happened since the last frame. Several events of one kind are reported as one.</summary>
    private sealed class Reports
    {
        public readonly List<TcpReadData> Messages = [];
        public bool Connected, ConnectFailed, Disconnected;

        public void Clear()
        {
            Messages.Clear();
            Connected = ConnectFailed = Disconnected = false;
        }
    }

    /// <summary>Guards the three fields below. It may be held while taking the client's lock, never the reverse.</summary>
    private readonly Lock lock_msg = new();

    private Reports _reports = new();
    private string? _connectionId;
    private bool _haveRecvConnectRst;

    private Reports _draining = new();
    private double _uncountedMilliseconds;

    protected override void OnUpdate()
    {
        AdvanceServerTime();
        if (_tcp != null)
            NetSettings.inst.BeforeReading?.Invoke(_tcp);

        // Handlers run outside the lock: one that loads a screen must not keep the I/O thread from its heartbeats.
        lock (lock_msg)
            (_reports, _draining) = (_draining, _reports);
        if (_callbacks is { } callbacks)
            Drain(_draining, callbacks);
        _draining.Clear();
        GiveUpSilentConnection();
    }

    private void AdvanceServerTime()
    {
        _uncountedMilliseconds += Clock.UnscaledDelta * 1000.0;
        var whole = (int)_uncountedMilliseconds;
        _uncountedMilliseconds -= whole;
        _tcp?.RunTime(whole);
    }

    private void Drain(Reports reports, Callbacks callbacks)
    {
        if (reports.Connected || reports.ConnectFailed || reports.Disconnected)
            _connectHold?.Dispose();
        if (reports.Connected)
        {
            var handler = _isFirstConnected ? callbacks.Connected : callbacks.Reconnected;
            _isFirstConnected = false;
            Guarded(handler);
            HasFallenSilent = false;
        }

        // Any handler may hang up, which silences the rest even if it connects anew.
        if (reports.ConnectFailed && ReferenceEquals(_callbacks, callbacks))
            ReportDisconnected();
        if (reports.Disconnected && ReferenceEquals(_callbacks, callbacks))
            ReportDisconnected();
        for (var i = 0; i < reports.Messages.Count && ReferenceEquals(_callbacks, callbacks); i++)
            HandOver(reports.Messages[i], callbacks);
    }

    private static void HandOver(TcpReadData message, Callbacks callbacks)
    {
        var reader = (message.mainCmd, message.subCmd) switch
        {
            (TcpDefine.TCP_MAIN_CMD_KN, TcpDefine.TCP_BROAD_CAST) => callbacks.BroadcastRead,
            (TcpDefine.TCP_MAIN_CMD_KN, TcpDefine.TCP_REQUEST_CLIENT) => callbacks.RequestClient,
            _ => callbacks.Read,
        };
        try
        {
            reader?.Invoke(message);
        }
        catch (Exception error)
        {
            Log.Error($"error！ 错误消息：{error.Message}\n逻辑处理失败", error);
        }
    }

    private static void Guarded(ZrCallBackVoid? handler)
    {
        try
        {
            handler?.Invoke();
        }
        catch (Exception error)
        {
            Log.Error("error！ 逻辑处理失败", error);
        }
    }

    private void OnConnectRst(string connectionId, bool succuss)
    {
        lock (lock_msg)
        {
            if (!IsCurrent(connectionId))
                return;
            if (_haveRecvConnectRst)
                Log.Error("已经处理过连接失败的回调！可能是已经连接超时，超时后才连接成功，忽略！");
            else if (succuss)
                _reports.Connected = true;
            else
                _reports.ConnectFailed = true;
            _haveRecvConnectRst = true;
        }
    }

    private void OnDisConnected(string connectionId, string errmsg)
    {
        lock (lock_msg)
            _reports.Disconnected |= IsCurrent(connectionId);
    }

    private void OnRead(string connectionId, TcpReadData readData)
    {
        lock (lock_msg)
        {
            if (IsCurrent(connectionId))
                _reports.Messages.Add(readData);
        }
    }

    private bool IsCurrent(string connectionId)
    {
        // After hanging up, a last report that was already on its way is no error.
        if (connectionId != _connectionId && _connectionId != null)
            Log.Error("收到网络回调，但不是属于当前连接，忽略！");
        return connectionId == _connectionId;
    }
}
