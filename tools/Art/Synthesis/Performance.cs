/*
 * Turns a piece into a tape by walking its form once: the introduction, each section's
 * accompaniment and tune, then the last chord. Accompaniment and tune are worked out in scale
 * steps and in eighths counted from the start of the piece; Play and PlayBeat turn these into
 * pitch and seconds, sound the instrument and lay the result on the tape. SecondsAt alone sets the
 * tempo, so everything slows together. All players draw from one set of dice, so adding or
 * reordering a draw changes the notes that follow it.
 */
namespace Arvenhold.Art.Synthesis;

/// <summary>
/// Arranges a piece and plays it as people would: phrases swell, nobody is exactly on time, and the end slows down.
/// </summary>
public sealed class Performance
{
    /// <summary>
    /// Scale steps above the chord's root, picked by the digits 0 to 5 of the piece's figure. The
    /// first three are the triad that PlayChord uses.
    /// </summary>
    private static readonly int[] ChordSteps = [0, 2, 4, 7, 9, 11];

    private readonly Piece _piece;
    private readonly Random _dice;
    private readonly Tape _tape;
    private readonly int _bar;
    /// <summary>
    /// The eighth on which the last chord falls; the slowing is measured back from it.
    /// </summary>
    private readonly int _end;

    private Performance(Piece piece)
    {
        (_piece, _bar, _dice) = (piece, piece.EighthsPerBar, Dice.For(piece.Name));
        // SecondsAt reads the piece, the bar and the end, so all three must be set before the
        // tape's length is worked out.
        _end = _bar * (piece.IntroBars + piece.Form.Sum(section => section.Theme.Roots.Length));
        _tape = new Tape(SecondsAt(_end) + piece.SecondsOfLastChord);
    }

    public static Tape Of(Piece piece) => new Performance(piece).PlayThrough();

    /// <summary>Keeps the bass within a fourth of the tonic.</summary>
    private static int Near(int step) => (step + 3) % 7 - 3;

    /// <summary>Long notes give up their last eighth to a note that leads on to the next; the longest get a turn.</summary>
    private static IEnumerable<Note> Divided(List<Note> tune)
    {
        // The last note is paired with itself, which the test below recognises and passes on
        // whole. The tune must hold at least one note.
        foreach (var (note, next) in tune.Zip(tune.Skip(1).Append(tune[^1])))
        {
            int leap = next.Step - note.Step;
            double last = note.Start + note.Length - 1;
            if (note.Length < 2 || note == next || note.Length == 2 && Math.Abs(leap) < 2)
            {
                yield return note;
                continue;
            }

            yield return note with { Length = note.Length - 1 };
            if (Math.Abs(leap) >= 2)
            {
                // The added note is the target's neighbour on the side the tune comes from: from
                // step 0 up to 3, it is step 2.
                yield return new Note(next.Step - Math.Sign(leap), last, 1);
                continue;
            }
            // A turn touches the neighbour away from the next note, then comes back: 4 going to 5
            // ends 3, 4. A repeated note turns through the step above.
            yield return new Note(note.Step + (leap > 0 ? -1 : 1), last, 0.5);
            yield return new Note(note.Step, last + 0.5, 0.5);
        }
    }

    private Tape PlayThrough()
    {
        // The introduction stays on the tonic with the first section's players, growing by 0.1 a
        // bar from 0.6.
        for (int bar = 0; bar < _piece.IntroBars; bar++)
            Accompany(_piece.Form[0].With, 0, bar * _bar, 0.6 + 0.1 * bar, endsPhrase: bar == _piece.IntroBars - 1);

        int start = _piece.IntroBars * _bar;
        foreach (var section in _piece.Form)
        {
            int[] roots = section.Theme.Roots;
            for (int bar = 0; bar < roots.Length; bar++)
                Accompany(section.With, roots[bar], start + bar * _bar, ForceAt(section, bar * _bar), bar == roots.Length - 1);
            if (section.Lead != null)
                PlayTune(section, section.Lead, start);
            start += roots.Length * _bar;
        }
        PlayLastChord(_piece.Form[^1].With);
        return _tape;
    }

    private void PlayTune(Section section, Player lead, int start)
    {
        var tune = section.Theme.Notes(_bar);
        foreach (var note in section.With.HasFlag(With.Divisions) ? Divided(tune) : tune)
        {
            // Wind players breathe where a phrase of four bars ends.
            double breath = (note.Start + note.Length) % (4 * _bar) == 0 ? 0.5 : 0, stress = note.Start % _bar == 0 ? 1.08 : 0.96;
            // The floor of half an eighth keeps a short note audible when the breath would use it
            // up.
            Play(lead, note.Step + 7 * lead.Octave, start + note.Start, Math.Max(0.5, note.Length - breath),
                stress * ForceAt(section, note.Start));
        }
        if (!section.With.HasFlag(With.SecondVoice))
            return;

        var second = Player.Violas with { Pan = -lead.Pan * 2, Gain = 0.5 };
        foreach (var (bar, root) in section.Theme.Roots.Index())
        {
            // Takes the last note begun by the barline, so the tune must have a note at its very
            // start. It is the undivided tune, without the lead's octave.
            int above = tune.Last(note => note.Start <= bar * _bar).Step;
            // Tries two to five steps below the tune and takes the first chord note. Chord notes
            // are at most three steps apart, so one is always found. With the tune on 3 over root
            // 0, step 1 fails and step 0 is taken. Adding 21 keeps the remainder from going
            // negative.
            int step = Enumerable.Range(2, 4).Select(below => above - below).First(step => (step - root + 21) % 7 is 0 or 2 or 4);
            Play(second, step, start + bar * _bar, _bar, ForceAt(section, bar * _bar));
        }
    }

    private void Accompany(With with, int root, int start, double force, bool endsPhrase)
    {
        if (with.HasFlag(With.Harp))
            PlayFigure(Player.Harp with { Gain = 0.42 }, root, start, force, ring: 2);
        if (with.HasFlag(With.Lute))
            PlayFigure(Player.Lute with { Gain = 0.55, Pan = -0.3 }, root, start, force, ring: 1.6);
        if (with.HasFlag(With.Ostinato))
            PlayFigure(new Player(Instruments.Spiccato, 0.35, 0.8), root, start, force, ring: 0.9);
        // These strings swell slowly, so they start 0.4 of an eighth before the bar.
        if (with.HasFlag(With.Strings))
            PlayChord(new Player(Instruments.SoftStrings, 0, 0.27), root, start - 0.4, _bar, force);
        if (with.HasFlag(With.HornChords))
            PlayChord(Player.Horn with { Gain = 0.42 }, root, start, _bar - 1, force * 0.75);
        if (with.HasFlag(With.FrameDrum))
            PlayBeat(_piece.Beat, -14, 0.55, start, force * 0.8);
        // The fill replaces the last six sixteenths of a phrase's closing bar, so the beat needs
        // at least six signs and keeps its length.
        if (with.HasFlag(With.WarDrums))
            PlayBeat(endsPhrase ? _piece.Beat[..^6] + "tTtTdd" : _piece.Beat, -17, 0.95, start, force);
    }

    private void PlayFigure(Player player, int root, int start, double force, double ring)
    {
        for (int eighth = 0; eighth < _bar; eighth++)
        {
            // The beat has two signs to an eighth. Its large strokes accent the figure even when
            // no drum plays.
            double stress = eighth == 0 ? 1.1 : _piece.Beat[2 * eighth] is 'D' or 'd' ? 0.95 : 0.78;
            int step = Near(root) - 14 + ChordSteps[_piece.Figure[eighth] - '0'];

            // Strings are damped before the harmony changes.
            Play(player, step, start + eighth, Math.Min(ring, _bar - eighth - 0.4), force * stress);
        }
    }

    // Every chord is folded into the same octave, so that each voice moves by a step or stays.
    private void PlayChord(Player player, int root, double start, double length, double force)
    {
        // Root 3 gives 3, 5 and 7, folded to -4, -2 and -7. All voices stay within -7 to -1, above
        // the bass.
        foreach (int voice in ChordSteps[..3])
            Play(player with { Pan = 0.3 * (voice - 2) }, (root + voice) % 7 - 7, start, length, force);
        Play(player with { Pan = 0.1 }, Near(root) - 14, start, length, force);
    }

    private void PlayBeat(string beat, int step, double gain, int start, double force)
    {
        foreach (var (sixteenth, sign) in beat.Index().Where(stroke => stroke.Item != '.'))
        {
            bool isSmall = sign is 't' or 'T';
            double strength = force * (char.IsUpper(sign) ? 1 : 0.6) * Waver(0.1);
            var stroke = Instruments.Drum(_piece.HzOf(isSmall ? -7 : step) * Waver(0.01), isSmall ? 0.22 : 0.8, strength, _dice);
            // Dividing by 2.0 keeps the half eighths; whole-number division would put two
            // sixteenths on one spot.
            _tape.Lay(stroke, SecondsAt(start + sixteenth / 2.0) + 0.006 * _dice.NextDouble(), isSmall ? 0.7 * gain : gain,
                isSmall ? -0.4 : 0.05);
        }
    }

    private void PlayLastChord(With with)
    {
        // Turns two seconds into eighths at the slowed tempo, since players take lengths in
        // eighths.
        double length = 2 / SecondsOfEighthAtEnd();
        PlayChord(new Player(Instruments.SoftStrings, 0, 0.3), 0, _end - 0.3, length, 0.7);
        if (with.HasFlag(With.WarDrums))
        {
            PlayChord(Player.Horn with { Gain = 0.55 }, 0, _end, length * 0.8, 0.8);
            PlayBeat("D", -17, 1.1, _end, 0.9);
            return;
        }
        foreach (var (index, step) in ((int[])[-14, -10, -7, -5, -3, 0]).Index())
            Play(Player.Harp with { Gain = 0.5 }, step, _end + 0.18 * index, length, 0.65);
    }

    private void Play(Player player, int step, double start, double length, double force)
    {
        // Taking the difference of two times stretches notes that fall in the slowing. The lag
        // added below is at most 12 milliseconds, and never early.
        double at = SecondsAt(start), seconds = SecondsAt(start + length) - at;
        var note = player.Instrument(_piece.HzOf(step), seconds, Math.Min(1, force * Waver(0.06)), _dice);
        _tape.Lay(note, at + 0.012 * _dice.NextDouble(), player.Gain, player.Pan);
    }

    /// <summary>
    /// The eighth counts from the section's start. Force swells from 0.92 to 1.06 of the section's
    /// own at the middle of each four bars, then sinks back.
    /// </summary>
    private double ForceAt(Section section, double eighth) =>
        section.Force * (0.92 + 0.14 * Math.Sin(Math.PI * (eighth / (4 * _bar) % 1)));

    private double SecondsOfEighthAtEnd() => SecondsAt(_end + 1) - SecondsAt(_end);

    // The last two bars slow down evenly, by a quarter in all.
    private double SecondsAt(double eighth)
    {
        // Zero until two bars before the end. With bars of 8, the last 16 eighths take the time of
        // 18, and the tempo goes on slowing under the last chord.
        double slowing = Math.Max(0, eighth - (_end - 2 * _bar));
        return 0.05 + _piece.Eighth * (eighth + 0.25 * slowing * slowing / (4 * _bar));
    }

    private double Waver(double by) => 1 + by * _dice.Between(-1, 1);
}
