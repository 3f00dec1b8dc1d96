namespace Arvenhold.Client.UI;

/// <summary>A player's comment, on one line, to be flown across the screen. Tags in it are not read.</summary>
public sealed class BulletScreenItemCtrl : Component
{
    public const int Height = 60;

    public Text Content = null!;
    public Image Plate = null!;

    public float Width => Content.Rect.Width;

    public static BulletScreenItemCtrl GetItem(SceneObject parent) =>
        LogicUtils.AddChild<BulletScreenItemCtrl>(parent, "BuildOut/SceneTemplates/BulletScreen/BulletScreenItem")!;

    public void Show(string text)
    {
        Content.SetText(text.ReplaceLineEndings(" "));
        Resize(new Vector2(Content.PreferredWidth + 1, Height));
    }

    /// <summary>The player's own comment stands out, in brown on paper.</summary>
    public void ShowSlef(string text)
    {
        Show(text);
        Content.Color = Color.FromBytes(147, 120, 65);
        Plate.Color = Theme.Color("text");
    }

    public void Hide()
    {
        Content.Value = "";
        Resize(Vector2.Zero);
    }

    // The text fills the row, so that the plate can lie below it.
    private void Resize(Vector2 size) => SceneObject.Rect!.SizeDelta = size;
}
