namespace Arvenhold.LocalServer;

/// <summary>What the chests of one id hold.</summary>
/// <param name="Odds">Each card's chance of a rarity, in percent, by the rarity's number.</param>
/// <param name="AtLeast">One of the cards is this rare or rarer.</param>
/// <param name="Extras">A list of <see cref="Prizes"/> that lies beside the cards.</param>
/// <param name="Swaps">How many of its cards may be swapped, at a refresh card each.</param>
public sealed record ChestKind(
    int Id, int Cards, IReadOnlyList<int> Odds, CardRarity AtLeast, double FoilShare, CardRace? People, Node Extras, int Swaps)
{
    /// <summary>The opening screen has room for no more at their full size.</summary>
    private const int MostItems = 10;

    public int Items => Cards + Extras.Items.Count;

    internal static ChestKind Read(Node entry, int id, CardRace? people, Prizes prizes)
    {
        var odds = entry["odds"].AsInts();
        if (odds.Count != (int)CardRarity.Orange + 1 || odds.Sum() != 100)
            throw entry["odds"].Error("must be four percentages that add up to 100");
        var extras = prizes.Checked(entry["extras"]);
        return new(id, entry["cards"].AsInt(1, MostItems - extras.Items.Count), odds, entry["atLeast"].AsEnum<CardRarity>(),
            entry.Number("foilPercent") / 100, people, extras, entry.Int("swaps"));
    }

    internal CardRarity RollRarity(Random chance)
    {
        var (rarity, roll) = (0, chance.Next(100));
        while (roll >= Odds[rarity])
            roll -= Odds[rarity++];
        return (CardRarity)rarity;
    }
}
