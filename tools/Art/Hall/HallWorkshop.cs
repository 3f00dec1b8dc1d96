/*
 * Makes the pictures for the hall, its legends, a room's buttons and the allies' banners. Make
 * names the targets and passes the pictures to the asset folder or to atlases; the private methods
 * build them and keep no state. The colonnade and the legends are scenes built on a Stage and
 * taken through a Lens, while signs, niche and banners are flat shapes painted in layers.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Interface;
using Arvenhold.Art.Lobby;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Painting;
using Arvenhold.Art.Pictures;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Hall;

public sealed class HallWorkshop : Workshop
{
    private const string Sprites = "BuildOut/Sprite/", Textures = "BuildOut/Textures/";
    private const int BannerEnd = 72, BannerHeight = 216;

    private static readonly string[] LegendsModels = ["vesper", "kiri", "orichal", "cinder"];
    private static readonly string[] PhraseGlyphs = ["bell", "swords", "hourglass"];

    public override string Name => "hall";

    public override string Summary => "the Hall of Legends, its legends and their niches, a room's buttons, the allies' banners";

    public override void Make(AssetFolder assets)
    {
        assets.Write(Textures + "OtherTextures/legend_hall.jpg", Colonnade);
        foreach (var legend in LegendsModels.Select(Roster.Named))
        {
            assets.Write($"{Textures}TalkerHead/legend_{legend.Figure.Name}.webp", () => OnPlinth(legend));
            PortraitWorkshop.WriteFace(assets, legend.Id, legend);
        }

        var hall = new Atlas(assets, Sprites + "LegendHall");
        hall.Add("niche", Niche());
        hall.Add("lock", Sign("lock", Material.Gold));
        new Atlas(assets, Sprites + "UI", compact: true).Add("FastestBtn2", Sign("chat", Material.Ivory));
        var shared = new Atlas(assets, Sprites + "UI");
        Buttons.AddDullTo(shared, "CommonBtn_U");
        // Comes after the key is added, as that Add call passes the border sizes.
        shared.WriteBorders();

        var room = new Atlas(assets, Sprites + "LegendHall2V1Room");
        Buttons.AddPairTo(room, "CommonBtn_G", "CommonBtn_U");
        Buttons.AddLeatherTo(room, "CommonBtn_K");
        // The position in PhraseGlyphs becomes the sprite's number, ChatIcon0 for the bell, so
        // reordering that array changes which icon a name shows.
        foreach (var (id, glyph) in PhraseGlyphs.Index())
            room.Add($"ChatIcon{id}", Sign(glyph, Material.Ivory));
        room.WriteBorders();

        var banners = new Atlas(assets, Textures + "FinallyDialog");
        foreach (var (letter, cloth) in new[] { ("B", Own), ("G", Named("ally")) })
        {
            for (int piece = 0; piece < 3; piece++)
                banners.Add($"legendbg_{piece + 1}_{letter}", BannerPiece(piece, cloth));
        }
    }

    private static Picture Sign(string glyph, Material material) =>
        new Picture(64, 64).Solid(Glyphs.Named(glyph).Fit(32, 31, 56), material, 2.5f, line: 1.2f);

    private static Picture Niche()
    {
        // The layers work inwards: brass fills the arch, paint covers it from 6 pixels in and the
        // recess from 18, which leaves a 6-pixel brass edge and a 12-pixel painted band.
        var arch = Svg("M8 560 V190 C8 90 110 40 180 6 C250 40 352 90 352 190 V560Z");
        var recess = arch.Grow(-18);
        return new Picture(360, 560, 1).Solid(arch, Material.Brass, 5).Emboss(arch.Grow(-6), Material.Paint(Hex(0x4A5470)), 4)
            .Fill(recess, Ink.Down(Hex(0x1A1430), Hex(0x5A2434), Hex(0x2A1424)))
            .Fill(Oval(180, 270, 160, 230), Ink.Light(Lantern.Fade(0.4f))).InnerGlow(recess, Black.Fade(0.8f), 12)
            .Emboss(recess.Rim(3), Material.Gold, 1.5f).Gem(Regular(180, 26, 15, 4), Bad);
    }

    /// <summary>A third of one swallow-tailed banner; the middle one is stretched.</summary>
    private static Picture BannerPiece(int piece, SKColor color)
    {
        // Slides a window of 72 pixels along a banner 216 long. Piece 0 shows the straight end and
        // piece 2 the notch, whose tip falls at 160 - 144 = 16. Piece 1 covers 72 to 144, where
        // the outline runs level, so stretching does not distort it.
        int x = -piece * BannerEnd;
        var cloth = Svg($"M{x + 4} 4 H{x + 212} L{x + 160} 108 L{x + 212} 212 H{x + 4}Z");
        return new Picture(BannerEnd, BannerHeight, 1).Fill(cloth, Ink.Down(color.Darker(0.42f), color.Darker(0.68f)))
            .Fill(cloth.Rim(4), Edge);
    }

    private static byte[] OnPlinth(Unit legend)
    {
        var stage = new Stage();
        stage.Size(.42).Plinth(0x8A2A34);
        // Dividing by the figure's own scale evens out the legends' sizes: a scale of 1.2 gives
        // 1.25, and 1.2 * 1.25 is 1.5 again.
        stage.Turn(0, 14, 0).Size(1.5 / legend.Figure.Scale).Place(legend);
        return Exposure.Take(stage, Lens.Toward((0, 1.9, 0), 0, 9, 20, 5.2), LobbyWorkshop.OnTheTable, 660, 780).ToWebp();
    }

    /// <summary>Two rows of columns, banners and braziers that lead into the haze.</summary>
    private static byte[] Colonnade()
    {
        var stage = new Stage();
        for (int x = -8; x <= 8; x++)
        {
            // Tiles are 2 apart and 1.96 wide, which leaves a thin joint. As + binds before &, the
            // colour test asks whether x + z is even, and it holds for negative sums too.
            for (int z = -22; z <= 5; z++)
                stage.Box((x + z & 1) == 0 ? 0x58607A : 0x363C54, (x * 2, -.1, z * 2), (1.96, .2, 1.96));
        }
        // The gold edging lies .01 higher than the carpet at the same thickness, so it shows on
        // top.
        stage.Box(0x8A2430, (0, .02, -16), (3.6, .04, 56)).Paired.Box(Paints.Gold, (1.7, .03, -16), (.1, .04, 56));
        // Bays step back by 6, from z 2 to -34. The cloths repeat after five, so bays 5 and 6
        // carry those of 0 and 1, and People.All must hold at least five.
        for (int bay = 0; bay < 7; bay++)
        {
            double z = 2 - bay * 6;
            var side = stage.Paired;
            side.At(7.5, 0, z).Size(1.8).Column(6);
            side.At(6.6, 0, z - 3).Turn(0, -35, 0).Size(1.9).Standard(People.All.ElementAt(bay % 5).Cloth);
            side.At(4.4, 0, z - 1).Size(1.1).Brazier(Paints.Lava);
        }
        // Stands at z -42, behind the last standards at -37, so that the rows lead towards it.
        stage.At(0, 6.5, -42).Size(6).Sun(Paints.Sunlight * .6, Paints.Gold, 16);
        var light = new Lighting
        {
            Key = (Paint)0xFFD8A8 * .55, Fill = (Paint)0x7C90D0 * .36, Halo = (Paint)0xF2A850 * .3, HaloAt = (0, .12, .34),
            Rays = .35f, Haze = 36, Vignette = .75f,
        };
        return Exposure.Take(stage, Lens.Toward((0, 3.6, 0), 0, 2, 14, 10.5) with { Blur = .01f }, light, 1600, 900)
            .ToJpeg(mostKilobytes: 130);
    }
}
