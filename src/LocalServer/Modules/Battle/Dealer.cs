namespace Arvenhold.LocalServer;

/// <summary>Shuffles the decks of a battle and sets up its camps.</summary>
public sealed class Dealer(BattleContent content, Arenas arenas, Dice dice)
{
    /// <summary>Two cards come between two refills, each of which brings one more cost.</summary>
    private const int CardsPerCost = 2;

    public List<Commander> Deal(BattlePlan plan)
    {
        int lastBid = 0;
        return [.. plan.Seats.Select(DealTo)];

        Commander DealTo(Seat seat)
        {
            int copies = 0;
            List<BattleCard> pile = [.. (seat.IsUnshuffled ? seat.Deck.Cards : Shuffled(seat)).Select(Copy)];
            return new Commander(seat, pile, seat.Camp is { } posts ? [.. posts.Select(Man)] : UsualCamp(),
                [.. seat.Reserve.Select(CardOf)]);

            List<CampUnit> UsualCamp()
            {
                var (crystal, tower) = content.CampOf(seat.Deck.Race);
                var places = seat.CampPlaces ?? [arenas.Crystal, .. arenas.Towers];
                return [.. places.Select((at, index) => Stand(OfCamp(index == 0 ? crystal : tower), at, isBoss: index == 0))];
            }

            CampUnit Man(Post post, int index) => Stand(CardOf(post.Monster), post.Position, isBoss: index == 0);

            BattleCard Copy(CardDefinition card) => new($"{seat.Pid}x{++copies}", card);

            BattleCard OfCamp(CardDefinition card) => Copy(card) with { Strength = seat.CampStrength };

            BattleCard CardOf(Monster monster) => new($"{seat.Pid}m{monster.Id}", monster.Card, Monster: monster);
        }

        IReadOnlyList<CardDefinition> Shuffled(Seat seat)
        {
            var cards = dice.Shuffled(seat.Deck.Cards);
            if (seat.Robot?.PlayRule == 1)
                PutDearOnesBack(cards, seat);
            return cards;
        }

        // The left lane lies at positive x.
        CampUnit Stand(BattleCard card, string position, bool isBoss) =>
            new(++lastBid, card, position, card.Card.Type == CardType.Tower ? (!position.StartsWith('-')).ToString() : "", isBoss);
    }

    /// <summary>Who plays his cards as they come would stand idle behind one that he cannot pay for minutes.</summary>
    private static void PutDearOnesBack(CardDefinition[] cards, Seat seat)
    {
        int opening = Convert.ToInt32(seat.Rules["openingCards"]), cost = Convert.ToInt32(seat.Rules["initCostNum"]);
        for (int i = 0; i < cards.Length; i++)
        {
            int atHand = cost + Math.Max(i - opening, 0) / CardsPerCost;
            int next = Array.FindIndex(cards, i, card => card.Cost <= atHand);
            if (next > i)
                (cards[i], cards[next]) = (cards[next], cards[i]);
        }
    }
}
