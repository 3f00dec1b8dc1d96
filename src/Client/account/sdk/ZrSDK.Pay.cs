namespace Arvenhold.Client.Account;

public enum ZrSDKPayType { None, Wechat, Alipay }

// Paying on the service's pages. The game server hears of a payment from the service, not from here.
public static partial class ZrSDK
{
    /// <summary>Only ever told of a payment that the rules for minors refuse, with <see cref="PayRefused"/>.</summary>
    public delegate void PayCompletedDelegate(string customInfo, int errcode, string uid);

    public const int PayRefused = 999;

    private const int LowestAndroidForChoice = 21;

    /// <param name="serverId">The buyer's game server.</param>
    /// <param name="userId">The buyer.</param>
    /// <param name="purchaseId">The goods.</param>
    /// <param name="price">In yuan.</param>
    /// <param name="title">What the player reads.</param>
    /// <param name="customInfo">Goes back to the game server with the news of the payment.</param>
    /// <param name="deliverUrl">Where that news goes.</param>
    /// <param name="onPayCompleted">Hears nothing of a payment that has begun.</param>
    public static void Pay(
        string serverId, string userId, string purchaseId, float price, string title, string customInfo, string deliverUrl,
        PayCompletedDelegate? onPayCompleted)
    {
        Ask("zrsdk.logic_pay.getSdkPayTypeV2", [], reply =>
        {
            bool offersChoice = reply.Text("uiType") == "1" && ZrUtils.AndroidApiLevel >= LowestAndroidForChoice;
            float totalMonthPay = reply.Float("totalMonthPay", 0);
            if (offersChoice)
                ZrSDKTextLanguage.Init(reply.Record("dicAppLanguage").Map);
            ZrSDKUIManager.CheckPayMaxPrice(zrsdkUrl, appId, price, totalMonthPay, mayPay =>
            {
                if (!mayPay)
                    onPayCompleted?.Invoke(customInfo, PayRefused, userId);
                else if (offersChoice)
                    ZrSDKUIHelper.BeginWithPay(zrsdkUrl, appId, title, price, PayAsChosen, null);
                else
                    OpenPage(null);
            });
        });

        void PayAsChosen(string error, ZrSDKPayType type)
        {
            if (error != "")
                Log.Error(error);
            else if (ZrSDKHelper.GetPayCmd(type) is not "" and var route)
                OpenPage(route);
            else
                Log.Error("未实现支付方式: " + type);
        }

        void OpenPage(string? route) =>
            PayWithCmd(route, serverId, userId, purchaseId, price, title, customInfo, deliverUrl);
    }

    /// <param name="rpcCmd">The page of one way to pay; without it, the service's page of all.</param>
    /// <inheritdoc cref="Pay"/>
    public static void PayWithCmd(
        string? rpcCmd, string serverId, string userId, string purchaseId, float price, string title, string customInfo,
        string deliverUrl)
    {
        if (!IsInitialised())
            return;

        string url = $"{zrsdkUrl}/rpc/{(string.IsNullOrEmpty(rpcCmd) ? "zrsdk.logic_pay.do" : rpcCmd)}?appId={appId}"
            + $"&serverId={Escaped(serverId)}&userId={Escaped(userId)}&purchaseId={Escaped(purchaseId)}"
            + $"&price={ValueText.Of(price)}&title={Escaped(title)}&customInfo={Escaped(customInfo)}"
            + $"&deliverUrl={Escaped(deliverUrl)}";
        Log.Info($"ZrSDK: payUrl:{url}\n解码后：{Uri.UnescapeDataString(url)}");

        var view = OpenWebView();
        view.OnZrWebViewPageStarted(page => FollowPayPage(view, page));
        view.SetHeaderField("Referer", zrsdkUrl);
        if (!string.IsNullOrEmpty(rpcCmd))
            view.SetTitle(LangDicAccount.payPage.value);
        view.Open(url, 300, 170);

        static string Escaped(string text) => Uri.EscapeDataString(text);
    }

    private static void FollowPayPage(ZrWebViewInterface view, string url)
    {
        view.SetHeaderField("Referer", zrsdkUrl);
        var walletMissing = url.Split("://")[0] switch
        {
            "weixin" => LangDicAccount.wechatMissing,
            "alipay" or "alipays" => LangDicAccount.alipayMissing,
            _ => null,
        };
        if (walletMissing != null && !ZrWebViewInterface.OpenApplicationUrl(url))
        {
            Log.Error(walletMissing.value);
            AlertManager.Show(walletMissing.value);
        }
        if (walletMissing != null || IsClosePage(url))
            view.Close();
    }
}
