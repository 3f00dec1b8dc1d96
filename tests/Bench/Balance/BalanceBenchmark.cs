/*
 * Fights every fixture through Copies.Work and writes the bouts up as balance.md; with --plays on
 * the command line it also replaces the robots' plays.json. Each bout gets a data folder named by
 * its seed, so no two fixtures may share a seed.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class BalanceBenchmark : Benchmark
{
    public override string Summary =>
        "Robots fight every pairing of the recommended decks, and grade against grade. Writes balance.md; --plays renews plays.json.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        // Without a list of bouts the run ends here, before either file is touched.
        if (Copies.Work(Name, [.. Fixture.All()], Fight) is not { } bouts)
            return;

        using (var page = File.CreateText(InCheckout("tests/Bench/balance.md")))
            new BalanceTable(bouts).Write(page);
        if (Environment.GetCommandLineArgs().Contains("--plays"))
            SavePlays(bouts);
    }

    private static string InCheckout(string path) => Path.Combine(new WorldOptions { DataFolder = "" }.AssetFolder, "..", path);

    private static void SavePlays(List<Bout> bouts) => File.WriteAllText(
        InCheckout("src/LocalServer/content/robots/plays.json"),
        PlayStatistics.ToContent(bouts.SelectMany(bout => bout.WinnersPlays)));

    private Bout Fight(Fixture fixture) =>
        Bout.Fight(fixture, Directory.CreateDirectory(Path.Combine(DataPath, $"{fixture.Seed}")).FullName);
}
