/*
 * Fills a list of lines and a grid of cards with 10,000 rows each, then flings, jumps and edits
 * them. The lines only learn a count and a way to get their text, while the cards hold a real
 * list, which the grid changes when a card is removed or inserted.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The two recycling lists with 10,000 rows each.</summary>
public sealed class LongListsPage : GalleryPage
{
    public const int Rows = 10_000;

    protected override void Build()
    {
        OpenGame();
        var (lines, cards) = Fill(Show("Gallery/Lists/LongLists"));
        var grid = cards.warpContent!;

        Step("fling both", () =>
        {
            Pilot.Drag(new Vector2(360, 120), new Vector2(360, 880));
            Pilot.Drag(new Vector2(1200, 120), new Vector2(1200, 880));
            Pilot.Wait(2);
        });
        Step("go on to row 200 and the last card", () =>
        {
            bool isThere = false;
            // Position 0 is the bottom end, hence the last card.
            grid.scrollRect.VerticalPosition = 0;
            // Rows count from 0, so 199 is row 200; the callback ends the wait.
            lines.ScorllToShowBottom(199, 50, () => isThere = true);
            Pilot.Until("row 200", () => isThere);
        });
        // Near the end, where the grid now stands: with 10,000 cards this is index 9991, and the
        // insertion after it goes to 9999 - 12 = 9987.
        Step("remove a card", () => grid.RemoveItemAt(cards.listItem, cards.listItem.Count - 9));
        Step("insert a card", () => grid.InsertItemAt(cards.listItem, cards.listItem.Count - 12, SampleCard.Numbered(4)));
    }

    public static (ScrollListCtrl Lines, SampleCardsCtrl Cards) Fill(SceneObject page)
    {
        var (lines, cards) = (page.GetInChildren<ScrollListCtrl>()!, page.GetInChildren<SampleCardsCtrl>()!);
        lines.Init(Rows, SampleLineCtrl.Lines(() => Rows));
        cards.Show(Enumerable.Range(0, Rows).Select(SampleCard.Numbered));
        return (lines, cards);
    }
}
