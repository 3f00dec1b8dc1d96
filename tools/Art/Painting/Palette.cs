using System.Xml.Linq;
using SkiaSharp;

namespace Arvenhold.Art.Painting;

/// <summary>The game's colours. They are read from the theme, so that pictures and screens cannot drift apart.</summary>
public static class Palette
{
    private static readonly Dictionary<string, SKColor> Theme = XElement
        .Load(new MemoryStream(AssetFolder.Find().Read("Theme/Colors.xml"))).Elements("color")
        .ToDictionary(color => color.Attribute("name")!.Value, color => SKColor.Parse(color.Attribute("value")!.Value));

    public static readonly SKColor Night = Named("night"), NightHigh = Named("night-high"), Lantern = Named("lantern");
    public static readonly SKColor Panel = Named("panel"), Raised = Named("raised"), Sunk = Named("sunk"), Edge = Named("edge");
    public static readonly SKColor Paper = Named("paper"), PaperShadow = Named("paper-shadow"), PaperInk = Named("ink");
    public static readonly SKColor Disabled = Named("disabled");
    public static readonly SKColor Brass = Named("brass"), Second = Named("second"), Own = Named("own");
    public static readonly SKColor Good = Named("good"), Bad = Named("bad"), Warning = Named("warning");
    public static readonly SKColor White = SKColors.White, Black = SKColors.Black;

    /// <summary>The dark line around everything that has to stand out from any background.</summary>
    public static readonly SKColor Outline = Named("outline");

    public static SKColor Named(string name) => Theme[name];

    public static SKColor Hex(uint rgb) => new(0xFF000000 | rgb);

    public static SKColor Fade(this SKColor color, float share) => color.WithAlpha((byte)(color.Alpha * Math.Clamp(share, 0, 1)));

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
