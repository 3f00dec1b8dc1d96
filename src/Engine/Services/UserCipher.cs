using System.Security.Cryptography;

namespace Arvenhold.Engine;

/// <summary>
/// Enciphers for the user who runs the game. Windows keeps the key in its own store; elsewhere it is a random key in a
/// folder of its own that only this user may open.
/// </summary>
internal static class UserCipher
{
    internal const string KeyFile = ".keys/protected.key";

    private const int KeySize = 32;
    private const int NonceSize = 12;
    private const int TagSize = 16;
    private const int HeadSize = NonceSize + TagSize;

    private static string KeyPath => Path.Combine(DataFolder.Root, KeyFile);

    public static byte[] Encipher(byte[] plain)
    {
        if (OperatingSystem.IsWindows())
            return ProtectedData.Protect(plain, null, DataProtectionScope.CurrentUser);

        byte[] result = new byte[HeadSize + plain.Length];
        Span<byte> nonce = result.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        byte[] key = DataFolder.ReadKept(KeyPath, bytes => bytes.Length == KeySize ? bytes : null) ?? MakeKey();
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(nonce, plain, result.AsSpan(HeadSize), result.AsSpan(NonceSize, TagSize));
        return result;
    }

    /// <summary>Null when the bytes were changed, or belong to a key that is gone.</summary>
    public static byte[]? Decipher(byte[] enciphered)
    {
        if (!OperatingSystem.IsWindows())
            return enciphered.Length < HeadSize ? null : DataFolder.ReadKept(KeyPath, key => Decipher(enciphered, key));
        try
        {
            return ProtectedData.Unprotect(enciphered, null, DataProtectionScope.CurrentUser);
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    /// <summary>The next value gets a new key.</summary>
    public static void SetKeyAside() => DataFolder.SetAside(KeyPath);

    /// <summary>A key proves itself by what it opens: one with a changed byte looks like any other.</summary>
    private static byte[]? Decipher(byte[] enciphered, byte[] key)
    {
        if (key.Length != KeySize)
            return null;
        byte[] plain = new byte[enciphered.Length - HeadSize];
        using var cipher = new AesGcm(key, TagSize);
        Span<byte> bytes = enciphered;
        try
        {
            cipher.Decrypt(bytes[..NonceSize], bytes[HeadSize..], bytes[NonceSize..HeadSize], plain);
            return plain;
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    private static byte[] MakeKey()
    {
        string path = DataFolder.PathOf(KeyFile);
        if (!OperatingSystem.IsWindows())
        {
            const UnixFileMode ownerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
            File.SetUnixFileMode(Path.GetDirectoryName(path)!, ownerOnly);
        }

        byte[] key = RandomNumberGenerator.GetBytes(KeySize);
        DataFolder.Keep(path, stream => stream.Write(key), isSecret: true);
        return key;
    }
}
