namespace Arvenhold.Client.Account;

/// <summary>The game's own accounts in the Windows store edition, which pays through the store alone.</summary>
public sealed class LogonUwp : LogonOrigin
{
    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("UWP", oneKeyRegister: true, switchButton: true);
        callback(null, null);
    }

    public override void InitPaymentChannel() => _productSupportPaymentChannel.Add(PaymentChannel.uwp_iap);

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        if (paymentChannel == PaymentChannel.uwp_iap)
            ZrUwpIap.inst.Pay(orderInfo);
        else
            Payments.ReportUnsetChannel(orderInfo);
    }
}
