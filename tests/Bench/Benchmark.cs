using System.Diagnostics;
using Arvenhold.Engine.Windowing;
using Arvenhold.Game;
using Arvenhold.Game.Gallery;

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

    /// <param name="isHeadless">False lets loads be spread over frames, as a window does.</param>
    protected World StartWorld(bool isHeadless = true) => new(new WorldOptions
    {
        DataFolder = DataPath, Assemblies = [.. GameWorld.Assemblies, GetType().Assembly], Seed = 1, IsHeadless = isHeadless,
    });

    /// <summary>
    /// Plays the game from its start with a picture for each frame, as in a window that nobody sees: 1280 x 720 unless told.
    /// </summary>
    protected void PlayOffScreen(Action runFrame, Action<Pilot> play, Resolution? size = null)
    {
        var world = StartWorld(isHeadless: false);
        using var window = new GameWindow(new WindowOptions { Size = size ?? new Resolution(1280, 720), IsOffScreen = true });
        window.DrawsUnseenFrames = true;
        using (world)
        {
            Clock.LetDateFollowFrames();
            var pilot = new Pilot(runFrame);
            GameScene.Open(ZrLanguage.Language.en, pilot);
            play(pilot);
        }
    }

    protected void Report(string what, double value, string unit) => Figures.Add($"{Name}: {what}", value, unit);

    /// <summary>Runs the work that often and reports its mean and worst time and what it allocates.</summary>
    protected void Measure(string what, int times, Action work) => ReportCosts(what, times, () => CostOf(work));

    /// <summary>The same for the client's part of something that it does together with the embedded server.</summary>
    protected void MeasureClient(string what, int times, Action work) => ReportCosts(what, times, () => ClientCostOf(work));

    protected static double Milliseconds(Action work) => CostOf(work).Milliseconds;

    /// <summary>
    /// On virtual time a frame also waits until the embedded server has done its work, and no player ever does. That is left out.
    /// </summary>
    protected static Cost ClientCostOf(Action work)
    {
        var (settings, onServer) = (NetSettings.inst, default(Cost));
        var serve = settings.BeforeReading;
        Action<QvTcpClient> measured = client => onServer += CostOf(() => serve?.Invoke(client));
        settings.BeforeReading = measured;
        var whole = CostOf(work);
        if (settings.BeforeReading == measured)
            settings.BeforeReading = serve;
        return whole - onServer;
    }

    /// <summary>Runs a frame of virtual time, of no length while an answer is awaited, for a <see cref="Pilot"/>.</summary>
    /// <returns>The milliseconds of the client's part.</returns>
    protected static double RunClientFrame()
    {
        var world = World.Current;
        bool isHeld = world.IsHeld;
        if (isHeld)
            Thread.Sleep(1);
        return ClientCostOf(() => world.RunFrame(isHeld ? 0 : world.FrameLength)).Milliseconds;
    }

    /// <summary>The same at a window's pace, so that the other threads have as long between frames as they would there.</summary>
    protected static double RunPacedFrame()
    {
        double frame = RunClientFrame();
        Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, World.Current.FrameLength * 1000 - frame)));
        return frame;
    }

    protected static double LiveMegabytes() => GC.GetTotalMemory(forceFullCollection: true) / 1048576.0;

    private static Cost CostOf(Action work)
    {
        long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        work();
        return new(Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    private void ReportCosts(string what, int times, Func<Cost> run)
    {
        var (total, worst) = (default(Cost), 0.0);
        for (int i = 0; i < times; i++)
        {
            var cost = run();
            total += cost;
            worst = Math.Max(worst, cost.Milliseconds);
        }

        Report(times == 1 ? what : $"{what}, mean", total.Milliseconds / times, "ms");
        if (times > 1)
            Report($"{what}, worst", worst, "ms");
        Report($"{what}, allocated", (double)total.Bytes / times, "bytes");
    }

    /// <summary>What something takes of the main thread.</summary>
    protected readonly record struct Cost(double Milliseconds, long Bytes)
    {
        public static Cost operator +(Cost a, Cost b) => new(a.Milliseconds + b.Milliseconds, a.Bytes + b.Bytes);

        public static Cost operator -(Cost a, Cost b) => new(a.Milliseconds - b.Milliseconds, a.Bytes - b.Bytes);
    }
}
