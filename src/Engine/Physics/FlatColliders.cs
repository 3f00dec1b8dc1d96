namespace Arvenhold.Engine;

/// <summary>A shape in its object's x and y, such as an area of a map. Rays pass through it.</summary>
public abstract class Collider2D : Collider
{
    private protected Collider2D()
    {
    }

    public sealed override bool Contains(Vector3 point) => ContainsLocal((Transform.PointToLocal(point) - Center).XY);

    internal sealed override float DistanceAlong(Ray ray) => float.PositiveInfinity;

    private protected abstract bool ContainsLocal(Vector2 point);
}

public sealed class BoxCollider2D : Collider2D
{
    public Vector2 Size = Vector2.One;

    public override Box Bounds => new Box(Center, Size.WithZ(0)).Transformed(Transform.LocalToWorld);

    private protected override bool ContainsLocal(Vector2 point) => new Rect(-Size / 2, Size).Contains(point);
}

public sealed class PolygonCollider2D : Collider2D
{
    /// <summary>The corners in order, around the centre; the outline may be concave.</summary>
    public Vector2[] Points = [];

    public override Box Bounds
    {
        get
        {
            var bounds = new Box(InWorld(Points.FirstOrDefault()), Vector3.Zero);
            foreach (Vector2 point in Points)
                bounds = bounds.Including(InWorld(point));

            return bounds;
        }
    }

    /// <summary>Inside, a line to the right crosses the outline an odd number of times.</summary>
    public static bool Encloses(ReadOnlySpan<Vector2> outline, Vector2 point)
    {
        bool isInside = false;
        for (int i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < float.Lerp(a.X, b.X, (point.Y - a.Y) / (b.Y - a.Y)))
                isInside = !isInside;
        }

        return isInside;
    }

    private protected override bool ContainsLocal(Vector2 point) => Encloses(Points, point);

    private Vector3 InWorld(Vector2 point) => Transform.PointToWorld(Center + point.WithZ(0));
}
