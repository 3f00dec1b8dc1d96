/*
 * Fills two scrolling lists whose rows come from the page's own callbacks. The places list asks
 * for a row when a cell needs one and gives it back later, with spare rows parked under a spare
 * object. The cards list gets a fixed set of card objects once and has them refilled by index,
 * while its count grows page by page.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The two lists whose row objects the screen makes itself.</summary>
public sealed class PooledListsPage : GalleryPage
{
    public const int Rows = 5000;

    private const int CardsOnAPage = 100;

    protected override void Build()
    {
        OpenGame();
        var page = Show("Gallery/Lists/PooledLists");
        var (places, cards) = (page.GetInChildren<ItemScrollCtrl>()!, page.GetInChildren<UIWarpContent_V2>()!);
        FillPlaces(places);
        FillCards(cards);

        Step("fling both", () =>
        {
            Pilot.Drag(new Vector2(360, 120), new Vector2(360, 880));
            Pilot.Drag(new Vector2(1200, 120), new Vector2(1200, 880));
            Pilot.Wait(2);
        });
        Step("jump to the end", () => places.ScrollCtrl.VerticalPosition = cards.scrollRect.VerticalPosition = 0);
        Step("jump to the start", () => places.ScrollCtrl.VerticalPosition = cards.scrollRect.VerticalPosition = 1);
    }

    public static void FillPlaces(ItemScrollCtrl list)
    {
        // Remembers which row shows which index, as TakeBack is told only the index. An index has
        // to be put into a cell before it is taken back, or the lookup throws.
        var shown = new Dictionary<int, SceneObject>();
        list.Init(Rows, PutIntoCell, TakeBack);

        SceneObject PutIntoCell(SceneObject cell, SceneObject spare, int idx)
        {
            // Takes a parked row if there is one and makes a new one only when the spare object
            // has no children.
            var row = spare.Transform.Children.FirstOrDefault()?.SceneObject
                ?? Instantiate("Gallery/Lists/Place", cell.Transform);
            // A parked row still hangs under the spare object and has to move; for a new one this
            // changes nothing.
            row.Transform.SetParent(cell.Transform, keepWorldPlacement: false);
            row.GetInChildren<Text>()!.Value = $"{idx + 1}.  {SampleCard.Numbered(idx).Name}";
            return shown[idx] = row;
        }

        void TakeBack(SceneObject spare, int idx) => shown[idx].Transform.SetParent(spare.Transform, keepWorldPlacement: false);
    }

    private static void FillCards(UIWarpContent_V2 list)
    {
        list.onInitializeItem = (item, index) =>
        {
            // Indexes outside the data are passed over, leaving the item as it was.
            if (index >= 0 && index < list.dataCount)
                item.Get<SampleCardCtrl>()!.RefreshData(SampleCard.Numbered(index));
        };
        // Each request adds another hundred cards: 100, then 200, then 300.
        list.onUpdateDataCount = () => list.SetDataCount(list.dataCount + CardsOnAPage);
        list.Init();
        var card = Assets.Load<Template>("Gallery/Lists/Card");
        // Makes just as many cards as the list says it needs, whatever the data count; the
        // handlers are set before, so that they are there when the count below is applied.
        list.CreateTemplateForShow(
            [.. Enumerable.Range(0, list.ItemTemplateCount).Select(_ => list.addChild(card, list.content.Transform)!)]);
        list.SetDataCount(CardsOnAPage);
    }
}
