using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>
/// A value of a request or a content file that knows where it stands. A read that does not fit throws an error naming
/// that place: a <see cref="Refusal"/> for a request, a <see cref="ContentException"/> with file and line for content.
/// Numbers and booleans are also taken in their text form, as clients often send them.
/// </summary>
public sealed class Node
{
    private const int MostItemsInRequest = 4096;

    private static readonly Dictionary<string, Language> Languages = Enum.GetValues<Language>().ToDictionary(each => $"{each}");

    private readonly Node? _holder;
    private readonly int _mostItems;
    private readonly Func<string, string, Exception> _errorAt;

    internal Node(object? value, string key, Node? holder, Func<string, string, Exception> errorAt, int mostItems = int.MaxValue)
    {
        _mostItems = mostItems;
        Value = value;
        Key = key;
        _holder = holder;
        _errorAt = errorAt;
    }

    /// <summary>The message value itself. Content is shared, so change only what <see cref="ToMessage"/> gives.</summary>
    public object? Value { get; }

    /// <summary>Its key in the map, or its index in the list, that holds it.</summary>
    public string Key { get; }

    /// <summary>False for an absent key and for null.</summary>
    public bool Exists => Value != null;

    /// <summary>The items of a list; none when the list is absent.</summary>
    public IReadOnlyList<Node> Items => Value switch
    {
        null => [],
        List<object?> list => [.. Limited(list, list.Count).Select((item, index) => Child(item, ValueText.Of(index)))],
        _ => throw Expected("a list"),
    };

    /// <summary>The values of a map in their order, each with its <see cref="Key"/>; none when the map is absent.</summary>
    public IReadOnlyList<Node> Entries =>
        Exists ? [.. Limited(AsMap(), AsMap().Count).Select(entry => Child(entry.Value, entry.Key))] : [];

    /// <summary>The value under a key. An absent one is no error until it is read.</summary>
    public Node this[string key] => Child(Exists ? AsMap().GetValueOrDefault(key) : null, key);

    public bool Has(string key) => this[key].Exists;

    // By key: without a fallback the key is required.

    public string Text(string key, string? fallback = null) =>
        this[key] is var value && (value.Exists || fallback == null) ? value.AsText() : fallback;

    public int Int(string key, int? fallback = null) =>
        this[key] is var value && (value.Exists || fallback == null) ? value.AsInt() : fallback.Value;

    public long Long(string key, long? fallback = null) =>
        this[key] is var value && (value.Exists || fallback == null) ? value.AsLong() : fallback.Value;

    public double Number(string key, double? fallback = null) =>
        this[key] is var value && (value.Exists || fallback == null) ? value.AsNumber() : fallback.Value;

    public bool Bool(string key, bool? fallback = null) =>
        this[key] is var value && (value.Exists || fallback == null) ? value.AsBool() : fallback.Value;

    public LocalText LocalText(string key) => this[key].AsLocalText();

    public string AsText() => Value is null or MessageMap or List<object?> ? throw Expected("a text") : ValueText.Of(Value);

    public int AsInt(int min = int.MinValue, int max = int.MaxValue) =>
        AsLong() is var number && number >= min && number <= max ? (int)number : throw Expected($"from {min} to {max}");

    public long AsLong() => Value is long whole ? whole
        : long.TryParse(ValueText.Of(Value), CultureInfo.InvariantCulture, out var number) ? number
        : throw Expected("a whole number");

    public double AsNumber() =>
        double.TryParse(ValueText.Of(Value), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        && double.IsFinite(number) ? number : throw Expected("a number");

    public bool AsBool() => ValueText.Of(Value).ToLowerInvariant() switch
    {
        "true" or "1" => true,
        "false" or "0" => false,
        _ => throw Expected("true or false"),
    };

    /// <summary>By name in any case, or by number.</summary>
    public T AsEnum<T>() where T : struct, Enum =>
        Enum.TryParse<T>(AsText(), ignoreCase: true, out var value) && Enum.IsDefined(value)
            ? value
            : throw Expected($"one of {string.Join(", ", Enum.GetNames<T>())}");

    /// <summary>A list of whole numbers, or a text of them joined by commas or semicolons.</summary>
    public IReadOnlyList<int> AsInts() => Value is string or long
        ? [.. Limited(AsText(), AsText().AsSpan().CountAny(',', ';'))
            .Split([',', ';'], StringSplitOptions.RemoveEmptyEntries).Select(part => Child(part, part).AsInt())]
        : [.. Items.Select(item => item.AsInt())];

    public MessageMap AsMap() => Value as MessageMap ?? throw Expected("a map");

    /// <summary>A map of texts by language, or one text for all languages.</summary>
    public LocalText AsLocalText()
    {
        if (Value is not MessageMap)
            return new LocalText(new Dictionary<Language, string> { [Language.en] = AsText() });
        if (Entries.FirstOrDefault(entry => !Languages.ContainsKey(entry.Key)) is { } stranger)
            throw stranger.Error($"is none of the languages {string.Join(", ", Languages.Keys)}");
        if (!Has("en"))
            throw Error("has no English text");
        return new LocalText(Entries.ToDictionary(entry => Languages[entry.Key], entry => entry.AsText()));
    }

    /// <summary>A deep copy to send, in which every map of texts by language has become the one text.</summary>
    public object? ToMessage(Language language) => Value switch
    {
        MessageMap map when map.GetValueOrDefault("en") is string => AsLocalText()[language],
        MessageMap => new MessageMap(Entries.Select(entry => KeyValuePair.Create(entry.Key, entry.ToMessage(language)))),
        List<object?> => Items.Select(item => item.ToMessage(language)).ToList(),
        _ => Value,
    };

    /// <summary>The exception to throw for a check of your own: <c>throw card["race"].Error("names no race")</c>.</summary>
    public Exception Error(string problem) => _errorAt(Path, problem);

    public static Node OfRequest(object? data) =>
        new(data, "", null, (path, problem) => new Refusal($"{Refusal.BadRequest}: data{path} {problem}"), MostItemsInRequest);

    private string Path => _holder == null ? "" : $"{_holder.Path}/{Key}";

    // Whatever a route does for each item, it does while every other call waits.
    private T Limited<T>(T list, int count) => count <= _mostItems ? list : throw Error($"has more than {_mostItems} items");

    private Node Child(object? value, string key) => new(value, key, this, _errorAt, _mostItems);

    private Exception Expected(string what) => Error(Exists ? $"must be {what}" : "is missing");
}
