namespace Arvenhold.Client.Account;

/// <summary>The publisher's answer, a JSON text that the logon server passes on. It holds a password: never log it.</summary>
internal sealed class PublisherAnswer(object? reply)
{
    private const string Refused = "200", NameTaken = "250";

    private readonly MessageMap _answer = ReplyFields.MapIn(reply as string);

    public string Code => _answer.TextOf("code");

    public string Message => _answer.TextOf("message");

    public MessageMap Data => _answer.MapOf("data");

    public bool HasSucceeded => _answer.TextOf("status") == "1" && Code == "100";

    public string ServerError => "SERVER_ERROR Code:" + Code;

    public string LoginProblem => Code == Refused ? ZrLanguageBuiltin.usernamePasswordWrong.value : ServerError;

    public string RegistrationProblem => Code switch
    {
        NameTaken => ZrLanguageBuiltin.usernameAlreadyUsed2.value,
        Refused => Message,
        _ => ServerError,
    };
}

/// <summary>The publisher's accounts on personal computers. Every request goes by way of the game's logon server.</summary>
public sealed class MoxiPCLogonManager
{
    public const string AccountKey = "3rdUid";

    private OnLogon3rdSuccess? onLogonSuccess;
    private ZrCallBackString? onLogonFailed;

    public void SetLoginSuccessCallBack(OnLogon3rdSuccess onLogonSuccess) => this.onLogonSuccess = onLogonSuccess;

    public void SetLoginFailedCallBack(ZrCallBackString onLogonFailed) => this.onLogonFailed = onLogonFailed;

    public void MoxiPCLogon(string inputUsername, string inputPassword) =>
        Ask("on_moxiPCLogon", new() { ["username"] = inputUsername, ["password"] = inputPassword },
            account => OnLoginSuccess(account, inputUsername, inputPassword), answer => answer.LoginProblem, OnLoginFailed);

    /// <param name="success">Gets the publisher's account of that Steam user, which counts as a guest until it is bound.</param>
    public void MoxiSteamLogon(string steamId, ZrCallBackString? success) =>
        Ask("on_moxiSteamLogon", new() { ["steamId"] = steamId }, account =>
        {
            KeepAsGuest(account);
            Keep(account);
            success?.Invoke(account.TextOf("user_id"));
        }, answer => $"{answer.Message} Code:{answer.Code}", OnLoginFailed);

    public void MoxiPCRegist(
        string inputUsername, string inputPassword, string email, ZrCallBackVoid fSuccess, ZrCallBackString fFailed) =>
        Ask("on_moxiPCRegist", new() { ["username"] = inputUsername, ["password"] = inputPassword, ["email"] = email },
            _ => fSuccess(), answer => answer.RegistrationProblem, fFailed);

    /// <summary>Goes through the whole server logon, with the device's guest or a new one.</summary>
    public void MoxiPCGuestRegist(OnLogonRequestSuccess fSuccess, ZrCallBackString fFailed)
    {
        if (LogonCookieData.GuestName != "")
        {
            LogIn();
            return;
        }
        Ask("on_moxiPCGuestRegist", null, account =>
        {
            KeepAsGuest(account);
            LogIn();
        }, answer => answer.ServerError, fFailed);

        void LogIn()
        {
            // Without the account's id, which is all that such a guest has to show.
            Log.Info("游客登录：");
            LogonBase.inst.Logon3rdSuccess(LogonCookieData.GuestName, "", "", "", ZrLogInAccountChannel.Moxi, fSuccess, fFailed);
        }
    }

    public void MoxiRetrievePassword(string inputUsername, string email, ZrCallBackVoid? fSuccess, ZrCallBackString? fFailed) =>
        Ask("on_moxiRetrievePassword", new() { ["username"] = inputUsername, ["email"] = email }, _ =>
        {
            AlertManager.ShowMini(ZrLanguageBuiltin.retrievePassTip.value);
            fSuccess?.Invoke();
        }, answer => "SERVER_ERROR:" + answer.Message, error =>
        {
            AlertManager.ShowMini(error);
            fFailed?.Invoke(error);
        });

    /// <summary>The callback stores the account's id as the user; what was typed replaces it, for the next login.</summary>
    public void OnLoginSuccess(MessageMap data, string username, string password)
    {
        onLogonSuccess?.Invoke(data.TextOf("user_id"), "", "", "");
        Cookie.SetPublic(LogonCookieData.UserKey, username);
        Cookie.SetPublic(CredentialKeys.Password, password);
        Keep(data);
    }

    public void OnLoginFailed(string msg)
    {
        Log.Info("账号登录失败：" + msg);
        onLogonFailed?.Invoke(msg);
    }

    private static void Keep(MessageMap account)
    {
        Cookie.SetPublic(CredentialKeys.ChannelPassword, account.TextOf("user_password"));
        Cookie.SetPublic(AccountKey, account.TextOf("user_id"));
    }

    private static void KeepAsGuest(MessageMap account)
    {
        Cookie.SetPublic(CredentialKeys.GuestPassword, account.TextOf("user_password"));
        LogonCookieData.GuestName = account.TextOf("user_id");
    }

    private static void Ask(string route, MessageMap? data, Action<MessageMap> onSuccess,
        Func<PublisherAnswer, string> problem, ZrCallBackString onFailed) =>
        RpcClient.inst.RpcWait("logon.logic_3rd_account." + route, data, reply =>
        {
            var answer = new PublisherAnswer(reply);
            if (answer.HasSucceeded)
                onSuccess(answer.Data);
            else
                onFailed(problem(answer));
        }, onFailed);
}
