/*
 * Drives the TCP client against a loopback listener that the test owns, so the test chooses which
 * bytes arrive and when. Open makes a client whose callbacks write into _events, Accept takes the
 * server's end of that connection, and Sync sends a heartbeat and waits for its answer. Sync tells
 * a test that the client has read everything sent before it; running the World then delivers the
 * messages, whose order is compared with _events. The constructor starts the listener, since Open
 * needs its port.
 */
using System.Net;
using System.Net.Sockets;

namespace Arvenhold.Client.Tests;

/// <summary>The transport against a bare socket, whose every byte the test decides.</summary>
public sealed class TcpTransportTests : WorldTest
{
    /// <summary>
    /// Milliseconds, as ReceiveTimeout wants them; WaitInRealTime divides by 1000 and so gives Hold
    /// 60.
    /// </summary>
    private const int Patience = 60_000;

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly List<NetworkStream> _peers = [];
    private readonly List<string> _events = [];
    private QvTcpClientManager _manager = null!;
    /// <summary>
    /// Runs after each delivered message has been recorded, whatever its kind; null adds nothing.
    /// </summary>
    private Action? _onMessage;

    public TcpTransportTests() => _listener.Start();

    private static byte Key => BuildKeys.Current.Scramble;

    /// <summary>
    /// Kept from the first read on, because a stopped listener reports the port 0 it was created
    /// with. The refused-connection test needs the real number after Stop.
    /// </summary>
    private int Port => field == 0 ? field = ((IPEndPoint)_listener.LocalEndpoint).Port : field;

    public override void Dispose()
    {
        World.Dispose();
        _peers.ForEach(peer => peer.Dispose());
        _listener.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Split_and_joined_frames_reach_their_readers_in_order_after_the_connection_itself()
    {
        Open();
        var peer = Accept();

        // With NoDelay set on the socket, single bytes may arrive one by one, so even the header
        // can come in pieces.
        foreach (var value in Bytes(10, 11, "reply"))
            peer.WriteByte(value);
        // Three frames in one write must be taken apart again. Main 0 with sub 2 goes to the push
        // reader and sub 3 to the request reader; the others go to the plain one.
        peer.Write([.. Bytes(0, 2, "push"), .. Bytes(0, 3, "request"), .. Bytes(5, 6, "other")]);
        Sync(peer);
        World.RunFrames();

        Assert.Equal(["connected", "read reply", "push push", "request request", "read other"], _events);
    }

    [Fact]
    public void A_heartbeat_is_answered_without_a_frame_being_run_and_sets_a_clock_that_loses_no_fractions()
    {
        Open();
        var peer = Accept();
        World.RunSeconds(1);
        Assert.Equal(0, _manager.ServerTime);

        // No frame is run between the heartbeat and its answer, so the client has to reply without
        // the frame loop.
        Assert.Equal("66a300020000010014000000000000006f776f68", Convert.ToHexStringLower(Sync(peer, 1718351234567)));
        // A frame lasts 6.94 ms here. A clock that cut each frame to 6 ms would lose 0.94 ms in
        // each of 1440 frames, about 1360 ms in ten seconds, far beyond the allowed 1 ms.
        World.FrameLength = 1.0 / 144;
        World.RunSeconds(10);

        Assert.InRange(_manager.ServerTime - 1718351234567, 9999, 10001);
        Assert.Equal(["connected"], _events);
    }

    [Theory]
    [InlineData("66000000000000000140010000000000", "数据包超长")]
    [InlineData("6600000000000b001000000000000000", "错误的数据包校验码:0计算结果:176")]
    [InlineData("66c3000000000100110000000000000078", "TCPReadCallBack err code : 4")]
    [InlineData("669b01000a000b00110000000000000021", "解压失败")]
    public void A_broken_frame_ends_the_connection_but_not_the_frames_before_it(string broken, string reason)
    {
        Open();
        var peer = Accept();

        peer.Write([.. Bytes(10, 11, "good"), .. Convert.FromHexString(broken)]);
        // The three events are the connection, the good frame and the loss; the reconnection comes
        // only after its delay of one second.
        WaitInRealTime(() => _events.Count == 3);
        // 0.9 seconds is still within the delay, so no caller may be waiting; 0.2 more passes it.
        World.RunSeconds(0.9);
        Assert.False(_listener.Pending());
        World.RunSeconds(0.2);

        // Sorted, because the loss may be reported before or after the good frame is delivered.
        Assert.Equal(["connected", "disconnected", "read good", "reconnected"], _events.Order());
        AssertLogged(reason);
        AssertLogged("1秒后重新连接");
    }

    [Fact]
    public void A_connection_that_falls_silent_is_given_up_and_made_anew()
    {
        Open();
        var peer = Accept();
        _manager.longestSilence = 1.2f; // Longer than any frame counts for.
        // Fifteen beats 100 ms apart span 1.5 seconds, more than the 1.2 allowed for silence, so
        // the connection lives on only if beats end the silence.
        for (int beats = 0; beats < 15; beats++, Thread.Sleep(100))
        {
            Sync(peer);
            World.RunFrames();
        }
        Assert.Equal(["connected"], _events);

        WaitInRealTime(() => _events.Contains("disconnected"));
        Assert.True(_manager.HasFallenSilent);
        World.RunSeconds(1.2);
        Assert.Equal(["connected", "disconnected", "reconnected"], _events);
        AssertLogged("has not been heard");
        AssertLogged("秒后重新连接");
    }

    [Fact]
    public void A_refused_connection_is_tried_every_second_and_the_first_success_counts_as_connected()
    {
        // Read before Stop, so that Open finds the number already kept.
        var port = Port;
        _listener.Stop();
        Open();
        // Attempts fail at once, after one second and after two, which makes three events by 2.5
        // seconds.
        World.RunSeconds(2.5);
        Assert.Equal(["disconnected", "disconnected", "disconnected"], _events);

        // One more event still comes after the switch is turned off, and then none for the rest of
        // the ten seconds.
        QvTcpClientManager.canReconnct = false;
        World.RunSeconds(10);
        Assert.Equal(4, _events.Count);

        using var revived = new TcpListener(IPAddress.Loopback, port);
        revived.Start();
        QvTcpClientManager.canReconnct = true;
        World.RunSeconds(1.6);
        Assert.Equal("connected", _events[^1]);
        // The revived listener closes when the method ends, before Dispose ends the World, so the
        // client must hang up first.
        _manager.DestroyThis();
        AssertLogged("连接发生错误");
        AssertLogged("秒后重新连接");
    }

    [Fact]
    public void An_attempt_that_gets_no_answer_fails_after_five_seconds()
    {
        // Only Linux leaves callers of a full queue waiting; other systems refuse them.
        if (!OperatingSystem.IsLinux())
            return;
        // The shortest queue is filled by the occupant, so the client's own call stays unanswered.
        _listener.Server.Listen(0);
        using var occupant = new TcpClient("127.0.0.1", Port);
        Open();
        World.ReleaseHolds();

        World.RunSeconds(4.9);
        Assert.Empty(_events);
        Assert.False(_manager.Send(10, 11, null));
        World.RunSeconds(0.2);

        Assert.Equal(["disconnected"], _events);
        AssertLogged("连接超时，大于5秒");
        AssertLogged("SendString： 未连接");
        AssertLogged("秒后重新连接");
    }

    [Fact]
    public void A_handler_that_hangs_up_and_connects_anew_hears_nothing_more_of_the_old_connection()
    {
        Open();
        var peer = Accept();
        // The second frame has already been read when the handler hangs up, so it must be dropped
        // rather than delivered. The last "connected" belongs to the new connection, which needs
        // no Accept: waiting in the listener's queue is enough.
        _onMessage = () =>
        {
            _manager.DestroyThis();
            Open();
        };

        peer.Write([.. Bytes(10, 11, "first"), .. Bytes(10, 11, "second")]);
        Sync(peer);
        World.RunFrames(2);

        Assert.Equal(["connected", "read first", "connected"], _events);
    }

    [Fact]
    public void A_slow_handler_does_not_keep_heartbeats_waiting()
    {
        Open();
        var peer = Accept();
        // Sync blocks the handler until the heartbeat is answered, so a client that read only
        // between handlers would run into the timeout. The callback is cleared at the end because
        // the push message would otherwise start it again.
        _onMessage = () =>
        {
            peer.Write(Bytes(0, 2, "meanwhile"));
            Sync(peer);
            _onMessage = null;
        };

        peer.Write(Bytes(10, 11, "slow"));

        WaitInRealTime(() => _events.Contains("push meanwhile"));
    }

    [Fact]
    public void Frames_of_the_main_thread_and_heartbeat_answers_never_interleave()
    {
        const int Count = 200;
        var message = System.Security.Cryptography.RandomNumberGenerator.GetHexString(60_000);
        Open();
        var peer = Accept();
        World.RunFrames();

        // Nobody reads until this loop ends, so Send must return although the peer takes nothing.
        for (var i = 0; i < Count; i++)
        {
            peer.Write(Bytes(0, 1, "1"));
            Assert.True(_manager.Send(10, 11, message));
        }

        var frames = Enumerable.Range(0, 2 * Count).Select(_ => Frame.Read(ReadFrame(peer), Key)).ToList();
        // The text comes back in quotes because the message travels as JSON. A stray byte inside a
        // frame would spoil its length or its text.
        Assert.Equal(Count, frames.Count(frame => frame.Text == $"\"{message}\""));
    }

    [Fact]
    public void Hanging_up_loses_no_frame_although_the_server_is_slow_and_still_talking()
    {
        const int Count = 200;
        var message = System.Security.Cryptography.RandomNumberGenerator.GetHexString(100_000);
        Open();
        var peer = Accept();
        World.RunFrames();
        for (var i = 0; i < Count; i++)
            _manager.Send(10, 11, message);

        _manager.DestroyThis();
        // Closing a socket with unread bytes can reset the connection and throw away data still on
        // its way. This late frame would provoke that if the client stopped reading too early.
        peer.Write(Bytes(0, 2, "too late"));

        for (var i = 0; i < Count; i++)
            ReadFrame(peer);
        // -1 is an orderly end of the stream, straight after the last frame.
        Assert.Equal(-1, peer.ReadByte());
    }

    /// <summary>
    /// A second call hands over the scene object of the former manager; the first one passes null.
    /// </summary>
    private void Open() => _manager = QvTcpClientManager.CreateTcpClient(_manager?.SceneObject, "TEST", "127.0.0.1", Port,
        () => _events.Add("connected"), () => _events.Add("disconnected"), () => _events.Add("reconnected"),
        Reader("read"), Reader("push"), Reader("request"));

    private QvTcpClientManager.CallBackTcpReadData Reader(string kind) => message =>
    {
        _events.Add($"{kind} {message.data}");
        _onMessage?.Invoke();
    };

    /// <summary>
    /// Blocks until the client calls. The timeout turns a missing answer into an exception instead
    /// of an endless wait, and the stream closes its socket when Dispose disposes it.
    /// </summary>
    private NetworkStream Accept()
    {
        var socket = _listener.AcceptSocket();
        socket.NoDelay = true;
        socket.ReceiveTimeout = Patience;
        _peers.Add(new NetworkStream(socket, ownsSocket: true));
        return _peers[^1];
    }

    private void WaitInRealTime(Func<bool> condition)
    {
        using (World.Hold(Patience / 1000))
            RunUntil(condition, World.FrameLength / 2);
    }

    private static byte[] Bytes(ushort main, ushort sub, string text) => new Frame(main, sub, text).ToBytes(Key);

    /// <summary>Sends a heartbeat and returns its answer, by which time the client has read all that came before.</summary>
    private static byte[] Sync(NetworkStream peer, long time = 1)
    {
        peer.Write(Bytes(0, 1, $"{time}"));
        return ReadFrame(peer);
    }

    /// <summary>
    /// The length in the header counts the header too, so the array grows to the whole frame and
    /// only the rest is read. A stream that ends too early throws.
    /// </summary>
    private static byte[] ReadFrame(NetworkStream peer)
    {
        var bytes = new byte[Frame.HeaderSize];
        peer.ReadExactly(bytes);
        Array.Resize(ref bytes, Frame.ReadLength(bytes));
        peer.ReadExactly(bytes.AsSpan(Frame.HeaderSize));
        return bytes;
    }
}
