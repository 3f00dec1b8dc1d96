/*
 * Fights a series of battles against each chosen grade and prints a line for each battle and a
 * summary for each grade. Run counts seeds upwards, and Fight gives every battle a fresh world and
 * data folder, so that none inherits anything stored by another. The plays that the server reports
 * gather in one list over all grades, which --plays writes at the end.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Game;

/// <summary>For tuning rules, cards and robots by how battles really go.</summary>
public sealed class RobotBattlesCommand : Command
{
    public override string Usage => "--robot-battles N";

    public override string Summary => "Lets a robot fight N battles against each grade, headless, and sums them up.";

    public override IEnumerable<Switch> Switches =>
    [
        new("--grade GRADE", "Only against this grade: careless, fair or sharp."),
        new("--plays FILE", "Saves the winners' plays in the form of the server's robots/plays.json."),
    ];

    public override int Run(Arguments arguments)
    {
        // The cast drops decimals before the test, so 2.9 means 2 battles, while 0.5 is refused
        // like 0.
        if ((int?)arguments.Number("--robot-battles") is not (> 0 and int count))
            throw new UsageException("--robot-battles needs their number.");

        // "--seed 7" with three battles uses 7, 8 and 9, the same for each grade.
        int firstSeed = (int?)arguments.Number("--seed") ?? 1;
        var plays = new List<PlayCount>();
        foreach (var grade in GradesOf(arguments))
        {
            // ToList fights the battles here, once. A lazy query would fight them again for each
            // figure below and add their plays again.
            var battles = Enumerable.Range(firstSeed, count).Select(seed => Fight(grade, seed, plays)).ToList();
            var lengths = battles.Select(battle => battle.Seconds).Order().ToList();
            // IsWon is told from the pilot's side, so the grade's wins are the battles not won.
            // The lengths are sorted: with 4 battles, index 2 is the third shortest.
            Console.WriteLine($"{grade} wins {battles.Count(battle => !battle.IsWon)} of {count}. " +
                $"They last {lengths[0]:0} to {lengths[^1]:0} s, half of them under {lengths[count / 2]:0} s; " +
                $"{battles.Count(battle => battle.Bombs > 0)} come to bombs. " +
                $"The first clash comes after {battles.Average(battle => battle.FirstClash):0} s.");
        }

        if (arguments.Value("--plays") is { } file)
            File.WriteAllText(file, PlayStatistics.ToContent(plays));
        return 0;
    }

    private static RobotGrade[] GradesOf(Arguments arguments) => arguments.Value("--grade") switch
    {
        null => Enum.GetValues<RobotGrade>(),
        var name when Enum.TryParse(name, ignoreCase: true, out RobotGrade grade) => [grade],
        _ => throw new UsageException("The grades are careless, fair and sharp."),
    };

    private static RobotBattle Fight(RobotGrade grade, int seed, List<PlayCount> plays)
    {
        var folder = Directory.CreateTempSubdirectory("arvenhold-robots-");
        try
        {
            // Passes on the seed alone; other switches of the command line do not reach this
            // world. It is disposed at the end of the try block, before its folder is deleted.
            using var world = GameWorld.Start(new Arguments("--seed", $"{seed}"), dataFolder: folder.FullName);
            var pilot = new Pilot();
            GameScene.Open();
            DemoPlayer.LogIn(pilot);
            var battle = RobotBattle.Fight(grade, DemoPlayer.Server, pilot);
            // Has to happen while the world still runs, since its server holds the statistics.
            plays.AddRange(DemoPlayer.Server.Run(() => DemoPlayer.Server.Get<PlayStatistics>().Reported()));
            Console.WriteLine($"  seed {seed}: {Name(battle.Ours)} {(battle.IsWon ? "beats" : "loses to")} {Name(battle.Theirs)} " +
                $"after {battle.Seconds:0} s, {battle.Plays.Count} cards and {battle.Bombs} bombs");
            return battle;
        }
        finally
        {
            folder.Delete(recursive: true);
        }

        static string Name(Deck deck) => deck.Name[LocalServer.Language.en];
    }
}
