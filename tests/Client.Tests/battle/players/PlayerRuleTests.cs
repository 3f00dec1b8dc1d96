using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>Cost, draws, prices and plays, in a real battle in which nothing else happens.</summary>
public class PlayerRuleTests : BattleTest
{
    private const int Footmen = 101, Archers = 102, Pikes = 103, Lancers = 104, Maren = 105, Odo = 106, Watchtower = 109,
        Arrows = 110;

    private static readonly int[] _deck = [Footmen, Archers, Pikes, Lancers, Maren, Odo, Watchtower, Arrows];

    [Fact]
    public void Each_refill_raises_the_cap_and_comes_sooner_until_both_reach_their_limits()
    {
        FightBy("""
            {'cost_recover_rule': '1', 'initCostNum': 3, 'maxCostNum': 5, 'cost_recovery_cycle': 4,
             'cost_recovery_cycle_fade_time': -1, 'cost_recovery_cycle_m': 2}
            """);
        World.RunSeconds(0.2);

        foreach (var (seconds, cap) in new[] { (4, 4), (3, 5), (2, 5), (2, 5) })
        {
            Them.SetCurrentCost(0);
            World.RunSeconds(seconds - 0.4);
            Assert.Equal(0, Them.CurrentCostNum);
            World.RunSeconds(0.4);
            Assert.Equal(cap, Them.CurrentCostNum);
        }
    }

    [Fact]
    public void Steady_cost_rises_by_the_second_up_to_the_maximum()
    {
        FightBy("{'cost_recover_rule': '0', 'initCostNum': 0, 'maxCostNum': 6, 'costAddedAtPerCycle': 2}");

        World.RunSeconds(2.05);
        Assert.Equal(4, Us.CurrentCostNum, 0.01);
        World.RunSeconds(2);
        Assert.Equal(6, Us.CurrentCostNum);
    }

    [Theory]
    [InlineData("0", 0, 3)]
    [InlineData("1", 1, 2)]
    public void A_full_hand_stops_the_draws_or_burns_them(string rule, int burnt, int left)
    {
        FightBy($"{{'get_card_rule': '{rule}', 'draw_card_cycle': 5, 'maxHandCardsCount': 5, 'wait_time': 1}}");

        World.RunSeconds(13.9);

        Assert.All([Us, Them], side =>
            Assert.Equal((5, burnt, left), (side.HandCards.Count, side.WasteCards.Count, side.StackCards.Count)));
    }

    [Fact]
    public void An_unknown_draw_rule_draws_nothing()
    {
        FightBy("{'get_card_rule': '7', 'draw_card_cycle': 1}");

        World.RunSeconds(5);

        Assert.Equal(4, Us.HandCards.Count);
        AssertLogged("抽牌规则配置错误");
    }

    [Fact]
    public void A_draw_takes_the_topmost_card_that_fits_and_extra_cards_are_free_until_played()
    {
        FightBy("{'maxHandCardsCount': 9, 'card_group_rule': '0'}");
        Us.ExtraCardsCount = 2;

        var drawn = Us.GetNextCardsFromStackCards(TypeForGet.CardType, 1, CardType.Hero, isGetExtraNextCards: true);
        World.RunSeconds(4);

        Assert.Equal(Maren, drawn.Single().CardId);
        Assert.Equal([(Maren, 3), (Odo, 0), (Watchtower, 0)],
            Us.HandCards.Skip(4).Select(card => (card.CardId, (int)Us.GetCardRealCost(card))));
        var odo = Us.HandCards[5];
        Us.ProcessHandCardsAfterPlayCard(odo, 1);
        Assert.Equal((10, odo.Cost, odo), (Us.CurrentCostNum, Us.GetCardRealCost(odo), Us.StackCards[^1]));
    }

    /// <summary>
    /// The authority says before which draw it was. Another client may be a draw behind, or have made that draw.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_free_card_is_the_same_on_every_client(int drawnHere)
    {
        FightBy("{'draw_card_cycle': 1, 'maxHandCardsCount': 9}");
        string next = Us.StackCards[1].PrId, free = Us.StackCards[2].PrId;
        World.RunSeconds(drawnHere + 0.3);

        Us.GrantExtraCards(1, next);
        World.RunSeconds(2.2);

        Assert.Equal(0, Us.GetCardRealCost(BattleCardManager.inst.GetModelByPrId(free)!));
        Assert.Equal([free], Us.Note().freeCards!);
    }

    [Fact]
    public void A_free_card_that_is_played_while_all_cards_are_cheaper_costs_no_more_afterwards()
    {
        FightBy("{'maxHandCardsCount': 9, 'card_group_rule': '0'}");
        Us.ExtraCardsCount = 1;
        Us.GetExtraNextCards();
        World.RunSeconds(4);
        var gift = Us.HandCards[^1];
        Assert.Equal(0, Us.GetCardRealCost(gift));

        Us.ChangeCardCost(gift, -1);
        Us.ProcessHandCardsAfterPlayCard(gift, 1);
        Assert.Equal(gift.Cost - 1, Us.GetCardRealCost(gift));
        Us.ChangeCardCost(gift, 1);
        Assert.Equal(gift.Cost, Us.GetCardRealCost(gift));
    }

    [Fact]
    public void An_exhausted_pile_bombs_its_own_crystal()
    {
        Fight(new Sparring { Ours = [Footmen], Rules = Rules("{'isGetBomb': '1', 'get_card_rule': '1', 'draw_card_cycle': 5}") });
        var (ours, theirs) = (ArmyHelper.GetFriendBoss(Us.Faction)!, ArmyHelper.GetFriendBoss(Them.Faction)!);

        World.RunSeconds(9.9);

        Assert.Equal(1, Us.BoomCount);
        Assert.InRange(ours.Hp, 1, ours.MaxHp - 1);
        Assert.Equal(theirs.MaxHp, theirs.Hp);
    }

    [Fact]
    public void A_play_is_paid_once_whether_its_sender_paid_first_or_not()
    {
        FightBy("{}");
        var (footmen, archers) = (Us.HandCards[0], Us.HandCards[1]);
        var used = new List<int>();
        BattlePlayerCtrl.UsedCard += (_, card) => used.Add(card.CardId);

        Us.ProcessHandCardsAfterPlayCard(footmen, 1);
        BattleNet.RequestPlayCard(Us.Pid, footmen, true, new Vector3(0, 0, 60));
        BattleNet.RequestPlayCard(Us.Pid, archers, true, new Vector3(40, 0, 60));
        World.RunSeconds(1);

        Assert.Equal(10 - footmen.Cost - archers.Cost, Us.CurrentCostNum);
        Assert.Equal([footmen, archers], Us.StackCards.TakeLast(2));
        Assert.Equal([Footmen, Archers], used);
        Assert.Equal(footmen.Amount + archers.Amount, ArmyHelper.Count(ArmyHelper.GetArmiesNotSummonUnit()));
    }

    /// <summary>One card has its price, and another was drawn free of cost.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_refused_play_costs_nothing_and_its_card_is_held_as_before_if_it_is_elsewhere(bool isHeldElsewhere)
    {
        FightBy("{'maxHandCardsCount': 9, 'card_group_rule': '0', 'cost_recover_rule': '0', 'costAddedAtPerCycle': 0}");
        Us.ExtraCardsCount = 1;
        Us.GetExtraNextCards();
        World.RunSeconds(4);
        Us.SetCurrentCost(6);
        List<Cards.CardBaseModel> played = [Us.HandCards[0], Us.HandCards[^1]];
        var prices = played.ConvertAll(card => Us.GetCardRealCost(card));
        Assert.Equal([played[0].Cost, 0], prices);

        played.ForEach(card => Us.ProcessHandCardsAfterPlayCard(card, 1));
        Us.BattleCostCtrl.IsLimitAddCost = true;
        foreach (var card in played)
        {
            string refused = $"-1*1**{(isHeldElsewhere ? 1 : 0)}*{Us.Pid}*{card.PrId}*0;0;60*0**100*0";
            Push("BROADCAST_BRIDGE", Json($"['{Us.Pid}', 1, [{{'cmd': 1, 'params': '{refused}'}}]]"));
        }
        World.RunSeconds(0.5);

        Assert.Equal((6, 0), (Us.CurrentCostNum, ArmyHelper.Count(ArmyHelper.GetArmiesNotSummonUnit())));
        Assert.Equal(played, (isHeldElsewhere ? Us.HandCards : Us.StackCards).TakeLast(2));
        Assert.Equal(_deck.Length, Us.GetAllCard().Distinct().Count());
        if (isHeldElsewhere)
            Assert.Equal(prices, played.Select(card => Us.GetCardRealCost(card)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_card_that_another_client_plays_at_once_is_paid_for_though_it_has_not_arrived_here(bool isDrawnHere)
    {
        FightBy("{}");
        Them.Model.IsRobot = false;
        var maren = Them.StackCards[0];
        if (isDrawnHere)
            Them.GetNextCardsFromStackCards(TypeForGet.RandomForRule, 1);
        World.RunSeconds(1.8);

        Them.OnSyncPlayCard(
            Us.Team, new(900, 1, "", true, Them.Pid, maren.PrId, Vector3.Zero, ArmySignType.Nomal, null, 100, false), false);
        World.RunSeconds(2);

        Assert.Equal((maren, false), (Them.StackCards[^1], maren.IsWaitToHandCards));
        Assert.Single(Them.GetAllCard(), maren);
        Assert.Equal(10 - maren.Cost, Them.CurrentCostNum);
    }

    [Fact]
    public void Played_and_new_cards_lie_in_the_pile_in_the_order_in_which_the_server_passed_them_on()
    {
        FightBy("{}");
        var (footmen, archers) = (Us.HandCards[0], Us.HandCards[1]);

        Us.ProcessHandCardsAfterPlayCard(footmen, 1);
        Us.ProcessHandCardsAfterPlayCard(archers, 1);
        BattleNet.RequestPlayCard(Us.Pid, archers, true, new Vector3(40, 0, 60));
        Us.AddNewCardToHandCardsOrStackCards(AddCardType.StackCard, Odo, 0);
        BattleNet.RequestPlayCard(Us.Pid, footmen, true, new Vector3(0, 0, 60));
        World.RunSeconds(1);

        Assert.Equal([Archers, Odo, Footmen], Us.StackCards.TakeLast(3).Select(card => card.CardId));
    }

    [Fact]
    public void A_card_that_comes_back_from_the_field_is_in_the_hand_once_and_nowhere_else()
    {
        FightBy("{'card_group_rule': '0'}");
        var footmen = Us.HandCards[0];
        Us.ProcessHandCardsAfterPlayCard(footmen, 1);

        Us.Flow.BringHome(footmen, Vector3.Zero);
        Us.Flow.BringHome(footmen, Vector3.Zero);
        World.RunSeconds(1.5);

        Assert.Single(Us.GetAllCard(), footmen);
        Assert.Equal(Us.HandCards, Us.View!.HandCardObjs.Select(icon => icon.Model));
    }

    [Fact]
    public void A_card_that_is_played_again_before_it_has_come_home_here_lies_in_the_pile()
    {
        FightBy("{'card_group_rule': '0'}");
        var card = Them.StackCards[0];
        Them.Flow.BringHome(card, Vector3.Zero);
        World.RunSeconds(0.9);

        Them.OnSyncPlayCard(
            Us.Team, new(900, 1, "", true, Them.Pid, card.PrId, Vector3.Zero, ArmySignType.Nomal, null, 100, false), false);
        World.RunSeconds(1);

        Assert.Equal(card, Them.StackCards[^1]);
        Assert.Single(Them.GetAllCard(), card);
    }

    /// <summary>The clients' timed draws are tenths of a second apart.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_a_skill_plays_from_the_pile_comes_and_the_next_card_is_drawn_though_it_has_just_been_drawn_itself(
        bool isDrawn)
    {
        FightBy("{'card_group_rule': '0', 'maxHandCardsCount': 9}");
        var (card, next) = (Us.StackCards[0], Us.StackCards[1]);
        if (isDrawn)
            Draw();
        Us.OnSyncPlayCard(
            Us.Team, new(900_000, 1, "", false, Us.Pid, card.PrId, Vector3.Zero, ArmySignType.Nomal, null, 100, true), false);
        if (!isDrawn)
            Draw();
        World.RunSeconds(4);

        Assert.Equal(card.CardId, ArmyManager.inst.GetArmyWithBid(900_000, onlyAlive: true)?.CardID);
        Assert.Equal((next, card), (Us.HandCards[^1], Us.StackCards[^1]));
        Assert.Single(Us.GetAllCard(), card);

        static void Draw() => Us.GetNextCardsFromStackCards(TypeForGet.RandomForRule, 1);
    }

    [Fact]
    public void Free_cards_come_with_the_next_draw_though_a_skill_has_played_the_card_that_they_were_to_come_with()
    {
        FightBy("{'card_group_rule': '0', 'maxHandCardsCount': 9, 'draw_card_cycle': 5}");
        var (card, next, gift) = (Us.StackCards[0], Us.StackCards[1], Us.StackCards[2]);
        Us.GrantExtraCards(1, card.PrId);
        Us.OnSyncPlayCard(
            Us.Team, new(900_000, 1, "", false, Us.Pid, card.PrId, Vector3.Zero, ArmySignType.Nomal, null, 100, true), false);
        World.RunSeconds(9);

        Assert.Contains(next, Us.HandCards);
        Assert.Contains(gift, Us.HandCards);
    }

    /// <summary>There, room was made for it at the last moment.</summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(2)]
    public void A_card_that_burns_here_may_be_played_by_its_player_who_has_saved_it(double secondsLater)
    {
        FightBy("{'card_group_rule': '0', 'maxHandCardsCount': 4, 'wait_time': 1}");
        var card = Them.StackCards[0];
        Them.Flow.Draw(card);
        Them.Flow.Draw(Them.StackCards[1]);
        RunUntil(() => Them.WasteCards.Count == 2);
        World.RunSeconds(secondsLater);
        Assert.Contains(card.PrId, ((MessageMap)Them.Means()["cards"]!).Keys);

        Them.OnSyncPlayCard(
            Us.Team, new(900, 1, "", true, Them.Pid, card.PrId, Vector3.Zero, ArmySignType.Nomal, null, 100, false), false);
        World.RunSeconds(2);

        Assert.Equal((card, 1), (Them.StackCards[^1], Them.WasteCards.Count));
        Assert.Single(Them.GetAllCard(), card);
    }

    [Fact]
    public void Whoever_takes_over_a_note_does_not_pay_again_for_a_play_that_was_on_its_way()
    {
        FightBy("{'card_group_rule': '0'}");
        var card = Us.HandCards[0];
        Us.ProcessHandCardsAfterPlayCard(card, 1);
        var told = Us.Note();
        Arrive(900_000);

        Us.OnReEnterSet(0, BattleNet.inst.ServerTime, 0, told.hand!, told.pile!);
        Us.Restore(told, 0);
        Arrive(900_010);

        Assert.Equal((told.energy, card), (Us.CurrentCostNum, Us.StackCards[^1]));

        void Arrive(int bid) => Us.OnSyncPlayCard(
            Us.Team, new(bid, 1, "", true, Us.Pid, card.PrId, Vector3.Zero, ArmySignType.Nomal, null, 100, false), false);
    }

    [Fact]
    public void A_drawn_card_that_is_told_to_be_in_the_hand_already_does_not_arrive_once_more()
    {
        FightBy("{'card_group_rule': '0', 'maxHandCardsCount': 9}");
        var card = Us.StackCards[0];
        Us.Flow.Draw(card);
        World.RunSeconds(HandFlow.ArrivalSeconds + HandFlow.FlightSeconds / 2);
        var told = Us.Note();
        told.arriving = [];

        Us.OnReEnterSet(10, BattleNet.inst.ServerTime, 0, [.. told.hand!, card.PrId], told.pile![1..]);
        Us.Restore(told, 0);
        Us.ProcessHandCardsAfterPlayCard(card, 1);
        World.RunSeconds(1);

        Assert.Equal(card, Us.StackCards[^1]);
        Assert.Single(Us.GetAllCard(), card);
    }

    [Fact]
    public void What_flies_home_from_the_field_is_told_as_if_it_had_arrived_and_comes_but_once()
    {
        FightBy("""
            {'isKillObtainCost': '1', 'ObtainCostRatio': 1, 'cost_recover_rule': '0', 'costAddedAtPerCycle': 0, 'initCostNum': 2,
             'card_group_rule': '0'}
            """);
        var (killer, victim, card) = (Put(Us, Footmen, 0, 60)[0], Put(Them, Maren, 0, -60)[0], Us.StackCards[0]);
        World.RunSeconds(3);
        Us.SetCurrentCost(2);

        Us.Flow.BringHome(card, Vector3.Zero);
        ArmyHelper.OutputAttackDamage(killer.ConvertToCasterData(), victim, 9999);
        Assert.Equal(2, Us.CurrentCostNum);
        var told = Us.Note();
        Assert.Equal((card.PrId, 2 + victim.Cost), (told.hand![^1], told.energy));
        Assert.DoesNotContain(card.PrId, told.pile!);

        Us.Restore(told, 0);
        World.RunSeconds(5);
        Assert.Equal(2 + victim.Cost, Us.CurrentCostNum);
    }

    [Fact]
    public void Energy_that_still_flies_to_its_bar_leaves_no_more_room_than_elsewhere()
    {
        FightBy("{'isKillObtainCost': '1', 'ObtainCostRatio': 1, 'cost_recover_rule': '0', 'costAddedAtPerCycle': 1}");
        var (ours, theirs) = (Put(Us, Maren, 0, 90)[0], Put(Them, Maren, 0, -90)[0]);
        World.RunSeconds(3);
        Us.SetCurrentCost(9);
        Them.SetCurrentCost(9);

        var (ourBlow, theirBlow) = (ours.ConvertToCasterData(), theirs.ConvertToCasterData());
        ArmyHelper.OutputAttackDamage(ourBlow, theirs, 9999);
        ArmyHelper.OutputAttackDamage(theirBlow, ours, 9999);
        World.RunSeconds(0.5);
        Us.BattleCostCtrl.ReduceCost(6);
        Them.BattleCostCtrl.ReduceCost(6);
        World.RunSeconds(4);

        Assert.Equal(0, Us.BattleCostCtrl.Coming);
        Assert.Equal(Them.CurrentCostNum, Us.CurrentCostNum, 0.01);
    }

    [Theory]
    [InlineData(CardBanType.CostLess, "3", 0, false)]
    [InlineData(CardBanType.CostLess, "3", 0.5f, true)]
    [InlineData(CardBanType.CostMore, "1", 0, false)]
    [InlineData(CardBanType.CostEqual, "0", -5, false)]
    [InlineData(CardBanType.TypeEqual, "1", 0, false)]
    [InlineData(CardBanType.TypeEqual, "3", 0, true)]
    public void A_ban_goes_by_the_real_cost_and_holds_until_each_is_lifted(
        CardBanType ban, string value, float change, bool isAllowed)
    {
        var player = new SceneObject().Add<BattlePlayerCtrl>();
        var card = new Cards.CardBaseModel { Cost = 2, Type = CardType.Pawn };
        player.ChangeCardCost(card, change);
        player.AddBanCardInfo(ban, value);
        player.AddBanCardInfo(ban, value);

        player.RestoreBanCardInfo(ban, value);
        Assert.Equal(isAllowed, player.CheckIsCanPlay(card));
        player.RestoreBanCardInfo(ban, value);
        Assert.True(player.CheckIsCanPlay(card));
    }

    [Fact]
    public void A_price_by_army_count_follows_the_units_however_they_come_and_go()
    {
        FightBy("{}");
        var odo = Us.StackCards.Find(card => card.CardId == Odo)!;
        PriceByArmyCount(odo);

        var footmen = Put(Us, Footmen, 0, 60);
        Put(Them, Watchtower, 0, -60);
        ExpectDiscount(3);

        Sparring.Set(footmen[2], AttributeType.IsInvisible, 1);
        RunUntil(() => footmen[2].IsInvisible);
        ExpectDiscount(3);

        var maren = Us.StackCards.Find(card => card.CardId == Maren)!;
        SkillController.RequestCardWithEffect(Us.Pid, maren, new Vector3(40, 0, 60), 1, "Odo", "", isStackCard: false);
        RunUntil(ArmyHelper.IsAnySummonExist);
        ExpectDiscount(3);

        ArmyHelper.OutputAttackDamage(footmen[1].ConvertToCasterData(), footmen[0], 9999);
        ExpectDiscount(2);
        footmen[1].ctrl.OnSyncForceDestroyArmy();
        ExpectDiscount(1);

        Us.AddNewCardToHandCardsOrStackCards(AddCardType.HandCard, Odo, -1);
        Assert.NotEqual(odo.PrId, Us.HandCards[^1].PrId);
        Assert.Equal(odo.Cost - 2, Us.GetCardRealCost(Us.HandCards[^1]));

        void ExpectDiscount(int units)
        {
            World.RunSeconds(1);
            Assert.Equal(odo.Cost - units, Us.GetCardRealCost(odo));
        }
    }

    [Fact]
    public void A_peers_order_is_taken_without_its_strangers_and_our_own_is_ignored()
    {
        FightBy("{}");

        foreach (var side in new[] { Us, Them })
        {
            var (held, top) = (side.HandCards[0].PrId, side.StackCards[0].PrId);
            string order = $$"""{"HandCards": ["{{top}}", "who"], "StackOrder": ["{{held}}", "{{top}}"]}""";
            side.OnSyncStackCardsOrder(side.Team, [side.Pid, order]);
        }

        Assert.Equal([Maren, Footmen], Them.GetAllCard().Select(card => card.CardId));
        Assert.Equal(_deck, Us.GetAllCard().Select(card => card.CardId));
    }

    [Fact]
    public void A_re_entry_restores_hand_pile_cost_and_the_phase_of_the_refill()
    {
        FightBy("{'cost_recover_rule': '1', 'cost_recovery_cycle': 5, 'cost_recovery_cycle_fade_time': 0, 'initCostNum': 1}");
        var prids = Us.GetAllCard().ConvertAll(card => card.PrId);

        Us.OnReEnterSet(6, BattleNet.inst.ServerTime - 12_500, 0, [prids[5], prids[0]], [prids[7]]);

        Assert.Equal([Odo, Footmen, Arrows], Us.GetAllCard().Select(card => card.CardId));
        Assert.Equal([Odo, Footmen], Us.View!.HandCardObjs.Select(icon => icon.Model!.CardId));
        Assert.Equal((6, 6), (Us.CurrentCostNum, Us.CurrentMaxCostNum));
        Assert.Equal(2.5, Us.NextRecoverCostRemainTime, 0.05);
    }

    [Fact]
    public void Draws_keep_their_hours_between_the_ticks()
    {
        FightBy("{'draw_card_cycle': 0.25, 'maxHandCardsCount': 9}");

        World.RunSeconds(1.05);

        Assert.Equal(4, Us.StackCards.Count(card => card.IsWaitToHandCards));
    }

    [Theory]
    [InlineData("HandOrStack=1 ArmyCost=>=;4", new[] { Odo, Watchtower })]
    [InlineData("HandOrStack=0 Health=0", new[] { Archers })]
    [InlineData("HandOrStack=2 ArmyGender=1", new[] { Maren })]
    [InlineData("HandOrStack=1 ArmyTypes=2;3 ArmyServices=0", new[] { Arrows })]
    [InlineData("ArmyTypes=1", new int[0])]
    public void A_skill_picks_cards_by_its_conditions(string conditions, int[] expected)
    {
        FightBy("{}");
        var targets = conditions.Split(' ').Select(pair => pair.Split('=', 2))
            .ToDictionary(pair => Enum.Parse<SkillTargets>(pair[0]), pair => pair[1]);
        var skill = new SkillInfo { skBase = new SkillBase { SkillTargets = targets } };

        var cards = PlayerSufferSkill.FilterOutCardsInConfig(skill, Us.Pid);

        Assert.Equal(expected, cards.Select(card => card.CardId));
    }

    [Fact]
    public void An_absent_players_units_stand_still_and_units_think_only_where_the_authority_is()
    {
        FightBy("{}");
        var (ours, theirs) = (Put(Us, Footmen, 0, 60)[0], Put(Them, Footmen, 0, -60)[0]);
        RunUntil(() => ours.IsFinishWait && theirs.IsFinishWait);
        var players = BattlePlayerManager.inst;
        Field.NeedTakeOver = false;
        MessageMap Message(string key, string pid) => new() { ["battleId"] = Field.battleId, [key] = pid, ["mainPid"] = Us.Pid };

        Push("BROADCAST_CHANGE_TO_ROBOT", Message("disconnectedPid", Them.Pid));
        World.RunSeconds(5);
        Assert.Equal((true, true, false), (Them.Model.IsDisconnectedRealPlayer, ours.baseAI != null, theirs.baseAI != null));
        Assert.Equal(4, Them.HandCards.Count);

        Assert.Null(players.OnChangeToPlayer(Message("connectedPid", Them.Pid)));
        Assert.StartsWith("断言失败", players.OnChangeToPlayer(Message("connectedPid", Them.Pid)));
        Assert.StartsWith("没有找到此pid", players.OnChangeToPlayer(Message("connectedPid", "who")));

        Push("BROADCAST_CHANGE_MAIN_PLAYER", Message("newMainPid", Them.Pid));
        Assert.Equal((false, false), (players.IsAuthRequest(), ours.baseAI != null));
        Push("BROADCAST_CHANGE_MAIN_PLAYER", Message("newMainPid", Us.Pid));
        Assert.True(ours.baseAI != null && theirs.baseAI != null && theirs.IsProcessAgent);
    }

    /// <summary>One cut may part both players from the server, which then takes either for gone.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_whoever_is_still_in_the_battle_reads_that_another_has_left_it(bool hasLostLine)
    {
        FightBy("{}");
        if (hasLostLine)
            BattleNet.inst.ProcessExit("TEST");
        Push("BROADCAST_CHANGE_TO_ROBOT",
            new MessageMap { ["battleId"] = Field.battleId, ["disconnectedPid"] = Them.Pid, ["mainPid"] = Us.Pid });
        World.RunFrames(2);
        Assert.Equal(!hasLostLine,
            Pilot.Sees($"\"{LangDicBattlefield.playerAwayFromBattleField.Format(Them.Model.Nickname)}\""));
    }

    [Fact]
    public void Whoever_comes_back_gets_the_figures_of_the_whole_battle()
    {
        FightBy("{}");
        Put(Us, Footmen, 0, 10);
        Put(Them, Footmen, 0, -10);
        World.RunSeconds(8);
        BattleStatisticsType[] columns =
            [BattleStatisticsType.DamageCausedByLocalCard, BattleStatisticsType.OpponentCardGetDamage];
        var before = columns.Select(Figure).ToList();
        var told = new[] { Us, Them }.Select(player => (player, player.Note().Serialize())).ToList();
        BattleStatistics.inst.Init(Field.battleId!, isVideo: false, isLive: false, isReEnter: true, new FinishMatchData());
        Assert.Equal([0, 0], columns.Select(Figure));

        foreach (var (player, text) in told)
            player.Restore(ZrStringBasedSerialize.Deserialize<PlayerNote>(text), 0);

        Assert.All(before, figure => Assert.True(figure > 0));
        Assert.Equal(before, columns.Select(Figure));

        static int Figure(BattleStatisticsType column) =>
            BattleStatistics.inst.GetDynamic<Dictionary<int, int>>(column)!.GetValueOrDefault(Footmen);
    }

    /// <summary>Captain Hale brings two companions, once.</summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 0)]
    public void Whoever_takes_a_unit_over_lets_it_arrive_unless_it_has_had_an_order(bool isOrdered, int companions)
    {
        const int captain = 115;
        Fight(new Sparring { Ours = [captain], Theirs = [captain] });
        GiveAuthorityTo(Them);
        var unit = Put(Us, captain, 0, 60)[0];
        World.RunSeconds(4);
        if (isOrdered)
            unit.ctrl.ExcuteSyncIdle(unit.Position);
        GiveAuthorityTo(Us);
        World.RunSeconds(6);
        Assert.Equal(companions, ArmyHelper.GetAliveArmies().Count(unit => unit.IsSummonUnit));
    }

    [Fact]
    public void What_fell_due_while_nobody_led_is_done_by_the_next_who_does()
    {
        const int palisade = 608, revenant = 314;
        Fight(new Sparring { Ours = [palisade, revenant] });
        var (wall, hero) = (Put(Us, palisade, 0, 60)[0], Put(Us, revenant, 40, 60)[0]);
        RunUntil(() => wall.ctrl.SecondsLeft > 0 && hero.IsWithRevive);
        Sparring.Set(hero, AttributeType.Hp, 0);
        GiveAuthorityTo(Them);
        var late = Put(Us, palisade, -40, 60)[0];
        World.RunSeconds(21);
        Assert.Equal((false, true), (wall.IsDead, hero.IsDead));

        GiveAuthorityTo(Us);
        World.RunSeconds(0.5);
        Assert.Equal((true, false), (wall.IsDead, hero.IsDead));
        RunUntil(() => late.IsDead, 25);
    }

    /// <summary>A blow, and energy. Sunlance strikes a second after it was cast.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(3, false)]
    public void A_spell_works_though_the_authority_drops_out_before_it_could_say_so(
        float secondsTheAuthorityLives, bool isUnanswered)
    {
        const int sunlance = 210, sunrise = 219;
        Fight(new Sparring { Ours = [sunlance, sunrise], Theirs = [Footmen] });
        var target = Put(Them, Footmen, 0, -60)[0];
        Us.SetCurrentCost(1);
        Push("BROADCAST_CHANGE_MAIN_PLAYER", new MessageMap { ["battleId"] = Field.battleId, ["newMainPid"] = Them.Pid });
        Put(Us, sunlance, 0, -60);
        Put(Us, sunrise, 0, 0);
        World.RunSeconds(1.3 + secondsTheAuthorityLives);
        if (!isUnanswered)
            Push("BROADCAST_BRIDGE", Json($"['{Them.Pid}', 2, []]"));
        World.RunSeconds(0.1);
        Assert.Equal((false, 1), (target.IsDead, Us.CurrentCostNum));

        Push("BROADCAST_CHANGE_TO_ROBOT",
            new MessageMap { ["battleId"] = Field.battleId, ["disconnectedPid"] = Them.Pid, ["mainPid"] = Us.Pid });
        World.RunSeconds(0.5);

        Assert.Equal(isUnanswered ? (true, 3) : (false, 1), (target.IsDead, Us.CurrentCostNum));
    }

    /// <summary>The storm lasts two seconds, and drops whom it has whirled round.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_storm_whose_authority_drops_out_drops_its_victims_even_if_it_is_over_by_then(float secondsTheNextTakes)
    {
        const int teacup = 519, fall = 190;
        Fight(new Sparring { Ours = [teacup], Theirs = [Maren] });
        var target = Put(Them, Maren, 0, -60)[0];
        World.RunSeconds(3);
        Sparring.Set(target, AttributeType.Armor, 0);
        GiveAuthorityTo(Them);
        Put(Us, teacup, 0, target.Position.Z);
        World.RunSeconds(secondsTheNextTakes);
        Assert.Equal(target.MaxHp, target.Hp);

        Push("BROADCAST_CHANGE_TO_ROBOT",
            new MessageMap { ["battleId"] = Field.battleId, ["disconnectedPid"] = Them.Pid, ["mainPid"] = Us.Pid });
        World.RunSeconds(2);

        Assert.Equal(
            (fall, false, 0f),
            (target.MaxHp - target.Hp, target.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveStorm), target.Position.Y));
    }

    [Fact]
    public void Whoever_fell_with_a_second_life_as_the_battle_was_left_rises_when_it_is_taken_up_again()
    {
        const int revenant = 314;
        Fight(new Sparring { Ours = [revenant], Theirs = [revenant] });
        var fallen = Put(Us, revenant, 0, 60)[0];
        RunUntil(() => fallen.IsWithRevive);
        Sparring.Set(fallen, AttributeType.Hp, 0);
        World.RunSeconds(0.3f);

        AllowError("ForceGetLocalPlayer"); // A player asks from the lobby, not from the battle itself.
        ReEnterBattleHelper.RequestIsInBattle((_, _) => { });
        Pilot.Click("\"OK\"");
        RunUntil(() => BattleFieldController.inst is { IsReEnter: true, IsFighting: true });
        RunUntil(
            () => ArmyHelper.GetAliveArmies().Any(unit => unit.Bid == fallen.Bid && unit is { IsDead: false, IsRevived: true }));
    }

    private static void PriceByArmyCount(Cards.CardBaseModel card) =>
        BattleCardManager.inst.GetSkillInfo(card.Skills!.Keys.First(), 1)!.SkillAffects =
            [new SkillAffect { eventType = AffectEventType.SubCostByArmyCount, affectParam = "-1" }];

    private static MessageMap Rules(string json) => (MessageMap)Json(json)!;

    private void FightBy(string rules) => Fight(new Sparring { Ours = _deck, Theirs = _deck, Rules = Rules(rules) });
}
