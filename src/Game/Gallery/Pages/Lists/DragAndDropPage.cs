/*
 * Fills a deck and a collection with cards and carries them about with the pilot's pointer. Listen
 * hooks the events of DragMe and DropMe, and Tell appends each to one line of text, so the line
 * shows their order. Steps share the pointer: one lifts a card and keeps the button down, the next
 * lets go.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Cards that change places between a collection and a deck. The line between them tells the events in order.</summary>
public sealed class DragAndDropPage : GalleryPage
{
    private const int FramesOfMove = 12;

    private Text _events = null!;

    protected override void Build()
    {
        OpenGame();
        var page = Show("Gallery/Lists/DragAndDrop");
        _events = page.Child("Events")!.Get<Text>()!;
        _events.Value = "Drag sideways to scroll the collection, upward to lift a card.";
        // Slots 0 and 1 hold cards and the other four are empty places, so slot 02, used below, is
        // the first free one.
        page.Child("Deck")!.Get<SampleCardsCtrl>()!
            .Show(Enumerable.Range(0, 6).Select(slot => slot < 2 ? SampleCard.Numbered(slot) : SampleCard.Empty()));
        page.Child("Collection")!.Get<SampleCardsCtrl>()!.Show(Enumerable.Range(2, 24).Select(SampleCard.Numbered));
        Listen();

        Step("a flat move scrolls", () => Carry("Cards/Content/05", by: new Vector2(-448, 60), release: true));
        // Not released here: the card hangs beside the slot until the next step lifts the button.
        Step("a steep move lifts", () => Carry("Cards/Content/04", Pilot.Reach("Slots/Content/02") + new Vector2(70, -110)));
        Step("drop it into the slot", () => Pilot.SetButton(down: false));
        Step("drag it back", () => Pilot.Drag(Pilot.Reach("Slots/Content/02"), Pilot.Reach("Cards/Content/04")));
        Step("let go of it elsewhere", () => Carry("Cards/Content/04", by: new Vector2(0, 280), release: true));
        Step("click it", () => Pilot.Click("Cards/Content/04"));
    }

    private void Listen()
    {
        DragMe.onBeginDragEvent += drag =>
        {
            var item = drag.pointerDrag!;
            // Decided anew at each start of a drag, because a swap can leave an empty place where
            // a card was; empty places cannot be dragged.
            item.Get<DragMe>()!.isCanDragMe = item.Get<SampleCardCtrl>()!.baseData is SampleCard { IsEmpty: false };
            // Overwrites the line where the other handlers append, so each drag starts a fresh
            // account.
            _events.Value = "begin";
        };
        DragMe.onPointerUp += press =>
        {
            // The pointer also goes up after a plain click, which is not to be listed.
            if (press.dragging)
                Tell("release");
        };
        DropMe.OnWillDroped += (_, _) => Tell("will drop");
        DropMe.OnDroped += (_, _) => Tell("swapped");
        DragMe.onEndDragEvent += _ => Tell("end");
        DragMe.onEndDragDroped += _ => Tell("dropped");
        DragMe.onEndDragNotDroped += _ => Tell("not dropped");
    }

    private void Tell(string what) => _events.Value += $"  →  {what}";

    /// <summary>Comes to rest before letting go, so that nothing is flung.</summary>
    private void Carry(string card, Vector2? to = null, Vector2 by = default, bool release = false)
    {
        // A given target wins over the offset, which counts from the card's own place.
        var from = Pilot.Reach(card);
        Pilot.Hover(from);
        Pilot.SetButton(down: true);
        // Counts from 1 to 12, so the third move is a quarter of the way and the last lands
        // exactly on the target.
        for (int frame = 1; frame <= FramesOfMove; frame++)
            Pilot.Hover(Vector2.Lerp(from, to ?? from + by, (float)frame / FramesOfMove));
        Pilot.Wait(0.5);
        if (release)
            Pilot.SetButton(down: false);
    }
}
