/*
 * The war table with its board, curtain, lanterns and cards, and the light it is seen in. Set
 * builds a new Stage on each call: planks first, then Board, the cloths and curtain, a lantern
 * with its lamp on either side, and Clutter. BeforeBattle takes such a stage and adds two armies
 * through Deploy. The board's top is y = 0, and what lies beside the board is placed from
 * TableTop, so the two heights must be kept in step.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Scenery;

/// <summary>
/// The table in the tent. Its board lies along x with its top at y = 0, 11 to either side and 6 to front and back.
/// </summary>
public static class WarTable
{
    public static readonly Paint Own = 0x3F8FE0, Other = 0xD8443A;

    private const double TableTop = -.6;

    public static Lighting Light { get; } = new()
    {
        KeyFrom = (-.2, .6, .78), Key = (Paint)0xFFDCA8 * 1.45, Pool = 13, Fill = (Paint)0x8098D8 * .42,
        Bounce = (Paint)0xC88850 * .25, Rim = (Paint)0xFFC880 * .6, Haze = 24, Vignette = .6f,
        Halo = (Paint)0x5070B0 * .1, HaloAt = (0, .02, .42),
    };

    public static Stage Set()
    {
        var stage = new Stage();
        // The planks are 2.54 deep and 2.6 apart, which leaves a dark seam of .06. In C# the
        // remainder of a negative number is negative, so 4 is added before the second one: i = -4
        // gives -3, then 1, and a shade of .89.
        for (int i = -4; i <= 5; i++)
            stage.Box((Paint)0x6A4228 * (.8 + (i * 7 % 5 + 4) % 5 * .09), (0, TableTop - .5, i * 2.6), (52, 1, 2.54));
        Board(stage);
        stage.At(0, -6, 4).Drape(0x22304A, 200, 0, (34, 0), (33, 30));
        // The square of i brings the outer folds forwards, by 6.48 at either end, so the curtain
        // curves round the table.
        for (int i = -9; i <= 9; i++)
        {
            Paint fold = i % 2 == 0 ? 0x22304A : 0x1A2438;
            stage.Tube(fold, 4, (i * 4.2, -12, -24 + i * i * .08, 2.6), (i * 3.6, 24, -22 + i * i * .08, 2));
        }
        foreach (var (x, cloth) in new[] { (-1, Own), (1, Other) })
        {
            Lantern(stage.At(x * 13.4, TableTop, -8.4).Size(6.2));
            // Lantern carves only the shape, so the light that falls on the scene needs this lamp.
            // It stands in front of the lantern, at z = -5.5 against -8.4.
            stage.AddLamp((x * 11, 4, -5.5), (Paint)0xFFB060 * 42, .7);
            stage.At(x * 19.5, -9, -17).Turn(0, -x * 20, 0).Size(6).Standard(cloth * .6);
        }
        Clutter(stage.At(0, TableTop, 0));
        return stage;
    }

    /// <summary>The table with two armies drawn up on it.</summary>
    public static Stage BeforeBattle()
    {
        var stage = Set();
        stage.Deploy(-1, Own,
            ("aldith", 3, 1), ("footman", 2.9, 4.4), ("footman", 4.5, 3.7), ("pikeman", 2.2, -2.6), ("lancer", 5.2, -3.6),
            ("odo", 5.9, .6), ("archer", 6.8, 4.6), ("archer", 8.3, 3.8), ("maren", 7.9, -1.8), ("watchtower", 8.4, -4.6),
            ("crystal_0", 9.4, 0));
        stage.Deploy(1, Other,
            ("gorrak", 3.3, .8), ("imp", 2.7, 4.4), ("imp", 4.1, 3.6), ("pyrrhax", 6, -3.2), ("vessa", 6.2, 1.2),
            ("hurler", 6.4, 4.6), ("hound", 8.1, 4.4), ("spire", 8.8, -4.6), ("crystal_3", 9.4, 0));
        return stage;
    }

    /// <param name="side">-1 for the army on the left, 1 for the one on the right.</param>
    public static void Deploy(this Stage stage, int side, Paint cloth, params (string Model, double Back, double Z)[] army)
    {
        // The side mirrors both the place and the turn. For side -1 a piece 3 back stands at x =
        // -3 and turns 42 degrees to the right; its opponent turns to the left, so they face each
        // other and still show their fronts.
        foreach (var (model, back, z) in army)
            stage.At(side * back, 0, z).Turn(0, -side * 42, 0).Place(model, side: cloth, onBase: true);
    }

    public static void Lantern(Carver at)
    {
        at.Lathe(Brass, 6, (.31, 0), (.3, .05), (.24, .11)).Lathe(Brass, 6, (.35, .7), (.35, .73), (.12, .88), (.06, .96))
            .At(0, 1.06, 0).Facing.Ring(Brass, .11, .016);
        at.Turn(0, 30, 0).Around(6).Rod(Brass * .6, (0, .1, .22), (0, .71, .29), .014, 4);
        at.At(0, .1, 0).Size(1.45, 1.2, 1.45).Candle(Flame * 5, .2);
    }

    /// <summary>Squares of turf in a frame of wood and brass, cut in two by a stream with two bridges.</summary>
    private static void Board(Carver at)
    {
        var dice = new Random(1);
        at.Box(Bark, (0, -.4, 0), (22.6, .5, 12.6)).Box(Paint.Metal(0x58A8D0), (0, -.13, 0), (1.7, .06, 12))
            .Row(2, (0, 0, 12.5)).Box(Wood * .5, (0, -.25, 0), (23, .7, .5)).Box(Brass, (0, .1, 0), (23, .05, .14));
        at.Paired.Box(Wood * .5, (11.25, -.25, 0), (.5, .7, 12)).Box(Brass, (11.25, .1, 0), (.14, .05, 12))
            .Row(2, (0, 0, 12.5)).Box(Brass, (11.2, -.22, 0), (.9, .8, .8));
        // Seven columns of eight rows are carved for one bank and mirrored to the other, so a
        // square and its twin share one throw of the dice. For i = 13 the column is 1 and the row
        // 5, which puts the square at x = 2.96 and z = 2.25, with its top at y = 0.
        for (int i = 0; i < 7 * 8; i++)
        {
            var (column, row) = Math.DivRem(i, 8);
            // Rows 1 and 6 are the roads. They lie at z = -3.75 and 3.75, where the bridges cross,
            // so the three must be moved together.
            Paint turf = row is 1 or 6 ? 0xB09660 : 0x6C8C46;
            at.Paired.Box(turf * (((column + row) % 2 == 0 ? 1 : .8) * dice.Between(.93, 1.07)),
                (1.5 + column * 1.46, -.1, (row - 3.5) * 1.5), (1.42, .2, 1.46));
        }
        // Six planks .34 apart span 2, a little more than the stream's 1.7, so the bridges rest on
        // both banks.
        at.Row(2, (0, 0, 7.5)).Row(6, (.34, 0, 0)).Box(PaleWood * .7, (0, .04, 0), (.3, .1, 1.5));
        at.Paired.At(2, 0, -5.2).Size(.55).Pine(0x2F6B4C).At(2, 0, -.3).Size(.75).Pine(Leaf);
        at.Paired.Rock(Stone, (1.2, .1, 5.4), (.35, .28, .3), 2).Rock(Stone, (1.2, .1, -1.2), (.25, .2, .25), 5);
    }

    private static void Clutter(Carver table)
    {
        // The step of 1.7 comes after the turn, so the cards fan out from a shared point near
        // their lower edges, at 36, 17, -2 and -21 degrees. Each lies .09 higher than the last,
        // more than a card's depth, so they don't cut into each other.
        for (int i = 0; i < 4; i++)
            table.At(-6.8, .06 + i * .09, 10.6).Turn(-90, 36 - i * 19, 0).At(0, 1.7, 0).Card(0x22406E);
        table.At(6.2, .3, 8.9).Turn(-90, -62, 0).Row(5, (.03, .02, .11)).Card(0x6E2226);
        foreach (var (x, z, count) in new[] { (1.6, 8.2, 4), (2.7, 8.9, 2), (.5, 9, 1), (-1.6, 8, 1) })
            table.At(x, 0, z).Coins(count);
    }
}
