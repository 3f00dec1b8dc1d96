/*
 * Makes one entry for a resource of large goods: ShowRes adds it under the given anchor, and Init
 * writes name, count and icon and applies the style that the goods carry.
 */
namespace Arvenhold.Client.Shop;

/// <summary>One of the things that large goods hold.</summary>
public sealed class DLCResItem : Component
{
    private const float IconWidth = 100;

    public Image BG = null!, Light = null!;
    public RawImage ResRawImage = null!;
    public Text ResName = null!, ResDesc = null!;

    public static DLCResItem ShowRes(GoodsInfo goodsInfo, ResData resData, SceneObject parent)
    {
        var item =
            LogicUtils.AddChild<DLCResItem>(parent, MallScene.Templates + "DLCShop/DLCResItem.prefab", isSetSizeZero: true)!;
        item.Init(goodsInfo, resData);
        return item;
    }

    public void Init(GoodsInfo goodsInfo, ResData resData)
    {
        Light.Color = goodsInfo.ResColor;
        ResName.SetText(resData.resName);
        // A count is written only from two upwards.
        ResDesc.SetText(resData.count >= 2 ? ValueText.Of(resData.count) : "");
        ShowItemInfo(goodsInfo.ResItemParas);
        ShowResIcon(resData);
    }

    private void ShowResIcon(ResData resData) => ZrResourcesHelper.LoadTextureToRawImage(ResRawImage, resData.LargeIconPath, _ =>
    {
        // The native size comes first because the scale is worked out from it: 200 by 80 is halved
        // to 100 by 40, which keeps the proportions. Max prevents a division by zero width.
        ResRawImage.SetNativeSize();
        ResRawImage.Rect.SizeDelta *= IconWidth / Math.Max(1, ResRawImage.Rect.Width);
    });

    private void ShowItemInfo(string style)
    {
        // A style with fewer than four parts is ignored as a whole, and the template's look
        // remains.
        if (style.Split(';') is not [var background, var light, var nameColor, var countColor, ..])
            return;
        BG.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("Mall", background);
        Light.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("Mall", light);
        ResName.Color = LogicUtils.StringToColor(nameColor, ",");
        ResDesc.Color = LogicUtils.StringToColor(countColor, ",");
    }
}
