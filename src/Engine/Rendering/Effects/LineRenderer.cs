namespace Arvenhold.Engine;

/// <summary>A band through given points: rays, chains, the outline of an area, the lines of a chart.</summary>
public sealed class LineRenderer : RibbonRenderer
{
    /// <summary>Whether points and widths are in world space rather than in the object's own.</summary>
    public bool IsInWorldSpace = true;

    /// <summary>Joins the last point to the first.</summary>
    public bool Loops;

    private readonly List<Vector3> _points = [];

    /// <summary>New points lie at the origin; 0 empties the line.</summary>
    public int PointCount
    {
        get => _points.Count;
        set
        {
            if (value < _points.Count)
                _points.RemoveRange(value, _points.Count - value);
            while (_points.Count < value)
                _points.Add(Vector3.Zero);
        }
    }

    /// <summary>A copy of all points, or all of them replaced.</summary>
    public Vector3[] Points
    {
        get => [.. _points];
        set
        {
            _points.Clear();
            _points.AddRange(value);
        }
    }

    private protected override bool IsClosed => Loops;

    private protected override float WidthScale => IsInWorldSpace ? 1 : Scale;

    public void SetPoint(int index, Vector3 point) => _points[index] = point;

    private protected override void Trace(List<Vector3> path)
    {
        var toWorld = IsInWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
        foreach (var point in _points)
            path.Add(Vector3.Transform(point, toWorld));
    }
}
