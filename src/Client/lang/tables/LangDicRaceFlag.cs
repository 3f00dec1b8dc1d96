/*
 * Provides typed keys for t_language_race_flag and reports the table's name and asset path through
 * the overrides. The keys are static, so they can be read without creating an instance of the
 * class.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicRaceFlag : ZrLanguageDict<LangDicRaceFlag>
{
    private const string _name = "t_language_race_flag";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_race_flag.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicRaceFlag> needChooseFlag = new("NEED_CHOOSE_FLAG");
    public static readonly ZrLanguageKey<LangDicRaceFlag> chooseRace = new("CHOOSE_RACE");
    /// <summary>
    /// The string uses the same spelling as the field, and needChooseFlag above is a separate
    /// entry. An edit to this literal must be matched by the entry in the table.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicRaceFlag> choodeFlag = new("CHOODE_FLAG");
    public static readonly ZrLanguageKey<LangDicRaceFlag> crystal = new("CRYSTAL");
    public static readonly ZrLanguageKey<LangDicRaceFlag> tower = new("TOWER");
    public static readonly ZrLanguageKey<LangDicRaceFlag> hp = new("HP");
    public static readonly ZrLanguageKey<LangDicRaceFlag> atk = new("ATK");
    /// <summary>
    /// One word in the key, so the field has no capital S; "ATK_SPEED" would be a different key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicRaceFlag> atkspeed = new("ATKSPEED");
    public static readonly ZrLanguageKey<LangDicRaceFlag> range = new("RANGE");
    public static readonly ZrLanguageKey<LangDicRaceFlag> next = new("NEXT");
    public static readonly ZrLanguageKey<LangDicRaceFlag> startMatch = new("START_MATCH");
    public static readonly ZrLanguageKey<LangDicRaceFlag> confirm = new("CONFIRM");
    public static readonly ZrLanguageKey<LangDicRaceFlag> story = new("STORY");
    public static readonly ZrLanguageKey<LangDicRaceFlag> doubleSpaceCn = new("DOUBLE_SPACE_CN");
    /// <summary>
    /// Adds _TIP to the string of chooseRace, and both remain separate entries.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicRaceFlag> chooseRaceTip = new("CHOOSE_RACE_TIP");
}
