using System.Diagnostics;
using Arvenhold.Game;

namespace Arvenhold.Bench;

/// <summary>One measurement, started by name. It runs in a headless world of its own and prints figures.</summary>
public abstract class Benchmark
{
    public virtual string Name => GetType().Name.Replace(nameof(Benchmark), "").ToLowerInvariant();

    public abstract string Summary { get; }

    /// <summary>False for a benchmark that starts its worlds itself, as one with a window does.</summary>
    protected virtual bool NeedsWorld => true;

    /// <summary>True for a benchmark of the very start, while the game's code is still being compiled.</summary>
    protected virtual bool BeginsCold => false;

    /// <summary>An empty folder that is deleted afterwards.</summary>
    protected string DataPath { get; private set; } = "";

    private Figures Figures { get; set; } = null!;

    internal void Run(Figures figures)
    {
        Figures = figures;
        DataPath = Directory.CreateTempSubdirectory("arvenhold-bench-").FullName;
        var preparation = CodePreparation.Start();
        if (!BeginsCold)
            preparation.Wait();
        using (NeedsWorld ? StartWorld() : null)
            Run();
        Directory.Delete(DataPath, recursive: true);
    }

    protected abstract void Run();

    protected World StartWorld() =>
        new(new WorldOptions { DataFolder = DataPath, Assemblies = [.. GameWorld.Assemblies, GetType().Assembly], Seed = 1 });

    protected void Report(string what, double value, string unit) => Figures.Add($"{Name}: {what}", value, unit);

    /// <summary>Runs the work that often and reports its mean and worst time and what it allocates.</summary>
    protected void Measure(string what, int times, Action work)
    {
        double total = 0, worst = 0;
        long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++)
        {
            double taken = Milliseconds(work);
            total += taken;
            worst = Math.Max(worst, taken);
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;

        Report(times == 1 ? what : $"{what}, mean", total / times, "ms");
        if (times > 1)
            Report($"{what}, worst", worst, "ms");
        Report($"{what}, allocated", (double)bytes / times, "bytes");
    }

    protected static double Milliseconds(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>
    /// The time of the client's own part. On virtual time a frame also waits until the embedded server has done its work, and
    /// no player ever does.
    /// </summary>
    protected static double ClientMilliseconds(Action work)
    {
        _ = EmbeddedServer.Server;
        var (settings, waited) = (NetSettings.inst, new Stopwatch());
        var wait = settings.BeforeReading;
        settings.BeforeReading = client =>
        {
            waited.Start();
            wait?.Invoke(client);
            waited.Stop();
        };

        double taken = Milliseconds(work);
        settings.BeforeReading = wait;
        return taken - waited.Elapsed.TotalMilliseconds;
    }

    protected static double LiveMegabytes() => GC.GetTotalMemory(forceFullCollection: true) / 1048576.0;
}
