namespace Arvenhold.Client.Modes;

public static class Zr2DMapUtils
{
    /// <summary>What the intersections give: apart, overlapping or touching, and one within the other.</summary>
    public const int Apart = -1, Partly = 0, Within = 1;

    public static Rect GetWorldRect(UIRect rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        Vector2 min = corners[0].XY, max = min;
        foreach (var corner in corners)
        {
            min = Vector2.Min(min, corner.XY);
            max = Vector2.Max(max, corner.XY);
        }
        return Rect.FromMinMax(min, max);
    }

    public static int Intersect(float minA, float maxA, float minB, float maxB)
    {
        if (maxA < minB || maxB < minA)
            return Apart;
        return (minA < minB ? maxA >= maxB : maxA <= maxB) ? Within : Partly;
    }

    public static int RectIntersect(Rect screenRect, Rect worldRect) => Math.Min(
        Intersect(screenRect.Min.X, screenRect.Max.X, worldRect.Min.X, worldRect.Max.X),
        Intersect(screenRect.Min.Y, screenRect.Max.Y, worldRect.Min.Y, worldRect.Max.Y));
}
