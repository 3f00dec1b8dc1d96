/*
 * Puts the registration form on the logon scene and chains its result: register, log in with the
 * same name and password, then enter the game on the server in LogonBase.inst._gs.
 */
namespace Arvenhold.Client.Account;

/// <summary>The logon scene's registration panel: makes the account and logs it in.</summary>
public sealed class LogonRegistCtrl : Component
{
    public LogonManagerCtrl manager = null!;
    public RegistCtrl Regist = null!;

    public void Show()
    {
        SceneObject.Active = true;
        // The form keeps the position and both handlers from its first Show; later calls only make
        // it visible again.
        Regist.Show(190, OnClickRegist, OnClickLogin);
    }

    public void OnClickLogin()
    {
        manager.HideAll();
        manager.logonAccountCtrl.Show();
    }

    public void OnClickRegist(MessageMap registData)
    {
        // One begun login covers both the registration and the logon after it, and errors of
        // either go to ShowLogOnErr.
        if (!manager.TryBeginLogin())
            return;
        var (username, password) = (registData.TextOf("username"), registData.TextOf("password"));
        LogonBase.inst.Register(username, password, registData.TextOf("email"), () =>
        {
            ZrAnalytics.LogEvent("zr_event_register", username);
            LogonBase.inst.Logon(LogonBase.inst.OwnChannel, username, password,
                _ => OnLogon(), manager.ShowLogOnErr, () => manager.ShowLogOnErr(null));
        }, manager.ShowLogOnErr);
    }

    public void EnterGame() => LogonBase.inst.EnterGame(
        LogonBase.inst._gs, hasRole => GameEntry.Proceed(hasRole, GameEntry.LoadLobby), manager.ShowLogOnErr);

    // A maintenance notice does not stop somebody who has just signed up.
    private void OnLogon()
    {
        manager.LogOnSuccess();
        // HideAll has to precede ShowLogonQuick, or it would hide that screen as well.
        manager.HideAll();
        manager.ShowLogonQuick();
        EnterGame();
    }
}
