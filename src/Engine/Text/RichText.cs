using System.Text;

namespace Arvenhold.Engine;

/// <summary>Reads the tags b, size and color. Whatever is not one of them is text, a stray "&lt;" too.</summary>
public static class RichText
{
    private const int LongestTag = 24;
    private const int LargestSize = 500;

    private static readonly Dictionary<string, int>.AlternateLookup<ReadOnlySpan<char>> NamedColors =
        new Dictionary<string, int>(StringComparer.OrdinalIgnoreCase)
        {
            ["white"] = 0xFFFFFF, ["black"] = 0x000000, ["grey"] = 0x808080, ["gray"] = 0x808080, ["silver"] = 0xC0C0C0,
            ["red"] = 0xFF0000, ["green"] = 0x008000, ["blue"] = 0x0000FF, ["yellow"] = 0xFFFF00, ["orange"] = 0xFFA500,
            ["lime"] = 0x00FF00, ["cyan"] = 0x00FFFF, ["aqua"] = 0x00FFFF, ["magenta"] = 0xFF00FF, ["purple"] = 0x800080,
            ["brown"] = 0xA52A2A, ["maroon"] = 0x800000, ["navy"] = 0x000080, ["olive"] = 0x808000, ["teal"] = 0x008080,
            ["lightblue"] = 0xADD8E6, ["darkblue"] = 0x0000A0,
        }.GetAlternateLookup<ReadOnlySpan<char>>();

    /// <summary>The text as a reader sees it, without its tags.</summary>
    public static string Plain(string text)
    {
        var letters = new List<Letter>();
        Read(text, hasTags: true, default, letters);
        return string.Concat(letters.Select(letter => char.ConvertFromUtf32(letter.CodePoint)));
    }

    /// <summary>Appends the characters of a text, in the given style as far as no tag says otherwise.</summary>
    internal static void Read(string text, bool hasTags, Letter style, List<Letter> letters)
    {
        int index = 0;
        ReadUntil("", text, ref index, hasTags, style, letters, depth: 0);
    }

    private static void ReadUntil(
        string name, string text, ref int index, bool hasTags, Letter style, List<Letter> letters, int depth)
    {
        const int deepest = 32;
        while (index < text.Length)
        {
            var tag = hasTags ? TagAt(text, index) : default;
            var inner = style;
            if (tag is "/b" or "/size" or "/color")
            {
                // A tag closed out of order ends the inner ones too; one that was never opened is dropped.
                bool isOwn = tag[1..].SequenceEqual(name);
                index += isOwn || depth == 0 ? tag.Length + 2 : 0;
                if (depth > 0)
                    return;
            }
            else if (depth < deepest && Open(tag, ref inner) is { } opened)
            {
                index += tag.Length + 2;
                ReadUntil(opened, text, ref index, hasTags, inner, letters, depth + 1);
            }
            else
            {
                Rune.DecodeFromUtf16(text.AsSpan(index), out var rune, out int length);
                letters.Add(style with { CodePoint = rune.Value, Index = index });
                index += length;
            }
        }
    }

    /// <summary>What stands between the brackets that open here; empty when none do.</summary>
    private static ReadOnlySpan<char> TagAt(string text, int index)
    {
        if (text[index] != '<')
            return default;

        var rest = text.AsSpan(index + 1, Math.Min(LongestTag, text.Length - index - 1));
        return rest[..Math.Max(rest.IndexOf('>'), 0)];
    }

    /// <returns>The tag's name, or null when it is none.</returns>
    private static string? Open(ReadOnlySpan<char> tag, ref Letter style)
    {
        if (tag is "b")
        {
            style.Bold = true;
            return "b";
        }
        if (tag.StartsWith("size=") && int.TryParse(tag[5..].Trim('"'), out int size) && size > 0)
        {
            style.Size = Math.Min(size, LargestSize);
            return "size";
        }
        if (tag.StartsWith("color=") && ReadColor(tag[6..].Trim('"')) is { } color)
        {
            style.Color = color;
            return "color";
        }
        return null;
    }

    private static Color? ReadColor(ReadOnlySpan<char> text)
    {
        if (Color.TryParseHex(text, out var color))
            return color;
        return NamedColors.TryGetValue(text, out int rgb) ? Color.FromBytes(rgb >> 16, rgb >> 8 & 255, rgb & 255) : null;
    }
}
