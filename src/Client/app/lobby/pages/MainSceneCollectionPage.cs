using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Shell;

/// <summary>The page of the player's cards and honours, with the banner of what is going on.</summary>
public sealed class MainSceneCollectionPage : MainSceneBasePage
{
    public SceneObject BannerParent = null!;

    public override void ShowPage(
        object data, ZrCallBackobject? itemClickCallBack, ZrCallBackobject? extraCallBack, object? extraData)
    {
        base.ShowPage(data, itemClickCallBack, extraCallBack, extraData);
        ShowEffect("BuildOut/Art/Effect_Q38/ef_ui_zhujiemianbg_02.prefab", BGCtrl.BG_Mid!.SceneObject);
        if (BannerParent.Transform.Children.Count == 0)
            ZrActivitySmallPannel.Show(BannerParent);
    }
}
