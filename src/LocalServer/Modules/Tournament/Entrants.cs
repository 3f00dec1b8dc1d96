namespace Arvenhold.LocalServer;

/// <summary>A person who has paid the fee, or a robot who bids.</summary>
public sealed record Entrant(int Season, string Pid, int Bid)
{
    public const int NoSeat = -1;

    /// <summary>When the sign-up was complete; 0 until then.</summary>
    public long SignedAt { get; init; }

    /// <summary>One item for each copy that was registered. They stay usable whatever becomes of the collection.</summary>
    public IReadOnlyList<CardDefinition> Cards { get; init; } = [];

    /// <summary>0 until the entrant is out or has won; <see cref="NoSeat"/> for one who was paid back.</summary>
    public int Place { get; init; }

    /// <summary>The gold that came of it: the prize, or the bid that was paid back.</summary>
    public int Payout { get; init; }

    public bool IsSignedUp => SignedAt != 0;

    /// <summary>The fewest copies of which each of these decks can be built.</summary>
    public static List<CardDefinition> CardsFor(IEnumerable<Deck> decks) =>
    [
        .. decks.SelectMany(deck => deck.Entries).GroupBy(entry => entry.Card)
            .SelectMany(copies => Enumerable.Repeat(copies.Key, copies.Max(entry => entry.Copies))),
    ];
}

/// <summary>Keeps every season's entrants and their decks.</summary>
[Table("tournament_entrants", """
    CREATE TABLE tournament_entrants (
        season INTEGER, pid TEXT, bid INTEGER, signed_at INTEGER, cards TEXT, place INTEGER, payout INTEGER,
        PRIMARY KEY (season, pid));
    CREATE TABLE tournament_decks (
        season INTEGER, pid TEXT, id INTEGER, name TEXT, race INTEGER, skill INTEGER, flag INTEGER, cards TEXT,
        PRIMARY KEY (season, pid, id))
    """)]
public sealed class Entrants(Database db, CardCatalogue catalogue, TournamentRules rules, Peoples peoples)
{
    /// <summary>All who have paid, also those who have not completed their sign-up.</summary>
    public List<Entrant> Of(int season) =>
        db.Query($"SELECT * FROM tournament_entrants WHERE season = {season} ORDER BY bid DESC, signed_at, rowid", Read);

    /// <summary>Those who are signed up: the highest bid first, and of equal ones the earlier.</summary>
    public List<Entrant> Bidders(int season) => Of(season).FindAll(entrant => entrant.IsSignedUp);

    /// <summary>The bidders who hold the seats, in the same order.</summary>
    public List<Entrant> Seated(int season) => [.. Bidders(season).Take(SeasonStages.Seats)];

    /// <summary>The oldest first.</summary>
    public List<Entrant> Champions() => db.Query($"SELECT * FROM tournament_entrants WHERE place = 1 ORDER BY season", Read);

    public Entrant? Find(int season, string pid) =>
        db.First($"SELECT * FROM tournament_entrants WHERE season = {season} AND pid = {pid}", Read);

    public void Save(Entrant entrant) => db.Execute($"""
        INSERT INTO tournament_entrants VALUES ({entrant.Season}, {entrant.Pid}, {entrant.Bid}, {entrant.SignedAt},
            {IdsOf(entrant.Cards)}, {entrant.Place}, {entrant.Payout})
        ON CONFLICT DO UPDATE SET bid = excluded.bid, signed_at = excluded.signed_at, cards = excluded.cards,
            place = excluded.place, payout = excluded.payout
        """);

    /// <summary>One for each people that the entrant brings, with the ids 1 to 3. None before the peoples are chosen.</summary>
    public List<Deck> DecksOf(int season, string pid) =>
        db.Query($"SELECT * FROM tournament_decks WHERE season = {season} AND pid = {pid} ORDER BY id", ReadDeck);

    /// <summary>Stores all but the name: a deck is called after its people until it is renamed.</summary>
    public void Save(Entrant owner, Deck deck) => db.Execute($"""
        INSERT INTO tournament_decks
        VALUES ({owner.Season}, {owner.Pid}, {deck.Id}, NULL, {deck.Race}, {deck.SkillId}, {deck.FlagId}, {IdsOf(deck.Cards)})
        ON CONFLICT DO UPDATE SET race = excluded.race, skill = excluded.skill, flag = excluded.flag, cards = excluded.cards
        """);

    public void Rename(Entrant owner, Deck deck, string name) => db.Execute(
        $"UPDATE tournament_decks SET name = {name} WHERE season = {owner.Season} AND pid = {owner.Pid} AND id = {deck.Id}");

    private static string IdsOf(IEnumerable<CardDefinition> cards) => string.Join(',', cards.Select(card => card.Id));

    private List<CardDefinition> CardsIn(Row row) =>
    [
        .. row.Text("cards").Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(id => catalogue.Find(int.Parse(id))).OfType<CardDefinition>(),
    ];

    private Entrant Read(Row row) => new(row.Int("season"), row.Text("pid"), row.Int("bid"))
    {
        SignedAt = row.Long("signed_at"), Cards = CardsIn(row), Place = row.Int("place"), Payout = row.Int("payout"),
    };

    private Deck ReadDeck(Row row)
    {
        var race = (CardRace)row.Int("race");
        string? name = row.IsNull("name") ? null : row.Text("name");
        return new(row.Int("id"), rules.DeckRule, name == null ? peoples.Find(race)!.Name : LocalText.Of(_ => name),
            race, row.Int("skill"), row.Int("flag"), CardsIn(row));
    }
}
