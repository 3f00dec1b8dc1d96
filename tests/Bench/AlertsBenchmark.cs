/*
 * Measures three costs of the interface in one world: the render textures alive after the first
 * and the hundredth alert, a blur of the screen with and without its pixels read back, and frames
 * in which fifty animations play. Run opens an off-screen window and the game scene, then takes
 * the three in turn on that same scene. The animations come last, since nothing removes their
 * elements from the panel and they would weigh on whatever is measured after them.
 */
using Arvenhold.Engine.Windowing;
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class AlertsBenchmark : Benchmark
{
    public override string Summary => "Textures left by 100 alerts, one blur of the screen, and a frame of 50 animations.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var world = StartWorld();
        using var window = new GameWindow(new WindowOptions { Size = new Resolution(1920, 1080), IsOffScreen = true });
        // This inner block ends the world before the window is disposed, although the world was
        // created first.
        using (world)
        {
            var app = GameScene.Open();
            CountTextures(world);
            MeasureBlur(app.defaultCamera.SceneObject.Get<GrabBlurTexture>()!);
            MeasureAnimations(world, app.defaultPanel);
        }
    }

    private void CountTextures(World world)
    {
        for (int shown = 1; shown <= 100; shown++)
        {
            AlertManager.Show("A message");
            world.RunFrames();
            AlertBox.GetInstance()!.Hide();
            // Only the growth between the two figures tells of a leak, as the first already holds
            // what the scene itself keeps.
            if (shown is 1 or 100)
                Report($"render textures after alert {shown}", RenderTexture.LiveCount, "textures");
        }
    }

    // The game reads nothing back. The second figure does, to make the graphics card finish.
    private void MeasureBlur(GrabBlurTexture grabber)
    {
        Measure("blur, issued", 30, () => grabber.GrabImmediately().Destroy());
        Measure("blur, finished and read back", 30, () =>
        {
            var picture = grabber.GrabImmediately();
            picture.GetPixels();
            picture.Destroy();
        });
    }

    private void MeasureAnimations(World world, SceneObject panel)
    {
        AnimationType[] endless =
            [AnimationType.Shake, AnimationType.Jump, AnimationType.BreathScale, AnimationType.Floating, AnimationType.Flash];
        for (int i = 0; i < 50; i++)
        {
            var animation = new SceneObject("Element", panel.Transform).Add<Image>().SceneObject.Add<ZrUIAnimation>();
            // The five types take turns, so fifty elements hold ten of each; element 7 gets 7 % 5
            // = 2, the BreathScale.
            animation.ChoseAnimationType = endless[i % endless.Length];
            animation.PlayAnimation();
        }

        world.RunFrames(600);
        Measure("frame of 50 animations", 600, () => world.RunFrames());
    }
}
