/*
 * Defines the keys of t_language_common_sys_btn and reports the table's name and asset path
 * through overridden properties; the keys are independent static fields, so adding one does not
 * affect the rest.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicCommonSysBtn : ZrLanguageDict<LangDicCommonSysBtn>
{
    private const string _name = "t_language_common_sys_btn";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_common_sys_btn.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// Each literal in this class begins with BTN_, from the btn that opens the field name. The
    /// prefix is part of the string, so the key for btnShop is BTN_SHOP and not SHOP.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnSetting = new("BTN_SETTING");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnShop = new("BTN_SHOP");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnReport = new("BTN_REPORT");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnTeam = new("BTN_TEAM");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnBox = new("BTN_BOX");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnInvite = new("BTN_INVITE");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnChat = new("BTN_CHAT");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnHome = new("BTN_HOME");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnMail = new("BTN_MAIL");
    /// <summary>
    /// Signin has a single capital, so the literal is BTN_SIGNIN; LuckyPool has two and gives
    /// BTN_LUCKY_POOL.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnSignin = new("BTN_SIGNIN");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnDaily = new("BTN_DAILY");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnMission = new("BTN_MISSION");
    public static readonly ZrLanguageKey<LangDicCommonSysBtn> btnLuckyPool = new("BTN_LUCKY_POOL");
}
