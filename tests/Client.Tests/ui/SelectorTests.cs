/*
 * Drives the controls that pick one thing out of several: drop-down list, wheel, carousel, drag
 * and drop, and friend list. Tests act through Pilot or call the control directly, let time pass
 * for its motion, then read positions, captions and marks. The helpers DropDown and Wheel build a
 * filled control whose callbacks write to Heard, which AssertHeard compares as one line of words.
 * Spokes and AngleOf turn the wheel's children into a list ordered by angle, on which the wheel
 * tests rest.
 */
namespace Arvenhold.Client.Tests;

public class SelectorTests : CanvasTest
{
    [Theory]
    [InlineData(3, 66 * 3 + 6, false)]
    [InlineData(12, 66 * 8 + 6, true)]
    public void A_drop_down_opens_to_eight_rows_at_most_and_scrolls_only_beyond_them(int rows, float height, bool scrolls)
    {
        var list = DropDown(rows);

        Pilot.Click("Current");
        Pilot.Wait(0.6);

        const float row = 66;
        // A row takes 66 and the frame 6, so three rows open to 204 and twelve stop at eight, 534.
        // The list counts as scrolling once its content is at least one row taller than the mask.
        Assert.Equal((height, scrolls), (list.showMask.Height, list.scrollRectCtrl.Content.Height >= height + row));
    }

    [Fact]
    public void A_chosen_row_is_shown_marked_and_reported_once_even_after_a_double_click()
    {
        var list = DropDown(3);
        Pilot.Click("Current");
        Pilot.Wait(0.6);

        // The place is looked up once and clicked twice, so that the second click hits the same
        // spot while the list is already folding.
        var place = Pilot.Reach("\"row 0\"");
        Pilot.Click(place);
        Pilot.Click(place);
        Pilot.Wait(0.6);

        // The callback gets the row's index as a boxed int, not its text, and the second click
        // must not add another report.
        AssertHeard("Int32 0");
        Assert.Equal(["row 0"], Pilot.Texts);
        list.UpdateCurrentSelectItem(2);
        // The mark has to follow a selection made by code as well, so row 2 carries it alone when
        // the list opens again.
        Pilot.Click("Current");
        Assert.Equal([false, false, true], list.itemContainer.Children.Select(row => row.Find("Chosen")!.SceneObject.Active));
    }

    [Fact]
    public void A_fold_that_is_reversed_goes_on_from_where_it_was_and_a_locked_list_stays_open()
    {
        var list = DropDown(3);
        list.SetCanClick(false);
        Pilot.Click("Current");
        Pilot.Wait(0.6);
        // This click lands outside the list and starts the fold, which is caught 0.1 seconds
        // later, partly closed.
        Pilot.Click(new Vector2(10, 10));
        Pilot.Wait(0.1);

        float reached = list.showMask.Height;
        list.OnClickBtnDropDown();
        Pilot.Frames();
        // One frame after the reversal the height may not fall below where it was, nor jump to the
        // full 204.
        Assert.InRange(list.showMask.Height, reached, 203);
        Pilot.Wait(0.6);
        Pilot.Click("\"row 2\"");
        Pilot.Wait(0.6);

        // The click on row 2 is ignored because of SetCanClick(false): the caption keeps the
        // initial row 1, nothing is reported, and the list stays at 3 * 66 + 6 = 204.
        Assert.Equal(("row 1", 204, 0), (list.DropDownBtn.itemText.Value, list.showMask.Height, Heard.Count));
    }

    [Fact]
    public void A_wheel_spreads_its_items_evenly_and_a_drag_over_a_quarter_of_the_screen_turns_it_by_30_degrees()
    {
        var wheel = Wheel(4);
        Assert.Equal([45, 15, -15, -45], Spokes(wheel).Select(AngleOf));

        // The two moves of 135 add up to 270, and every spoke ends 30 degrees higher, which is
        // also the distance between neighbours.
        Pull(Centre, new Vector2(0, 135), new Vector2(0, 135));

        Assert.Equal([75, 45, 15, -15], Spokes(wheel).Select(AngleOf));
    }

    [Theory]
    [InlineData(1, 7)]
    [InlineData(1, -7)]
    [InlineData(4, 11)]
    [InlineData(10, 7)]
    [InlineData(10, -7)]
    public void A_wheel_brings_every_item_round_again_in_order(int count, float turn)
    {
        var wheel = Wheel(count);
        // Filling the wheel has already reported its items; clearing leaves only those made while
        // it turns.
        Heard.Clear();
        for (int move = 0; move < 200; move++)
        {
            wheel.UpdateItem(turn);
            int[] order = [.. Spokes(wheel).Select(spoke => int.Parse(spoke.SceneObject.Name))];
            // Read from the highest angle down, each item is followed by the next index, with the
            // last followed by 0: in a wheel of ten, 9 comes before 0. With one item the rule
            // becomes 0 after 0.
            Assert.All(order.Zip(order.Skip(1)), pair => Assert.Equal((pair.First + 1) % count, pair.Second));
        }
        // At least two shows that the item came round again; at most twelve in 200 moves shows
        // that items are not rebuilt on every move.
        Assert.All(Enumerable.Range(0, count), info => Assert.InRange(Heard.Count(made => made == $"{info}"), 2, 12));
    }

    [Fact]
    public void A_carousel_steps_round_with_its_middle_in_front_even_when_hurried()
    {
        WriteAsset("Test/Tile.xml", """<object name="Tile" size="100,100"/>""");
        var carousel = Show("""<object name="Row"><CarouselScrollView itemTemplate="Test/Tile" xOffset="200"/></object>""")
            .Get<CarouselScrollView>()!;
        carousel.Init();

        foreach (int direction in (int[])[1, 1, 2, -1])
        {
            carousel.Move(direction);
            // The pause is far shorter than the half second given after the loop, so a move may
            // arrive while the last one is still running.
            Pilot.Wait(0.1);
        }
        Pilot.Wait(0.5);

        // Items stand 200 apart and shrink to 0.8 for each step from the middle, so two steps away
        // the scale is 0.8 * 0.8 = 0.64. Rounding to whole numbers keeps float noise out of the
        // comparison.
        Assert.Equal([(-200, 80), (0, 100), (200, 80), (400, 64), (-400, 64)], carousel.list.Select(item =>
            ((int)MathF.Round(item.Transform.LocalPosition.X), (int)MathF.Round(item.Transform.LocalScale.X * 100))));
        // Item 1 is the one in the middle, and it must come after the four others among the
        // siblings.
        Assert.Equal(4, carousel.list[1].Transform.SiblingIndex);
    }

    [Theory]
    [InlineData(300, 0, "begin Slot end", false)]
    [InlineData(-300, 0, "begin end nothing", false)]
    [InlineData(0, 100, "", true)]
    public void The_first_move_decides_between_carrying_a_thing_and_scrolling_its_list(
        float x, float y, string events, bool scrolls)
    {
        var page = Show("""
            <object name="Page">
              <object name="Slot" at="300,0" size="100,100"><HitArea/></object>
              <object name="List" style="scroll" size="900,200">
                <HitArea catchesPointer="false"/>
                <object name="Content" size="0,1000">
                  <object name="Thing" anchor="top" at="0,-50" size="100,100"><HitArea/></object>
                </object>
              </object>
            </object>
            """);
        ZrDragCtrl.Init(page.Child("List/Content/Thing")!, ZrDragDirection.Horizontal, 0);
        ZrDropCtrl.Init(page.Child("Slot")!, 0);
        ZrDragCtrl.onBeginDrag += _ => Heard.Add("begin");
        ZrDragCtrl.onEndDrag += _ => Heard.Add("end");
        // The target is null when the thing is let go over no slot. That report comes after the
        // end of the drag, whereas a hit on the slot is reported before it.
        ZrDragCtrl.OnDroped += (_, target) => Heard.Add(target?.Name ?? "nothing");

        Pilot.Drag(Centre, Centre + new Vector2(x, y));
        Pilot.Frames(2);

        AssertHeard(events);
        // A position of 1 is the top of the list, so anything less means that the vertical move
        // scrolled it instead of carrying the thing.
        Assert.Equal(scrolls, page.GetInChildren<ScrollView>()!.VerticalPosition < 1);
    }

    [Fact]
    public void A_script_can_fill_the_wheel_with_repeats_or_let_it_end_at_the_first_item()
    {
        var wheel = Wheel(3);
        // Wheel has already filled the hub, so it must be emptied before another way of filling is
        // tried.
        wheel.HideAllItem();
        wheel.InitNormal();
        Assert.Equal("0 1 2 0 1 2 0", string.Join(' ', Spokes(wheel).Select(spoke => spoke.SceneObject.Name)));

        wheel = Wheel(10);
        wheel.HideAllItem();
        wheel.InitSpecial(new List<int> { 0, 1, 2, 3 });
        // Both ends are checked, but only item 4 is added, at -75 below item 3. Above item 0
        // nothing appears, where a wheel that repeats would place item 9.
        wheel.CheckItemAddOrHide(-1);
        wheel.CheckItemAddOrHide(1);
        Assert.Equal("0:45 1:15 2:-15 3:-45 4:-75",
            string.Join(' ', Spokes(wheel).Select(spoke => $"{spoke.SceneObject.Name}:{AngleOf(spoke)}")));
    }

    [Fact]
    public void A_share_box_marks_the_friend_that_was_clicked_last()
    {
        var list = Show("""
            <object name="List">
              <ShareBoxFriendList itemContainer="@Names" testFriendItemString="Ann;Bo;Cy"/>
              <object name="Names"/>
            </object>
            """).Get<ShareBoxFriendList>()!;
        Pilot.Frames();
        var rows = list.SceneObject.GetAllInChildren<DropDownListItemCtrl>();

        rows[2].OnClickItem();
        rows[1].OnClickItem();

        Assert.Equal([Color.White, Color.Blue, Color.White], rows.Select(row => row.itemBgImage.Color));
        // Clearing takes the colour off the row but leaves currentSelectItemIndex at 1, so the
        // index alone does not tell whether a row is marked.
        list.ClearAllSelect();
        Assert.Equal((Color.White, 1), (rows[1].itemBgImage.Color, list.currentSelectItemIndex));
    }

    private static float AngleOf(Transform spoke) =>
        MathF.Round(MathF.Atan2(spoke.LocalPosition.Y, spoke.LocalPosition.X) * Maths.RadiansToDegrees);

    /// <summary>
    /// Children are sorted by angle because their order under the hub need not match their order on
    /// the wheel.
    /// </summary>
    private static IEnumerable<Transform> Spokes(CircleRollCtrl wheel) =>
        wheel.CircleCenter.Transform.Children.OrderByDescending(AngleOf);

    private DropDownListCtrl DropDown(int rows)
    {
        var list = Show("""<object name="List" style="drop-down-list" at="0,300"/>""").Get<DropDownListCtrl>()!;
        // Row 1 is selected from the start. Writing the type name beside the value lets a test see
        // what kind of object the callback received.
        list.InitDropDownList([.. Enumerable.Range(0, rows).Select(row => new DropDownListItemData($"row {row}"))], 1,
            chosen => Heard.Add($"{chosen!.GetType().Name} {chosen}"));
        return list;
    }

    private CircleRollCtrl Wheel(int count)
    {
        ConfigSystem.GetInstance().InitConfig(new() { ["IOSVerifying"] = "" });
        var wheel = Show("""
            <object name="Wheel"><HitArea/><CircleRollCtrl CircleCenter="@Hub" Radius="200"/><object name="Hub"/></object>
            """).Get<CircleRollCtrl>()!;
        // The callbacks report each item as it is made and destroy a dropped one at once, so that
        // Spokes does not find leftovers in the same frame.
        wheel.Init(Enumerable.Range(0, count).ToList(), info =>
        {
            Heard.Add($"{info}");
            return new SceneObject($"{info}");
        }, spoke => ((SceneObject)spoke!).DestroyNow());
        return wheel;
    }
}
