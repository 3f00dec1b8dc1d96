/*
 * Sets a rank's title and moves the two ornaments to its ends, measured by the text's preferred
 * width.
 */
using static Arvenhold.Client.Players.PlayerTitleCtrl;

namespace Arvenhold.Client.Modes;

/// <summary>A rank's title with an ornament close by on either side.</summary>
public sealed class RankTitleShowCtrl : Component
{
    private const float Gap = 20;

    public Text Title = null!;
    public UIRect TitleUIRect = null!;
    public Transform LeftIcon = null!, RightIcon = null!;
    public SideType TitleAlignment = SideType.Mid;

    public void ShowTitle(string title)
    {
        SceneObject.Active = true;
        Title.SetText(title);
        float width = Title.PreferredWidth, half = TitleUIRect.Width / 2;
        // The left end of the text, counted from the middle of its box. A text of 100 in a box of
        // 400 starts at -200, 100 or -50; in the last case the ornaments go to -70 and 70.
        float start = TitleAlignment switch { SideType.Left => -half, SideType.Right => half - width, _ => -width / 2 };
        LeftIcon.LocalPosition = LeftIcon.LocalPosition.WithX(start - Gap);
        RightIcon.LocalPosition = RightIcon.LocalPosition.WithX(start + width + Gap);
    }
}
