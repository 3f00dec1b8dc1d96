/*
 * Measures a frame of the melee page's fight at 1920 x 1080 in an unseen window: without drawing,
 * with its picture, and while a unit from the reserve joins. The steps share one world and keep
 * their order, since drawing stays on once DrawsUnseenFrames is set. The newcomer comes last, so
 * the earlier figures and counts are taken without it.
 */
using Arvenhold.Engine.Windowing;
using Arvenhold.Game.Gallery;
using BattleLogic;

namespace Arvenhold.Bench;

/// <summary>With GALLIUM_NOOP=1 in the environment Mesa draws nothing, which leaves our own share.</summary>
public sealed class BattleFrameBenchmark : Benchmark
{
    private const int Frames = 180;

    public override string Name => "battle-frame";

    public override string Summary =>
        "A frame of 60 fighting units with its picture, off screen at 1920 x 1080; a new card's first frame.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var world = StartWorld();
        using var window = new GameWindow(new WindowOptions { Size = new Resolution(1920, 1080), IsOffScreen = true });
        using (world)
        {
            var pilot = new Pilot();
            new MeleePage().Open(pilot);
            Measure("frame without drawing", Frames, () => world.RunFrames());

            window.DrawsUnseenFrames = true;
            string frame = Environment.GetEnvironmentVariable("GALLIUM_NOOP") != null ? "own code" : "with its picture";
            // Two seconds of frames go by unreported, so that what the first pictures cost stays
            // out of the mean.
            for (double spent = 0; spent < 2000;)
                spent += Milliseconds(() => world.RunFrames());
            // CpuUsage covers the whole process, so the figure can exceed a frame's mean time when
            // several threads work at once.
            var before = Environment.CpuUsage.TotalTime;
            Measure($"frame, {frame}", Frames, () => world.RunFrames());
            Report($"frame, {frame}, all threads together", (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames,
                "ms");
            Report("draw calls", Graphics.DrawCalls, "calls");
            Report("triangles", Graphics.Triangles, "triangles");

            double longest = 0;
            // The pilot runs its frames through this action, so the frames needed by Put and Wait
            // are timed and the longest is kept.
            var timed = new Pilot(() => longest = Math.Max(longest, Milliseconds(() => world.RunFrames())));
            Sparring.Put(Sparring.Us, MeleePage.Reserve, new Vector3(0, 0, 60), timed);
            timed.Wait(0.5);
            Report($"longest frame as a new card's unit appears, {frame}", longest, "ms");
        }
    }
}
