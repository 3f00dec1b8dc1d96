namespace Arvenhold.Client.Shell;

/// <summary>The page of the player's cards and honours.</summary>
public sealed class MainSceneCollectionPage : MainSceneBasePage
{
    public override void ShowPage(
        object data, ZrCallBackobject? itemClickCallBack, ZrCallBackobject? extraCallBack, object? extraData)
    {
        base.ShowPage(data, itemClickCallBack, extraCallBack, extraData);
        ShowEffect("BuildOut/Art/Effect_Q38/ef_ui_zhujiemianbg_02.prefab", BGCtrl.BG_Mid!.SceneObject);
    }
}
