namespace Arvenhold.Client.Modes;

/// <summary>
/// An icon at the screen's edge that stands for something out of sight: a mission's mark, or the player's head.
/// </summary>
public sealed class IconAtMapBoundaryCtrl : Component
{
    /// <summary>A mark, made of sprites; else a head, made of pictures.</summary>
    public bool IconIsImage;

    public Image ImgIcon = null!;

    /// <summary>An arrow that points down until it is turned.</summary>
    public Image ImgIconBG = null!;

    public RawImage RawImgIcon = null!, RawImgFrameIcon = null!;
    public UIRect IconRectTransform = null!;

    private ZrCallBackobject? _clickCallBack;
    private object? _representObject;
    private (string Icon, string Background, string? Frame) _shown;

    public void Init(string iconName, string iconBgName, object? represent, ZrCallBackobject? clickCallBack, string? frameName)
    {
        _representObject = represent;
        _clickCallBack = clickCallBack;
        RefreshIcon(iconName, iconBgName, frameName);
    }

    public void RefreshIcon(string iconName, string iconBgName, string? frameName)
    {
        if (_shown == (iconName, iconBgName, frameName))
            return;
        _shown = (iconName, iconBgName, frameName);
        if (IconIsImage)
        {
            ImgIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(PVEMap.Atlas, iconName);
            if (iconBgName != "")
                ImgIconBG.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(PVEMap.Atlas, iconBgName);
            return;
        }

        ZrResourcesHelper.LoadTextureToRawImage(RawImgIcon, iconName + ".png");
        if (frameName != null)
            ZrResourcesHelper.LoadTextureToRawImage(RawImgFrameIcon, frameName + ".png");
    }

    public void SetBGArrowAngle(Vector3 start, Vector3 target)
    {
        var way = target - start;
        ImgIconBG.Transform.LocalEulerAngles = new Vector3(0, 0, MathF.Atan2(way.X, -way.Y) * Maths.RadiansToDegrees);
    }

    public void ClickCallBack() => _clickCallBack?.Invoke(_representObject);
}
