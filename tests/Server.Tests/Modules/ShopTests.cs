/*
 * Checks buying, paying, supplies, chests and wishes from Ann's side of the line. An order takes
 * two steps: Order places it, then the pay-back call or Orders.Settle completes it, and the
 * outcome reaches her as a push that Deliveries reads. Tests move Time.Now to let offers lapse and
 * call Restart to show what is stored. Those about the contents of chests use Open, which draws on
 * the server without a client call and returns only the cards.
 */
namespace Arvenhold.Server.Tests;

public sealed class ShopTests : ShopperTest
{
    /// <summary>
    /// The awards for achievements are taken before a test reads its first balance, so a purchase
    /// can be checked to the last coin.
    /// </summary>
    public ShopTests() => EarnEverything();

    /// <summary>
    /// The query runs anew at each use, so it covers the pushes received up to that moment, in
    /// their order.
    /// </summary>
    private IEnumerable<string> Deliveries =>
        Ann.Pushes.Where(push => push.Name == "BROADCAST_DELIVERGOODS").Select(push => push.Data.Text("result"));

    [Fact]
    public void The_exact_price_suffices_and_less_buys_nothing()
    {
        // Fills the gold up to a multiple of 550. From 500 it adds 50, and from an exact multiple
        // it adds another 550, so at least one chest can be bought.
        Give(ResType.Gold, 550 - Owned(ResType.Gold) % 550);
        int affordable = Owned(ResType.Gold) / 550, chests = Owned(ResType.Box);

        Assert.All(Enumerable.Range(0, affordable), _ => Assert.Equal("", Buy(10, 103).Error));
        // The purchases have used up all the gold, so this leaves Ann exactly one short of the
        // price.
        Give(ResType.Gold, 549);
        Assert.Equal("ERROR_NO_ENOUGH_RES", Buy(10, 103).Error);

        Assert.Equal((549, chests + affordable), (Owned(ResType.Gold), Owned(ResType.Box)));
        // The refused purchase must not announce a delivery.
        Assert.Equal(affordable, Deliveries.Count());
    }

    [Fact]
    public void An_order_is_delivered_once_to_its_own_buyer_and_only_the_first_is_doubled()
    {
        var (diamonds, order) = (Owned(ResType.Diamond), Order(50, 501));
        // Bo sends the pay-back for Ann's order. She must gain nothing from it, and the order must
        // stay open for her.
        Join("bo").Client.Call(PayBack, order);
        Assert.Equal(diamonds, Owned(ResType.Diamond));

        Restart();
        // After a restart Ann enters the lobby again, since deliveries are told there and not
        // before.
        Ann.Call("main.logic_main_scene.on_enter");
        Ann.Call(PayBack, order);
        Ann.Call(PayBack, order);
        Restart();
        Ann.Call(PayBack, order);
        Ann.Call("main.logic_main_scene.on_enter");
        // The order was paid three times, across a restart, and counts once. Its 60 diamonds are
        // doubled to 120 as the first purchase.
        Assert.Equal(diamonds + 120, Owned(ResType.Diamond));

        Ann.Call(PayBack, Order(50, 501));
        Ann.Call(PayBack, new() { ["orderId"] = "unknown" });
        // The second order brings the plain 60, which makes 180, and the unknown one brings
        // nothing.
        Assert.Equal(diamonds + 180, Owned(ResType.Diamond));
        Assert.Equal(["Success", "Repeated", "Repeated", "Success", "Failure"], Deliveries);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(15)]
    public void Who_pays_while_the_line_is_broken_hears_of_it_when_back(double secondsAway)
    {
        string order = Order(50, 501)["orderId"]!.ToString()!;
        Ann.HangUp();
        // Settles the order on the server, as no pay-back call can come from a client that has
        // hung up.
        Server.Run(() => Server.Get<Orders>().Settle(Server.Get<Players>().Find(Pid)!, order, Language.en));
        Pass(secondsAway);
        Assert.Empty(Deliveries);

        // The first call after the break delivers the waiting news, and the second must not repeat
        // it.
        Ann.Call("main.logic_activity.recon");
        Ann.Call("main.logic_activity.recon");
        Assert.Equal(["Success"], Deliveries);
    }

    [Fact]
    public void After_a_silent_login_purchases_are_told_wherever_the_client_is()
    {
        string order = Order(50, 501)["orderId"]!.ToString()!;
        // The session is opened on the server and only its token is handed to the client, so Ann
        // has not entered the lobby since this login. The push must reach her all the same.
        Ann.Token = Ask((Sessions sessions) => sessions.Open("ann", new Call([], Ann)).Token);
        Server.Run(() => Server.Get<Orders>().Settle(Server.Get<Players>().Find(Pid)!, order, Language.en));
        Assert.Equal(["Success"], Deliveries);

        Restart();
        Buy(10, 101);
        Assert.Equal(["Success", "Success"], Deliveries);
    }

    [Fact]
    public void Who_pays_before_the_game_has_reached_its_lobby_hears_of_it_there()
    {
        string order = Order(50, 501)["orderId"]!.ToString()!;
        // A second client logs in as Ann but has not entered the lobby. The reconnect call alone
        // must not release the news.
        var restarted = LogIn("ann");
        Server.Run(() => Server.Get<Orders>().Settle(Server.Get<Players>().Find(Pid)!, order, Language.en));
        restarted.Call("main.logic_activity.recon");
        Assert.Empty(restarted.Pushes);

        restarted.Call("main.logic_main_scene.on_enter");
        // Entering again must not announce the same order a second time.
        restarted.Call("main.logic_main_scene.on_enter");
        Assert.Single(restarted.Pushes, push => push.Name == "BROADCAST_DELIVERGOODS");
    }

    [Fact]
    public void Supplies_are_offered_with_their_days_and_what_each_of_them_brings()
    {
        var supplies = GoodsOf(50).Single(good => good.Text("id") == "505");
        // The goods run for 30 days, and the first item listed is one day's share of 25.
        Assert.Equal((30, 25), (supplies.Int("supplyDayCount"), supplies["resInfo"].Items[0].Int("resNum")));
    }

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(9, 10, 10)]
    [InlineData(29, 30, 30)]
    [InlineData(30, 30, 31)]
    [InlineData(200, 30, 31)]
    public void Supplies_bring_a_letter_a_day_and_a_second_purchase_adds_its_days(int daysAway, int letters, int afterBuyingAgain)
    {
        Assert.False(HasSupplies());
        int before = Letters();
        // The first letter comes on the day of purchase, so 9 days later there are 10. After 30
        // letters the supplies are used up, however long Ann stays away.
        Ann.Call(PayBack, Order(50, 505));
        Time.Now += TimeSpan.FromDays(daysAway);
        Restart();
        // The flag stays true after the last letter, as the case of 200 days shows.
        Assert.Equal((true, letters), (HasSupplies(), Letters() - before));

        Ann.Call(PayBack, Order(50, 505));
        // While the first supplies still run, buying again adds days but no second letter that
        // day, so 10 stays 10. Once they have run out, the new ones start at once and 30 becomes
        // 31.
        Assert.Equal(afterBuyingAgain, Letters() - before);

        Time.Now += TimeSpan.FromDays(100);
        Restart();
        // Two purchases of 30 days make 60 letters in all, wherever the second one fell.
        Assert.Equal((true, 60), (HasSupplies(), Letters() - before));

        bool HasSupplies() =>
            Ann.Call("main.logic_main_scene.on_mainSceneCheck", new() { ["isShowNotice"] = false }).Bool("hadSupplies");
        int Letters() => Ann.Call("main.logic_mailBox.on_getPlayerMails", new() { ["mailType"] = 0 })["mailDatas"].Items.Count;
    }

    [Fact]
    public void A_card_that_is_new_counts_on_the_books_badge_until_it_is_seen()
    {
        int before = Badge();
        // Picks a card of which Ann has no copy, because only a card new to her may move the
        // badge.
        int card = Ask((CardCatalogue cards) =>
            cards.All.First(each => each.IsCollectible && Server.Get<CardCollection>().Of(Pid, each.Id).Copies == 0).Id);

        // Two copies of one card must raise the badge by one, not two.
        Give(ResType.Card, 2, card);
        Assert.Equal(before + 1, Badge());

        Server.Run(() => Server.Get<CardCollection>().SetNew(Pid, card, false));
        Assert.Equal(before, Badge());

        int Badge() =>
            Ann.Call("main.logic_redPoint.on_updateRedPointDataWithType", new() { ["redPointTypesStr"] = "7" }).Int("7");
    }

    [Fact]
    public void Two_open_orders_do_not_get_round_a_limit()
    {
        // The array is built before the loop starts, so both orders are open before the first is
        // paid. The limit must therefore be checked again at payment.
        foreach (var order in (MessageMap[])[Order(30, 303), Order(30, 303)])
            Ann.Call(PayBack, order);

        Assert.Equal(["Success", "Failure"], Deliveries);
        Assert.False(GoodsOf(30).Single(good => good.Text("id") == "303").Bool("isCanBuyIt"));
    }

    [Fact]
    public void The_peoples_offers_and_their_limits_end_with_the_day()
    {
        Give(ResType.Gold, 5000);
        string today = GoodsOf(Shop.Peoples)[3].Text("id");
        // The shop names the next day's first offer in advance. It is kept here to be compared
        // with what is really offered then.
        string promised = Ann.Call(Shops + "on_getShopsInfo")["raceBoxExtraData"].Items[0].AsText();
        Assert.Equal("", Buy(Shop.Peoples, today).Error);
        // One purchase uses up the limit for the day.
        Assert.NotEqual("", Buy(Shop.Peoples, today).Error);

        Time.Now += TimeSpan.FromDays(1);
        var offers = GoodsOf(Shop.Peoples);
        // Yesterday's id no longer buys anything, while the fourth offer of the new day has a
        // limit of its own.
        Assert.NotEqual("", Buy(Shop.Peoples, today).Error);
        Assert.Equal("", Buy(Shop.Peoples, offers[3].Text("id")).Error);
        Assert.Equal(promised, offers[0].Text("name"));
    }

    [Fact]
    public void Mystery_wares_go_when_bought_or_late_and_come_anew_for_diamonds()
    {
        // Ann gets plenty of three currencies, so that a refusal below is not for want of money.
        foreach (var currency in (ResType[])[ResType.Gold, ResType.Diamond, ResType.CrystalEssence])
            Give(currency, 1000);
        var wares = WareIds();
        Assert.Equal("", Buy(Shop.Mystery, wares[3]).Error);
        Assert.NotEqual("", Buy(Shop.Mystery, wares[3]).Error);

        Time.Now += TimeSpan.FromHours(2);
        Assert.NotEqual("", Buy(Shop.Mystery, wares[0]).Error);
        // After two hours the first ware has lapsed and the fourth is sold. The range 1..3 leaves
        // out its end, so the second and third remain.
        Assert.Equal(wares[1..3], WareIds());

        // Read after the purchase, so the difference of 10 is the price of the refresh alone.
        int diamonds = Owned(ResType.Diamond);
        Assert.Equal("1", Ann.Call(Shops + "on_refreshShopGoods", new() { ["shopId"] = Shop.Mystery }).AsText());
        // Except counts the wares that were not on show before, so all four must be new.
        Assert.Equal((4, diamonds - 10), (WareIds().Except(wares).Count(), Owned(ResType.Diamond)));

        List<string> WareIds() => [.. GoodsOf(Shop.Mystery).Select(good => good.Text("id"))];
    }

    [Theory]
    [InlineData(0, 280)]
    [InlineData(2, 200)]
    public void A_wishs_bonus_on_gold_is_good_for_one_purchase_in_its_time(int hoursLater, int expected)
    {
        int gold = Owned(ResType.Gold);
        // A bonus of 40 % turns 200 gold into 280. It lasts two hours, and at exactly two hours it
        // is already over.
        Server.Run(() => Server.Get<Boons>().Bestow(Pid, BoonKind.MoreGold, 40, TimeSpan.FromHours(2)));
        Time.Now += TimeSpan.FromHours(hoursLater);

        Buy(20, 201);
        Assert.Equal(gold + expected, Owned(ResType.Gold));
        Buy(20, 201);
        // The second purchase brings the plain 200 in both cases, as the bonus is spent or
        // expired.
        Assert.Equal(gold + expected + 200, Owned(ResType.Gold));
    }

    [Fact]
    public void Every_chest_keeps_its_promise_and_every_tenth_holds_a_legend()
    {
        foreach (var kind in Server.Get<Chests>().All)
        {
            var hauls = Open(kind.Id, times: 30);
            Assert.All(hauls, cards => Assert.Equal(kind.Cards, cards.Count));
            // The last card of a haul carries the promised rarity, so only that one is checked
            // against it.
            Assert.All(hauls, cards => Assert.True(cards[^1].Rarity >= kind.AtLeast));
            // A chest without a people compares the card's race with itself, which lets any race
            // pass.
            Assert.All(hauls.SelectMany(cards => cards), card =>
                Assert.True(card.IsCollectible && card.Race == (kind.People ?? card.Race)));
            // Each haul becomes an 'L' if its last card is a legend and a '-' if not. Ten dashes
            // in a row would mean ten chests without one, while nine and then an 'L' are allowed.
            Assert.DoesNotContain(
                new string('-', 10), string.Concat(hauls.Select(cards => cards[^1].Rarity == CardRarity.Orange ? 'L' : '-')));
        }
    }

    [Fact]
    public void Most_of_a_chest_fits_a_newcomers_deck_and_the_rest_may_be_anybodys()
    {
        static bool Fits(CardDefinition card) => card.Race is CardRace.Terrans or CardRace.Neutral;

        var hauls = Open(boxId: 1, times: 30);

        Assert.All(hauls, cards => Assert.True(Fits(cards[^1]) && cards.Count(Fits) >= 3));
        // Looks over all 30 hauls, because a single one may well fit entirely by chance.
        Assert.Contains(hauls, cards => !cards.All(Fits));
    }

    [Fact]
    public void A_newcomers_first_chests_hold_hardly_a_card_for_which_no_deck_has_room()
    {
        var rule = Server.Get<DeckRules>().Standard;

        int drawn = Open(boxId: 1, times: 5).Sum(cards => cards.Count);

        // Both editions share a PlainId and are counted together. With a limit of 3, two plain
        // copies and two foils make one spare. What Ann owned before the chests is included.
        int spare = Ask((CardCollection cards) => cards.Owned(Pid)).GroupBy(owned => owned.Card.PlainId)
            .Sum(editions => Math.Max(0, editions.Sum(owned => owned.Copies) - rule.MostCopies(editions.First().Card)));
        // Integer division rounds the allowance down, so 25 drawn cards allow 2 spares.
        Assert.True(spare <= drawn / 10, $"{spare} of {drawn} cards are spare.");
    }

    [Fact]
    public void The_odds_on_show_are_those_that_are_rolled()
    {
        var cards = Open(boxId: 4, times: 400).SelectMany(haul => haul).ToList();

        // A rarity's number is its position in the list of odds. The draws are random, so the
        // share may be 3 points off: odds of 20 pass between 17 and 23.
        foreach (var (rarity, odds) in Server.Get<Chests>().Get(4).Odds.Index())
            Assert.InRange(100.0 * cards.Count(card => (int)card.Rarity == rarity) / cards.Count, odds - 3, odds + 3);
    }

    [Fact]
    public void Only_a_card_of_the_latest_chest_is_swapped_and_as_often_as_that_chest_allows()
    {
        Give(ResType.RefreshCard, 5);
        Give(ResType.Box, 1, id: 13);
        int refreshCards = Owned(ResType.RefreshCard);
        var cardIds = Ann.Call(Boxes + "on_openBox", new() { ["boxId"] = 13 })["boxRes"].Items.Select(item => item.Int("id"))
            .ToList();
        // Bo has been given no such chest, so he cannot open one.
        Join("bo").Client.Refused(Boxes + "on_openBox", new() { ["boxId"] = 13 });
        // A card that Ann owns but did not draw from this chest, and which may therefore not be
        // swapped.
        var other = Ask((CardCollection cards) => cards.Owned(Pid)).First(held => !cardIds.Contains(held.Card.Id)).Card;
        Ann.Refused(Token + "on_refreshCard", Swap(other.Id));

        int fresh = Ann.Call(Token + "on_refreshCard", Swap(cardIds[0]))["newResInfo"].Items.Single().Int("id");
        // This chest allows one swap, so a second is refused even though refresh cards are left.
        Ann.Refused(Token + "on_refreshCard", Swap(cardIds[1]));

        var catalogue = Server.Get<CardCatalogue>();
        Assert.NotEqual(cardIds[0], fresh);
        // The request claims the highest rarity for whichever card it names, yet the new card must
        // have the rarity of the old. The refused swaps cost no refresh card.
        Assert.Equal(
            (catalogue.Get(cardIds[0]).Rarity, refreshCards - 1), (catalogue.Get(fresh).Rarity, Owned(ResType.RefreshCard)));

        static MessageMap Swap(int cardId) => new() { ["boxId"] = 13, ["cardId"] = cardId, ["rarity"] = (int)CardRarity.Orange };
    }

    [Fact]
    public void Wishes_open_with_a_level_come_once_a_day_and_earn_their_prizes_once()
    {
        MessageMap wish = new() { ["level"] = 1 };
        // Refused, as Ann's level is still too low.
        Ann.Refused(Pool + "on_wishing", wish);
        Reach(level: 5);
        Assert.Equal("not match", Ann.Call(Pool + "on_getContinuousAwards").AsText());

        // The condition itself makes the wish. A prize with another chance lets her wish again the
        // same day, and the first one without it ends the loop.
        while (Ann.Call(Pool + "on_wishing", wish)["info"].Has("WishingChance"))
            Assert.True(Ann.Call(Pool + "on_enter").Bool("canWishing"));
        Restart();

        // The wish of the day must still count as made after the restart.
        Assert.Equal("alredy awishing", Ann.Call(Pool + "on_wishing", wish).AsText());
        Assert.Equal("ann", Ann.Call(Pool + "on_enter")["otherTips"].Items[^1].Text("playerNickName"));
        Assert.True(Ann.Call(Pool + "on_getContinuousAwards").Has("resInfo"));
        // The prize was handed out by the call before, so asking again finds none.
        Assert.Equal("not match", Ann.Call(Pool + "on_getContinuousAwards").AsText());
        Time.Now += TimeSpan.FromDays(1);
        Assert.True(Ann.Call(Pool + "on_enter").Bool("canWishing"));
    }

    /// <summary>
    /// The lists are built inside Server.Run. A lazy query would open the chests later, outside it,
    /// and again at each enumeration. The order of the items is kept, as callers check the last
    /// card.
    /// </summary>
    private List<List<CardDefinition>> Open(int boxId, int times) => Ask((Chests chests) => Enumerable.Range(0, times)
        .Select(_ => chests.Open(Pid, boxId, Language.en).Items.Where(item => item.Type == ResType.Card))
        .Select(cards => cards.Select(card => Server.Get<CardCatalogue>().Get(card.Id)).ToList())
        .ToList());
}
