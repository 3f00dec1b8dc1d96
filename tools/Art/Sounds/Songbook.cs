/*
 * Writes down the game's music as data, one private method to a piece, and hands it out in two
 * sets, for the lobby and for battle. A method builds two themes, a and b, then a Piece with its
 * name, scale, accompaniment patterns and a list of statements, which pair a theme with a lead
 * player and the voices under it. In all nine pieces the list opens and ends with a, so the music
 * comes to rest on the tonic. A Piece is only a score: the music workshop performs it and names
 * the sound file after it.
 */
using Arvenhold.Art.Synthesis;
using static Arvenhold.Art.Synthesis.With;

namespace Arvenhold.Art.Sounds;

/// <summary>
/// The game's music. Every piece has a theme that closes on the tonic and an answer that climbs and leads back to it.
/// </summary>
public static class Songbook
{
    /// <summary>
    /// Voices are combined with |, so Marching stands for two at once and Everyone adds two more. A
    /// change here reaches the statements that use either name.
    /// </summary>
    private const With Marching = WarDrums | Ostinato;
    private const With Everyone = Marching | Strings | HornChords;

    /// <summary>
    /// Each scale lists the semitones above the tonic for degrees 1 to 7, in rising order. Themes
    /// count degrees from 1, so a 3 is entry 2 of the array: 3 semitones up in Dorian, but 4 in
    /// Lydian.
    /// </summary>
    private static readonly int[] Dorian = [0, 2, 3, 5, 7, 9, 10];
    private static readonly int[] Phrygian = [0, 1, 3, 5, 7, 8, 10];
    private static readonly int[] Lydian = [0, 2, 4, 6, 7, 9, 11];
    private static readonly int[] Mixolydian = [0, 2, 4, 5, 7, 9, 10];
    /// <summary>
    /// Differs from Dorian only in the sixth degree, 8 semitones instead of 9, and from Phrygian
    /// only in the second, 2 instead of 1.
    /// </summary>
    private static readonly int[] Aeolian = [0, 2, 3, 5, 7, 8, 10];

    /// <summary>
    /// The pieces are built anew at each read, themes included. They keep Piece's own defaults for
    /// the intro and the last chord, which the battle set overrides.
    /// </summary>
    public static Piece[] Lobby => [LanternLight(), TheLongTable(), Embers(), CranesAtDawn()];

    /// <summary>These begin again as soon as they have ended, so they hardly pause for it.</summary>
    public static Piece[] Battle =>
    [
        .. ((Piece[])[HoldTheBridge(), Outriders(), TheSiege(), BrokenGround(), Banners()])
            .Select(piece => piece with { IntroBars = 1, SecondsOfLastChord = 3 }),
    ];

    private static Piece LanternLight()
    {
        // The first string gives a chord for each of the eight bars, the second the melody, its
        // bars parted by |. A note is a scale degree, with ' for the octave above or , for the one
        // below, then a colon and its length, which is 1 if left out; r is a rest. The lengths
        // must fill the bar: 1:2 2 3:2 5 makes 2 + 1 + 2 + 1 = 6.
        Theme a = new("1 7 4 1 3 7 5 1",
            "1:2 2 3:2 5 | 4:2 3 2:3 | 1:2 2 4:2 6 | 5:6 | 5:2 7 5:2 3 | 4:2 5 4 3 2 | 2:2 3 2:2 7, | 1:6");
        // The last chord is 5 and not 1, which leaves the answer open until a returns and resolves
        // it.
        Theme b = new("3 7 1 5 3 4 7 5",
            "7:3 1' 7 5 | 7:2 2' 7:3 | 1':2 7 5:2 3 | 5:4 r 5 | 7:2 1' 3':2 2' | 1':2 7 6:3 | 7:2 6 4:2 2 | 5:3 2:3");
        // Both patterns must fit the bar: the figure has one sign for each of the 6 units, and the
        // drum pattern has two, which makes 12.
        return new("zjm", 64, Dorian, 0.32, "023432", "D...t.d...t.",
        [
            new(a, Player.Lute, Harp), new(a, Player.Flute, Harp | Strings),
            new(b, Player.Flute, Harp | Strings | FrameDrum, 0.8),
            new(a, Player.Lute, Strings | Harp | FrameDrum | Divisions), new(a, Player.Flute, Harp | Strings | SecondVoice),
        ]);
    }

    private static Piece TheLongTable()
    {
        Theme a = new("1 4 7 1 6 4 7 1",
            "5:2 3:2 5:2 | 6:3 5 4:2 | 4:2 2 3 4:2 | 3:4 1:2 | 3:2 6:2 1':2 | 1':3 7 6:2 | 7:2 4:2 2:2 | 1:6");
        // This answer stays open on chord 7, and its last 2 units are a rest, so the lead falls
        // silent before the next statement.
        Theme b = new("4 1 2 5 4 6 7 7",
            "1':4 6:2 | 5:3 6 5 3 | 2:2 4:2 6:2 | 5:6 | 6:2 1':2 2':2 | 3':3 2' 1':2 | 2':2 1' 7 6:2 | 7:4 r:2");
        return new("zjm2", 67, Mixolydian, 0.31, "024342", "D...t...t.t.",
        [
            new(a, Player.Flute, Lute), new(a, Player.Harp, Lute | Strings | Divisions), new(b, Player.Flute, Harp | Strings),
            new(b, Player.Lute, Harp | Strings | FrameDrum | SecondVoice),
            new(a, Player.Flute, Lute | Strings | FrameDrum | Divisions),
        ]);
    }

    private static Piece Embers()
    {
        // Bars of 8 units. The melody is joined from two strings, and the first must keep its
        // closing |, or the fourth and fifth bars would run together into one of 16.
        Theme a = new("1 6 3 7 4 1 7 1",
            "5:3 4 3:2 1:2 | 3:3 4 3:2 1:2 | 3:2 5:2 7:3 5 | 4:6 r:2 | " +
            "4:3 5 6:2 4:2 | 5:2 3 2 1:2 3:2 | 2:3 3 2:2 7,:2 | 1:6 r:2");
        Theme b = new("6 7 3 1 6 4 5 5",
            "1':4 7 6 5 6 | 7:4 4:4 | 5:2 7:2 3':3 2' | 1':6 r:2 | 1':2 3':2 1':2 6:2 | 6:3 5 4:2 6:2 | 5:3 4 2:2 4:2 | 5:6 r:2");
        return new("zjm3", 66, Aeolian, 0.32, "02345432", "D.....d.....t...",
        [
            new(a, Player.Harp, Harp | Strings), new(a, Player.Flute, Harp | SecondVoice),
            new(b, Player.Flute, Lute | Strings | FrameDrum), new(a, Player.Lute, Harp | Strings | Divisions),
        ]);
    }

    private static Piece CranesAtDawn()
    {
        // The 4 in the first bar lies 6 semitones above the tonic in Lydian, one higher than in
        // the other scales here.
        Theme a = new("1 2 1 5 6 3 2 1",
            "3 4 5 1':3 | 6:2 5 4:3 | 5:2 3 1 2 3 | 2:6 | 1 2 3 6:3 | 7:2 6 5:2 3 | 4:2 6 4:2 2 | 1:6");
        Theme b = new("6 5 1 3 6 2 5 5",
            "6:3 1':2 6 | 7:2 2' 7:2 5 | 1':2 2' 3':3 | 7:4 r 5 | 6 7 1' 3':2 1' | 2':2 1' 6:3 | 7:2 6 5:2 4 | 5:6");
        return new("zjm4", 65, Lydian, 0.33, "023543", "D.....t...t.",
        [
            new(a, Player.Harp, Harp | Strings), new(b, Player.Lute, Harp | Strings), new(a, Player.Flute, Harp | FrameDrum),
            new(b, Player.Flute, Lute | Strings | FrameDrum | SecondVoice), new(a, Player.Harp, Harp | Strings | Divisions),
        ]);
    }

    private static Piece HoldTheBridge()
    {
        // In 7,:2 the octave mark comes before the length: the seventh below the tonic, held for 2
        // units, from which the tune steps up to its closing 1.
        Theme a = new("1 1 6 7 1 3 7 1",
            "1:3 1 5:4 | 4 3 2 3 1:4 | 3:3 3 6:2 5:2 | 4:6 r:2 | 5:3 5 1':4 | 7:2 5:2 3:2 5:2 | 4:3 3 2:2 7,:2 | 1:6 r:2");
        Theme b = new("6 3 4 1 6 7 5 5",
            "6:4 1':4 | 7:3 6 5:4 | 4:2 6:2 1':2 6:2 | 5:6 r:2 | 3:2 6:2 1':4 | 2':3 1' 7:4 | 7:2 5:2 2:2 4:2 | 5:6 r:2");
        return new("zdbj1", 62, Aeolian, 0.24, "00300320", "D...t.d.D.t.T.tt",
        [
            new(a, Player.Horn, Marching), new(a, Player.Violas, Marching | HornChords | Divisions),
            new(b, Player.Horn, Marching | Strings, 0.8), new(b, Player.Flute, Lute | Strings | FrameDrum | SecondVoice),
            new(a, Player.Horn, Marching | Strings | SecondVoice, 0.85),
        ]);
    }

    private static Piece Outriders()
    {
        Theme a = new("1 1 7 7 3 4 7 1",
            "1:2 1 5:3 | 5 4 3 5:3 | 4:2 4 7:3 | 4 3 2 4:3 | 3:2 5 7:2 5 | 6:2 1' 6:2 4 | 4:2 3 2:2 7, | 1:6");
        Theme b = new("3 7 4 1 3 7 5 5", "7:6 | 7:3 4:3 | 6:3 1':3 | 5:6 | 5:3 7:3 | 2':3 7:3 | 7:2 6 5:2 4 | 5:6");
        // The fourth statement names no lead player and has Lute among its voices instead.
        return new("zdbj2", 64, Dorian, 0.19, "003203", "D...t.d.t.T.",
        [
            new(a, Player.Violas, Marching), new(a, Player.Horn, Marching | Strings), new(b, Player.Violas, Everyone),
            new(a, null, Marching | Lute | HornChords), new(a, Player.Flute, Lute | Strings | FrameDrum | Divisions),
            new(b, Player.Horn, Marching | Strings, 0.8), new(b, Player.Violas, Everyone | Divisions),
            new(a, Player.Horn, Marching | Strings | SecondVoice, 0.85),
        ]);
    }

    private static Piece TheSiege()
    {
        Theme a = new("1 2 1 7 4 6 2 1",
            "1:2 r 1 3:2 5:2 | 4:3 3 2:4 | 3:2 r 3 5:2 1':2 | 7:3 5 4:4 | " +
            "4:2 6:2 1':3 7 | 6:3 5 3:4 | 4:2 6:2 4 3 2:2 | 1:6 r:2");
        // Ends on chord 2, which in Phrygian is a single semitone above the tonic, so the return
        // to a is the smallest step down.
        Theme b = new("6 3 4 1 6 7 2 2",
            "3:4 6:4 | 5:6 3:2 | 4:4 1':4 | 1':2 7:2 5:4 | 6:3 7 1':4 | 2':3 1' 7:4 | 6:4 4:4 | 2:6 r:2");
        return new("zdbj3", 64, Phrygian, 0.25, "00020032", "D..d..D.t...T.t.",
        [
            new(a, Player.Horn, Marching), new(b, Player.Violas, Everyone),
            new(a, Player.Lute, Strings | Marching | Divisions, 0.7),
            new(b, Player.Horn, Marching | Strings | SecondVoice, 0.8), new(a, Player.Violas, Everyone, 0.85),
        ]);
    }

    private static Piece BrokenGround()
    {
        // Bars of 7 units, as in 1:2 3:2 5:3, matched by 7 signs in the figure and 14 in the drum
        // pattern. A bar of 6 or 8 would push the melody off both.
        Theme a = new("1 1 3 7 6 4 7 1",
            "1:2 3:2 5:3 | 5:2 4 3 1:3 | 3:2 5:2 7:3 | 7:2 6 5 4:3 | 6:2 1':2 6:3 | 4:2 6:2 4 3 2 | 2:2 4:2 2:2 7, | 1:7");
        Theme b = new("4 1 6 3 4 6 7 5", "6:4 4:3 | 5:7 | 1':4 6:3 | 7:7 | 1':2 6:2 4:3 | 3:2 6:2 1':3 | 2':4 7:3 | 5:7");
        return new("zdbj4", 67, Aeolian, 0.22, "0302032", "D.t.d.t.D.t.T.",
        [
            new(a, Player.Lute, Marching), new(a, Player.Horn, Marching | Strings), new(b, Player.Violas, Everyone),
            new(a, Player.Flute, Lute | Strings | FrameDrum | Divisions), new(b, Player.Horn, Marching | Strings | Lute, 0.8),
            new(a, Player.Horn, Marching | Strings | SecondVoice, 0.85),
        ]);
    }

    private static Piece Banners()
    {
        Theme a = new("1 1 7 4 1 5 7 1",
            "1:3 1 3 4 | 5:4 1':2 | 7:3 6 4:2 | 6:4 4:2 | 5:3 5 1':2 | 7:2 5:2 2:2 | 4:3 3 2:2 | 1:6");
        // The last two bars climb 7 6 7 1' to a held 2', a step above the tonic.
        Theme b = new("6 4 1 5 6 2 7 7",
            "6:4 3:2 | 4:2 6:2 1':2 | 1':3 7 5:2 | 5:6 | 6:2 1':2 3':2 | 2':4 6:2 | 7:3 6 7 1' | 2':4 r:2");
        return new("zdbj5", 65, Mixolydian, 0.225, "003232", "D...T.ttd.t.",
        [
            new(a, Player.Horn, Marching), new(a, Player.Violas, Everyone), new(b, Player.Horn, Marching | Strings, 0.8),
            new(b, Player.Flute, Harp | Strings | FrameDrum | Divisions), new(a, null, Everyone | Lute),
            new(b, Player.Violas, Everyone | Divisions, 0.8), new(a, Player.Horn, Marching | Strings | SecondVoice, 0.85),
        ]);
    }
}
