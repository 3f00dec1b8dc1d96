namespace Arvenhold.Engine;

/// <summary>
/// Loads assets by their path below the asset folder. The ending may be left out or be any that the kind is known by.
/// A missing, broken or refused asset gives null, never an exception.
/// </summary>
public static class Assets
{
    /// <summary>The words by which the log tells of a stand-in.</summary>
    public const string StandInWarning = "has no file and is stood in for by";

    /// <summary>The paths that were answered with a stand-in so far.</summary>
    public static IReadOnlyCollection<string> StoodIn => Store.StoodIn;

    private static AssetStore Store => World.Single<AssetStore>();

    private static AssetFolders Folders => World.Single<AssetFolders>();

    public static T? Load<T>(string? path) where T : Asset => (T?)Load(path, typeof(T));

    /// <param name="path">From the asset root.</param>
    /// <param name="type">The kind wanted or a base of it; without one, the first kind that has such a file.</param>
    public static Asset? Load(string? path, Type? type = null) => Store.Load(path, type ?? typeof(Asset));

    public static AssetRequest LoadAsync(string path, Type? type = null) => Store.Request(path, type ?? typeof(Asset));

    /// <summary>Requests wait for their turn.</summary>
    internal static bool IsLoading => Store.IsLoading;

    /// <summary>Whether the asset has a file of its own; a stand-in does not count.</summary>
    public static bool Exists<T>(string path) where T : Asset => Exists(path, typeof(T));

    /// <inheritdoc cref="Exists{T}"/>
    public static bool Exists(string path, Type? type = null, bool countStandIns = false) =>
        Store.Exists(path, type ?? typeof(Asset), countStandIns);

    /// <summary>
    /// Forgets the assets that nothing else refers to, in the next frame: by then, what is being destroyed is gone, and all who
    /// ask share one collection of garbage. In a window that goes on beside the frames.
    /// </summary>
    public static void UnloadUnused() => Store.UnloadUnused();

    /// <summary>Lays a folder over the application's own: its files are found first.</summary>
    public static void Mount(string folder)
    {
        Folders.Mount(folder);
        Store.ForgetPaths();
    }

    /// <summary>Takes a mounted folder away and destroys the assets that were read from it.</summary>
    public static void Unmount(string folder)
    {
        Folders.Unmount(folder);
        Store.DestroyAllFrom(folder);
    }

    /// <summary>The file at exactly this path, for readers that need a file beside their own.</summary>
    public static AssetFile? FindFile(string path) => AssetPath.StaysInside(path) ? Folders.Find(path) : null;

    /// <summary>The files in a folder, sorted by path; "" is the asset root.</summary>
    public static IReadOnlyList<AssetFile> ListFiles(string folder, string pattern = "*", bool recursive = false) =>
        folder == "" || AssetPath.StaysInside(folder) ? Folders.List(folder, pattern, recursive) : [];
}
