/*
 * Carves chests, heaps of coins or diamonds, single diamonds and sacks as extension methods on a
 * Carver, and the game's own chest as a Part. Model and Chest both build on Trunk and Lid; Model
 * makes the lid a part of its own, while Chest turns it by a fixed angle. Both put the lid's
 * origin at (0, Rim, -1), and Lid measures from there, so trunk and lid fit only as long as that
 * point is kept.
 */
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Shop;

/// <param name="Jewel">In the lock; none for a keyhole.</param>
internal sealed record ChestPaints(Paint Planks, Paint Bands, Paint? Jewel);

/// <summary>Chests, and what is heaped in and around them. A chest is 3 wide, 2 deep and, shut, a little over 2 high.</summary>
internal static class Treasure
{
    /// <summary>
    /// The trunk's top band ends about here, at 1.22 + .085, and the lid's hinge sits at this
    /// height.
    /// </summary>
    private const double Rim = 1.3;

    private static readonly Paint Ice = Paint.Metal(0x62CCFA);

    /// <summary>By the chest's id, in the colours of its icon.</summary>
    public static IReadOnlyDictionary<int, ChestPaints> Chests { get; } = new Dictionary<int, ChestPaints>
    {
        [1] = new(0x8A5630, Iron, null), [2] = new(0x35619F, Steel, null), [3] = new(0xA8322C, Gold, Spirit),
        [4] = new(0x5E3AA0, Gold, Frost), [5] = new(0xE9DDC0, Gold, Lava),
        [10] = new(Banner, Steel, Frost), [11] = new(0xD8A030, Ivory, Sunlight), [12] = new(0x4E8066, Bone, Spirit),
        [13] = new(0xA03020, BlackIron, Lava), [14] = new(0x6A4CB0, Steel, Charm),
    };

    /// <summary>For the game, which turns the part "Lid" about its hinge.</summary>
    public static Part Model(ChestPaints paints)
    {
        var chest = new Part("Chest", default);
        // Trunk returns the carver it was given, so this slab is placed in the chest's own space.
        // It spans 1.025 to 1.075, just above the dark filling that ends at 1.0, and shows once
        // the lid opens.
        Trunk(chest, paints).Box(Sunlight, (0, Rim - .25, 0), (2.7, .05, 1.7));
        Lid(chest.Attach("Lid", (0, Rim, -1)), paints);
        return chest;
    }

    public static Carver Chest(this Carver at, int id, double openDegrees = 0)
    {
        Lid(Trunk(at, Chests[id]).At(0, Rim, -1).Turn(-openDegrees, 0, 0), Chests[id]);
        return at;
    }

    /// <summary>A mound of coins or of diamonds, about 0.6 of its radius high.</summary>
    public static Carver Heap(this Carver at, bool isGold, double radius, int seed)
    {
        var dice = new Random(seed);
        at.Lathe(isGold ? Gold * .6 : Ice * .45, 9, (radius * .9, 0), (radius * .45, radius * .34), (0, radius * .5));
        // The count grows with the area: a radius of 1 gets 34 coins or 16 diamonds, 2 gets 136 or
        // 64. A very small one rounds down to none, which leaves the bare core.
        for (int i = 0, count = (int)(radius * radius * (isGold ? 34 : 16)); i < count; i++)
        {
            // The square root gives each piece an equal share of the area, and turning by about
            // the golden angle keeps pieces from lining up in spokes. Of 34 coins the first lies
            // at .12 of the radius, the last at .99.
            double share = Math.Sqrt((i + .5) / count), bearing = i * 137.5;
            var spot = at.Turn(0, bearing, 0).At(0, radius * .56 * (1 - share) + .07, radius * share)
                .Turn(dice.Between(5, 50), 0, dice.Between(-25, 25));
            _ = isGold ? spot.Size(.5).Coins(1) : spot.Size(dice.Between(.26, .36)).Diamond();
        }
        return at;
    }

    public static Carver Diamond(this Carver at) => at.Lathe(Ice, 8, (0, -.9), (1, .2), (.6, .62));

    public static Carver Sack(this Carver at, Paint cloth) => at
        .Lathe(cloth, 9, (.6, 0), (1, .3), (1.08, .8), (.8, 1.35), (.55, 1.6), (.8, 1.9), (.7, 1.85))
        .Lathe(Straw, 9, (.62, 1.5), (.62, 1.64));

    private static Carver Trunk(Carver at, ChestPaints paints)
    {
        for (int plank = 0; plank < 3; plank++)
        {
            var (wood, y) = (paints.Planks * (.72 + plank % 2 * .16), .26 + plank * .4);
            at.At(0, y, 0).Row(2, (0, 0, 1.8)).Box(wood, (0, 0, 0), (2.9, .385, .14));
            at.Paired.Box(wood, (1.39, y, 0), (.14, .385, 1.9));
        }
        foreach (double y in (double[])[.1, Rim - .08])
        {
            at.At(0, y, 0).Row(2, (0, 0, 1.86)).Box(paints.Bands, (0, 0, 0), (3.08, .17, .2));
            at.Paired.Box(paints.Bands, (1.44, y, 0), (.2, .17, 1.9));
        }
        at.Box(Soot, (0, .55, 0), (2.8, .9, 1.8));
        var band = at.Paired.Box(paints.Bands, (.92, .66, .96), (.3, 1.1, .1))
            .Box(paints.Bands * .8, (1.32, -.02, .82), (.5, .16, .5));
        band.At(.92, .66, 1.01).Row(2, (0, .5, 0)).Ball(paints.Bands * 1.3, (0, 0, 0), .065, 5);
        at.Paired.At(1.5, .7, 0).Turn(0, 0, 78).Ring(paints.Bands, .26, .05, 8);
        return at;
    }

    /// <param name="hinge">At the back of the trunk's rim.</param>
    private static void Lid(Carver hinge, ChestPaints paints)
    {
        var vault = hinge.At(0, .06, 1).Size(1, .85, 1);
        for (int plank = 0; plank < 6; plank++)
        {
            // Six staves stand at -75, -45 and so on to 75 degrees. At a radius of .9 a step of 30
            // is about .48 wide, so staves of .5 meet.
            var stave = vault.Turn(plank * 30 - 75, 0, 0).Box(paints.Planks * (1.05 - plank % 2 * .17), (0, .9, 0), (2.94, .12, .5));
            stave.Paired.Box(paints.Bands, (.92, .96, 0), (.3, .12, .555)).Ball(paints.Bands * 1.3, (.92, 1.02, 0), .06, 5)
                .Box(paints.Bands * .85, (1.46, .92, 0), (.14, .16, .54));
        }
        vault.Paired.At(1.42, .4, 0).Turn(0, 90, 0).Plate(paints.Planks * .8, .1, 0,
            (.92, -.4), (.8, .06), (.46, .4), (0, .52), (-.46, .4), (-.8, .06), (-.92, -.4));

        var hasp = hinge.Box(paints.Bands, (0, .08, 1.96), (3.12, .17, .18)).At(0, -.08, 2.08)
            .Plate(paints.Bands, .12, .05, (0, .46), (-.38, .3), (-.36, -.2), (0, -.52), (.36, -.2), (.38, .3));
        if (paints.Jewel is { } jewel)
            hasp.At(0, .02, .08).Facing.Lathe(jewel * .8, 6, (.21, 0), (.13, .12));
        else
            hasp.Ball(Soot, (0, .08, .09), (.1, .1, .05)).Box(Soot, (0, -.08, .09), (.09, .26, .08));
    }
}
