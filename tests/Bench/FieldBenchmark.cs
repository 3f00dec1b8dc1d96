using Arvenhold.Engine.Windowing;
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

/// <summary>Meant for software OpenGL. To see a smaller machine, start it under <c>taskset -c 0,1</c>.</summary>
public sealed class FieldBenchmark : Benchmark
{
    private const int Frames = 300;

    public override string Summary => "A frame of 60 fighting units at 1280 x 720: as this device is graded, and with all finery.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var world = StartWorld();
        using var window = new GameWindow(new WindowOptions { Size = new Resolution(1280, 720), IsOffScreen = true });
        using (world)
        {
            new MeleePage().Open(new Pilot());
            window.DrawsUnseenFrames = true;
            MeasureFrames("frame as graded", world);
            Report("triangles", Graphics.Triangles, "triangles");

            (Lighting.Current.Samples, SceneObject.FindFirst<Light>()!.CastsShadows) = (2, true);
            MeasureFrames("frame with shadows and smooth edges", world);
        }
    }

    private void MeasureFrames(string what, World world)
    {
        world.RunFrames(Frames);
        var before = Environment.CpuUsage.TotalTime;
        Measure(what, Frames, () => world.RunFrames());
        Report($"{what}, all threads together", (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames, "ms");
    }
}
