/*
 * Gives deck tests their player's cookies, a way into the deck screen and a view of the deck on
 * both sides. A derived test calls OpenDecks before it reads Decks or Table, which search the
 * scene anew at each access. Stored asks the server instead.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>A new player at the deck screen.</summary>
public abstract class DeckTest : PlayerTest
{
    protected const string Routes = CorpsSystem.Routes, DetailsRoute = "main.logic_card.on_getDetails";

    protected DeckTest() => Cookie.InitCookiesPrivate("ann");

    protected static NewCorpsEditScene Decks => SceneObject.FindFirst<NewCorpsEditScene>()!;

    protected static List<CardIconForUICtrl> Table => Decks.CardContener.SceneObject.GetAllInChildren<CardIconForUICtrl>();

    /// <summary>The deck that a battle would take.</summary>
    protected Deck Stored => Server.Run(() => Server.Get<Decks>().Selected(Me.PlayerID, "2")!);

    protected void OpenDecks(string to = "corps")
    {
        ZrSceneManager.inst.Forward(Scenes.CorpsNewScene, new MessageMap { ["to"] = to, ["mode"] = 9, ["stagebattleid"] = "1" });
        Pilot.Reach("NewDeck");
        Pilot.Wait(1);
    }

    protected void Unlock(CardRace race) => TypeOnServer($"unlock {Me.PlayerID} {race}");

    protected void Click(params string[] targets)
    {
        // The pause follows each click, so a later target may be something that an earlier one
        // brings up.
        foreach (string target in targets)
        {
            Pilot.Click(target);
            Pilot.Wait(0.6);
        }
    }
}
