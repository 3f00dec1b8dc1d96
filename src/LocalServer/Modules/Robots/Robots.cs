namespace Arvenhold.LocalServer;

/// <summary>The cast of robot commanders, made from "content/robots/cast.json".</summary>
public sealed class Robots(CardCatalogue catalogue, RecommendedDecks ideas, Dice dice)
{
    private readonly Node _cast = Content.Load("robots/cast.json");

    /// <summary>By grade, and within it from the fewest trophies to the most.</summary>
    public IReadOnlyList<Robot> All => field ??= MakeCast();

    public Robot? Find(string id) => All.FirstOrDefault(robot => robot.Id == id);

    public Robot Pick(RobotGrade grade) => dice.OneOf([.. All.Where(robot => robot.Grade == grade)]);

    [ConsoleCommand("robots", "lists the robot commanders")]
    public string List(string arguments) => string.Join('\n', All.Select(robot =>
        $"{robot.Id} {robot.Name[Language.en]}: {robot.Grade}, {robot.Trophies} trophies, {robot.Deck.Name[Language.en]}"));

    private static int Along(Node range, double share) =>
        range.AsInts() is [var low, var high] ? (int)Math.Round(low + (high - low) * share) : throw range.Error("must be two numbers");

    private List<Robot> MakeCast()
    {
        var chance = new Random(_cast.Int("seed"));
        var names = Names();
        chance.Shuffle(names);

        var cast = new List<Robot>();
        foreach (var grade in _cast["grades"].Items)
        {
            int count = grade["count"].AsInt(1, names.Length - cast.Count);
            var decks = ideas.All.ToArray();
            chance.Shuffle(decks);
            for (int i = 0; i < count; i++)
            {
                double standing = (i + chance.NextDouble()) / count;
                var idea = decks[i % decks.Length].Deck;
                cast.Add(new Robot(
                    $"robot{cast.Count + 1:000}", names[cast.Count], grade["name"].AsEnum<RobotGrade>(),
                    Along(grade["levels"], standing), Along(grade["trophies"], standing),
                    FaceId: Any("faces"), FaceFrameId: Any("frames"), CardBackId: Any("cardBacks"), Vary(idea, grade, chance),
                    PlayRule: grade.Bool("inOrder", false) ? 1 : 0, grade.Bool("byStatistics", false)));
            }
        }

        return cast;

        int Any(string kind) => chance.Next(_cast.Int(kind)) + 1;
    }

    private LocalText[] Names() =>
    [
        .. from given in _cast["givenNames"].Items
           from family in _cast["familyNames"].Items
           select LocalText.Of(language =>
               string.Format(_cast.LocalText("fullName")[language], given.AsLocalText()[language], family.AsLocalText()[language])),
    ];

    /// <summary>The deck as someone of that grade copies it: without what he lacks, and with ideas of his own.</summary>
    private Deck Vary(Deck idea, Node grade, Random chance)
    {
        var (rarest, dearest) = (grade["rarest"].AsEnum<CardRarity>(), grade.Int("dearest", int.MaxValue));
        var cards = idea.Cards.Where(Has).ToList();
        for (int swaps = grade["swaps"].AsInt(0, cards.Count); swaps > 0; swaps--)
            cards.RemoveAt(chance.Next(cards.Count));

        var owned = catalogue.All.Where(card => !card.IsFoil && Has(card) && idea.Rule.Allows(idea.Race, [card]));
        var spares = owned.SelectMany(card => Enumerable.Repeat(card, idea.Rule.MostCopies(card) - cards.Count(card.Equals)))
            .ToArray();
        chance.Shuffle(spares);
        cards.AddRange(spares.Take(idea.Cards.Count - cards.Count));

        var deck = idea with { Cards = [.. cards.OrderBy(card => card.Cost)] };
        return deck.IsComplete && deck.Rule.Allows(deck.Race, deck.Cards)
            ? deck
            : throw grade["rarest"].Error("leaves no lawful deck");

        bool Has(CardDefinition card) => card.Rarity <= rarest && card.Cost <= dearest;
    }
}
