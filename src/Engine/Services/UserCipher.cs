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

    public static byte[] Encipher(byte[] plain)
    {
        if (OperatingSystem.IsWindows())
            return ProtectedData.Protect(plain, null, DataProtectionScope.CurrentUser);

        byte[] result = new byte[HeadSize + plain.Length];
        Span<byte> nonce = result.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(ReadKey() ?? MakeKey(), TagSize);
        cipher.Encrypt(nonce, plain, result.AsSpan(HeadSize), result.AsSpan(NonceSize, TagSize));
        return result;
    }

    /// <exception cref="CryptographicException">The bytes were changed, or belong to another key.</exception>
    public static byte[] Decipher(byte[] enciphered)
    {
        if (OperatingSystem.IsWindows())
            return ProtectedData.Unprotect(enciphered, null, DataProtectionScope.CurrentUser);

        if (enciphered.Length < HeadSize)
            throw new CryptographicException("The file is cut short.");

        byte[] plain = new byte[enciphered.Length - HeadSize];
        using var cipher = new AesGcm(ReadKey() ?? throw new CryptographicException("The key is gone."), TagSize);
        Span<byte> bytes = enciphered;
        cipher.Decrypt(bytes[..NonceSize], bytes[HeadSize..], bytes[NonceSize..HeadSize], plain);
        return plain;
    }

    private static byte[]? ReadKey()
    {
        string path = Path.Combine(DataFolder.Root, KeyFile);
        return DataFolder.ReadKept(path, bytes => bytes.Length == KeySize) is { Length: KeySize } key ? key : null;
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
