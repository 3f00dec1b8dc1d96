/*
 * Draws the signs of numeric labels into one compact atlas. Make goes through the sets, takes the
 * shapes from Characters, slants them, paints them in the set's material and stores them under
 * prefix plus sign, such as "level_7". The critical mark is added once, outside the sets.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;

namespace Arvenhold.Art.Interface;

/// <summary>The signs are light, so that they take a tint.</summary>
public sealed class DigitWorkshop : Workshop
{
    private static readonly (string Prefix, Material Material, float Slant, bool IsPlain)[] DigitSets =
    [
        ("public_number_", Material.Ivory, 0, false), ("level_", Material.Silver, 0, false),
        ("vip_", Material.Gold, 0, false), ("skill_number_", Material.Ivory, 0.14f, true),
    ];

    public override string Name => "digits";

    public override string Summary => "the digit label's four sets of signs";

    public override void Make(AssetFolder assets)
    {
        var digits = new Atlas(assets, "BuildOut/Sprite/UI", compact: true);
        foreach (var (prefix, material, slant, isPlain) in DigitSets)
        {
            // The skew moves a point left by slant times its y, and the translation, applied after
            // it, brings mid-height back. At a slant of 0.14 the top moves 2.8 right, y 20 stays,
            // and the bottom moves 2.8 left.
            var lean = SKMatrix.CreateSkew(-slant, 0).PostConcat(SKMatrix.CreateTranslation(slant * 20, 0));
            foreach (var (name, shape) in Characters(isPlain))
                digits.Add(prefix + name, new Picture(30, 40, 3).Solid(shape.Transform(lean), material, 1.6f, line: 1.4f));
        }
        digits.Add("skill_bj", CriticalMark());
    }

    private static IEnumerable<(string Name, Shape Shape)> Characters(bool isPlain) =>
    [
        .. from digit in "0123456789"
            select ($"{digit}", isPlain ? Shape.PlainText($"{digit}", 15, 19, 38) : Shape.Text($"{digit}", 15, 19, 41)),
        ("fxg", Shape.Line("M20 6 L10 32", 4.5f)),
        ("d", Shape.Circle(21, 31, 3.6f)),
        ("bfh", Shape.Line("M21 8 L9 31", 3.2f) + Shape.Ring(9, 11, 4, 3) + Shape.Ring(21, 28, 4, 3)),
        ("+", Shape.Line("M7 20 H23 M15 12 V28", 5)),
        ("-", Shape.Line("M8 20 H22", 5)),
        ("xb", Glyphs.Named("wing").Fit(15, 19, 25)),
    ];

    /// <summary>
    /// The star is stretched about the origin and only then moved, so the stretch can't displace
    /// it. Its radius of 17 becomes 32.3 across, within the half width of 37.5.
    /// </summary>
    private static Picture CriticalMark() => new Picture(75, 40, 3)
        .Solid(Shape.Star(0, 0, 17, 10, 9).Transform(SKMatrix.CreateScale(1.9f, 1)).Move(37.5f, 19),
            Material.Ivory, 1.6f, line: 1.4f)
        .Engrave(Glyphs.Named("bolt").Fit(37.5f, 19, 20), Material.Ivory);
}
