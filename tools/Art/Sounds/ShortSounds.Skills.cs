/*
 * Describes the skills' sounds as layers of synthesised noise and notes on a Tape. Each entry
 * gives a name, a level in decibels, a length in seconds and a function, which Skill wraps so that
 * nothing is synthesised until the sound is made. Helpers such as Chord, Volleys and Bones lay
 * sounds on the tape they are given and return it, so nested calls run from the inside out; Swell,
 * Moan, Creak and their like return bare samples for Lay. One Random goes through a whole entry,
 * so adding or moving a layer changes what the later ones draw.
 */
using Arvenhold.Art.Synthesis;
using static Arvenhold.Art.Synthesis.Instruments;

namespace Arvenhold.Art.Sounds;

// The skills' sounds, named like their effects. Each begins with its effect: a spell lands after its warning time, and a
// skill that is cast with a gesture 0.4 s in. Those that come with every few blows are short and low.
public static partial class ShortSounds
{
    /// <summary>
    /// Moving either of these shifts just the layers that name it. Times written as numbers stay
    /// behind: NoonStrikes has its boom at Gesture, but its debris at 0.55, which would have to be
    /// moved by hand.
    /// </summary>
    private const double Gesture = 0.4, Warning = 0.5;

    private static ShortSound[] Skills =>
        [.. HumanSkills, .. GoldenSkills, .. GhostSkills, .. DemonSkills, .. CraneSkills, .. WildSkills, .. Tricks];

    /// <summary>
    /// The horn call in WallVolley is the inner call, so it is laid first and the volleys go over
    /// it on the same tape. Their arrows strike from 0.44 to 0.60, around the Warning of 0.5, and
    /// again 0.7 later.
    /// </summary>
    private static ShortSound[] HumanSkills =>
    [
        Skill("ArrowStorm", -21, 2.1, (tape, dice) => Volleys(tape, 3, 0.5, 2600, dice)),
        Skill("WallVolley", -17, 2, (tape, dice) => Volleys(HornCall(tape, [(69, 0.3)], dice), 2, 0.7, 1500, dice)),
        Skill("RallyHorn", -16, 2, (tape, dice) =>
            HornCall(tape, [(62, 0.2), (62, 0.14), (69, 0.16), (74, 0.8)], dice).InHall(1.2, 0.4f)),
        Skill("CallTheGuard", -17, 1.6, (tape, dice) =>
            Patter(HornCall(tape, [(57, 0.25), (62, 0.6)], dice), 6, 0.13, () => Drum(147, 0.12, 0.8, dice), 0.6)
                .InHall(1, 0.3f)),
        Skill("StandWithMe", -20, 1.8, (tape, dice) => Chord(tape, Horn, 0, 0.9, [57, 62, 66], dice).InHall(1.2, 0.4f)),
        Skill("Brace", -22, 0.4, (tape, dice) => tape.Lay(Knock(240, 0.12, dice)).Lay(Clang(1320, 0.2, dice), 0.01, 0.5)),
        Skill("Hamstring", -23, 0.4, (tape, dice) => tape.Lay(Swish(0.12, 2400, 900, dice)).Lay(Knock(130, 0.16, dice), 0.06)),
        Skill("Charge", -18, 0.7, (tape, dice) =>
            Crackle(tape.Lay(Drum(82, 0.4, 1, dice)).Lay(Clang(587, 0.5, dice)), 8, 0.15, dice)),
        Skill("Starfrost", -25, 0.6, (tape, dice) => Run(tape, Chime, 0, 0.04, [98, 93], dice)),
    ];

    /// <summary>
    /// Sunlance shows the build-up: a quiet swell of 1 second, then boom and bells together at 1. A
    /// longer swell would need both of those moved, as their times are plain numbers.
    /// </summary>
    private static ShortSound[] GoldenSkills =>
    [
        Skill("Sunlance", -14, 2.4, (tape, dice) =>
            Chord(Boom(tape.Lay(Swell(1, 294, 1175), 0, 0.16), 1, 0.7, dice), Bell, 1, 1.2, [74, 81, 86], dice)
                .InHall(1.4, 0.3f)),
        Skill("Aegis", -19, 1.6, (tape, dice) =>
            Chord(tape.Lay(Clang(587, 0.9, dice), 0.18, 0.4), SoftStrings, 0, 0.8, [69, 74, 78], dice).InHall(1.2, 0.4f)),
        Skill("FirstLight", -25, 0.8, (tape, dice) => Run(tape, Chime, 0, 0.07, [81, 86], dice)),
        Skill("Focus", -23, 0.6, (tape, dice) => tape.Lay(Glide(0.4, 1760, 1175), 0, 0.5).Lay(Swish(0.4, 4000, 1500, dice))),
        Skill("Foresight", -22, 1.6, (tape, dice) => Run(tape, Harp, 0.05, 0.09, [74, 78, 81, 86, 90], dice).InHall(1.2, 0.45f)),
        Skill("Roar", -19, 1.5, (tape, dice) => tape.Lay(Growl(0.9, 125, 70, dice), 0.25).InHall(0.8, 0.25f)),
        Skill("NoonStrikes", -18, 2, (tape, dice) =>
            Debris(Boom(tape, Gesture, 0.8, dice), 0.55, dice).Lay(Bell(Signal.Hz(50), 1.5, 1, dice), Gesture, 0.8)),
        Skill("WarmWaters", -25, 0.8, (tape, dice) => Bubbles(tape, 0, 0.5, 7, 900, dice)),
        Skill("Renewal", -18, 2.2, (tape, dice) =>
            Run(Chord(tape, SoftStrings, 0, 1.2, [62, 69, 78], dice), Harp, 0.1, 0.08, [62, 66, 69, 74, 78, 81], dice)
                .InHall(1.5, 0.4f)),
        Skill("SunDome", -17, 2, (tape, dice) =>
            tape.Lay(Swell(0.3, 147, 294), 0, 0.3).Lay(Clang(294, 1.5, dice), 0.2).Lay(Bell(Signal.Hz(74), 1.5, 0.7, dice), 0.2)
                .InHall(1.4, 0.4f)),
    ];

    /// <summary>
    /// The two voices of Wail lie a semitone apart, 880 against 932 and 587 against 622, and so
    /// grate on each other. In OpenHouse the creak lasts 0.55 and the knock falls just then, as the
    /// door shuts.
    /// </summary>
    private static ShortSound[] GhostSkills =>
    [
        Skill("GraspingGraves", -17, 1.7, (tape, dice) =>
            Bones(tape.Lay(Rumble(0.9, dice), 0, 2).Lay(Drum(55, 0.6, 1, dice), Warning), Warning, 0.6, 18, dice)),
        Skill("LastCandle", -24, 5.2, (tape, dice) => Patter(
            Crackle(tape.Lay(Moan(1.4, 440, 392), 0.1, 0.12), 25, 4.8, dice), 5, 1, () => Whoosh(0.8, 250, 800, dice), 2.5)),
        Skill("GraveMould", -25, 0.35, (tape, dice) => tape.Lay(Swish(0.3, 900, 400, dice))),
        Skill("Lodgers", -19, 1.2, (tape, dice) => Bones(tape.Lay(Knock(220, 0.3, dice), 0, 1.2), 0.08, 0.8, 20, dice)),
        Skill("Wail", -19, 2, (tape, _) =>
            tape.Lay(Moan(1.2, 880, 587), 0.15).Lay(Moan(1.1, 932, 622), 0.25, 0.6).InHall(1.6, 0.6f)),
        Skill("Harvest", -22, 1.1, (tape, dice) => tape.Lay(Whoosh(0.4, 2500, 5000, dice)).Lay(Clang(1480, 0.7, dice), 0.3, 0.4)),
        Skill("AllRise", -20, 1.8, (tape, dice) =>
            Bones(Chord(tape, Violas, 0, 0.9, [38, 45, 53], dice), Gesture, 0.6, 10, dice).InHall(1.2, 0.4f)),
        Skill("OpenHouse", -25, 1.1, (tape, dice) =>
            tape.Lay(Creak(0.55, 26, 60, 420, dice)).Lay(Knock(110, 0.2, dice), 0.55, 0.6)),
        Skill("FuneralPace", -25, 0.6, (tape, _) => tape.Lay(Glide(0.5, 220, 147))),
        Skill("SoulSwarm", -19, 1.6, (tape, dice) =>
            tape.Lay(Swish(0.9, 300, 1800, dice), 0, 2).Lay(Moan(0.9, 294, 587), 0, 0.3).InHall(1.4, 0.5f)),
        Skill("SoulMissile", -25, 0.7, (tape, _) => tape.Lay(Moan(0.6, 700, 1100))),
        Skill("Dread", -25, 0.7, (tape, _) => tape.Lay(Moan(0.55, 660, 330))),
        Skill("GraveToll", -15, 3, (tape, dice) =>
            Chord(tape.Lay(Drum(49, 0.8, 1, dice), 0, 0.5), Bell, 0, 2.7, [45, 48, 57, 60], dice).InHall(2, 0.5f)),
    ];

    /// <summary>
    /// In FallingStar a faint falling tone of 1.5 seconds leads to the boom at 1.5, with debris
    /// from 1.7. BloodPact beats two drums 0.2 apart before the cut and the flames at Warning.
    /// </summary>
    private static ShortSound[] DemonSkills =>
    [
        Skill("FallingStar", -13, 3, (tape, dice) => Debris(Boom(
            tape.Lay(Swell(1.5, 1800, 420), 0, 0.1).Lay(Rumble(1.6, dice), 0, 1.5), 1.5, 1.3, dice), 1.7, dice)),
        Skill("BloodPact", -18, 1.6, (tape, dice) => Patter(tape, 2, 0.2, () => Drum(58, 0.25, 1, dice))
            .Lay(Swish(0.1, 4000, 2000, dice), Warning).Lay(Blaze(0.9, dice), Warning)),
        Skill("Molten", -25, 0.5, (tape, dice) => Crackle(tape.Lay(Swish(0.4, 5000, 3500, dice)), 5, 0.35, dice)),
        Skill("FlareUp", -18, 0.8, (tape, dice) =>
            tape.Lay(Glide(0.08, 2600, 3400), 0, 0.2).Lay(Drum(98, 0.3, 1, dice)).Lay(Blaze(0.6, dice))),
        Skill("Temper", -22, 1, (tape, dice) => tape.Lay(Growl(0.6, 60, 88, dice)).Lay(Swish(0.6, 3000, 4500, dice), 0.2, 0.3)),
        Skill("Wrecker", -21, 1.2, (tape, dice) => Debris(tape.Lay(Knock(110, 0.2, dice), 0, 1.5), 0.05, dice)),
        Skill("Dragonfire", -25, 0.8, (tape, dice) => Crackle(tape.Lay(Blaze(0.7, dice)), 6, 0.6, dice)),
        Skill("NextPlease", -24, 0.9, (tape, dice) =>
            Patter(tape.Lay(Blaze(0.6, dice)), 4, 0.09, () => Glide(0.07, 1300, 950), 0.2)),
        Skill("Brand", -23, 1.2, (tape, dice) => tape.Lay(Growl(1, 49, 73, dice)).Lay(Whoosh(1.05, 500, 4000, dice), 0, 0.7)),
        Skill("Eruption", -15, 1.4, (tape, dice) => Crackle(Boom(tape, 0, 0.7, dice).Lay(Blaze(1, dice), 0, 1.5), 14, 0.9, dice)),
        Skill("BloodPrice", -17, 1.6, (tape, dice) => Run(
            tape.Lay(Drum(49, 0.6, 1, dice)).Lay(Clang(1245, 0.3, dice), 0, 0.7), Chime, 0.4, 0.07, [88, 93, 89, 96, 93, 100],
                dice)),
    ];

    /// <summary>
    /// SealOfStillness uses Warning also as a length: its whoosh lasts exactly until the knock and
    /// the bells begin.
    /// </summary>
    private static ShortSound[] CraneSkills =>
    [
        Skill("PaperGale", -18, 1.4, (tape, dice) => tape.Lay(Swish(1.1, 1400, 400, dice), 0, 2).Lay(Rustle(1, dice), 0.15)),
        Skill("SealOfStillness", -18, 2, (tape, dice) => Chord(
            tape.Lay(Whoosh(Warning, 3000, 700, dice)).Lay(Knock(196, 0.14, dice), Warning, 1.5), Bell, Warning, 1.3,
                [86, 93, 100], dice).InHall(1.5, 0.4f)),
        Skill("LivingInk", -23, 1.3, (tape, dice) =>
            Run(Patter(tape, 2, 0.16, () => Swish(0.15, 1200, 2600, dice)), Lute, Gesture, 0.08, [69, 74, 76], dice)),
        Skill("Beguile", -21, 1.6, (tape, dice) =>
            tape.Lay(Flute(Signal.Hz(81), 0.2, 0.7, dice)).Lay(Flute(Signal.Hz(82), 0.15, 0.7, dice), 0.2)
            .Lay(Flute(Signal.Hz(76), 0.6, 0.7, dice), Gesture).InHall(1.2, 0.5f)),
        Skill("LastFold", -20, 0.8, (tape, dice) =>
            Patter(tape, 3, 0.09, () => Swish(0.16, 900, 3600, dice)).Lay(Clang(1760, 0.4, dice), 0.2, 0.15)),
        Skill("Granted", -23, 1.6, (tape, dice) => Run(tape, Chime, 0, 0.11, [93, 88, 98, 86, 95], dice).InHall(1.2, 0.4f)),
        Skill("CuttingStrings", -24, 1, (tape, dice) => Run(tape.Lay(Rustle(0.4, dice), 0, 0.5), Lute, 0.1, 0.1, [81, 88], dice)),
        Skill("Wingbeat", -16, 1.3, (tape, dice) =>
            Patter(tape, 2, 0.25, () => Swish(0.5, 500, 140, dice), 4).Lay(Rustle(0.8, dice), 0.2, 0.4)),
        Skill("LightAsPaper", -19, 1.8, (tape, dice) =>
            Run(tape.Lay(Rustle(0.9, dice), 0, 0.6), Lute, 0, 0.08, [62, 64, 69, 74, 76, 81, 86], dice).InHall(1.2, 0.4f)),
    ];

    /// <summary>
    /// Thunderclap is layered closely around Warning: a sharp crack at 0.47 that fades to about a
    /// third in 0.07 seconds, the drum at 0.5 and the long, three times louder rumble at 0.55.
    /// </summary>
    private static ShortSound[] WildSkills =>
    [
        Skill("HealingDraught", -21, 3.2, (tape, dice) =>
            Run(Bubbles(tape.Lay(Glide(0.05, 300, 700)), 0.1, 2.8, 34, 520, dice), Harp, Warning, 1, [74, 78, 81], dice)),
        Skill("Thunderclap", -13, 2.6, (tape, dice) => tape.Lay(Rumble(0.6, dice)).Lay(Rumble(1.9, dice), 0.55, 3)
            .Lay(Signal.Noise(0.5, dice).LowPassed(7000).Shaped(time => Math.Exp(-time / 0.07)), 0.47)
                .Lay(Drum(46, 1, 1, dice), Warning)),
        Skill("HoneyBreak", -25, 0.4, (tape, _) => tape.Lay(Glide(0.09, 260, 420)).Lay(Glide(0.11, 300, 520), 0.12)),
        Skill("Shoo", -19, 0.7, (tape, dice) => tape.Lay(Drum(73, 0.3, 1, dice)).Lay(Swish(0.5, 1100, 300, dice), 0.03, 1.2)),
        Skill("DeepRoots", -19, 1.4, (tape, dice) =>
            tape.Lay(Creak(0.9, 40, 14, 190, dice), 0.1).Lay(Rumble(0.9, dice), 0.25, 1.2)),
        Skill("Shade", -25, 1, (tape, dice) => tape.Lay(Rustle(0.9, dice))),
        Skill("Taunt", -21, 0.7, (tape, dice) => Patter(tape, 3, 0.14, () => Knock(196, 0.12, dice))),
        Skill("Splinters", -25, 0.25, (tape, dice) => Crackle(tape.Lay(Knock(700, 0.04, dice)), 5, 0.1, dice)),

        // Of every crystal.
        Skill("LastStand", -13, 2, (tape, dice) => Chord(
            tape.Lay(Drum(43, 1, 1, dice), 0, 1.5).Lay(Whoosh(0.9, 300, 2400, dice), 0, 2), Bell, 0.05, 1.3, [69, 76, 81], dice)
            .InHall(1.5, 0.35f)),
    ];

    /// <summary>
    /// A new tape is made at every call, so making a sound twice does not lay it over itself. The
    /// length must hold the echo as well as the layers.
    /// </summary>
    private static ShortSound Skill(string name, double decibels, double seconds, Func<Tape, Random, Tape> make) =>
        new("Skill/" + name, "Effect", decibels, dice => make(new Tape(seconds), dice)) { Codec = Codec.SmallMp3 };

    /// <summary>
    /// The tape is the seed of the fold, so an empty list of notes gives it back unchanged. Each
    /// note is laid at half loudness, however many there are.
    /// </summary>
    private static Tape Chord(Tape tape, Instrument instrument, double at, double seconds, int[] notes, Random dice) =>
        notes.Aggregate(tape, (all, note) => all.Lay(instrument(Signal.Hz(note), seconds, 0.7, dice), at, 0.5));

    private static Tape Volleys(Tape tape, int count, double gap, double hz, Random dice)
    {
        for (int volley = 0; volley < count; volley++)
        {
            // The whoosh runs from 0.1 to 0.52 of its volley and falls in pitch, for 2600 from
            // 4160 to 1560. The arrows start at 0.44 and so strike while it dies away.
            tape.Lay(Whoosh(0.42, hz * 1.6, hz * 0.6, dice), 0.1 + volley * gap);
            for (int arrow = 0; arrow < 9; arrow++)
                tape.Lay(Knock(dice.Between(220, 520), 0.04, dice), 0.44 + volley * gap + dice.Between(0, 0.16), 0.35);
        }
        return tape;
    }

    private static Tape Bones(Tape tape, double from, double seconds, int count, Random dice)
    {
        // The power of 1.5 crowds the knocks towards the start: half of them fall in about the
        // first 35 percent of the span, and the rest thin out.
        for (int bone = 0; bone < count; bone++)
            tape.Lay(Knock(dice.Between(650, 1500), 0.03, dice), from + seconds * Math.Pow(dice.NextDouble(), 1.5), 0.45);
        return tape;
    }

    private static Tape Bubbles(Tape tape, double from, double seconds, int count, double hz, Random dice)
    {
        for (int bubble = 0; bubble < count; bubble++)
        {
            // For 900 the pitch lies between 630 and 1440, and each bubble then rises by 1.7
            // within 0.06 seconds.
            double pitch = hz * dice.Between(0.7, 1.6);
            tape.Lay(Glide(0.06, pitch, pitch * 1.7), from + seconds * dice.NextDouble(), dice.Between(0.1, 0.3));
        }
        return tape;
    }

    /// <summary>A tone that grows to its very end.</summary>
    private static float[] Swell(double seconds, double fromHz, double toHz) => Signal.Of(seconds, time =>
        Math.Sin(Math.Tau * Turns(time, seconds, fromHz, toHz))
            + 0.4 * Math.Sin(1.5 * Math.Tau * Turns(time, seconds, fromHz, toHz)))
        .Faded(seconds * 0.9, 0.02);

    /// <summary>
    /// The sine of 38 * time adds a vibrato of about six swings a second. The pattern with var
    /// matches any value; it serves to name the phase inside an expression, so the 0 is never
    /// returned.
    /// </summary>
    private static float[] Moan(double seconds, double fromHz, double toHz) => Signal.Of(seconds, time =>
        Math.Tau * Turns(time, seconds, fromHz, toHz) + 3 * Math.Sin(38 * time) is var phase
            ? Math.Sin(phase) + 0.25 * Math.Sin(2 * phase)
            : 0)
        .Faded(seconds * 0.3, seconds * 0.5);

    /// <summary>A rough throat, with the mouth opening and closing.</summary>
    private static float[] Growl(double seconds, double fromHz, double toHz, Random dice) =>
        Buzz(seconds, fromHz, toHz, dice).Plus(Signal.Noise(seconds, dice), 0.8)
            .Shaped(time => 1 + 0.6 * Math.Sin(Math.Tau * 27 * time))
            .BandPassed(time => 260 + 520 * Math.Sin(Math.PI * time / seconds), 1.4).Faded(0.1, seconds * 0.5);

    /// <summary>
    /// The two sines keep the factor between 1 and 5, so the rumble heaves unevenly without falling
    /// silent before its fade.
    /// </summary>
    private static float[] Rumble(double seconds, Random dice) =>
        Signal.Noise(seconds, dice).LowPassed(190).Shaped(time => 3 + Math.Sin(23 * time) + Math.Sin(9 * time))
            .Faded(seconds * 0.3, seconds * 0.6);

    private static float[] Blaze(double seconds, Random dice) =>
        Signal.Sweep(seconds, 900, 220, 0.7, dice).Shaped(time => 1.6 + 0.5 * Math.Sin(70 * time)).Faded(0.04, seconds * 0.8);

    /// <summary>Wood that sticks and slips so many times a second.</summary>
    private static float[] Creak(double seconds, double fromRate, double toRate, double hz, Random dice)
    {
        // The extra 0.1 leaves room for the last knock, which can start just before the end and
        // lasts 0.03.
        var wood = Signal.Of(seconds + 0.1, _ => 0);
        // The step is the inverse of the current rate: from 26 to 60 a second it shrinks from
        // 0.038 to about 0.017. Both rates must be above zero for the loop to advance properly.
        // The sine makes the knocks loudest halfway. Plus adds into wood itself, so its result can
        // be dropped.
        for (double time = 0; time < seconds; time += 1 / double.Lerp(fromRate, toRate, time / seconds))
            wood.Plus(Knock(hz * dice.Between(0.95, 1.05), 0.03, dice), Math.Sin(Math.PI * time / seconds), time);
        return wood;
    }
}
