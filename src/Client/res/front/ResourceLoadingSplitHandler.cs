namespace ZrResourcesInternal;

/// <summary>The loaded bundles, one for each folder directly below "BuildOut/".</summary>
public sealed class ResourceLoadingSplitHandler : ResourceLoadingHandler
{
    /// <summary>Null, and an error in the log, for a path outside "BuildOut/".</summary>
    public static string? BundleNameOf(string path) => ZrUtilPath.GetBundleNameByAssetPath(
        ZrBundleType.Split, ZrUtilPath.DirBuildOut, AssetBundle.Root + AssetPath.Normalize(path));

    public override Asset? DoLoadResource(string path, Type? type)
    {
        try
        {
            path = OwnOrVariant(path, type);
            return BundleOf(path)?.LoadAsset(AssetBundle.Root + path, type)
                ?? (IsStoodIn(path, type) ? Assets.Load(path, type) : null);
        }
        catch (Exception error)
        {
            Log.Error($"{path} cannot be loaded from its bundle", error);
            return null;
        }
    }

    public override void DoLoadResourceAsync(string path, Type? type, out AssetRequest? resReq, out AssetRequest? bundleReq)
    {
        path = OwnOrVariant(path, type);
        bundleReq = BundleOf(path)?.LoadAssetAsync(AssetBundle.Root + path, type);
        resReq = bundleReq == null && IsStoodIn(path, type) ? Assets.LoadAsync(path, type) : null;
    }

    private static AssetBundle? BundleOf(string path) =>
        BundleNameOf(path) is { } name ? BundleLoadManager.inst?.GetBundleByName(name) : null;

    // A folder of which no file is made yet has no bundle, but its stand-ins are wanted all the same.
    private static bool IsStoodIn(string path, Type? type) =>
        !Assets.Exists(path, type) && Assets.Exists(path, type, countStandIns: true);
}

/// <summary>A bundle for each asset: servers can name this mode, but no such release can be loaded. Every load says so.</summary>
public sealed class ResourceLoadingMiniHandler : ResourceLoadingHandler
{
    public override Asset? DoLoadResource(string path, Type? type)
    {
        Log.Error($"{path} cannot be loaded: this client does not read mini bundles.");
        return null;
    }

    public override void DoLoadResourceAsync(string path, Type? type, out AssetRequest? resReq, out AssetRequest? bundleReq)
    {
        DoLoadResource(path, type);
        resReq = bundleReq = null;
    }
}
