/*
 * Draws the navigation field as a flat map and shows how the path from Camp to Crystal changes as
 * obstacles appear. PathStep makes the change and then asks for a new path; its result comes to a
 * callback that replaces the old lines and dots. Obstacles and their discs are never taken away,
 * so later steps meet those of the earlier ones.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The battle field from above, its length across the screen, and the path that a unit would take over it.</summary>
public sealed class PathsPage : PlotPage
{
    private const float Zoom = 5;

    private static readonly Vector3 Camp = new(30, 0, -135), Crystal = new(-10, 0, 125);

    private SceneObject _map = null!;
    private PathSeeker _seeker = null!;
    private List<SceneObject> _shown = [];

    protected override void Build()
    {
        _map = Plot("", Vector2.Zero);
        var field = Instantiate("BuildOut/BattlePrefabs/AStarPath", null);
        Vector2 size = field.Get<NavigationField>()!.Size;
        // Width and height are swapped because the map lies on its side, in line with OnMap.
        _map.Rect!.SizeDelta = new Vector2(size.Y, size.X) * Zoom;
        _seeker = new SceneObject("Unit", field.Transform).Add<PathSeeker>();
        FindPath();

        PathStep("a prop appears", () => Cut(new Vector3(12, 0, -20), 18));
        PathStep("the end is inside a crystal", () => Cut(Crystal, 12));
        PathStep("a crowd stands in the way", () =>
        {
            for (int i = 0; i < 60; i++)
                Cut(new Vector3(Chance.Range(-75f, 80f), 0, Chance.Range(-110f, 85f)), Chance.Range(4f, 9f));
        });
        Step("somebody goes there and leaves a track", Walk);
        PathStep("the crystal is surrounded", () =>
        {
            // Ten obstacles stand on a circle of radius 18. Neighbours are about 11.1 apart, less
            // than the 12 that two radii of 6 cover, so the ring has no gap.
            for (float angle = 0; angle < 360; angle += 36)
                Cut(Crystal + Quaternion.Euler(new Vector3(0, angle, 0)).Rotate(Vector3.UnitZ) * 18, 6);
        });
    }

    /// <summary>
    /// Turns the field by a quarter: its Z runs to the right and its X downwards. Camp at (30, 0,
    /// -135) lands on (-675, -150), the crystal on (625, 50).
    /// </summary>
    private static Vector2 OnMap(Vector3 point) => new Vector2(point.Z, -point.X) * Zoom;

    /// <summary>
    /// Joined actions run in order, so the obstacle is in place before the path is asked for.
    /// </summary>
    private void PathStep(string name, Action change) => Step(name, change + FindPath);

    private void Cut(Vector3 position, float radius)
    {
        var cut = new SceneObject("Obstacle", _seeker.Transform.Parent).Add<NavigationCut>();
        cut.Transform.Position = position;
        cut.Radius = radius;
        // The disc has the size of the cut on the map: radius 18 gives a diameter of 180. It is
        // not kept in _shown, so a new path does not remove it.
        var disc = Dot(_map, OnMap(position), 2 * radius * Zoom);
        disc.Color = new Color(0.75f, 0.8f, 0.9f, 0.3f);
    }

    private void Walk()
    {
        var walker = new SceneObject("Walker", _seeker.Transform.Parent).Add<ArmyPathAI>();
        walker.speed = 80;
        walker.pickNextWaypointDist = 8;
        walker.slowdownDistance = 20;
        walker.Transform.Position = Camp;
        walker.TargetPosition = Crystal;
        // Ends on arrival or after 100 dots, about eight seconds, so a walker that never gets
        // there cannot hold up the page.
        for (int i = 0; i < 100 && !walker.TargetReached; i++)
        {
            Dot(_map, OnMap(walker.Transform.Position), 8).Color = Color.Green;
            Pilot.Wait(0.08);
        }
    }

    private void FindPath() => _seeker.FindPath(Camp, Crystal, path =>
    {
        // Removes the former path before _shown is replaced, as nothing else here holds its lines
        // and dots.
        _shown.ForEach(item => item.Destroy());
        var corners = path.Corners.Select(OnMap);
        _shown = [.. Lines(_map, corners), .. corners.Select(corner => Dot(_map, corner, 14).SceneObject)];
        // An error takes the place of the count, which would read "7 corners" for seven.
        _map.GetInChildren<Text>()!.Value = path.Error ?? $"{path.Corners.Count} corners";
    });
}
