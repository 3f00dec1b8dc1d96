/*
 * Drives the pointer, touches and keys through simulated input and compares what the objects under
 * them hear. Show builds a piece of UI from markup, and witness components on it write their
 * events into a Diary, so the expected lists fix the order of events as well as their number. The
 * number in a drag line is the movement reported with that event. Other tests ask HitTest directly
 * which object is topmost at a point.
 */
using Arvenhold.Engine.Tests.UI;

namespace Arvenhold.Engine.Tests.Input;

public sealed class PointerTests : ScreenTest
{
    private const string Pad = """<object name="Pad" size="400,400"> <Image /> <PressWitness /> <DragWitness /> </object>""";

    private readonly List<string> _heard;

    public PointerTests() => _heard = Root.SceneObject.Add<Diary>().Lines;

    [Fact]
    public void A_button_whose_handler_destroys_it_at_once_skips_the_remaining_receivers()
    {
        // Receivers on one object hear a click in component order. The button's handler destroys
        // the object, so the witness after it notes down and up but no click.
        Show("""<object name="Ok"> <SelfDestroyer /> <Button click="OnOk" /> <PressWitness /> </object>""");
        var button = Find<Button>("Ok");

        Click("Ok");
        World.RunFrames();

        Assert.Equal(["Ok down", "Ok up"], _heard);
        Assert.True(button == null);
    }

    [Fact]
    public void A_slow_drag_begins_after_ten_units_and_can_still_end_in_a_click()
    {
        Show(Pad);

        Press(Middle);
        // 4 and 9 stay below the threshold; 11 passes it and is reported whole, as nothing was
        // reported before; 13 adds 2. The pointer is still on the pad at the release, hence the
        // click between up and end.
        foreach (int x in new[] { 4, 9, 11, 13 })
            Move(Middle + new Vector2(x, 0));
        Release();

        Assert.Equal(["Pad down", "Pad begin 11", "Pad drag 11", "Pad drag 2", "Pad up", "Pad click", "Pad end 2"], _heard);
    }

    [Fact]
    public void A_drag_that_came_to_rest_ends_without_movement()
    {
        Show(Pad);

        Press(Middle);
        Move(Middle + new Vector2(500, 0));
        // Without this rest the end would report the last movement, as in the slow drag, which
        // ends with 2. The pad reaches 200 from its middle, so at 500 there is no click either.
        World.RunSeconds(0.12);
        Release();

        Assert.Equal(["Pad up", "Pad end 0"], _heard[^2..]);
    }

    [Fact]
    public void A_button_in_a_dragged_list_is_released_at_once_and_never_clicked()
    {
        Show("""
            <object name="List" size="400,400"> <DragWitness />
              <object name="Row"> <Image /> <PressWitness /> </object>
            </object>
            """);

        Press(Middle);
        // The row took the press but the list takes the drag. As the drag belongs to another
        // object, the row gets its up early and no click at the release.
        Move(Middle + new Vector2(20, 0));
        Release();

        Assert.Equal(["Row down", "List begin 20", "Row up", "List drag 20", "List end 20"], _heard);
    }

    [Fact]
    public void A_card_that_lets_the_pointer_through_is_dropped_on_the_slot_behind_it()
    {
        Show("""
            <object name="Slot" size="200,200" at="400,0"> <Image /> <HoverWitness /> </object>
            <object name="Card" size="200,200"> <Image /> <LiftedCard /> <DragWitness /> </object>
            """);

        Press(Middle);
        // The slot is entered first because the card still lies 400 away. Then the card follows
        // the pointer, and SeeThrough lets the hit pass to the slot. The drop still reaches the
        // slot although the card's up has just removed SeeThrough; the exit comes last, as the
        // card now catches the pointer.
        Move(Middle + new Vector2(400, 0));
        Release();

        Assert.Equal(
            "Card down, Slot enter, Card begin 400, Card drag 400, Card up, Slot drop Card, Card end 400, Slot exit",
            string.Join(", ", _heard));
    }

    [Fact]
    public void Enter_and_exit_reach_every_object_up_the_tree_once_even_under_a_resting_pointer()
    {
        Show("""
            <object name="Panel" size="400,400"> <Image /> <HoverWitness />
              <object name="Icon" size="50,50"> <Image /> <HoverWitness /> </object>
            </object>
            """);

        Move(Middle);
        // The pointer rests while the icon, 25 to each side, moves 100 away, so the exit has to
        // come from a frame without pointer movement. The panel stays entered and is not told
        // again.
        Find("Icon").Rect!.AnchoredPosition = new Vector2(100, 0);
        World.RunFrames(2);
        Move(Vector2.Zero);

        Assert.Equal(["Icon enter", "Panel enter", "Icon exit", "Panel exit"], _heard);
    }

    /// <summary>
    /// Front covers Back at the middle, so the answer is Back as soon as Front does not catch. A
    /// canvas with an order of its own takes no hits until it has a HitTester, while Order without
    /// OverrideOrder changes nothing. The mask spans 30 to 50 right of the middle and cuts the
    /// large image off there.
    /// </summary>
    [Theory]
    [InlineData("""<Image Color="#00000000" />""", "Front")]
    [InlineData("""<Image CatchesPointer="false" />""", "Back")]
    [InlineData("""<Text Value="label" />""", "Back")]
    [InlineData("<Button />", "Front")]
    [InlineData("<Slider />", "Back")]
    [InlineData("""<SeeThrough /> <object name="Inner"> <Image /> </object>""", "Back")]
    [InlineData("""<AlphaGroup CatchesPointer="false" /> <Image />""", "Back")]
    [InlineData("""<Canvas OverrideOrder="true" Order="5" /> <Image />""", "Back")]
    [InlineData("""<Canvas OverrideOrder="true" Order="5" /> <HitTester /> <Image />""", "Front")]
    [InlineData("""<Canvas OverrideOrder="true" Order="-5" /> <HitTester /> <Image />""", "Back")]
    [InlineData("""<Canvas Order="-5" /> <Image />""", "Front")]
    [InlineData("""<object size="20,20" at="40,0"> <Mask /> <object size="500,500"> <Image /> </object> </object>""", "Back")]
    public void The_hit_is_the_topmost_object_that_catches(string front, string expected)
    {
        Show($"""<object name="Back"> <Image /> </object> <object name="Front" size="100,100">{front}</object>""");

        Assert.Equal(expected, HitTest.At(Middle)?.Name);
    }

    [Fact]
    public void A_tilted_tile_on_a_camera_canvas_is_hit_where_it_is_seen()
    {
        var camera = new SceneObject("Eye").Add<Camera>();
        camera.FieldOfView = 24;
        Root.Mode = CanvasMode.Camera;
        Root.Camera = camera;
        Show("""<object name="Tile" size="400,400" at="300,-200" rotation="0,60,0"> <Image /> </object>""");
        var (tile, centre) = (Find("Tile").Rect!, Middle + new Vector2(300, -200));

        AssertNear(centre, RectTools.WorldToScreen(tile.Transform.Position, camera));
        Assert.True(tile.ScreenToLocal(centre + new Vector2(0, 100), camera, out var local));
        AssertNear(new Vector2(0, 100), local);
        // Turned by 60 degrees the tile looks half as wide, about 100 to each side: 60 is on it,
        // and 160 is beside it though it would hit an unturned tile.
        Assert.NotNull(HitTest.At(centre + new Vector2(60, 0)));
        Assert.Null(HitTest.At(centre + new Vector2(160, 0)));
    }

    [Fact]
    public void A_panel_lying_in_the_world_takes_hits_only_with_a_hit_tester()
    {
        // From 100 up and 100 back, a pitch of 45 degrees aims the camera at the origin, where the
        // panel lies flat.
        Instantiate("""<object tag="MainCamera" position="0,100,-100" rotation="45,0,0"> <Camera /> </object>""");
        var panel = Instantiate("""<object size="20,20" rotation="90,0,0"> <Canvas Mode="World" /> <Image /> </object>""");
        Assert.Null(HitTest.At(Middle));

        panel.Add<HitTester>();

        Assert.Same(panel, HitTest.At(Middle));
        Assert.Null(HitTest.At(Middle + new Vector2(0, 100)));
    }

    [Fact]
    public void An_attached_trigger_hears_first_and_only_the_kinds_it_has_entries_for()
    {
        Show($"""<object name="Outer"> <PressWitness /> <object name="Inner"> <Image /> </object> </object>""");
        // An entry for Drop alone must not keep the click from reaching Outer. The trigger on
        // Outer is added after the witness and still hears before it.
        Find("Inner").Add<EventTrigger>().Add(EventKind.Drop, _ => _heard.Add("never"));
        var trigger = Find("Outer").Add<EventTrigger>();
        trigger.Add(EventKind.PointerClick, _ => _heard.Add("trigger"));

        Click(Middle);
        trigger.Clear();
        Click(Middle);

        Assert.Equal(["Outer down", "Outer up", "trigger", "Outer click", "Outer down", "Outer up", "Outer click"], _heard);
    }

    [Fact]
    public void A_handler_that_throws_does_not_stop_the_next_one()
    {
        Show(Pad);
        // The trigger hears first, so the witness's click proves that the exception was caught in
        // between.
        Find("Pad").Add<EventTrigger>().Add(EventKind.PointerClick, _ => throw new InvalidOperationException("broken handler"));

        Click(Middle);

        AssertLogged("broken handler");
        Assert.Equal("Pad click", _heard[^1]);
    }

    [Fact]
    public void Losing_the_focus_ends_a_drag_without_a_click_and_lets_go_of_the_keys()
    {
        Show(Pad);
        Feed.SetKey(KeyCode.A, true);
        Press(Middle);
        Move(Middle + new Vector2(20, 0));

        // This alone brings the up and the end; the release after it adds nothing. At 20 the
        // pointer is still on the pad, where a plain release would click.
        Feed.LoseFocus();
        Release();

        Assert.Equal(["Pad drag 20", "Pad up", "Pad end 0"], _heard[^3..]);
        Assert.False(Keyboard.IsHeld(KeyCode.A));
    }

    [Fact]
    public void A_box_stays_selected_when_its_rows_are_clicked_and_loses_it_at_a_click_elsewhere()
    {
        Show("""
            <object name="Box" size="300,300"> <Selectable deselected="Note(closed)" />
              <object name="Row" size="300,72"> <Button click="Note(row)" /> </object>
            </object> <Diary />
            """);
        var heard = Find("Box").GetInParents<Diary>()!.Lines;
        Find<Selectable>("Box").Select();

        Click("Row");
        Click(Vector2.One);

        Assert.Equal(["row", "closed"], heard);
    }

    [Fact]
    public void The_first_finger_is_the_pointer_and_further_ones_need_multi_touch()
    {
        Show(Pad);
        Feed.SetTouch(7, Middle, true);
        Feed.SetTouch(8, Vector2.One, true);
        World.RunFrames();
        Assert.Equal(2, Touches.Count);

        Feed.SetTouch(8, new Vector2(50), true);
        World.RunFrames();
        Assert.Equal((TouchPhase.Stationary, TouchPhase.Moved), (Touches.At(0).Phase, Touches.At(1).Phase));

        // Touch 9 is refused, while 7, though lifted, still counts during this frame along with 8.
        // Touch 7 alone acts as the pointer, so 8 leaves no line.
        Touches.MultiTouch = false;
        Feed.SetTouch(9, Vector2.One, true);
        Feed.SetTouch(7, Middle, false);
        World.RunFrames();
        Assert.Equal(2, Touches.Count);
        Assert.Equal(["Pad down", "Pad up", "Pad click"], _heard);
    }

    [Fact]
    public void A_key_goes_down_for_one_frame_however_often_it_repeats()
    {
        Feed.SetKey(KeyCode.F12, true);
        World.RunFrames();
        // Pins the numeric value of the key as well as its name.
        Assert.True(Keyboard.WentDown((KeyCode)293));

        Feed.SetKey(KeyCode.F12, true);
        World.RunFrames();
        Assert.Equal((false, true), (Keyboard.WentDown(KeyCode.F12), Keyboard.IsHeld(KeyCode.F12)));
    }

    [Fact]
    public void A_collider_under_the_pointer_is_told_every_frame()
    {
        new SceneObject("Eye") { Tag = Camera.MainTag }.Add<Camera>();
        var crate = new SceneObject("Crate");
        crate.Transform.Position = new Vector3(0, 0, 10);
        crate.Add<BoxCollider>();
        crate.Add<HoverWitness>();
        // The crate does not stand under the root, so it gets a diary of its own.
        var heard = crate.Add<Diary>().Lines;

        Move(Middle);
        World.RunFrames();
        Move(Vector2.Zero);

        Assert.Equal(["Crate over", "Crate over"], heard);
    }
}

/// <summary>
/// The markup names OnOk as the click handler, so the two must be renamed together.
/// </summary>
public sealed class SelfDestroyer : Component
{
    private void OnOk() => SceneObject.DestroyNow();
}

public sealed class LiftedCard : PressWitness, IDragHandler
{
    public void OnDrag(PointerEventData eventData)
    {
        // Runs again with each drag event, so the component must not be added twice.
        SceneObject.GetOrAdd<SeeThrough>();
        Transform.Position = new Vector3(eventData.position, 0);
    }

    public override void OnPointerUp(PointerEventData eventData)
    {
        // Relies on an earlier drag, which added the component.
        SceneObject.Get<SeeThrough>()!.Remove();
        base.OnPointerUp(eventData);
    }
}
