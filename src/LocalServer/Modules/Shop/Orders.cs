namespace Arvenhold.LocalServer;

/// <summary>
/// Orders for goods with a price in money. No real money moves: there is no store to ask for a receipt, so a buyer's word that
/// an order of their own was paid is enough. It is delivered once, however often that word comes.
/// </summary>
[Module("order.logic_payback")]
public sealed class Orders
{
    private readonly Database _db;
    private readonly Players _players;
    private readonly Mall _mall;
    private readonly GoodsRecords _records;
    private readonly ChannelOrders _channels;

    public Orders(Database db, Players players, Mall mall, GoodsRecords records, ChannelOrders channels)
    {
        (_db, _players, _mall, _records, _channels) = (db, players, mall, records, channels);
        db.Migrate("orders", """
            CREATE TABLE orders (
                id INTEGER PRIMARY KEY AUTOINCREMENT, pid TEXT NOT NULL, shop INTEGER NOT NULL, good TEXT NOT NULL,
                is_delivered INTEGER NOT NULL DEFAULT 0)
            """);
    }

    /// <summary>The record that the client hands to its payment channel.</summary>
    public MessageMap Place(PlayerRecord buyer, int shopId, Good good, Language language)
    {
        long id = _db.Scalar<long>($"INSERT INTO orders (pid, shop, good) VALUES ({buyer.Id}, {shopId}, {good.Id}) RETURNING id");
        string name = _records.NameOf(good, language);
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
                    ["serverId"] = ServerListModule.OnlyServer, ["userId"] = buyer.Uid, ["purchaseId"] = good.Id, ["title"] = name,
                    ["price"] = ValueText.Of(good.Price.Count), ["customInfo"] = ValueText.Of(id), ["deliverUrl"] = "",
                },
            },
        };
    }

    /// <summary>What an order that can still be delivered is for; null for any other.</summary>
    public (string Name, int Price)? Unpaid(PlayerRecord buyer, string id, Language language) =>
        Find(buyer, id) is (_, { } good, IsDelivered: false) ? (_records.NameOf(good, language), good.Price.Count) : null;

    /// <summary>The id of the buyer's latest order of those goods; empty without one.</summary>
    public string LatestFor(string pid, string goodsId) =>
        _db.Scalar<string>($"SELECT CAST(MAX(id) AS TEXT) FROM orders WHERE pid = {pid} AND good = {goodsId}") ?? "";

    /// <summary>Never refuses what it cannot deliver, since the client would then send the record again for ever.</summary>
    [Route("on_payback")]
    public void TakePayBack(Call call) =>
        Settle(_players.Of(call), _channels.Accepts(call.Data) ? ChannelOrders.OrderOf(call.Data) : "", call.Language);

    public void Settle(PlayerRecord buyer, string id, Language language)
    {
        var (shopId, good, isDelivered) = Find(buyer, id);

        // The client waits for a delivery after each answer, so even a repeated pay-back gets one: an empty one.
        if (isDelivered)
            _mall.Report(buyer, "Repeated", new() { ["goodsId"] = "", ["resInfo"] = new List<object?>() });
        else if (good != null)
        {
            _db.Execute($"UPDATE orders SET is_delivered = 1 WHERE id = {id}");
            _mall.Deliver(buyer, shopId, good, language);
        }
        else
            _mall.Report(buyer, "Failure", []);
    }

    /// <summary>Without goods when the buyer has no such order, or its goods are no longer to be had.</summary>
    private (int ShopId, Good? Good, bool IsDelivered) Find(PlayerRecord buyer, string id)
    {
        var (shopId, goodsId, isDelivered) = _db.First(
            $"SELECT * FROM orders WHERE id = {id} AND pid = {buyer.Id}",
            row => (row.Int("shop"), row.Text("good"), row.Bool("is_delivered")));
        var good = _mall.GoodsOf(buyer.Id, shopId).Find(each => each.Id == goodsId && !_mall.IsSoldOut(buyer.Id, each));
        return (shopId, good, isDelivered);
    }
}
