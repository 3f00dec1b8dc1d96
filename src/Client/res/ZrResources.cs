using ZrResourcesInternal;

namespace Arvenhold.Client.Res;

/// <summary>
/// Assets by path, wherever they are stored, cached and with a fall-back to the current language's own version.
/// A failed load gives null and never throws. A callback runs exactly once: before the call returns when the path is
/// refused or the asset is cached, else in a later frame. Until <see cref="InitHandler()"/> only "BuildIn/" paths load.
/// </summary>
public static class ZrResources
{
    public delegate void OnFinishLoad(Asset? asset);

    private static ResourceLoading _loading => World.Single<ResourceLoading>();
    private static ResourceBatching _batching => World.Single<ResourceBatching>();
    private static ResourceCache _cache => World.Single<ResourceCache>();

    /// <summary>Loads in flight and requests in closed batches.</summary>
    public static int loadingResourcesCount => _loading.loadingCount + _batching.totalAssetsCount;

    public static int currentBatchAssetCount => _batching.currentBatchAssetCount;
    public static int currentBatchCount => _batching.currentBatchCount;

    /// <summary>Until there is one, only built-in paths load.</summary>
    public static bool hasHandler => _loading.hasHandler;

    public static int maxAssetCountPerBatch
    {
        get => _batching.maxAssetCountPerBatch;
        set => _batching.maxAssetCountPerBatch = value;
    }

    public static bool logInvalidPath
    {
        get => _loading.logInvalidPath;
        set => _loading.logInvalidPath = value;
    }

    public static bool logLoadingFail
    {
        get => _loading.logLoadingFail;
        set => _loading.logLoadingFail = value;
    }

    /// <summary>Opens all paths, to be read from the bundles if any were loaded, else from what ships with the client.</summary>
    public static void InitHandler()
    {
        switch (BundleLoadManager.inst?.BundleType)
        {
            case null or ZrBundleType.None or ZrBundleType.Full:
                _loading.InitHandler(null);
                break;
            case ZrBundleType.Split:
                InitHandler(new ResourceLoadingSplitHandler());
                break;
            case ZrBundleType.Mini:
                InitHandler(new ResourceLoadingMiniHandler());
                break;
            case var other:
                Log.Error("ZrBundleType not support! type:" + other);
                break;
        }
    }

    /// <summary>Opens all paths; those outside "BuildIn/" are read by the handler. The cache keeps what it holds.</summary>
    public static void InitHandler(ResourceLoadingHandler handler) => _loading.InitHandler(handler);

    public static Asset? Load(string? path, Type? type = null) => _loading.Load(path, type);

    public static T? Load<T>(string? path) where T : Asset => Load(path, typeof(T)) as T;

    /// <summary>The asset if it is at hand; nothing is loaded.</summary>
    public static T? GetCached<T>(string? path) where T : Asset => _cache.GetResource(path ?? "", typeof(T)).OrNull() as T;

    public static ZrResourceRequest LoadAsync(string? path, Type? type = null) => _loading.LoadAsync(path, type);

    public static ZrResourceRequest LoadAsync<T>(string? path) where T : Asset => LoadAsync(path, typeof(T));

    public static void LoadAsync(string? path, OnFinishLoad? callback) => LoadAsync(path, null, callback);

    public static void LoadAsync(string? path, Type? type, OnFinishLoad? callback) => _loading.LoadAsync(path, type, callback);

    public static void LoadAsync<T>(string? path, OnFinishLoad? callback) where T : Asset =>
        LoadAsync(path, typeof(T), callback);

    public static ZrResourceRequest LoadBatched(string? path, bool async) => LoadBatched(path, null, async);

    public static ZrResourceRequest LoadBatched(string? path, Type? type, bool async) => _batching.LoadBatched(path, type, async);

    public static ZrResourceRequest LoadBatched<T>(string? path, bool async) where T : Asset =>
        LoadBatched(path, typeof(T), async);

    public static void LoadBatched(string? path, bool async, OnFinishLoad? callback) => LoadBatched(path, null, async, callback);

    /// <summary>Waits its turn among each frame's few loads, cached or not; only a refused path is answered at once.</summary>
    public static void LoadBatched(string? path, Type? type, bool async, OnFinishLoad? callback) =>
        _batching.LoadBatched(path, type, async, callback);

    public static void LoadBatched<T>(string? path, bool async, OnFinishLoad? callback) where T : Asset =>
        LoadBatched(path, typeof(T), async, callback);

    public static void FlushBatch() => _batching.FlushBatch();

    public static void Unload(Asset? asset)
    {
        if (asset == null)
            return;
        _cache.RemoveResource(asset);
        Release(asset);
    }

    public static void Unload(string? path, Type? type = null)
    {
        if (!string.IsNullOrEmpty(path))
            Release(_cache.RemoveResource(path, type));
    }

    /// <summary>Unlike unloaded, it stays where it is still shown, and goes with the unused ones.</summary>
    internal static void Forget(Asset? asset)
    {
        if (asset != null)
            _cache.RemoveResource(asset);
    }

    public static void ClearCache(bool unloadUnusedAssets)
    {
        _cache.Clear();
        if (unloadUnusedAssets)
            Assets.UnloadUnused();
    }

    private static void Release(Asset? asset)
    {
        if (asset != null && asset is not Template)
            asset.Destroy();
    }
}
