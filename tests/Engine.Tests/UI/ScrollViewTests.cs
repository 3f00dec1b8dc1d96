/*
 * Checks how a ScrollView moves its content by code, drag, wheel and scrollbar, and what it
 * reports. The constructor builds a view 400 high over content 2000 high, which leaves 1600 to
 * scroll, and the tests work with these numbers. Input goes through the mouse helpers, except
 * where a test calls the drag handlers itself to control their data.
 */
namespace Arvenhold.Engine.Tests.UI;

public sealed class ScrollViewTests : ScreenTest
{
    private readonly ScrollView _view;
    private readonly List<Vector2> _reports = [];

    public ScrollViewTests()
    {
        Show("""
            <object name="View" size="400,400">
              <ScrollView Content="@Content" Horizontal="false" VerticalBar="@../Bar" /> <Mask />
              <object name="Content" anchor="top-stretch" size="0,2000" />
            </object>
            <object name="Bar" size="20,400" at="220,0"> <Scrollbar Handle="@Handle" Direction="BottomToTop" />
              <object name="Handle"> <Image /> </object>
            </object>
            """);
        _view = Find<ScrollView>("View");
        World.RunFrames();
        // Added after the first frame, so that reports from the first settling do not count.
        _view.ValueChanged.AddListener(_reports.Add);
    }

    /// <summary>
    /// The content hangs from the top edge: 0 is the top, 1600 the end, and a negative value is a
    /// pull beyond the top. VerticalPosition runs the other way, from 1 to 0.
    /// </summary>
    private float Scrolled => _view.Content.AnchoredPosition.Y;

    [Fact]
    public void Moves_by_code_are_reported_once_a_frame_and_a_resting_view_is_silent()
    {
        Assert.Equal(1, _view.VerticalPosition);

        _view.VerticalPosition = 0;
        Assert.Equal(1600, Scrolled);
        _view.Content.AnchoredPosition = new Vector2(0, 400);
        World.RunFrames(10);

        // Two moves before one frame give a single report, with the last state: 1-400/1600=0.75.
        // The other nine frames add none. The bar's size is the visible part, 400/2000=0.2.
        Assert.Equal([new Vector2(0, 0.75f)], _reports);
        Assert.Equal((0.75f, 0.2f), (_view.VerticalBar!.Value, _view.VerticalBar.Size));
    }

    [Fact]
    public void A_flick_coasts_and_comes_to_rest()
    {
        Press(Middle);
        for (int step = 1; step <= 8; step++)
            Move(Middle + new Vector2(30, step * 15));
        // Eight moves of 15 make 120, but the first only starts the drag, which leaves 7*15=105.
        // The 30 sideways are ignored because Horizontal is off.
        Assert.Equal(new Vector2(0, 105), _view.Content.AnchoredPosition);
        Release();

        RunUntil(() => _view.Velocity == Vector2.Zero);
        Assert.InRange(Scrolled, 400, 600);
    }

    [Theory]
    [InlineData(ScrollView.MovementType.Elastic, -120, -60, 0)]
    [InlineData(ScrollView.MovementType.Clamped, 0, 0, 0)]
    [InlineData(ScrollView.MovementType.Unrestricted, -200, -200, -200)]
    public void A_pull_beyond_the_top_depends_on_the_movement(
        ScrollView.MovementType movement, float least, float most, float settled)
    {
        _view.Movement = movement;
        // Without inertia, any movement after the release is the view's return to its bounds.
        _view.Inertia = false;

        Press(Middle);
        // This short move starts the drag, so the next one pulls by 210-10=200. Unrestricted
        // content follows all the way, elastic content only part of it.
        Move(Middle - new Vector2(0, 10));
        Move(Middle - new Vector2(0, 210));
        Assert.InRange(Scrolled, least, most);
        Assert.Equal(least < 0, _view.VerticalPosition > 1);
        Release();
        World.RunSeconds(1);

        Assert.Equal(settled, Scrolled, tolerance: 0.01f);
    }

    [Fact]
    public void A_drag_passed_on_twice_moves_once_and_follows_a_rewritten_start()
    {
        var data = new PointerEventData { position = Middle };
        _view.OnBeginDrag(data);
        data.position += new Vector2(0, 50);

        _view.OnDrag(data);
        // The place is worked out from the start of the drag, not added up, so the same data twice
        // still gives 50, and a start shifted by 300 gives 350.
        _view.OnDrag(data);
        Assert.Equal(50, Scrolled);
        _view.DragStartContent += new Vector2(0, 300);
        _view.OnDrag(data);

        Assert.Equal(350, Scrolled);
    }

    [Fact]
    public void The_wheel_moves_a_step_for_each_notch_and_stops_at_the_end()
    {
        Feed.MovePointer(Middle);
        Feed.Wheel(new Vector2(0, -2));
        World.RunSeconds(1);
        Assert.Equal(2 * ScrollView.WheelStep, Scrolled, tolerance: 0.1f);

        // Nine notches back are more than the two gone down, so only the bound can stop the
        // content at 0.
        Feed.Wheel(new Vector2(0, 9));
        World.RunSeconds(2);
        Assert.Equal(0, Scrolled, tolerance: 0.1f);
    }

    [Theory]
    [InlineData(0, -1)]
    [InlineData(1, 1)]
    public void Turned_down_the_wheel_leads_onward_in_a_row_from_either_side(int begin, int direction)
    {
        (_view.Horizontal, _view.Vertical) = (true, false);
        // Content pinned to the left edge goes on to the left, with negative X, and content pinned
        // to the right edge goes on to the right.
        var row = _view.Content;
        (row.AnchorMin, row.AnchorMax, row.Pivot, row.Size) = (new(begin, 0), new(begin, 1), new(begin, 0.5f), new(2000, 400));

        Feed.MovePointer(Middle);
        Feed.Wheel(new Vector2(0, -2));
        World.RunSeconds(1);

        Assert.Equal(direction * 2 * ScrollView.WheelStep, row.AnchoredPosition.X, tolerance: 0.1f);
    }

    [Fact]
    public void The_bar_drags_the_content_and_hides_when_everything_fits()
    {
        Press(CentreOf("Handle"));
        // The handle takes 0.2 of the 400 long bar, so it has 320 to travel. Moving it 160 is half
        // of that, and half of 1600 is 800.
        Move(CentreOf("Handle") - new Vector2(0, 160));
        Release();
        Assert.Equal(800, Scrolled, tolerance: 0.1f);

        _view.Content.Height = 100;
        World.RunSeconds(2);

        Assert.False(_view.VerticalBar!.SceneObject.Active);
        Assert.Equal(0, Scrolled, tolerance: 0.1f);
    }
}
