/*
 * Answers which file on disk lies behind an asset path, by asking the roots from front to back.
 * Find returns the first match, while List merges all roots and lets the front one win. Holds asks
 * the disk about mounted folders each time, but remembers the listings of the application's own
 * folder.
 */
namespace Arvenhold.Engine;

/// <summary>The folders that assets are read from; the one mounted last is asked first.</summary>
internal sealed class AssetFolders
{
    /// <summary>
    /// Follows the usual case rule of the platform's file system, so that a remembered listing
    /// answers as File.Exists would.
    /// </summary>
    private static readonly StringComparer FileNames =
        OperatingSystem.IsLinux() ? StringComparer.Ordinal : StringComparer.OrdinalIgnoreCase;

    private readonly string _shipped = World.Current.Options.AssetFolder;
    private readonly List<string> _roots;

    /// <summary>
    /// What lies in each folder of the application's own, which never changes: a battle asks for thousands of files, most of them
    /// in vain.
    /// </summary>
    private readonly Dictionary<string, HashSet<string>> _shippedFiles = new(FileNames);

    private AssetFolders() => _roots = [_shipped];

    public void Mount(string folder) => _roots.Insert(0, folder);

    /// <summary>
    /// Compares text, so the folder must be spelled as it was for Mount.
    /// </summary>
    public void Unmount(string folder) => _roots.Remove(folder);

    public AssetFile? Find(string path) =>
        _roots.Find(root => Holds(root, path)) is { } home ? new AssetFile(path, Path.Combine(home, path)) : null;

    public List<AssetFile> List(string folder, string pattern, bool recursive)
    {
        var depth = recursive ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly;
        var files = from root in _roots
                    where Directory.Exists(Path.Combine(root, folder))
                    from file in Directory.EnumerateFiles(Path.Combine(root, folder), pattern, depth)
                    select new AssetFile(Path.GetRelativePath(root, file).Replace('\\', '/'), file);
        // DistinctBy keeps the first file of each path, which is the one from the folder mounted
        // last.
        return [.. files.DistinctBy(file => file.Path).OrderBy(file => file.Path, StringComparer.Ordinal)];
    }

    private bool Holds(string root, string path)
    {
        if (!ReferenceEquals(root, _shipped))
            return File.Exists(Path.Combine(root, path));

        string folder = Path.GetDirectoryName(path) ?? "";
        // A folder that does not exist is remembered as an empty set, so further questions about
        // it cost no disk access.
        if (!_shippedFiles.TryGetValue(folder, out var files))
        {
            var place = new DirectoryInfo(Path.Combine(root, folder));
            _shippedFiles[folder] = files = new HashSet<string>(
                place.Exists ? place.EnumerateFiles().Select(file => file.Name) : [], FileNames);
        }
        return files.Contains(Path.GetFileName(path));
    }
}
