/*
 * Builds grids inside scrolling views from inline templates and checks the size their content
 * takes and where a drag leaves it. Cells writes the children for each template, Show puts it on
 * the canvas, and the drag test collects the names of centred cells in Heard for AssertHeard to
 * compare.
 */
namespace Arvenhold.Client.Tests;

public class ScrollSizeTests : CanvasTest
{
    [Theory]
    [InlineData(7, "FixedColumnCount", 3, false, 300, 410)]
    [InlineData(0, "FixedColumnCount", 3, false, 300, 20)]
    [InlineData(7, "FixedRowCount", 2, false, 440, 270)]
    [InlineData(7, "Flexible", 1, true, 0, 410)]
    public void The_content_is_sized_for_all_its_children(
        int count, string constraint, int perLine, bool fits, int width, int height)
    {
        // A line takes its cell plus one spacing, so seven cells in columns of three need 3 * (120
        // + 10) + 20 = 410, and no cells still leave 20. The cells are inactive and must be
        // counted all the same.
        var view = Show($"""
            <object name="View" style="grid-scroll" size="340,200">
              <ScrollRectCtrl IsAdaption="{fits}"/>
              <object name="Content">
                <GridLayout cellSize="100,120" spacing="10" padding="5" constraint="{constraint}" constraintCount="{perLine}"/>
                {Cells(count, active: false)}
              </object>
            </object>
            """);

        Assert.Equal(new Vector2(width, height), view.Get<ScrollRectCtrl>()!.content.SizeDelta);
    }

    [Fact]
    public void A_plain_view_counts_a_gap_after_every_line()
    {
        var view = Show($"""
            <object name="View" style="scroll">
              <ScrollGridAutoSetup/>
              <object name="Content"><GridLayout cellSize="50" spacing="4" padding="9"/>{Cells(5)}</object>
            </object>
            """);

        // Three lines of 50 + 4 and 20 more make 182; without the gap after the last line it would
        // be 178.
        Assert.Equal(182, view.Get<ScrollView>()!.Content.Height);
    }

    [Theory]
    [InlineData(-150, 1)]
    [InlineData(-151, 2)]
    [InlineData(90, 0)]
    public void After_a_drag_the_nearest_cell_is_centred(int pull, int cell)
    {
        var view = Show($"""
            <object name="View" size="400,100">
              <ScrollView content="@Content" vertical="false"/><AutoCenterChild/>
              <object name="Content" size="100,100">
                <GridLayout constraint="FixedRowCount" constraintCount="1"/>{Cells(3)}
              </object>
            </object>
            """);
        view.Get<AutoCenterChild>()!.onCenter += (_, child) => Heard.Add(child.Name);

        Pull(Centre, new Vector2(0, 20), new Vector2(pull, 0));
        // Pull leaves the button down, so the drag ends only here. A pull of -150 is midway
        // between cells 1 and 2 and goes to 1; -151 goes to 2.
        Pilot.SetButton(down: false);
        Pilot.Wait(2);

        AssertHeard($"Cell{cell}");
        Assert.Equal(-100 * cell, view.Child("Content")!.Transform.LocalPosition.X, 0.02f);
    }

    private static string Cells(int count, bool active = true) =>
        string.Concat(Enumerable.Range(0, count).Select(i => $"""<object name="Cell{i}" size="1,1" active="{active}"/>"""));
}
