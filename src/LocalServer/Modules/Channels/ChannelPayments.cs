namespace Arvenhold.LocalServer;

/// <summary>What each way to pay wants in an order, and which receipts of the stores count.</summary>
public sealed class ChannelOrders(SimulatedServices services)
{
    private static readonly string[] ReceiptKeys = ["signNature", "msg", "transactionReceipt"];

    /// <summary>The order that a pay-back record is about.</summary>
    public static string OrderOf(Node record) =>
        MessageJson.TryRead(record.Text("originJson", ""), out var data) && data is MessageMap purchase
            ? ValueText.Of(purchase.GetValueOrDefault("productId"))
            : record.Text("orderId", record.Text("m_ulOrderID", ""));

    /// <summary>The simulated stores know a product by the id of its order.</summary>
    public MessageMap Prepare(MessageMap order, Call call)
    {
        if (!services.AreOn)
            return order;
        var (id, details) = (order["orderId"], (MessageMap)order["detailInfo"]!);
        details["payInfo"] = id;
        details["useSandBox"] = "1";
        ((MessageMap)details["zrpayInfo"]!)["payUrl"] = $"https://pay.invalid/?order={id}";
        if (call.Data.Text("paymentChannel", "") == "steam" && services.Believes(call.Data.Text("steamId", "")))
            call.Session.Push(Simulation.SteamPurchasePush, id);
        return order;
    }

    public bool Accepts(Node record) => services.AreOn && (record.Text("paymentChannel", "") == "steam"
        ? record.Text("m_bAuthorized", "0") != "0"
        : ReceiptKeys.Any(key => record.Text(key, "") == Simulation.TokenOf(OrderOf(record))));
}

/// <summary>Where a simulated service reports a payment, as the real one's servers would behind the client's back.</summary>
[Module(Simulation.Module)]
public sealed class PaymentNotices
{
    private readonly SimulatedServices _services;
    private readonly Players _players;
    private readonly Orders _orders;
    private readonly BlueMembers _members;

    public PaymentNotices(SimulatedServices services, Players players, Orders orders, BlueMembers members, ConfigModule config)
    {
        _services = services;
        _players = players;
        _orders = orders;
        _members = members;
        if (services.AreOn)
            config.Computed["url_kovalen_recharge"] = () => "https://kovalen.invalid/recharge?server=#1&user=#2&goods=#3";
    }

    [Route("on_paid")]
    public void OrderPaid(Call call) => _orders.Settle(Payer(call), call.Data.Text("orderId"), call.Language);

    /// <summary>For a web page that knows the goods but not their order.</summary>
    [Route("on_goodsPaid")]
    public void GoodsPaid(Call call)
    {
        var buyer = Payer(call);
        _orders.Settle(buyer, _orders.LatestFor(buyer.Id, call.Data.Text("goodsId")), call.Language);
    }

    [Route("on_membershipPaid")]
    public void MembershipPaid(Call call) => _members.Renew(Payer(call).Id);

    private PlayerRecord Payer(Call call)
    {
        _services.Require(call);
        return _players.Of(call);
    }
}
