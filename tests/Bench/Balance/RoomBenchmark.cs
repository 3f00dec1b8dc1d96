/*
 * Fights 48 battles between recommended decks and reports how crowded the units stood, with
 * length, wins, reach of spells and faults beside it. Each bout runs in a data folder named by its
 * seed.
 */
namespace Arvenhold.Bench;

public sealed class RoomBenchmark : Benchmark
{
    private const int Battles = 48;

    public override string Summary =>
        "How often units stand in one another, or hide each other's faces, in battles between robots.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var decks = Fixture.All().Where(fixture => fixture.Question == Question.Decks).ToList();
        // Steps of seven spread the battles over the list of pairings, which is ordered by round
        // and deck. The new seeds run from 1 to 48.
        if (Copies.Work(
            Name, [.. Enumerable.Range(0, Battles).Select(i => decks[i * 7 % decks.Count] with { Seed = i + 1 })], Fight)
            is not { } bouts)
            return;

        // Counts are summed before dividing, so a crowded battle weighs more: 1 of 10 and 9 of 30
        // give 25 %, not 20 %.
        Report("pairs that stand in one another", 100.0 * bouts.Sum(b => b.Room.Near) / bouts.Sum(b => b.Room.Pairs), "%");
        Report("faces behind somebody else", 100.0 * bouts.Sum(b => b.Room.Hidden) / bouts.Sum(b => b.Room.Faces), "%");
        Report("length", bouts.Average(bout => bout.Seconds), "s");
        Report("won by the first side", 100.0 * bouts.Count(bout => bout.IsWon) / bouts.Count, "%");
        Report("units that a spell reaches", bouts.SelectMany(bout => bout.Spells).Average(cast => cast.Reached), "units");
        Report("faults", bouts.Sum(bout => bout.Faults.Count), "");
    }

    private Bout Fight(Fixture fixture) =>
        Bout.Fight(fixture, Directory.CreateDirectory(Path.Combine(DataPath, $"{fixture.Seed}")).FullName);
}
