/*
 * Rewrites ASCII digits as Persian or Arabic ones in place, using the glyphs of Glyph.Split only
 * to find which characters of the text may change.
 */
namespace Arvenhold.Client.Lang;

/// <summary>Persian and Arabic write numbers in digits of their own.</summary>
internal static class OwnDigits
{
    private const char Percent = '\u066A';
    private const char DecimalPoint = '\u066B';

    /// <summary>
    /// The text with its numbers in the current language's digits. Those inside a Latin word, such as "2v1", stay.
    /// </summary>
    public static string? In(string? text, bool hasTags)
    {
        char zero = ZrLanguage.language switch
        {
            ZrLanguage.Language.fa => '\u06F0',
            ZrLanguage.Language.ar => '\u0660',
            _ => '0',
        };
        if (zero == '0' || text == null || !text.AsSpan().ContainsAnyInRange('0', '9'))
            return text;

        // Each replacement is one char for one char, so glyph indices stay valid and skipped tags
        // and placeholders such as {0} keep their ASCII digits.
        char[] written = text.ToCharArray();
        var glyphs = Glyph.Split(text, hasTags);
        for (int start = 0; start < glyphs.Count; start++)
        {
            int end = start;
            bool isNumber = true;
            // Letters extend the run but disqualify it: "2v1" is one run and stays, while "21" is
            // converted.
            for (; end < glyphs.Count && char.IsAsciiLetterOrDigit(glyphs[end].First); end++)
                isNumber &= char.IsAsciiDigit(glyphs[end].First);
            if (isNumber && end > start)
            {
                // With zero at U+06F0, '7' becomes U+06F7.
                foreach (var digit in glyphs[start..end])
                    written[digit.Index] = (char)(zero + digit.First - '0');
                // Here end is the first glyph after the number, so a sign changes only directly
                // behind converted digits.
                if (end < glyphs.Count && glyphs[end].First == '%')
                    written[glyphs[end].Index] = Percent;
                else if (end + 1 < glyphs.Count && glyphs[end].First == '.' && char.IsAsciiDigit(glyphs[end + 1].First))
                    written[glyphs[end].Index] = DecimalPoint;
            }
            start = end;
        }
        return new string(written);
    }
}
