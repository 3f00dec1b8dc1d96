using Arvenhold.Art.Modelling;

namespace Arvenhold.Art.Rendering;

/// <summary>Where a picture is taken from. What lies as far off as the target is sharp.</summary>
/// <param name="Height">How much of the world fits between the picture's top and bottom, at the target.</param>
public sealed record Lens(Vector3 Eye, Vector3 Target, float Height)
{
    /// <summary>Tilt of the horizon in degrees.</summary>
    public float Roll { get; init; }

    /// <summary>Radius of the blur of the far distance, as a share of the picture's height.</summary>
    public float Blur { get; init; }

    public float Distance => Vector3.Distance(Eye, Target);

    /// <summary>Looks at the target from a bearing (0 is from +z) and an elevation, both in degrees.</summary>
    public static Lens Toward(Xyz target, double bearing, double elevation, double distance, double height) => new(
        Space.Vector(target) + Vector3.Transform(Space.Vector(0, 0, distance), Space.Rotation((-elevation, bearing, 0))),
        Space.Vector(target), (float)height);

    /// <summary>Where a point is in the picture, in picture heights from its middle, y up.</summary>
    public Vector2 PlaceOf(Vector3 point)
    {
        var ((right, up, forward), ray) = (Axes(), point - Eye);
        return new Vector2(Vector3.Dot(ray, right), Vector3.Dot(ray, up)) / Vector3.Dot(ray, forward) * Distance / Height;
    }

    internal (Vector3 Right, Vector3 Up, Vector3 Forward) Axes()
    {
        var forward = Vector3.Normalize(Target - Eye);
        var level = Vector3.Normalize(Vector3.Cross(forward, Vector3.UnitY));
        var right = Vector3.Transform(level, Quaternion.CreateFromAxisAngle(forward, Roll * (float)Space.Degree));
        return (right, Vector3.Cross(right, forward), forward);
    }
}
