/*
 * Gives each people its race number, colour, metal and emblem, the last by a name that must be a
 * key of Glyphs.All. Emblem looks the outline up and fits it to a place and size.
 */
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;

namespace Arvenhold.Art.Painting;

/// <summary>A people's colour, metal and emblem.</summary>
/// <param name="Race">The number that stands in file names.</param>
public sealed record Heraldry(int Race, SKColor Color, Material Metal, string Glyph)
{
    public static readonly Heraldry Humans = new(0, Named("humans"), Material.Silver, "tower");
    public static readonly Heraldry Golden = new(1, Named("golden"), Material.Ivory with { Shine = 0.5f }, "sun");
    public static readonly Heraldry Ghosts =
        new(2, Named("ghosts"), new(Hex(0x3C4238), Hex(0xD3D2BA), Hex(0xFBFBEE)), "candle");
    public static readonly Heraldry Demons =
        new(3, Named("demons"), Material.Metal(Hex(0x120D10), Hex(0x4A4048), Hex(0xC9A197)), "horns");
    public static readonly Heraldry Cranes =
        new(4, Named("cranes"), Material.Metal(Hex(0x372C58), Hex(0xDAD0F0), White), "crane");
    public static readonly Heraldry Neutral = new(99, Named("moss"), Material.Oak with { Face = Hex(0x8E6238) }, "leaf");

    /// <summary>
    /// Must stay below the fields, since static initializers run in textual order and would
    /// otherwise collect nulls. Do not index it by Race: Neutral is 99 but stands at 5.
    /// </summary>
    public static IReadOnlyList<Heraldry> All { get; } = [Humans, Golden, Ghosts, Demons, Cranes, Neutral];

    public Shape Emblem(float x, float y, float size) => Glyphs.Named(Glyph).Fit(x, y, size);
}
