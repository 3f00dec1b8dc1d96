namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Rows, columns, a grid and a fitted bubble, beside the ways in which a picture can fill its rectangle.</summary>
public sealed class LayoutsPage : GalleryPage
{
    protected override void Build()
    {
        var page = Show("Gallery/Layouts");
        AddTiles(page, 3);

        Step("add four tiles", () => AddTiles(page, 4));
        Step("say more", () => page.Child("Bubble/Words")!.Get<Text>()!.Value +=
            " When they reach its greatest width they wrap, and the bubble grows downward instead.");
    }

    private static void AddTiles(SceneObject page, int count)
    {
        foreach (string name in new[] { "Row", "Shared", "Column", "Grid" })
        {
            var layout = page.Child(name)!.Transform;
            for (int i = 0; i < count; i++)
                Instantiate("Gallery/Tile", layout).Get<Button>()!.Label!.Value = $"{name} {layout.Children.Count}";
        }
    }
}
