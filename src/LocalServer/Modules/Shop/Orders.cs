namespace Arvenhold.LocalServer;

/// <summary>
/// Orders for goods with a price in money, though no real money moves. Each is delivered once, however often the account
/// service or a store's receipt says that it was paid.
/// </summary>
[Table("orders", """
    CREATE TABLE orders (
        id INTEGER PRIMARY KEY AUTOINCREMENT, pid TEXT NOT NULL, shop INTEGER NOT NULL, good TEXT NOT NULL,
        is_delivered INTEGER NOT NULL DEFAULT 0)
    """)]
[Module("order.logic_payback")]
public sealed class Orders(Database db, Players players, Mall mall, GoodsRecords records, ChannelOrders channels)
{
    /// <summary>The record that the client hands to its payment channel.</summary>
    public MessageMap Place(PlayerRecord buyer, int shopId, Good good, Language language)
    {
        long id = db.Scalar<long>($"INSERT INTO orders (pid, shop, good) VALUES ({buyer.Id}, {shopId}, {good.Id}) RETURNING id");
        string name = records.NameOf(good, language);
        return new()
        {
            ["orderId"] = ValueText.Of(id),
            ["goodsId"] = good.Id,
            ["goodsName"] = name,
            ["desc"] = name,
            ["count"] = 1,
            ["price"] = good.Price.Count,
            ["detailInfo"] = new MessageMap
            {
                // The account service is this very server, and needs no address to deliver to.
                ["zrpayInfo"] = new MessageMap
                {
                    ["serverId"] = ServerListModule.OnlyServer, ["userId"] = buyer.Uid, ["purchaseId"] = good.Id,
                    ["title"] = name, ["price"] = ValueText.Of(good.Price.Count), ["customInfo"] = ValueText.Of(id),
                    ["deliverUrl"] = "",
                },
            },
        };
    }

    /// <summary>What an order that can still be delivered is for; null for any other.</summary>
    public (string Name, int Price)? Unpaid(PlayerRecord buyer, string id, Language language) =>
        Find(buyer, id) is (_, { } good, IsDelivered: false) ? (records.NameOf(good, language), good.Price.Count) : null;

    /// <summary>The id of the buyer's latest order of those goods; empty without one.</summary>
    public string LatestFor(string pid, string goodsId) =>
        db.Scalar<string>($"SELECT CAST(MAX(id) AS TEXT) FROM orders WHERE pid = {pid} AND good = {goodsId}") ?? "";

    /// <summary>Never refuses what it cannot deliver, since the client would then send the record again for ever.</summary>
    [Route("on_payback")]
    public void TakePayBack(Call call) =>
        Settle(players.Of(call), channels.Accepts(call.Data) ? ChannelOrders.OrderOf(call.Data) : "", call.Language);

    public void Settle(PlayerRecord buyer, string id, Language language)
    {
        var (shopId, good, isDelivered) = Find(buyer, id);

        // The client waits for a delivery after each answer, so even a repeated pay-back gets one: an empty one.
        if (isDelivered)
            mall.Report(buyer, "Repeated", new() { ["goodsId"] = "", ["resInfo"] = new List<object?>() });
        else if (good != null)
        {
            db.Execute($"UPDATE orders SET is_delivered = 1 WHERE id = {id}");
            mall.Deliver(buyer, shopId, good, language);
        }
        else
            mall.Report(buyer, "Failure", []);
    }

    /// <summary>Without goods when the buyer has no such order, or its goods are no longer to be had.</summary>
    private (int ShopId, Good? Good, bool IsDelivered) Find(PlayerRecord buyer, string id)
    {
        var (shopId, goodsId, isDelivered) = db.First(
            $"SELECT * FROM orders WHERE id = {id} AND pid = {buyer.Id}",
            row => (row.Int("shop"), row.Text("good"), row.Bool("is_delivered")));
        var good = mall.GoodsOf(buyer.Id, shopId).Find(each => each.Id == goodsId && !mall.IsSoldOut(buyer.Id, each));
        return (shopId, good, isDelivered);
    }
}
