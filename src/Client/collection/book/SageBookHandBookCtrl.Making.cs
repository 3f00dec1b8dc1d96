/*
 * Turns a click into the make-or-split window, and a double click into the card's details, an
 * offer to make it or a notice, depending on the mode and on what the player owns. Both go through
 * LookAt first, which clears the new mark. Where a step needs counts from the manager that is not
 * on screen, WhenLoaded fetches them and drops the step if the player has moved on. The windows
 * report through the UpdateCallBack methods, which change the stored counts first and then redraw
 * from them.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Collection;

// Clicks on cards, and what the dialogs that they open report back.
public sealed partial class SageBookHandBookCtrl
{
    // Clicks are reported late and pieces are fetched first, so another card's window may have opened meanwhile.
    private bool CanOpenWindow =>
        !IsDestroyed && IsActiveAndEnabled && !SceneObject.FindAll<CollectionSplitMakeManagerCtrl>().Any(window => window.IsOpen);

    public void OnCardClick(SceneObject clicked)
    {
        if (LookAt(clicked)?.Model is { } card)
            ShowSplitMakeDialog(card);
    }

    public void OnDoubleClick(SceneObject clicked)
    {
        if (LookAt(clicked) is not { Model: { } card } icon)
            return;
        if (IsPieceMode)
            WhenLoaded(_cardData, () => ShowIfOwned(icon, card));
        else if (card.Count > 0)
            icon.ShowCardDetailInfoScene();
        else if (CanAfford(card))
            AlertManager.ShowModal(LangDicSage.handbookNoCardAndMakeCardTip.value, () => ShowSplitMakeDialog(card));
        else
            AlertManager.ShowMini(LangDicSage.handbookNoCard.value);
    }

    /// <summary>The model counts pieces here, so the copies are asked for besides.</summary>
    private void ShowIfOwned(CardIconPieceCtrl icon, CardBaseModel card)
    {
        if (card.Count > 0 || _cardData.GetCardCount(card.CardId) > 0)
            icon.ShowCardDetailInfoScene();
        else
            AlertManager.ShowMini(LangDicSage.handbookNoCard.value);
    }

    public void ShowSplitMakeDialog(CardBaseModel model)
    {
        if (IsPieceMode)
            MakeByPiece(model);
        else
            SplitMakeByCE(model);
    }

    public void MakeByPiece(CardBaseModel model)
    {
        if (CanOpenWindow)
            CollectionSplitMakeManagerCtrl.GetSplitMakeManager().InitShowForPiece(model, UpdateCallBackForPieceMake);
    }

    public void SplitMakeByCE(CardBaseModel model)
    {
        var cards = GlobalCardDataManager.Inst;
        // Whichever edition was clicked, both ids are worked out, so the window can get up to four
        // entries: cards and pieces, each normal and flash. Add leaves out an id of -1 and a card
        // that the manager does not have.
        int normalId = model.IsFlashCard ? cards.GetNormalCardByFlashCard(model.CardId) : model.CardId;
        int flashId = model.IsFlashCard ? model.CardId : cards.GetFlashCardByNormalCard(model.CardId);
        WhenLoaded(_pieceData, () =>
        {
            // Tested only once the pieces are here, since the answer may have changed during the
            // wait. Without prices for the rarity no window opens.
            if (!CanOpenWindow || _cardData.GetCardSplitMakeData(model.Rarity) is not { } prices)
                return;
            var editions = new Dictionary<string, CardBaseModel>();
            Add("normalCard", _cardData, normalId);
            Add("flashCard", _cardData, flashId);
            Add("normalCardPiece", _pieceData, normalId);
            Add("flashCardPiece", _pieceData, flashId);
            CollectionSplitMakeManagerCtrl.GetSplitMakeManager().InitShowForCE(
                prices, editions, model.IsFlashCard, UpdateCallBackForSplitMake, UpdateCallBackForPieceMake);

            void Add(string key, CollectionDataManager data, int id)
            {
                if (id != -1 && data.GetCardBaseModel(id) is { } card)
                    editions[key] = card;
            }
        });
    }

    /// <summary>Calls back unless the player has gone on to another race or mode meanwhile.</summary>
    private void WhenLoaded(CollectionDataManager data, Action then)
    {
        // These copies are from the moment of asking, and the callback compares them with the
        // fields as they are by then. LeavePage sets _shownData to null, so a step asked for with
        // data on show is also dropped while the next race is still loading.
        var (race, shown) = (_curCardRace, _shownData);
        data.GetDataByRace(race, () =>
        {
            if (race == _curCardRace && shown == _shownData)
                then();
        });
    }

    public void OnClickOneKeySplitBtn() =>
        SageBookOneKeySplitMakeDialogCtrl.Show().initDialogPage(GetCardData, OnOneKeySplitFinish);

    public void OnOneKeySplitFinish(object? data)
    {
        var split = new RecordReader(data);
        int id = split.Int("cardId");

        // The counts of a race that has not been opened yet will be fetched as they are by then.
        if (_cardData.HasCount(id))
            _cardData.UpdateCardCount(id, split.Int("updateCount"));
    }

    public void UpdateCallBackForPieceMake(object? data)
    {
        // The piece count comes first, because the next call redraws the icon, and in piece mode
        // it does so from _pieceData.
        _pieceData.UpdatePieceCount(new RecordReader(data).Int("cardId"));
        UpdateCallBackForSplitMake(data);
    }

    public void UpdateCallBackForSplitMake(object? data)
    {
        // The window can outlive the book, and then there are no icons or labels left to update.
        if (IsDestroyed)
            return;
        var change = new RecordReader(data);
        int id = change.Int("cardId");
        // A report stands for a single copy: one more if it was made, one fewer if it was split.
        _cardData.UpdateCardCount(id, change.Bool("isMake") ? 1 : -1);
        SetCardNewTag(id, change.Bool("isNew"));
        // Cards that are not on the open double page have no icon to redraw; their new count is
        // read when their page is drawn.
        if (_shownData != null && _cardIconDic.TryGetValue(id, out var icon))
            setCardIconState(icon, _shownData.GetCardHandBookData(id));
        // In card mode the glow depends on the player's essence as well as on the card, so one
        // make or split can change it for the other icons too.
        ShowWhatCanBeMade();
        _cardData.UpdateCollectionProgress(ShowCollectionLabel);
    }

    /// <summary>Takes the new tag off a clicked icon. Null for an icon that is not one of this book's.</summary>
    private CardIconPieceCtrl? LookAt(SceneObject clicked)
    {
        // Click events arrive for a scene object, so it is matched against this book's own slots,
        // and other card icons are ignored.
        var icon = _cardIconList.Find(slot => slot.SceneObject == clicked);
        if (IsLoggedOut || _shownData == null || icon?.Model is not { } card)
            return null;
        icon.ShowNewCardTag(false);
        SetCardNewTag(card.CardId, false);
        // A piece is only noted here and is sent later with the rest. For a card, Remove succeeds
        // only the first time, so the red point drops by one just once, and setPageCardsNewTag
        // will not count the card again.
        if (IsPieceMode)
            NotePiecesSeen(card.CardId);
        else if (_curPageNewCardIdList.Remove(card.CardId))
            RedPointManager.Inst.UpdateLocalPointData(_curRedPointInfoType, -1);
        return icon;
    }

    private void ShowWhatCanBeMade()
    {
        // Player updates can arrive between two races, when _cardIconDic still holds the icons of
        // the race that was left.
        if (_shownData == null)
            return;
        foreach (var icon in _cardIconDic.Values)
            icon.SetBuffEffect(Glows(icon.Model!));
    }

    /// <summary>
    /// In card mode a glow marks a card of which the player has no copy but could pay for one.
    /// </summary>
    private bool Glows(CardBaseModel card) =>
        IsPieceMode ? CollectionMakeByPieceCtrl.CanMake(card) : card.Count < 1 && CanAfford(card);

    /// <summary>
    /// If there are no prices for the rarity, the right side is null and the comparison is false,
    /// so the card counts as not affordable.
    /// </summary>
    private bool CanAfford(CardBaseModel card) => card.HandBookState != CardInHandBookState.ShowAndCantMake
        && Player.LocalPlayer.UserCrystalEssence >= _cardData.GetCardSplitMakeData(card.Rarity)?.Cost(card.IsFlashCard);
}
