namespace Korvane;

/// <summary>Puts one kind of detached picture back. Every concrete class is found by itself.</summary>
public abstract class KorvaneAssetProcessor
{
    private readonly int _hash;

    protected KorvaneAssetProcessor() => _hash = HashOf(GetType().Name);

    /// <summary>32-bit FNV-1a. Templates store it, so it must not be the runtime's, which differs in every process.</summary>
    public static int HashOf(string className) =>
        unchecked((int)className.Aggregate(2166136261, (hash, letter) => (hash ^ letter) * 16777619));

    /// <summary>For scripts only.</summary>
    public static bool IsIgnored(IEnumerable<Component>? components, Component target) => components?.Contains(target) ?? false;

    public virtual int GetTypeHash() => _hash;

    public abstract void OnLoadAsset(KorvaneDetachableAsset asset);

    protected static void SwitchOnIfAsked(KorvaneDetachableAsset asset)
    {
        if (asset.custom is [1, ..])
            asset.component.OrNull()?.Enabled = true;
    }
}

/// <summary>For scripts only.</summary>
public sealed class KorvaneImageProcessor : KorvaneAssetProcessor
{
    public override void OnLoadAsset(KorvaneDetachableAsset asset)
    {
        if (asset.component.OrNull() is not Image image)
            return;

        string[] names = asset.resourcesPath.Split(';');
        var (atlas, name) = (names[0], names.ElementAtOrDefault(1));
        if (asset.batched)
            ZrResourcesHelper.LoadSpriteFromContainerBatched(atlas, name, asset.async, Show);
        else if (asset.async)
            ZrResourcesHelper.LoadSpriteFromContainerAsync(atlas, name, Show);
        else
            Show(ZrResourcesHelper.LoadSpriteFromContainer(atlas, name) ?? image.Sprite);

        void Show(Sprite? sprite)
        {
            image.OrNull()?.Sprite = sprite;
            SwitchOnIfAsked(asset);
        }
    }
}

/// <summary>For scripts only.</summary>
public sealed class KorvaneRawImageProcessor : KorvaneAssetProcessor
{
    public override void OnLoadAsset(KorvaneDetachableAsset asset)
    {
        if (asset.component.OrNull() is not RawImage image)
            return;

        if (asset.batched)
            ZrResourcesHelper.LoadTextureFromContainerBatched(asset.resourcesPath, asset.async, Show);
        else if (asset.async)
            ZrResourcesHelper.LoadTextureFromContainerAsync(asset.resourcesPath, Show);
        else
            Show(ZrResourcesHelper.LoadTextureFromContainer(asset.resourcesPath) ?? image.Texture);

        void Show(Texture? texture)
        {
            image.OrNull()?.Texture = texture;
            SwitchOnIfAsked(asset);
        }
    }
}
