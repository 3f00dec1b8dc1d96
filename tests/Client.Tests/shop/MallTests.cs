/*
 * Tests the mall from its catalogue to the delivery of goods, against a server whose replies can
 * be replaced. A test first prepares the player's purse and any Answer or Refuse for a route, then
 * calls Open, which enters the lobby and goes to the mall. This order matters because the mall
 * asks for its shops and goods while it opens. Purchases go through the goods items on the panel,
 * and Received shows which requests reached the server.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class MallTests : LobbyTest
{
    private const string ShopsRoute = "main.logic_mall.on_getShopsInfo", GoodsRoute = "main.logic_mall.on_getGoodsInfo";
    private const string BuyRoute = "main.logic_mall.on_requestBuyGoods", Delivery = "BROADCAST_DELIVERGOODS";

    /// <summary>
    /// A delivery names the goods it belongs to and lists what to show. This one appears as "Gold
    /// X5" whatever the goods are.
    /// </summary>
    private static MessageMap GoldFor(string goodsId) =>
        new() { ["goodsId"] = goodsId, ["resInfo"] = Json("[{'id': 1, 'resType': 9, 'resNum': 5, 'name': 'Gold'}]") };

    /// <summary>
    /// Shops in the list get the default id 10 and the others -1. With 10 and 60 both answering,
    /// the page of 60 opens because it comes last; with none answering, no page opens.
    /// </summary>
    [Theory]
    [InlineData(new[] { 20 }, 20)]
    [InlineData(new[] { 10, 60 }, 60)]
    [InlineData(new int[0], 0)]
    public void The_first_page_is_the_last_shop_that_answers_to_the_wanted_id(int[] answering, int expected)
    {
        var catalogue = (MessageMap)Ask(ShopsRoute)!;
        foreach (var shop in ListIn(catalogue, "shopDataArr").Cast<MessageMap>())
            shop["defaultId"] = answering.Contains(Convert.ToInt32(shop["id"])) ? 10 : -1;
        // Must be in place before Open, which makes the mall ask for the catalogue.
        Answer(ShopsRoute, catalogue);

        Open(null);

        Assert.Equal(expected == 0 ? [] : [expected], Panel.GetAllInChildren<BaseShopCtrl>().Select(page => page.GetShopId()));
    }

    [Fact]
    public void Goods_too_dear_lead_to_the_gold_shop_and_the_merchant_goes_with_his_page()
    {
        Open(null);
        // The player has 500 gold, so 550 is too much. The client notices this itself: it offers
        // the way to the gold shop and sends no purchase.
        Panel.GetAllInChildren<BaseGoodsItem>().Single(item => item.GoodsCostNum!.Value == "550").OnClickBuy();
        Pilot.Click("Box/Ok");
        Pilot.WaitFor("\"Purse of Gold\"");
        Pilot.Wait(1);
        Assert.Empty(Received(BuyRoute));
        // A single merchant after the change of page means that the one from the first page has
        // gone with it.
        Assert.Single(Panel.GetAllInChildren<TipNpcCtrl>());

        Pilot.Press(KeyCode.Escape);
        Pilot.Wait(1);
        Assert.Null(OnScreen<TipNpcCtrl>());
    }

    [Fact]
    public void The_price_is_taken_at_once_and_comes_back_with_a_refusal()
    {
        Open(null);
        Refuse(BuyRoute, "Closed today");

        Panel.GetInChildren<BaseGoodsItem>()!.OnClickBuy();
        // Read right after the click, with no time run in between, so the price of 100 is taken
        // before the server can answer. The refusal later restores the 500.
        Assert.Equal(400, Me.UserGoldCoin);

        Pilot.WaitFor("\"Closed today\"");
        RunUntil(() => Me.UserGoldCoin == 500);
    }

    [Fact]
    public void A_delivery_is_shown_after_the_mall_is_left_and_removes_only_its_own_goods()
    {
        TypeOnServer($"grant {Me.PlayerID} Diamond 500");
        TypeOnServer($"grant {Me.PlayerID} CrystalEssence 500");
        Me.UpdatePlayerData();
        Open(ShopDefine.MysteryShop);
        // The empty answer accepts the purchase without delivering anything, so the only
        // deliveries are those the test pushes.
        Answer(BuyRoute, new MessageMap());
        OnScreen<MysteryItemCtrl>()!.OnClickBuy();
        string goodsId = Received(BuyRoute).Single().Text("goodsId");

        // A delivery for goods that are not on the shelf still shows its reward, but the four
        // items must stay.
        Push(Delivery, GoldFor("another"));
        Assert.Equal(("Gold X5", 4), (TakeReward(), Panel.GetAllInChildren<MysteryItemCtrl>().Count));

        Pilot.Wait(2);
        Pilot.Press(KeyCode.Escape);
        Pilot.WaitUntilGone("MallScene");
        // The mall has closed by now, so the reward must be shown without its page.
        Push(Delivery, GoldFor(goodsId));
        Assert.Equal("Gold X5", TakeReward());
    }

    [Fact]
    public void Goods_that_are_sold_out_say_so_without_a_second_try()
    {
        Open(ShopDefine.RaceBoxShop);
        Buy();
        Assert.EndsWith(" X1", TakeReward());
        Buy();

        // The second press is turned down by the client, so the server has still received one
        // request only.
        Assert.Single(Received(BuyRoute));
        AssertShown(LangDicMall.alreadyNow.value);

        // Finds the item by its price on each call, since the first purchase may have changed the
        // shelf.
        void Buy() => Panel.GetAllInChildren<BaseGoodsItem>().Single(item => item.GoodsCostNum!.Value == "350").OnClickBuy();
    }

    [Fact]
    public void Yesterdays_goods_are_refused_and_make_way_for_todays()
    {
        Open(ShopDefine.RaceBoxShop);
        // Read before the clock moves, because tomorrow's name has to become today's afterwards.
        // The client still shows yesterday's goods when the purchase is tried, and it is the
        // refusal that makes it fetch new ones.
        string tomorrow = OnScreen<RaceBoxShopCtrl>()!.TomorrowRaceBoxText.Value;
        TypeOnServer("clock +1d");

        Panel.GetInChildren<BaseGoodsItem>()!.OnClickBuy();
        Pilot.Wait(1);

        AssertShown("That is no longer on sale.");
        Assert.Equal(tomorrow, Panel.GetInChildren<BaseGoodsItem>()!.GoodsName.Value);
        Assert.NotEqual(tomorrow, OnScreen<RaceBoxShopCtrl>()!.TomorrowRaceBoxText.Value);
    }

    [Fact]
    public void Refreshed_goods_reuse_their_items_and_cost_diamonds()
    {
        Open(ShopDefine.MysteryShop);
        var items = Panel.GetAllInChildren<MysteryItemCtrl>().ToHashSet();

        // Six presses but five requests: the fifth uses up the diamonds, and the sixth is stopped
        // in the client.
        for (int refresh = 0; refresh < 6; refresh++)
        {
            Pilot.Click("MysteryShop/Refresh");
            Pilot.Wait(1);
            // The same item objects must serve each refresh. Inactive ones are included, as an
            // item may be hidden while it is not needed.
            Assert.Equal(items, Panel.GetAllInChildren<MysteryItemCtrl>(includeInactive: true).ToHashSet());
            // An item shows either its picture and no card, or one card and no picture. A card
            // left over from an earlier refresh would raise the count above one.
            Assert.All(items, item =>
                Assert.Equal(item.GoodsImage.SceneObject.Active ? 0 : 1, item.CardParent!.Transform.Children.Count));
        }

        Assert.Equal((0, 5), (Me.UserDiamond, Received("main.logic_mall.on_refreshShopGoods").Count));
    }

    [Fact]
    public void Bare_shelves_tell_when_the_merchant_comes_again_until_he_does()
    {
        Open(ShopDefine.MysteryShop);
        var goods = (MessageMap)Ask(GoodsRoute, new MessageMap { ["shopId"] = 40 })!;
        var wares = ListIn(goods, "goodsInfo");
        // Copies the real reply but empties its shelf. 7530 seconds are 2 hours, 5 minutes and 30
        // seconds, so the tip reads 2 and 5 now and 2 and 4 a minute later.
        Answer(GoodsRoute, new MessageMap(goods)
        {
            ["goodsInfo"] = new List<object?>(), ["mysteryNextRefreshTime"] = RpcClient.inst.MainServerTime + 7530,
        });

        var page = OnScreen<MysteryShopCtrl>()!;
        // The tip must stay hidden while even one ware is left, so it is checked before each sale.
        foreach (var ware in wares)
        {
            Assert.False(page.TipPanel.Active);
            page.BuySuccess(new RecordReader(ware).Text("id"));
        }
        Pilot.Wait(1);
        AssertShown(LangDicMall.mysteryEmptyTip.Format(2, 5));

        // Hiding and showing the page must not stop the countdown, which has to read a minute less
        // after the wait.
        page.SceneObject.Active = false;
        page.SceneObject.Active = true;
        Pilot.Wait(60);
        AssertShown(LangDicMall.mysteryEmptyTip.Format(2, 4));
        // Three hours carry the server past the promised refresh.
        TypeOnServer("clock +3h");
        Pilot.Wait(40); // The client asks for the time every half minute.
        Assert.False(page.TipPanel.Active);
    }

    [Fact]
    public void Mystery_goods_turn_red_for_their_last_ten_minutes_and_cannot_be_bought_afterwards()
    {
        // The item ends 610 seconds from now, a little more than the ten minutes at which it turns
        // red. The colour therefore changes within the 15 seconds allowed below, when 09:59 is
        // left.
        var goods = (MessageMap)Ask(GoodsRoute, new MessageMap { ["shopId"] = 40 })!;
        ((MessageMap)ListIn(goods, "goodsInfo")[0]!)["finishTime"] = RpcClient.inst.MainServerTime + 610;
        Answer(GoodsRoute, goods);
        Open(ShopDefine.MysteryShop);
        var item = Panel.GetInChildren<MysteryItemCtrl>()!;

        RunUntil(() => item.CountDown.Color == item.UrgentColor, 15);
        Assert.EndsWith("09:59", item.CountDown.Value);
        // Passes the remaining 599 seconds. After that the click must send no purchase.
        Pilot.Wait(602);
        item.OnClickBuy();

        Assert.Equal(LangDicMall.outOfTime.value, item.CountDown.Value);
        Assert.Empty(Received(BuyRoute));
    }

    /// <summary>
    /// Both requests are needed to fill the shelves, so a refusal of either has to reach the player
    /// as well as the log.
    /// </summary>
    [Theory]
    [InlineData(ShopsRoute)]
    [InlineData(GoodsRoute)]
    public void Empty_shelves_say_why(string route)
    {
        EnterLobby();
        Refuse(route, "The shopkeeper is out");

        ZrSceneManager.inst.Forward(Scenes.MallScene);

        Pilot.WaitFor("\"The shopkeeper is out\"");
        AssertLogged("The shopkeeper is out");
    }

    [Fact]
    public void The_double_takes_the_place_of_a_wishs_bonus_when_that_runs_out()
    {
        OpenDiamondsWithBonus(seconds: 10);
        Assert.Equal((true, false), (Pilot.Sees("\"+30%\""), Pilot.Sees("MallBox/Double")));

        CoverScreen();
        // Opening the mall has already used part of the 10 seconds, so this wait surely outlasts
        // the bonus.
        Pilot.Wait(10);
        Assert.Equal((false, true), (Pilot.Sees("\"+30%\""), Pilot.Sees("MallBox/Double")));
    }

    [Fact]
    public void A_first_purchase_with_a_wishs_bonus_uses_up_the_double_too()
    {
        ConfirmPayPages();
        OpenDiamondsWithBonus(seconds: 1000);

        Panel.GetInChildren<BaseGoodsItem>()!.OnClickBuy();
        Pilot.Click("Wallets/Alipay");
        TakeReward();

        // Four goods offer a double at first. The item showed the wish's bonus when it was bought,
        // but its double is spent too, which leaves three.
        Assert.Equal(3, Panel.GetAllInChildren<BaseGoodsItem>().Count(item => item.SpecialTag!.SceneObject.Active));
    }

    [Fact]
    public void A_purchase_hides_all_bonuses_but_a_first_one_only_its_own_and_a_wishs_lasts_until_gold_is_bought()
    {
        ConfirmPayPages();
        TypeOnServer($"grant {Me.PlayerID} Diamond 500");
        Me.UpdatePlayerData();
        // Two hours are far longer than the test, so the bonus can only end through a purchase.
        Server.Run(() => Server.Get<Boons>().Bestow(Me.PlayerID, BoonKind.MoreGold, 40, TimeSpan.FromHours(2)));
        Open(ShopDefine.GoldShop);
        // After the goods of 5 the four bonuses come back with the next visit to the page. The
        // goods of 200 use the wish up, so none return.
        Buy("5", bonusesLater: 4);
        Buy("200", bonusesLater: 0);

        Pilot.Click("Tab50");
        Pilot.Wait(1);
        // The purchase at place 0 takes away its own double and leaves three; the one at place 4
        // clears the rest.
        foreach (var (place, doublesLeft) in new[] { (0, 3), (4, 0) })
        {
            Panel.GetAllInChildren<BaseGoodsItem>()[place].OnClickBuy();
            Pilot.Click("Wallets/Alipay");
            TakeReward();
            Assert.Equal(doublesLeft, Panel.GetAllInChildren<BaseGoodsItem>().Count(item => item.SpecialTag!.SceneObject.Active));
        }

        int Bonuses() => Panel.GetAllInChildren<LuckyPoolBuffTagCtrl>().Count;

        void Buy(string count, int bonusesLater)
        {
            Panel.GetAllInChildren<BaseGoodsItem>().Single(item => item.GoodsCount!.Value == ValueText.Of(count)).OnClickBuy();
            TakeReward();
            Assert.Equal(0, Bonuses());
            // Leaves the gold page and comes back, so that it is filled anew and shows what is
            // really left of the bonus.
            Pilot.Click("Tab10");
            Pilot.Click("Tab20");
            Pilot.Wait(1);
            Assert.Equal(bonusesLater, Bonuses());
        }
    }

    [Fact]
    public void Bundles_turn_in_a_ring_and_stay_in_place_after_a_purchase()
    {
        TypeOnServer($"grant {Me.PlayerID} Diamond 500");
        Me.UpdatePlayerData();
        Open((ShopDefine)30);
        // Going back from the first bundle must land on the end of the ring, and the second step
        // on the bundle before that.
        Pilot.Click("Paging/Last");
        Pilot.WaitFor("\"Royal Treasury\"");
        Pilot.Click("Paging/Last");
        const string name = "Warlord's Hoard";
        Pilot.WaitFor($"\"{name}\"");

        OnScreen<DLCGoodsItem>()!.OnClickBuy();
        Pilot.Wait(2);

        // Goods are asked for twice, on opening and again after the purchase. The name below must
        // survive that reload, or the player would be thrown back to the first bundle.
        Assert.Equal(("302", 2), (Received(BuyRoute).Single().Text("goodsId"), Received(GoodsRoute).Count));
        Assert.Equal(name, OnScreen<DLCGoodsItem>()!.GoodsName.Value);
    }

    /// <summary>
    /// An icon name of "0" counts as none, so the row falls back to the card's face; a real name is
    /// used as it stands.
    /// </summary>
    [Theory]
    [InlineData("0", "cs")]
    [InlineData("Gold_1", "Gold_1")]
    public void An_offered_card_shows_the_icon_that_its_record_names_or_else_its_face(string icon, string shown)
    {
        var offer = Server.Run(
            () => Server.Get<Rewards>().Describe(Me.PlayerID, [new(ResType.Card, 1, 103)], LocalServer.Language.en));
        // Writing and reading the offer as JSON turns the server's objects into the plain maps and
        // lists that the client gets from a reply.
        var record = (MessageMap)((List<object?>)MessageJson.Read(MessageJson.Write(offer))!)[0]!;
        record["icon_name"] = icon;

        var row = SimpleResCtrl.GetSimpleRes(Panel);
        row.Show(ResBoxSystem.GetInstance().getBoxResData([record])[0]);
        RunUntil(() => row.Icon.Texture != null);
        Assert.Contains(shown, row.Icon.Texture!.Name);
    }

    [Fact]
    public void A_bundle_with_a_title_picture_shows_no_name_beside_it()
    {
        // Changes the replies in transit and must be set before the mall asks for its goods. A
        // title of "0" means no picture, so the replacement gives the bundle one.
        Server.Get<Switches>().Tamper = json => json.Replace(
            "\"goods_title_tex\":\"0\"", "\"goods_title_tex\":\"Guide/guide_s_1.png\"");
        Open((ShopDefine)30);
        Pilot.WaitFor("DLCItem");

        var item = OnScreen<DLCGoodsItem>()!;
        Assert.Equal((true, ""), (item.GoodsTitleImage.SceneObject.Active, item.GoodsName.Value));
    }

    [Theory]
    [InlineData(40, 20)]
    [InlineData(3, 3)]
    public void The_card_strip_fills_only_the_rows_near_its_view(int cards, int filled)
    {
        var strip = CardShopCtrl.ShowShop(Panel).SceneObject.Get<MallCardScrollCtrl>()!;
        var (created, firstRows) = (new List<int>(), new List<int>());

        // The first callback notes each card that is filled and the second the first row reported
        // on a scroll.
        strip.Init(cards, MallScene.Templates + "MallCard",
            (_, _, index) => created.Add(index), (_, _, row, _, _, _) => firstRows.Add(row));
        strip.OnScorllRectValueChange(Vector2.One);

        Assert.Equal(Enumerable.Range(0, filled), created);
        // Each card has its place in the container, though only 20 of 40 are filled. The first row
        // is reported as -2 here, so a callback has to cope with rows before 0.
        Assert.Equal((cards, -2), (strip.ItemContainer.Transform.Children.Count, firstRows[^1]));
    }

    /// <summary>Presses the button of each page that the account service opens from now on.</summary>
    private void ConfirmPayPages()
    {
        // Consent and the service address have to be set before a purchase is made. The handler
        // then stands in for the player by posting to each page that opens.
        Preferences.SetInt(ZrSDKLoginAlertService.ConsentKey, 1);
        ZrSDK.Init("http://" + Server.Address, "4814", "cn");
        Application.AddressOpened += page => WebRequest.Post(page, []);
    }

    private void OpenDiamondsWithBonus(int seconds)
    {
        var catalogue = (MessageMap)Ask(ShopsRoute)!;
        // Adds a 30 percent diamond bonus that ends the given number of seconds from now by server
        // time. The time spent opening the mall counts against it.
        catalogue["buffInfoArr"] = Json(
            $"[{{'type': {(int)ResType.Diamond}, 'persent': 30, 'finishTime': {RpcClient.inst.MainServerTime + seconds}}}]");
        Answer(ShopsRoute, catalogue);
        Open(ShopDefine.DiamondShop);
    }

    /// <summary>
    /// A null shop leaves the choice of the first page to the mall. The second of waiting lets the
    /// page fill before a test looks at it.
    /// </summary>
    private void Open(ShopDefine? shop)
    {
        EnterLobby();
        Go(Scenes.MallScene, (int?)shop);
        Pilot.Wait(1);
    }
}
