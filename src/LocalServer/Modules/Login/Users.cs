using System.Security.Cryptography;

namespace Arvenhold.LocalServer;

/// <summary>An account at a login channel. The case of its id does not count.</summary>
/// <param name="Type">The channel's name.</param>
public sealed record Account(string Type, string Id)
{
    /// <summary>The channel of the game's own accounts.</summary>
    public const string Origin = "Origin";

    public bool IsNamedBy(Node data) =>
        data.Text("accountType") == Type && string.Equals(data.Text("accountId"), Id, StringComparison.OrdinalIgnoreCase);
}

/// <summary>Which user each account logs in as. A user has the account that it began with, and those bound later.</summary>
[Table("users", """
    CREATE TABLE user_accounts (
        type TEXT NOT NULL, id TEXT NOT NULL COLLATE NOCASE, uid TEXT NOT NULL, linked_at INTEGER NOT NULL,
        PRIMARY KEY (type, id));
    CREATE INDEX user_accounts_by_uid ON user_accounts (uid)
    """)]
public sealed class Users(Database db, TimeProvider time)
{
    private const int UidLength = 24;

    public string? UidOf(Account account) =>
        db.Scalar<string>($"SELECT uid FROM user_accounts WHERE type = {account.Type} AND id = {account.Id}");

    /// <summary>Makes a user for an account that has none, and returns its id.</summary>
    public string Create(Account account)
    {
        var uid = RandomNumberGenerator.GetHexString(UidLength, lowercase: true);
        Link(account, uid);
        return uid;
    }

    public void Link(Account account, string uid) =>
        db.Execute($"INSERT INTO user_accounts VALUES ({account.Type}, {account.Id}, {uid}, {time.GetUtcNow()})");

    public void Unlink(Account account) =>
        db.Execute($"DELETE FROM user_accounts WHERE type = {account.Type} AND id = {account.Id}");

    public List<(Account Account, DateTimeOffset LinkedAt)> AccountsOf(string uid) => db.Query(
        $"SELECT * FROM user_accounts WHERE uid = {uid} ORDER BY rowid",
        row => (new Account(row.Text("type"), row.Text("id")), row.Time("linked_at")));
}
