using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>What one side of an encounter has beside its deck: a camp of its own, and the cards that the script brings.</summary>
public sealed class Muster
{
    private const int FirstHourglass = 9001;
    private const string OutOfSight = "0;0;1000";

    private readonly List<Monster> _monsters = [];
    private readonly List<Post> _hourglasses = [];
    private readonly CardCatalogue _catalogue;
    private readonly Node _changes;
    private readonly int _idOffset;

    /// <param name="idOffset">Added to a card's id for its monster's, so that both sides can have the same card.</param>
    internal Muster(Node side, int idOffset, CardCatalogue catalogue, Arenas arenas)
    {
        _catalogue = catalogue;
        _changes = side["changes"];
        _idOffset = idOffset;
        string[] usualPlaces = [arenas.Crystal, .. arenas.Towers];
        Camp = side.Has("camp") ? [.. side["camp"].Items.Select(ReadPost)] : null;

        Post ReadPost(Node entry, int index)
        {
            var monster = Enlist(entry["card"], index == 0 ? MonsterCardType.Boss : MonsterCardType.Guard);
            return monster.Card.Type is CardType.Pawn or CardType.Skill
                ? throw entry["card"].Error("must be a hero or a structure")
                : new Post(monster, entry.Text("at", usualPlaces.ElementAtOrDefault(index)));
        }
    }

    /// <summary>Null for the people's usual one.</summary>
    public IReadOnlyList<Post>? Camp { get; }

    /// <summary>Those that run from the start.</summary>
    public IReadOnlyList<Post> Hourglasses => _hourglasses;

    /// <summary>What the script brings.</summary>
    public IReadOnlyList<Monster> Reserve =>
        _monsters.FindAll(monster => monster.Role is MonsterCardType.Npc or MonsterCardType.None);

    /// <summary>Their cards' ids.</summary>
    public IEnumerable<int> Heroes =>
        _monsters.Where(monster => monster.Card.Type == CardType.Hero).Select(monster => monster.Card.Id);

    internal Monster Enlist(Node cardId, MonsterCardType role = MonsterCardType.Npc)
    {
        if (Find(cardId) is { } known)
            return known;
        var card = CardAt(cardId);
        var changes = _changes[cardId.AsText()];
        _monsters.Add(new Monster(_idOffset + card.Id, changes.Exists ? card.With(changes) : card, role));
        return _monsters[^1];
    }

    /// <summary>
    /// A building that nobody sees or harms, and that falls after so many seconds. It is on no list of the foe's cards.
    /// </summary>
    internal Monster EnlistHourglass(int seconds, bool runsFromStart)
    {
        int id = FirstHourglass + _monsters.Count;
        var life = Content.Parse("hourglass", Encoding.UTF8.GetBytes($$"""
            {
              "id": {{id}},
              "expiry": {"like": "expiry", "does": [
                {"like": "crumble", "amount": {{seconds}}},
                {"like": "add", "attribute": "IsInvisible", "amount": 1, "seconds": -1},
                {"like": "add", "attribute": "IsImmuneSkillWithOutDispel", "amount": 1, "seconds": -1},
              ]},
            }
            """));
        var card = new CardDefinition(Content.Load("story/stages.json")["hourglass"], CardRace.Neutral, life);
        var hourglass = new Monster(id, card, runsFromStart ? MonsterCardType.Guard : MonsterCardType.None);
        _monsters.Add(hourglass);
        if (runsFromStart)
            _hourglasses.Add(new Post(hourglass, OutOfSight));
        return hourglass;
    }

    internal CardDefinition CardAt(Node cardId) => _catalogue.Find(cardId.AsInt()) ?? throw cardId.Error("names no card");

    internal Monster? Find(Node cardId) => _monsters.Find(monster => monster.Card.Id == cardId.AsInt());
}
