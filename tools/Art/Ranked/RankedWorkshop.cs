/*
 * Draws the sprites of the ranking screens, from crowns, cups and year numbers to rarity cards and
 * the deck panel's plates, and adds them to atlases by folder. Make opens the atlases and draws
 * the simple series itself, then passes one to MakeMarks and another to MakeDeckPanel. The small
 * helpers at the end, such as Gilded and Medallion, each fix one style, so a change there reaches
 * all the sprites built with it.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Ranked;

public sealed class RankedWorkshop : Workshop
{
    private const string Sprites = "BuildOut/Sprite/", Textures = "BuildOut/Textures/";
    /// <summary>
    /// Both years are included, which makes 21 sprites, each named by its year.
    /// </summary>
    private const int FirstYear = 2025, LastYear = 2045;

    /// <summary>
    /// These glyph names also become sprite names, as in board_trophy, so changing one renames its
    /// sprite.
    /// </summary>
    private static readonly string[] BoardGlyphs = ["trophy", "swords", "flame", "helmet", "medal", "star", "cards"];
    private static readonly string[] CardColors = ["rarity-0", "rarity-1", "rarity-2", "rarity-3"];

    public override string Name => "ranked";

    public override string Summary => "crowns, cups and marks of the rankings, the years, the deck panel's plates";

    public override void Make(AssetFolder assets)
    {
        Atlas Folder(string path) => new(assets, path, compact: true);
        var (ranked, boards, prices) = (Folder(Sprites + "PVPScene"), Folder(Sprites + "RankList"), Folder(Sprites + "ResIcon"));
        // The crowns go into two atlases under the same names, drawn anew for each.
        for (int place = 1; place <= 3; place++)
        {
            ranked.Add($"Rank_0{place}", Crown(place));
            boards.Add($"Rank_0{place}", Crown(place));
        }

        foreach (string glyph in BoardGlyphs)
            boards.Add($"board_{glyph}", new Picture(64, 64).Solid(Glyphs.Named(glyph).Fit(32, 31, 54), Material.Ivory, 2));
        for (int year = FirstYear; year <= LastYear; year++)
            ranked.Add($"{year}", new Picture(144, 56, 1).Solid(Text($"{year}", 72, 27, 56), Material.Gold, 2.5f, line: 1.6f));
        MakeMarks(ranked);
        // Goes to the same folder as the other ranked sprites, but through an atlas opened without
        // asking for compact.
        new Atlas(assets, Sprites + "PVPScene").Add("banner", Banner());

        prices.Add("Trophy_0", Gilded("trophy", 48, Material.Gold));
        prices.Add("Star_0", Gilded("star", 48, Material.Gold));
        prices.Add("res_cup_s", Gilded("trophy", 96, Material.Gold).Sparkle(34, 24, 12));
        prices.Add("res_cup_lose_s", Gilded("trophy", 96, Material.Iron)
            .Solid(Line("M60 60 L84 84 M84 60 L60 84", 9), Material.Enamel(Bad)));
        for (int speed = 2; speed <= 4; speed++)
        {
            Folder(Sprites + "PVPBox").Add($"PVPBoxAccelerator_{speed}", new Picture(64, 64)
                .Plaque(Circle(32, 31, 28), Material.Brass, Material.Enamel(Hex(0x2F8C66)))
                .Solid(Text($"×{speed}", 32, 31, 32), Material.Ivory));
        }

        // The position in CardColors is the rarity in the sprite's name, so the order of that list
        // matters.
        foreach (var (rarity, color) in CardColors.Index())
        {
            Folder(Textures + "ResIcon/Res_128").Add($"CardRarity_{rarity}", new Picture(128, 128, 1)
                .Plaque(Box(26, 10, 76, 106, 8), Material.Brass, Material.Paint(Named(color).Deeper(0.7f)), 5)
                .Gem(Regular(64, 63, 22, 4), Named(color)));
        }

        MakeDeckPanel(new Atlas(assets, Sprites + "LegendHall2V1Room"));
    }

    private static void MakeMarks(Atlas marks)
    {
        marks.Add("pvp_icon2", Medallion("flame", Hex(0xB5402F)));
        marks.Add("pvp_icon3", Medallion("helmet", Second));
        marks.Add("pvp_icon4", Medallion("leaf", Hex(0x2F8C4E)));
        marks.Add("placement", Medallion("hourglass", Second));
        // The arrow tells the result as well as the color: its tip is at y = 24 above a base at 42
        // for a win, and at 45 below a base at 27 for a loss.
        marks.Add("throne_won", Throne(Material.Gold, Svg("M36 24 L46 42 H26Z"), Good));
        marks.Add("throne_lost", Throne(Material.Iron, Svg("M36 45 L46 27 H26Z"), Bad));

        // It points left; the rows turn it up or down.
        marks.Add("arrow", new Picture(28, 28).Fill(Svg("M3 14 L17 2 V9 H25 V19 H17 V26Z"), White));
    }

    private static void MakeDeckPanel(Atlas panel)
    {
        foreach (var people in Heraldry.All)
        {
            var plate = Box(1, 1, 358, 62, 10);
            // Held in a variable because the clipped drawing below has to fill this same picture
            // from within its lambda.
            var picture = new Picture(360, 64, 1).Fill(plate, Ink.Across(people.Color.Darker(0.72f), people.Color.Darker(0.4f)));
            // The emblem's size of 68 exceeds the plate's height of 62, so Inside trims it to the
            // plate. Glow and rim come afterwards and therefore lie over it.
            panel.Add($"racebtn{people.Race}", picture.Inside(plate, () => picture.Fill(people.Emblem(268, 34, 68), White.Fade(0.2f)))
                .InnerGlow(plate, Black.Fade(0.5f), 3).Fill(plate.Rim(2), Edge.Fade(0.7f)));
        }

        panel.Add("Refresh_2", Gilded("edit", 48, Material.Ivory));
        panel.Add("seeicon", Gilded("eye", 48, Material.Ivory));
        panel.Add("leader", Gilded("crown", 64, Material.Gold));
    }

    /// <summary>
    /// Everything follows from the size: at 48 the glyph is centred on (24, 23), fits into about 41
    /// and gets a relief of about 2.7.
    /// </summary>
    private static Picture Gilded(string glyph, float size, Material material) =>
        new Picture(size, size).Solid(Glyphs.Named(glyph).Fit(size / 2, size / 2 - 1, size * 0.86f), material, size / 18);

    private static Picture Medallion(string glyph, SKColor field) => new Picture(48, 48)
        .Plaque(Circle(24, 23, 21), Material.Brass, Material.Enamel(field), 3)
        .Solid(Glyphs.Named(glyph).Fit(24, 23, 26), Material.Ivory, 1.5f);

    /// <summary>
    /// The crown sits up and to the left to leave room for the arrow, which is drawn second and
    /// covers it where they meet.
    /// </summary>
    private static Picture Throne(Material metal, Shape arrow, SKColor color) =>
        new Picture(48, 48).Solid(Glyphs.Named("crown").Fit(21, 19, 38), metal).Solid(arrow, Material.Enamel(color));

    private static Picture Crown(int place)
    {
        // Any place other than 1 or 2 falls through to bronze.
        var metal = place switch { 1 => Material.Gold, 2 => Material.Silver, _ => Material.Bronze };
        // Later steps cover earlier ones: the band closes the crown's foot, rivets cap its three
        // points near x = 6, 38 and 70, and the number comes last to stay readable.
        return new Picture(76, 76).Solid(Svg("M12 60 L6 22 L24 34 L38 12 L52 34 L70 22 L64 60Z"), metal, 4, line: 1.3f)
            .Solid(Box(10, 60, 56, 9, 3), metal, 3).Rivet(6.5f, 20, 4, metal).Rivet(38, 10, 4.5f, metal).Rivet(69.5f, 20, 4, metal)
            .Fill(Text($"{place}", 38, 44, 34), metal.Dark.Darker(0.5f));
    }

    /// <summary>The cloth on which the player's shield lies.</summary>
    private static Picture Banner()
    {
        var cloth = Svg("M44 14 H596 V504 L320 552 L44 504Z");
        var fold = Black.Fade(0.3f);
        // Painted from back to front: shadow, cloth, folds, then a gold border set 12 inside the
        // edge. The rod hides the cloth's upper edge, and the rivets at x = 15 and 625 cover the
        // rod's ends at 20 and 620.
        return new Picture(640, 560, 1).Shadow(cloth, 5).Fill(cloth, Ink.Down(Hex(0x7A2430), Hex(0x3E1220)))
            .Fill(cloth,
                Ink.Across(fold, White.Fade(0.04f), fold.Fade(0.4f), White.Fade(0.03f), fold.Fade(0.4f), White.Fade(0.04f), fold))
            .Emboss(cloth.Grow(-12).Rim(4), Material.Gold, 2).Solid(Line("M20 14 H620", 16), Material.Oak, 7)
            .Rivet(15, 14, 13).Rivet(625, 14, 13);
    }
}
