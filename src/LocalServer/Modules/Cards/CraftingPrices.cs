/*
 * Holds the prices of making and dismantling cards, one instance for each of four rarities, read
 * from the crafting content when the class is first used. The constructor checks every number, so
 * card making and splitting can use them without checking again.
 */
namespace Arvenhold.LocalServer;

/// <summary>What making and dismantling a card of one rarity cost and give. No circle of the two yields a gain.</summary>
public sealed class CraftingPrices
{
    /// <summary>
    /// A rarity outside these four has no entry, and Of throws for it.
    /// </summary>
    private static readonly Dictionary<CardRarity, CraftingPrices> ByRarity =
        ((CardRarity[])[CardRarity.White, CardRarity.Green, CardRarity.Purple, CardRarity.Orange])
        .ToDictionary(rarity => rarity, rarity => new CraftingPrices(rarity));

    private readonly CardRarity _rarity;
    private readonly int _essence, _foilEssence, _refund, _foilRefund;

    private CraftingPrices(CardRarity rarity)
    {
        // The rarity's enum name is the key of its row, so renaming either one alone breaks the
        // lookup.
        var row = Content.Load("cards/crafting.json")[$"{rarity}"];
        _rarity = rarity;
        _essence = row["essence"].AsInt(min: 2);
        _foilEssence = row["foilEssence"].AsInt(min: 2);
        // Essence must be read before its refund, which it bounds. The least essence, 2, leaves 1
        // as the only refund.
        _refund = row["refund"].AsInt(1, _essence - 1);
        _foilRefund = row["foilRefund"].AsInt(1, _foilEssence - 1);
        Pieces = row["pieces"].AsInt(min: 1);
        Gold = row["gold"].AsInt(min: 0);
    }

    public int Pieces { get; }
    public int Gold { get; }

    public static CraftingPrices Of(CardRarity rarity) => ByRarity[rarity];

    /// <summary>One record for each rarity, as the collection's screens read them.</summary>
    public static List<object?> Table() =>
    [
        .. ByRarity.Values.Select(prices => new MessageMap
        {
            ["cardRarity"] = (int)prices._rarity,
            ["splitResCount"] = prices._refund,
            ["makeResCount"] = prices._essence,
            ["splitFlashCount"] = prices._foilRefund,
            ["makeFlashCount"] = prices._foilEssence,
        }),
    ];

    public int Making(bool isFoil) => isFoil ? _foilEssence : _essence;

    public int Refund(bool isFoil) => isFoil ? _foilRefund : _refund;
}
