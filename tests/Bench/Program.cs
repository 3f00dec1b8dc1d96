/*
 * Finds the concrete benchmarks of the assembly by reflection and runs those named in the
 * arguments, in order of name. Without a match it prints the list and stops.
 */
using Arvenhold.Bench;

// Activator needs a public constructor without parameters, so each concrete benchmark must have
// one.
var benchmarks = typeof(Benchmark).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(Benchmark)) && !type.IsAbstract)
    .Select(type => (Benchmark)Activator.CreateInstance(type)!)
    .OrderBy(benchmark => benchmark.Name)
    .ToList();

var chosen = benchmarks.FindAll(benchmark => args.Contains("all") || args.Contains(benchmark.Name));
if (chosen.Count == 0)
{
    Console.WriteLine("Name the benchmarks to run, or \"all\". With --keep their figures replace those in figures.tsv.");
    benchmarks.ForEach(benchmark => Console.WriteLine($"  {benchmark.Name,-20}{benchmark.Summary}"));
    return;
}

Log.Written += entry =>
{
    if (entry.Level == LogLevel.Error)
        Console.Error.WriteLine(entry);
};

// The asset folder's parent serves as the checkout.
string checkout = Path.GetDirectoryName(new WorldOptions { DataFolder = "" }.AssetFolder)!;
var figures = new Figures(Path.Combine(checkout, "tests", "Bench", "figures.tsv"));
chosen.ForEach(benchmark => benchmark.Run(figures));
if (args.Contains("--keep"))
    figures.Save();
