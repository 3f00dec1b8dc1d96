/*
 * Drives the deck editor by raw drags at fixed screen points and by clicks on named parts. The
 * order of steps matters throughout: a card lifted in one step is laid down in the next, and later
 * steps first close or reuse what the earlier ones opened.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The deck editor: cards dragged out and in, the filter, the helper and the recommended decks.</summary>
public sealed class DeckEditorPage : DeckGalleryPage
{
    private static readonly Vector2 FirstInDeck = new(225, 784), OnDeck = new(960, 780), OnStack = new(960, 250);

    protected override void Build()
    {
        OpenDecks();
        Click("CorpsEditUIV301/Edit");

        Step("take three cards out", () =>
        {
            for (int i = 0; i < 3; i++)
            {
                // The drag changes only Y, from 784 to 250. It starts at the same point each time,
                // so the next card must have moved up into first place, for which the wait leaves
                // time.
                Pilot.Drag(FirstInDeck, FirstInDeck with { Y = OnStack.Y });
                Pilot.Wait(0.6);
            }
        });
        Step("lift one", () =>
        {
            Pilot.Hover(OnStack with { X = 440 });
            // The button stays down when this step ends, so that the card can be seen in the air;
            // the next step releases it.
            Pilot.SetButton(down: true);
            Pilot.Hover(new Vector2(440, 330));
            Pilot.Hover(new Vector2(700, 640));
        });
        Step("lay it down", () =>
        {
            Pilot.Hover(OnDeck);
            Pilot.SetButton(down: false);
            Pilot.Wait(1);
        });
        Step("all peoples", () => Click("Peoples/Off", "Filter/Kind"));
        Step("spells only", () => Click("Filter/Kind", "KeySKILL"));
        Step("the helper", () => Click("Helper"));
        Step("recommended decks", () => Click("Helper", "Suggested"));
        Step("one of them", () => Click(Pilot.WaitFor("List/Decks/Content").Transform.Children[1].SceneObject));
        Step("take it", () => Click("Detail/Use"));
        Step("rename it", () => Click("TeamEditUI/Name"));
        // The name box is cancelled first, because Done belongs to the editor beneath it.
        Step("close it short", () => Click("Box/Cancel", "Done"));
    }
}
