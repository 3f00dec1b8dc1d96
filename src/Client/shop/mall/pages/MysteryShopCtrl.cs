namespace Arvenhold.Client.Shop;

/// <summary>
/// Goods that can be had once and for a while, until the next ones come. With bare shelves it counts down to those.
/// </summary>
public sealed class MysteryShopCtrl : BaseHadRefreshShopCtrl
{
    private const int Hour = 3600, Minute = 60;

    public SceneObject TipPanel = null!;
    public Text Tip = null!;

    private long NextRefreshTime => long.TryParse(ValueText.Of(_shopData.OtherParam), out long time) ? time : 0;

    public override void CreateGoods(GoodsInfo[] goods)
    {
        StopTasks();
        TipPanel.Active = goods.Length == 0;
        if (TipPanel.Active)
            StartTask(CountDown());
        base.CreateGoods(goods);
        RpcClient.inst.RpcWithoutBack("main.logic_mystery_shop.on_enterMystery", null);
    }

    public void BuySuccess(string id)
    {
        ClearOneGoods(id);
        if (!HasGoods)
            RequestGoods();
    }

    // Tasks end while the page is hidden, as it is behind another screen.
    protected override void OnEnabled()
    {
        if (TipPanel.Active)
            StartTask(CountDown());
    }

    protected override void SetItemPath() => _itemPath = MallScene.Templates + "MysteryShop/MysteryItem.prefab";

    private IEnumerator CountDown()
    {
        while (NextRefreshTime - RpcClient.inst.MainServerTime is > 0 and var left)
        {
            Tip.SetText(LangDicMall.mysteryEmptyTip.Format(left / Hour, left % Hour / Minute));
            yield return Wait.Seconds(1);
        }
        TipPanel.Active = false;
    }
}
