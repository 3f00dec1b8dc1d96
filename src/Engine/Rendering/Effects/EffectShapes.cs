namespace Arvenhold.Engine;

/// <summary>The built-in white pictures of particles, lines and trails.</summary>
public enum EffectShape
{
    /// <summary>A soft ball of light with a bright heart.</summary>
    Glow,

    /// <summary>A disc with a clean edge.</summary>
    Dot,

    /// <summary>A twinkle of four rays.</summary>
    Star,
    Ring,

    /// <summary>A lumpy cloud for smoke and dust.</summary>
    Puff,

    /// <summary>A diamond, for splinters and confetti.</summary>
    Shard,

    /// <summary>A stripe that glows, for rays and trails.</summary>
    Beam,

    /// <summary>A stripe with clean edges, for drawn lines.</summary>
    Band,
}

/// <summary>Paints all effect shapes side by side on one texture, so that different effects are drawn together.</summary>
internal sealed class EffectShapes
{
    private const int Side = 128;
    private const int Count = (int)EffectShape.Band + 1;

    private Texture? _texture;

    private EffectShapes()
    {
    }

    public static Texture Texture
    {
        get
        {
            var shapes = World.Single<EffectShapes>();
            return shapes._texture.OrNull() ?? (shapes._texture = new Texture(Side * Count, Side, mipLevels: 4, Paint));
        }
    }

    /// <summary>Stripes are the same all along, so their region is a line across the middle and has no ends.</summary>
    public static Rect RegionOf(EffectShape shape) => shape is EffectShape.Beam or EffectShape.Band
        ? new Rect(((int)shape + 0.5f) / Count, 0, 0, 1)
        : new Rect((float)shape / Count, 0, 1f / Count, 1);

    private static PixelBuffer Paint()
    {
        var picture = new PixelBuffer(Side * Count * Side * 4);
        var pixels = picture.Bytes;
        for (var i = 0; i < pixels.Length / 4; i++)
        {
            var (y, x) = Math.DivRem(i, Side * Count);
            var point = new Vector2(x % Side + 0.5f, y + 0.5f) / (Side / 2f) - Vector2.One;
            pixels.Slice(i * 4, 4).Fill((byte)(Math.Clamp(Opacity((EffectShape)(x / Side), point), 0, 1) * 255 + 0.5f));
        }
        return picture;
    }

    private static float Opacity(EffectShape shape, Vector2 point)
    {
        var (x, y, radius) = (Math.Abs(point.X), Math.Abs(point.Y), point.Length());
        var angle = MathF.Atan2(point.Y, point.X);
        var lumps = 0.08f * MathF.Sin(angle * 5) + 0.07f * MathF.Sin(angle * 3);
        return shape switch
        {
            EffectShape.Glow => Fade(radius, 0, 1) * (0.35f * Fade(radius, 0, 1) + Bell(radius, 0.34f) * 0.8f),
            EffectShape.Dot => Fade(radius, 0.78f, 0.9f),
            EffectShape.Star => Fade(radius, 0, 1) * (Bell(x * y, 0.022f) + Bell(radius, 0.3f) * 0.6f),
            EffectShape.Ring => (Bell(radius - 0.82f, 0.035f) + Bell(radius - 0.72f, 0.16f) * 0.35f) * Fade(radius, 0.85f, 0.97f),
            EffectShape.Puff => 0.9f * Fade(radius * (1.12f + radius * lumps), 0.1f, 0.95f),
            EffectShape.Shard => Fade(x * 1.6f + y, 0.82f, 0.92f),
            EffectShape.Beam => Fade(y, 0, 1) * (0.4f + Bell(y, 0.25f)),
            _ => Fade(y, 0.8f, 1),
        };
    }

    private static float Bell(float value, float width) => MathF.Exp(-value * value / (width * width));

    /// <summary>Falls smoothly from 1 to 0 between two values.</summary>
    private static float Fade(float value, float from, float to)
    {
        var t = Math.Clamp((to - value) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
