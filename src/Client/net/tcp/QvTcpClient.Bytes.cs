using System.Buffers.Binary;
using Encryptspace;

namespace Arvenhold.Client.Net;

// The pieces of the frame format. For scripts only.
public sealed partial class QvTcpClient
{
    public static void WriteBytesLE(byte[] buffer, int offset, byte value) => buffer[offset] = value;

    public static void WriteBytesLE(byte[] buffer, int offset, ushort value) =>
        BinaryPrimitives.WriteUInt16LittleEndian(buffer.AsSpan(offset), value);

    public static void WriteBytesLE(byte[] buffer, int offset, uint value) =>
        BinaryPrimitives.WriteUInt32LittleEndian(buffer.AsSpan(offset), value);

    public static void WriteBytesLE(byte[] buffer, int offset, byte[] value) => value.CopyTo(buffer, offset);

    public static byte ReadUInt8LE(byte[] buffer, int offset) => buffer[offset];

    public static ushort ReadUInt16LE(byte[] buffer, int offset) =>
        BinaryPrimitives.ReadUInt16LittleEndian(buffer.AsSpan(offset));

    public static uint ReadUInt32LE(byte[] buffer, int offset) =>
        BinaryPrimitives.ReadUInt32LittleEndian(buffer.AsSpan(offset));

    public static byte computeCheckCode(byte[] buffer, uint length) => Frame.CheckByte(buffer.AsSpan(0, (int)length));

    public static byte[] EncryptoPacket(byte[] buffer, uint length, TcpDefine.CRYPTOTYPE cryptoType) => cryptoType switch
    {
        TcpDefine.CRYPTOTYPE.CUSTOM_SYM_1 => Encrypt.customSym1(buffer, length, BuildKeys.Current.Scramble),
        TcpDefine.CRYPTOTYPE.CUSTOM_SYM_2 => Encrypt.customSym2(buffer, length, BuildKeys.Current.Scramble),
        _ => buffer,
    };

    public static byte[] DecryptoPacket(byte[] buffer, uint length, TcpDefine.CRYPTOTYPE cryptoType) =>
        EncryptoPacket(buffer, length, cryptoType);
}
