/*
 * Times frames full of movement, then the search for paths on a field with obstacles.
 * MeasureFrames puts its items under one root, lets them run for 600 frames, times 600 more and
 * destroys the root, so that the next measurement starts without them.
 */
namespace Arvenhold.Bench;

public sealed class MotionBenchmark : Benchmark
{
    private const int Units = 60;
    private const int Limbs = 16;

    public override string Summary => "A frame of 1,000 tweens, one of 60 animated units, and a path through a crowd of 60.";

    protected override void Run()
    {
        MeasureFrames("1,000 tweens", 1000, item => item.Transform.TweenScale(2, 1).WithLoops(Tween.Endless));
        MeasureFrames($"{Units} units of {Limbs} limbs", Units, Animate);
        MeasurePaths();
    }

    private void MeasureFrames(string what, int count, Action<SceneObject> setUp)
    {
        var root = new SceneObject(what);
        for (int i = 0; i < count; i++)
            setUp(new SceneObject("Item", root.Transform));

        World.Current.RunFrames(600);
        Measure(what, 600, () => World.Current.RunFrames());
        root.DestroyNow();
    }

    private static void Animate(SceneObject unit)
    {
        // Nothing is created here yet: the objects come into being as the next line goes through
        // the sequence. Going through it a second time would make 16 more limbs.
        var limbs = Enumerable.Range(0, Limbs).Select(i => new SceneObject($"Limb{i}", unit.Transform));
        // Each limb turns to 40 degrees at 0.5 and back to 0 at 1, so the loop closes without a
        // jump.
        string tracks = string.Concat(limbs.Select(limb => $"rotation {limb.Name}\n0 0,0,0\n0.5 40,0,0\n1 0,0,0\n"));
        unit.Add<Animator>().Clips = [ClipText.Parse("move", "loop\n" + tracks)];
    }

    private void MeasurePaths()
    {
        new SceneObject("Field").Add<NavigationField>();
        for (int i = 0; i < Units; i++)
        {
            var cut = new SceneObject("Unit").Add<NavigationCut>();
            cut.Transform.Position = Anywhere();
            cut.Radius = 6;
        }

        var seeker = new SceneObject("Seeker").Add<PathSeeker>();
        // The search and one frame are timed together, since the answer arrives through a
        // callback; the path itself is not used.
        void FindOne()
        {
            seeker.FindPath(Anywhere(), Anywhere(), _ => { });
            World.Current.RunFrames();
        }

        for (int i = 0; i < 500; i++)
            FindOne();
        Measure("path", 500, FindOne);
    }

    /// <summary>
    /// A random point on the ground in a square of 160 by 160 around the origin.
    /// </summary>
    private static Vector3 Anywhere() => new(Chance.Range(-80f, 80f), 0, Chance.Range(-80f, 80f));
}
