/*
 * Paints the front and back of a card on a field of 192 by 272. Front works from the panel
 * outwards: it embosses the body, cuts a clear window for the picture, edges it with metal, lets
 * Adorn add the people's ornaments, and lays the name label last. WindowTop and Adorn both switch
 * on the people's Glyph, so the cut of the window and the ornaments on it must be changed
 * together. Back has no people; it takes a colour and a metal and builds a symmetrical pattern
 * round a lantern.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Regalia;

/// <summary>The fronts and backs of cards. Each people cuts the picture's window in its own way.</summary>
internal static class CardFrames
{
    public const float Width = 192, Height = 272, Middle = Width / 2;

    /// <summary>
    /// The margin is 2 at the top and sides but 3 at the bottom, so the body's centre is at y = 2 +
    /// 267 / 2 = 135.5, not at 136.
    /// </summary>
    public static Shape Body => Box(2, 2, Width - 4, Height - 5, 13);

    public static Picture Front(Heraldry people)
    {
        var p = new Picture(Width, Height);
        // WindowTop gives the upper edge, and this closes it down the middle to y = 192 and back
        // to x = 13 before mirroring. Ending at 96.1 instead of 96 makes the halves overlap by
        // 0.2, so no seam shows.
        var window = Svg(WindowTop(people) + " L96.1 192 H13Z").Mirrored(Middle);
        var paint = new Material(people.Color.Deeper(1).Darker(0.6f), people.Color.Deeper(0.45f), people.Color.Lighter(0.4f))
        {
            Grain = Grain.Wood,
            Fall = 0.34f,
        };
        // Erase must follow the body, or the paint would fill the window again. The glow and metal
        // edge come after it, because they would lose whatever part lies inside the window.
        p.Stroke(Body, Outline, 2.6f).Emboss(Body, paint, 5)
            .Well(Box(30, 233, 132, 22, 6), paint.At(0.2f), 2)
            .Emboss(Body.Rim(3), people.Metal, 1.5f)
            .Erase(window).InnerGlow(window, Black.Fade(0.7f), 4, 1.5f)
            .Solid(window.Stroke(3.6f), people.Metal, 1.8f, line: 0.7f);
        // Ornaments are painted over the metal edge, and the label after both, so nothing from
        // Adorn can cover it.
        Adorn(p, people);
        // The label's upper edge runs from y = 184 at the sides to 181 in the middle, so it hides
        // the window's straight lower edge at 192.
        var label = Svg("M3 184 Q96 178 189 184 L185 204 L189 224 Q96 218 3 224 L7 204Z");
        return p.Solid(label, Material.Parchment, 2).InnerGlow(label, Hex(0xA9793A).Fade(0.55f), 4);
    }

    public static Picture Back(SKColor color, Material metal)
    {
        var p = new Picture(Width, Height, 1.5f);
        var field = Body.Grow(-13);
        var cloth = Material.Paint(color);
        p.Plaque(Body, metal, cloth with { Face = color.Darker(0.4f) }, 5)
            .Well(field, Ink.Outward(color.Lighter(0.08f), color.Darker(0.35f)));
        p.Inside(field, () =>
        {
            // Each line moves 272 to the right as it falls, so the starts must reach far to the
            // left: the one from x = -240 gets to x = 16 at y = 256, the field's lower left
            // corner. The mirrored copies turn the stripes into diamonds, and Inside clips them to
            // the field.
            for (int x = -288; x < Width; x += 24)
                p.Fill(Line($"M{x} 0 l272 272", 1).Mirrored(Middle), metal.Face.Fade(0.14f));
        });
        // One corner drawn by hand becomes two by mirroring, and four once the pair is flipped
        // about the body's centre line at 135.5.
        var corners = Svg("M11 11 H52 Q44 22 32 22 Q32 32 22 32 Q22 44 11 52Z").Mirrored(Middle);
        return p.Solid(field.Stroke(2), metal, 1, line: 0.6f).Solid(corners + corners.FlipY(135.5f), metal, 3)
            .Solid(Star(Middle, 135, 70, 36, 8).Rotate(22.5f, Middle, 135), metal, 16, Profile.Chisel)
            .Solid(Svg("M96 36 L112 135 L96 234 L80 135Z"), metal, 16, Profile.Chisel)
            .Plaque(Circle(Middle, 135, 44), metal, Material.Paint(Night), 5).At(Middle, 135, 0.56f, () => Logo.Lantern(p));
    }

    /// <summary>The left half of the window's upper edge, from the left side to the middle.</summary>
    private static string WindowTop(Heraldry people) => people.Glyph switch
    {
        "tower" => "M13 34 L33 14 H96.1",
        "sun" => "M13 72 Q18 15 96.1 14",
        "candle" => "M13 62 L19 44 L24 50 L30 30 L37 37 L45 20 L53 27 L63 15 L72 20 L96.1 13",
        "horns" => "M13 150 L21 132 L13 126 V104 L21 86 L13 80 V48 L29 44 L28 26 L46 28 L54 14 H96.1",
        "crane" => "M13 58 L57 14 H96.1",
        _ => "M13 52 Q13 14 54 14 H96.1",
    };

    /// <summary>
    /// A Glyph without a case gets the leaves here and the plain rounded window in WindowTop. Most
    /// shapes are drawn as a left or right half and mirrored, with a slight overlap at 96.1 where
    /// they meet in the middle.
    /// </summary>
    private static void Adorn(Picture p, Heraldry people)
    {
        var metal = people.Metal;
        switch (people.Glyph)
        {
            case "tower":
                p.Solid(Svg("M66 2 H76 V8 H82 V2 H92 V8 H96.1 V21 H72 L66 15Z").Mirrored(Middle), metal, 2)
                    .Rivet(177, 15, 4, metal).Rivet(15, 15, 4, metal);
                break;
            case "sun":
                p.Engrave(Line("M168 30 L180 14 M156 21 L161 11 M176 41 L184 34", 2), Material.Gold)
                    .Solid(Star(Middle, 17, 16, 9, 12), Material.Gold, 4, Profile.Chisel).Rivet(Middle, 17, 7, metal);
                break;
            case "candle":
                p.Fill(Circle(Middle, 16, 18), Ink.Light(people.Color))
                    .Solid(Glyphs.Named("skull").Fit(Middle, 16, 27), metal, 3);
                break;
            case "horns":
                // The cracks are one open path, so the same shape serves twice: grown for the glow
                // beneath and at its own width for the bright core. Its last two strokes lie near
                // y = 245, on the panel below the label.
                var cracks = Line("M166 8 l6 9 l-3 7 l10 6 l2 10 M52 246 l8 -5 l7 6 l9 -4 M140 243 l-8 5 l-7 -6 l-9 3", 1.5f);
                p.Glow(cracks.Grow(1.5f), Warning, 2).Fill(cracks, Hex(0xFFE39A))
                    .Solid(Svg("M96.1 30 Q66 26 62 2 Q76 14 96.1 10Z").Mirrored(Middle), metal, 6, Profile.Chisel)
                    .Gem(Regular(Middle, 19, 7, 4), Warning);
                break;
            case "crane":
                p.Solid(Svg("M137 12 L181 56 L174 20Z").Mirrored(Middle), metal, 9, Profile.Chisel)
                    .Solid(Svg("M96.1 26 L64 5 L88 10 L96.1 2Z").Mirrored(Middle), metal, 7, Profile.Chisel);
                break;
            default:
                // The leaves keep this green whatever the people's colour or metal.
                var leaf = Material.Paint(Hex(0x93B84E));
                p.Solid(Svg("M94 16 Q78 -4 60 12 Q76 28 94 16Z").Mirrored(Middle), leaf, 7, Profile.Chisel)
                    .Rivet(Middle, 16, 7, Material.Bronze)
                    .Solid(Svg("M158 12 Q184 8 182 36 Q162 34 158 12Z").Mirrored(Middle), leaf, 7, Profile.Chisel);
                break;
        }
    }
}
