/*
 * Sets out three cards of a shared deck with the copies owned and needed, makes one that is
 * lacking, and then asks for one that costs too much.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A deck that another player has shared. A card that is lacking can be made for essence.</summary>
public sealed class CardMakingPage : CardPage
{
    protected override void Build()
    {
        LogIn();
        Shared("Owned", 101, needed: 3);
        var cheap = Shared("Two lacking", 509, needed: 2);
        var dear = Shared("Too dear", 307, needed: 1);

        Step("ask for the price", () => Pilot.Click(cheap));
        Step("pay it", Agree);
        Step("take the card", () =>
        {
            Pilot.Wait(2);
            Pilot.Press(KeyCode.Escape);
            Pilot.Wait(2);
        });
        Step("ask for too much", () =>
        {
            dear.Get<CardIconForUICtrl>()!.OneClick();
            Agree();
        });
    }

    private void Agree() => Pilot.Click("Ok");

    private SceneObject Shared(string caption, int id, int needed)
    {
        // The tuple assignment below reads its right side before it writes: with 1 copy owned and
        // 3 needed, owned becomes 1 and the card's Count 3.
        var card = Card(id);
        (int owned, card.Count) = (card.Count, needed);
        var icon = Icon(caption, card, CorpsType.ShareCorps);
        icon.ShowCardCount(owned, needed);
        icon.SetCardGray(owned == 0);
        return icon.SceneObject;
    }
}
