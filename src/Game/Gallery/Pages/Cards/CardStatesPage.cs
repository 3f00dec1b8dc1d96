/*
 * Lays out card icons side by side, each in a state that its caption names, and then sets three of
 * them in motion. DeckIcon makes those that belong to a deck, entering the card in the shared deck
 * system on the way. The locals flipped, dragged and usedUp are kept for the steps. The drag spans
 * two steps: the first leaves the button down and the second lets it go.
 */
namespace Arvenhold.Game.Gallery.Pages;

public sealed class CardStatesPage : CardPage
{
    protected override void Build()
    {
        LogIn();
        Icon("New", Card(101)).ShowNewCardTagBySelf();
        Icon("Foil", Card(8000407));
        Icon("Foil spell", Card(8000511));
        Icon("Chosen", Card(206)).SetSelectHalo(true);
        Icon("Strengthened", Card(304)).SetBuffEffect(true);
        Icon("Locked", Card(507)).SetCardSelfLockMask(true);
        Icon("An enemy's", Card(406)).ShowStageEnemyTag("Label_red", "Boss");
        var flipped = Icon("Face down", Card(607));
        flipped.ShowCardBackWithAnimation(2);

        var dragged = DeckIcon("In the deck", 102, inDeck: 1);
        var usedUp = DeckIcon("Used up", 105, inDeck: 1);
        DeckIcon("Limited", 201, inDeck: 0).SetCardSelfLockReason(true, LangDicCorps.corpsFullTip.value, CardLockType.Limited);
        var missing = Card(305);
        Icon("Not owned", missing, entry: new CorpsCardModel { CM = missing, DotHave = true });
        PieceIcon("Some shards", 506, pieces: 28);
        PieceIcon("Enough shards", 410, pieces: 40);
        CardIconBaseCtrl.ShowCard(Card(603), Place("Simplified"), isSimplify: true);
        Icon("Crystal", Card(900));

        dragged.SceneObject.Add<DragMe>();
        // The events belong to the class, and the handlers ignore which card moves; on this page
        // the dragged icon is the one given a DragMe.
        CardIconBaseCtrl.OnCardBeginDrag += _ => dragged.SetSelectHalo(true);
        CardIconBaseCtrl.OnCardEndDrag += _ => dragged.SetSelectHalo(false);

        Step("turn the card up", flipped.HideCardBackWithAnimation);
        Step("drag a card away", () =>
        {
            var home = Pilot.Reach(dragged.SceneObject);
            Pilot.Hover(home);
            Pilot.SetButton(down: true);
            Pilot.Hover(home + new Vector2(40, 60));
            Pilot.Hover(home + new Vector2(130, 200));
        });
        Step("drop it where it was", () =>
        {
            // The card itself has been moved away, so the drop point comes from the parent that
            // DragMe holds.
            Pilot.Hover(dragged.SceneObject.Get<DragMe>()!.parent!.SceneObject.Rect!.ScreenBounds().Center);
            Pilot.SetButton(down: false);
            dragged.ShowCardPutDownEffect(null);
        });
        Step("remove a card", () => usedUp.ShowDestroyEffect(null));
    }

    private CardIconForUICtrl DeckIcon(string caption, int id, int inDeck)
    {
        // Init comes first, since entry.CM is read after it. Both deck lists are filled before the
        // icon works out its state; with inDeck 0 the card is still listed, with a Count of 0.
        var (decks, entry) = (CorpsSystem.GetInstance(), new CorpsCardModel());
        entry.Init(Card(id));
        decks.StackCards.Add(entry);
        decks.cardInCurCorps.Add(new CorpsCardModel { CM = entry.CM, Count = inDeck });
        var icon = Icon(caption, entry.CM, CorpsType.CorpsScene, entry);
        icon.SetCanAddToCurCorpsState();
        return icon;
    }
}
