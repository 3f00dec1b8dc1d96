namespace Arvenhold.Client.Modes;

public static class Zr2DMapUtils
{
    /// <summary>What the intersections give: apart, overlapping or touching, and one within the other.</summary>
    public const int Apart = -1, Partly = 0, Within = 1;

    public static Rect GetWorldRect(UIRect rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        MaxMin(corners[0].X, corners[1].X, corners[2].X, corners[3].X, out float minX, out float maxX);
        MaxMin(corners[0].Y, corners[1].Y, corners[2].Y, corners[3].Y, out float minY, out float maxY);
        return Rect.FromMinMax(new Vector2(minX, minY), new Vector2(maxX, maxY));
    }

    public static void MaxMin(float a, float b, float c, float d, out float min, out float max)
    {
        min = Math.Min(Math.Min(a, b), Math.Min(c, d));
        max = Math.Max(Math.Max(a, b), Math.Max(c, d));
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
