/*
 * Declares the keys of one text dictionary and tells the language database what that dictionary is
 * called. LanguageDictDatabase creates a blank instance of each such table by reflection and files
 * it under its name. The first request for that name in a language makes the database add an empty
 * dictionary and then call EnsureLoaded on the blank.
 */
namespace Arvenhold.Client.Lang;

/// <summary>What the client itself says around the account service. Its screens' texts come from the service.</summary>
public sealed class LangDicAccount : ZrLanguageDict<LangDicAccount>
{
    /// <summary>
    /// GetDict finds the table by this exact string; under another name the dictionary would be
    /// created but this table would not be asked to load.
    /// </summary>
    private const string _name = "t_language_account";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_account.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// The string, not the field name, identifies the text. If a loaded dictionary lacks it,
    /// GetString answers "[fa.t_language_account.AGREE]" for Persian while enableDebugString is on.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicAccount> agree = new("AGREE");
    public static readonly ZrLanguageKey<LangDicAccount> webPage = new("WEB_PAGE");
    public static readonly ZrLanguageKey<LangDicAccount> pageInBrowser = new("PAGE_IN_BROWSER");
    public static readonly ZrLanguageKey<LangDicAccount> noBrowser = new("NO_BROWSER");
    public static readonly ZrLanguageKey<LangDicAccount> wechatMissing = new("WECHAT_MISSING");
    public static readonly ZrLanguageKey<LangDicAccount> alipayMissing = new("ALIPAY_MISSING");
    public static readonly ZrLanguageKey<LangDicAccount> guestLastMinute = new("GUEST_LAST_MINUTE");
    public static readonly ZrLanguageKey<LangDicAccount> minorLastMinute = new("MINOR_LAST_MINUTE");
    public static readonly ZrLanguageKey<LangDicAccount> minorTimeUsedUp = new("MINOR_TIME_USED_UP");
    public static readonly ZrLanguageKey<LangDicAccount> minorForbiddenHours = new("MINOR_FORBIDDEN_HOURS");
    public static readonly ZrLanguageKey<LangDicAccount> verifiedAdult = new("VERIFIED_ADULT");
    public static readonly ZrLanguageKey<LangDicAccount> verifiedMinor = new("VERIFIED_MINOR");
    public static readonly ZrLanguageKey<LangDicAccount> payNeedsRealname = new("PAY_NEEDS_REALNAME");
    public static readonly ZrLanguageKey<LangDicAccount> payRuleUnverified = new("PAY_RULE_UNVERIFIED");
    public static readonly ZrLanguageKey<LangDicAccount> payRuleUnder8 = new("PAY_RULE_UNDER8");
    public static readonly ZrLanguageKey<LangDicAccount> payRuleUnder16 = new("PAY_RULE_UNDER16");
    public static readonly ZrLanguageKey<LangDicAccount> payRuleUnder18 = new("PAY_RULE_UNDER18");
    public static readonly ZrLanguageKey<LangDicAccount> payOverOnce = new("PAY_OVER_ONCE");
    public static readonly ZrLanguageKey<LangDicAccount> payOverMonth = new("PAY_OVER_MONTH");
    public static readonly ZrLanguageKey<LangDicAccount> payPage = new("PAY_PAGE");
}
