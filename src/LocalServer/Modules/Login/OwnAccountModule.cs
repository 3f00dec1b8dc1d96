/*
 * Registers accounts, checks their passwords and lets the console replace one. The routes name a
 * Prepare method for the slow hashing, whose result the handler finds in call.Prepared. LogOn then
 * leaves a proof in LoginProofs for the later steps on the same connection; Register leaves none,
 * so a login has to follow it. CheckPassword asks FailedLogins for a pause before it compares, and
 * reports the outcome there.
 */
namespace Arvenhold.LocalServer;

/// <summary>The first step of a login: the game's own accounts, guests' among them.</summary>
[Module("logon.logic_official_account")]
public sealed class OwnAccountModule(
    GameServer server, Passwords passwords, FailedLogins failures, LoginProofs proofs, ServiceAccounts service, Refusals texts)
{
    private const int MaxNameLength = 128, MinPasswordLength = 6, MaxPasswordLength = 30;

    public PasswordHash HashNew(Call call) => Passwords.Hash(call.Data.Text("password"));

    /// <summary>
    /// Hashes with the salt and rounds stored for the name, as only then can the two hashes be
    /// equal. Just the lookup runs inside server.Run; the slow part stays outside. An empty
    /// password gives null, and CheckPassword refuses it before comparing.
    /// </summary>
    public PasswordHash? HashGiven(Call call) => call.Data.Text("password") is { Length: > 0 } password
        ? Passwords.Hash(password, like: server.Run(() => passwords.Of(call.Data.Text("username"))))
        : null;

    [Route("on_register", Open = true, Prepare = nameof(HashNew))]
    public void Register(Call call)
    {
        var (username, password) = (call.Data.Text("username"), call.Data.Text("password"));
        if (!IsUsername(username))
            throw texts.Refuse(call, "badAccountName");
        if (passwords.Exists(username))
            throw texts.Refuse(call, "accountNameTaken");

        SetPassword(call, username, password, call.Prepared as PasswordHash ?? HashNew(call));
        // Forget comes first, because it also deletes the name's known devices and would undo what
        // Welcome records.
        failures.Forget(username);
        failures.Welcome(call, username);
    }

    [Route("on_logon", Open = true, Prepare = nameof(HashGiven), Codes = new[] { Refusal.DiskFull, Refusal.SavesDamaged })]
    public void LogOn(Call call) =>
        proofs.Give(call, new Account(Account.Origin, CheckPassword(call, call.Prepared as PasswordHash)));

    /// <summary>Returns the call's "username", or refuses the call if its "password" is not that account's.</summary>
    /// <param name="given">From <see cref="HashGiven"/>.</param>
    public string CheckPassword(Call call, PasswordHash? given)
    {
        var (username, password) = (call.Data.Text("username"), call.Data.Text("password"));

        // A client sends no password at the first start after a logout. That is no guess.
        if (username == "" || password == "")
            throw texts.Refuse(call, "credentialsMissing");
        // A name that Register would not take gets the answer of a wrong password, but counts as
        // no failure.
        if (!IsUsername(username))
            throw texts.Refuse(call, "wrongPassword");
        // While the pause lasts, even the right password is refused. For a known device or a
        // single connection, the fourth failure brings 5 seconds and the sixth 20.
        if (failures.SecondsToWait(call, username) is > 0 and var seconds)
            throw texts.Refuse(call, "tooManyTries", seconds);
        if (!passwords.Match(username, given))
        {
            failures.Add(call, username);
            throw texts.Refuse(call, "wrongPassword");
        }

        failures.Welcome(call, username);
        return username;
    }

    /// <summary>
    /// A hash no longer shows how long its password was, so the text comes along to be judged. A
    /// refusal leaves the stored password as it was.
    /// </summary>
    public void SetPassword(Call call, string username, string password, PasswordHash hash) =>
        passwords.Set(username, IsPassword(password) ? hash : throw texts.Refuse(call, "badPassword"));

    [ConsoleCommand("password ACCOUNT NEW", "replaces the password of a player who has forgotten it")]
    public string ReplacePassword(string arguments)
    {
        if (arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var username, var password]
            || !IsPassword(password))
        {
            throw new Refusal($"Give an account and a password of {MinPasswordLength} to {MaxPasswordLength} characters.");
        }
        if (!passwords.Exists(username))
            throw new Refusal($"There is no account {username}.");

        passwords.Set(username, Passwords.Hash(password));
        // Known devices go too, so the player's own device counts as a stranger until it logs in
        // with the new password.
        failures.Forget(username);
        service.LogOutEverywhere(username);
        return "Done.";
    }

    /// <summary>
    /// The range from '!' to '~' is printable ASCII without the blank: "abc 12" has six characters
    /// and still fails.
    /// </summary>
    internal static bool IsPassword(string password) =>
        password.Length is >= MinPasswordLength and <= MaxPasswordLength && !password.AsSpan().ContainsAnyExceptInRange('!', '~');

    internal static bool IsUsername(string name) =>
        name.Length is > 0 and <= MaxNameLength
        && name.All(letter => char.IsAsciiLetterOrDigit(letter) || "@-._".Contains(letter));
}
