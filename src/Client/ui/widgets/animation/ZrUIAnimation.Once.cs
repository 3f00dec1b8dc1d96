/*
 * Builds the tweens that run to an end and then report it. Each passes through Once for its ease
 * and callback; the In types, Move and Rotate also go through SetNormalSequnce for the delay. In
 * moves step back from the present place and return to it, while Out moves leave it. Way supplies
 * the distance for both.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

// The motions that end and call back.
public sealed partial class ZrUIAnimation
{
    private Tween PopInAnimation()
    {
        // The tween ends at scale 1, whatever scale the element had before.
        Transform.LocalScale = Vector3.Zero;
        return SetNormalSequnce(Transform.TweenScale(1, AnimationDuration));
    }

    private Tween FadeInAnimation() => SetNormalSequnce(GroupAt(0).TweenAlpha(1, AnimationDuration));

    /// <summary>
    /// The direction is that of travel: MoveIn subtracts it to find the start, so entering from the
    /// left means moving along +X.
    /// </summary>
    private Tween LeftInAnimation() => MoveIn(Way(Vector3.UnitX, GetLeftBoundryDis));

    private Tween RightInAnimation() => MoveIn(Way(-Vector3.UnitX, GetRightBoundryDis));

    private Tween TopInAnimation() => MoveIn(Way(-Vector3.UnitY, GetTopBoundryDis));

    private Tween DownInAnimation() => MoveIn(Way(Vector3.UnitY, GetDownBoundryDis));

    private Tween PopOutAnimation() => Once(Transform.TweenScale(0, AnimationDuration));

    private Tween FadeOutAnimation() => Once(GroupAt(1).TweenAlpha(0, AnimationDuration));

    /// <summary>
    /// MoveOut tweens the world position whatever IsWordSpace says, hence the conversion.
    /// </summary>
    private Tween LeftOutAnimation() => MoveOut(ToWorld(Way(-Vector3.UnitX, GetLeftBoundryDis)));

    private Tween RightOutAnimation() => MoveOut(ToWorld(Way(Vector3.UnitX, GetRightBoundryDis)));

    private Tween TopOutAnimation() => MoveOut(ToWorld(Way(Vector3.UnitY, GetTopBoundryDis)));

    private Tween DownOutAnimation() => MoveOut(ToWorld(Way(-Vector3.UnitY, GetDownBoundryDis)));

    private Tween MoveAnimation()
    {
        // Snapping reads TargetValue in the parent's space, or as a world position without a
        // parent. Otherwise it is an offset along the element's own axes, so its rotation and
        // scale count.
        var end = IsSnapping
            ? Transform.Parent?.PointToWorld(TargetValue) ?? TargetValue
            : Transform.Position + ToWorld(TargetValue);
        return SetNormalSequnce(Transform.TweenPosition(end, AnimationDuration));
    }

    private Tween RotateAnimation() => SetNormalSequnce(
        Transform.TweenRotation(IsSnapping ? TargetValue : Transform.LocalEulerAngles + TargetValue, AnimationDuration));

    private Tween MoveIn(Vector3 needMove) =>
        IsWordSpace ? MoveInByWorldSpace(ToWorld(needMove)) : MoveInByLocalSpace(needMove);

    private Tween MoveInByWorldSpace(Vector3 needMove)
    {
        // Home must be read before the step back, or the tween would end at its own start.
        var home = Transform.Position;
        Transform.Position -= needMove;
        return SetNormalSequnce(Transform.TweenPosition(home, AnimationDuration));
    }

    private Tween MoveInByLocalSpace(Vector3 needMove)
    {
        var home = Transform.LocalPosition;
        Transform.LocalPosition -= needMove;
        return SetNormalSequnce(Transform.TweenLocalPosition(home, AnimationDuration));
    }

    private Tween MoveOut(Vector3 needMove) =>
        Once(Transform.TweenPosition(Transform.Position + needMove, AnimationDuration));

    /// <summary>Between the element's place and where it is out of the way, in its own axes.</summary>
    private Vector3 Way(Vector3 direction, Func<Vector2, float> boundryDis)
    {
        var size = SizeWithDescendants();
        float toBoundry = IsOutOfScreen && ZrBaseApp.inst != null ? boundryDis(size) : 0;
        // Multiplying by the unit direction keeps one side of the size, and Length drops the sign.
        // Size (200, 100), direction -X and 300 to the boundary give (-500, 0, 0).
        return direction * ((direction * new Vector3(size, 0)).Length() + toBoundry);
    }

    /// <summary>
    /// Edges are measured from the canvas centre. On a canvas 1000 wide, an element 200 wide at the
    /// centre gets 500 - 100 = 400; Way adds its width, and 600 puts it just outside. The distance
    /// is a straight line, so at y = 300 it grows to 500.
    /// </summary>
    private float GetLeftBoundryDis(Vector2 currentSize) =>
        CalculateDisToScreenBoundry(-HalfWidth(ZrBaseApp.inst!.canvasSize), -HalfWidth(currentSize));

    private float GetRightBoundryDis(Vector2 currentSize) =>
        CalculateDisToScreenBoundry(HalfWidth(ZrBaseApp.inst!.canvasSize), HalfWidth(currentSize));

    private float GetTopBoundryDis(Vector2 currentSize) =>
        CalculateDisToScreenBoundry(HalfHeight(ZrBaseApp.inst!.canvasSize), HalfHeight(currentSize));

    private float GetDownBoundryDis(Vector2 currentSize) =>
        CalculateDisToScreenBoundry(-HalfHeight(ZrBaseApp.inst!.canvasSize), -HalfHeight(currentSize));

    private static Vector3 HalfWidth(Vector2 size) => new(size.X / 2, 0, 0);

    private static Vector3 HalfHeight(Vector2 size) => new(0, size.Y / 2, 0);

    /// <param name="screenBoundryPos">The middle of one of the screen's edges.</param>
    /// <param name="currentBoundryPos">The middle of the element's edge on that side, seen from its place.</param>
    private float CalculateDisToScreenBoundry(Vector3 screenBoundryPos, Vector3 currentBoundryPos) => Vector3.Distance(
        screenBoundryPos, ZrBaseApp.inst!.defaultPanel.Transform.PointToLocal(Transform.Position) + currentBoundryPos);

    private Vector2 SizeWithDescendants()
    {
        // Takes the box around all areas: spans of -50 to 50 and 30 to 150 make a width of 200.
        var areas = SceneObject.GetAllInChildren<UIRect>().Select(rect => rect.BoundsIn(Transform)).ToList();
        return areas.Count == 0
            ? Vector2.Zero
            : areas.Select(area => area.Max).Aggregate(Vector2.Max) - areas.Select(area => area.Min).Aggregate(Vector2.Min);
    }

    /// <summary>
    /// TransformNormal applies rotation and scale but no translation, as an offset needs.
    /// </summary>
    private Vector3 ToWorld(Vector3 offset) => Vector3.TransformNormal(offset, Transform.LocalToWorld);

    /// <summary>
    /// The ease sits on the inner tween, so it does not shape the delay.
    /// </summary>
    private Tween SetNormalSequnce(Tween tween) => SetSequenceDelay(Tween.Chain().WithTarget(Transform), Once(tween));

    private TweenChain SetSequenceDelay(TweenChain sq, Tween tween) => sq.WithDelay(Delay).Append(tween);

    /// <summary>
    /// The callback is read here, while building, so it must be set before PlayAnimation.
    /// </summary>
    private Tween Once(Tween tween) => SetEaseOrCurve(tween).OnComplete(_fnishCallBack);
}
