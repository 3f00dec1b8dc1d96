/*
 * Show replaces any open window with a new one for ZrSDK.lastLoginRst, and Init fills in the
 * user's details, the trial tip and the other games. Most buttons start a flow of ZrSDKUIHelper
 * and pass it Report, which brings the outcome back as a tip. While the window is enabled it holds
 * the game's loading mark and keeps the float icon opaque, and OnDisabled undoes both.
 */
using static Arvenhold.Client.Account.ZrSDK;
using static Arvenhold.Client.Account.ZrSDKTextLanguage;

namespace Arvenhold.Client.Account;

/// <summary>The user centre: the account that is logged in, and all that can be done with it.</summary>
public sealed class ZrSDKLoginFloatWindow : Component
{
    private const float RowGapBesideGames = 20, RowGapAlone = 50;

    private static ZrSDKLoginFloatWindow? _open;

    public Text textUserInfo = null!;
    public Text textTips = null!;
    public Text textBtnDelete = null!;
    public SceneObject rootOtherGames = null!;
    public Transform gridOtherGames = null!;
    public GridLayout btnsLayout = null!;

    /// <summary>
    /// The object that ZrSDK.lastLoginRst held at opening. BeginWithDeleteUser sets isDeleting
    /// there, and RefreshUserInfo sees it through this reference.
    /// </summary>
    private LoginResultData _login = null!;
    private string? uuid;

    public static void Show()
    {
        // Comes before the check of the login, so a window of an earlier login does not stay open
        // when there is none now.
        Close();
        if (ZrSDK.lastLoginRst is not { } login)
            return;
        _open = ZrSDKUIHelper.Make<ZrSDKLoginFloatWindow>(sortOrder: ZrSDKUIHelper.SORT_ORDER_USER_CENTER);
        _open.Init(login);
    }

    /// <summary>
    /// Destroyed at once, so that OnDisabled has run before Show makes the next window. A later
    /// OnDisabled would turn the icon faint again under the new window.
    /// </summary>
    public static void Close() => _open.OrNull()?.SceneObject.DestroyNow();

    public void AlertTips(string tips) => textTips.OrNull()?.SetText(tips);

    public void RefreshUserInfo()
    {
        string info = GetLang("FLOAT_WINDOW_TIPS_USER") + _login.username;
        if (_login.bindedPhone != "")
            info += $"\n{GetLang("FLOAT_WINDOW_TIPS_BINDPHONE")}{ZrSDKUIManager.GetHidedPhone(_login.bindedPhone)}";
        if (_login.bindedEmail != "")
            info += $"\n{GetLang("FLOAT_WINDOW_TIPS_BINDEMAIL")}{_login.bindedEmail}";
        textUserInfo.SetText(info);
        textBtnDelete.SetText(
            GetLang(_login.isDeleting ? "FLOAT_WINDOW_BUTTON_RESTOREDELETE" : "FLOAT_WINDOW_BUTTON_DELETEUSER"));
    }

    public void OnClickClose() => Close();

    /// <summary>An account that was bound here left no callback: its player logged in elsewhere.</summary>
    public void OnClickLogout()
    {
        if (!ZrSDK.Logout())
            LogonBase.inst.OnLogoutSuccess();
    }

    public void OnClickDeleteUser()
    {
        // The phone is preferred. The address is empty only when neither is bound, and then the
        // deletion is refused below.
        string address = _login.bindedPhone != "" ? _login.bindedPhone : _login.bindedEmail;
        if (_login.isDeleting)
        {
            Close();
            ZrSDK.AlertRestoreDeletingUser(_login.username);
        }
        else if (address == "")
            AlertTips(GetLang("DELETE_USER_FAIL_NOTBIND"));
        else
            ZrSDKUIHelper.BeginWithDeleteUser(zrsdkUrl, appId, _login.username, address, Report("DELETE_USER_SUCCESS"), null);
    }

    public void OnClickBind()
    {
        if (_login.needBind)
            ZrSDKUIHelper.BeginWithBind(zrsdkUrl, appId, _login.username, _login.isGuest, Report("BIND_OK_TIPS"), null);
        else
            AlertTips(GetLang("BIND_FAIL_NOREPEAT"));
    }

    public void OnClickServiceInfo() => ZrSDKLoginAlertService.Show(ZrSDKLoginAlertServiceType.ServiceInfo);

    public void OnClickPrivicy() => ZrSDKLoginAlertService.Show(ZrSDKLoginAlertServiceType.Privacy);

    public void OnClickBugReport() => ZrSDKUIHelper.BeginWithReportBug(zrsdkUrl, appId, _login.username, Report());

    public void OnClickModifyPassword() => ZrSDKUIHelper.BeginWithModifyPassword(zrsdkUrl, appId, Report());

    public void OnClickForgetPassword() => ZrSDKUIHelper.BeginWithForgetPassword(zrsdkUrl, appId, Report());

    protected override void OnEnabled()
    {
        uuid = AlertManager.ShowLoading();
        ZrSDKLoginFloatIcon.SetAlpha(false);
    }

    protected override void OnDisabled()
    {
        if (World.Current.IsEnding)
            return;
        AlertManager.HideLoading(uuid);
        ZrSDKLoginFloatIcon.SetAlpha(true);
    }

    /// <summary>The end of a flow: its error becomes the tip. A success changes the window only where it has a text.</summary>
    private ZrCallBackString Report(string? successKey = null) => error =>
    {
        // A flow can outlast the window, for instance when a click on a banner closes it. Its
        // outcome then has nowhere to go.
        if (this == null)
            return;
        if (error != "")
        {
            AlertTips(error);
        }
        else if (successKey != null)
        {
            AlertTips(GetLang(successKey));
            RefreshUserInfo();
        }
    };

    private void Init(LoginResultData login)
    {
        _login = login;
        var checker = ZrSDKLoginOnlineChecker.inst;
        // A guest whose trial is used up gets no tip here, rather than one about 0 minutes.
        bool isOnTrial = login is { isGuest: true, needCheckRealname: true } && checker.GuestRemainTime > 0;
        AlertTips(isOnTrial ? checker.GuestRemainTips : "");
        RefreshUserInfo();

        // The list is loaded only if other games are wanted at all.
        rootOtherGames.Active = ZrSDK.needOtherGames && ListOtherGames();
        // Only Y changes; the horizontal spacing stays as the template has it.
        btnsLayout.Spacing = btnsLayout.Spacing with { Y = rootOtherGames.Active ? RowGapBesideGames : RowGapAlone };
    }

    /// <returns>Whether there are any.</returns>
    private bool ListOtherGames()
    {
        MessageJson.TryRead(Assets.Load<TextAsset>("OtherGames/config_games")?.Text, out var list);
        // Content that is not a list counts as an empty one, which leaves the games hidden.
        foreach (object? entry in list as List<object?> ?? [])
        {
            // An entry needs exactly four strings, the first of them "1". One that starts with
            // "0", or has a fifth element, is skipped without a message.
            if (entry is List<object?> and ["1", string name, string iconFile, string url])
                ZrSDKOtherGameItem.Show(gridOtherGames, name, iconFile, url);
        }
        // Counts what the grid holds, so a child that the template brought along would count as
        // well.
        return gridOtherGames.Children.Count > 0;
    }
}
