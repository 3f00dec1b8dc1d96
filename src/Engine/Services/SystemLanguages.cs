using SDL;

namespace Arvenhold.Engine;

/// <summary>In the invariant culture .NET cannot tell the user's language: the window library does.</summary>
internal static class SystemLanguages
{
    private static readonly Dictionary<string, string> Names = new()
    {
        ["ar"] = "Arabic", ["cs"] = "Czech", ["da"] = "Danish", ["de"] = "German", ["el"] = "Greek", ["en"] = "English",
        ["es"] = "Spanish", ["fa"] = "Persian", ["fi"] = "Finnish", ["fr"] = "French", ["he"] = "Hebrew",
        ["hu"] = "Hungarian", ["id"] = "Indonesian", ["it"] = "Italian", ["ja"] = "Japanese", ["ko"] = "Korean",
        ["nb"] = "Norwegian", ["nl"] = "Dutch", ["pl"] = "Polish", ["pt"] = "Portuguese", ["ro"] = "Romanian",
        ["ru"] = "Russian", ["sv"] = "Swedish", ["th"] = "Thai", ["tr"] = "Turkish", ["uk"] = "Ukrainian",
        ["vi"] = "Vietnamese",
    };

    /// <summary>The locale that the user likes best, as "zh_TW"; empty when the system names none.</summary>
    public static unsafe string UserLocale()
    {
        int count;
        SDL_Locale** locales = SDL3.SDL_GetPreferredLocales(&count);
        string locale = count == 0
            ? ""
            : $"{SDL3.PtrToStringUTF8(locales[0]->language)}_{SDL3.PtrToStringUTF8(locales[0]->country)}";
        SDL3.SDL_free(locales);
        return locale;
    }

    /// <param name="locale">In any of the usual spellings: "zh_TW.UTF-8", "zh-Hant", "fa".</param>
    public static string NameOf(string locale)
    {
        string[] parts = locale.ToLowerInvariant().Split('_', '-', '.', '@');
        if (parts[0] != "zh")
            return Names.GetValueOrDefault(parts[0], "Unknown");

        bool isTraditional = !parts.Contains("hans") && parts.Any(part => part is "hant" or "tw" or "hk" or "mo");
        return isTraditional ? "ChineseTraditional" : "ChineseSimplified";
    }
}
