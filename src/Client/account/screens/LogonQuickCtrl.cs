/*
 * Offers the remembered account, a switch to another one, and guest logins. Show copies the
 * remembered account into _account, and OnClickLoginQuick later logs in with that copy, so a
 * switch of account has to refresh it. The manager tells whether a login is already running and
 * takes over when one ends, while LogonBase.inst carries out the login and holds the game server
 * in _gs. Guest logins leave _account aside and go on into the game by themselves.
 */
namespace Arvenhold.Client.Account;

/// <summary>Shows the remembered account and logs it in at a click. The guest logins start here too.</summary>
public sealed class LogonQuickCtrl : Component
{
    public LogonManagerCtrl manager = null!;
    public Text SwitchAccountBtnLabel = null!;
    public Text EnterGameTip = null!;
    public Text lbUsername = null!;
    public SceneObject OneKeyRegisterBtn = null!;

    private LogonCookieData _account = new();

    public void Show()
    {
        // Activation comes before the refresh, so that an OnAwake it sets off blanks the name
        // first and does not wipe the one just read.
        SceneObject.Active = true;
        RefreshUserByCookie();
        // LogInAsGuest enters the server that _gs holds once its login succeeds; each Show sets
        // that back to the default.
        LogonBase.inst._gs = ServerInfoModel.Default;
    }

    public void RefreshUserByCookie()
    {
        _account = manager.getCookieLogonInfo();
        SetView(_account.nickName3rd);
    }

    /// <summary>Without a name, as before the first login at a channel's own screens, its plate is hidden.</summary>
    public void SetView(string nickname3rd)
    {
        lbUsername.SetText(nickname3rd);
        lbUsername.SceneObject.Parent!.Active = nickname3rd != "";
    }

    /// <param name="param">A <see cref="ZrLogInAccountChannel"/>; None is the one used last.</param>
    public void OnClickLoginQuick(int param)
    {
        if (!manager.TryBeginLogin())
            return;
        // A button that passes Moxi logs in through Moxi; one that passes None gets ChannelToUse.
        var channel = (ZrLogInAccountChannel)param is var asked and not ZrLogInAccountChannel.None
            ? asked
            : LogonBase.inst.ChannelToUse;
        LogonBase.inst.Logon(channel, _account.user, _account.pass,
            OnLogon, manager.ShowLogOnErr, () => manager.ShowLogOnErr(null));
    }

    public void OnClickChangeUser()
    {
        if (LogonBase.inst.Use3rdUI)
            ChangeUser();
        else
            manager.ShowAccountSelector();
    }

    /// <summary>
    /// The manager is looked up again when the answer comes, and a null one is skipped, since the
    /// screen may be gone by then.
    /// </summary>
    public void ChangeUser() =>
        LogonBase.inst.ChangeUser(_ => LogonManagerCtrl.inst?.logonQuickCtrl.RefreshUserByCookie(), ShowTip);

    public void OnSteamClickZrSDKLogin()
    {
        // Set before the switch starts, so that whatever ChangeUser runs already finds Origin
        // there.
        LogonCookieData.LastChannel = ZrLogInAccountChannel.Origin;
        ChangeUser();
    }

    public void OnClickOneKeyRegister()
    {
        if (LogonBase.inst.OwnChannel == ZrLogInAccountChannel.Moxi)
            OnMoxiGuestLogin();
        else
            OnLoginRandForDebug();
    }

    public void OnLoginRandForDebug() => LogInAsGuest(ZrLogInAccountChannel.Origin);

    public void OnMoxiGuestLogin() => LogInAsGuest(ZrLogInAccountChannel.Moxi);

    /// <summary>Only logs: on this screen it is always the player who starts a login.</summary>
    public void JdugeAutoEnterGame() => Log.Info("JdugeAutoEnterGame:" + _account.user);

    protected override void OnAwake()
    {
        SwitchAccountBtnLabel.SetText(ZrLanguageBuiltin.switchAccount);
        EnterGameTip.SetText(ZrLanguageBuiltin.enterGameTip);
        SetView("");
        if (LogicUtils.IsOpenIOSVerifying())
            LogicOptions.instance.ignoreGuide = true;
    }

    private static void ShowTip(string? text)
    {
        if (!string.IsNullOrEmpty(text))
            AlertManager.ShowMini(RpcCommon.BuiltinText(text));
    }

    /// <summary>
    /// Empty maintainTips lead straight into the game. Any other text is shown instead, and
    /// EnterGame is not called.
    /// </summary>
    private void OnLogon(LogonSuccussData result)
    {
        if (result.maintainTips == "")
        {
            manager.EnterGame();
            return;
        }
        manager.LogOnSuccess();
        AlertManager.Show(result.maintainTips);
    }

    /// <summary>
    /// Login and entry share OnFailed, so the overlay is hidden whichever of them fails; any
    /// further way out must hide it too.
    /// </summary>
    private void LogInAsGuest(ZrLogInAccountChannel channel)
    {
        if (manager.IsInLogin)
            return;
        var overlay = AlertManager.ShowLoading(true);
        var adapter = LogonBase.inst;
        adapter.GuestLogin3rd(channel, _ => adapter.EnterGame(adapter._gs, OnEntered, OnFailed), OnFailed);

        void OnEntered(bool hasRole)
        {
            AlertManager.HideLoading(overlay);
            manager.OnEntered(hasRole);
        }

        void OnFailed(string error)
        {
            AlertManager.HideLoading(overlay);
            manager.ForgetExhibition();
            ShowTip(error);
        }
    }
}
