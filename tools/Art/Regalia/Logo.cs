/*
 * Paints the game's sign in two forms, the wide logo with the name and a square icon, both built
 * on the same Shield. Shield in turn holds Lantern, which the backs of cards use as well, so a
 * change to either shows in several pictures. Both are drawn round the origin and rely on the
 * caller's At for place and size. In Whole the swords and shield come first, and the name is laid
 * over them.
 */
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Regalia;

/// <summary>The game's sign: a lantern on a shield, over the name in carved gold.</summary>
internal static class Logo
{
    public static Picture Whole()
    {
        var p = new Picture(880, 440, 1.5f);
        p.Fill(Oval(440, 170, 260, 170), Ink.Light(Hex(0xFF9A30).Fade(0.3f)));
        Honours.CrossedSwords(p, 440, 158, 2.9f, Material.Gold, spread: 62);
        p.At(440, 142, 2.1f, () => Shield(p));

        var name = Text("RVENHOL", 0, 0, 124);
        var first = Text("A", 0, 0, 168);
        var last = Text("D", 0, 0, 168);
        // Half the difference in height would level the tops of letters centred on one line;
        // taking 10 off lets the large A and D stand a little higher, with the rest of their extra
        // height hanging below.
        float drop = (first.Bounds.Height - name.Bounds.Height) / 2 - 10;
        // The bounds give the spacing: the A overlaps the middle letters by 4 and the D keeps a
        // gap of 5. Joining comes before Fit, so these distances are scaled along with the
        // letters.
        var word = (first.Move(name.Bounds.Left - first.Bounds.Right + 4, drop) + name
            + last.Move(name.Bounds.Right - last.Bounds.Left + 5, drop))
            .Fit(440, 322, 820).Grow(1.2f);
        // The wedge ends at x = 416 and its mirror image at 464, exactly where the diamond of
        // radius 24 has its side points.
        var rule = Svg("M170 384 L416 379 V389Z").Mirrored(440);
        return p.Shadow(word.Grow(10), 8, 0.7f).Solid(word.Grow(7), Material.Paint(Hex(0x1B2440)), 3, line: 1.5f)
            .Solid(word, Material.Gold with { Fall = 0.55f }, 8, Profile.Chisel, 1.2f)
            .Solid(rule, Material.Gold, 5, Profile.Chisel, 1.5f)
            .Solid(Regular(440, 386, 24, 4), Material.Gold, 6, Profile.Chisel, 1.5f)
            .Gem(Regular(440, 386, 14, 4), Own).Sparkle(92, 272, 20).Sparkle(612, 282, 13);
    }

    /// <summary>
    /// The shield is 124 high, so at 0.98 it takes up about 122 of the 128.
    /// </summary>
    public static Picture Icon() => new Picture(128, 128).With(p => p.At(64, 62, 0.98f, () => Shield(p)));

    /// <summary>Some 110 high, around the origin.</summary>
    public static void Lantern(Picture p)
    {
        var glass = Svg("M-23 -22 H23 L17 34 H-17Z");
        var flame = Svg("M1 -12 C4 0 12 6 10 16 C8 28 -9 28 -10 16 C-10 6 -2 2 1 -12Z");
        // The light reaches 72 from its centre, farther than the lantern itself, so a caller needs
        // a clip or enough room: the card back's scale of 0.56 makes it 40, within a disc of 44.
        p.Fill(Circle(0, 6, 72), Ink.Light(Warning.Fade(0.8f)))
            .Solid(Ring(0, -47, 8, 4), Material.Gold, 2)
            .Fill(glass, Ink.Outward(Hex(0xFFE9A0), Hex(0xF5A632), Hex(0xC2601A)))
            .Glow(flame.Grow(2), Hex(0xFFF3C0), 3).Fill(flame, White)
            .Solid(glass.Stroke(4.5f) + Line("M-23 -10 Q-12 -12 -9 -22", 2.5f).Mirrored(0), Material.Gold, 2)
            .Solid(Svg("M-6 -41 H6 Q12 -30 30 -24 V-19 H-30 V-24 Q-12 -30 -6 -41Z"), Material.Gold, 5)
            .Solid(Svg("M-22 33 H22 V38 L15 41 L19 47 H-19 L-15 41 L-22 38Z"), Material.Gold, 3);
    }

    private static void Shield(Picture p)
    {
        var shield = Svg("M0 -61 Q22 -47 52 -48 Q58 30 0 63 Q-58 30 -52 -48 Q-22 -47 0 -61Z");
        // Inside clips rays and light to 7 within the edge, which keeps them off the gold rim. The
        // colour is written Palette.Lantern because the method Lantern of this class hides the
        // imported name.
        p.Plaque(shield, Material.Gold, Material.DarkWood with { Face = Hex(0x223A6A) }, 6.5f)
            .Inside(shield.Grow(-7), () => p.Rays(0, 2, 70, 16, Palette.Lantern.Fade(0.45f)).At(0, -2, 0.78f, () => Lantern(p)));
    }
}
