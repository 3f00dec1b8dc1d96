/*
 * Lists the t_language_guide_train texts as typed keys, with the table name and asset path passed
 * to ZrLanguageDict through overrides.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicGuideTrain : ZrLanguageDict<LangDicGuideTrain>
{
    private const string _name = "t_language_guide_train";
    /// <summary>
    /// Repeats _name before the ".asset" ending, so both literals have to agree.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_guide_train.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicGuideTrain> title = new("TITLE");
    public static readonly ZrLanguageKey<LangDicGuideTrain> inProgress = new("IN_PROGRESS");
    public static readonly ZrLanguageKey<LangDicGuideTrain> finished = new("FINISHED");
    /// <summary>
    /// Written NOT_OPEN here but NOTOPEN in LangDicMall, so the string cannot be copied between the
    /// two tables.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicGuideTrain> notOpen = new("NOT_OPEN");
    public static readonly ZrLanguageKey<LangDicGuideTrain> getAward = new("GET_AWARD");
    /// <summary>
    /// LangDicMall also has a CARD key; the type argument tells which table is meant.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicGuideTrain> card = new("CARD");
    public static readonly ZrLanguageKey<LangDicGuideTrain> answerFalseTip = new("ANSWER_FALSE_TIP");
    public static readonly ZrLanguageKey<LangDicGuideTrain> testTitle = new("TEST_TITLE");
    public static readonly ZrLanguageKey<LangDicGuideTrain> oldPlayerGetCard = new("OLD_PLAYER_GET_CARD");
}
