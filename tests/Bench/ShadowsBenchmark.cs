/*
 * Times the merging of moving shadows, then finds their draw calls by comparing a frame with them
 * and one without. Drawing of unseen frames is turned on only after the timing, so the merge is
 * measured without it.
 */
using Arvenhold.Engine.Windowing;
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class ShadowsBenchmark : Benchmark
{
    public override string Summary => "200 merged shadows that all move: what a merge costs, and their draw calls.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var world = StartWorld();
        using var window = new GameWindow(new WindowOptions { Size = new Resolution(1280, 720), IsOffScreen = true });
        using (world)
        {
            new MergedShadowsPage().Open(new Pilot());
            world.RunFrames(3000);

            // The mesh is merged in every second frame.
            Measure("two frames with one merge", 300, () => world.RunFrames(2));

            window.DrawsUnseenFrames = true;
            world.RunFrames();
            int withShadows = Graphics.DrawCalls;
            Client.UI.ZrMeshCombineManager.instance.SceneObject.Active = false;
            world.RunFrames();
            // With 120 calls before and 118 after the manager is switched off, the shadows account
            // for 2.
            Report("draw calls", withShadows - Graphics.DrawCalls, "calls");
        }
    }
}
