namespace Arvenhold.LocalServer;

/// <summary>Refusals that are sentences in the caller's language, from the files in content/refusals.</summary>
public sealed class Refusals
{
    private readonly Dictionary<string, LocalText> _texts = [];

    public Refusals()
    {
        foreach (var entry in Content.LoadFolder("refusals").SelectMany(file => file.Entries))
        {
            if (!_texts.TryAdd(entry.Key, entry.AsLocalText()))
                throw entry.Error("is given in another file too");
        }
    }

    public LocalText this[string key] => _texts[key];

    /// <summary>The sentence for a code, if it has one. Any other text stays.</summary>
    public string InWords(string errmsg, Language language) =>
        _texts.TryGetValue(errmsg, out var sentence) ? sentence[language] : errmsg;

    public Refusal Refuse(Call call, string key, params ReadOnlySpan<object?> arguments) =>
        new(CountedWords.Format(_texts[key][call.Language], arguments));
}
