/*
 * Supplies typed keys for the t_language_lord_token table, covering awards, unlocking and the
 * reasons a claim fails, and names that table and its asset for ZrLanguageDict.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicLordToken : ZrLanguageDict<LangDicLordToken>
{
    private const string _name = "t_language_lord_token";
    /// <summary>
    /// Path and _name are separate literals holding one table name; keep them equal.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_lord_token.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// LORDTOKEN is a single word here but two words in LORD_TOKEN_RULE, hence lordtoken beside
    /// lordTokenRule.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLordToken> lordtoken = new("LORDTOKEN");
    public static readonly ZrLanguageKey<LangDicLordToken> timeCountLabel = new("TIME_COUNT_LABEL");
    public static readonly ZrLanguageKey<LangDicLordToken> timeCountText = new("TIME_COUNT_TEXT");
    public static readonly ZrLanguageKey<LangDicLordToken> tokenAwardLabel = new("TOKEN_AWARD_LABEL");
    public static readonly ZrLanguageKey<LangDicLordToken> normalAwardLabel = new("NORMAL_AWARD_LABEL");
    public static readonly ZrLanguageKey<LangDicLordToken> buyTokenText = new("BUY_TOKEN_TEXT");
    /// <summary>
    /// Six keys share the FAIL_TIP prefix, one per reason, so the caller must already know why the
    /// action failed. CANT_GET_BUY_FIRST is worded like a refusal too but lacks the prefix, so a
    /// search for FAIL_TIP misses it.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLordToken> failTipSeasonOver = new("FAIL_TIP_SEASON_OVER");
    public static readonly ZrLanguageKey<LangDicLordToken> failTipOpenTomorrow = new("FAIL_TIP_OPEN_TOMORROW");
    public static readonly ZrLanguageKey<LangDicLordToken> failTipUnlockLack = new("FAIL_TIP_UNLOCK_LACK");
    public static readonly ZrLanguageKey<LangDicLordToken> failTipUnlockFirst = new("FAIL_TIP_UNLOCK_FIRST");
    /// <summary>
    /// GETED is part of the key string and has to be kept as spelled for as long as the table uses
    /// it.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicLordToken> failTipAwardGeted = new("FAIL_TIP_AWARD_GETED");
    public static readonly ZrLanguageKey<LangDicLordToken> failTipGetBefore = new("FAIL_TIP_GET_BEFORE");
    public static readonly ZrLanguageKey<LangDicLordToken> lordTokenRule = new("LORD_TOKEN_RULE");
    public static readonly ZrLanguageKey<LangDicLordToken> cantGetBuyFirst = new("CANT_GET_BUY_FIRST");
    public static readonly ZrLanguageKey<LangDicLordToken> bySequenceUnlock = new("BY_SEQUENCE_UNLOCK");
    public static readonly ZrLanguageKey<LangDicLordToken> starsCountTip = new("STARS_COUNT_TIP");
    public static readonly ZrLanguageKey<LangDicLordToken> useDiamondTip = new("USE_DIAMOND_TIP");
    public static readonly ZrLanguageKey<LangDicLordToken> unlockSuccessTip = new("UNLOCK_SUCCESS_TIP");
}
