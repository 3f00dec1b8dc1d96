/*
 * Repeats trades and gifts many times with one rich account and counts the turns that left it
 * richer. The constructor fills the account, then each test hands actions to Gains, which reads
 * Wealth before the first turn and after each one. Trades must score zero, gifts at most
 * MostGifts. Only these readings count, so what an action pays and receives within one turn is
 * netted, and what was given before Gains starts is ignored.
 */
namespace Arvenhold.Server.Tests;

/// <summary>
/// Wealth has ranks: diamonds, gold, chests, and last essence with the essence in one's cards. A trade may add to one only by
/// taking from a higher one, so no chain of trades is a circle that gains. Gifts add to any, and must run dry while the clock
/// stands still.
/// </summary>
public sealed class GreedTests : ShopperTest
{
    private const int Tries = 1000, MostGifts = 25;

    /// <summary>A draft is some twenty requests, so that this many make the thousand.</summary>
    private const int Drafts = 50;

    private const string Book = "main.logic_sageBook.", Slots = "main.logic_pvpmain_award.", Chapters = "main.logic_paragraph.";

    /// <summary>
    /// Runs before each test takes its first reading of Wealth, so nothing handed out here counts
    /// as a gain.
    /// </summary>
    public GreedTests()
    {
        Reach(level: 20);
        foreach (var currency in (ResType[])[ResType.Diamond, ResType.Gold, ResType.CrystalEssence, ResType.RefreshCard])
            Give(currency, 50_000_000);
        Give(ResType.Box, 2 * Tries);
        Do(Deed.Battle, 1_000_000);
        Do(Deed.Win, 1_000_000);
        EarnEverything();
    }

    /// <summary>
    /// Read from the content file because xUnit needs the cases from a static member, without a
    /// test instance. A shop added to the file becomes a case by itself.
    /// </summary>
    public static TheoryData<int> ShopIds => [.. Content.Load("shop/shops.json").Items.Select(shop => shop.Int("id"))];

    /// <summary>
    /// Tuples compare from left to right, which gives the ranks: going from 10 diamonds and 500
    /// gold to 9 and 900 is a loss, as the diamonds decide first. Cards count at their refund, so
    /// dismantling one at that price leaves the sum unchanged. The cast to long keeps copies times
    /// refund from overflowing an int.
    /// </summary>
    private (int Diamonds, int Gold, int Chests, long Essence) Wealth => Ask((Wallet wallet) => (
        wallet.Total(Pid, ResType.Diamond), wallet.Total(Pid, ResType.Gold), wallet.Total(Pid, ResType.Box),
        wallet.Total(Pid, ResType.CrystalEssence)
            + Server.Get<CardCollection>().Owned(Pid)
            .Sum(held => (long)held.Copies * held.Card.Prices.Refund(held.Card.IsFoil))));

    [Theory]
    [MemberData(nameof(ShopIds))]
    public void No_purchase_gains(int shopId)
    {
        foreach (string id in GoodsOf(shopId).Select(good => good.Text("id")))
            Assert.Equal(0, Gains(_ => Buy(shopId, id)));
    }

    [Fact]
    public void No_ware_of_the_merchant_gains() => Assert.Equal(0, Gains(_ =>
    {
        // The first ware is bought while there is one. An empty stall costs a turn for the
        // refresh, so the refresh is judged as a trade too.
        if (Ask((MysteryMerchant merchant) => merchant.WaresFor(Pid)) is [var ware, ..])
            Buy(Shop.Mystery, ware.Id);
        else
            Ann.Call(Shops + "on_refreshShopGoods", new() { ["shopId"] = Shop.Mystery });
    }));

    [Fact]
    public void Neither_opening_chests_nor_swapping_their_cards_gains()
    {
        var kinds = Server.Get<Chests>().All.Select(kind => kind.Id).ToList();
        // Half of the 2 * Tries turns open a chest, so Tries of each kind last however few kinds
        // there are.
        kinds.ForEach(id => Give(ResType.Box, Tries, id));
        // Declared outside the lambda because an odd turn swaps the card that the even turn before
        // it drew.
        var (boxId, cardId) = (0, 0);

        Assert.Equal(0, Gains(times: 2 * Tries, trade: turn =>
        {
            if (turn % 2 == 1)
                Ann.Call(Token + "on_refreshCard",
                    new() { ["boxId"] = boxId, ["cardId"] = cardId, ["rarity"] = 3, ["isFlashCard"] = 1 });
            else
            {
                // Halving the turn first steps through the kinds one by one. With turn % Count
                // alone, even turns would skip every second kind whenever their number is even.
                boxId = kinds[turn / 2 % kinds.Count];
                // The last entry of boxRes is taken as the card to swap, so the test relies on a
                // card standing there.
                cardId = Ann.Call(Boxes + "on_openBox", new() { ["boxId"] = boxId })["boxRes"].Items[^1].Int("id");
            }
        }));
    }

    [Fact]
    public void Neither_making_nor_dismantling_cards_gains()
    {
        var cards = Server.Get<CardCatalogue>().All.Where(card => card.IsCollectible).Select(card => card.Id).ToList();
        Func<int, (string, MessageMap)>[] trades =
        [
            id => (Book + "on_splitOrMakeCard", new() { ["cardId"] = id, ["splitOrMake"] = 1 }),
            id => ("main.logic_corps.on_getMakeOneCardConsume", new() { ["cardId"] = id, ["type"] = 1, ["rarity"] = 0 }),
            id => ("main.logic_collection.on_makeCardByPiece", new() { ["cardId"] = id }),
            id => (Book + "on_oneKeySplitCard",
                new() { ["selectedCardIdsStr"] = $"{id}", ["splitKeepCardCount"] = 3, ["isFlash"] = false }),
            id => (Book + "on_splitOrMakeCard", new() { ["cardId"] = id, ["splitOrMake"] = 0 }),
        ];

        // The trades run in the listed order on one account, so making cards comes before
        // dismantling them and later trades find what earlier ones left. Each gets its own count
        // of Tries turns, going round the cards.
        Assert.All(trades, trade => Assert.Equal(0, Gains(turn => Send(trade(cards[turn % cards.Count])))));
    }

    [Theory]
    [InlineData(Boxes + "on_openPvpBox")]
    [InlineData(Slots + "on_deletePvpBox")]
    [InlineData(Slots + "on_continuePvpBoxSpeed")]
    public void No_way_of_hurrying_a_won_chest_gains(string route) => Assert.Equal(0, Gains(_ =>
    {
        // The win comes first so that slot 0 holds a chest whose uuid can be sent. It lies inside
        // the counted turn, so win and hurrying together must not leave Ann richer.
        Ask((ChestSlots slots) => slots.Win(Pid));
        Ann.Send(route, new MessageMap { ["uuid"] = Ask((ChestSlots slots) => slots.Of(Pid))[0].Uuid });
    }));

    [Theory]
    [InlineData(DraftLeague.Standard)]
    [InlineData(DraftLeague.Expert)]
    public void Entering_the_draft_only_to_retire_gains_nothing(DraftLeague league) => Assert.Equal(0, Gains(_ =>
    {
        // Fee, picks and prize all fall within one turn, so Gains sees only the net result of the
        // draft. The matchId from the payment ties the later requests to this run.
        var fee = new MessageMap { ["costType"] = (int)ResType.Gold, ["matchMode"] = (int)league };
        int run = Ann.Call("main.logic_constructionMatch.on_gameCost", fee).Int("matchId");
        // Picking null fetches the first offer without choosing. After that the first two cards of
        // each offer are taken until the reply says finish.
        for (var reply = Pick(null); reply.Text("finish") != "1";)
            reply = Pick([.. reply["randCards"].Items.Take(2).Select(object? (card) => card["cardInfo"].Int("id"))]);
        Ann.Call("main.logic_constructionMatch.on_updateRaceAndFlag", FirstPeople());
        Ann.Call(Boxes + "on_openConstrucionBox", new() { ["cmId"] = run });

        Node Pick(List<object?>? cards) =>
            Ann.Call("main.logic_gouzhu_card.on_getGouzhuRandomCard", new() { ["gouZhuId"] = run, ["cards"] = cards });
    }, times: Drafts));

    [Fact]
    public void Gifts_run_dry()
    {
        // Story, pass, order and a fulfilled quest are prepared first, so that the claims below
        // have something to pay out and do not pass merely by being refused.
        Server.Run(() => Server.Get<Campaign>().Missions.ToList()
            .ForEach(mission => Server.Get<StoryProgress>().Finish(Pid, mission)));
        Give(ResType.LordToken, 1);
        var (order, quest) = (Order(50, 501), Ask((QuestBoard board) => board.Of(Pid))[0]);
        Ann.Call(Quests + "on_playerGetMission", new() { ["_id"] = quest.Slot });
        Do(quest.Quest.Deed, quest.Quest.Goal);
        // Turn numbers sweep the ids: 3 and 11 share no factor, so the win awards meet all 33
        // pairs of type and id. Some requests are odd on purpose, such as one mail named twice or
        // a cost of -turn.
        Func<int, (string, MessageMap)>[] gifts =
        [
            _ => (PayBack, order),
            _ => (SignIn, []),
            _ => (Pool + "on_wishing", new() { ["level"] = 3 }),
            _ => (Pool + "on_getContinuousAwards", []),
            _ => (Quests + "on_playerGetMissionAward", new() { ["missionId"] = quest.Quest.Id }),
            _ => (Quests + "on_playerRefresh", new() { ["_id"] = quest.Slot + 1 }),
            _ => (Boxes + "on_getCDKeyBox", new() { ["CDKey"] = "WELCOME" }),
            turn => ("main.logic_pve_mainscene.on_getStarGlodsIcome", new() { ["num"] = turn }),
            _ => (Boxes + "on_getSeasonBox", []),
            _ => ("main.logic_guideTrain.on_getGuideTrainAward", []),
            turn => (Slots + "on_getWinAward", new() { ["awardType"] = turn % 3, ["awardId"] = $"{turn % 11}" }),
            _ => (Chapters + "on_getParagraphPointAward", new() { ["paragraphId"] = "1", ["pointAwardId"] = "10107001" }),
            turn => (Chapters + "on_unlockParagraph", new()
            {
                ["paragraphId"] = $"{turn % 4}", ["payType"] = 0, ["payParam"] = "-500",
            }),
            turn => ("main.logic_mailBox.on_openAllMails", new() { ["mailIds"] = new List<object?> { turn % 4, turn % 4 } }),
            turn => (Invite + "on_getInviteEventAward", new() { ["inviteEventId"] = turn % 5 }),
            turn => (Token + "on_unlockTokenLevel", new() { ["level"] = turn % 22 }),
            turn => (Token + "on_getOneLevelAward", new() { ["level"] = turn % 22, ["type"] = "0" }),
            turn => (Token + "on_getOneLevelAward", new() { ["level"] = turn % 22, ["type"] = "1" }),
            turn => ("main.logic_res.on_doCastRes",
                new() { ["costList"] = new List<object?> { new MessageMap { ["type"] = (int)ResType.Gold, ["id"] = 1,
                    ["num"] = -turn } } }),
        ];

        // A sweep over 22 levels may pay once for each and still pass, while a gift that can be
        // claimed without end would gain far more than 25 times in 1000 turns.
        Assert.All(gifts, gift => Assert.InRange(Gains(turn => Send(gift(turn))), 0, MostGifts));
    }

    private MessageMap FirstPeople()
    {
        // The reply is a bare list read by position: entry 5 is sent as the race, and the first
        // part of entry 1 as its skill.
        var people = Ann.Call("main.logic_gouzhu_raceflag.on_enterConsRaceFlag")["raceDataList"].Items[0].Items;
        return new()
        {
            ["currentRace"] = people[5].AsInt(), ["currentRaceSkill"] = people[1].AsText().Split(';')[0],
            ["currentFlag"] = "80002", ["currentStep"] = 4,
        };
    }

    private void Send((string Route, MessageMap Data) request) => Ann.Send(request.Route, request.Data);

    /// <summary>How many of the trades left Ann richer.</summary>
    private int Gains(Action<int> trade, int times = Tries)
    {
        var (gains, before) = (0, Wealth);
        for (int turn = 0; turn < times; turn++)
        {
            trade(turn);
            var after = Wealth;
            // Each turn is measured against the one before it, not the start: essence going 100,
            // 90, 95 counts one gain, although the account is poorer than at first.
            gains += after.CompareTo(before) > 0 ? 1 : 0;
            before = after;
        }
        return gains;
    }
}
