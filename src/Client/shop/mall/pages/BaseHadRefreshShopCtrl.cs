/*
 * Fills a page with goods items and lets the player pay to replace them. Init reads the price of a
 * refresh and then asks for goods, which arrive in CreateGoods. Items on show are in _goodsDic
 * under their goods' id; a cleared one moves, hidden, to _goodsHideQueue, from which CreateGoods
 * takes it before it makes a new one. A paid refresh, a refusal and the purchase of limited goods
 * each ask for the goods again.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shop;

/// <summary>A page whose goods can be replaced for diamonds. It keeps the items that it has made, and uses them again.</summary>
public abstract class BaseHadRefreshShopCtrl : BaseShopCtrl
{
    /// <summary>Shown only where the shop has a price for a refresh.</summary>
    public SceneObject RefreshBtn = null!;

    public Text RefreshResCount = null!;
    public Image RefreshResIcon = null!;
    public SceneObject Contaianer = null!;
    public ScrollRectCtrl ScrollCtrl = null!;

    protected string _itemPath = "";

    private readonly OrderedDictionary<string, BaseGoodsItem> _goodsDic = [];
    private readonly Queue<BaseGoodsItem> _goodsHideQueue = [];
    private ResCommonData? refreshNeedRes;

    public override void Init(ShopData shopData)
    {
        // Expects three parts, kind, id and count, with numbers for the first and last: "3,7,50"
        // means a price of 50. Anything else leaves refreshNeedRes null, and the button stays
        // hidden.
        if (shopData.refreshResInfo?.Split(',') is [var type, var id, var count] && int.TryParse(type, out int kind)
            && int.TryParse(count, out int price))
        {
            refreshNeedRes = new ResCommonData { resType = (ResType)kind, id = id, num = price };
            RefreshResCount.SetText(count);
            ZrResourcesHelper.LoadSpriteToImage(RefreshResIcon, "ResIcon", $"{refreshNeedRes.resType}_0");
        }
        RefreshBtn.Active = refreshNeedRes != null;
        // Must come before the base Init, which requests the goods, as CreateGoods needs the path
        // for new items.
        SetItemPath();
        base.Init(shopData);
    }

    public override void CreateGoods(GoodsInfo[] goods)
    {
        // Sends the items on show to the queue first, so that they can be used below. With 6 on
        // show and 4 new goods, 4 are filled again and 2 stay hidden.
        ClearAllGoods();
        foreach (var each in goods)
        {
            // It may have been the last that this player can have.
            ZrCallBackVoid? onBought = each.LimitPurchaseCount > 0 ? Restock : null;
            if (_goodsHideQueue.TryDequeue(out var item))
            {
                item.SceneObject.Active = true;
                // Without this a reused item would keep its old place, and the order would differ
                // from that of the goods.
                item.Transform.SetAsLastSibling();
                item.RefreshData(each, this, onBought);
            }
            _goodsDic[each.Id] = item ?? BaseGoodsItem.ShowGoods(Contaianer, each, this, _itemPath, onBought);
        }
        ScrollCtrl.SetConnectSizeDelta();
    }

    public override void OnRefused() => RequestGoods();

    public void ClearOneGoods(string id)
    {
        if (!_goodsDic.Remove(id, out var item))
            return;
        item.ClearItem();
        item.SceneObject.Active = false;
        _goodsHideQueue.Enqueue(item);
    }

    /// <summary>
    /// ToList copies the ids, because ClearOneGoods removes entries from the dictionary during the
    /// walk.
    /// </summary>
    public void ClearAllGoods() => _goodsDic.Keys.ToList().ForEach(ClearOneGoods);

    /// <summary>A refresh is paid in diamonds, whatever kind its icon shows.</summary>
    public void OnClickRefreshGoods()
    {
        if (refreshNeedRes is not { num: var price })
            return;
        // This check spares a request that the local balance already rules out; the server can
        // still answer "0", which gives the same message.
        if (Player.LocalPlayer.UserDiamond < price)
            TellOfLack();
        else
        {
            var request = new MessageMap { ["shopId"] = GetShopId() };
            RpcClient.For(this).Once(outlastsDoubleClick: true)
                .RpcWait("main.logic_mall.on_refreshShopGoods", request, OnReply, Failures.TellAndLog);
        }

        void OnReply(object? reply)
        {
            if (ValueText.Of(reply) == "0")
                TellOfLack();
            // Only "1" means that the refresh took place; after any other answer goods and balance
            // stay as they are.
            if (ValueText.Of(reply) != "1")
                return;
            Restock();
            // Takes off the price read at the click and then has the change shown.
            Player.LocalPlayer.model.Diamond -= price;
            Player.ShowLocalChange();
        }

        static void TellOfLack() => AlertManager.ShowMini(LangDicCommon.diamongdNotEnough.value);
    }

    /// <summary>Names the template of this page's items.</summary>
    protected abstract void SetItemPath();

    protected bool HasGoods => _goodsDic.Count > 0;

    private void Restock()
    {
        ClearAllGoods();
        RequestGoods();
    }
}
