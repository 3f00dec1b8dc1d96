/*
 * Builds the story's scenery, from a cottage to a stalk of wheat, by chaining simple shapes on a
 * carver that the caller supplies. At, Turn and Size affect only what is chained after them, so a
 * method goes back to its own carver for each new group. Most methods hand that carver back, and
 * further sights can be chained from the same place. Water and Scatter seed their own dice, so
 * equal arguments give the same layout on each run.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Story;

/// <summary>What stands in the story's places and nowhere else. Each stands on the carver's origin and faces +z.</summary>
internal static class Sights
{
    public static readonly Paint Snow = 0xE4EEF8;

    public static Carver Cottage(this Carver at, Paint wall, Paint roof, Paint window)
    {
        // The wall's front is at z 1.2. Window frame, pane and glazing bar end at 1.23, 1.25 and
        // 1.27, each a little proud of the last, so that no two faces share a plane.
        at.Box(wall, (0, .95, 0), (2.8, 1.9, 2.4)).Box(Slate, (.8, 3, -.4), (.4, 1.3, .4))
            .Box(Bark, (-.55, .65, 1.21), (.66, 1.3, .06))
            .Box(Bark, (0, 1.85, 1.22), (2.8, .14, .06)).Box(Bark, (.65, 1.05, 1.2), (.78, .78, .06))
            .Box(window, (.65, 1.05, 1.23), (.6, .6, .04))
            .Box(Bark, (.65, 1.05, 1.25), (.05, .6, .04)).At(0, 1.9, 0).Plate(wall, 2.38, 0, (-1.4, 0), (1.4, 0), (0, 1.25));
        // The gable rises 1.25 over a half-width of 1.4, a slope of about 42 degrees, so the
        // roof's turn must change with the gable.
        at.Paired.Box(Bark, (1.36, .95, 1.2), (.14, 1.9, .1)).At(.85, 2.5, 0).Turn(0, 0, -42).Box(roof, (0, 0, 0), (2.5, .24, 2.9));
        return at;
    }

    public static Carver MillWheel(this Carver at)
    {
        // Here y runs along the axle: the rims lie .5 apart on it, and paddles .6 long reach
        // across both.
        var wheel = at.Facing;
        wheel.Row(2, (0, .5, 0)).Ring(Wood, 1.5, .09);
        wheel.Around(12).Box(PaleWood, (0, 0, 1.55), (.07, .6, .5)).Rod(Bark, (0, .25, 0), (0, .25, 1.5), .045);
        wheel.Lathe(Iron, 8, (.25, -.6), (.25, .35));
        return at;
    }

    /// <summary>Still water with glints on it.</summary>
    public static Carver Water(this Carver at, Paint paint, double width, double depth)
    {
        at.Box(paint, (0, .02, 0), (width, .1, depth));
        var dice = new Random(3);
        // One glint for each 5 units of area, rounded up: 3 by 4 gives 2.4, so three are drawn.
        // They sit at .075, just above the water's top at .07.
        for (int i = 0; i < width * depth / 5; i++)
        {
            at.Box(paint * dice.Between(1.5, 3), (dice.Between(-.5, .5) * width, .075, dice.Between(-.48, .48) * depth),
                (dice.Between(.4, 1.6), .01, .1));
        }
        return at;
    }

    public static Carver Fence(this Carver at, int posts)
    {
        at.Row(posts, (.9, 0, 0)).Box(Wood, (0, .45, 0), (.13, .9, .13));
        // Four posts span 2.83 from outer edge to outer edge and the rails are 3.1 long, so they
        // stick out a little at both ends.
        at.At(0, .5, .07).Row(2, (0, .34, 0)).Box(PaleWood * .7, (0, 0, 0), (posts * .9 - .5, .09, .05));
        return at;
    }

    public static Carver LampPost(this Carver at, Paint light)
    {
        at.Rod(Bark, (0, 0, 0), (0, 2.7, 0), .07).Rod(Bark, (0, 2.6, 0), (.65, 2.6, 0), .045).At(.55, 1.85, 0).Size(.7)
            .Lantern(BlackIron, light);
        return at;
    }

    /// <summary>A round-headed door, 2 wide and 3 high.</summary>
    public static Carver Doorway(this Carver at, Paint frame, Paint leaf, Paint fittings)
    {
        (double, double)[] outline = [(-1, 0), (1, 0), (1, 2.1), (.7, 2.75), (0, 3), (-.7, 2.75), (-1, 2.1)];
        // The same outline, enlarged, makes the frame 2.56 wide and 3.3 high; allow for that when
        // placing the door.
        at.Size(1.28, 1.1, 1).Plate(frame, .7, 0, outline);
        at.At(0, 0, .34).Plate(leaf, .12, 0, outline);
        at.At(0, 1.4, .42).Row(2, (0, 1.3, 0)).Box(fittings, (0, 0, 0), (1.96, .14, .05));
        at.At(.5, 1.35, .46).Facing.Ring(fittings, .17, .035, 8);
        return at;
    }

    /// <summary>The Lantern on its tower, 9 high: a room of glass with a chair in it.</summary>
    public static Carver GreatLantern(this Carver at)
    {
        // The brass rods run from 4.5 to 6.95, so their ends sink into the sill below and the roof
        // above.
        at.Lathe(Stone * .8, 8, (1.7, 0), (1.3, 3.6), (2, 4.1), (2, 4.4)).Lathe(Brass, 8, (1.6, 4.4), (1.6, 4.6))
            .Lathe(Verdigris, 8, (2.1, 6.9), (1.6, 7.3), (.5, 8.1), (.15, 8.5)).Ball(Gold, (0, 8.7, 0), .26)
            .Turn(0, 22.5, 0).Around(8).Rod(Brass, (0, 4.5, 1.55), (0, 6.95, 1.8), .07);
        at.At(0, 4.6, 0).Size(1.1).Chair();
        return at;
    }

    public static Carver Chair(this Carver at)
    {
        at.Box(Wood, (0, .6, 0), (.85, .1, .8)).Box(Crimson, (0, .68, 0), (.72, .08, .68)).Box(Wood, (0, 1.35, -.36), (.8, .55, .07))
            .Paired.Box(Bark, (.37, .3, .34), (.09, .6, .09)).Box(Bark, (.37, .88, -.36), (.1, 1.76, .1));
        return at;
    }

    public static Carver Reeds(this Carver at, Paint stem)
    {
        at.Fan(4, 11).Blade(stem, (0, 0, .04), (.02, .8, .035), (.1, 1.5, 0));
        at.Rod(stem, (.1, 0, .1), (.16, 1.4, .1), .015, 3).Rod(Bark, (.16, 1.35, .1), (.175, 1.7, .1), .05);
        return at;
    }

    public static Carver Wheat(this Carver at, Paint paint) =>
        at.Rod(paint * .7, (0, 0, 0), (.06, 1, 0), .018, 3).Tube(paint, 4, (.06, .95, 0, .02), (.1, 1.12, 0, .07), (.19, 1.42, 0, 0));

    public static Carver Easel(this Carver at, string sitter)
    {
        at.Paired.Rod(Ink, (.65, 0, .15), (.3, 2.6, -.15), .045);
        var canvas = at.At(0, 1.7, .08).Turn(-7, 0, 0).Box(Lacquer, (0, 0, 0), (1.5, 1.8, .07))
            .Box(Paper, (0, 0, .03), (1.3, 1.6, .04));
        // Flattened to .03 of its depth, the figure passes for a picture on the paper.
        canvas.At(0, -.72, .07).Size(.58, .58, .03).Place(sitter, Stances.Rest);
        return at;
    }

    /// <summary>Carves something at many random spots of a rectangle.</summary>
    public static Carver Scatter(this Carver at, int count, double width, double depth, Action<Carver, int> carve)
    {
        // The seed is the count, so two scatters of equal count share one pattern, stretched to
        // each rectangle.
        var dice = new Random(count);
        for (int i = 0; i < count; i++)
        {
            carve(at.At(dice.Between(-.5, .5) * width, 0, dice.Between(-.5, .5) * depth).Turn(0, dice.Between(-50, 50), 0)
                .Size(dice.Between(.75, 1.2)), i);
        }
        return at;
    }
}
