/*
 * Puts made-up cards into CorpsSystem and checks what it decides about them: whether a card may
 * join, how a deck is completed and which cards are suggested. The constructor selects an empty
 * deck and a limit of 30 cards on the shared instance, and tests tighten the rules from there.
 * Entry makes a card that nobody owns, while Own also puts it into the player's stack, where the
 * advice looks for candidates. Server records, save requests and the cost bar are checked in the
 * same direct way.
 */
namespace Arvenhold.Client.Tests;

/// <summary>The deck model, the admission check and the advice, on made-up cards.</summary>
public sealed class DeckRuleTests : PlayerTest
{
    /// <summary>
    /// Raised before use, so the first card of a test is 101 with the PrId p101. The expected save
    /// texts rely on this.
    /// </summary>
    private int _lastId = 100;

    public DeckRuleTests()
    {
        Corps.SelectedCorps = new CorpsModel(1, 0);
        Corps.SelecetCorpsRuleData = new CorpsRuleData { MaxCardNum = 30 };
    }

    private static CorpsSystem Corps => CorpsSystem.GetInstance();

    private static CorpsRuleData Rule => Corps.SelecetCorpsRuleData!;

    [Fact]
    public void A_record_names_its_cards_but_an_editor_gets_none_until_they_are_loaded()
    {
        var deck =
            new CorpsModel(Json("{'corpsId':'7','name':'A','cardList':'a,a,b','totalCount':30,'isFinish':2,'raceSkill':'4_1'}"));

        // CardCount comes from the record, while TotalCount counts loaded cards and is therefore
        // 0. Slot and flag are absent from the record and take their defaults.
        Assert.Equal((7, -1, "80001", 30, 0, false),
            (deck.CorpsId, deck.CorpsSlotId, deck.FlagID, deck.CardCount, deck.TotalCount, deck.IsFinish));
        Assert.Equal(new() { ["a"] = 2, ["b"] = 1 }, deck.CardPrIds);
        Assert.Empty(deck.Cards);
        // Null says that the cards have not been loaded, which an empty list could not tell apart
        // from an empty deck.
        Assert.Null(deck.LoadedCards);
        Assert.Throws<FormatException>(() => new CorpsModel(Json("{'name':'A'}")));
    }

    [Fact]
    public void A_save_lists_every_copy_and_writes_its_numbers_as_texts()
    {
        var deck = new CorpsModel(3, 0) { Cards = [Entry(cost: 1, copies: 2), Entry(cost: 5, type: CardType.Skill)] };

        var request = deck.SaveRequest();

        // The average goes over copies: (1 + 1 + 5) / 3 is 2.33, written as 2.3. The base race
        // stays a number.
        Assert.Equal<object?>(["p101,p101,p102", "3", "1", "2.3", 0],
            [request["cardList"], request["totalCount"], request["skillCount"], request["averageCost"], request["baseRace"]]);
    }

    /// <summary>
    /// The hero breaks five rules at once. Each Expect names the reason that must come first and
    /// then lifts that rule, so the order of the calls is the order of the checks.
    /// </summary>
    [Fact]
    public void The_first_test_that_fails_gives_the_reason()
    {
        var hero = Own(type: CardType.Hero, race: CardRace.Demons);
        hero.CM.Rarity = CardRarity.Orange;
        hero.CM.SameCardId = "8000101";
        Rule.SameCardInTypeDic[CardType.Hero] = new(CardType.Hero, 2);
        Rule.SameCardRarityLimitDataDic[CardRarity.Orange] = new(CardRarity.Orange, 1);
        // The second entry is the hero's other edition. Both count towards the limit of 2, and the
        // 29 further copies bring the deck to 31 cards.
        Corps.cardInCurCorps = [new() { CM = hero.CM, Count = 1 }, new() { CM = new() { CardId = 8000101 }, Count = 1 },
            Entry(copies: 29)];

        Expect(LangDicCorps.raceLimitTip.value, then: () => Corps.SelectedRaceList = [CardRace.Demons]);
        Expect(LangDicCorps.limitCardCountTip.Format(2), then: Rule.SameCardInTypeDic.Clear);
        Expect(LangDicCorps.cardRarityInCorpsLimitCountTip.Format(1), then: Rule.SameCardRarityLimitDataDic.Clear);
        Expect(LangDicCorps.uselessTip.value, then: () => hero.Count = 3, CardLockType.UsedUp);
        Expect(LangDicCorps.corpsFullTip.value, then: () => Corps.cardInCurCorps.RemoveAt(2));
        // Three owned copies less the one in the deck leave 2. The other edition does not use up a
        // copy but is included in the 2 that are in the deck.
        Assert.True(Corps.CanAddToCardInCorp(hero, null, (left, inDeck) => Assert.Equal((2, 2), (left, inDeck))));

        void Expect(string reason, Action then, CardLockType type = CardLockType.Limited)
        {
            List<(string, CardLockType)> told = [];
            Assert.False(Corps.CanAddToCardInCorp(hero, (_, why, kind) => told.Add((why, kind)), (_, _) => Assert.Fail()));
            Assert.Equal([(reason, type)], told);
            then();
        }
    }

    /// <summary>
    /// The targets are 10 cards of cost 0 to 3, 8 of 4 to 6, 5 of 7 to 10, and then skills. Without
    /// skills, 23 cards are placed and the 7 still missing are the cheapest, which makes 17. With a
    /// size of 20, only 2 are left for the third bucket.
    /// </summary>
    [Theory]
    [InlineData(30, 10, new[] { 10, 8, 5, 7 })]
    [InlineData(30, 0, new[] { 17, 8, 5, 0 })]
    [InlineData(20, 10, new[] { 10, 8, 2, 0 })]
    public void Completion_fills_the_buckets_in_turn_and_then_takes_the_cheapest(int size, int spells, int[] expected)
    {
        Rule.MaxCardNum = size;
        for (int cost = 0; cost <= 10; cost++)
            Own(cost, copies: 5);
        Own(cost: 2, spells, CardType.Skill);

        Corps.AotuFinishCorps(null);

        var deck = Corps.cardInCurCorps;
        Assert.Equal(expected, new[]
        {
            Corps.getCardListByCost(deck, 0, 3), Corps.getCardListByCost(deck, 4, 6), Corps.getCardListByCost(deck, 7, 10),
            Corps.getSkillCardList(deck),
        }.Select(Corps.GetCardCountInList));
        Assert.Equal((0, 5), (Corps.cardInCurCorps[0].CM.Cost, Corps.cardInCurCorps[0].Count));
    }

    [Fact]
    public void The_helper_offers_the_first_bucket_that_wants_cards_and_makes_up_three_from_the_rest()
    {
        // Ten cheap cards satisfy the first bucket, so the costs 4 to 6 are next. The cost 5 card
        // belongs to another people and must not be offered; the third place may go to any of the
        // others.
        Corps.cardInCurCorps = [Entry(cost: 1, copies: 10)];
        CorpsCardModel[] middling = [Own(cost: 4), Own(cost: 6)], others = [Own(cost: 2), Own(cost: 9), Own(cost: 3)];
        Own(cost: 5, race: CardRace.Demons);

        var offered = Corps.getCardListForAssistant()!;

        Assert.Equal(middling, offered[..2]);
        Assert.Contains(Assert.Single(offered[2..]), others);
    }

    [Fact]
    public void Stand_ins_are_of_the_same_arm_first_and_then_the_nearest_in_cost()
    {
        CorpsCardModel lacking = Entry(cost: 4), far = Own(cost: 9), knight = Own(cost: 1), near = Own(cost: 5),
            rider = Own(cost: 10);
        Own(cost: 3);
        lacking.CM.Service = knight.CM.Service = rider.CM.Service = ArmyServices.Knight;

        // The two knights come first although cost 5 is nearer to 4; between themselves they are
        // ordered by distance, 3 before 6.
        Assert.Equal([knight, rider, near], Corps.GetCardListForRepalceCard(lacking));
        // Costs 9 and 5 are both 2 away from 7, and the earlier one in the list wins.
        Assert.Same(far, Corps.GetCostCloseCard(Entry(cost: 7), [far, near]));
    }

    [Fact]
    public void A_locked_people_locks_its_skills_and_lends_them_its_tip()
    {
        const string People = "['about','2_1;6_1','A;B','a;b','x;y',3,'win it','0;level 3','Demons']";

        // Skill 2_1 is reported as unlocked, but its people, number 3, is not, so it counts as
        // locked. Its own tip is 0 and gives way to the people's "win it"; the second skill keeps
        // its own.
        object? reply = Json($"{{'raceUnlockInfo':[['3','False'],['2_1','true']],'returnList':[{People}]}}");
        var people = Assert.Single(Corps.GetRaceSimpleInfo(reply));

        Assert.Equal([(false, "win it"), (false, "level 3")],
            people.TalentSkill.Select(skill => (skill.IsUnlock, skill.UnlockTip)));
        Assert.Throws<FormatException>(() => Corps.GetRaceSimpleInfo(Json($"{{'raceUnlockInfo':[],'returnList':[{People}]}}")));
    }

    /// <summary>
    /// The fullest bar stays below the 60 allowed: 10 of 10 gives 50, and 4 of 4 gives 48. With no
    /// cards at all the height is 0, and a cost above 6 is labelled 7+.
    /// </summary>
    [Theory]
    [InlineData(6, 10, 10, 50, "6")]
    [InlineData(7, 4, 4, 48, "7+")]
    [InlineData(0, 3, 7, 22, "0")]
    [InlineData(1, 0, 0, 0, "1")]
    public void A_cost_bar_leaves_headroom_in_whole_numbers(int cost, int count, int most, float height, string label)
    {
        var bar = NumberProgressBarCtrl.Show(Panel);

        bar.Init(cost, count, most, maxShownCost: 6, maxBarHeight: 60);

        Assert.Equal((height, label), (bar.Bar.Rect.Height, bar.TxtCost.Value));
    }

    private CorpsCardModel Entry(float cost = 1, int copies = 1, CardType type = CardType.Pawn,
        CardRace race = CardRace.Terrans) =>
        new() { CM = new() { CardId = ++_lastId, PrId = $"p{_lastId}", Cost = cost, Type = type, Race = race }, Count = copies };

    /// <summary>
    /// Returns the very entry that lies in the stack, so a test can go on changing it, as when the
    /// hero's count is raised to 3.
    /// </summary>
    private CorpsCardModel Own(float cost = 1, int copies = 1, CardType type = CardType.Pawn, CardRace race = CardRace.Terrans)
    {
        Corps.StackCards.Add(Entry(cost, copies, type, race));
        return Corps.StackCards[^1];
    }
}
