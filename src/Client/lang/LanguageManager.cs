using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Client.Lang;

/// <summary>Decides the language at start-up, and can fetch dictionaries from the game server.</summary>
public static partial class LanguageManager
{
    public const string LanguageKey = "Language";
    private const string ResetKey = "reSetLanguageCookie";

    /// <summary>Takes the player's stored choice; without a usable one, the system's language, which is then stored.</summary>
    public static void Initialize()
    {
        if (Cookie.ExistPublic(ResetKey) && int.TryParse(Cookie.GetPublic(LanguageKey), out var stored)
            && Enum.IsDefined((Language)stored))
        {
            ZrLanguage.language = (Language)stored;
            return;
        }

        Log.Info("systemLanguage:" + Application.SystemLanguage);
        ZrLanguage.language = Application.SystemLanguage switch
        {
            "Chinese" or "ChineseSimplified" => Language.cn,
            "ChineseTraditional" => Language.tw,
            _ => Language.en,
        };
        Cookie.SetPublic(LanguageKey, ((int)ZrLanguage.language).ToString());
        Cookie.SetPublic(ResetKey, "1");
    }
}
