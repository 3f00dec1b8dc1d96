using Arvenhold.Game.Gallery;
using static Arvenhold.Game.Gallery.HandPilot;

namespace Arvenhold.Client.Tests;

public sealed class HandPlayTests : BattleTest
{
    private const int Footmen = 101, Archers = 102, Aldith = 107, Catapult = 108, ArrowStorm = 110;

    private static IEnumerable<int> Hand => Us.HandCards.Select(card => card.CardId);

    private static IEnumerable<BattleGridController> LitCells =>
        Field.GridManager.Cells.Where(cell => cell.CurColor != GridColorType.None);

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(40)]
    public void However_quick_and_flat_the_pull_the_card_that_was_pressed_is_played(int moves)
    {
        Begin();

        Pilot.Play(Footmen, Ground(-75, 140), moves);

        Assert.Equal([Archers, ArrowStorm, Aldith], Hand);
        Assert.Equal(8, Us.CurrentCostNum);
        RunUntil(() => UnitsOf(Footmen).Count == 3);
        Assert.Equal(8, Us.CurrentCostNum);
        AssertAtRest();
    }

    [Fact]
    public void A_pull_beside_a_card_plays_it_and_one_between_two_cards_leaves_the_field_where_it_is()
    {
        Begin();
        const float halfACard = 75;
        var seen = Ground(0, 0);

        Pilot.Drag((PointOf(Archers) + PointOf(ArrowStorm)) / 2, Ground(0, 60));
        Assert.Equal(seen, Ground(0, 0));
        Pilot.Drag(PointOf(Archers) + new Vector2(halfACard + 8, 0), Ground(0, 60));
        Pilot.Wait(0.5);

        Assert.DoesNotContain(Archers, Hand);
        AssertAtRest();
    }

    [Fact]
    public void A_press_that_slides_along_the_hand_brings_out_the_card_that_it_has_reached()
    {
        Begin();
        var over = PointOf(Aldith).WithY(PointOf(Archers).Y);

        Pilot.Carry(Archers, over);
        Assert.Empty(LitCells);
        Pilot.Hover(over + new Vector2(0, 60));
        Pilot.Hover(Ground(0, 60));
        Pilot.SetButton(down: false);

        Assert.Equal([Archers, ArrowStorm, Footmen], Hand);
        AssertAtRest();
    }

    [Fact]
    public void A_card_is_grey_until_it_can_be_paid_for()
    {
        Begin();
        Us.BattleCostCtrl.SetCost(2.9f);
        Assert.True(IconOf(Archers).IsGray);

        Us.BattleCostCtrl.SetCost(3);
        Assert.False(IconOf(Archers).IsGray);
    }

    [Fact]
    public void A_barred_card_is_marked_until_it_may_be_played_again()
    {
        const int mimes = 526;
        Fight(new Sparring { Ours = [ArrowStorm], Theirs = [mimes] });
        Put(Them, mimes, 0, -60);
        RunUntil(() => !Us.CheckIsCanPlay(Us.HandCards[0]));
        var mark = IconOf(ArrowStorm).Transform.Find("content/BanCard")!.SceneObject;

        Pilot.Wait(1);
        Assert.True(mark.Active);
        Pilot.Wait(6.5);
        Assert.False(mark.Active);
    }

    [Fact]
    public void A_unit_snaps_to_the_nearest_free_cell_of_the_camp_and_a_spell_goes_where_it_is_held()
    {
        Begin();
        var imps = Put(Them, 401, 0, -40);

        Pilot.Carry(Aldith, Ground(-20, 5));
        var chosen = Assert.Single(LitCells, cell => cell.CurColor == GridColorType.Green);
        Assert.Equal(new Vector3(-21.25f, 0, 18.75f), chosen.Position);
        Assert.Equal(360, LitCells.Count());
        Pilot.SetButton(down: false);
        RunUntil(() => UnitsOf(Aldith).Count == 1);
        Assert.True(Vector3.Distance(chosen.Position, UnitsOf(Aldith)[0].Position) < 1);

        Pilot.Carry(ArrowStorm, Ground(imps[0].Position.X, imps[0].Position.Z));
        Assert.Empty(LitCells);
        Pilot.SetButton(down: false);
        RunUntil(() => imps[0].IsDead);
    }

    [Theory]
    [InlineData(Catapult, 0, 17)]
    [InlineData(Catapult, 42.5f, 62)]
    [InlineData(Footmen, 30, 17)]
    [InlineData(Footmen, -80, 140)]
    [InlineData(Aldith, 60, 82)]
    public void Figures_stand_where_their_preview_stood(int card, float x, float z)
    {
        Fight(new Sparring { Ours = [Archers, Catapult, Aldith, Footmen] });
        Pilot.Wait(1);
        Pilot.Carry(card, Ground(x, z));
        Pilot.Wait(0.5);
        var promised = Seen(card);

        Pilot.SetButton(down: false);
        RunUntil(() => UnitsOf(card).Count == promised.Count);
        Pilot.Wait(0.2);

        Assert.All(promised.Zip(Seen(card)), pair => Assert.True(Vector3.Distance(pair.First, pair.Second) < 1, $"{pair}"));
        Assert.All(UnitsOf(card), unit => Assert.Equal(unit.Position, BattleFieldModel.Clamp(unit.Position)));
        Assert.True(Vector3.Distance(UnitsOf(card)[0].BornPosition, new Vector3(x, 0, z)) < 12);
    }

    [Fact]
    public void A_building_stands_close_beside_another_but_not_in_it()
    {
        Fight(new Sparring { Ours = [Catapult, Archers] });
        var tower = ArmyFrameBuffer.GetAllAliveArmies()
            .Find(unit => unit.TypeOfArmy == CardType.Tower && unit.Position is { X: > 0, Z: > 0 })!;
        Pilot.Wait(1);

        Pilot.Play(Catapult, Ground(tower.Position.X, tower.Position.Z - 10));
        RunUntil(() => UnitsOf(Catapult).Count == 1);

        float gap =
            Vector3.Distance(tower.Position, UnitsOf(Catapult)[0].Position) - tower.BodyRadius - UnitsOf(Catapult)[0].BodyRadius;
        Assert.InRange(gap, -0.1f, 7.5f);
    }

    [Theory]
    [InlineData("too dear", "Not enough energy yet!")]
    [InlineData("too dear and banned", "Not enough energy yet!")]
    [InlineData("banned", "A skill bars this card for now.")]
    [InlineData("limited", "A skill bars this card for now.")]
    public void A_refusal_says_why_and_gives_the_card_back(string why, string words)
    {
        Begin();
        if (why.Contains("too dear"))
            Us.BattleCostCtrl.SetCost(1);
        if (why.Contains("banned"))
            Us.AddBanCardInfo(CardBanType.CostMore, "2");
        if (why == "limited")
            Us.DisableCards(IconOf(Archers).Model!, true);

        Pilot.Play(Archers, Ground(0, 60));

        Assert.Empty(LitCells);
        Pilot.WaitFor($"\"{words}\"");
        Assert.Equal(4, Hand.Count());
        Pilot.WaitUntilGone($"\"{words}\"");
        AssertAtRest();
    }

    [Theory]
    [InlineData("back over the hand")]
    [InlineData("focus lost")]
    [InlineData("cancelled by a skill")]
    [InlineData("Escape")]
    public void An_interrupted_drag_plays_nothing_and_the_next_one_works(string how)
    {
        Begin();
        var home = PointOf(Archers);
        Pilot.Carry(Archers, Ground(0, 60));

        if (how == "back over the hand")
            Pilot.Hover(home + new Vector2(300, 40));
        else if (how == "focus lost")
            Application.FeedFocus(false);
        else if (how == "Escape")
            Pilot.Press(KeyCode.Escape);
        else
            Us.CancelManualPlay();
        Pilot.Frames();
        Pilot.Hover(Mouse.Position + new Vector2(20, 20));
        Pilot.SetButton(down: false);
        Application.FeedFocus(true);

        AssertAtRest();
        Assert.Equal(10, Us.CurrentCostNum);
        Assert.True(Vector2.Distance(home, PointOf(Archers)) < 1);
        Pilot.Play(Archers, Ground(0, 60));
        Assert.DoesNotContain(Archers, Hand);
    }

    [Fact]
    public void A_card_that_is_read_while_a_skill_ends_all_handling_is_not_seen_twice()
    {
        Begin();
        Pilot.Hover(PointOf(Archers));
        Pilot.Expect("CardInfoTip");

        Us.CancelManualPlay();
        Pilot.Wait(0.3);

        Assert.Single(Us.View!.SceneObject.GetAllInChildren<CardIconForBattleCtrl>(), icon => icon.Model!.CardId == Archers);
    }

    [Fact]
    public void A_card_that_leaves_the_hand_while_it_is_carried_takes_its_previews_along()
    {
        Begin();
        Pilot.Carry(Archers, Ground(0, 60));

        Us.ProcessHandCardsAfterPlayCard(IconOf(Archers).Model!, 1);
        Pilot.Frames();
        Pilot.SetButton(down: false);

        AssertAtRest();
        Assert.Empty(UnitsOf(Archers));
    }

    [Fact]
    public void A_card_that_is_still_carried_when_the_battle_is_over_goes_with_its_previews()
    {
        Begin();
        Pilot.Carry(Archers, Ground(0, 60));
        var icon = IconOf(Archers);

        Sparring.Win(Server);
        RunUntil(() => Field.IsBattleCompleted);
        Assert.Empty(LitCells);
        Pilot.SetButton(down: false);

        Assert.True(icon.IsDestroyed);
        Assert.False(Pilot.Sees("CardName"));
        Us.RefreshHand();
        Pilot.Wait(0.5);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Two_clicks_play_a_card_only_with_that_setting(bool isOn)
    {
        BattleSetting.EnableClickPlay = isOn;
        Begin();

        Pilot.Click(PointOf(Aldith));
        Pilot.Click(PointOf(Archers));
        Assert.Equal((false, isOn), (IconOf(Aldith).IsSelected, IconOf(Archers).IsSelected));
        Pilot.Click(Ground(0, 60));
        Pilot.Wait(0.3);

        Assert.Equal(isOn, !Hand.Contains(Archers));
        AssertAtRest();
    }

    [Fact]
    public void Playing_by_clicks_a_press_that_slides_along_the_hand_chooses_its_card_and_keeps_the_cells_lit()
    {
        BattleSetting.EnableClickPlay = true;
        Begin();

        Pilot.Carry(Archers, PointOf(Aldith).WithY(PointOf(Archers).Y));
        Pilot.SetButton(down: false);

        Assert.True(IconOf(Archers).IsSelected);
        Assert.NotEmpty(LitCells);
    }

    [Fact]
    public void Playing_by_clicks_heeds_the_bans_and_a_second_click_lets_the_card_go()
    {
        BattleSetting.EnableClickPlay = true;
        Begin();
        Us.AddBanCardInfo(CardBanType.CostEqual, "3");

        Pilot.Click(PointOf(Archers));
        Pilot.Click(Ground(0, 60));
        Pilot.Wait(0.5);
        Pilot.Click(PointOf(Archers));

        Assert.Contains(Archers, Hand);
        AssertAtRest();
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(3, true)]
    public void Wild_handling_never_loses_or_doubles_a_card(int seed, bool playsByClicks)
    {
        BattleSetting.EnableClickPlay = playsByClicks;
        Fight(new Sparring
        {
            Rules = new()
            {
                ["draw_card_cycle"] = 1.5, ["get_card_rule"] = "1", ["costAddedAtPerCycle"] = 3, ["wait_time"] = 1,
                ["maxHandCardsCount"] = 4,
            },
        });
        int Cards() => Us.HandCards.Count + Us.StackCards.Count + Us.WasteCards.Count;
        var (dice, before) = (new Random(seed), Cards());

        for (int move = 0; move < 1200; move++)
        {
            InputFeed.Current.MovePointer(new Vector2(dice.Next(500, 1400), dice.Next(3) == 0 ? dice.Next(600) : dice.Next(230)));
            if (dice.Next(3) == 0)
                InputFeed.Current.SetButton(PointerButton.Left, dice.Next(2) == 0);
            Pilot.Frames(dice.Next(3));
        }
        Pilot.SetButton(down: false);
        Us.CancelManualPlay();
        Us.IsLimitGetNextCard = true;
        Pilot.Wait(5);

        Assert.NotEmpty(Us.WasteCards);
        Assert.Equal(before, Cards());
        AssertAtRest();
    }

    private static List<ArmyBaseModel> UnitsOf(int cardId) =>
        ArmyFrameBuffer.GetAllAliveArmies().FindAll(unit => unit.CardID == cardId);

    /// <summary>Where the card's figures are drawn, be they units or a preview.</summary>
    private static List<Vector3> Seen(int cardId) =>
    [
        .. SceneObject.FindAll<ArmyBaseView>().Where(view => view.SceneObject.Get<ArmyBaseModel>()!.CardID == cardId)
            .Select(view => view.Transform.Position).OrderBy(place => place.X),
    ];

    private void Begin()
    {
        Fight(new Sparring { Ours = [Archers, ArrowStorm, Aldith, Footmen, 103], Theirs = [401] });
        Pilot.Wait(1);
    }

    /// <summary>No mark is left on the field, and each card of the hand lies in its slot, to be seen.</summary>
    private void AssertAtRest()
    {
        Pilot.Hover(new Vector2(960, 700));
        Pilot.Wait(0.5);
        Assert.Empty(LitCells);
        Assert.False(Pilot.Sees("CardName") || Pilot.Sees("CardInfoTip") || Pilot.Sees("AutoSizeTipBox"));
        Assert.Equal(Us.HandCards, Us.View!.HandCardObjs.Select(icon => icon.Model));
        Assert.All(Us.View.HandCardObjs, icon =>
        {
            Assert.Same(Us.View.handCardsAnchor, icon.SceneObject.Parent);
            Assert.True(Vector3.Distance(icon.OriginPos, icon.Transform.LocalPosition) < 0.5f);
            Assert.Equal(BattlePlayerView.HandScale, icon.Transform.LocalScale.X, 0.001);
            Assert.Equal(1, icon.SceneObject.Get<AlphaGroup>()!.Alpha);
            Assert.True(icon.CartRectTransform.ScreenBounds().Max.Y < 244);
        });
    }
}
