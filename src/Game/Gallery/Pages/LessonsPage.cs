/*
 * Opens the veteran's quiz, then turns the player into a new one and goes through the first
 * lesson. Each later step obeys the guide on screen and waits for the next, so the order of the
 * Follow calls is that of the lesson.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The veteran's quiz, and a new player's way into the first lesson with all its guides.</summary>
public sealed class LessonsPage : GalleryPage
{
    protected override void Build()
    {
        var app = OpenGame();
        Backdrop.Active = false;
        DemoPlayer.LogIn(Pilot);
        OldPlayerTestDialogCtrl.GetDialog(app.defaultPanel).Init();

        Step("a new player is welcomed", () =>
        {
            Pilot.Click("Box/Close");
            Enrol();
            Scenes.Open(Scenes.GuideTrainScene);
            Pilot.WaitFor("Talk/Words");
        });
        Follow("what to click", "Marks/Click");
        Follow("the own crystal", "Focus");
        Follow("where troops start", "Marks/Arrow");
        Follow("the other crystal", "Focus");
        Follow("the parts of the screen", "GotIt");
        Follow("where to drag it", "Marks/Drag");
    }

    /// <summary>
    /// The change is made on the server, then fetched; the wait keeps the lesson from opening
    /// before the local record says that the player is new.
    /// </summary>
    private void Enrol()
    {
        var (server, player) = (DemoPlayer.Server, Player.ForceGetLocalPlayer());
        server.Run(() => server.Get<Recruits>().Enrol(player.PlayerID));
        player.UpdatePlayerData();
        Pilot.Until("the player's record", () => Player.ForceGetLocalPlayer().IsNewPlayer);
    }

    /// <summary>
    /// Named after the guide that appears, not the one obeyed: next is the path whose appearance
    /// ends the step.
    /// </summary>
    private void Follow(string name, string next) => Step(name, () =>
    {
        Pilot.Obey();
        Pilot.WaitFor(next);
    });
}
