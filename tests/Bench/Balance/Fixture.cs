using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

internal enum Question
{
    Decks, SharpAgainstFair, FairAgainstCareless, StarterAgainstCareless, EagerAgainstCareless, WatcherAgainstCareless,
}

/// <summary>
/// A battle that is to be fought. Our side plays as a fair robot does, an eager one as newcomers do, and a watcher never.
/// </summary>
/// <param name="Ours">The id of a recommended deck; 0 for that of a fair robot of the cast.</param>
/// <param name="Theirs">The id of a recommended deck; 0 for that of the robot who is met.</param>
internal sealed record Fixture(int Seed, Question Question, int Ours, int Theirs)
{
    private const int Rounds = 4, BattlesOfTwoGrades = 60;

    public static IReadOnlyList<Node> Decks { get; } = [.. Content.Load("decks/recommended.json")["decks"].Items];

    public RobotGrade Opponent => Question switch
    {
        Question.Decks => RobotGrade.Fair,
        Question.SharpAgainstFair => RobotGrade.Sharp,
        _ => RobotGrade.Careless,
    };

    public static IEnumerable<Fixture> All()
    {
        int[] ids = [.. Decks.Select(deck => deck.Int("id"))];
        var pairings =
            from round in Enumerable.Range(0, Rounds)
            from ours in ids
            from theirs in ids
            where ours != theirs
            select new Fixture(0, Question.Decks, ours, theirs);
        Fixture[] grades =
        [
            new(0, Question.SharpAgainstFair, 0, 0), new(0, Question.FairAgainstCareless, 0, 0),
            new(0, Question.StarterAgainstCareless, ids[0], 0), new(0, Question.EagerAgainstCareless, ids[0], 0),
            new(0, Question.WatcherAgainstCareless, ids[0], 0),
        ];
        return pairings.Concat(grades.SelectMany(fixture => Enumerable.Repeat(fixture, BattlesOfTwoGrades)))
            .Select((fixture, index) => fixture with { Seed = index + 1 });
    }
}
