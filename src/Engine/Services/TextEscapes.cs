using System.Globalization;
using System.Text;

namespace Arvenhold.Engine;

/// <summary>
/// The backslash escapes of JSON. Unlike the library's, they carry half a surrogate pair there and back: a nickname cut in
/// the middle of an emoji must not cost the file that holds it.
/// </summary>
internal static class TextEscapes
{
    private const string Plain = "\"\\\n\r\t\b\f";
    private const string Letters = "\"\\nrtbf";

    public static StringBuilder AppendEscaped(this StringBuilder output, string text)
    {
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            if (c >= ' ' && c != '"' && c != '\\' && !char.IsSurrogate(c))
                output.Append(c);
            else if (char.IsSurrogatePair(text, i))
                output.Append(c).Append(text[++i]);
            else if (Plain.IndexOf(c) is >= 0 and var known)
                output.Append('\\').Append(Letters[known]);
            else
                output.Append($"\\u{(int)c:x4}");
        }

        return output;
    }

    public static string Unescape(ReadOnlySpan<char> text)
    {
        if (!text.Contains('\\'))
            return text.ToString();

        var output = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\' || i == text.Length - 1)
                output.Append(text[i]);
            else if (text[++i] == 'u' && TryReadCode(text[(i + 1)..], out ushort code))
            {
                output.Append((char)code);
                i += 4;
            }
            else
                output.Append(Letters.IndexOf(text[i]) is >= 0 and var known ? Plain[known] : text[i]);
        }

        return output.ToString();
    }

    private static bool TryReadCode(ReadOnlySpan<char> text, out ushort code) =>
        ushort.TryParse(text.Length < 4 ? [] : text[..4], NumberStyles.AllowHexSpecifier, null, out code);
}
