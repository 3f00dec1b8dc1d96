/*
 * Binds t_language_mystery_tip to a type whose static keys name the table's entries, while the
 * overrides report its name and asset path. Passing the class to its own base as type argument
 * gives the keys a type that belongs to this table.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicMysteryTip : ZrLanguageDict<LangDicMysteryTip>
{
    private const string _name = "t_language_mystery_tip";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_mystery_tip.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicMysteryTip> later = new("LATER");
    public static readonly ZrLanguageKey<LangDicMysteryTip> now = new("NOW");
    public static readonly ZrLanguageKey<LangDicMysteryTip> talkInfo = new("TALK_INFO");
    public static readonly ZrLanguageKey<LangDicMysteryTip> hadBlack = new("HAD_BLACK");
    public static readonly ZrLanguageKey<LangDicMysteryTip> failed = new("FAILED");
    public static readonly ZrLanguageKey<LangDicMysteryTip> success = new("SUCCESS");
    public static readonly ZrLanguageKey<LangDicMysteryTip> commentTip = new("COMMENT_TIP");
    public static readonly ZrLanguageKey<LangDicMysteryTip> suppliesTip = new("SUPPLIES_TIP");
    /// <summary>
    /// The digit joins the last word without an underscore, giving "COMMENT_TIP2". It is a separate
    /// entry from commentTip, and "COMMENT_TIP_2" would be a different key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMysteryTip> commentTip2 = new("COMMENT_TIP2");
}
