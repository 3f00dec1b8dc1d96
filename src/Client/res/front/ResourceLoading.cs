using System.Diagnostics.CodeAnalysis;

namespace ZrResourcesInternal;

/// <summary>Carries out the loads of <see cref="ZrResources"/> and watches those in flight.</summary>
public sealed class ResourceLoading
{
    private const string _builtinResourcePath = "BuildIn/";
    private const string _buildOutResourcePath = "BuildOut/";
    private const string _buildOutLanguagePath = "BuildOut/Language/";

    /// <param name="path">What is being loaded this time: the caller's path or its language variant.</param>
    /// <param name="userPath">What the caller asked for; the asset is cached under it.</param>
    private sealed record AsyncLoadingRequset(
        string path, string userPath, Type? type, AssetRequest request, ZrResources.OnFinishLoad? callback);

    private readonly ResourceCache _cache = World.Single<ResourceCache>();
    private readonly List<AsyncLoadingRequset> _asyncRequests = [];
    private readonly ResourceLoadingBuiltinHandler _builtinHandler = new();
    private ResourceLoadingHandler? _customHandler;

    private ResourceLoading() => World.Current.On(FrameStage.Loads, Poll);

    public bool logInvalidPath { get; set; }
    public bool logLoadingFail { get; set; }
    public bool hasHandler => _customHandler != null;
    public int loadingCount => _asyncRequests.Count;

    /// <summary>
    /// Refuses what names no file ("0" is the servers' word for none) and what would leave the asset folder: parts of
    /// paths come from servers and from other players.
    /// </summary>
    public static bool IsValidPath([NotNullWhen(true)] string? path)
    {
        if (path != null && AssetPath.StaysInside(path) && Path.GetFileNameWithoutExtension(path) is not ("" or "0"))
            return true;
        if (ZrResources.logInvalidPath)
            Log.Error(string.IsNullOrEmpty(path) ? "null resource path" : "invalid resource path:" + path);
        return false;
    }

    public static bool IsBuiltinPath(string path) => path.StartsWith(_builtinResourcePath, StringComparison.Ordinal);

    /// <returns>The path of the current language's own version, or the empty text when there can be none.</returns>
    public static string GetLanguagePath(string path) =>
        path.Contains(_buildOutResourcePath) && !path.Contains(_buildOutLanguagePath)
            ? path.Replace(_buildOutResourcePath, $"{_buildOutLanguagePath}{ZrLanguage.language}/")
            : "";

    /// <summary>Calls back without letting an error of the callback reach whoever is loading.</summary>
    public static void Complete(ZrResources.OnFinishLoad? callback, Asset? asset)
    {
        try
        {
            callback?.Invoke(asset);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, "the callback of a load");
        }
    }

    public void InitHandler(ResourceLoadingHandler? handler) => _customHandler = handler ?? _builtinHandler;

    public Asset? Load(string? path, Type? type)
    {
        if (!IsValidPath(path))
            return null;
        if (Cached(path, type) is { } cached)
            return cached;
        if (HandlerOf(path) is not { } handler)
            return null;

        var asset = handler.DoLoadResource(path, StoredType(type));
        if (asset == null && !IsBuiltinPath(path) && GetLanguagePath(path) is not "" and var variant)
            asset = handler.DoLoadResource(variant, StoredType(type));
        if (asset == null && logLoadingFail)
            Log.Error($"load resource failed, {Describe(path, type)}");
        return Keep(asset, path, type);
    }

    public ZrResourceRequest LoadAsync(string? path, Type? type)
    {
        if (!IsValidPath(path))
            return ResourceRequestNull.shared;
        if (Cached(path, type) is { } cached)
            return new ResourceRequestLoaded(cached);

        var request = new ResourceRequestManualSet();
        Start(path, path, type, request.SetDone);
        return request.isDone ? ResourceRequestNull.shared : request;
    }

    public void LoadAsync(string? path, Type? type, ZrResources.OnFinishLoad? callback)
    {
        if (!IsValidPath(path))
            Complete(callback, null);
        else if (Cached(path, type) is { } cached)
            Complete(callback, cached);
        else
            Start(path, path, type, callback);
    }

    private static string Describe(string path, Type? type) => $"path:{path} type:{type?.Name ?? "null"}";

    /// <summary>A sprite container is not a file of its own: it is made around the sprite of the same path.</summary>
    private static Type? StoredType(Type? type) => type == typeof(ZrSpriteContainer) ? typeof(Sprite) : type;

    private Asset? Cached(string path, Type? type) => _cache.GetResource(path, type).OrNull();

    private Asset? Keep(Asset? asset, string userPath, Type? type)
    {
        if (asset == null)
            return null;
        if (asset is Sprite sprite && type == typeof(ZrSpriteContainer))
            asset = new ZrSpriteContainer(sprite);
        _cache.AddResource(userPath, asset, type);
        return asset;
    }

    private ResourceLoadingHandler? HandlerOf(string path)
    {
        var handler = IsBuiltinPath(path) ? _builtinHandler : _customHandler;
        if (handler == null)
            Log.Error("null ResourceLoadingHandler!");
        return handler;
    }

    private void Start(string path, string userPath, Type? type, ZrResources.OnFinishLoad? callback)
    {
        if (Request(path, type) is { } request)
            _asyncRequests.Add(new AsyncLoadingRequset(path, userPath, type, request, callback));
        else
            Complete(callback, null);
    }

    private AssetRequest? Request(string path, Type? type)
    {
        if (HandlerOf(path) is not { } handler)
            return null;

        handler.DoLoadResourceAsync(path, StoredType(type), out var resReq, out var bundleReq);
        if (resReq == null != (bundleReq == null))
            return resReq ?? bundleReq;

        var fault = resReq == null ? "can't be both null" : "are both not null";
        Log.Error($"ResourceRequest and AssetBundleRequest {fault}! asset {Describe(path, type)}");
        return null;
    }

    private void Poll()
    {
        // Callbacks may start further loads, which this same walk looks at.
        for (var i = 0; i < _asyncRequests.Count; i++)
        {
            var load = _asyncRequests[i];
            if (!load.request.IsDone)
                continue;
            _asyncRequests.RemoveAt(i--);
            Finish(load);
        }
    }

    private void Finish(AsyncLoadingRequset load)
    {
        var asset = Keep(load.request.Asset, load.userPath, load.type);
        if (asset == null && GetLanguagePath(load.path) is not "" and var variant)
        {
            Start(variant, load.userPath, load.type, load.callback);
            return;
        }
        if (asset == null && logLoadingFail)
            Log.Error($"load resources async failed, {Describe(load.path, load.type)}");
        Complete(load.callback, asset);
    }
}
