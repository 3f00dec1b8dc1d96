namespace Arvenhold.Client.Account;

/// <summary>The adapter of a build that names none: the maker's account service, with that service's own screens.</summary>
public sealed class LogonZrSDK : LogonBase
{
    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("Origin", use3rdUI: true, switchButton: true);
        InitAccountService();
        callback(null, null);
    }

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        var (username, password) = (Cookie.GetPublic(LogonCookieData.UserKey), Cookie.GetPublic(CredentialKeys.Password));
        if (username == "" || password == "")
        {
            LogInAtService();
            return;
        }

        // The game server takes no account on trust. A stored password that it refuses leaves the way through the service.
        OwnAccounts.LogOn(username, password, fSuccess, _ => LogInAtService());

        void LogInAtService() => AskService(isSwitch: false, uid => fSuccess(uid, uid, "", ""), fFailed);
    }

    public override void LogOut3rd()
    {
        Cookie.SetPublic(CredentialKeys.Password, "");
        if (!ZrSDK.Logout())
            OnLogoutSuccess();
    }

    public override void ChangeUser(ZrCallBackInt fSuccess, ZrCallBackString fFailed) => AskService(isSwitch: true, uid =>
    {
        LogonCookieData.Store(uid, uid, "");
        fSuccess(ZrSDK.Success);
    }, fFailed);

    public override void InitPaymentChannel() => _productSupportPaymentChannel.Add(PaymentChannel.zrpay);

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel) =>
        Payments.Order(orderInfo, paymentChannel);
}
