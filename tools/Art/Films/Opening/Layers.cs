/*
 * Paints stills and additive light on a canvas for the film's shots. Sparks and Embers are made of
 * many small glows, worked out afresh from the time instead of being kept from frame to frame.
 * Their dice therefore start from a fixed seed in each call, and a frame can be drawn without
 * those before it. Zoom affects later drawing, so a caller that wants it undone needs Save and
 * Restore.
 */
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;

namespace Arvenhold.Art.Films.Opening;

/// <summary>What a frame is painted with: stills and light. Places are on the game's screen of 1920 x 1080, y down.</summary>
public static class Layers
{
    public static readonly SKRect Screen = new(0, 0, 1920, 1080);
    public static readonly SKColor Candlelight = Hex(0xFFB85C), WhiteHeat = Hex(0xFFF2D0);

    /// <summary>Enlarges what is drawn from now on about a point.</summary>
    public static void Zoom(this SKCanvas canvas, float zoom, SKPoint about) => canvas.Scale(zoom, zoom, about.X, about.Y);

    public static void Still(this SKCanvas canvas, SKImage image, SKRect place, SKColor? tint = null,
        SKBlendMode blend = SKBlendMode.SrcOver)
    {
        // A tint is multiplied in, so its alpha also fades the image; without one the image keeps
        // its own colours.
        using var filter = tint is { } color ? SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate) : null;
        using var paint = new SKPaint { ColorFilter = filter, BlendMode = blend };
        canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    public static void Glow(this SKCanvas canvas, SKPoint at, float radius, SKColor color, float strength)
    {
        if (strength <= 0)
            return;
        // Nine stops fall from full strength to 0 at the rim, so the circle shows no edge;
        // halfway, .5 to the power 2.5 leaves about 18%.
        SKColor[] falloff = [.. Enumerable.Range(0, 9).Select(i => color.Fade(strength * MathF.Pow(1 - i / 8f, 2.5f)))];
        using var shader = SKShader.CreateRadialGradient(at, radius, falloff, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Plus };
        canvas.DrawCircle(at, radius, paint);
    }

    /// <summary>Leaves in the dark whatever a light of this reach does not find.</summary>
    public static void Darkness(this SKCanvas canvas, SKPoint light, float reach)
    {
        // The stops are evenly spaced: with a reach of 1000 the picture is untouched to 200, then
        // browns, and is black from 1000 outwards, as Clamp repeats the last colour.
        SKColor[] falloff = [White, White, Hex(0xE8C098), Hex(0x80502C), Hex(0x24140C), Black];
        using var shader = SKShader.CreateRadialGradient(light, Math.Max(reach, .01f), falloff, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Modulate };
        canvas.DrawPaint(paint);
    }

    /// <summary>Sparks that are thrown out from a point, slow down and die within their life.</summary>
    public static void Sparks(this SKCanvas canvas, SKPoint from, double age, double life, float reach, int count, SKColor color)
    {
        if (age < 0)
            return;
        var dice = new Random(count);
        for (int i = 0; i < count; i++)
        {
            // Each spark takes four numbers in a fixed order, for angle, life, distance and size;
            // a draw added or moved here changes the whole pattern.
            var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
            // A spark lives for between half and the whole of life; after that, left is 0 and Glow
            // paints nothing.
            float own = (float)life * (.5f + .5f * dice.NextSingle()), left = 1 - Cues.Share(age, 0, own);
            float far = reach * (.3f + .7f * dice.NextSingle()) * Cues.Settle(age, 0, own);
            float size = 12 + 16 * dice.NextSingle();
            var at = from + new SKPoint(cos * far, sin * far * .7f + (float)(age * age) * reach * .08f);
            canvas.Glow(at, size, color, left * 1.5f);
            canvas.Glow(at, size * .4f, WhiteHeat, left * 2);
        }
    }

    /// <summary>Embers that drift up the whole screen.</summary>
    public static void Embers(this SKCanvas canvas, double time, SKColor color, float strength, float wind = 0)
    {
        var dice = new Random(7);
        for (int i = 0; i < 26; i++)
        {
            float near = dice.NextSingle(), x = dice.NextSingle() * Screen.Width, y = dice.NextSingle() * Screen.Height;
            // Nearer embers are larger and rise faster, from 30 to 100 pixels a second. None comes
            // back at the bottom, so the screen thins out as time runs on.
            var at = new SKPoint(x + (float)(18 * Math.Sin(time * 1.3 + i) + wind * near * time),
                y - (float)time * (30 + 70 * near));
            canvas.Glow(at, 8 + 22 * near * near, color, strength * (.65f + .35f * (float)Math.Sin(time * 3 + i * 5)));
        }
    }
}
