/*
 * Makes the robot commanders when All is first read, and keeps track of who is in battle. MakeCast
 * draws from a Random seeded by the content and gives each robot a standing within his grade and a
 * deck altered by Vary; WithNames then deals out the final names. Pick uses the dice to choose
 * among the idle robots of a grade. Each Occupy needs its Release, since _fighting holds one entry
 * per robot and battle.
 */
namespace Arvenhold.LocalServer;

/// <summary>The cast of robot commanders, made from "content/robots/cast.json".</summary>
public sealed class Robots(CardCatalogue catalogue, RecommendedDecks ideas, Dice dice)
{
    /// <summary>So many share a family name, and so many others of like strength lie at least between them.</summary>
    private const int Namesakes = 3, Apart = 40;

    private readonly Node _cast = Content.Load("robots/cast.json");

    /// <summary>By id, one who was challenged by two people twice.</summary>
    private readonly List<string> _fighting = [];

    /// <summary>By grade, and within it from the fewest trophies to the most.</summary>
    public IReadOnlyList<Robot> All => field ??= MakeCast();

    public Robot? Find(string id) => All.FirstOrDefault(robot => robot.Id == id);

    public Robot Pick(RobotGrade grade) => dice.OneOf(Idle(All.Where(robot => robot.Grade == grade)));

    /// <summary>Those of them who are in no battle, or all when nobody is left.</summary>
    public Robot[] Idle(IEnumerable<Robot> robots) =>
        robots.Where(robot => !_fighting.Contains(robot.Id)).ToArray() is [_, ..] idle ? idle : [.. robots];

    public void Occupy(BattleRoom room) => _fighting.AddRange(In(room));

    public void Release(BattleRoom room)
    {
        // Remove takes out one entry only, so a robot in two battles stays busy until both rooms
        // are released.
        foreach (string id in In(room))
            _fighting.Remove(id);
    }

    [ConsoleCommand("robots", "lists the robot commanders")]
    public string List(string arguments) => string.Join('\n', All.Select(robot =>
        $"{robot.Id} {robot.Name[Language.en]}: {robot.Grade}, {robot.Trophies} trophies, {robot.Deck.Name[Language.en]}"));

    /// <summary>
    /// With the range 10 to 20 and a share of 0.25 the sum is 12.5, which Math.Round takes to the
    /// even number, 12.
    /// </summary>
    private static int Along(Node range, double share) =>
        range.AsInts() is [var low, var high]
            ? (int)Math.Round(low + (high - low) * share) : throw range.Error("must be two numbers");

    private static IEnumerable<string> In(BattleRoom room) =>
        room.Commanders.Select(commander => commander.Seat.Robot?.Id).OfType<string>();

    private List<Robot> MakeCast()
    {
        var chance = new Random(_cast.Int("seed"));
        var names = Names();
        chance.Shuffle(names);

        var cast = new List<Robot>();
        foreach (var grade in _cast["grades"].Items)
        {
            // Each robot uses up one name, so the count is bounded by the names left, which also
            // keeps names[cast.Count] within the array.
            int count = grade["count"].AsInt(1, names.Length - cast.Count);
            var decks = ideas.All.ToArray();
            chance.Shuffle(decks);
            for (int i = 0; i < count; i++)
            {
                // Cuts the grade into equal steps with one robot somewhere in each: the second of
                // four with a draw of 0.5 stands at (1 + 0.5) / 4 = 0.375. Level and trophies both
                // follow from this number.
                double standing = (i + chance.NextDouble()) / count;
                var idea = decks[i % decks.Length].Deck;
                cast.Add(new Robot(
                    $"robot{cast.Count + 1:000}", names[cast.Count].Whole, grade["name"].AsEnum<RobotGrade>(),
                    Along(grade["levels"], standing), Along(grade["trophies"], standing),
                    FaceId: Any("faces"), FaceFrameId: Any("frames"), CardBackId: Any("cardBacks"), Vary(idea, grade, chance),
                    PlayRule: grade.Bool("inOrder", false) ? 1 : 0, grade.Bool("byStatistics", false)));
            }
        }

        return WithNames(cast, [.. names]);

        int Any(string kind) => chance.Next(_cast.Int(kind)) + 1;
    }

    /// <summary>Whoever is about as strong is met one after another, and is not to sound like a relative.</summary>
    private static List<Robot> WithNames(List<Robot> cast, List<Name> free)
    {
        var named = new List<(Robot Robot, Name Name)>();
        foreach (var robot in cast.OrderBy(robot => robot.Trophies))
        {
            var latest = named.TakeLast(Apart).Select(other => other.Name).ToList();
            // A full name scores 2 for a family and 1 for a given name that none of the latest
            // has, so a fresh family outweighs a fresh given name. A nickname scores 3, as much as
            // a wholly fresh name. MaxBy takes the first of equals, which leaves ties to the
            // shuffled order.
            var name = free.MaxBy(name => name.Family == null ? 3
                : (latest.Exists(other => other.Family == name.Family) ? 0 : 2)
                + (latest.Exists(other => other.Given == name.Given) ? 0 : 1))!;
            free.Remove(name);
            named.Add((robot with { Name = name.Whole }, name));
        }

        // Undoes the sorting by trophies. The ids are padded to three digits, so ordinal order is
        // the order of creation for up to 999 robots.
        return [.. named.Select(each => each.Robot).OrderBy(robot => robot.Id, StringComparer.Ordinal)];
    }

    private Name[] Names()
    {
        var (form, given) = (_cast.LocalText("fullName"), _cast["givenNames"].Items.Select(name => name.AsLocalText()).ToList());
        // Each family stands three times in a row while the given names go round: with ten given
        // names, index 12 joins family 4 to given name 2, both counted from 0.
        var families = _cast["familyNames"].Items.Select(name => name.AsLocalText())
            .SelectMany(name => Enumerable.Repeat(name, Namesakes));
        return
        [
            .. families.Select((family, index) => Join(given[index % given.Count], family)),
            .. _cast["nicknames"].Items.Select(name => new Name(name.AsLocalText())),
        ];

        Name Join(LocalText first, LocalText family) =>
            new(LocalText.Of(language => string.Format(form[language], first[language], family[language])), first, family);
    }

    /// <summary>The deck as someone of that grade copies it: without what he lacks, and with ideas of his own.</summary>
    private Deck Vary(Deck idea, Node grade, Random chance)
    {
        var (rarest, dearest) = (grade["rarest"].AsEnum<CardRarity>(), grade.Int("dearest", int.MaxValue));
        int mostSpells = grade.Int("spells", int.MaxValue);
        var cards = idea.Cards.Where(Has).ToList();
        while (cards.Count(IsSpell) > mostSpells)
            cards.Remove(chance.GetItems([.. cards.Where(IsSpell)], 1)[0]);
        for (int swaps = grade["swaps"].AsInt(0, cards.Count); swaps > 0; swaps--)
            cards.RemoveAt(chance.Next(cards.Count));

        // Where the grade limits spells, none may come in as a spare, or the deck could exceed the
        // limit again.
        var owned = catalogue.All.Where(card =>
            !card.IsFoil && Has(card) && !(IsSpell(card) && grade.Has("spells")) && idea.Rule.Allows(idea.Race, [card]));
        // Lists a card once for each copy that may still be added: 3 allowed and 1 kept gives 2.
        // Repeat throws on a negative count, so the kept cards must not exceed the rule. ToArray
        // counts them before the spares are added.
        var spares = owned.SelectMany(card => Enumerable.Repeat(card, idea.Rule.MostCopies(card) - cards.Count(card.Equals)))
            .ToArray();
        chance.Shuffle(spares);
        cards.AddRange(spares.Take(idea.Cards.Count - cards.Count));

        var deck = idea with { Cards = [.. cards.OrderBy(card => card.Cost)] };
        // Too few spares leave the deck short, which ends here as an error in the content. It
        // shows when All is first read, not when the content is loaded.
        return deck.IsComplete && deck.Rule.Allows(deck.Race, deck.Cards)
            ? deck
            : throw grade["rarest"].Error("leaves no lawful deck");

        bool Has(CardDefinition card) => card.Rarity <= rarest && card.Cost <= dearest;

        static bool IsSpell(CardDefinition card) => card.Type == CardType.Skill;
    }

    /// <summary>A nickname has no parts.</summary>
    private sealed record Name(LocalText Whole, LocalText? Given = null, LocalText? Family = null);
}
