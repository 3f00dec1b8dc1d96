namespace Arvenhold.Client.Net;

/// <summary>
/// Keeps one TCP connection up, trying again after every failure for ever, and hands all that happens on it to the main
/// thread once a frame.
/// </summary>
public sealed partial class QvTcpClientManager : Component
{
    public delegate void CallBackTcpReadData(TcpReadData sValue);

    private sealed record Callbacks(ZrCallBackVoid? Connected, ZrCallBackVoid? Disconnected, ZrCallBackVoid? Reconnected,
        CallBackTcpReadData? Read, CallBackTcpReadData? BroadcastRead, CallBackTcpReadData? RequestClient);

    private const int _connectTimeout = 5;

    /// <summary>While false, a waiting reconnection holds.</summary>
    public static bool canReconnct = true;

    /// <summary>Seconds from a failure to the next attempt.</summary>
    public float reconnectInterval = 1;

    /// <summary>
    /// Real seconds without a word after which the connection is given up. The server's heartbeats are more frequent.
    /// </summary>
    public float longestSilence = TcpDefine.TCP_HEART_TIMEOUT / 1000f;

    private QvTcpClient? _tcp;
    private string _ip = "";
    private int _port;
    private Callbacks? _callbacks;
    private bool _isFirstConnected = true;
    private TaskHandle? _connectTimer;
    private TaskHandle? _reconnectWait;
    private IDisposable? _connectHold;
    private long _heard, _lastLook;
    private double _silence;

    static QvTcpClientManager() => World.Ended += () => canReconnct = true;

    /// <summary>The user's name for the connection.</summary>
    public string Id { get; private set; } = "";

    public bool isReConnecting { get; private set; }

    public bool IsConnected => _tcp is { isConnected: true };

    /// <summary>The last connection died without a sign, so what the server sent in its last seconds is lost.</summary>
    public bool HasFallenSilent { get; private set; }

    /// <summary>Milliseconds; 0 before the first heartbeat.</summary>
    public long ServerTime => _tcp?.ServerTime ?? 0;

    /// <summary>Starts connecting with the manager on that object; without one, on a new object that outlives scenes.</summary>
    /// <seealso cref="Init"/>
    public static QvTcpClientManager CreateTcpClient(SceneObject? goParent, string id, string ip, int port,
        ZrCallBackVoid? onConnectedSuccuss, ZrCallBackVoid? onDisconnected, ZrCallBackVoid? onReconnected,
        CallBackTcpReadData? onRead, CallBackTcpReadData? onBroadcastRead, CallBackTcpReadData? onRequestClent)
    {
        if (goParent == null)
        {
            goParent = new SceneObject("QvTcpClientManager:" + id);
            goParent.KeepAcrossScenes();
        }
        var manager = goParent.GetOrAdd<QvTcpClientManager>();
        manager.Init(id, ip, port, onConnectedSuccuss, onDisconnected, onReconnected, onRead, onBroadcastRead, onRequestClent);
        return manager;
    }

    /// <summary>
    /// The first success is reported as connected and every later one as reconnected. A failed attempt counts as a
    /// disconnection, like a lost connection.
    /// </summary>
    public void Init(string id, string ip, int port,
        ZrCallBackVoid? onConnectedSuccuss, ZrCallBackVoid? onDisconnected, ZrCallBackVoid? onReconnected,
        CallBackTcpReadData? onRead, CallBackTcpReadData? onBroadcastRead, CallBackTcpReadData? onRequestClent)
    {
        Id = id;
        _ip = ip;
        _port = port;
        _callbacks = new Callbacks(onConnectedSuccuss, onDisconnected, onReconnected, onRead, onBroadcastRead, onRequestClent);
        BeginConnectWithTimeout();
    }

    /// <summary>False when nothing was sent. The message is not kept for later.</summary>
    public bool Send(ushort mainCmd, ushort subCmd, object? msg)
    {
        if (IsConnected)
            return _tcp!.QvBeginSend(mainCmd, subCmd, msg);
        Log.Error("SendString： 未连接");
        return false;
    }

    /// <summary>Hangs up as if the connection had been lost. For scripts only.</summary>
    public void Disconnect()
    {
        DestroyTcpClient();
        ReportDisconnected();
    }

    /// <summary>Hangs up for good and reports nothing more. <see cref="Init"/> starts over.</summary>
    public void DestroyThis()
    {
        Id = "";
        _ip = "";
        _port = 0;
        _isFirstConnected = true;
        isReConnecting = false;
        StopTask(_reconnectWait);
        ResetCallback();
        lock (lock_msg)
        {
            _connectionId = null;
            _reports.Clear();
        }
        DestroyTcpClient();
    }

    public void ResetCallback() => _callbacks = null;

    public void DestroyTcpClient()
    {
        Log.Info("call DestroyTcpClient");
        StopTask(_connectTimer);
        _connectHold?.Dispose();
        _tcp?.DestroyThis();
        _tcp = null;
    }

    protected override void OnDestroyed()
    {
        if (World.Current.IsEnding)
            World.Single<Farewell>().HangUp += DestroyThis;
        else
            DestroyThis();
    }

    private void BeginConnectWithTimeout()
    {
        _tcp ??= new QvTcpClient();
        string connectionId;

        // Under the lock, or a quick result would come before its id is known and be taken for stale.
        lock (lock_msg)
        {
            _haveRecvConnectRst = false;
            connectionId = _connectionId = _tcp.QvBeginConnect(_ip, _port, OnConnectRst, OnRead, OnDisConnected);
        }
        _connectHold?.Dispose();
        _connectHold = World.Current.Hold(_connectTimeout);
        StopTask(_connectTimer);
        _connectTimer = StartTask(startConnectTimer(connectionId));
    }

    private IEnumerator startConnectTimer(string connectionId)
    {
        yield return Wait.RealSeconds(_connectTimeout);
        lock (lock_msg)
        {
            if (_haveRecvConnectRst)
            {
                Log.Info("连接已经响应，删除连接超时计时器，连接ID：" + connectionId);
                yield break;
            }
            Log.Error($"QvTcpClientManager: 连接超时，大于{_connectTimeout}秒");
            OnConnectRst(connectionId, false);
        }
    }

    // A frame counts for a second at most: a machine that was asleep has not listened.
    private void GiveUpSilentConnection()
    {
        long now = Environment.TickCount64, heard = _tcp?.Traffic?.Received ?? 0;
        _silence = IsConnected && heard == _heard ? _silence + Math.Min(now - _lastLook, 1000) / 1000.0 : 0;
        _heard = heard;
        _lastLook = now;
        if (_silence <= longestSilence)
            return;

        Log.Error($"The server has not been heard for {ValueText.Of(longestSilence)} s.");
        _silence = 0;
        HasFallenSilent = true;
        _tcp!.Reset();
        ReportDisconnected();
    }

    private void ReportDisconnected()
    {
        if (_callbacks is not { } callbacks)
            return;
        Guarded(callbacks.Disconnected);

        // Unless the handler hung up or moved to another line.
        if (!ReferenceEquals(_callbacks, callbacks))
            return;
        if (isReConnecting)
            Log.Error("严重错误! 正在重连！");
        else
            _reconnectWait = StartTask(delayReconnect());
    }

    // In real time, like every wait for the line: its wait box covers the button that would end a battle's pause.
    private IEnumerator delayReconnect()
    {
        Log.Error($"{ValueText.Of(reconnectInterval)}秒后重新连接...");
        isReConnecting = true;
        while (!canReconnct)
            yield return Wait.RealSeconds(0.5f);
        yield return Wait.RealSeconds(reconnectInterval);
        isReConnecting = false;
        BeginConnectWithTimeout();
    }

    /// <summary>Keeps the line open at the world's end until every object has had its last hook.</summary>
    private sealed class Farewell : IDisposable
    {
        public event Action? HangUp;

        public void Dispose() => HangUp?.Invoke();
    }
}
