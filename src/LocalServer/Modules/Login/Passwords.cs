using System.Security.Cryptography;
using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>The game's own accounts: names, whose case does not count, with salted slow hashes of their passwords.</summary>
public sealed class Passwords
{
    /// <summary>Kept with each hash, so that it can be raised without locking anybody out.</summary>
    private const int Rounds = 210_000;
    private const int SaltBytes = 16, HashBytes = 32;

    private sealed record Stored(byte[] Salt, int Rounds, byte[] Hash);

    /// <summary>Checked in place of an unknown account, so that the time taken does not tell which names exist.</summary>
    private static readonly Stored Nobody = new(new byte[SaltBytes], Rounds, []);

    private readonly Database _db;

    public Passwords(Database db)
    {
        _db = db;
        db.Migrate("passwords", """
            CREATE TABLE passwords (
                username TEXT PRIMARY KEY COLLATE NOCASE, salt BLOB NOT NULL, rounds INTEGER NOT NULL, hash BLOB NOT NULL)
            """);
    }

    public bool Exists(string username) => Find(username) != null;

    /// <summary>Makes the account, or replaces its password.</summary>
    public void Set(string username, string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltBytes);
        _db.Execute($"REPLACE INTO passwords VALUES ({username}, {salt}, {Rounds}, {HashOf(password, salt, Rounds)})");
    }

    public bool Match(string username, string password)
    {
        var stored = Find(username) ?? Nobody;
        return CryptographicOperations.FixedTimeEquals(HashOf(password, stored.Salt, stored.Rounds), stored.Hash);
    }

    // Encoded here: the overload that takes a text throws at half a surrogate pair.
    private static byte[] HashOf(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, rounds, HashAlgorithmName.SHA512, HashBytes);

    private Stored? Find(string username) => _db.First($"SELECT * FROM passwords WHERE username = {username}",
        row => new Stored(row.Bytes("salt"), row.Int("rounds"), row.Bytes("hash")));
}
