/*
 * Keeps a name widget as wide as its text and badges while one of its edges stays put. Show first
 * measures through SetWidth, then places badges and name around the new centre, and last moves the
 * whole widget; the placing reads the widths, so the measuring has to come before it. The badge
 * images are made at first need and kept for later calls.
 */
namespace Arvenhold.Client.Players;

/// <summary>Fits itself around a player's name and the membership badges before it. Pivots are expected in the centre.</summary>
public sealed class PlayerNameTextCtrl : UIComponent
{
    private const string IconPath = "BuildOut/SceneTemplates/QQAward/BlueVipIcon.prefab";
    private const string Atlas = "QQLevel";

    public UIRect SelfRectTransform = null!;
    public Text Name = null!;

    /// <summary>A longer name is written smaller, with its badges beside it.</summary>
    public float MaxWidth = float.MaxValue;

    private Image? _blueVipIcon;
    private Image? _blueYearVipIcon;
    private bool _currentIsSuper;
    private int _currentLevel;

    /// <summary>Lays out the name that is set now. The left edge stays where it is, or else the right one.</summary>
    public void Show(int blueVipLevel, bool isSuperVip, bool isYearVip, bool isLeft)
    {
        var towardsEdge = isLeft ? -0.5f : 0.5f;
        var position = Transform.LocalPosition;
        // Remembers the fixed edge before the width changes. With isLeft, a widget at 0 with a
        // width of 100 has its edge at -50; grown to 130, it ends at -50 + 65 = 15.
        var edge = position.X + towardsEdge * SelfRectTransform.Width;

        SetWidth(blueVipLevel, isYearVip);
        _blueVipIcon?.SceneObject.Active = blueVipLevel > 0;
        _blueYearVipIcon?.SceneObject.Active = blueVipLevel > 0 && isYearVip;
        if (blueVipLevel > 0)
            PlaceAfterBadges(blueVipLevel, isSuperVip, isYearVip);
        else
            Name.Transform.LocalPosition = Vector3.Zero;

        Transform.LocalPosition = new Vector3(edge - towardsEdge * SelfRectTransform.Width, position.Y, 0);
    }

    public void SetWidth(int blueVipLevel, bool isYearVip)
    {
        Name.Rect.Width = Math.Min(Name.PreferredWidth + 1, MaxWidth);
        // The second badge is counted as wide as the first, and MaxWidth limits the text alone,
        // not the sum.
        var badges = blueVipLevel == 0 ? 0 : (_blueVipIcon ??= AddIcon()).Rect.Width * (isYearVip ? 2 : 1);
        SelfRectTransform.Width = Name.Rect.Width + badges;
    }

    public void LoadBlueVipIcon(bool isSuper, int level)
    {
        if ((isSuper, level) == (_currentIsSuper, _currentLevel))
            return;
        _currentIsSuper = isSuper;
        _currentLevel = level;
        (_blueVipIcon ??= AddIcon()).Sprite =
            ZrResourcesHelper.LoadSpriteFromContainer(Atlas, $"{(isSuper ? 'B' : 'A')}_{level}");
    }

    public void LoadBlueYearVipIcon() =>
        (_blueYearVipIcon ??= AddIcon()).Sprite ??= ZrResourcesHelper.LoadSpriteFromContainer(Atlas, "Year");

    private void PlaceAfterBadges(int level, bool isSuper, bool isYearly)
    {
        LoadBlueVipIcon(isSuper, level);
        var iconWidth = _blueVipIcon!.Rect.Width;
        // With an icon of 30 and a name of 100, the widget is 130 wide: the badge's centre is at
        // (30 - 130) / 2 = -50 and the name's at -50 + 131 / 2 = 15.5.
        var x = (iconWidth - SelfRectTransform.Width) / 2;
        _blueVipIcon.Transform.LocalPosition = new Vector3(x, 0, 0);
        if (isYearly)
        {
            LoadBlueYearVipIcon();
            _blueYearVipIcon!.Transform.LocalPosition = new Vector3(x += iconWidth, 0, 0);
        }
        Name.Transform.LocalPosition = new Vector3(x + (iconWidth + Name.Rect.Width + 1) / 2, 0, 0);
    }

    private Image AddIcon() => LogicUtils.AddChild<Image>(SceneObject, IconPath)!;
}
