namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The theme's type, colours and icons, and a dialog made of nothing but its styles.</summary>
public sealed class ThemePage : GalleryPage
{
    private SceneObject? _sheet;

    protected override void Build()
    {
        ShowTypeAndColors();
        Step("icons", ShowIcons);
        Step("dialog", () => TurnTo("Gallery/Dialog"));
    }

    private void ShowTypeAndColors()
    {
        var colors = TurnTo("Gallery/Type").Child("Colors")!;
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
            picture.SetNativeSize();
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
