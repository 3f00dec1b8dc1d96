using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>What the rows of the rankings and of the leaderboards have in common.</summary>
internal static class ListRows
{
    private const float RoomForTitle = 18;

    public static Color ColorOf(int number) => number % 2 == 1 ? Color.FromBytes(20, 24, 34) : Color.FromBytes(21, 55, 54);

    /// <summary>The crown of one of the first three places. Any other place hides the image and gives false.</summary>
    public static bool ShowCrown(this Image image, string atlas, int place)
    {
        image.SceneObject.Active = place is >= 1 and <= 3;
        if (image.SceneObject.Active)
            image.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(atlas, $"Rank_0{place}");
        return image.SceneObject.Active;
    }

    /// <summary>A name stands in the middle of its row, unless there is a title to put under it.</summary>
    public static void ShowAboveTitle(
        this PlayerNameTextCtrl name, PlayerTitleData? title, ref PlayerTitleCtrl? badge, SceneObject parent)
    {
        bool hasTitle = PlayerTitleCtrl.ShowTitle(title, ref badge, parent);
        badge?.SetTitleAlignment(ZrLanguage.isRightToLeft ? PlayerTitleCtrl.SideType.Right : PlayerTitleCtrl.SideType.Left);
        name.Rect.AnchoredPosition = name.Rect.AnchoredPosition.WithY(hasTitle ? RoomForTitle : 0);
    }
}
