/*
 * Grants a player cards and pieces by command, opens the card book and clicks through its pages
 * and dialogs. Each step starts from the screen that the last one left, which is why some begin by
 * closing a dialog.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The card book of a player with spare copies, some pieces and a little essence.</summary>
public sealed class CollectionPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        var player = DemoPlayer.LogIn(Pilot);
        // A gift reads kind, count and id, so the first is four copies of card 101. The cast gives
        // the collection expression the type that foreach needs.
        foreach (string gift in (string[])["Card 4 101", "Card 1 8000101", "Card 3 104", "CardPiece 14 101", "CardPiece 6 102"])
            DemoPlayer.Command($"grant {player.PlayerID} {gift}");
        ZrSceneManager.inst.Forward(Scenes.SageBookCollection);
        Pilot.Reach("cardIcon0");
        Pilot.Wait(1);

        Step("turn the page", () => Click("SageBookHandBookPage/Next"));
        Step("a card that is too dear", () => Click("SageBookHandBookPage/Next", "cardIcon4"));
        Step("another people", () =>
        {
            Click("SageBookSplitMakeDialog/Close");
            ClickChild("Races", 3);
        });
        Step("choose a card", () => Click("cardIcon0"));
        Step("make it", () => Click("Make", "Ok"));
        Step("details and back", () => Click("Details", "CardsInfoScene/View/Back"));
        Step("where to find it", () => Click("Where"));
        Step("its pieces", () =>
        {
            Click("Methods");
            ClickChild("Box/Tabs", 1);
        });
        Step("all pieces", () =>
        {
            Click("SageBookMakeByPieceDialog/Close");
            ClickChild("Modes", ^1);
        });
        Step("the overview", () => Click("SageBookHandBookPage/Progress"));
        Step("spare copies", () => Click("Spares"));
        Step("dismantle them", () => Click("Confirm"));
    }

    /// <summary>
    /// The second after each click lets a later target be something that the earlier click brings
    /// up, as with Make and then Ok.
    /// </summary>
    private void Click(params string[] targets)
    {
        foreach (string target in targets)
        {
            Pilot.Click(target);
            Pilot.Wait(1);
        }
    }

    /// <summary>
    /// Picks the child by its place: 3 is the fourth, and ^1 the last, however many there are.
    /// </summary>
    private void ClickChild(string parent, Index index)
    {
        Pilot.Click(Pilot.WaitFor(parent).Transform.Children[index].SceneObject);
        Pilot.Wait(1);
    }
}
