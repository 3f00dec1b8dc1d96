using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Arvenhold.Protocol;

/// <summary>
/// Reads and writes message values: null, text, <see cref="long"/> (no point), <see cref="double"/> (a point or an
/// exponent), <see cref="bool"/>, <c>List&lt;object?&gt;</c> and <see cref="MessageMap"/>. Safe on any thread.
/// </summary>
public static partial class MessageJson
{
    private const int MaxDepth = 128;

    /// <exception cref="JsonException">The text is not one JSON value.</exception>
    public static object? Read(string json)
    {
        var bytes = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetByteCount(json));
        try
        {
            var length = Encoding.UTF8.GetBytes(json, bytes);
            var reader = new Utf8JsonReader(bytes.AsSpan(0, length), new JsonReaderOptions { MaxDepth = MaxDepth });
            reader.Read();
            var value = ReadValue(ref reader);
            reader.Read(); // Throws when anything follows the value.
            return value;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(bytes);
        }
    }

    /// <summary>False for null and for anything that is not one JSON value.</summary>
    public static bool TryRead(string? json, out object? value)
    {
        try
        {
            value = Read(json ?? "");
            return true;
        }
        catch (JsonException)
        {
            value = null;
            return false;
        }
    }

    /// <summary>Reads the value whose first token the reader stands on, and leaves the reader on its last.</summary>
    public static object? ReadValue(ref Utf8JsonReader reader) => reader.TokenType switch
    {
        JsonTokenType.StartObject => ReadMap(ref reader),
        JsonTokenType.StartArray => ReadList(ref reader),
        JsonTokenType.String or JsonTokenType.PropertyName => ReadText(ref reader),
        JsonTokenType.Number => reader.TryGetInt64(out var whole) ? whole : (object)reader.GetDouble(),
        JsonTokenType.True => true,
        JsonTokenType.False => false,
        _ => null,
    };

    private static MessageMap ReadMap(ref Utf8JsonReader reader)
    {
        var map = new MessageMap();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var key = ReadText(ref reader);
            reader.Read();
            map[key] = ReadValue(ref reader);
        }
        return map;
    }

    private static List<object?> ReadList(ref Utf8JsonReader reader)
    {
        var list = new List<object?>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            list.Add(ReadValue(ref reader));
        return list;
    }

    // The reader's own GetString throws at half a surrogate pair, and one nickname cut inside an emoji
    // would cost the whole message.
    private static string ReadText(ref Utf8JsonReader reader) =>
        reader.ValueIsEscaped ? ReadEscaped(reader.ValueSpan) : Encoding.UTF8.GetString(reader.ValueSpan);

    private static string ReadEscaped(ReadOnlySpan<byte> raw)
    {
        var text = ArrayPool<char>.Shared.Rent(raw.Length);
        try
        {
            var length = Encoding.UTF8.GetChars(raw, text);
            return new string(text, 0, Unescape(text.AsSpan(0, length)));
        }
        finally
        {
            ArrayPool<char>.Shared.Return(text);
        }
    }

    /// <summary>Works in place, since the result is never longer.</summary>
    private static int Unescape(Span<char> text)
    {
        var written = text.IndexOf('\\');
        for (var read = written; read < text.Length; read++)
        {
            var c = text[read];
            if (c == '\\')
            {
                c = text[++read];
                if (c == 'u')
                {
                    c = (char)ushort.Parse(text.Slice(read + 1, 4), NumberStyles.HexNumber);
                    read += 4;
                }
                else
                {
                    c = c switch { 'b' => '\b', 'f' => '\f', 'n' => '\n', 'r' => '\r', 't' => '\t', _ => c };
                }
            }
            text[written++] = c;
        }
        return written;
    }
}
