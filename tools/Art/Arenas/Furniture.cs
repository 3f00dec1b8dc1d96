using Arvenhold.Art.Modelling;
using Arvenhold.Art.Painting;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Arenas;

/// <summary>What stands on and around the board. Nothing but the crags stands where units walk.</summary>
internal static class Furniture
{
    private static readonly (float Z, float HalfWidth) Fort = (31, 18);

    private static readonly (double X, double Y)[] GateArch = [(-.85, 0), (.85, 0), (.85, 1.1), (0, 1.75), (-.85, 1.1)];

    /// <summary>The board's rim, the lanterns, and what the commanders have left lying about.</summary>
    public static Carver Table()
    {
        var all = new Carver();
        Rim(all);
        foreach (var foot in Board.Lanterns)
            WarTable.Lantern(all.At(foot.X, foot.Y, foot.Z).Size(36));

        Carver On(double x, double z, double turn) => all.At(x, Board.TableTop, z).Turn(0, turn, 0).Size(Board.FigureScale);
        On(128, 62, 96).Size(1.3).Scroll(5);
        On(-20, 196, 20).Size(1.25).Hourglass();
        On(-18, -192, -30).Size(1.5).Scroll(3.4);
        foreach (var (x, z, count) in new[] { (124, -22, 4), (131, -13, 2), (122, -6, 1), (12, -184, 3), (-52, 180, 2),
            (-60, 187, 1) })
            On(x, z, 0).Coins(count);
        return all;
    }

    /// <summary>A people's trees and stones on the verge, and the two sides' standards at the ends.</summary>
    public static Carver Verge(ArenaStyle style)
    {
        var (all, dice, land) = (new Carver(), Dice.For(style.Name), Homeland.Of(style.People));
        Carver Near(double x, double z, double size) => all.At(x + dice.Between(-2, 2), 0, z + dice.Between(-3, 3))
            .Turn(0, -90 + dice.Between(-30, 30), 0).Size(size * dice.Between(.82, 1.15));

        for (double z = -154; z <= 154; z += 12.8)
        {
            if ((style.Stream == null || Math.Abs(z) > 12) && !(style.HasGarrison && Math.Abs(z - Fort.Z) < Fort.HalfWidth))
                land.Tall(Near(dice.Between(95, 101), z, 6.2), style.Tall[dice.Next(style.Tall.Length)]);
        }
        foreach (var (end, cloth) in new[] { (1, WarTable.Own), (-1, WarTable.Other) })
        {
            foreach (double x in new[] { 78, 56, -72 })
                land.Tall(Near(x, end * 157, x > 0 ? 4.8 : 3.6), style.Tall[0]);
            foreach (double x in new[] { 26, -26 })
                all.At(x, 0, end * 157).Turn(0, -90 - end * 25, 0).Size(7).Standard(cloth);
        }

        for (int i = 0; i < 70; i++)
        {
            var (x, z) = i % 2 == 0
                ? (dice.Between(89, 103), dice.Between(-158, 158))
                : (dice.Between(-84, 86), dice.Between(155, 158) * (i % 4 - 2));
            if (style.Stream == null || Math.Abs(z) > 12)
                land.Small(Near(x, z, 10), dice.Next(900));
        }
        return all;
    }

    /// <summary>The same facets with snow on those that look up, and on some of the steeper ones.</summary>
    public static IReadOnlyList<Facet> Snowed(IReadOnlyList<Facet> facets) =>
        [.. facets.Select(facet => HoldsSnow(facet) ? facet with { Paint = 0xDCE6F0 } : facet)];

    private static bool HoldsSnow(Facet facet)
    {
        float up = Math.Abs(Vector3.Normalize(Vector3.Cross(facet.B - facet.A, facet.C - facet.A)).Y);
        return facet.A.Y > .5f && up > .45f + .25f * Noise.Pick((int)(facet.B.X * 5), (int)(facet.C.Z * 5));
    }

    /// <summary>What an arena has for itself, as models that templates of their own put in place.</summary>
    public static List<(string Name, Carver Model)> Landmarks(ArenaStyle style)
    {
        List<(string, Carver)> all = [];
        if (style.Stream == null)
            all.Add(("boulders", Crags()));
        if (style.HasGarrison)
            all.AddRange([("gatehouse", Gatehouse()), ("gate", Gate())]);
        return all;
    }

    /// <summary>Its open gate is lit from within. The archers' target stands on the other side of the brook.</summary>
    private static Carver Gatehouse()
    {
        var all = new Carver();
        var (fort, stone) = (AtFort(all), Stone * .9);
        var wall = fort.Row(7, (.7, 0, 0)).Box(stone, (0, 2.15, .2), (.4, .35, .3));
        wall.At(0, 1, 0).Row(3, (0, .667, 0)).Box(stone, (0, 0, 0), (.7, .667, .7));
        fort.Paired.At(2.6, 0, 0).Tower(stone, Lapis, 2.6);
        fort.At(0, 0, .36).Plate(Flame * .5, .04, 0, GateArch);
        all.At(91, 0, -44).Turn(0, -25, 0).Size(5).Target();
        return all;
    }

    private static Carver Gate()
    {
        var all = new Carver();
        var gate = AtFort(all).At(0, 0, .42).Plate(Wood * .8, .08, 0, GateArch);
        gate.At(0, .35, .06).Row(2, (0, .7, 0)).Box(Iron, (0, 0, 0), (1.7, .12, .06));
        gate.Box(Iron, (0, .85, .05), (.05, 1.6, .05));
        return all;
    }

    private static Carver AtFort(Carver all) => all.At(97, 0, Fort.Z).Turn(0, -90, 0).Size(4.2);

    /// <summary>The two heaps of boulders that units walk round. They are low, so that nobody is lost behind them.</summary>
    private static Carver Crags()
    {
        var all = new Carver();
        foreach (int side in new[] { 1, -1 })
        {
            all.At(side * Board.Crag.X, 0, 0).Turn(0, side * 90 + 90, 0)
                .Rock(Stone * .75, (0, 1.5, 0), (6, 7, 7), 3 + side, 7).Rock(Slate * 1.5, (.5, .8, 8), (4.6, 4.6, 4.6), 8, 6)
                .Rock(Stone * .6, (-1, .6, -8), (4.8, 4, 4.6), 11, 6).Rock(Moss * .8, (-.6, 6.2, .6), (3.8, 1.8, 4.4), 5, 6)
                .At(-4.6, 0, 5).Size(2.4).Mushroom(Ember);
        }
        return all;
    }

    // In short lengths that do not overlap, since a facet takes the one shade of light that its middle gets.
    private static void Rim(Carver all)
    {
        const double width = 4.4, inlay = 1.1, top = 1.8, middle = (top + Board.TableTop) / 2, height = top - Board.TableTop;
        var (turf, size) = (all.At(Board.Turf.Middle.X, 0, 0), Board.Turf.Size);
        foreach (var (side, length, reach) in new[] { (turf, size.Y, size.X), (turf.Turn(0, 90, 0), size.X, size.Y) })
        {
            int count = (int)(length / 11);
            double step = length / count;
            side.Paired.At(reach / 2, 0, 0).Row(count, (0, 0, step))
                .Box(Brass, (inlay / 2, top / 2 + .1, 0), (inlay, top + .2, step))
                .Box(Wood * .6, ((inlay + width) / 2, middle, 0), (width - inlay, height, step));
        }
        turf.Paired.At((size.X + width) / 2, 0, 0).Row(2, (0, 0, size.Y + width))
            .Lathe(Brass, 8, (5.2, Board.TableTop), (5.2, top + .4), (3.6, top + 1.4), (0, top + 2.2));
    }
}
