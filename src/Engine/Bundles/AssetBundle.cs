namespace Arvenhold.Engine;

/// <summary>
/// A loaded bundle. Its files lie over the application's own, so that a template in one bundle finds its pictures in
/// another, and what no bundle brings is still found among the shipped assets.
/// </summary>
public sealed class AssetBundle
{
    /// <summary>What the paths of a bundle's assets begin with.</summary>
    public const string Root = "Assets/Resources/";

    internal AssetBundle(string name, string folder)
    {
        Name = name;
        Folder = folder;
        Assets.Mount(folder);
    }

    public string Name { get; }

    public bool IsLoaded { get; private set; } = true;

    internal string Folder { get; }

    /// <param name="path"><see cref="Root"/> and the path from the asset root.</param>
    /// <param name="type">The kind wanted; without one, any.</param>
    public Asset? LoadAsset(string path, Type? type = null) => Assets.Load(FromAssetRoot(path), type);

    public AssetRequest LoadAssetAsync(string path, Type? type = null) => Assets.LoadAsync(FromAssetRoot(path), type);

    /// <summary>Destroys every asset that was read from it.</summary>
    public void Unload()
    {
        if (!IsLoaded)
            return;
        IsLoaded = false;
        Assets.Unmount(Folder);
    }

    private string FromAssetRoot(string path) =>
        !IsLoaded ? throw new InvalidOperationException($"The bundle {Name} has been unloaded.")
        : path.StartsWith(Root, StringComparison.Ordinal) ? path[Root.Length..]
        : throw new ArgumentException($"\"{path}\" does not begin with \"{Root}\".", nameof(path));
}
