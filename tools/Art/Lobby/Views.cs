/*
 * Builds and photographs the distant scenes behind the lobby's tables. Camp sets tents and a
 * castle in the landscape made by Country, while Library fills an empty stage with shelves. Both
 * hand their stage and light to Take, which hangs the curtains, adds two lamps and exposes the
 * picture, so it has to come last. Each scene draws from its own fixed seeds and comes out the
 * same on each run.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Lobby;

/// <summary>What is seen beyond the table of each page: a strip of distance, between the curtains of the tent.</summary>
public static class Views
{
    private const int Width = 1984, Height = 400;

    private static readonly Lens Outward = Lens.Toward((0, 4.9, 0), 0, 2, 34, 8) with { Blur = .022f };

    public static Photo Camp()
    {
        var (stage, dice) = (Country(0x2A4438, 0x33456E, 0x1F4A40), new Random(2));
        stage.At(0, 0, -26).Turn(0, 14, 0).Size(.72).Castle(Stone, Banner);
        // The 15 tents are 3.6 apart and stray by .8 at most, so neighbours stay at least 2 apart
        // across the view. Every third one is crimson and every second has a fire, counted from
        // the middle one, i = 0.
        for (int i = -7; i <= 7; i++)
        {
            var place = stage.At(i * 3.6 + dice.Between(-.8, .8), 0, dice.Between(-19, -12))
                .Turn(0, dice.Between(-30, 30), 0);
            place.Size(.9).Tent(i % 3 == 0 ? Crimson : Banner);
            if (i % 2 == 0)
                place.At(1.7, 0, 2).Campfire();
        }
        stage.At(0, 12, -60).Motes(Frost * .8, 150, (60, 6, 1), .07, 1);
        return Take(stage, new Lighting
        {
            Zenith = 0x14244A, Horizon = 0x3A5C98, Halo = (Paint)0xC8DCFF * .4, Key = (Paint)0x90A8E8 * .5,
            Fill = (Paint)0x7088D0 * .35, Rim = (Paint)0xA0C0FF * .9,
        });
    }

    public static Photo Library()
    {
        Paint[] spines = [0x7A2430, 0x22406E, 0x3E6A48, 0x8A6428, 0x5A3A78, Leather];
        var (stage, dice) = (new Stage(), new Random(4));
        stage.Box(Bark * .35, (0, 4, -9), (70, 20, .5)).At(0, 4, -7.6).Row(8, (7.6, 0, 0)).Box(Bark, (0, 0, 0), (.6, 20, 2.4));
        // Shelves stand at -1.6, 1, 3.6, 6.2 and 8.8. Each board lies just below y, so books stand
        // on its top, and at 2.1 the tallest still fits under the next board.
        for (double y = -1.6; y < 11; y += 2.6)
        {
            stage.Box(Wood * .6, (0, y - .12, -7.8), (70, .24, 2.4));
            // The step uses the width that the body has just set, so books stand .03 apart
            // whatever their width. Each path through the body must set it before the next turn.
            for (double x = -26, width; x < 26; x += width + .03)
            {
                (width, double height) = (dice.Between(.3, .62), dice.Between(1.4, 2.1));
                if (dice.Next(26) == 0)
                {
                    // A candle takes 1.5 of the shelf in place of a book; the width is set before
                    // the jump, because the step still runs.
                    width = 1.5;
                    stage.At(x + width / 2, y, -7).Size(2.6).Candle(Flame * 2, .3);
                    continue;
                }
                // The brass band sits at z = .7, the front face of a book 1.4 deep.
                stage.At(x + width / 2, y, -7.7).Box(spines[dice.Next(spines.Length)], (0, height / 2, 0), (width, height, 1.4))
                    .Box(Brass, (0, height * .75, .7), (width * .9, .08, .03));
            }
        }
        return Take(stage, WarTable.Light with { Key = (Paint)0xFFC890 * .6, Pool = 24, Fill = (Paint)0x8098D8 * .2 });
    }

    private static Stage Country(Paint ground, Paint peaks, Paint pines)
    {
        var (stage, dice) = (new Stage(), new Random(5));
        stage.At(0, 0, -20).Ground(ground, ground * .7, 50, 2.6, 1);
        for (int i = -7; i <= 7; i++)
        {
            // Peaks grow by .7 for each place away from the middle, from 3.5 to 6 at the centre up
            // to 8.4 to 10.9 at the ends, which keeps the sky open behind the middle.
            stage.At(i * 8 + dice.Between(-2, 2), 0, dice.Between(-54, -42))
                .Size(9, dice.Between(3.5, 6) + Math.Abs(i) * .7, 9)
                .Mountain(peaks, peaks * 3, i);
        }
        for (int i = 0; i < 90; i++)
            stage.At(dice.Between(-42, 42), 0, dice.Between(-32, -18)).Size(dice.Between(.6, 1.1)).Pine(pines);
        return stage;
    }

    /// <summary>
    /// Changes the stage it is given. Haze, the halo's place and the vignette are set here and win
    /// over those in the caller's light.
    /// </summary>
    private static Photo Take(Stage stage, Lighting light)
    {
        for (int i = 0; i < 7; i++)
        {
            // Each fold starts 1.05 further out and leans inward as it rises: the first goes from
            // x = 16.6 at the bottom to 10.4 at the top. Paired sets the folds on both sides.
            double x = 14.4 + i * 1.05;
            stage.Paired.Tube(i % 2 == 0 ? 0x22488A : 0x1A3668, 5, (x + 2.2 - i * .3, -2, 0, .6), (x + 1.6 - i * .2, 3, 0, .65),
                (x - .2, 5.6, 0, .8), (x - 4, 9, 0, 1));
        }
        stage.AddLamp((-15, 3, 4), (Paint)0xFFB060 * 26, .7);
        stage.AddLamp((15, 3, 4), (Paint)0xFFB060 * 26, .7);
        return Exposure.Take(stage, Outward, light with { Haze = 60, HaloAt = (0, -.05, .8), Vignette = .35f }, Width, Height);
    }
}
