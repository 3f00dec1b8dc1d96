namespace Arvenhold.Client.Shop;

/// <summary>Goods that can be had once and for a while. With bare shelves it counts down to the next ones.</summary>
public sealed class MysteryShopCtrl : BaseHadRefreshShopCtrl
{
    private const int Hour = 3600, Minute = 60;

    public SceneObject TipPanel = null!;
    public Text Tip = null!;

    private long NextRefreshTime => long.TryParse(ValueText.Of(_shopData.OtherParam), out long time) ? time : 0;

    public override void CreateGoods(GoodsInfo[] goods)
    {
        base.CreateGoods(goods);
        ShowTipIfBare();
        RpcClient.inst.RpcWithoutBack("main.logic_mystery_shop.on_enterMystery", null);
    }

    public void BuySuccess(string id)
    {
        ClearOneGoods(id);
        ShowTipIfBare();
    }

    // Tasks end while the page is hidden, as it is behind a card's information screen.
    protected override void OnEnabled()
    {
        if (TipPanel.Active)
            StartTask(CountDown());
    }

    protected override void SetItemPath() => _itemPath = MallScene.Templates + "MysteryShop/MysteryItem.prefab";

    private void ShowTipIfBare()
    {
        StopTasks();
        TipPanel.Active = !HasGoods;
        if (!HasGoods)
            StartTask(CountDown());
    }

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
