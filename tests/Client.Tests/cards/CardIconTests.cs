/*
 * Exercises card icons through the simulated pointer: clicks, double clicks, long presses,
 * hovering, drags and scrolling, then the tips, labels, effects and crafting that hang on them.
 * Show puts an icon at the middle of the screen, Pilot acts there, and the constructor's handlers
 * write what the icon reports into _heard, which the tests compare as one string. Since clicks and
 * tips depend on elapsed time, tests run the world for set intervals between input and check.
 * Later tests call the icon's methods directly and read its labels and child objects.
 */
using static Arvenhold.Client.Tests.CardSamples;

namespace Arvenhold.Client.Tests;

public class CardIconTests : PlayerTest
{
    private const string MakeRoute = "main.logic_corps.on_getMakeOneCardConsume";

    /// <summary>
    /// Holds the notes in the order the events came, so comparing the joined text checks both their
    /// number and their sequence.
    /// </summary>
    private readonly List<string> _heard = [];

    public CardIconTests()
    {
        // Notes whether the card page already exists when the event arrives: "open click" means
        // the page came up before the listeners were told.
        CardIconBaseCtrl.OnClick += _ => _heard.Add(CardsInfoScene.instance == null ? "click" : "open click");
        CardIconBaseCtrl.OnDoubleClick += _ => _heard.Add("double");
        Cookie.InitCookiesPrivate("ann");
    }

    private static Vector2 Middle => Screen.Size / 2;

    private string Heard => string.Join(' ', _heard);

    /// <summary>
    /// In the default context a double click reports neither event, while the two other contexts
    /// tested with two clicks report it as a double and not as two single ones.
    /// </summary>
    [Theory]
    [InlineData(CorpsType.Default, 1, "open click")]
    [InlineData(CorpsType.Default, 2, "")]
    [InlineData(CorpsType.SageBookHandBook, 1, "click")]
    [InlineData(CorpsType.SageBookHandBook, 2, "double")]
    [InlineData(CorpsType.PreviewAward, 2, "double")]
    public void Clicks_are_told_apart_by_their_context(CorpsType context, int clicks, string expected)
    {
        Show(101, context);

        for (int i = 0; i < clicks; i++)
            Pilot.Click(Middle);
        // A single click may be reported only once no second can follow, so none may show yet. A
        // double may already have been noted, which is why only the word click is ruled out.
        Assert.DoesNotContain("click", Heard);
        World.RunSeconds(0.5);

        Assert.Equal(expected, Heard);
    }

    /// <summary>One that is hidden on its way out never finishes leaving, and goes on taking keys.</summary>
    [Fact]
    public void A_cards_page_hides_the_current_screen_and_not_a_namesake_that_fades_out()
    {
        const string screen = "BuildOut/Test/Deck";
        WriteAsset(screen + ".xml", """<object name="Deck"><ZrBaseScene/></object>""");
        // Shares the name of the opened screen's instance, so hiding by name could hit this object
        // instead of the current scene.
        var old = new SceneObject("Deck(Clone)");
        ZrSceneManager.inst.Forward(screen);
        RunUntil(() => ZrSceneManager.inst.CurScene != null);

        Show(101).ShowCardDetailInfoScene();
        RunUntil(() => !ZrSceneManager.inst.CurScene!.SceneObject.Active);

        Assert.True(old.Active);
    }

    [Fact]
    public void A_second_click_that_comes_too_late_does_not_swallow_the_next()
    {
        var icon = Show(101, CorpsType.SageBookHandBook);
        var click = new PointerEventData { button = PointerButton.Left };
        // With the icon disabled, the first click stays pending while the 0.3 s pass in which a
        // second could have made it a double.
        icon.Enabled = false;
        icon.OnPointerClick(click);
        World.RunSeconds(0.3);
        icon.OnPointerClick(click);
        icon.Enabled = true;
        World.RunSeconds(0.3);

        icon.OnPointerClick(click);
        World.RunSeconds(0.3);

        // Three clicks give two reports: the late second one neither makes a double nor leaves a
        // state behind that would swallow the third.
        Assert.Equal("click click", Heard);
    }

    [Fact]
    public void A_click_does_not_wait_for_a_hidden_icon_to_come_back()
    {
        var icon = Show(101);
        Pilot.Click(Middle);

        // Hides the icon while its click is still waiting to be told from a double. The click must
        // be dropped, not kept until the icon is shown again.
        icon.SceneObject.Active = false;
        World.RunSeconds(1);
        icon.SceneObject.Active = true;
        World.RunSeconds(1);

        Assert.Equal("", Heard);
    }

    /// <summary>
    /// At x = 0 the tip opens to the right of the card, at 850 to the left, where there is more
    /// room. The sign compares the tip's centre with the icon's.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(850, -1)]
    public void A_long_press_shows_the_tip_on_the_roomier_side_until_the_release_which_is_no_click(float x, int side)
    {
        var icon = Show(107);
        icon.CartRectTransform.AnchoredPosition = new Vector2(x, 500);
        Pilot.Hover(Middle + new Vector2(x, 480));

        Pilot.SetButton(down: true);
        // The tip must be absent after 0.4 s of pressing and present after 0.6 s, so the threshold
        // lies between the two.
        World.RunSeconds(0.4);
        Assert.Null(OnScreen<CardInfoTipCtrl>());
        World.RunSeconds(0.2);
        var bounds = OnScreen<CardInfoTipCtrl>()!.Rect.ScreenBounds();
        Assert.Equal(side, Math.Sign(bounds.Center.X - Middle.X - x));
        Pilot.SetButton(down: false);
        World.RunSeconds(0.5);

        Assert.Null(OnScreen<CardInfoTipCtrl>());
        // The wait before this outlasts the delay of a single click, so an empty list shows that
        // the release was not taken for one; the long press is also remembered in the player's
        // cookies.
        Assert.Equal(("", "1"), (Heard, Cookie.GetPrivate("LongPress")));
    }

    [Fact]
    public void A_pointer_that_rests_on_a_card_is_told_what_it_does_until_it_leaves()
    {
        Show(107);
        Pilot.Hover(Middle);
        // The tip comes between 0.3 and 0.5 s of resting, and goes within 0.1 s of the pointer
        // leaving.
        World.RunSeconds(0.3);
        Assert.Null(OnScreen<CardInfoTipCtrl>());
        World.RunSeconds(0.2);
        Assert.NotNull(OnScreen<CardInfoTipCtrl>());

        Pilot.Hover(new Vector2(10, 10));
        World.RunSeconds(0.1);
        Assert.Null(OnScreen<CardInfoTipCtrl>());
    }

    [Theory]
    [InlineData(-200)]
    [InlineData(0)]
    [InlineData(200)]
    public void A_tip_lies_towards_the_middle_of_the_screen(float x)
    {
        var icon = Show(107);
        icon.CartRectTransform.AnchoredPosition = new Vector2(x, 0);
        Pilot.Hover(icon.CartRectTransform.ScreenBounds().Center);
        World.RunSeconds(0.5);

        var (card, tip) = (icon.CartRectTransform.ScreenBounds(), OnScreen<CardInfoTipCtrl>()!.Rect.ScreenBounds());
        // Right of the middle the tip must end at the card's left edge; otherwise, the exact
        // middle included, it starts at the right edge. Either way it may overlap the card by 10
        // pixels.
        Assert.True(x > 0 ? tip.Max.X <= card.Min.X + 10 : tip.Min.X >= card.Max.X - 10);
    }

    [Fact]
    public void A_tip_hangs_down_from_its_point_and_stays_within_the_left_edge_alone()
    {
        var icon = Show(107);
        var tip = CardInfoTipCtrl.Show(icon.SceneObject, "Friends fight better.", AnchorPoint.Left, null, isClick: false)!;
        // Screen Y grows upwards, so the maximum corner is the upper right one: the tip extends
        // left and down from its point.
        Assert.Equal(Middle + icon.Transform.Position.XY, tip.Rect.ScreenBounds().Max, (a, b) => Vector2.Distance(a, b) < 1);

        tip.Rect.AnchoredPosition += new Vector2(-900, 900);
        // Taken before the correction, since CheckScreen should bring X back to 0 and leave the
        // height as it is, even after a shift of 900 upwards.
        var above = tip.Rect.ScreenBounds().Min.Y;
        tip.CheckScreen();
        Assert.Equal(new Vector2(0, above), tip.Rect.ScreenBounds().Min, (a, b) => Vector2.Distance(a, b) < 1);
    }

    [Fact]
    public void A_card_dragged_and_dropped_where_it_was_opens_nothing_and_stays_clickable()
    {
        Show(101).SceneObject.Add<DragMe>();
        CardIconBaseCtrl.OnCardBeginDrag += _ => _heard.Add("lift");
        CardIconBaseCtrl.OnCardEndDrag += _ => _heard.Add("drop");

        Pilot.Hover(Middle);
        Pilot.SetButton(down: true);
        Pilot.Hover(Middle + new Vector2(0, 60));
        World.RunSeconds(1);
        // Returns to the point of the press, so press and release fall on the same icon and could
        // pass for a click; the second of holding could likewise pass for a long press.
        Pilot.Hover(Middle);
        Pilot.SetButton(down: false);
        World.RunSeconds(0.3);
        Assert.Equal(("lift drop", false), (Heard, Cookie.ExistPrivate("LongPress")));

        Pilot.Click(Middle);
        World.RunSeconds(0.5);
        Assert.Equal("lift drop open click", Heard);
    }

    [Fact]
    public void A_card_that_answers_no_clicks_answers_none_after_a_drag_either()
    {
        // The drag comes first because its end must not make the icon clickable again.
        Show(101).isCanBeClick = false;
        CardIconBaseCtrl.OnCardBeginDrag += _ => { };
        CardIconBaseCtrl.OnCardEndDrag += _ => { };

        Pilot.Drag(Middle, Middle + new Vector2(0, 60));
        Pilot.Click(Middle);
        World.RunSeconds(0.5);

        Assert.Equal("", Heard);
    }

    [Fact]
    public void Pulling_a_list_by_a_card_scrolls_it_and_opens_nothing()
    {
        // The content is 3000 high, which leaves the list room to scroll.
        var list = Instantiate("""<object style="scroll"><object name="Content" size="0,3000"/></object>""", Panel.Transform)
            .Get<ScrollView>()!;
        var icon = CardIconForUICtrl.ShowCard(Card(101), list.Content!.Transform);
        // Moves the icon under the middle of the screen, so that the drag starts on the card and
        // not on the bare list.
        icon.Transform.Position = Panel.Transform.Position;

        Pilot.Drag(Middle, Middle + new Vector2(0, 200));
        World.RunSeconds(1);

        // The icon has no DragMe here, so the pull has to reach the list around it; more than half
        // of the 200 pixels must arrive as scrolling.
        Assert.True(list.Content.AnchoredPosition.Y > 100);
        Assert.Empty(_heard);
    }

    /// <summary>
    /// The entry's card 102 wins over the 101 passed beside it. Of 2 owned, 1 in the deck leaves "x
    /// 1"; with 2 in the deck it is "x 0" and the used-up background shows, not the limited one.
    /// </summary>
    [Fact]
    public void A_held_deck_entry_decides_the_card_and_shows_the_decks_answer()
    {
        var entry = new CorpsCardModel { CM = Card(102), Count = 2 };
        CorpsSystem.GetInstance().StackCards.Add(entry);
        var inDeck = new CorpsCardModel { CM = entry.CM, Count = 1 };
        CorpsSystem.GetInstance().cardInCurCorps.Add(inDeck);
        var icon = CardIconForUICtrl.ShowCard(Card(101), Panel.Transform, corpsCardModel: entry).Get<CardIconForUICtrl>()!;

        icon.SetCanAddToCurCorpsState();
        Assert.Equal(("Greyfeather Archers", "x 1", "In deck: 1"),
            (Label(icon, "Name"), Label(icon, "CardCount"), Label(icon, "LockReason")));
        Assert.True(Pilot.Sees("LockReason"));

        inDeck.Count = 2;
        icon.SetCanAddToCurCorpsState();
        Assert.Equal(("x 0", true, false), (Label(icon, "CardCount"), Pilot.Sees("UsedUPBg"), Pilot.Sees("LimitedBg")));
    }

    [Fact]
    public void A_reused_icon_does_not_keep_the_sign_of_the_card_before()
    {
        var icon = Show(101);
        var sign = icon.Transform.FindChildRecursive("type")!.SceneObject.Get<Image>()!;
        // The same sample with only its type changed, so that a different sign can come from
        // nothing but the type.
        var tower = Card(101);
        tower.Type = CardType.Tower;

        icon.RefreshData(tower);

        Assert.Equal("card_type_6", sign.Sprite!.Name);
    }

    [Fact]
    public void A_foil_effect_that_loads_late_does_not_land_on_the_next_card()
    {
        // Both icons ask for the foil effect, but only one goes back to a plain card before it has
        // loaded. The other proves that the effect does arrive within the second, so the zero is
        // not just slowness.
        var (reused, kept) = (Show(101), Show(101));
        kept.RefreshData(Card(8000101));
        reused.RefreshData(Card(8000101));
        reused.RefreshData(Card(101));
        World.RunSeconds(1);

        Assert.Equal([0, 1], new[] { reused, kept }.Select(icon => icon.Transform.Find("content/FlashEff")!.Children.Count));
    }

    [Fact]
    public void A_face_id_cannot_lead_out_of_the_assets()
    {
        AllowError("");
        var card = Card(101);
        // The id climbs out of the face folder and back down to the picture of card 101. An empty
        // texture therefore shows that the path was not followed.
        card.FaceId = "/../../../../../assets/BuildOut/Textures/CardFaces/cs101";

        var icon = CardIconForUICtrl.ShowCard(card, Panel.Transform);
        World.RunSeconds(1);

        Assert.Null(icon.Child("content/CardFace")!.Get<RawImage>()!.Texture);
    }

    [Fact]
    public void A_flip_changes_sides_on_edge_and_mirrors_the_back()
    {
        var icon = Show(101);
        var back = icon.SceneObject.Child("CardBack")!;

        icon.ShowCardBackWithAnimation(1);
        for (int frame = 0; frame < 12; frame++)
        {
            World.RunFrames(1);
            // Checked on every frame: the back shows exactly when the icon's own Z axis no longer
            // points forward, that is from a quarter turn on, when the card is seen edge-on.
            Assert.Equal(Vector3.Transform(Vector3.UnitZ, icon.Transform.Rotation).Z <= 0, back.Active);
        }

        // A half turn swaps left and right, so the back is scaled by -1 in X to read the right way
        // round.
        Assert.Equal((true, -1, false), (back.Active, back.Transform.LocalScale.X, Pilot.Sees("content")));
        icon.HideCardBackWithAnimation();
        World.RunSeconds(0.2);
        Assert.Equal((false, true), (back.Active, Pilot.Sees("content")));
    }

    [Fact]
    public void The_editors_effects_call_back_and_leave_nothing_behind()
    {
        var icon = Show(101);

        // The second effect starts in the callback of the first, so "gone" is noted only if both
        // finish and call back, and the icon must then be off the screen.
        icon.ShowCardPutDownEffect(() => icon.ShowDestroyEffect(() => _heard.Add("gone")));
        World.RunSeconds(1);

        Assert.Equal("gone", Heard);
        Assert.Null(OnScreen<CardIconForUICtrl>());
    }

    [Fact]
    public void Making_a_card_asks_the_price_then_spends_it_and_the_next_is_too_dear()
    {
        var card = Card(509);
        card.Count = 3;
        var icon = CardIconForUICtrl.ShowCard(card, Panel.Transform, corpsType: CorpsType.ShareCorps).Get<CardIconForUICtrl>()!;
        icon.ShowCardCount(1, 3);

        Pilot.Click(Middle);
        Pilot.WaitFor("\"Craft this card for 100 essence?\"");
        Pilot.Click("Ok");
        Pilot.WaitFor("ShowResDialog");
        TakeReward();
        // The price is 100 and the balance must reach 0, which leaves nothing for a second card.
        RunUntil(() => Me.UserCrystalEssence == 0);
        Assert.Equal("x 2(+1)", Label(icon, "CardCount"));
        Assert.Equal((509, 1), CorpsSystem.GetInstance().ownedCardList.Select(owned => (owned.CardId, owned.Count)).Single());

        icon.MakeOneCardRst();
        Pilot.Click("Ok");
        Pilot.WaitFor("\"Not enough essence.\"");
        // Type 0 asks for the price and type 1 crafts. The list ends with a question and has no
        // second 1, so the refused attempt spends nothing.
        Assert.Equal(["0", "1", "0"], Received(MakeRoute).Select(call => call.Text("type")));
    }

    [Fact]
    public void Nobody_is_asked_about_the_price_of_a_card_that_has_gone()
    {
        var card = Card(509);
        card.Count = 3;
        var icon = CardIconForUICtrl.ShowCard(card, Panel.Transform, corpsType: CorpsType.ShareCorps).Get<CardIconForUICtrl>()!;
        icon.ShowCardCount(1, 3);

        icon.OnClickShareCard();
        // The icon goes after the price was asked and before its answer is handled, so the late
        // answer must not open a dialog.
        icon.SceneObject.Destroy();
        RunUntil(() => Received(MakeRoute).Count == 1);
        World.RunSeconds(1);

        Assert.False(Pilot.Sees("Ok"));
    }

    /// <summary>
    /// 7 of 10 fills the bar to 0.7; with 0 needed the share must be 0, not the result of a
    /// division by zero.
    /// </summary>
    [Theory]
    [InlineData(7, 10, 0.7f)]
    [InlineData(7, 0, 0)]
    public void A_piece_icon_shows_its_progress_in_place_of_a_count(int count, int needed, float share)
    {
        var card = Card(101);
        card.NeedPieceCount = needed;
        var icon =
            CardIconPieceCtrl.ShowCard(card, Panel.Transform, isPiece: true, isShowProgress: true).Get<CardIconPieceCtrl>()!;

        icon.UpdatePieceCount(count, isShow: true);
        // An icon that shows progress must ignore this call, so the count label is expected to
        // stay empty.
        icon.ShowCardCount(3);

        Assert.Equal(($"{count}/{needed}", share, count, ""),
            (icon.Progress.Value, icon.ProgressSlider.Value, card.Count, Label(icon, "CardCount")));
    }

    [Fact]
    public void The_guide_tip_lists_a_cards_hints_and_keeps_them_for_a_card_without_any()
    {
        var tip = BattleCardGuideTipCtrl.GetTip(Panel)!;
        var (rider, spell) = (Card(104), Card(110));
        // Splits at each single "&" into three hints: "Charge" with 6 letters, an empty one, and
        // 12 times "again " with 72.
        rider.GuideInfo = "Charge&&" + string.Concat(Enumerable.Repeat("again ", 12));
        spell.GuideInfo = "";

        tip.Show(Card(103));
        tip.Show(rider);
        Assert.Equal(("Rider", true), (tip.Txt_Type.Value, tip.AtkAndHpObj.Active));
        // The spell has no hints, so the type and the hidden attack and health change, but the
        // rider's three rows stay.
        tip.Show(spell);
        World.RunFrames(2);

        Assert.Equal(("Spell", false), (tip.Txt_Type.Value, tip.AtkAndHpObj.Active));
        var rows = tip.SceneObject.GetAllInChildren<CardIconGuideTipItemCtrl>();
        Assert.Equal([6, 0, 72], rows.Select(row => row.Msg.Value.Length));
        // The short hint is narrower than its row, while the long one has to make its row higher.
        Assert.True(rows[0].Msg.Rect.Width < rows[0].ItemRect.Width && rows[2].ItemRect.Height > rows[0].ItemRect.Height);
    }

    private static CardBaseModel Card(int id) => Parse<CardBaseModel>(Record(id));

    /// <summary>
    /// A label that does not exist under "content" throws here, so a renamed child fails the test
    /// instead of reading as empty.
    /// </summary>
    private static string Label(CardIconBaseCtrl icon, string name) =>
        icon.SceneObject.Child("content/" + name)!.Get<Text>()!.PlainValue;

    private CardIconForUICtrl Show(int id, CorpsType context = CorpsType.Default)
    {
        var icon = CardIconForUICtrl.ShowCard(Card(id), Panel.Transform, corpsType: context).Get<CardIconForUICtrl>()!;
        // Gives the new icon two frames to settle before a test touches it.
        World.RunFrames(2);
        return icon;
    }
}
