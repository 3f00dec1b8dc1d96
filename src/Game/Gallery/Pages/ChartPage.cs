/*
 * Draws a chart of two invented lines, lets a step append days to it, then drags its grip and
 * hides one line. Both the first points and the added ones come from Lines, so the curves run on
 * without a break.
 */
using static Arvenhold.Client.UI.ZrUtilCoordinate;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Two lines of very different sizes in one chart, and its indicator.</summary>
public sealed class ChartPage : GalleryPage
{
    private const int Days = 30;

    protected override void Build()
    {
        OpenGame();
        var chart =
            ZrUtilCoordinate.Show(Show("Gallery/Motion/Chart"), Lines(0, Days), new Vector3(-580, -300, 0), 1200, 600, 0, null)!;
        int today = Days;

        Step("five more days", () =>
        {
            // Here today is the first day not yet drawn: Lines(0, 30) ends at day 29, so this adds
            // 30 to 34 and leaves today at 35.
            chart.AddPoints(Lines(today, 5));
            today += 5;
        });
        Step("look back", () => Pilot.Drag(Pilot.Reach("Grip"), new Vector2(900, 540)));
        Step("hide the wins", () => chart.ShowLine("wins", false));
    }

    /// <summary>
    /// Values are computed from the day alone and rounded. On day 3 wins is 21 % 10 = 1, and it
    /// stays within 0 to 9, while gold starts at 1000 and climbs.
    /// </summary>
    private static Dictionary<string, CoordinateData> Lines(int firstDay, int days)
    {
        return new()
        {
            ["gold"] = Line("brass", day => 1000 + 30 * day + 200 * Math.Sin(day / 2.0)),
            ["wins"] = Line("own", day => day * 7 % 10),
        };

        CoordinateData Line(string color, Func<int, double> value) =>
            new([.. Enumerable.Range(firstDay, days).Select(day => new Vector3d(day, Math.Round(value(day))))],
                Theme.Color(color));
    }
}
