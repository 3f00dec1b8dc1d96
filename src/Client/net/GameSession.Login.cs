using Arvenhold.Client.Account;
using BattleLogic;

namespace Arvenhold.Client.Net;

// Logs in again with the stored account, behind one wait box. It tries for as long as the server cannot be reached; when the
// server keeps saying no, the session is given up.
public sealed partial class GameSession
{
    private const int RefusalsBeforeGivingUp = 3;

    private static readonly Wait BetweenLoginTries = Wait.RealSeconds(2);

    private bool _isTrying;
    private int _refusals;

    /// <summary>Held through all tries. Once it is released, nothing more is tried.</summary>
    private string? _waitBox;

    private static ZrLogInAccountChannel ChannelInUse => LogonBase.inst.CurLogInAccountChannel;

    /// <summary>Takes the session for lost, as after a long pause, and gets a new one.</summary>
    public void Renew()
    {
        needCheckReEnter = true;
        RpcClient.inst.ClearUid();
        ReEnterGame();
    }

    public void ReEnterGame()
    {
        Log.Info("do ReEnterGame");
        if (BeginTry() is { } account)
            LogonBase.inst.Logon(ChannelInUse, account.user, account.pass, OnLoggedOn, TryAgainLater, () => GiveUp());
    }

    /// <summary>
    /// The same for an account that its channel has already confirmed.
    /// For scripts; the game itself never calls it.
    /// </summary>
    public void MoxiReEnterGame()
    {
        if (BeginTry() is { } account)
        {
            LogonBase.inst.Logon3rdSuccess(
                account.user, account.nickName3rd, account.pass, "", ChannelInUse, OnLoggedOn, TryAgainLater);
        }
    }

    private void OnRpcSpecialError(string code, string defualtMsg)
    {
        if (code == RpcClient.SIGN_ERROR)
            AlertManager.ShowModalWithOnlyOk(defualtMsg, () => GiveUp());
        else
            ReEnterGame();
    }

    /// <summary>The account to log in with; none while a try is running, or when there is none to try.</summary>
    private LogonCookieData? BeginTry()
    {
        if (_isTrying)
            return null;

        var account = LogonCookieData.Read();
        if (account.user == "")
        {
            GiveUp();
            return null;
        }

        _isTrying = true;
        _trouble = SessionState.LoggingIn;
        _isForgotten = true;
        _waitBox ??= BattleNet.IsFoughtAlone ? "" : AlertManager.ShowWaitBox(ZrLanguageBuiltin.logoning.value);
        return account;
    }

    private void OnLoggedOn(LogonSuccussData data)
    {
        // The player was sent to the login screen while this try was under way.
        if (_waitBox == null)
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
        LogonBase.inst.EnterGame(LogonBase.inst._gs, OnEntered, error =>
        {
            if (RpcClient.IsLineFailure(error))
                TryAgainLater(error);
            else
                GiveUp();
        });
    }

    private void OnEntered(bool isExistedRole)
    {
        if (isExistedRole && _waitBox != null)
            EndTries();
        else
            GiveUp();
    }

    private void EndTries()
    {
        ReleaseWaitBox();
        _isTrying = false;
        Resume();
    }

    private void TryAgainLater(string error)
    {
        Log.Info($"logon fFeild:{error}");
        _isTrying = false;
        if (RpcClient.IsLineFailure(error) || ++_refusals < RefusalsBeforeGivingUp)
            StartTask(TryAfterPause());
        else
            GiveUp(error);
    }

    private IEnumerator TryAfterPause()
    {
        yield return BetweenLoginTries;

        // Another try may have got through, or been given up, meanwhile.
        if (_waitBox != null)
            ReEnterGame();
    }

    private void GiveUp(string reason = "")
    {
        _isTrying = false;
        OnGivenUp?.Invoke(reason);
    }

    private void ReleaseWaitBox()
    {
        if (_waitBox != null)
            AlertManager.HideWaitBox(_waitBox);
        (_waitBox, _refusals) = (null, 0);
    }
}
