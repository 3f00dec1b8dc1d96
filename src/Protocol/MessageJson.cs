using System.Buffers;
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
    private static string ReadText(ref Utf8JsonReader reader)
    {
        var raw = Encoding.UTF8.GetString(reader.ValueSpan);
        return reader.ValueIsEscaped ? Unescape(raw) : raw;
    }

    private static string Unescape(string raw)
    {
        var text = new StringBuilder(raw.Length);
        for (var i = 0; i < raw.Length; i++)
        {
            var plain = raw.AsSpan(i).IndexOf('\\');
            text.Append(raw, i, plain < 0 ? raw.Length - i : plain);
            if (plain < 0)
                break;
            i += plain + 1;
            if (raw[i] == 'u')
            {
                text.Append((char)ushort.Parse(raw.AsSpan(i + 1, 4), System.Globalization.NumberStyles.HexNumber));
                i += 4;
            }
            else
            {
                text.Append(raw[i] switch { 'b' => '\b', 'f' => '\f', 'n' => '\n', 'r' => '\r', 't' => '\t', var c => c });
            }
        }
        return text.ToString();
    }
}
