using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>A list of cards in figures, for a deck that is on offer and not the player's own to edit.</summary>
/// <param name="cards">Models of its own, each with its copies in this deck as the count.</param>
public abstract class DeckSummary(string name, string raceName, List<CardBaseModel> cards)
{
    public string Name { get; } = name;
    public string RaceName { get; } = raceName;
    public List<CardBaseModel> Cards { get; } = cards;
    public int Copies { get; } = cards.Sum(card => card.Count);
    public float AVGCost => Copies == 0 ? 0 : Cards.Sum(card => card.Cost * card.Count) / Copies;

    /// <summary>The copies on each bar of a <see cref="CostCurve"/>.</summary>
    public int[] CostCount => CostCurve.Count(Cards.Select(card => (card.Cost, card.Count)));

    /// <summary>The same card with another count. The given model keeps its own.</summary>
    public static CardBaseModel WithCount(CardBaseModel card, int count)
    {
        var copy = (CardBaseModel)card.Clone();
        copy.Count = count;
        return copy;
    }

    /// <summary>How many copies of a card the player owns.</summary>
    public static int Owned(int cardId) =>
        CorpsSystem.GetInstance().ownedCardList.Find(card => card.CardId == cardId)?.Count ?? 0;

    public int TypeCount(CardType type) => Cards.Sum(card => card.Type == type ? card.Count : 0);
}
