/*
 * Draws what surrounds the player's hand: dials, card marks, cells, the ledge and the spell areas,
 * and also files the two crests. Make sorts the pictures into three atlases, and the helpers build
 * them. Pieces that fit together repeat each other's numbers instead of sharing constants, as the
 * dial's circles and the two ledge outlines do, so change them in step.
 */
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Hand;

public sealed class HandWorkshop : Workshop
{
    public override string Name => "hand";

    public override string Summary => "the ledge and dials below the hand, the marks of a held card, the results' crests";

    public override void Make(AssetFolder assets)
    {
        var sprites = new Atlas(assets, "BuildOut/Sprite/Hand", compact: true);
        AddDials(sprites);
        sprites.Add("bomb", Bomb());
        sprites.Add("mark_swap", Mark("refresh"));
        sprites.Add("mark_ban", Mark("ban"));
        var cell = Box(0, 0, 32, 32, 3);
        sprites.Add("cell_open", new Picture(32, 32).Fill(cell, White.Fade(0.3f)).InnerGlow(cell, White.Fade(0.6f), 2.5f));
        sprites.Add("cell_marked", new Picture(32, 32).Fill(cell, White.Fade(0.75f)).InnerGlow(cell, White, 4));
        sprites.Add("cell_edge", new Picture(32, 32).Fill(cell.Rim(1.4f), White));
        sprites.Add("heading", Heading());

        var textures = new Atlas(assets, "BuildOut/Textures/Hand");
        // The ledge is level at 66 across its 64 pixels, and the console comes down from 10 to the
        // same 66, so the two join. Both outlines run past the picture's sides and foot, which
        // keeps the brass rim to the upper edge.
        textures.Add("ledge", Ledge(new Picture(64, 148, 1), "M-900 10 H-800 V66 H900 V170 H-900Z"));
        textures.Add("console", Ledge(new Picture(750, 148, 1), "M-20 10 H390 C460 10 460 66 540 66 H770 V170 H-20Z")
            .Rivet(60, 32, 5).Rivet(330, 32, 5));
        textures.Add("reach", Reach());
        textures.Add("spell_circle", SpellCircle());
        textures.Add("spell_box", Zone(new Picture(256, 256, 1), Box(1, 1, 254, 254, 4)));

        var crests = new Atlas(assets, "BuildOut/Textures/OtherTextures", compact: true);
        crests.Add("resulticonTxt_winnew", Crests.Victory());
        crests.Add("resulticonTxt_losenew", Crests.Defeat());
    }

    /// <summary>The table's near edge: low under the cards, and rising to a console at either end.</summary>
    private static Picture Ledge(Picture picture, string outline)
    {
        var wood = Svg(outline);
        // The shadow is moved up by 5, so it falls on the table beyond the edge; the wood then
        // covers the rest.
        return picture.Fill(wood.Move(0, -5), Black.Fade(0.7f), 7)
            .Emboss(wood, Material.DarkWood with { Face = Raised, Fall = 0.5f }, 10)
            .InnerGlow(wood, Black.Fade(0.55f), 9, 8)
            .Solid(wood.Rim(7), Material.Brass, 3.5f);
    }

    private static void AddDials(Atlas atlas)
    {
        // At equal scale the parts nest: a well of radius 65, a ring from 62 to 51 and a coin of
        // 48, with 3 pixels between neighbours.
        atlas.Add("dial", new Picture(160, 160).Solid(Star(80, 79, 77, 70, 16), Material.Brass, 3)
            .Well(Circle(80, 79, 65), Night, 3));
        atlas.Add("dial_ring", new Picture(160, 160).Fill(Circle(80, 79, 62) - Circle(80, 79, 51), White));
        atlas.Add("dial_coin", new Picture(104, 104).Solid(Circle(52, 51, 48), Material.Gold, 5, line: 1.5f)
            .Emboss(Circle(52, 51, 40), Material.Gold with { Face = Hex(0xF7CF68), Shine = 0.2f }, 3, Profile.Sunk));
        // Has the dial's toothed rim with the middle cut out at 61; the shading reaches 62, so no
        // seam shows at the brass.
        atlas.Add("skill_frame", new Picture(160, 160).InnerGlow(Circle(80, 79, 62), Black.Fade(0.7f), 5, 2)
            .Solid(Star(80, 79, 77, 70, 16) - Circle(80, 79, 61), Material.Brass, 3));
    }

    private static Picture Mark(string glyph) => new Picture(96, 96)
        .Plaque(Circle(48, 47, 44), Material.Brass, Material.Enamel(Hex(0xB5352E)), 5)
        .Solid(Glyphs.Named(glyph).Fit(48, 47, 54), Material.Ivory, 2);

    /// <summary>
    /// Painted from back to front: the neck's centre, (80, 37), lies about 43 from the body's, so
    /// the body of radius 46 hides its lower half.
    /// </summary>
    private static Picture Bomb() => new Picture(128, 128)
        .Solid(Line("M82 34 Q92 12 110 18", 5), Material.Parchment, 2)
        .Solid(Box(66, 26, 28, 22, 3).Rotate(32, 80, 37), Material.Brass, 3)
        .Solid(Circle(58, 74, 46), Material.Iron with { Face = Hex(0x363E4E) }, 40, line: 1.5f)
        .Solid(Glyphs.Named("skull").Fit(58, 76, 46), Material.Ivory, 2);

    /// <summary>Chevrons that grow stronger along the way that the unit will take.</summary>
    private static Picture Heading()
    {
        var picture = new Picture(32, 160);
        // The chevrons point up and fade downwards in steps of .18, from 1 to .28; the last ends
        // at 34 + 4 * 26 = 138 of the 160 pixels.
        for (int i = 0; i < 5; i++)
            picture.Fill(Svg("M1 22 L16 2 L31 22 V34 L16 16 L1 34Z").Move(0, i * 26), White.Fade(1 - i * 0.18f));
        return picture;
    }

    /// <summary>
    /// Boxes 6 wide, wheeled about the centre, cut the rim into 24 dashes, with a gap at each 15
    /// degrees.
    /// </summary>
    private static Picture Reach() => new Picture(256, 256, 1.5f).InnerGlow(Circle(128, 128, 127), White.Fade(0.35f), 9)
        .Fill(Circle(128, 128, 127).Rim(3.5f) - Box(125, -2, 6, 20).Wheel(24, 128, 128), White);

    /// <summary>
    /// The stars sit at radius 115 and reach 6 either way, so they fit between the thin ring at 108
    /// and the heavy rim, which starts at 123.5.
    /// </summary>
    private static Picture SpellCircle() => Zone(new Picture(256, 256, 1.5f), Circle(128, 128, 127))
        .Fill(Circle(128, 128, 108).Rim(1.5f) + Star(128, 13, 6, 2.5f, 4).Wheel(12, 128, 128), White.Fade(0.85f));

    private static Picture Zone(Picture picture, Shape outline) =>
        picture.Fill(outline, White.Fade(0.16f)).InnerGlow(outline, White.Fade(0.6f), 12).Fill(outline.Rim(3.5f), White);
}
