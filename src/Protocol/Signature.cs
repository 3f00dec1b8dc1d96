using System.Security.Cryptography;

namespace Arvenhold.Protocol;

/// <summary>Detached signatures over what the client downloads and runs: ECDSA on P-256 with SHA-256, as Base64.</summary>
public static class Signature
{
    public static string Sign(ReadOnlySpan<byte> data, ECDsa privateKey) =>
        Convert.ToBase64String(privateKey.SignData(data, HashAlgorithmName.SHA256));

    /// <summary>False also for a missing or malformed signature or key.</summary>
    /// <param name="publicKey">Base64 of the key's SubjectPublicKeyInfo.</param>
    public static bool Verify(ReadOnlySpan<byte> data, string? signature, string publicKey)
    {
        try
        {
            using var key = ECDsa.Create();
            key.ImportSubjectPublicKeyInfo(Convert.FromBase64String(publicKey), out _);
            return key.VerifyData(data, Convert.FromBase64String(signature ?? ""), HashAlgorithmName.SHA256);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return false;
        }
    }
}
