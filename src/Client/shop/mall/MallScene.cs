/*
 * Fetches the list of shops, makes a tab for each and shows the page of the chosen one.
 * LabelClickCallBack, handed to each tab, removes the other pages and has CreateShop open the new
 * one. _shopDatas, _labelBtnList and _allShops share the shop id as key, and ReadCatalogue has to
 * fill the first before a tab is clicked. GetGoodsInfo fetches the goods of one shop and marks
 * them with the bonuses that the catalogue left in _buffDic.
 */
using Arvenhold.Client.Account;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <summary>
/// A row of tabs over the page of one shop. The server says which shops there are; the screen's parameter is the id of the one
/// to open first.
/// </summary>
public sealed class MallScene : ZrBaseScene
{
    public const string Templates = "BuildOut/SceneTemplates/Mall/";

    private const string NoData = "没有商城数据";

    private static MallScene? _instence;

    public SceneObject ShopBtnAnchor = null!, ShopAnchor = null!;
    public ScrollRectCtrl ScrollCtrl = null!;

    /// <summary>The wishing pool's bonuses, by the number of the kind of resource that they raise.</summary>
    private readonly Dictionary<string, (string Percent, string FinishTime)> _buffDic = [];

    /// <summary>
    /// Ordered, so that the tabs follow the server's order in shopDataArr.
    /// </summary>
    private readonly OrderedDictionary<int, ShopData> _shopDatas = [];
    private readonly Dictionary<int, TagBtnCtrl> _labelBtnList = [];
    /// <summary>
    /// Holds only pages that are open; DestroyShop takes them out.
    /// </summary>
    private readonly Dictionary<int, BaseShopCtrl> _allShops = [];
    private int _defaultOpenShop = (int)ShopDefine.TreasureBoxShop;

    public delegate void CallBackGoodsInfo(GoodsInfo[] goods);

    public static MallScene? GetInstance() => _instence.OrNull();

    public override void OnSceneCreated()
    {
        ZrAnalytics.LogEvent("zr_event_open_shop");
        // A parameter that is missing or not a number leaves the treasure box shop as the one to
        // open.
        if (int.TryParse(ValueText.Of(sceneData.objParam), out int wanted))
            _defaultOpenShop = wanted;
        sceneData.objParam = null;
        // Comes after the parameter and so overrules it.
        if (LogicUtils.IsOpenIOSVerifying())
            _defaultOpenShop = (int)ShopDefine.DiamondShop;

        var request = new MessageMap { ["isNeedCard"] = LogicOptions.instance.IsShowMallBuyCard };
        RpcClient.For(this).Rpc("main.logic_mall.on_getShopsInfo", request, OpenCatalogue, Failures.TellAndLog);
    }

    /// <summary>
    /// Answers from the tabs, so it is false for every shop until the catalogue has arrived;
    /// GoToShop then only logs an error. Both look for the shop's own id, not its DefaultShopId.
    /// </summary>
    public bool IsOpenShop(ShopDefine shop) => _labelBtnList.ContainsKey((int)shop);

    public void GoToShop(ShopDefine shop)
    {
        if (_labelBtnList.TryGetValue((int)shop, out var tab))
            tab.OnClick();
        else
            Log.Error($"没有这个商店，商店Id:{(int)shop}");
    }

    /// <summary>
    /// Only the newest request is answered, since one page is open at a time. After an error the callback does not run.
    /// </summary>
    public void GetGoodsInfo(int shopId, CallBackGoodsInfo? callback)
    {
        var request = new MessageMap { ["shopId"] = shopId, ["currency"] = PurchaseManager.inst.GetCurrency() };
        RpcClient.For(this).Newest().Rpc("main.logic_mall.on_getGoodsInfo", request, OnReply, Failures.TellAndLog);

        void OnReply(object? data)
        {
            var reply = new RecordReader(data);
            if (data != null && !reply.Has("goodsInfo"))
                Log.Error(NoData);
            HandOnExtras(reply); // They change with a paid refresh and at midnight.
            // A null reply still runs the callback, with an empty array. OtherParam is brought up
            // to date first, so the callback can rely on it.
            callback?.Invoke(
                data == null ? [] : AnalysisGoodsInfo(reply["goodsInfo"], reply.List("buyIdArr").ConvertAll(ValueText.Of)));
        }
    }

    public GoodsInfo[] AnalysisGoodsInfo(object? rst, List<string> buyIdList)
    {
        // Anything but a list gives an empty array, while one record that GoodsInfo.Read refuses
        // fails the whole batch.
        GoodsInfo[] all = [.. (rst as List<object?> ?? []).Select(record => GoodsInfo.Read(new RecordReader(record)))];
        foreach (var goods in all)
        {
            // True means not bought yet: with "7" in buyIdList, goods "7" get false and goods "8"
            // get true. It is set whether or not the goods have a FirstChargeAward.
            goods.HadFirstCharge = !buyIdList.Contains(goods.Id);
            // Goods without a matching bonus keep None in both fields.
            if (_buffDic.TryGetValue(BuffKeyOf(goods), out var buff))
                (goods.LuckyPoolBuffPersent, goods.LuckyPoolBuffFinishTime) = buff;
        }
        return all;
    }

    /// <summary>The bonus on such goods is used up.</summary>
    public void ForgetBuff(GoodsInfo goods) => _buffDic.Remove(BuffKeyOf(goods));

    protected override void OnAwake() => _instence = this;

    protected override void OnDestroyed()
    {
        // A newer scene may have registered itself before this one is destroyed, and its reference
        // must survive.
        if (ReferenceEquals(_instence, this))
            _instence = null;
    }

    /// <summary>
    /// Only goods of exactly one resource can match a bonus by its kind, so a single item of kind 3
    /// gives "3". Bundles and goods without resources share the key "-1".
    /// </summary>
    private static string BuffKeyOf(GoodsInfo goods) => goods.ResLst is [var only] ? ValueText.Of((int)only.boxResType) : "-1";

    private void OpenCatalogue(object? data)
    {
        if (data == null)
        {
            Log.Error(NoData);
            return;
        }

        ReadCatalogue(new RecordReader(data));
        foreach (var shop in _shopDatas.Values)
        {
            // Compares the default id, so that a shop with id 100 and default id 10 opens when 10
            // is asked for. If no shop matches, no page opens until a tab is pressed.
            bool isFirst = shop.DefaultShopId == _defaultOpenShop;
            var tab = _labelBtnList[shop.ShopId] = TagBtnCtrl.GetTagBtn(ShopBtnAnchor);
            tab.SceneObject.Name = $"Tab{shop.ShopId}";
            tab.Init(ValueText.Of(shop.ShopId), shop.ShopName, shop.ShopIcon, isFirst, LabelClickCallBack, shop.RedPointInfo);
            // Clicked only after Init has given the tab its callback and the tab is in
            // _labelBtnList.
            if (isFirst)
                tab.OnClick();
        }
        ScrollCtrl.SetConnectSizeDelta();
    }

    private void ReadCatalogue(RecordReader reply)
    {
        // Bonuses are optional: a value that is not a list counts as none.
        foreach (var buff in Records(reply["buffInfoArr"] as List<object?> ?? []))
            _buffDic[buff.Text("type")] = (buff.Text("persent"), buff.Text("finishTime"));
        foreach (var shop in Records(reply.List("shopDataArr")).Select(ShopData.Read))
            _shopDatas[shop.ShopId] = shop;
        // Needs the shops read above, as does HandOnExtras: both write into _shopDatas and skip an
        // id that is not there.
        foreach (var refresh in Records(reply.List("refreshInfoArr")))
            _shopDatas.GetValueOrDefault(refresh.Int("shop_id"))?.refreshResInfo = refresh.Text("res_count");
        HandOnExtras(reply);

        static IEnumerable<RecordReader> Records(List<object?> list) => list.Select(record => new RecordReader(record));
    }

    private void HandOnExtras(RecordReader reply)
    {
        HandOn("mysteryNextRefreshTime", ShopDefine.MysteryShop);
        HandOn("raceBoxExtraData", ShopDefine.RaceBoxShop);

        void HandOn(string key, ShopDefine shop)
        {
            // A reply without the key leaves the earlier value in place.
            if (reply.Has(key))
                _shopDatas.GetValueOrDefault((int)shop)?.OtherParam = reply[key];
        }
    }

    private void LabelClickCallBack(string select)
    {
        // The text is the shop id that OpenCatalogue passed to Init, so it parses back to a key of
        // _shopDatas.
        int chosen = int.Parse(select);
        foreach (var (shopId, tab) in _labelBtnList.Where(entry => entry.Key != chosen))
        {
            tab.Deselect();
            DestroyShop(shopId);
        }
        CreateShop(chosen);
    }

    private void CreateShop(int shopId)
    {
        // Pressing the tab of an open page does not build a second one. When ShowShop returns null
        // nothing is stored, so a later press tries again.
        if (!_shopDatas.TryGetValue(shopId, out var shop))
            Log.Error("商店信息错误");
        else if (!_allShops.ContainsKey(shopId)
            && BaseShopCtrl.ShowShop(shop, ShopAnchor, Templates + shop.TemplatePath) is { } page)
            _allShops[shopId] = page;
    }

    private void DestroyShop(int shopId)
    {
        // Does nothing for a shop without an open page, so LabelClickCallBack can call it for each
        // of the other tabs.
        if (_allShops.Remove(shopId, out var page))
            page.Hide();
    }
}
