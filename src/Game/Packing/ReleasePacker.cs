using System.Text;
using Arvenhold.LocalServer;
using ZrResourcesInternal;

namespace Arvenhold.Game;

/// <summary>Makes bundles and script packages for the resource server.</summary>
public sealed class ReleasePacker(Releases releases)
{
    /// <summary>Packs each folder below "BuildOut/" into a bundle, signs their list and announces the version.</summary>
    public List<BundleData> PublishBundles(string version)
    {
        var files = Assets.ListFiles("BuildOut", recursive: true).ToLookup(file => BundleOf(file.Path));

        // Every missing asset is looked for among the language variants, so their bundle must exist even when it is empty.
        var bundles = files.Select(folder => folder.Key).Union([BundleOf("BuildOut/Language/en")])
            .Select(name => Write(version, name, BundleFile.Pack(files[name])))
            .ToList();

        var config = new MessageMap();
        foreach (var bundle in bundles)
            config[bundle.bundleName] = new List<object?> { bundle.bundleHash, bundle.bundleSize };
        byte[] json = Encoding.UTF8.GetBytes(MessageJson.Write(config));
        releases.WriteSigned($"{version}/{ZrDefine.FILENAME_BUNDLE_CONFIG}", json);
        releases.Announce(version);
        return bundles;
    }

    /// <summary>Packs the folder's scripts, "Shop.lua" or "Shop.lua.txt", and returns how many there are.</summary>
    public int PublishScripts(string folder)
    {
        List<AssetFile> scripts =
        [
            .. from file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
               let path = Path.GetRelativePath(folder, file).Replace('\\', '/')
               where path.EndsWith(".lua") || path.EndsWith(".lua.txt")
               select new AssetFile(path.EndsWith(".lua") ? path + ".txt" : path, file),
        ];
        releases.PublishScripts(BundleFile.Pack(scripts));
        return scripts.Count;
    }

    private static string BundleOf(string path) => ResourceLoadingSplitHandler.BundleNameOf(path)!;

    private BundleData Write(string version, string name, byte[] bytes)
    {
        releases.Write($"{version}/{name}", bytes);
        return new BundleData(name, BundleFile.HashOf(bytes), bytes.Length, []);
    }
}
