using ZrLanguageInternal;
using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Client.Lang;

/// <summary>
/// Base of the key tables. A table reads its asset once, at its first use, in all languages. One that is first used
/// before <see cref="ZrResources.InitHandler()"/> finds no asset and stays empty; only the built-in table is safe then.
/// </summary>
public abstract class ZrLanguageDict<TSubclass> : ILanguageDict where TSubclass : ZrLanguageDict<TSubclass>, new()
{
    private static TSubclass? _instance;

    static ZrLanguageDict() => World.Ended += () => _instance = null;

    public abstract string name { get; }
    public virtual string assetPath => "";

    public static string dictName => instance.name;
    public static int count => ZrLanguage.GetIndexCount(dictName);
    public static string[]? keys => ZrLanguage.GetIndices(dictName);

    private static TSubclass instance => _instance ?? Initialize();

    public static void GetString(string? index, ZrCallBackString? callback) => ZrLanguage.GetString(dictName, index, callback);

    public static void GetString(Language language, string? index, ZrCallBackString? callback) =>
        ZrLanguage.GetString(language, dictName, index, callback);

    /// <summary>Null when the table has no such key, as with a server's error code that has no text here.</summary>
    public static string? GetLoadedString(string? index) => ZrLanguage.GetLoadedString(dictName, index);

    public static string? GetLoadedString(Language language, string? index) =>
        ZrLanguage.GetLoadedString(language, dictName, index);

    public static void Update(ZrCallBackVoid? callback) => ZrLanguage.RequireUpdateDict(dictName, callback);

    public static void GetStringForText(Text component, string index) =>
        ZrLanguageHelper.GetStringForText(component, dictName, index);

    public static bool Contains(string? index) => ZrLanguage.Contains(dictName, index);

    public virtual Dictionary<Language, Dictionary<string, string>>? InitData()
    {
        var asset = string.IsNullOrEmpty(assetPath) ? null : ZrResources.Load<ZrLanguageDictAsset>(assetPath);
        return asset?.dicts.Index().ToDictionary(dict => (Language)dict.Index, dict => dict.Item.ToMap());
    }

    void ILanguageDict.EnsureLoaded() => _ = instance;

    private static TSubclass Initialize()
    {
        // Stored before it loads: the database asks for the instance again while it is being filled.
        var table = _instance = new TSubclass();
        foreach (var (language, texts) in table.InitData() ?? [])
            ZrLanguage.OverwriteDict(language, table.name, texts);
        return table;
    }
}
