using System.Text;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Res;

/// <summary>
/// Brings the bundles up to the version that the server names, one at a time. The configuration is signed and holds each
/// bundle's digest, so nothing enters the cache that the operator did not publish.
/// </summary>
public sealed class BundleDownloadManager : BundleManager
{
    private const float ConfigTimeoutSeconds = 10;

    private readonly Dictionary<string, AssetBundle> _dicLoaded = [];
    private int _curDownloadIndex;
    private List<BundleData> _downloadList = [];
    private string _newConfigJson = "";
    private string _newBundleURL = "";
    private string _newBundleVer = "";
    private ZrBundleType _bundleType;
    private DownloadSpeed _speed = new();

    /// <summary>The bundles are up to date; those that were fetched are handed over loaded.</summary>
    public event Action<ZrBundleType, Dictionary<string, AssetBundle>>? onDownloadFinish;

    /// <summary>The player wants to try again after an address that names no kind of bundles. Only a new one can help.</summary>
    public event Action? onAddressWanted;

    private static string LocalVersionPath => $"{ZrUtilPath.GetLocalBundleDir()}/{ZrDefine.FILENAME_BUNDLE_VER}";

    public void CheckDownload(string bundleVersion, string bundleUrl)
    {
        Reset();
        _newBundleVer = bundleVersion;
        _newBundleURL = bundleUrl;
        _bundleType = bundleUrl == "" ? ZrBundleType.Full
            : bundleVersion.Contains("split") ? ZrBundleType.Split
            : bundleVersion.Contains("mini") ? ZrBundleType.Mini
            : ZrBundleType.None;
        PrintLog($"{_bundleType} {bundleUrl}");

        if (_bundleType == ZrBundleType.None)
            ShowErrorBox(isFatalError: false, BundleError.UnknownMode, "服务器配置错误！不能识别服务器配置的url中的分包类型！");
        else if (_bundleType == ZrBundleType.Full || IsUpToDate())
            Finish();
        else
            FetchText(ZrDefine.FILENAME_BUNDLE_CONFIG,
                text => FetchText(BundleDataConfig.SignatureFileName, sign => ConfirmDownload(text, sign)));
    }

    public void Reset()
    {
        StopTasks();
        _curDownloadIndex = 0;
        _speed = new DownloadSpeed();
        UnloadAll(_dicLoaded);
        BundleLoadManager.inst?.Reset();
    }

    public override void PrintLog(string log) => Log.Info("更新日志：" + log);

    protected override void StartOver()
    {
        if (_bundleType == ZrBundleType.None)
            onAddressWanted?.Invoke();
        else
            CheckDownload(_newBundleVer, _newBundleURL);
    }

    private static void Store(string path, byte[] bytes) => DataFolder.Replace(path, file => file.Write(bytes));

    private bool IsUpToDate() =>
        ZrUtilFile.WebReadText(LocalVersionPath, logError: false) == _newBundleVer && LoadLocalConfig() != null;

    private void FetchText(string fileName, Action<string> then) =>
        ZrUtilDownloader.inst.WWWGetText($"{_newBundleURL}/{fileName}", ConfigTimeoutSeconds, (text, error) =>
        {
            if (text == null)
                ShowErrorBox(isFatalError: false, BundleError.NoRemoteConfig, $"{fileName}: {error}");
            else
                then(text);
        });

    private void ConfirmDownload(string configJson, string signature)
    {
        try
        {
            if (!NetSettings.inst.IsSigned(Encoding.UTF8.GetBytes(configJson), signature))
                throw new FormatException("The bundle configuration does not carry the operator's signature.");
            var remote = BundleDataConfig.FromJson(configJson);
            _downloadList = LoadLocalConfig() is { } local
                ? BundleDataConfig.GetModified(local.BundleDatas, remote.BundleDatas)
                : remote.ToList();
        }
        catch (FormatException error)
        {
            ShowErrorBox(isFatalError: false, BundleError.NoRemoteConfig, error.Message);
            return;
        }

        _newConfigJson = configJson;
        PrintLog($"{_downloadList.Count} bundle(s) to fetch");
        DownloadCurrent();
    }

    private void DownloadCurrent()
    {
        if (_curDownloadIndex == _downloadList.Count)
        {
            StartTask(CompleteUpdate());
            return;
        }

        var bundle = _downloadList[_curDownloadIndex];
        float lastProgress = 0;
        UpdateProgress(0, speed: "");
        Fetch(_newBundleURL, bundle, isExpectedInCache: false,
            progress =>
            {
                UpdateProgress(progress, _speed.Add((progress - lastProgress) * bundle.bundleSize));
                lastProgress = progress;
            },
            loaded =>
            {
                _dicLoaded[bundle.bundleName] = loaded;
                _curDownloadIndex++;
                DownloadCurrent();
            });
    }

    private void UpdateProgress(float progress, string speed) =>
        Report(_downloadList, _curDownloadIndex, progress, ZrLanguageBuiltin.staticDownloadFiles, speed);

    // The version goes last: whenever the game dies before it, the next start finds that an update is due.
    private IEnumerator CompleteUpdate()
    {
        var (configPath, versionPath) = (LocalConfigPath, LocalVersionPath);
        byte[] config = ZrUtilEncrypt.DESEncrypt(Encoding.UTF8.GetBytes(_newConfigJson));
        byte[] version = Encoding.UTF8.GetBytes(_newBundleVer);
        var storing = new SideWork(() =>
        {
            Store(configPath, config);
            Store(versionPath, version);
        });
        yield return storing;

        if (storing.Failure is { } failure)
            ShowErrorBox(isFatalError: true, BundleError.Unexpected, failure.Message);
        else
            Finish();
    }

    private void Finish() => onDownloadFinish?.Invoke(_bundleType, _dicLoaded);
}
