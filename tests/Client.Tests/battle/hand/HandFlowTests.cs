using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class HandFlowTests : BattleTest
{
    private static readonly int[] Deck = [101, 102, 103, 104, 105, 106, 107];

    [Fact]
    public void A_drawn_card_stays_in_the_pile_until_it_arrives_whether_or_not_its_hand_is_shown()
    {
        Fight(new Sparring { Ours = Deck, Theirs = Deck });
        Them.View!.SceneObject.DestroyNow();

        Us.Flow.Draw(Us.StackCards[0]);
        Them.Flow.Draw(Them.StackCards[0]);
        Pilot.Wait(2);
        Assert.All([Us, Them], player => Assert.Equal((4, 3), (player.HandCards.Count, player.StackCards.Count)));
        Pilot.Wait(0.2);

        Assert.All([Us, Them], player => Assert.Equal((5, 2), (player.HandCards.Count, player.StackCards.Count)));
        Assert.Equal(Us.HandCards, Us.View!.HandCardObjs.Select(icon => icon.Model));
    }

    [Fact]
    public void The_piles_next_card_shows_as_long_as_it_may_be_seen_even_under_the_pointer()
    {
        Fight(new Sparring { Ours = Deck });
        Pilot.Wait(1);
        Us.SetIsShowNextCard(true);
        Pilot.Wait(0.5);
        var icon = Us.View!.nextAnchor.GetInChildren<CardIconForBattleCtrl>()!;
        Pilot.Hover(icon.CartRectTransform.ScreenBounds().Center);
        Pilot.Expect("CardInfoTip");

        Us.SetIsShowNextCard(false);
        Pilot.Wait(0.6);

        Assert.False(Pilot.Sees("CardInfoTip"));
        Assert.Equal(0, icon.SceneObject.Get<AlphaGroup>()!.Alpha);
    }

    [Fact]
    public void The_fan_spreads_exactly_the_held_cards_over_its_arc()
    {
        Fight(new Sparring { Ours = Deck, Rules = new() { ["openingCards"] = 1 } });
        Pilot.Wait(1);
        AssertFan(0);

        Us.Flow.Draw(Us.StackCards[0]);
        Us.Flow.Draw(Us.StackCards[1]);
        Pilot.Wait(4);
        AssertFan(-262, 0, 262);

        Us.Discards(Us.HandCards[0]);
        Pilot.Wait(0.2);
        AssertFan(-175, 175);
    }

    [Fact]
    public void A_drawn_card_cannot_be_taken_before_it_lies_in_the_hand()
    {
        Fight(new Sparring { Ours = Deck });
        Us.Flow.Draw(Us.StackCards[0]);
        Pilot.Wait(HandFlow.ArrivalSeconds + HandFlow.FlightSeconds / 2);

        var flying = Us.View!.SceneObject.GetAllInChildren<CardIconForBattleCtrl>().Single(icon => icon.Model!.CardId == 105);
        Pilot.Drag(flying.CartRectTransform.ScreenBounds().Center, HandPilot.Ground(0, 60));
        Pilot.Wait(1);

        Assert.Equal([101, 102, 103, 104, 105], Us.HandCards.Select(card => card.CardId));
    }

    /// <summary>On one client it lands just before the draw is due, on another just after. Both must draw alike.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_timed_draw_leaves_room_for_a_card_that_is_still_on_its_way(bool isDrawn)
    {
        Fight(new Sparring { Ours = Deck, Rules = new() { ["draw_card_cycle"] = 2, ["maxHandCardsCount"] = 5 } });
        Pilot.Wait(1.5);
        if (isDrawn)
            Us.Flow.Draw(Us.StackCards[0]);
        else
            Us.Flow.BringHome(Us.StackCards[0], Vector3.Zero);
        Pilot.Wait(5);

        Assert.Equal([101, 102, 103, 104, 105], Us.HandCards.Select(card => card.CardId));
        Assert.DoesNotContain(Us.StackCards, card => card.IsWaitToHandCards);
    }

    [Fact]
    public void Cards_in_flight_count_against_the_limit_and_only_the_first_that_waits_takes_new_room()
    {
        Fight(new Sparring { Ours = Deck, Rules = new() { ["maxHandCardsCount"] = 5, ["wait_time"] = 3 } });

        Us.GetNextCardsFromStackCards(TypeForGet.RandomForRule, 3);
        Pilot.Wait(3);
        Assert.Equal([101, 102, 103, 104, 105], Us.HandCards.Select(card => card.CardId));
        Us.Discards(Us.HandCards[0]);
        Pilot.Wait(4);

        Assert.Equal([102, 103, 104, 105, 106], Us.HandCards.Select(card => card.CardId));
        Assert.Equal(107, Assert.Single(Us.WasteCards).CardId);
        Assert.False(Us.WasteCards[0].IsWaitToHandCards);
        Assert.Empty(Us.StackCards);
        Assert.Equal(5, Us.View!.SceneObject.GetAllInChildren<CardIconForBattleCtrl>().Count);
    }

    [Fact]
    public void A_card_that_a_shuffle_deals_while_it_travels_does_not_arrive_a_second_time()
    {
        Fight(new Sparring { Ours = Deck });
        Us.GetNextCardsFromStackCards(TypeForGet.RandomForRule, 3);
        Pilot.Wait(1);

        Us.RandomHandCardsAndStackCards();
        Pilot.Wait(3);

        Assert.Equal(Deck, Us.HandCards.Concat(Us.StackCards).Select(card => card.CardId).Order());
        Assert.Equal(Us.HandCards, Us.View!.HandCardObjs.Select(icon => icon.Model));
    }

    [Fact]
    public void An_empty_pile_bombs_its_own_crystal_and_a_returning_card_joins_even_a_full_hand()
    {
        Fight(new Sparring { Ours = Deck[..5], Rules = new() { ["maxHandCardsCount"] = 4 } });
        var (crystal, last) = (ArmyHelper.GetFriendBoss(CardFaction.Local)!, Us.StackCards[0]);
        Us.StackCards.Clear();

        Us.Flow.Draw(null);
        Us.Flow.BringHome(last, Vector3.Zero);
        Pilot.Wait(4.4);
        Assert.Equal(crystal.MaxHp, crystal.Hp);
        Pilot.Wait(0.4);

        Assert.True(crystal.Hp < crystal.MaxHp);
        Assert.Equal(5, Us.View!.HandCardObjs.Count);
    }

    [Theory]
    [InlineData(6, new[] { 102, 104 }, new[] { 101, 106, 103, 105 })]
    [InlineData(5, new[] { 102, 104 }, new[] { 101, 105, 103, 104 })]
    [InlineData(6, new int[0], new[] { 101, 102, 103, 104 })]
    public void Marked_cards_are_changed_for_the_last_of_the_pile_as_far_as_it_goes(int deckSize, int[] marked, int[] hand)
    {
        OpenChange(Deck[..deckSize]);
        foreach (int cardId in (int[])[101, .. marked, 101])
            Pilot.Click($"Card_{cardId}");

        Pilot.Click("InitCards/Confirm");
        Pilot.Until("the fight", () => Field.IsFighting);

        Assert.Equal(hand, Us.HandCards.Select(card => card.CardId));
        Assert.Equal(Deck[..deckSize].Except(hand), Us.StackCards.Select(card => card.CardId).Order());
        Assert.Equal(Us.HandCards, Us.View!.SceneObject.GetAllInChildren<CardIconForBattleCtrl>().Select(icon => icon.Model));
    }

    [Fact]
    public void The_opening_confirms_itself_when_its_time_is_up()
    {
        OpenChange(Deck);
        Pilot.Click("Card_101");

        Pilot.Wait(13);
        Assert.False(Field.IsFighting);
        Pilot.Until("the fight", () => Field.IsFighting);

        Assert.Equal(107, Us.HandCards[0].CardId);
    }

    [Theory]
    [InlineData(true, "The opening hands could not be dealt.")]
    [InlineData(false, "TIME OUT!")]
    public void A_result_that_cannot_be_read_or_never_comes_leaves_the_battle_and_says_so(bool comes, string notice)
    {
        AllowError("禁卡出错");
        AllowError("TIME OUT!");
        AllowError("The opening hands could not be dealt.");
        OpenChange(Deck);

        Us.View!.OnClickConfimChangeCard();
        RpcClient.For(Field).On("BROADCAST_FINISH_BANCARD", _ => { });
        if (comes)
            Us.View.OnFinishBanCard("nonsense");

        Pilot.Patience = 100;
        Pilot.WaitFor($"\"{notice}\"");
    }

    [Fact]
    public void A_kill_pays_its_share_at_once_to_the_opponent_and_on_the_sparks_arrival_to_us()
    {
        Fight(new Sparring
        {
            Ours = [101], Theirs = [101],
            Rules = new() { ["isKillObtainCost"] = "1", ["ObtainCostRatio"] = 1.5 },
        });
        var (ours, theirs) = (Put(Us, 101, 0, 20), Put(Them, 101, 0, -20));
        Us.BattleCostCtrl.SetCost(0);
        Them.BattleCostCtrl.SetCost(0);

        Pilot.Patience = 60;
        Pilot.Until("one of theirs to fall", () => theirs.Exists(unit => unit.IsDead));
        Assert.Equal(0, Us.CurrentCostNum);
        Pilot.Until("one of ours to fall", () => ours.Exists(unit => unit.IsDead));
        Assert.Equal(ours.Count(unit => unit.IsDead), Them.CurrentCostNum, 0.01);

        Pilot.Until("the spark", () => Us.CurrentCostNum >= 1);
    }

    [Fact]
    public void The_bar_shows_what_the_chosen_card_would_leave_and_is_full_at_the_maximum()
    {
        Fight();
        var view = Us.View!;

        Us.BattleCostCtrl.SetCost(7.6f);
        Us.SetSelectedCardCost(3);
        Pilot.Wait(0.6);

        Assert.Equal(("7", 1f), (view.text_currentCost.Value, view.Slider_cost.Value));
        Assert.Equal(0.46f, view.Slider_cost_mask.Value, 0.001);
        Assert.Equal(9, view.Slider_cost.Transform.Find("Scale")!.Children.Count);
    }

    [Fact]
    public void Whoever_comes_later_finds_the_offered_cards_and_those_on_their_way()
    {
        Fight(new Sparring { Ours = Deck, Theirs = Deck });
        var pools = BattleCardManager.inst;
        pools.OnSyncShowOblationCard(Us.Pid, Them.Pid, pools.GetOblationCardInfo("1", Us.Pid, Them.Pid)!);
        Pilot.Wait(4);
        pools.OnSyncShowOblationCard(Us.Pid, Them.Pid, pools.GetOblationCardInfo("1", Us.Pid, Them.Pid)!);
        Us.Flow.Draw(Us.StackCards[1]);
        Pilot.Wait(1);
        string told = Us.Note().Serialize();
        Pilot.Wait(4);
        var (offered, drawn) = (pools.GetCardsBeside(Us.Pid), Us.HandCards[^1]);
        pools.SetCardsBeside(Us.Pid, []);
        Us.HandCards.Remove(drawn);
        Us.StackCards.Add(drawn);

        Us.Restore(ZrStringBasedSerialize.Deserialize<PlayerNote>(told), 0);
        Assert.Equal(offered, pools.GetCardsBeside(Us.Pid));
        Pilot.Wait(1.2);

        Assert.Equal(drawn, Us.HandCards[^1]);
        string prId = pools.DrawOblation(Us.Pid), chosen = offered.Single(card => card.StartsWith(prId + ";"));
        pools.PutOblationCardToStack(ArmyHelper.GetFriendBoss(CardFaction.Local)!, prId);
        Pilot.Wait(0.5);
        Assert.Equal(chosen.Split(';')[1], ValueText.Of(Us.StackCards[^1].CardId));
        Assert.Equal(offered.Where(card => card != chosen), pools.GetCardsBeside(Us.Pid));
    }

    [Fact]
    public void An_offered_card_leaves_its_hand_and_later_joins_the_casters_pile()
    {
        Fight(new Sparring { Ours = Deck, Theirs = [401] });
        var pools = BattleCardManager.inst;
        string card = pools.GetOblationCardInfo("2", Us.Pid, Them.Pid)!;
        Assert.Null(pools.GetOblationCardInfo("1", Us.Pid, Them.Pid));

        pools.OnSyncShowOblationCard(Us.Pid, Them.Pid, card);
        pools.OnSyncShowOblationCard(Us.Pid, Them.Pid, card);
        Pilot.Wait(4);
        pools.PutOblationCardToStack(ArmyHelper.GetFriendBoss(CardFaction.Local)!, pools.DrawOblation(Us.Pid));
        pools.PutOblationCardToStack(ArmyHelper.GetFriendBoss(CardFaction.Local)!, pools.DrawOblation(Us.Pid));
        Pilot.Wait(0.5);

        Assert.Empty(Them.HandCards);
        Assert.Single(Us.StackCards, added => added.CardId == 401);
    }

    [Fact]
    public void An_offered_card_that_the_authority_gives_back_leaves_the_field_even_if_it_is_still_flying_here()
    {
        Fight(new Sparring { Ours = Deck, Theirs = Deck });
        var pools = BattleCardManager.inst;
        string card = pools.GetOblationCardInfo("1", Us.Pid, Them.Pid)!;
        pools.OnSyncShowOblationCard(Us.Pid, Them.Pid, card);
        Assert.Equal("", pools.DrawOblation(Us.Pid));

        pools.PutOblationCardToStack(ArmyHelper.GetFriendBoss(CardFaction.Local)!, card.Split(';')[0]);
        Pilot.Wait(4);

        Assert.Empty(pools.GetCardsBeside(Us.Pid));
    }

    [Fact]
    public void The_race_skill_is_cast_by_a_click_but_not_when_its_price_would_break_the_crystal()
    {
        Fight(new Sparring { OurRace = CardRace.Demons, OurSkill = 2 });
        var (skill, crystal) = (Us.Model.GetRaceSkillInfos()!, ArmyHelper.GetFriendBoss(CardFaction.Local)!);
        skill.RefreshCooldown(0);
        Pilot.Wait(3);

        Pilot.Click("RaceSkill_2");
        RunUntil(() => crystal.Hp < crystal.MaxHp);
        Assert.True(skill.CooldownTimer > 0);

        skill.RefreshCooldown(0);
        skill.SkillAffects.Single(affect => affect.id == 252).affectParam = ValueText.Of(crystal.Hp);
        Pilot.Click("RaceSkill_2");
        Pilot.WaitFor("\"Your crystal has too little life for that.\"");
    }

    [Fact]
    public void A_click_casts_the_race_skill_and_a_long_press_tells_what_it_does()
    {
        Fight();
        var skill = Us.Model.GetRaceSkillInfos()!;
        var button = Pilot.Reach("RaceSkill_4");
        skill.RefreshCooldown(0);

        Pilot.Hover(button);
        Pilot.SetButton(down: true);
        Pilot.Wait(0.5);
        Assert.True(Pilot.Sees("CardInfoTip"));
        Pilot.SetButton(down: false);
        Assert.Equal((false, 0), (Pilot.Sees("CardInfoTip"), skill.CooldownTimer));

        Pilot.Click(button);
        Assert.True(skill.CooldownTimer > 0);

        skill.RefreshCooldown(7.9f);
        Pilot.WaitFor("\"7\"");
        Pilot.Click(button);
        Assert.InRange(skill.CooldownTimer, 7, 7.9f);
    }

    private void OpenChange(int[] deck)
    {
        new Sparring { Ours = deck, Rules = new() { ["is_change_card"] = "1", ["change_card_time"] = 15 } }.Open(Server);
        Pilot.Reach("InitCards/Confirm");
    }

    private static void AssertFan(params float[] places) =>
        Assert.Equal(places, Us.View!.HandCardObjs.Select(icon => MathF.Round(icon.Transform.LocalPosition.X)));
}
