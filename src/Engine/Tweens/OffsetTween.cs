namespace Arvenhold.Engine;

internal enum Placement { Position, Rotation, Scale }

/// <summary>
/// Lays a passing offset over a local position, rotation or scale. What others do to the value meanwhile is kept, so two
/// shakes that overlap still end where the first began.
/// </summary>
internal sealed class OffsetTween : Tween
{
    private readonly Transform _transform;
    private readonly Placement _placement;
    private readonly Func<float, Vector3> _offsetAt;
    private Vector4 _rest;
    private Vector4 _written;

    public OffsetTween(Transform transform, Placement placement, float duration, Func<float, Vector3> offsetAt)
        : base(transform, duration)
    {
        (_transform, _placement, _offsetAt) = (transform, placement, offsetAt);
        Ease = Ease.Linear;
    }

    private Vector4 Value => _placement switch
    {
        Placement.Position => new Vector4(_transform.LocalPosition, 0),
        Placement.Rotation => _transform.LocalRotation.AsVector4(),
        _ => new Vector4(_transform.LocalScale, 0),
    };

    private protected override void Begin() => _rest = _written = Value;

    private protected override void Show(float progress)
    {
        if (Value != _written)
            _rest = _placement == Placement.Rotation ? TurnedByOthers() : _rest + Value - _written;

        Vector3 offset = progress is > 0 and < 1 ? _offsetAt(progress) : Vector3.Zero;
        if (_placement == Placement.Position)
            _transform.LocalPosition = _rest.AsVector3() + offset;
        else if (_placement == Placement.Rotation)
            _transform.LocalRotation = _rest.AsQuaternion() * Quaternion.Euler(offset);
        else
            _transform.LocalScale = _rest.AsVector3() + offset;

        _written = Value;
    }

    private Vector4 TurnedByOthers() =>
        Quaternion.Normalize(Value.AsQuaternion() * Quaternion.Inverse(_written.AsQuaternion()) * _rest.AsQuaternion()).AsVector4();
}
