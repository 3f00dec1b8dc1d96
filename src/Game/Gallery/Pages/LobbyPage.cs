/*
 * Logs a demo player in, opens the main scene and walks through its item pages, a group of
 * buttons, the tribute and a tip. The steps build on each other: the tribute is opened after three
 * turns of the page, and collecting it needs the box from the step before.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The real lobby of a new player.</summary>
public sealed class LobbyPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        // Stored before the scene opens, so that a page remembered from earlier does not decide
        // where the walk begins.
        Cookie.SetPrivate(MainSceneBasePage.LastPageKey, "0");
        App.inst.StartUpdateServerTime();
        ZrSceneManager.inst.Forward(Scenes.MainScene);
        Pilot.Reach("Items/1/Plate");
        Pilot.Wait(1);

        Step("point at an item", () => Pilot.Hover(Pilot.Reach("Items/2/Plate")));
        Step("press a locked one", () => Pilot.Click("Items/14/Plate"));
        Step("turn the page", () => Turn("Turn/Next"));
        Step("turn again", () => Turn("Turn/Next"));
        Step("fold a group", () => Pilot.Click("LeftButtons/Fold"));
        Step("open the tribute", () =>
        {
            Turn("Turn/Next");
            Pilot.Click("StarBox");
        });
        Step("collect it", () => Pilot.Click("Box/Claim"));
        Step("a tip", () =>
        {
            Pilot.Wait(1);
            Pilot.Click("ShowResDialog");
            Pilot.Wait(2);
            MysteryTipCtrl.Show(LangDicMysteryTip.suppliesTip.value, false, true, true, null, null);
        });
    }

    private void Turn(string button)
    {
        // The wait gives the page two seconds to turn before the next click looks for something on
        // it.
        Pilot.Click(button);
        Pilot.Wait(2);
    }
}
