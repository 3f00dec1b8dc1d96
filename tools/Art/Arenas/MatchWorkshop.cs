/*
 * Paints a compass, its needle, crossed swords, two banners and one wreath for each rank from
 * vector shapes, and writes them as compact PNG files. Make is the way in, and the private methods
 * each return a fresh Picture that Make encodes. Picture calls draw onto the picture at once and
 * return it for chaining, so later calls cover earlier ones and their order is part of the design.
 * Honours supplies the number of ranks and their metals and stones.
 */
using Arvenhold.Art.Painting;
using Arvenhold.Art.Regalia;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Arenas;

public sealed class MatchWorkshop : Workshop
{
    private const string Folder = "BuildOut/Textures/Match/";

    public override string Name => "match";

    public override string Summary => "the match screen's compass, banners and wreaths";

    public override void Make(AssetFolder assets)
    {
        assets.Write(Folder + "Compass.png", () => Compass().ToCompactPng());
        assets.Write(Folder + "Needle.png", () => Needle().ToCompactPng());
        assets.Write(Folder + "Swords.png", () => Swords().ToCompactPng());
        assets.Write(Folder + "Blades.png", () => Blades().ToCompactPng());
        // The side serves as both the file's ending and the palette's colour name, so a new side
        // needs a colour that Named knows.
        foreach (string side in new[] { "own", "other" })
            assets.Write($"{Folder}Banner_{side}.png", () => Banner(Named(side)).ToCompactPng());
        for (int rank = 0; rank < Honours.Ranks; rank++)
            assets.Write($"BuildOut/Textures/RankIcons/pipei_headflame_{rank}.png", Wreath(rank).ToCompactPng());
    }

    private static Picture Compass()
    {
        var p = new Picture(180, 180, density: 2.4f);
        p.Shadow(Circle(90, 90, 82), 4).Plaque(Circle(90, 90, 83), Material.Brass, Material.Parchment, 11);
        // The tick starts at 89.4 and is 1.2 wide, which centres it on x 90; 32 of them stand
        // 11.25 degrees apart.
        p.Fill(Ring(90, 90, 62, 1), PaperInk.Fade(0.6f)).Fill(Box(89.4f, 21, 1.2f, 6).Wheel(32, 90, 90), PaperInk.Fade(0.7f));
        // The small star is turned by 45 degrees and drawn first, so its points show between those
        // of the large star, which covers the middle.
        p.Solid(Star(90, 90, 42, 11, 4).Rotate(45, 90, 90), Material.Bronze, 9, Profile.Chisel, 0.5f)
            .Solid(Star(90, 90, 60, 14, 4), Material.Brass, 12, Profile.Chisel, 0.5f);
        // Radius 77.5 is halfway between 72 and 83, the middle of the plaque's rim of 11.
        for (int i = 0; i < 8; i++)
            p.Rivet(Around(90, 90, 77.5f, i * 45).X, Around(90, 90, 77.5f, i * 45).Y, 2.4f);
        return p;
    }

    /// <summary>
    /// Both halves share the base at y 64 and are 60 long, so the needle turns evenly about the
    /// picture's centre; the rivet hides the seam.
    /// </summary>
    private static Picture Needle() => new Picture(32, 128, density: 2.4f)
        .Solid(Svg("M16 4 L26 64 H6Z"), Material.Enamel(Named("other")), 9, Profile.Chisel)
        .Solid(Svg("M16 124 L26 64 H6Z"), Material.Enamel(Own), 9, Profile.Chisel).Rivet(16, 64, 8, Material.Gold);

    private static Picture Blades() =>
        new Picture(128, 128, density: 2.4f).With(p => Honours.CrossedSwords(p, 64, 64, 1, Material.Gold));

    /// <summary>
    /// Starts from a new Blades picture, so the plaque and letters laid over the crossing do not
    /// reach Blades.png.
    /// </summary>
    private static Picture Swords() => Blades()
        .Plaque(Circle(64, 64, 27), Material.Gold, Material.Enamel(Hex(0x6A161C)), 4)
        .Solid(Text("VS", 64, 64, 26), Material.Gold, 1.2f, line: 0.7f);

    private static Picture Banner(SKColor side)
    {
        var cloth = Svg("M22 14 H234 V440 L128 392 L22 440Z");
        var fold = Black.Fade(0.26f);
        return new Picture(256, 448).Shadow(cloth, 4).Solid(cloth, Material.Paint(side.Deeper(1).Darker(0.42f)), 3, line: 1.3f)
            .Fill(cloth,
                Ink.Across(fold, White.Fade(0.06f), fold.Fade(0.5f), White.Fade(0.05f), fold.Fade(0.5f), White.Fade(0.03f), fold))
            .Emboss(cloth.Grow(-7).Rim(2.5f), Material.Gold, 1.2f)
            .Solid(Line("M12 13 H244", 11), Material.Oak, 5).Rivet(10, 13, 9).Rivet(246, 13, 9);
    }

    /// <summary>Lies behind a face of 108. The higher the rank, the finer its metal and the more leaves it has.</summary>
    private static Picture Wreath(int rank)
    {
        var (p, metal) = (new Picture(192, 192), Honours.MetalOf(rank));
        // Whole-number division adds a leaf at every second rank: ranks 0 and 1 have 5 on a side,
        // ranks 2 and 3 have 6.
        int leaves = 5 + rank / 2;
        // Counts down so that the lowest leaf is drawn last and overlaps the one above it. Leaf 0
        // is turned by 12 degrees, leaf 4 by 80.
        for (int i = leaves - 1; i >= 0; i--)
        {
            var leaf =
                Svg("M0 0 Q-3 -16 -19 -20 Q-18 -4 0 0Z M0 0 Q-12 4 -14 14 Q-2 12 0 0Z").Move(96, 170).Rotate(12 + i * 17, 96, 94);
            p.Solid(leaf.Mirrored(96), metal, 4, Profile.Chisel, 0.8f);
        }
        return p.Gem(Regular(96, 168, 8, 4), Honours.StoneOf(rank));
    }
}
