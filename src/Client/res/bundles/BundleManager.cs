using System.Security.Cryptography;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Res;

/// <summary>The codes that the loading alert shows, for players to pass on to support.</summary>
public static class BundleError
{
    public const int UnknownMode = 123;
    public const int NoLocalConfig = 1000;
    public const int NoRemoteConfig = 1001;
    public const int BundleFailed = 1002;
    public const int Unexpected = 2001;
}

/// <summary>What the download and the load have in common: the local configuration, the progress event, the alert.</summary>
public abstract class BundleManager : Component
{
    public delegate void ProgressHandler(float progress, string filename, string log);

    public event ProgressHandler? onProgressChanged;

    protected static string LocalConfigPath => $"{ZrUtilPath.GetLocalBundleDir()}/{ZrDefine.FILENAME_BUNDLE_CONFIG}";

    /// <summary>That of the last completed update; null when it is missing or unreadable.</summary>
    public BundleDataConfig? LoadLocalConfig()
    {
        try
        {
            return ZrUtilFile.IOReadUTF8(LocalConfigPath, needDecrypt: true) is { } text ? BundleDataConfig.FromJson(text) : null;
        }
        catch (Exception error) when (error is FormatException or CryptographicException or IOException)
        {
            PrintLog($"{LocalConfigPath}: {error.Message}");
            return null;
        }
    }

    /// <summary>OK starts the manager's work over; after a fatal error it only brings the alert back.</summary>
    public void ShowErrorBox(bool isFatalError, int code, string errmsg)
    {
        if (errmsg != "")
            Log.Error(errmsg);
        string codeLine = ZrLanguageBuiltin.netShutCode.Format(code);
        if (isFatalError)
            LoadingAlert.ShowModalWithOnlyOk($"{ZrLanguageBuiltin.netShutFatal.value}\n{codeLine}\n{errmsg}", ShowAgain);
        else
            LoadingAlert.ShowModalWithOnlyOk($"{ZrLanguageBuiltin.netShut.value}\n{codeLine}", StartOver);

        void ShowAgain() => ShowErrorBox(isFatalError: true, code, "");
    }

    public abstract void PrintLog(string log);

    protected abstract void StartOver();

    protected static void UnloadAll(Dictionary<string, AssetBundle> bundles)
    {
        foreach (var bundle in bundles.Values)
            bundle.Unload();
        bundles.Clear();
    }

    /// <summary>Reports how far the bundle at <paramref name="index"/> of the list has come.</summary>
    protected void Report(
        List<BundleData> list, int index, float progress, ZrLanguageKey<ZrLanguageBuiltin> format, string suffix = "")
    {
        string status = format.Format($"{index + 1}/{list.Count}", progress.ToString("#00.0%")) + suffix;
        onProgressChanged?.Invoke((index + progress) / list.Count, list[index].bundleName, status);
    }

    /// <summary>Fetches one bundle as a task of this manager. Only a bundle that arrived is called back with.</summary>
    protected void Fetch(string folderUrl, BundleData bundle, bool isExpectedInCache,
        ZrUtilDownloader.CallBackWWWProgress onProgress, Action<AssetBundle> onLoaded)
    {
        try
        {
            PrintLog(bundle.bundleName);
            ZrUtils.DebugCachingInfo(bundle.bundleName);
            StartTask(ZrUtilDownloader.LoadFromCacheOrDownload(
                isExpectedInCache, $"{folderUrl}/{bundle.bundleName}", bundle.bundleHash, Finish, onProgress));
        }
        catch (Exception error)
        {
            ShowErrorBox(isFatalError: true, BundleError.Unexpected, error.Message);
        }

        void Finish(string? error, AssetBundle? loaded)
        {
            if (loaded == null)
                ShowErrorBox(isFatalError: false, BundleError.BundleFailed, $"{bundle.bundleName}: {error}");
            else
                onLoaded(loaded);
        }
    }
}
