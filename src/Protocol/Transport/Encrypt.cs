using System.Text;
using Arvenhold.Protocol;

namespace Encryptspace;

/// <summary>The scrambling of frame bodies. Each mode is its own inverse; neither keeps a secret.</summary>
public static class Encrypt
{
    /// <summary>A copy with every byte XOR the key.</summary>
    public static byte[] customSym1(byte[] data, uint length, byte key) =>
        Scrambled(data, length, TcpDefine.CRYPTOTYPE.CUSTOM_SYM_1, key);

    /// <summary>A copy with every byte XOR a key that climbs to 254 and goes on at 1.</summary>
    public static byte[] customSym2(byte[] data, uint length, byte key) =>
        Scrambled(data, length, TcpDefine.CRYPTOTYPE.CUSTOM_SYM_2, key);

    /// <summary>The text's ASCII codes, each raised by the build's offset.</summary>
    public static byte[] encrypt(string s) =>
        [.. Encoding.ASCII.GetBytes(s).Select(code => (byte)(code + BuildKeys.Current.AsciiOffset))];

    /// <summary>Scrambles in place; an unknown mode changes nothing.</summary>
    public static void Scramble(Span<byte> bytes, TcpDefine.CRYPTOTYPE mode, byte key)
    {
        if (mode is not (TcpDefine.CRYPTOTYPE.CUSTOM_SYM_1 or TcpDefine.CRYPTOTYPE.CUSTOM_SYM_2))
            return;
        foreach (ref var value in bytes)
        {
            value ^= key;
            if (mode == TcpDefine.CRYPTOTYPE.CUSTOM_SYM_2)
                key = (byte)(key <= 253 ? key + 1 : 1);
        }
    }

    private static byte[] Scrambled(byte[] data, uint length, TcpDefine.CRYPTOTYPE mode, byte key)
    {
        var copy = data[..(int)length];
        Scramble(copy, mode, key);
        return copy;
    }
}
