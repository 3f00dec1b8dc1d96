/*
 * Measures drawn frames of the melee page at 1280 x 720: as graded, as a new unit appears, while
 * the camera moves, and with shadows and smooth edges. MeasureFrames times a steady state and
 * MeasureNewcomer a single event. The steps share one world, so each inherits what the earlier
 * ones changed, and the lighting comes last because nothing sets it back.
 */
using Arvenhold.Engine.Windowing;
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

/// <summary>Meant for software OpenGL. To see a smaller machine, start it under <c>taskset -c 0,1</c>.</summary>
public sealed class FieldBenchmark : Benchmark
{
    private const int Frames = 300;

    public override string Summary =>
        "A frame of 60 fighting units at 1280 x 720, as graded and with all finery; a card's first unit.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var world = StartWorld();
        using var window = new GameWindow(new WindowOptions { Size = new Resolution(1280, 720) });
        using (world)
        {
            new MeleePage().Open(new Pilot());
            window.DrawsUnseenFrames = true;
            MeasureFrames("frame as graded", world);
            // The counts are read before the newcomer and the shadows change the scene, so they
            // belong to the frames as graded.
            Report("triangles", Graphics.Triangles, "triangles");
            Report("draw calls", Graphics.DrawCalls, "calls");
            MeasureNewcomer(world);
            MeasureFrames("frame while the camera moves", world, Sway);

            Lighting.Current.Samples = 2;
            SceneObject.FindFirst<Light>()!.CastsShadows = true;
            MeasureFrames("frame with shadows and smooth edges", world);
        }
    }

    /// <summary>
    /// Shifts the camera's parent to and fro: frame 7 puts it at 0.1 and frame 8 at 0. Setting the
    /// position outright keeps it from drifting, however many frames run.
    /// </summary>
    private static void Sway() =>
        SceneObject.FindFirst<FreeGameCamera>()!.Transform.Parent!.Position = new Vector3(0, 0, Clock.Frame % 2 * 0.1f);

    private void MeasureNewcomer(World world)
    {
        double longest = 0;
        // Keeps the longest of the frames that the pilot runs during Put and the half second after
        // it.
        var timed = new Pilot(() => longest = Math.Max(longest, Milliseconds(() => world.RunFrames())));
        Sparring.Put(Sparring.Us, MeleePage.Reserve, new Vector3(0, 0, 60), timed);
        timed.Wait(0.5);
        Report("longest frame as a card's first unit appears", longest, "ms");
    }

    private void MeasureFrames(string what, World world, Action? beforeEach = null)
    {
        // As many frames again run untimed, so that what a new setting costs only once stays out
        // of the mean.
        world.RunFrames(Frames);
        var before = Environment.CpuUsage.TotalTime;
        Measure(what, Frames, () =>
        {
            // Runs before the frame, so that its change is in the picture, and its own small cost
            // is timed as well.
            beforeEach?.Invoke();
            world.RunFrames();
        });
        // Two threads busy for 10 ms each make 20 ms here, though the frame itself may last only
        // 10.
        Report($"{what}, all threads together", (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames, "ms");
    }
}
