/*
 * Defines typed keys for the t_language_match table, used for matchmaking texts, and tells
 * ZrLanguageDict the table name and asset path.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicMatch : ZrLanguageDict<LangDicMatch>
{
    private const string _name = "t_language_match";
    /// <summary>
    /// Carries the same table name as _name; alter both together.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_match.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicMatch> estimateTime = new("ESTIMATE_TIME");
    public static readonly ZrLanguageKey<LangDicMatch> realTime = new("REAL_TIME");
    public static readonly ZrLanguageKey<LangDicMatch> win = new("WIN");
    public static readonly ZrLanguageKey<LangDicMatch> winStreak = new("WIN_STREAK");
    public static readonly ZrLanguageKey<LangDicMatch> cancelMatch = new("CANCEL_MATCH");
    /// <summary>
    /// Network errors have their own key, apart from the general matchFailed, so the caller must
    /// tell the two cases apart.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMatch> matchNetError = new("MATCH_NET_ERROR");
    public static readonly ZrLanguageKey<LangDicMatch> matchFailed = new("MATCH_FAILED");
    /// <summary>
    /// Three numbered variants, 0 to 2, held as separate fields; selecting one by index needs a
    /// mapping in the caller.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMatch> compareInfoTip0 = new("COMPARE_INFO_TIP_0");
    public static readonly ZrLanguageKey<LangDicMatch> compareInfoTip1 = new("COMPARE_INFO_TIP_1");
    public static readonly ZrLanguageKey<LangDicMatch> compareInfoTip2 = new("COMPARE_INFO_TIP_2");
}
