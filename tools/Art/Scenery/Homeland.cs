/*
 * Keeps a country for each people in its table and carves it onto a stage. Of looks the country
 * up, and Spread lays out its ground, small things, tall things, landmark, mountains and motes, in
 * that order. What grows and stands there comes from functions in the table, which Spread calls
 * with a carver already put in place. Spread doesn't use Light, so the caller has to pass that on
 * to whatever draws the picture.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Scenery;

/// <summary>A people's country: its light, its ground, and what grows and stands there.</summary>
/// <param name="Small">Carves something ankle to knee high; the number picks among the kinds.</param>
/// <param name="Tall">Carves something the size of a tree.</param>
/// <param name="Landmark">Carves the great building on the skyline.</param>
public sealed record Homeland(Lighting Light, Paint Soil, Paint Turf, Paint Peaks, Paint Mote, Func<Carver, int, Carver> Small,
    Func<Carver, int, Carver> Tall, Func<Carver, Carver> Landmark)
{
    /// <summary>
    /// Small and Tall pick a kind by the remainder of n, and some pass n on to vary the shape.
    /// Tests run in order, so Neutral's n % 3 == 0 is reached by 3 and 9 but not by 6: a sixth are
    /// mushrooms, a sixth pines, the rest trees. Small must give something plain and low for n = 2,
    /// which Spread uses in the clearing; here that is a tuft or, for Demons, a rock.
    /// </summary>
    private static readonly Dictionary<People, Homeland> ByPeople = new()
    {
        [People.Humans] = new(
            new() { Zenith = 0x12408E, Horizon = 0x5CA4E0, Halo = (Paint)0xE8F4D8 * .62, Rays = .1f },
            0x7E9A4A, 0x4E7F42, 0x4A6290, Sunlight * .6,
            (at, n) => n % 6 == 0 ? at.Rock(Stone, (0, .05, 0), (.24, .17, .2), n) : at.Tuft(0x86B04E),
            (at, n) => n % 5 == 0 ? at.Standard(Banner) : n % 5 == 1 ? at.Tent(Banner) : at.Pine(0x2F6B4C),
            at => at.Castle(Stone, Banner)),
        [People.Golden] = new(
            new()
            {
                Zenith = 0x40202A, Horizon = 0xB8601E, Halo = (Paint)0xFFC860 * .55, Rays = .3f, Rim = (Paint)0xFFE8B0 * 1.8,
            },
            0xB07E48, 0x845434, 0x6A3A28, Sunlight * .8,
            (at, n) => n % 3 == 0 ? at.Rock(Sandstone, (0, .04, 0), (.22, .14, .2), n) : at.Size(.8).Tuft(Straw),
            (at, n) => n % 2 == 0 ? at.Column(2 + n % 3 * .6) : at.Palm(),
            at => at.Temple()),
        [People.Ghosts] = new(
            new()
            {
                Zenith = 0x08141F, Horizon = 0x1B4650, Halo = (Paint)0xA0F0C8 * .72, Key = (Paint)0xFFF4DC * 1.45,
                Rim = (Paint)0x80FFC0 * 1.7, Fill = (Paint)0x80B0C8 * .5, Bounce = (Paint)0x60C098 * .35,
            },
            0x3C5048, 0x2A3A40, 0x16302F, Spirit,
            (at, n) => n % 9 == 0 ? at.Size(1.2).Candle(Spirit, .2) : n % 9 == 1 ? at.Size(.6).Grave() : at.Tuft(0x4E6A58),
            (at, n) => n % 3 == 0 ? at.Size(1.4).Grave() : at.DeadTree(Shroud * .6),
            at => at.Castle(Shroud, Ink)),
        [People.Demons] = new(
            new()
            {
                Zenith = 0x1C080E, Horizon = 0x7A1C14, Halo = (Paint)0xFFA648 * .8, Rays = .12f, Rim = (Paint)0xFFA050 * 2.2,
                Fill = (Paint)0xA098D0 * .55, Bounce = (Paint)0xFF6030 * .5,
            },
            0x4A3432, 0x2C2228, 0x2A161A, Lava * 1.3,
            (at, n) => n % 4 == 0
                ? at.At(0, .04, 0).Facing.Blade(Lava, (-.7, 0, 0), (-.3, .16, .06), (.05, -.06, .08), (.4, .14, .05), (.8, 0, 0))
                : at.Rock(Basalt, (0, .05, 0), (.2, .18, .18), n, 5),
            (at, n) => n % 7 == 0
                ? at.Size(.8).Brazier(Lava)
                : at.Tube(Basalt, 5, (0, 0, 0, .75), (.1, 1.6, 0, .42), (.6, 3.6, 0, 0))
                    .Spike(Basalt, (-.5, 0, .2), (-1, 1.7, .3), .45, 5),
            at => at.Castle(Basalt, Basalt)),
        [People.Cranes] = new(
            new() { Zenith = 0x1F164A, Horizon = 0x7A52B4, Halo = (Paint)0xFFB8D8 * .6, Rim = (Paint)0xFFC0F0 * 1.7 },
            0x62588E, 0x464A78, 0x372C68, Blossom * 1.3,
            (at, n) => n % 5 == 0 ? at.Rock(Slate, (0, .05, 0), (.22, .16, .2), n)
                : n % 5 < 3 ? at.Tuft(0x7A8AB0)
                : at.Motes(Blossom, 4, (.4, .03, .4), .05, n),
            (at, n) => n % 4 == 0
                ? at.Tube(Ink, 4, (0, 0, 0, .06), (0, 2.4, 0, .05), (.5, 2.6, 0, .03)).At(.5, 1.8, 0).PaperLantern(Flame, .7)
                : at.Tree(0xE88CB8, n),
            at => at.Size(2.1).Place(Landmarks.Pagoda)),
        [People.Neutral] = new(
            new()
            {
                Zenith = 0x14281A, Horizon = 0x4C7A48, Halo = (Paint)0xFFEE98 * .75, Rays = .25f, Rim = (Paint)0xF0FFB0 * 1.6,
            },
            0x6E7A38, 0x3A5A30, 0x2E4A30, Paint.Glow(0xE8F070),
            (at, n) => n % 9 == 0 ? at.Size(.2).Mushroom(Ember)
                : n % 9 == 1 ? at.Rock(Moss, (0, .08, 0), (.3, .22, .26), n)
                : at.Tuft(0x8FB048),
            (at, n) => n % 6 == 0 ? at.Mushroom(Ember)
                : n % 3 == 0 ? at.Size(1.2).Pine(0x2F5E3A)
                : at.Size(1.15).Tree(Leaf, n),
            at => at.Size(2.8).Tree(Leaf, 4)),
    };

    /// <summary>
    /// Callers share one instance per people; a people without an entry throws
    /// KeyNotFoundException.
    /// </summary>
    public static Homeland Of(People people) => ByPeople[people];

    /// <summary>Lays the country out behind a clearing at the origin, to be seen from +z.</summary>
    /// <param name="clearing">Half the width that is kept free of tall things.</param>
    /// <param name="landmarkX">How far to the side the landmark stands.</param>
    public void Spread(Stage stage, int seed, double clearing, double landmarkX)
    {
        // The same seed gives the same country again. All draws come from this one sequence, so
        // adding, dropping or reordering one changes what is placed after it.
        var dice = new Random(seed);
        Carver Somewhere(double x, double z) => stage.At(x, 0, z).Turn(0, dice.Between(-35, 35), 0)
            .Size(dice.Between(.75, 1.2));

        stage.At(0, 0, -18).Ground(Soil, Turf, 64, 1.15, seed);
        for (int i = 0; i < 45 * clearing; i++)
        {
            var (x, z) = (dice.Between(-2.2, 2.2) * clearing, dice.Between(-7, 1 + clearing));
            // In the clearing the kind is fixed, which also skips a draw. Elsewhere 900, a
            // multiple of 2, 3, 4, 5, 6 and 9, keeps the odds even for those remainders.
            Small(Somewhere(x, z), Math.Abs(x) < clearing && z > -.5 ? 2 : dice.Next(900));
        }
        for (int i = 0; i < 22; i++)
        {
            // Right and left take turns while z recedes from -4.5 to -20.25. The inner edge widens
            // with depth, for a clearing of 2 from about 2.6 to 4.6, which keeps the view to the
            // skyline open.
            double z = -4.5 - i * .75, x = (clearing - z * .13 + dice.Between(0, 1 + i * .45)) * (i % 2 == 0 ? 1 : -1);
            Tall(Somewhere(x, z), dice.Next(900));
        }
        // Turns by two degrees per unit of offset: -10 degrees at 5 to the side, none at 0.
        Landmark(stage.At(landmarkX, 0, -24).Turn(0, -landmarkX * 2, 0));
        // Eleven mountains stand behind the landmark, 8 apart and shifted by up to 2, so
        // neighbours keep at least 4 between their middles.
        for (int i = -5; i <= 5; i++)
            stage.At(i * 8 + dice.Between(-2, 2), 0, dice.Between(-48, -36)).Size(dice.Between(6.5, 11))
                .Mountain(Peaks, Peaks * 2.5, i + seed);
        // The count is cut to a whole number: a clearing of 1.25 gives 17 motes.
        stage.At(0, 2.4, -2).Motes(Mote, (int)(14 * clearing), (clearing * 1.5, 2.2, 1.6), .022, seed);
    }
}
