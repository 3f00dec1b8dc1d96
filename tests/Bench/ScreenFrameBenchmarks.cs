/*
 * Measures frames that are really drawn in a window of 1280 x 720. The abstract class holds the
 * whole procedure, and each subclass supplies a name and the delegate that opens its page. A world
 * is started first, then the window, and the page is opened only when both exist.
 */
using Arvenhold.Engine.Windowing;
using Arvenhold.Game.Gallery;
using Arvenhold.Game.Gallery.Pages;

namespace Arvenhold.Bench;

/// <summary>Under software OpenGL nearly all of the time goes into filling pixels, as it does on a weak graphics card.</summary>
public abstract class ScreenFrameBenchmark(Action<Pilot> open) : Benchmark
{
    private const int Frames = 180;

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var world = StartWorld();
        // Declared outside the world's block, so the world is disposed first, while the window
        // still exists.
        using var window = new GameWindow(new WindowOptions { Size = new Resolution(1280, 720) });
        using (world)
        {
            open(new Pilot());
            window.DrawsUnseenFrames = true;
            // As many untimed frames as timed ones let the page settle first.
            world.RunFrames(Frames);

            var before = Environment.CpuUsage.TotalTime;
            Measure("frame", Frames, () => world.RunFrames());
            // Processor time adds up over the threads of the process, so it can exceed the time
            // that passed: 1800 ms over 180 frames is 10 ms a frame, even if each took only 4.
            Report("frame, all threads together", (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames, "ms");
            Report("draw calls", Graphics.DrawCalls, "calls");
        }
    }
}

/// <summary>
/// The page object is made along with the benchmark, even when Program only lists names; Open runs
/// only within Run.
/// </summary>
public sealed class LobbyFrameBenchmark() : ScreenFrameBenchmark(new LobbyPage().Open)
{
    public override string Name => "lobby-frame";

    public override string Summary => "A frame of the resting lobby with its picture, in a window of 1280 x 720.";
}

public sealed class DraftFrameBenchmark() : ScreenFrameBenchmark(new DraftPage().Open)
{
    public override string Name => "draft-frame";

    public override string Summary => "A frame of the draft's hub with its crystal's camera, in a window of 1280 x 720.";
}

public sealed class HallRoomFrameBenchmark() : ScreenFrameBenchmark(new HallRoomPage().Open)
{
    public override string Name => "room-frame";

    public override string Summary => "A frame of a room in the Hall of Legends, in a window of 1280 x 720.";
}

public sealed class EditorFrameBenchmark() : ScreenFrameBenchmark(new DeckEditorPage().Open)
{
    public override string Name => "editor-frame";

    public override string Summary => "A frame of the deck editor, in a window of 1280 x 720.";
}

/// <summary>
/// Opens the map through MapBenchmark, so a change there alters this figure too.
/// </summary>
public sealed class MapFrameBenchmark() : ScreenFrameBenchmark(pilot => MapBenchmark.OpenMaps(pilot))
{
    public override string Name => "map-frame";

    public override string Summary => "A frame of the story's local map, in a window of 1280 x 720.";
}
