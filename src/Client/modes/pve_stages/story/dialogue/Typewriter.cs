namespace Arvenhold.Client.Modes;

/// <summary>Lets a text grow by one visible character at a time. A colour tag is closed in every step.</summary>
public static class Typewriter
{
    private const string ClosingTag = "</color>";
    private const int OpeningTagLength = 17;

    // For an unhurried reader. Of the signs from U+2E80 on, each is about a word.
    private const float SecondsToNotice = 1.5f, SecondsPerLetter = 0.07f, SecondsPerSign = 0.2f;
    private const char FirstSign = '\u2E80';

    /// <summary>How long a text stays that nobody has to click away.</summary>
    public static float SecondsToRead(string text) =>
        SecondsToNotice + text.Sum(letter => letter < FirstSign ? SecondsPerLetter : SecondsPerSign);

    public static IEnumerable<string> Steps(string text)
    {
        bool isColoured = false;
        for (int next = 0; next < text.Length;)
        {
            if (IsTag(next, ClosingTag.Length))
            {
                (next, isColoured) = (next + ClosingTag.Length, false);
            }
            else if (IsTag(next, OpeningTagLength))
            {
                (next, isColoured) = (next + OpeningTagLength, true);
            }
            else
            {
                next += char.IsSurrogatePair(text, next) ? 2 : 1;
                yield return isColoured ? text[..next] + ClosingTag : text[..next];
            }
        }

        bool IsTag(int at, int length) => text[at] == '<' && at + length <= text.Length && text[at + length - 1] == '>';
    }
}
