namespace Arvenhold.Client.Account;

/// <summary>The game's own accounts in the Chinese Windows store edition.</summary>
public sealed class LogonUwpCN : LogonOrigin
{
    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitOwnScreens("UWP_CN");
        callback(null, null);
    }

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        if (paymentChannel is PaymentChannel.zrpay or PaymentChannel.uwp_iap)
            Payments.Order(orderInfo, paymentChannel);
        else
            Payments.ReportUnsetChannel(orderInfo);
    }
}
