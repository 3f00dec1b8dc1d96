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
            var (crystal, tower) = content.CampOf(seat.Deck.Race);
            return new Commander(seat, [.. (seat.IsUnshuffled ? seat.Deck.Cards : dice.Shuffled(seat.Deck.Cards)).Select(Copy)],
            [
                new(++lastBid, OfCamp(crystal), arenas.Crystal, "", IsBoss: true),
                new(++lastBid, OfCamp(tower), arenas.Towers[0], bool.TrueString, IsBoss: false),
                new(++lastBid, OfCamp(tower), arenas.Towers[1], bool.FalseString, IsBoss: false),
            ]);

            BattleCard Copy(CardDefinition card) => new($"{seat.Pid}x{++copies}", card);

            BattleCard OfCamp(CardDefinition card) => Copy(card) with { Strength = seat.CampStrength };
        }
    }
}
