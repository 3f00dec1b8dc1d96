/*
 * Names the entries of t_language_pick as typed static keys and reports the table's name and asset
 * path through the overrides. No initializer reads another field, so the strings do not depend on
 * the order of declaration.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicPick : ZrLanguageDict<LangDicPick>
{
    private const string _name = "t_language_pick";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_pick.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicPick> allown = new("ALLOWN");
    /// <summary>
    /// A different entry from skill further down: this one passes "SKILLCARD", that one "SKILL".
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPick> skillcard = new("SKILLCARD");
    public static readonly ZrLanguageKey<LangDicPick> own = new("OWN");
    public static readonly ZrLanguageKey<LangDicPick> human = new("HUMAN");
    public static readonly ZrLanguageKey<LangDicPick> gold = new("GOLD");
    public static readonly ZrLanguageKey<LangDicPick> ghost = new("GHOST");
    public static readonly ZrLanguageKey<LangDicPick> demon = new("DEMON");
    public static readonly ZrLanguageKey<LangDicPick> raceZhongliText = new("RACE_ZHONGLI_TEXT");
    /// <summary>
    /// The three range keys are single words without underscores, so the field names have no inner
    /// capitals either. They are labels to look up; no numeric bounds are held here, and a caller
    /// must decide which range a value falls in.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPick> onetothree = new("ONETOTHREE");
    public static readonly ZrLanguageKey<LangDicPick> fourtoseven = new("FOURTOSEVEN");
    public static readonly ZrLanguageKey<LangDicPick> sevenup = new("SEVENUP");
    public static readonly ZrLanguageKey<LangDicPick> cardType = new("CARD_TYPE");
    /// <summary>
    /// LangDicPicGuide has a "COST" key too, but it is typed to that table, so the two cannot be
    /// swapped by accident.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPick> cost = new("COST");
    public static readonly ZrLanguageKey<LangDicPick> rarity = new("RARITY");
    public static readonly ZrLanguageKey<LangDicPick> race = new("RACE");
    /// <summary>
    /// One of three similar keys, with own ("OWN") and allown ("ALLOWN"). They are separate
    /// strings, so choosing the wrong field compiles and asks for another entry.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPick> isown = new("ISOWN");
    public static readonly ZrLanguageKey<LangDicPick> inputSearchTip = new("INPUT_SEARCH_TIP");
    public static readonly ZrLanguageKey<LangDicPick> inputKeyCharTip = new("INPUT_KEY_CHAR_TIP");
    public static readonly ZrLanguageKey<LangDicPick> all = new("ALL");
    public static readonly ZrLanguageKey<LangDicPick> type = new("TYPE");
    public static readonly ZrLanguageKey<LangDicPick> hero = new("HERO");
    public static readonly ZrLanguageKey<LangDicPick> pawn = new("PAWN");
    public static readonly ZrLanguageKey<LangDicPick> prop = new("PROP");
    public static readonly ZrLanguageKey<LangDicPick> skill = new("SKILL");
    public static readonly ZrLanguageKey<LangDicPick> qianhe = new("QIANHE");
}
