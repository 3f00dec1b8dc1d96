/*
 * Paints rewards and shop goods as icons, each within a square of 128 centred on (64, 64).
 * Painters that need a colour, metal or glyph return an Action that draws when it is run; the
 * others have that signature themselves, so both kinds can be passed to Picture.With. All of them
 * build up from back to front, so the order of the chained calls decides what covers what. Seal
 * and SmallCard are shared pieces, placed by position and sized or tilted by their caller.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Regalia;

/// <summary>The things that a player wins or buys, each painted in a field of 128.</summary>
internal static class Goods
{
    private static readonly Material Wax = Material.Enamel(Hex(0xB5352E));

    /// <summary>
    /// Returns a painter and draws nothing itself. The stone decides the lock: a colour sets a gem
    /// into the plate, null engraves a keyhole.
    /// </summary>
    public static Action<Picture> Chest(SKColor paint, Material metal, SKColor? stone = null) => p =>
    {
        var wood = Material.Paint(paint) with { Grain = Grain.Wood };
        var body = Svg("M13 62 H115 L110 110 H18Z");
        var lid = Svg("M10 64 C8 34 18 20 32 20 H96 C110 20 120 34 118 64Z");
        // The shadow is laid first, then body and lid, then the metal straps, and last the bands,
        // which cover the joint between lid and body and the ends of the straps.
        p.Fill(Oval(64, 112, 60, 10), Ink.Light(Black.Fade(0.8f)))
            .Solid(body, wood with { Face = paint.Darker(0.2f) }, 5, line: 1.5f)
            .Engrave(Line("M17 81 H111 M18 95 H110", 1.1f), wood)
            .Solid(lid, wood with { Fall = 0.45f }, 14, line: 1.5f).Engrave(Line("M18 32 H110 M13 46 H115", 1.1f), wood)
            .Solid(Svg("M23 66 H36 L38 108 H26Z").Mirrored(64), metal, 2.5f)
            .Solid(Svg("M21 60 C20 34 26 18 34 17 H45 C38 22 34 36 35 60Z").Mirrored(64), metal, 3)
            .Solid(Box(14, 104, 100, 9, 2) + Box(14, 108, 18, 9, 2).Mirrored(64), metal, 2.5f)
            .Solid(Box(10, 65, 108, 7, 2), metal, 2.5f).Solid(Box(7, 56, 114, 9, 3), metal, 3);
        // These points lie on the left strap, two on the lid and two on the body; 128 - x gives
        // the partner on the right, so 29 pairs with 99.
        foreach (var (x, y) in ((float, float)[])[(29, 46), (33, 29), (30.5f, 81), (31.5f, 96)])
            p.Rivet(x, y, 2.1f, metal).Rivet(128 - x, y, 2.1f, metal);
        p.Solid(Svg("M64 46 L79 52 V73 Q78 84 64 91 Q50 84 49 73 V52Z"), metal, 4, line: 1.2f);
        if (stone is { } color)
            p.Gem(Regular(64, 68, 11, 6), color);
        else
            p.Engrave(Circle(64, 65, 4.6f) + Svg("M62 66 H66 L68 79 H60Z"), metal with { Dark = Outline });
    };

    /// <summary>
    /// At moves the origin to the middle of the field and tilts by -20 degrees, so everything
    /// inside is measured from the ticket's own centre.
    /// </summary>
    public static Action<Picture> Ticket(SKColor color, string glyph) => p => p.At(64, 64, 1, () =>
    {
        var paper = Material.Paint(color) with { Grain = Grain.Paper };
        // The circle at the left end is mirrored about 0, and subtracting both bites a notch of
        // radius 9 out of each end.
        var slip = Box(-53, -31, 106, 62, 5) - Circle(-53, 0, 9).Mirrored(0);
        // Range(-2, 5) gives -2 to 2, so the perforation is five dots at y = -18, -9, 0, 9 and 18.
        // The glyph is centred at -8 to stay on the larger side of it.
        p.Solid(slip, paper, 2.5f, line: 1.4f).Emboss(slip.Grow(-5).Rim(2), Material.Gold, 1)
            .Engrave(Union(Enumerable.Range(-2, 5).Select(i => Circle(27, i * 9, 1.6f))), paper)
            .Solid(Glyphs.Named(glyph).Fit(-8, 0, 40), Material.Gold, 2.5f, line: 0.8f);
    }, -20);

    /// <summary>
    /// The two ribbon halves cross, and the flipped one is painted first so that the Own-coloured
    /// one lies over it. The star then hides their lower ends.
    /// </summary>
    public static void Medal(Picture p) => p
        .Solid(Svg("M26 8 H52 L76 56 H52Z").FlipX(64), Material.Paint(Second), 3)
        .Solid(Svg("M26 8 H52 L76 56 H52Z"), Material.Paint(Own), 3)
        .Solid(Star(64, 80, 40, 35, 16), Material.Gold, 4, line: 1.4f)
        .Emboss(Circle(64, 80, 28), Material.Bronze, 3, Profile.Sunk)
        .Solid(Star(64, 81, 24, 11), Material.Gold, 12, Profile.Chisel, 0.7f);

    /// <summary>
    /// Both arrows are in one path, the second being the first moved down by 26, so they get the
    /// same relief in a single call.
    /// </summary>
    public static void Experience(Picture p) => p
        .Plaque(Regular(64, 62, 56, 6), Material.Brass, Material.Enamel(Hex(0x2F8C66)), 7)
        .Solid(Svg("M64 28 L90 52 V66 L64 43 L38 66 V52Z M64 54 L90 78 V92 L64 69 L38 92 V78Z"),
            Material.Gold, 6, Profile.Chisel);

    /// <summary>
    /// The sack is painted first so that the crate stands in front of it. The engraved lines at 74
    /// and 96 divide the crate's width of 66 into three boards of 22.
    /// </summary>
    public static void Supplies(Picture p)
    {
        var plank = Material.Oak with { Face = Hex(0xA9763F), Light = Hex(0xE8BE80) };
        // The rim comes after the diagonal plank and covers its ends, so the brace seems to run
        // beneath the frame.
        p.At(-6, 2, 0.85f, () => Riches.Sack(p, Material.Paint(Hex(0xC7A871))))
            .Solid(Box(52, 56, 66, 60, 2), Material.Oak, 2, line: 1.4f)
            .Engrave(Line("M74 58 V114 M96 58 V114", 1.2f), Material.Oak)
            .Solid(Line("M60 108 L110 64", 10), plank, 2).Solid(Box(52, 56, 66, 60, 2).Rim(10), plank, 2);
        // Each rivet sits 5 in from the crate's edges, as in 52 + 5 = 57 and 118 - 5 = 113, which
        // is the middle of the rim of 10.
        foreach (var (x, y) in ((float, float)[])[(57, 61), (113, 61), (57, 111), (113, 111)])
            p.Rivet(x, y, 2, Material.Iron);
    }

    /// <summary>
    /// The ribbon tails are mirrored about x = 87, which is also the centre of the seal, so moving
    /// one means moving the other. The seal goes on last and hides where the tails begin.
    /// </summary>
    public static void Scroll(Picture p) => p
        .Solid(Box(28, 22, 72, 82), Material.Parchment, 5, line: 1.3f)
        .Fill(Line("M40 44 H88 M40 55 H88 M40 66 H74 M40 77 H62", 2.6f), PaperInk.Fade(0.5f))
        .Solid(Line("M17 22 H111 M17 104 H111", 8), Material.Brass, 4)
        .Solid(Box(22, 13, 84, 18, 4) + Box(22, 95, 84, 18, 4), Material.Parchment, 9, line: 1.2f)
        .Solid(Svg("M78 88 L72 120 L80 115 L85 121 L88 88Z").Mirrored(87), Wax, 2).With(q => Seal(q, 87, 84, 17));

    /// <summary>
    /// The flap ends in a point at (64, 74), and the seal centred at (64, 70) covers it.
    /// </summary>
    public static void Letter(Picture p) => p
        .Solid(Box(10, 28, 108, 74, 5), Material.Parchment with { Face = PaperShadow }, 3, line: 1.5f)
        .Engrave(Line("M13 99 L52 62 M115 99 L76 62", 1.4f), Material.Parchment)
        .Solid(Svg("M12 29 H116 L64 74Z"), Material.Parchment, 3, line: 0.8f).With(q => Seal(q, 64, 70, 16));

    /// <summary>
    /// The sand is a single outline, with a thread 2 wide joining the upper heap to the lower. The
    /// caps are painted last because they hide the ends of the glass and of the posts.
    /// </summary>
    public static void Hourglass(Picture p)
    {
        var glass = Svg("M38 22 H90 Q92 50 69 64 Q92 78 90 106 H38 Q36 78 59 64 Q36 50 38 22Z");
        p.Fill(glass, Hex(0x9FD3F2).Fade(0.35f)).InnerGlow(glass, White.Fade(0.8f), 2.5f).Stroke(glass, Outline, 1.4f)
            .Emboss(Svg("M44 40 H84 Q79 54 65 62 V84 Q80 90 86 105 H42 Q48 90 63 84 V62 Q49 54 44 40Z"), Material.Gold, 5)
            .Solid(Line("M30 20 V108 M98 20 V108", 6), Material.Oak, 3)
            .Solid(Box(20, 10, 88, 13, 5) + Box(20, 104, 88, 13, 5), Material.Brass, 5, line: 1.3f).Sparkle(47, 33, 9);
    }

    /// <summary>
    /// The ring is painted before the plaque, which covers its lower part and so seems to hang from
    /// it.
    /// </summary>
    public static void Token(Picture p) => p
        .Solid(Ring(64, 16, 9, 5), Material.Gold, 2.5f)
        .Plaque(Svg("M64 17 L102 34 V92 L64 120 L26 92 V34Z"), Material.Gold, Material.Enamel(Hex(0x5E3AA0)), 7)
        .Solid(Glyphs.Named("crown").Fit(64, 62, 48), Material.Gold, 3).Gem(Regular(64, 97, 7, 4), Bad);

    public static Action<Picture> Card(string glyph) => p => SmallCard(p, 64, 63, 8, Second, glyph);

    /// <summary>
    /// At full size a card tilted by 18 degrees reaches about 50 to either side, so the one at x =
    /// 40 would start near -10 and be cut off. Scaled by 0.84 and shifted by 10 it starts near 2.
    /// The upright card comes last, to lie on top.
    /// </summary>
    public static void Cards(Picture p) => p.At(10, 10, 0.84f, () =>
    {
        SmallCard(p, 40, 66, -18, Heraldry.Demons.Color, "horns");
        SmallCard(p, 88, 66, 18, Heraldry.Cranes.Color, "crane");
        SmallCard(p, 64, 60, 0, Heraldry.Humans.Color, "tower");
    });

    public static void Piece(Picture p) => p
        .Plaque(Glyphs.Named("piece").Fit(64, 62, 104), Material.Brass, Material.Enamel(Own), 5).Sparkle(36, 50, 12);

    /// <summary>
    /// The sizes follow the radius, so a seal keeps its look at any scale. The points reach 0.9 of
    /// it and growing adds 0.12, which makes the blob about 1.02 of the radius asked for.
    /// </summary>
    private static void Seal(Picture p, float x, float y, float radius) => p
        .Solid(Star(x, y, radius * 0.9f, radius * 0.78f, 9).Grow(radius * 0.12f), Wax, radius * 0.25f)
        .Emboss(Circle(x, y, radius * 0.66f), Wax, 2, Profile.Sunk)
        .Emboss(Star(x, y, radius * 0.5f, radius * 0.2f, 4), Wax, 3, Profile.Chisel);

    /// <summary>
    /// Drawn round the origin at 72 by 100; At then sets the place and the tilt, so card and glyph
    /// turn together.
    /// </summary>
    private static void SmallCard(Picture p, float x, float y, float degrees, SKColor color, string glyph) =>
        p.At(x, y, 1, () => p
            .Plaque(Box(-36, -50, 72, 100, 7), Material.Brass, Material.Paint(color), 5)
            .Solid(Glyphs.Named(glyph).Fit(0, 0, 46), Material.Gold, 2.5f, line: 0.8f), degrees);
}
