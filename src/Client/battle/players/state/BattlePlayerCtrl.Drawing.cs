using Arvenhold.Client.Cards;

namespace BattleLogic;

// A draw never chooses at random: it takes the topmost card that fits, and the hand's flow brings it in.
public sealed partial class BattlePlayerCtrl
{
    /// <summary>The cards that were drawn free of cost and have not been played yet.</summary>
    private readonly HashSet<string> _extraCardsGet = [];

    /// <summary>The free cards that come with the next timed draw.</summary>
    public int ExtraCardsCount { get; set; }

    /// <summary>The card with which they come.</summary>
    private string _extraCardsFollow = "";

    /// <summary>The bombs that the exhausted pile has given.</summary>
    public int BoomCount { get; private set; }

    /// <summary>The cards that a draw may take, in their order.</summary>
    public static List<CardBaseModel> GetCardsForStackCardsASNext(
        List<CardBaseModel> allCards, TypeForGet getType, CardType type, int cardId, CardSubType subType)
    {
        Predicate<CardBaseModel>? fits = getType switch
        {
            TypeForGet.RandomForRule or TypeForGet.RandomForAffect => _ => true,
            TypeForGet.CardType => type == CardType.Undefined ? null : card => card.Type == type,
            TypeForGet.CardId => cardId == -1 ? null : card => card.CardId == cardId,
            TypeForGet.CardSubType => subType == CardSubType.Undefined
            ? null : card => card.SubTypeList?.Contains(subType) == true,
            _ => _ => false,
        };
        if (fits != null)
            return allCards.FindAll(card => !card.IsWaitToHandCards && fits(card));
        Log.Error("参数传入错误");
        return [];
    }

    /// <returns>The cards drawn, without the free ones.</returns>
    public List<CardBaseModel> GetNextCardsFromStackCards(TypeForGet getType, int count, CardType type = CardType.Undefined,
        int cardId = -1, CardSubType subType = CardSubType.Undefined, bool isGetExtraNextCards = false)
    {
        var drawn = new List<CardBaseModel>();
        for (int i = 0; i < count; i++)
        {
            if (GetNextCardFromStackCards(getType, type, cardId, subType) is { } card)
                drawn.Add(card);
        }

        if (isGetExtraNextCards)
            GetExtraNextCards();
        return drawn;
    }

    /// <summary>Draws the topmost cards whose ids are keys of the map.</summary>
    public List<CardBaseModel> GetNextCardsFromStackCardsInSpecifiedIds(
        int count, IReadOnlyDictionary<int, int> specifiedCardIdDic, bool isGetExtraNextCards)
    {
        var wanted = KnownPile.Where(card => !card.IsWaitToHandCards && specifiedCardIdDic.ContainsKey(card.CardId)).Take(count);
        var drawn = wanted.ToList().SelectMany(card => GetNextCardsFromStackCards(TypeForGet.CardId, 1, cardId: card.CardId))
            .ToList();
        if (isGetExtraNextCards)
            GetExtraNextCards();
        return drawn;
    }

    /// <summary>Finding no card gives null and, by the rules, a bomb.</summary>
    public CardBaseModel? GetNextCardFromStackCards(TypeForGet getType, CardType type, int cardId, CardSubType subType)
    {
        if (IsViewer && !Field.IsLive)
            Hud?.ShowGetNextCardEffect(getType);
        var pile = getType == TypeForGet.RandomForRule ? StackCards : KnownPile;
        var card = GetCardsForStackCardsASNext(pile, getType, type, cardId, subType).FirstOrDefault();
        if (card != null)
        {
            Flow.Draw(card, getType == TypeForGet.RandomForRule ? DrawIsLateBy : 0);
        }
        else
        {
            TellIfPileIsEmpty();
            GetBomb();
        }

        ShowCardsCount();
        ShowNextCard();
        Hud?.ShowOtherPlayerGetCard(this, getType);
        return card;
    }

    /// <param name="next">
    /// The card that the authority draws next, and the free ones after it. While the command travels, that may have been drawn
    /// here already, or the one before it may still be due.
    /// </param>
    public void GrantExtraCards(int count, string next)
    {
        ExtraCardsCount += count;
        _extraCardsFollow = next;
        if (next != "")
            TakeExtraCardsIfDue();
    }

    public void GetExtraNextCards()
    {
        int count = ExtraCardsCount;
        ExtraCardsCount = 0;
        foreach (var card in GetNextCardsFromStackCards(TypeForGet.RandomForAffect, count))
        {
            ChangeCardCost(card, -card.Cost);
            _extraCardsGet.Add(card.PrId);
        }
    }

    private void TakeExtraCardsIfDue()
    {
        if (!StackCards.Exists(card => card.PrId == _extraCardsFollow && !card.IsWaitToHandCards))
            GetExtraNextCards();
    }

    public void GetBomb()
    {
        if (!Rules.IsGetBomb)
            return;
        BoomCount++;
        Flow.Draw(null);
    }

    /// <summary>
    /// The hand with the cards on their way to it. A draw heeds these too: on one client it falls due just before such a card has
    /// landed, and on another just after.
    /// </summary>
    private IEnumerable<CardBaseModel> HeldOrComing =>
        HandCards.Union(Flow.Returning).Union(StackCards.Where(card => card.IsWaitToHandCards));

    /// <summary>A skill draws no card whose play is still on its way: elsewhere that lies in the hand.</summary>
    private List<CardBaseModel> KnownPile => StackCards.FindAll(card => !_sent.ContainsKey(card.PrId));

    /// <summary>None while there are cards left, and for a player who does not concern the viewer.</summary>
    internal string? EmptyPileNews =>
        Field.IsLive || StackCards.Exists(card => !card.IsWaitToHandCards) ? null
        : IsViewer ? LangDicBattlefield.cardStackEmpty.value
        : Faction == CardFaction.Opponent ? LangDicBattlefield.opponentCardStackEmpty.value
        : null;

    private void TellIfPileIsEmpty()
    {
        if (EmptyPileNews is { } news)
            AlertManager.ShowBattleTip(news, Color.White, Color.Red);
    }
}
