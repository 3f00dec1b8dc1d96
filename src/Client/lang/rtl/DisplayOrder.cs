using System.Globalization;

namespace Arvenhold.Client.Lang;

/// <summary>
/// Turns reading order into left-to-right drawing order. This is the Unicode bidirectional algorithm without its
/// explicit controls: numbers and Latin words keep their direction inside right-to-left text.
/// </summary>
internal static class DisplayOrder
{
    private const string Openers = "([{<«‹（【";
    private const string Closers = ")]}>»›）】";

    private enum Kind { Neutral, Left, Right, Number }

    /// <summary>
    /// A paragraph runs from the right unless it both begins with other letters and mostly consists of them. One without letters
    /// does when its digits are Persian or Arabic.
    /// </summary>
    public static bool RunsFromRight(List<Glyph> paragraph)
    {
        var letters = paragraph.Select(KindOf).Where(kind => kind is Kind.Left or Kind.Right).ToList();
        return letters.Count == 0
            ? paragraph.Exists(glyph => IsArabicDigit(glyph) || glyph.First is >= '\u06F0' and <= '\u06F9')
            : letters[0] == Kind.Right || letters.Count(kind => kind == Kind.Right) * 2 >= letters.Count;
    }

    public static Glyph[] Arrange(List<Glyph> line, bool fromRight)
    {
        var kinds = line.Select(KindOf).ToArray();
        var outer = fromRight ? Kind.Right : Kind.Left;
        ResolveNumbers(line, kinds, outer);
        ResolveBrackets(line, kinds, outer);
        ResolveNeutrals(kinds, outer);

        var levels = kinds.Select(kind => kind == Kind.Right ? 1 : kind == Kind.Number || fromRight ? 2 : 0).ToArray();
        var glyphs = line.Select((glyph, i) => levels[i] == 1 ? Mirror(glyph) with { IsReversed = true } : glyph).ToArray();
        ReverseRuns(glyphs, levels, 2);
        ReverseRuns(glyphs, levels, 1);
        return glyphs;
    }

    private static bool IsArabicDigit(Glyph glyph) => glyph.First is >= '\u0660' and <= '\u0669';

    private static Kind KindOf(Glyph glyph) => glyph.First switch
    {
        '{' when glyph.Text.Length > 1 => Kind.Number,
        var c when char.IsDigit(c) => Kind.Number,
        '\u060C' or '\u066A' or '\u066B' or '\u066C' => Kind.Neutral,
        >= '\u0590' and <= '\u06FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC' => Kind.Right,
        var c when char.IsLetter(c) || char.GetUnicodeCategory(c) == UnicodeCategory.NonSpacingMark => Kind.Left,
        _ => Kind.Neutral,
    };

    /// <summary>
    /// Keeps "3.5", "12:30", "7 / 9", "¥ 8", "+5" and "40%" whole, and lets a number after a Latin word belong to that word. At
    /// Arabic digits, signs are read like words: from the right, "+5" begins with its plus and "40%" ends with its sign. So are the
    /// two numbers of "1-8" after Persian letters.
    /// </summary>
    private static void ResolveNumbers(List<Glyph> line, Kind[] kinds, Kind outer)
    {
        bool IsNumber(int i) => i >= 0 && i < kinds.Length && kinds[i] == Kind.Number;
        bool HoldsSigns(int i) => IsNumber(i) && !IsArabicDigit(line[i]);
        bool Is(int i, string signs) => i >= 0 && i < kinds.Length && signs.Contains(line[i].First);

        bool isAfterArabic = false;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is Kind.Left or Kind.Right)
                isAfterArabic = kinds[i] == Kind.Right;
            var belongs = line[i].First switch
            {
                '-' when isAfterArabic && IsNumber(i - 1) => false,
                '.' or ',' or ':' or '×' or '\u066B' or '\u066C' => IsNumber(i - 1) && IsNumber(i + 1),
                ' ' when Is(i + 1, "/") => IsNumber(i - 1) && IsNumber(i + 3),
                ' ' when Is(i - 1, "/$¥") => IsNumber(i - 1) && IsNumber(i + 1),
                '/' => IsNumber(i - 1) || IsNumber(i + 1), // Its two numbers may stand in two labels.
                '$' or '¥' => IsNumber(Is(i + 1, " ") ? i + 2 : i + 1),
                '+' or '-' or '#' => HoldsSigns(i + 1),
                '%' or '\u066A' => HoldsSigns(i - 1),
                '*' => IsNumber(i - 1), // A phone number of which the middle is hidden.
                _ => false,
            };
            if (belongs)
                kinds[i] = Kind.Number;
        }

        var lastLetter = outer;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is Kind.Left or Kind.Right)
                lastLetter = kinds[i];
            else if (kinds[i] == Kind.Number && lastLetter == Kind.Left)
                kinds[i] = Kind.Left;
        }
    }

    /// <summary>A closing bracket goes the way its opening bracket went, or the two would end up facing alike.</summary>
    private static void ResolveBrackets(List<Glyph> line, Kind[] kinds, Kind outer)
    {
        var open = new Stack<int>();
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Neutral)
                continue;
            if (Openers.Contains(line[i].First))
                open.Push(i);
            else if (Closers.Contains(line[i].First) && open.TryPop(out var start))
            {
                var before = Direction(kinds, start, -1, outer);
                var agree = before == Direction(kinds, start, 1, outer) && before == Direction(kinds, i, -1, outer);
                kinds[start] = kinds[i] = agree ? before : outer;
            }
        }
    }

    private static void ResolveNeutrals(Kind[] kinds, Kind outer)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Neutral)
                continue;
            var before = Direction(kinds, i, -1, outer);
            kinds[i] = before == Direction(kinds, i, 1, outer) ? before : outer;
        }
    }

    /// <summary>The direction of the nearest glyph that has one; numbers count as right-to-left.</summary>
    private static Kind Direction(Kind[] kinds, int from, int step, Kind outer)
    {
        for (var i = from + step; i >= 0 && i < kinds.Length; i += step)
        {
            if (kinds[i] != Kind.Neutral)
                return kinds[i] == Kind.Left ? Kind.Left : Kind.Right;
        }
        return outer;
    }

    private static Glyph Mirror(Glyph glyph) =>
        Openers.IndexOf(glyph.First) is >= 0 and var opener ? glyph with { Text = Closers[opener].ToString() }
        : Closers.IndexOf(glyph.First) is >= 0 and var closer ? glyph with { Text = Openers[closer].ToString() }
        : glyph;

    private static void ReverseRuns(Glyph[] glyphs, int[] levels, int lowest)
    {
        for (var start = 0; start < glyphs.Length; start++)
        {
            var end = start;
            while (end < glyphs.Length && levels[end] >= lowest)
                end++;
            Array.Reverse(glyphs, start, end - start);
            start = end;
        }
    }
}
