namespace ZrLanguageInternal;

/// <summary>The codes by which the chat's translation service knows languages. The order of the rows decides ties.</summary>
public static partial class LanguageCodeDatabase
{
    private static readonly ZrLanguage.LanguageCode[] _database = InitDatabase();

    /// <summary>A copy of the first row of that English name or, failing that, of a like name ("ChineseSimplified").</summary>
    public static ZrLanguage.LanguageCode? Find(string? englishName)
    {
        if (englishName?.ToLowerInvariant() is not { } query)
            return null;
        var found = Array.Find(_database, row => row.englishName.ToLowerInvariant() == query)
            ?? Array.Find(_database, row => BroadEqual(row.englishName, query));
        return found == null ? null : new ZrLanguage.LanguageCode(found);
    }

    private static bool BroadEqual(string databaseName, string inputName)
    {
        var name = databaseName.ToLowerInvariant();
        return name.Contains(inputName) || inputName.Contains(name) || string.Concat(name.Split(' ').Reverse()) == inputName;
    }
}
