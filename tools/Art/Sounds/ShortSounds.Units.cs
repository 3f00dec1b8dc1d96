/*
 * Mixes the louder sounds for heroes, buildings, towers and the crystal as they arrive or come
 * down. Each entry pairs a path and level with a function that takes dice and returns a tape.
 * Hammering and CrystalFall start their own tape, while Boom and Debris add layers to one handed
 * in and return it, so the calls nest; InHall, where used, comes last and covers the whole mix.
 */
using Arvenhold.Art.Synthesis;
using static Arvenhold.Art.Synthesis.Instruments;

namespace Arvenhold.Art.Sounds;

// Arrivals and ends that are greater than a troop's. They keep time with the effects in "BuildOut/Art/Effect".
public static partial class ShortSounds
{
    private static ShortSound[] ArrivalsAndFalls =>
    [
        new("Unit/hero_born", "Effect", -16, dice =>
            Run(new Tape(1.5).Lay(Whoosh(0.22, 2400, 400, dice), 0, 0.6).Lay(Drum(62, 0.7, 1, dice), 0.17)
                .Lay(Horn(Signal.Hz(50), 0.45, 0.9, dice), 0.17, 0.5).Lay(Horn(Signal.Hz(57), 0.45, 0.9, dice), 0.17, 0.4),
                Bell, 0.22, 0.06, [81, 86], dice).InHall(0.9, 0.3f)),
        new("Unit/hero_dead", "Effect", -17, dice => new Tape(1.5).Lay(Clang(520, 0.4, dice))
            .Lay(Drum(62, 0.6, 1, dice), 0.14, 0.6).Lay(Bell(Signal.Hz(57), 1, 0.6, dice), 0.16).InHall(0.9, 0.3f)),
        new("Unit/build", "Effect", -21, Hammering),
        new("Unit/collapse", "Effect", -13, dice => Debris(Boom(new Tape(1.8), 0, 0.5, dice), 0.35, dice)
            .Lay(Drum(46, 1.1, 1, dice), 0.35).InHall(0.9, 0.25f)),
        new("Unit/tower_fall", "Effect", -9, dice => Debris(Boom(new Tape(2.8), 0.05, 0.9, dice), 0.35, dice)
            .Lay(Clang(1760, 0.5, dice), 0, 0.5).Lay(Drum(46, 1.1, 1, dice), 0.35)
            .Lay(Horn(Signal.Hz(50), 0.5, 0.9, dice), 0.7, 0.6).Lay(Horn(Signal.Hz(45), 0.9, 0.9, dice), 1.2, 0.7).InHall(1.2, 0.3f)),
        new("Unit/crystal_fall", "Effect", -8, CrystalFall),
    ];

    private static Tape Hammering(Random dice)
    {
        var tape = new Tape(1.7).Lay(Drum(73, 0.4, 0.8, dice));
        // The blows climb in pitch, from about 330 Hz at 0.33 s to 420 Hz at 1.33 s.
        foreach (double at in (double[])[0.33, 0.66, 1, 1.33])
            tape.Lay(Knock(300 + 90 * at, 0.1, dice), at, 0.7);
        return tape;
    }

    private static Tape CrystalFall(Random dice)
    {
        // The tape has to outlast the aftershock, whose Boom starts at 3 s and runs 1.3 s, to 4.3
        // of 4.4 s.
        const double burst = 0.5, aftershock = 3;
        var tape = new Tape(4.4).Lay(Clang(1760, 0.5, dice), 0, 0.5).Lay(Whoosh(burst + 0.05, 300, 4200, dice), 0, 0.9);
        Boom(tape, burst, 1, dice).Lay(Bell(Signal.Hz(50), 2.6, 1, dice), burst, 0.7);
        for (int shard = 0; shard < 46; shard++)
        {
            // The power crowds the shards towards the burst: a draw of 0.5 gives 0.22, which lands
            // 0.33 s into the 1.5 s spread.
            double late = Math.Pow(dice.NextDouble(), 2.2);
            tape.Lay(Clang(dice.Between(1500, 2900), 0.3, dice), burst + 1.5 * late, 0.4 * (1 - 0.8 * late), dice.Between(-0.7, 0.7));
        }
        return Boom(tape, aftershock, 0.4, dice).InHall(1.8, 0.35f);
    }

    /// <summary>
    /// The noise filter sinks from 1590 Hz towards 90, passing 642 after 0.12 s, so a bright crack
    /// gives way to the drum.
    /// </summary>
    private static Tape Boom(Tape tape, double at, double gain, Random dice) => tape.Lay(Drum(41, 1.3, 1, dice), at, gain)
        .Lay(Signal.Noise(1.3, dice).BandPassed(time => 90 + 1500 * Math.Exp(-time / 0.12), 0.6)
            .Shaped(time => Math.Exp(-time / 0.28)), at, 2.5 * gain);

    /// <summary>Stones that come down one after another, ever fewer.</summary>
    private static Tape Debris(Tape tape, double from, Random dice)
    {
        for (int stone = 0; stone < 16; stone++)
        {
            // A draw of 0.5 gives 0.33: that stone lands 0.3 s after the start, at gain 0.46.
            double late = Math.Pow(dice.NextDouble(), 1.6);
            tape.Lay(Knock(dice.Between(140, 420), 0.09, dice), from + 0.9 * late, 0.6 * (1 - 0.7 * late));
        }
        return tape;
    }
}
