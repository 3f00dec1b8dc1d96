/*
 * Serves the game's own accounts with the login and guest handling inherited from LogonOrigin,
 * whose InitPaymentChannel also lists zrpay.
 */
namespace Arvenhold.Client.Account;

/// <summary>The game's own accounts in the Chinese Windows store edition.</summary>
public sealed class LogonUwpCN : LogonOrigin
{
    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("UWP_CN", oneKeyRegister: true, switchButton: true);
        callback(null, null);
    }

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        // Both channels go through ZrUwpCNPay, but by different methods, so the channel decides
        // which one runs.
        if (paymentChannel == PaymentChannel.zrpay)
            ZrUwpCNPay.inst.Pay(orderInfo);
        else if (paymentChannel == PaymentChannel.uwp_iap)
            ZrUwpCNPay.inst.IapPay(orderInfo);
        else
            Payments.ReportUnsetChannel(orderInfo);
    }
}
