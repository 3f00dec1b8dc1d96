namespace Arvenhold.Client.Shop;

/// <summary>
/// Goods that can be had once and for a while, until the next ones come. With bare shelves it counts down to those.
/// </summary>
public sealed class MysteryShopCtrl : BaseHadRefreshShopCtrl
{
    private const int Hour = 3600, Minute = 60;
    private const float SecondsToUnpack = 3;

    public SceneObject TipPanel = null!;
    public Text Tip = null!;

    /// <summary>The goods on the shelves make way for others at the next refresh.</summary>
    private bool _isAwaiting;

    private long NextRefreshTime => long.TryParse(ValueText.Of(_shopData.OtherParam), out long time) ? time : 0;

    public override void CreateGoods(GoodsInfo[] goods)
    {
        base.CreateGoods(goods);
        _isAwaiting = NextRefreshTime > RpcClient.inst.MainServerTime;
        CountAnew();
        RpcClient.inst.RpcWithoutBack("main.logic_mystery_shop.on_enterMystery", null);
    }

    public void BuySuccess(string id)
    {
        ClearOneGoods(id);
        CountAnew();
    }

    // Tasks end while the page is hidden, as it is behind a card's information screen.
    protected override void OnEnabled()
    {
        if (_isAwaiting)
            CountAnew();
    }

    protected override void SetItemPath() => _itemPath = MallScene.Templates + "MysteryShop/MysteryItem.prefab";

    private void CountAnew()
    {
        StopTasks();
        TipPanel.Active = !HasGoods;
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

        // Again and again, since the line may be down just then.
        while (_isAwaiting)
        {
            yield return Wait.Seconds(SecondsToUnpack);
            RequestGoods();
        }
    }
}
