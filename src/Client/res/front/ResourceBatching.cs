using ZrCollections;

namespace ZrResourcesInternal;

/// <summary>Spreads many small loads over frames: one batch a tick, first in, first out.</summary>
public sealed class ResourceBatching
{
    /// <param name="nested">The request handed to the caller of an asynchronous load, which is to follow the real one.</param>
    private readonly record struct AssetRequest(
        string? path, Type? type, bool async, ZrResources.OnFinishLoad? callback, ResourceRequestNested? nested = null);

    private sealed class Batch
    {
        public List<AssetRequest> requests { get; } = [];
    }

    private readonly Queue<Batch> _batchQueue = new();
    private readonly ZrObjectCache<Batch> _batchCache = new();
    private readonly ZrTick _updateTick = new(60, 0.001f);
    private Batch? _currentBatch;

    private ResourceBatching() => World.Current.On(FrameStage.Loads, Tick);

    public int maxAssetCountPerBatch { get; set => field = Math.Max(value, 1); } = 5;

    public int currentBatchAssetCount => _currentBatch?.requests.Count ?? 0;
    public int currentBatchCount => _batchQueue.Count;

    /// <summary>The requests of the closed batches; the batch being filled is not counted.</summary>
    public int totalAssetsCount => _batchQueue.Sum(batch => batch.requests.Count);

    public ZrResourceRequest LoadBatched(string? path, Type? type, bool async)
    {
        if (!ResourceLoading.IsValidPath(path))
            return ResourceRequestNull.shared;
        if (async)
        {
            var nested = new ResourceRequestNested();
            Add(new AssetRequest(path, type, true, null, nested));
            return nested;
        }
        var request = new ResourceRequestManualSet();
        Add(new AssetRequest(path, type, false, request.SetDone));
        return request;
    }

    public void LoadBatched(string? path, Type? type, bool async, ZrResources.OnFinishLoad? callback)
    {
        if (callback != null && !ResourceLoading.IsValidPath(path))
            ResourceLoading.Complete(callback, null);
        else
            Add(new AssetRequest(path, type, async, callback));
    }

    /// <summary>Closes the batch being filled, however small it is.</summary>
    public void FlushBatch()
    {
        if (_currentBatch != null)
            _batchQueue.Enqueue(_currentBatch);
        _currentBatch = null;
    }

    private static void Handle(AssetRequest request)
    {
        if (request.nested != null)
            request.nested.innerRequest = ZrResources.LoadAsync(request.path, request.type);
        else if (request.async)
            ZrResources.LoadAsync(request.path, request.type, request.callback);
        else
            ResourceLoading.Complete(request.callback, ZrResources.Load(request.path, request.type));
    }

    private void Add(AssetRequest request)
    {
        _currentBatch ??= _batchCache.Take() ?? new Batch();
        _currentBatch.requests.Add(request);
        if (_currentBatch.requests.Count >= maxAssetCountPerBatch)
            FlushBatch();
    }

    private void Tick()
    {
        if (!_updateTick.TickUnscaled())
            return;
        _updateTick.PopDelta();

        FlushBatch();
        if (!_batchQueue.TryDequeue(out var batch))
            return;
        foreach (var request in batch.requests)
            Handle(request);
        batch.requests.Clear();
        _batchCache.Put(batch);
    }
}
