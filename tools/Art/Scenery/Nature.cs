/*
 * Extension methods on Carver that carve ground, trees, peaks, clouds and drifting motes out of a
 * few basic solids. They hand a Carver back, so calls can be chained. Where shapes vary, the
 * variation comes from a seed the caller passes, so the same arguments give the same scenery
 * again. Ground and Motes throw their own dice from it, while trees and clouds hand neighbouring
 * seeds to their rocks.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Scenery;

/// <summary>Ground, plants and weather, at the figures' size. Everything stands on the carver's origin.</summary>
public static class Nature
{
    /// <summary>A square of uneven ground in patches of two paints.</summary>
    public static Carver Ground(this Carver at, Paint one, Paint other, int cells, double cell, int seed)
    {
        var dice = new Random(seed);
        // A side of n cells needs n + 1 corners. Neighbouring facets read the same stored corner,
        // so the uneven ground has no cracks.
        var grid = new Vector3[cells + 1, cells + 1];
        for (int i = 0; i < grid.Length; i++)
        {
            var (row, column) = Math.DivRem(i, cells + 1);
            // Corners lie 1 apart before scaling, and two shifts of .35 towards each other still
            // leave .3 between them, so a row never folds over itself. Multiplying by the cell
            // last scales the unevenness too: a cell of 2.4 gives heights up to .12 either way.
            grid[row, column] = Space.Vector(column - cells / 2.0 + dice.Between(-.35, .35), dice.Between(-.05, .05),
                row - cells / 2.0 + dice.Between(-.35, .35)) * (float)cell;
        }
        Facet Patch(Vector3 a, Vector3 b, Vector3 c)
        {
            // The sum can run from -.35 to 1.35, hence the clamp before the colours are mixed.
            // Both facets of a cell pass the same first corner, so they share the wave and differ
            // only by the dice.
            double blend = .5 + .7 * Math.Sin(a.X * .45 + seed) * Math.Cos(a.Z * .6 + a.X * .2) + dice.Between(-.15, .15);
            return new Facet(a, b, c, one with { Color = Vector3.Lerp(one.Color, other.Color, (float)Math.Clamp(blend, 0, 1)) });
        }
        // The sequence is lazy: Patch throws its dice as the facets are walked, after the grid has
        // taken its share. Walking it twice would give other shades.
        return at.Add(Enumerable.Range(0, cells * cells).Select(i => Math.DivRem(i, cells)).SelectMany(((int Z, int X) p) => new[]
        {
            Patch(grid[p.Z, p.X], grid[p.Z + 1, p.X], grid[p.Z + 1, p.X + 1]),
            Patch(grid[p.Z, p.X], grid[p.Z + 1, p.X + 1], grid[p.Z, p.X + 1]),
        }));
    }

    /// <summary>
    /// Each skirt starts below the top of the one beneath, which hides the joins. A ring of seven
    /// repeats every 51.4 degrees, so a turn of 25 sets its edges about midway between those below.
    /// </summary>
    public static Carver Pine(this Carver at, Paint needles) => at.Lathe(Bark, 5, (.2, 0), (.14, 1))
        .Lathe(needles * .8, 7, (1.15, .7), (.4, 1.9)).Turn(0, 25, 2).Lathe(needles, 7, (.9, 1.6), (.25, 2.7))
        .Turn(2, 25, 0).Lathe(needles * 1.25, 7, (.6, 2.45), (0, 3.8));

    public static Carver Tree(this Carver at, Paint leaves, int seed) => at
        .Tube(Bark, 5, (0, 0, 0, .34), (.08, .5, 0, .2), (-.08, 1.4, 0, .17), (0, 2.3, 0, .1))
        .Rod(Bark, (0, 1.2, 0), (.8, 2.1, .1), .09)
        .Rock(leaves, (-.1, 2.85, 0), (1.15, .9, 1.1), seed, 8).Rock(leaves * 1.25, (.95, 2.25, .2), (.75, .55, .7), seed + 1, 7)
        .Rock(leaves * .8, (-.9, 2.15, .25), (.7, .52, .7), seed + 2, 7);

    public static Carver DeadTree(this Carver at, Paint wood) => at
        .Tube(wood, 5, (0, 0, 0, .4), (.15, .7, 0, .22), (-.15, 1.8, 0, .18), (.2, 2.8, 0, .1), (0, 3.9, 0, 0))
        .Tube(wood, 4, (0, 1.3, 0, .14), (.8, 1.9, .1, .09), (.9, 2.6, .2, .06), (1.5, 3, .2, 0))
        .Tube(wood, 4, (-.1, 1.9, 0, .12), (-.9, 2.3, -.1, .08), (-1.3, 3.2, 0, 0))
        .Spike(wood, (-.8, 2.25, -.1), (-1.6, 2.2, 0), .06)
        .Spike(wood, (.2, 2.8, 0), (.8, 3.6, 0), .06);

    public static Carver Palm(this Carver at)
    {
        // The turn of -90 lays the fronds outwards, and their z becomes height: they rise .3 above
        // the crown and end .45 below it. Returning the carver that came in keeps the caller at
        // the foot of the trunk.
        at.Tube(Wood, 5, (0, 0, 0, .2), (.15, 1.5, 0, .13), (.55, 3.1, 0, .1)).At(.55, 3.1, 0).Around(7).Turn(-90, 0, 0)
            .Tube(Leaf, 3, (0, 0, 0, .04), (0, .7, .3, .24), (0, 1.25, .1, .18), (0, 1.65, -.45, 0));
        return at;
    }

    /// <summary>A peak 1 high and 2 wide.</summary>
    public static Carver Mountain(this Carver at, Paint rock, Paint cap, int seed) => at.Turn(0, seed * 47, 0)
        .Tube(rock, 7, (0, -.05, 0, 1), (.05, .35, 0, .52), (-.03, .7, 0, .23)).Spike(cap, (-.03, .66, 0), (.02, 1, 0), .26, 7)
        .Spike(rock, (.5, 0, .2), (.55, .55, .2), .55, 5).Spike(rock, (-.55, 0, -.1), (-.6, .42, -.1), .5, 5);

    public static Carver Tuft(this Carver at, Paint grass)
    {
        at.Fan(3, 26).Blade(grass, (0, -.03, .035), (.01, .14, .035), (.04, .3, 0));
        return at;
    }

    public static Carver Mushroom(this Carver at, Paint cap) => at.Lathe(Ivory, 6, (.3, 0), (.2, 1)).At(0, .95, 0).Size(.8)
        .Toadstool(cap);

    public static Carver Cloud(this Carver at, Paint paint, int seed) => at.Rock(paint, (0, .15, 0), (1, .62, .7), seed, 8)
        .Rock(paint, (1.05, -.05, .1), (.8, .42, .55), seed + 1, 7).Rock(paint, (-1, -.05, .1), (.75, .4, .55), seed + 2, 7)
        .Rock(paint, (.2, -.15, .45), (.8, .34, .5), seed + 3, 7);

    /// <summary>Sparks, petals or fireflies adrift in a box.</summary>
    public static Carver Motes(this Carver at, Paint paint, int count, Xyz reach, double size, int seed)
    {
        var dice = new Random(seed);
        // The reach is half the box on each axis. A mote takes its throws in a fixed order, so a
        // larger count adds motes without moving the earlier ones, while another throw inside the
        // loop would shift those that follow.
        for (int i = 0; i < count; i++)
        {
            at.At(dice.Between(-reach.X, reach.X), dice.Between(-reach.Y, reach.Y), dice.Between(-reach.Z, reach.Z))
                .Turn(dice.Between(-60, 60), dice.Between(0, 360), 0).Size(size * dice.Between(.5, 1.3))
                .Lathe(paint, 4, (0, -1.2), (.8, 0), (0, 1.2));
        }
        return at;
    }
}
