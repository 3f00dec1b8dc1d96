namespace Arvenhold.Engine;

/// <summary>Something loaded by path and shared, or made by code in the same form.</summary>
public abstract class Asset : EngineObject
{
    /// <summary>For a loaded asset, its file's name without the last ending.</summary>
    public string Name { get; set; } = "";

    /// <summary>The file that it was read from; null when code made it.</summary>
    public AssetFile? File { get; internal set; }

    /// <summary>Frees what this asset holds; every reference to it then equals null. A later load reads it anew.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        OnDestroyed();
    }

    /// <summary>Begins, beside the frames, what the first look at it would otherwise wait for.</summary>
    public virtual void LoadAhead() { }

    public override string ToString() => File?.Path ?? Name;

    protected virtual void OnDestroyed() { }
}
