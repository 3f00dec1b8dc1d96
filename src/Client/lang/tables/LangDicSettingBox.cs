/*
 * Describes the t_language_setting_box language table: keys for sound, graphics and account
 * settings and for redeeming codes. Two overrides tell ZrLanguageDict which table and asset this
 * is, and the static keys name this class as their type argument, which keeps them apart from
 * other tables' keys at compile time. The class holds no setting values, only the keys for the
 * texts around them.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicSettingBox : ZrLanguageDict<LangDicSettingBox>
{
    /// <summary>
    /// The asset path below contains this name a second time as its own literal, so the two must be
    /// kept in step by hand.
    /// </summary>
    private const string _name = "t_language_setting_box";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_setting_box.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicSettingBox> music = new("MUSIC");
    public static readonly ZrLanguageKey<LangDicSettingBox> sound = new("SOUND");
    public static readonly ZrLanguageKey<LangDicSettingBox> shadow = new("SHADOW");
    public static readonly ZrLanguageKey<LangDicSettingBox> shadowCost = new("SHADOW_COST");
    public static readonly ZrLanguageKey<LangDicSettingBox> effect = new("EFFECT");
    public static readonly ZrLanguageKey<LangDicSettingBox> playcardcamera = new("PLAYCARDCAMERA");
    /// <summary>
    /// PLAYCARD is one word here and in PLAYCARDCAMERA, hence clickPlaycard with a single inner
    /// capital.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSettingBox> clickPlaycard = new("CLICK_PLAYCARD");
    public static readonly ZrLanguageKey<LangDicSettingBox> antialiasing = new("ANTIALIASING");
    /// <summary>
    /// The SELECT key stands next to three level keys with the same prefix, so a list of quality
    /// levels must leave it out.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSettingBox> renderqualitySelect = new("RENDERQUALITY_SELECT");
    public static readonly ZrLanguageKey<LangDicSettingBox> renderqualityLow = new("RENDERQUALITY_LOW");
    public static readonly ZrLanguageKey<LangDicSettingBox> renderqualityNormal = new("RENDERQUALITY_NORMAL");
    public static readonly ZrLanguageKey<LangDicSettingBox> renderqualityHigh = new("RENDERQUALITY_HIGH");
    public static readonly ZrLanguageKey<LangDicSettingBox> fullScreen = new("FULL_SCREEN");
    public static readonly ZrLanguageKey<LangDicSettingBox> language = new("LANGUAGE");
    public static readonly ZrLanguageKey<LangDicSettingBox> logout = new("LOGOUT");
    public static readonly ZrLanguageKey<LangDicSettingBox> privety = new("PRIVETY");
    public static readonly ZrLanguageKey<LangDicSettingBox> redeemCode = new("REDEEM_CODE");
    public static readonly ZrLanguageKey<LangDicSettingBox> server = new("SERVER");
    public static readonly ZrLanguageKey<LangDicSettingBox> help = new("HELP");
    public static readonly ZrLanguageKey<LangDicSettingBox> howToPlay = new("HOW_TO_PLAY");
    /// <summary>
    /// switch is a C# keyword, so the field takes an underscore that the literal SWITCH does not
    /// have.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSettingBox> switch_ = new("SWITCH");
    public static readonly ZrLanguageKey<LangDicSettingBox> notOpen = new("NOT_OPEN");
    public static readonly ZrLanguageKey<LangDicSettingBox> inputExchangeCodeTip = new("INPUT_EXCHANGE_CODE_TIP");
    public static readonly ZrLanguageKey<LangDicSettingBox> errorExchangeCode = new("ERROR_EXCHANGE_CODE");
    /// <summary>
    /// Unlike its neighbours this literal is in mixed case. Under a case-sensitive comparison
    /// RESOLUTION would be a different key, so do not change its case merely for uniformity.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSettingBox> resolution = new("Resolution");
    public static readonly ZrLanguageKey<LangDicSettingBox> accountBound = new("ACCOUNT_BOUND");
    public static readonly ZrLanguageKey<LangDicSettingBox> accountBoundSuccess = new("ACCOUNT_BOUND_SUCCESS");
    public static readonly ZrLanguageKey<LangDicSettingBox> accountBoundFailed = new("ACCOUNT_BOUND_FAILED");
    /// <summary>
    /// BOUNDED_ACCOUNT does not share the ACCOUNT_BOUND prefix of the three keys above, so a prefix
    /// search misses it.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSettingBox> boundedAccount = new("BOUNDED_ACCOUNT");
    public static readonly ZrLanguageKey<LangDicSettingBox> announcement = new("ANNOUNCEMENT");
}
