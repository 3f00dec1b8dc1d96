/*
 * Draws goods that fill a page, replacing the base RefreshUI without calling it, so that title,
 * texts, price, contents and button are all drawn by the methods here. One item object serves each
 * goods in turn, so every step must also hide or empty what the present goods lack. Some values
 * arrive as one string and are split here: '#' parts the lines of the description, ';' the
 * button's sprite from its label colour. Purchase and bonuses stay with BaseGoodsItem.
 */
namespace Arvenhold.Client.Shop;

/// <summary>Goods that fill a page. The server places and colours most of what is shown.</summary>
public sealed class DLCGoodsItem : BaseGoodsItem
{
    private const float StrikeHeight = 5;

    private static readonly Color SoldOutLabel = Color.FromBytes(0x8E, 0x8E, 0x8E);

    public RawImage GoodsTitleImage = null!;
    public SceneObject ObjDesc = null!, ResAnchor = null!;
    public Text[] GoodsDesc = [];
    public Text DiscountDesc = null!, LimitTip = null!;
    public UIRect Line = null!;
    public Transform PriceObj = null!;
    public Image[] Price = [];
    public Image BtnImage = null!;
    public ScrollRectCtrl ScrollCtrl = null!;

    public override void RefreshUI()
    {
        bool hasTitlePicture = _goodsInfo.TitleTexPath != GoodsInfo.None;
        // A title picture stands in for the name, so only one of the two is shown.
        GoodsName.SetText(hasTitlePicture ? "" : _goodsInfo.Name);
        BtnBuyLabel.SetText(_goodsInfo.isCanBuyIt ? LangDicMall.buyNow : LangDicMall.alreadyNow);
        ZrResourcesHelper.LoadTextureToRawImage(GoodsImage, _goodsInfo.TexPath, _ => GoodsImage.SetNativeSize());
        // Hidden before anything loads, or the title of the former goods would stay when these
        // have none.
        GoodsTitleImage.SceneObject.Active = false;
        GoodsTitleImage.Transform.LocalPosition = _goodsInfo.TitleTexPos;
        if (hasTitlePicture)
            ZrResourcesHelper.LoadTextureToRawImage(
                GoodsTitleImage, _goodsInfo.TitleTexPath, _ => GoodsTitleImage.SetNativeSize());
        ShowDesc();
        ShowPrice();
        ShowGoodsRes();
        ShowLimitPurchase();
    }

    private static void ShowSprite(Image image, string atlas, string name)
    {
        image.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(atlas, name);
        // Sprites differ in size, so the image has to take its size anew after each change.
        image.SetNativeSize();
    }

    private void ShowDesc()
    {
        // With three labels, "a#b" fills two and hides the parent of the third; lines beyond the
        // last label are dropped. An empty description still splits into one empty line, which is
        // why ObjDesc is switched by the text itself.
        string[] lines = _goodsInfo.Desc.Split('#');
        ObjDesc.Active = _goodsInfo.Desc != "";
        foreach (var (index, label) in GoodsDesc.Index())
        {
            label.SceneObject.Parent!.Active = index < lines.Length;
            label.SetText(lines.ElementAtOrDefault(index) ?? "");
        }

        DiscountDesc.SetText(_goodsInfo.DiscountDesc);
        DiscountDesc.Transform.LocalPosition = _goodsInfo.DiscountDescPos;
        // The line through the text is as wide as the text, so the text has to be set before the
        // width is read.
        Line.SizeDelta = new Vector2(DiscountDesc.PreferredWidth, StrikeHeight);
        Line.SceneObject.Active = _goodsInfo.DiscountDesc != "";
    }

    private void ShowPrice()
    {
        PriceObj.LocalPosition = _goodsInfo.PriceVec;

        // Read from the right, a diamond comes before its amount too, and a currency's sign after it.
        PriceObj.SceneObject.Get<HorizontalLayout>()?.Reverse = ZrLanguage.isRightToLeft && _goodsInfo.CostType != ResType.Money;
        if (_goodsInfo.CostType == ResType.Money)
            ShowSprite(GoodsCostImage, "Number", "CS_" + _goodsInfo.Currency);
        else
            ShowSprite(GoodsCostImage, "ResIcon", $"{_goodsInfo.CostType}_1");

        // Each character gets its own image: "4.99" uses four, the second of them "Num_point", and
        // hides the others. Characters beyond the last image are not shown.
        string digits = _goodsInfo.PriceDigits;
        foreach (var (index, image) in Price.Index())
        {
            image.SceneObject.Active = index < digits.Length;

            // A file's name cannot end in a point.
            if (index < digits.Length)
                ShowSprite(
                    image, "Number", digits[index] == '.' ? "Num_point" : $"Num_{ZrLanguageHelper.PicturedDigit(digits[index])}");
        }
    }

    private void ShowGoodsRes()
    {
        // Cleared before the check below, so that goods which do not show their resources leave
        // the anchor empty, and before ScrollCtrl is sized for the new ones.
        LogicUtils.ClearAllOldContents(ResAnchor.Transform, clearImmedatia: true);
        if (!_goodsInfo.IsShowRes)
            return;
        foreach (var resource in _goodsInfo.ResLst)
            DLCResItem.ShowRes(_goodsInfo, resource, ResAnchor);
        ScrollCtrl.SetConnectSizeDelta();
    }

    /// <summary>
    /// A limit of zero or less shows no tip. BuyBtnParas with at least two parts decides sprite and
    /// colour, even for goods that cannot be bought; with fewer, as when it is empty, isCanBuyIt
    /// chooses between the two defaults.
    /// </summary>
    private void ShowLimitPurchase()
    {
        LimitTip.SetText(
            _goodsInfo.LimitPurchaseCount > 0 ? LangDicMall.limitPurchaseTip.Format(_goodsInfo.LimitPurchaseCount) : "");
        (string sprite, BtnBuyLabel.Color) = _goodsInfo.BuyBtnParas.Split(';') switch
        {
            [var own, var color, ..] => (own, LogicUtils.StringToColor(color, ",")),
            _ when _goodsInfo.isCanBuyIt => ("CommonBtn_G", Color.Black),
            _ => ("CommonBtn_U", SoldOutLabel),
        };
        ShowSprite(BtnImage, "Button", sprite);
    }
}
