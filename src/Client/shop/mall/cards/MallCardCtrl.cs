/*
 * Builds one card with its price from a template and keeps it in step with its goods. GetMallCard
 * makes the object and runs InitMallCard, which writes the price, makes the card picture once and
 * leaves the parts that change to RefreshMallCard. State is set from outside, and a change of it
 * shows only after SetOwnLockTip has run.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Shop;

/// <summary>A card with its price, for a scripted card shop. That shop gives it its state, and listens to its button.</summary>
public sealed class MallCardCtrl : Component
{
    private const int BuyingGuide = 3, GuidesCard = 10001;

    public SceneObject CardParent = null!, GoldRes = null!, CardLock = null!, CardNotGet = null!, BuyBtn = null!;
    public Text GoldText = null!, BuyLabel = null!;
    public CardActiveState State;

    private CardIconForUICtrl? _cardIcon;

    public enum CardActiveState { None, Own, NotOwn, Locked }

    public GoodsInfo Goods { get; private set; } = null!;

    public ZrCallBackobject? BuySuccessCallBack { get; private set; }

    public static MallCardCtrl GetMallCard(
        SceneObject parent, CardBaseModel cm, GoodsInfo goodsInfo, ZrCallBackobject? buySuccessCallBack)
    {
        var item = LogicUtils.AddChild<MallCardCtrl>(parent, MallScene.Templates + "MallCard.prefab")!;
        item.Transform.LocalPosition = Vector3.One;
        item.BuySuccessCallBack = buySuccessCallBack;
        item.InitMallCard(cm, goodsInfo);
        return item;
    }

    public void InitMallCard(CardBaseModel cm, GoodsInfo goodsInfo)
    {
        // A price of zero leaves the text and its icon as the template has them.
        if (goodsInfo.Price != 0)
        {
            GoldText.SetText(goodsInfo.PriceDigits);
            GoldRes.Active = true;
        }
        _cardIcon ??= CardIconForUICtrl.ShowCard(cm, CardParent.Transform, corpsType: CorpsType.Mall).Get<CardIconForUICtrl>();
        RefreshMallCard(cm, goodsInfo);
        if (cm.CardId == GuidesCard && GuideSystem.GetInstance() is { CurrentGuideId: BuyingGuide, CurrentGuideStep: 1 or 2 })
            BuyBtn.Tag = "MarkObject";
        showStaticLabelText();
    }

    /// <summary>
    /// Needs the picture that InitMallCard makes, so it cannot come first. It does not touch the
    /// price text.
    /// </summary>
    public void RefreshMallCard(CardBaseModel cm, GoodsInfo goodsInfo)
    {
        Goods = goodsInfo;
        _cardIcon!.RefreshData(cm);
        _cardIcon.TypeOfCorps = CorpsType.Mall;
        SetOwnLockTip();
    }

    /// <summary>
    /// Locked and NotOwn each show their own mark and grey the card; None and Own show neither and
    /// leave it in colour.
    /// </summary>
    public void SetOwnLockTip()
    {
        CardLock.Active = State == CardActiveState.Locked;
        CardNotGet.Active = State == CardActiveState.NotOwn;
        _cardIcon?.SetCardGray(CardLock.Active || CardNotGet.Active);
    }

    public void showStaticLabelText() => BuyLabel.SetText(LangDicMall.buy);
}
