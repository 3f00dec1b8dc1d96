/*
 * Ties the language table t_language_mission_tracker to a class, so callers name its entries
 * through typed static keys instead of loose strings. The two overrides supply the table's name
 * and asset path through members the base class declares. The class holds no logic or mutable
 * state of its own.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicMissionTracker : ZrLanguageDict<LangDicMissionTracker>
{
    private const string _name = "t_language_mission_tracker";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_mission_tracker.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicMissionTracker> mainLine = new("MAIN_LINE");
    public static readonly ZrLanguageKey<LangDicMissionTracker> branchLine = new("BRANCH_LINE");
    public static readonly ZrLanguageKey<LangDicMissionTracker> noneMissionTip = new("NONE_MISSION_TIP");
    public static readonly ZrLanguageKey<LangDicMissionTracker> headTo = new("HEAD_TO");
    public static readonly ZrLanguageKey<LangDicMissionTracker> awardTip = new("AWARD_TIP");
    public static readonly ZrLanguageKey<LangDicMissionTracker> finishedAlready = new("FINISHED_ALREADY");
    public static readonly ZrLanguageKey<LangDicMissionTracker> cannotGo = new("CANNOT_GO");
    /// <summary>
    /// From here the key strings carry a TOOL_ prefix that the field names drop, so the string
    /// cannot be worked out from the field name: cleaned passes "TOOL_CLEANED", not "CLEANED".
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMissionTracker> cleanAllQuestion = new("TOOL_CLEAN_ALL_QUESTION");
    public static readonly ZrLanguageKey<LangDicMissionTracker> reactivated = new("TOOL_REACTIVATED");
    public static readonly ZrLanguageKey<LangDicMissionTracker> cleaned = new("TOOL_CLEANED");
}
