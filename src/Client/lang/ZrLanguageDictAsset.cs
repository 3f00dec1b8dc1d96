/*
 * Turns a dictionary file into texts grouped by language. LanguageDictReader parses the file and
 * passes it to From, which builds one DictData for each language; ToMap later turns each of these
 * into the map that a key table hands to the database.
 */
namespace Arvenhold.Client.Lang;

/// <summary>One dictionary in every language: element i of <see cref="dicts"/> holds the language with the number i.</summary>
public sealed class ZrLanguageDictAsset(string dictName, ZrLanguageDictAsset.DictData[] dicts) : Asset
{
    public sealed record KeyValuePair(string? key, string value);

    public sealed record DictData(KeyValuePair?[] data)
    {
        public Dictionary<string, string> ToMap()
        {
            var map = new Dictionary<string, string>(data.Length);
            foreach (var pair in data)
            {
                // Null pairs and pairs without a key are skipped. Of two equal keys the later one
                // wins, where Add would throw.
                if (!string.IsNullOrEmpty(pair?.key))
                    map[pair.key] = pair.value;
            }
            return map;
        }
    }

    public string dictName { get; } = dictName;
    /// <summary>
    /// ZrLanguageDict.InitData casts the position back to a Language, so element 3 is read as fa.
    /// </summary>
    public DictData[] dicts { get; } = dicts;

    /// <summary>Untranslated texts are filled in here, so that nobody who asks later meets a gap.</summary>
    public static ZrLanguageDictAsset From(string dictName, DictionaryFile file) => new(dictName,
    [
        .. from language in Enum.GetValues<ZrLanguage.Language>()
           select new DictData(
           [
               .. from key in file.Keys
                  let text = file.Shown(key, language)
                  where text != null
                  select new KeyValuePair(key, text),
           ]),
    ]);
}

internal sealed class LanguageDictReader : AssetReader
{
    public override Type AssetType => typeof(ZrLanguageDictAsset);

    public override string[] Endings { get; } = [".lang"];

    public override string[] Aliases { get; } = [".asset"];

    /// <summary>
    /// The dictionary takes its name from the file, and a malformed line surfaces as Parse's
    /// FormatException.
    /// </summary>
    public override Asset Read(AssetFile file) =>
        ZrLanguageDictAsset.From(Path.GetFileNameWithoutExtension(file.Path), DictionaryFile.Parse(file.ReadText()));
}
