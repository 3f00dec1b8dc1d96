/*
 * Fills a scrolling grid with one item per goods entry and keeps each item in a list, because
 * every one is handed HideAllItemBuff, which calls BuyFinish on the whole list and not only on the
 * item that was bought.
 */
using Arvenhold.Client.Account;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shop;

/// <summary>A page of plain goods that stay as they are, such as gold and diamonds.</summary>
public sealed class GoldShopCtrl : BaseShopCtrl
{
    private static readonly Vector2 CellInReview = new(250, 640);

    public ScrollRectCtrl ScrollRect = null!;
    public GridLayout GoodsContaianer = null!;

    /// <summary>Hidden, until the publisher's script shows it.</summary>
    public SceneObject BtnMoxiMorePay = null!;

    private readonly List<BaseGoodsItem> _itemList = [];

    public override void CreateGoods(GoodsInfo[] goods)
    {
        foreach (var each in goods)
            _itemList.Add(BaseGoodsItem.ShowGoods(GoodsContaianer.SceneObject, each, this, MallBoxPath, HideAllItemBuff));
        // Runs after the loop, so that the scroll area is measured with the new items already in
        // the grid.
        ScrollRect.SetConnectSizeDelta();
    }

    public void HideAllItemBuff() => _itemList.ForEach(item => item.BuyFinish());

    public void OnCLickMoxiMorePay()
    {
        var player = Player.ForceGetLocalPlayer();
        ZrMoxiSdk.morePay(player.VsID, player.PlayerID, player.User3rdID);
    }

    protected override void OnAwake()
    {
        BtnMoxiMorePay.Active = false;
        if (LogicUtils.IsOpenIOSVerifying())
            GoodsContaianer.CellSize = CellInReview;
    }
}
