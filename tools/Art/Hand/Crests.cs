/*
 * Paints the two pictures for a battle's result, victory and defeat. Both are built from back to
 * front: Arms lays wings and crossed swords on a new picture, the caller adds shield and star, and
 * Ribbon paints its cloth last, over the shield's foot.
 */
using Arvenhold.Art.Painting;
using Arvenhold.Art.Regalia;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Hand;

/// <summary>The arms above a battle's result, with an empty ribbon for the verdict.</summary>
internal static class Crests
{
    /// <summary>
    /// The axis of the 880-wide picture. The paths of Shield and the ribbon's band are written out
    /// symmetrically about it, so they must change with it.
    /// </summary>
    private const float Middle = 440;

    private static Shape Shield => Svg("M440 78 Q490 112 560 108 Q574 270 440 372 Q306 270 320 108 Q390 112 440 78Z");

    public static Picture Victory() => Ribbon(Hex(0xA92B28), Material.Gold, Arms(Material.Gold, droop: 0)
        .Plaque(Shield, Material.Gold, Material.Enamel(Hex(0x2C5CA8)), 16)
        .Solid(Star(Middle, 204, 84, 40, 8), Material.Gold, 26, Profile.Chisel, 2)
        .Gem(Regular(Middle, 204, 36, 6), Hex(0x55C3F2))
        .Solid(Glyphs.Named("crown").Fit(Middle, 62, 124), Material.Gold, 8, line: 2.5f)
        .Gem(Regular(Middle, 76, 12, 4), Hex(0xF2483F))
        .Sparkle(356, 128, 34).Sparkle(496, 30, 24).Sparkle(700, 128, 26));

    public static Picture Defeat()
    {
        // The star is cut by the crack grown by 2, which leaves a gap around the engraved line;
        // the part shared with Shield keeps the engraving off the wings.
        var crack = Svg("M462 88 L424 160 L462 196 L420 262 L440 300 L436 258 L482 192 L444 156 L478 96Z");
        return Ribbon(Hex(0x3A4660), Material.Silver, Arms(Material.Iron, droop: 16)
            .Plaque(Shield, Material.Iron, Material.Enamel(Hex(0x5E2A30)), 16)
            .Solid(Star(Middle, 204, 84, 40, 8) - crack.Grow(2), Material.Iron, 26, Profile.Chisel, 2)
            .Engrave(crack & Shield, Material.Iron, 2));
    }

    private static Picture Arms(Material metal, float droop)
    {
        var picture = new Picture(880, 440, 1.25f);
        for (int feather = 0; feather < 7; feather++)
        {
            float length = 330 - feather * 20 - droop * 2;
            // Invariant text keeps the decimal point, as a local decimal comma would break the
            // path. The feather turns about its root at 0, 0 before it moves; a droop of 16 lowers
            // the first by 16 degrees and the last by 4.
            var shape = Svg(FormattableString.Invariant($"M0 0 Q{length * 0.5} -50 {length} -22 Q{length * 0.7} 30 0 22Z"))
                .Rotate(-26 + feather * 7.5f + droop * (1 - feather / 8f), 0, 0).Move(500, 232);
            picture.Solid(shape, metal, 9, line: 2).Solid(shape.FlipX(Middle), metal, 9, line: 2);
        }
        return picture.With(p => Honours.CrossedSwords(p, Middle, 214, 3.2f, metal));
    }

    /// <summary>
    /// The darker tails go first, so that the band, which starts at x 128, covers their inner ends
    /// at 170.
    /// </summary>
    private static Picture Ribbon(SkiaSharp.SKColor cloth, Material hem, Picture picture) => picture
        .Plaque(Svg("M40 322 H170 V428 H40 L78 375Z").Mirrored(Middle), hem, Material.Paint(cloth.Darker(0.35f)), 5)
        .Plaque(Svg("M128 302 Q440 274 752 302 V412 Q440 384 128 412Z"), hem, Material.Paint(cloth), 6);
}
