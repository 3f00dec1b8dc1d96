namespace ZrResourcesInternal;

/// <summary>A place where assets are stored. Paths arrive checked and as the caller wrote them, ending included.</summary>
public abstract class ResourceLoadingHandler
{
    /// <returns>The asset, or null. Without a type, any asset at the path will do.</returns>
    public abstract Asset? DoLoadResource(string path, Type? type);

    /// <summary>Hands back exactly one of the two requests, or neither when the load cannot be started.</summary>
    public abstract void DoLoadResourceAsync(string path, Type? type, out AssetRequest? resReq, out AssetRequest? bundleReq);
}

/// <summary>The assets that ship with the client.</summary>
public sealed class ResourceLoadingBuiltinHandler : ResourceLoadingHandler
{
    public override Asset? DoLoadResource(string path, Type? type) => Assets.Load(path, type);

    public override void DoLoadResourceAsync(string path, Type? type, out AssetRequest? resReq, out AssetRequest? bundleReq) =>
        (resReq, bundleReq) = (Assets.LoadAsync(path, type), null);
}
