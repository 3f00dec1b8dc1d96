using System.Diagnostics;
using System.Text.Json;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

/// <summary>
/// A process holds one world at a time, so the battles are shared out among copies of this program, one a core. Each copy
/// writes a line for every <see cref="Bout"/> that it has fought.
/// </summary>
public sealed class BalanceBenchmark : Benchmark
{
    /// <summary>Tells a copy which of the battles are its own: "2/8" is every eighth, from the third on.</summary>
    private const string ShareVariable = "ARVENHOLD_BALANCE_SHARE";

    public override string Summary =>
        "Robots fight every pairing of the recommended decks, and grade against grade. --plays renews robots/plays.json.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        if (Environment.GetEnvironmentVariable(ShareVariable)?.Split('/') is [var place, var copies])
        {
            FightShare(int.Parse(place), int.Parse(copies));
            return;
        }

        int cores = Environment.ProcessorCount;
        var shares = Enumerable.Range(0, cores).Select(core => Task.Run(() => AskCopy($"{core}/{cores}"))).ToList();
        var bouts = shares.SelectMany(share => share.Result).OrderBy(bout => bout.Fixture.Seed).ToList();
        new BalanceTable(bouts).Write(Console.Out);
        if (Environment.GetCommandLineArgs().Contains("--plays"))
            SavePlays(bouts);
    }

    private static void SavePlays(List<Bout> bouts) => File.WriteAllText(
        Path.Combine(new WorldOptions { DataFolder = "" }.AssetFolder, "../src/LocalServer/content/robots/plays.json"),
        PlayStatistics.ToContent(bouts.SelectMany(bout => bout.WinnersPlays)));

    private List<Bout> AskCopy(string share)
    {
        var start = new ProcessStartInfo("dotnet", [GetType().Assembly.Location, Name]) { RedirectStandardOutput = true };
        start.Environment[ShareVariable] = share;
        using var copy = Process.Start(start)!;
        string lines = copy.StandardOutput.ReadToEnd();
        copy.WaitForExit();
        return copy.ExitCode == 0
            ? [.. lines.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => JsonSerializer.Deserialize<Bout>(line)!)]
            : throw new InvalidOperationException($"The copy that fought share {share} has failed.");
    }

    private void FightShare(int place, int copies)
    {
        foreach (var fixture in Fixture.All().Where(fixture => fixture.Seed % copies == place))
        {
            string folder = Directory.CreateDirectory(Path.Combine(DataPath, $"{fixture.Seed}")).FullName;
            Console.WriteLine(JsonSerializer.Serialize(Bout.Fight(fixture, folder)));
        }
    }
}
