/*
 * Reports on the game's dictionaries in one of three ways. Run reads them all, then lists the keys
 * that one language lacks, prints one key in every language, or prints a table of counts. The list
 * and the table both rest on Missing, so they agree on what lacks a text.
 */
using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Game;

public sealed class TextsCommand : Command
{
    private static readonly Language[] Languages = Enum.GetValues<Language>();

    public override string Usage => "--texts [KEY]";

    public override string Summary => "Prints a text in all languages; without a key, how many texts each dictionary lacks.";

    /// <summary>
    /// Needs --texts beside it, since that switch alone chooses this command.
    /// </summary>
    public override IEnumerable<Switch> Switches => [new("--missing LANGUAGE", "Lists the keys that lack cn, tw, en, fa or ar.")];

    public override int Run(Arguments arguments)
    {
        using var world = GameWorld.Start(arguments);
        var dictionaries = DictionaryFile.ReadAll();
        // Comes first, so a key given together with --missing is ignored.
        if (arguments.Value("--missing") is { } name)
            PrintMissing(dictionaries, Parse(name));
        else if (arguments.Values("--texts") is [var key, ..])
            PrintKey(dictionaries, key);
        else
            PrintCounts(dictionaries);
        return 0;
    }

    /// <summary>
    /// The names are compared first because Enum.Parse would also take a number such as "2". Upper
    /// and lower case must match.
    /// </summary>
    private static Language Parse(string name) => Enum.GetNames<Language>().Contains(name)
        ? Enum.Parse<Language>(name)
        : throw new UsageException($"The languages are {string.Join(", ", Languages)}.");

    /// <summary>
    /// Null alone counts as missing; an empty text does not. The query is lazy and runs anew for
    /// each caller.
    /// </summary>
    private static IEnumerable<string> Missing(DictionaryFile file, Language language) =>
        file.Keys.Where(key => file.Written(key, language) == null);

    private static void PrintMissing(Dictionary<string, DictionaryFile> dictionaries, Language language)
    {
        foreach (var (name, file) in dictionaries)
        {
            foreach (var key in Missing(file, language))
                Console.WriteLine($"{name} {key}: {file.Shown(key, language)}");
        }
    }

    // "BTN_CONFIRM" and the field's name "btnConfirm" find the same texts.
    private static void PrintKey(Dictionary<string, DictionaryFile> dictionaries, string wanted)
    {
        // Several dictionaries, or several keys in one, may match, and each match is printed.
        // ToList lets the count and the loop share one search.
        var found = (
            from dictionary in dictionaries
            from key in dictionary.Value.Keys
            where key.Replace("_", "").Equals(wanted.Replace("_", ""), StringComparison.OrdinalIgnoreCase)
            select (dictionary.Key, File: dictionary.Value, key)).ToList();
        if (found.Count == 0)
            throw new UsageException($"No dictionary has the key {wanted}.");

        foreach (var (name, file, key) in found)
        {
            Console.WriteLine($"{name} {key}");
            foreach (var language in Languages)
                Console.WriteLine($"  {language}  {file.Written(key, language) ?? "(missing)"}");
        }
    }

    private static void PrintCounts(Dictionary<string, DictionaryFile> dictionaries)
    {
        // Heading, rows and total share this method, and with it the column widths 32, 6 and 8. It
        // is generic because the heading's cells are strings and the others numbers.
        static void PrintRow<T>(string title, object keys, IEnumerable<T> cells) =>
            Console.WriteLine($"{title,-32}{keys,6}{string.Concat(cells.Select(cell => $"{cell,8}"))}");

        PrintRow("dictionary", "keys", Languages.Select(language => $"no {language}"));
        foreach (var (name, file) in dictionaries)
            PrintRow(name, file.Keys.Count(), Languages.Select(language => Missing(file, language).Count()));
        // Adds up the dictionaries, so a key that occurs in two of them counts twice.
        PrintRow("all", dictionaries.Values.Sum(file => file.Keys.Count()),
            Languages.Select(language => dictionaries.Values.Sum(file => Missing(file, language).Count())));
    }
}
