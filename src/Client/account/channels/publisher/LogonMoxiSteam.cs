/*
 * Lets a player in with a Steam user or a publisher's account, and sells through Steam. A Steam
 * login trades the Steam id for a publisher's account by way of Manager, while the other logins go
 * to PublisherPCAdapter. Steam must have started before its login or a purchase can work, so both
 * Init and InitSDK try to start it.
 */
namespace Arvenhold.Client.Account;

/// <summary>The publisher's Steam edition, in which every Steam user has an account at the publisher.</summary>
public sealed class LogonMoxiSteam : PublisherPCAdapter
{
    public override ZrLogInAccountChannel[] AccountChannels => [ZrLogInAccountChannel.Steam, ZrLogInAccountChannel.Moxi];

    protected override PaymentChannel[] WaysToPay => [PaymentChannel.steam];

    private static SteamManager Steam => SteamManager.inst;

    /// <summary>The server can close Steam's purchases for this edition alone.</summary>
    public override List<PaymentChannel> GetPaymentChannel() => LogicUtils.Moxi_IsOpenSteamIap() ? base.GetPaymentChannel() : [];

    public override void Init() => Steam.TryStart();

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("MoxiSteam");
        callback(Steam.TryStart() ? null : "INIT ERROR", null);
    }

    public override void OnEnterGame() => Steam.AskUserInfo();

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        if (accountChannel != ZrLogInAccountChannel.Steam)
            base.Logon3rd(accountChannel, inputUsername, inputPassword, fSuccess, fFailed, fCancel);
        else if (!Steam.IsRunning)
            fFailed(LangDicChannels.steamNotStarted.value);
        else
        {
            // Only the failure goes through the manager's stored callback; the success is passed
            // along with the request. The account is thus the publisher's id and not the Steam id,
            // and Steam gives just the name to show.
            Manager.SetLoginFailedCallBack(fFailed);
            Manager.MoxiSteamLogon(Steam.SteamId, account => fSuccess(account, Steam.PersonaName, "", ""));
        }
    }

    public override void GuestLogin3rd(
        ZrLogInAccountChannel accountChannel, OnLogonRequestSuccess fSuccess, ZrCallBackString fFailed)
    {
        Log.Info("MoxiSteam没有游客登录");
        // The reason is only logged; the caller gets an empty text.
        fFailed("");
    }

    public override void NameBuyer(MessageMap request, PaymentChannel paymentChannel) => Steam.NameBuyer(request, paymentChannel);

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        // The base class refuses every other channel except moxi_morepay.
        if (paymentChannel == PaymentChannel.steam)
            Steam.AwaitPurchase();
        else
            base.OrderGoods(orderInfo, paymentChannel);
    }
}
