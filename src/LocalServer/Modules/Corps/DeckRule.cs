namespace Arvenhold.LocalServer;

/// <summary>What a deck must be like in some mode. Its id is the type of the decks that are built for it.</summary>
public sealed class DeckRule
{
    private const int SourcePlayer = 1;

    private readonly Node _entry;
    private readonly Dictionary<int, int> _ofType, _ofCard, _sameByType, _sameByRarity;

    internal DeckRule(Node entry)
    {
        _entry = entry;
        Id = entry.Text("id");
        FewestCards = entry.Int("card_num_min");
        MostCards = entry.Int("card_num_max");
        TakesOwnedCards = entry.Int("card_source") == SourcePlayer;
        _ofType = Limits(entry["type_limit_num"]);
        _ofCard = Limits(entry["card_limit_num"]);
        _sameByType = Limits(entry["type_same_card_num"]);
        _sameByRarity = Limits(entry["same_card_rarity_limit_num"]);
    }

    public string Id { get; }
    public int FewestCards { get; }
    public int MostCards { get; }

    /// <summary>False where the cards are lent, as in a draft.</summary>
    public bool TakesOwnedCards { get; }

    public object? ToMessage(Language language) => _entry.ToMessage(language);

    /// <summary>
    /// Whether a deck of that people may hold these copies. It need not be full; both editions count as one card.
    /// </summary>
    public bool Allows(CardRace race, IReadOnlyCollection<CardDefinition> cards) =>
        cards.Count <= MostCards
        && cards.All(card => card.IsCollectible && (card.Race == race || card.Race == CardRace.Neutral))
        && cards.CountBy(card => (int)card.Type).All(type => type.Value <= Limit(_ofType, type.Key))
        && cards.GroupBy(card => card.PlainId).All(copies => copies.Count() <= MostCopies(copies.First()));

    public int MostCopies(CardDefinition card) => Math.Min(
        Limit(_ofCard, card.PlainId), Math.Min(Limit(_sameByType, (int)card.Type), Limit(_sameByRarity, (int)card.Rarity)));

    private int Limit(Dictionary<int, int> limits, int kind) => limits.GetValueOrDefault(kind, MostCards);

    private static Dictionary<int, int> Limits(Node text) => text.AsText().Split(';', StringSplitOptions.RemoveEmptyEntries)
        .Select(item => item.Split('_') is [var a, var b] && int.TryParse(a, out int kind) && int.TryParse(b, out int most)
            ? (kind, most)
            : throw text.Error("must be pairs such as 0_1, joined by \";\""))
        .ToDictionary();
}

/// <summary>The rules of "content/decks/rules.json".</summary>
public sealed class DeckRules
{
    public IReadOnlyList<DeckRule> All { get; } =
        [.. Content.Load("decks/rules.json").Items.Select(entry => new DeckRule(entry))];

    /// <summary>The rule of the decks that players build of their own cards.</summary>
    public DeckRule Standard => All.First(rule => rule.TakesOwnedCards);

    public DeckRule? Find(string id) => All.FirstOrDefault(rule => rule.Id == id);
}
