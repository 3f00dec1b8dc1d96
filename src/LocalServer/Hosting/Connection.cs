/*
 * Carries one client's frames over TCP in both directions. Run queues the first heartbeat, starts
 * the writing loop and then reads; each frame cut from the input is dispatched before the next one
 * is looked at. Send only queues bytes, so its caller does not wait for the socket, and a single
 * loop writes them in queue order. Drop clears the open flag and aborts the transport, after which
 * Run completes the queue and waits for the writer to end.
 */
using System.Buffers;
using System.Net;
using System.Threading.Channels;
using Microsoft.AspNetCore.Connections;

namespace Arvenhold.LocalServer;

/// <summary>One client's TCP connection. Its calls run in the order they came.</summary>
internal sealed class Connection(ConnectionContext context, GameServer server, Func<Call, Task> whenReplyIsDue) : IPeer
{
    /// <summary>
    /// Counted in beats, not in time, by whole division: a quotient of 3 lets three beats go
    /// unanswered, and the fourth drops the client.
    /// </summary>
    private const int MaxUnansweredHeartbeats = TcpDefine.TCP_HEART_TIMEOUT / TcpDefine.TCP_HEART_INTERVAL;
    /// <summary>
    /// 16 MiB, including the frame being written, as its bytes are subtracted only after the write.
    /// </summary>
    private const int MaxUnsentBytes = 16 << 20;

    private readonly Channel<byte[]> _outgoing = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    private readonly Router _router = server.Get<Router>();
    private readonly CallTurns _turns = server.Get<CallTurns>();
    private readonly Switches _switches = server.Get<Switches>();
    private readonly TimeProvider _time = server.Get<TimeProvider>();
    private int _unansweredHeartbeats;
    private readonly int _port = (context.RemoteEndPoint as IPEndPoint)?.Port ?? 0;
    private long _unsentBytes, _sent, _received;
    private volatile bool _isOpen = true;
    /// <summary>
    /// Once true it stays true, and from then on packed frames take ordinary turns.
    /// </summary>
    private bool _hasProvenUser;

    public bool IsOpen => _isOpen;

    public Traffic Traffic => new(_port, Volatile.Read(ref _sent), Volatile.Read(ref _received));

    public bool Send(Frame frame)
    {
        if (_switches.Tamper is { } tamper && !frame.IsHeartbeat)
            frame = frame with { Text = tamper(frame.Text!) };
        var bytes = frame.ToBytes(BuildKeys.Current.Scramble);
        if (bytes.Length > Frame.MaxSize)
        {
            server.Options.LogError($"A message of {bytes.Length} bytes does not fit a frame and was not sent.");
            return false;
        }

        // A client that keeps asking and never reads must not fill the server's memory.
        if (Interlocked.Add(ref _unsentBytes, bytes.Length) > MaxUnsentBytes)
            Drop();
        else if (_outgoing.Writer.TryWrite(bytes))
            Interlocked.Increment(ref _sent);
        // True also for a frame just lost to a drop or a completed queue. False means too long,
        // which SendWhenDue answers with a short refusal instead.
        return true;
    }

    public void Drop()
    {
        _isOpen = false;
        context.Abort();
    }

    public async Task Run()
    {
        // The first heartbeat goes ahead of any reply: a client has no server time without it.
        SendHeartbeat();
        var interval = server.Options.HeartbeatInterval;
        // Disposed only after the finally block, so a beat may still come once the queue is
        // completed; TryWrite then refuses it.
        await using var heartbeats = new Timer(_ => SendHeartbeat(), null, interval, interval);
        var writing = WriteFrames();
        try
        {
            await ReadFrames();
        }
        catch (FrameException error)
        {
            server.Options.Log($"A connection sent something that is no frame and was closed: {error.Message}");
        }
        catch (Exception error) when (error is IOException or OperationCanceledException or ObjectDisposedException)
        {
            // The client is gone, or the server is stopping.
        }
        finally
        {
            Drop();
            // Ends the writer's wait on an empty queue; without it the next await would hang.
            _outgoing.Writer.Complete();
            await writing;
        }
    }

    private void SendHeartbeat()
    {
        var now = _time.GetUtcNow().ToUnixTimeMilliseconds();
        // The count goes up before the beat is sent, and a heartbeat from the client sets it back
        // to 0 in Receive.
        if (Interlocked.Increment(ref _unansweredHeartbeats) > MaxUnansweredHeartbeats)
            Drop();
        else
            Send(new Frame(TcpDefine.TCP_MAIN_CMD_KN, TcpDefine.TCP_CMD_HEART, ValueText.Of(now)));
    }

    private async Task WriteFrames()
    {
        await foreach (var bytes in _outgoing.Reader.ReadAllAsync())
        {
            if (!IsOpen)
                return;
            await context.Transport.Output.WriteAsync(bytes);
            Interlocked.Add(ref _unsentBytes, -bytes.Length);
        }
    }

    private async Task ReadFrames()
    {
        var input = context.Transport.Input;
        while (true)
        {
            var read = await input.ReadAsync();
            var unread = read.Buffer;
            while (IsOpen && TryCutFrame(ref unread, out byte[] frame))
                await Receive(frame);
            // What was cut is consumed and the rest marked as examined. Of one and a half frames
            // the half stays, and the next read waits for more bytes instead of returning the same
            // half at once.
            input.AdvanceTo(unread.Start, unread.End);
            if (read.IsCompleted)
                return;
        }
    }

    private static bool TryCutFrame(ref ReadOnlySequence<byte> bytes, out byte[] frame)
    {
        frame = [];
        if (bytes.Length < Frame.HeaderSize)
            return false;
        var length = Frame.ReadLength(bytes.Slice(0, Frame.HeaderSize).ToArray());
        if (bytes.Length < length)
            return false;
        frame = bytes.Slice(0, length).ToArray();
        bytes = bytes.Slice(length);
        return true;
    }

    private async ValueTask Receive(byte[] bytes)
    {
        // Unfolded, it may be fifty times as long. Anybody can send that, so a stranger's takes its turn before.
        bool isStrangersPack = !_hasProvenUser && Frame.IsCompressed(bytes);
        using var early = isStrangersPack ? await _turns.Take(isSlow: true) : default;
        var frame = Frame.Read(bytes, BuildKeys.Current.Scramble);
        if (frame.IsHeartbeat)
            Volatile.Write(ref _unansweredHeartbeats, 0);
        else if (MessageJson.TryRead(frame.Text, out var value) && value is MessageMap envelope)
        {
            // A stranger's pack already holds a slow turn until this method ends. With 4
            // processors there is just one such turn, so taking a second here could wait for
            // itself for ever.
            using (isStrangersPack ? default : await _turns.Take(_router.IsSlow(envelope)))
                _router.Dispatch(envelope, this, (call, reply) => _ = SendWhenDue(call, reply));
        }
        else
            server.Options.Log($"A frame ({frame.MainCmd}, {frame.SubCmd}) held no envelope and was ignored.");
        Interlocked.Increment(ref _received);
    }

    private async Task SendWhenDue(Call call, Reply reply)
    {
        _hasProvenUser |= call.IsLoggedIn;
        if (!call.NeedsReply)
            return;
        // Receive does not await this method, so reading goes on meanwhile, and a reply with a
        // shorter wait may overtake an earlier one.
        await whenReplyIsDue(call);

        // A reply that comes too late for this connection follows its user to the next one.
        if (!IsOpen && call.VerifiedSession is { } session)
            session.Send(PeerMessages.Reply(reply));
        else if (!Send(PeerMessages.Reply(reply)))
            Send(PeerMessages.Reply(Reply.Refused(call, $"{Refusal.ServerFault}: the reply of {call.Route} is too long")));
    }
}
