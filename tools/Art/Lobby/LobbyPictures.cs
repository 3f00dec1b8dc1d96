/*
 * Lists the lobby's pictures as pairs of a path and a function that renders the bytes, so a scene
 * is built only when its function is called. The far views come ready from Views, while the other
 * pictures fill a stage, point a lens at it and expose it. OnTheTable lights the items, the
 * persons and the lantern; the tables start from the war table's light instead.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Pictures;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Lobby;

public sealed class LobbyPictures : PictureWorkshop
{
    private const string Folder = "BuildOut/Textures/Lobby/";

    /// <summary>The lobby shows a diorama at a fixed share of its picture's size, so a page's main one is larger.</summary>
    private const int SmallItem = 480, LargeItem = 760;

    private static readonly int[] LargeItems = [1, 5, 9];

    /// <summary>
    /// The casts bind before the products, so it is the colour that is scaled and not the
    /// hexadecimal number.
    /// </summary>
    private static readonly Lighting OnTheTable = new()
    {
        KeyFrom = (-.35, .62, .72), Key = (Paint)0xFFE0B4 * 1.5, Fill = (Paint)0x8CA4E0 * .55, Rim = (Paint)0xFFC880 * 1.3,
        IsCutOut = true,
    };

    public override string Name => "lobby";

    public override string Summary => "the lobby's tables and views, the diorama of each item, and the two who bring tips";

    /// <summary>
    /// The near strip takes a copy of OnTheTable with the key at .45 and the fill at .6 of their
    /// strength, so the key's factor of 1.5 drops to .675 while the rim light stays as it is.
    /// </summary>
    protected override IEnumerable<(string Path, Func<byte[]> Render)> Pictures() =>
    [
        .. Dioramas.ByItem.Select(item => ($"{Folder}Item_{item.Key}.png", (Func<byte[]>)(() => Diorama(item.Key)))),
        (Folder + "ChallengeFar.jpg", () => Views.Camp().ToJpeg(110)),
        (Folder + "StoryFar.jpg", () => Views.Dawn().ToJpeg(110)),
        (Folder + "CollectionFar.jpg", () => Views.Library().ToJpeg(110)),
        (Folder + "ChallengeTable.jpg", () => Table(TableTops.Challenge())),
        (Folder + "StoryTable.jpg", () => Table(TableTops.Story())),
        (Folder + "CollectionTable.jpg", () => Table(TableTops.Collection())),
        (Folder + "Near.png", () => Exposure.Take(TableTops.Foreground(), Lens.Toward((0, .9, 0), 0, 32, 60, 4),
            OnTheTable with { Key = OnTheTable.Key * .45, Fill = OnTheTable.Fill * .6 }, 1632, 180).ToPng()),
        (Folder + "Lantern.png", Lantern),
        ("BuildOut/Textures/Persons/tutorial_npc3.png", () => Person("shadow", 1.15, 2.9)),
        ("BuildOut/Textures/Persons/tutorial_npc4.png", () => Person("maren", 1.35, 3.3)),
    ];

    private static byte[] Diorama(int item)
    {
        var stage = new Stage();
        Dioramas.ByItem[item](stage);
        // Both sizes go through the same lens, so a large item shows the same view with more
        // pixels.
        int size = LargeItems.Contains(item) ? LargeItem : SmallItem;
        return Exposure.Take(stage, Lens.Toward((0, 1.85, 0), 0, 24, 34, 8), OnTheTable, size, size).ToPng();
    }

    /// <summary>The table ends in a straight edge, so it is cut off there and needs no transparency.</summary>
    private static byte[] Table(Stage stage)
    {
        const int Width = 2112, Height = 760, Spare = 120;
        // The cut-out has to stay on, because the search for the edge below tells table from
        // background by W.
        var light = WarTable.Light with { KeyFrom = (-.2, .8, .55), Pool = 13, Haze = 1000, IsCutOut = true };
        var whole = Exposure.Take(stage, Lens.Toward((0, 0, 1), 0, 33, 46, 12.6), light, Width, Height + Spare);
        // Finds the first row from the top whose middle pixel is fully covered. If row 37 is the
        // first, rows 37 to 796 are kept; if none of the 120 spare rows is covered, the edge is
        // 120.
        int edge = Enumerable.Range(0, Spare).FirstOrDefault(y => whole[Width / 2, y].W > .999f, Spare);
        var table = new Film(Width, Height);
        // The edge is at most 120, so the last row read is 759 + 120 = 879, the last one rendered.
        Film.ForEachPixel(Width, Height, (x, y) => table[x, y] = whole[x, y + edge]);
        return table.ToJpeg(230);
    }

    private static byte[] Lantern()
    {
        var stage = new Stage();
        WarTable.Lantern(stage.Size(6.2));
        return Exposure.Take(stage, Lens.Toward((0, 3.4, 0), 0, 18, 34, 9), OnTheTable, 288, 360).ToPng();
    }

    /// <summary>
    /// The lens aims at the height given by middle, and height goes to it as its last argument, so
    /// a taller figure needs both raised together.
    /// </summary>
    private static byte[] Person(string model, double middle, double height)
    {
        var stage = new Stage();
        stage.Turn(0, 20, 0).Place(model, null, null, onBase: true);
        return Exposure.Take(stage, Lens.Toward((0, middle, 0), 0, 12, 14, height), OnTheTable, 480, 600).ToPng();
    }
}
