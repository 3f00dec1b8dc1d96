/*
 * Plays the deck editor through simulated pointer, clicks and keys, and compares what it shows
 * with its model and with the deck stored on the server. A typical test opens the editor, drags
 * cards between the deck strip above and the stack strip below, and ends with AssertAtRest, which
 * demands that strip and model agree and that no animation is left. Saving is examined by making
 * server routes refuse or delay their answers. A few rules, such as deck names and scroll targets,
 * are called directly without a screen.
 */
using Arvenhold.Game.Gallery;
using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Client.Tests;

public sealed class DeckEditorTests : DeckTest
{
    private const int Pikes = 103, Pavises = 121, Caplings = 601, Queen = 107;
    /// <summary>
    /// Heights on the screen at which a drop counts for the deck or for the stack. Y grows upwards,
    /// so the deck lies above.
    /// </summary>
    private const float OnDeck = 780, OnStack = 250;

    /// <summary>
    /// Looked up at each use, because tests close and reopen the editor and a kept reference would
    /// point to the old one.
    /// </summary>
    private static TeamEditCtrl Editor => OnScreen<TeamEditCtrl>()!;

    /// <summary>
    /// Reads the number the player sees. It leaves out grey cards, so it can be lower than the sum
    /// over CardInCorps.
    /// </summary>
    private static int Count => int.Parse(Editor.TxtCardCount.Value);

    [Fact]
    public void A_drop_changes_count_curve_and_stack_and_anything_else_changes_nothing()
    {
        Open();
        // Neither drag may change anything: the first meets a full deck, and the second lets go at
        // 640, before the card has reached the stack.
        Drag(Editor.HeadcardList, Caplings, OnDeck);
        Drag(Editor.CorpCardList, Pikes, toY: 640);
        Assert.Equal((30, false), (Count, Editor.BtnSave.Active));

        Drag(Editor.CorpCardList, Pikes, OnStack);
        Assert.Equal((29, 1), (Count, Editor.CostInfoBarContainer.Bars[1].CardNumber));
        Drag(Editor.HeadcardList, Caplings, OnDeck);

        Assert.Equal([(Pikes, 1), (Caplings, 1)],
            Editor.CorpCardList.CardList[..2].Select(entry => (entry.CM.CardId, entry.Count)));
        // With thirty cards again, the icons in the stack must give the full deck as the reason
        // for their lock.
        Assert.Equal(LangDicCorps.corpsFullTip.value, Icon(Editor.HeadcardList, Pikes)
            .SceneObject.Child("content/LockReason")!.Get<Text>()!.Value);
        AssertAtRest();
    }

    [Fact]
    public void In_Persian_both_strips_run_from_the_right_also_after_a_change()
    {
        ZrLanguage.language = Language.fa;
        Open();
        Drag(Editor.CorpCardList, Pikes, OnStack);
        Drag(Editor.HeadcardList, Caplings, OnDeck);

        AssertAtRest();
        // The first card touches the right edge at 1775, so its centre lies half a cell further
        // left.
        Assert.Equal(1775 - Editor.CorpCardList.cellWidth / 2, Place(Editor.CorpCardList, 0).X, 1f);
        // The last card starts far to the left of the view. After scrolling to it, its centre must
        // lie near the left end.
        Editor.CorpCardList.MoveScorllTo(Editor.CorpCardList.CardList.Count - 1, null);
        Pilot.Wait(1);
        Assert.InRange(Place(Editor.CorpCardList, ^1).X, 145, 500);

        static Vector2 Place(cardListCtrl strip, Index index) =>
            strip.GetCardList().ToList()[index].CartRectTransform.ScreenBounds().Center;
    }

    [Theory]
    [InlineData(0, 1900, 540)]
    [InlineData(0, 960, 790)]
    [InlineData(1, 960, 790)]
    [InlineData(1, 40, 540)]
    public void A_card_of_the_stack_goes_to_any_point_of_the_deck(int end, float x, float y)
    {
        Open();
        Drag(Editor.CorpCardList, Pikes, OnStack);
        // A start point must belong to a card that the deck admits and must lie on the 1920 wide
        // screen; otherwise the drag would fail for a reason that has nothing to do with the
        // target.
        Vector2[] fitting = [.. Editor.HeadcardList.GetCardList()
            .Where(icon => CorpsSystem.GetInstance().CanAddToCardInCorp(icon.CorpsCardModel!))
            .Select(icon => icon.CartRectTransform.ScreenBounds().Center).Where(place => place.X is > 0 and < 1920)];
        var (start, target) = (fitting[end == 0 ? 0 : ^1], new Vector2(x, y));

        Pilot.Hover(start);
        Pilot.SetButton(down: true);
        // Pulls straight up first, so that the gesture is taken for lifting a card and not for
        // scrolling the strip. The sideways path then starts from the raised point.
        Pilot.Hover(start += new Vector2(0, 40));
        for (int step = 1; step <= 20; step++)
            Pilot.Hover(Vector2.Lerp(start, target, step / 20f));
        Pilot.SetButton(down: false);
        Pilot.Wait(2);

        Assert.Equal(30, Count);
        AssertAtRest();
    }

    /// <summary>
    /// Leaving without Done has two outcomes. Thirty cards are saved at once; 29 stay out of the
    /// server's deck and are offered again, with a tip, when the editor next opens.
    /// </summary>
    [Fact]
    public void A_full_deck_is_stored_when_another_screen_takes_the_editor_away_and_a_short_one_waits_for_the_next_edit()
    {
        Open();
        Drag(Editor.CorpCardList, Pikes, OnStack);
        Drag(Editor.HeadcardList, Caplings, OnDeck);
        LeaveAbruptly();
        Assert.Contains(Stored.Cards, card => card.Id == Caplings);

        Open();
        Drag(Editor.CorpCardList, Caplings, OnStack);
        LeaveAbruptly();
        Assert.Equal(30, Stored.Cards.Count);
        Open();

        Pilot.Expect($"\"{LangDicTeamEdit.editsKeptTip.value}\"");
        // The save button is active straight after opening because the restored edit differs from
        // the stored deck.
        Assert.Equal((29, true), (Count, Editor.BtnSave.Active));
        AssertAtRest();
        Click("Done", "AlertBox/Box/Ok");
        Assert.Equal(29, Stored.Cards.Count);
        Click("CorpsEditUIV301/Edit");
        // Once the short deck has been confirmed and saved, no kept edit may come back.
        Assert.False(Editor.BtnSave.Active);

        void LeaveAbruptly()
        {
            ZrSceneManager.inst.Forward(Scenes.SageBookCollection);
            Pilot.Wait(2);
            Assert.Null(OnScreen<TeamEditCtrl>());
        }
    }

    /// <summary>
    /// The interrupted edit leaves 29 cards waiting. Clearing the deck has to discard them too, or
    /// the next opening would bring them back.
    /// </summary>
    [Fact]
    public void A_deck_that_was_emptied_after_an_interrupted_edit_stays_empty()
    {
        Open();
        Drag(Editor.CorpCardList, Pikes, OnStack);
        ZrSceneManager.inst.Forward(Scenes.SageBookCollection);
        Pilot.Wait(2);

        OpenDecks();
        Click("Detail/Settings", "Rows/Clear/Go", "Question/Ok", "CorpsEditUIV301/Edit");

        Assert.Equal(0, Count);
    }

    /// <summary>
    /// The refused save leaves the editor open with its change, so the save button can send it
    /// again. The second half removes another card after the successful save and expects 28 on the
    /// server, in the table and in the label.
    /// </summary>
    [Fact]
    public void A_failed_save_is_tried_again_and_cards_still_move_after_one_that_worked()
    {
        Open();
        Drag(Editor.CorpCardList, Pikes, OnStack);
        Refuse(Routes + "on_save", "ERROR_SERVER");
        Click("Done", "AlertBox/Box/Ok");
        Restore(Routes + "on_save");
        Click("TeamEditUI/Save");
        Assert.Equal(29, Stored.Cards.Count);

        Drag(Editor.CorpCardList, Pikes, OnStack);
        Editor.RenameConfirm("Short");
        Click("Done", "AlertBox/Box/Ok");

        Assert.Equal((28, 28), (Stored.Cards.Count, Table.Sum(icon => icon.CorpsCardModel!.Count)));
        Pilot.Expect("\"Short\"");
        Pilot.Expect("\"28/30\"");
    }

    [Fact]
    public void Whoever_cannot_save_may_leave_with_the_deck_that_the_server_has()
    {
        Open();
        Drag(Editor.CorpCardList, Pikes, OnStack);
        Refuse(Routes + "on_save", "ERROR_SERVER");
        // The first round meets the refusal, and the second leads to the question whether to leave
        // without saving.
        Click("Done", "AlertBox/Box/Ok", "Done", "AlertBox/Box/Ok");
        Assert.Contains(LangDicTeamEdit.leaveUnsavedTip.value, Pilot.Texts);
        Click("AlertBox/Box/Ok");

        Assert.Null(OnScreen<TeamEditCtrl>());
        Assert.Equal((30, 30), (Stored.Cards.Count, Table.Sum(icon => icon.CorpsCardModel!.Count)));
        Pilot.Expect("\"30/30\"");
    }

    /// <summary>
    /// Escape does not close the editor: the filter keys can still be clicked after it. Multi-touch
    /// is off while the editor is open and has to be on again afterwards.
    /// </summary>
    [Fact]
    public void Closing_unchanged_saves_nothing_and_clears_the_new_marks_in_one_request()
    {
        Open();
        Assert.False(Touches.MultiTouch);
        Pilot.Press(KeyCode.Escape);
        Click("Key2", "KeyALL", "Done");

        Assert.Empty(Received(Routes + "on_save"));
        Assert.Contains(Caplings, Assert.Single(Received("main.logic_card.on_setCardNewTag"))["cardIds"].AsInts());
        Assert.True(Touches.MultiTouch);
        Assert.Equal(Stored.Entries.Count(), Table.Count);
    }

    [Fact]
    public void A_change_of_screen_takes_the_editor_and_its_card_screen_away_and_leaves_nothing_behind()
    {
        Open();
        // Opens the card screen on top of the editor, so that the change of scene has two layers
        // to clear, along with the card list that CardsInfoDataManager holds outside both.
        Pilot.Click(Editor.CorpCardList.GetCardList()[0].SceneObject);
        Pilot.Wait(1);
        Assert.NotEmpty(CardsInfoDataManager.GetInstance().GetCurrentCards());

        Scenes.Open(Scenes.SageBookCollection);
        Pilot.WaitFor("SageBookHandBookPage");

        Assert.False(ZrBaseDialog.IsAnyOpen);
        Assert.Null(CardsInfoScene.instance);
        Assert.Empty(CardsInfoDataManager.GetInstance().GetCurrentCards());
        Assert.True(Touches.MultiTouch);
    }

    [Fact]
    public void A_short_deck_is_filled_by_the_second_button_but_not_by_the_back_key()
    {
        Open();
        Editor.ClearCorpsCard();
        Click("Done");
        // The back key must not choose for the player: the deck is still empty after it. The
        // alert's Cancel button is the one that fills the deck to 30 and saves it, in a single
        // request.
        Pilot.Press(KeyCode.Escape);
        Pilot.Wait(1);
        Assert.Equal(0, Count);

        Click("AlertBox/Box/Cancel");

        Assert.Null(OnScreen<TeamEditCtrl>());
        Assert.Equal("30", Assert.Single(Received(Routes + "on_save")).Text("totalCount"));
    }

    /// <summary>
    /// CardInCorps is null until the details have arrived, which sets "not loaded" apart from
    /// "empty". In that state automatic filling has to do nothing and Done must not save, or an
    /// empty deck could overwrite the real one.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_editor_opened_before_the_cards_are_there_never_takes_the_deck_for_empty(bool loadFails)
    {
        if (loadFails)
            Refuse(DetailsRoute, "ERROR_SERVER");
        else
            Delay(DetailsRoute, 4);
        Open();
        Editor.OnAutoAddCardClick();
        // Longer than the delay of 4, so the late answer has come in by the time of the checks.
        Pilot.Wait(6);

        Assert.Equal(loadFails ? null : 30, Editor.CardInCorps?.Sum(entry => entry.Count));
        Assert.Null(OnScreen<RecommendCardsDialogCtrl>());
        Click("Done");
        Assert.Empty(Received(Routes + "on_save"));
        Assert.Equal(loadFails, Table.Count == 0);
    }

    [Fact]
    public void A_special_guide_opens_the_editor_by_itself_and_leaves_it_free_when_it_is_over()
    {
        // The replacement depends on the exact spelling in the step's text, including the space.
        // If that changes, the guide silently keeps type 2.
        string step = GuideTests.Step(10, 1).Replace("'guide_type': 2", "'guide_type': 4");
        Answer("main.logic_guide.on_getSpecialGuideInfo", Json($"{{'guideInfo': [{step}]}}"));
        Cookie.SetPrivate("SpecialGuideScene", "2");
        Me.PlayerSpecialGuideId = "10";

        GuideSystem.GetInstance().GoToTargetSceneByType(UnlockSceneType.CorpEditScene);
        Pilot.Obey();
        Pilot.Wait(2);
        Click("Filter/Kind");

        Assert.Single(Received("main.logic_guide.on_getSpecialGuideInfo"));
        Assert.Equal((30, false), (Count, Editor.DropAreaForCorps.Active));
        Assert.All(Editor.CorpCardList.GetCardList(), icon => Assert.True(icon.isCanBeClick));
    }

    [Fact]
    public void Cards_that_the_player_lacks_lie_there_in_grey_can_be_replaced_and_are_never_saved()
    {
        Open();
        Click("Suggested", "\"Royal Ride\"", "Detail/Use");
        int owned = Count;
        // A card owned once but wanted twice becomes two entries, and DotHave is true on the one
        // that is lacking.
        Assert.Equal([(1, false), (1, true)], Editor.CardInCorps!.Where(entry => entry.CM.CardId == Pavises)
            .Select(entry => (entry.Count, entry.DotHave)));
        // The bars count grey cards as well and reach 30, while Count stops at the owned ones.
        Assert.Equal(30, Editor.CostInfoBarContainer.Bars.Sum(bar => bar.CardNumber));
        Assert.Equal(1, CorpsSystem.GetInstance().ownedCardList.Find(card => card.CardId == Pavises)!.Count);

        // Clicking a grey card opens its card screen. After the way back, the stack holds three
        // replacements, and dropping one of them removes the grey entry and ends the helper.
        Icon(Editor.CorpCardList, Queen).OneClick();
        Pilot.Wait(1);
        Click("CardsInfoScene/View/Back");
        Assert.Equal(3, Editor.HeadcardList.CardList.Count);
        Drag(Editor.HeadcardList, Editor.HeadcardList.CardList[1].CM.CardId, OnDeck);

        Assert.Equal((owned + 1, false), (Count, Editor.InCardAssitanting));
        Assert.DoesNotContain(Editor.CardInCorps!, entry => entry.CM.CardId == Queen);
        AssertAtRest();
        Click("TeamEditUI/Save");
        Assert.Equal(owned + 1, Stored.Cards.Count);
    }

    [Fact]
    public void The_drop_that_fills_the_deck_clears_the_grey_cards_away()
    {
        Open();
        Drag(Editor.CorpCardList, Pikes, OnStack);
        // Asks for three copies of card 111, which is more than the player owns, so a grey entry
        // appears beside the 29 real cards.
        Editor.ShowCards([.. Editor.CardInCorps!.Select(entry =>
            DeckSummary.WithCount(entry.CM, entry.CM.CardId == 111 ? 3 : entry.Count))]);
        Assert.Contains(Editor.CardInCorps!, entry => entry.DotHave);

        Drag(Editor.HeadcardList, Caplings, OnDeck);

        // The thirtieth real card fills the deck, so the sum over the entries is 30 only if no
        // grey one is left.
        Assert.Equal(30, Editor.CardInCorps!.Sum(entry => entry.Count));
        AssertAtRest();
    }

    [Fact]
    public void A_card_in_the_hand_is_put_back_when_an_earlier_click_covers_the_editor()
    {
        Open();
        var start = Icon(Editor.CorpCardList, Pikes).CartRectTransform.ScreenBounds().Center;
        Pilot.Hover(start);
        Pilot.SetButton(down: true);
        // The card now hangs over the stack, where letting go would normally remove it. The card
        // screen opens first, so the later release must not count as a drop.
        Pilot.Hover(start with { Y = OnStack });

        Icon(Editor.HeadcardList, Caplings).OneClick();
        Pilot.Wait(1);
        Pilot.SetButton(down: false);
        Click("CardsInfoScene/View/Back");

        Assert.Equal(30, Count);
        AssertAtRest();
    }

    [Fact]
    public void The_helper_suggests_until_the_deck_is_full()
    {
        Open();
        Drag(Editor.CorpCardList, Pikes, OnStack);
        Drag(Editor.CorpCardList, Pikes, OnStack);
        Click("Helper");

        // Two cards are missing, and three suggestions have to be there before each drop. The
        // second drop fills the deck and switches the helper off.
        for (int missing = 2; missing > 0; missing--)
        {
            Assert.True(Editor.InCardAssitanting && Editor.HeadcardList.CardList.Count == 3);
            Drag(Editor.HeadcardList, Editor.HeadcardList.CardList[0].CM.CardId, OnDeck);
        }

        Assert.Equal((30, false, true), (Count, Editor.InCardAssitanting, Editor.BtnSave.Active));
        AssertAtRest();
    }

    [Fact]
    public void The_filter_offers_the_peoples_of_the_stack_and_a_short_stack_is_centred_on_its_arc()
    {
        Open();
        Click("Key7+");
        Assert.All(Editor.HeadcardList.CardList, entry => Assert.True(entry.CM.Cost >= 7));
        Click("Filter/Kind");
        Assert.Equal([-1, 0, 99], Editor.FilterCtrl.SelectedFliterItem!.FilterKeys.Select(key => key.value));

        Click("Peoples/Off", "KeyGOLD");

        var icons = Editor.HeadcardList.GetCardList();
        // Three cards are too few to fill the strip, so they are centred one cell of 196 apart,
        // with the outer two 6 lower on the arc.
        Assert.Equal([-196, 0, 196], icons.Select(icon => icon.Transform.LocalPosition.X));
        Assert.Equal([-6, 0, -6], icons.Select(icon => MathF.Round(icon.Transform.LocalPosition.Y)));
    }

    /// <summary>
    /// Ten Latin letters pass and eleven fail, while for Chinese the border lies between five and
    /// six characters. An empty name is refused.
    /// </summary>
    [Theory]
    [InlineData(Language.en, "Shieldwall", true)]
    [InlineData(Language.en, "Shieldwalls", false)]
    [InlineData(Language.cn, "弓箭手团队", true)]
    [InlineData(Language.cn, "弓箭手团队们", false)]
    [InlineData(Language.fa, "کمانداران", true)]
    [InlineData(Language.en, "", false)]
    public void A_deck_is_named_by_one_rule(Language language, string name, bool isAccepted)
    {
        ZrLanguage.language = language;
        Assert.Equal(isAccepted, DeckNames.Accept(name));
    }

    /// <summary>
    /// In the middle the target is index / count: 7 of 14 gives 0.5. Card 5 of 10 would also give
    /// 0.5 but snaps to the end at 1, and card 2 of 10 snaps to 0. In a strip of five, card 3 keeps
    /// its plain 0.6.
    /// </summary>
    [Theory]
    [InlineData(2, 10, 0)]
    [InlineData(5, 10, 1)]
    [InlineData(7, 14, 0.5f)]
    [InlineData(3, 5, 0.6f)]
    public void A_strip_scrolls_to_its_ends_for_the_cards_near_them(int index, int count, float expected) =>
        Assert.Equal(expected, cardListCtrl.ScrollTarget(index, count));

    [Fact]
    public void Random_dragging_and_clicking_never_parts_the_strip_from_the_deck()
    {
        Open();
        // The fixed seed repeats the same moves on each run, so a failure can be reproduced.
        var dice = new Random(7);
        for (int move = 0; move < 60; move++)
        {
            if (move % 20 == 0)
                Click("Suggested", "\"Royal Ride\"", "Detail/Use");
            Pilot.Drag(new Vector2(dice.Next(200, 1700), dice.Next(2) == 0 ? OnDeck : OnStack),
                new Vector2(dice.Next(600, 1300), dice.Next(1080)));
            // Waits less than half a second, so a new drag can begin while the last one is still
            // being animated.
            Pilot.Wait(dice.NextDouble() / 2);
        }

        Pilot.Wait(2);
        AssertAtRest();
    }

    /// <summary>
    /// Takes the first icon with this id and throws if there is none. A card split into an owned
    /// and a grey entry has two icons.
    /// </summary>
    private static CardIconForUICtrl Icon(cardListCtrl strip, int cardId) =>
        strip.GetCardList().First(icon => icon.Model!.CardId == cardId);

    /// <summary>No move is under way, no copy is left over, and the strip shows the deck.</summary>
    [Theory]
    [InlineData(true, 10, 16, true)]
    [InlineData(true, 12, 16, false)]
    [InlineData(true, 0, -40, false)]
    [InlineData(false, 10, -16, true)]
    [InlineData(false, 0, 40, false)]
    public void A_clear_pull_takes_a_card_up_out_of_the_stack_or_down_out_of_the_deck(bool isInStack, int x, int y, bool lifts)
    {
        Open();
        // Makes room in the deck; in a full one the icons of the stack are locked.
        Drag(Editor.CorpCardList, Pikes, OnStack);
        var icon = isInStack ? Icon(Editor.HeadcardList, Caplings) : Icon(Editor.CorpCardList, Pikes);
        var start = Pilot.Reach(icon.SceneObject);
        Pilot.Hover(start);
        Pilot.SetButton(down: true);
        Pilot.Hover(start + new Vector2(x, y));
        // The first move decides. With (12, 16) the pull is too slanted, and moving on to a steep
        // (12, 200) must not lift the card after all.
        Pilot.Hover(start + new Vector2(x, isInStack ? 200 : -200));
        Assert.Equal(lifts, icon.SceneObject.Get<DragMe>()!.isCanDarg);
        Pilot.SetButton(down: false);
    }

    private static void AssertAtRest()
    {
        Assert.False(Editor.InCardChanging || Editor.goMask.Active);
        Assert.Empty(Editor.CardStop.Children);
        // Compares the order too: icon by icon, the strip has to show the entries of the model.
        Assert.Equal(Editor.CardInCorps, Editor.CorpCardList.GetCardList().Select(icon => icon.CorpsCardModel!));
        foreach (var strip in (cardListCtrl[])[Editor.CorpCardList, Editor.HeadcardList])
        {
            // A surplus child under the anchor would be an icon left behind by an earlier layout.
            Assert.Equal(strip.CardList.Count, strip.CardAnchor.Transform.Children.Count);
            // From right to left, the next card lies at a smaller x, so the expected step is
            // negative.
            float step = ZrLanguage.isRightToLeft ? -strip.cellWidth : strip.cellWidth;
            Assert.All(strip.GetCardList().Zip(strip.GetCardList().Skip(1)), pair =>
                Assert.Equal(step, pair.Second.Transform.LocalPosition.X - pair.First.Transform.LocalPosition.X, 0.1f));
        }
    }

    private void Open()
    {
        OpenDecks();
        Click("CorpsEditUIV301/Edit");
    }

    /// <summary>
    /// Moves straight up or down from the centre of the icon, then waits two seconds so that the
    /// animation is over before anything is checked.
    /// </summary>
    private void Drag(cardListCtrl strip, int cardId, float toY)
    {
        var start = Icon(strip, cardId).CartRectTransform.ScreenBounds().Center;
        Pilot.Drag(start, start with { Y = toY });
        Pilot.Wait(2);
    }
}
