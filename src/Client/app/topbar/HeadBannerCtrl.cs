namespace Arvenhold.Client.Shell;

/// <summary>The strip across the top of the lobby and of most other screens.</summary>
public sealed class HeadBannerCtrl : UIComponent
{
    private static HeadBannerCtrl? _instance;

    public SceneObject goTitleContent = null!;
    public Image coinIcon = null!, diamondIcon = null!, crystalEssenceIcon = null!;
    public bool isHeadFrameMain;

    public bool IsReturnShown => goTitleContent.IsActiveInTree;

    /// <summary>None before the first screen that shows the bar.</summary>
    public static HeadBannerCtrl? GetInstance() => _instance.OrNull();

    public void UpdateHeadBannerData() { }

    protected override void OnEnabled() => _instance = this;
}
