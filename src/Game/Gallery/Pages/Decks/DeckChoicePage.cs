namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The plain choice of a deck, from which a training battle starts.</summary>
public sealed class DeckChoicePage : DeckGalleryPage
{
    protected override void Build()
    {
        OpenDecks("Protoss", "Demons", "Thousands");
        Backdrop.Active = false;
        ZrSceneManager.inst.Forward(Scenes.PackerScene, (int)BattleMode.Train);
        Pilot.Reach("Ring/Wildfire");
        Pilot.Wait(1);

        Step("choose another", () => Click("Ring/Wildfire"));
        Step("to battle", () =>
        {
            Click("PackerScene/Battle");
            Pilot.Until("the field", () => BattleFieldController.inst is { haveAllEnter: true });
        });
    }
}
