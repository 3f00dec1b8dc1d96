/*
 * Shows three kinds of scroll view and puts them through filling, dragging, the wheel and a jump
 * to the ends. Build collects the views once, and Fill and the last step work on that same list.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A list with a bar, a strip that scrolls sideways, and a grid.</summary>
public sealed class ScrollViewPage : GalleryPage
{
    protected override void Build()
    {
        var views = Show("Gallery/Scrolling").GetAllInChildren<ScrollView>();
        Fill(views, 4);

        Step("fill with 200 rows", () => Fill(views, 200));
        Step("drag the list", () => Pilot.Drag(new Vector2(320, 200), new Vector2(320, 800)));
        Step("turn the wheel over the strip", () =>
        {
            Pilot.Hover(new Vector2(1200, 900));
            Pilot.Wheel(-5);
        });
        Step("go to the ends", () => views.ForEach(view => view.NormalizedPosition = Vector2.UnitX));
    }

    /// <summary>
    /// Tops each view up to count and removes nothing. The label is made after the new tile has
    /// joined the content, so going from 4 to 200 adds "Row 5" to "Row 200".
    /// </summary>
    private static void Fill(List<ScrollView> views, int count)
    {
        foreach (var content in views.Select(view => view.Content.Transform))
        {
            while (content.Children.Count < count)
                Instantiate("Gallery/Tile", content).Get<Button>()!.Label!.Value = $"Row {content.Children.Count}";
        }
    }
}
