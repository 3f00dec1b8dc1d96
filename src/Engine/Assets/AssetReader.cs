namespace Arvenhold.Engine;

/// <summary>A file below an asset folder.</summary>
/// <param name="Path">From the asset root, with its real ending.</param>
/// <param name="FullPath">On disk.</param>
public sealed record AssetFile(string Path, string FullPath)
{
    public string ReadText() => File.ReadAllText(FullPath);

    public byte[] ReadBytes() => File.ReadAllBytes(FullPath);
}

/// <summary>Reads one kind of asset. Every such class in the engine and the game is found and used by itself.</summary>
public abstract class AssetReader
{
    public abstract Type AssetType { get; }

    /// <summary>The endings that its files have on disk, with the point. Whichever a path names, all are tried.</summary>
    public abstract string[] Endings { get; }

    /// <summary>Further endings by which callers ask for such an asset, such as ".asset".</summary>
    public virtual string[] Aliases => [];

    /// <summary>Lets readers that share an ending tell their files apart, by folder.</summary>
    public virtual bool Accepts(string path) => true;

    /// <summary>For assets that lie inside another's file: that file under the asset's own path, or null.</summary>
    public virtual AssetFile? FindInside(string path) => null;

    /// <summary>Whether <see cref="Read"/> touches nothing of the running world, so that another thread can do it.</summary>
    public virtual bool ReadsAnywhere => false;

    /// <summary>What <see cref="Read"/> is going to load as well, so that other threads can read that before.</summary>
    public virtual IEnumerable<(string Path, Type Type)> PartsOf(AssetFile file) => [];

    /// <summary>May throw: the error is logged with the file's name, and the caller gets none.</summary>
    public abstract Asset Read(AssetFile file);

    /// <summary>Does for a new asset what only the frames' thread may do.</summary>
    public virtual void Welcome(Asset asset) { }
}
