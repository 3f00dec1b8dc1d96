using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Account;

/// <summary>Where the maker's adapters hand their orders, and how any store's answer reaches the purchase flow.</summary>
internal static class Payments
{
    public static void Order(MessageMap? orderInfo, PaymentChannel channel)
    {
        switch (channel)
        {
            case PaymentChannel.none: ReportUnsetChannel(orderInfo); break;
            case PaymentChannel.wechat: ZrWeChat.inst.Pay(orderInfo); break;
            case PaymentChannel.alipay: ZrAlipay.inst.Pay(orderInfo); break;
            case PaymentChannel.uwp_iap: ZrUwpIap.inst.Pay(orderInfo); break;
            case PaymentChannel.ios_iap_origin: ZrIosIap.inst.Pay(orderInfo); break;
            case PaymentChannel.zrpay: PayAtAccountService(orderInfo); break;
        }
    }

    public static void ReportUnsetChannel(MessageMap? orderInfo) =>
        Log.Error("支付失败，未设置支付方式，orderInfo:" + MessageJson.Write(orderInfo));

    /// <summary>What the game server has prepared for the store; null when the order has none.</summary>
    public static string? PayInfoOf(MessageMap? orderInfo) =>
        orderInfo?.MapOf("detailInfo").GetValueOrDefault("payInfo") is { } info ? ValueText.Of(info) : null;

    /// <summary>A payment that could not begin gets no answer from the store, so it ends here.</summary>
    public static void FailUnless(bool hasBegun)
    {
        if (!hasBegun)
            ReportFailure("it could not begin", tellPlayer: true);
    }

    /// <param name="tellPlayer">False for a store whose own screens have said so.</param>
    public static void ReportFailure(string message, bool tellPlayer)
    {
        Log.Error("支付失败：" + message);
        if (tellPlayer)
            AlertManager.ShowMini(LangDicMall.payfailed.value);
        PurchaseManager.inst.OnPayFailed();
    }

    /// <param name="proof">The store's receipt, which is as good as the goods and stays out of the log.</param>
    public static void ReportPaid(PaymentChannel channel, MessageMap proof)
    {
        Log.Info("支付成功：");
        PurchaseManager.inst.OnPaySuccessed();
        SendPayBack(channel, proof);
    }

    public static void SendPayBack(PaymentChannel channel, MessageMap proof) =>
        PurchaseManager.inst.SendPayBackInfoToServer(ZrUtils.UUID(), new(proof) { ["paymentChannel"] = $"{channel}" });

    private static void PayAtAccountService(MessageMap? orderInfo)
    {
        var info = new RecordReader(orderInfo).Record("detailInfo").Record("zrpayInfo");
        ZrSDK.Pay(info.Text("serverId"), info.Text("userId"), info.Text("purchaseId"), info.Float("price"), info.Text("title"),
            info.Text("customInfo"), info.Text("deliverUrl"), (_, _, _) => PurchaseManager.inst.OnPayFailed());
    }
}
