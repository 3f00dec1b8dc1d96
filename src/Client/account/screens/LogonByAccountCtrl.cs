/*
 * Takes an account name and a password and logs in through LogonBase, while the manager keeps the
 * running-login state and switches panels. OnClickConfirm claims the login with TryBeginLogin, and
 * each callback has to release it: OnLogon through LogOnSuccess, the other two through
 * ShowLogOnErr.
 */
namespace Arvenhold.Client.Account;

/// <summary>The panel that takes an account name and a password.</summary>
public sealed class LogonByAccountCtrl : Component
{
    public LogonManagerCtrl manager = null!;
    public InputField username = null!;
    public InputField password = null!;
    public Text tipInput = null!;

    public void Show()
    {
        SceneObject.Active = true;
        username.Value = Cookie.GetPublic(LogonCookieData.UserKey);
        ShowTip("");

        // A guest has no password to type, but may have linked an account, whose name then replaces the guest's.
        (username.Value == "" || username.Value == LogonCookieData.GuestName ? username : password).Focus();
    }

    public void OnClickConfirm()
    {
        // False means that a login is already running and the player has been told so.
        if (!manager.TryBeginLogin())
            return;
        LogonBase.inst.Logon(LogonBase.inst.OwnChannel, username.Value.Trim(), password.Value.Trim(),
            OnLogon, OnFailed, () => manager.ShowLogOnErr(null));
    }

    public void OnClickReturn() => manager.ShowAccountSelector();

    public void OnClickRetrieve() => manager.RetrievePassword();

    public void OnClickBuildNewAccount()
    {
        manager.HideAll();
        manager.logonRegisterCtrl.Show();
    }

    public void OnInputValueChange() => tipInput.SceneObject.Active = false;

    public void ShowTip(string text) => tipInput.SetText(text);

    protected override void OnStart()
    {
        username.Placeholder!.SetText(ZrLanguageBuiltin.inputAccountTip);
        password.Placeholder!.SetText(ZrLanguageBuiltin.inputPasswordTip);
    }

    protected override void OnDisabled()
    {
        // What was typed does not outlast the panel's display; Show fills the name in again from
        // the cookie.
        username.SetSilently("");
        password.SetSilently("");
        tipInput.SceneObject.Active = false;
    }

    private void OnLogon(LogonSuccussData result)
    {
        manager.LogOnSuccess();
        // A maintenance notice comes with a successful login; the panel then stays open and the
        // game is not entered.
        if (result.maintainTips != "")
        {
            AlertManager.Show(result.maintainTips);
            return;
        }
        // HideAll also hides the quick login panel, so it must come before ShowLogonQuick.
        manager.HideAll();
        manager.ShowLogonQuick();
        manager.EnterGame();
    }

    // Servers may answer "code#message".
    private void OnFailed(string? error)
    {
        tipInput.SceneObject.Active = true;
        // Only text with exactly one # is cut: "12#Wrong password" shows "Wrong password", while
        // text with none or two is shown whole. Null stays null and shows no message.
        manager.ShowLogOnErr(error?.Split('#') is [_, var message] ? message : error);
    }
}
