namespace Arvenhold.Client.Modes;

/// <summary>Lets a text grow by one visible character at a time. A colour tag is closed in every step.</summary>
public static class Typewriter
{
    private const string ClosingTag = "</color>";
    private const int OpeningTagLength = 17;

    public static IEnumerable<string> Steps(string text)
    {
        bool isColoured = false;
        for (int next = 0; next < text.Length;)
        {
            if (IsTag(next, ClosingTag.Length))
            {
                next += ClosingTag.Length;
                isColoured = false;
            }
            else if (IsTag(next, OpeningTagLength))
            {
                next += OpeningTagLength;
                isColoured = true;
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
