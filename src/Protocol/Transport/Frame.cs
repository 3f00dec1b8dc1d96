using System.Buffers.Binary;
using System.Text;
using Encryptspace;
using static Arvenhold.Protocol.TcpDefine;

namespace Arvenhold.Protocol;

/// <summary>Bytes that are no frame. The stream they came from cannot be read any further.</summary>
public sealed class FrameException(string message) : Exception(message);

/// <summary>
/// One message on a TCP connection. Its 16 header bytes, little-endian: version, check byte, compression, scramble mode,
/// main command (2), sub command (2), length of the whole frame (4), reserved (4). The body follows.
/// </summary>
/// <param name="Text">Null when the body claimed to be compressed but held no zlib data, or too much.</param>
public readonly record struct Frame(ushort MainCmd, ushort SubCmd, string? Text)
{
    public const int HeaderSize = (int)TCP_HEADSIZE, MaxSize = (int)TCP_PACKAGE_SIZE;

    /// <summary>Fifty times a frame. Real messages shrink far less, but a forged one could inflate to 60 MB.</summary>
    public const int MaxTextBytes = 4 << 20;

    public bool IsHeartbeat => MainCmd == TCP_MAIN_CMD_KN && SubCmd == TCP_CMD_HEART;

    /// <summary>The frame's bytes, however many: the sender compares them with <see cref="MaxSize"/>.</summary>
    public byte[] ToBytes(byte key, CRYPTOTYPE mode = CRYPTOTYPE.CUSTOM_SYM_2)
    {
        var text = Text ?? "";
        var packed = text.Length > COMPRESS_SIZE ? ZlibCompress.CompressString(text) : null;
        var compress = packed != null && packed.Length <= text.Length;
        var body = compress ? packed! : text;

        var frame = new byte[HeaderSize + Encoding.UTF8.GetByteCount(body)];
        frame[0] = TCP_NET_VER;
        frame[2] = compress ? COMPRESSTYPE_ZIP : COMPRESSTYPE_NONE;
        frame[3] = (byte)mode;
        BinaryPrimitives.WriteUInt16LittleEndian(frame.AsSpan(4), MainCmd);
        BinaryPrimitives.WriteUInt16LittleEndian(frame.AsSpan(6), SubCmd);
        BinaryPrimitives.WriteUInt32LittleEndian(frame.AsSpan(8), (uint)frame.Length);
        Encoding.UTF8.GetBytes(body, frame.AsSpan(HeaderSize));
        Encrypt.Scramble(frame.AsSpan(HeaderSize), mode, key);
        frame[1] = CheckByte(frame);
        return frame;
    }

    public static bool IsCompressed(ReadOnlySpan<byte> frame) => frame[2] == COMPRESSTYPE_ZIP;

    /// <summary>The length of the frame that starts with this header.</summary>
    /// <exception cref="FrameException">The length or the version is impossible.</exception>
    public static int ReadLength(ReadOnlySpan<byte> header)
    {
        var length = BinaryPrimitives.ReadUInt32LittleEndian(header[8..]);
        if (length > MaxSize)
            throw new FrameException($"数据包超长， 接收到包大小：{length}");
        if (length < HeaderSize)
            throw new FrameException($"数据包非法，比包头还小，接收到包大小：{length}");
        if (header[0] != TCP_NET_VER)
            throw new FrameException($"数据包版本错误，接收到包版本：{header[0]}");
        return (int)length;
    }

    /// <summary>Reads one whole frame, unscrambling its body in place.</summary>
    /// <exception cref="FrameException">The check byte is wrong, or a compressed body is not Base64.</exception>
    public static Frame Read(Span<byte> frame, byte key)
    {
        var check = CheckByte(frame);
        if (check != frame[1])
            throw new FrameException($"错误的数据包校验码:{frame[1]}计算结果:{check}");

        Encrypt.Scramble(frame[HeaderSize..], (CRYPTOTYPE)frame[3], key);
        var text = Encoding.UTF8.GetString(frame[HeaderSize..]);
        return new Frame(BinaryPrimitives.ReadUInt16LittleEndian(frame[4..]), BinaryPrimitives.ReadUInt16LittleEndian(frame[6..]),
            IsCompressed(frame) ? Decompress(text) : text);
    }

    /// <summary>0xAB XOR everything behind the check byte itself, as it travels.</summary>
    public static byte CheckByte(ReadOnlySpan<byte> frame)
    {
        byte check = 0xAB;
        foreach (var value in frame[2..])
            check ^= value;
        return check;
    }

    private static string? Decompress(string text)
    {
        try
        {
            return ZlibCompress.DecompressString(text, MaxTextBytes);
        }
        catch (FormatException error)
        {
            throw new FrameException($"error！ 解压失败！错误消息： {error}");
        }
    }
}
