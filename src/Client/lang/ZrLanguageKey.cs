namespace Arvenhold.Client.Lang;

/// <summary>One key of a table. Used as a string it is the key ("CONFIRM"); the words are in <see cref="value"/>.</summary>
public sealed class ZrLanguageKey<TDict>(string key) where TDict : ZrLanguageDict<TDict>, new()
{
    public string key { get; } = key;

    /// <summary>
    /// The text in the current language. A test sees to it that every declared key has one, so callers need not
    /// check; it is null only when the table could not load.
    /// </summary>
    public string value => ZrLanguageDict<TDict>.GetLoadedString(key)!;

    public static implicit operator string(ZrLanguageKey<TDict> key) => key.key;

    public string? Value(ZrLanguage.Language language) => ZrLanguageDict<TDict>.GetLoadedString(language, key);

    public void Value(ZrCallBackString? callback) => ZrLanguageDict<TDict>.GetString(key, callback);

    public void Value(ZrLanguage.Language language, ZrCallBackString? callback) =>
        ZrLanguageDict<TDict>.GetString(language, key, callback);

    /// <summary>The text with its placeholders filled in; the bare key when the table could not load.</summary>
    public string Format(params ReadOnlySpan<object?> arguments) => CountedWords.Format(value ?? key, arguments);

    public void FillText(Text component) => ZrLanguageDict<TDict>.GetStringForText(component, key);

    public override string ToString() => key;
}
