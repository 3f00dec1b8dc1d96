using Arvenhold.Engine.Windowing;
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

/// <summary>
/// Under software OpenGL the picture costs far more than the game. With GALLIUM_NOOP=1 in the environment Mesa takes
/// every call and draws nothing, which leaves our own share.
/// </summary>
public sealed class CrowdBenchmark : Benchmark
{
    private const int Frames = 180;

    public override string Summary => "A frame of 60 animated units, 60 blood bars and 2,000 interface elements, off screen.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var world = StartWorld();
        using var window = new GameWindow(new WindowOptions { Size = new Resolution(1920, 1080), IsOffScreen = true });
        using (world)
        {
            new CrowdPage().Open(new Pilot());
            WarmUpAndMeasure("frame without drawing", world);

            window.DrawsUnseenFrames = true;
            bool isDriverIdle = Environment.GetEnvironmentVariable("GALLIUM_NOOP") != null;
            WarmUpAndMeasure(isDriverIdle ? "frame, own code" : "frame with its picture", world);
            Report("draw calls", Graphics.DrawCalls, "calls");
            Report("triangles", Graphics.Triangles, "triangles");
        }
    }

    private void WarmUpAndMeasure(string what, World world)
    {
        // Long enough for the runtime to compile the hot methods a second time.
        for (double spent = 0; spent < 2000;)
            spent += Milliseconds(() => world.RunFrames());
        Measure(what, Frames, () => world.RunFrames());
    }
}
