/*
 * Logs in, starts a hall fight against one legend and follows it to the statistics. The steps run
 * on one battle and need their order: robots play, the server is told of the win, and the dialogs
 * that follow are clicked through.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Two against one, with robots at both hands, and what the two have won.</summary>
public sealed class HallBattlePage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        Backdrop.Active = false;
        DemoPlayer.LogIn(Pilot);
        var hall = new DemoHall(DemoPlayer.Server, Pilot);
        hall.Promote();
        hall.Fight(DemoHall.Cinder);
        Pilot.Wait(2);

        Step("the fight", () =>
        {
            BattlePlayerManager.inst.LetRobotPlayForViewer();
            Pilot.Wait(28);
        });
        Step("the victory", () =>
        {
            Sparring.Win(DemoPlayer.Server);
            Pilot.WaitFor("CommonFinishDialog_Win");
            Pilot.Wait(3);
        });
        // Clicks again on every try until the allies' page is seen, since one click may come too
        // early.
        Step("the spoils", () => Pilot.Until("the allies' page", () =>
        {
            Pilot.Click(new Vector2(200, 540));
            return Pilot.Sees("LegendHallFinishDialog_Win");
        }));
        Step("the statistics", () => FinallyDialogManager.Instance!.ShowStatistics());
    }
}
