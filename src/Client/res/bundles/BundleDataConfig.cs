using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Res;

/// <param name="bundleName">Also the last segment of its address.</param>
/// <param name="bundleHash">The digest of its bytes; see <see cref="BundleFile.HashOf"/>.</param>
/// <param name="bundleSize">In bytes.</param>
/// <param name="dependencies">Decide nothing, since every bundle is loaded before any asset is asked for.</param>
public sealed record BundleData(string bundleName, string bundleHash, long bundleSize, IReadOnlyList<string> dependencies);

/// <summary>The bundles of a release, in the order in which they are fetched: {name: [hash, size, dependencies...]}.</summary>
public sealed class BundleDataConfig
{
    /// <summary>The operator's signature of the configuration, which lies beside it on the resource server.</summary>
    public const string SignatureFileName = ZrDefine.FILENAME_BUNDLE_CONFIG + ".sig";

    private readonly OrderedDictionary<string, BundleData> _bundleDatas = [];

    public OrderedDictionary<string, BundleData> BundleDatas => _bundleDatas;

    /// <inheritdoc cref="LoadFromJson"/>
    public static BundleDataConfig FromJson(string text)
    {
        var config = new BundleDataConfig();
        config.LoadFromJson(text);
        return config;
    }

    /// <summary>The target's bundles that the origin lacks or knows by another hash.</summary>
    public static List<BundleData> GetModified(
        IReadOnlyDictionary<string, BundleData> origin, IReadOnlyDictionary<string, BundleData> target) =>
        [.. target.Values.Where(bundle => origin.GetValueOrDefault(bundle.bundleName)?.bundleHash != bundle.bundleHash)];

    /// <exception cref="FormatException">The text is malformed, or a name would leave its folder.</exception>
    public void LoadFromJson(string text)
    {
        _bundleDatas.Clear();
        if (!MessageJson.TryRead(ZrUtilFile.FilterBOM(text), out var value) || value is not MessageMap members)
            throw new FormatException("JSON解析失败：" + text);

        foreach (var (name, member) in members)
        {
            string[] items = [.. (member as List<object?> ?? []).Select(ValueText.Of)];
            if (!BundleFile.IsName(name) || items.Length < 2 || !long.TryParse(items[1], out long size))
                throw new FormatException($"JSON解析失败：\"{name}\": {MessageJson.Write(member)}");
            _bundleDatas[name] = new BundleData(name, items[0], size, items[2..]);
        }
    }

    /// <summary>For scripts only.</summary>
    public BundleData? GetBundleDataByName(string name) => _bundleDatas.GetValueOrDefault(name);

    public List<BundleData> ToList() => [.. _bundleDatas.Values];
}
