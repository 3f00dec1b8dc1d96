/*
 * Fills a scrolling list with an icon for each collectible, non-foil card, then brings up a tip,
 * opens a card and scrolls down in two stages.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Every card that can be collected, with the copies that a new player has.</summary>
public sealed class CardSetPage : CardPage
{
    protected override void Build()
    {
        LogIn();
        var list = Show("Gallery/Cards/Set").Child("List")!.Get<ScrollView>()!;
        var set = DemoPlayer.Server.Get<CardCatalogue>().All.Where(card => card is { IsCollectible: true, IsFoil: false });
        // All the cards come in one request, and ToDictionary adds the icons to the list as it
        // goes, in order of id. An id that came twice would make it throw.
        var icons =
            Load(set.Select(card => card.Id)).ToDictionary(card => card.CardId, card => Add(card, list.Content!.Transform));

        Step("hold a card", () => HoldDown(icons[107]));
        Step("release it and click another", () =>
        {
            // HoldDown leaves the button pressed, so it has to come up before the next click.
            Pilot.SetButton(down: false);
            Pilot.Click(icons[103]);
        });
        Step("go back and scroll on", () =>
        {
            Pilot.Click("Back");
            list.NormalizedPosition = new Vector2(0, 0.5f);
        });
        Step("scroll to the end", () => list.NormalizedPosition = Vector2.Zero);
    }

    private static SceneObject Add(CardBaseModel card, Transform grid)
    {
        var icon = CardIconForUICtrl.ShowCard(card, grid);
        // A card of which the player has no copy passes -1 instead of 0.
        icon.Get<CardIconForUICtrl>()!.ShowCardCount(card.Count > 0 ? card.Count : -1);
        return icon;
    }
}
