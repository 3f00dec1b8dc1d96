using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class BalanceBenchmark : Benchmark
{
    public override string Summary =>
        "Robots fight every pairing of the recommended decks, and grade against grade. --plays renews robots/plays.json.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        if (Copies.Work(Name, [.. Fixture.All()], Fight) is not { } bouts)
            return;

        new BalanceTable(bouts).Write(Console.Out);
        if (Environment.GetCommandLineArgs().Contains("--plays"))
            SavePlays(bouts);
    }

    private static void SavePlays(List<Bout> bouts) => File.WriteAllText(
        Path.Combine(new WorldOptions { DataFolder = "" }.AssetFolder, "../src/LocalServer/content/robots/plays.json"),
        PlayStatistics.ToContent(bouts.SelectMany(bout => bout.WinnersPlays)));

    private Bout Fight(Fixture fixture) =>
        Bout.Fight(fixture, Directory.CreateDirectory(Path.Combine(DataPath, $"{fixture.Seed}")).FullName);
}
