/*
 * Serves players whom the QQ Game hall has started: their open id and key come from the hall
 * through native calls, and no password is typed. Logon3rd takes the open id as the account.
 * Requests to the game server about real names and blue VIP carry both values, which Credentials
 * collects. Purchases open a hall page in the web view through OpenHallPage, which closes the view
 * once the hall's closing address loads.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Account;

/// <summary>
/// The QQ Game hall's edition. The hall starts the game with the player's open id and key, and sells on its own pages.
/// </summary>
public sealed class LogonQQGame : ChannelAdapter
{
    public const string Module = "main.logic_qq_game.";

    private const string PagePath = "/plat/social_hall/app_frame/index_v2.html", ClosingPage = "/zrsdk.index.onClose";
    private const int PageWidth = 800, PageHeight = 500;

    /// <summary>Null in every other edition.</summary>
    public static LogonQQGame? Current => inst as LogonQQGame;

    public override ZrLogInAccountChannel[] AccountChannels => [ZrLogInAccountChannel.QQGame];

    protected override PaymentChannel[] WaysToPay => [PaymentChannel.qq_game_pay];

    public string GetOpenId() => ValueText.Of(ZrUtils.Native.Call(NativeService.Hall, nameof(GetOpenId)));

    public string GetOpenKey() => ValueText.Of(ZrUtils.Native.Call(NativeService.Hall, nameof(GetOpenKey)));

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("QQGame", use3rdUI: true);
        callback(null, null);
    }

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        if (accountChannel != ZrLogInAccountChannel.QQGame)
            RefuseChannel(accountChannel, fFailed);
        else if (GetOpenId() is not "" and var openId)
            fSuccess(openId, "", "", "");
        else
            fFailed(LangDicChannels.startFromHall.value);
    }

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        // An order is needed for its id, so a missing one is refused like a wrong channel.
        if (paymentChannel != PaymentChannel.qq_game_pay || orderInfo == null)
            RefusePaymentOnPC(orderInfo, paymentChannel);
        else
            Payments.FailUnless(OnPay(orderInfo.TextOf("orderId")));
    }

    /// <summary>For the real-name form that the channel's script shows.</summary>
    public void FatigueRegist(string realName, string idNumber)
    {
        // Credentials has already told the player what is wrong, so there is nothing to add here.
        if (Credentials() is not { } data)
            return;
        data["idNumber"] = idNumber;
        data["name"] = realName;
        // A null reply means success. "-1" is shown as a network error, and any other value is
        // appended to the error text, so that a reply of 5 ends the message with "5".
        RpcClient.inst.RpcWait(Module + "QQGamePlayerRegistFatigueInfo", data, reply => AlertManager.ShowMini(
            reply == null ? LangDicChannels.realNameSent.value
            : ValueText.Of(reply) == "-1" ? LangDicChannels.networkError.value
            : LangDicChannels.realNameError.value + ValueText.Of(reply)), Log.Error);
    }

    /// <summary>The server asks the hall, and the player's record brings the answer.</summary>
    public void GetPlayerBlueVipInfo()
    {
        if (Credentials() is not { } data)
            return;
        // This call brings no reply, so the record is asked for afterwards, in the next line.
        RpcClient.inst.RpcWithoutBack(Module + "getBlueVipInfo", data);
        Player.ForceGetLocalPlayer().UpdatePlayerData();
    }

    /// <summary>
    /// The status is asked for again whenever the page closes, whether or not the player bought
    /// anything.
    /// </summary>
    public void BuyBlueVip() => OpenHallPage("BuyBlueVip", GetPlayerBlueVipInfo);

    private static void OpenHallPage(string parameter, Action? onClosed)
    {
        var (keys, view) = (ChannelSettings.Current, ZrWebViewInterface.inst);
        view.SetHeaderField("Content-Type", WebRequest.FormContentType);
        // Both handlers are set before the page opens, so that its first events are not missed.
        // onClosed may be null, as it is for payments.
        view.OnZrWebViewClosed(() => onClosed?.Invoke());
        view.OnZrWebViewPageStarted(address =>
        {
            // The hall's page signals its end by going to this address; the match is on a part of
            // it, so the host and query do not matter.
            if (address.Contains(ClosingPage))
                view.Close();
        });
        view.Open($"{keys.HallPageHost}{PagePath}?appid={keys.HallAppId}&param={parameter}", PageWidth, PageHeight);
    }

    /// <summary>False without the hall, whose page would not know the buyer.</summary>
    private bool OnPay(string orderId)
    {
        // True only says that the page was opened, not that the player has paid.
        if (GetOpenId() == "")
            return false;
        // The order id alone is escaped and the separator stays as it is: "A 1" gives "Pay;A%201".
        OpenHallPage("Pay;" + Uri.EscapeDataString(orderId), null);
        return true;
    }

    private MessageMap? Credentials()
    {
        // Both values must be there. The pattern keeps what it has tested, so the hall is asked
        // once for each.
        if ((GetOpenId(), GetOpenKey()) is (not "" and var id, not "" and var key))
            return new() { ["openid"] = id, ["openkey"] = key };
        AlertManager.ShowMini(LangDicChannels.startFromHall.value);
        return null;
    }
}
