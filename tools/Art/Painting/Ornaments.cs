using SkiaSharp;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Painting;

/// <summary>The small fittings that recur all over the game.</summary>
public static class Ornaments
{
    public static Picture Rivet(this Picture picture, float x, float y, float radius, Material? metal = null) =>
        picture.Solid(Circle(x, y, radius), metal ?? Material.Brass, radius, line: Math.Min(radius * 0.25f, 0.8f));

    /// <summary>A cut stone with a flat table and a glint.</summary>
    public static Picture Gem(this Picture picture, Shape outline, SKColor color)
    {
        var box = outline.Bounds;
        float size = Math.Min(box.Width, box.Height);
        return picture.Solid(outline, Material.Gem(color), size * 0.24f, Profile.Chisel, Math.Min(size * 0.05f, 1.2f))
            .Sparkle(box.MidX - size * 0.17f, box.MidY - box.Height * 0.2f, size * 0.24f);
    }

    public static Picture Sparkle(this Picture picture, float x, float y, float radius) => picture
        .Fill(Circle(x, y, radius), Ink.Light(Palette.White.Fade(0.55f)))
        .Fill(Star(x, y, radius, radius * 0.15f, 4), Palette.White);

    /// <summary>A hollow in a surface, with a shadow under its upper edge.</summary>
    public static Picture Well(this Picture picture, Shape outline, Ink floor, float depth = 3) =>
        picture.Fill(outline, floor).InnerGlow(outline, Palette.Black.Fade(0.7f), depth, depth * 0.6f);

    /// <summary>A face set in a metal rim, as on shields, medals and plates.</summary>
    public static Picture Plaque(this Picture picture, Shape outline, Material rim, Material face, float rimWidth = 4)
    {
        var inner = outline.Grow(-rimWidth);
        return picture.Solid(outline, face, 1)
            .InnerGlow(inner, Palette.Black.Fade(0.6f), rimWidth * 0.7f, rimWidth * 0.3f)
            .Stroke(inner, Palette.Outline.Fade(0.8f), 1.2f)
            .Emboss(outline - inner, rim, rimWidth / 2);
    }

    /// <summary>Beams that fan out from a point and fade towards their ends.</summary>
    public static Picture Rays(this Picture picture, float x, float y, float radius, int count, SKColor color)
    {
        for (int i = 0; i < count; i++)
        {
            float angle = 360f * i / count, spread = (i % 2 == 0 ? 100f : 50f) / count;
            var beam = Polygon(
                new(x, y), Around(x, y, radius * 1.1f, angle - spread), Around(x, y, radius * 1.1f, angle + spread));
            picture.Inside(beam, () => picture.Fill(Circle(x, y, radius), Ink.Light(color)));
        }
        return picture;
    }
}
