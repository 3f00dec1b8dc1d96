using SkiaSharp;

namespace Arvenhold.Art.Painting;

/// <summary>The game's colours, as in the theme.</summary>
public static class Palette
{
    public static readonly SKColor Night = Hex(0x0E1420), NightHigh = Hex(0x1B2638), Lantern = Hex(0xF2C879);
    public static readonly SKColor Panel = Hex(0x22304A), Raised = Hex(0x2E4063), Sunk = Hex(0x151E30), Edge = Hex(0xC9A25B);
    public static readonly SKColor Paper = Hex(0xF3E6C8), PaperShadow = Hex(0xD9C49A), PaperInk = Hex(0x3A2A1C);
    public static readonly SKColor Text = Hex(0xF5EEDD), TextSecond = Hex(0xAEB9CC), Disabled = Hex(0x6B778C);
    public static readonly SKColor Brass = Hex(0xE0A83E), BrassInk = Hex(0x2B1B08), Second = Hex(0x3C5583);
    public static readonly SKColor Good = Hex(0x6CC37A), Bad = Hex(0xE2574C), Warning = Hex(0xF0B429);
    public static readonly SKColor Own = Hex(0x4FA3E3), Other = Hex(0xE2574C), Neutral = Hex(0xD8B65A);
    public static readonly SKColor White = SKColors.White, Black = SKColors.Black;

    /// <summary>The dark line around everything that has to stand out from any background.</summary>
    public static readonly SKColor Outline = Hex(0x0B0E16);

    public static readonly SKColor[] Rarity = [Hex(0xB9C2CC), Hex(0x5FB974), Hex(0x4C8DE0), Hex(0xE58A2E)];

    public static SKColor Hex(uint rgb) => new(0xFF000000 | rgb);

    public static SKColor Fade(this SKColor color, float alpha) => color.WithAlpha((byte)(color.Alpha * alpha));

    public static SKColor Mix(this SKColor from, SKColor to, float amount)
    {
        byte Blend(byte a, byte b) => (byte)(a + (b - a) * Math.Clamp(amount, 0, 1) + 0.5f);
        return new(Blend(from.Red, to.Red), Blend(from.Green, to.Green), Blend(from.Blue, to.Blue), Blend(from.Alpha, to.Alpha));
    }

    /// <summary>Towards the lantern's warm white.</summary>
    public static SKColor Lighter(this SKColor color, float amount) => color.Mix(Hex(0xFFF8E6), amount);

    /// <summary>Darker and richer, like a second coat of the same glaze; yellows stay warm.</summary>
    public static SKColor Deeper(this SKColor color, float amount)
    {
        static byte Twice(byte value) => (byte)(value * value / 300);
        return color.Mix(new SKColor(Twice(color.Red), Twice(color.Green), Twice(color.Blue), color.Alpha), amount);
    }

    /// <summary>Towards the cool dark of the tent.</summary>
    public static SKColor Darker(this SKColor color, float amount) => color.Mix(Hex(0x0A0814), amount);
}
