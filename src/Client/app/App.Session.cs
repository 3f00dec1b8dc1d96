using Arvenhold.Client.Account;
using Arvenhold.Client.Modes;
using Arvenhold.Client.Social;
using BattleLogic;

namespace Arvenhold.Client.Shell;

// What the end of a session means for the game. The session itself is GameSession's.
public sealed partial class App
{
    private const int MillisecondsOfShortPause = 120_000;

    /// <summary>
    /// These may come before their screen has ever been up, in the lessons or in a battle that is taken up again.
    /// </summary>
    private static readonly string[] PushesThatMayGoUnheard =
    [
        "BROADCAST_ROLL_NOTICE_EX", "BROADCAST_PRIVATE_CHAT", "BROADCAST_PLAYER_PK", "BROADCAST_MAKE_FRIEND",
        "BROADCAST_INVITE_2V1_MATE", "BROADCAST_KG_INVITE",
    ];

    private int? _lastPauseTick;

    /// <summary>Forgets the session and goes to the login screen, as soon as the screen stack takes the request.</summary>
    public void BackToLogonScene(bool isLogoutFromGame)
    {
        MatchScene.inst?.MakeWay();
        AbandonTries();
        AnnounceSystem.Clear();

        // Others would wait for the player's answers for as long as the login screen is open.
        if (RpcClient.inst is { IsVerified: true, isConnected: true })
            RpcClient.inst.RpcWithoutBack("logon.logic_logon.on_logout", null);
        RpcClient.inst.LogOut();

        // What still waits for the former session, or asks about it, would cover the login screen.
        AlertManager.EndAllWaits();
        AlertBox.GetInstance()?.DropQuestion();
        StartTask(ForwardToLogon(isLogoutFromGame));
    }

    protected override void OnPause(bool isPaused)
    {
        Log.Info(isPaused ? "切换到后台" : "切换到前台");
        ZrVoiceManager.Pause(isPaused);
        int? millisecondsAway = isPaused ? null : ZrUtils.Tick - _lastPauseTick;
        _lastPauseTick = isPaused ? ZrUtils.Tick : null;
        if (millisecondsAway == null)
            return;

        Log.Info($"失去焦点时间：{millisecondsAway}");
        if (millisecondsAway < MillisecondsOfShortPause || CurrentCommand == Scenes.LogonQuick)
            return;

        ReEnterBattleHelper.needCheckReEnter = true;
        _wasConnected = GameSession.inst.State == SessionState.Ready && RpcClient.inst.isConnected;
        RpcClient.inst.ClearUid();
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
        AlertManager.Show(ValueText.Of(reason));
    }

    private void WatchSession()
    {
        GameSession.inst.OnGivenUp += OnSessionGivenUp;
        GameSession.inst.Watch();
        RpcClient.inst.OnSpecialError += OnRpcSpecialError;
        RpcClient.inst.On("BROADCAST_PUSH_IN_GAME", OnPushInGame);
        RpcClient.inst.On("BROADCAST_OFF_LINE", OnTakenOffLine);
        foreach (string push in PushesThatMayGoUnheard)
            RpcClient.inst.On(push, _ => { });
        StartTask(RobotLoop());
    }

    private void OnSessionGivenUp(string reason)
    {
        BackToLogonScene(false);
        if (reason != "")
            AlertManager.ShowModalWithOnlyOk(reason, null);
    }
}
