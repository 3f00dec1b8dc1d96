namespace Arvenhold.Engine;

/// <summary>The English names of languages by their locales.</summary>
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
