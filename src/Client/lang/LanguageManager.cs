using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Client.Lang;

/// <summary>Decides the language at start-up, and can fetch dictionaries from the game server.</summary>
public static class LanguageManager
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

    /// <summary>
    /// A hook for <see cref="ZrLanguage.onRequireLanguageDict"/>; none is installed by default. The server answers in
    /// the language that every call carries, which is the current one.
    /// </summary>
    public static void OnRequireLanguageDict(Language language, string dictName, Action<Dictionary<string, string>?> callback) =>
        RpcClient.inst.Fetch(
            ZrNetDefine.RPC_GET_LANG, new MessageMap { ["dicName"] = dictName }, reply => callback(TextsOf(reply)), error =>
            {
                Log.Error($"获取多语言失败:{error} dict name:{dictName}");
                callback(null);
            });

    private static Dictionary<string, string>? TextsOf(object? reply) =>
        (reply as MessageMap)?.Where(pair => pair.Value != null).ToDictionary(pair => pair.Key, pair => ValueText.Of(pair.Value));
}
