/*
 * Supplies the name, asset path and typed keys of the achievement dictionary, so that callers
 * refer to its texts by field instead of by loose strings. It holds no texts itself: those are
 * kept per language in LanguageDictDatabase, which reaches this table through its name.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicAchievement : ZrLanguageDict<LangDicAchievement>
{
    /// <summary>
    /// Must differ from the name of every other table, because dictTypes collects them with
    /// ToDictionary, which throws on a duplicate and would then fail for all dictionaries.
    /// </summary>
    private const string _name = "t_language_achievement";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_achievement.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// The spelling inside the quotes is part of the key, double T included. Changing it here
    /// without changing the loaded data makes the lookup miss, whereas renaming the field affects
    /// only code.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicAchievement> uiTittle1 = new("UI_TITTLE_1");
    public static readonly ZrLanguageKey<LangDicAchievement> uiTittle2 = new("UI_TITTLE_2");
    public static readonly ZrLanguageKey<LangDicAchievement> uiAchievepoint = new("UI_ACHIEVEPOINT");
    public static readonly ZrLanguageKey<LangDicAchievement> uiWorldrank = new("UI_WORLDRANK");
    public static readonly ZrLanguageKey<LangDicAchievement> notAchieve = new("NOT_ACHIEVE");
    public static readonly ZrLanguageKey<LangDicAchievement> getAchieveShare1 = new("GET_ACHIEVE_SHARE_1");
    public static readonly ZrLanguageKey<LangDicAchievement> getAchieveShare2 = new("GET_ACHIEVE_SHARE_2");
    public static readonly ZrLanguageKey<LangDicAchievement> getAchieveShare3 = new("GET_ACHIEVE_SHARE_3");
    public static readonly ZrLanguageKey<LangDicAchievement> getAchieveShare4 = new("GET_ACHIEVE_SHARE_4");
    public static readonly ZrLanguageKey<LangDicAchievement> achieve = new("ACHIEVE");
    public static readonly ZrLanguageKey<LangDicAchievement> achieveStory = new("ACHIEVE_STORY");
    public static readonly ZrLanguageKey<LangDicAchievement> achieveCollection = new("ACHIEVE_COLLECTION");
    public static readonly ZrLanguageKey<LangDicAchievement> achieveBattle = new("ACHIEVE_BATTLE");
    public static readonly ZrLanguageKey<LangDicAchievement> btnConfirm = new("BTN_CONFIRM");
    public static readonly ZrLanguageKey<LangDicAchievement> btnShare = new("BTN_SHARE");
    public static readonly ZrLanguageKey<LangDicAchievement> shareSuccessTip = new("SHARE_SUCCESS_TIP");
    public static readonly ZrLanguageKey<LangDicAchievement> shareFail = new("SHARE_FAIL");
    public static readonly ZrLanguageKey<LangDicAchievement> plyer = new("PLYER");
    public static readonly ZrLanguageKey<LangDicAchievement> gotDate = new("GOT_DATE");
}
