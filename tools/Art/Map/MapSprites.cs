/*
 * Draws the small pictures used on the maps and in the chapter dialog, and files them in four
 * sprite folders. Make is the only way in: it opens an Atlas for each folder and adds finished
 * pictures under fixed names. The private helpers build a new picture at each call and keep no
 * state, so the two line colours are all that the calls share. Most coordinates are absolute
 * within a picture's own canvas, so a change of canvas size means moving the shapes too.
 */
using Arvenhold.Art.Interface;
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Map;

/// <summary>The marks, plates and seals of the story's maps and of the chapter dialog.</summary>
internal static class MapSprites
{
    private static readonly SKColor MainLine = Hex(0xD8862A), SideLine = Hex(0x3E78C8);

    public static void Make(AssetFolder assets)
    {
        var map = new Atlas(assets, "BuildOut/Sprite/PVEMap", compact: true);
        foreach (var (prefix, color) in new[] { ("mapicon_", MainLine), ("mapicon_zx_", SideLine) })
        {
            var metal = color == MainLine ? Material.Gold : Material.Silver;
            Mark("kjq", Line("M32 9V36", 13) + Circle(32, 54, 7.5f), color);
            Mark("jxz", Glyphs.Named("swords"), color.Darker(.35f));
            // This face is green under both prefixes, so only the rim, gold or silver, still tells
            // the two lines apart here.
            Mark("ywc", Glyphs.Named("check"), Hex(0x3F9F58));

            void Mark(string state, Shape glyph, SKColor face)
            {
                map.Add(prefix + state, new Picture(64, 64).Solid(glyph.Fit(32, 31, 52), Material.Ivory));
                // The pin is stored apart from its glyph. Its tail joins the head without a step:
                // the tail's upper corners lie 24 from the middle at height 84, where the head of
                // radius 39 is still about 27 wide to each side.
                map.Add(prefix + "bg_" + state, Pin(metal, face));
            }
        }
        map.Add("mapicon_bg_extra", Pin(Material.Gold, Hex(0xB8302E)));
        map.Add("mapicon_boss", new Picture(64, 64).Solid(Glyphs.Named("skull").Fit(32, 31, 52), Material.Ivory));
        map.Add("robber", Seal(Hex(0xB8302E), "crane"));
        map.Add("complete", Seal(Hex(0x3F9F58), "check"));
        map.Add("plate", Plate(), 22);
        // The rim starts one unit outside the plate's fill on each side, so it hides the plate's
        // edge. Both keep the same canvas and the same 22, and should change together.
        map.Add("plate_rim", new Picture(96, 60).Solid(Box(2, 2, 92, 55, 13).Rim(3.5f), Material.Brass, 1.7f, line: .7f), 22);
        map.Add("step", new Picture(16, 16).Fill(Circle(8, 8, 7.5f), Hex(0x4A3420)).Fill(Circle(8, 8, 5.2f), White));
        // The hole sits one unit higher than the ring, which leaves a band of 8 in front and 6
        // behind, as if seen at a slant.
        map.Add("goal", new Picture(88, 56).Solid(Oval(44, 27, 39, 23) - Oval(44, 26, 30, 16), Material.Gold)
            .Solid(Oval(44, 27, 11, 6.5f), Material.Gold));
        map.Add("own", new Picture(116, 116).Glow(Box(15, 15, 86, 86, 18), Hex(0xFFE060), 6)
            .Stroke(Box(18, 18, 80, 80, 14), Hex(0xFFF2A8), 4));
        map.WriteBorders();

        var chapters = new Atlas(assets, "BuildOut/Sprite/PVEParagraphMapItem", compact: true);
        chapters.Add("MapIcon_star", new Picture(48, 48).Solid(Star(24, 25, 21, 10.5f), Material.Gold, 9, Profile.Chisel, 1.3f));
        chapters.Add("MapIcon_star0", new Picture(48, 48)
            .Solid(Star(24, 25, 21, 10.5f), Material.Paint(Hex(0x39445C)), 2, line: 1.3f));

        var dialog = new Atlas(assets, "BuildOut/Sprite/PVEParagraphInfoDialog", compact: true);
        // The cast is needed because a bare collection expression has no type for foreach to walk
        // over.
        foreach (var atlas in (Atlas[])[chapters, dialog])
        {
            atlas.Add("MapIcon_1", Seal(Hex(0x4A5468), "lock"));
            atlas.Add("MapIcon_2", Seal(MainLine, "flag"));
            atlas.Add("MapIcon_3", Seal(Hex(0x2F9A72), "crown"));
            atlas.Add("MapIcon_4", Seal(MainLine, "unlock"));
        }
        dialog.Add("point", new Picture(44, 44).Plaque(Regular(22, 21, 19, 4), Material.Brass, Material.DarkWood, 3));
        dialog.Add("point_reached", new Picture(44, 44).Gem(Regular(22, 21, 14, 4), Warning));
        Buttons.AddPairTo(dialog, "CommonBtn_G", "CommonBtn_K");
        dialog.WriteBorders();

        // The folder constant ends in a slash because piece names are appended to it, while an
        // Atlas is given its folder without one.
        new Atlas(assets, Pieces.Folder.TrimEnd('/')).Add("cloud", Cloud());
    }

    /// <summary>A drop that points down. Its round part is in the middle, so that it can be turned about its icon.</summary>
    private static Picture Pin(Material rim, SKColor face) => new Picture(112, 112)
        .Solid(Circle(56, 56, 39) + Polygon(new(32, 84), new(80, 84), new(56, 109)), rim, 3)
        .Stroke(Circle(56, 56, 33), Outline, 2).Emboss(Circle(56, 56, 33), Material.Enamel(face), 5);

    private static Picture Seal(SKColor face, string glyph) => new Picture(80, 80)
        .Plaque(Circle(40, 39, 36), Material.Brass, Material.Enamel(face), 5)
        .Solid(Glyphs.Named(glyph).Fit(40, 38, 42), Material.Ivory);

    /// <summary>Pale, to take the colour of a state.</summary>
    private static Picture Plate() => new Picture(96, 60).Fill(Box(3, 3, 90, 53, 12), Ink.Down(White, Hex(0xA8A8B4)));

    private static Picture Cloud()
    {
        var (cloud, dice) = (new Picture(320, 140, 1), Dice.For("cloud"));
        for (int puff = 0; puff < 22; puff++)
        {
            // Puffs shrink and flatten towards the ends. At x = .5 the radius is 23 and the lift
            // is cut to .75, so a roll of 26 raises the puff by 19.5; at either end the lift is
            // zero.
            float x = (float)dice.Between(-1, 1), radius = 30 - 14 * Math.Abs(x);
            cloud.Glow(Oval(160 + x * 105, 76 - (float)dice.Between(-8, 26) * (1 - x * x), radius * 1.3f, radius * .8f),
                White.Fade(.55f), 7);
        }
        return cloud;
    }
}
