/*
 * Runs the picking of a drafted deck. Opening the scene calls LoadRandomCards with null, and
 * ShowOffer fills both strips from the reply. Each pick goes through AddToCorps into the local
 * deck at once; after the second, the picks are sent and the answer brings the next offer, until a
 * reply marked as finished opens the choice of race and flag. CardDrag reaches the screen through
 * ICardTable. The mask is what keeps these steps in order: it goes up before a pick or a request
 * and comes down only when the next pick may start.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>
/// Where a draft's deck is picked, two cards from each offer. The server hears of both picks together, and it alone says when
/// the deck is complete. The screen's parameter is the run's id.
/// </summary>
public sealed class GZCorpManage : ZrBaseScene, ICardTable
{
    /// <summary>
    /// DeckSize only feeds the labels; raising it would not prolong the draft.
    /// </summary>
    private const int DeckSize = 30, PicksPerOffer = 2;
    private const float OfferScale = 0.9f, DeckScale = 0.75f;

    public cardListCtrl HeadCardList = null!, CorpCardList = null!;
    public CostCurve CostInfoBarContainer = null!;
    public Text TxtCardCount = null!, TxtCardMaxCount = null!, Tips = null!;
    public SceneObject TipsInfo = null!, NoCards = null!, DropArea = null!, OperationPinter = null!;

    /// <summary>Holds a picked card's copy while it fades.</summary>
    public Transform CardStop = null!;

    /// <summary>Takes all input while a pick plays or an offer is awaited.</summary>
    public SceneObject goMask = null!;

    /// <summary>
    /// Ids picked from the present offer, emptied by each request.
    /// </summary>
    private readonly List<string> _selectedCardIdsTemp = [];
    /// <summary>
    /// What is left of the offer, and the deck with one entry for each card id. Membership in the
    /// first is what makes a card pickable.
    /// </summary>
    private List<CorpsCardModel> _cardsInRandom = [], _cardsInCrops = [];
    private string _constructionMatchId = "";
    /// <summary>
    /// Goes up by one with each local pick and is replaced by the server's figure whenever a reply
    /// carries one.
    /// </summary>
    private int _pickedCount;
    private CardDrag? _drag;

    public List<CardBaseModel> CardsInRandom => _cardsInRandom.ConvertAll(entry => entry.CM);

    public List<CardBaseModel> CardsInCrops => _cardsInCrops.ConvertAll(entry => entry.CM);

    public override void OnSceneCreated()
    {
        if (sceneData.objParam == null)
        {
            Log.Error("场景参数不能为空！");
            return;
        }
        _constructionMatchId = ValueText.Of(sceneData.objParam);
        LoadRandomCards(null);
    }

    public void OnBackBtnClick()
    {
        if (!ZrSceneManager.inst.isLoading)
            ZrSceneManager.inst.ReturnScene();
    }

    /// <summary>
    /// OnPutBack raises the mask and leaves it up, and this lowers it again.
    /// </summary>
    public void EndMove() => goMask.Active = false;

    /// <summary>
    /// A card already in the deck is never liftable, since only the offer is searched.
    /// </summary>
    bool ICardTable.MayLift(CardIconForUICtrl icon) => !goMask.Active && IsOnOffer(icon);

    void ICardTable.OnLifted(CardIconForUICtrl icon) => ShowOperationPinter(true);

    bool ICardTable.Takes(CardIconForUICtrl icon, SceneObject slot) => slot == DropArea;

    void ICardTable.OnPutBack(CardIconForUICtrl icon)
    {
        goMask.Active = true;
        icon.ShowCardCount(icon.CorpsCardModel!.Count);
        ShowOperationPinter(false);
    }

    void ICardTable.Move(CorpsCardModel card) => AddToCorps(card);

    protected override void OnEnabled()
    {
        Touches.MultiTouch = false;
        (_drag ??= new CardDrag(this, CardStop)).Begin();
        CardIconBaseCtrl.OnClick += OnCardClick;
    }

    protected override void OnDisabled()
    {
        Touches.MultiTouch = true;
        CardIconBaseCtrl.OnClick -= OnCardClick;
        _drag?.End();
    }

    /// <summary>One entry for each record. A bad record is left out.</summary>
    private static List<CorpsCardModel> getInfoFromRst(object? records)
    {
        // A reply that holds no list here gives an empty result, not an error.
        List<CorpsCardModel> entries = [];
        foreach (object? record in records as List<object?> ?? [])
        {
            try
            {
                // Each record counts as one copy, whatever count it carries, so that ShowOffer can
                // find the number of copies by counting entries.
                CardDataManager.AnalysisCardsInfo(record, hasSkill: false,
                    (cards, _, _) => entries.Add(new() { CM = DeckSummary.WithCount(cards[0], 1), Count = 1 }), isSimple: true,
                    isCardInCorp: true);
            }
            catch (FormatException error)
            {
                Log.Error("卡牌解析出错！" + error.Message);
            }
        }
        return entries;
    }

    /// <param name="selecetCardIds">Null asks how the run stands.</param>
    private void LoadRandomCards(List<object?>? selecetCardIds)
    {
        // Emptied before the reply comes, so nothing of the old offer still counts as pickable.
        _cardsInRandom = [];
        goMask.Active = true;
        _selectedCardIdsTemp.Clear();
        RpcClient.For(this).RpcWait("main.logic_gouzhu_card.on_getGouzhuRandomCard",
            new MessageMap { ["cards"] = selecetCardIds, ["gouZhuId"] = _constructionMatchId },
            reply => ShowOffer(new RecordReader(reply), isWholeRun: selecetCardIds == null), error =>
            {
                Failures.TellAndLog(error);
                goMask.Active = false;
            });
    }

    private void ShowOffer(RecordReader reply, bool isWholeRun)
    {
        // Returns with the mask still up, so no card can be picked while the next scene is on its
        // way.
        if (reply.Text("finish", "0") == "1")
        {
            StartTask(GoToRaceAndFlag());
            return;
        }

        // Cards are kept once by id: an offer of ids 7, 7 and 9 is shown as two cards.
        _cardsInRandom = [.. getInfoFromRst(reply["randCards"]).DistinctBy(entry => entry.CM.CardId)];
        HeadCardList.ShowCard(_cardsInRandom, OfferScale, isCardInhead: true, SceneObject, isNeedNewTag: false);
        // Only the opening request rebuilds the deck; afterwards AddToCorps has already put the
        // picks in. Equal ids are merged, so records 5, 5 and 8 become one entry with a count of 2
        // and one with a count of 1.
        if (isWholeRun)
        {
            _cardsInCrops = CorpsSystem.GetInstance().SortByCardCost([.. getInfoFromRst(reply["selectedCards"])
                .GroupBy(entry => entry.CM.CardId,
                    (_, copies) => new CorpsCardModel { CM = copies.First().CM, Count = copies.Count() })]);
            CorpCardList.ShowCard(_cardsInCrops, DeckScale, isCardInhead: false, SceneObject, isNeedNewTag: false);
        }
        // Without this field the local count stands; a field that is not a list counts as zero.
        if (reply.Has("cardIds"))
            _pickedCount = (reply["cardIds"] as List<object?>)?.Count ?? 0;
        ShowCorpInfo();
        goMask.Active = false;
    }

    private static IEnumerator GoToRaceAndFlag()
    {
        // A run that is already complete is found out by the scene's first request, when the scene
        // itself may still be loading.
        while (ZrSceneManager.inst.isLoading)
            yield return null;
        Scenes.Open(Scenes.ChooseRaceFlag, ConstructionMatchScene.RaceAndFlagParam(opensAtFlag: false));
    }

    /// <summary>
    /// Moves a card from the offer to the deck, on screen and in the lists. The server hears
    /// nothing until the offer's picks are complete.
    /// </summary>
    private void AddToCorps(CorpsCardModel card)
    {
        goMask.Active = true;
        // Hidden here already, because ShowCorpInfo runs only once the strip has called OnAdded.
        NoCards.Active = false;
        _pickedCount++;
        _selectedCardIdsTemp.Add(ValueText.Of(card.CM.CardId));
        _cardsInRandom.Remove(card);
        HeadCardList.RemoveCard(card, null, isCircle: true);
        // A second copy raises the held entry from 1 to 2 and the picked model is dropped. A card
        // new to the deck brings its own model in as the entry, whose count later copies raise.
        if (_cardsInCrops.Find(entry => entry.CM.CardId == card.CM.CardId) is { } held)
        {
            held.Count++;
            CorpCardList.RefreshCard(held, isDragged: true, OnAdded);
        }
        else
        {
            _cardsInCrops = CorpsSystem.GetInstance().SortByCardCost([.. _cardsInCrops, card]);
            CorpCardList.InsertCard(card, OnAdded);
        }

        void OnAdded()
        {
            ShowCorpInfo();
            // After the first pick the count is 1, so the mask comes down for another. After the
            // second it is 2, and the mask stays up until the new offer is shown. The ids are sent
            // as a new list because LoadRandomCards clears this one before it builds the request.
            if (_selectedCardIdsTemp.Count < PicksPerOffer)
                goMask.Active = false;
            else
                LoadRandomCards([.. _selectedCardIdsTemp]);
        }
    }

    private void ShowCorpInfo()
    {
        TxtCardCount.SetText(ValueText.Of(_pickedCount));
        TxtCardMaxCount.SetText($"/{DeckSize}");
        // With 12 cards picked, the tip is given 18.
        Tips.SetText(LangDicConsMatch.finishCorpsTip.Format(DeckSize - _pickedCount));
        TipsInfo.Active = true;
        NoCards.Active = _cardsInCrops.Count == 0;
        CostInfoBarContainer.Show(_cardsInCrops);
    }

    /// <summary>
    /// Gives the card viewer the whole list that the clicked card belongs to, the offer or else the
    /// deck, so it must be set from the current lists at each click.
    /// </summary>
    private void OnCardClick(SceneObject clickItem) => CardsInfoDataManager.GetInstance()
        .SetCardsData(IsOnOffer(clickItem.Get<CardIconForUICtrl>()) ? CardsInRandom : CardsInCrops);

    /// <summary>
    /// The drop area and the tip take turns: one is shown exactly when the other is hidden.
    /// </summary>
    private void ShowOperationPinter(bool isShown)
    {
        OperationPinter.Active = isShown;
        DropArea.Active = isShown;
        TipsInfo.Active = !isShown;
    }

    /// <summary>
    /// A missing icon, or one without a model, is not on offer, so OnCardClick treats it as part of
    /// the deck.
    /// </summary>
    private bool IsOnOffer(CardIconForUICtrl? icon) => icon?.CorpsCardModel is { } entry && _cardsInRandom.Contains(entry);
}
