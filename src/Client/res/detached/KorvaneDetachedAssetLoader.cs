namespace Korvane;

/// <summary>A picture that was taken out of a template, and how to put it back.</summary>
public sealed class KorvaneDetachableAsset
{
    /// <summary>Where its author had it; only for the log.</summary>
    public string assetsPath = "";

    /// <summary>"atlas;sprite", or a texture's path.</summary>
    public string resourcesPath = "";

    public bool async;
    public bool batched;
    public Component? component;
    public int processorHash;

    /// <summary>A first byte of 1 has the component switched on once its picture is set.</summary>
    public byte[] custom = [0];
}

/// <summary>Lets a template be stored without its pictures, and brings them back when it wakes or is first enabled.</summary>
public sealed class KorvaneDetachedAssetLoader : Component
{
    public bool loadWhenAwake;

    private KorvaneDetachableAsset[] _serializedAssets = [];
    private bool _isLoaded;

    public void LoadAssets()
    {
        KorvaneAssetProcessorManager.LoadAssets(_serializedAssets);
        _isLoaded = true;
    }

    protected override void OnAwake()
    {
        if (loadWhenAwake)
            LoadAssets();
    }

    protected override void OnEnabled()
    {
        if (!_isLoaded)
            LoadAssets();
    }
}
