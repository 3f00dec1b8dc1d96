namespace BattleLogic;

/// <summary>The way of a light that spirals up from the field and then flies to its target, faster and faster.</summary>
/// <param name="rises">False sends it straight to the target.</param>
internal sealed class SpiralFlight(Transform light, float acceleration, bool rises = true)
{
    private const float Height = 50, Radius = 10, LastAngle = 720, AngularAcceleration = 300;

    private readonly Vector3 _center = light.Position;
    private float _acceleration = acceleration, _height = light.Position.Y, _angularVelocity = 100, _angle, _velocity;
    private bool _isRising = rises;

    /// <summary>Moves the light by one fixed step. True when it has arrived.</summary>
    public bool Step(Vector3 target)
    {
        _velocity += _acceleration * Clock.Step;
        if (!_isRising)
            return Approach(target);

        _angularVelocity += AngularAcceleration * Clock.Step;
        _angle = Math.Min(_angle + _angularVelocity * Clock.Step, LastAngle);
        _height = Math.Min(_height + _velocity * Clock.Step, Height);
        var around = _center + Quaternion.Euler(0, _angle, 0).Rotate(new Vector3(0, 0, -Radius));
        if (Approach(around.WithY(_height)) && _height >= Height)
        {
            _isRising = false;
            _acceleration = 3 * _acceleration;
        }
        return false;
    }

    /// <summary>Keeps the light as large on screen as its template is at <paramref name="usualDistance"/> from the eye.</summary>
    public void KeepSize(Camera eye, float usualDistance) =>
        light.LocalScale = new Vector3(Vector3.Distance(eye.Transform.Position, light.Position) / usualDistance);

    private bool Approach(Vector3 target)
    {
        var way = target - light.Position;
        float step = _velocity * Clock.Step;
        light.Position += way.Normalized * Math.Min(step, way.Length());
        return way.Length() <= step;
    }
}
