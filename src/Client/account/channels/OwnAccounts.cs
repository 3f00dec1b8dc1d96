namespace Arvenhold.Client.Account;

/// <summary>The accounts of the game's own logon server, which several editions offer.</summary>
internal static class OwnAccounts
{
    public static void Register(string username, string password, ZrCallBackVoid onDone, ZrCallBackString onFailed) =>
        Send("on_register", username, password, onDone, onFailed);

    public static void LogOn(string username, string password, OnLogon3rdSuccess onSuccess, ZrCallBackString onFailed) =>
        Send("on_logon", username, password, () => onSuccess(username, username, password, ""), onFailed);

    /// <summary>
    /// Whether it was the name or the password that was refused. The server says so in words; any other trouble has a code.
    /// </summary>
    public static bool IsRefusal(string error) =>
        error != "" && !RpcClient.IsLineFailure(error) && !error.Contains("error", StringComparison.OrdinalIgnoreCase);

    private static void Send(string route, string username, string password, ZrCallBackVoid onDone, ZrCallBackString onFailed)
    {
        // The server lets a device that it knows try again while others are guessing at the account.
        var data = new MessageMap { ["username"] = username, ["password"] = password, ["deviceKey"] = ZrSDKHelper.DeviceKey };
        RpcClient.inst.Rpc("logon.logic_official_account." + route, data, _ => onDone(), onFailed);
    }
}
