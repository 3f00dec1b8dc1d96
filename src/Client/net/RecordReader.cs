using System.Globalization;

namespace Arvenhold.Client.Net;

/// <summary>
/// Strict reads of a record that the server sent. Values are read through their text, so 5 and "5" are alike. A missing key
/// without a fallback, a null, or a value that does not fit throws a <see cref="FormatException"/> that names the key.
/// In the records whose Or reads are used, whatever is missing or does not fit has a default, as <see
/// cref="LogicUtils.TryGetValue"/> gives it.
/// </summary>
/// <param name="data">Anything but a map counts as an empty record.</param>
/// <param name="refusesFractions">A whole number may not be sent as 12.0, although the text of that is "12".</param>
public readonly struct RecordReader(object? data, bool refusesFractions = false)
{
    private readonly MessageMap? _map = data as MessageMap;

    public MessageMap Map => _map ?? [];

    /// <summary>The value as it came; null when absent.</summary>
    public object? this[string key] => _map?.GetValueOrDefault(key);

    public static implicit operator RecordReader(MessageMap? map) => new(map);

    /// <summary>A record for every element; one that is no map gives a record of defaults.</summary>
    public static List<T> Each<T>(object? list, Func<RecordReader, T> parse) =>
        (list as List<object?>)?.ConvertAll(element => parse(new(element))) ?? [];

    /// <summary>For what must be a map even though all its keys may be left out.</summary>
    public static RecordReader Of(object? value, string what) =>
        value is MessageMap ? new(value) : throw Unfit(what, "a record", value);

    public static int ParseInt(object? value, string what) => Whole<int>(value, what);

    public static float ParseFloat(object? value, string what) =>
        float.TryParse(ValueText.Of(value), NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw Unfit(what, "a number", value);

    public bool Has(string key) => _map?.ContainsKey(key) == true;

    public bool HasValue(string key) => this[key] != null;

    public bool HasText(string key) => this[key] is not (null or "");

    public object Required(string key) =>
        this[key] ?? throw new FormatException($"\"{key}\" is {(Has(key) ? "null" : "missing")}.");

    /// <summary>For a key that must be there although its value may be null.</summary>
    public object? Present(string key) => Has(key) ? this[key] : Required(key);

    public RecordReader Record(string key) => new(Of(Required(key), key).Map, refusesFractions);

    public List<object?> List(string key) => Required(key) as List<object?> ?? throw Unfit(key, "a list", this[key]);

    /// <summary>One position of a list whose positions each mean something else.</summary>
    public object? Element(string key, int index) =>
        List(key) is var list && index < list.Count ? list[index] : throw new FormatException($"\"{key}\" is too short.");

    public string Text(string key) => ValueText.Of(Required(key));

    public string Text(string key, string fallback) => Has(key) ? Text(key) : fallback;

    public string TextOr(string key, string fallback = "") => LogicUtils.TryGetValue<string>(_map, key, fallback);

    public int IntOr(string key, int fallback = 0) => LogicUtils.TryGetValue<int>(_map, key, fallback);

    public float FloatOr(string key) => LogicUtils.TryGetValue<float>(_map, key);

    public bool FlagOr(string key) => LogicUtils.TryGetValue<bool>(_map, key);

    public int Int(string key) => Whole<int>(Counted(key), key);

    public int Int(string key, int fallback) => Has(key) ? Int(key) : fallback;

    public long Long(string key) => Whole<long>(Counted(key), key);

    public long Long(string key, long fallback) => Has(key) ? Long(key) : fallback;

    public float Float(string key) => ParseFloat(Required(key), key);

    public float Float(string key, float fallback) => Has(key) ? Float(key) : fallback;

    /// <summary>"True" or "False" in any case; false when absent.</summary>
    public bool Bool(string key) =>
        Has(key) && (bool.TryParse(Text(key), out bool value) ? value : throw Unfit(key, "true or false", this[key]));

    /// <summary>A required flag that is set when its text is "1".</summary>
    public bool IsOne(string key) => Text(key) == "1";

    /// <summary>Texts joined by ';', without the empty ones.</summary>
    public string[] Pieces(string key) => Text(key).Split(';', StringSplitOptions.RemoveEmptyEntries);

    public List<int> IntPieces(string key) => [.. Pieces(key).Select(piece => ParseInt(piece, key))];

    /// <summary>Integers joined by ';'. Here an empty piece is an error.</summary>
    public List<int> Ints(string key) => [.. Text(key).Split(';').Select(piece => ParseInt(piece, key))];

    private static T Whole<T>(object? value, string what) where T : IParsable<T> =>
        T.TryParse(ValueText.Of(value), CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Unfit(what, "a whole number", value);

    private object Counted(string key) =>
        Required(key) is var value && refusesFractions && value is double or float
            ? throw Unfit(key, "a whole number", value) : value;

    private static FormatException Unfit(string what, string wanted, object? value) =>
        new($"\"{what}\" must be {wanted}, not \"{ValueText.Of(value)}\".");
}
