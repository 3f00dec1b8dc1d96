/*
 * Opens the lobby in an off-screen window, lets it settle for 180 frames and times the next 180.
 * The inner using block ends the world before the window is disposed.
 */
using Arvenhold.Engine.Windowing;
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

/// <summary>Under software OpenGL nearly all of the time goes into filling pixels, as it does on a weak graphics card.</summary>
public sealed class LobbyFrameBenchmark : Benchmark
{
    private const int Frames = 180;

    public override string Name => "lobby-frame";

    public override string Summary => "A frame of the resting lobby with its picture, off screen at 1280 x 720.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var world = StartWorld();
        using var window = new GameWindow(new WindowOptions { Size = new Resolution(1280, 720), IsOffScreen = true });
        using (world)
        {
            new LobbyPage().Open(new Pilot());
            window.DrawsUnseenFrames = true;
            world.RunFrames(Frames);

            // Processor time of the whole process, so threads that work side by side add up: three
            // busy for 10 ms each make 30 ms, and the figure can exceed the frame time.
            var before = Environment.CpuUsage.TotalTime;
            Measure("frame", Frames, () => world.RunFrames());
            Report("frame, all threads together", (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames, "ms");
            Report("draw calls", Graphics.DrawCalls, "calls");
        }
    }
}
