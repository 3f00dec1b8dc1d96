/*
 * Checks the shipped language dictionaries as a whole, against the key classes in code and the
 * labels in templates. The constructor reads all dictionary files, and AllKeys flattens them into
 * one row per file and key. Each test is a query that selects the faulty entries, and AssertNone
 * fails with the full list of them.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using ZrLanguageInternal;
using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Client.Tests.Lang;

public class DictionaryContentTests : WorldTest
{
    private readonly Dictionary<string, DictionaryFile> _files;

    public DictionaryContentTests() => _files = DictionaryFile.ReadAll();

    private IEnumerable<(string Name, DictionaryFile File, string Key)> AllKeys =>
        _files.SelectMany(pair => pair.Value.Keys, (pair, key) => (pair.Key, pair.Value, key));

    [Fact]
    public void EveryDeclaredKeyShowsATextInEveryLanguage()
    {
        // The handler must be set before a table is first read, or the texts cannot be loaded.
        ZrResources.InitHandler();

        // Declared tables and files must match both ways; a file without a class fails as well as
        // a class without a file.
        Assert.Equal(_files.Keys.Order(), LanguageDictDatabase.dictTypes.Keys.Order());
        // The keys are the public static fields of the table's class, so GetValue takes no
        // instance. One language without a text is enough to report a key.
        AssertNone(
            from table in LanguageDictDatabase.dictTypes.Values
            from member in table.GetType().GetFields(BindingFlags.Public | BindingFlags.Static)
            let key = member.GetValue(null)!.ToString()
            where Enum.GetValues<Language>().Any(language => ZrLanguage.GetLoadedString(language, table.name, key) == null)
            select $"{table.name} {key}");
    }

    [Fact]
    public void EveryKeyIsWrittenInAllLanguages() => AssertNone(
        from entry in AllKeys
        from language in Enum.GetValues<Language>()
        where entry.File.Written(entry.Key, language) == null
        select $"{entry.Name} {entry.Key}.{language}");

    /// <summary>
    /// Order and repetition do not matter, nor does a format after the number: "{1} {0:N2} {1}" and
    /// "{0} {1}" both reduce to "{0{1".
    /// </summary>
    [Fact]
    public void AllLanguagesOfAKeyTakeTheSamePlaceholders() => AssertNone(
        from entry in AllKeys
        let sets = Enum.GetValues<Language>().Select(language => Placeholders(entry.File.Shown(entry.Key, language) ?? ""))
        where sets.Distinct().Count() > 1
        select $"{entry.Name} {entry.Key}");

    /// <summary>
    /// The underscored attribute wins over the plain one. A label without a dictionary name passes
    /// if any file has its key, and one without a key is skipped.
    /// </summary>
    [Fact]
    public void EveryKeyThatATemplateNamesExists() => AssertNone(
        from template in Assets.ListFiles("", "*.xml", recursive: true)
        from label in XDocument.Parse(template.ReadText()).Descendants(nameof(ZrLanguageTextController))
        let name = (label.Attribute("_dictName") ?? label.Attribute("dictName"))?.Value
        let key = (label.Attribute("_index") ?? label.Attribute("index"))?.Value
        where key != null && !_files.Any(file => file.Key == (name ?? file.Key) && file.Value.Keys.Contains(key))
        select $"{template.Path}: {name} {key}");

    // A stray brace counts as a placeholder of its own, since it makes formatting throw.
    private static string Placeholders(string text) =>
        string.Concat(Regex.Matches(text, @"(\{\d+)[^{}]*\}|[{}]").Select(match => match.Groups[1].Value).Distinct().Order());

    /// <summary>
    /// The query runs twice, once for Any and once for the message, so it has to give the same rows
    /// again.
    /// </summary>
    private static void AssertNone(IEnumerable<string> faults) => Assert.True(!faults.Any(), string.Join('\n', faults));
}
