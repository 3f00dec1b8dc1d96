using System.Security.Cryptography;
using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>What the account service knows of an account, beside its password.</summary>
/// <param name="Age">Null until the real-name check, of which nothing else is kept.</param>
/// <param name="DeletedAt">When it goes, if its owner has asked for that.</param>
public sealed record ServiceAccount(string Name, bool IsGuest, string Address, int? Age, DateTimeOffset? DeletedAt)
{
    public string Phone => Address.Contains('@') ? "" : Address;

    public string Email => Address.Contains('@') ? Address : "";
}

/// <summary>
/// The account service's accounts, and which devices have logged in to them. They are the game's own accounts, with the same
/// names and <see cref="Passwords"/>. A device is known by a secret key that it sends along, of which only a hash is kept.
/// </summary>
[Table("service_accounts", """
    CREATE TABLE service_accounts (
        name TEXT PRIMARY KEY COLLATE NOCASE, is_guest INTEGER NOT NULL, address TEXT NOT NULL DEFAULT '', age INTEGER,
        deleted_at INTEGER);
    CREATE TABLE service_logins (
        device BLOB NOT NULL, name TEXT NOT NULL COLLATE NOCASE REFERENCES service_accounts ON DELETE CASCADE,
        PRIMARY KEY (device, name));
    CREATE TABLE service_payments (
        name TEXT NOT NULL COLLATE NOCASE REFERENCES service_accounts ON DELETE CASCADE, month TEXT NOT NULL,
        total INTEGER NOT NULL, PRIMARY KEY (name, month));
    CREATE TABLE service_reports (
        name TEXT NOT NULL COLLATE NOCASE REFERENCES service_accounts ON DELETE CASCADE, kind TEXT NOT NULL,
        words TEXT NOT NULL)
    """)]
public sealed class ServiceAccounts
{
    private const int ShortestKey = 32;

    private static readonly TimeSpan TimeToRepent = TimeSpan.FromDays(15);

    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Timers _timers;
    private readonly Passwords _passwords;
    private readonly Users _users;
    private readonly Refusals _texts;

    public ServiceAccounts(Database db, TimeProvider time, Timers timers, Passwords passwords, Users users, Refusals texts)
    {
        _db = db;
        _time = time;
        _timers = timers;
        _passwords = passwords;
        _users = users;
        _texts = texts;
        foreach (var account in db.Query($"SELECT * FROM service_accounts WHERE deleted_at IS NOT NULL", Read))
            timers.At(account.DeletedAt!.Value, DeleteDue);
    }

    public ServiceAccount? Find(string name) => _db.First($"SELECT * FROM service_accounts WHERE name = {name}", Read);

    /// <summary>The account that the call names. It is refused unless its device has logged in to that account.</summary>
    public ServiceAccount Of(Call call) => IsLoggedIn(KeyOf(call), call.Data.Text("username"))
        ? Find(call.Data.Text("username"))!
        : throw _texts.Refuse(call, "notProven");

    public bool IsLoggedIn(string deviceKey, string name) =>
        _db.Scalar<bool>($"SELECT 1 FROM service_logins WHERE device = {HashOf(deviceKey)} AND name = {name}");

    /// <summary>The accounts of the caller's device, the latest first.</summary>
    public List<ServiceAccount> OnDevice(Call call) => _db.Query($"""
        SELECT service_accounts.* FROM service_logins JOIN service_accounts USING (name)
        WHERE device = {HashOf(KeyOf(call))} ORDER BY service_logins.rowid DESC
        """, Read);

    /// <summary>Notes that the caller has proven the account, which the service gets to know if it is new here.</summary>
    public ServiceAccount LogIn(Call call, string name, bool isGuest = false)
    {
        _db.Execute($"INSERT OR IGNORE INTO service_accounts (name, is_guest) VALUES ({name}, {isGuest})");
        _db.Execute($"REPLACE INTO service_logins VALUES ({HashOf(KeyOf(call))}, {name})");
        return Find(name)!;
    }

    /// <summary>After a new password: whoever knew the old one must not stay in.</summary>
    public void LogOutOtherDevices(Call call, string name) =>
        _db.Execute($"DELETE FROM service_logins WHERE name = {name} AND device != {HashOf(KeyOf(call))}");

    public void LogOutEverywhere(string name) => _db.Execute($"DELETE FROM service_logins WHERE name = {name}");

    public void Save(ServiceAccount account) => _db.Execute($"""
        UPDATE service_accounts
        SET is_guest = {account.IsGuest}, address = {account.Address}, age = {account.Age}, deleted_at = {account.DeletedAt}
        WHERE name = {account.Name}
        """);

    public void DeleteLater(ServiceAccount account)
    {
        var due = _time.GetUtcNow() + TimeToRepent;
        Save(account with { DeletedAt = due });
        _timers.At(due, DeleteDue);
    }

    private static string KeyOf(Call call) => call.Data.Text("__deviceKey") is { Length: >= ShortestKey } key
        ? key
        : throw call.Data["__deviceKey"].Error("is too short");

    private static byte[] HashOf(string deviceKey) => SHA256.HashData(Encoding.UTF8.GetBytes(deviceKey));

    private static ServiceAccount Read(Row row) => new(
        row.Text("name"), row.Bool("is_guest"), row.Text("address"), row.IsNull("age") ? null : row.Int("age"),
        row.IsNull("deleted_at") ? null : row.Time("deleted_at"));

    // The name becomes free again, and whoever takes it must not find the old player behind it.
    private void DeleteDue()
    {
        var gone = _db.Query($"DELETE FROM service_accounts WHERE deleted_at <= {_time.GetUtcNow()} RETURNING *", Read);
        foreach (var account in gone)
        {
            _passwords.Remove(account.Name);
            _users.Unlink(new Account(Account.Origin, account.Name));
        }
    }
}
