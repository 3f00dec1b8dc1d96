/*
 * Writes battle reports to the demo server before the report scene opens, so that its lists have
 * something to show, then goes through the scene's controls.
 */
namespace Arvenhold.Game.Gallery.Pages;

public sealed class ReportsPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        var reports = Enumerable.Range(0, 5)
            .Select(number => DemoReports.Write(DemoPlayer.Server, Pilot, (BattleTeam)(1 + number % 2)));
        // ToList runs the lazy Select, so the five reports are written here, once and in order,
        // for teams 1, 2, 1, 2, 1.
        var newest = reports.ToList()[^1];
        ZrSceneManager.inst.Forward(Scenes.ReportScene);
        Pilot.WaitFor("OneDeck");

        Step("a deck", () => Pilot.Click("OneDeck"));
        Step("praise", () =>
        {
            // Closes the deck that the step before opened.
            Pilot.Press(KeyCode.Escape);
            Pilot.Click("Praise");
        });
        Step("the player's own", () =>
        {
            Pilot.Click("Tabs/Self");
        });
        Step("sharing", () => Pilot.Click("ReportItem/Share"));
        Step("in the chat", () =>
        {
            Pilot.Click("Cancel");
            ReportMsgCtrl.Show(Stage.SceneObject)
                .InitMsg(new ChatReportData { content = "Watch the left tower.", reportData = newest });
        });
    }
}
