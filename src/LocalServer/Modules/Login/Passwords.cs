using System.Security.Cryptography;
using System.Text;

namespace Arvenhold.LocalServer;

public sealed record PasswordHash(byte[] Salt, int Rounds, byte[] Hash);

/// <summary>The game's own accounts: names, whose case does not count, with salted slow hashes of their passwords.</summary>
[Table("passwords", """
    CREATE TABLE passwords (
        username TEXT PRIMARY KEY COLLATE NOCASE, salt BLOB NOT NULL, rounds INTEGER NOT NULL, hash BLOB NOT NULL)
    """)]
public sealed class Passwords(Database db)
{
    /// <summary>Kept with each hash, so that it can be raised without locking anybody out.</summary>
    private const int Rounds = 210_000;
    private const int SaltBytes = 16, HashBytes = 32;

    /// <summary>Checked in place of an unknown account, so that the time taken does not tell which names exist.</summary>
    private static readonly PasswordHash Nobody = new(new byte[SaltBytes], Rounds, []);

    public bool Exists(string username) => Find(username) != null;

    /// <summary>Slow, so it is done before the server is locked.</summary>
    /// <param name="like">Whose salt to use, to compare with it; without it, a new one.</param>
    public static PasswordHash Hash(string password, PasswordHash? like = null)
    {
        var (salt, rounds) = (like?.Salt ?? RandomNumberGenerator.GetBytes(SaltBytes), like?.Rounds ?? Rounds);
        return new(salt, rounds, HashOf(password, salt, rounds));
    }

    /// <summary>Makes the account, or replaces its password.</summary>
    public void Set(string username, PasswordHash hash) =>
        db.Execute($"REPLACE INTO passwords VALUES ({username}, {hash.Salt}, {hash.Rounds}, {hash.Hash})");

    /// <summary>Takes the name for an account that no password opens.</summary>
    public void Reserve(string username) => Set(username, Nobody with { Hash = RandomNumberGenerator.GetBytes(HashBytes) });

    public void Remove(string username) => db.Execute($"DELETE FROM passwords WHERE username = {username}");

    public PasswordHash Of(string username) => Find(username) ?? Nobody;

    public bool Match(string username, PasswordHash? given) =>
        CryptographicOperations.FixedTimeEquals(given?.Hash ?? [0], Of(username).Hash);

    // Encoded here: the overload that takes a text throws at half a surrogate pair.
    private static byte[] HashOf(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, rounds, HashAlgorithmName.SHA512, HashBytes);

    private PasswordHash? Find(string username) => db.First($"SELECT * FROM passwords WHERE username = {username}",
        row => new PasswordHash(row.Bytes("salt"), row.Int("rounds"), row.Bytes("hash")));
}
