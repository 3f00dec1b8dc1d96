/*
 * Sends a footman over the board to a point picked on the screen, makes him go around a tower, and
 * lets a card fly from him to the hand. WalkTo turns the screen point into a goal, FindWay asks
 * for a path to it, and Follow draws that path and walks it. The walker, the route line and the
 * goal are shared, so a new path can start from wherever he stands.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>From the screen to the field and back: a ray, a path around a prop that appears, a card flying to the hand.</summary>
public sealed class FieldPage : BoardPage
{
    private const float WalkingSpeed = 40;

    private Transform _walker = null!;
    private LineRenderer _route = null!;
    private Vector3 _goal;

    protected override void Furnish()
    {
        _walker = Place("footman", -105, -10).Transform;
        // FindWay gets this component from the walker, so it must be there before the first step.
        _walker.SceneObject.Add<PathSeeker>();
        _route = new SceneObject("Route", Board).Add<LineRenderer>();
        _route.IsFlat = true;
        _route.Width = 3;
        _route.Color = Theme.Color("lantern");

        Step("point at the field", () => WalkTo(new Vector2(1550, 620)));
        Step("a prop appears", () =>
        {
            var spot = Vector3.Lerp(_walker.Position, _goal, 0.5f);
            Place("watchtower", spot.X, spot.Z - 3, "other");
            // The cut lies on the same spot as the tower and must be in place before FindWay, or
            // the new path would lead straight through.
            var cut = new SceneObject("Cut", Board).Add<NavigationCut>();
            cut.Transform.Position = spot - 3 * Vector3.UnitZ;
            cut.Radius = 22;
            FindWay();
        });
        Step("a card flies to the hand", FlyCard);
    }

    private void WalkTo(Vector2 screenPoint)
    {
        // A ray that hits nothing leaves the old goal and the present walk as they are.
        if (!Physics.Raycast(BoardCamera.ScreenPointToRay(screenPoint), out var hit))
            return;
        _goal = hit.Point;
        FindWay();
    }

    private void FindWay() =>
        _walker.SceneObject.Get<PathSeeker>()!.FindPath(_walker.Position, _goal, path => Follow(path.Corners));

    private void Follow(IReadOnlyList<Vector3> corners)
    {
        // Raised a little, so the line does not lie in the ground.
        _route.Points = [.. corners.Select(corner => corner with { Y = 0.2f })];
        // Ends a walk still under way, or two chains would pull at the walker at once.
        _walker.KillTweens();
        Loop(_walker.SceneObject, "move");
        var walk = Tween.Chain();
        // Pairs each corner with the next: three corners make two legs, and a single one makes
        // none.
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
        {
            walk.AppendCallback(() => _walker.Rotation = Quaternion.LookRotation(to - from));
            // Time is distance over speed, so the pace is even: a leg of 80 takes 2 seconds.
            walk.Append(_walker.TweenPosition(to, Vector3.Distance(from, to) / WalkingSpeed).WithEase(Ease.Linear));
        }
        // With the walker as its target, the whole chain is reached by the KillTweens above.
        walk.WithTarget(_walker).OnComplete(() => Loop(_walker.SceneObject, "idle"));
    }

    private void FlyCard()
    {
        // The hand lies on the stage and the card on the board, so the point goes through the
        // screen: the stage's camera gives it there, and the board's camera turns it back into a
        // place in the world.
        var inHand = Canvas.CameraOf(Stage.SceneObject)!.WorldToScreen(Stage.PointToWorld(new Vector3(0, -340, 0)));
        var card = Instantiate("Gallery/Drawing/FlyingCard", Board).Transform;
        card.Position = _walker.Position + 12 * Vector3.UnitY;
        card.Rotation = BoardCamera.Transform.Rotation;
        card.TweenPosition(BoardCamera.ScreenToWorld(inHand), 0.5f);
    }
}
