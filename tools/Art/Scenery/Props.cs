/*
 * Extension methods that carve the small props of a scene, from a diorama's plinth to books, coins
 * and an hourglass. Details are placed with moves, turns, mirrored pairs and rows, and those
 * placements stay inside the method: the carver that comes back is where the caller had it, so the
 * next prop can be chained from the same spot. The code counts on a move or turn leaving the
 * carver it was called on as it was, and on Row spreading its copies evenly about the current
 * place.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Scenery;

/// <summary>The small things of dioramas and tables. Each stands on the carver's origin and faces +z.</summary>
public static class Props
{
    private static readonly Paint Walnut = 0x4A2C1A;

    /// <summary>The turned base of a diorama, 3.4 in radius, with its top at y = 0.</summary>
    public static Carver Plinth(this Carver at, Paint top)
    {
        // The profiles overlap in height so that no slit opens between them: the walnut starts at
        // -.56, under the brass edge at -.54. The 14 studs fall on every second of the 28 sides.
        at.Lathe(Brass, 28, (3.44, -.72), (3.44, -.6), (3.32, -.54)).Lathe(Walnut, 28, (3.3, -.56), (3.22, -.2))
            .Lathe(Gold, 28, (3.22, -.22), (3.32, -.16), (3.32, -.06), (3.14, -.02)).Lathe(top, 28, (3.14, -.1), (3.06, 0))
            .Around(14).Spot(Gold, (0, -.38, 3.28), .08, .08);
        return at;
    }

    /// <summary>Tufts and pebbles all over a plinth.</summary>
    public static Carver Strewn(this Carver at, Paint grass, int seed)
    {
        var dice = new Random(seed);
        // Of the 46 passes, the 7 whose number divides by seven (0, 7 and so on to 42) lay a
        // pebble and the other 39 a tuft.
        for (int i = 0; i < 46; i++)
        {
            // Turning first and then stepping along z spreads the spots around a ring; the other
            // way round they would lie on one line. Distances of 1.5 to 2.9 leave the middle free
            // and stay inside the plinth's top, whose radius is 3.06.
            var spot = at.Turn(0, dice.Between(0, 360), 0).At(0, 0, dice.Between(1.5, 2.9)).Size(dice.Between(.7, 1.2));
            if (i % 7 == 0)
                spot.Rock(Stone, (0, .04, 0), (.17, .12, .15), i);
            else
                spot.Tuft(grass);
        }
        return at;
    }

    public static Carver Dummy(this Carver at) => at.Rod(Bark, (0, 0, 0), (0, 1.6, 0), .08)
        .Lathe(Straw, 7, (.36, .55), (.24, .8), (.38, 1.25), (.2, 1.45)).Lathe(Crimson, 7, (.27, .76), (.28, .88))
        .Rod(PaleWood, (-.75, 1.22, 0), (.75, 1.22, 0), .06).Ball(Sandstone, (0, 1.7, 0), .3, 8)
        .Lathe(Iron, 7, (.36, 1.76), (.26, 2.08)).Spot(Soot, (-.11, 1.66, .28), .04, .04).Spot(Soot, (.11, 1.66, .28), .04, .04);

    public static Carver Target(this Carver at)
    {
        at.Paired.Rod(Bark, (.5, 0, .1), (.15, 1.7, -.2), .06);
        // The turn of 80 tips the disc's axis forwards, so the face looks ahead and slightly up.
        // Each coloured ring starts at the height where the one below ends, which keeps two paints
        // from sharing a plane.
        var face = at.At(0, 1.15, .08).Turn(80, 0, 0).Lathe(Straw, 14, (.72, -.08), (.72, .08));
        face.Lathe(Ivory, 14, (.62, .08), (.62, .1)).Lathe(Crimson, 14, (.46, .1), (.46, .12))
            .Lathe(Ivory, 14, (.3, .12), (.3, .14)).Lathe(Crimson, 14, (.15, .14), (.15, .16))
            .At(.05, .8, 0).Turn(172, 0, 8).Arrow(Steel);
        return at;
    }

    /// <summary>A card 2.4 wide and 3.3 high that faces forward.</summary>
    public static Carver Card(this Carver at, Paint field)
    {
        // The front faces step forwards, at .025, .04 and .05, so each smaller panel shows before
        // the one behind. The card is centred on the carver, so its lower edge is at y = -1.65.
        at.Box(Ivory * .85, (0, 0, 0), (2.4, 3.3, .05)).Box(Brass, (0, 0, .02), (2.2, 3.1, .04))
            .Box(field, (0, 0, .03), (2.06, 2.96, .04))
            .At(0, 0, .07).Size(.75, .75, .2).Sun(Gold, Gold);
        return at;
    }

    /// <summary>A shut book, 1.5 by 2, lying flat.</summary>
    public static Carver Book(this Carver at, Paint cover, double thickness)
    {
        // The two boards are .06 thick and spread about half the thickness. At a thickness of .4
        // they sit at .025 and .375, so the book fills its height to within .005.
        at.Box(Ivory * .8, (.02, thickness / 2, 0), (1.4, thickness - .08, 1.88))
            .Box(cover, (-.72, thickness / 2, 0), (.08, thickness, 2)).Box(Gold, (0, thickness, 0), (.6, .03, .8))
            .At(0, thickness / 2, 0).Row(2, (0, thickness - .05, 0)).Box(cover, (0, 0, 0), (1.5, .06, 2));
        return at;
    }

    public static Carver OpenBook(this Carver at, Paint cover)
    {
        // Pages, corners and lines are carved from this one tilted, mirrored leaf, so both halves
        // match. The ribbon is carved from the untouched carver because there is only one.
        var leaf = at.Paired.Turn(0, 0, 7).Box(cover, (1.25, 0, 0), (2.5, .12, 3.3))
            .Box(Ivory * .7, (1.17, .16, 0), (2.3, .22, 3.05)).Box(Ivory * .9, (1.12, .29, 0), (2.2, .06, 3));
        leaf.At(2.38, 0, 0).Row(2, (0, 0, 3.05)).Box(Gold, (0, 0, 0), (.32, .17, .32));
        leaf.At(1.15, .325, .75).Row(5, (0, 0, .26)).Box(Umber, (0, 0, 0), (1.6, .01, .07));
        at.Box(Crimson, (.1, .2, 1.62), (.24, .04, .7));
        return at;
    }

    /// <summary>A rolled map, lying along x.</summary>
    public static Carver Scroll(this Carver at, double length) => at
        .Rod(Ivory * .8, (-length / 2, .22, 0), (length / 2, .22, 0), .22, 8).Rod(Crimson, (-.08, .22, 0), (.08, .22, 0), .24, 8)
        .Rod(Bark, (-length / 2 - .2, .22, 0), (length / 2 + .2, .22, 0), .08);

    public static Carver Coins(this Carver at, int count)
    {
        // Lifting the row by half the pile puts the lowest coin on the ground: for 4 coins the
        // middle is at .26 and the centres are at .065, .195, .325 and .455.
        at.At(0, count * .065, 0).Row(count, (.02, .13, .015))
            .Lathe(Gold, 10, (.48, -.055), (.48, .055), (.38, .055), (.36, .03));
        return at;
    }

    /// <summary>A trophy cup, 3 high.</summary>
    public static Carver Cup(this Carver at)
    {
        at.Lathe(Gold, 12, (.75, 0), (.7, .16), (.2, .45), (.16, .85), (.34, 1), (.18, 1.15), (.8, 1.6), (1.05, 2.3), (1.05, 2.8),
                (1.2, 3), (1, 3), (.9, 2.6)).Spot(Frost, (0, 2.3, 1.04), .2, .28)
            .Paired.Tube(Gold, 5, (.95, 2.6, 0, .1), (1.6, 2.85, 0, .11), (1.8, 2.3, 0, .11), (1.3, 1.75, 0, .1),
                (.7, 1.55, 0, .09));
        return at;
    }

    /// <summary>An hourglass, 3.4 high, whose sand glows.</summary>
    public static Carver Hourglass(this Carver at)
    {
        at.At(0, 1.7, 0).Row(2, (0, 3.2, 0)).Lathe(Walnut, 8, (1.2, -.14), (1.2, .14)).Lathe(Gold, 8, (1.24, -.04), (1.24, .04));
        at.Turn(0, 45, 0).Around(4).Rod(Gold, (0, .2, 1.02), (0, 3.2, 1.02), .07).Ball(Gold, (0, 1.7, 1.02), .14);
        return at.Lathe(Spirit * .4, 9, (.8, .24), (.7, .5), (.05, 1.05), (.04, 1.7), (.55, 2.2), (.72, 2.55))
            .Lathe(Paint.Metal(0xA8D8E0), 9, (.74, 2.55), (.78, 2.85), (.6, 3.16));
    }
}
