using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

// Lists of entries. They merge by prId and are counted by card id.
public sealed partial class CorpsSystem
{
    /// <summary>The places of a card's two editions in a list; -1 for one that is not there.</summary>
    public readonly record struct CardIndexData(int Normal, int Flash);

    /// <summary>The id of a plain card's foil edition, or of a foil card's plain one.</summary>
    public static int OtherEditionOf(CardBaseModel card) => card.IsFlashCard
        ? LogicUtils.ConvertFlashCardIdToNormalCardId(ValueText.Of(card.CardId))
        : LogicUtils.ConvertNormalCardIdToFlashCardId(ValueText.Of(card.CardId));

    /// <summary>Builds <see cref="StackCards"/> anew from the owned cards.</summary>
    public void GetStakCards(bool includeOtherRaceCards)
    {
        IsStackShowOtherRaceCards = includeOtherRaceCards;
        StackCards = [];
        foreach (var card in ownedCardList.Where(card => includeOtherRaceCards || Deck.TakesRace(card.Race)))
            addToCardInHeadList(new CorpsCardModel { CM = card, Count = card.Count });
        SortByCardCost(StackCards);
    }

    public void addToCardInCurCorpsList(CorpsCardModel model) => Merge(cardInCurCorps, model);

    public void addToCardInHeadList(CorpsCardModel model) => Merge(StackCards, model);

    public void addToCorpsList(CardBaseModel model) => addToCardInCurCorpsList(new() { CM = model, Count = model.Count });

    /// <summary>Takes one copy of that edition out of the stack. For scripts only.</summary>
    public void ReMoveFromHeadList(CorpsCardModel model)
    {
        var places = GetSameCardInList(StackCards, model);
        int place = model.CM.IsFlashCard ? places.Flash : places.Normal;
        if (place >= 0 && --StackCards[place].Count < 1)
            StackCards.RemoveAt(place);
    }

    /// <summary>Sorts that very list, cheapest first. Cards of one cost keep their order.</summary>
    public List<CorpsCardModel> SortByCardCost(List<CorpsCardModel> list) => Sort(list, entry => entry.CM.Cost);

    /// <inheritdoc cref="SortByCardCost(List{CorpsCardModel})"/>
    public List<CardBaseModel> SortByCardCost(List<CardBaseModel> list) => Sort(list, card => card.Cost);

    public CardIndexData GetSameCardInList(List<CorpsCardModel> list, CorpsCardModel card)
    {
        int otherId = OtherEditionOf(card.CM);
        int own = GetSameCardIdIndexInList(list, card, isDotHave: false);
        int other = list.FindIndex(each => each.CM.CardId == otherId);
        return card.CM.IsFlashCard ? new(other, own) : new(own, other);
    }

    /// <summary>The copies of the first entry with that card's id.</summary>
    public int GetCardCountInList(List<CorpsCardModel> list, CorpsCardModel card) =>
        list.Find(entry => entry.CM.CardId == card.CM.CardId)?.Count ?? 0;

    public int GetCardCountInList(List<CorpsCardModel> list) => list.Sum(entry => entry.Count);

    public int GetCardCountInCorps() => GetCardCountInList(cardInCurCorps);

    /// <summary>The place of the owned entry with that card's prId, or -1.</summary>
    public int GetSamePridIndexInList(List<CorpsCardModel> list, CorpsCardModel card) =>
        list.FindIndex(entry => entry.CM.PrId == card.CM.PrId && !entry.DotHave);

    /// <param name="isDotHave">Only an entry that the player does not own will do.</param>
    public int GetSameCardIdIndexInList(List<CorpsCardModel> list, CorpsCardModel card, bool isDotHave) =>
        list.FindIndex(entry => entry.CM.CardId == card.CM.CardId && (entry.DotHave || !isDotHave));

    public CardBaseModel? GetSameCardIdCard(List<CardBaseModel> pool, int cardId) => pool.Find(card => card.CardId == cardId);

    /// <summary>Fresh copies of the entries that the player owns.</summary>
    public List<CorpsCardModel> clearCardNotOwened(IEnumerable<CorpsCardModel> list) =>
        [.. list.Where(entry => !entry.DotHave).Select(entry => new CorpsCardModel { CM = entry.CM, Count = entry.Count })];

    public List<CorpsCardModel> clearCardNotOwened(List<int> cardIdList, Dictionary<int, CorpsCardModel> cardDic) =>
        clearCardNotOwened(cardIdList.Select(id => cardDic[id]));

    /// <summary>
    /// Entries of the pool's cards, with the pool's counts, for those of the list that the pool has. For scripts only.
    /// </summary>
    public List<CorpsCardModel> ClearDoNotHaveCards(List<CardBaseModel> allcardPool, List<CardBaseModel> cardList) =>
    [
        .. cardList.Select(card => GetSameCardIdCard(allcardPool, card.CardId)).OfType<CardBaseModel>()
            .Select(card => new CorpsCardModel { CM = card, Count = card.Count }),
    ];

    /// <summary>Those very entries whose prId the pool has. For scripts only.</summary>
    public List<CorpsCardModel> ClearCardsNotOwened(List<CardBaseModel> allcardPool, List<CorpsCardModel> cardList) =>
        cardList.FindAll(entry => allcardPool.Exists(card => card.PrId == entry.CM.PrId));

    private static List<T> Sort<T>(List<T> list, Func<T, float> cost)
    {
        T[] sorted = [.. list.OrderBy(cost)];
        list.Clear();
        list.AddRange(sorted);
        return list;
    }

    private void Merge(List<CorpsCardModel> list, CorpsCardModel entry)
    {
        if (GetSamePridIndexInList(list, entry) is >= 0 and var place)
            list[place].Count += entry.Count;
        else
            list.Add(entry);
    }
}
