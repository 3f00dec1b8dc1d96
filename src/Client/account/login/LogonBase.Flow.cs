/*
 * Carries a login from the channel's answer to an open session, and a logout from the channel's
 * report to the logon scene. Logon runs the adapter's Logon3rd, whose success goes on through
 * Logon3rdSuccess to GetUserIdBy3rd and ProcessOurLogon. BeginLogin clears _have3rdCallbacked and
 * IsFirstAnswer sets it, so that the channel's callbacks compete for one outcome.
 */
using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Account;

// A login from the channel's answer to the session, and the logout.
public abstract partial class LogonBase
{
    private bool _have3rdCallbacked;
    /// <summary>
    /// True while OnLogoutSuccess runs, so that a call from inside its own steps shows a notice and
    /// does not start them again.
    /// </summary>
    private bool _isInLogout;

    public void Register(string username, string password, string email, ZrCallBackVoid fSuccess, ZrCallBackString fFailed) =>
        Register3rd(username, password, email, fSuccess, fFailed);

    /// <summary>Logs in at the channel, remembers the account and opens a session. <see cref="EnterGame"/> comes next.</summary>
    public void Logon(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogonRequestSuccess? fSuccess, ZrCallBackString fFaild, ZrCallBackVoid? fCancel = null)
    {
        BeginLogin(accountChannel);
        try
        {
            Logon3rd(accountChannel, inputUsername, inputPassword, OnConfirmed, OnFailed, OnCancelled);
        }
        catch (Exception error)
        {
            // Only what is thrown before Logon3rd returns ends up here. An adapter that has
            // reported a failure and then throws is still reported once.
            Log.Error("logon erro", error);
            if (IsFirstAnswer("登录失败"))
                fFaild(error.Message);
        }

        void OnConfirmed(string username, string nickName3rd, string backPassword, string ext)
        {
            // Stored before the server is asked, so the account stays remembered even if the
            // server then refuses it.
            LogonCookieData.Store(username, nickName3rd, backPassword);
            Log.Info("Logon3rd suceess 1");
            Logon3rdSuccess(username, nickName3rd, backPassword, ext, CurLogInAccountChannel, fSuccess, fFaild);
        }

        void OnFailed(string error)
        {
            Log.Info("Logon3rd failed 2");
            if (IsFirstAnswer("登录失败"))
                fFaild(error);
        }

        void OnCancelled()
        {
            Log.Info("Logon3rd failed 3");
            if (IsFirstAnswer("取消登录"))
                fCancel?.Invoke();
        }
    }

    /// <summary>The rest of a login, for an account that the channel has confirmed.</summary>
    public void Logon3rdSuccess(string uid3rd, string backNickName3rd, string backPassword, string ext,
        ZrLogInAccountChannel accountChannel, OnLogonRequestSuccess? fSuccess, ZrCallBackString fFaild)
    {
        // Repeated for callers that come here without Logon, as the channel and the flag would
        // otherwise be those of an earlier login.
        BeginLogin(accountChannel);
        GetUserIdBy3rd(uid3rd, backNickName3rd, accountChannel, OnUserId, error =>
        {
            Log.Info("GetUserIdBy3rd failed");
            fFaild(error);
        });

        void OnUserId(string uid)
        {
            // The answer is claimed only now, not when the channel confirmed. If a failure or
            // cancel came while the user id was being fetched, that one has won and no session is
            // opened.
            if (!IsFirstAnswer("登录成功"))
                return;
            if (uid == "")
                fFaild("SDK登陆错误，用户ID为空！");
            else
                ProcessOurLogon(uid, backNickName3rd, backPassword, ext, OnLogon);
        }

        void OnLogon(string? error, object? result)
        {
            if (result is not LogonSuccussData data)
            {
                fFaild(error ?? "");
                return;
            }
            IsLogined = true;
            ZrAnalytics.LogEvent("zr_event_login", accountChannel.ToString());
            fSuccess?.Invoke(data);
        }
    }

    /// <summary>For adapters: the channel has logged the player out.</summary>
    public void OnLogoutSuccess()
    {
        if (_isInLogout)
        {
            AlertManager.ShowMini(ZrLanguageBuiltin.operateBusyLogouting.value);
            return;
        }

        _isInLogout = true;
        ChatSystem.GetInstance().ExitChannel();
        IsLogined = false;
        FatigueSystem.CloseFatigueSystem();
        Listeners.Raise(() => App.inst.BackToLogonScene(true));
        _isInLogout = false;
    }

    private void BeginLogin(ZrLogInAccountChannel accountChannel)
    {
        // The setter of LastChannel writes to the device before the outcome is known, so a failed
        // login can also change what ChannelToUse returns.
        LogonCookieData.LastChannel = CurLogInAccountChannel = accountChannel;
        _have3rdCallbacked = false;
    }

    // Some channels report a failure and a cancel, or a success and a failure, for one login.
    private bool IsFirstAnswer(string answer)
    {
        if (_have3rdCallbacked)
        {
            Log.Error("已经毁掉过，忽略此回调：" + answer);
            return false;
        }
        // An assignment, not a comparison: it marks the answer as taken and returns true. When a
        // failure is followed by a cancel, the cancel gets false.
        return _have3rdCallbacked = true;
    }
}
