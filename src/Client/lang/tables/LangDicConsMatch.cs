/*
 * Binds the t_language_cons_match table to a type of its own, which supplies the name and asset
 * path from constants and carries the keys as static read-only fields. A caller picks a key by
 * field name, and the literal is the only argument the key is built from. Since that string is not
 * checked by the compiler, a mistyped literal still builds, whereas a mistyped field name does
 * not.
 */
namespace Arvenhold.Client.Lang;

/// <summary>
/// The class has no static constructor, so C# only promises that the keys are built before the
/// first use of one of its static fields. Creating an instance or reading its name need not have
/// built them.
/// </summary>
public sealed class LangDicConsMatch : ZrLanguageDict<LangDicConsMatch>
{
    private const string _name = "t_language_cons_match";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_cons_match.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// Usediamond has a single capital and gives USEDIAMOND, while useDiamond further down gives
    /// USE_DIAMOND, so searching the literals for one form misses the other.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicConsMatch> ticksNotEnoughUsediamond = new("TICKS_NOT_ENOUGH_USEDIAMOND");
    public static readonly ZrLanguageKey<LangDicConsMatch> goldNotEnough = new("GOLD_NOT_ENOUGH");
    public static readonly ZrLanguageKey<LangDicConsMatch> ticksNotEnough = new("TICKS_NOT_ENOUGH");
    public static readonly ZrLanguageKey<LangDicConsMatch> finalTips = new("FINAL_TIPS");
    public static readonly ZrLanguageKey<LangDicConsMatch> finalAward = new("FINAL_AWARD");
    public static readonly ZrLanguageKey<LangDicConsMatch> currentAward = new("CURRENT_AWARD");
    public static readonly ZrLanguageKey<LangDicConsMatch> startGame = new("START_GAME");
    public static readonly ZrLanguageKey<LangDicConsMatch> continueBuildCorp = new("CONTINUE_BUILD_CORP");
    public static readonly ZrLanguageKey<LangDicConsMatch> startMatch = new("START_MATCH");
    public static readonly ZrLanguageKey<LangDicConsMatch> getAward = new("GET_AWARD");
    public static readonly ZrLanguageKey<LangDicConsMatch> chooseMatchmodel = new("CHOOSE_MATCHMODEL");
    public static readonly ZrLanguageKey<LangDicConsMatch> generalModel = new("GENERAL_MODEL");
    public static readonly ZrLanguageKey<LangDicConsMatch> peofessionModel = new("PEOFESSION_MODEL");
    public static readonly ZrLanguageKey<LangDicConsMatch> cardAtleast = new("CARD_ATLEAST");
    public static readonly ZrLanguageKey<LangDicConsMatch> gameRule = new("GAME_RULE");
    public static readonly ZrLanguageKey<LangDicConsMatch> buildcorpTip = new("BUILDCORP_TIP");
    public static readonly ZrLanguageKey<LangDicConsMatch> construcFieldNotOpen = new("CONSTRUC_FIELD_NOT_OPEN");
    public static readonly ZrLanguageKey<LangDicConsMatch> useTickets = new("USE_TICKETS");
    public static readonly ZrLanguageKey<LangDicConsMatch> useDiamond = new("USE_DIAMOND");
    public static readonly ZrLanguageKey<LangDicConsMatch> buildCorp = new("BUILD_CORP");
    public static readonly ZrLanguageKey<LangDicConsMatch> tittleGeneral = new("TITTLE_GENERAL");
    public static readonly ZrLanguageKey<LangDicConsMatch> tittleProfessional = new("TITTLE_PROFESSIONAL");
    public static readonly ZrLanguageKey<LangDicConsMatch> tittleConsmatch = new("TITTLE_CONSMATCH");
    public static readonly ZrLanguageKey<LangDicConsMatch> countDown = new("COUNT_DOWN");
    /// <summary>
    /// COST_AVG here and COST_AVER in LangDicCorps are different strings in different tables, so a
    /// literal copied from one class to the other makes a new key and not the existing one.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicConsMatch> costAvg = new("COST_AVG");
    /// <summary>
    /// getaward is one word here, giving GETAWARD_QUIT, while getAward and getAwardAndQuitTip give
    /// GET_AWARD and GET_AWARD_AND_QUIT_TIP. A search for GET_AWARD finds those two but not this
    /// one.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicConsMatch> getawardQuit = new("GETAWARD_QUIT");
    public static readonly ZrLanguageKey<LangDicConsMatch> chooseRaceTip = new("CHOOSE_RACE_TIP");
    public static readonly ZrLanguageKey<LangDicConsMatch> resCoin = new("RES_COIN");
    public static readonly ZrLanguageKey<LangDicConsMatch> resCrystal = new("RES_CRYSTAL");
    public static readonly ZrLanguageKey<LangDicConsMatch> resDefaultBox = new("RES_DEFAULT_BOX");
    public static readonly ZrLanguageKey<LangDicConsMatch> resCard = new("RES_CARD");
    /// <summary>
    /// This key starts with BTN_ yet belongs to this table and not to LangDicCommonSysBtn. The
    /// prefix does not show where a key lives; the type argument does.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicConsMatch> btnStory = new("BTN_STORY");
    public static readonly ZrLanguageKey<LangDicConsMatch> getAwardAndQuitTip = new("GET_AWARD_AND_QUIT_TIP");
    public static readonly ZrLanguageKey<LangDicConsMatch> getAwardError = new("GET_AWARD_ERROR");
    public static readonly ZrLanguageKey<LangDicConsMatch> gettingAward = new("GETTING_AWARD");
    /// <summary>
    /// The literal begins with CONMATCH, without the s found in cons_match and in TITTLE_CONSMATCH,
    /// so a search for CONSMATCH passes over it.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicConsMatch> conmatchCorpsName = new("CONMATCH_CORPS_NAME");
    public static readonly ZrLanguageKey<LangDicConsMatch> corpsCardBox = new("CORPS_CARD_BOX");
    public static readonly ZrLanguageKey<LangDicConsMatch> addToCorps = new("ADD_TO_CORPS");
    public static readonly ZrLanguageKey<LangDicConsMatch> removeToCorps = new("REMOVE_TO_CORPS");
    public static readonly ZrLanguageKey<LangDicConsMatch> finishCorpsTip = new("FINISH_CORPS_TIP");
    public static readonly ZrLanguageKey<LangDicConsMatch> diamondNotEnough = new("DIAMOND_NOT_ENOUGH");
    public static readonly ZrLanguageKey<LangDicConsMatch> functionNotOpen = new("FUNCTION_NOT_OPEN");
    public static readonly ZrLanguageKey<LangDicConsMatch> openTime = new("OPEN_TIME");
    public static readonly ZrLanguageKey<LangDicConsMatch> wholeDay = new("WHOLE_DAY");
}
