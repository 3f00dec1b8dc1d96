/*
 * Checks a line chart with a draggable indicator. The chart scales each series to a plot of 400 by
 * 100, and its callback records the x of the gold point under the indicator. Dragging and adding
 * points then show when that callback runs and when the lines are redrawn.
 */
using static Arvenhold.Client.UI.ZrUtilCoordinate;

namespace Arvenhold.Client.Tests;

public class ChartTests : CanvasTest
{
    /// <summary>
    /// Deliberately not in order of x; the lines must still run from left to right.
    /// </summary>
    private readonly List<Vector3d> _gold = [new(2, 1000), new(0, 2000), new(4, 1500)];
    private readonly ZrUtilCoordinate _chart;

    public ChartTests() => _chart = ZrUtilCoordinate.Show(
        Show("""<object name="Page"/>"""),
        new Dictionary<string, CoordinateData>
        {
            ["gold"] = new(_gold, Color.Yellow), ["wins"] = new([new(0, 3), new(4, 4.5)], Color.Blue),
        },
        new Vector3(-200, 0, 0), 400, 100, 0, (_, points) => Heard.Add($"{points["gold"].x}"))!;

    private UICoordinateIndicator Indicator => _chart.SceneObject.GetInChildren<UICoordinateIndicator>()!;

    private Vector3[][] Lines => [.. _chart.SceneObject.GetAllInChildren<LineRenderer>().Select(line => line.Points)];

    [Fact]
    public void Each_line_fills_the_plot_and_the_indicator_begins_on_the_newest_point()
    {
        // Gold runs from 1000 to 2000, so 1500 lies at height 50. Wins has its own range, where 3
        // is the bottom and 4.5 the top.
        Assert.Equal([new(0, 100, 0), new(200, 0, 0), new(400, 50, 0)], Lines[0]);
        Assert.Equal([new(0, 0, 0), new(400, 100, 0)], Lines[1]);
        Assert.Equal(("x:4\ngold：1500\nwins：4.5", Color.Red), (Indicator.textInfo.Value, Indicator.indicatorLine.Color));
        AssertHeard("4");
    }

    [Theory]
    [InlineData(-300, 0)]
    [InlineData(99, 0)]
    [InlineData(102, 200)]
    [InlineData(900, 400)]
    public void The_indicator_snaps_to_the_nearest_point(float x, float snapped)
    {
        DragTo(x);
        Assert.Equal(snapped, Indicator.Transform.LocalPosition.X);
    }

    [Fact]
    public void New_points_push_the_oldest_out_but_are_drawn_only_while_the_indicator_is_on_the_newest()
    {
        Add(new Vector3d(8, 1000));
        Assert.Equal([0, 200, 400], Lines[0].Select(point => point.X));
        // The first point in the list goes, not the one with the smallest x: 2, 0, 4 becomes 0, 4,
        // 8.
        Assert.Equal([0, 4, 8], _gold.Select(point => point.x));
        AssertHeard("4 8");

        DragTo(0);
        var drawn = Lines[0];
        Heard.Clear();
        Add(new(9, 1), new(10, 2), new(11, 3), new(12, 4));

        Assert.Equal([9, 10, 11, 12], _gold.Select(point => point.x));
        Assert.Equal(drawn, Lines[0]);
        AssertHeard("");
    }

    /// <summary>
    /// The plot begins 200 left of the centre, so the press is at plot x 400, where the indicator
    /// starts.
    /// </summary>
    private void DragTo(float x) => Pilot.Drag(Centre + new Vector2(200, 50), Centre + new Vector2(x - 200, 50));

    private void Add(params Vector3d[] points) =>
        _chart.AddPoints(new() { ["gold"] = new([.. points], Color.White), ["unknown"] = new([], Color.White) });
}
