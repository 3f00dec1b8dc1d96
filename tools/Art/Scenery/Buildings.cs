/*
 * Builds castles, camps, temples and smaller furnishings out of the Carver's basic shapes. The
 * methods extend Carver and return one, so calls can be chained, and Castle is put together from
 * Wall and Tower. Where a part is moved or resized, the next usually starts afresh from the carver
 * passed in, so that place and size don't carry over. Homeland uses these to furnish its
 * countries.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Scenery;

/// <summary>What the peoples have built, at the figures' size, facing +z.</summary>
public static class Buildings
{
    public static Carver Tower(this Carver at, Paint wall, Paint roof, double height)
    {
        // Upper parts are measured from the top, so only the shaft stretches: at a height of 3.4
        // it narrows up to 2.9, flares out again, and the roof ends at 5.3. A height of .5 or less
        // would fold the shaft.
        at.Lathe(wall, 8, (.9, 0), (.75, height - .5), (.98, height - .25), (.98, height))
            .Lathe(roof, 8, (1.12, height), (.5, height + .7), (0, height + 1.9))
            .Rod(Gold, (0, height + 1.8, 0), (0, height + 2.5, 0), .03).At(0, height + 2.5, 0).Size(.8).Pennant(roof);
        at.Around(4).Spot(Flame, (0, height - 1, .73), .1, .22);
        return at;
    }

    public static Carver Wall(this Carver at, Paint stone, int merlons)
    {
        // Each merlon takes .7 of the length, .4 of stone and .3 of gap, and sinks slightly into
        // the wall, whose top is at 2.
        at.Box(stone, (0, 1, 0), (merlons * .7, 2, .7)).Row(merlons, (.7, 0, 0)).Box(stone, (0, 2.15, .2), (.4, .35, .3));
        return at;
    }

    public static Carver Castle(this Carver at, Paint stone, Paint roof)
    {
        // Ten merlons make the wall 7 long, so the towers at its ends stand at 3.5; change both
        // together.
        at.Wall(stone, 10).Paired.At(3.5, 0, 0).Tower(stone, roof, 3.4);
        at.At(0, 0, -2).Size(1.4).Tower(stone, roof, 4.4);
        at.At(-1.8, 0, -1.5).Size(.85).Tower(stone, roof, 5.2);
        at.At(1.7, 0, -1.4).Size(.8).Tower(stone, roof, 4.6);
        at.At(0, 0, .36).Plate(Flame * .5, .04, 0, (-.5, 0), (.5, 0), (.5, 1), (0, 1.45), (-.5, 1));
        return at;
    }

    public static Carver Tent(this Carver at, Paint cloth)
    {
        at.Lathe(Ivory, 8, (1.3, 0), (1.15, 1.2)).Drape(cloth, 360, .16, (1.36, .98), (1.3, 1.25), (.45, 1.9), (0, 2.6))
            .Spike(Gold, (0, 2.5, 0), (0, 2.95, 0), .07).Sheet(Flame * .4, (0, 1.05, 1.1), (-.4, 0, 1.22), (.4, 0, 1.22));
        return at;
    }

    public static Carver Standard(this Carver at, Paint cloth)
    {
        // Each At counts from the one before, so the gold diamond sits at y = 3.1 - .7 = 2.4 and z
        // = .16, in front of the cloth.
        at.Rod(Bark, (0, 0, 0), (0, 3.3, 0), .045).Spike(Gold, (0, 3.3, 0), (0, 3.65, 0), .09)
            .Rod(Gold, (-.55, 3.1, .06), (.55, 3.1, .06), .035)
            .At(0, 3.1, .1).Plate(cloth, .02, .07, (-.46, 0), (-.46, -1.3), (0, -1.65), (.46, -1.3), (.46, 0))
            .At(0, -.7, .06).Plate(Gold, .02, .06, (0, .34), (-.22, 0), (0, -.34), (.22, 0));
        return at;
    }

    /// <summary>
    /// The height given is where the shaft ends; the capital and slab bring the whole to height +
    /// .37.
    /// </summary>
    public static Carver Column(this Carver at, double height) => at.Box(Sandstone, (0, .15, 0), (.95, .3, .95))
        .Lathe(Ivory, 8, (.36, .3), (.29, height)).Lathe(Gold, 8, (.3, height - .1), (.5, height + .2))
        .Box(Ivory, (0, height + .28, 0), (1, .18, 1));

    public static Carver Temple(this Carver at)
    {
        at.Lathe(Sandstone, 12, (3.4, 0), (3.4, .3), (3, .3), (3, .6)).Lathe(Lapis, 12, (1.8, .6), (1.8, 3))
            .Lathe(Ivory, 12, (2.7, 3), (2.8, 3.5))
            .Lathe(Gold, 12, (2.1, 3.5), (2.45, 4.3), (2, 5.3), (.8, 6.1), (.12, 6.6), (0, 7.8)).Turn(0, 15, 0).Around(12)
            .Rod(Ivory, (0, .6, 2.4), (0, 3, 2.4), .2);
        at.Paired.At(4.2, 0, -.5).Lathe(Ivory, 8, (.55, 0), (.4, 4.6), (.65, 4.9))
            .Lathe(Gold, 8, (.45, 4.9), (.62, 5.4), (.15, 6), (0, 6.7));
        return at;
    }

    /// <summary>
    /// The stone starts .1 below the ground, so that tilting it doesn't lift a bottom corner into
    /// view.
    /// </summary>
    public static Carver Grave(this Carver at) => at.Turn(-6, 0, 5)
        .Plate(Stone * .7, .2, .02, (-.32, -.1), (.32, -.1), (.34, .7), (.18, .95), (-.18, .95), (-.34, .7))
        .Box(Slate * .6, (0, .55, .11), (.08, .45, .03)).Box(Slate * .6, (0, .63, .11), (.3, .08, .03));

    public static Carver Brazier(this Carver at, Paint flame) =>
        at.Lathe(BlackIron, 6, (.3, 0), (.1, .2), (.1, .8), (.42, 1.1)).At(0, 1, 0).Size(.9).Fire(flame, Flame);

    public static Carver Campfire(this Carver at)
    {
        at.At(0, .1, 0).Size(1.1).Fire(Lava, Flame);
        at.Around(5).Rod(Bark, (0, .28, .1), (0, .05, .6), .08);
        at.Around(9).Rock(Slate, (0, .05, .75), (.17, .13, .15), 2, 5);
        return at;
    }
}
