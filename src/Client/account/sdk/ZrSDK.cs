using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

public enum ZrSDKFirstViewType { None, Login, AutoLogin, RegisterWithoutLogin }

/// <summary>
/// The front of the maker's account service. At each login the service says whether it wants its own web pages shown or the
/// client's account screens. Every login ends in exactly one answer.
/// </summary>
public static partial class ZrSDK
{
    /// <param name="errcode"><see cref="Success"/>, <see cref="Cancelled"/> or <see cref="Failed"/>.</param>
    /// <param name="errmsg">Why it failed, in words.</param>
    /// <param name="uid">The account's user name.</param>
    public delegate void LogonCompletedDelegate(int errcode, string errmsg, string uid);

    public const int Success = 0;

    /// <summary>The player closed the page, or has been told already what went wrong.</summary>
    public const int Cancelled = 1001;

    public const int Failed = 1002;

    private const int DefaultPort = 22019;
    private const string NotInitialised = "ZrSDK未初始化！", ClosePage = "/zrsdk.index.onClose";

    private static ZrCallBackVoid? _onLogoutSuccess;
    private static bool _usesOwnScreens;

    static ZrSDK() => World.Ended += () =>
    {
        zrsdkUrl = "";
        appId = "";
        language = null;
        lastLoginRst = null;
        _onLogoutSuccess = null;
        needOtherGames = _usesOwnScreens = false;
    };

    /// <summary>Scheme, host and port.</summary>
    public static string zrsdkUrl { get; private set; } = "";

    /// <summary>What this game is called at the service.</summary>
    public static string appId { get; private set; } = "";

    /// <summary>
    /// The edition's language, which decides about the consent; none before the first <c>Init</c>. The screens speak the
    /// player's.
    /// </summary>
    public static string? language { get; private set; }

    public static bool needOtherGames { get; private set; }

    /// <summary>The account that is logged in through the account screens, which keep it up to date.</summary>
    public static LoginResultData? lastLoginRst { get; set; }

    /// <summary>With the service beside the version server: a local server plays both.</summary>
    public static void Init(string appId, string language)
    {
        var server = new Uri("http://" + NetSettings.inst.VersionAddresses(AppBuildInfo.versionAddresses)[0]);
        Init(server.IsLoopback ? $"http://{server.Authority}" : $"https://{server.Host}:{DefaultPort}", appId, language);
    }

    /// <summary>Only the first call counts.</summary>
    public static void Init(string sdkServer, string appId, string language)
    {
        if (ZrSDK.language != null)
            return;
        zrsdkUrl = sdkServer.TrimEnd('/');
        ZrSDK.appId = appId;
        ZrSDK.language = language;
        Log.Info($"ZrSDK: init:{sdkServer}, appId:{appId}");
        if (language != "cn")
            return;

        string mark = AlertManager.ShowLoading();
        ZrSDKLoginAlertService.Show(ZrSDKLoginAlertServiceType.All, _ => AlertManager.HideLoading(mark));
    }

    /// <param name="isSwitch">The player wants another account than the last one.</param>
    /// <param name="onLogonCompleted">Gets the account's name.</param>
    /// <param name="onLogoutSuccess">Kept for <see cref="Logout"/>.</param>
    public static void Logon(bool isSwitch, LogonCompletedDelegate onLogonCompleted, ZrCallBackVoid? onLogoutSuccess) =>
        OpenLoginView(
            isSwitch, isSwitch ? ZrSDKFirstViewType.Login : ZrSDKFirstViewType.AutoLogin, onLogonCompleted, onLogoutSuccess);

    /// <summary>Makes an account to bind to a player who is logged in already, and whose logout stays as it is.</summary>
    public static void RegisterWithoutLogon(LogonCompletedDelegate onRegisterCompleted) =>
        OpenLoginView(false, ZrSDKFirstViewType.RegisterWithoutLogin, onRegisterCompleted, _onLogoutSuccess);

    public static void OpenLoginView(
        bool isSwitch, ZrSDKFirstViewType firstView, LogonCompletedDelegate onLogonCompleted, ZrCallBackVoid? onLogoutSuccess)
    {
        if (!IsInitialised(onLogonCompleted))
            return;
        _onLogoutSuccess = onLogoutSuccess;
        Ask("zrsdk.logic_login.getLoginUIType", [], reply =>
        {
            string mode = reply.Text("loginUIType");
            needOtherGames = reply.Text("needOtherGames", "1") == "1";
            _usesOwnScreens = mode == "1";
            if (_usesOwnScreens)
                OpenOwnScreens(isSwitch, firstView, reply.Record("dicAppLanguage").Map, onLogonCompleted);
            else if (mode == "0")
                OpenSDKWebView(PageOf(firstView), onLogonCompleted);
            else
                onLogonCompleted(Failed, ZrSDKHelper.Unreadable, "");
        }, () => onLogonCompleted(Cancelled, "", ""));
    }

    public static void OpenSDKWebView(string subUrl, LogonCompletedDelegate onLogonCompleted)
    {
        string url = $"{zrsdkUrl}/rpc/{subUrl}";
        Log.Info("ZrSDK: logonUrl:" + url);
        if (!IsInitialised(onLogonCompleted))
            return;

        string? username = null;
        var view = OpenWebView(onClosed: () => onLogonCompleted(username == null ? Cancelled : Success, "", username ?? ""));
        view.OnZrWebViewPageStarted(page =>
        {
            if (!IsClosePage(page))
                return;
            if (page.Split('?', 2) is [_, var query] && query.Split('=', '&') is [_, not "" and var name, ..])
            {
                username = Uri.UnescapeDataString(name);
                ForgetAccount();
            }
            view.Close();
        });
        view.Open(url, 280, 170);
    }

    /// <summary>Nothing is sent: the service goes on knowing the device.</summary>
    /// <returns>False when no login has left a callback, so that the caller must finish the logout itself.</returns>
    public static bool Logout()
    {
        // A forced logout may find the screens open, and a guest's last check has no close button.
        ZrSDKUIHelper.FinishWithSafeCallback(ZrSDKFinishType.FinishCancel, "", null);
        ForgetAccount();
        _onLogoutSuccess?.Invoke();
        return _onLogoutSuccess != null;
    }

    public static void AlertRestoreDeletingUser(string username) =>
        AlertManager.ShowModalWithOnlyOk(ZrSDKTextLanguage.GetLang("DELETE_USER_RESTORE_TIPS"), () =>
            Ask("zrsdk.logic_deleteUser.restoreDeletingUser", new() { ["username"] = username }, _ =>
            {
                lastLoginRst?.isDeleting = false;
                AlertManager.Show(ZrSDKTextLanguage.GetLang("DELETE_USER_RESTORE_OK_TIPS"));
            }));

    public static void ShowFloatIcon()
    {
        if (_usesOwnScreens)
            ZrSDKLoginFloatIcon.Show();
    }

    public static void HideFloatIcon() => ZrSDKLoginFloatIcon.Hide();

    /// <summary>For scripts only.</summary>
    public static void SetFloatDefaultPosistion(Vector3 position) => ZrSDKLoginFloatIcon.SetDefaultPosistion(position);

    /// <summary>Adds to a call to the game server what shows that this device has logged the account in at the service.</summary>
    public static MessageMap WithProofOf(string accountId, MessageMap data)
    {
        if (lastLoginRst?.username == accountId)
            data["serviceKey"] = ZrSDKHelper.DeviceKey;
        return data;
    }

    private static bool IsInitialised(LogonCompletedDelegate? onFailed = null)
    {
        if (language != null)
            return true;
        Log.Error(NotInitialised);
        onFailed?.Invoke(Failed, ZrSDKHelper.NoLanguage, "");
        return false;
    }

    /// <summary>A call behind the game's loading mark. An error is shown in an alert.</summary>
    private static void Ask(string route, MessageMap request, Action<RecordReader> onReply, Action? onErrorShown = null)
    {
        string mark = AlertManager.ShowLoading();
        request["appId"] = appId;
        ZrSDKHelper.Request(zrsdkUrl, route, request, (error, data) =>
        {
            AlertManager.HideLoading(mark);
            if (error == null)
            {
                onReply(new RecordReader(data));
                return;
            }
            AlertManager.Show(error);
            onErrorShown?.Invoke();
        });
    }

    private static void OpenOwnScreens(bool isSwitch, ZrSDKFirstViewType firstView, MessageMap texts, LogonCompletedDelegate done)
    {
        ZrSDKTextLanguage.Init(texts);
        var before = lastLoginRst;
        ZrSDKUIHelper.BeginWithLogin(firstView, zrsdkUrl, appId, (error, login) =>
        {
            if (login != null)
            {
                ShowFloatIcon();
                if (!isSwitch && login.isDeleting)
                    AlertRestoreDeletingUser(login.username);
                done(Success, "", login.username);
                return;
            }

            // The screens had got as far as another account, which the player cannot use after all.
            if (lastLoginRst != before)
                ForgetAccount();
            if (error != "")
                Log.Error(error);
            done(error == "" ? Cancelled : Failed, error, "");
        });
    }

    private static string PageOf(ZrSDKFirstViewType firstView)
    {
        string query = $"?appId={appId}&deviceId={Uri.EscapeDataString(ZrUtilDeviceId.Get())}";
        string page = firstView switch
        {
            ZrSDKFirstViewType.Login => $"zrsdk.logic_login.login{query}&isSwitch=1",
            ZrSDKFirstViewType.AutoLogin => $"zrsdk.logic_login.login{query}&isSwitch=0",
            ZrSDKFirstViewType.RegisterWithoutLogin => $"zrsdk.logic_login.register{query}&isHideBackLogon=1",
            _ => "",
        };
        Log.Info("ZrSDK: subUrlStr:" + page);
        return page;
    }

    private static ZrWebViewInterface OpenWebView(Action? onClosed = null)
    {
        // Whoever waits for an earlier page gets the answer that is due.
        ZrWebViewInterface.Existing?.Close();
        string mark = AlertManager.ShowLoading();
        ZrWebViewInterface.inst.OnZrWebViewClosed(() =>
        {
            AlertManager.HideLoading(mark);
            Listeners.Raise(onClosed);
        });
        return ZrWebViewInterface.inst;
    }

    // Any site can link to such a path, so only the service's own counts.
    private static bool IsClosePage(string url) =>
        url.StartsWith(zrsdkUrl + "/", StringComparison.OrdinalIgnoreCase) && url.Split('?')[0].Contains(ClosePage);

    // One account's limits and play time must not fall on the next.
    private static void ForgetAccount()
    {
        lastLoginRst = null;
        HideFloatIcon();
        ZrSDKLoginFloatWindow.Close();
        ZrSDKLoginAlertGuestMode.inst?.Close();
        ZrSDKLoginOnlineChecker.inst.StopCheckGuest();
        ZrSDKLoginOnlineChecker.inst.StopCheckNonage();
    }
}
