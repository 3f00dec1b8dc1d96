using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace ZrLanguageInternal;

/// <summary>Every loaded text, by language, dictionary and key, and the queries that wait for a remote dictionary.</summary>
public static partial class LanguageDictDatabase
{
    private static readonly Dictionary<LanguageDict, List<LanguageQueryEntry>> _queryDict = [];
    private static Dictionary<string, LanguageDict>?[] _database = [];
    private static Dictionary<string, ILanguageDict>? _dictTypes;

    static LanguageDictDatabase()
    {
        InitDatabase();
        World.Ended += () =>
        {
            Clear();
            onRequireLanguageDict = null;
            enableDebugString = true;
        };
    }

    public static ZrLanguage.OnRequireLanguageDict? onRequireLanguageDict { get; set; }
    public static bool enableDebugString { get; set; } = true;

    /// <summary>A blank of every key table, by dictionary name. Making the blanks loads nothing.</summary>
    public static IReadOnlyDictionary<string, ILanguageDict> dictTypes => _dictTypes ??= typeof(ILanguageDict).Assembly
        .GetTypes()
        .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(ILanguageDict)))
        .Select(type => (ILanguageDict)Activator.CreateInstance(type)!)
        .ToDictionary(table => table.name);

    public static void GetString(Language language, string dictName, string? index, ZrCallBackString? callback)
    {
        var dict = GetDict(language, dictName);
        if (!TryWait(language, dict, index, callback))
            callback?.Invoke(dict.Get(index) ?? (enableDebugString ? GenDebugString(language, dictName, index) : null!));
    }

    public static void RequireUpdate(Language language, string dictName, ZrCallBackString? callback)
    {
        var dict = GetDict(language, dictName);
        if (TryWait(language, dict, null, callback))
            return;
        if (dict.state == LanguageDict.State.NotInitialed)
            Log.Error("null require language delegate");
        callback?.Invoke(null!);
    }

    public static string? GetLoadedString(Language language, string dictName, string? index) =>
        GetDict(language, dictName).Get(index);

    public static void OverwriteDict(Language language, string dictName, Dictionary<string, string>? dictData) =>
        GetDict(language, dictName).Override(dictData);

    public static void UpdateDict(Language language, string dictName, Dictionary<string, string>? dictData) =>
        GetDict(language, dictName).Update(dictData);

    public static bool Contains(Language language, string dictName, string? index) =>
        GetDict(language, dictName).Contains(index);

    public static int GetIndicesCount(Language language, string dictName) => GetDict(language, dictName).count;

    public static string[]? GetIndices(Language language, string dictName) => GetDict(language, dictName).indices;

    /// <summary>Forgets all texts and waiting queries. Key tables that were in use do not load again.</summary>
    public static void Clear()
    {
        InitDatabase();
        _queryDict.Clear();
    }

    public static LanguageDict GetDict(Language language, string dictName)
    {
        var dicts = _database[(int)language] ??= [];
        if (dicts.TryGetValue(dictName, out var dict))
            return dict;

        // The entry goes in first: the table fills it through this very method while it loads.
        dicts[dictName] = dict = new LanguageDict(dictName);
        FindDictWithReflection(dictName);
        return dict;
    }

    private static void InitDatabase() => _database = new Dictionary<string, LanguageDict>?[Enum.GetValues<Language>().Length];

    private static void FindDictWithReflection(string dictName) => dictTypes.GetValueOrDefault(dictName)?.EnsureLoaded();

    private static string GenDebugString(Language language, string dictName, string? index) =>
        $"[{language}.{dictName}.{index}]";

    /// <summary>Queues the query if the dictionary is on its way or can be sent for; false if it is to be answered now.</summary>
    private static bool TryWait(Language language, LanguageDict dict, string? index, ZrCallBackString? callback)
    {
        var fetch = dict.state == LanguageDict.State.NotInitialed ? onRequireLanguageDict : null;
        if (fetch == null && dict.state != LanguageDict.State.Loading)
            return false;

        if (callback != null)
            AddQuery(dict, index, callback);
        dict.state = LanguageDict.State.Loading;
        fetch?.Invoke(language, dict.name, data => OnRequireLanguageCallback(language, dict, data));
        return true;
    }

    private static void AddQuery(LanguageDict dict, string? index, ZrCallBackString callback)
    {
        if (!_queryDict.TryGetValue(dict, out var queries))
            _queryDict[dict] = queries = [];
        queries.Add(new LanguageQueryEntry(index, callback));
    }

    private static void OnRequireLanguageCallback(Language language, LanguageDict dict, Dictionary<string, string>? data)
    {
        dict.Update(data);
        HandleLanguageDictRequired(language, dict);

        // A failed fetch may be tried again, but only now: a callback that asks anew must not start the next one.
        if (dict.state == LanguageDict.State.Loading)
            dict.state = LanguageDict.State.NotInitialed;
    }

    private static void HandleLanguageDictRequired(Language language, LanguageDict dict)
    {
        if (!_queryDict.TryGetValue(dict, out var queries))
            return;

        // Callbacks may queue further queries; those are answered in the same walk.
        for (var i = 0; i < queries.Count; i++)
        {
            var (index, callback) = queries[i];
            try
            {
                callback(string.IsNullOrEmpty(index) ? null! : dict.Get(index) ?? GenDebugString(language, dict.name, index));
            }
            catch (Exception exception)
            {
                Log.Exception(exception, $"a query of {dict.name}");
            }
        }
        queries.Clear();
    }
}
