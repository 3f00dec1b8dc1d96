/*
 * Changes the deck by single copies or as a whole. Single changes go to _deck first, then to the
 * strip, whose methods take EndMove as the callback that frees the editor for the next drag, while
 * DoAfterChangCorps updates the figures. ReplaceDeck lays a whole deck and redraws it, with no
 * callback. Both ways pass through NoteChange, which marks the deck as unsaved and refreshes the
 * save button and the stack's icons.
 */
using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

// Every change of the deck. The deck and its figures change at once; the strips follow, and end the move.
public partial class TeamEditCtrl
{
    protected readonly DeckChanges _changes = new();

    public void OnAutoAddCardClick()
    {
        if (!IsLoaded)
            return;
        FillUp();
        ReplaceDeck(_corpsModel.Cards);
    }

    public void OnTempleClick()
    {
        if (IsLoaded)
            RecommendCardsDialogCtrl.GetInstance()
                .ShowDialog(_selectedCorpsRule.Id, ValueText.Of((int)_corpsModel.BaseRace), this);
    }

    public void ClearCorpsCard() => ReplaceDeck([]);

    /// <summary>
    /// Makes these cards the deck, each as often as its count says. What the player lacks of them lies there in grey.
    /// </summary>
    public void ShowCards(List<CardBaseModel> cards)
    {
        List<CorpsCardModel> deck = [];
        foreach (var wanted in cards)
        {
            var owned = Corps.GetSameCardIdCard(Corps.ownedCardList, wanted.CardId);
            // Splits the wanted count into what the player owns and what is lacking. With 3 wanted
            // and 1 owned, the deck gets an entry of 1 and a grey one of 2; with none owned, only
            // a grey one of 3.
            int copies = Math.Min(wanted.Count, owned?.Count ?? 0);
            if (copies > 0)
                deck.Add(new() { CM = owned!, Count = copies });
            if (copies < wanted.Count)
                deck.Add(new() { CM = wanted, Count = wanted.Count - copies, DotHave = true });
        }
        ReplaceDeck(deck);
    }

    /// <summary>Completes the deck system's deck.</summary>
    protected virtual void FillUp() => Corps.AotuFinishCorps(null);

    protected void ReplaceDeck(List<CorpsCardModel> deck)
    {
        _deck.Lay(deck);
        NoteChange();
        ShowCorpsCards();
        AudioManager.PlayClip(CardDrag.DropSound);
    }

    public void AddToCorps(CorpsCardModel card)
    {
        ShowAdded(_deck.AddCopy(card));
        DoAfterChangCorps();
        // The new card changes the deck's count, on which the advice depends, so the suggestions
        // are made anew.
        if (InCardAssitanting)
            ShowAssistant();
    }

    public void RemoveFromCorps(CorpsCardModel entry)
    {
        // Must come first: the branches below read the count that is left, and at 0 an owned entry
        // leaves the strip.
        _deck.TakeCopy(entry);
        if (entry.DotHave)
            CorpCardList.DestroyDotHave(entry, IsRepalce: entry.Count > 0, EndMove);
        else if (entry.Count > 0)
            CorpCardList.RefreshCard(entry, isDragged: false, EndMove);
        else
            CorpCardList.RemoveCard(entry, EndMove);

        DoAfterChangCorps();
        if (!entry.DotHave)
            HeadcardList.GetCardList().FirstOrDefault(icon => icon.Model!.PrId == entry.CM.PrId)?.ShowCardPutDownEffect(null);
        if (entry == _replaceDotHaveCard && entry.Count == 0)
            HideAssistant();
    }

    /// <summary>An owned card takes the place of one copy that the player lacks.</summary>
    public void RemoveFromCorpsForDotHave(CorpsCardModel lacking, CorpsCardModel card)
    {
        _deck.TakeCopy(lacking);
        var added = _deck.AddCopy(card);
        // The new card is shown only from the callback of the grey copy's removal, so that
        // ShowAdded alone ends the move.
        CorpCardList.DestroyDotHave(lacking, IsRepalce: lacking.Count > 0, () => ShowAdded(added));
        DoAfterChangCorps();
        HideAssistant();
    }

    private void ShowAdded(CorpsCardModel entry)
    {
        if (CorpCardList.CardList.Contains(entry))
            CorpCardList.RefreshCard(entry, isDragged: true, EndMove);
        else
            CorpCardList.InsertCard(entry, EndMove);
    }

    public void DoAfterChangCorps()
    {
        NoteChange();
        showCorpsInfo(NeedShowCorpsCards: true);
        LogicUtils.TextScaleAnimation(TxtCardCount.Transform);
    }

    private void NoteChange()
    {
        _changes.NoteCards();
        ShowSaveButton();
        HeadcardList.RefreshCardsState();
    }

    /// <summary>
    /// Depends on two states, so both NoteChange and SetAssisting call it.
    /// </summary>
    private void ShowSaveButton() => BtnSave.Active = _changes.CorpsIsChange && !InCardAssitanting;
}
