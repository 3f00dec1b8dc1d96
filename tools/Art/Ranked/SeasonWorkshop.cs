/*
 * Renders the tables behind the ranked screen and a picture for each month, and hands them to the
 * asset folder as JPEG writers. Make walks the champion list: Portrait builds a scene from a
 * champion's country and three figures and photographs it at the size of Frame, and Table paints
 * planks, cloth and a brass-edged window at that same rectangle. Lit is the shared finish of the
 * bare planks and of the tables.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Painting;
using Arvenhold.Art.Regalia;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;
using Material = Arvenhold.Art.Painting.Material;

namespace Arvenhold.Art.Ranked;

/// <summary>
/// Each month has a champion. Up to October his picture is laid into the table's frame; the last two bring a table of their own.
/// </summary>
public sealed class SeasonWorkshop : Workshop
{
    private const string Folder = "BuildOut/Textures/OtherTextures/";

    /// <summary>Where the ranked screen's template has the picture.</summary>
    private static readonly SKRect Frame = SKRect.Create(72, 136, 624, 544);

    /// <summary>
    /// Light is a whole new object, so nothing of the Humans' light carries over, while members not
    /// named here keep the Humans' values. Tall picks its colour by parity: n = 4 gives a 0x2F6B5C
    /// pine, n = 5 a 0xA8C4D0 one.
    /// </summary>
    private static readonly Homeland Winter = Homeland.Of(People.Humans) with
    {
        Light = new() { Zenith = 0x0C1A40, Horizon = 0x4A78B8, Halo = (Paint)0xD8E8FF * .6 },
        Soil = 0xC8D4E8, Turf = 0x98B0D4, Mote = Paints.Paper * 1.5,
        Small = (at, n) => at.Rock(Paints.Paper, (0, 0, 0), (.2, .07, .16), n),
        Tall = (at, n) => at.Pine(n % 2 == 0 ? 0x2F6B5C : 0xA8C4D0),
    };

    private static readonly Homeland Autumn = Homeland.Of(People.Golden) with
    {
        Soil = 0x8A6A34, Turf = 0x6A4424, Tall = (at, n) => at.Tree(n % 2 == 0 ? 0xD8702A : 0xB03A24, n),
        Landmark = Homeland.Of(People.Humans).Landmark,
    };

    /// <summary>
    /// The position is the month, index 0 being January, so moving an entry gives its picture to
    /// another month. Winter and Autumn must stay declared above, because static fields are
    /// initialised in textual order and the list would otherwise read them unset.
    /// </summary>
    private static readonly Champion[] Months =
    [
        new(Winter, "odo", "pikeman", "wolf"), new(Homeland.Of(People.Ghosts), "morrow", "wisp", "bowman"),
        new(Homeland.Of(People.Cranes), "tsuru", "dancer", "paperblade"),
        new(Homeland.Of(People.Neutral), "pip", "capling", "capling"),
        new(Homeland.Of(People.Humans), "aldith", "footman", "archer"), new(Homeland.Of(People.Golden), "aurex", "hoplite", "acolyte"),
        new(Homeland.Of(People.Demons), "gorrak", "imp", "hound"), new(Homeland.Of(People.Golden), "ilune", "scarab", "hoplite"),
        new(Homeland.Of(People.Cranes), "quill", "fox", "shadow"), new(Homeland.Of(People.Ghosts), "ossian", "rattlebones", "bat"),
        new(Autumn, "vessa", "hurler", "imp"), new(Winter, "maren", "footman", "archer"),
    ];

    public override string Name => "seasons";

    public override string Summary => "the tables of the ranked screen and the leaderboards, and a picture for each month";

    public override void Make(AssetFolder assets)
    {
        assets.Write(Folder + "rank_table.jpg", () => Lit(SageBookWorkshop.Planks()).ToJpeg(80));
        assets.Write(Folder + "season_0.jpg", () => Table(0x223655, null).ToJpeg(84));
        foreach (var (index, champion) in Months.Index())
        {
            // Declared inside the loop, so each writer lambda keeps its own month whenever Write
            // calls it.
            int month = index + 1;
            assets.Write($"{Folder}season_{month}.jpg", () => month <= 10
                ? Portrait(champion, month).ToJpeg(mostKilobytes: 60)
                : Table(month == 11 ? 0x4A2C1Cu : 0x1C4038u, Portrait(champion, month)).ToJpeg(84));
        }
    }

    private static Photo Portrait(Champion champion, int month)
    {
        var stage = new Stage();
        // Parity swings the scene: even months pass 5 here and turn the leader by 12 degrees, odd
        // months use the same amounts with the sign reversed.
        champion.Country.Spread(stage, month + 70, 3.8, month % 2 == 0 ? 5 : -5);
        stage.Turn(0, month % 2 == 0 ? 12 : -12, 0).Size(1.15).Place(champion.Leader);
        stage.At(-1.9, 0, -1.2).Turn(0, 18, 0).Place(champion.Left, Stances.Rest);
        stage.At(1.9, 0, -1.4).Turn(0, -18, 0).Place(champion.Right, Stances.Rest);
        // The photograph measures 624 by 544, the size of Frame, so it fits the window without
        // being stretched.
        return Exposure.Take(stage, Lens.Toward((0, 1.45, 0), 0, 7, 10, 4.9) with { Blur = .01f },
            champion.Country.Light with { Haze = 26, Pool = 9 }, (int)Frame.Width, (int)Frame.Height);
    }

    private static Picture Table(uint clothColor, Photo? portrait)
    {
        var (cloth, window) = (Box(28, 60, 1864, 1004, 14), Box(Frame.Left, Frame.Top, Frame.Width, Frame.Height));
        // Lit comes before the window is drawn, so its darkened edges do not dull the brass or the
        // portrait.
        var table = Lit(SageBookWorkshop.Planks().Shadow(cloth, 5).Fill(cloth, Hex(clothColor)).InnerGlow(cloth, Black.Fade(0.5f), 30)
            .Stroke(cloth.Grow(-10), Edge.Fade(0.6f), 2));
        // The brass is a full plate, and the Night fill covers its middle to leave a border 9
        // wide. With no portrait, as in season_0, that dark fill is what remains in the window.
        table.Shadow(window.Grow(8), 8).Solid(window.Grow(9), Material.Brass, 5).Fill(window, Night);
        if (portrait != null)
        {
            // PNG is lossless, so the portrait goes through JPEG compression just once, with the
            // finished table.
            using var image = SKImage.FromEncodedData(portrait.ToPng());
            table.Canvas.DrawImage(image, Frame, new SKSamplingOptions(SKCubicResampler.CatmullRom));
        }

        return table;
    }

    /// <summary>
    /// The oval's first two stops are transparent, so the middle stays clear and the shade deepens
    /// to 0.85 towards the rim.
    /// </summary>
    private static Picture Lit(Picture table) => table.Fill(Circle(1056, 300, 900), Ink.Light(Lantern.Fade(0.2f)))
        .Fill(Oval(960, 540, 1500, 900), Ink.Outward(Night.Fade(0), Night.Fade(0), Night.Fade(0.25f), Night.Fade(0.85f)));

    private sealed record Champion(Homeland Country, string Leader, string Left, string Right);
}
