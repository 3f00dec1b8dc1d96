namespace Arvenhold.Engine;

/// <summary>An upright capsule. One lower than its diameter is a sphere.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius = 0.5f;

    /// <summary>From tip to tip.</summary>
    public float Height = 2;

    public override Box Bounds
    {
        get
        {
            var (bottom, top, radius) = InWorld();
            return new Box((bottom + top) / 2, Vector3.Abs(top - bottom) + new Vector3(2 * radius));
        }
    }

    public override bool Contains(Vector3 point)
    {
        var (bottom, top, radius) = InWorld();
        float share = top == bottom ? 0 : Vector3.Dot(point - bottom, top - bottom) / Vector3.DistanceSquared(top, bottom);
        return Vector3.Distance(point, Vector3.Lerp(bottom, top, Math.Clamp(share, 0, 1))) <= radius;
    }

    internal override float DistanceAlong(Ray ray)
    {
        if (Contains(ray.Origin))
            return float.PositiveInfinity;

        var (bottom, top, radius) = InWorld();
        float toCaps = Math.Min(
            Approach(ray.Origin - bottom, ray.Direction, radius), Approach(ray.Origin - top, ray.Direction, radius));

        // Seen along the axis, the side is a circle.
        Vector3 axis = (top - bottom).Normalized;
        float toSide = Approach(Across(ray.Origin - bottom, axis), Across(ray.Direction, axis), radius);
        float height = Vector3.Dot(ray.PointAt(toSide) - bottom, axis);
        return height >= 0 && height <= Vector3.Distance(top, bottom) ? Math.Min(toSide, toCaps) : toCaps;
    }

    private static Vector3 Across(Vector3 vector, Vector3 axis) => vector - axis * Vector3.Dot(vector, axis);

    /// <summary>When a point moving from the offset first comes within the radius of the origin; infinity for never.</summary>
    private static float Approach(Vector3 offset, Vector3 velocity, float radius)
    {
        float nearest = -Vector3.Dot(offset, velocity) / velocity.LengthSquared();
        float room = radius * radius - (offset + velocity * nearest).LengthSquared();
        float time = nearest - MathF.Sqrt(room / velocity.LengthSquared());
        return time >= 0 ? time : float.PositiveInfinity;
    }

    /// <summary>The centres of the two caps, and their radius.</summary>
    private (Vector3 Bottom, Vector3 Top, float Radius) InWorld()
    {
        Vector3 scale = Vector3.Abs(Transform.WorldScale);
        float radius = Radius * Math.Max(scale.X, scale.Z);
        Vector3 half = Transform.Up * Math.Max(0, Height * scale.Y / 2 - radius);
        Vector3 center = Transform.PointToWorld(Center);
        return (center - half, center + half, radius);
    }
}
