/*
 * Turns a flat outline into the picture of a lit, bevelled body, which Picture.Emboss draws at
 * Area. The constructor rasterises the outline into _cover, one byte of coverage a pixel, and
 * Light does the rest. It asks Heights for a height map, which DistancesToEdge begins and Smooth
 * softens, then takes a normal from the slopes at each covered pixel and lets Shade choose the
 * colour. Coverage, heights and pixels share one index, y * _width + x.
 */
using SkiaSharp;

namespace Arvenhold.Art.Painting;

/// <summary>The cut of a raised shape's edge.</summary>
public enum Profile { Round, Chisel, Sunk }

/// <summary>Lights a flat outline as a raised body. The lantern always hangs above, a little to the left.</summary>
internal sealed class Relief
{
    private static readonly Vector3 Lantern = Vector3.Normalize(new(-0.36f, -0.72f, 0.6f));
    /// <summary>
    /// Halfway between the lantern and a viewer straight above, so a surface that faces this way
    /// mirrors the lantern to the eye.
    /// </summary>
    private static readonly Vector3 Glint = Vector3.Normalize(Lantern + Vector3.UnitZ);
    /// <summary>
    /// Points down and to the right, as y runs down, and so lifts edges that the lantern leaves
    /// dark.
    /// </summary>
    private static readonly Vector3 Bounce = Vector3.Normalize(new(0.35f, 0.85f, 0.35f));

    private readonly int _width, _height;
    private readonly byte[] _cover;

    /// <param name="outline">In pixels.</param>
    public Relief(Shape outline)
    {
        // The margin keeps covered pixels off the border, which Light skips and where the
        // neighbour lookups in DistancesToEdge would leave the array.
        Area = SKRectI.Inflate(SKRectI.Ceiling(outline.Bounds, outwards: true), 3, 3);
        (_width, _height) = (Area.Width, Area.Height);
        using var mask = new SKBitmap(new SKImageInfo(_width, _height, SKColorType.Alpha8));
        using var canvas = new SKCanvas(mask);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Clear();
        canvas.Translate(-Area.Left, -Area.Top);
        canvas.DrawPath(outline.Path, paint);
        _cover = mask.Bytes;
    }

    public SKRectI Area { get; }

    public SKImage Light(Material material, float bevel, Profile profile, float pixelsPerUnit)
    {
        float[] heights = Heights(bevel * pixelsPerUnit, profile);
        var pixels = new SKColor[_cover.Length];
        for (int y = 1; y < _height - 1; y++)
        {
            for (int x = 1, i = y * _width + 1; x < _width - 1; x++, i++)
            {
                if (_cover[i] == 0)
                    continue;
                float slopeX = heights[i - 1] - heights[i + 1], slopeY = heights[i - _width] - heights[i + _width];
                // Each slope is a difference across two pixels, hence the 2 for z; level ground
                // gives (0, 0, 1).
                var normal = Vector3.Normalize(new(slopeX, slopeY, 2));
                float flat = 0.5f + (0.5f - (float)y / _height) * material.Fall
                    + material.GrainAt(x / pixelsPerUnit, y / pixelsPerUnit);
                pixels[i] = Shade(material, normal, flat).WithAlpha(_cover[i]);
            }
        }
        using var bitmap = new SKBitmap(_width, _height) { Pixels = pixels };
        return SKImage.FromBitmap(bitmap);
    }

    private static SKColor Shade(Material material, Vector3 normal, float flat)
    {
        // Zero on level ground, which therefore keeps its flat tone; only tilted surfaces grow
        // lighter or darker.
        float turned = Vector3.Dot(normal, Lantern) - Lantern.Z;
        float bounce = MathF.Pow(Math.Max(Vector3.Dot(normal, Bounce), 0), 8) * material.Shine * 0.4f;
        float glint = MathF.Pow(Math.Max(Vector3.Dot(normal, Glint), 0), 60) * material.Shine * 0.7f;
        return material.At(Math.Max(flat + turned * (turned > 0 ? 0.95f : 0.52f), 0) + bounce).Lighter(glint);
    }

    /// <summary>
    /// The bevel is in pixels. With a bevel of 8, a pixel 4 inside has inward 0.5 and round 0.75,
    /// so before smoothing it stands at 4.2 for Round, 2.8 for Chisel and -3.6 for Sunk.
    /// </summary>
    private float[] Heights(float bevel, Profile profile)
    {
        float[] heights = DistancesToEdge();
        for (int i = 0; i < heights.Length; i++)
        {
            float inward = Math.Min(heights[i] / bevel, 1), round = 1 - (1 - inward) * (1 - inward);
            heights[i] = bevel * profile switch
            {
                Profile.Chisel => inward * 0.7f,
                Profile.Sunk => round * -0.6f,
                _ => round * 0.7f,
            };
        }
        // Two passes leave a chiselled crease sharp; other cuts get more as they widen, such as 6
        // for a bevel of 18 pixels.
        int smoothing = profile == Profile.Chisel ? 2 : Math.Clamp((int)(bevel / 3), 2, 10);
        for (int pass = 0; pass < smoothing; pass++)
            heights = Smooth(Smooth(heights, 1), _width);
        return heights;
    }

    private static float[] Smooth(float[] values, int step)
    {
        var smooth = (float[])values.Clone();
        for (int i = step; i < values.Length - step; i++)
            smooth[i] = (values[i - step] + values[i] + values[i + step]) / 3;
        return smooth;
    }

    /// <summary>Two sweeps hand each pixel the nearest edge pixel that its neighbours know.</summary>
    private float[] DistancesToEdge()
    {
        var distances = new float[_cover.Length];
        var nearest = new int[_cover.Length];
        for (int i = 0; i < _cover.Length; i++)
            (nearest[i], distances[i]) = (i, _cover[i] == 255 ? float.MaxValue : _cover[i] / 255f);

        void Sweep(int from, int to, int direction)
        {
            ReadOnlySpan<int> behind = [1, _width - 1, _width, _width + 1];
            for (int i = from; i != to; i += direction)
            {
                if (_cover[i] != 255)
                    continue;
                foreach (int offset in behind)
                {
                    int edge = nearest[i - offset * direction];
                    // An edge pixel 3 across and 4 down with coverage 51 gives 5 + 0.2 = 5.2.
                    float distance = float.Hypot(edge % _width - i % _width, edge / _width - i / _width) + _cover[edge] / 255f;
                    // A neighbour that no edge has reached still names itself, a full pixel, and
                    // must not pass for an edge.
                    if (_cover[edge] != 255 && distance < distances[i])
                        (nearest[i], distances[i]) = (edge, distance);
                }
            }
        }

        // The first sweep brings edges from above and the left, the second from below and the
        // right.
        Sweep(0, _cover.Length, 1);
        Sweep(_cover.Length - 1, 0, -1);
        return distances;
    }
}
