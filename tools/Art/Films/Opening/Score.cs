/*
 * Composes the soundtrack by laying synthesised notes, drums and swept air on one tape at the
 * times in Cues. Record runs the parts in film order, then puts hall and level on the finished
 * mix. Chord, Run and Roll turn notes and times into sounds on the tape. The parts share the
 * seeded dice, so adding or moving a call that draws on them alters the random part of later
 * sounds.
 */
using Arvenhold.Art.Synthesis;
using static Arvenhold.Art.Films.Opening.Cues;
using static Arvenhold.Art.Synthesis.Instruments;

namespace Arvenhold.Art.Films.Opening;

/// <summary>The film's sound: a match and a harp, a march with a chord for each champion, and D major for the logo.</summary>
public sealed class Score
{
    /// <summary>MIDI notes: each champion's bass, the third of its chord, and the two notes of its call.</summary>
    private static readonly (int Bass, int Third, int Call, int Answer, Instrument Voice)[] March =
    [
        (38, 3, 57, 62, Horn), (41, 4, 60, 65, Harp), (43, 3, 62, 67, Bell), (46, 4, 65, 70, Flute), (45, 4, 64, 69, Lute),
    ];

    private readonly Tape _tape = new(End);
    private readonly Random _dice = new(38);

    private Score()
    {
    }

    public static Tape Record()
    {
        var score = new Score();
        score.LightTheLantern();
        for (int turn = 0; turn < Champions; turn++)
            score.Muster(turn);
        score.RaiseTheLogo();
        return score._tape.InHall(decaySeconds: 2, wet: .45f).Levelled(decibels: -20, stretchSeconds: 1);
    }

    private void LightTheLantern()
    {
        _tape.Lay(Air(.16, 5200, 2400).Faded(.01, .12), Spark - .04, .7, -.2).Lay(Tap(3000, .006, _dice), Spark, .4, -.2);
        _tape.Lay(Air(.8, 700, 160).Faded(.12, .6), Flame, 1.3, -.2);
        Chord(SoftStrings, Flame, FirstChampion - Flame - .4, .5, 38, 50, 57);
        // Six notes, .3 seconds apart from 1.2, so the last one's time is up at 3, when the first
        // champion comes.
        Run(Harp, FirstChampion - 3 * Beat, Beat / 2, .55, 62, 69, 74, 76, 77, 81);
        Roll(FirstChampion - Beat, FirstChampion, .4);
    }

    private void Muster(int turn)
    {
        var (bass, third, call, answer, voice) = March[turn];
        double at = FirstChampion + turn * Turn, force = .62 + .06 * turn;
        // Root, third and fifth, the upper two raised by an octave: for turn 0, bass 38 and third
        // 3 give 38, 53 and 57.
        Chord(Violas, at, Turn, force * .6, bass, bass + 12 + third, bass + 19);
        // Eight steps of .15 seconds fill the turn's 1.2 exactly.
        Run(Spiccato, at, Beat / 4, force * .7, [.. ((int[])[12, 12, 19, 12, 24, 12, 19, 12]).Select(step => bass + step)]);
        Chord(Horn, at, Beat - .06, force, call);
        // The answer, the champion's own voice an octave above it and the deep drum below fall
        // together on the second beat, the strike.
        Chord(Horn, at + Beat, Beat - .04, force + .1, answer);
        Chord(voice, at + Beat, Beat, force, answer + 12);

        _tape.Lay(Drum(73, .6, force * .7, _dice), at).Lay(Drum(150, .2, force * .4, _dice), at + Beat * .75, 1, -.4);
        _tape.Lay(Air(.25, 500, 2600).Faded(.2, .05), at + Beat - .22, .5, turn % 2 == 0 ? -.5 : .5);
        _tape.Lay(Drum(55, .9, force, _dice), at + Beat);
    }

    private void RaiseTheLogo()
    {
        // The bass climbs by whole tones, 46 and then 48, to reach 50 at the logo.
        Chord(Horn, Table, Beat - .04, .7, 46, 58, 65, 70);
        Chord(Horn, Table + Beat, Beat - .04, .8, 48, 60, 67, 72);
        Roll(Table, Logo, .7);
        Run(Harp, Logo - Beat, Beat / 8, .6, 60, 64, 67, 72, 76, 79, 84, 88);
        _tape.Lay(Air(.9, 900, 6000).Faded(.85, .05), Logo - .9, .4);

        _tape.Lay(Drum(49, 1.8, 1, _dice), Logo, 1.4).Lay(Air(2, 6000, 3500).Shaped(time => Math.Exp(-time / .45)), Logo, .4);
        Chord(Horn, Logo, 1.3, .9, 50, 57, 66, 69, 74);
        Chord(SoftStrings, Logo - .1, 1.6, .7, 38, 50, 62, 66, 81);
        foreach (var (index, note) in ((int[])[86, 90, 93, 98]).Index())
            _tape.Lay(Bell(Signal.Hz(note), 1.8, .4, _dice), Logo + index * Beat / 4, .6, index * .3 - .45);
    }

    private void Chord(Instrument instrument, double at, double seconds, double force, params int[] notes)
    {
        foreach (var (index, note) in notes.Index())
        {
            // Dividing by the root of the count keeps a chord's power about the same however many
            // notes it has: four get .5 each. The last argument spreads them evenly about the
            // middle, for four from -.3 to .3.
            _tape.Lay(instrument(Signal.Hz(note), seconds, force, _dice), at, 1 / Math.Sqrt(notes.Length),
                .2 * (index - (notes.Length - 1) / 2.0));
        }
    }

    /// <summary>
    /// The gap is both the spacing and the length asked of each note, so they follow on without
    /// rests.
    /// </summary>
    private void Run(Instrument instrument, double at, double gap, double force, params int[] notes)
    {
        foreach (var (index, note) in notes.Index())
            _tape.Lay(instrument(Signal.Hz(note), gap, force, _dice), at + index * gap, .7, .3);
    }

    /// <summary>A drum roll that swells up to the moment at which it ends.</summary>
    private void Roll(double from, double to, double force)
    {
        // Stopping .01 short keeps rounding from adding a stroke at the end itself; from 2.4 to 3
        // there are 8 strokes, .075 apart.
        for (double at = from; at < to - .01; at += Beat / 8)
            _tape.Lay(Drum(98, .25, force * (.2 + .6 * Share(at, from, to)), _dice), at, .7, -.2);
    }

    private float[] Air(double seconds, double fromHz, double toHz) => Signal.Sweep(seconds, fromHz, toHz, 1.2, _dice);
}
