/*
 * Opens the deck screen and goes through the dialogs of the second deck, then through the making
 * of a new one. Most steps name two targets: the first closes the dialog left by the step before,
 * and the second opens the next.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The deck screen of a player who leads three peoples, with its dialogs.</summary>
public sealed class DecksPage : DeckGalleryPage
{
    protected override void Build()
    {
        OpenDecks("Protoss", "Undeads");

        Step("another deck", () => Click(Pilot.WaitFor("Decks/List/Content").Transform.Children[1].SceneObject));
        Step("its skill", () => Click("TeamItemSkillGuide"));
        Step("its settings", () => Click("CorpsRaceSkillSetting/Box/Cancel", "Detail/Settings"));
        Step("its flag", () => Click("Rows/Flag/Go"));
        Step("its name", () => Click("Flags/Cancel", "Rows/Name/Go"));
        Step("deleting it", () => Click("Rename/Cancel", "Rows/Delete/Go"));
        // Ok confirms the question, so the deck is really deleted before the new one is begun.
        Step("a new deck", () => Click("Question/Ok", "NewDeck"));
        Step("a people that is locked", () => Click(Pilot.WaitFor("Sheet/Peoples").Transform.Children[3].SceneObject));
        Step("a people joins", () =>
        {
            Click("Sheet/Back");
            // Calls the scene directly to show the news of a people, without an unlock command to
            // the server.
            SceneObject.FindFirst<NewCorpsEditScene>()!.ShowRaceUnlockCorp("2");
            Pilot.Wait(1);
        });
    }
}
