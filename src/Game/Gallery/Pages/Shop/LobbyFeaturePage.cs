namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A page that plays one of the lobby's features against a real server, as a player who has come some way.</summary>
public abstract class LobbyFeaturePage : GalleryPage
{
    protected static string Pid => Player.ForceGetLocalPlayer().PlayerID;

    protected static void OnServer<T>(Action<T> work) where T : class =>
        DemoPlayer.Server.Run(() => work(DemoPlayer.Server.Get<T>()));

    /// <param name="gifts">As the console's "grant" takes them.</param>
    protected void Enter(string screen, params string[] gifts)
    {
        OpenGame();
        var player = DemoPlayer.LogIn(Pilot);
        App.inst.StartUpdateServerTime();
        foreach (string gift in gifts)
            DemoPlayer.Command($"grant {player.PlayerID} {gift}");
        player.UpdatePlayerData();
        GoTo(screen);
    }

    protected void GoTo(string screen)
    {
        ZrSceneManager.inst.Forward(screen);
        Pilot.Until("the screen to open", () => !ZrSceneManager.inst.isLoading);
        Pilot.Wait(2);
    }

    protected void Click(params string[] targets)
    {
        foreach (string target in targets)
        {
            Pilot.Click(target);
            Pilot.Wait(0.5);
        }
    }

    /// <summary>Clicks through rewards and achievements until none is left.</summary>
    protected void TakeRewards()
    {
        for (Pilot.Wait(1); Pilot.Sees("ShowResDialog") || Pilot.Sees("ShowAchieveInfo"); Pilot.Wait(1))
            Pilot.Press(KeyCode.Return);
    }
}
