/*
 * Loads the decks that are suggested for each people and checks them while the object is built.
 * The constructor turns each entry of the JSON into a Deck through Read and Card, and throws an
 * error that points at the offending entry, so a list that was built holds no deck that failed a
 * check. Of then filters that list by people.
 */
namespace Arvenhold.LocalServer;

/// <param name="Stars">How hard it is to play, up to 5; 0 is for new players.</param>
public sealed record RecommendedDeck(Deck Deck, LocalText Idea, int Stars);

/// <summary>The full, lawful decks of "content/decks/recommended.json".</summary>
public sealed class RecommendedDecks
{
    public RecommendedDecks(CardCatalogue catalogue, DeckRules rules, Peoples peoples)
    {
        All = [.. Content.Load("decks/recommended.json")["decks"].Items.Select(Read)];

        RecommendedDeck Read(Node entry)
        {
            var people = peoples.Find(entry["race"].AsEnum<CardRace>()) ?? throw entry["race"].Error("builds no decks");
            // Each entry maps a card's id to its copies: "12": 2 puts card 12 in the deck twice.
            var cards = entry["cards"].Entries.SelectMany(copies => Enumerable.Repeat(Card(copies), copies.AsInt(min: 1)));
            var deck = new Deck(entry.Int("id"), rules.Standard, entry.LocalText("name"), people.Race, entry.Int("skill"),
                people.FlagId, [.. cards.OrderBy(card => card.Cost)]);
            if (!people.Skills.Any(skill => skill.Id == deck.SkillId))
                throw entry["skill"].Error("is no skill of this people");
            if (!deck.IsComplete || !deck.Rule.Allows(deck.Race, deck.Cards))
                throw entry["cards"].Error("are not a full and lawful deck");
            return new(deck, entry.LocalText("idea"), entry["stars"].AsInt(0, 5));
        }

        CardDefinition Card(Node copies) =>
            (int.TryParse(copies.Key, out int id) ? catalogue.Find(id) : null) ?? throw copies.Error("names no card");
    }

    /// <summary>
    /// In the order of the JSON, on which Of relies for its first deck.
    /// </summary>
    public IReadOnlyList<RecommendedDeck> All { get; }

    /// <summary>The first is the one that comes with the people.</summary>
    public IEnumerable<RecommendedDeck> Of(CardRace race) => All.Where(each => each.Deck.Race == race);
}
