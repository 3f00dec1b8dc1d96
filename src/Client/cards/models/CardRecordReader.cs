using System.Globalization;

namespace Arvenhold.Client.Cards;

/// <summary>
/// Reads card and skill records, which write their lists as texts and allow no null. Every value is taken by its text;
/// whatever is missing or malformed throws a <see cref="FormatException"/> that names the key.
/// </summary>
internal readonly struct CardRecordReader(MessageMap map)
{
    public MessageMap Map => map;

    public static CardRecordReader Of(object? value, string what) =>
        new(value as MessageMap ?? throw new FormatException($"{what} is not a dictionary"));

    public static int ParseInt(ReadOnlySpan<char> text, string what) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value
            : throw new FormatException($"\"{what}\" holds \"{text}\", which is not an integer");

    public static float ParseFloat(ReadOnlySpan<char> text, string what) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value
            : throw new FormatException($"\"{what}\" holds \"{text}\", which is not a number");

    public bool Has(string key) => map.ContainsKey(key);

    public bool HasValue(string key) => map.TryGetValue(key, out object? value) && value != null;

    public bool HasText(string key) => HasValue(key) && Text(key).Length > 0;

    public string Text(string key) => ValueText.Of(Value(key));

    public int Int(string key) => ParseInt(Text(key), key);

    public float Float(string key) => ParseFloat(Text(key), key);

    public bool Bool(string key) =>
        bool.TryParse(Text(key), out bool value) ? value : throw new FormatException($"\"{key}\" is neither true nor false");

    /// <summary>The forms with a second argument give it when the key is absent.</summary>
    public string Text(string key, string absent) => Has(key) ? Text(key) : absent;

    public int Int(string key, int absent) => Has(key) ? Int(key) : absent;

    public float Float(string key, float absent) => Has(key) ? Float(key) : absent;

    /// <summary>Integers joined by ';'. An empty piece is an error.</summary>
    public List<int> Ints(string key) => [.. Text(key).Split(';').Select(piece => ParseInt(piece, key))];

    /// <summary>Texts joined by ';', without the empty ones.</summary>
    public string[] Pieces(string key) => Text(key).Split(';', StringSplitOptions.RemoveEmptyEntries);

    public List<int> IntPieces(string key) => [.. Pieces(key).Select(piece => ParseInt(piece, key))];

    public CardRecordReader Child(string key) => Of(Value(key), $"\"{key}\"");

    public List<object?> List(string key) => Value(key) as List<object?> ?? throw new FormatException($"\"{key}\" is not a list");

    /// <summary>One position of a list whose positions each mean something else.</summary>
    public object? Element(string key, int index) =>
        List(key) is var list && index < list.Count ? list[index] : throw new FormatException($"\"{key}\" is too short");

    private object Value(string key) =>
        map.TryGetValue(key, out object? value)
            ? value ?? throw new FormatException($"\"{key}\" is null")
            : throw new FormatException($"\"{key}\" is missing");
}
