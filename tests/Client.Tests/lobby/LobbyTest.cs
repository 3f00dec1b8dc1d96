/*
 * Gives the lobby tests a logged-in player and the server's real entry answer, which they may edit
 * before the lobby opens. The constructor loads the cookies, sets the language and asks for that
 * answer; EnterLobby then installs it for the entry route and goes to the main scene. Edits to
 * Reply or Info therefore belong before EnterLobby.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>A logged-in player before the lobby opens, so that a test can first change what the server will say.</summary>
public abstract class LobbyTest : PlayerTest
{
    protected const string EnterRoute = "main.logic_main_scene.on_enter";

    protected LobbyTest()
    {
        Cookie.InitCookiesPublic();
        Cookie.InitCookiesPrivate(Me.PlayerID);
        AlertManager.CoverRemoteCalls();
        RpcClient.inst.SetLanguage(ZrLanguage.Language.en);
        App.inst.StartUpdateServerTime();
        Reply = (MessageMap)Ask(EnterRoute)!;
    }

    protected static MainScene Lobby => MainScene.GetInstance()!;

    protected static HeadBannerCtrl Bar => HeadBannerCtrl.GetInstance()!;

    protected static SceneData Top => ZrSceneManager.inst.CurSceneData!;

    /// <summary>What the server answers when the lobby is entered.</summary>
    protected MessageMap Reply { get; }

    /// <summary>
    /// This is a part of Reply itself and no copy, so a change made here reaches the lobby too.
    /// </summary>
    protected MessageMap Info => (MessageMap)Reply["mainSceneInfo"]!;

    protected static List<object?> ListIn(object? map, string key) => (List<object?>)((MessageMap)map!)[key]!;

    /// <summary>
    /// Ids are compared as text, so 1 and "1" both match. A missing id throws, which stops a test
    /// that would otherwise edit nothing.
    /// </summary>
    protected static MessageMap Entry(MessageMap map, string key, int id) =>
        ListIn(map, key).OfType<MessageMap>().First(entry => ValueText.Of(entry["id"]) == $"{id}");

    protected void EnterLobby(string? parameter = MainScene.FromLogOn)
    {
        Answer(EnterRoute, Reply);
        Go(Scenes.MainScene, parameter);
    }

    protected void Go(string screen, object? parameter = null)
    {
        ZrSceneManager.inst.Forward(screen, parameter);
        // Callers rely on these two seconds, for instance to have a slow reply arrive after the
        // player has left.
        World.RunSeconds(2);
    }

    /// <summary>Gives the game these screens, as empty ones.</summary>
    protected void Build(params string[] screens)
    {
        foreach (string screen in screens)
            WriteAsset(screen + ".xml", """<object template="Gallery/Lobby/Screen" />""");
    }

    protected void ChangePlayer(Func<PlayerRecord, PlayerRecord> change)
    {
        var (players, id) = (Server.Get<LocalServer.Players>(), Me.PlayerID);
        // The record is saved on the server first and then fetched by the client; Settle comes
        // last, so that the test goes on with the new values.
        Server.Run(() => players.Save(change(players.Find(id)!)));
        Me.UpdatePlayerData();
        Settle();
    }

    protected void EnterStoreReview()
    {
        var switches = (MessageMap)Ask(ZrNetDefine.RPC_GET_CONFIG)!;
        // The switch and the running version get the same text in one step, before InitConfig
        // reads the switches.
        switches["IOSVerifying"] = AppBuildInfo.version = "1.0";
        ConfigSystem.GetInstance().InitConfig(switches);
    }

    protected void Click(string target)
    {
        Pilot.Click(target);
        World.RunSeconds(1);
    }

    protected void Press(KeyCode key)
    {
        Pilot.Press(key);
        World.RunSeconds(1);
    }

    /// <summary>
    /// The quotes make Pilot look for a text on the screen; without them it takes the target as the
    /// name or path of an object.
    /// </summary>
    protected void AssertShown(string text) => Pilot.Expect($"\"{text}\"");
}
