using System.Globalization;
using System.Net.Sockets;

namespace Arvenhold.Client.Net;

public sealed partial class QvTcpClient
{
    private const int ReadSize = 1024;

    // Between reads it holds less than one frame, so a read always fits.
    private readonly byte[] _recvBuffer = new byte[5 * Frame.MaxSize];
    private int _recvSize;

    public TcpDefine.CRYPTOTYPE sendCryptType = TcpDefine.CRYPTOTYPE.CUSTOM_SYM_2;

    /// <summary>
    /// Frames a message value and starts writing it, from any thread. A frame that is too long gives false and leaves the
    /// connection up; any other failure ends the connection.
    /// </summary>
    public bool QvBeginSend(ushort mainCmd, ushort subCmd, object? msg)
    {
        Attempt? attempt;
        lock (_lock)
            attempt = _attempt;
        if (attempt is { IsConnected: true })
            return Send(attempt, mainCmd, subCmd, msg);

        const string NotWritable = "QvBeginSend: 不满足条件：workStream != null && workStream.CanWrite";
        if (attempt == null)
            Log.Error(NotWritable);
        else
            safeDisconnected(attempt, NotWritable);
        return false;
    }

    private bool Send(Attempt attempt, ushort mainCmd, ushort subCmd, object? msg)
    {
        try
        {
            var json = MessageJson.Write(msg);
            var frame = new Frame(mainCmd, subCmd, json).ToBytes(BuildKeys.Current.Scramble, sendCryptType);
            if (json.Length > TcpDefine.COMPRESS_SIZE && !Frame.IsCompressed(frame))
                Log.Error($"警告：压缩后比原字符串还长，使用原字符串，不压缩！原字符串：{MessageSummary.Of(json, msg)}");
            if (frame.Length > Frame.MaxSize)
            {
                Log.Error($"error! 发送数据超长， 长度:{frame.Length}");
                return false;
            }

            lock (_lock)
            {
                attempt.LastWrite = WriteAfter(attempt.LastWrite, attempt, frame);
                attempt.Sent++;
            }
            return true;
        }
        catch (Exception error)
        {
            safeDisconnected(attempt, "QvBeginSend: " + error.Message);
            return false;
        }
    }

    /// <summary>Each write waits for the one before, so frames of two threads never interleave.</summary>
    private async Task WriteAfter(Task previous, Attempt attempt, ReadOnlyMemory<byte> frame)
    {
        await previous.ConfigureAwait(false);
        try
        {
            while (!frame.IsEmpty)
                frame = frame[await attempt.Socket!.SendAsync(frame).ConfigureAwait(false)..];
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The pending read meets the same end and reports it.
            if (Volatile.Read(ref _attempt) == attempt)
                Log.Error("TCPWriteCallBack err code : 0");
        }
    }

    private async Task ReadUntilEnd(Attempt attempt)
    {
        var buffer = new byte[ReadSize];
        var frames = new List<Frame>();
        try
        {
            while (await attempt.Socket!.ReceiveAsync(buffer.AsMemory()) is > 0 and var count)
                TakeBytes(attempt, buffer.AsSpan(0, count), frames);
            safeDisconnected(attempt, "TCPReadCallBack err code : 3");
        }
        catch (Exception error)
        {
            safeDisconnected(attempt, error is FrameException ? error.Message : "TCPReadCallBack err code : 4, " + error.Message);
        }
    }

    private void TakeBytes(Attempt attempt, ReadOnlySpan<byte> bytes, List<Frame> frames)
    {
        var tick = 0;
        try
        {
            lock (_lock)
            {
                if (_attempt != attempt)
                    return;
                tick = ZrUtils.Tick;
                CutFrames(bytes, frames);
            }
        }
        finally
        {
            // The whole frames in front of a broken one still count.
            foreach (var frame in frames)
                Deliver(attempt, frame, tick);
            Interlocked.Add(ref attempt.Received, frames.Count);
            frames.Clear();
        }
    }

    private void CutFrames(ReadOnlySpan<byte> bytes, List<Frame> frames)
    {
        bytes.CopyTo(_recvBuffer.AsSpan(_recvSize));
        var unread = _recvBuffer.AsSpan(0, _recvSize += bytes.Length);
        while (unread.Length >= Frame.HeaderSize && Frame.ReadLength(unread) is var length && length <= unread.Length)
        {
            frames.Add(Frame.Read(unread[..length], BuildKeys.Current.Scramble));
            unread = unread[length..];
        }
        if (unread.Length < _recvSize)
            unread.CopyTo(_recvBuffer);
        _recvSize = unread.Length;
    }

    private void Deliver(Attempt attempt, Frame frame, int tick)
    {
        if (!frame.IsHeartbeat)
        {
            attempt.ReportRead(new TcpReadData(frame.MainCmd, frame.SubCmd, frame.Text, tick));
            return;
        }

        Interlocked.Exchange(ref _serverTime, long.Parse(frame.Text ?? "", CultureInfo.InvariantCulture));
        Log.Info("收到心跳包，发送反馈心跳包...");
        Send(attempt, TcpDefine.TCP_MAIN_CMD_KN, TcpDefine.TCP_CMD_HEART, null);
    }
}
