namespace ZrResourcesInternal;

internal sealed class ResourceRequestNull : ZrResourceRequest
{
    public static readonly ResourceRequestNull shared = new();

    public override Asset? asset => null;
    public override bool isDone => true;
}

internal sealed class ResourceRequestLoaded(Asset loadedAsset) : ZrResourceRequest
{
    public override Asset? asset => loadedAsset;
    public override bool isDone => true;
}

internal sealed class ResourceRequestManualSet : ZrResourceRequest
{
    private Asset? _asset;
    private bool _isDone;

    public override Asset? asset => _asset;
    public override bool isDone => _isDone;

    public void SetDone(Asset? loaded)
    {
        _asset = loaded;
        _isDone = true;
    }
}

/// <summary>Stands for a load that has not been started yet, and follows it once it has.</summary>
internal sealed class ResourceRequestNested : ZrResourceRequest
{
    public ZrResourceRequest? innerRequest { get; set; }

    public override Asset? asset => innerRequest?.asset;
    public override bool isDone => innerRequest?.isDone ?? false;
}
