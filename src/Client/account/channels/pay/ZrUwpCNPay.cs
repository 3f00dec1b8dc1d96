using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>
/// The Chinese Windows store edition pays either on the account service's page, which the host shows, or in the store.
/// </summary>
public sealed class ZrUwpCNPay : Component
{
    private MessageMap _orderInfo = [];

    public static ZrUwpCNPay inst => App.inst.SceneObject.GetOrAdd<ZrUwpCNPay>();

    public void Pay(MessageMap? orderInfo)
    {
        _orderInfo = orderInfo ?? [];
        string page = _orderInfo.MapOf("detailInfo").MapOf("zrpayInfo").TextOf("payUrl");
        Payments.FailUnless(page != "" && UWPCNInputManager.Instance.ZrPay(page));
    }

    public void IapPay(MessageMap? orderInfo)
    {
        _orderInfo = orderInfo ?? [];
        Payments.FailUnless(Payments.PayInfoOf(orderInfo) is { } product && UWPCNInputManager.Instance.UWPIap(product));
    }

    /// <summary>The service tells the game server itself.</summary>
    public void OnPaySuccessed(string message) => Log.Info("支付成功：");

    public void OnIapPaySuccessed(string message) => ZrUwpIap.ReportPaid(_orderInfo, message);

    public void OnPayFailed(string msg) => Payments.ReportFailure(msg, tellPlayer: true);
}
