/*
 * Describes the t_language_stage language table, with keys for stage buttons, notices about lords
 * and passed battles. The overrides report the table name and asset path to ZrLanguageDict, and
 * the keys are typed to this class.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicStage : ZrLanguageDict<LangDicStage>
{
    /// <summary>
    /// This name is also the start of t_language_stage_battle_info, the table of
    /// LangDicStageBattleInfo, so a plain text replace would alter both.
    /// </summary>
    private const string _name = "t_language_stage";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_stage.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// NO_OPEN is not the NOT_OPEN of LangDicSettingBox; the strings and the key types both differ.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicStage> noOpen = new("NO_OPEN");
    public static readonly ZrLanguageKey<LangDicStage> btnGuard = new("BTN_GUARD");
    public static readonly ZrLanguageKey<LangDicStage> btnState = new("BTN_STATE");
    public static readonly ZrLanguageKey<LangDicStage> btnNear = new("BTN_NEAR");
    public static readonly ZrLanguageKey<LangDicStage> btnHistory = new("BTN_HISTORY");
    public static readonly ZrLanguageKey<LangDicStage> btnStation = new("BTN_STATION");
    public static readonly ZrLanguageKey<LangDicStage> lordLeave = new("LORD_LEAVE");
    public static readonly ZrLanguageKey<LangDicStage> lordCome = new("LORD_COME");
    public static readonly ZrLanguageKey<LangDicStage> btnPassedBattle = new("BTN_PASSED_BATTLE");
    public static readonly ZrLanguageKey<LangDicStage> nonePassedBattle = new("NONE_PASSED_BATTLE");
    public static readonly ZrLanguageKey<LangDicStage> blackmarketeer = new("BLACKMARKETEER");
}
