namespace Arvenhold.Client.Core;

/// <summary>The inactive copies of one template, handed out again oldest first. Use <see cref="ObjectPoolManager"/>.</summary>
public sealed class ObjectPool : Component
{
    private readonly Queue<SceneObject> _queue = [];
    private readonly HashSet<SceneObject> _queued = [];
    private readonly List<TrailRenderer> _trails = [];

    public Template Template { get; set; } = null!;

    public int Count => _queue.Count;

    public SceneObject Instantiate(Vector3 position, Quaternion rotation)
    {
        if (!_queue.TryDequeue(out var copy) || !_queued.Remove(copy) || copy.IsDestroyed)
            return Template.Instantiate(position, rotation);

        // Its last user may have hung it under an object that is hidden by now, or about to die.
        if (copy.Parent != null)
            copy.Transform.SetParent(null, keepWorldPlacement: false);
        copy.Transform.Position = position;
        copy.Transform.Rotation = rotation;
        copy.Active = true;
        copy.Reawaken();
        return copy;
    }

    public void Recycle(SceneObject? copy)
    {
        if (copy == null)
        {
            Log.Error("null object to recycle");
        }
        else if (!_queued.Add(copy))
        {
            Log.Info(copy.Name + " has been recycled");
        }
        else
        {
            copy.Active = false;
            ClearTrails(copy);
            _queue.Enqueue(copy);
        }
    }

    /// <summary>Keeps a reused copy from drawing a line from its old place to its new one.</summary>
    public void ClearTrails(SceneObject copy)
    {
        foreach (var trail in copy.GetAllInChildren(_trails, includeInactive: true))
            trail.Clear();
        _trails.Clear();
    }

    public void DestroyAll()
    {
        while (_queue.TryDequeue(out var copy))
            copy.OrNull()?.Destroy();
        _queued.Clear();
    }

    // A copy that was left under a surviving canvas does not die with the scene.
    protected override void OnDestroyed() => DestroyAll();
}
