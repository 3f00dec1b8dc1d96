namespace Arvenhold.Engine;

/// <summary>A load that is ready in a later frame.</summary>
public sealed class AssetRequest(string path, Type type) : Waitable
{
    public event Action<AssetRequest>? Completed;

    public bool IsDone { get; private set; }

    /// <summary>Null until done, and when there is no such asset.</summary>
    public Asset? Asset { get; private set; }

    public override bool keepWaiting => !IsDone;

    internal string Path => path;

    internal Type Type => type;

    internal void Complete()
    {
        Asset = Assets.Load(path, type);
        IsDone = true;
        Listeners.Raise(Completed, this);
    }
}
