using ZrLanguageInternal;

namespace Arvenhold.Client.Lang;

/// <summary>
/// The current language and the way to every text by dictionary name. Texts come back as stored: the conversion for
/// right-to-left display happens when one is put into a label.
/// </summary>
public static class ZrLanguage
{
    /// <summary>The names go to the server and name asset folders; the numbers are the player's stored choice.</summary>
    public enum Language { cn, tw, en, fa, ar }

    /// <summary>Fetches a dictionary that was never filled and answers on the main thread, with null when it cannot.</summary>
    public delegate void OnRequireLanguageDict(
        Language language, string dictName, Action<Dictionary<string, string>?> dataCallback);

    public sealed class LanguageCode(string code, string english, string local)
    {
        public string ISO639_1 = code;
        public string englishName = english;
        public string localName = local;

        public LanguageCode(LanguageCode other) : this(other.ISO639_1, other.englishName, other.localName) { }
    }

    private static Language _language;

    static ZrLanguage() => World.Ended += () => _language = Language.cn;

    /// <summary>Setting it reloads nothing: a label keeps its words until its screen fills it again.</summary>
    public static Language language
    {
        get => _language;
        set => _language = Enum.IsDefined(value) ? value : throw new ArgumentOutOfRangeException(nameof(value));
    }

    public static bool isRightToLeft => _language is Language.fa or Language.ar;

    public static OnRequireLanguageDict? onRequireLanguageDict
    {
        get => LanguageDictDatabase.onRequireLanguageDict;
        set => LanguageDictDatabase.onRequireLanguageDict = value;
    }

    /// <summary>Whether a callback gets "[en.builtin.CONFIRM]" rather than null for a missing text.</summary>
    public static bool enableDebugString
    {
        get => LanguageDictDatabase.enableDebugString;
        set => LanguageDictDatabase.enableDebugString = value;
    }

    public static void GetString(string dictName, string? index, ZrCallBackString? callback) =>
        GetString(language, dictName, index, callback);

    public static void GetString(Language language, string dictName, string? index, ZrCallBackString? callback) =>
        LanguageDictDatabase.GetString(language, dictName, index, callback);

    public static string? GetLoadedString(string dictName, string? index) => GetLoadedString(language, dictName, index);

    public static string? GetLoadedString(Language language, string dictName, string? index) =>
        LanguageDictDatabase.GetLoadedString(language, dictName, index);

    public static void RequireUpdateDict(string dictName, ZrCallBackVoid? callback) =>
        RequireUpdateDict(language, dictName, callback);

    /// <summary>Calls back once the dictionary is there or is known to be unavailable.</summary>
    public static void RequireUpdateDict(Language language, string dictName, ZrCallBackVoid? callback) =>
        LanguageDictDatabase.RequireUpdate(language, dictName, _ => callback?.Invoke());

    public static void OverwriteDict(string dictName, Dictionary<string, string>? dictData) =>
        OverwriteDict(language, dictName, dictData);

    public static void OverwriteDict(Language language, string dictName, Dictionary<string, string>? dictData) =>
        LanguageDictDatabase.OverwriteDict(language, dictName, dictData);

    public static void UpdateDict(string dictName, Dictionary<string, string>? dictData) =>
        UpdateDict(language, dictName, dictData);

    public static void UpdateDict(Language language, string dictName, Dictionary<string, string>? dictData) =>
        LanguageDictDatabase.UpdateDict(language, dictName, dictData);

    public static bool Contains(string dictName, string? index) => Contains(language, dictName, index);

    public static bool Contains(Language language, string dictName, string? index) =>
        LanguageDictDatabase.Contains(language, dictName, index);

    public static int GetIndexCount(string dictName) => GetIndexCount(language, dictName);

    public static int GetIndexCount(Language language, string dictName) =>
        LanguageDictDatabase.GetIndicesCount(language, dictName);

    public static string[]? GetIndices(string dictName) => GetIndices(language, dictName);

    public static string[]? GetIndices(Language language, string dictName) =>
        LanguageDictDatabase.GetIndices(language, dictName);

    public static LanguageCode? GetLanguageCode(string? englishName) => LanguageCodeDatabase.Find(englishName);
}
