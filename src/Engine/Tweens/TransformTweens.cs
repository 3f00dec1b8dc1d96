/*
 * Starts tweens on transforms and interface rectangles by wrapping a property in a getter and a
 * setter. Those with an end value go through the Of overloads, which choose the interpolation and
 * build a ValueTween. Shakes, punches and jumps build an OffsetTween instead, which adds to the
 * local value and takes its offset away again at the end, while a path has its own tween.
 * Rectangle tweens are bound to the rectangle's transform, so killing the tweens of that transform
 * reaches them too.
 */
namespace Arvenhold.Engine;

/// <summary>
/// The numbers pick the vector's element in the axis overload of Of, so X, Y and Z must stay 0, 1
/// and 2.
/// </summary>
public enum Axis { X, Y, Z }

/// <summary>Tweens of where an object stands, how it is turned and how large it is. All end when it is destroyed.</summary>
public static class TransformTweens
{
    extension(Transform transform)
    {
        public Tween TweenPosition(Vector3 end, float duration) =>
            Of(transform, () => transform.Position, value => transform.Position = value, end, duration);

        /// <summary>Moves along one axis and leaves the other two to whoever else moves them.</summary>
        public Tween TweenPosition(Axis axis, float end, float duration) =>
            Of(transform, () => transform.Position, value => transform.Position = value, axis, end, duration);

        // The end is measured from the parent, so the object still follows a parent that moves
        // meanwhile.
        public Tween TweenLocalPosition(Vector3 end, float duration) =>
            Of(transform, () => transform.LocalPosition, value => transform.LocalPosition = value, end, duration);

        public Tween TweenLocalPosition(Axis axis, float end, float duration) =>
            Of(transform, () => transform.LocalPosition, value => transform.LocalPosition = value, axis, end, duration);

        public Tween TweenScale(Vector3 end, float duration) =>
            Of(transform, () => transform.LocalScale, value => transform.LocalScale = value, end, duration);

        // Gives all three axes the same end, so an uneven scale becomes even by the time it is
        // reached.
        public Tween TweenScale(float end, float duration) => transform.TweenScale(new Vector3(end), duration);

        public Tween TweenScale(Axis axis, float end, float duration) =>
            Of(transform, () => transform.LocalScale, value => transform.LocalScale = value, axis, end, duration);

        /// <summary>Turns by the shortest way.</summary>
        public Tween TweenRotation(Quaternion end, float duration) =>
            Of(transform, () => transform.Rotation, value => transform.Rotation = value, end, duration);

        // The angles become a quaternion before the tween starts, so whole turns are lost: from no
        // rotation, 270 degrees about one axis turns 90 the other way, and 360 does not turn at
        // all. Longer spins need several tweens.
        public Tween TweenRotation(Vector3 eulerAngles, float duration) =>
            transform.TweenRotation(Quaternion.Euler(eulerAngles), duration);

        public Tween TweenLocalRotation(Quaternion end, float duration) =>
            Of(transform, () => transform.LocalRotation, value => transform.LocalRotation = value, end, duration);

        public Tween TweenLocalRotation(Vector3 eulerAngles, float duration) =>
            transform.TweenLocalRotation(Quaternion.Euler(eulerAngles), duration);

        /// <summary>Follows a smooth curve from where it stands through points of the world.</summary>
        public Tween TweenPath(IEnumerable<Vector3> points, float duration, int resolution = 10) =>
            new PathTween(transform, () => transform.Position, value => transform.Position = value, points, duration, resolution);

        // The jump goes along the parent's y axis, since the offset is added to the local
        // position.
        public Tween JumpInPlace(float height, int count, float duration) =>
            new OffsetTween(transform, Placement.Position, duration, progress =>
            {
                // The share restarts at 0 for each jump, and the parabola below peaks at the full
                // height when it is 0.5. With height 2 and count 3, progress 0.25 gives share 0.75
                // and a height of 4 * 2 * 0.75 * 0.25 = 1.5. A count below 1 makes one jump.
                float share = progress * Math.Max(1, count) % 1;
                return new Vector3(0, 4 * height * share * (1 - share), 0);
            });

        /// <summary>
        /// Vibrato is swings a second; randomness is how many degrees a swing may stray; snapping keeps to whole units.
        /// Like every shake, it ends where it began.
        /// </summary>
        public Tween ShakePosition(
            float duration, Vector3 strength, int vibrato = 10, float randomness = 90, bool snapping = false, bool fadeOut = true)
        {
            // The random swings are drawn here, once, and every step then reads the same turning
            // points.
            var swings = Swings.Shake(duration, strength, vibrato, randomness, fadeOut);
            // Snapping rounds the offset and not the position: an object resting at 0.3 visits 1.3
            // or 2.3, and a strength below 0.5 does not move it.
            return new OffsetTween(
                transform, Placement.Position, duration, snapping ? at => Vector3.Round(swings.OffsetAt(at)) : swings.OffsetAt);
        }

        public Tween ShakePosition(
            float duration, float strength, int vibrato = 10, float randomness = 90, bool snapping = false,
            bool fadeOut = true) =>
            transform.ShakePosition(duration, new Vector3(strength), vibrato, randomness, snapping, fadeOut);

        // Each axis has its own strength, and one with 0 degrees gets no offset. A shake of 0.5
        // seconds at vibrato 10 has 5 stretches between 4 turning points and the rest at both
        // ends.
        public Tween ShakeRotation(
            float duration, Vector3 degrees, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
            Swing(transform, Placement.Rotation, duration, Swings.Shake(duration, degrees, vibrato, randomness, fadeOut));

        // The strength is added to the scale and not multiplied with it: 0.2 keeps a scale of 1
        // between 0.8 and 1.2, but barely shows on a scale of 10. The axes swing by different
        // amounts, so the shape distorts.
        public Tween ShakeScale(float duration, float strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
            Swing(transform, Placement.Scale, duration, Swings.Shake(duration, new(strength), vibrato, randomness, fadeOut));

        /// <summary>Swings out by these degrees and dies down; elasticity 0 never swings back beyond the start.</summary>
        public Tween PunchRotation(Vector3 degrees, float duration, int vibrato = 10, float elasticity = 1) =>
            Swing(transform, Placement.Rotation, duration, Swings.Punch(duration, degrees, vibrato, elasticity));

        /// <summary>Kills the tweens of this transform, those of its rectangle among them.</summary>
        public void KillTweens(bool complete = false) => Tween.KillAll(transform, complete);
    }

    extension(UIRect rect)
    {
        public Tween TweenAnchoredPosition(Vector2 end, float duration) =>
            Of(rect, () => rect.AnchoredPosition, value => rect.AnchoredPosition = value, end, duration);

        // The position is widened to three elements only to share the axis overload of Of. The
        // third is dropped on writing, so the axis has to be X or Y.
        public Tween TweenAnchoredPosition(Axis axis, float end, float duration) => Of(
            rect.Transform, () => new Vector3(rect.AnchoredPosition, 0), value => rect.AnchoredPosition = value.AsVector2(),
            axis, end, duration);

        public Tween TweenSizeDelta(Vector2 end, float duration) =>
            Of(rect, () => rect.SizeDelta, value => rect.SizeDelta = value, end, duration);
    }

    private static Tween Of(Transform target, Func<Vector3> get, Action<Vector3> set, Vector3 end, float duration) =>
        new ValueTween<Vector3>(target, get, set, end, duration, Vector3.Lerp);

    /// <summary>
    /// Slerp keeps the turning speed even under a linear ease, where blending the elements would
    /// not.
    /// </summary>
    private static Tween Of(Transform target, Func<Quaternion> get, Action<Quaternion> set, Quaternion end, float duration) =>
        new ValueTween<Quaternion>(target, get, set, end, duration, Quaternion.Slerp);

    /// <summary>
    /// The transform is the target, not the rectangle, because KillTweens looks for tweens by
    /// transform.
    /// </summary>
    private static Tween Of(UIRect target, Func<Vector2> get, Action<Vector2> set, Vector2 end, float duration) =>
        new ValueTween<Vector2>(target.Transform, get, set, end, duration, Vector2.Lerp);

    /// <summary>
    /// The setter reads the whole vector afresh and replaces one element, so changes that others
    /// make to the other two survive. A tween of X and one of Y can therefore run side by side,
    /// each with its own duration and ease.
    /// </summary>
    private static Tween Of(Transform target, Func<Vector3> get, Action<Vector3> set, Axis axis, float end, float duration) =>
        new ValueTween<float>(
            target, () => get()[(int)axis], value => set(get().WithElement((int)axis, value)), end, duration, float.Lerp);

    /// <summary>
    /// Hands over the method of one set of swings, so the tween keeps those turning points for as
    /// long as it lives.
    /// </summary>
    private static Tween Swing(Transform target, Placement placement, float duration, Swings swings) =>
        new OffsetTween(target, placement, duration, swings.OffsetAt);
}
