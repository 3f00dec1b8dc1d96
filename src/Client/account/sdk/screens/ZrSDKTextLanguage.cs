namespace Arvenhold.Client.Account;

/// <summary>
/// The texts of the account screens, which the service sends. As a component it fills the label of its object: a field's
/// placeholder, or else the first text there is.
/// </summary>
public sealed class ZrSDKTextLanguage : Component
{
    private static Dictionary<string, string> _dicLanguage = [];

    public string LanguageKey = "";

    static ZrSDKTextLanguage() => World.Ended += () => _dicLanguage = [];

    public static void Init(MessageMap dicLanguage) =>
        _dicLanguage = dicLanguage.ToDictionary(entry => entry.Key, entry => ValueText.Of(entry.Value));

    public static string GetLang(string langKey) =>
        langKey == "" ? "" : _dicLanguage.GetValueOrDefault(langKey) ?? "ERROR_LANG_" + langKey;

    protected override void OnStart()
    {
        if (LanguageKey.Trim() is not "" and var key)
            (SceneObject.Get<InputField>()?.Placeholder ?? SceneObject.GetInChildren<Text>())?.SetText(GetLang(key));
    }
}
