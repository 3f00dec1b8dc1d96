/*
 * Displays one button from its data record, and keeps that record and the click action for later.
 * A locked button is tinted, shows its lock and hides its badge, and a click on it explains how to
 * unlock it instead of running the action.
 */
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Shell;

/// <summary>One button in a group of the top bar.</summary>
public sealed class HeadBannerBtnCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/HeadBanner/HeadBannerBtn.prefab";

    private static readonly Color LockedTint = new(0, 0, 0, 130 / 255f);

    public Image Icon = null!;
    public Text Name = null!;
    public RedPointCtrl RedPoint = null!;
    public SceneObject Lock = null!;

    private HeadBannerBtnData _btnData = null!;
    private ZrCallBackVoid? _clickCallBack;

    public static HeadBannerBtnCtrl GetBtn(SceneObject parent) =>
        LogicUtils.AddChild<HeadBannerBtnCtrl>(parent, TemplatePath, isSetSizeZero: true)!;

    public void Show(HeadBannerBtnData data, ZrCallBackVoid? clickCallBack)
    {
        _btnData = data;
        _clickCallBack = clickCallBack;
        SceneObject.Name = "HeadBannerBtn" + data.Id;
        SceneObject.Tag = "MarkObject";
        Name.SetText(data.Name);
        ShowRedPoint(data.RedPointInfo);
        Icon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("HeadBanner", data.Icon);
        Icon.Color = data.IsLocked ? LockedTint : Color.White;
        Lock.Active = data.IsLocked;
        // Comes after ShowRedPoint, so a locked button stays without a badge whatever its data
        // says.
        RedPoint.SceneObject.Active = !data.IsLocked;
    }

    /// <summary>
    /// "2_4" sets look 2 and kind 4. With "0" the badge is left as it was, not cleared, and
    /// malformed text throws a FormatException.
    /// </summary>
    public void ShowRedPoint(string redPointInfo) => BadgeInfo.Parse(redPointInfo)?.ApplyTo(RedPoint);

    public void OnClick()
    {
        if (_btnData.IsLocked)
            AlertManager.ShowMini(_btnData.UnlockTip);
        else
            _clickCallBack?.Invoke();
    }
}
