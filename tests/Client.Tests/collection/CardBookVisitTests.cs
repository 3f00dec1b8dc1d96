/*
 * Plays whole sessions around the card book and ends them at awkward moments: with a reply under
 * way, during a page turn, or on the information screen. Each test starts the game, runs a
 * scripted set of steps and logs out or restarts, then checks that the next screen is reachable or
 * that the state was kept.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class CardBookVisitTests : GameTest
{
    [Fact]
    public void A_card_made_in_the_book_is_still_there_on_the_next_start()
    {
        StartGame();
        PlaySteps("collection");
        int cards = Collected();

        // The restart makes the client load everything anew, so an equal count means the server
        // kept the card.
        RestartGame();
        Pilot.Click("Turn/Last");
        Pilot.Wait(2);
        Pilot.Click("Items/9/Plate");
        Pilot.WaitFor("cardIcon0");
        Assert.Equal((cards, 0), (Collected(), Player.LocalPlayer.UserCrystalEssence));

        // Leaving a page of new cards by the logout sends nothing that the server would refuse.
        App.inst.BackToLogonScene(isLogoutFromGame: true);
        Pilot.WaitUntilGone("SageBookHandBookPage");
        Pilot.Wait(1);
    }

    [Theory]
    [InlineData("main.logic_card.on_getStaticCardsSimpleInfoByRace")]
    [InlineData("main.logic_collection.on_getSageHandBookCardInfo")]
    public void A_reply_that_the_logout_overtakes_is_dropped(string route)
    {
        StartGame();
        PlaySteps("new-player");
        bool isAsked = false;
        // The flag is set once the server has the request, so the logout falls between the request
        // and its delayed reply.
        Server.Get<LocalServer.Router>().Received += call => isAsked |= call.Route == route;
        LogicOptions.instance.testNetDelay = 1;
        ZrSceneManager.inst.Forward(Scenes.SageBookCollection);
        Pilot.Until(route, () => isAsked);

        App.inst.BackToLogonScene(isLogoutFromGame: true);
        Pilot.Wait(5);

        // Had the late reply been processed, card 101 would now be known to the client.
        Assert.False(GlobalCardDataManager.Inst.CheckHadCard(101));
        Pilot.Reach("Quick/Enter");
    }

    [Fact]
    public void A_page_turn_that_ends_after_the_logout_draws_and_reports_nothing()
    {
        StartGame();
        PlaySteps("new-player");
        ZrSceneManager.inst.Forward(Scenes.SageBookCollection);
        var book = Pilot.WaitFor("SageBookHandBookPage").Get<SageBookHandBookCtrl>()!;
        Pilot.Reach("cardIcon0");
        book.OnClickNextBtn();
        // Waiting for the back of the page, and a few frames more, puts the logout inside the
        // running turn.
        Pilot.Until("the page's back", () => book.Turning.RightBack.Active);
        Pilot.Frames(8);

        App.inst.BackToLogonScene(isLogoutFromGame: true);

        Pilot.Reach("Quick/Enter");
    }

    [Fact]
    public void The_top_bar_is_back_after_a_session_that_ended_on_a_cards_information()
    {
        StartGame();
        PlaySteps("new-player");
        ZrSceneManager.inst.Forward(Scenes.SageBookCollection);
        var card = Pilot.Reach("cardIcon0");
        // Two clicks without a pause open the information screen, not the window of a single
        // click.
        Pilot.Click(card);
        Pilot.Click(card);
        Pilot.Reach("CardsInfoScene/View/Back");
        Pilot.Wait(1);

        App.inst.BackToLogonScene(isLogoutFromGame: true);
        Pilot.Click("Quick/Enter");

        Pilot.Reach("Bar/Settings");
    }

    /// <summary>
    /// Counts in the server's collection and not in the client's copy.
    /// </summary>
    private int Collected() => Server.Run(() => Server.Get<CardCollection>().Collected(Player.LocalPlayer.PlayerID).Count);
}
