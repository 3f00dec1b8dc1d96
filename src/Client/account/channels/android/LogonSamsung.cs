namespace Arvenhold.Client.Account;

/// <summary>The Samsung store's edition: the game's own accounts, and the store's purchases.</summary>
public sealed class LogonSamsung : ChannelAdapter
{
    private MessageMap _orderInfo = [];

    public override ZrLogInAccountChannel[] AccountChannels => [ZrLogInAccountChannel.Origin];

    public override ZrLogInAccountChannel OwnChannel => ZrLogInAccountChannel.Origin;

    public override bool HasEmailAddresses => false;

    protected override PaymentChannel[] WaysToPay => [PaymentChannel.samsung];

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("SAMSUNG", oneKeyRegister: true, switchButton: true);
        callback(null, null);
    }

    public override void Register3rd(
        string username, string password, string email, ZrCallBackVoid fSuccess, ZrCallBackString fFailed) =>
        OwnAccounts.Register(username, password, fSuccess, fFailed);

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        if (accountChannel == ZrLogInAccountChannel.Origin)
            OwnAccounts.LogOn(inputUsername, inputPassword, fSuccess, fFailed);
        else
            RefuseChannel(accountChannel, fFailed);
    }

    public override void LogOut3rd()
    {
        if (CurLogInAccountChannel != ZrLogInAccountChannel.Origin)
            RefuseChannel(CurLogInAccountChannel);
        base.LogOut3rd();
    }

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        _orderInfo = orderInfo ?? [];
        Payments.FailUnless(Payments.PayInfoOf(orderInfo) is { } itemId && ZrSamsungSdk.Pay(itemId));
    }

    public void OnPaySuccessed(string message) =>
        Payments.ReportPaid(PaymentChannel.samsung, new() { ["msg"] = message, ["orderId"] = _orderInfo.TextOf("orderId") });

    public void OnPayFailed(string message) => Payments.ReportFailure(message, tellPlayer: false);
}

public static class ZrSamsungSdk
{
    /// <summary>Says whether the store took the call. It answers <see cref="LogonSamsung"/>.</summary>
    public static bool Pay(string itemId)
    {
        Log.Info("do purchase:" + itemId);
        return ZrUtils.AndroidCall("doPurchase", itemId);
    }
}
