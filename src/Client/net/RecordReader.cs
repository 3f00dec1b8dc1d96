using System.Globalization;

namespace Arvenhold.Client.Net;

/// <summary>
/// Strict reads of a record that the server sent. Values are read through their text, so 5 and "5" are alike.
/// A missing key without a fallback, or a value that does not fit, throws a <see cref="FormatException"/> that names the key.
/// </summary>
/// <param name="data">Anything but a map counts as an empty record.</param>
public readonly struct RecordReader(object? data)
{
    public MessageMap? Map { get; } = data as MessageMap;

    /// <summary>The value as it came; null when absent.</summary>
    public object? this[string key] => Map?.GetValueOrDefault(key);

    public bool Has(string key) => Map?.ContainsKey(key) == true;

    public object? Required(string key) => Has(key) ? this[key] : throw new FormatException($"\"{key}\" is missing.");

    public RecordReader Record(string key) => Required(key) is MessageMap map ? new(map) : throw Unfit(key, "a record");

    public string Text(string key) => ValueText.Of(Required(key));

    public string Text(string key, string fallback) => Has(key) ? Text(key) : fallback;

    public int Int(string key) => Whole<int>(key);

    public int Int(string key, int fallback) => Has(key) ? Int(key) : fallback;

    public long Long(string key) => Whole<long>(key);

    public long Long(string key, long fallback) => Has(key) ? Whole<long>(key) : fallback;

    /// <summary>"True" or "False" in any case; false when absent.</summary>
    public bool Bool(string key) =>
        Has(key) && (bool.TryParse(Text(key), out var value) ? value : throw Unfit(key, "true or false"));

    /// <summary>A required flag that is set when its text is "1".</summary>
    public bool IsOne(string key) => Text(key) == "1";

    // The text of 12.0 is "12", so a number sent with a fraction has to be told by its type.
    private T Whole<T>(string key) where T : IParsable<T> =>
        this[key] is not (double or float) && T.TryParse(Text(key), CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Unfit(key, "a whole number");

    private FormatException Unfit(string key, string wanted) => new($"\"{key}\" must be {wanted}, not \"{Text(key)}\".");
}
