/*
 * Paints the surfaces under other controls and adds them to the given atlas, with borders that
 * keep corners and ends from stretching. The painting methods build from back to front, since each
 * step covers the one before: typically a dark outline, then the body, then rims and metal.
 * Ornaments are drawn for one corner or side and mirrored to the rest.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Interface;

/// <summary>The surfaces that other things lie on.</summary>
internal static class Panels
{
    public static void AddTo(Atlas atlas)
    {
        atlas.Add("panel", Board(), 24);
        atlas.Add("panel_raised", Tile(Raised), 16);
        atlas.Add("panel_plain", Tile(Panel), 16);
        atlas.Add("panel_sunk", Hollow(), 20);
        atlas.Add("paper", Sheet(), 40);
        // The corner brackets reach 66 units in from each edge, so 72 keeps them and their rivets
        // out of the stretched middle. A longer bracket needs a wider border.
        atlas.Add("dialog", Dialog(), 72);
        atlas.Add("title_plate", TitlePlate(), 80, 0, 80, 0);
        atlas.Add("ribbon", Ribbon(), 88, 0, 88, 0);
        atlas.Add("bar", Bar(), 8, 8, 8, 16);
        atlas.Add("tip", Tip(), 20);
        atlas.Add("slot", Slot(), 24);
        atlas.Add("frame", Frame(), 16);
        atlas.Add("divider", Divider());
        atlas.Add("line", new Picture(128, 2)
            .Fill(Box(0, 0, 128, 2), Ink.Across(White.Fade(0), White, White, White, White.Fade(0))));
        atlas.Add("rounded", new Picture(32, 32).Fill(Box(0, 0, 32, 32, 10), White), 12);
        // A corner of 16 is half the height, so the ends are round. The borders leave 2 units each
        // way to stretch.
        atlas.Add("pill", new Picture(34, 32).Fill(Box(0, 0, 34, 32, 16), White), 16, 15, 16, 15);
        atlas.Add("circle", new Picture(128, 128).Fill(Circle(64, 64, 63.5f), White));
        atlas.Add("ring", new Picture(128, 128).Fill(Ring(64, 64, 57.5f, 12), White));
    }

    private static Picture Board()
    {
        // The brass rim runs from 0.8 to 3.2 units in and comes last, because it covers the seam
        // at 2 where the wood begins.
        var p = new Picture(256, 256);
        return p.Fill(p.Area(0, 11), Outline).Emboss(p.Area(2, 9), Material.DarkWood with { Fall = 0.16f }, 1)
            .InnerGlow(p.Area(3, 8), Black.Fade(0.5f), 6, 1)
            .Stroke(p.Area(3.6f, 7.5f), Outline.Fade(0.8f), 1.2f)
            .Emboss(p.Area(0.8f, 10).Rim(2.4f), Material.Brass with { Fall = 0.22f }, 1.2f);
    }

    private static Picture Tile(SKColor face)
    {
        var p = new Picture(192, 96);
        // Shade and light are both derived from the face, so a new tile needs only one colour.
        var wood = new Material(face.Darker(0.6f), face, face.Mix(Hex(0x8FAEE6), 0.42f)) { Grain = Grain.Wood, Fall = 0.18f };
        return p.Fill(p.Area(0, 10), Outline.Fade(0.85f)).Emboss(p.Area(1, 9), wood, 2.5f);
    }

    private static Picture Hollow()
    {
        var p = new Picture(64, 64);
        // The rim is dark above and lighter below, the reverse of a raised edge, which makes the
        // surface look sunk.
        return p.Fill(p.Area(0, 10).Rim(2), Ink.Down(Outline.Fade(0.5f), Hex(0x50689A).Fade(0.6f)))
            .Well(p.Area(1.2f, 9), Sunk, 4);
    }

    private static Picture Sheet()
    {
        var p = new Picture(256, 256);
        var corner = Line("M12 30 V18 Q18 18 18 12 H30", 1.4f) + Regular(12, 12, 3, 4);
        // The sides start at 30, where the corner ornament ends, and stop at 226, which is 256
        // less 30, so the lines meet all round.
        var sides = Line("M30 12 H226 M30 244 H226 M12 30 V226 M244 30 V226", 0.8f);
        return p.Fill(p.Area(0, 8), Hex(0x5A4022)).Emboss(p.Area(1, 7), Material.Parchment, 1.5f)
            .InnerGlow(p.Area(1, 7), Hex(0xA9793A).Fade(0.55f), 11)
            .Fill(InAllCorners(corner, p) + sides, Hex(0x8A6535).Fade(0.55f));
    }

    private static Picture Dialog()
    {
        // The size returns below as plain numbers: 224 and 176 are its halves for centring and
        // flipping, and 448 and 352 place the rivets. They must change together.
        var p = new Picture(448, 352);
        var face = p.Area(15, 5);
        var bracket = Svg("M2 12 Q2 2 12 2 H66 L59 10 L62 18 H38 Q36 26 29 29 Q26 36 18 38 V62 L10 59 L2 66Z");
        // The lantern light is centred on the picture's top edge, so Inside confines it to the
        // face; otherwise it would spread over the oak frame.
        p.Fill(p.Area(3, 12), Outline).Emboss(p.Area(4, 11), Material.Oak with { Face = Hex(0x4A2F1D), Light = Hex(0x94683F) }, 5)
            .Emboss(face, Material.DarkWood with { Fall = 0.2f }, 0.5f)
            .Inside(face, () => p.Fill(Oval(224, 0, 260, 170), Ink.Light(Lantern.Fade(0.1f))))
            .InnerGlow(face, Black.Fade(0.7f), 9, 2)
            .Solid(face.Stroke(2.6f), Material.Brass, 1.3f, line: 0.7f);
        foreach (var corner in (Shape[])[bracket, bracket.FlipX(224), bracket.FlipY(176), bracket.FlipX(224).FlipY(176)])
            p.Solid(corner, Material.Brass, 3);
        // These grooves run along the arms of the brackets, so they have to follow them.
        p.Engrave(InAllCorners(Line("M29 10 H42 M10 29 V42", 1.3f), p), Material.Brass);
        foreach (var (x, y) in ((float, float)[])[(0, 0), (1, 0), (0, 1), (1, 1)])
        {
            // Side 0 measures the inset from the near edge and side 1 from the far one: an inset
            // of 17 in 448 gives 17 or 431.
            float At(float inset, float side, float length) => float.Lerp(inset, length - inset, side);
            p.Rivet(At(17, x, 448), At(17, y, 352), 6).Rivet(At(50, x, 448), At(10, y, 352), 2.4f)
                .Rivet(At(10, x, 448), At(50, y, 352), 2.4f);
        }
        return p;
    }

    private static Picture TitlePlate()
    {
        var p = new Picture(320, 88);
        var plate = Svg("M54 6 H266 Q270 20 284 24 L298 42 L284 60 Q270 64 266 78 H54 Q50 64 36 60 L22 42 L36 24 Q50 20 54 6Z");
        var wood = Material.DarkWood with { Face = Hex(0x2F4470), Light = Hex(0x5B7DBB), Fall = 0.45f };
        // The brass points are painted before the plate, which hides their inner ends. Mirrored
        // keeps the left shape and adds its reflection about x 160.
        p.Solid(Svg("M2 42 Q18 38 24 24 L44 42 L24 60 Q18 46 2 42Z").Mirrored(160), Material.Brass, 8, Profile.Chisel)
            .Shadow(plate, 3).Plaque(plate, Material.Brass, wood, 5);
        return p.Gem(Regular(44, 42, 8, 4), Brass).Gem(Regular(276, 42, 8, 4), Brass);
    }

    private static Picture Ribbon()
    {
        var p = new Picture(320, 88);
        var red = Hex(0xA8322C);
        // The tails reach in to x 76, but the band, painted later, starts at 46 and hides the
        // overlap. The dark fold fills the triangle between the band's lower edge at 68 and the
        // tail's at 82, so the tail seems to pass behind.
        return p.Solid(Svg("M3 22 H76 V82 H3 L22 52Z").Mirrored(160), Material.Paint(red.Darker(0.28f)), 3)
            .Fill(Svg("M46 68 H76 V82Z").Mirrored(160), red.Darker(0.75f))
            .Solid(Box(46, 4, 228, 64, 3), Material.Paint(red) with { Fall = 0.4f }, 4)
            .Emboss(Box(46, 9, 228, 2.5f) + Box(46, 60.5f, 228, 2.5f), Material.Gold, 1);
    }

    private static Picture Bar()
    {
        var p = new Picture(384, 104);
        // The wood begins 8 units outside the picture on the left, right and top, so its bevel is
        // cut off there and the bar seems to run on. Its lower edge at 94 is hidden under the
        // brass strip from 92 to 96.
        return p.Fill(Box(0, 92, 384, 12), Ink.Down(Black.Fade(0.6f), Black.Fade(0)))
            .Emboss(Box(-8, -8, 400, 102), Material.DarkWood with { Fall = 0.4f }, 1)
            .Solid(Box(-8, 92, 400, 4), Material.Brass, 2, line: 0.8f);
    }

    private static Picture Tip()
    {
        var p = new Picture(64, 64);
        return p.Fill(p.Area(0, 10), Ink.Down(Hex(0x182136).Fade(0.96f), Night.Fade(0.96f)))
            .Fill(p.Area(1, 9).Rim(1.4f), Ink.Down(Edge, Edge.Darker(0.4f)));
    }

    private static Picture Slot()
    {
        var p = new Picture(128, 128);
        // The outline covers the first 5 units and the iron only 1 to 4, which leaves a dark line
        // of one unit on both sides of the metal.
        return p.Well(p.Area(2, 9), Ink.Outward(Raised, Sunk), 5).Fill(p.Area(0, 11).Rim(5), Outline)
            .Emboss(p.Area(1, 10).Rim(3), Material.Iron, 1.5f);
    }

    private static Picture Frame()
    {
        var p = new Picture(64, 64);
        // Only rims are painted, so the middle stays transparent and shows what the frame
        // surrounds.
        return p.Fill(p.Area(0, 11).Rim(6), Outline).Emboss(p.Area(1, 10).Rim(4), Material.Brass, 2);
    }

    private static Picture Divider()
    {
        var p = new Picture(512, 20);
        return p.Fill(Svg("M0 10 L236 8.6 V11.4Z").Mirrored(256), Ink.Across(Edge.Fade(0.1f), Edge, Edge.Fade(0.1f)))
            .Solid(Regular(256, 9.5f, 8, 4) + Regular(240, 10, 4, 4).Mirrored(256), Material.Brass, 6, Profile.Chisel, 0.6f);
    }

    /// <summary>
    /// Takes a shape drawn for the top left corner, adds its reflection to the right, then reflects
    /// both downwards. In a picture of 256 by 256, a point at (12, 12) also appears at (244, 12),
    /// (12, 244) and (244, 244).
    /// </summary>
    private static Shape InAllCorners(Shape topLeft, Picture picture)
    {
        var top = topLeft.Mirrored(picture.Width / 2);
        return top + top.FlipY(picture.Height / 2);
    }
}
