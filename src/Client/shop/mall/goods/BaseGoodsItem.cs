/*
 * Shows one goods of a shop page and sends off its purchase. ShowGoods makes the object and calls
 * Init, which stores the goods, page and callback before ShowBuff and RefreshUI read them.
 * RefreshData clears the item and runs Init again, so one object can serve other goods in turn. A
 * click goes through OnClickBuy to PurchaseManager, and a success comes back in OnBought, which
 * ends the bonus of a first purchase or else calls the page's callback. Derived items override
 * these steps to change the look or add conditions.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shop;

/// <summary>One goods on a shelf: its picture, name, count and price, and the button that buys it.</summary>
public partial class BaseGoodsItem : Component
{
    /// <summary>
    /// Paths below the item, with the size each part gets while IsOpenIOSVerifying holds. A part
    /// that the template lacks is passed over.
    /// </summary>
    private static readonly (string Part, Vector2 Size)[] SizesInReview =
        [("BG/BG", new(220, 450)), ("BG/BG2", new(230, 450)), ("BtnBuy", new(230, 85))];

    public Text GoodsName = null!, BtnBuyLabel = null!;
    public RawImage GoodsImage = null!;
    public Image GoodsCostImage = null!;
    public SceneObject BtnBuy = null!;

    // Large goods have none of these.
    public Text? GoodsCount, GoodsCostNum, SupplyDayCount;
    public SceneObject? CardParent, Calendar;

    protected GoodsInfo _goodsInfo = null!;
    protected BaseShopCtrl _ShopCtrl = null!;

    private ZrCallBackVoid? _successCallBack;

    public static BaseGoodsItem ShowGoods(
        SceneObject parent, GoodsInfo goodsInfo, BaseShopCtrl shopCtrl, string goodsItemPath, ZrCallBackVoid? success)
    {
        var item = LogicUtils.AddChild<BaseGoodsItem>(parent, goodsItemPath)!;
        item.Init(goodsInfo, shopCtrl, success);
        return item;
    }

    public void Init(GoodsInfo goodsInfo, BaseShopCtrl shopCtrl, ZrCallBackVoid? success)
    {
        _goodsInfo = goodsInfo;
        _ShopCtrl = shopCtrl;
        _successCallBack = success;
        ShowBuff(goodsInfo);
        RefreshUI();
        if (!LogicUtils.IsOpenIOSVerifying() || SceneObject.Child("BG") == null)
            return;
        foreach (var (part, size) in SizesInReview)
            SceneObject.Child(part)?.Rect!.SizeDelta = size;
    }

    /// <summary>Shows other goods, and nothing of the former ones.</summary>
    public void RefreshData(GoodsInfo goodsInfo, BaseShopCtrl shopCtrl, ZrCallBackVoid? success)
    {
        ClearItem();
        Init(goodsInfo, shopCtrl, success);
    }

    public void ClearItem()
    {
        // Derived items start tasks in RefreshUI, so the old ones have to end here, or two
        // countdowns would write to the same label.
        StopTasks();
        if (CardParent != null)
            LogicUtils.ClearAllOldContents(CardParent.Transform);
        ClearBuff();
    }

    public virtual void RefreshUI()
    {
        // Goods without resources give null here, which empties the count and hides the calendar.
        var first = _goodsInfo.ResLst.FirstOrDefault();
        LoadRes();
        GoodsName.SetText(_goodsInfo.Name);
        GoodsCount?.SetText(first == null ? "" : ValueText.Of(first.count));
        ShowCost();

        Calendar?.Active = first?.boxResType == ResType.Supplies;
        if (first?.boxResType == ResType.Supplies)
            SupplyDayCount?.SetText($"{_goodsInfo.SupplyHadDayCount}<size=25>{LangDicResBox.day.value}</size>");
    }

    public virtual void OnClickBuy()
    {
        // The grey button still takes clicks, and goods that cannot be bought get a message in
        // place of a request.
        if (_goodsInfo.isCanBuyIt)
        {
            // The refusal may arrive after the page is destroyed; OrNull then drops it.
            PurchaseManager.inst.RequestBuyGoods(
                _goodsInfo, _ShopCtrl.GetShopId(), OnBought, () => _ShopCtrl.OrNull()?.OnRefused(),
                _ShopCtrl.GetResTargetPos(), MallScene.GetInstance()?.Transform);
        }
        else
            AlertManager.ShowMini(LangDicMall.alreadyNow.value);
    }

    public void OnClickGoodsPic()
    {
        // The goods' own description comes first, then that of their first resource. If both are
        // empty no box opens.
        string? words = _goodsInfo.Desc != "" ? _goodsInfo.Desc : _goodsInfo.ResLst.FirstOrDefault()?.resDesc;
        if (string.IsNullOrEmpty(words))
            return;
        // The box is shifted by three tenths of the picture's height: 60 for a picture 200 high.
        AutoSizeTipBoxCtrl.GetAutoSizeTipBox()
            .Show(GoodsImage.Rect, "", words, null, PosType.Top, new Vector2(0, 0.3f * GoodsImage.Rect.Height),
                useSelectable: true);
    }

    /// <summary>
    /// ShowBuff offers the double only while HadFirstCharge is true, so clearing it keeps the
    /// double from coming back for these goods. A wish's bonus stays on show, but the mall is told
    /// to forget it.
    /// </summary>
    protected virtual void OnBought()
    {
        // A wish's bonus may have hidden the double, but has not put it off.
        _goodsInfo.HadFirstCharge = false;
        if (_isInShowLuckyPoolBuff)
            MallScene.GetInstance()?.ForgetBuff(_goodsInfo);
        if (_isShowFirstChargeBuff)
            BuyFinish();
        else
            _successCallBack?.Invoke();
    }

    protected override void OnAwake()
    {
        BtnBuy.Tag = "MarkObject";
        BtnBuyLabel.Value = "";
    }

    /// <summary>
    /// A price of 10 becomes "10 Q点" for QPoint; the other known currencies have their sign before
    /// the number. An unknown one is logged and gives an empty text.
    /// </summary>
    private static string MoneyText(string currency, string price)
    {
        switch (currency)
        {
            case "QPoint":
                return $"{price} Q点";
            case "CNY" or "USD" or "IRR" or "Toman":
                return $"{LogicUtils.GetCurrencySymbol(currency)} {price}";
            default:
                Log.Error("货币显示错误：" + currency);
                return "";
        }
    }

    private void ShowCost()
    {
        bool isMoney = _goodsInfo.CostType == ResType.Money;
        GoodsCostImage.SceneObject.Active = !isMoney;
        // The sprite is named after the kind of resource, such as "Diamond_0".
        if (!isMoney)
            GoodsCostImage.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("ResIcon", $"{_goodsInfo.CostType}_0");
        GoodsCostNum?.SetText(isMoney ? MoneyText(_goodsInfo.Currency, _goodsInfo.PriceDigits) : _goodsInfo.PriceDigits);
        LogicUtils.SetUI2Gray(BtnBuy, !_goodsInfo.isCanBuyIt);
    }

    private void LoadRes()
    {
        // Hidden first, because a lone card or title is drawn under CardParent and must not have
        // the former picture beside it. Goods with two or more resources match neither pattern and
        // use a picture.
        GoodsImage.SceneObject.Active = false;
        if (_goodsInfo.ResLst is [{ boxResType: ResType.Card, cardInfo: { } card }])
            CardIconForUICtrl.ShowCard(card, CardParent!.Transform, corpsType: CorpsType.Default);
        else if (_goodsInfo.ResLst is [{ boxResType: ResType.Title } title])
            PlayerTitleCtrl.GetTitle(CardParent!, PlayerTitleData.OfReward(title.Id, title));
        else
            ZrResourcesHelper.LoadTextureToRawImage(GoodsImage, PicturePath(), _ => GoodsImage.SetNativeSize());
    }

    /// <summary>
    /// The order of the cases matters: a lone box without a picture would also match the second
    /// one. Lone supplies with the id 5 give "ResIcon/Res_256/Supplies_5.png", while gold, diamonds
    /// and sets of several resources use TexPath as it stands.
    /// </summary>
    private string PicturePath() => _goodsInfo switch
    {
        { TexPath: GoodsInfo.None, ResLst: [{ boxResType: ResType.Box } box] } => box.LargeIconPath,
        { TexPath: GoodsInfo.None, ResLst: [{ boxResType: not (ResType.Gold or ResType.Diamond) } only] } =>
            $"ResIcon/Res_256/{only.boxResType}_{only.Id}.png",
        _ => _goodsInfo.TexPath,
    };
}
