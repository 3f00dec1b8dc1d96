using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>Apple's in-app purchases. The store's bridge answers by name, on the start-up object.</summary>
public sealed class ZrIosIap : Component
{
    private MessageMap _orderInfo = [];

    public static ZrIosIap inst => Startup.inst!.SceneObject.GetOrAdd<ZrIosIap>();

    public void Pay(MessageMap? orderInfo)
    {
        _orderInfo = orderInfo ?? [];
        string? product = Payments.PayInfoOf(orderInfo);
        Log.Info("IOS IAP ProductId:" + product);
        Payments.FailUnless(product != null && ZrUtils.Native.Call(NativeService.AppleStore, "buy", product) != null);
    }

    public void CallBackPaymentState(string msg)
    {
        Log.Info("CallBackPaymentState:" + msg);
        if (msg is "4" or "6" or "7")
            OnPayFailed(msg);
    }

    /// <param name="msg">The receipt.</param>
    public void CallBackPayment(string msg)
    {
        Log.Info("支付成功：");
        var record = new MessageMap { ["transactionReceipt"] = msg, ["orderId"] = _orderInfo.TextOf("orderId") };
        Payments.SendPayBack(PaymentChannel.ios_iap_origin, record);
    }

    public void OnPayFailed(string msg) => Payments.ReportFailure(msg, tellPlayer: true);
}
