/*
 * Plays two visits from a fresh start of the game. One restarts and looks for the saved deck
 * again, the other follows a chosen deck into a battle. Both first run a named list of steps
 * through PlaySteps, and the later key presses and checks build on where it ends.
 */
namespace Arvenhold.Client.Tests;

public sealed class DeckVisitTests : GameTest
{
    [Fact]
    public void A_deck_built_by_hand_is_still_there_on_the_next_start()
    {
        StartGame();
        PlaySteps("decks");
        // ConvertAll copies ids and counts into a new list, so the values outlast the restart.
        var built = CorpsSystem.GetInstance().SelectedCorps!.Cards.ConvertAll(entry => (entry.CM.CardId, entry.Count));

        RestartGame();
        Pilot.Wait(3);
        Pilot.Press(KeyCode.G);
        Pilot.WaitFor("Cards/Content/CardIconForUI");

        Assert.Equal("Vanguard", CorpsSystem.GetInstance().SelectedCorps!.CorpsName);
        Assert.Equal(built, CorpsSystem.GetInstance().cardInCurCorps.Select(entry => (entry.CM.CardId, entry.Count)));
    }

    [Fact]
    public void A_training_battle_is_fought_with_the_deck_just_chosen()
    {
        StartGame();
        PlaySteps("new-player");
        Server.Get<LocalServer.ServerConsole>().Execute($"unlock {Player.LocalPlayer.PlayerID} Demons");
        Pilot.Press(KeyCode.F4);

        Pilot.Click("\"Wildfire\"");
        Pilot.Click("\"To Battle\"");
        Pilot.Until("the fight", () => BattleFieldController.inst is { IsFighting: true });

        var cards = BattlePlayerManager.inst.GetLocalPlayerCtrl()!.GetAllCard();
        var chosen = Server.Get<LocalServer.RecommendedDecks>().Of(CardRace.Demons).First().Deck;
        // Sorting both sides ignores the order of the cards, yet duplicates still have to match in
        // number.
        Assert.Equal(chosen.Cards.Select(card => card.Id).Order(), cards.Select(card => card.CardId).Order());
    }
}
