namespace Arvenhold.Art.Synthesis;

/// <summary>A note by its step in the scale (0 is the tonic, 7 its octave), with start and length in eighths.</summary>
public readonly record struct Note(int Step, double Start, double Length);

/// <param name="Chords">One degree a bar; the chord is the scale's own triad on it.</param>
/// <param name="Tune">
/// Degrees with their length in eighths, such as "5:3 4 1':2 | 7,:4 r:2": ' is an octave up, a comma one down, r a rest.
/// </param>
public sealed record Theme(string Chords, string Tune)
{
    public int[] Roots { get; } = [.. Chords.Split(' ').Select(degree => int.Parse(degree) - 1)];

    public List<Note> Notes(int eighthsPerBar)
    {
        List<Note> notes = [];
        int time = 0;
        foreach (var (index, bar) in Tune.Split('|').Index())
        {
            foreach (string[] token in bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(token => token.Split(':')))
            {
                int length = token.Length > 1 ? int.Parse(token[1]) : 1;
                if (token[0] != "r")
                    notes.Add(new Note(token[0][0] - '1' + 7 * (token[0].Count('\'') - token[0].Count(',')), time, length));
                time += length;
            }
            if (time != (index + 1) * eighthsPerBar)
                throw new FormatException($"The bar \"{bar}\" does not have {eighthsPerBar} eighths.");
        }
        return notes;
    }
}

/// <summary>Who plays beside the lead.</summary>
[Flags]
public enum With
{
    Harp = 1,
    Lute = 2,
    Strings = 4,
    FrameDrum = 8,
    WarDrums = 16,
    Ostinato = 32,
    HornChords = 64,

    /// <summary>A slow line of chord notes below the tune.</summary>
    SecondVoice = 128,

    /// <summary>The lead varies the tune with passing notes and turns.</summary>
    Divisions = 256,
}

/// <summary>One pass through a theme. Without a lead it is an interlude over the theme's chords.</summary>
public sealed record Section(Theme Theme, Player? Lead, With With, double Force = 0.75);

/// <summary>An instrument with its seat, its loudness and the octave in which it takes a tune.</summary>
public sealed record Player(Instrument Instrument, double Pan, double Gain, int Octave = 0)
{
    public static readonly Player Flute = new(Instruments.Flute, 0.15, 1);
    public static readonly Player Lute = new(Instruments.Lute, 0.3, 1.25);
    public static readonly Player Harp = new(Instruments.Harp, -0.35, 1);
    public static readonly Player Horn = new(Instruments.Horn, -0.2, 1.15, Octave: -1);
    public static readonly Player Violas = new(Instruments.Violas, 0.25, 1.1);
}

/// <param name="Name">The file's name.</param>
/// <param name="Tonic">The MIDI note of the tune's first degree.</param>
/// <param name="Scale">Semitones above the tonic.</param>
/// <param name="Eighth">In seconds.</param>
/// <param name="Figure">
/// The accompaniment, one chord note an eighth: 0 root, 1 third, 2 fifth, 3 octave, 4 tenth, 5 twelfth.
/// </param>
/// <param name="Beat">
/// The drums, one sign a sixteenth: D a full stroke, d a light one, T and t the same on the small drum.
/// </param>
/// <param name="Form">An introduction comes before it, and a last chord after it.</param>
public sealed record Piece(string Name, int Tonic, int[] Scale, double Eighth, string Figure, string Beat, Section[] Form)
{
    public int IntroBars { get; init; } = 2;

    public double SecondsOfLastChord { get; init; } = 4.5;

    public int EighthsPerBar => Figure.Length;

    public double HzOf(int step) => Signal.Hz(Tonic + 12 * Math.Floor(step / 7.0) + Scale[(step % 7 + 7) % 7]);
}
