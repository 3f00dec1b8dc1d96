namespace Arvenhold.Client.Core;

/// <summary>The client's folders, and the rule that names asset bundles.</summary>
public static class ZrUtilPath
{
    public const string DirAtlas = "Assets/Atlas/";
    public const string DirBuildOut = "Assets/Resources/BuildOut/";

    /// <summary>Roots whose bundles are named per folder whatever the bundle type.</summary>
    public static readonly IReadOnlyList<string> BundleDependsDir = [DirAtlas];

    /// <summary>The read-only folder shipped with the application, for <see cref="ZrUtilFile.WebReadBytes"/>.</summary>
    public static string GetStreamAssetsPathWeb() => Application.Folder;

    /// <summary>Always refuses: on some platforms the shipped files lie inside the package.</summary>
    public static string GetStreamAssetsPathIO() =>
        throw new NotSupportedException("安卓和UWP不能通过文件IO方式读取stream文件夹中的文件！");

    /// <summary>For scripts only.</summary>
    public static string CheckWebPath(string path) => path;

    public static string GetDownloadDir() => DataFolder.Root;

    public static string GetLocalBundleDir() => GetDownloadDir() + "/DownloadBundles";

    public static string GetPublicBuildConfig(bool isIO = false) =>
        (isIO ? GetStreamAssetsPathIO() : GetStreamAssetsPathWeb()) + "/config_build_public.ini";

    /// <summary>"buildout@ui" per folder, "ui-shop-icon.png" per file; null and an error log for a wrong root.</summary>
    public static string? GetBundleNameByAssetPath(ZrBundleType bundleType, string rootDir, string assetPath)
    {
        rootDir = rootDir.Replace('\\', '/');
        assetPath = assetPath.Replace('\\', '/');
        if (rootDir != DirBuildOut && !BundleDependsDir.Contains(rootDir))
            return Refuse("ERROR! 未定义此目录的处理方式：" + rootDir);
        if (!assetPath.StartsWith(rootDir, StringComparison.Ordinal))
            return Refuse($"ERROR! assetPath必须是以rootDir为根路径为的路径！ rootDir：{rootDir}，assetPath：{assetPath}");

        var relative = assetPath.Replace(rootDir, "");
        if (rootDir == DirBuildOut && bundleType == ZrBundleType.Mini)
            return relative.Replace('/', '-').ToLowerInvariant();
        var firstFolder = relative[..Math.Max(0, relative.IndexOf('/'))];
        return $"{rootDir.Split('/')[^2]}@{firstFolder}".ToLowerInvariant();
    }

    private static string? Refuse(string reason)
    {
        Log.Error(reason);
        return null;
    }
}
