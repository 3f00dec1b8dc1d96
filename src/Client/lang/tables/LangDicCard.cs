/*
 * Gives the t_language_card table its name, asset path and typed keys. The keys are static fields
 * built from literals alone, so using one needs no instance, and the instance properties in turn
 * return constants without touching the keys.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicCard : ZrLanguageDict<LangDicCard>
{
    private const string _name = "t_language_card";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_card.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicCard> locked = new("LOCKED");
    /// <summary>
    /// The name is all lower case, so the literal is NOTGET with no underscore; newTip has a
    /// capital and gives NEW_TIP.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCard> notget = new("NOTGET");
    public static readonly ZrLanguageKey<LangDicCard> newTip = new("NEW_TIP");
    /// <summary>
    /// LangDicCorps declares heroCard, pawnCard, propCard and skillCard with these same four
    /// literals. The key types differ, so one cannot be assigned to the other, and an edit to a
    /// literal here does not reach the other class.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicCard> heroCard = new("HERO_CARD");
    public static readonly ZrLanguageKey<LangDicCard> pawnCard = new("PAWN_CARD");
    public static readonly ZrLanguageKey<LangDicCard> propCard = new("PROP_CARD");
    public static readonly ZrLanguageKey<LangDicCard> skillCard = new("SKILL_CARD");
    public static readonly ZrLanguageKey<LangDicCard> rarityCommon = new("RARITY_COMMON");
    public static readonly ZrLanguageKey<LangDicCard> rarityRare = new("RARITY_RARE");
    public static readonly ZrLanguageKey<LangDicCard> rarityEpic = new("RARITY_EPIC");
    public static readonly ZrLanguageKey<LangDicCard> rarityLegend = new("RARITY_LEGEND");
    public static readonly ZrLanguageKey<LangDicCard> serviceLongRange = new("SERVICE_LONG_RANGE");
    public static readonly ZrLanguageKey<LangDicCard> serviceShortRange = new("SERVICE_SHORT_RANGE");
    public static readonly ZrLanguageKey<LangDicCard> serviceKnight = new("SERVICE_KNIGHT");
    public static readonly ZrLanguageKey<LangDicCard> serviceAirman = new("SERVICE_AIRMAN");
    public static readonly ZrLanguageKey<LangDicCard> serviceBuilding = new("SERVICE_BUILDING");
    public static readonly ZrLanguageKey<LangDicCard> guideCost = new("GUIDE_COST");
    public static readonly ZrLanguageKey<LangDicCard> guideType = new("GUIDE_TYPE");
    public static readonly ZrLanguageKey<LangDicCard> guideAtkHp = new("GUIDE_ATK_HP");
    public static readonly ZrLanguageKey<LangDicCard> atkAndHp = new("ATK_AND_HP");
    public static readonly ZrLanguageKey<LangDicCard> guideRarity = new("GUIDE_RARITY");
    public static readonly ZrLanguageKey<LangDicCard> cardCountInCorps = new("CARD_COUNT_IN_CORPS");
}
