namespace Arvenhold.LocalServer;

/// <summary>What came out of a chest.</summary>
/// <param name="Contents">The reward list for the reply.</param>
/// <param name="Luck">The sum of what its cards are worth to boast of.</param>
public sealed record Haul(ChestKind Kind, IReadOnlyList<Reward> Items, List<object?> Contents, int Luck);

/// <summary>The tables of "content/shop/chests.json", and the one place where a chest is rolled.</summary>
[Table("chests", "CREATE TABLE chests_without_orange (pid TEXT PRIMARY KEY, count INTEGER NOT NULL)")]
public sealed class Chests
{
    /// <summary>How often a card for which no deck has room is put back and drawn anew.</summary>
    private const int Redraws = 8;

    private readonly Database _db;
    private readonly Dice _dice;
    private readonly Prizes _prizes;
    private readonly Rewards _rewards;
    private readonly Achievements _achievements;
    private readonly CardCatalogue _catalogue;
    private readonly Peoples _peoples;
    private readonly CardCollection _collection;
    private readonly DeckRule _deckRule;
    private readonly Node _content = Content.Load("shop/chests.json");
    private readonly Dictionary<int, ChestKind> _kinds = [];

    public Chests(
        Database db, Dice dice, Prizes prizes, Rewards rewards, Achievements achievements, CardCatalogue catalogue,
        ResourceCatalogue resources, Peoples peoples, CardCollection collection, DeckRules deckRules)
    {
        _db = db;
        _dice = dice;
        _prizes = prizes;
        _rewards = rewards;
        _achievements = achievements;
        _catalogue = catalogue;
        _peoples = peoples;
        _collection = collection;
        _deckRule = deckRules.Standard;

        foreach (var entry in _content["chests"].Items)
            Add(entry, entry.Int("id"), null);
        foreach (var people in peoples.All)
            Add(_content["peoplesChest"], Prizes.FirstPeoplesChest + (int)people.Race, people.Race);

        void Add(Node entry, int id, CardRace? people)
        {
            if (resources.Find(ResType.Box, id) == null || !_kinds.TryAdd(id, ChestKind.Read(entry, id, people, prizes)))
                throw entry.Error($"needs a chest {id} of its own in resources.json");
        }
    }

    public IEnumerable<ChestKind> All => _kinds.Values;

    public ChestKind Get(int boxId) => _kinds.GetValueOrDefault(boxId) ?? throw new Refusal(Rewards.NoSuchResource);

    /// <summary>Within how many chests the player is sure of an orange card: 1 means in the next.</summary>
    public int UntilOrange(string pid) =>
        _content.Int("orangeEvery") - _db.Scalar<int>($"SELECT count FROM chests_without_orange WHERE pid = {pid}");

    /// <summary>Rolls a chest and grants what it holds. Whoever calls has seen to it that the player is owed one.</summary>
    public Haul Open(string pid, int boxId, Language language)
    {
        var kind = Get(boxId);
        var rarities = Enumerable.Range(0, kind.Cards).Select(_ => kind.RollRarity(_dice)).ToArray();
        var promised = UntilOrange(pid) <= 1 ? CardRarity.Orange : kind.AtLeast;
        if (rarities.Max() < promised)
            rarities[_dice.Next(rarities.Length)] = promised;
        _db.Execute($"""
            INSERT INTO chests_without_orange VALUES ({pid}, 0) ON CONFLICT DO NOTHING;
            UPDATE chests_without_orange SET count = IIF({rarities.Contains(CardRarity.Orange)}, 0, count + 1) WHERE pid = {pid}
            """);

        // The best is turned last. It and every second card before it can go into a deck at once.
        CardRace[] playable = [CardRace.Neutral, .. _peoples.UnlockedBy(pid).Select(people => people.Race)];
        var copies = _collection.Owned(pid).GroupBy(owned => owned.Card.PlainId)
            .ToDictionary(editions => editions.Key, editions => editions.Sum(owned => owned.Copies));
        List<Reward> items = [.. _prizes.Draw(kind.Extras, _dice, kind.People), .. rarities.Order().Select(RollCard)];
        _achievements.Note(pid, Deed.ChestOpened);
        return new(kind, items, WithLuck(_rewards.Grant(pid, items, language), items), items.Sum(LuckOf));

        Reward RollCard(CardRarity rarity, int place)
        {
            var people = kind.People ?? ((kind.Cards - place) % 2 == 1 ? playable[_dice.Next(playable.Length)] : null);
            bool isFoil = _dice.NextDouble() < kind.FoilShare;
            var card = _prizes.Card(rarity, isFoil, _dice, people);
            for (int i = 0; i < Redraws && copies.GetValueOrDefault(card.PlainId) >= _deckRule.MostCopies(card); i++)
                card = _prizes.Card(rarity, isFoil, _dice, people);
            copies[card.PlainId] = copies.GetValueOrDefault(card.PlainId) + 1;
            return new(ResType.Card, 1, card.Id);
        }
    }

    /// <summary>The chest's size and odds in a sentence or two.</summary>
    public string Describe(ChestKind kind, Language language) => CountedWords.Format(
        _content.LocalText("description")[language],
        [kind.Cards, NameOf(kind.AtLeast)[language], .. kind.Odds.Cast<object>()]);

    public LocalText NameOf(CardRarity rarity) => _content["rarities"].Items[(int)rarity].AsLocalText();

    public int LuckOf(Reward item) => item.Type == ResType.Card && _catalogue.Find(item.Id) is { } card
        ? _content["luck"].Items[(int)card.Rarity].AsInt() * (card.IsFoil ? _content.Int("foilLuckFactor") : 1)
        : 0;

    /// <summary>
    /// Writes each card's luck into its entry of a reward list, for the counter that runs while they are turned.
    /// </summary>
    public List<object?> WithLuck(List<object?> entries, IEnumerable<Reward> items)
    {
        foreach (var (entry, item) in entries.Cast<MessageMap>().Zip(items))
        {
            if (entry.GetValueOrDefault("cardInfo") is MessageMap record)
                ((MessageMap)record["cardInfo"]!)["luckValue"] = LuckOf(item);
        }
        return entries;
    }
}
