using Arvenhold.Art.Modelling;

namespace Arvenhold.Art.Rendering;

/// <summary>
/// The light and air of a picture. Directions point toward the light; colours are paints, which may exceed white.
/// </summary>
public sealed record Lighting
{
    public Xyz KeyFrom { get; init; } = (-.6, .54, .7);

    public Paint Key { get; init; } = (Paint)0xFFE6C0 * 1.4;

    /// <summary>The key light fades away at this distance from the origin, as under a lamp.</summary>
    public float Pool { get; init; } = 1000;

    public Paint Fill { get; init; } = (Paint)0x9AB0E8 * .62;

    /// <summary>Light that the ground throws up.</summary>
    public Paint Bounce { get; init; } = (Paint)0xC89870 * .4;

    public Xyz RimFrom { get; init; } = (.85, .4, -.55);

    public Paint Rim { get; init; } = (Paint)0xB8D8FF * 1.6;

    public Paint Zenith { get; init; } = 0x0E1420;

    public Paint Horizon { get; init; } = 0x1B2638;

    /// <summary>A glow in the sky and in the haze before it.</summary>
    public Paint Halo { get; init; } = 0;

    /// <summary>Middle and radius of the halo, in picture heights from the picture's middle, y up.</summary>
    public Xyz HaloAt { get; init; } = (0, .1, .36);

    /// <summary>How strongly the halo breaks into rays, from 0 to 1.</summary>
    public float Rays { get; init; }

    /// <summary>Haze begins behind the lens's target and swallows two thirds of what lies this much farther.</summary>
    public float Haze { get; init; } = 1000;

    public float Vignette { get; init; } = .5f;

    /// <summary>Leaves the sky out, for a picture that is laid over others.</summary>
    public bool IsCutOut { get; init; }

    internal Vector3 SkyAt(Vector2 place)
    {
        var sky = Vector3.Lerp(Horizon.Color, Zenith.Color, MathF.Pow(Math.Clamp((place.Y + .12f) / .62f, 0, 1), .7f));
        var offset = (place - new Vector2((float)HaloAt.X, (float)HaloAt.Y)) / (float)HaloAt.Z;
        float angle = MathF.Atan2(offset.Y, offset.X), far = offset.LengthSquared();
        float beams = Math.Clamp(2.5f * (MathF.Sin(angle * 13 + 1) + .6f * MathF.Sin(angle * 5)), -1, 1);
        return sky + Halo.Color * (1 + Rays * beams * Math.Min(far * 2, 1)) / ((1 + far) * (1 + far * far));
    }
}
