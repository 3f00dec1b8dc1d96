namespace Arvenhold.LocalServer;

/// <summary>The languages, named as envelopes and content files name them.</summary>
public enum Language { cn, tw, en, fa, ar }

/// <summary>
/// A text in up to five languages, written in content as {"en": "...", "cn": "..."}. English is required and stands in
/// for a missing language, except that traditional Chinese tries simplified first.
/// </summary>
public sealed class LocalText(IReadOnlyDictionary<Language, string> texts)
{
    public string this[Language language] =>
        texts.GetValueOrDefault(language) ?? (language == Language.tw ? this[Language.cn] : texts[Language.en]);

    public static LocalText Of(Func<Language, string> text) => new(Enum.GetValues<Language>().ToDictionary(each => each, text));

    /// <summary>A map to send, in which every value that is such a text has become the one of that language.</summary>
    public static MessageMap Resolve(IEnumerable<KeyValuePair<string, object?>> values, Language language) =>
        new(values.Select(entry => entry.Value is LocalText text ? new(entry.Key, text[language]) : entry));

    /// <summary>All five, to be stored.</summary>
    public MessageMap ToMap() =>
        new(Enum.GetValues<Language>().Select(each => KeyValuePair.Create($"{each}", (object?)this[each])));

    public bool Has(Language language) => texts.ContainsKey(language);
}
