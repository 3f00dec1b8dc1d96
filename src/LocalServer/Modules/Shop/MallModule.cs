/*
 * Answers the client's requests to list shops and goods, to buy, and to call the mystery merchant.
 * Mall supplies the goods and GoodsRecords puts them into the form of the pages. Buy checks the
 * offer and then either places an order for money or spends the currency and has Mall deliver.
 * Listing can also write, because asking for the merchant's next visit restocks his wares when he
 * is due.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_mall")]
public sealed class MallModule(
    Players players, Mall mall, GoodsRecords records, MysteryMerchant merchant, Orders orders, Boons boons, Rewards rewards,
    ChannelOrders channels, Wallet wallet, ResourceCatalogue resources, Refusals refusals, TimeProvider time)
{
    /// <summary>The client's five lights, in its order.</summary>
    private static readonly CardRace[] Lights =
        [CardRace.Terrans, CardRace.Protoss, CardRace.Demons, CardRace.Undeads, CardRace.Thousands];

    [Route("on_getShopsInfo")]
    public MessageMap Shops(Call call)
    {
        string pid = players.Of(call).Id;
        return new()
        {
            ["shopDataArr"] = mall.Shops.Select(shop => shop.ToMessage(call.Language)).ToList<object?>(),
            ["buffInfoArr"] = boons.Find(pid, BoonKind.MoreGold) is { } boon ? [Bonus(ResType.Gold, boon)] : new List<object?>(),
            ["mysteryNextRefreshTime"] = merchant.NextVisit(pid).ToUnixTimeSeconds(),
            ["raceBoxExtraData"] = TomorrowsChest(call.Language),
            ["refreshInfoArr"] = new List<object?>
            {
                new MessageMap { ["shop_id"] = Shop.Mystery,
                    ["res_count"] = $"{(int)ResType.Diamond},1,{merchant.SummonsPrice}" },
            },
        };
    }

    [Route("on_getGoodsInfo")]
    public MessageMap Goods(Call call)
    {
        string pid = players.Of(call).Id;
        var goods = mall.GoodsOf(pid, call.Data.Int("shopId"));
        // Takes the goods from the list fetched above, so buyIdArr names only goods of this shop
        // that are on offer now.
        return new()
        {
            ["buyIdArr"] = goods.Where(good => mall.TimesBought(pid, good) > 0).Select(good => good.Id).ToList<object?>(),
            ["goodsInfo"] = goods.Select(good => records.Of(pid, good, call.Language)).ToList<object?>(),
            ["mysteryNextRefreshTime"] = merchant.NextVisit(pid).ToUnixTimeSeconds(),
            ["raceBoxExtraData"] = TomorrowsChest(call.Language),
        };
    }

    /// <summary>
    /// Goods for a currency are paid and delivered at once. For money there is an order, which its pay-back settles.
    /// </summary>
    [Route("on_requestBuyGoods", Codes = new[] { Rewards.NotEnough })]
    public MessageMap Buy(Call call)
    {
        // After a restart of the server, its shop may be where the client goes on.
        call.Session.HasEnteredLobby = true;
        var buyer = players.Of(call);
        var shopId = call.Data.Int("shopId");
        var goodsId = call.Data.Text("goodsId");
        // The good is looked up among the player's present offers, so an id from another shop, a
        // past day or a ware already gone is refused.
        var good = mall.GoodsOf(buyer.Id, shopId).Find(each => each.Id == goodsId) ?? throw refusals.Refuse(call, "notOnSale");
        if (mall.IsSoldOut(buyer.Id, good))
            throw refusals.Refuse(call, "soldOut");
        // Nothing is spent or delivered on this path; the client only gets the order.
        if (good.Price.Type == ResType.Money)
            return new() { ["order"] = channels.Prepare(orders.Place(buyer, shopId, good, call.Language), call) };

        // Deliver takes no payment itself, so the price must be spent first.
        rewards.Spend(buyer.Id, good.Price);
        mall.Deliver(buyer, shopId, good, call.Language);
        return [];
    }

    [Route("on_refreshShopGoods")]
    public string Refresh(Call call)
    {
        string pid = players.Of(call).Id;
        if (call.Data.Int("shopId") != Shop.Mystery)
            throw refusals.Refuse(call, "notOnSale");
        var price = new Reward(ResType.Diamond, merchant.SummonsPrice);
        // Too few diamonds are answered with "0" rather than a refusal, and the old wares stay.
        if (wallet.Total(pid, price.Type) < price.Count)
            return "0";
        rewards.Spend(pid, price);
        merchant.Summon(pid);
        return "1";
    }

    private static MessageMap Bonus(ResType type, Boon boon) =>
        new() { ["type"] = (int)type, ["persent"] = boon.Percent, ["finishTime"] = boon.EndsAt.ToUnixTimeSeconds() };

    private List<object?> TomorrowsChest(Language language)
    {
        // The same turn as in the shop, one day on: with five peoples and today 7, it is number 8
        // % 5 = 3, counted from 0.
        var race = mall.PeopleOf(time.Today() + 1).Race;
        int id = Prizes.FirstPeoplesChest + (int)race;
        // The client gets these by position: name, light, picture. The light is the index in
        // Lights, or -1 for a race that is not there. A chest with this id must exist among the
        // resources.
        return [resources.Find(ResType.Box, id)!.Name[language], Array.IndexOf(Lights, race), $"Box_{id}"];
    }
}
