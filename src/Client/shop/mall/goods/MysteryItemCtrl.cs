/*
 * Adds the end of a sale to a goods item. RefreshUI and OnEnabled start a countdown against the
 * server's clock, and once it has run out isOutTime blocks OnClickBuy and the button turns grey.
 */
namespace Arvenhold.Client.Shop;

/// <summary>Goods whose sale ends: the item counts down to that, and leaves its page once it is bought.</summary>
public sealed class MysteryItemCtrl : BaseGoodsItem
{
    /// <summary>
    /// The urgent colour begins at 599 seconds, which is 9:59; 600 is still calm.
    /// </summary>
    private const int LastCallSeconds = 599;

    public Text CountDown = null!;
    public SceneObject NewTag = null!;
    public Color CalmColor, UrgentColor;

    private bool isOutTime;

    public override void RefreshUI()
    {
        base.RefreshUI();
        NewTag.Active = _goodsInfo.IsNew;
        isOutTime = false;
        StartTask(CountSaleDown());
    }

    public override void OnClickBuy()
    {
        if (!isOutTime)
            base.OnClickBuy();
    }

    protected override void OnBought()
    {
        base.OnBought();
        (_ShopCtrl as MysteryShopCtrl)?.BuySuccess(_goodsInfo.Id);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The item can be enabled before Init has given it goods; RefreshUI starts the countdown
        // then.
        if (_goodsInfo != null)
            StartTask(CountSaleDown());
    }

    private IEnumerator CountSaleDown()
    {
        // Zero still belongs to the sale, so it is shown for a second before the sale ends.
        while (_goodsInfo.finishTime - RpcClient.inst.MainServerTime is >= 0 and var left)
        {
            CountDown.Color = left <= LastCallSeconds ? UrgentColor : CalmColor;
            CountDown.SetText(ZrUtilTime.CovertToNumberTime((int)left));
            yield return Wait.Seconds(1);
        }

        isOutTime = true;
        CountDown.Color = UrgentColor;
        CountDown.SetText(LangDicMall.outOfTime);
        LogicUtils.SetUI2Gray(BtnBuy, true);
    }
}
