namespace ZrResourcesInternal;

/// <summary>The loaded assets, by the path they were asked for and the exact type they were asked as.</summary>
public sealed class ResourceCache
{
    private readonly Dictionary<string, AssetEntry> _cache = [];
    private readonly Dictionary<Asset, string> _assetPathCache = new(ReferenceEqualityComparer.Instance);

    /// <summary>Without a type, the first asset cached for the path. It may have been destroyed since.</summary>
    public Asset? GetResource(string path, Type? type) => _cache.GetValueOrDefault(path)?.Get(type);

    public void AddResource(string path, Asset asset, Type? type)
    {
        _assetPathCache[asset] = path;
        if (!_cache.TryGetValue(path, out var entry))
            _cache[path] = entry = new AssetEntry();
        entry.Add(asset, type ?? asset.GetType());
    }

    public Asset? RemoveResource(string path, Type? type)
    {
        var asset = _cache.GetValueOrDefault(path)?.Remove(type);
        if (asset is not null)
            _assetPathCache.Remove(asset);
        return asset;
    }

    public void RemoveResource(Asset asset)
    {
        if (_assetPathCache.Remove(asset, out var path))
            _cache.GetValueOrDefault(path)?.Remove(asset);
    }

    /// <summary>For scripts only.</summary>
    public string GetResourcePath(Asset asset) => _assetPathCache.GetValueOrDefault(asset, "");

    /// <summary>Forgets everything and unloads nothing.</summary>
    public void Clear()
    {
        _cache.Clear();
        _assetPathCache.Clear();
    }

    private sealed class AssetEntry
    {
        private readonly record struct AssetTypePair(Asset asset, Type type);

        private AssetTypePair? _default;
        private List<AssetTypePair>? _samePathAssets;

        public Asset? Get(Type? type) => IsDefault(type) ? _default?.asset : Further(type)?.asset;

        public void Add(Asset asset, Type type)
        {
            // A destroyed asset would be found before its successor and cause a new load at every request.
            if (_default?.asset == null)
                _default = null;
            _samePathAssets?.RemoveAll(pair => pair.asset == null);

            if (_default == null)
                _default = new AssetTypePair(asset, type);
            else
                (_samePathAssets ??= []).Add(new AssetTypePair(asset, type));
        }

        public Asset? Remove(Type? type)
        {
            var asset = Get(type);
            if (IsDefault(type))
                _default = null;
            else if (Further(type) is { } pair)
                _samePathAssets!.Remove(pair);
            return asset;
        }

        public void Remove(Asset asset)
        {
            if (ReferenceEquals(_default?.asset, asset))
                _default = null;
            _samePathAssets?.RemoveAll(pair => ReferenceEquals(pair.asset, asset));
        }

        private bool IsDefault(Type? type) => type == null || type == _default?.type;

        private AssetTypePair? Further(Type? type) =>
            _samePathAssets?.FindIndex(pair => pair.type == type) is >= 0 and var index ? _samePathAssets[index] : null;
    }
}
