/*
 * Runs the game against the local server and checks what starts, keeps and ends a login:
 * heartbeats, pauses, expired sessions, logouts and the messages that the server pushes. Most
 * tests begin with BeginInLobby, which plays a new player into the lobby and only then starts to
 * record the routes that reach the server. ExpireSession builds on it and sets off a silent login,
 * whose attempts Logins counts. Faults are brought about by overriding a route, dropping
 * connections or feeding a pause to the application.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public class SessionTests : GameTest
{
    private const string Heartbeat = "main.logic_player.on_recvPlayerHeart";
    private const string ServerLogon = "logon.logic_logon.on_logon";

    /// <summary>
    /// A concurrent queue, so that the server's handler can add to it while a test reads.
    /// </summary>
    private readonly System.Collections.Concurrent.ConcurrentQueue<string> _routes = [];

    private static string? Screen => ZrSceneManager.inst.CurScene?.sceneData.cmd;

    /// <summary>
    /// The player's first login is not included, because recording starts after it; what is counted
    /// are the silent ones.
    /// </summary>
    private int Logins => _routes.Count(route => route == ServerLogon);

    [Fact]
    public void The_cards_that_were_looked_up_are_forgotten_with_the_session()
    {
        StartGame();
        PlaySteps("new-player");
        GlobalCardDataManager.Inst.GetCardByCardId([101], null);
        // The lookup is answered later, and without this wait the final check would pass on a card
        // that had never arrived.
        RunUntil(() => GlobalCardDataManager.Inst.CheckHadCard(101));

        App.inst.BackToLogonScene(isLogoutFromGame: true);

        Assert.False(GlobalCardDataManager.Inst.CheckHadCard(101));
    }

    [Fact]
    public void What_belongs_to_a_login_ends_with_it()
    {
        BeginInLobby();
        var (chat, stages) = (ChatSystem.GetInstance(), StageBattleSystem.GetInstance());
        // Shows that the instance is kept during a session, without which a different one after
        // the logout would prove nothing.
        Assert.Same(chat, ChatSystem.GetInstance());
        AlertManager.Show("Dismantle this card?", () => { }, null);

        App.inst.BackToLogonScene(isLogoutFromGame: true);

        Assert.True(chat.IsDestroyed);
        Assert.False(Pilot.Sees("AlertBox"));
        Assert.NotSame(stages, StageBattleSystem.GetInstance());
    }

    [Fact]
    public void A_chosen_language_rebuilds_the_login_screen_and_is_remembered()
    {
        AgreeToTerms();
        StartGame();

        Pilot.Click("\"Language\"");
        Pilot.Click("\"中文(简体)\"");
        Pilot.WaitFor("\"语言\"");
        // The rebuilt screen has to replace the old one and not lie on top of it.
        Assert.Single(SceneObject.FindAll<LogonManagerCtrl>());

        RestartGame();
        Pilot.WaitFor("\"语言\"");
    }

    [Fact]
    public void The_heartbeat_needs_a_session_and_an_outdated_version_ends_it()
    {
        StartGame();
        Server.Get<Router>().Received += call => _routes.Enqueue(call.Route);
        // Without a session even 65 seconds bring no heartbeat, whereas after the login 31 seconds
        // are enough for one to meet the refusal.
        Pilot.Wait(65);
        Assert.DoesNotContain(Heartbeat, _routes);

        PlaySteps("new-player");
        Server.Get<Router>().Override(Heartbeat, _ => throw new Refusal("VERSION_ERROR"));
        Pilot.Wait(31);

        Assert.Equal(Scenes.LogonQuick, Screen);
        Pilot.Expect("\"out of date\"");
        AllowError("VERSION_ERROR");
    }

    [Theory]
    [InlineData(Heartbeat)]
    [InlineData("main.logic_player.on_getServerTime")]
    public void A_regular_call_goes_out_again_after_one_that_failed(string route)
    {
        BeginInLobby();
        int sent = 0;
        RpcClient.inst.Awaiting += request =>
        {
            // Only the first matching request fails. The second proves that the failure did not
            // end the regular calls.
            if (request.rpcCmd == route && ++sent == 1)
                throw new InvalidOperationException("a bad moment");
        };

        Pilot.Wait(65);

        Assert.Equal(2, sent);
        AssertLogged("a bad moment");
    }

    [Fact]
    public void The_server_clock_loses_no_fractions_between_polls()
    {
        BeginInLobby();
        RunUntil(() => RpcClient.inst.MainServerTimeMS != 0);
        long before = RpcClient.inst.MainServerTimeMS;

        World.RunSeconds(10);

        // Cutting each frame to whole milliseconds would show here: at 16.67 ms a frame, 600
        // frames of 16 would add up to only 9,600.
        Assert.InRange(RpcClient.inst.MainServerTimeMS - before, 9_999, 10_001);
    }

    [Fact]
    public void Whoever_has_logged_out_is_away_at_once_and_can_come_back()
    {
        BeginInLobby();
        var session = Server.Get<Sessions>().Online.Single();

        App.inst.BackToLogonScene(true);
        RunUntil(() => Screen == Scenes.LogonQuick);
        Pilot.Wait(1);
        Assert.False(session.IsOnline);

        Pilot.Click("\"Play as Guest\"");
        RunUntil(() => Screen == Scenes.MainScene);
        // Looked up by the old Uid, so the guest login must have led back to the same player.
        Assert.True(Server.Get<Sessions>().Find(session.Uid)!.IsOnline);
    }

    [Theory]
    [InlineData(119.9, 0)]
    [InlineData(120.001, 1)]
    public void A_pause_of_two_minutes_leads_to_a_silent_login(double secondsAway, int logins)
    {
        BeginInLobby();
        var lobby = ZrSceneManager.inst.CurScene;

        Application.FeedPause(true);
        // The whole absence passes as a single frame, just below or just above the limit of 120
        // seconds.
        World.RunFrame(secondsAway);
        Application.FeedPause(false);
        Pilot.Wait(3);

        Assert.Equal(logins, Logins);
        Assert.True(RpcClient.inst.IsVerified);
        // The login is silent because the player stays in the very same lobby object.
        Assert.Same(lobby, ZrSceneManager.inst.CurScene);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_long_pause_the_server_has_forgotten_only_whose_line_was_lost(bool isLineLost)
    {
        BeginInLobby();
        bool? isForgotten = null;
        GameSession.inst.WhenBack(this, forgotten => isForgotten = forgotten);

        Application.FeedPause(true);
        // Longer than the two minutes that call for a new login, so the cases differ only in
        // whether the connection was dropped.
        World.RunFrame(121);
        if (isLineLost)
        {
            AllowError(""); // Whichever call meets the broken line.
            Server.Get<Connections>().DropAll();
        }
        Application.FeedPause(false);

        RunUntil(() => isForgotten != null, 60);
        Assert.Equal(isLineLost, isForgotten);
    }

    [Fact]
    public void An_expired_session_is_tried_again_every_two_seconds_behind_one_wait_box()
    {
        ExpireSession(loginsFailWith: "Client Time Out !");
        // Reports the expiry a second time while the first is being dealt with; this must not
        // start another series of attempts or open another box.
        RpcClient.inst.ProcessSpecialError(RpcClient.SESSION_EXPIRED);

        Pilot.Wait(11);
        // One attempt at once and one every two seconds, at 0, 2, 4, 6, 8 and 10.
        Assert.Equal(6, Logins);
        Pilot.Expect("AlertWaitBox");

        // Null takes the override away, so the next attempt succeeds.
        Server.Get<Router>().Override(ServerLogon, null);
        Pilot.WaitUntilGone("AlertWaitBox");
        Assert.Equal(Scenes.MainScene, Screen);
    }

    [Fact]
    public void A_silent_login_that_the_server_keeps_refusing_ends_at_the_login_screen_with_the_reason()
    {
        ExpireSession(loginsFailWith: "This account is closed.");

        Pilot.Wait(11);

        // Unlike a time-out, a refusal is tried only three times, although 11 seconds would have
        // room for six.
        Assert.Equal((3, Scenes.LogonQuick, false), (Logins, Screen, Pilot.Sees("AlertWaitBox")));
        Pilot.Expect("\"This account is closed.\"");
    }

    /// <summary>
    /// Null lets the login succeed and the time-out would normally bring another attempt. Neither
    /// may carry the player off the login screen.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("Client Time Out !")]
    public void Being_sent_to_the_login_screen_calls_a_silent_login_off(string? loginsFailWith)
    {
        ExpireSession(loginsFailWith);

        App.inst.BackToLogonScene(false);
        Pilot.Wait(5);

        Assert.Equal((1, Scenes.LogonQuick), (Logins, Screen));
        Assert.False(Pilot.Sees("AlertWaitBox") || RpcClient.inst.IsVerified);
    }

    [Fact]
    public void A_wrong_sign_returns_to_the_login_once_the_player_has_agreed()
    {
        BeginInLobby();

        AllowError(RpcClient.SIGN_ERROR);
        RpcClient.inst.ProcessSpecialError(RpcClient.SIGN_ERROR);
        Pilot.Wait(1);
        // The lobby stays until the player confirms the box.
        Assert.Equal(Scenes.MainScene, Screen);

        Pilot.Click("AlertBox/Box/Ok");
        RunUntil(() => Screen == Scenes.LogonQuick);
        Assert.False(RpcClient.inst.IsVerified);
    }

    [Fact]
    public void The_servers_pushes_and_notices_reach_the_player()
    {
        BeginInLobby();
        var console = Server.Get<ServerConsole>();

        console.Execute("""push BROADCAST_PUSH_IN_GAME ["Herald", "Hear ye"]""");
        AwaitPush("\"Herald:Hear ye\"");
        console.Execute("notice The gates close at dusk");
        AwaitPush("RollNotice");
        console.Execute("""push BROADCAST_OFF_LINE "You logged in elsewhere" """);
        AwaitPush("\"You logged in elsewhere\"");

        // Being sent offline also clears the notice that was rolling.
        Assert.False(Pilot.Sees("RollNotice"));
    }

    [Fact]
    public void Escape_asks_before_it_ends_the_game()
    {
        BeginInLobby();

        Pilot.Press(KeyCode.Escape);
        Pilot.Click("AlertBox/Box/Cancel");
        Assert.False(Application.IsQuitting);

        Pilot.Press(KeyCode.Escape);
        Pilot.Click("AlertBox/Box/Ok");
        Assert.True(Application.IsQuitting);
    }

    private void BeginInLobby()
    {
        StartGame();
        PlaySteps("new-player");
        // Subscribed after the steps, so that the routes of the first login stay out of the
        // record.
        Server.Get<Router>().Received += call => _routes.Enqueue(call.Route);
    }

    private void ExpireSession(string? loginsFailWith)
    {
        BeginInLobby();
        AllowError(RpcClient.SESSION_EXPIRED);
        if (loginsFailWith != null)
        {
            AllowError(loginsFailWith);
            // The refusal has to be in place before the expiry is reported, because that sends the
            // first login.
            Server.Get<Router>().Override(ServerLogon, _ => throw new Refusal(loginsFailWith));
        }
        RpcClient.inst.ProcessSpecialError(RpcClient.SESSION_EXPIRED);
    }

    // Nothing holds game time for what the server sends unasked, but a round trip behind it does.
    private void AwaitPush(string target)
    {
        RpcClient.inst.Rpc(RpcCommon.RPC_PING_HTTP, null, null, null);
        Pilot.WaitFor(target);
    }
}
