/*
 * Describes the t_language_sign_in language table: keys for sign-in days, award states, tips and
 * numbered character lines. The overrides give ZrLanguageDict the table name and asset path, while
 * the static keys are typed to this class and can be used without creating it. No sign-in state is
 * kept or tested here; choosing the key that fits is left to the caller.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicSignIn : ZrLanguageDict<LangDicSignIn>
{
    private const string _name = "t_language_sign_in";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_sign_in.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicSignIn> noAward = new("NO_AWARD");
    public static readonly ZrLanguageKey<LangDicSignIn> notAchieveCondition = new("NOT_ACHIEVE_CONDITION");
    /// <summary>
    /// HAD_GET_AWARD and GOT_AWARD below are two keys despite their close wording, as are
    /// NOT_ACHIEVE_CONDITION and NOT_ACHIEVE, so check which one a caller uses before editing a
    /// text.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSignIn> hadGetAward = new("HAD_GET_AWARD");
    public static readonly ZrLanguageKey<LangDicSignIn> totalDays = new("TOTAL_DAYS");
    public static readonly ZrLanguageKey<LangDicSignIn> gotAward = new("GOT_AWARD");
    public static readonly ZrLanguageKey<LangDicSignIn> needGetAward = new("NEED_GET_AWARD");
    public static readonly ZrLanguageKey<LangDicSignIn> notAchieve = new("NOT_ACHIEVE");
    public static readonly ZrLanguageKey<LangDicSignIn> refreshTip = new("REFRESH_TIP");
    public static readonly ZrLanguageKey<LangDicSignIn> todaySignin = new("TODAY_SIGNIN");
    public static readonly ZrLanguageKey<LangDicSignIn> hadSignin = new("HAD_SIGNIN");
    public static readonly ZrLanguageKey<LangDicSignIn> continueSign = new("CONTINUE_SIGN");
    /// <summary>
    /// LangDicResBox also has a DAY key, but of another key type, so the two can be worded
    /// differently.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSignIn> day = new("DAY");
    /// <summary>
    /// HADSIGNIN is one word here, while the key above is HAD_SIGNIN; the field names tipHadsignin
    /// and hadSignin keep that difference.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSignIn> tipHadsignin = new("TIP_HADSIGNIN");
    public static readonly ZrLanguageKey<LangDicSignIn> tipNotsignin = new("TIP_NOTSIGNIN");
    public static readonly ZrLanguageKey<LangDicSignIn> tipOutofdate = new("TIP_OUTOFDATE");
    /// <summary>
    /// The talk lines count from 0 to 7, which makes eight. The last one is declared after
    /// tipFinalAward, so a look at this block alone shows only seven.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicSignIn> tipNpcTalk0 = new("TIP_NPC_TALK_0");
    public static readonly ZrLanguageKey<LangDicSignIn> tipNpcTalk1 = new("TIP_NPC_TALK_1");
    public static readonly ZrLanguageKey<LangDicSignIn> tipNpcTalk2 = new("TIP_NPC_TALK_2");
    public static readonly ZrLanguageKey<LangDicSignIn> tipNpcTalk3 = new("TIP_NPC_TALK_3");
    public static readonly ZrLanguageKey<LangDicSignIn> tipNpcTalk4 = new("TIP_NPC_TALK_4");
    public static readonly ZrLanguageKey<LangDicSignIn> tipNpcTalk5 = new("TIP_NPC_TALK_5");
    public static readonly ZrLanguageKey<LangDicSignIn> tipNpcTalk6 = new("TIP_NPC_TALK_6");
    public static readonly ZrLanguageKey<LangDicSignIn> tipFinalAward = new("TIP_FINAL_AWARD");
    public static readonly ZrLanguageKey<LangDicSignIn> tipNpcTalk7 = new("TIP_NPC_TALK_7");
}
