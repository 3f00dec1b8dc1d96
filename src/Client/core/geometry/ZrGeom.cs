namespace ZrGeom;

/// <summary>For scripts only.</summary>
public readonly struct Segment2(Vector2 v0, Vector2 v1)
{
    private const float ShortestLength = 0.00001f;

    public readonly Vector2 v0 = v0, v1 = v1;

    /// <summary>Of length 1, or zero when the ends coincide.</summary>
    public readonly Vector2 direction = Vector2.Distance(v0, v1) > ShortestLength ? Vector2.Normalize(v1 - v0) : Vector2.Zero;

    /// <summary>Of the whole line through the segment; for a level one, of both its ends.</summary>
    public bool IsOnTheRight(Vector2 v) => direction.Y == 0 ? v.X > v0.X && v.X > v1.X : v.X > PointAtY(v.Y).X;

    /// <summary>It may lie outside the segment. A level segment gives its second end.</summary>
    public Vector2 PointAtY(float y) => direction.Y == 0 ? v1 : v0 + direction * ((y - v0.Y) / direction.Y);
}

/// <summary>For scripts only.</summary>
public readonly struct Triangle2
{
    public readonly Vector2 v0, v1, v2;

    /// <summary>Negative when the corners run counter-clockwise.</summary>
    public readonly float area;

    public Triangle2(Vector2 v0, Vector2 v1, Vector2 v2)
    {
        this.v0 = v0;
        this.v1 = v1;
        this.v2 = v2;
        area = CalculateArea();
    }

    public float CalculateArea() => ((v0.Y - v2.Y) * (v1.X - v2.X) + (v1.Y - v2.Y) * (v2.X - v0.X)) * 0.5f;

    /// <summary>The corners' weights, which add up to 1. For a point outside, at least one is negative.</summary>
    public Vector3 CalculateBarycentric(Vector2 v) => area == 0
        ? throw new InvalidOperationException("degenerated triangle can not calculate barycentric")
        : new Vector3(new Triangle2(v, v1, v2).area, new Triangle2(v, v2, v0).area, new Triangle2(v, v0, v1).area) / area;
}

/// <summary>For scripts only.</summary>
public readonly struct Triangle3
{
    public readonly Vector3 v0, v1, v2;
    public readonly float area;

    public Triangle3(Vector3 v0, Vector3 v1, Vector3 v2)
    {
        this.v0 = v0;
        this.v1 = v1;
        this.v2 = v2;
        area = CalculateArea();
    }

    public float CalculateArea() => Vector3.Cross(v2 - v1, v0 - v2).Length() / 2;

    public Vector3 FromBarycentric(Vector3 b) => b.X * v0 + b.Y * v1 + b.Z * v2;
}
