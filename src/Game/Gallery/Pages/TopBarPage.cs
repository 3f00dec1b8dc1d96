/*
 * Takes the top bar through its states: help, changed gold, an invitation, a hint, the way back
 * and a screen with its own head. `Open` switches the bar to a screen and sets its return button.
 * Where a step changes the server's data, it then has the player update, which brings the change
 * to the client.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The top bar as every screen but the lobby has it.</summary>
public sealed class TopBarPage : GalleryPage
{
    /// <summary>
    /// Looked up anew at each use, so no reference to an old bar is kept; it throws if there is no
    /// bar.
    /// </summary>
    private static HeadBannerCtrl Bar => HeadBannerCtrl.GetInstance()!;

    protected override void Build()
    {
        OpenGame();
        var player = DemoPlayer.LogIn(Pilot);
        Instantiate("Gallery/Lobby/Screen", App.inst.defaultPanel.Transform);
        Open(Scenes.MallScene);

        Step("a screen with help", () =>
        {
            Open(Scenes.PVPScene);
            // Set after `Open`, so that the help belongs to the screen now shown.
            Bar.SetCustomAsk(() => AlertManager.ShowMini(LangDicLoadingTips.tip13.value));
        });
        Step("earn gold", () =>
        {
            DemoPlayer.Command($"grant {player.PlayerID} Gold 1250000");
            player.UpdatePlayerData();
        });
        Step("an invitation", () =>
        {
            DemoPlayer.Server.Get<LocalServer.Connections>().PushToAll("BROADCAST_MAKE_FRIEND",
                new MessageMap { ["friendId"] = "7", ["otherNickName"] = "Maren", ["endTime"] = 0 });

            // Time stands still until a reply has come, and the push comes before it.
            player.UpdatePlayerData();
        });
        Step("read it", () => Pilot.Click("Bar/Messages"));
        Step("ask what a counter is", () =>
        {
            // Closes the messages that the step before has opened, which leaves the counter free
            // for the pointer.
            Pilot.Click("Box/Close");
            Pilot.Hover(Pilot.Reach("Bar/Refreshes"));
        });
        Step("go back", () => Pilot.Click("Title/Return"));
        Step("a screen with a head of its own", () =>
        {
            // Called directly and not through `Open`, so the bar's return action stays as the last
            // `Open` left it.
            HeadManager.JudgeShowHeadFrame(Scenes.GuideTrainScene);
            var head = Instantiate("Gallery/Lobby/OwnHead", App.inst.defaultPanel.Transform).Get<HeadFrameBehaviour>()!;
            head.ShowTitle(Scenes.TitleOf(Scenes.ReportScene));
            head.ShowLiangcao(true);
        });
    }

    private static void Open(string screen)
    {
        HeadManager.JudgeShowHeadFrame(screen);
        // The return button opens the mall through this same method, which sets the button again.
        // The inner call runs only on a click, so there is no endless recursion; going back from
        // the mall opens the mall again.
        Bar.SetCustomReturn(() => Open(Scenes.MallScene));
    }
}
