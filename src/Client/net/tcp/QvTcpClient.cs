using System.Net;
using System.Net.Sockets;

namespace Arvenhold.Client.Net;

public delegate void OnQvTcpClientConnectRst(string connectionId, bool succuss);

public delegate void OnQvTcpClientDisConnected(string connectionId, string errmsg);

public delegate void OnQvTcpClientRead(string connectionId, TcpReadData readData);

/// <summary>
/// One TCP connection to a connector, reusable for any number of attempts. It answers heartbeats itself and reports all
/// else from whichever thread it happened on, but never while holding its own lock: the owner's lock comes first.
/// </summary>
public sealed partial class QvTcpClient
{
    /// <summary>What belongs to one try. Work that finds another attempt current is stale and reports nothing.</summary>
    private sealed class Attempt(
        OnQvTcpClientConnectRst? onConnectRst, OnQvTcpClientRead? onRead, OnQvTcpClientDisConnected? onDisconnected)
    {
        public readonly string Id = ZrUtils.UUID();
        public Socket? Socket;
        public bool IsConnected;
        public int Port;
        public long Sent, Received;
        public Task LastWrite = Task.CompletedTask;
        public Task Reading = Task.CompletedTask;

        public void ReportConnect(bool succuss) => onConnectRst?.Invoke(Id, succuss);

        public void ReportRead(TcpReadData data) => onRead?.Invoke(Id, data);

        public void ReportEnd(string errmsg) => onDisconnected?.Invoke(Id, errmsg);
    }

    private static readonly TimeSpan Linger = TimeSpan.FromSeconds(10);

    private readonly Lock _lock = new();
    private Attempt? _attempt;
    private long _serverTime;

    public bool isConnected
    {
        get
        {
            lock (_lock)
                return _attempt is { IsConnected: true };
        }
    }

    /// <summary>None while there is no connection.</summary>
    public Traffic? Traffic
    {
        get
        {
            lock (_lock)
                return _attempt is { IsConnected: true } now ? new(now.Port, now.Sent, Volatile.Read(ref now.Received)) : null;
        }
    }

    /// <summary>The server's clock in milliseconds: 0 until the first heartbeat, and kept over reconnections.</summary>
    public long ServerTime => Interlocked.Read(ref _serverTime);

    /// <summary>Ends the running attempt and starts another. Returns the id that all its reports carry.</summary>
    public string QvBeginConnect(string ip, int port, OnQvTcpClientConnectRst? onConnectRst, OnQvTcpClientRead? onRead,
        OnQvTcpClientDisConnected? onDisconnected)
    {
        Reset();
        var attempt = new Attempt(onConnectRst, onRead, onDisconnected);
        lock (_lock)
        {
            _attempt = attempt;
            attempt.Reading = Task.Run(() => ConnectAndRead(attempt, ip, port));
        }
        return attempt.Id;
    }

    /// <summary>Moves the server's clock on between heartbeats.</summary>
    public void RunTime(int increaseTimeMS)
    {
        if (ServerTime != 0)
            Interlocked.Add(ref _serverTime, increaseTimeMS);
    }

    /// <summary>Ends the running attempt without a report.</summary>
    public void Reset()
    {
        Log.Info("call Reset()");
        lock (_lock)
            End(_attempt);
    }

    public void DestroyThis()
    {
        Log.Info("DestroyThis!");
        Reset();
    }

    /// <param name="msg">Logged behind the class's name.</param>
    /// <param name="type">0 for information, 1 for an error.</param>
    public static void log(string msg, int type)
    {
        if (type == 0)
            Log.Info("QvTcpClient:" + msg);
        else if (type == 1)
            Log.Error("QvTcpClient:" + msg);
    }

    private async Task ConnectAndRead(Attempt attempt, string ip, int port)
    {
        var failure = "QvBeginConnect:连接失败！";
        try
        {
            if (await CreateSocket(attempt, ip, port) is not { } socket)
                return;
            failure = "连接发生错误，错误消息:";
            await socket.ConnectAsync(ip, port);
        }
        catch (Exception error)
        {
            ConnectFailed(attempt, failure + error.Message);
            return;
        }

        lock (_lock)
        {
            if (IsStaleConnect(attempt))
                return;
            attempt.IsConnected = true;
            attempt.Port = ((IPEndPoint)attempt.Socket!.LocalEndPoint!).Port;
        }
        log("连接成功", 0);
        attempt.ReportConnect(true);
        await ReadUntilEnd(attempt);
    }

    /// <summary>A socket of the family of the host's first address; null when the attempt ended meanwhile.</summary>
    private async Task<Socket?> CreateSocket(Attempt attempt, string ip, int port)
    {
        var family = (await Dns.GetHostAddressesAsync(ip)).FirstOrDefault()?.AddressFamily ?? AddressFamily.InterNetwork;
        Log.Info($"地址族：{family}");
        log($"开始tcp连接{(family == AddressFamily.InterNetworkV6 ? "ipv6" : "default")}: {ip}:{port}", 0);
        lock (_lock)
        {
            return IsStaleConnect(attempt)
                ? null
                : attempt.Socket = new Socket(family, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        }
    }

    private void ConnectFailed(Attempt attempt, string errmsg)
    {
        lock (_lock)
        {
            if (IsStaleConnect(attempt))
                return;
            End(attempt);
        }
        log(errmsg, 1);
        attempt.ReportConnect(false);
    }

    private bool IsStaleConnect(Attempt attempt)
    {
        // With no attempt at all the owner has hung up, which is no error.
        if (_attempt != attempt && _attempt != null)
            log("ConnectCallback：不是当前TCP", 1);
        return _attempt != attempt;
    }

    /// <summary>Ends the attempt and reports that, once, whichever threads notice it.</summary>
    private void safeDisconnected(Attempt attempt, string msg)
    {
        lock (_lock)
        {
            if (!End(attempt))
                return;
        }
        Log.Error(msg);
        attempt.ReportEnd(msg);
    }

    /// <summary>Under the lock. False when the attempt is not the current one.</summary>
    private bool End(Attempt? attempt)
    {
        if (attempt == null || attempt != _attempt)
            return false;
        _attempt = null;
        _recvSize = 0;
        if (attempt.IsConnected)
            _ = CloseGently(attempt);
        else
            attempt.Socket?.Dispose();
        return true;
    }

    /// <summary>
    /// Finishes the writes, says goodbye and waits for the server to do the same. Closing at once would drop the frames still
    /// queued here, and can reset the connection, which costs the server those that it has not yet read.
    /// </summary>
    private static async Task CloseGently(Attempt attempt)
    {
        using var socket = attempt.Socket!;
        try
        {
            await attempt.LastWrite.WaitAsync(Linger).ConfigureAwait(false);
            socket.Shutdown(SocketShutdown.Send);
            await attempt.Reading.WaitAsync(Linger).ConfigureAwait(false);
        }
        catch (Exception error) when (error is SocketException or TimeoutException)
        {
            // The other side is gone already, or does not listen.
        }
    }
}
