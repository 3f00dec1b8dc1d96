/*
 * Adds a passing offset to a transform's local position, rotation or scale. Tweens on the same
 * transform and placement share one OffsetValue, which keeps the resting value and the sum of the
 * running offsets. At each step Show asks the given function for an offset and has Replace trade
 * this tween's previous one for it. At progress 0 and 1 the offset is zero, so a finished tween
 * leaves nothing behind.
 */
using System.Runtime.CompilerServices;

namespace Arvenhold.Engine;

/// <summary>
/// The numbers index the array kept for each transform, so they must run from zero without gaps.
/// </summary>
internal enum Placement { Position, Rotation, Scale }

/// <summary>
/// Lays a passing offset over a local position, rotation or scale. The offsets on one value add up, so two shakes that
/// overlap still end where the first began; what others do to the value meanwhile is kept.
/// </summary>
internal sealed class OffsetTween : Tween
{
    /// <summary>
    /// Weak keys let an entry go with its transform, even though the values refer back to it.
    /// </summary>
    private static readonly ConditionalWeakTable<Transform, OffsetValue[]> ValuesByTransform = [];

    private readonly OffsetValue _value;
    private readonly Func<float, Vector3> _offsetAt;
    private Vector3 _offset;

    public OffsetTween(Transform transform, Placement placement, float duration, Func<float, Vector3> offsetAt)
        : base(transform, duration)
    {
        OffsetValue[] values = ValuesByTransform.GetValue(
            transform, static key => [.. Enum.GetValues<Placement>().Select(each => new OffsetValue(key, each))]);
        _value = values[(int)placement];
        _offsetAt = offsetAt;
        Ease = Ease.Linear;
    }

    private protected override void Show(float progress)
    {
        Vector3 offset = progress is > 0 and < 1 ? _offsetAt(progress) : Vector3.Zero;
        _value.Replace(_offset, offset);
        _offset = offset;
    }

    private sealed class OffsetValue(Transform transform, Placement placement)
    {
        private Vector4 _rest;
        private Vector4? _written;
        private Vector3 _sum;

        private Vector4 Value => placement switch
        {
            Placement.Position => new Vector4(transform.LocalPosition, 0),
            Placement.Rotation => transform.LocalRotation.AsVector4(),
            _ => new Vector4(transform.LocalScale, 0),
        };

        public void Replace(Vector3 oldOffset, Vector3 newOffset)
        {
            // A value other than the last one written was changed by someone else. If rest 5 and
            // offset 2 wrote 7 and it is now 10, the new rest is 8.
            if (Value != _written)
                _rest = WithoutOffsets(Value);

            _sum = _sum - oldOffset + newOffset;
            if (placement == Placement.Position)
                transform.LocalPosition = _rest.AsVector3() + _sum;
            else if (placement == Placement.Rotation)
                transform.LocalRotation = _rest.AsQuaternion() * Quaternion.Euler(_sum);
            else
                transform.LocalScale = _rest.AsVector3() + _sum;

            // Read back rather than computed, so that a rounding on the way through the transform
            // is not taken for a foreign change.
            _written = Value;
        }

        /// <summary>
        /// The offset was multiplied on from the right, so its conjugate has to be as well.
        /// </summary>
        private Vector4 WithoutOffsets(Vector4 value) => placement == Placement.Rotation
            ? (value.AsQuaternion() * Quaternion.Conjugate(Quaternion.Euler(_sum))).AsVector4()
            : value - new Vector4(_sum, 0);
    }
}
