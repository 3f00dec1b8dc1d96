namespace Arvenhold.Client.Account;

/// <summary>
/// The calls to the publisher's mobile kit, which answers <see cref="LogonMoxi"/>. Each says whether it was taken.
/// </summary>
public static class ZrMoxiSdk
{
    public static bool OpenTheCustomServerSystem(string serverid, string roleid, string sdkuid) =>
        ZrUtils.AndroidCall("openCustomerService", $"{serverid};{roleid};{sdkuid}");

    /// <param name="flag">False for a change of account, which the kit does not tell from a login.</param>
    public static bool Login(bool flag) => ZrUtils.AndroidCall("login", "");

    public static bool initMoxiServiceInfo(string serverid, string roleid, string sdkuid) =>
        ZrUtils.AndroidCall("initMoxiServiceInfo", $"{serverid};{roleid};{sdkuid}");

    /// <summary>Turns the kit's automatic login off.</summary>
    public static bool setAutoLoginStauts() => ZrUtils.AndroidCall("setAutoLoginStauts", "");

    public static bool moxiPay(string message) => ZrUtils.AndroidCall("moxiPay", message);

    public static bool morePay(string serverid, string roleid, string sdkuid) =>
        ZrUtils.AndroidCall("morePay", $"{serverid};{roleid};{sdkuid}");

    // The kit expects the blank.
    /// <summary>For scripts only.</summary>
    public static bool ShowFacebookActioncloseView(string serverid, string roleid, string sdkuid, string ctext) =>
        ZrUtils.AndroidCall("startForGift", $"{serverid};{roleid};{sdkuid}; {ctext}");

    public static bool OpenTheGameDownloadDetails() => ZrUtils.AndroidCall("goGooglePlay", "");

    // The kit has no counterpart for these four.
    public static void GetLocalCurrency() => Log.Info(nameof(GetLocalCurrency));

    public static void CreateTheLiveView() => Log.Info(nameof(CreateTheLiveView));

    public static void SendLevelStringWithSDK(string level, string name) =>
        Log.Info($"{nameof(SendLevelStringWithSDK)} {level} {name}");

    public static void SendStayInGameWith20MinWithUserName(string name) =>
        Log.Info($"{nameof(SendStayInGameWith20MinWithUserName)} {name}");
}
