/*
 * Registers publisher accounts, logs them on and lets a guest take a name, answering in JSON texts
 * built by Yes and No. Where a password is involved, the route's Prepare method hashes it first
 * and the handler finds the result in call.Prepared. Create adds a nameless row; GiveName then
 * writes the name to the table and its hash to Passwords under the same key, and LogOn needs both.
 * The user_password in a reply is a token derived from the id, which SimulatedServices.Issued can
 * check without storing it.
 */
using System.Security.Cryptography;

namespace Arvenhold.LocalServer;

/// <summary>
/// Plays the publisher, whose answers a real logon server passes on as JSON texts. An account's id is random and told only to
/// whoever has made the account or given its password. The names' passwords are kept under "publisher:NAME".
/// </summary>
[Table("publisher_accounts",
    "CREATE TABLE publisher_accounts (id TEXT PRIMARY KEY, login TEXT UNIQUE COLLATE NOCASE, steam_id TEXT UNIQUE)")]
[Module("logon.logic_3rd_account")]
public sealed class PublisherModule(
    GameServer server, Database db, SimulatedServices services, Passwords passwords, FailedLogins failures, Users users,
    Refusals texts)
{
    private const int Done = 100, Refused = 200, NameTaken = 250, IdLength = 24;
    /// <summary>
    /// Keeps these names apart from the game's own in the shared password store, so the same name
    /// can exist in both with different passwords. NameOf cuts the prefix off again.
    /// </summary>
    private const string LoginPrefix = "publisher:";

    /// <summary>
    /// The null given while the services are off does not reach GiveName, since ProblemWithName
    /// calls Require before it.
    /// </summary>
    public PasswordHash? HashNew(Call call) => services.AreOn ? Passwords.Hash(call.Data.Text("password")) : null;

    /// <summary>
    /// Just the read of the stored hash goes through server.Run; the hashing itself stays outside.
    /// </summary>
    public PasswordHash? HashGiven(Call call) =>
        services.AreOn ? Passwords.Hash(call.Data.Text("password"), like: server.Run(() => passwords.Of(LoginOf(call)))) : null;

    [Route("on_moxiPCLogon", Open = true, Prepare = nameof(HashGiven))]
    public string LogOn(Call call)
    {
        services.Require(call);
        string login = LoginOf(call);
        // Having to wait is thrown as a refusal, whereas a wrong password is an ordinary reply
        // with status 0.
        if (failures.SecondsToWait(call, login) is > 0 and var seconds)
            throw texts.Refuse(call, "tooManyTries", seconds);
        if (!passwords.Match(login, call.Prepared as PasswordHash))
        {
            failures.Add(call, login);
            return No(call, Refused, "wrongPassword");
        }
        failures.Welcome(call, login);
        return Yes(db.Scalar<string>($"SELECT id FROM publisher_accounts WHERE login = {login}"));
    }

    /// <summary>
    /// The first logon with a Steam id creates its account, and later ones find the same row by
    /// steam_id.
    /// </summary>
    [Route("on_moxiSteamLogon", Open = true)]
    public string LogOnWithSteam(Call call)
    {
        services.Require(call);
        string steamId = call.Data.Text("steamId");
        return services.Believes(steamId)
            ? Yes(db.Scalar<string>($"SELECT id FROM publisher_accounts WHERE steam_id = {steamId}") ?? Create(steamId))
            : No(call, Refused, "notProven");
    }

    /// <summary>
    /// Create runs only when the name and password pass, so a refused registration leaves no row
    /// behind.
    /// </summary>
    [Route("on_moxiPCRegist", Open = true, Prepare = nameof(HashNew))]
    public string Register(Call call) => ProblemWithName(call) ?? GiveName(call, Create());

    /// <summary>
    /// Each call makes a new account without a name. The id and token in the reply are what
    /// BindGuest later asks for.
    /// </summary>
    [Route("on_moxiPCGuestRegist", Open = true)]
    public string RegisterGuest(Call call)
    {
        services.Require(call);
        return Yes(Create());
    }

    /// <summary>The account keeps its id, and the caller's role is from now on reached by the name too.</summary>
    [Route("on_moxiPCGuestBind", Prepare = nameof(HashNew))]
    public string BindGuest(Call call)
    {
        if (ProblemWithName(call) is { } problem)
            return problem;
        string id = call.Data.Text("guide3rdUid");
        bool isCallers = users.AccountsOf(call.Uid).Exists(link => link.Account.Id == id);
        // Two proofs are needed: the id is linked to the caller's own uid, and the password sent
        // is the token that belongs to the id.
        if (!isCallers || !services.Issued(call.Data.Text("guide3rdPassword"), id))
            return No(call, Refused, "notProven");
        // The count is 0 if the account has a name already or has no row, so a name once given
        // cannot be replaced here.
        if (db.Scalar<int>($"SELECT COUNT(*) FROM publisher_accounts WHERE id = {id} AND login IS NULL") == 0)
            return No(call, Refused, "guestHasName");

        // The link checked above may be of another account type, so one of type Moxi is added
        // unless that account already leads to a uid.
        var account = new Account("Moxi", id);
        if (users.UidOf(account) == null)
            users.Link(account, call.Uid);
        return GiveName(call, id);
    }

    /// <summary>Says yes to any name, so that nobody learns which exist. The operator gets the letter.</summary>
    [Route("on_moxiRetrievePassword", Open = true)]
    public string RetrievePassword(Call call)
    {
        services.Require(call);
        // The logged name carries the prefix, as that is the key its password is kept under.
        if (LoginOf(call) is var login && passwords.Exists(login))
            server.Options.Log($"No e-mail is sent. To help that player, type: password {login} NEW");
        return Yes(null);
    }

    /// <summary>The name that its player has given an account, or null.</summary>
    public string? NameOf(Account account) =>
        db.Scalar<string>($"SELECT login FROM publisher_accounts WHERE id = {account.Id}")?[LoginPrefix.Length..];

    private static string LoginOf(Call call) => LoginPrefix + call.Data.Text("username");

    private static string Yes(string? id) => MessageJson.Write(new MessageMap
    {
        ["status"] = 1,
        ["code"] = Done,
        ["message"] = "",
        ["data"] = id == null ? null : new MessageMap { ["user_id"] = id, ["user_password"] = Simulation.TokenOf(id) },
    });

    private string No(Call call, int code, string reason) =>
        MessageJson.Write(new MessageMap { ["status"] = 0, ["code"] = code, ["message"] = texts[reason][call.Language] });

    /// <summary>
    /// Null means that the name can be given. The first problem found decides the reply, and a
    /// taken name has a code of its own.
    /// </summary>
    private string? ProblemWithName(Call call)
    {
        services.Require(call);
        return !OwnAccountModule.IsUsername(call.Data.Text("username")) ? No(call, Refused, "badAccountName")
            : !OwnAccountModule.IsPassword(call.Data.Text("password")) ? No(call, Refused, "badPassword")
            : passwords.Exists(LoginOf(call)) ? No(call, NameTaken, "accountNameTaken")
            : null;
    }

    /// <summary>
    /// Without a Steam id both unique columns stay NULL, which SQLite allows in any number of rows.
    /// The prefix on the id is what makes Believes accept it.
    /// </summary>
    private string Create(string? steamId = null)
    {
        string id = Simulation.AccountPrefix + RandomNumberGenerator.GetHexString(IdLength, lowercase: true);
        db.Execute($"INSERT INTO publisher_accounts VALUES ({id}, NULL, {steamId})");
        return id;
    }

    /// <summary>
    /// Callers must have passed ProblemWithName, which guarantees a free name and a prepared hash.
    /// </summary>
    private string GiveName(Call call, string id)
    {
        passwords.Set(LoginOf(call), (PasswordHash)call.Prepared!);
        // LogOn counts failed tries for names that do not exist yet; without this the new owner
        // could inherit a wait.
        failures.Forget(LoginOf(call));
        db.Execute($"UPDATE publisher_accounts SET login = {LoginOf(call)} WHERE id = {id}");
        return Yes(id);
    }
}
