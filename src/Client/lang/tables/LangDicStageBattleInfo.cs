/*
 * Describes the t_language_stage_battle_info language table: keys for starting a stage battle,
 * pass records and their videos, rooms, and player comments. ZrLanguageDict learns the table name
 * and asset path from the two overrides, and each static key carries this class as its type
 * argument. The class does no checking itself: the error and limit keys are only names for
 * messages that calling code selects.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicStageBattleInfo : ZrLanguageDict<LangDicStageBattleInfo>
{
    private const string _name = "t_language_stage_battle_info";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_stage_battle_info.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicStageBattleInfo> enemygroup = new("ENEMYGROUP");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> startbattle = new("STARTBATTLE");
    /// <summary>
    /// The l before the final E is lower case, unlike the other letters. Retyping the literal in
    /// capitals gives a different string under a case-sensitive comparison.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> latterbattle = new("LATTERBATTlE");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> firstpass = new("FIRSTPASS");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> fastestpass = new("FASTESTPASS");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> latestpass = new("LATESTPASS");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> configError = new("CONFIG_ERROR");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> loadingCorpsError = new("LOADING_CORPS_ERROR");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> corpsCountTip = new("CORPS_COUNT_TIP");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> noCorpsSelected = new("NO_CORPS_SELECTED");
    /// <summary>
    /// Spelled VDEO here and in NOPASSVDEO, but VEDIO in WATCHVEDIO below; a search for one
    /// spelling does not find every video key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> passvdeo = new("PASSVDEO");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> nopassvdeo = new("NOPASSVDEO");
    /// <summary>
    /// OUT_PUT is two words in the literal, which is why the field has a capital P.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> outPutPossible = new("OUT_PUT_POSSIBLE");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> freeBattleCount = new("FREE_BATTLE_COUNT");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> setPassword = new("SET_PASSWORD");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> createRoom = new("CREATE_ROOM");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> joinRoom = new("JOIN_ROOM");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> fastJoin = new("FAST_JOIN");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> toRank = new("TO_RANK");
    /// <summary>
    /// Needs the underscore because continue is a C# keyword; the literal is plain CONTINUE.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> continue_ = new("CONTINUE");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> watchvedio = new("WATCHVEDIO");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> comments = new("COMMENTS");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> commentSend = new("COMMENT_SEND");
    /// <summary>
    /// Limit, error and success of sending a comment have a key each, so a new outcome needs its
    /// own key and table text.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> commentLimitTip = new("COMMENT_LIMIT_TIP");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> commentErrorTip = new("COMMENT_ERROR_TIP");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> commentSuccessTip = new("COMMENT_SUCCESS_TIP");
    public static readonly ZrLanguageKey<LangDicStageBattleInfo> nomoreComments = new("NOMORE_COMMENTS");
}
