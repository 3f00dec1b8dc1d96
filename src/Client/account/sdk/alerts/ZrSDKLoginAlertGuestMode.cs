namespace Arvenhold.Client.Account;

/// <summary>Tells a guest how many minutes of the trial are left, and offers the real-name check.</summary>
public sealed class ZrSDKLoginAlertGuestMode : Component
{
    private static ZrSDKLoginAlertGuestMode? _inst;

    public Text textTips = null!;

    private LoginResultData _login = null!;
    private string? uuid;

    public static ZrSDKLoginAlertGuestMode? inst => _inst.OrNull();

    public static void Show(LoginResultData login)
    {
        inst?.Close();
        _inst = ZrSDKUIHelper.Make<ZrSDKLoginAlertGuestMode>();
        _inst.SceneObject.KeepAcrossScenes();
        _inst.textTips.SetText(ZrSDKLoginOnlineChecker.inst.GuestRemainTips);
        _inst._login = login;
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
        ZrSDKUIHelper.BeginWithCheckRealname(_login.username, "", showClose: true, error =>
        {
            ZrSDKHelper.AlertIfFailed(error);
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

    private void CheckAlertBind() => ZrSDKLoginAlertInfo.InviteToBind(_login);
}
