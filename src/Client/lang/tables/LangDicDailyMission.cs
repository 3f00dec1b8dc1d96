/*
 * Describes the t_language_daily_mission table to the rest of the client: constants behind two
 * overridden properties give its name and asset path, and static read-only fields give its keys,
 * each built from one literal.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicDailyMission : ZrLanguageDict<LangDicDailyMission>
{
    private const string _name = "t_language_daily_mission";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_daily_mission.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicDailyMission> missionComplete = new("MISSION_COMPLETE");
    public static readonly ZrLanguageKey<LangDicDailyMission> missionNotComplete = new("MISSION_NOT_COMPLETE");
    public static readonly ZrLanguageKey<LangDicDailyMission> dailyMission = new("DAILY_MISSION");
    public static readonly ZrLanguageKey<LangDicDailyMission> missionCount = new("MISSION_COUNT");
    public static readonly ZrLanguageKey<LangDicDailyMission> noMission = new("NO_MISSION");
    public static readonly ZrLanguageKey<LangDicDailyMission> todayHadFree = new("TODAY_HAD_FREE");
    public static readonly ZrLanguageKey<LangDicDailyMission> refresh = new("REFRESH");
    public static readonly ZrLanguageKey<LangDicDailyMission> got = new("GOT");
    public static readonly ZrLanguageKey<LangDicDailyMission> inProgress = new("IN_PROGRESS");
    public static readonly ZrLanguageKey<LangDicDailyMission> free = new("FREE");
    /// <summary>
    /// goto is a C# keyword and cannot be a plain field name, hence the trailing underscore. The
    /// literal leaves it out, so the key is GOTO; deriving the string mechanically from the field
    /// name would give GOTO_, a different key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicDailyMission> goto_ = new("GOTO");
    public static readonly ZrLanguageKey<LangDicDailyMission> needGetAward = new("NEED_GET_AWARD");
}
