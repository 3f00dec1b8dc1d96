using System.Text.RegularExpressions;

namespace Arvenhold.Client.Modes;

/// <summary>Lets a text grow by one visible character at a time. A colour tag is closed in every step.</summary>
public static partial class Typewriter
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

    /// <summary>Ends the lines where the label will break them, so that no word moves to the next one while it is written.</summary>
    public static string WithLineEnds(string text, Text label)
    {
        foreach (int start in label.LineStartsOf(text).Skip(1).Reverse())
            text = EndOfLine().Replace(text[..start], "\n$1", count: 1) + text[start..];
        return text;
    }

    /// <summary>The space at which a line is broken, if there is one, and the tags between it and the next word.</summary>
    [GeneratedRegex(@"\s?((?:<[^<>]*>)*)\z")]
    private static partial Regex EndOfLine();
}
