using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;

namespace Arvenhold.Art.Painting;

public enum Grain { None, Wood, Paper }

/// <summary>How a surface answers the lantern: its colour in shadow, lying flat and facing the light.</summary>
public sealed record Material(SKColor Dark, SKColor Face, SKColor Light)
{
    public static readonly Material Brass = Metal(Hex(0x4E2C0E), Hex(0xC99A48), Hex(0xFFEDB0));
    public static readonly Material Gold = Metal(Hex(0x7A3F08), Hex(0xEDB23A), Hex(0xFFF4B8));
    public static readonly Material Bronze = Metal(Hex(0x3A1A0E), Hex(0xB06E3E), Hex(0xF7CDA0));
    public static readonly Material Silver = Metal(Hex(0x333D52), Hex(0xB4BFCF), Hex(0xFFFFFF));
    public static readonly Material Iron = Metal(Hex(0x141922), Hex(0x5C677A), Hex(0xC3CDDC));
    public static readonly Material Ivory = new(Hex(0x8F8168), Hex(0xF1E8D3), White) { Fall = 0.3f };
    public static readonly Material Oak = new(Hex(0x24130A), Hex(0x7A4B27), Hex(0xC58F55)) { Grain = Grain.Wood };
    public static readonly Material DarkWood = new(Hex(0x0D1320), Panel, Hex(0x405885)) { Grain = Grain.Wood };
    public static readonly Material Parchment = new(Hex(0xB0915C), Paper, Hex(0xFFFAEA)) { Grain = Grain.Paper, Fall = 0.08f };

    /// <summary>Strength of the glint and of the light thrown back from the table, 0 to 1.</summary>
    public float Shine { get; init; }

    /// <summary>How much darker the bottom of a shape is than its top, as a share of the way from light to dark.</summary>
    public float Fall { get; init; } = 0.22f;

    public Grain Grain { get; init; }

    public static Material Metal(SKColor dark, SKColor face, SKColor light) =>
        new(dark, face, light) { Shine = 0.8f, Fall = 0.3f };

    /// <summary>Matt paint or cloth.</summary>
    public static Material Paint(SKColor color) => new(color.Darker(0.72f), color, color.Lighter(0.5f));

    public static Material Enamel(SKColor color) => Paint(color) with { Shine = 0.6f, Fall = 0.36f };

    /// <summary>Clear stone, in which the light gathers at the bottom.</summary>
    public static Material Gem(SKColor color) => new(color.Darker(0.7f), color, color.Lighter(0.75f)) { Shine = 1, Fall = -0.3f };

    /// <summary>The colour at a brightness from 0 (shadow) over 0.5 (flat) to 1 (full light).</summary>
    public SKColor At(float brightness) =>
        brightness < 0.5f ? Dark.Mix(Face, brightness * 2) : Face.Mix(Light, brightness * 2 - 1);

    /// <summary>What the grain adds to the brightness at a point, in logical units.</summary>
    public float GrainAt(float x, float y) => Grain switch
    {
        Grain.Wood => Noise.At(x / 70, y / 1.3f + Noise.At(x / 60, y / 22) * 3) * 0.04f + Noise.At(x / 160, y / 9) * 0.035f,
        Grain.Paper => Noise.At(x / 38, y / 38) * 0.035f + Noise.At(x / 9, y / 9) * 0.016f,
        _ => 0,
    };
}
