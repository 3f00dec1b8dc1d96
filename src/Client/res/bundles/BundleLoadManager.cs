namespace Arvenhold.Client.Res;

/// <summary>Loads every bundle of the local configuration before the game starts, and keeps them to its end.</summary>
public sealed class BundleLoadManager : BundleManager
{
    private static BundleLoadManager? _inst;

    private readonly Dictionary<string, AssetBundle> _dicLoaded = [];
    private int _curLoadIndex;
    private List<BundleData>? _listToLoad;
    private string _newBundleURL = "";
    private Dictionary<string, AssetBundle> _dicLoadedWhenDownload = [];

    public event Action? onLoadFinish;

    public static BundleLoadManager? inst => _inst.OrNull();

    public ZrBundleType BundleType { get; private set; }

    public void BeginLoad(ZrBundleType bundleType, string bundleUrl, Dictionary<string, AssetBundle> dicLoadedWhenDownload)
    {
        Reset();
        BundleType = bundleType;
        _newBundleURL = bundleUrl;
        _dicLoadedWhenDownload = dicLoadedWhenDownload;
        PrintLog(bundleType.ToString());
        if (bundleType == ZrBundleType.Full)
        {
            onLoadFinish?.Invoke();
            return;
        }

        _listToLoad = LoadLocalConfig()?.ToList();
        if (_listToLoad == null)
            ShowErrorBox(isFatalError: true, BundleError.NoLocalConfig, ZrLanguageBuiltin.noLocalBundles.value);
        else
            LoadCurrent(_listToLoad);
    }

    /// <summary>None for any name until all bundles are loaded.</summary>
    public AssetBundle? GetBundleByName(string bundleName)
    {
        if (_dicLoaded.Count == _listToLoad?.Count)
            return _dicLoaded.GetValueOrDefault(bundleName);
        Log.Error("ERROR! 还未加载完成！");
        return null;
    }

    public void Reset()
    {
        StopTasks();
        UnloadAll(_dicLoaded);
        _curLoadIndex = 0;
    }

    public override void PrintLog(string log) => Log.Info("加载日志：" + log);

    protected override void OnAwake() => _inst = this;

    protected override void StartOver() => BeginLoad(BundleType, _newBundleURL, _dicLoadedWhenDownload);

    private void LoadCurrent(List<BundleData> list)
    {
        if (_curLoadIndex == list.Count)
        {
            PrintLog("加载完成！");
            onLoadFinish?.Invoke();
            return;
        }

        var bundle = list[_curLoadIndex];
        UpdateProgress(0);

        // A load that starts over has unloaded what it took over before, and reads that from the cache again.
        if (_dicLoadedWhenDownload.GetValueOrDefault(bundle.bundleName) is { IsLoaded: true } handedOver)
            LoadNext(handedOver);
        else
            Fetch(_newBundleURL, bundle, isExpectedInCache: true, UpdateProgress, LoadNext);

        void UpdateProgress(float progress) => Report(list, _curLoadIndex, progress, ZrLanguageBuiltin.staticLoadFiles);

        void LoadNext(AssetBundle loaded)
        {
            _dicLoaded[bundle.bundleName] = loaded;
            _curLoadIndex++;
            LoadCurrent(list);
        }
    }
}
