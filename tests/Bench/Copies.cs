using System.Diagnostics;
using System.Text.Json;

namespace Arvenhold.Bench;

/// <summary>
/// A process holds one world at a time, so work in many worlds is shared out among copies of this program, one a core. Each copy
/// writes a line for every result.
/// </summary>
internal static class Copies
{
    /// <summary>Tells a copy which of the tasks are its own: "2/8" is every eighth, from the third on.</summary>
    private const string ShareVariable = "ARVENHOLD_BENCH_SHARE";

    /// <summary>Returns the results in the order of their tasks, and null in a copy, which has nothing more to do then.</summary>
    public static List<TResult>? Work<TTask, TResult>(string benchmark, IReadOnlyList<TTask> tasks, Func<TTask, TResult> work)
    {
        if (Environment.GetEnvironmentVariable(ShareVariable)?.Split('/') is [var place, var copies])
        {
            for (int index = int.Parse(place); index < tasks.Count; index += int.Parse(copies))
                Console.WriteLine(JsonSerializer.Serialize(work(tasks[index])));
            return null;
        }

        int cores = Environment.ProcessorCount;
        var shares = Enumerable.Range(0, cores).Select(core => Task.Run(() => Ask<TResult>(benchmark, $"{core}/{cores}")))
            .ToList();
        return [.. tasks.Select((_, index) => shares[index % cores].Result[index / cores])];
    }

    private static List<TResult> Ask<TResult>(string benchmark, string share)
    {
        var start =
            new ProcessStartInfo("dotnet", [typeof(Copies).Assembly.Location, benchmark]) { RedirectStandardOutput = true };
        start.Environment[ShareVariable] = share;
        using var copy = Process.Start(start)!;
        string lines = copy.StandardOutput.ReadToEnd();
        copy.WaitForExit();
        return copy.ExitCode == 0
            ? [.. lines.Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .Select(line => JsonSerializer.Deserialize<TResult>(line)!)]
            : throw new InvalidOperationException($"The copy that had share {share} has failed.");
    }
}
