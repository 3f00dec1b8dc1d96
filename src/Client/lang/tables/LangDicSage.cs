/*
 * Describes the t_language_sage language table: keys for the task list with its main and branch
 * lines, and for the card handbook where cards are split and made. The class only supplies
 * identity and keys: two overrides report the table name and asset path to ZrLanguageDict, and
 * each static key is tied to this class by its type argument. Most handbook literals start with
 * HANDBOOK_, but several card-making ones near the end do not, so the prefix is no complete filter
 * for that screen.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicSage : ZrLanguageDict<LangDicSage>
{
    /// <summary>
    /// Repeated as the file name in _assetPath, without being derived from it, so both literals
    /// have to change together.
    /// </summary>
    private const string _name = "t_language_sage";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_sage.asset";

    /// <summary>
    /// Virtual members, so code that holds the dictionary as its base type still gets this table's
    /// name and path.
    /// </summary>
    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicSage> mainline = new("MAINLINE");
    public static readonly ZrLanguageKey<LangDicSage> branchline = new("BRANCHLINE");
    public static readonly ZrLanguageKey<LangDicSage> now = new("NOW");
    public static readonly ZrLanguageKey<LangDicSage> finished = new("FINISHED");
    public static readonly ZrLanguageKey<LangDicSage> award = new("AWARD");
    /// <summary>
    /// The trailing underscore is needed because goto is a C# keyword. It belongs to the field name
    /// alone; the key is still GOTO.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSage> goto_ = new("GOTO");
    public static readonly ZrLanguageKey<LangDicSage> recallscene = new("RECALLSCENE");
    /// <summary>
    /// With no underscores in the literal, the camel-case rule gives one unbroken lower-case word.
    /// Writing noneRunningTask would suggest NONE_RUNNING_TASK, which is another string.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSage> nonerunningtask = new("NONERUNNINGTASK");
    public static readonly ZrLanguageKey<LangDicSage> nonemainlinetask = new("NONEMAINLINETASK");
    /// <summary>
    /// The literal says SUBLINE where the label above says BRANCHLINE, so a search for one word
    /// does not find the other.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSage> nonesublinetask = new("NONESUBLINETASK");
    public static readonly ZrLanguageKey<LangDicSage> nonefinishtask = new("NONEFINISHTASK");
    public static readonly ZrLanguageKey<LangDicSage> handbookRaceProtoss = new("HANDBOOK_RACE_PROTOSS");
    public static readonly ZrLanguageKey<LangDicSage> handbookRaceTerrans = new("HANDBOOK_RACE_TERRANS");
    public static readonly ZrLanguageKey<LangDicSage> handbookRaceDemons = new("HANDBOOK_RACE_DEMONS");
    public static readonly ZrLanguageKey<LangDicSage> handbookRaceUndeads = new("HANDBOOK_RACE_UNDEADS");
    public static readonly ZrLanguageKey<LangDicSage> handbookRaceNeutral = new("HANDBOOK_RACE_NEUTRAL");
    /// <summary>
    /// Shares the HANDBOOK_RACE_ prefix with the five race keys above but names a button, so
    /// selecting keys by that prefix would return six entries, not five.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSage> handbookRaceBtnOnekeySplit = new("HANDBOOK_RACE_BTN_ONEKEY_SPLIT");
    public static readonly ZrLanguageKey<LangDicSage> handbookCardCollection = new("HANDBOOK_CARD_COLLECTION");
    public static readonly ZrLanguageKey<LangDicSage> handbookCollection = new("HANDBOOK_COLLECTION");
    public static readonly ZrLanguageKey<LangDicSage> handbookBtnSplit = new("HANDBOOK_BTN_SPLIT");
    public static readonly ZrLanguageKey<LangDicSage> handbookBtnMake = new("HANDBOOK_BTN_MAKE");
    public static readonly ZrLanguageKey<LangDicSage> handbookNoCardAndMakeCardTip = new("HANDBOOK_NO_CARD_AND_MAKE_CARD_TIP");
    /// <summary>
    /// This whole literal is also the beginning of HANDBOOK_NO_CARD_AND_MAKE_CARD_TIP and
    /// HANDBOOK_NO_CARD_TO_SPLIT. Use a whole-word search when looking for its uses.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSage> handbookNoCard = new("HANDBOOK_NO_CARD");
    public static readonly ZrLanguageKey<LangDicSage> handbookCanntMakeCardTip = new("HANDBOOK_CANNT_MAKE_CARD_TIP");
    public static readonly ZrLanguageKey<LangDicSage> handbookCardCountError = new("HANDBOOK_CARD_COUNT_ERROR");
    /// <summary>
    /// Shortage messages differ in word order: COUNT_NO_ENOUGH here, but NO_ENOUGH_CARD and
    /// NO_ENOUGH_PIECE elsewhere, so a new one cannot be guessed from a pattern.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSage> handbookCrystalCountNoEnough = new("HANDBOOK_CRYSTAL_COUNT_NO_ENOUGH");
    public static readonly ZrLanguageKey<LangDicSage> handbookNoEnoughCard = new("HANDBOOK_NO_ENOUGH_CARD");
    public static readonly ZrLanguageKey<LangDicSage> handbookSplitCardTip = new("HANDBOOK_SPLIT_CARD_TIP");
    public static readonly ZrLanguageKey<LangDicSage> handbookCardInCorpsTip = new("HANDBOOK_CARD_IN_CORPS_TIP");
    public static readonly ZrLanguageKey<LangDicSage> handbookMakeCardTip = new("HANDBOOK_MAKE_CARD_TIP");
    public static readonly ZrLanguageKey<LangDicSage> handbookKeepCardCountToSplit = new("HANDBOOK_KEEP_CARD_COUNT_TO_SPLIT");
    public static readonly ZrLanguageKey<LangDicSage> handbookGetCrystalCountDesc = new("HANDBOOK_GET_CRYSTAL_COUNT_DESC");
    /// <summary>
    /// The lower and upper limits have separate keys, so a change to the wording of one needs a
    /// check of the other.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSage> handbookKeepCountMinTip = new("HANDBOOK_KEEP_COUNT_MIN_TIP");
    public static readonly ZrLanguageKey<LangDicSage> handbookKeepCountMaxTip = new("HANDBOOK_KEEP_COUNT_MAX_TIP");
    public static readonly ZrLanguageKey<LangDicSage> handbookNoCardToSplit = new("HANDBOOK_NO_CARD_TO_SPLIT");
    public static readonly ZrLanguageKey<LangDicSage> handbookGetAwardError = new("HANDBOOK_GET_AWARD_ERROR");
    public static readonly ZrLanguageKey<LangDicSage> handbookCanSplitCardDesc = new("HANDBOOK_CAN_SPLIT_CARD_DESC");
    public static readonly ZrLanguageKey<LangDicSage> catalog = new("CATALOG");
    public static readonly ZrLanguageKey<LangDicSage> chapterTip = new("CHAPTER_TIP");
    public static readonly ZrLanguageKey<LangDicSage> noneMissionTip = new("NONE_MISSION_TIP");
    public static readonly ZrLanguageKey<LangDicSage> normalCard = new("NORMAL_CARD");
    public static readonly ZrLanguageKey<LangDicSage> flashCard = new("FLASH_CARD");
    public static readonly ZrLanguageKey<LangDicSage> notOpenMake = new("NOT_OPEN_MAKE");
    public static readonly ZrLanguageKey<LangDicSage> getMethods = new("GET_METHODS");
    public static readonly ZrLanguageKey<LangDicSage> handbookNoEnoughPiece = new("HANDBOOK_NO_ENOUGH_PIECE");
    public static readonly ZrLanguageKey<LangDicSage> makeLabel = new("MAKE_LABEL");
    public static readonly ZrLanguageKey<LangDicSage> makeConsumeCrystalCount = new("MAKE_CONSUME_CRYSTAL_COUNT");
    public static readonly ZrLanguageKey<LangDicSage> makeSuccess = new("MAKE_SUCCESS");
}
