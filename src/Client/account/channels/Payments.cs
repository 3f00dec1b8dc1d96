namespace Arvenhold.Client.Account;

/// <summary>Where the maker's adapters hand their orders. No real payment exists, so each goes to the test channel.</summary>
internal static class Payments
{
    public static void Order(MessageMap? orderInfo, PaymentChannel channel)
    {
        if (channel == PaymentChannel.none)
            ReportUnsetChannel(orderInfo);
        else if (channel == PaymentChannel.zrpay && ZrSDK.appId != null)
            ZrSDK.Pay(ZrSDKOrder.Of(orderInfo), (_, _, _) => Shop.PurchaseManager.inst.OnPayFailed());
        else if (channel is PaymentChannel.wechat or PaymentChannel.alipay or PaymentChannel.uwp_iap or PaymentChannel.zrpay)
            TestPayment.Pay(orderInfo, channel);
    }

    public static void ReportUnsetChannel(MessageMap? orderInfo) =>
        Log.Error("支付失败，未设置支付方式，orderInfo:" + MessageJson.Write(orderInfo));
}
