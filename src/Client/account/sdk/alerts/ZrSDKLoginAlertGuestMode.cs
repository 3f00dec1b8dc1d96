/*
 * Shows one window at a time, held in _inst, which the guest's countdown also reads to put off its
 * own screens while this one is up. Show hands the window its account data and takes a hold on the
 * loading mark, which Close gives back. Both buttons close the window, and lead to the bind banner
 * when _needBind is set.
 */
namespace Arvenhold.Client.Account;

/// <summary>Tells a guest how many minutes of the trial are left, and offers the real-name check.</summary>
public sealed class ZrSDKLoginAlertGuestMode : Component
{
    private static ZrSDKLoginAlertGuestMode? _inst;

    public Text textTips = null!;

    private string _zrsdkServerUrl = "";
    private string _appId = "";
    private string _username = "";
    private bool _isGuest;
    private bool _needBind;
    private string? uuid;

    public static ZrSDKLoginAlertGuestMode? inst => _inst.OrNull();

    public static void Show(string zrsdkServerUrl, string appId, string username, bool isGuest, bool needBind)
    {
        // An earlier window must give back its loading hold before _inst is replaced.
        inst?.Close();
        _inst = ZrSDKUIHelper.Make<ZrSDKLoginAlertGuestMode>();
        _inst.SceneObject.KeepAcrossScenes();
        _inst.textTips.SetText(ZrSDKLoginOnlineChecker.inst.GuestRemainTips);
        _inst._zrsdkServerUrl = zrsdkServerUrl;
        _inst._appId = appId;
        _inst._username = username;
        _inst._isGuest = isGuest;
        _inst._needBind = needBind;
        _inst.uuid = AlertManager.ShowLoading();
    }

    public void OnClickClose()
    {
        CheckAlertBind();
        Close();
    }

    public void OnClickCheckRealname()
    {
        Close();
        ZrSDKUIHelper.BeginWithCheckRealname(_zrsdkServerUrl, _appId, _username, "", showClose: true, error =>
        {
            ZrSDKHelper.AlertIfFailed(error);
            // A check that the player closes also ends with an empty error, so the bind banner
            // follows then as well.
            if (error == "")
                CheckAlertBind();
        });
    }

    public void Close()
    {
        AlertManager.HideLoading(uuid);
        SceneObject.Destroy();
        _inst = null;
    }

    private void CheckAlertBind()
    {
        if (_needBind)
            ZrSDKLoginAlertInfo.ShowAlertBind(_zrsdkServerUrl, _appId, _username, _isGuest);
    }
}
