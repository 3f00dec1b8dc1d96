/*
 * Builds the stages for the lobby's tables, leaving lens and exposure to the caller. Challenge and
 * Collection both start from Planks, lay a Cloth over the boards and then put their own things on
 * top, so heights have to rise in that order. Foreground starts from an empty stage, with no table
 * under it. Each call returns a new stage that the caller may go on changing.
 */
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Lobby;

/// <summary>What lies on the table of each page. The table's far edge is at z = -9, and 14 to either side are seen.</summary>
public static class TableTops
{
    public static Stage Challenge()
    {
        var stage = Planks();
        Cloth(stage, 0x24446E);
        // The cloth's top is at y = .05, so the rose at .07 lies clear of it, and the scale of .1
        // in height keeps it nearly flat.
        var rose = stage.At(0, .07, 2.2).Size(1, .1, 1).Ring(Brass, 6.3, .09, 56).Ring(Brass * .7, 5.9, .04, 56);
        rose.Around(48).Box(Brass * .8, (0, 0, 6.1), (.05, .2, .36));
        rose.Around(8).At(0, 0, 6.3).Sheet(Brass, (0, .1, 1.3), (-.4, .1, 0), (.4, .1, 0));
        return stage;
    }

    public static Stage Collection()
    {
        var stage = Planks();
        Cloth(stage, 0x5E1E2C);
        for (int i = 0; i < 17 * 10; i++)
        {
            // Row and column decide the tile. For i = 20 they are 1 and 3, an even sum, so a .9
            // tile lies at x = -7, z = -3.9; odd sums give a small brass stud.
            var (row, column) = Math.DivRem(i, 17);
            var (thread, size) = (row + column) % 2 == 0 ? (0x702836, .9) : (Brass * .4, .12);
            stage.At((column - 8) * 1.4, .06, row * 1.4 - 5.3).Turn(0, 45, 0).Box(thread, (0, 0, 0), (size, .01, size));
        }
        // Each card lies .06 above the last and is turned 20 less, from 22 to -38. The shift by
        // 1.9 comes after the turn, so the cards fan out round a common point. The last, on top,
        // has its own colour.
        for (int i = 0; i < 4; i++)
            stage.At(7.4, .1 + i * .06, 5.9).Turn(-90, 22 - i * 20, 0).Size(.72).At(0, 1.9, 0).Card(i == 3 ? 0x6A44B0 : 0x22406E);
        stage.At(9.9, .35, 2.2).Turn(-90, -24, 0).Size(.72).Row(7, (.02, .01, .11)).Card(0x2A6048);
        foreach (var (x, z, count) in new[] { (5.7, 5.6, 4), (6.2, 6.2, 1), (9.6, 5.6, 2) })
            stage.At(x, .06, z).Size(.7).Coins(count);
        return stage;
    }

    /// <summary>What lies at the table's near edge, out of focus. The middle stays free for the page's name.</summary>
    public static Stage Foreground()
    {
        var stage = new Stage();
        for (int i = 0; i < 4; i++)
            stage.At(-9.6, .06 + i * .09, 3.4).Turn(-90, 30 - i * 19, 0).At(0, 1.7, 0).Card(0x22406E);
        stage.At(10.6, .3, 2).Turn(-90, -62, 0).Row(5, (.03, .02, .11)).Card(0x6E2226);
        foreach (var (x, z, count) in new[] { (-12.4, .6, 6), (-13.4, 1.2, 3), (7.8, 2.3, 3), (12.9, .4, 5), (-6.2, 2.6, 2) })
            stage.At(x, 0, z).Coins(count);
        // The second book is raised by .45, the same figure the first was given, so that it rests
        // on it.
        stage.At(-15.8, 0, 1).Turn(0, 70, 0).Size(1.7).Book(0x7A2430, .45).At(0, .45, 0).Turn(0, 24, 0).Book(0x22406E, .35);
        stage.At(15.6, 0, 1.2).Turn(0, 24, 0).Size(1.8).Scroll(2.4).At(.2, 0, .5).Scroll(2);
        return stage;
    }

    private static Stage Planks()
    {
        var stage = new Stage();
        // The fixed seed gives the same boards on each run. Adding or moving a draw changes the
        // wood that comes after it.
        var dice = new Random(3);
        for (int i = 0; i < 10; i++)
        {
            Paint wood = (Paint)0x6A4228 * dice.Between(.75, 1.15);
            // Boards are 2.6 apart but 2.54 deep, which leaves a dark gap of .06. The first
            // reaches back to z = -8.97, where the brass strip covers its edge.
            double z = i * 2.6 - 7.7;
            stage.Box(wood, (0, -.5, z), (60, 1, 2.54));
            for (int grain = 0; grain < 26; grain++)
            {
                stage.Box(wood * dice.Between(.72, 1.2), (dice.Between(-20, 20), 0, z + dice.Between(-1.2, 1.2)),
                    (dice.Between(2, 9), .004, dice.Between(.03, .1)));
            }
        }
        stage.Box(Brass, (0, 0, -8.9), (60, .16, .24));
        stage.AddLamp((-12, 3.5, -6.5), (Paint)0xFFB060 * 34, .7);
        stage.AddLamp((12, 3.5, -6.5), (Paint)0xFFB060 * 34, .7);
        return stage;
    }

    private static Carver Spread(Stage stage, Paint sheet) => stage.Box(sheet, (0, .02, 1), (25.8, .06, 16.2));

    /// <summary>
    /// The trims follow the sheet, which is centred on z = 1: brass lines lie just inside its edge,
    /// and the fringe, 16.5 apart, hangs over the ends of its depth of 16.2. Its 214 threads span
    /// 213 * .12 = 25.56 of the width of 25.8.
    /// </summary>
    private static void Cloth(Stage stage, Paint felt)
    {
        Spread(stage, felt).Paired.Box(Brass, (12.5, .05, 1), (.14, .03, 15.4)).Box(Brass * .6, (12.2, .05, 1), (.05, .03, 14.8));
        stage.At(0, .05, 1).Row(2, (0, 0, 15.4)).Box(Brass, (0, 0, 0), (25.1, .03, .16));
        stage.At(0, .05, 1).Row(2, (0, 0, 14.8)).Box(Brass * .6, (0, 0, 0), (24.4, .03, .06));
        stage.At(0, .03, 1).Row(2, (0, 0, 16.5)).Row(214, (.12, 0, 0)).Box(Straw * .3, (0, 0, 0), (.06, .04, .36));
    }
}
