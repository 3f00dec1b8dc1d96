/*
 * Checks path finding on the field that the constructor loads, with NavigationCut circles and one
 * box as obstacles. Find asks the seeker, runs the frame in which the answer comes and returns the
 * corners, start and end included. Cut places an obstacle, Ring gives places for a circle of them,
 * and LengthOf and AssertClear judge the path. South and North are 200 apart, the length of a
 * straight path between them.
 */
namespace Arvenhold.Tests;

public class PathSearchTests : WorldTest
{
    private static readonly Vector3 South = new(0, 0, -100), North = new(0, 0, 100);

    private readonly SceneObject _field;
    private readonly PathSeeker _seeker;

    public PathSearchTests()
    {
        _field = Assets.Load<Template>("BuildOut/BattlePrefabs/AStarPath")!.Instantiate(null);
        _seeker = new SceneObject("Unit").Add<PathSeeker>();
    }

    [Fact]
    public void A_path_bends_around_a_prop_only_while_it_stands()
    {
        Assert.Equal([South, North], Find(South, North));

        // The prop stands 1 off the line, so the shorter way passes at x = -9 and is about 200.8
        // long.
        var prop = Cut(new(1, 0, 0), 10);
        var around = Find(South, North);
        AssertClear(around, [prop]);
        Assert.Equal((South, North), (around[0], around[^1]));
        Assert.InRange(LengthOf(around), 200.1, 202);

        prop.Enabled = false;
        Assert.Equal([South, North], Find(South, North));
    }

    [Fact]
    public void The_answer_comes_once_in_a_later_frame_unless_cancelled_or_destroyed()
    {
        var answers = new List<string>();
        var cancelled = new SceneObject("Cancelled").Add<PathSeeker>();
        var destroyed = new SceneObject("Destroyed").Add<PathSeeker>();
        cancelled.FindPath(South, North, _ => answers.Add("cancelled"));
        destroyed.FindPath(South, North, _ => answers.Add("destroyed"));
        // The second search starts inside the first answer, in frame 1, so its own answer comes in
        // frame 2.
        _seeker.FindPath(South, North, _ => _seeker.FindPath(North, South, _ => answers.Add($"frame {Clock.Frame}")));

        cancelled.Cancel();
        destroyed.SceneObject.DestroyNow();
        World.RunFrames(5);

        Assert.Equal(["frame 2"], answers);
    }

    [Fact]
    public void Without_a_field_the_answer_is_an_error()
    {
        _field.DestroyNow();
        PathResult? result = null;

        _seeker.FindPath(South, North, answer => result = answer);
        World.RunFrames();

        Assert.NotNull(result!.Error);
    }

    [Fact]
    public void An_end_in_the_middle_of_a_crystal_moves_to_the_near_side()
    {
        Cut(North, 10);

        var path = Find(South, North);

        Assert.Equal(2, path.Count);
        Assert.True(Vector3.Distance(new(0, 0, 90), path[1]) < 0.1f, path[1].ToString());
    }

    [Fact]
    public void A_unit_leaves_cuts_that_cover_it_and_ignores_its_own()
    {
        // The seeker's own cut reaches 50 around the start and counts for nothing. The next one
        // covers the start from behind, so the straight way out stays open.
        _seeker.SceneObject.Add<NavigationCut>().Radius = 50;
        Cut(South - Vector3.UnitZ, 5);
        Assert.Equal([South, North], Find(South, North));

        // These two also cover the start, 2.8 away with a radius of 5, but lie ahead of it, so the
        // path may bend; just its end is checked.
        Cut(South + new Vector3(2, 0, 2), 5);
        Cut(South + new Vector3(-2, 0, 2), 5);
        Assert.Equal(North, Find(South, North)[^1]);
    }

    /// <summary>There it stands in the room that it keeps from the building, but not in the building.</summary>
    [Fact]
    public void Whoever_sets_out_beside_a_building_goes_round_it_though_the_end_is_out_of_reach()
    {
        _seeker.Clearance = 4;
        // The start is 12 away: outside the radius of 9, but inside the 13 that the clearance
        // makes of it. The ring around the end is closed and reaches out to 20 + 7 + 4 = 31.
        var building = Cut(South + new Vector3(0, 0, 12), 9);
        foreach (var place in Ring(Vector3.Zero, 20, 12))
            Cut(place, 7);

        var path = Find(South, Vector3.Zero);

        AssertClear(path, [building]);
        Assert.InRange(path[^1].Length(), 20, 33);
    }

    [Fact]
    public void Whoever_is_wedged_in_by_figures_gets_out_between_them()
    {
        _seeker.Clearance = 4;
        // Six figures, 8 apart with a radius of 5, overlap to a closed ring. GivesWay marks them
        // as figures that the unit may squeeze between.
        foreach (var place in Ring(Vector3.Zero, 8, 6))
            Cut(place, 5).GivesWay = true;

        Assert.Equal(North, Find(Vector3.Zero, North)[^1]);
    }

    [Fact]
    public void A_wall_is_passed_at_its_gap_and_never_outside_the_field()
    {
        // The wall spans x from -95 to 55. Its west end is nearer to x = -80, but the way round it
        // would leave the field, so both corners lie at 55.
        Cut(new(-20, 0, 0), 0).Size = new(150, 10);

        var path = Find(South with { X = -80 }, North with { X = -80 });

        Assert.Equal(4, path.Count);
        Assert.All([path[1], path[2]], corner => Assert.Equal(55, corner.X, 0.1f));
    }

    [Fact]
    public void An_enclosed_end_is_approached_as_far_as_one_can()
    {
        // Neighbours are about 10.4 apart with a radius of 7, so no gap is left. The outer edge
        // lies at 27, about 73 from the start.
        NavigationCut[] ring = [.. Ring(Vector3.Zero, 20, 12).Select(place => Cut(place, 7))];

        var path = Find(South, Vector3.Zero);

        AssertClear(path, ring);
        Assert.InRange(path[^1].Length(), 20, 29);
        Assert.True(LengthOf(path) < 90);
    }

    [Fact]
    public void Paths_through_a_crowd_arrive_and_touch_nobody()
    {
        for (int round = 0; round < 30; round++)
        {
            var places = Enumerable.Range(0, 60).Select(_ => new Vector3(Chance.Range(-80f, 80f), 0, Chance.Range(-80f, 80f)));
            // The places are drawn lazily, so they are run through once, into the array. Centres
            // stay within 80, so a radius of up to 9 cannot cover the ends at 100.
            NavigationCut[] crowd = [.. places.Select(place => Cut(place, Chance.Range(3f, 9f)))];

            var path = Find(South, North);

            AssertClear(path, crowd);
            Assert.Equal(North, path[^1]);
            Assert.InRange(LengthOf(path), 200, 240);
            // Otherwise the obstacles of all rounds would pile up.
            Array.ForEach(crowd, cut => cut.SceneObject.DestroyNow());
        }
    }

    private IReadOnlyList<Vector3> Find(Vector3 start, Vector3 end)
    {
        PathResult? result = null;
        _seeker.FindPath(start, end, answer => result = answer);
        // The answer must not come within the call itself.
        Assert.Null(result);
        World.RunFrames();
        Assert.Null(result!.Error);
        return result.Corners;
    }

    private static IEnumerable<Vector3> Ring(Vector3 center, float radius, int places) =>
        Enumerable.Range(0, places).Select(i => i * MathF.Tau / places)
            .Select(angle => center + radius * new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)));

    private static NavigationCut Cut(Vector3 position, float radius)
    {
        var cut = new SceneObject("Prop").Add<NavigationCut>();
        cut.Transform.Position = position;
        cut.Radius = radius;
        return cut;
    }

    private static double LengthOf(IReadOnlyList<Vector3> path) => path.Zip(path.Skip(1), Vector3.Distance).Sum();

    private static void AssertClear(IReadOnlyList<Vector3> path, NavigationCut[] cuts)
    {
        // Each leg is tested at 101 points, both ends included, and 0.05 allows for rounding. Cuts
        // are taken as circles, so a Size is not looked at.
        var steps = path.Zip(path.Skip(1))
            .SelectMany(leg => Enumerable.Range(0, 101).Select(i => Vector3.Lerp(leg.First, leg.Second, i / 100f)));
        Assert.DoesNotContain(
            steps, step => cuts.Any(cut => Vector3.Distance(step, cut.Transform.Position) < cut.Radius - 0.05f));
    }
}
