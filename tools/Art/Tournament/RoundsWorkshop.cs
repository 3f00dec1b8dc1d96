/*
 * Draws the pictures for a tournament's rounds and packs them into two atlases, one under Textures
 * and one under Sprite. Make is the entry point: it calls the private drawing methods, each of
 * which builds a new Picture from fixed coordinates, and adds the results under fixed names.
 * Variants of a thing share one method and differ only in material, colour or emblem, so they keep
 * the same size and outline. Within a picture the order of calls is the order of the layers.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Tournament;

public sealed class RoundsWorkshop : Workshop
{
    /// <summary>
    /// The last medal's ribbon spells out the same value in the table, so a change here does not
    /// reach it.
    /// </summary>
    private static readonly SKColor Crimson = Hex(0xA8382F);

    /// <summary>From the last 32 up to the champion.</summary>
    private static readonly (Material Metal, uint Ribbon, string Emblem)[] Medals =
    [
        (Material.Iron, 0x5C6B86, "sword"), (Material.Iron, 0x3E9152, "swords"), (Material.Bronze, 0x3E9152, "shield"),
        (Material.Bronze, 0x3D78C2, "star"), (Material.Silver, 0x8A6BD1, "trophy"), (Material.Gold, 0xA8382F, "crown"),
    ];

    public override string Name => "tournament-rounds";

    public override string Summary => "the contestants' plaques, the groups' shields, and the tournament's medals and cup";

    public override void Make(AssetFolder assets)
    {
        var pictures = new Atlas(assets, "BuildOut/Textures/KnockoutGame", compact: true);
        pictures.Add("match_7", Plaque(Material.Iron, Raised));
        pictures.Add("match_8", Plaque(Material.Gold, Hex(0x27588F)));
        pictures.Add("Cup", Cup());

        var sprites = new Atlas(assets, "BuildOut/Sprite/KnockoutGame", compact: true);
        // Both states come from one outline on a 200 by 56 canvas, so one can replace the other
        // without a shift.
        sprites.Add("btn_bg", State(Material.Iron, Raised));
        sprites.Add("btning_bg", State(Material.Gold, Crimson));
        sprites.Add("points", new Picture(76, 76).Plaque(Circle(38, 37, 33), Material.Brass, Material.Enamel(Crimson)));
        sprites.Add("group_shield", new Picture(120, 140)
            .Plaque(Svg("M10 10 H110 V72 Q110 112 60 132 Q10 112 10 72Z"), Material.Brass, Material.Enamel(Crimson), 6));
        sprites.Add("champion_crown", Crown());
        // The place in the table gives the name: the iron sword at index 0 becomes medal_1 and the
        // gold crown medal_6. Reordering the rows therefore changes which picture each name holds.
        foreach (var (index, medal) in Medals.Index())
            sprites.Add($"medal_{index + 1}", Medal(medal.Metal, Hex(medal.Ribbon), medal.Emblem));
    }

    private static Picture Plaque(Material rim, SKColor face)
    {
        // Held in a local because the drawing passed to Inside has to go on with this same
        // picture.
        var picture = new Picture(340, 320, 1.5f).Plaque(Box(3, 3, 334, 312, 14), rim, Material.Paint(face), 4);
        // This box lies 5 units within the plaque's on all four sides, so the rays and the
        // darkening keep off the rim.
        return picture.Inside(Box(8, 8, 324, 302, 10), () => picture
            .Rays(170, 94, 200, 14, Lantern.Fade(0.16f))
            .Fill(Box(0, 168, 340, 152), Ink.Down(Night.Fade(0.35f), Night.Fade(0.7f))));
    }

    private static Picture State(Material rim, SKColor face) =>
        new Picture(200, 56).Plaque(Svg("M20 4 H180 L196 27 L180 50 H20 L4 27Z"), rim, Material.Enamel(face), 3);

    /// <summary>
    /// Only the left ribbon is spelled out; mirroring about 76, half the width, gives the right
    /// one, so x 28 lands on 124. The star, well and emblem share the centre (76, 106).
    /// </summary>
    private static Picture Medal(Material metal, SKColor ribbon, string emblem) => new Picture(152, 168)
        .Solid(Svg("M28 4 H66 L92 66 L62 78Z").Mirrored(76), Material.Paint(ribbon), 3)
        .Solid(Star(76, 106, 58, 51, 16), metal, 4).Well(Circle(76, 106, 42), metal.Face.Darker(0.45f))
        .Solid(Glyphs.Named(emblem).Fit(76, 106, 54), metal, 3);

    private static Picture Crown()
    {
        // The circles sit on the three tips and are joined to the outline, so the whole is raised
        // as one solid. Its base ends at 74, where the band from 70 to 88 covers the edge.
        var points =
            Svg("M22 74 L12 28 L40 48 L60 14 L80 48 L108 28 L98 74Z") + Circle(12, 26, 7) + Circle(60, 12, 8) + Circle(108, 26, 7);
        return new Picture(120, 96, 3).Solid(points, Material.Gold, 5).Solid(Box(18, 70, 84, 18, 5), Material.Gold, 3)
            .Gem(Regular(60, 56, 10, 4), Crimson);
    }

    private static Picture Cup()
    {
        // The cup is symmetrical about x 260, half the canvas. Both ends of the handle lie within
        // the bowl's outline, so the bowl, drawn later, hides them.
        var handles = Line("M132 112 C20 84 24 268 172 296", 24).Mirrored(260);
        var bowl = Svg("M116 70 H404 Q408 300 290 368 H230 Q112 300 116 70Z");
        var stem = Svg("M232 356 H288 Q272 430 340 478 H180 Q248 430 232 356Z");
        // Later solids cover the joints of earlier ones: the knob at 358 to 386 hides where stem
        // meets bowl, and the gold band at 468 to 492 hides the stem's foot and the top of the oak
        // base.
        return new Picture(520, 620, 1.5f).Shadow(Oval(260, 596, 190, 14), 4)
            .Solid(handles, Material.Gold, 10).Solid(stem, Material.Gold, 16).Solid(bowl, Material.Gold, 46)
            .Solid(Box(216, 358, 88, 28, 14), Material.Gold, 10).Solid(Box(96, 48, 328, 38, 19), Material.Gold, 14)
            .Solid(Svg("M136 484 H384 L404 584 H116Z"), Material.Oak, 8).Solid(Box(156, 468, 208, 24, 8), Material.Gold, 8)
            .Solid(Box(96, 576, 328, 26, 8), Material.Brass, 6).Solid(Box(184, 510, 152, 48, 6), Material.Brass, 3)
            .Engrave(Union([Star(218, 534, 12, 5), Star(260, 533, 17, 7), Star(302, 534, 12, 5)]), Material.Brass)
            .Plaque(Circle(260, 200, 74), Material.Gold, Material.Enamel(Crimson), 8)
            .Solid(Glyphs.Named("swords").Fit(260, 200, 88), Material.Ivory, 3)
            .Gem(Regular(156, 150, 16, 4), Hex(0x2FA8FF)).Gem(Regular(364, 150, 16, 4), Hex(0x2FA8FF))
            .Sparkle(148, 66, 30).Sparkle(372, 270, 20);
    }
}
