namespace Arvenhold.LocalServer;

/// <summary>Deals the offers of a draft, and picks from them for a robot.</summary>
public sealed class DraftOffers(DraftRules rules, CardCatalogue catalogue, Dice dice)
{
    public const int PicksPerOffer = 2;

    private readonly List<CardDefinition> _pool =
        [.. catalogue.All.Where(card => card is { Handbook: CardInHandBookState.ShowAndCanMake, IsFoil: false })];

    /// <summary>
    /// Different cards, one from each band of costs, of which the deck can still take a copy. Cards that have been on offer do
    /// not come back while there are others, and once the deck has a favourite people, every second band looks for that one
    /// first.
    /// </summary>
    /// <param name="seen">All that has been on offer in this run.</param>
    public List<CardDefinition> Deal(IReadOnlyList<CardDefinition> deck, IReadOnlyCollection<CardDefinition> seen)
    {
        var open = _pool.FindAll(card => deck.Count(card.Equals) < rules.DeckRule.MostCopies(card));
        var favourite = deck.Count < rules.File.Int("picksToKnowThePlayer") ? CardRace.Neutral
            : deck.CountBy(card => card.Race).Where(people => people.Key != CardRace.Neutral)
                .OrderByDescending(people => people.Value).Select(people => people.Key).FirstOrDefault(CardRace.Neutral);
        List<CardDefinition> offer = [];
        foreach (var (place, band) in rules.File["costBands"].Items.Select(band => band.AsInts()).Index())
        {
            var rarity = RollRarity();
            var affordable = Narrowed(open, card => card.Cost >= band[0] && card.Cost <= band[1]);
            var fresh = Narrowed(affordable, card => !seen.Contains(card));
            if (place % 2 == 1 && favourite != CardRace.Neutral)
                fresh = Narrowed(fresh, card => card.Race == favourite);
            offer.Add(dice.OneOf(Narrowed(fresh, card => card.Rarity == rarity)));
            open.Remove(offer[^1]);
        }
        return [.. offer.OrderBy(card => card.Cost)];

        static List<CardDefinition> Narrowed(List<CardDefinition> cards, Predicate<CardDefinition> fits) =>
            cards.Exists(fits) ? cards.FindAll(fits) : cards;
    }

    /// <summary>
    /// A whole deck. A careless robot leaves good cards to others; a sharp one takes rare cards and minds its curve.
    /// </summary>
    public List<CardDefinition> DraftFor(RobotGrade grade)
    {
        double care = rules.File["care"].Number(grade.ToString()), goal = rules.File.Number("soundAverageCost");
        List<CardDefinition> deck = [], seen = [];
        while (deck.Count < rules.DeckRule.MostCards)
        {
            double excess = deck.Count == 0 ? 0 : deck.Average(card => card.Cost) - goal;
            var offer = Deal(deck, seen);
            seen.AddRange(offer);
            deck.AddRange(
                [.. offer.OrderByDescending(card => dice.NextDouble() + care * Worth(card, excess)).Take(PicksPerOffer)]);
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
