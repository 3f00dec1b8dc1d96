/*
 * Shows one of the shop's large goods at a time and moves between them by index. CreateGoods
 * stores the list and shows the current place, and Turn steps through it, both by way of Show,
 * which fills the single item and marks the dot.
 */
namespace Arvenhold.Client.Shop;

/// <summary>Large goods, one at a time, in a ring that the two arrows turn.</summary>
public sealed class DLCShopCtrl : BaseShopCtrl
{
    public SceneObject GoodsContaianer = null!;
    public MiniIconCtrl MiniIcon = null!;

    /// <summary>The arrows and the dots, which a single item does not need.</summary>
    public SceneObject Paging = null!;

    private GoodsInfo[] _goodsInfos = [];
    private BaseGoodsItem? _goodsItem;
    private int _curNode;

    public override void CreateGoods(GoodsInfo[] goods)
    {
        _goodsInfos = goods;
        Paging.Active = goods.Length > 1;
        if (goods.Length == 0)
        {
            Log.Error($"商店：（{GetShopId()}）没有配置商品");
            return;
        }

        MiniIcon.Clear();
        MiniIcon.ShowMiniIcon(goods.Length);
        // The list may have become shorter: place 4 in a list of 3 becomes 2.
        Show(Math.Min(_curNode, goods.Length - 1), lasNode: 0);
    }

    /// <summary>
    /// Asks for the goods again; _curNode is kept, so the page stays at its place.
    /// </summary>
    public void OnPurchaseGoods() => Init(_shopData);

    public void OnClickLast() => Turn(-1);

    public void OnClickNext() => Turn(1);

    private void Turn(int step)
    {
        // Adding the length keeps the index from going negative: of 3 goods, a step back from 0
        // gives (0 - 1 + 3) % 3 = 2.
        if (_goodsInfos.Length > 0)
            Show((_curNode + step + _goodsInfos.Length) % _goodsInfos.Length, _curNode);
    }

    private void Show(int node, int lasNode)
    {
        _curNode = node;
        // The refresh stands before the creation, so that a new item, which ShowGoods has already
        // filled, is not filled twice.
        _goodsItem?.RefreshData(_goodsInfos[node], this, OnPurchaseGoods);
        _goodsItem ??= BaseGoodsItem.ShowGoods(
            GoodsContaianer, _goodsInfos[node], this, MallScene.Templates + "DLCShop/DLCItem.prefab", OnPurchaseGoods);
        MiniIcon.SetMiniIconShow(lasNode, node);
    }
}
