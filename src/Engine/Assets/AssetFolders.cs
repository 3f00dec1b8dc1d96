namespace Arvenhold.Engine;

/// <summary>The folders that assets are read from; the one mounted last is asked first.</summary>
internal sealed class AssetFolders
{
    private readonly List<string> _roots = [World.Current.Options.AssetFolder];

    public void Mount(string folder) => _roots.Insert(0, folder);

    public void Unmount(string folder) => _roots.Remove(folder);

    public AssetFile? Find(string path) =>
        _roots.Select(root => Path.Combine(root, path)).FirstOrDefault(File.Exists) is { } file
            ? new AssetFile(path, file)
            : null;

    public List<AssetFile> List(string folder, string pattern, bool recursive)
    {
        var depth = recursive ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly;
        var files = from root in _roots
                    where Directory.Exists(Path.Combine(root, folder))
                    from file in Directory.EnumerateFiles(Path.Combine(root, folder), pattern, depth)
                    select new AssetFile(Path.GetRelativePath(root, file).Replace('\\', '/'), file);
        return [.. files.DistinctBy(file => file.Path).OrderBy(file => file.Path, StringComparer.Ordinal)];
    }
}
