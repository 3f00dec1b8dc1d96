using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Account;

/// <summary>
/// Stands where a store would: it says that nothing is charged, and reports the order as paid if the player agrees.
/// </summary>
internal static class TestPayment
{
    public static void Pay(MessageMap? orderInfo, PaymentChannel channel)
    {
        var (order, purchases) = (new RecordReader(orderInfo), PurchaseManager.inst);
        string price = LogicUtils.GetCurrencySymbol(purchases.GetCurrency()) + order.Text("price");
        var proof = new MessageMap { ["orderId"] = order.Text("orderId") };
        AlertManager.ShowModal(LangDicMall.testPayment.Format(order.Text("goodsName"), price),
            () => Payments.ReportPaid(channel, proof), purchases.OnPayCanceled);
    }
}
