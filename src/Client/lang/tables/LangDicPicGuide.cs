/*
 * Gives typed access to t_language_pic_guide: the overrides say which table and asset are meant,
 * and the static keys say which entry. The key strings are plain literals that the compiler does
 * not check against the table, so a mistyped one still builds.
 */
namespace Arvenhold.Client.Lang;

/// <summary>For scripts only.</summary>
public sealed class LangDicPicGuide : ZrLanguageDict<LangDicPicGuide>
{
    private const string _name = "t_language_pic_guide";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_pic_guide.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicPicGuide> selfHp = new("SELF_HP");
    public static readonly ZrLanguageKey<LangDicPicGuide> enemyHp = new("ENEMY_HP");
    /// <summary>
    /// Several subjects here come as a pair, a bare key and one with _DESC added, such as "COST"
    /// and "COST_DESC". Nothing in code links the two, so renaming one string leaves the other as
    /// it was.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPicGuide> cost = new("COST");
    public static readonly ZrLanguageKey<LangDicPicGuide> costDesc = new("COST_DESC");
    public static readonly ZrLanguageKey<LangDicPicGuide> handCardArea = new("HAND_CARD_AREA");
    public static readonly ZrLanguageKey<LangDicPicGuide> handCardAreaDesc = new("HAND_CARD_AREA_DESC");
    public static readonly ZrLanguageKey<LangDicPicGuide> raceSkill = new("RACE_SKILL");
    public static readonly ZrLanguageKey<LangDicPicGuide> raceSkillDesc = new("RACE_SKILL_DESC");
    public static readonly ZrLanguageKey<LangDicPicGuide> closeLabel = new("CLOSE_LABEL");
    public static readonly ZrLanguageKey<LangDicPicGuide> dragCardDesc = new("DRAG_CARD_DESC");
    public static readonly ZrLanguageKey<LangDicPicGuide> skip = new("SKIP");
}
