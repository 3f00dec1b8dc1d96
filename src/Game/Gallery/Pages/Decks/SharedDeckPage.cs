/*
 * Parses a shared deck from its text, shows it as a chat message would, copies it over a new deck
 * and then opens the box for sharing.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A deck from the chat on its way into the player's own, and the box that posts one.</summary>
public sealed class SharedDeckPage : DeckGalleryPage
{
    /// <summary>
    /// The list holds 16 card ids, with a repeated id for each copy, such as 101 three times; this
    /// agrees with the 16 in "16/30".
    /// </summary>
    private const string ShareText = "Riders;0;4_1;101,101,101,104,104,104,107,111,111,111,602,602,606,609,609,611;16/30";

    protected override void Build()
    {
        OpenDecks();
        var message = ChatShareCorpsData.Parse(ShareText)!;
        message.sendPlayerNickName = "Rowanhelm";
        MsgCorpsDetailDialogCtrl.Show(message);
        Pilot.Reach("Shared/Copy");

        Step("the player's decks", () => Click("Shared/Copy"));
        Step("copy it into a new one", () =>
        {
            Click("NewCoprsDataItem");
            // The deck that was just added is taken from the end of the list.
            Click(Pilot.WaitFor("List/Decks/Content").Transform.Children[^1].SceneObject);
            Click("Own/Cover");
        });
        Step("share a deck", () =>
        {
            Click("Box/Close");
            CorpsShareBox.Show(ShareText);
            Pilot.Wait(1);
        });
    }
}
