using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Arvenhold.Protocol;

public static partial class MessageJson
{
    private const int LargestSpare = 1 << 18;

    /// <summary>Each thread's last, so that not every message makes one grow.</summary>
    [ThreadStatic]
    private static StringBuilder? _spare;

    private static readonly SearchValues<char> Plain =
        SearchValues.Create([.. Enumerable.Range(' ', '~' - ' ' + 1).Select(code => (char)code).Except("\"\\")]);

    /// <summary>
    /// Compact JSON with only what must be escaped, since the length of a message decides about its compression.
    /// Any dictionary is a map and any other sequence a list; other objects go as their <see cref="ValueText"/>.
    /// </summary>
    /// <exception cref="JsonException">The value contains itself.</exception>
    public static string Write(object? value)
    {
        var json = _spare ?? new StringBuilder(256);
        _spare = null;
        WriteValue(json.Clear(), value, 0);
        if (json.Capacity <= LargestSpare)
            _spare = json;
        return json.ToString();
    }

    private static void WriteValue(StringBuilder json, object? value, int depth)
    {
        if (depth > MaxDepth)
            throw new JsonException($"The message is nested deeper than {MaxDepth} levels.");

        switch (value)
        {
            case null:
                json.Append("null");
                break;
            case string text:
                WriteText(json, text);
                break;
            case bool flag:
                json.Append(flag ? "true" : "false");
                break;
            case long or int or short or sbyte or ulong or uint or ushort or byte:
                json.Append(CultureInfo.InvariantCulture, $"{value}");
                break;
            case double number when double.IsFinite(number):
                WriteReal(json, ValueText.Of(number));
                break;
            case float number when float.IsFinite(number):
                WriteReal(json, ValueText.Of(number));
                break;
            case decimal number:
                WriteReal(json, ValueText.Of((double)number));
                break;
            case IDictionary map:
                WriteMap(json, map, depth + 1);
                break;
            case IEnumerable list:
                WriteList(json, list, depth + 1);
                break;
            default:
                WriteText(json, ValueText.Of(value));
                break;
        }
    }

    private static void WriteReal(StringBuilder json, string digits) =>
        json.Append(digits).Append(digits.AsSpan().ContainsAny('.', 'E') ? "" : ".0");

    private static void WriteMap(StringBuilder json, IDictionary map, int depth)
    {
        json.Append('{');
        var entries = map.GetEnumerator();
        for (var separator = ""; entries.MoveNext(); separator = ",")
        {
            WriteText(json.Append(separator), ValueText.Of(entries.Key));
            WriteValue(json.Append(':'), entries.Value, depth);
        }
        json.Append('}');
    }

    private static void WriteList(StringBuilder json, IEnumerable list, int depth)
    {
        json.Append('[');
        var separator = "";
        foreach (var item in list)
        {
            WriteValue(json.Append(separator), item, depth);
            separator = ",";
        }
        json.Append(']');
    }

    private static void WriteText(StringBuilder json, string text)
    {
        json.Append('"');
        for (var i = 0; i < text.Length; i++)
        {
            // A note of a big battle is a text of a hundred thousand characters, within another.
            var plain = text.AsSpan(i).IndexOfAnyExcept(Plain);
            json.Append(text, i, plain < 0 ? text.Length - i : plain);
            if (plain < 0)
                break;
            var c = text[i += plain];
            if (c is '"' or '\\')
                json.Append('\\').Append(c);
            else if (c is '\n' or '\r' or '\t')
                json.Append(c == '\n' ? @"\n" : c == '\r' ? @"\r" : @"\t");
            else if (char.IsSurrogatePair(text, i))
                json.Append(c).Append(text[++i]);
            else if (c < ' ' || char.IsSurrogate(c)) // Half a pair has no UTF-8 form: only an escape carries it.
                json.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}");
            else
                json.Append(c);
        }
        json.Append('"');
    }
}
