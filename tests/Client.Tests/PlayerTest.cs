using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>
/// The game scene, without a screen, and a new player of the local server who is logged in as the local player.
/// </summary>
public abstract class PlayerTest : NetTest
{
    protected const string RecordRoute = "main.logic_player_information.on_updatePlayerInfo";

    protected PlayerTest()
    {
        Cookie.InitCookiesPublic();
        GameScene.Open();
        LogIn("ann");
        var pid = Server.Run(() => Server.Get<LocalServer.Players>().Create("ann", "7", "Ann", faceId: 1).Id);
        Player.InitLocalPlayer(new PlayerModel(Ask(RecordRoute, new MessageMap { ["pid"] = pid })));
    }

    protected static Player Me => Player.ForceGetLocalPlayer();

    protected static SceneObject Panel => App.inst.defaultPanel;

    protected Pilot Pilot { get; } = new();

    /// <summary>JSON in which single quotes stand for double ones.</summary>
    public static object? Json(string text) => MessageJson.Read(text.Replace('\'', '"'));

    protected static T? OnScreen<T>() where T : Component => Panel.GetAllInChildren<T>().LastOrDefault();

    protected void TypeOnServer(string line) => Assert.DoesNotContain("Usage", Server.Get<ServerConsole>().Execute(line));

    /// <summary>Hides the screen for a second, as a card's information screen does while it is open.</summary>
    protected void CoverScreen()
    {
        var screen = ZrSceneManager.inst.CurScene!.SceneObject;
        screen.Active = false;
        Pilot.Wait(1);
        screen.Active = true;
    }

    /// <summary>Waits out the reveal of the reward on show, clicks it away and returns its caption.</summary>
    protected string TakeReward()
    {
        World.RunSeconds(1);
        var caption = OnScreen<ShowResDialogCtrl>()!.ResCount.Value;
        Pilot.Click(new Vector2(300, 540));
        return caption;
    }
}
