namespace ZrResourcesInternal;

/// <summary>A place where assets are stored. Paths arrive checked and as the caller wrote them, ending included.</summary>
public abstract class ResourceLoadingHandler
{
    /// <returns>The asset, or null. Without a type, any asset at the path will do.</returns>
    public abstract Asset? DoLoadResource(string path, Type? type);

    /// <summary>Hands back exactly one of the two requests, or neither when the load cannot be started.</summary>
    public abstract void DoLoadResourceAsync(string path, Type? type, out AssetRequest? resReq, out AssetRequest? bundleReq);

    // The engine answers a missing picture with a stand-in, so the loader would never get to try the language's own one.
    protected static string OwnOrVariant(string path, Type? type) =>
        ResourceLoading.GetLanguagePath(path) is not "" and var variant
        && Assets.Exists(variant, type) && !Assets.Exists(path, type)
            ? variant
            : path;
}

/// <summary>The assets that ship with the client.</summary>
public sealed class ResourceLoadingBuiltinHandler : ResourceLoadingHandler
{
    public override Asset? DoLoadResource(string path, Type? type) => Assets.Load(OwnOrVariant(path, type), type);

    public override void DoLoadResourceAsync(string path, Type? type, out AssetRequest? resReq, out AssetRequest? bundleReq)
    {
        resReq = Assets.LoadAsync(OwnOrVariant(path, type), type);
        bundleReq = null;
    }
}
