using Arvenhold.Client.Account;
using BattleLogic;

namespace Arvenhold.Client.Shell;

// Logs in again with the stored account, behind one wait box. It tries for as long as the server cannot be reached; when the
// server keeps saying no, the session is given up.
public sealed partial class App
{
    private const int RefusalsBeforeGivingUp = 3;

    private static readonly Wait BetweenLoginTries = Wait.RealSeconds(2);

    private LoginTry _try;
    private int _refusals;

    /// <summary>The next try follows a pause with the line up, through which the server has kept what it was told.</summary>
    private bool _wasConnected;

    /// <summary>Held through all tries.</summary>
    private string? _waitBox;

    private enum LoginTry
    {
        None, UnderWay,

        /// <summary>The last one failed, and the next is soon to come.</summary>
        Pausing,

        /// <summary>Under way, but the player has been sent to the login screen.</summary>
        Unwanted,
    }

    private static ZrLogInAccountChannel ChannelInUse => LogonBase.inst.CurLogInAccountChannel;

    public void ReEnterGame()
    {
        Log.Info("do ReEnterGame");
        if (BeginTry() is { } account)
        {
            LogonBase.inst.Logon(ChannelInUse, account.user, account.pass, OnLoggedOn, TryAgainLater, () =>
            {
                Log.Info("logon fCancle");
                GiveUp();
            });
        }
    }

    /// <summary>The same for an account that its channel has already confirmed. For scripts only.</summary>
    public void MoxiReEnterGame()
    {
        if (BeginTry() is { } account)
        {
            LogonBase.inst.Logon3rdSuccess(
                account.user, account.nickName3rd, account.pass, "", ChannelInUse, OnLoggedOn, TryAgainLater);
        }
    }

    public void OnRpcSpecialError(string code, string defualtMsg)
    {
        if (code == RpcClient.SIGN_ERROR)
            AlertManager.ShowModalWithOnlyOk(defualtMsg, () => GiveUp());
        else
            ReEnterGame();
    }

    /// <summary>The account to log in with; none while a try is running, or when there is none to try.</summary>
    private LogonCookieData? BeginTry()
    {
        if (_try is LoginTry.UnderWay or LoginTry.Unwanted)
            return null;

        var account = LogonCookieData.Read();
        if (account.user == "")
        {
            GiveUp();
            return null;
        }

        _try = LoginTry.UnderWay;
        GameSession.inst.BeginLogin(isForgotten: !_wasConnected);
        _wasConnected = false;
        _waitBox ??= BattleNet.IsFoughtAlone ? "" : AlertManager.ShowWaitBox(ZrLanguageBuiltin.logoning.value);
        return account;
    }

    private void OnLoggedOn(LogonSuccussData data)
    {
        if (_try != LoginTry.UnderWay)
        {
            GiveUp();
            return;
        }

        if (data.maintainTips != "")
        {
            EndTries();
            AlertManager.Show(data.maintainTips);
            return;
        }

        Log.Info("开始EnterGame...");
        LogonBase.inst.EnterGame(LogonBase.inst._gs, OnEntered, error =>
        {
            Log.Info("EnterGame失败");
            if (RpcClient.IsLineFailure(error))
                TryAgainLater(error);
            else
                GiveUp();
        });
    }

    private void OnEntered(bool isExistedRole)
    {
        Log.Info("EnterGame成功");
        if (isExistedRole && _try == LoginTry.UnderWay)
        {
            Log.Info("登陆服务器成功");
            EndTries();
        }
        else
        {
            GiveUp();
        }
    }

    private void EndTries()
    {
        _try = LoginTry.None;
        ReleaseWaitBox();
        GameSession.inst.Resume();
    }

    private void AbandonTries()
    {
        _try = _try is LoginTry.UnderWay or LoginTry.Unwanted ? LoginTry.Unwanted : LoginTry.None;
        ReleaseWaitBox();
    }

    private void TryAgainLater(string error)
    {
        Log.Info($"logon fFeild:{error}");
        if (_try == LoginTry.Unwanted)
            _try = LoginTry.None;
        if (_try != LoginTry.UnderWay)
            return;

        if (RpcClient.IsLineFailure(error) || ++_refusals < RefusalsBeforeGivingUp)
        {
            _try = LoginTry.Pausing;
            StartTask(TryAfterPause());
        }
        else
        {
            GiveUp(error);
        }
    }

    private IEnumerator TryAfterPause()
    {
        yield return BetweenLoginTries;

        // Another may have begun or got through meanwhile.
        if (_try != LoginTry.Pausing)
            yield break;
        Log.Info("开始重新登录游戏");
        ReEnterGame();
    }

    private void GiveUp(string reason = "")
    {
        _try = LoginTry.None;
        OnSessionGivenUp(reason);
    }

    private void ReleaseWaitBox()
    {
        if (_waitBox != null)
            AlertManager.HideWaitBox(_waitBox);
        _waitBox = null;
        _refusals = 0;
    }
}
