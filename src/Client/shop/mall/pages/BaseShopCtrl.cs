using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <summary>The page of one shop. Which kind it is follows from the template that the server names.</summary>
public class BaseShopCtrl : Component
{
    protected const string MallBoxPath = MallScene.Templates + "TreasureBoxShop/MallBox.prefab";

    protected ShopData _shopData = null!;

    private TipNpcCtrl? _tipNpc;

    /// <summary>None for a template that this version lacks.</summary>
    public static BaseShopCtrl? ShowShop(ShopData shopData, SceneObject parent, string shopItemPath)
    {
        var page = LogicUtils.AddChild<BaseShopCtrl>(parent, shopItemPath, isSetSizeZero: true);
        page?.Init(shopData);
        return page;
    }

    public virtual void Init(ShopData shopData)
    {
        _shopData = shopData;
        RequestGoods();
        ZrUIAnimationUtil.GetInstance().PlayDialogShowAnimation(SceneObject, ShowTipNpc);
    }

    public virtual void CreateGoods(GoodsInfo[] goods)
    {
    }

    /// <summary>The server has refused a purchase, perhaps because the goods were yesterday's.</summary>
    public virtual void OnRefused()
    {
    }

    /// <summary>Where bought resources fly to, by their kind.</summary>
    public virtual Dictionary<ResType, Vector3> GetResTargetPos() => [];

    public int GetShopId() => _shopData.ShopId;

    public void Hide()
    {
        HideNpc();
        SceneObject.Destroy();
    }

    public void ShowTipNpc()
    {
        if (this == null || _shopData.NpcTip == TipNpcCtrl.NoNpc)
            return;
        RemoveNpc();
        _tipNpc = TipNpcCtrl.GetTipNpc(ZrBaseApp.inst!.defaultPanel);
        _tipNpc.Transform.LocalPosition = new Vector3((_tipNpc.NpcRect.Size - ZrBaseApp.inst.canvasSize) / 2, 0);
        _tipNpc.Show(_shopData.NpcTip, _shopData.AutoHide);
    }

    public void HideNpc()
    {
        StopTasks();
        RemoveNpc();
    }

    protected void RequestGoods() =>
        MallScene.GetInstance()?.GetGoodsInfo(GetShopId(), goods => this.OrNull()?.CreateGoods(goods));

    protected override void OnDestroyed() => RemoveNpc();

    private void RemoveNpc() => _tipNpc.OrNull()?.SceneObject.Destroy();
}
