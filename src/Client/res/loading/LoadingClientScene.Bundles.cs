using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Res;

// Hands over from the check to the download to the load of the bundles, and shows how they get on.
public sealed partial class LoadingClientScene
{
    private BundleDownloadManager _bundleDownloadManager = null!;
    private BundleLoadManager _bundleLoadManager = null!;
    private string bundleUrl = "";

    public void CheckBundle()
    {
        if (bundleUrl.EndsWith('/'))
            bundleUrl = bundleUrl[..^1];
        AppBuildInfo.bundleVersion = bundleUrl[(bundleUrl.LastIndexOf('/') + 1)..].Trim();
        ZrUtils.RefreshVersion(textVersion);
        textDownloadInfo.SetText(ZrLanguageBuiltin.checkingVersion);
        SetProgress(0, animated: false);
        _bundleDownloadManager.CheckDownload(AppBuildInfo.bundleVersion, bundleUrl);
    }

    public void OnProgressChanged(float progress, string filename, string log)
    {
        SetProgress(progress, animated: false);
        textDownloadInfo.SetText(log);
        textFileInfo.SetText(ZrLanguageBuiltin.file.value + filename);
    }

    public void OnDownloadFinish(ZrBundleType bundleType, Dictionary<string, AssetBundle> dicLoaded)
    {
        textDownloadInfo.SetText(ZrLanguageBuiltin.loadfinish);
        ZrUtils.RefreshVersion(textVersion);
        SetProgress(0, animated: false);
        _bundleLoadManager.BeginLoad(bundleType, bundleUrl, dicLoaded);
    }

    public void OnLoadFinish()
    {
        ZrResources.InitHandler();

        // The game would open without a single picture or text.
        if (_bundleLoadManager.BundleType == ZrBundleType.Mini)
            _bundleLoadManager.ShowErrorBox(isFatalError: true, BundleError.Unexpected, "Mini bundles are not supported.");
        else
            LoadFinish();
    }

    protected override void OnEnabled()
    {
        var host = Startup.inst!.SceneObject;
        _bundleDownloadManager = host.GetOrAdd<BundleDownloadManager>();
        _bundleLoadManager = host.GetOrAdd<BundleLoadManager>();
        _bundleDownloadManager.onProgressChanged += OnProgressChanged;
        _bundleDownloadManager.onDownloadFinish += OnDownloadFinish;
        _bundleDownloadManager.onAddressWanted += RequestBundleInfo;
        _bundleLoadManager.onProgressChanged += OnProgressChanged;
        _bundleLoadManager.onLoadFinish += OnLoadFinish;
    }

    protected override void OnDisabled()
    {
        _bundleDownloadManager.onProgressChanged -= OnProgressChanged;
        _bundleDownloadManager.onDownloadFinish -= OnDownloadFinish;
        _bundleDownloadManager.onAddressWanted -= RequestBundleInfo;
        _bundleLoadManager.onProgressChanged -= OnProgressChanged;
        _bundleLoadManager.onLoadFinish -= OnLoadFinish;
    }
}
