using System.Security.Cryptography;

namespace Arvenhold.LocalServer;

/// <summary>
/// The account service's ways in. It has no web pages for them, so it always asks for the client's own screens.
/// </summary>
[Module("zrsdk")]
public sealed class ServiceLoginModule(ServiceAccounts accounts, OwnAccountModule own, Passwords passwords, VerifyCodes codes)
{
    private const int GuestDigits = 8;

    /// <summary>The words of the service's screens and pages.</summary>
    public static Node Texts => Content.Load("login/account-service.json");

    public PasswordHash HashNew(Call call) => own.HashNew(call);

    public PasswordHash? HashGiven(Call call) => own.HashGiven(call);

    [Route("logic_login.getLoginUIType", Open = true)]
    public MessageMap Mode(Call call) =>
        new() { ["loginUIType"] = "1", ["needOtherGames"] = "0", ["dicAppLanguage"] = Texts.ToMessage(call.Language) };

    [Route("logic_login.getLastLoginUser", Open = true)]
    public MessageMap LastUsers(Call call)
    {
        var known = accounts.OnDevice(call);
        return new()
        {
            ["usernameAutoLogin"] = known.FirstOrDefault()?.Name ?? "",
            ["isGuest"] = known.FirstOrDefault()?.IsGuest ?? false,
            ["usernameRecords"] = known.Where(account => !account.IsGuest).Select(account => account.Name).ToList<object?>(),
        };
    }

    [Route("logic_login.ajaxLogin", Open = true, Prepare = nameof(HashGiven))]
    public MessageMap LogIn(Call call) => Welcome(accounts.LogIn(call, own.CheckPassword(call, call.Prepared as PasswordHash)));

    /// <summary>A device has one guest, until that one gets an address and a password.</summary>
    [Route("logic_login.ajaxLoginGuest", Open = true)]
    public MessageMap LogInAsGuest(Call call) =>
        Welcome(accounts.LogIn(
            call, accounts.OnDevice(call).Find(account => account.IsGuest)?.Name ?? NewGuest(), isGuest: true));

    [Route("logic_register.ajaxRegister", Open = true, Prepare = nameof(HashNew))]
    public MessageMap Register(Call call)
    {
        own.Register(call);
        var account = accounts.LogIn(call, call.Data.Text("username"));
        if (call.Data.Bool("isVerifyRegister"))
        {
            codes.UseUp(call, VerifyCodes.Register, account.Name, account.Name);
            accounts.Save(account with { Address = account.Name });
        }
        return new() { ["username"] = account.Name };
    }

    private static MessageMap Welcome(ServiceAccount account) =>
        new() { ["username"] = account.Name, ["needBind"] = account.Address == "", ["isGuest"] = account.IsGuest };

    private string NewGuest()
    {
        string name;
        do
            name = "guest" + RandomNumberGenerator.GetString("0123456789", GuestDigits);
        while (passwords.Exists(name));
        passwords.Reserve(name);
        return name;
    }
}
