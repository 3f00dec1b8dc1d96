/*
 * Checks dragging a card from a scrolling list onto a deck slot. The page is laid out so that the
 * card lies at the centre of the screen and the slot 300 above it, which is why most drags start
 * at the centre. Handlers on the shared drag and drop events write one word each, and the tests
 * compare the words in order, then look at where the card ended up. The last test repeats the
 * lifting inside a battle, where the card goes to the battlefield's own anchor.
 */
namespace Arvenhold.Client.Tests;

public class DragAndDropTests : CanvasTest
{
    private readonly SceneObject _page, _card, _slot;
    private readonly ScrollView _list;

    public DragAndDropTests()
    {
        _page = Show("""
            <object name="Page">
              <object name="List" style="scroll-horizontal" anchor="center" size="600,200">
                <DragLayout/>
                <object name="Content" size="2000,0">
                  <object name="Card" anchor="left" pivot="0.5,0.5" at="300,0" size="160,160">
                    <Image/><Button/><DragMe dragDirection="Vertical"/><DragRow/>
                    <object name="Info" anchor="top-right" size="30,30"><Image/><Button/></object>
                  </object>
                  <object name="Next" anchor="left" at="400,0" size="160,160"><Image/></object>
                </object>
              </object>
              <object name="Deck" at="0,300" size="200,200">
                <DragLayout/>
                <object name="Slot"><Image color="#336699"/><DropMe responseArea="@."/><DragMe/><DragRow/></object>
              </object>
            </object>
            """);
        _list = _page.GetInChildren<ScrollView>()!;
        _card = _page.Child("List/Content/Card")!;
        _slot = _page.Child("Deck/Slot")!;
        _card.Get<Button>()!.Click.AddListener(() => Heard.Add("click"));
        DragMe.onBeginDragEvent += _ => Heard.Add("begin");
        DragMe.onPointerUp += _ => Heard.Add("up");
        DropMe.OnWillDroped += (item, slot) => Heard.Add($"will:{item.Name}>{slot.Name}");
        DropMe.OnDroped += (_, _) => Heard.Add("swapped");
        DragMe.onEndDragEvent += _ => Heard.Add("end");
        // Records whether the card was already back when the event was raised. Listeners are to
        // hear of the drop first, so the tests expect plain "dropped".
        DragMe.onEndDragDroped += _ => Heard.Add(IsAtHome ? "dropped-at-home" : "dropped");
        DragMe.onEndDragNotDroped += _ => Heard.Add("missed");
    }

    private DragMe Drag => _card.Get<DragMe>()!;

    /// <summary>
    /// Home means both the old parent with the old place among its children and the old position,
    /// since lifting can change each of them.
    /// </summary>
    private bool IsAtHome =>
        _card.Transform == _list.Content.Transform.Children[0] && _card.Rect!.AnchoredPosition.NearlyEquals(new Vector2(300, 0));

    [Fact]
    public void A_card_scrolls_its_list_after_a_flat_move_and_goes_to_a_slot_after_a_steep_one_and_is_never_clicked()
    {
        // 16 across and 12 up is flat, so this pull belongs to the list. The first step only
        // decides; the content then follows the second by -20, and its 50 upwards no longer lift
        // the card.
        Pull(Centre, new Vector2(-16, 12), new Vector2(-20, 50));
        Assert.Equal(-20, _list.Content.AnchoredPosition.X, 0.1f);
        Assert.True(IsAtHome);
        // The content has to be at -20 again further down, so the pull comes to rest before the
        // button is released.
        Pilot.Wait(1);
        Pilot.SetButton(down: false);
        AssertHeard("begin up end");

        // The steps add up to (0, 300), the middle of the slot. The empty last step gives the slot
        // a frame with the pointer resting on it.
        Pull(Centre, new Vector2(-10, 16), new Vector2(10, 284), Vector2.Zero);
        Assert.Equal(-20, _list.Content.AnchoredPosition.X, 0.1f);
        // The list is scrolled by -20, yet the card sits exactly at the pointer: it is centred
        // there and does not keep the offset of the grab.
        Assert.True(_card.Transform.Position.XY.NearlyEquals(Centre + new Vector2(0, 300)));
        Assert.Equal(Color.FromBytes(255, 235, 4), _slot.Get<Image>()!.Color);
        Pilot.SetButton(down: false);
        AssertHeard("begin up will:Card>Slot end dropped");
        Assert.True(IsAtHome);
        // The highlight must give back the slot's own colour, not leave it yellow or white.
        Assert.Equal(Color.FromBytes(0x33, 0x66, 0x99), _slot.Get<Image>()!.Color);

        Pilot.Click(Centre);
        AssertHeard("up click");
    }

    /// <summary>
    /// Horizontal asks for more than being wider than high: 15 by 10 does not lift the card, 20 by
    /// 10 does. The large moves that follow in both directions must not change the decision, and a
    /// card that was not lifted reports no "missed".
    /// </summary>
    [Theory]
    [InlineData(DragDirection.AllDirection, 20, 0, true)]
    [InlineData(DragDirection.Horizontal, 15, 10, false)]
    [InlineData(DragDirection.Horizontal, -20, 10, true)]
    [InlineData(DragDirection.Vertical, 16, -12, false)]
    [InlineData(DragDirection.Vertical, 12, -16, true)]
    public void The_first_movement_alone_decides_whether_the_card_is_lifted(DragDirection direction, int x, int y, bool lifts)
    {
        Drag.dragDirection = direction;

        Pull(Centre, new Vector2(x, y), new Vector2(0, 200), new Vector2(200, 0));
        Assert.Equal(lifts, Drag.isCanDarg);
        Pilot.SetButton(down: false);

        AssertHeard(lifts ? "begin up end missed" : "begin up end");
        Assert.True(IsAtHome);
    }

    [Fact]
    public void A_swap_finds_the_rows_by_identity_and_tells_both_layouts()
    {
        var (collection, deck) = (_list.SceneObject.Get<DragLayout>()!, _page.Child("Deck")!.Get<DragLayout>()!);
        // Twin and mine are equal in value but separate objects. A search by equality would stop
        // at twin, the first row, and replace the wrong one.
        Version twin = new(1, 0), mine = new(1, 0), theirs = new(2, 0);
        collection.listItem = [twin, mine];
        deck.listItem = [theirs];
        _card.Get<DragRow>()!.RefreshData(mine);
        _slot.Get<DragRow>()!.RefreshData(theirs);
        _slot.Get<DropMe>()!.isReplace = true;

        Pilot.Drag(Centre, Centre + new Vector2(0, 300));

        AssertHeard("begin up will:Card>Slot swapped end dropped");
        Assert.Equal([twin, theirs], collection.listItem);
        Assert.Same(mine, deck.listItem.Single());
        Assert.Same(theirs, _card.Get<DragRow>()!.baseData);
        Assert.Same(_slot, DropMe.lastObj);
        Assert.True(collection.isChanged && deck.isChanged);
    }

    [Fact]
    public void A_refusal_holds_for_one_press()
    {
        int refusals = 1;
        // The counter makes the first press fail (1 <= 0 is false) and later ones pass. As &= with
        // true cannot turn the flag back on, the second drag works only if the flag is reset for
        // each press.
        DragMe.onBeginDragEvent += _ => Drag.isCanDragMe &= refusals-- <= 0;

        Pilot.Drag(Centre, Centre + new Vector2(0, 300));
        AssertHeard("begin up end");
        Pilot.Drag(Centre, Centre + new Vector2(0, 300));
        AssertHeard("begin up will:Card>Slot end dropped");
    }

    [Fact]
    public void A_card_that_is_taken_by_a_button_on_it_is_carried_all_the_same()
    {
        // The Info button is 30 wide in the corner of a card of 160, so its middle lies 80 - 15 =
        // 65 from the card's centre.
        Pilot.Drag(Centre + new Vector2(65, 65), Centre + new Vector2(0, 300));

        AssertHeard("begin will:Card>Slot up end dropped");
        // A leftover IgnoreRaycast would keep the card from being hit by the next press.
        Assert.True(IsAtHome && _card.Get<IgnoreRaycast>() == null);
    }

    [Fact]
    public void The_right_button_drags_nothing()
    {
        Pilot.Hover(Centre);
        // Goes to the input feed directly because the pilot's SetButton works the left button.
        InputFeed.Current.SetButton(PointerButton.Right, down: true);
        Pilot.Hover(Centre + new Vector2(0, 300));
        InputFeed.Current.SetButton(PointerButton.Right, down: false);
        Pilot.Frames();

        AssertHeard("");
    }

    [Fact]
    public void Losing_the_focus_puts_the_card_back_for_the_rest_of_the_press()
    {
        Pull(Centre, new Vector2(0, 50));
        Application.FeedFocus(false);
        // The button is still down, so this move would lift the card again if losing the focus had
        // not ended the drag for the whole press.
        Pilot.Hover(Centre + new Vector2(0, 150));

        Assert.True(IsAtHome);
    }

    [Fact]
    public void A_card_whose_screen_closes_while_it_is_carried_does_not_stay_behind()
    {
        Pull(Centre, new Vector2(0, 20), new Vector2(0, 100));

        // A lifted card can hang outside its page, as the battle test shows, so destroying the
        // page alone need not remove it.
        _page.Destroy();
        Pilot.SetButton(down: false);
        Pilot.Frames();

        Assert.True(_card.IsDestroyed);
    }

    [Fact]
    public void A_press_that_is_taken_away_is_closed_once()
    {
        // Withdraws the press in the middle of the drag, which must then end without waiting for
        // the release. The later release must add nothing to the record.
        DragMe.onDragEvent += drag => drag.eligibleForClick = false;

        Pull(Centre, new Vector2(0, 50));
        Pilot.Wait(0.1);
        AssertHeard("begin up end missed");
        Assert.True(IsAtHome);

        Pilot.SetButton(down: false);
        AssertHeard("");
    }
}

public sealed class DragInBattleTests : BattleTest
{
    [Fact]
    public void In_a_battle_the_pointer_passes_the_card_from_the_press_on_and_it_is_carried_over_the_field()
    {
        Fight();
        var card = Instantiate("""<object size="200,200"> <Image /> <DragMe /> </object>""", App.inst.defaultPanel.Transform);

        Pilot.Hover(Screen.Size / 2);
        Pilot.SetButton(down: true);
        // Checked before any movement: the press alone already lets the pointer through to the
        // field.
        Assert.NotSame(card, HitTest.At(Screen.Size / 2));
        Pilot.Hover(Screen.Size / 2 + new Vector2(0, 50));
        Pilot.Hover(Screen.Size / 2 + new Vector2(0, 100));
        Assert.Same(Field.BattleFieldUIAnchor!.SceneObject, card.Parent);
    }
}

/// <summary>
/// Adds nothing to its base and serves as a concrete class that the XML can name.
/// </summary>
public sealed class DragLayout : ZrBaseLayoutCtrl;

public sealed class DragRow : ZrBaseItemCtrl
{
    /// <summary>
    /// Keeps the very object it is given, so that the swap test can compare by identity.
    /// </summary>
    public override void RefreshData(object? data) => baseData = data;
}
