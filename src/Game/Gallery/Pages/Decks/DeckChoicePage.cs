/*
 * Unlocks three peoples, goes to the deck choice for a training battle, picks the third deck and
 * starts the battle with it.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The plain choice of a deck, from which a training battle starts.</summary>
public sealed class DeckChoicePage : DeckGalleryPage
{
    protected override void Build()
    {
        OpenDecks("Protoss", "Demons", "Thousands");
        Backdrop.Active = false;
        ZrSceneManager.inst.Forward(Scenes.PackerScene, (int)BattleMode.Train);
        // The list is filled some time after the scene change, and index 2 below needs at least
        // three decks in it.
        Pilot.Until("the decks", () => Player.LocalPlayer.CorpsList.Count > 2);
        string demons = "Ring/" + Player.LocalPlayer.CorpsList[2].CorpsName;
        Pilot.Reach(demons);
        Pilot.Wait(1);

        Step("choose another", () => Click(demons));
        Step("to battle", () =>
        {
            Click("PackerScene/Battle");
            // The step ends only when the field exists and reports that all have entered.
            Pilot.Until("the field", () => BattleFieldController.inst is { haveAllEnter: true });
        });
    }
}
