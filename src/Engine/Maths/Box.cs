namespace Arvenhold.Engine;

/// <summary>A box along the axes. It may be flat, and touching counts as meeting.</summary>
public readonly record struct Box(Vector3 Center, Vector3 Size)
{
    public Vector3 Min => Center - Size / 2;
    public Vector3 Max => Center + Size / 2;

    public static Box FromMinMax(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);

    public bool Contains(Vector3 point) => Vector3.GreaterThanOrEqualAll(point, Min) && Vector3.LessThanOrEqualAll(point, Max);

    public bool Intersects(Box other) =>
        Vector3.LessThanOrEqualAll(Min, other.Max) && Vector3.GreaterThanOrEqualAll(Max, other.Min);

    /// <param name="ray">The ray to test.</param>
    /// <param name="distance">Where it enters the box; negative when it starts inside.</param>
    public bool Intersects(Ray ray, out float distance)
    {
        distance = float.NegativeInfinity;
        float exit = float.PositiveInfinity;
        for (int axis = 0; axis < 3; axis++)
        {
            float toMin = Min[axis] - ray.Origin[axis], toMax = Max[axis] - ray.Origin[axis], speed = ray.Direction[axis];
            if (speed == 0)
            {
                if (toMin > 0 || toMax < 0)
                    return false;
                continue;
            }
            distance = MathF.Max(distance, MathF.Min(toMin / speed, toMax / speed));
            exit = MathF.Min(exit, MathF.Max(toMin / speed, toMax / speed));
        }
        return distance <= exit && exit >= 0;
    }

    public Box Including(Vector3 point) => FromMinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Box Including(Box other) => FromMinMax(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The box along the axes that holds this one after the matrix has moved it.</summary>
    public Box Transformed(in Matrix4x4 m) => new(
        Vector3.Transform(Center, m),
        Vector3.Abs(new Vector3(m.M11, m.M12, m.M13) * Size.X) +
        Vector3.Abs(new Vector3(m.M21, m.M22, m.M23) * Size.Y) +
        Vector3.Abs(new Vector3(m.M31, m.M32, m.M33) * Size.Z));
}
