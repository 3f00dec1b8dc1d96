using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

// The motions that end and call back.
public sealed partial class ZrUIAnimation
{
    private Tween PopInAnimation()
    {
        Transform.LocalScale = Vector3.Zero;
        return SetNormalSequnce(Transform.TweenScale(1, AnimationDuration));
    }

    private Tween MoveAnimation()
    {
        var end = IsSnapping
            ? Transform.Parent?.PointToWorld(TargetValue) ?? TargetValue
            : Transform.Position + ToWorld(TargetValue);
        return SetNormalSequnce(Transform.TweenPosition(end, AnimationDuration));
    }

    private Tween RotateAnimation() => SetNormalSequnce(
        Transform.TweenRotation(IsSnapping ? TargetValue : Transform.LocalEulerAngles + TargetValue, AnimationDuration));

    private Tween MoveIn(Vector3 side) => IsWordSpace ? MoveInByWorldSpace(WayOut(side)) : MoveInByLocalSpace(WayOut(side));

    private Tween MoveInByWorldSpace(Vector3 offset)
    {
        var home = Transform.Position;
        Transform.Position += ToWorld(offset);
        return SetNormalSequnce(Transform.TweenPosition(home, AnimationDuration));
    }

    private Tween MoveInByLocalSpace(Vector3 offset)
    {
        var home = Transform.LocalPosition;
        Transform.LocalPosition += offset;
        return SetNormalSequnce(Transform.TweenLocalPosition(home, AnimationDuration));
    }

    private Tween MoveOut(Vector3 side) =>
        Once(Transform.TweenPosition(Transform.Position + ToWorld(WayOut(side)), AnimationDuration));

    /// <summary>From the element's place to where it is out of the way on that side, in its own axes.</summary>
    private Vector3 WayOut(Vector3 side)
    {
        var size = new Vector3(SizeWithDescendants(), 0);
        return side * ((side * size).Length() + CalculateDisToScreenBoundry(side, size));
    }

    /// <summary>From the middle of the element's edge on that side to the middle of the screen's.</summary>
    private float CalculateDisToScreenBoundry(Vector3 side, Vector3 size)
    {
        if (!IsOutOfScreen || ZrBaseApp.inst is not { } app)
            return 0;

        var ownEdge = app.defaultPanel.Transform.PointToLocal(Transform.Position) + side * size / 2;
        return Vector3.Distance(side * new Vector3(app.canvasSize, 0) / 2, ownEdge);
    }

    private Vector2 SizeWithDescendants()
    {
        var areas = SceneObject.GetAllInChildren<UIRect>().Select(rect => rect.BoundsIn(Transform)).ToList();
        return areas.Count == 0
            ? Vector2.Zero
            : areas.Select(area => area.Max).Aggregate(Vector2.Max) - areas.Select(area => area.Min).Aggregate(Vector2.Min);
    }

    private Vector3 ToWorld(Vector3 offset) => Vector3.TransformNormal(offset, Transform.LocalToWorld);

    private Tween SetNormalSequnce(Tween tween) => Once(tween).WithDelay(Delay);

    private Tween Once(Tween tween) => SetEaseOrCurve(tween).OnComplete(_fnishCallBack);
}
