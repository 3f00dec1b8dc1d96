/*
 * Prepares a connected client for login tests and offers the steps they share. The constructor
 * opens the game scene with the default adapter, connects, fetches the configuration from the
 * server and hands it to the client; derived tests then change the kept map through Switches or
 * swap the adapter with Use. Open and Reach move between scenes by running the world until loading
 * has ended. ScriptedChannel is an adapter without a real login: it records the request and passes
 * the callbacks to a script that the test supplies.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>The connected game scene before any login. It has the desktop's adapter until a test uses another.</summary>
public abstract class LogonTest : NetTest
{
    protected const string AskUserId = "logon.logic_3rd_account.on_logon";
    protected const string AskToken = "logon.logic_logon.on_logon";
    protected const string Enter = "main.logic_player.on_enter";
    protected const string Password = "lantern-42";

    protected LogonTest()
    {
        Log.IsForcedOn = true;
        Cookie.InitCookiesPublic();
        Preferences.SetInt(ZrSDKLoginAlertService.ConsentKey, 1);
        Startup.Skip();
        // Has to follow Startup.Skip, because Use reads Startup.inst without a null check.
        Use<LogonOrigin>();
        GameScene.Open();
        RpcClient.inst.SetLanguage(ZrLanguage.Language.en);
        AlertManager.CoverRemoteCalls();
        Connect();
        Switches = (MessageMap)Ask(ZrNetDefine.RPC_GET_CONFIG)!;
        ConfigSystem.GetInstance().InitConfig(Switches);
    }

    protected Pilot Pilot { get; } = new();

    /// <summary>The server's switches as the client holds them.</summary>
    protected MessageMap Switches { get; }

    protected static T Use<T>() where T : LogonBase
    {
        // The old adapter goes first, so that a lookup by LogonBase finds just the new one. The
        // null check covers a scene object that has none yet.
        Startup.inst!.SceneObject.Get<LogonBase>()?.Remove();
        return Startup.inst.SceneObject.Add<T>();
    }

    /// <summary>
    /// The chained assignment gives the switch and the build's version the same text.
    /// </summary>
    protected void EnterStoreReview() => Switches["IOSVerifying"] = AppBuildInfo.version = "1.0";

    protected T Open<T>(string scene, object? parameter = null) where T : ZrBaseScene
    {
        ZrSceneManager.inst.Forward(scene, parameter);
        return Reach<T>();
    }

    protected T Reach<T>() where T : ZrBaseScene
    {
        // Both conditions count: the current scene may already have type T while loading still
        // runs.
        RunUntil(() => ZrSceneManager.inst is { isLoading: false, CurScene: T });
        World.RunFrames(3);
        return (T)ZrSceneManager.inst.CurScene!;
    }

    /// <summary>Logs a new guest in through the game's own adapter, and gives it a role if a name is given.</summary>
    protected void LogInAsGuest(string? roleName = null)
    {
        var adapter = LogonBase.inst;
        adapter.GuestLogin3rd(ZrLogInAccountChannel.Origin, _ => { }, Assert.Fail);
        RunUntil(() => adapter.IsLogined);
        // The role is requested from the server directly, without the creation pages, so a test
        // can begin with a finished player.
        if (roleName != null)
            Ask("main.logic_player.on_create", new MessageMap { ["vsid"] = "1000", ["faceId"] = 1, ["nickName"] = roleName });
    }

    protected void AssertNobodyWaits()
    {
        // The second gives a box that opens late the time to appear and one that is closing the
        // time to go.
        World.RunSeconds(1);
        Assert.False(Pilot.Sees("AlertWaitBox") || Pilot.Sees("AlertLoading"), "A wait box stayed behind.");
    }

    protected void AssertShown(string fragment) =>
        Pilot.Until($"a text with \"{fragment}\"", () => Pilot.Texts.Any(text => text.Contains(fragment)));
}

/// <summary>A channel that does what the test tells it.</summary>
public sealed class ScriptedChannel : LogonBase
{
    /// <summary>
    /// Does nothing by default, so a login stays unanswered until a test sets a script.
    /// </summary>
    public Action<OnLogon3rdSuccess, ZrCallBackString, ZrCallBackVoid> Script { get; set; } = (_, _, _) => { };

    public string? InitError { get; set; }

    public int Inits { get; private set; }

    public List<(ZrLogInAccountChannel Channel, string User, string Password)> Logins { get; } = [];

    public override void InitSDK(ZrCallBackCommon callback)
    {
        Inits++;
        callback(InitError, null);
    }

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        // Recorded before the script runs, so a script that looks at Logins finds its own request
        // there.
        Logins.Add((accountChannel, inputUsername, inputPassword));
        Script(fSuccess, fFailed, fCancel);
    }

    public override void InitPaymentChannel() { }
}
