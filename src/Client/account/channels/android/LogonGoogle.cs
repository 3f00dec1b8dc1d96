using static Arvenhold.Client.Account.ZrLogInAccountChannel;

namespace Arvenhold.Client.Account;

/// <summary>The Google Play edition: either sign-in or an account of the game's own, and the store's billing.</summary>
public sealed class LogonGoogle : ChannelAdapter
{
    public override ZrLogInAccountChannel[] AccountChannels => [Google, Facebook, Origin];

    public override ZrLogInAccountChannel OwnChannel => Origin;

    public override bool HasEmailAddresses => false;

    protected override PaymentChannel[] WaysToPay => [PaymentChannel.google];

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("Google", use3rdUI: true, switchButton: true);
        callback(null, null);
    }

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        if (accountChannel is Google or Facebook)
        {
            AwaitLogin(new(fSuccess, fFailed, fCancel),
                accountChannel == Google ? ZrGoogleSdk.LogInByGoogle : ZrGoogleSdk.LogInByFacebook);
        }
        else if (accountChannel == Origin)
            OwnAccounts.LogOn(inputUsername, inputPassword, fSuccess, fFailed);
        else
            RefuseChannel(accountChannel, fFailed);
    }

    /// <summary>Neither sign-in has a screen that offers the other, so the game's own choice is shown.</summary>
    public override void ChangeUser(ZrCallBackInt fSuccess, ZrCallBackString fFailed)
    {
        LogonManagerCtrl.inst?.ShowAccountSelector();
        fFailed("");
    }

    public override void LogOut3rd()
    {
        if (CurLogInAccountChannel == Google)
            ZrGoogleSdk.LogOutByGoogle();
        else if (CurLogInAccountChannel == Facebook)
            ZrGoogleSdk.LogOutByFacebook();
        else if (CurLogInAccountChannel != Origin)
            RefuseChannel(CurLogInAccountChannel);
        base.LogOut3rd();
    }

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel) =>
        Payments.FailUnless(Payments.PayInfoOf(orderInfo) is { } product && ZrGoogleSdk.Pay(product));

    /// <param name="text">The account's id and its nickname, joined by ';'.</param>
    public void OnLoginSuccess(string text)
    {
        Log.Info("账号登录成功 sid:");
        var fields = text.Split(';', 2);
        TakeLogin()?.Succeed(fields[0], fields.ElementAtOrDefault(1) ?? "", "", "");
    }

    public void OnLoginFailed(string message)
    {
        Log.Error("账号登录失败：" + message);
        TakeLogin()?.Fail(message);
    }

    /// <param name="message">The purchase data, which may hold a ';' itself, then ';' and its signature.</param>
    public void OnPaySuccessed(string message)
    {
        // Without a signature the record goes out all the same: only the server can tell what it is worth.
        int end = message.LastIndexOf(';');
        var (purchase, signature) = end < 0 ? (message, "") : (message[..end], message[(end + 1)..]);
        Payments.ReportPaid(PaymentChannel.google, new() { ["originJson"] = purchase, ["signNature"] = signature });
    }

    public void OnPayFailed(string message) => Payments.ReportFailure(message, tellPlayer: false);
}
