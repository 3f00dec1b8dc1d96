namespace Arvenhold.LocalServer;

/// <summary>Every card of the game, from "content/cards/sets", with a foil edition of each that can be collected.</summary>
public sealed class CardCatalogue
{
    public const string NoSuchCard = "ERROR_NO_SUCH_CARD";

    // Content never changes, so the servers of one process share what was read.
    private static readonly Lazy<IReadOnlyDictionary<int, CardDefinition>> BuiltIn =
        new(() => Read(Content.LoadFolder("cards/sets")));

    private readonly IReadOnlyDictionary<int, CardDefinition> _cards = BuiltIn.Value;

    /// <summary>In the content's order, each foil edition after its plain one.</summary>
    public IEnumerable<CardDefinition> All => _cards.Values;

    /// <exception cref="ContentException">A card, a skill or one of their parents is wrong.</exception>
    public static IReadOnlyDictionary<int, CardDefinition> Read(IEnumerable<Node> sets)
    {
        var cards = new OrderedDictionary<int, CardDefinition>();
        foreach (var set in sets)
        {
            foreach (var entry in set["cards"].Items)
            {
                var card = new CardDefinition(entry, set["race"].AsEnum<CardRace>());
                if (!cards.TryAdd(card.Id, card))
                    throw entry["id"].Error("is the id of another card");
                if (card.IsCollectible && card.Foil() is var foil)
                    cards.Add(foil.Id, foil);
            }
        }

        foreach (var summons in cards.Values.SelectMany(Summons))
        {
            if (cards.GetValueOrDefault(summons.AsInt()) is not { Type: not CardType.Skill } unit || Summons(unit).Any())
                throw summons.Error("must name a unit that summons nothing itself");
        }

        return cards;
    }

    public CardDefinition? Find(int id) => _cards.GetValueOrDefault(id);

    /// <summary>Refuses the call when there is no such card.</summary>
    public CardDefinition Get(int id) => Find(id) ?? throw new Refusal(NoSuchCard);

    /// <summary>The cards that a request's ids name, each once: however long the request, the work for it stays small.</summary>
    public IEnumerable<CardDefinition> Named(Node ids) => ids.AsInts().Distinct().Select(Find).OfType<CardDefinition>();

    private static IEnumerable<Node> Summons(CardDefinition card) => card.Skills.SelectMany(skill => skill.Summons);
}
