/*
 * Checks that two clients in processes of their own reach the same state when they fight each
 * other. Run plays 20 battles without network delay and 20 with 200 ms, compares what both clients
 * see after each, and reports how many differ and how many errors were logged.
 */
using Arvenhold.Puppets;

namespace Arvenhold.Bench;

public sealed class TwoPlayersBenchmark : Benchmark
{
    private const int Battles = 20;

    public override string Name => "two-players";

    public override string Summary =>
        "Two client processes fight, every people against every other, and must see the same at the end.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        foreach (int delay in (int[])[0, 200])
        {
            using var table = new Table(seed: 1 + delay) { Delay = delay / 1000f };
            var (ann, bo, different) = (table.Invite("Ann"), table.Invite("Bo"), 0);
            for (int battle = 0; battle < Battles; battle++)
            {
                // Each round through the peoples moves the opponent one further. With five, battle
                // 0 is 0 against 1, battle 4 is 4 against 0 and battle 5 is 0 against 2.
                var (one, two) = (Table.Peoples[battle % Table.Peoples.Length],
                    Table.Peoples[(battle + 1 + battle / Table.Peoples.Length) % Table.Peoples.Length]);
                table.Start(ann, bo);
                var room = table.Match(ann, one, bo, two);
                table.RunUntil(() => ann.HasCompleted && bo.HasCompleted && room.IsOver);
                // No difference gives null, and the battle is not counted.
                if (ann.Look().FirstDifference(bo.Look()) is not { } difference)
                    continue;
                different++;
                Console.WriteLine($"{one} against {two} with {delay} ms: {difference}");
            }
            foreach (string error in table.Errors.Take(10))
                Console.WriteLine(error);
            Report($"battles that differ, {delay} ms", different, $"of {Battles}");
            Report($"logged errors, {delay} ms", table.Errors.Count(), "errors");
        }
    }
}
