/*
 * Describes the t_language_welcome language table, with keys for the first screen's title,
 * descriptions and the choice between new and old player. Overrides report the table name and
 * asset path to ZrLanguageDict, and the static keys are typed to this class.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicWelcome : ZrLanguageDict<LangDicWelcome>
{
    private const string _name = "t_language_welcome";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_welcome.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicWelcome> title = new("TITLE");
    /// <summary>
    /// The digits have no underscore between them: the literals are DESC_11 to DESC_22, not
    /// DESC_1_1, and there is no running sequence from 11 to 22.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicWelcome> desc11 = new("DESC_11");
    public static readonly ZrLanguageKey<LangDicWelcome> desc12 = new("DESC_12");
    public static readonly ZrLanguageKey<LangDicWelcome> desc21 = new("DESC_21");
    public static readonly ZrLanguageKey<LangDicWelcome> desc22 = new("DESC_22");
    public static readonly ZrLanguageKey<LangDicWelcome> continueTip = new("CONTINUE_TIP");
    public static readonly ZrLanguageKey<LangDicWelcome> newPlayer = new("NEW_PLAYER");
    public static readonly ZrLanguageKey<LangDicWelcome> oldPlayer = new("OLD_PLAYER");
    public static readonly ZrLanguageKey<LangDicWelcome> askTip = new("ASK_TIP");
    /// <summary>
    /// Numbering starts at 1 here, unlike the talk lines of LangDicSignIn, which start at 0.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicWelcome> chooseTip1 = new("CHOOSE_TIP_1");
    public static readonly ZrLanguageKey<LangDicWelcome> chooseTip2 = new("CHOOSE_TIP_2");
    public static readonly ZrLanguageKey<LangDicWelcome> startNow = new("START_NOW");
}
