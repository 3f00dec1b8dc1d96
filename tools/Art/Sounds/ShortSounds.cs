/*
 * Holds the main table of short sounds and the building blocks its recipes share. An entry's Make
 * takes dice, starts a Tape, lays samples on it at chosen times and gains, and often ends with
 * InHall so that the room covers all the layers. Knock, Clang, Whoosh and Rustle return raw
 * samples; HornCall and Run place notes on a tape and return it for more. The layers draw from one
 * Random in the order they are written, so adding, removing or moving a draw changes the ones
 * after it.
 */
using Arvenhold.Art.Synthesis;
using static Arvenhold.Art.Synthesis.Instruments;

namespace Arvenhold.Art.Sounds;

/// <param name="Path">Below the sound folder, without an ending.</param>
/// <param name="Group">The mixer group that plays it.</param>
/// <param name="Decibels">The level of its loudest twentieth of a second.</param>
/// <param name="Make">Gets dice of its own.</param>
public sealed record ShortSound(string Path, string Group, double Decibels, Func<Random, Tape> Make)
{
    /// <summary>
    /// Flac unless an entry sets it in an initializer, as rank_up and rank_down do with Mp3.
    /// </summary>
    public Codec Codec { get; init; } = Codec.Flac;
}

/// <summary>The short sounds. Those with a pitch keep to D, E and A, which sit well with all of the music.</summary>
public static partial class ShortSounds
{
    /// <summary>
    /// Each read builds a new array, with the entries of ArrivalsAndFalls and Skills spread in at
    /// the end; no sound is made until a Make runs. "Skill/80" and "Unit/spell" share the Spell
    /// recipe but differ in level. The chirp in ui_wish gives its phase in radians, not turns, so
    /// it climbs from about 350 Hz to 1340 Hz over its 0.12 s.
    /// </summary>
    public static ShortSound[] All =>
    [
        new("UI/ui_button_comclick", "UI", -22, dice =>
            new Tape(0.14).Lay(Knock(590, 0.07, dice)).Lay(Knock(880, 0.04, dice), 0.022, 0.35)),
        new("UI/ui_pageturn", "UI", -25, dice => new Tape(0.45).Lay(Rustle(0.34, dice)).Lay(Knock(190, 0.06, dice), 0.28, 0.06)),
        new("UI/ui_cardturn", "UI", -23, dice => CardTurn(0.35, dice)),
        new("UI/ui_purple_cardturn", "UI", -19, dice =>
            Run(CardTurn(1.6, dice), Bell, 0.12, 0.08, [74, 81, 86], dice).InHall(1.3, 0.4f)),
        new("UI/ui_orange_cardturn", "UI", -17, dice =>
            Fanfare(Run(CardTurn(2.2, dice), Bell, 0.12, 0.07, [74, 76, 81, 86, 88], dice), dice)),
        new("UI/ui_changecard", "UI", -21, dice =>
            Run(new Tape(1.5).Lay(Whoosh(0.6, 400, 2400, dice), 0, 0.7), Harp, 0.5, 0.05, [69, 74, 81], dice).InHall(1, 0.3f)),
        new("UI/ui_boxland", "UI", -20, dice => new Tape(0.7).Lay(Drum(82, 0.35, 0.9, dice), 0.2).Lay(Knock(150, 0.14, dice), 0.2)
            .Lay(Clang(690, 0.16, dice), 0.22, 0.2)),
        new("UI/ui_wish", "UI", -20, dice => Run(
            new Tape(2.6).Lay(Clang(2350, 0.4, dice), 0, 0.5).Lay(Signal.Of(0.12, time => Math.Sin(time * (2200 + time * 26000)))
                .Faded(0.004, 0.1), 0.55, 0.5).Lay(Whoosh(1, 500, 2600, dice), 0.6, 0.4),
            Harp, 0.75, 0.11, [62, 69, 74, 76, 81, 86], dice).InHall(1.5, 0.45f)),
        new("UI/ui_boxopenbegin", "UI", -19, Unlatching),
        new("UI/ui_boxopen", "UI", -18, dice =>
            Run(new Tape(1.7).Lay(Knock(170, 0.14, dice), 0, 0.7), Harp, 0.04, 0.045, [62, 69, 74, 76, 81], dice)
                .Lay(Bell(Signal.Hz(86), 1.2, 0.45, dice), 0.27).InHall(1.3, 0.35f)),
        new("UI/match_found", "UI", -17, dice => new Tape(1.4).Lay(Drum(73, 0.6, 1, dice)).Lay(Tap(2400, 0.02, dice), 0, 0.6)
            .Lay(Bell(Signal.Hz(81), 1, 0.5, dice), 0.01).InHall(1.1, 0.3f)),
        new("UI/battle_begin", "UI", -16, dice =>
            HornCall(new Tape(2.6).Lay(Drum(73, 0.7, 1, dice)).Lay(Drum(73, 0.7, 1, dice), 0.44),
                [(50, 0.2), (57, 0.2), (62, 1)], dice)
                .InHall(1.7, 0.45f)),
        new("UI/HawnSound", "UI", -18, dice => HornCall(new Tape(2.2), [(57, 0.22), (62, 0.9)], dice).InHall(1.6, 0.5f)),
        new("UI/hand_lift", "UI", -27, dice => new Tape(0.2).Lay(Rustle(0.12, dice))),
        new("UI/hand_play", "UI", -19, dice =>
            new Tape(0.4).Lay(Knock(170, 0.12, dice)).Lay(Tap(1700, 0.01, dice), 0, 0.6).Lay(Drum(110, 0.25, 0.6, dice), 0, 0.6)),
        new("UI/hand_refuse", "UI", -21, dice => new Tape(0.35).Lay(Knock(220, 0.09, dice)).Lay(Knock(165, 0.14, dice), 0.1)),
        new("UI/hand_burn", "UI", -21, dice => new Tape(1).Lay(Rustle(0.8, dice)).Lay(Whoosh(0.7, 900, 200, dice), 0, 1.4)),
        new("UI/hand_fuse", "UI", -27, dice => new Tape(3.5).Lay(Rustle(3.4, dice)).Lay(Whoosh(1, 2600, 700, dice), 2.45)),
        new("UI/hand_gain", "UI", -24, dice => Run(new Tape(0.9), Bell, 0, 0.06, [88, 93], dice).InHall(0.6, 0.2f)),
        new("UI/trophy_count", "UI", -23, dice =>
            Run(new Tape(1.6), Harp, 0, 0.13, [69, 74, 76, 81, 86, 88, 93], dice).InHall(0.8, 0.25f)),
        new("UI/rank_up", "UI", -16, dice => HornCall(Run(new Tape(2.6), Bell, 0.6, 0.07, [81, 86, 88, 93], dice),
            [(57, 0.18), (62, 0.18), (64, 0.18), (69, 0.9)], dice).InHall(1.5, 0.4f)) { Codec = Codec.Mp3 },
        new("UI/rank_down", "UI", -20, dice => HornCall(new Tape(2).Lay(Drum(62, 0.7, 1, dice), 0.4), [(57, 0.4), (50, 0.8)], dice)
            .InHall(1.3, 0.4f)) { Codec = Codec.Mp3 },
        new("UI/chest_drop", "UI", -20, dice => new Tape(1.1).Lay(Knock(150, 0.16, dice), 0.36).Lay(Clang(700, 0.15, dice), 0.36, 0.15)
            .Lay(Knock(170, 0.1, dice), 0.73, 0.5).Lay(Knock(190, 0.07, dice), 0.91, 0.25)),
        new("UI/chest_ready", "UI", -21, dice =>
            Run(new Tape(1.2).Lay(Tap(1900, 0.02, dice)), Bell, 0.08, 0.11, [81, 86], dice).InHall(0.9, 0.3f)),
        new("UI/result_win", "UI", -15, Triumph),
        new("UI/result_lose", "UI", -19, Lament),
        new("Guide/herald", "Voice", -15, dice =>
            HornCall(new Tape(3.4), [(62, 0.3), (62, 0.15), (69, 0.45), (67, 0.22), (64, 0.22), (69, 1)], dice)
                .InHall(1.2, 0.3f)),
        new("Skill/80", "Effect", -19, Spell),
        new("Unit/born", "Effect", -18, dice =>
            new Tape(0.8).Lay(Whoosh(0.22, 1800, 400, dice), 0, 0.6).Lay(Drum(82, 0.5, 0.9, dice), 0.16)
                .Lay(Clang(1150, 0.2, dice), 0.18, 0.12)),
        new("Unit/sword", "Effect", -19, dice =>
            new Tape(0.55).Lay(Whoosh(0.13, 700, 2400, dice), 0, 0.6).Lay(Clang(880, 0.42, dice), 0.1)),
        new("Unit/bow", "Effect", -21, dice => new Tape(0.45).Lay(Lute(110, 0.05, 1, dice).Shaped(time => Math.Exp(-time / 0.05)))
            .Lay(Whoosh(0.3, 3000, 1300, dice), 0.02, 0.35)),
        new("Unit/hit", "Effect", -25, dice => new Tape(0.3).Lay(Drum(125, 0.22, 1, dice)).Lay(Tap(1300, 0.02, dice), 0, 0.7)),
        new("Unit/spell", "Effect", -20, Spell),
        new("Unit/blast", "Effect", -15, dice => new Tape(1.4).Lay(Drum(52, 1.1, 1, dice))
            .Lay(Signal.Noise(1.2, dice).BandPassed(time => 120 + 900 * Math.Exp(-time / 0.1), 0.6)
                .Shaped(time => Math.Exp(-time / 0.25)), 0, 2.5)),
        new("Unit/dead", "Effect", -21, dice => new Tape(0.7).Lay(Drum(98, 0.25, 0.8, dice)).Lay(Drum(73, 0.35, 0.7, dice), 0.15)
            .Lay(Clang(640, 0.2, dice), 0.17, 0.6).Lay(Clang(790, 0.15, dice), 0.29, 0.3)),
        .. ArrivalsAndFalls,
        .. Skills,
    ];

    /// <summary>
    /// Three partials off the harmonic series, the higher ones weaker and shorter, sound like wood
    /// rather than a note. The samples run 1.3 times the longest partial to leave room for its end.
    /// The tap that gives the attack follows the pitch up to a cap: 150 Hz gets 750, while 590
    /// would get 2950 and is held at 2600.
    /// </summary>
    private static float[] Knock(double hz, double seconds, Random dice) => Signal.Ringing(seconds * 1.3,
        new Mode(hz, 0.5, seconds), new Mode(hz * 1.83, 0.25, seconds * 0.6), new Mode(hz * 3.1, 0.12, seconds * 0.35))
        .Plus(Tap(Math.Min(2600, hz * 5), 0.002, dice), 0.5).Faded(0.0004, 0.01);

    /// <summary>
    /// Seven uneven ratios make the ring metallic. Dividing by the root of the ratio makes high
    /// partials both quieter and shorter: at 5.4 the strength is 0.086 instead of 0.2 and the ring
    /// lasts 0.43 of the length, so the sound darkens as it fades.
    /// </summary>
    private static float[] Clang(double hz, double seconds, Random dice) => Signal.Ringing(seconds,
        from ratio in (double[])[1, 1.48, 2.09, 2.76, 3.41, 4.37, 5.4]
        select new Mode(hz * ratio, 0.2 / Math.Sqrt(ratio), seconds / Math.Sqrt(ratio)))
        .Plus(Tap(2800, 0.006, dice), 0.8).Faded(0.0004, 0.03);

    /// <summary>
    /// The fades fill the whole length, so the air peaks at 60% of it with no level stretch. A hit
    /// meant to land on the swell needs that offset: 0.35 s of air laid at 0 peaks at 0.21.
    /// </summary>
    private static float[] Whoosh(double seconds, double fromHz, double toHz, Random dice) =>
        Signal.Sweep(seconds, fromHz, toHz, 1.8, dice).LowPassed(5000).Faded(seconds * 0.6, seconds * 0.4);

    /// <summary>Paper: moving air, and many tiny creases.</summary>
    private static float[] Rustle(double seconds, Random dice)
    {
        var paper = Whoosh(seconds, 900, 2800, dice);
        // The count rounds up, because the loop compares a whole number with a fraction: 0.34 s
        // gives 23.8 and so 24 creases. Plus changes the samples in place, which is why its result
        // can be dropped here.
        for (int crease = 0; crease < seconds * 70; crease++)
            paper.Plus(Tap(1800 + 2200 * dice.NextDouble(), 0.002, dice), 0.3 * dice.NextDouble(), seconds * dice.NextDouble());
        // Filter and fades come after the creases are added, so they soften those too, including
        // any that fall at the very start or end.
        return paper.LowPassed(6500).Faded(0.03, 0.05);
    }

    /// <summary>
    /// The length sizes the tape and nothing else; the turn itself is over in under 0.2 s. Callers
    /// that lay bells on top ask for 1.6 or 2.2 s, and add the hall afterwards.
    /// </summary>
    private static Tape CardTurn(double seconds, Random dice) =>
        new Tape(seconds).Lay(Rustle(0.13, dice)).Lay(Knock(260, 0.05, dice), 0.11, 0.4).Lay(Tap(2000, 0.006, dice), 0.11, 0.5);

    /// <summary>Its chord falls with the crest, 1.2 s after the result has opened.</summary>
    private static Tape Triumph(Random dice)
    {
        // The five notes before the last add up to 1.2 s, so the long one starts together with the
        // chord below. Changing one of their lengths means moving the chord, drum and bells as
        // well.
        var tape = HornCall(new Tape(4.6), [(57, 0.2), (57, 0.2), (57, 0.2), (62, 0.3), (69, 0.3), (74, 1.8)], dice);
        // The 66 stands four semitones above 62 and makes the chord major. Violas double each horn
        // an octave up.
        foreach (int note in (int[])[50, 57, 62, 66, 69])
            tape.Lay(Horn(Signal.Hz(note), 1.8, 0.7, dice), 1.2, 0.45).Lay(Violas(Signal.Hz(note + 12), 2, 0.7, dice), 1.2, 0.3);
        return Run(tape.Lay(Drum(73, 1.2, 1, dice), 1.2), Bell, 1.25, 0.07, [74, 78, 81, 86, 90], dice).InHall(1.8, 0.4f);
    }

    private static Tape Lament(Random dice)
    {
        // Three notes of 0.4 s bring the last one in at 1.2 s, where the strings and the drum
        // enter.
        var tape = HornCall(new Tape(4.6), [(57, 0.4), (55, 0.4), (53, 0.4), (50, 1.7)], dice);
        // Here 53 lies three semitones above the call's closing 50, which makes the chord minor.
        foreach (int note in (int[])[38, 45, 53, 57])
            tape.Lay(SoftStrings(Signal.Hz(note), 2, 0.6, dice), 1.2, 0.6);
        return tape.Lay(Drum(55, 1.4, 0.9, dice), 1.2).InHall(2, 0.45f);
    }

    /// <summary>
    /// A latch, a creaking hinge, then air and harp. The creak's gap shrinks by 7% a step from
    /// 0.034 s until it meets the floor of 0.011 at the sixteenth step, about 0.5 s in; the floor
    /// keeps the knocks from piling up without end. Their gain follows half a sine that peaks near
    /// 0.445 s and stays positive over the loop's range.
    /// </summary>
    private static Tape Unlatching(Random dice)
    {
        var tape = new Tape(1.7).Lay(Clang(760, 0.12, dice), 0, 0.6).Lay(Knock(150, 0.16, dice), 0.09);

        // A hinge creaks by sticking and slipping, ever faster.
        for (double time = 0.2, gap = 0.034; time < 0.7; time += gap = Math.Max(0.011, gap * 0.93))
            tape.Lay(Knock(330 + 260 * time, 0.025, dice), time, 0.2 * Math.Sin(Math.PI * (time - 0.17) / 0.55));
        // The air peaks at 0.71 s, just as the creak stops, and the harp starts slightly before
        // that to bridge the two.
        return Run(tape.Lay(Whoosh(0.6, 300, 1900, dice), 0.35, 0.5), Harp, 0.62, 0.06, [57, 62, 69], dice).InHall(1, 0.3f);
    }

    private static Tape Spell(Random dice) =>
        Run(new Tape(1.2).Lay(Whoosh(0.35, 350, 2200, dice), 0, 1.2), Bell, 0.16, 0.04, [81, 76, 86], dice).InHall(0.9, 0.5f);

    /// <summary>
    /// Adds a held horn chord and a drum around the first bell, which the caller has laid at 0.12
    /// s. It applies the hall itself, so it must be handed a dry tape and be the last step.
    /// </summary>
    private static Tape Fanfare(Tape tape, Random dice)
    {
        foreach (int note in (int[])[50, 57, 62, 69])
            tape.Lay(Horn(Signal.Hz(note), 0.8, 0.7, dice), 0.14, 0.5);
        return tape.Lay(Drum(73, 0.8, 0.8, dice), 0.12, 0.7).InHall(1.5, 0.4f);
    }

    /// <summary>
    /// Plays a melody from the start of the tape, each note beginning where the one before ends its
    /// slot. Other layers are timed by adding up the slots: in rank_down the second note and the
    /// drum both fall at 0.4 s.
    /// </summary>
    private static Tape HornCall(Tape tape, (int Note, double Seconds)[] call, Random dice)
    {
        double at = 0;
        foreach (var (note, seconds) in call)
        {
            // The horn stops 0.04 s before its slot ends, so a repeated note is heard as two. A
            // slot must therefore be longer than that; the herald's shortest, 0.15 s, sounds for
            // 0.11.
            tape.Lay(Horn(Signal.Hz(note), seconds - 0.04, 0.9, dice), at);
            at += seconds;
        }
        return tape;
    }

    /// <summary>
    /// Strikes notes in the order given, at an even gap. Each is asked to last 1 s, far beyond the
    /// gaps used here, so they ring into one another as a chord.
    /// </summary>
    private static Tape Run(Tape tape, Instrument instrument, double at, double gap, int[] notes, Random dice)
    {
        // The last argument moves from -0.3 upwards with each note and stops short of 0.3: three
        // notes get -0.3, -0.1 and 0.1. An empty list skips the loop, so its length is never
        // divided by.
        foreach (var (index, note) in notes.Index())
            tape.Lay(instrument(Signal.Hz(note), 1, 0.55, dice), at + index * gap, 0.7, 0.6 * index / notes.Length - 0.3);
        return tape;
    }
}
