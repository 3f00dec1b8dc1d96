using Arvenhold.Client.Account;
using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Social;
using BattleLogic;

namespace Arvenhold.Client.Shell;

// Keeps the session alive, and gets it back or gives it up when it is lost.
public sealed partial class App
{
    private const int RefusalsBeforeGivingUp = 3;

    private static readonly Wait BetweenHeartbeats = Wait.RealSeconds(30);
    private static readonly Wait BetweenLoginTries = Wait.RealSeconds(2);

    /// <summary>These may come before their screen has ever been up, in the lessons or in a battle that is taken up again.</summary>
    private static readonly string[] PushesThatAreFetchedLater = ["BROADCAST_ROLL_NOTICE_EX", "BROADCAST_PRIVATE_CHAT"];

    private int? _lastPauseTick;
    private bool _isInReEnter;
    private int _reEnterRefusals;

    /// <summary>Held through all tries of a silent login. Once it is released, nothing more is tried.</summary>
    private string? _reEnterWaitBox;

    private static ZrLogInAccountChannel ChannelInUse => LogonBase.inst.CurLogInAccountChannel;

    /// <summary>Forgets the session and goes to the login screen, as soon as the screen stack takes the request.</summary>
    public void BackToLogonScene(bool isLogoutFromGame)
    {
        ReleaseWaitBox();
        ReEnterBattleHelper.needCheckReEnter = true;
        RpcClient.inst.LogOut();
        PlayerStateManager.Inst.OnLogOut();
        AnnounceSystem.Clear();
        GlobalCardDataManager.Inst.Clear();
        CardsInfoDataManager.GetInstance().Clear();
        CorpsSystem.GetInstance().Clear();
        ChatSystem.GetInstance().Clear();
        MsgBoxDataManager.GetInstance().ClearData();
        StartTask(ForwardToLogon(isLogoutFromGame));
    }

    /// <summary>
    /// Logs in again with the stored account behind one wait box. It tries for as long as the server cannot be reached;
    /// when the server keeps saying no, the player is told why and sent to the login screen.
    /// </summary>
    public void ReEnterGame()
    {
        Log.Info("do ReEnterGame");
        if (BeginReEnter() is not { } account)
            return;

        LogonBase.inst.Logon(ChannelInUse, account.user, account.pass, OnLoggedOnAgain, TryAgainLater, () =>
        {
            Log.Info("logon fCancle");
            GiveUpReEnter();
        });
    }

    /// <summary>The same for an account that its channel has already confirmed.</summary>
    public void MoxiReEnterGame()
    {
        if (BeginReEnter() is { } account)
        {
            LogonBase.inst.Logon3rdSuccess(
                account.user, account.nickName3rd, account.pass, "", ChannelInUse, OnLoggedOnAgain, TryAgainLater);
        }
    }

    public void OnRpcSpecialError(string code, string defualtMsg)
    {
        if (code == RpcClient.SIGN_ERROR)
            AlertManager.ShowModalWithOnlyOk(defualtMsg, () => BackToLogonScene(false));
        else
            ReEnterGame();
    }

    protected override void OnPause(bool isPaused)
    {
        Log.Info(isPaused ? "切换到后台" : "切换到前台");
        int? millisecondsAway = isPaused ? null : ZrUtils.Tick - _lastPauseTick;
        _lastPauseTick = isPaused ? ZrUtils.Tick : null;
        if (millisecondsAway == null)
            return;

        Log.Info($"失去焦点时间：{millisecondsAway}");
        if (millisecondsAway < LogicOptions.instance.reEnterAfterPauseMS || CurrentCommand == Scenes.LogonQuick)
            return;

        ReEnterBattleHelper.needCheckReEnter = true;
        RpcClient.inst.ClearUid();
        Log.Info("ReEnterGame");
        ReEnterGame();
    }

    private static IEnumerator ForwardToLogon(bool isLogoutFromGame)
    {
        while (ZrSceneManager.inst.isLoading)
            yield return null;
        if (CurrentCommand != Scenes.LogonQuick)
            ZrSceneManager.inst.Forward(Scenes.LogonQuick, isLogoutFromGame);
    }

    private static void OnPushInGame(object? data)
    {
        if (data is List<object?> and [var sender, var message, ..])
            AlertManager.ShowPush($"{ValueText.Of(sender)}:{ValueText.Of(message)}");
    }

    private static void OnTakenOffLine(object? reason)
    {
        LogonBase.inst.LogOut3rd();
        Cookie.SetPublic(ModeSelectController.SelectionKey, "");
        MsgBoxDataManager.GetInstance().ClearData();
        AnnounceSystem.Clear();
        AlertManager.Show(ValueText.Of(reason));
    }

    private void WatchSession()
    {
        RpcClient.inst.OnSpecialError += OnRpcSpecialError;
        RpcClient.inst.OnReconnected += CheckSession;
        RpcClient.inst.On("BROADCAST_PUSH_IN_GAME", OnPushInGame);
        RpcClient.inst.On("BROADCAST_OFF_LINE", OnTakenOffLine);
        HeadBannerCtrl.KeepInvitationsWhileAway();
        foreach (string push in PushesThatAreFetchedLater)
            RpcClient.inst.On(push, _ => { });
        StartTask(SendHeartbeats());
        StartTask(RobotLoop());
    }

    private IEnumerator SendHeartbeats()
    {
        while (true)
        {
            yield return BetweenHeartbeats;

            // Guarded, like all that runs as long as the game: one that fails must not be the last.
            Listeners.Raise(SendHeartbeat);
        }
    }

    // A signed call tells the server whose the new connection is, and tells us whether the server still knows the session.
    private void CheckSession()
    {
        if (HasSession)
            RpcClient.inst.HoldCalls();
        SendHeartbeat();
    }

    private void SendHeartbeat()
    {
        var data = new MessageMap { ["version"] = AppBuildInfo.version };
        if (HasSession)
            RpcClient.inst.Rpc(RpcClient.HeartbeatRoute, data, _ => ReleaseCallsUnlessRenewing(), OnHeartbeatRefused);
    }

    private void ReleaseCallsUnlessRenewing()
    {
        if (!_isInReEnter && _reEnterWaitBox == null)
            RpcClient.inst.ReleaseCalls(HasSession);
    }

    private void OnHeartbeatRefused(string error)
    {
        Log.Error($"心跳处理失败：{error}");
        ReleaseCallsUnlessRenewing();
        if (error != "VERSION_ERROR")
            return;
        BackToLogonScene(false);
        AlertManager.ShowModalWithOnlyOk(ZrLanguageBuiltin.wrongClientVersion.value, null);
    }

    /// <summary>The account to log in with; none while a try is running, or when there is none to try.</summary>
    private LogonCookieData? BeginReEnter()
    {
        if (_isInReEnter)
            return null;

        var account = LogonCookieData.Read();
        if (account.user == "")
        {
            GiveUpReEnter();
            return null;
        }

        _isInReEnter = true;
        RpcClient.inst.HoldCalls();
        _reEnterWaitBox ??= AlertManager.ShowWaitBox(ZrLanguageBuiltin.logoning.value);
        return account;
    }

    private void OnLoggedOnAgain(LogonSuccussData data)
    {
        // The player was sent to the login screen while this try was under way.
        if (_reEnterWaitBox == null)
        {
            GiveUpReEnter();
            return;
        }

        ReleaseWaitBox();
        if (data.maintainTips != "")
        {
            AlertManager.Show(data.maintainTips);
            _isInReEnter = false;
            ReleaseCallsUnlessRenewing();
            return;
        }

        Log.Info("开始EnterGame...");
        LogonBase.inst.EnterGame(LogonBase.inst._gs, OnEnteredAgain, _ =>
        {
            Log.Info("EnterGame失败");
            GiveUpReEnter();
        });
    }

    private void OnEnteredAgain(bool isExistedRole)
    {
        Log.Info("EnterGame成功");
        _isInReEnter = false;
        if (!isExistedRole)
        {
            BackToLogonScene(false);
            return;
        }
        Log.Info("登陆服务器成功");
        ChatSystem.GetInstance().ReEnterChanel();
        ReleaseCallsUnlessRenewing();
    }

    private void TryAgainLater(string error)
    {
        Log.Info($"logon fFeild:{error}");
        _isInReEnter = false;
        if (RpcClient.IsLineFailure(error) || ++_reEnterRefusals < RefusalsBeforeGivingUp)
        {
            StartTask(ReEnterAfterPause());
            return;
        }

        BackToLogonScene(false);
        if (error != "")
            AlertManager.Show(error);
    }

    private IEnumerator ReEnterAfterPause()
    {
        yield return BetweenLoginTries;

        // Another try may have got through, or been given up, meanwhile.
        if (_reEnterWaitBox == null)
            yield break;
        Log.Info("开始重新登录游戏");
        ReEnterGame();
    }

    private void GiveUpReEnter()
    {
        _isInReEnter = false;
        BackToLogonScene(false);
    }

    private void ReleaseWaitBox()
    {
        if (_reEnterWaitBox != null)
            AlertManager.HideWaitBox(_reEnterWaitBox);
        (_reEnterWaitBox, _reEnterRefusals) = (null, 0);
    }
}
