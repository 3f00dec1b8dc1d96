using System.Globalization;

namespace Arvenhold.Protocol;

/// <summary>
/// Reads a record that the server sent. A missing key gives the fallback, where the read names one. Without a fallback it is
/// an error, and so is a null or any other value that does not fit: a <see cref="FormatException"/> that names the place,
/// such as "deck/cards/3/id". Values are read through their text, so 5 and "5" are alike.
/// </summary>
/// <param name="data">Anything but a map counts as an empty record.</param>
/// <param name="place">Where the record stands; empty for a whole reply.</param>
/// <param name="refusesFractions">A whole number may not be sent as 12.0, although the text of that is "12".</param>
public readonly struct RecordReader(object? data, string place = "", bool refusesFractions = false)
{
    private readonly MessageMap? _map = data as MessageMap;

    public MessageMap Map => _map ?? [];

    /// <summary>The value as it came; null when absent.</summary>
    public object? this[string key] => _map?.GetValueOrDefault(key);

    /// <summary>For what must be a map even though all its keys may be left out.</summary>
    public static RecordReader Of(object? value, string place) =>
        value is MessageMap ? new(value, place) : throw Unfit(place, "a record", value);

    public static int ParseInt(object? value, string place) =>
        int.TryParse(ValueText.Of(value), CultureInfo.InvariantCulture, out int number)
            ? number
            : throw Unfit(place, "a whole number", value);

    public static float ParseFloat(object? value, string place) =>
        float.TryParse(ValueText.Of(value), NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw Unfit(place, "a number", value);

    /// <summary>The same record where a null says no more than a missing key.</summary>
    public RecordReader WithoutNulls() => _map?.Any(entry => entry.Value == null) == true
        ? new(new MessageMap(_map.Where(entry => entry.Value != null)), place, refusesFractions)
        : this;

    public bool Has(string key) => _map?.ContainsKey(key) == true;

    public bool HasValue(string key) => this[key] != null;

    public bool HasText(string key) => this[key] is not (null or "");

    public object Required(string key) =>
        this[key] ?? throw new FormatException($"\"{PlaceOf(key)}\" is {(Has(key) ? "null" : "missing")}.");

    /// <summary>For a key that must be there although its value may be null.</summary>
    public object? Present(string key) => Has(key) ? this[key] : Required(key);

    public RecordReader Record(string key) => new(Of(Required(key), PlaceOf(key)).Map, PlaceOf(key), refusesFractions);

    public List<object?> List(string key) =>
        Required(key) as List<object?> ?? throw Unfit(PlaceOf(key), "a list", this[key]);

    public List<RecordReader> Records(string key)
    {
        string list = PlaceOf(key);
        return [.. List(key).Select((item, index) => new RecordReader(item, $"{list}/{index}"))];
    }

    /// <summary>One position of a list whose positions each mean something else.</summary>
    public object? Element(string key, int index) => List(key) is var list && index < list.Count
        ? list[index]
        : throw new FormatException($"\"{PlaceOf(key)}\" is too short.");

    public string Text(string key) => ValueText.Of(Required(key));

    public string Text(string key, string fallback) => Has(key) ? Text(key) : fallback;

    public int Int(string key) => Whole<int>(key);

    public int Int(string key, int fallback) => Has(key) ? Int(key) : fallback;

    public long Long(string key) => Whole<long>(key);

    public long Long(string key, long fallback) => Has(key) ? Long(key) : fallback;

    public float Float(string key) =>
        float.TryParse(Text(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw Unfit(PlaceOf(key), "a number", this[key]);

    public float Float(string key, float fallback) => Has(key) ? Float(key) : fallback;

    /// <summary>"True" or "False" in any case; false when absent.</summary>
    public bool Bool(string key) =>
        Has(key) && (bool.TryParse(Text(key), out bool value) ? value : throw Unfit(PlaceOf(key), "true or false", this[key]));

    /// <summary>A required flag that is set when its text is "1".</summary>
    public bool IsOne(string key) => Text(key) == "1";

    /// <summary>Texts joined by ';', without the empty ones.</summary>
    public string[] Pieces(string key) => Text(key).Split(';', StringSplitOptions.RemoveEmptyEntries);

    public List<int> IntPieces(string key) => IntsOf(Pieces(key), PlaceOf(key));

    /// <summary>Integers joined by ';'. Here an empty piece is an error.</summary>
    public List<int> Ints(string key) => IntsOf(Text(key).Split(';'), PlaceOf(key));

    private static List<int> IntsOf(string[] pieces, string place) => [.. pieces.Select(piece => ParseInt(piece, place))];

    private static FormatException Unfit(string place, string wanted, object? value) =>
        new($"\"{place}\" must be {wanted}, not \"{ValueText.Of(value)}\".");

    private string PlaceOf(string key) => string.IsNullOrEmpty(place) ? key : $"{place}/{key}";

    private T Whole<T>(string key) where T : IParsable<T> =>
        T.TryParse(Text(key), CultureInfo.InvariantCulture, out var number) && !(refusesFractions && this[key] is double or float)
            ? number
            : throw Unfit(PlaceOf(key), "a whole number", this[key]);
}
