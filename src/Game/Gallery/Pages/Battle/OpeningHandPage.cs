/*
 * Stops a new battle at the choice of opening cards, exchanges two of them and follows on until
 * the fight begins.
 */
namespace Arvenhold.Game.Gallery;

public sealed class OpeningHandPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        Backdrop.Active = false;
        DemoPlayer.LogIn(Pilot);
        new Sparring { Ours = [102, 110, 107, 101, 109, 105], Rules = new() { ["is_change_card"] = "1" } }.Open(
            DemoPlayer.Server);
        // The choice must be on screen before a step clicks its cards.
        Pilot.Reach("InitCards/Confirm");
        Step("mark two", () =>
        {
            Pilot.Click("Card_110");
            Pilot.Click("Card_107");
        });
        Step("confirm", () =>
        {
            Pilot.Click("InitCards/Confirm");
            // Card 105 is the last of our deck, and its arrival shows that the exchange is done.
            Pilot.WaitFor("Card_105");
        });
        Step("the fight begins", () => Pilot.Until("the fight", () => BattleFieldController.inst!.IsFighting));
    }
}
