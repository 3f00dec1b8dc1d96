/*
 * Shows one milestone prize and passes clicks on it to the strip with its index. GetRewardItem
 * makes and places it, and InitReward must follow, since until then it has no picture, index or
 * callback. Afterwards the strip drives it through ShowEff and MarkClaimed.
 */
namespace Arvenhold.Client.Shop;

/// <summary>One prize on the wishing pool's strip.</summary>
public sealed class luckyPoolContinuousAwardCtrl : Component
{
    public RawImage Icon = null!;
    public Button Btn = null!;

    private int _idx;
    private ZrCallBackInt? _itemClickCallBack;
    private SceneObject? _eff;

    public static luckyPoolContinuousAwardCtrl GetRewardItem(SceneObject parent, int index)
    {
        var item = LogicUtils.AddChild<luckyPoolContinuousAwardCtrl>(
            parent, LuckyPoolScene.Templates + "Reward.prefab", goName: $"Reward{index + 1}")!;
        // Added to the template's own position, so index 2 lies 520 to the right of index 0.
        item.Transform.LocalPosition += new Vector3(LuckyPoolScrollCtrl.PageWidth * index, 0, 0);
        return item;
    }

    public void InitReward(int index, ResData data, bool disabled, ZrCallBackInt? itemClickCallBack)
    {
        _idx = index;
        _itemClickCallBack = itemClickCallBack;
        ZrResourcesHelper.LoadTextureToRawImage(Icon, data.LargeIconPath);
        if (disabled)
            MarkClaimed();
    }

    public void MarkClaimed()
    {
        Icon.IsGrey = true;
        Btn.Interactable = false;
        ShowEff(false);
    }

    public void ClickGetContinuousAwards() => _itemClickCallBack?.Invoke(_idx);

    /// <summary>The light behind a prize that is earned.</summary>
    public void ShowEff(bool isShow)
    {
        // The light is made when first needed, so hiding one that was never shown creates nothing.
        // Its scale and position are set only that once.
        if (isShow && _eff == null)
        {
            _eff = LogicUtils.AddSceneObjectChild(
                SceneObject, "BuildOut/Art/Effect100/ef_ui_xingfg.prefab", 1, "ef_ui_xingfg", isSetSizeZero: true)!;
            _eff.Transform.LocalScale = new Vector3(1.5f);
            _eff.Transform.LocalPosition = new Vector3(0, -73, 0);
        }
        _eff?.Active = isShow;
    }
}
