/*
 * Makes the entries of t_language_report available as typed keys, with overrides for the table's
 * name and asset path. The keys cover report lists, rank names, card labels and sharing, and a
 * caller selects one by field. The class neither loads reports nor maps a rank value to its key.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicReport : ZrLanguageDict<LangDicReport>
{
    private const string _name = "t_language_report";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_report.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicReport> wonderfulReport = new("WONDERFUL_REPORT");
    public static readonly ZrLanguageKey<LangDicReport> selfReport = new("SELF_REPORT");
    public static readonly ZrLanguageKey<LangDicReport> favouriteReport = new("FAVOURITE_REPORT");
    public static readonly ZrLanguageKey<LangDicReport> findReport = new("FIND_REPORT");
    public static readonly ZrLanguageKey<LangDicReport> battleIdMissing = new("BATTLE_ID_MISSING");
    /// <summary>
    /// Singular here, while the next key has the plural FAVOURITES, so a search for "FAVOURITE_"
    /// finds this one and misses favouritesCleared.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicReport> favouriteAdded = new("FAVOURITE_ADDED");
    public static readonly ZrLanguageKey<LangDicReport> favouritesCleared = new("FAVOURITES_CLEARED");
    public static readonly ZrLanguageKey<LangDicReport> replayUnavailable = new("REPLAY_UNAVAILABLE");
    /// <summary>
    /// The rank keys are single words, one field per rank and no table from number to key. Adding a
    /// rank means a new field here as well as a change wherever a rank is turned into a key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicReport> bronzerank = new("BRONZERANK");
    public static readonly ZrLanguageKey<LangDicReport> silverrank = new("SILVERRANK");
    public static readonly ZrLanguageKey<LangDicReport> goldrank = new("GOLDRANK");
    public static readonly ZrLanguageKey<LangDicReport> platinumrank = new("PLATINUMRANK");
    public static readonly ZrLanguageKey<LangDicReport> diamondrank = new("DIAMONDRANK");
    public static readonly ZrLanguageKey<LangDicReport> masterrank = new("MASTERRANK");
    public static readonly ZrLanguageKey<LangDicReport> kingrank = new("KINGRANK");
    /// <summary>
    /// NONE_ goes in front of an existing key to form its counterpart: "WONDERFUL_REPORT" gives
    /// "NONE_WONDERFUL_REPORT". The self report has one too, but favouriteReport does not.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicReport> noneWonderfulReport = new("NONE_WONDERFUL_REPORT");
    public static readonly ZrLanguageKey<LangDicReport> noneSelfReport = new("NONE_SELF_REPORT");
    /// <summary>
    /// The card labels are written as one word, unlike the keys around them, so the fields stay in
    /// lower case.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicReport> herocardlabel = new("HEROCARDLABEL");
    public static readonly ZrLanguageKey<LangDicReport> pawncardlabel = new("PAWNCARDLABEL");
    public static readonly ZrLanguageKey<LangDicReport> propcardlabel = new("PROPCARDLABEL");
    public static readonly ZrLanguageKey<LangDicReport> skillcardlabel = new("SKILLCARDLABEL");
    public static readonly ZrLanguageKey<LangDicReport> inputShareDescTip = new("INPUT_SHARE_DESC_TIP");
    public static readonly ZrLanguageKey<LangDicReport> shareSuccessTip = new("SHARE_SUCCESS_TIP");
    public static readonly ZrLanguageKey<LangDicReport> shareReport = new("SHARE_REPORT");
    public static readonly ZrLanguageKey<LangDicReport> shareReportTip = new("SHARE_REPORT_TIP");
    public static readonly ZrLanguageKey<LangDicReport> wonderfulBattle = new("WONDERFUL_BATTLE");
    /// <summary>
    /// Shares its string with LangDicPlayerInfo.shareCorps but is typed to this table, so each
    /// keeps its own text.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicReport> shareCorps = new("SHARE_CORPS");
    public static readonly ZrLanguageKey<LangDicReport> shareCorpsTip = new("SHARE_CORPS_TIP");
}
