/*
 * Shows the theme on one sheet at a time: swatches of its colours, the icons, sample cards, then a
 * dialog. `TurnTo` replaces the sheet, and the methods that fill one start by calling it. Colours
 * and icons share `AddSwatch`, which hands back the picture for the caller to colour or fill.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The theme's type, colours, icons and card frames, and a dialog made of nothing but its styles.</summary>
public sealed class ThemePage : GalleryPage
{
    /// <summary>
    /// The sheet on show, null until the first `TurnTo`, which destroys the old one before it shows
    /// the next.
    /// </summary>
    private SceneObject? _sheet;

    protected override void Build()
    {
        ShowTypeAndColors();
        Step("icons", ShowIcons);
        Step("cards", ShowCards);
        Step("dialog", () => TurnTo("Gallery/Dialog"));
    }

    private void ShowTypeAndColors()
    {
        var colors = TurnTo("Gallery/Type").Child("Colors")!;
        // Wholly transparent colours are left out, as their swatch would show nothing.
        foreach (var (name, color) in Theme.Colors.Where(entry => entry.Value.A > 0))
            AddSwatch(colors, name).Color = color;
    }

    private void ShowIcons()
    {
        var icons = TurnTo("Gallery/Icons");
        foreach (var file in Assets.ListFiles("BuildIn/Sprite/Icons", "*.png"))
        {
            var picture = AddSwatch(icons, Path.GetFileNameWithoutExtension(file.Path));
            picture.Sprite = Assets.Load<Sprite>(file.Path);
            // Has to follow the sprite, from which the size is taken.
            picture.SetNativeSize();
        }
    }

    private void ShowCards()
    {
        var table = TurnTo("Gallery/CardTable").Child("Cards")!;
        // The frame follows the race number, rarity and type the position in the list. The last
        // entry, 99 at index 5, gets `newcardbg_99`, `card_rare_1` and `card_service_0`.
        foreach (var (index, race) in ((int[])[0, 1, 2, 3, 4, 99]).Index())
        {
            var card = Instantiate("Gallery/Card", table.Transform);
            void Set(string part, string sprite) =>
                card.Child(part)!.Get<Image>()!.Sprite = Assets.Load<Sprite>($"BuildOut/Sprite/CardBaseAtlas/{sprite}");

            Set("Frame", $"newcardbg_{race}");
            Set("Rarity", $"card_rare_{index % 4}");
            Set("Type", $"card_service_{index % 5}");
        }
    }

    private SceneObject TurnTo(string template)
    {
        _sheet?.Destroy();
        return _sheet = Show(template);
    }

    private static Image AddSwatch(SceneObject grid, string name)
    {
        var swatch = Instantiate("Gallery/Swatch", grid.Transform);
        swatch.Child("Name")!.Get<Text>()!.Value = name;
        return swatch.Child("Picture")!.Get<Image>()!;
    }
}
