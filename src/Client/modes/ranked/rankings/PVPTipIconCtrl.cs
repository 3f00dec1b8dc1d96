/*
 * Makes a bubble that explains a pressed mark. GetPVPTipIcon creates it on the alert panel and
 * hands over to ShowIconTip, which fills, places and selects it. Closing it, also by going back,
 * destroys the object instead of hiding it.
 */
namespace Arvenhold.Client.Modes;

/// <summary>A bubble that explains a row's mark until the player presses elsewhere.</summary>
public sealed class PVPTipIconCtrl : Component, IOverlay
{
    public UIRect IconRect = null!;
    public Selectable IconTipSelectable = null!;
    public Text IconTipTittle = null!, IconTipContent = null!;

    public bool IsOpen => IsActiveAndEnabled;

    public static PVPTipIconCtrl GetPVPTipIcon(string tittle, string comtent, Transform icon)
    {
        var bubble =
            LogicUtils.AddChild<PVPTipIconCtrl>(AlertManager.Panel, RankedAssets.Templates + "IconTip", goName: "IconTip")!;
        bubble.ShowIconTip(tittle, comtent, icon);
        return bubble;
    }

    /// <summary>Its lower left corner lies on the mark.</summary>
    public void ShowIconTip(string tittle, string comtent, Transform icon)
    {
        IconTipTittle.SetText(tittle);
        IconTipContent.SetText(comtent);
        GoesWith.Bind(this, icon.SceneObject);
        Transform.Position = icon.Position;
        // Moves on from the icon's position by half the bubble's size: one of 200 by 80 goes 100
        // right and 40 up.
        Transform.LocalPosition += new Vector3(IconRect.Size / 2, 0);
        IconTipSelectable.Select();
    }

    public void CloseIconTip() => SceneObject.Destroy();

    public void GoBack() => CloseIconTip();
}
