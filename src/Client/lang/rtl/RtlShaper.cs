namespace Arvenhold.Client.Lang;

/// <summary>Writes Persian and Arabic as they are drawn, character by character from the left.</summary>
internal static class RtlShaper
{
    /// <param name="text">The text in reading order.</param>
    /// <param name="readTags">Whether style tags are tags, to be kept around their words, or ordinary characters.</param>
    /// <param name="lineStarts">The positions at which lines begin, besides those after line ends.</param>
    public static string Shape(string text, bool readTags = false, IReadOnlyList<int>? lineStarts = null) => string.Join('\n',
        from paragraph in Paragraphs(ArabicLetters.Join(Glyph.Split(text, readTags)))
        let fromRight = DisplayOrder.RunsFromRight(paragraph)
        from line in Break(paragraph, lineStarts ?? [])
        select Glyph.Write(SignsAfterLetters(DisplayOrder.Arrange(line, fromRight))));

    public static IEnumerable<List<Glyph>> Paragraphs(List<Glyph> glyphs)
    {
        var start = 0;
        for (int end; (end = glyphs.FindIndex(start, glyph => glyph.First == '\n')) >= 0; start = end + 1)
            yield return glyphs[start..end];
        yield return glyphs[start..];
    }

    private static IEnumerable<List<Glyph>> Break(List<Glyph> paragraph, IReadOnlyList<int> lineStarts)
    {
        int first = 0;
        foreach (int start in lineStarts)
        {
            int end = paragraph.FindIndex(glyph => glyph.Index >= start);
            if (end <= first)
                continue;
            int inked = end;
            while (inked > first && paragraph[inked - 1].First == ' ')
                inked--;
            yield return paragraph[first..inked];
            first = end;
        }
        yield return paragraph[first..];
    }

    /// <summary>
    /// Turning a line round puts vowel signs before their letters, but a label looks for the letter before the sign.
    /// </summary>
    private static IEnumerable<Glyph> SignsAfterLetters(Glyph[] line)
    {
        for (int start = 0; start < line.Length;)
        {
            int letter = start;
            while (letter < line.Length - 1 && line[letter].IsReversed && ArabicLetters.IsMark(line[letter].First))
                letter++;
            for (int i = letter; i >= start; i--)
                yield return line[i];
            start = letter + 1;
        }
    }
}
