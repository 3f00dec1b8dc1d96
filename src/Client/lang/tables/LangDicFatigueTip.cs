/*
 * Gives client code typed keys for the texts of the t_language_fatigue_tip table. Two overrides
 * hand the table's name and asset path to the ZrLanguageDict base, and each static field ties one
 * key string to this table through its type argument.
 */
namespace Arvenhold.Client.Lang;

/// <summary>
/// The class passes itself to its base as type argument, so its keys form their own type: one
/// declared for LangDicFriend does not compile where a LangDicFatigueTip key is expected.
/// </summary>
public sealed class LangDicFatigueTip : ZrLanguageDict<LangDicFatigueTip>
{
    private const string _name = "t_language_fatigue_tip";
    /// <summary>
    /// Holds the table name a second time, so a renamed table needs both constants changed.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_fatigue_tip.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// Field names are the key text cut at underscores and camel-cased, so NOTREGIST_0H becomes
    /// notregist0h. The constructor receives the string alone, so renaming a field leaves the key
    /// unchanged.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFatigueTip> notregist0h = new("NOTREGIST_0H");
    public static readonly ZrLanguageKey<LangDicFatigueTip> notregist1h = new("NOTREGIST_1H");
    public static readonly ZrLanguageKey<LangDicFatigueTip> notregist2h = new("NOTREGIST_2H");
    public static readonly ZrLanguageKey<LangDicFatigueTip> notregist3h = new("NOTREGIST_3H");
    public static readonly ZrLanguageKey<LangDicFatigueTip> notregist4h = new("NOTREGIST_4H");
    public static readonly ZrLanguageKey<LangDicFatigueTip> notregist5h = new("NOTREGIST_5H");
    public static readonly ZrLanguageKey<LangDicFatigueTip> underAge = new("UNDER_AGE");
    /// <summary>
    /// The suffixes 50 and 0 exist for both UNDER_AGE and NOTREGIST; a new suffix needs a key in
    /// each group to keep them parallel.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicFatigueTip> underAgeGetRes50 = new("UNDER_AGE_GET_RES_50");
    public static readonly ZrLanguageKey<LangDicFatigueTip> underAgeGetRes0 = new("UNDER_AGE_GET_RES_0");
    public static readonly ZrLanguageKey<LangDicFatigueTip> notregistGetRes50 = new("NOTREGIST_GET_RES_50");
    public static readonly ZrLanguageKey<LangDicFatigueTip> notregistGetRes0 = new("NOTREGIST_GET_RES_0");
    public static readonly ZrLanguageKey<LangDicFatigueTip> noticeTitle = new("NOTICE_TITLE");
    public static readonly ZrLanguageKey<LangDicFatigueTip> minorRules = new("MINOR_RULES");
    public static readonly ZrLanguageKey<LangDicFatigueTip> minorReminder = new("MINOR_REMINDER");
    public static readonly ZrLanguageKey<LangDicFatigueTip> minorTired = new("MINOR_TIRED");
    public static readonly ZrLanguageKey<LangDicFatigueTip> minorExhausted = new("MINOR_EXHAUSTED");
    public static readonly ZrLanguageKey<LangDicFatigueTip> realNameHint = new("REAL_NAME_HINT");
    public static readonly ZrLanguageKey<LangDicFatigueTip> idNumberHint = new("ID_NUMBER_HINT");
    public static readonly ZrLanguageKey<LangDicFatigueTip> realNameEmpty = new("REAL_NAME_EMPTY");
    public static readonly ZrLanguageKey<LangDicFatigueTip> idNumberEmpty = new("ID_NUMBER_EMPTY");
}
