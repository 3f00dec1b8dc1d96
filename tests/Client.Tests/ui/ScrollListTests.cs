/*
 * Checks a scrolling list that creates row objects only for what is in view and uses them again.
 * Fill sets the data and hands Create to the list, which calls it to make row objects and to bind
 * them to an index. Tests then scroll, drag, add or delete, and compare the screen position of
 * rows with the edges of the view. AssertRowsMatchData checks afterwards that the objects still
 * agree with _rows.
 */
namespace Arvenhold.Client.Tests;

public class ScrollListTests : CanvasTest
{
    /// <summary>
    /// Edges of the 500 high view on the screen, where y grows upwards.
    /// </summary>
    private const float ViewTop = 790, ViewBottom = 290;

    private readonly ScrollListCtrl _list;
    private readonly List<string> _rows = [];
    /// <summary>
    /// With the space of 10, a row takes up 100, which the positions in the tests rely on. A test
    /// that wants other heights sets this before Fill.
    /// </summary>
    private Func<int, float> _heightOf = _ => 90;

    public ScrollListTests() => _list = Show("""
        <object name="List" style="recycling-list" size="400,500"><ScrollListCtrl ItemSpace="10"/></object>
        """).Get<ScrollListCtrl>()!;

    private IReadOnlyList<int> Shown => _list.GetCurrentShowItemIdxList();

    /// <summary>
    /// Inactive ones count too, so rows kept for later use cannot hide here.
    /// </summary>
    private int RowObjects => _list.SceneObject.GetAllInChildren<ScrollBaseItem>(includeInactive: true).Count;

    [Fact]
    public void Ten_thousand_rows_are_walked_with_a_handful_of_objects()
    {
        // Uneven heights, from 60.3 to 155.4, would let a rounding error grow over the ten
        // thousand rows.
        _heightOf = index => 60.3f + index % 4 * 31.7f;
        Fill(ScrollListType.Data, 10_000);

        ScrollTo(done => _list.ScorllToShowBottom(9_999, 50, done), seconds: 120);

        Assert.Equal(ViewBottom + 10, Bounds(9_999).Min.Y, 0.1f);
        Assert.InRange(RowObjects, 5, 10);
        AssertRowsMatchData();
    }

    [Fact]
    public void A_row_stays_under_the_finger_while_others_are_added_above_it()
    {
        Fill(ScrollListType.Chat, 50);
        var finger = Bounds(45).Center;
        Pull(finger, new Vector2(0, -10));
        // The distance between row and pointer has to stay the same while rows of which the list
        // has not yet seen the height come in above.
        float grip = Bounds(45).Center.Y - Mouse.Position.Y;

        for (int step = 0; step < 18; step++)
        {
            Pilot.Hover(Mouse.Position - new Vector2(0, 20));
            Assert.Equal(grip, Bounds(45).Center.Y - Mouse.Position.Y, 10f);
        }
        // The view began at row 45. The pointer went down by some 360 pixels, a little over three
        // and a half rows, so row 41 is now the first.
        Assert.Equal(41, Shown[0]);
        AssertRowsMatchData();
    }

    [Fact]
    public void A_list_catches_up_with_a_quick_finger_that_rests()
    {
        Fill(ScrollListType.Data, 50);
        Pull(new Vector2(960, 320), new Vector2(0, 20));
        float grip = Bounds(4).Center.Y - Mouse.Position.Y;

        // The pointer leaps 300 pixels in one go and then rests. The list may need a few frames,
        // but has to arrive exactly.
        Pilot.Hover(Mouse.Position + new Vector2(0, 300));
        Pilot.Wait(0.1);

        Assert.Equal(grip, Bounds(4).Center.Y - Mouse.Position.Y, 0.1f);
    }

    [Fact]
    public void A_capped_chat_shows_each_new_message_at_its_bottom_edge()
    {
        _heightOf = index => 51.1f + index % 3 * 33.3f;
        Fill(ScrollListType.Chat, 20);

        for (int message = 20; message < 60; message++)
        {
            // The order matters: the oldest row leaves the data, the shown indexes move down by
            // one, and only then is the new row added and announced. The count stays at 20, so the
            // newest row is 19 each time.
            _rows.RemoveAt(0);
            _list.RefreshItemIdx(-1);
            _rows.Add($"row {message}");
            Assert.True(_list.OnAddData());
            Pilot.Frames(2);
            Assert.Equal(ViewBottom + 10, Bounds(19).Min.Y, 0.1f);
            AssertRowsMatchData();
        }
        // No row was added this time, so the list has nothing to show and says so.
        Assert.False(_list.OnAddData());
    }

    [Fact]
    public void A_short_chat_begins_at_the_top_and_counts_its_paddings()
    {
        _list.UpPadding = 7;
        _list.DownPadding = 8;
        Fill(ScrollListType.Chat, 2);

        // 7 + 2 * 100 + 8 = 215.
        Assert.Equal((ViewTop, 215), (Bounds(0).Max.Y, _list.ItemParent.Height));
    }

    [Fact]
    public void Deleting_a_shown_row_closes_the_gap()
    {
        Fill(ScrollListType.Data, 20);

        // The data goes first and the list is told afterwards, because Create reads _rows again by
        // index. The former row 3 is now row 2, and the last callback of Init hears the deleted
        // index.
        _rows.RemoveAt(2);
        _list.RemoveOneItemOnDataDelete(2);

        Assert.Equal(ViewTop - 200, Bounds(2).Max.Y);
        AssertRowsMatchData();
        AssertHeard("2");
    }

    [Fact]
    public void A_scroll_that_cannot_arrive_ends_and_calls_back()
    {
        Fill(ScrollListType.Data, 30);

        // The first target lies beyond the start, the second names a row that does not exist and
        // the third a negative one. Each has to stop at the end it reaches and still call back, or
        // ScrollTo would run out of time.
        ScrollTo(done => _list.ScorllToShowUp(0, -50, done));
        ScrollTo(done => _list.ScorllToShowBottom(99, 50, done));
        Assert.Equal(29, Shown[^1]);
        ScrollTo(done => _list.ScorllToShowUp(-5, -50, done));
        Assert.Equal(ViewTop, Bounds(0).Max.Y);
    }

    [Fact]
    public void A_row_that_grows_at_an_edge_is_brought_into_view()
    {
        Fill(ScrollListType.Data, 30);
        GrowAndReveal(Shown[^1], 340);
        Assert.Equal(ViewBottom, Bounds(Shown[^1]).Min.Y, 0.1f);
        AssertRowsMatchData();

        ScrollTo(done => _list.ScorllToShowBottom(20, 50, done));
        int first = Shown[0];
        GrowAndReveal(first, 300);
        Assert.Equal(ViewTop, Bounds(first).Max.Y, 0.1f);

        // Of one that is taller than the view, the top counts.
        GrowAndReveal(Shown[^1], 700);
        Assert.Equal(ViewTop, Bounds(Shown[^1]).Max.Y, 0.1f);
        AssertRowsMatchData();

        void GrowAndReveal(int index, float height)
        {
            _list.GetCurrentShowItemByIdx(index)!.Rect.Height = height;
            // The height was changed from outside, so the list first has to place its rows, then
            // measure its content and then choose what is shown. Only with these up to date can it
            // scroll to the right spot.
            _list.RefreshAllItemPos();
            _list.RefreshItemAreaSize();
            _list.OnValueChanged();
            _list.ScrollIntoView(index);
            Pilot.Wait(1);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    public void The_wheel_takes_the_list_as_far_as_any_other(int notches)
    {
        Fill(ScrollListType.Data, 1000);
        Pilot.Hover(Centre);

        Assert.Equal(notches * ScrollView.WheelStep, ScrolledAfter(-notches), 0.1f);
        Assert.Equal(0, ScrolledAfter(notches), 0.1f);

        float ScrolledAfter(int wheel)
        {
            Pilot.Wheel(wheel);
            Pilot.Wait(2);
            // Rows above the first shown one count 100 each, plus the part by which that row
            // sticks out above the view. Row 1 with its top 20 above the edge means 120.
            return Shown[0] * 100 + Bounds(Shown[0]).Max.Y - ViewTop;
        }
    }

    [Fact]
    public void Clearing_leaves_no_row_behind()
    {
        Fill(ScrollListType.Data, 30);
        // Scrolling first makes sure that rows have come and gone before the list is cleared.
        ScrollTo(done => _list.ScorllToShowBottom(20, 50, done));

        _list.Clear();
        Pilot.Frames();

        Assert.Equal(0, RowObjects);
    }

    private void Fill(ScrollListType type, int count)
    {
        _rows.AddRange(Enumerable.Range(0, count).Select(index => $"row {index}"));
        // The type is set before Init, which places the first rows: a chat starts at its end, a
        // data list at its beginning.
        _list.Type = type;
        _list.Init(count, Create, index => Heard.Add($"{index}"));
    }

    /// <summary>
    /// Does two jobs for the list. Without an item it makes a bare row, and with one it binds that
    /// item to the index, or returns null when the data has no such row.
    /// </summary>
    private ScrollBaseItem? Create(ScrollBaseItem? item, Transform parent, int idx)
    {
        if (item == null)
            return new SceneObject("Row", parent).Add<ScrollBaseItem>();
        if (idx < 0 || idx >= _rows.Count)
            return null;

        item.Transform.SetParent(parent, keepWorldPlacement: false);
        // Anchored and hung by the middle of its top edge, a row grows downwards when its height
        // changes.
        item.Rect.AnchorMin = item.Rect.AnchorMax = item.Rect.Pivot = new Vector2(0.5f, 1);
        item.Idx = idx;
        item.SceneObject.Name = _rows[idx];
        item.Rect.Height = _heightOf(idx);
        return item;
    }

    /// <summary>
    /// Runs the world until the list calls back, and fails if that takes longer than the given
    /// seconds.
    /// </summary>
    private void ScrollTo(Action<ZrCallBackVoid> start, double seconds = 5)
    {
        bool isDone = false;
        start(() => isDone = true);
        RunUntil(() => isDone, seconds);
    }

    private Rect Bounds(int index) => _list.GetCurrentShowItemByIdx(index)!.Rect.ScreenBounds();

    private void AssertRowsMatchData()
    {
        // Needs at least one shown row. The indexes have to follow each other without gaps, each
        // object has to carry the name of its row, and the content must not become smaller than
        // the view.
        Assert.Equal(Enumerable.Range(Shown[0], Shown.Count), Shown);
        Assert.All(Shown, index => Assert.Equal(_rows[index], _list.GetCurrentShowItemByIdx(index)!.SceneObject.Name));
        Assert.True(_list.ItemParent.Height >= _list.ShowRect.Height);
    }
}
