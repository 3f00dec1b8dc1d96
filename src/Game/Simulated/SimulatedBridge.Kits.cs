/*
 * Answers desktop kits, stores, ads and sharing through the delegates the game hands over, and
 * plays the payment pages of the web view and the browser. Sales go through Sell or SellOrder,
 * which post their question, so a sale's callback runs only after the call that began it has
 * returned. Where the server is told of a payment, that message is sent before the client's
 * callback runs.
 */
using System.Web;
using static Arvenhold.Client.Account.UWPCNInputManager;

namespace Arvenhold.Game;

// The kits and hosts that answer through a callback, and the channels' web pages.
public sealed partial class SimulatedBridge : IEmbeddedWebView
{
    private const uint SteamAppId = 1000;

    void IEmbeddedWebView.Load(string url, IReadOnlyDictionary<string, string> headers, ZrCallBackString onPageStarted)
    {
        // The question stands for the page, whose frame would lie over it.
        ZrWebViewInterface.inst.canvas.Active = false;
        // Only exactly two fields make an order: "Pay;42" sells order 42, while a missing
        // parameter or any other shape sells the membership.
        if (QueryValue(url, "param").Split(';') is ["Pay", var orderId])
            SellOrder(orderId, _ => Close());
        else
            Sell(SellMembership);

        void SellMembership(bool isPaid)
        {
            if (isPaid)
                TellServer("on_membershipPaid", "openid", Account);
            Close();
        }

        // Reporting this address as a started page ends the visit, whether or not the player paid.
        void Close() => onPageStarted(Keys.HallPageHost + "/zrsdk.index.onClose");
    }

    private static string ReceiptFor(string product) => Simulation.TokenOf(product);

    /// <summary>
    /// A missing key gives an empty string, so callers can split or compare it without a null
    /// check. The address must be absolute, or Uri throws.
    /// </summary>
    private static string QueryValue(string address, string key) =>
        HttpUtility.ParseQueryString(new Uri(address).Query)[key] ?? "";

    private void ScriptDesktopKits()
    {
        const string steam = NativeService.Steam, kit = NativeService.Kit4399;
        On(steam, "Init", args => AnswerSteamPurchases((Action<SteamAuthorization>)args[0]!));
        Give(steam, "GetSteamID", _ => Refuses ? null : Account);
        Give(steam, "GetPersonaName", _ => Nickname);
        Give(steam, "GetCurrentGameLanguage", _ => "english");

        // The user info is built when the posted action runs, so it follows Refuses as it is then.
        On(kit, "GameInitSDK", args => World.Current.Post(() => ((InitResultCallback)args[2]!)(UserInfoOf4399())));
        On(kit, "GameDoPay", args =>
            SellOrder(((MGPayInfo)args[0]!).mark, isPaid => ((PayResultCallBack)args[1]!)(isPaid ? 90002 : 90001)));
        Accept(kit, "GameSetMGLogin", "GameIsStartFromFunnyCore");

        Give(NativeService.Hall, "GetOpenId", _ => Refuses ? "" : Account);
        Give(NativeService.Hall, "GetOpenKey", _ => Refuses ? "" : Token);
        Give(NativeService.Browser, "open", args => OpenPage(TextOf(args)));
    }

    /// <summary>
    /// Init only subscribes. The question comes when the server pushes an order, whose id must
    /// parse as an unsigned number, and the answer carries 1 for paid or 0.
    /// </summary>
    private void AnswerSteamPurchases(Action<SteamAuthorization> answer) => RpcClient.inst.On(Simulation.SteamPurchasePush,
        orderId => Sell(isPaid => answer(new(SteamAppId, ulong.Parse(ValueText.Of(orderId)), (byte)(isPaid ? 1 : 0)))));

    /// <summary>
    /// The token hashes account, nickname, key and time, then that hash with the key again. The
    /// time is both hashed and sent, so the two must stay equal. A refusal sends the plain account
    /// token instead.
    /// </summary>
    private string UserInfoOf4399()
    {
        const string check = "1700000000";
        string token = Simulation.Md5(Simulation.Md5(Account + Nickname + Keys.TokenKey4399 + check) + Keys.TokenKey4399);
        return $"name={Nickname}&time={check}&adult=1&id={Account}&token={(Refuses ? Token : token)}";
    }

    /// <summary>Takes the addresses that lead nowhere, and leaves all others to the system's browser.</summary>
    private bool? OpenPage(string address)
    {
        if (!new Uri(address).Host.EndsWith(".invalid"))
            return null;
        if (QueryValue(address, "goods") is not "" and var goodsId)
            Sell(isPaid => TellServerIf(isPaid, goodsId));
        else
            AlertManager.ShowMini(LangDicChannels.simulatedPage.value);
        return true;

        static void TellServerIf(bool isPaid, string goodsId)
        {
            if (isPaid)
                TellServer("on_goodsPaid", "goodsId", goodsId);
        }
    }

    private void ScriptStores()
    {
        // The game hands in its own delegate and gets back the one through which it sends its
        // requests.
        Give(NativeService.WindowsHost, "Register", args =>
            new InterOp.MessageOpData((id, text) => PlayWindowsHost((InterOp.MessageOpData)args[0]!, id, text ?? "")));
        On(NativeService.AppleStore, "buy", args => Sell(isPaid =>
            Answer(Adapter, isPaid ? "CallBackPayment" : "CallBackPaymentState", isPaid ? ReceiptFor(TextOf(args)) : "6")));
    }

    /// <summary>
    /// The order of the tests matters: a text box is answered at once, inside the call; an https
    /// address sells the order in its query, as 17 for "order=17"; any other text is a product,
    /// answered with a receipt.
    /// </summary>
    private string PlayWindowsHost(InterOp.MessageOpData game, int id, string text)
    {
        if (id == (int)InterOpCommand.ShowTextBox)
            game((int)InterOpCommand.TextEntered, Nickname);
        else if (text.StartsWith("https:"))
            SellOrder(QueryValue(text, "order"), isPaid => game(id, isPaid ? "1" : "0"));
        else
            Sell(isPaid => game(id, isPaid ? ReceiptFor(text) : "0"));
        return "taken";
    }

    private void ScriptAdsAndSharing()
    {
        Accept(NativeService.Ads, "Initialize", "IsReady");
        On(NativeService.Ads, "Show", args => Ask(LangDicChannels.simulatedAd,
            isWatched => ((Action<AdResult>)args[1]!)(isWatched ? AdResult.Finished : AdResult.Skipped)));

        // Shared by both handlers below and read only when the player answers, so the latest
        // registration gets the result. With none registered, nothing is reported and the platform
        // list is not touched.
        ShareKitHandler? onShared = null;
        On(NativeService.Share, "shareHandler", args => onShared = (ShareKitHandler)args[0]!);
        On(NativeService.Share, "ShowPlatformList", args => Ask(LangDicChannels.simulatedShare, isShared =>
            onShared?.Invoke(1, isShared ? ShareState.Success : ShareState.Cancel, ((ShareContent)args[0]!).Platforms[0], [])));
    }
}
