using System.Security.Cryptography;
using System.Text;

namespace Arvenhold.Client.Core;

/// <summary>Ciphers, digests and encodings for stored files and for scripts. Safe on any thread.</summary>
public static class ZrUtilEncrypt
{
    private static readonly byte[] ZeroVector = new byte[8];

    /// <summary>The build's DES key, which is its initialisation vector too.</summary>
    public static byte[] Keys => BuildKeys.Current.Des;

    private static byte[] _zrEncryptKeys => BuildKeys.Current.TextScrambler;

    public static byte[] DESEncrypt(byte[] rscBytes)
    {
        using var des = CreateDes();
        return des.EncryptCbc(rscBytes, Keys);
    }

    /// <exception cref="CryptographicException">The data is damaged or was enciphered with another key.</exception>
    public static byte[] DESDecrypt(byte[] encryptBytes)
    {
        using var des = CreateDes();
        return des.DecryptCbc(encryptBytes, Keys);
    }

    public static void DESEncrypt(Stream input, Stream output)
    {
        using var des = CreateDes();
        Transform(input, output, des.CreateEncryptor());
    }

    public static void DESDecrypt(Stream input, Stream output)
    {
        using var des = CreateDes();
        Transform(input, output, des.CreateDecryptor());
    }

    /// <summary>
    /// Triple DES of an ASCII text, as Base64. The key has 16 or 24 characters; any other throws.
    /// For scripts only.
    /// </summary>
    public static string DES3Encrypt(string data, string key)
    {
        using var des = CreateTripleDes(key);
        return Convert.ToBase64String(des.EncryptCbc(Encoding.ASCII.GetBytes(data), ZeroVector));
    }

    /// <summary>The empty text on any failure. For scripts only.</summary>
    public static string DES3Decrypt(string data, string key)
    {
        try
        {
            using var des = CreateTripleDes(key);
            return Encoding.ASCII.GetString(des.DecryptCbc(Convert.FromBase64String(data), ZeroVector));
        }
        catch (Exception error) when (error is FormatException or CryptographicException or ArgumentException)
        {
            return "";
        }
    }

    /// <summary>32 lower-case hexadecimal digits.</summary>
    public static string MD5Encrypt(string input) => MD5Encrypt(input, Encoding.UTF8);

    public static string MD5Encrypt(string input, Encoding encode) =>
        Convert.ToHexStringLower(MD5.HashData(encode.GetBytes(input)));

    public static string MD5Encrypt(Stream stream) => Convert.ToHexStringLower(MD5.HashData(stream));

    /// <summary>The middle eight bytes of the digest as 16 upper-case digits. For scripts only.</summary>
    public static string MD5Encrypt16(string input, Encoding encode) =>
        Convert.ToHexString(MD5.HashData(encode.GetBytes(input)), 4, 8);

    public static string Base64Encrypt(string input) => Base64Encrypt(input, Encoding.UTF8);

    public static string Base64Encrypt(string input, Encoding encode) => Convert.ToBase64String(encode.GetBytes(input));

    public static string Base64Decrypt(string input) => Base64Decrypt(input, Encoding.UTF8);

    public static string Base64Decrypt(string input, Encoding encode) => encode.GetString(Convert.FromBase64String(input));

    /// <summary>Hides a text from a casual look, no more. Null and the empty text stay as they are. For scripts only.</summary>
    public static string? ZrEncrypt(string? input) =>
        string.IsNullOrEmpty(input) ? input : Convert.ToBase64String(Scramble(Encoding.UTF8.GetBytes(input)));

    /// <summary>For scripts only.</summary>
    public static string? ZrDecrypt(string? input) =>
        string.IsNullOrEmpty(input) ? input : Encoding.UTF8.GetString(Scramble(Convert.FromBase64String(input)));

    private static byte[] Scramble(byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] ^= _zrEncryptKeys[i % _zrEncryptKeys.Length];
        return bytes;
    }

    private static DES CreateDes()
    {
        var des = DES.Create();
        des.Key = Keys;
        des.IV = Keys;
        return des;
    }

    // Not every platform takes a two-part key; K1 K2 K1 is the same cipher spelt out.
    private static TripleDES CreateTripleDes(string key)
    {
        var bytes = Encoding.ASCII.GetBytes(key);
        var des = TripleDES.Create();
        des.Key = bytes.Length == 16 ? [.. bytes, .. bytes[..8]] : bytes;
        return des;
    }

    private static void Transform(Stream input, Stream output, ICryptoTransform cipher)
    {
        using (cipher)
        using (var stream = new CryptoStream(output, cipher, CryptoStreamMode.Write, leaveOpen: true))
            input.CopyTo(stream, 4096);
    }
}
