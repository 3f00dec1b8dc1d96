namespace Arvenhold.LocalServer;

/// <summary>The decks that players keep, and which one of each type they take into battle.</summary>
[Table("decks", """
    CREATE TABLE decks (
        id INTEGER PRIMARY KEY AUTOINCREMENT, pid TEXT NOT NULL, type TEXT NOT NULL, name TEXT,
        race INTEGER, skill INTEGER, flag INTEGER, cards TEXT, is_selected INTEGER NOT NULL DEFAULT 0);
    CREATE INDEX decks_by_player ON decks (pid)
    """)]
public sealed class Decks
{
    public const string NoSuchDeck = "ERROR_NO_SUCH_CORPS";
    public const string Unlawful = "ERROR_CORPS_BREAKS_RULE";
    public const string NotOwned = "ERROR_CARD_NOT_OWNED";

    private readonly Database _db;
    private readonly Players _players;
    private readonly Peoples _peoples;
    private readonly DeckRules _rules;
    private readonly RecommendedDecks _recommended;
    private readonly CardCatalogue _catalogue;
    private readonly CardCollection _collection;
    private readonly Rewards _rewards;

    public Decks(
        Database db, Players players, Peoples peoples, DeckRules rules, RecommendedDecks recommended, CardCatalogue catalogue,
        CardCollection collection, Rewards rewards)
    {
        _db = db;
        _players = players;
        _peoples = peoples;
        _rules = rules;
        _recommended = recommended;
        _catalogue = catalogue;
        _collection = collection;
        _rewards = rewards;
        collection.CopiesTaken += TakeOutMissing;
    }

    /// <summary>In the order in which they were made. Every player has one at least.</summary>
    public List<Deck> Of(string pid)
    {
        GiveWhatIsDue(pid);
        return Stored(pid);
    }

    /// <summary>Refuses the call unless the deck is this player's.</summary>
    public Deck Get(string pid, int deckId) => Of(pid).Find(deck => deck.Id == deckId) ?? throw new Refusal(NoSuchDeck);

    /// <summary>
    /// The deck that the player takes into battles of that deck rule. It may be short: ask <see cref="Deck.IsComplete"/>.
    /// </summary>
    public Deck? Selected(string pid, string type)
    {
        GiveWhatIsDue(pid);
        return _db.First($"SELECT * FROM decks WHERE pid = {pid} AND type = {type} ORDER BY is_selected DESC, id LIMIT 1", Read);
    }

    public void Select(string pid, Deck deck)
    {
        _db.Execute($"UPDATE decks SET is_selected = (id = {deck.Id}) WHERE pid = {pid} AND type = {deck.Rule.Id}");
        _players.Save(_players.Find(pid)! with { SelectedDeckId = deck.Id });
    }

    /// <summary>Keeps a new deck and returns it with its id.</summary>
    public Deck Add(string pid, Deck deck)
    {
        int id = _db.Scalar<int>($"INSERT INTO decks (pid, type) VALUES ({pid}, {deck.Rule.Id}) RETURNING id");
        return Save(pid, deck with { Id = id });
    }

    /// <summary>Stores all but the name. Refuses a deck that breaks its rule or holds cards that the player lacks.</summary>
    public Deck Save(string pid, Deck deck)
    {
        if (!deck.Rule.Allows(deck.Race, deck.Cards))
            throw new Refusal(Unlawful);
        if (Missing(pid, deck).Any())
            throw new Refusal(NotOwned);
        Write(deck);
        return deck;
    }

    public Deck Rename(Deck deck, string name)
    {
        _db.Execute($"UPDATE decks SET name = {name} WHERE id = {deck.Id}");
        return deck with { Name = LocalText.Of(_ => name) };
    }

    public void Delete(string pid, Deck deck)
    {
        _db.Execute($"DELETE FROM decks WHERE id = {deck.Id}");
        if (Selected(pid, deck.Rule.Id) is { } next)
            Select(pid, next);
    }

    /// <summary>
    /// Gives the player a people, with a deck of it and the cards that this needs. False when the player had it.
    /// </summary>
    public bool Unlock(string pid, CardRace race)
    {
        if (!_peoples.Add(pid, race))
            return false;

        var gift = _recommended.Of(race).First().Deck;
        _rewards.Grant(pid, Missing(pid, gift).ToList(), Language.en);
        var deck = Add(pid, gift);
        if (Stored(pid).Count == 1)
            Select(pid, deck);
        return true;
    }

    /// <summary>Unlocks the peoples that come with the player's level; the first of them brings everybody's first deck.</summary>
    public void GiveWhatIsDue(string pid)
    {
        var player = _players.Find(pid) ?? throw new Refusal(Players.NoSuchPlayer);
        foreach (var people in _peoples.All.Where(people => people.Level <= player.Level))
            Unlock(pid, people.Race);
    }

    [ConsoleCommand("unlock PLAYER PEOPLE", "gives a player the Protoss, Undeads, Demons or Thousands, with a deck")]
    public string UnlockByHand(string arguments)
    {
        if (arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var who, var name]
            || !Enum.TryParse<CardRace>(name, ignoreCase: true, out var race) || _peoples.Find(race) is not { } people)
            throw new Refusal($"Say who gets which of {string.Join(", ", _peoples.All.Select(each => each.Race))}.");
        var player = _players.Find(who) ?? _players.FindByName(who) ?? throw new Refusal($"There is no player {who}.");
        GiveWhatIsDue(player.Id);
        return $"{player.NickName} {(Unlock(player.Id, race) ? "now leads" : "already leads")} the {people.Name[Language.en]}.";
    }

    private IEnumerable<Reward> Missing(string pid, Deck deck) =>
        from entry in deck.Entries
        let lacking = entry.Copies - _collection.Of(pid, entry.Card.Id).Copies
        where lacking > 0
        select new Reward(ResType.Card, lacking, entry.Card.Id);

    private void TakeOutMissing(string pid, CardHolding left)
    {
        foreach (var deck in Stored(pid))
        {
            int seen = 0;
            var kept = deck.Cards.Where(card => card.Id != left.CardId || ++seen <= left.Copies).ToList();
            if (kept.Count < deck.Cards.Count)
                Write(deck with { Cards = kept });
        }
    }

    private List<Deck> Stored(string pid) => _db.Query($"SELECT * FROM decks WHERE pid = {pid} ORDER BY id", Read);

    private void Write(Deck deck) => _db.Execute($"""
        UPDATE decks SET race = {deck.Race}, skill = {deck.SkillId}, flag = {deck.FlagId},
            cards = {string.Join(',', deck.Cards.Select(card => card.Id))}
        WHERE id = {deck.Id}
        """);

    private Deck Read(Row row)
    {
        var race = (CardRace)row.Int("race");
        string? name = row.IsNull("name") ? null : row.Text("name");
        var cards = row.Text("cards").Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(id => _catalogue.Find(int.Parse(id)));
        return new(row.Int("id"), _rules.Find(row.Text("type")) ?? _rules.Standard,
            name == null ? _recommended.Of(race).First().Deck.Name : LocalText.Of(_ => name),
            race, row.Int("skill"), row.Int("flag"), [.. cards.OfType<CardDefinition>()]);
    }
}
