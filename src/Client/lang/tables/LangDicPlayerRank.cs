/*
 * Maps t_language_player_rank to typed keys, with the overrides supplying the table's name and
 * asset path.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicPlayerRank : ZrLanguageDict<LangDicPlayerRank>
{
    private const string _name = "t_language_player_rank";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_player_rank.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicPlayerRank> notOn = new("NOT_ON");
    public static readonly ZrLanguageKey<LangDicPlayerRank> rank = new("RANK");
    /// <summary>
    /// The column keys count from zero, and the digit is a word of its own: rankColumnName0 passes
    /// "RANK_COLUMN_NAME_0". Each column has its own field, so adding a column to this set means
    /// adding a field as well as a table entry.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerRank> rankColumnName0 = new("RANK_COLUMN_NAME_0");
    public static readonly ZrLanguageKey<LangDicPlayerRank> rankColumnName1 = new("RANK_COLUMN_NAME_1");
    public static readonly ZrLanguageKey<LangDicPlayerRank> rankColumnName2 = new("RANK_COLUMN_NAME_2");
    public static readonly ZrLanguageKey<LangDicPlayerRank> rankNextUpdateTime = new("RANK_NEXT_UPDATE_TIME");
}
