/*
 * Builds the sounds of weapons and writes them out as assets. The workshop walks the Weapons table
 * and gives the asset folder a function per sound, which fetches dice by path, runs the recipe and
 * sets the level. A recipe gets an empty tape from Weapon and stacks layers on it: Swish, Glide,
 * Buzz and Chime return raw samples, while Patter and Crackle lay many small hits on the tape
 * itself. Lay changes the tape and returns it, which is what lets the calls chain.
 */
using Arvenhold.Art.Synthesis;
using static Arvenhold.Art.Synthesis.Instruments;

namespace Arvenhold.Art.Sounds;

public sealed class WeaponSoundWorkshop : Workshop
{
    public override string Name => "weapon-sounds";

    public override string Summary => "the units' blows and shots, and where they land (needs ffmpeg)";

    /// <summary>
    /// Codec and group go straight to WriteSound, and the mixing sits in the function passed last.
    /// Flac is set here for the whole table, so a Codec put on one of these entries has no effect
    /// on what is written.
    /// </summary>
    public override void Make(AssetFolder assets)
    {
        foreach (var sound in ShortSounds.Weapons)
        {
            // Levelled runs after the recipe, and its 0.05 s is the twentieth of a second that
            // Decibels is measured over. The gains inside a recipe therefore set the balance
            // between its layers, and the table's decibels set how loud the result is.
            assets.WriteSound(sound.Path, Codec.Flac, sound.Group, priority: 160,
                () => sound.Make(Dice.For(sound.Path)).Levelled(sound.Decibels, stretchSeconds: 0.05));
        }
    }
}

// Dozens of these play each second, so they are short and dry, and the small weapons are the quiet ones.
// A blow's sound begins as it lands; a shot has one for leaving and one for landing.
public static partial class ShortSounds
{
    /// <summary>
    /// Reading this property builds a new array of recipes but synthesizes nothing until Make is
    /// called. Where Patter, Crackle or Run wraps a Lay, the inner layers go down first and draw
    /// their dice first. Times are seconds from the start of the tape, so a blow's Clang at 0.04
    /// follows its Swish closely. The fan's shaping swings between 0.1 and 1 sixteen times a
    /// second, so the air pulses without falling silent.
    /// </summary>
    internal static ShortSound[] Weapons =>
    [
        Weapon("slash", -23, 0.3, (tape, dice) =>
            tape.Lay(Swish(0.07, 2600, 1200, dice), 0, 0.8).Lay(Clang(1240, 0.2, dice), 0.04, 0.7)
            .Lay(Drum(170, 0.1, 0.6, dice), 0.04)),
        Weapon("cleave", -19, 0.5, (tape, dice) => tape.Lay(Swish(0.12, 1700, 500, dice)).Lay(Clang(587, 0.4, dice), 0.06, 0.7)
            .Lay(Drum(98, 0.25, 1, dice), 0.06)),
        Weapon("daggers", -24, 0.3, (tape, dice) =>
            tape.Lay(Swish(0.06, 4200, 2200, dice)).Lay(Clang(2350, 0.08, dice), 0.03, 0.3)
            .Lay(Swish(0.06, 3600, 1900, dice), 0.09).Lay(Clang(1980, 0.1, dice), 0.12, 0.3)),
        Weapon("paper", -25, 0.22, (tape, dice) => tape.Lay(Rustle(0.11, dice)).Lay(Tap(3400, 0.008, dice), 0.05)),
        Weapon("thrust", -23, 0.25, (tape, dice) =>
            tape.Lay(Swish(0.06, 900, 2400, dice), 0, 0.6).Lay(Knock(310, 0.08, dice), 0.04)
            .Lay(Clang(1760, 0.07, dice), 0.04, 0.25)),
        Weapon("rattle", -25, 0.25, (tape, dice) => Patter(tape, 4, 0.03, () => Knock(dice.Between(700, 1200), 0.04, dice))),
        Weapon("bite", -23, 0.28, (tape, dice) => tape.Lay(Buzz(0.14, 110, 78, dice).LowPassed(900).Faded(0.02, 0.06), 0, 0.5)
            .Lay(Knock(820, 0.03, dice), 0.07).Lay(Tap(1500, 0.02, dice), 0.075)),
        Weapon("nip", -27, 0.16, (tape, dice) => Patter(tape, 2, 0.045, () => Knock(dice.Between(1500, 1900), 0.025, dice))),
        Weapon("claw", -21, 0.3, (tape, dice) =>
            Patter(tape, 3, 0.035, () => Swish(0.07, 3000, 900, dice)).Lay(Drum(120, 0.16, 0.7, dice), 0.04)),
        Weapon("smash", -17, 0.6, (tape, dice) =>
            Patter(tape.Lay(Drum(55, 0.5, 1, dice), 0, 0.7), 5, 0.06, () => Knock(dice.Between(240, 520), 0.06, dice))),
        Weapon("scythe", -20, 0.6, (tape, dice) =>
            tape.Lay(Swish(0.22, 2400, 380, dice), 0, 1.4).Lay(Clang(1175, 0.45, dice), 0.05, 0.3)),

        Weapon("quarrel", -22, 0.3, (tape, dice) =>
            tape.Lay(Knock(220, 0.07, dice)).Lay(Swish(0.2, 3400, 1500, dice), 0.02, 0.5)),
        Weapon("javelin", -22, 0.45, (tape, dice) =>
            tape.Lay(Swish(0.25, 700, 2600, dice)).Lay(Bell(Signal.Hz(93), 0.35, 0.25, dice), 0.05)),
        Weapon("rocket", -24, 0.45, (tape, dice) => tape.Lay(Swish(0.35, 2000, 4500, dice)).Lay(Glide(0.35, 1500, 2900), 0, 0.1)),
        Weapon("throw", -24, 0.3, (tape, dice) => tape.Lay(Whoosh(0.26, 350, 1100, dice))),
        Weapon("catapult", -19, 0.55, (tape, dice) => tape.Lay(Knock(115, 0.22, dice), 0, 0.8).Lay(Lute(110, 0.2, 1, dice), 0, 1.5)
            .Lay(Whoosh(0.4, 260, 800, dice), 0.05, 2)),
        Weapon("fan", -23, 0.7, (tape, dice) =>
            tape.Lay(Whoosh(0.65, 2200, 1000, dice).Shaped(time => 0.55 + 0.45 * Math.Sin(Math.Tau * 16 * time)))),
        Weapon("feather", -25, 0.3, (tape, dice) => Patter(tape, 2, 0.09, () => Swish(0.12, 900, 2200, dice))),
        Weapon("bee", -25, 0.3, (tape, dice) => tape.Lay(Buzz(0.28, 220, 262, dice).LowPassed(2200).Faded(0.05, 0.12))),
        Weapon("fire", -21, 0.55, (tape, dice) => Crackle(tape.Lay(Swish(0.45, 800, 200, dice), 0, 2), 9, 0.4, dice)),
        Weapon("lash", -20, 0.45, (tape, dice) =>
            Crackle(tape.Lay(Swish(0.06, 900, 3800, dice), 0, 0.6).Lay(Tap(2600, 0.012, dice), 0.05, 3), 10, 0.35, dice)),
        Weapon("scattergun", -20, 0.45, (tape, dice) =>
            tape.Lay(Drum(105, 0.18, 1, dice), 0, 1.3).Lay(Swish(0.3, 4200, 600, dice)).Lay(Tap(1800, 0.03, dice), 0, 1.5)),
        Weapon("coin", -25, 0.35, (tape, dice) => tape.Lay(Clang(2637, 0.25, dice), 0, 0.6).Lay(Glide(0.15, 1600, 2900), 0.01, 0.2)),
        Weapon("frost", -23, 0.55, (tape, dice) =>
            Run(tape.Lay(Swish(0.3, 4400, 2400, dice), 0, 0.7), Chime, 0, 0.04, [100, 98, 93], dice)),
        Weapon("sun", -23, 0.5, (tape, dice) =>
            Run(tape.Lay(Swish(0.2, 900, 2000, dice), 0, 0.5), Chime, 0, 0.03, [81, 88], dice)),
        Weapon("blessing", -25, 0.7, (tape, dice) => Run(tape, Harp, 0, 0.06, [74, 81, 86], dice)),
        Weapon("spirit", -25, 0.5, (tape, dice) =>
            tape.Lay(Glide(0.45, 587, 440), 0, 0.25).Lay(Whoosh(0.4, 1300, 600, dice), 0, 0.7)),
        Weapon("toll", -20, 1.1, (tape, dice) => tape.Lay(Bell(Signal.Hz(57), 1.4, 1, dice)).Lay(Clang(220, 0.9, dice), 0, 0.6)),
        Weapon("ink", -24, 0.3, (tape, dice) => tape.Lay(Swish(0.16, 1200, 2800, dice)).Lay(Glide(0.07, 440, 990), 0.1, 0.3)),
        Weapon("foxfire", -23, 0.5, (tape, dice) =>
            Run(tape.Lay(Swish(0.25, 500, 1300, dice)), Lute, 0.02, 0.05, [81, 76], dice)),
        Weapon("shard", -22, 0.5, (tape, dice) =>
            tape.Lay(Glide(0.2, 1320, 587), 0, 0.3).Lay(Chime(Signal.Hz(86), 1, 0.6, dice))),
        Weapon("beam", -24, 0.35, (tape, dice) => tape.Lay(Glide(0.3, 1760, 880), 0, 0.3).Lay(Glide(0.3, 1175, 587), 0, 0.2)
            .Lay(Swish(0.2, 4000, 2500, dice), 0, 0.4)),
        Weapon("sunbeam", -20, 0.6, (tape, dice) => tape.Lay(Buzz(0.5, 147, 110, dice).LowPassed(1500).Faded(0.01, 0.4), 0, 0.5)
            .Lay(Glide(0.45, 1320, 440), 0, 0.3).Lay(Swish(0.3, 3500, 1200, dice), 0, 0.6)),
        Weapon("spark", -23, 0.3, (tape, dice) =>
            Crackle(tape.Lay(Buzz(0.12, 880, 1320, dice).Faded(0.005, 0.1), 0, 0.15), 12, 0.2, dice)),
        Weapon("sweep", -22, 0.9, (tape, dice) => Crackle(tape.Lay(Whoosh(0.85, 400, 1500, dice), 0, 1.5), 18, 0.8, dice)),
        Weapon("drain", -24, 0.8, (tape, dice) => tape.Lay(Buzz(0.75, 73, 110, dice).LowPassed(600).Faded(0.1, 0.3), 0, 0.6)
            .Lay(Glide(0.7, 440, 660), 0, 0.15)),

        Weapon("land_arrow", -26, 0.16, (tape, dice) => tape.Lay(Knock(420, 0.05, dice)).Lay(Tap(2200, 0.008, dice), 0, 0.6)),
        Weapon("land_magic", -26, 0.25, (tape, dice) => tape.Lay(Glide(0.1, 880, 294), 0, 0.4).Lay(Tap(3000, 0.025, dice))),
        Weapon("land_ice", -22, 0.5, (tape, dice) =>
            Patter(tape.Lay(Tap(3200, 0.03, dice)), 6, 0.035, () => Clang(dice.Between(2200, 3600), 0.12, dice), 0.4)),
        Weapon("land_stone", -17, 0.7, (tape, dice) =>
            Patter(tape.Lay(Drum(49, 0.6, 1, dice), 0, 0.6), 7, 0.055, () => Knock(dice.Between(300, 800), 0.05, dice))),
        Weapon("land_fire", -19, 0.7, (tape, dice) =>
            Crackle(tape.Lay(Drum(65, 0.45, 0.9, dice)).Lay(Swish(0.5, 1100, 160, dice), 0, 2), 12, 0.55, dice)),
        Weapon("land_rocket", -22, 0.45, (tape, dice) => Crackle(tape.Lay(Drum(147, 0.14, 1, dice)), 16, 0.38, dice)),
    ];

    /// <summary>
    /// The tape is created inside the function because recipes change it in place; one made outside
    /// would carry the layers of an earlier run into the next. The name becomes the path, so
    /// "slash" is "Weapon/slash", and names must stay unique.
    /// </summary>
    private static ShortSound Weapon(string name, double decibels, double seconds, Func<Tape, Random, Tape> make) =>
        new("Weapon/" + name, "Effect", decibels, dice => make(new Tape(seconds), dice));

    /// <summary>Air that is loudest at once, unlike a whoosh.</summary>
    private static float[] Swish(double seconds, double fromHz, double toHz, Random dice) =>
        Signal.Sweep(seconds, fromHz, toHz, 1.8, dice).LowPassed(6000).Faded(seconds * 0.15, seconds * 0.8);

    /// <summary>
    /// A pure sine whose pitch slides evenly. The 0.01 s fade-in avoids a click, and the fall takes
    /// up the last 80% of the length, so much of the slide is heard while it dies away.
    /// </summary>
    private static float[] Glide(double seconds, double fromHz, double toHz) =>
        Signal.Of(seconds, time => Math.Sin(Math.Tau * Turns(time, seconds, fromHz, toHz))).Faded(0.01, seconds * 0.8);

    /// <summary>
    /// A sawtooth: the fraction of the current turn is stretched from 0..1 to -1..1, so 0.75 of a
    /// turn gives 0.5. Noise of up to 0.2 either way roughens it before the low pass. It has no
    /// fade of its own, so the recipes here add Faded to keep its ends from clicking.
    /// </summary>
    private static float[] Buzz(double seconds, double fromHz, double toHz, Random dice) =>
        Signal.Of(seconds, time => Turns(time, seconds, fromHz, toHz) % 1 * 2 - 1 + dice.Between(-0.2, 0.2)).LowPassed(4000);

    /// <summary>
    /// Counts the cycles completed by a given time, which is the area under a pitch that moves in a
    /// straight line. The halving matters: without it the pitch would change twice as far. From
    /// 1320 to 587 Hz in 0.2 s gives 0.2 * (1320 - 733 / 2) = 190.7 turns. The length must be above
    /// zero.
    /// </summary>
    private static double Turns(double time, double seconds, double fromHz, double toHz) =>
        time * (fromHz + (toHz - fromHz) * time / seconds / 2);

    /// <summary>
    /// A bell cut to 0.4 of the length asked for. It keeps Bell's parameters so that Run can take
    /// it as an instrument; Run asks for 1 s and gets 0.4.
    /// </summary>
    private static float[] Chime(double hz, double seconds, double force, Random dice) => Bell(hz, seconds * 0.4, force, dice);

    /// <summary>
    /// Lays hits at an even gap, calling the function anew for each so that its dice give every hit
    /// its own pitch.
    /// </summary>
    private static Tape Patter(Tape tape, int count, double gap, Func<float[]> sound, double gain = 1, double at = 0)
    {
        // Gain falls in equal steps but stays above 0.4 of the start: four hits get 1, 0.85, 0.7
        // and 0.55. A count of zero leaves the tape as it was.
        for (int i = 0; i < count; i++)
            tape.Lay(sound(), at + i * gap, gain * (1 - 0.6 * i / count));
        return tape;
    }

    /// <summary>
    /// Unlike Patter, this scatters its ticks evenly at random over the given seconds, in no order
    /// and with no fall in gain, so any dying away has to come from the layers beneath.
    /// </summary>
    private static Tape Crackle(Tape tape, int count, double seconds, Random dice)
    {
        for (int i = 0; i < count; i++)
            tape.Lay(Tap(dice.Between(1800, 4200), 0.002, dice), seconds * dice.NextDouble(), dice.Between(0.2, 0.8));
        return tape;
    }
}
