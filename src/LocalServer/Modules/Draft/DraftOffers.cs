namespace Arvenhold.LocalServer;

/// <summary>Deals the offers of a draft, and picks from them for a robot.</summary>
public sealed class DraftOffers(DraftRules rules, CardCatalogue catalogue, Dice dice)
{
    public const int PicksPerOffer = 2;

    private readonly List<CardDefinition> _pool =
        [.. catalogue.All.Where(card => card is { Handbook: CardInHandBookState.ShowAndCanMake, IsFoil: false })];

    /// <summary>Different cards, one from each band of costs, of which the deck can still take a copy.</summary>
    public List<CardDefinition> Deal(IReadOnlyList<CardDefinition> deck)
    {
        var open = _pool.FindAll(card => deck.Count(card.Equals) < rules.DeckRule.MostCopies(card));
        List<CardDefinition> offer = [];
        foreach (var band in rules.File["costBands"].Items.Select(band => band.AsInts()))
        {
            var rarity = RollRarity();
            var affordable = Narrowed(open, card => card.Cost >= band[0] && card.Cost <= band[1]);
            offer.Add(dice.OneOf(Narrowed(affordable, card => card.Rarity == rarity)));
            open.Remove(offer[^1]);
        }
        return [.. offer.OrderBy(card => card.Cost)];

        static List<CardDefinition> Narrowed(List<CardDefinition> cards, Predicate<CardDefinition> fits) =>
            cards.Exists(fits) ? cards.FindAll(fits) : cards;
    }

    /// <summary>
    /// A whole deck. A careless robot takes whatever it sees first; a sharp one takes rare cards and minds its curve.
    /// </summary>
    public List<CardDefinition> DraftFor(RobotGrade grade)
    {
        double care = rules.File["care"].Number(grade.ToString()), goal = rules.File.Number("soundAverageCost");
        List<CardDefinition> deck = [];
        while (deck.Count < rules.DeckRule.MostCards)
        {
            double excess = deck.Count == 0 ? 0 : deck.Average(card => card.Cost) - goal;
            deck.AddRange(
                [.. Deal(deck).OrderByDescending(card => dice.NextDouble() + care * Worth(card, excess)).Take(PicksPerOffer)]);
        }
        return deck;

        double Worth(CardDefinition card, double excess) => (int)card.Rarity - excess * (card.Cost - goal);
    }

    private CardRarity RollRarity()
    {
        var odds = rules.File["odds"].AsInts();
        int roll = dice.Next(odds.Sum()), rarity = 0;
        while ((roll -= odds[rarity]) >= 0)
            rarity++;
        return (CardRarity)rarity;
    }
}
