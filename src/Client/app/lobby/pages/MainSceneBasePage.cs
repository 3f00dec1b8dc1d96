namespace Arvenhold.Client.Shell;

/// <summary>A page of the lobby: a background in layers, with the server's items standing on it.</summary>
public class MainSceneBasePage : Component
{
    public const string LastPageKey = "lastPage";

    private const string TournamentBattle = "14";

    public MainSceneBGCtrl BGCtrl = null!;
    public SceneObject ItemParent = null!;

    /// <summary>The items stand in the place of a column of buttons, which is at the other side in Persian and Arabic.</summary>
    public bool ItemsChangeSides;

    /// <summary>The item that wears the brass plate: the one thing to press on this page.</summary>
    public MainSceneItemType FeaturedItem;

    private readonly List<MainSceneItemClickCtrl> _itemList = [];
    private MainScenePageData? _currentData;
    private ZrCallBackobject? _itemClickCallBack;
    private SceneObject? _eff;

    public IReadOnlyList<MainSceneItemClickCtrl> Items => _itemList;

    /// <summary>False while the page still asks the server for what it shows.</summary>
    public virtual bool HasPicture => true;

    public static MainSceneBasePage CreatePage(SceneObject parent, string path)
    {
        var page = LogicUtils.AddChild<MainSceneBasePage>(parent, path, 0, "", true)!;
        page.BGCtrl.Init();
        return page;
    }

    /// <param name="data">The page's <see cref="MainScenePageData"/>. The items are made from the first that is given.</param>
    /// <param name="itemClickCallBack">Hears the <see cref="MainSceneItemData"/> of a clicked item.</param>
    /// <param name="extraCallBack">Shows or hides the lobby's page buttons.</param>
    /// <param name="extraData">The state of the tribute chest.</param>
    public virtual void ShowPage(
        object data, ZrCallBackobject? itemClickCallBack, ZrCallBackobject? extraCallBack, object? extraData)
    {
        SceneObject.Active = true;
        if (_currentData == null)
        {
            _currentData = (MainScenePageData)data;
            _itemClickCallBack = itemClickCallBack;
            _currentData.ItemDataList.ForEach(CreateItem);
        }
        Cookie.SetPrivate(LastPageKey, ValueText.Of(_currentData.Id));
    }

    public virtual void PageHide()
    {
        SceneObject.Active = false;
        BGCtrl.RevertBGPos();
    }

    /// <summary>For scripts only.</summary>
    public virtual float GetPageWidth() => BGCtrl.BG_Far?.Size.X ?? 0;

    /// <summary>The player wants to go back. A page that has opened something of its own closes it.</summary>
    public virtual void OnReturnRequest() { }

    /// <summary>Adds the page's background effect, once, and only on a device that can afford it.</summary>
    protected void ShowEffect(string path, SceneObject parent)
    {
        if (_eff != null || ZrSystemInfo.performanceEval <= PerformanceEval.Normal)
            return;
        ZrResources.LoadAsync<Template>(path, asset =>
        {
            if (asset is Template effect && parent != null && _eff == null)
                _eff = effect.Instantiate(parent.Transform);
        });
    }

    private void CreateItem(MainSceneItemData data)
    {
        var item = MainSceneItemClickCtrl.GetClickItem(ItemParent, data, ItemClickCallBack);
        _itemList.Add(item);
        if (ItemsChangeSides && ZrLanguage.isRightToLeft)
            item.Transform.LocalPosition *= new Vector3(-1, 1, 1);
        if (data.Id == (int)FeaturedItem)
            item.Feature();
        if (data.BattleId == TournamentBattle)
            showKgGameInfo(item.SceneObject);
    }

    private void ItemClickCallBack(object? data) => _itemClickCallBack?.Invoke(data);

    private static void showKgGameInfo(SceneObject parent) =>
        RpcClient.For(parent).Rpc("main.logic_knockoutGame.on_getNowStageInfo", null,
            reply => MainSceneSubItemInfoCtrl.CreateSubItem(parent, reply), error => AlertManager.Show(error));
}
