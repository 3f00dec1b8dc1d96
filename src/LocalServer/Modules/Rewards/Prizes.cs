namespace Arvenhold.LocalServer;

/// <summary>
/// Reward lists whose cards are named by rule, so that they keep up with the catalogue: {"type": "Card", "rarity": "Purple"}
/// is any card of that rarity, with "foil": true in its foil edition. A "Box" without an id is a people's own chest.
/// </summary>
public sealed class Prizes(CardCatalogue catalogue, Rewards rewards)
{
    /// <summary>A people's chest has this id plus the number of its race.</summary>
    public const int FirstPeoplesChest = 10;

    private readonly ILookup<(CardRarity, bool), CardDefinition> _cards = catalogue.All
        .Where(card => card.Handbook == CardInHandBookState.ShowAndCanMake).ToLookup(card => (card.Rarity, card.IsFoil));

    /// <param name="people">Whose cards are wanted; where they have none of that rarity, anybody's will do.</param>
    /// <param name="butNot">A card that is only picked when there is no other.</param>
    public CardDefinition Card(CardRarity rarity, bool isFoil, Random chance, CardRace? people = null, int butNot = 0)
    {
        var all = _cards[(rarity, isFoil)].ToList();
        var others = Narrowed(all, card => card.Id != butNot);
        var fitting = Narrowed(others, card => card.Race == people);
        return fitting[chance.Next(fitting.Count)];

        static List<CardDefinition> Narrowed(List<CardDefinition> cards, Predicate<CardDefinition> fits) =>
            cards.Exists(fits) ? cards.FindAll(fits) : cards;
    }

    /// <summary>
    /// The same chance gives the same rewards: seed it by the day or the season for an offer that must stand still.
    /// </summary>
    public List<Reward> Draw(Node list, Random chance, CardRace? people = null) =>
        [.. list.Items.Zip(Reward.ListOf(list), (item, reward) => reward with { Id = IdOf(item, reward, chance, people) })];

    /// <summary>Stops the start for a list that names something which does not exist.</summary>
    public Node Checked(Node list)
    {
        try
        {
            rewards.Describe("", Draw(list, new Random(0), CardRace.Terrans), Language.en);
            return list;
        }
        catch (Refusal)
        {
            throw list.Error("names a resource that does not exist");
        }
    }

    private int IdOf(Node item, Reward reward, Random chance, CardRace? people)
    {
        if (item.Has("rarity"))
            return Card(item["rarity"].AsEnum<CardRarity>(), item.Bool("foil", false), chance, people).Id;
        return reward.Type == ResType.Box && !item.Has("id") ? FirstPeoplesChest + (int)(people ?? CardRace.Terrans) : reward.Id;
    }
}
