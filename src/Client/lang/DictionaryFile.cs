using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Client.Lang;

/// <summary>
/// The stored form of a dictionary: one text a line, <c>KEY.en = words</c>. A line that begins with # is a remark,
/// \n is a line break, and double quotes around a text keep the spaces at its ends.
/// </summary>
public sealed class DictionaryFile
{
    private readonly OrderedDictionary<string, Dictionary<Language, string>> _texts = [];

    public IEnumerable<string> Keys => _texts.Keys;

    /// <summary>All dictionaries among the assets, by name.</summary>
    public static Dictionary<string, DictionaryFile> ReadAll() => Assets.ListFiles("", "*.lang", recursive: true)
        .ToDictionary(file => Path.GetFileNameWithoutExtension(file.Path), file => Parse(file.ReadText()));

    /// <exception cref="FormatException">A line is not of the form, or repeats a key's language.</exception>
    public static DictionaryFile Parse(string content)
    {
        var file = new DictionaryFile();
        foreach (var (index, line) in content.Split('\n', StringSplitOptions.TrimEntries).Index())
        {
            if (line.Length > 0 && line[0] != '#' && !file.TryAdd(line))
                throw new FormatException($"Line {index + 1} is not a new \"KEY.language = text\": {line}");
        }
        return file;
    }

    /// <summary>The text written for this very language, if there is one.</summary>
    public string? Written(string key, Language language) => _texts.GetValueOrDefault(key)?.GetValueOrDefault(language);

    /// <summary>What a player reads: an untranslated text is simplified Chinese for tw, English for the others.</summary>
    public string? Shown(string key, Language language) =>
        Written(key, language) ?? Written(key, language == Language.tw ? Language.cn : Language.en);

    private bool TryAdd(string line)
    {
        var equals = line.IndexOf('=');
        var point = line.LastIndexOf('.', Math.Max(equals, 0));
        if (point <= 0 || !Enum.TryParse(line.AsSpan(point + 1, equals - point - 1), out Language language))
            return false;

        var key = line[..point];
        if (!_texts.TryGetValue(key, out var texts))
            _texts[key] = texts = [];
        return texts.TryAdd(language, Unescape(line[(equals + 1)..].TrimStart()));
    }

    private static string Unescape(string text) => (text is ['"', .. var inner, '"'] ? inner : text).Replace(@"\n", "\n");
}
