/*
 * Ties the key strings of the t_language_ads table to one C# type, so that a caller picks a key
 * through a typed static field instead of writing a raw string literal.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicAds : ZrLanguageDict<LangDicAds>
{
    private const string _name = "t_language_ads";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_ads.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicAds> normalTip = new("NORMAL_TIP");
    public static readonly ZrLanguageKey<LangDicAds> cantShowTip = new("CANT_SHOW_TIP");
    public static readonly ZrLanguageKey<LangDicAds> notStarted = new("NOT_STARTED");
    public static readonly ZrLanguageKey<LangDicAds> noneReady = new("NONE_READY");
}
