/*
 * Turns carvings into the pictures that stand on the map, and holds the stock of scenery to choose
 * from. A Piece couples a deferred carving with its frame; nothing is carved until Render runs it
 * on a new Stage. Size and Rise come from that same frame, so the layout of the map and the
 * rendered picture agree. Grove and Peak give whole families one frame each, and the public
 * carvers for pine, spire, reeds and ship are used again in the towns.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Map;

/// <summary>A carving that stands on the map, and the frame round it in the carver's units.</summary>
/// <param name="Foot">How far above the frame's lower edge the carving's origin lies.</param>
public sealed record Piece(string Path, float Width, float Height, float Foot, Action<Carver> Carve)
{
    public const float MapUnits = 44;

    /// <summary>
    /// The picture's pixel size is cut down to whole numbers: a grove of 118.8 by 110 map units is
    /// rendered at 136 by 126.
    /// </summary>
    private const float Elevation = 34, PixelsPerMapUnit = 1.15f;

    private static readonly Lighting Light = new()
    {
        KeyFrom = (-.6, .66, .52), Key = (Paint)0xFFE6C4 * 1.45, Fill = (Paint)0x9CB0E4 * .6,
        Rim = (Paint)0xFFD8A0 * .9, IsCutOut = true,
    };

    public Vector2 Size => new Vector2(Width, Height) * MapUnits;

    /// <summary>From the foot to the middle of the picture, in map units.</summary>
    public float Rise => (Height / 2 - Foot) * MapUnits;

    public byte[] Render()
    {
        var stage = new Stage();
        Carve(stage);
        // Seen from 34 degrees above, upright heights shrink by the cosine, about .83. Dividing by
        // it aims the lens so that the origin lands Foot above the lower edge: for a grove, .65
        // becomes a target height of about .78. Node and Rise rely on this.
        var lens = Lens.Toward((0, (Height / 2 - Foot) / Math.Cos(Elevation * Space.Degree), 0), 0, Elevation, 70, Height);
        return Exposure.Take(stage, lens, Light, (int)(Size.X * PixelsPerMapUnit), (int)(Size.Y * PixelsPerMapUnit)).ToPng();
    }
}

/// <summary>What is strewn over the map between the towns.</summary>
public static class Pieces
{
    public const string Folder = "BuildOut/Sprite/WorldMap/";

    public static readonly Paint Needles = 0x2F6B4C, Snow = 0xEEF4FA, Rock = 0x7C8496, Deadwood = 0x3A4448, Petals = 0xEE96BE;

    /// <summary>
    /// Keys are the paths with the folder cut off, so each path must begin with Folder and be
    /// unique, or ToDictionary throws. Scatter picks a peak or the same name with "2" added, so the
    /// mountains must stay in pairs.
    /// </summary>
    public static IReadOnlyDictionary<string, Piece> ByName { get; } = new Piece[]
    {
        Grove("pines", 4, (at, _) => at.Pine(Needles)),
        Grove("pines2", 3, (at, _) => at.Size(1.12).Pine(0x3A7A48)),
        Grove("oaks", 3, (at, n) => at.Tree(Leaf, n)),
        Grove("oaks2", 3, (at, n) => at.Tree(n == 1 ? 0xC8923A : 0x6A9C3E, n + 5)),
        Grove("oak", 1, (at, n) => at.Size(1.15).Tree(0x5E9A44, n + 9)),
        Grove("toadstools", 3, (at, n) => at.Size(1.25 - n * .2).Mushroom(Ember)),
        Grove("palms", 2, (at, _) => at.Palm()),
        Grove("hay", 3, (at, _) => at.Lathe(Straw, 7, (.85, 0), (.8, .6), (.4, 1.3), (0, 1.6))),
        Grove("ruin", 3, (at, n) => at.Column(1 + n * .7)),
        Grove("reeds", 4, (at, _) => Reeds(at)),
        Grove("blossom", 3, (at, n) => at.Tree(Petals, n)),
        Grove("blossom2", 2, (at, n) => at.Size(1.1).Tree(n == 0 ? 0xF6C4DA : 0xD878B0, n + 3)),
        Grove("deadwood", 3, (at, _) => at.DeadTree(0x2E3C40)),
        Grove("deadwood2", 2, (at, _) => at.Size(1.1).DeadTree(0x262428)),
        Grove("graves", 4, (at, n) => n == 0 ? at.Size(3).Candle(Spirit, .3) : at.Size(1.5).Grave()),
        Grove("firs", 4, (at, _) => SnowyPine(at)),
        Grove("firs2", 2, (at, _) => SnowyPine(at.Size(1.15))),
        Grove("spires", 3, (at, n) => Spire(at, n == 0)),
        Grove("spires2", 2, (at, _) => Spire(at.Size(1.15), false)),
        Peak("peak", at => at.Mountain(Rock, Snow, 1)),
        Peak("peak2", at => at.Mountain(0x8A8680, Snow, 4)),
        Peak("snowpeak", at => at.Mountain(0xA6B8D0, Snow, 2)),
        Peak("snowpeak2", at => at.Mountain(0xC2D0E2, Snow, 6)),
        Peak("volcano", at => at.Mountain(0x4A3C40, Lava * .55, 3)),
        Peak("volcano2", at => at.Mountain(0x54444A, 0x6E6068, 5)),
        new(Folder + "ship", 2.8f, 3, .6f, at => Ship(at.Turn(0, 20, 0).Size(.62))),
        new(Folder + "serpent", 4.2f, 2.2f, .5f, Serpent),
    }.ToDictionary(piece => piece.Path[Folder.Length..]);

    /// <summary>
    /// Each pair is a radius and a height. The three collars of snow leave gaps between them where
    /// the needles show, and the last closes to a point at 3.9.
    /// </summary>
    public static Carver SnowyPine(Carver at) => at.Pine(0x2E5E54).Lathe(Snow, 7, (.82, 1.28), (.45, 1.86))
        .Lathe(Snow, 7, (.64, 2.14), (.3, 2.66)).Lathe(Snow, 7, (.42, 2.96), (0, 3.9));

    public static Carver Spire(Carver at, bool isCracked)
    {
        at.Tube(Basalt * 3.4, 5, (0, 0, 0, .75), (.1, 1.5, 0, .42), (.5, 3.3, 0, 0))
            .Spike(Basalt * 2.6, (-.5, 0, .2), (-1, 1.7, .3), .45, 5);
        return isCracked ? at.Spike(Lava * .7, (.4, 0, .7), (.6, 1.1, .8), .3) : at;
    }

    /// <summary>
    /// The heads begin at 1.4, just where the thin stems end. The unturned carver is returned, so a
    /// caller goes on in its own frame and not in the fan's.
    /// </summary>
    public static Carver Reeds(Carver at)
    {
        at.Fan(5, 13).Blade(0x9CB45A, (0, 0, .08), (0, 1, .07), (.08, 1.7, 0));
        at.Fan(2, 15).Rod(Bark, (0, 1.4, .1), (0, 1.95, .1), .09).Rod(Moss, (0, 0, .1), (0, 1.4, .1), .03);
        return at;
    }

    /// <summary>
    /// The hull is lofted in a turned frame, and the turn is undone before the deck and sails.
    /// Without the second turn they would lie across the hull.
    /// </summary>
    public static Carver Ship(Carver at) => at.Turn(0, 90, 0).Loft(Wood, (0, .4, 1.2, 0), (.55, .7, 1.8, 0)).Turn(0, -90, 0)
        .Box(PaleWood, (0, .56, 0), (2.8, .04, 1)).Rod(Bark, (0, .5, 0), (0, 3.6, 0), .06)
        .Sheet(Ivory, (.1, 3.3, 0), (.1, .9, 0), (1.7, 1, .35)).Sheet(Crimson, (-.1, 3, 0), (-1.4, .9, .2), (-.1, .9, 0));

    /// <summary>
    /// Sets the plants in a ring and hands each its index, by which a grove can vary colour, size
    /// or kind; in the graves, index 0 is a candle.
    /// </summary>
    private static Piece Grove(string name, int count, Func<Carver, int, Carver> plant) => new(Folder + name, 2.7f, 2.5f, .6f, at =>
    {
        // The dice are fetched inside the carving, so each rendering starts with its own and
        // shares no rolls with another grove.
        var dice = Dice.For(name);
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = Math.SinCos(Math.Tau * i / count + dice.Between(.2, .8));
            // A lone plant stands in the middle. Its angle is rolled all the same, but has no
            // effect.
            double reach = count == 1 ? 0 : .62;
            plant(at.At(sin * reach, 0, cos * reach * .9).Turn(0, dice.Between(-25, 25), 0).Size(dice.Between(.36, .44)), i);
        }
    });

    private static Piece Peak(string name, Action<Carver> carve) =>
        new(Folder + name, 5.6f, 4.6f, 1.6f, at => carve(at.Size(2.3, 3.4, 2.1)));

    /// <summary>
    /// Both humps end at height 0, so the body seems to dive between them. With the neck and head
    /// it runs from -1.7 to 1.85, within the frame's 4.2.
    /// </summary>
    private static void Serpent(Carver at)
    {
        Paint scales = 0x3E9A7A;
        foreach (double x in (double[])[-1.3, -.1])
            at.At(x, 0, 0)
                .Tube(scales, 6, (-.4, 0, 0, .16), (-.28, .45, 0, .17), (0, .62, 0, .18), (.28, .45, 0, .17), (.4, 0, 0, .16));
        at.Tube(scales, 6, (.9, 0, 0, .2), (.85, .8, 0, .18), (1.05, 1.3, 0, .2), (1.4, 1.32, .1, .24), (1.85, 1.15, .2, .08))
            .Spike(Crimson, (1.1, 1.4, 0), (.8, 1.85, 0), .14).Ball(Ivory, (1.4, 1.42, .3), .07);
    }
}
