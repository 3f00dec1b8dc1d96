using System.Text;
using System.Text.RegularExpressions;

namespace Arvenhold.Client.Lang;

/// <summary>
/// The smallest thing that reordering may move: a character, a surrogate pair or a placeholder such as {0}, with the
/// style tags that are open around it.
/// </summary>
internal readonly partial record struct Glyph(string Text, Glyph.Style? Tags)
{
    /// <summary>An open tag, such as "color" written as &lt;color=red&gt;, inside the tags opened before it.</summary>
    public sealed record Style(string Name, string Opening, Style? Outer);

    public char First => Text[0];

    /// <summary>Where it begins in the text that it was split from.</summary>
    public int Index { get; init; }

    /// <summary>Set by <see cref="DisplayOrder"/> on what is read from right to left.</summary>
    public bool IsReversed { get; init; }

    public static List<Glyph> Split(string text, bool readTags)
    {
        var glyphs = new List<Glyph>(text.Length);
        Style? style = null;
        for (var at = 0; at < text.Length;)
        {
            var tag = readTags && text[at] == '<' ? Tag().Match(text, at) : Match.Empty;
            if (tag.Success)
            {
                style = text[at + 1] == '/' ? style?.Outer : new Style(tag.Groups["name"].Value, tag.Value, style);
                at += tag.Length;
                continue;
            }
            var length = text[at] == '{' ? Math.Max(Placeholder().Match(text, at).Length, 1)
                : char.IsSurrogatePair(text, at) ? 2
                : 1;
            glyphs.Add(new Glyph(text.Substring(at, length), style) { Index = at });
            at += length;
        }
        return glyphs;
    }

    /// <summary>Writes the glyphs in the order given, opening and closing their tags anew.</summary>
    public static string Write(IEnumerable<Glyph> glyphs)
    {
        var text = new StringBuilder();
        Style? open = null;
        foreach (var glyph in glyphs)
        {
            if (glyph.Tags != open)
            {
                Close(text, open);
                Open(text, open = glyph.Tags);
            }
            text.Append(glyph.Text);
        }
        Close(text, open);
        return text.ToString();
    }

    private static void Open(StringBuilder text, Style? style)
    {
        if (style == null)
            return;
        Open(text, style.Outer);
        text.Append(style.Opening);
    }

    private static void Close(StringBuilder text, Style? style)
    {
        for (; style != null; style = style.Outer)
            text.Append($"</{style.Name}>");
    }

    [GeneratedRegex(@"\G</?(?<name>color|size|b|i)(=[^<>]+)?>")]
    private static partial Regex Tag();

    [GeneratedRegex(@"\G\{[0-9]+(:[^{}]*)?\}")]
    private static partial Regex Placeholder();
}
