using System.Globalization;

namespace Arvenhold.Client.Lang;

/// <summary>The letters of Persian and Arabic and the shapes they take beside their neighbours.</summary>
internal static class ArabicLetters
{
    private const char Lam = '\u0644';
    private const char Tatweel = '\u0640';
    private const char NonJoiner = '\u200C';
    private const char Joiner = '\u200D';

    /// <summary>A letter's shapes follow each other in Unicode: alone, at the end, at the start, in the middle.</summary>
    private readonly record struct Shapes(char Alone, int Count);

    private static readonly Dictionary<char, Shapes> _shapes = ListShapes();

    public static bool AreIn(string? text) => text != null && text.Any(IsArabicScript);

    /// <summary>Vowel signs ride on the letter before them and do not break a join.</summary>
    public static bool IsMark(char c) => char.GetUnicodeCategory(c) == UnicodeCategory.NonSpacingMark;

    /// <summary>Gives every letter its shape. The order stays the reading order; joining controls are used up.</summary>
    public static List<Glyph> Join(List<Glyph> text)
    {
        var joined = new List<Glyph>(text.Count);
        for (var i = 0; i < text.Count; i++)
        {
            var glyph = text[i];
            if (glyph.First is NonJoiner or Joiner)
                continue;
            if (_shapes.TryGetValue(glyph.First, out var shapes))
            {
                if (glyph.First == Lam)
                    LetAlefFollow(text, i + 1);
                var fromBefore = shapes.Count > 1 && JoinsOnward(Neighbour(text, i, -1));
                if (glyph.First == Lam && i + 1 < text.Count && LamAlef(text[i + 1].First) is { } ligature)
                {
                    shapes = new Shapes(ligature, 2);
                    i++;
                }
                var onward = shapes.Count == 4 && JoinsBack(Neighbour(text, i, 1));
                glyph = glyph with { Text = ((char)(shapes.Alone + (fromBefore ? 1 : 0) + (onward ? 2 : 0))).ToString() };
            }
            joined.Add(glyph);
        }
        return joined;
    }

    private static bool IsArabicScript(char c) => c is >= '\u0600' and <= '\u06FF' or >= '\uFE70' and <= '\uFEFF';

    /// <summary>Lam and alef are one letter even with a vowel sign between them, which then rides on both.</summary>
    private static void LetAlefFollow(List<Glyph> text, int signs)
    {
        var alef = text.FindIndex(signs, glyph => !IsMark(glyph.First));
        if (alef > signs && LamAlef(text[alef].First) != null)
        {
            text.Insert(signs, text[alef]);
            text.RemoveAt(alef + 1);
        }
    }

    private static char Neighbour(List<Glyph> text, int index, int step)
    {
        for (var i = index + step; i >= 0 && i < text.Count; i += step)
        {
            if (!IsMark(text[i].First))
                return text[i].First;
        }
        return ' ';
    }

    private static bool JoinsOnward(char c) => c is Tatweel or Joiner || _shapes.GetValueOrDefault(c).Count == 4;

    private static bool JoinsBack(char c) => c is Tatweel or Joiner || _shapes.GetValueOrDefault(c).Count > 1;

    private static char? LamAlef(char alef) => alef switch
    {
        '\u0622' => '\uFEF5',
        '\u0623' => '\uFEF7',
        '\u0625' => '\uFEF9',
        '\u0627' => '\uFEFB',
        _ => null,
    };

    private static Dictionary<char, Shapes> ListShapes()
    {
        var shapes = new Dictionary<char, Shapes>
        {
            ['\u067E'] = new('\uFB56', 4), // peh
            ['\u0686'] = new('\uFB7A', 4), // tcheh
            ['\u0698'] = new('\uFB8A', 2), // jeh
            ['\u06A4'] = new('\uFB6A', 4), // veh
            ['\u06A9'] = new('\uFB8E', 4), // keheh
            ['\u06AF'] = new('\uFB92', 4), // gaf
            ['\u06C0'] = new('\uFBA4', 2), // heh with yeh above
            ['\u06CC'] = new('\uFBFC', 4), // Persian yeh
        };

        // The Arabic alphabet's shapes lie without gaps from U+FE80 on; each digit is one letter's number of shapes.
        var next = '\uFE80';
        foreach (var (first, counts) in new[] { ('\u0621', "12222424244444222244444444"), ('\u0641', "4444444224") })
        {
            foreach (var (offset, digit) in counts.Index())
            {
                shapes[(char)(first + offset)] = new Shapes(next, digit - '0');
                next += (char)(digit - '0');
            }
        }
        return shapes;
    }
}
