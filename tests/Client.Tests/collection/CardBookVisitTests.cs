namespace Arvenhold.Client.Tests;

public sealed class CardBookVisitTests : GameTest
{
    [Fact]
    public void A_card_made_in_the_book_is_still_there_on_the_next_start()
    {
        StartGame();
        PlaySteps("collection");

        RestartGame();
        Pilot.Click("Turn/Last");
        Pilot.Wait(2);
        Pilot.Click("Items/9/Plate");
        Pilot.WaitFor("\"Collected 37%\"");
        Assert.Equal(0, Player.LocalPlayer.UserCrystalEssence);

        // Leaving a page of new cards by the logout sends nothing that the server would refuse.
        App.inst.BackToLogonScene(isLogoutFromGame: true);
        Pilot.WaitUntilGone("SageBookHandBookPage");
        Pilot.Wait(1);
    }
}
