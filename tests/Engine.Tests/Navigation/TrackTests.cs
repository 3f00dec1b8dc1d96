/*
 * Sends walkers along paths found by PathSeeker and checks that they keep apart and arrive. The
 * constructor instantiates the path-finding prefab before a test creates a walker. A Walker asks
 * for its path once, in its constructor, and a callback stores the corners. The tests then
 * alternate one world frame with one Walk step of 0.02 seconds, so path answers and movement
 * advance together.
 */
namespace Arvenhold.Tests;

public class TrackTests : WorldTest
{
    private const float Radius = 6, Speed = 14;

    public TrackTests() => Assets.Load<Template>("BuildOut/BattlePrefabs/AStarPath")!.Instantiate(null);

    [Theory]
    [InlineData("those who meet", new[] { 0, -60, 0, 60 }, new[] { 0, 60, 0, -60 })]
    [InlineData("a file that breaks up", new[] { 0, -60, 0, 60 }, new[] { 1, -62, 0, 60 }, new[] { -1, -58, 0, 60 })]
    [InlineData("ways that cross", new[] { -40, 0, 40, 0 }, new[] { 0, -40, 0, 40 })]
    public void Walkers_leave_each_other_room_and_get_where_they_want_to(string what, params int[][] ways)
    {
        var walkers = ways.Select(way => new Walker(new(way[0], 0, way[1]), new(way[2], 0, way[3]))).ToList();
        float nearest = float.PositiveInfinity;

        for (int second = 0; second < 12; second++)
        {
            for (int step = 0; step < 50; step++)
            {
                World.RunFrames();
                walkers.ForEach(walker => walker.Walk(0.02f));
                // Walkers in a file start about 2.2 apart and share a goal, so only seconds 3 to 6
                // count. By then they have covered 42 to 98 of their 120 units.
                if (second is > 2 and < 7)
                    nearest = Math.Min(nearest, walkers.Min(one => walkers.Min(one.DistanceTo)));
            }
        }

        Assert.True(nearest > Radius * 2 * 0.8f, $"{what}: {nearest}");
        Assert.All(walkers, walker => Assert.True(walker.IsThere, $"{what}: {walker.Place}"));
    }

    [Fact]
    public void A_way_ends_where_its_walker_stands_and_is_not_kept_from_whom_it_walks_up_to()
    {
        var target = new Walker(new(0, 0, 30), new(0, 0, 30));
        // The hunter's goal lies 6 short of the target's centre, inside the target's own radius,
        // and must still be reachable.
        var hunter = new Walker(new(0, 0, 0), new(0, 0, 30 - Radius));

        for (int i = 0; i < 200; i++)
        {
            World.RunFrames();
            hunter.Walk(0.02f);
            target.Walk(0.02f);
        }

        Assert.Equal((new Vector3(0, 0, 30), true, 0), (target.Place, hunter.IsThere, hunter.Turns));
    }

    private sealed class Walker
    {
        private readonly PathSeeker _seeker = new SceneObject("Unit").Add<PathSeeker>();
        private readonly Vector3 _goal;
        private IReadOnlyList<Vector3> _corners = [];
        private int _next = 1;

        public Walker(Vector3 from, Vector3 goal)
        {
            _goal = goal;
            _seeker.Transform.Position = from;
            _seeker.Radius = Radius;
            _seeker.Speed = Speed;
            _seeker.FindPath(from, goal, path => _corners = path.Corners);
        }

        public Vector3 Place => _seeker.Transform.Position;

        public bool IsThere => Vector3.Distance(Place, _goal) < 0.1f;

        /// <summary>
        /// Start and goal both lie on X = 0, so a corner off that line is a detour.
        /// </summary>
        public int Turns => _corners.Count(corner => corner.X != 0);

        public void Walk(float seconds)
        {
            // Covers both a path that has not arrived yet, when the list is empty, and one walked
            // to its end.
            if (_next >= _corners.Count)
                return;
            _seeker.Transform.Position = Place.MovedTowards(_corners[_next], Speed * seconds);
            // Corner 0 is the start, so walking begins at 1. The exact comparison relies on a step
            // ending on the corner itself when it is within reach.
            if (Place == _corners[_next])
                _next++;
        }

        public float DistanceTo(Walker other) =>
            ReferenceEquals(other, this) ? float.PositiveInfinity : Vector3.Distance(Place, other.Place);
    }
}
