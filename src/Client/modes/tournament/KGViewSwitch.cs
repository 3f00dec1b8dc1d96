namespace Arvenhold.Client.Modes;

/// <summary>Two titles side by side, of which the underlined one names the view that a page shows.</summary>
public sealed class KGViewSwitch : Component
{
    public Text FirstTitle = null!, SecondTitle = null!;
    public SceneObject FirstLine = null!, SecondLine = null!;
    public Color SelectedColor, NoSelectedColor;

    public void Show(bool isFirst)
    {
        FirstLine.Active = isFirst;
        SecondLine.Active = !isFirst;
        FirstTitle.Color = isFirst ? SelectedColor : NoSelectedColor;
        SecondTitle.Color = isFirst ? NoSelectedColor : SelectedColor;
    }
}
