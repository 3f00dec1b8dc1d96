namespace Arvenhold.LocalServer;

/// <summary>Shuffles the decks of a battle and sets up its camps.</summary>
public sealed class Dealer(BattleContent content, Arenas arenas, Dice dice)
{
    public List<Commander> Deal(BattlePlan plan)
    {
        int lastBid = 0;
        return [.. plan.Seats.Select(DealTo)];

        Commander DealTo(Seat seat)
        {
            int copies = 0;
            List<BattleCard> pile = [.. (seat.IsUnshuffled ? seat.Deck.Cards : Shuffled(seat)).Select(Copy)];
            var camp = seat.Camp is { } posts ? [.. posts.Select(Man)] : UsualCamp();
            camp.AddRange(seat.Bystanders.Select(post => Stand(CardOf(post.Monster), post.Position, isBoss: false)));
            return new Commander(seat, pile, camp, [.. seat.Reserve.Select(CardOf)]);

            List<CampUnit> UsualCamp()
            {
                var (crystal, tower) = content.CampOf(seat.Deck.Race, seat.HasPlainCamp);
                var places = seat.CampPlaces ?? [arenas.Crystal, .. arenas.Towers];
                return [.. places.Select((at, index) => Stand(OfCamp(index == 0 ? crystal : tower), at, isBoss: index == 0))];
            }

            CampUnit Man(Post post, int index) => Stand(CardOf(post.Monster), post.Position, isBoss: index == 0);

            BattleCard Copy(CardDefinition card) => new($"{seat.Pid}x{++copies}", card);

            BattleCard OfCamp(CardDefinition card) => Copy(card) with { Strength = seat.CampStrength };

            BattleCard CardOf(Monster monster) => new($"{seat.Pid}m{monster.Id}", monster.Card, Monster: monster);
        }

        // Chance alone would sometimes open with a hand that nobody can pay for. So it has a card from each price range of the
        // deck.
        IEnumerable<CardDefinition> Shuffled(Seat seat)
        {
            var byCost = dice.Shuffled(seat.Deck.Cards).OrderBy(card => card.Cost).ToArray();
            int hand = Convert.ToInt32(seat.Rules["openingCards"]);
            var ranges = byCost.Chunk(Math.Max(byCost.Length / hand, 1)).Select(dice.Shuffled).ToList();
            return [.. dice.Shuffled(ranges.Select(range => range[0])), .. dice.Shuffled(ranges.SelectMany(range => range[1..]))];
        }

        // The left lane lies at positive x.
        CampUnit Stand(BattleCard card, string position, bool isBoss) =>
            new(++lastBid, card, position, card.Card.Type == CardType.Tower
                ? (!position.StartsWith('-')).ToString() : "", isBoss);
    }
}
