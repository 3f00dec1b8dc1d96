/*
 * Supplies the name, asset path and keys of the t_language_corps table. The path from caller to
 * key is short: a static field is read, and it holds a key object built once from the literal
 * beside it. Several literals differ by one word or one letter, and they all have the same key
 * type, so the compiler cannot catch a mix-up between two of them. When adding a key, check that
 * its literal is not already taken, because a duplicate string compiles as well.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicCorps : ZrLanguageDict<LangDicCorps>
{
    private const string _name = "t_language_corps";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_corps.asset";

    /// <summary>
    /// Overrides a base member, so code that holds only the base type still gets this table's name;
    /// assetPath works the same way.
    /// </summary>
    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicCorps> costAver = new("COST_AVER");
    public static readonly ZrLanguageKey<LangDicCorps> saveOver = new("SAVE_OVER");
    public static readonly ZrLanguageKey<LangDicCorps> battleModelRobit = new("BATTLE_MODEL_ROBIT");
    public static readonly ZrLanguageKey<LangDicCorps> battleModelOneToOne = new("BATTLE_MODEL_ONE_TO_ONE");
    public static readonly ZrLanguageKey<LangDicCorps> oneToOneEditcorp = new("ONE_TO_ONE_EDITCORP");
    /// <summary>
    /// OneVsOne gives ONE_VS_ONE, where battleModelOneToOne and oneToOneEditcorp have ONE_TO_ONE.
    /// Editcorp stays one word in both fields that use it, so the literals end in EDITCORP.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> matchOneVsOneEditcorp = new("MATCH_ONE_VS_ONE_EDITCORP");
    /// <summary>
    /// Corp and corps both occur in this class, and the literal follows the field: clearCorpTip
    /// gives CLEAR_CORP_TIP, while clearCorpsCard gives CLEAR_CORPS_CARD. Copy the exact form from
    /// the field, since a wrong letter still compiles.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> clearCorpTip = new("CLEAR_CORP_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> deleteCorpTip = new("DELETE_CORP_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> atLeastCorp = new("AT_LEAST_CORP");
    public static readonly ZrLanguageKey<LangDicCorps> corp = new("CORP");
    public static readonly ZrLanguageKey<LangDicCorps> btnAdjust = new("BTN_ADJUST");
    public static readonly ZrLanguageKey<LangDicCorps> btnBattle = new("BTN_BATTLE");
    public static readonly ZrLanguageKey<LangDicCorps> btnReturn = new("BTN_RETURN");
    public static readonly ZrLanguageKey<LangDicCorps> btnCreateCorps = new("BTN_CREATE_CORPS");
    public static readonly ZrLanguageKey<LangDicCorps> corpsNameNullTip = new("CORPS_NAME_NULL_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> corpsNameLengthLimitTip = new("CORPS_NAME_LENGTH_LIMIT_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> corpsCreateFail = new("CORPS_CREATE_FAIL");
    /// <summary>
    /// All lower case gives HEROCARDLABEL, while heroCard gives HERO_CARD. pawncardlabel,
    /// propcardlabel and skillcardlabel follow the first pattern, so a search for HERO_CARD or
    /// PAWN_CARD does not reach the label keys.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> herocardlabel = new("HEROCARDLABEL");
    /// <summary>
    /// This field and the next three repeat names and literals from LangDicCard, but their type
    /// argument makes them keys of this table, so a parameter of type
    /// ZrLanguageKey&lt;LangDicCard&gt; is a different type from theirs.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> heroCard = new("HERO_CARD");
    public static readonly ZrLanguageKey<LangDicCorps> pawnCard = new("PAWN_CARD");
    public static readonly ZrLanguageKey<LangDicCorps> propCard = new("PROP_CARD");
    public static readonly ZrLanguageKey<LangDicCorps> skillCard = new("SKILL_CARD");
    public static readonly ZrLanguageKey<LangDicCorps> pawncardlabel = new("PAWNCARDLABEL");
    public static readonly ZrLanguageKey<LangDicCorps> propcardlabel = new("PROPCARDLABEL");
    public static readonly ZrLanguageKey<LangDicCorps> skillcardlabel = new("SKILLCARDLABEL");
    public static readonly ZrLanguageKey<LangDicCorps> raceskill = new("RACESKILL");
    public static readonly ZrLanguageKey<LangDicCorps> rename = new("RENAME");
    public static readonly ZrLanguageKey<LangDicCorps> clearCorpsCard = new("CLEAR_CORPS_CARD");
    public static readonly ZrLanguageKey<LangDicCorps> deleteCorps = new("DELETE_CORPS");
    public static readonly ZrLanguageKey<LangDicCorps> flag = new("FLAG");
    /// <summary>
    /// The counterpart of raceskill ends in SelectDesc, not just Desc, so adding _DESC to RACESKILL
    /// does not give this literal, although the same step works for RENAME and FLAG.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> raceskillSelectDesc = new("RACESKILL_SELECT_DESC");
    /// <summary>
    /// renameDesc, clearCorpsCardDesc, deleteCorpsDesc and flagDesc each repeat an earlier field
    /// name plus Desc, as in RENAME and RENAME_DESC. No code links the two halves, so changing one
    /// literal leaves the other as it was.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> renameDesc = new("RENAME_DESC");
    public static readonly ZrLanguageKey<LangDicCorps> clearCorpsCardDesc = new("CLEAR_CORPS_CARD_DESC");
    public static readonly ZrLanguageKey<LangDicCorps> deleteCorpsDesc = new("DELETE_CORPS_DESC");
    public static readonly ZrLanguageKey<LangDicCorps> flagDesc = new("FLAG_DESC");
    public static readonly ZrLanguageKey<LangDicCorps> btnSelect = new("BTN_SELECT");
    public static readonly ZrLanguageKey<LangDicCorps> btnConfirm = new("BTN_CONFIRM");
    public static readonly ZrLanguageKey<LangDicCorps> btnChange = new("BTN_CHANGE");
    public static readonly ZrLanguageKey<LangDicCorps> btnCancel = new("BTN_CANCEL");
    public static readonly ZrLanguageKey<LangDicCorps> noneCorpsOrNoneCards = new("NONE_CORPS_OR_NONE_CARDS");
    public static readonly ZrLanguageKey<LangDicCorps> raceLimitTip = new("RACE_LIMIT_TIP");
    /// <summary>
    /// Differs from limitCardCountTip only by the word ZERO. Both have the same type, so the caller
    /// must choose between them; nothing here tests a count.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> limitZeroCardCountTip = new("LIMIT_ZERO_CARD_COUNT_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> limitCardCountTip = new("LIMIT_CARD_COUNT_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> corpsBanUseTip = new("CORPS_BAN_USE_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> uselessTip = new("USELESS_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> corpsFullTip = new("CORPS_FULL_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> corpsNoneCardToUseTip = new("CORPS_NONE_CARD_TO_USE_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> trainBattle = new("TRAIN_BATTLE");
    public static readonly ZrLanguageKey<LangDicCorps> ladderBattle = new("LADDER_BATTLE");
    public static readonly ZrLanguageKey<LangDicCorps> doubleVsDouble = new("DOUBLE_VS_DOUBLE");
    public static readonly ZrLanguageKey<LangDicCorps> freeBattle = new("FREE_BATTLE");
    public static readonly ZrLanguageKey<LangDicCorps> selectACorpToBattle = new("SELECT_A_CORP_TO_BATTLE");
    public static readonly ZrLanguageKey<LangDicCorps> corpsFlagLocked = new("CORPS_FLAG_LOCKED");
    public static readonly ZrLanguageKey<LangDicCorps> corpsNameCharCountTip = new("CORPS_NAME_CHAR_COUNT_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> renameCorpsFail = new("RENAME_CORPS_FAIL");
    public static readonly ZrLanguageKey<LangDicCorps> settingNotOpen = new("SETTING_NOT_OPEN");
    public static readonly ZrLanguageKey<LangDicCorps> defaultCorpIsNullTip = new("DEFAULT_CORP_IS_NULL_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> corpsCountLimitTip = new("CORPS_COUNT_LIMIT_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> cardInCorpsLimitCountTip = new("CARD_IN_CORPS_LIMIT_COUNT_TIP");
    /// <summary>
    /// Besides NO, the word order differs from cardTypeInCorpsLimitCountTip: COUNT_LIMIT here,
    /// LIMIT_COUNT there. Removing NO from this literal therefore does not give the other key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> cardTypeInCorpsNoCountLimitTip =
        new("CARD_TYPE_IN_CORPS_NO_COUNT_LIMIT_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> cardTypeInCorpsLimitCountTip = new("CARD_TYPE_IN_CORPS_LIMIT_COUNT_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> cardFilterResultNullTip = new("CARD_FILTER_RESULT_NULL_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> coprsLoadError = new("COPRS_LOAD_ERROR");
    public static readonly ZrLanguageKey<LangDicCorps> confirmBreakUpCorpsTip = new("CONFIRM_BREAK_UP_CORPS_TIP");
    /// <summary>
    /// ADD_CORP opens four literals here: ADD_CORP_USE, ADD_CORP_USEING, ADD_CORP and
    /// ADD_CORP_RACE_LOCK. The bare form is a complete key too, so a text replacement on it changes
    /// all four.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> addCorpUse = new("ADD_CORP_USE");
    public static readonly ZrLanguageKey<LangDicCorps> addCorpUseing = new("ADD_CORP_USEING");
    public static readonly ZrLanguageKey<LangDicCorps> addCorp = new("ADD_CORP");
    public static readonly ZrLanguageKey<LangDicCorps> addCorpRaceLock = new("ADD_CORP_RACE_LOCK");
    /// <summary>
    /// Shares the ending IN_CORPS_LIMIT_COUNT_TIP with cardInCorpsLimitCountTip and
    /// cardTypeInCorpsLimitCountTip; only the start tells them apart: CARD_RARITY, CARD and
    /// CARD_TYPE.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> cardRarityInCorpsLimitCountTip =
        new("CARD_RARITY_IN_CORPS_LIMIT_COUNT_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> btnCollection = new("BTN_COLLECTION");
    public static readonly ZrLanguageKey<LangDicCorps> longPressTip = new("LONG_PRESS_TIP");
    public static readonly ZrLanguageKey<LangDicCorps> corpCountMax = new("CORP_COUNT_MAX");
    public static readonly ZrLanguageKey<LangDicCorps> shareCorpsTitle = new("SHARE_CORPS_TITLE");
    public static readonly ZrLanguageKey<LangDicCorps> copyToCorps = new("COPY_TO_CORPS");
    public static readonly ZrLanguageKey<LangDicCorps> createNewOne = new("CREATE_NEW_ONE");
    /// <summary>
    /// CREATE_CORPS also occurs inside BTN_CREATE_CORPS, the literal of btnCreateCorps. Match the
    /// whole quoted string when searching, or both keys turn up.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCorps> createCorps = new("CREATE_CORPS");
}
