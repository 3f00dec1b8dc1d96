/*
 * Draws coins, a purse, gems and crystals straight onto the Picture it is given. The
 * parameterless-looking painters compose whole pictures from shared parts: Stack and the private
 * Coin take a place, while Diamond and Crystal are set down through At. Later shapes cover earlier
 * ones, so the calls run from back to front. Nothing is kept between calls, and the unevenness of
 * the stacks comes from Noise, picked by index and position.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Regalia;

/// <summary>Coins, stones and crystals, each painted in a field of 128.</summary>
internal static class Riches
{
    private static readonly SKColor Ice = Hex(0x55C3F2), Amethyst = Hex(0xA867EE);

    public static void Coin(Picture p) => Coin(p, 64, 62, 52);

    public static void Coins(Picture p)
    {
        // The stacks go in the order of their feet, 80, 92, then 106, so that the nearer ones
        // overlap those behind; the loose coin leans in front of them.
        Stack(p, 48, 80, 7);
        Stack(p, 94, 92, 5);
        Stack(p, 31, 106, 3);
        Coin(p, 76, 90, 29);
        p.Sparkle(30, 26, 11).Sparkle(98, 72, 8);
    }

    public static void Purse(Picture p)
    {
        Sack(p, Material.Paint(Hex(0x9C3A34)));
        Stack(p, 26, 112, 2);
        Coin(p, 92, 98, 22);
    }

    public static void Sack(Picture p, Material cloth)
    {
        // The body starts at y 38 and laps over the neck, which ends at 40. The brass cord is
        // drawn last and hides that seam.
        p.Solid(Svg("M50 40 L36 13 Q46 18 52 9 Q63 17 74 8 Q80 18 92 13 L78 40Z"), cloth, 8, line: 1.4f)
            .Solid(Svg("M50 38 H78 C112 60 118 116 64 116 C10 116 16 60 50 38Z"), cloth, 26, line: 1.4f)
            .Fill(Svg("M55 42 Q42 56 40 72 Q48 56 59 42Z").Mirrored(64), cloth.Dark.Fade(0.55f), 0.8f)
            .Solid(Line("M47 38 Q64 44 81 38 M76 41 Q86 46 85 60", 6), Material.Brass, 3);
    }

    public static void Diamond(Picture p)
    {
        var stone = Material.Gem(Ice) with { Dark = Hex(0x10408F) };
        var outline = Svg("M36 20 H92 L118 52 L64 114 L10 52Z");
        p.Solid(outline, stone, 1, line: 1.6f);
        // The facets tile the outline exactly and share their corners, so a point moved in the
        // outline must move in each facet that touches it.
        Facets(p, stone,
            ("M36 20 L38 52 H10Z", 0.85f), ("M36 20 H64 L38 52Z", 0.68f), ("M64 20 L90 52 H38Z", 0.95f),
            ("M64 20 H92 L90 52Z", 0.58f), ("M92 20 L118 52 H90Z", 0.42f), ("M10 52 H38 L64 114Z", 0.5f),
            ("M38 52 H90 L64 114Z", 0.62f), ("M90 52 H118 L64 114Z", 0.2f));
        p.InnerGlow(outline, White.Fade(0.5f), 1.5f).Sparkle(39, 30, 16).Sparkle(88, 70, 7);
    }

    /// <summary>
    /// At places the origin of the stone's own field, not its middle. The largest stone is drawn
    /// last and so lies in front.
    /// </summary>
    public static void Diamonds(Picture p) => p
        .At(-2, 58, 0.52f, () => Diamond(p), -16).At(72, 42, 0.5f, () => Diamond(p), 18).At(12, 22, 0.82f, () => Diamond(p));

    public static void Essence(Picture p)
    {
        p.Fill(Circle(64, 66, 60), Ink.Light(Amethyst.Fade(0.7f)));
        (float X, float Y, float Scale, float Lean)[] shards =
            [(55, 112, 0.66f, -32), (73, 112, 0.74f, 27), (64, 117, 1.06f, -3)];
        foreach (var (x, y, scale, lean) in shards)
            p.At(x, y, scale, () => Crystal(p), lean);
        p.Sparkle(54, 32, 13).Sparkle(104, 32, 7).Sparkle(22, 40, 5);
    }

    /// <summary>
    /// Designed about the origin with a radius of 50 and scaled from there: a radius of 29 gives
    /// 0.58. The darker disc, set off by 2 and 5, shows past the face as the coin's thickness.
    /// </summary>
    private static void Coin(Picture p, float x, float y, float radius) => p.At(x, y, radius / 50, () => p
        .Solid(Circle(2, 5, 50), Material.Gold with { Face = Hex(0xA86A18) }, 3, line: 1.6f)
        .Emboss(Circle(0, 0, 50), Material.Gold, 5)
        .Emboss(Circle(0, 0, 39), Material.Gold with { Face = Hex(0xD99726) }, 4, Profile.Sunk)
        .Solid(Glyphs.Named("tower").Fit(0, 0, 50), Material.Gold with { Face = Hex(0xFBD060) }, 3, line: 0.7f));

    private static void Stack(Picture p, float x, float bottom, int count)
    {
        var gold = Material.Gold;
        // Built from the bottom up, as each coin must cover the face of the one below. A step of
        // 7.5 puts the seventh coin 45 above the first.
        for (int i = 0; i < count; i++)
        {
            // The stack's x goes into the pick, so that stacks in different places lean
            // differently.
            float middle = x + Noise.Pick(i, (int)x) * 2.5f, y = bottom - i * 7.5f;
            var side = Oval(middle, y, 22, 9.5f) + Box(middle - 22, y - 7, 44, 7);
            p.Solid(side + Oval(middle, y - 7, 22, 9.5f), gold, 1)
                .Fill(side, Ink.Across(gold.At(0.3f), gold.At(0.8f), gold.At(0.42f), gold.At(0.22f), gold.At(0.1f)))
                .Emboss(Oval(middle, y - 7, 22, 9.5f), gold with { Face = Hex(0xF8CC58) }, 1.5f)
                .Emboss(Oval(middle, y - 7, 16, 6), gold, 1.5f, Profile.Sunk);
        }
    }

    /// <summary>
    /// The foot is at the origin and the tip 102 above it, so Essence can stand each shard on a
    /// point and lean it from there. At a scale of 1.06 the middle shard rises about 108 units,
    /// from y 117 to 9.
    /// </summary>
    private static void Crystal(Picture p)
    {
        var stone = Material.Gem(Amethyst) with { Dark = Hex(0x321270) };
        p.Solid(Svg("M0 -102 L21 -76 L15 -8 L0 0 L-15 -8 L-21 -76Z"), stone, 1, line: 1.5f);
        Facets(p, stone,
            ("M0 -102 L-21 -76 L-8 -70Z", 1), ("M0 -102 L-8 -70 L9 -70Z", 0.8f), ("M0 -102 L9 -70 L21 -76Z", 0.45f),
            ("M-21 -76 L-8 -70 L-5 -3 L-15 -8Z", 0.7f), ("M-8 -70 H9 L6 -3 L0 0 L-5 -3Z", 0.52f),
            ("M9 -70 L21 -76 L15 -8 L6 -3Z", 0.22f));
    }

    private static void Facets(Picture p, Material stone, params (string Outline, float Brightness)[] facets)
    {
        // Each face darkens downward around its own brightness: 0.5 runs from 0.6 to 0.36.
        foreach (var (outline, brightness) in facets)
            p.Fill(Svg(outline), Ink.Down(stone.At(brightness + 0.1f), stone.At(brightness - 0.14f)));
        // The edges need a pass of their own: drawn along with the faces, a shared edge would be
        // half covered by the next face.
        foreach (var (outline, _) in facets)
            p.Stroke(Svg(outline), White.Fade(0.25f), 0.7f);
    }
}
