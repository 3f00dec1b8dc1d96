namespace Arvenhold.Client.Lang;

public enum DigitForm { AsWritten, Persian, Arabic }

/// <summary>
/// Prepares Persian and Arabic for a label, which draws its characters one by one from the left: joins the letters,
/// breaks the lines and puts each line into drawing order. The result must not be shaped or wrapped again.
/// </summary>
/// <param name="Digits">
/// The digits to show numbers in. Digits inside a Latin word, such as "2v1", stay.
/// </param>
/// <param name="ReadTags">Whether style tags are tags, to be kept around their words, or ordinary characters.</param>
public readonly record struct RtlShaper(DigitForm Digits = DigitForm.AsWritten, bool ReadTags = false)
{
    public string Shape(string text) => Shape(text, paragraph => [paragraph]);

    /// <param name="text">The text in reading order.</param>
    /// <param name="width">The width that no line exceeds, unless a single letter does.</param>
    /// <param name="measure">The width of one line in the label's font.</param>
    public string Shape(string text, float width, Func<string, float> measure) =>
        Shape(text, paragraph => Wrap(paragraph, line => measure(Glyph.Write(line)) <= width));

    private string Shape(string text, Func<List<Glyph>, IEnumerable<List<Glyph>>> breakLines)
    {
        var glyphs = ArabicLetters.Join(Glyph.Split(text.ReplaceLineEndings("\n"), ReadTags));
        ReplaceDigits(glyphs);
        return string.Join('\n',
            from paragraph in Paragraphs(glyphs)
            let fromRight = DisplayOrder.RunsFromRight(paragraph)
            from line in breakLines(paragraph)
            select Glyph.Write(DisplayOrder.Arrange(line, fromRight)));
    }

    private void ReplaceDigits(List<Glyph> glyphs)
    {
        if (Digits == DigitForm.AsWritten)
            return;

        var zero = Digits == DigitForm.Persian ? '\u06F0' : '\u0660';
        for (var start = 0; start < glyphs.Count; start++)
        {
            var word = glyphs.Skip(start).TakeWhile(glyph => char.IsAsciiLetterOrDigit(glyph.First)).ToList();
            if (word.All(IsDigit))
            {
                foreach (var (i, digit) in word.Index())
                    glyphs[start + i] = digit with { Text = ((char)(zero + digit.First - '0')).ToString() };
                var next = start + word.Count;
                if (word.Count > 0 && next < glyphs.Count && glyphs[next].First == '%')
                    glyphs[next] = glyphs[next] with { Text = "\u066A" };
            }
            start += word.Count;
        }

        static bool IsDigit(Glyph glyph) => char.IsAsciiDigit(glyph.First);
    }

    internal static IEnumerable<List<Glyph>> Paragraphs(List<Glyph> glyphs)
    {
        var start = 0;
        for (int end; (end = glyphs.FindIndex(start, glyph => glyph.First == '\n')) >= 0; start = end + 1)
            yield return glyphs[start..end];
        yield return glyphs[start..];
    }

    private static IEnumerable<List<Glyph>> Wrap(List<Glyph> rest, Func<List<Glyph>, bool> fits)
    {
        while (rest.Count > 1 && !fits(rest))
        {
            var fitting = 1;
            while (fits(rest[..(fitting + 1)]))
                fitting++;
            var space = fitting;
            while (space > 0 && !IsBetweenWords(rest, space))
                space--;
            yield return rest[..(space > 0 ? space : fitting)];
            rest = rest[(space > 0 ? space + 1 : fitting)..];
        }
        yield return rest;
    }

    /// <summary>Whether a line may end here. A unit of one letter, as for seconds, stays with its number.</summary>
    private static bool IsBetweenWords(List<Glyph> line, int at) =>
        line[at].First == ' ' &&
        !(at > 0 && char.IsDigit(line[at - 1].First) && IsLetter(line, at + 1) && !IsLetter(line, at + 2));

    private static bool IsLetter(List<Glyph> line, int at) => at < line.Count && char.IsLetter(line[at].First);
}
