namespace Arvenhold.Engine;

/// <summary>
/// Keeps downloaded bundles in the data folder by name and hash, wherever they came from: a new release fetches only
/// what changed. Beyond its limit it drops those that have not been used for longest.
/// </summary>
public sealed class BundleCache
{
    private const string Unfinished = ".part";

    private readonly string _root = Path.Combine(DataFolder.Root, "BundleCache");
    private readonly List<AssetBundle> _loaded = [];

    private BundleCache()
    {
    }

    public static BundleCache Current => World.Single<BundleCache>();

    /// <summary>In bytes. Loaded bundles are never dropped, even if they alone exceed it.</summary>
    public long Limit { get; set; } = long.MaxValue;

    public long UsedBytes => Sizes.Values.Sum();

    public long FreeBytes => Math.Max(0, Limit - UsedBytes);

    private Dictionary<string, long> Sizes => field ??= MeasureFolders();

    /// <summary>Somebody who needs room may have emptied the folder while the game runs.</summary>
    public bool IsCached(string name, string hash) =>
        FolderOf(name, hash) is var folder && Sizes.ContainsKey(folder) && Directory.Exists(folder);

    /// <summary>Loads the bundle from the cache, or fetches it first. Bytes that do not match the hash are refused.</summary>
    /// <exception cref="ArgumentException">The name or the hash is malformed.</exception>
    public BundleRequest LoadOrDownload(string url, string name, string hash) =>
        IsCached(name, hash) ? new BundleRequest(name, FolderOf(name, hash)) : new BundleRequest(name, WebRequest.Get(url), hash);

    /// <summary>Loads a bundle file that lies in the application's folder or the data folder.</summary>
    public BundleRequest LoadFile(string fullPath) =>
        new(Path.GetFileName(fullPath), WebRequest.Get(Path.GetFullPath(fullPath)), expectedHash: null);

    /// <summary>Runs off the main thread. A bundle's folder appears in one step, so one that is there is whole.</summary>
    internal (string Folder, long Size) Store(string name, string hash, byte[] bytes)
    {
        string folder = FolderOf(name, hash);
        string unfinished = $"{folder}.{Guid.NewGuid():N}{Unfinished}";
        try
        {
            long size = BundleFile.Unpack(bytes, unfinished);
            if (!Directory.Exists(folder))
                Directory.Move(unfinished, folder);
            return (folder, size);
        }
        finally
        {
            Delete(unfinished);
        }
    }

    internal void Enter(string folder, long size) => Sizes[folder] = size;

    internal AssetBundle Open(string name, string folder)
    {
        Directory.SetLastWriteTimeUtc(folder, Clock.UtcNow);
        _loaded.RemoveAll(bundle => !bundle.IsLoaded);
        if (!_loaded.Exists(bundle => bundle.Folder == folder))
            _loaded.Add(new AssetBundle(name, folder));
        Trim();
        return _loaded.First(bundle => bundle.Folder == folder);
    }

    private static void Delete(string folder)
    {
        try
        {
            if (!Directory.Exists(folder))
                return;
            // Renamed first: a folder that is half deleted must never pass for a bundle.
            if (!folder.EndsWith(Unfinished))
                Directory.Move(folder, folder += Unfinished);
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception failure) when (DataFolder.IsFileFailure(failure))
        {
            Log.Warning($"{folder} cannot be removed: {failure.Message}");
        }
    }

    private string FolderOf(string name, string hash) =>
        BundleFile.IsName(name) && BundleFile.IsHash(hash)
            ? Path.Combine(_root, $"{name}.{hash.ToLowerInvariant()}")
            : throw new ArgumentException($"\"{name}\" and \"{hash}\" are no bundle's name and hash.");

    private void Trim()
    {
        var unused = Sizes.Keys.Except(_loaded.Select(bundle => bundle.Folder)).OrderBy(Directory.GetLastWriteTimeUtc).ToList();
        foreach (string folder in unused.TakeWhile(_ => UsedBytes > Limit))
        {
            Sizes.Remove(folder);
            Delete(folder);
        }
    }

    private Dictionary<string, long> MeasureFolders()
    {
        var sizes = new Dictionary<string, long>();
        foreach (var folder in Directory.CreateDirectory(_root).GetDirectories())
        {
            if (folder.Extension == Unfinished)
                Delete(folder.FullName);
            else
                sizes[folder.FullName] = folder.EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);
        }
        return sizes;
    }
}
