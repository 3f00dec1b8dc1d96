namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The ring of deck slots, and the screen that fills one of them at random.</summary>
public sealed class DeckSlotsPage : DeckGalleryPage
{
    protected override void Build()
    {
        OpenDecks("Protoss", "Demons", "Thousands");
        ZrSceneManager.inst.Forward(Scenes.CorpsManageScene);
        Pilot.Reach("Counts/Types/Heroes");
        Pilot.Wait(1);

        Step("a new deck", () => Click("CorpsManage/Add"));
        Step("open and fill it", () => Click("CorpsManage/Edit", "CorpsEditScene/Fill"));
        Step("save it", () => Click("CorpsEditScene/Done"));
    }
}
