/*
 * Writes the lobby's pictures into the asset folder, handing over for each path a function that
 * renders it. Make goes through the items, the two pages, the near strip, the lantern and the
 * persons; WritePage turns one page name into its pair of far view and table. The private methods
 * each build a fresh stage or take one from TableTops, so the renders share nothing but the
 * constant lighting and sizes.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;

namespace Arvenhold.Art.Lobby;

public sealed class LobbyWorkshop : Workshop
{
    private const string Folder = "BuildOut/Textures/Lobby/", Persons = "BuildOut/Textures/Persons/";

    /// <summary>The lobby shows a diorama at a fixed share of its picture's size, so a page's main one is larger.</summary>
    private const int SmallItem = 480, LargeItem = 760;

    /// <summary>
    /// These are keys of Dioramas.ByItem; an item that is not listed gets the small size.
    /// </summary>
    private static readonly int[] LargeItems = [1, 5, 9];

    internal static readonly Lighting OnTheTable = new()
    {
        KeyFrom = (-.35, .62, .72), Key = (Paint)0xFFE0B4 * 1.5, Fill = (Paint)0x8CA4E0 * .55, Rim = (Paint)0xFFC880 * 1.3,
        IsCutOut = true,
    };

    public override string Name => "lobby";

    public override string Summary => "the lobby's tables and views, the diorama of each item, and the two who bring tips";

    public override void Make(AssetFolder assets)
    {
        // Each turn of the loop has its own item, so the functions may run later and still draw
        // the right diorama.
        foreach (int item in Dioramas.ByItem.Keys)
            assets.Write($"{Folder}Item_{item}.png", () => Diorama(item));
        WritePage(assets, "Challenge", Views.Camp, TableTops.Challenge);
        WritePage(assets, "Collection", Views.Library, TableTops.Collection);
        assets.Write(Folder + "Near.png", Foreground);
        assets.Write(Folder + "Lantern.png", Lantern);
        assets.Write(Persons + "tutorial_npc3.png", () => Person("shadow", 1.15, 2.9));
        assets.Write(Persons + "tutorial_npc4.png", () => Person("maren", 1.35, 3.3));
    }

    /// <summary>
    /// The view and the table top come as functions and are called inside the lambdas, so neither
    /// scene is built before its picture is rendered. The page name is part of the path:
    /// "Challenge" gives ChallengeFar.jpg and ChallengeTable.jpg.
    /// </summary>
    private static void WritePage(AssetFolder assets, string page, Func<Photo> view, Func<Stage> tableTop)
    {
        assets.Write($"{Folder}{page}Far.jpg", () => view().ToJpeg(mostKilobytes: 110));
        assets.Write($"{Folder}{page}Table.jpg", () => Table(tableTop()));
    }

    private static byte[] Diorama(int item)
    {
        var stage = new Stage();
        Dioramas.ByItem[item](stage);
        int size = LargeItems.Contains(item) ? LargeItem : SmallItem;
        return Exposure.Take(stage, Lens.Toward((0, 1.85, 0), 0, 24, 34, 8), OnTheTable, size, size).ToPng();
    }

    /// <summary>The table ends in a straight edge, so it is cut off there and needs no transparency.</summary>
    private static byte[] Table(Stage stage)
    {
        // The render is 880 rows high, 120 more than the picture, to leave room for cutting off
        // what lies above the table.
        const int Width = 2112, Height = 760, Spare = 120;
        var light = WarTable.Light with { KeyFrom = (-.2, .8, .55), Pool = 13, Haze = 1000, IsCutOut = true };
        var whole = Exposure.Take(stage, Lens.Toward((0, 0, 1), 0, 33, 46, 12.6), light, Width, Height + Spare);
        // W above .999 in the middle column marks the first row that the table covers wholly; a
        // row that is only partly covered by the slanting or softened edge is passed over. With no
        // such row the whole spare strip is dropped.
        int edge = Enumerable.Range(0, Spare).FirstOrDefault(y => whole[Width / 2, y].W > .999f, Spare);
        return whole.Rows(edge, Height).ToJpeg(mostKilobytes: 230);
    }

    private static byte[] Foreground()
    {
        // The copy leaves OnTheTable itself untouched, which the other pictures still need at full
        // strength.
        var dimmed = OnTheTable with { Key = OnTheTable.Key * .45, Fill = OnTheTable.Fill * .6 };
        return Exposure.Take(TableTops.Foreground(), Lens.Toward((0, .9, 0), 0, 32, 60, 4), dimmed, 1632, 180).ToPng();
    }

    private static byte[] Lantern()
    {
        var stage = new Stage();
        WarTable.Lantern(stage.Size(6.2));
        return Exposure.Take(stage, Lens.Toward((0, 3.4, 0), 0, 18, 34, 9), OnTheTable, 288, 360).ToPng();
    }

    /// <summary>
    /// The stage is turned by 20 before the model is placed, since a turn affects only what is
    /// added through the carver it returns.
    /// </summary>
    private static byte[] Person(string model, double middle, double height)
    {
        var stage = new Stage();
        stage.Turn(0, 20, 0).Place(model, onBase: true);
        return Exposure.Take(stage, Lens.Toward((0, middle, 0), 0, 12, 14, height), OnTheTable, 480, 600).ToPng();
    }
}
