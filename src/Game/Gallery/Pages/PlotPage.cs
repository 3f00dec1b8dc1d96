/*
 * Gives derived pages the means to draw: Plot shows a captioned panel, and Dot and Lines put
 * shapes on it at anchored positions in the panel's own units. The shapes are returned so that the
 * caller can colour or destroy them.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A page that explains itself with dots and lines on captioned panels.</summary>
public abstract class PlotPage : GalleryPage
{
    protected SceneObject Plot(string caption, Vector2 position)
    {
        var plot = Show("Gallery/Motion/Plot");
        plot.Rect!.AnchoredPosition = position;
        plot.GetInChildren<Text>()!.Value = caption;
        return plot;
    }

    protected static Image Dot(SceneObject plot, Vector2 position, float diameter)
    {
        var dot = Instantiate("Gallery/Motion/Dot", plot.Transform).Get<Image>()!;
        dot.Rect.AnchoredPosition = position;
        dot.Rect.SizeDelta = new Vector2(diameter);
        return dot;
    }

    /// <summary>
    /// Pairs each point with its successor: four points give three lines, and one or none gives no
    /// line. The sequence is walked twice, so it must yield the same points again.
    /// </summary>
    protected static List<SceneObject> Lines(SceneObject plot, IEnumerable<Vector2> points) =>
        [.. points.Zip(points.Skip(1), (from, to) => Line(plot, from, to))];

    private static SceneObject Line(SceneObject plot, Vector2 from, Vector2 to)
    {
        var line = Instantiate("Gallery/Motion/Line", plot.Transform);
        line.Rect!.AnchoredPosition = (from + to) / 2;
        // The template lies flat and is stretched, moved to the middle and turned. From (0, 0) to
        // (10, 10) it is centred on (5, 5), about 15.1 long with the extra unit, at 45 degrees;
        // its thickness stays.
        line.Rect.SizeDelta = line.Rect.SizeDelta.WithX(Vector2.Distance(from, to) + 1);
        line.Transform.LocalEulerAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, to.X - from.X)));
        return line;
    }
}
