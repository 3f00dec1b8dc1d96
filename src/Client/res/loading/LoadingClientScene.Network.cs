using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Res;

// The steps that talk to the game's servers.
public sealed partial class LoadingClientScene
{
    public void InitNet(RpcCommon.callBackLua onScript, RpcCommon.callBackSetNetProgress onProgress)
    {
        textDownloadInfo.SetText(ZrLanguageBuiltin.connectingServer);
        InitNetUI(loaded: false);
        if (FindVersionServers() is not { } addresses)
            return;
        if (NetSettings.inst.RestoredFrom is { } copied)
        {
            NetSettings.inst.RestoredFrom = null;
            LoadingAlert.ShowModalWithOnlyOk(ZrLanguageBuiltin.savesRestored.Format(copied.ToString("yyyy-MM-dd HH:mm")),
                () => InitNet(onScript, onProgress));
            return;
        }
        RpcClient.inst.Init(addresses, AppBuildInfo.version,
            ZrLanguage.language.ToString(), int.MaxValue, onProgress, onScript, RequestBundleInfo, error =>
            {
                Log.Error(error);
                StartTask(delayReInit());
            });
    }

    /// <summary>Says how the client shows that it waits: on the status line until the real boxes can be loaded.</summary>
    public void InitNetUI(bool loaded)
    {
        if (loaded)
            AlertManager.CoverRemoteCalls();
        else
            RpcClient.inst.SetupWaitUI(ShowWaitOnStatusLine, _ => { });
    }

    public void RequestBundleInfo()
    {
        var build = new MessageMap
        {
            ["product_id"] = AppBuildInfo.productId,
            ["product_version"] = AppBuildInfo.version,
            ["reqVersion"] = 2,
        };
        RpcClient.inst.Rpc(RpcCommon.RPC_GET_BUNDLE_INFO, build, OnBundleInfo, OnBundleInfoRefused);
    }

    public void LoadFinish()
    {
        SetProgress(1, animated: false);
        InitNetUI(loaded: true);
        InitConfig(() => SceneManager.Load(ZrSceneManager.GameScene));
    }

    public void InitConfig(ZrCallBackVoid callback) => RpcClient.inst.RpcWait(ZrNetDefine.RPC_GET_CONFIG, null,
        data =>
        {
            ConfigSystem.GetInstance().InitConfig(RecordReader.Of(data, "config").Map);
            LogicOptions.instance.ignoreLock |= LogicUtils.IsOpenIOSVerifying();
            callback();
        },
        error =>
        {
            Log.Error(error);
            StartTask(delayReInit(callback));
        });

    /// <summary>Null when the game's own server cannot start, which the player is then told.</summary>
    private IReadOnlyList<string>? FindVersionServers()
    {
        try
        {
            return NetSettings.inst.VersionAddresses(AppBuildInfo.versionAddresses);
        }
        catch (StorageException failure)
        {
            Log.Error(failure.Message);
            var text = failure.Trouble switch
            {
                StorageTrouble.InUse => ZrLanguageBuiltin.savesInUse,
                StorageTrouble.Missing => ZrLanguageBuiltin.savesMissing,
                StorageTrouble.Damaged => ZrLanguageBuiltin.savesDamaged,
                StorageTrouble.Newer => ZrLanguageBuiltin.savesNewer,
                _ => ZrLanguageBuiltin.savesUnwritable,
            };
            bool isMissing = failure.Trouble == StorageTrouble.Missing;
            var wayOn = isMissing ? ZrLanguageBuiltin.beginAnewBtn : ZrLanguageBuiltin.tryAgainBtn;
            LoadingAlert.ShowOrQuit(text.Format(failure.Path), wayOn, () =>
            {
                // Whoever had the saves until now may have stored more than this window read at its start.
                Preferences.Close();
                ProtectedValues.ReadAnew();
                Cookie.InitCookiesPublic();
                NetSettings.inst.BeginsAnew = isMissing;
                InitNet(ProcessStartupScript, SetNetProgress);
            });
            return null;
        }
    }

    private string? ShowWaitOnStatusLine(string? info)
    {
        textDownloadInfo.OrNull()?.SetText(ZrLanguageBuiltin.requestingData);
        return null;
    }

    private void OnBundleInfo(object? data)
    {
        bundleUrl = Field("bundleUrl");
        dicLuas.Clear();
        if (Field("luaUrl") is { Length: > 0 } luaUrl)
            DownloadScripts(luaUrl, Field("luaSign"));
        else
            CheckBundle();

        string Field(string key) => ValueText.Of((data as MessageMap)?.GetValueOrDefault(key));
    }

    private void OnBundleInfoRefused(string errmsg)
    {
        if (!errmsg.StartsWith(ZrNetDefine.ERROR_VERSION, StringComparison.Ordinal))
        {
            RetryBundleInfo(errmsg);
            return;
        }

        string[] parts = errmsg.Split('#', 3);
        string tip = parts is [_, _, { Length: > 0 } given] ? given : ZrLanguageBuiltin.versionOutdated.value;
        ZrUtils.ShowVersionNotMatch(parts.ElementAtOrDefault(1) ?? "", tip);
    }

    private void RetryBundleInfo(string reason)
    {
        Log.Error(reason);
        StartTask(delayRetryGetBundleInfo());
    }

    private IEnumerator delayReInit()
    {
        textDownloadInfo.SetText(ZrLanguageBuiltin.tryingToReconnectServer);
        yield return Wait.Seconds(RetrySeconds);
        InitNet(ProcessStartupScript, SetNetProgress);
    }

    private IEnumerator delayRetryGetBundleInfo()
    {
        textDownloadInfo.SetText(ZrLanguageBuiltin.gettingRespathAgain);
        yield return Wait.Seconds(RetrySeconds);

        // A line without a connection may be a wrong one, so the version server is asked again.
        if (RpcClient.inst.isConnected)
            RequestBundleInfo();
        else
            InitNet(ProcessStartupScript, SetNetProgress);
    }

    private IEnumerator delayReInit(ZrCallBackVoid callback)
    {
        string? box = AlertManager.ShowWaitBox(ZrLanguageBuiltin.tryToGetConfigAgain.value);
        yield return Wait.Seconds(RetrySeconds);
        AlertManager.HideWaitBox(box);
        InitConfig(callback);
    }
}
