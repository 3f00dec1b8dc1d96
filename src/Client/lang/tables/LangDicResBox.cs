/*
 * Describes the t_language_res_box language table: keys for box names, opening and unlocking
 * messages, countdown units, card types and rarities. The sealed class gives ZrLanguageDict its
 * table name and asset path through two overrides, and passes itself as the type argument of both
 * the base class and its keys. That makes ZrLanguageKey<LangDicResBox> a different type from the
 * key of another table, so the compiler can tell them apart even when their strings are equal.
 * Nothing here loads or formats text, and no field can be reassigned after type initialisation.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicResBox : ZrLanguageDict<LangDicResBox>
{
    /// <summary>
    /// The same text appears again as the file name inside _assetPath. The two constants are
    /// separate literals, so renaming the table means editing both.
    /// </summary>
    private const string _name = "t_language_res_box";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_res_box.asset";

    /// <summary>
    /// The constants are private and leave the class through these two overrides, which need an
    /// instance; the keys below are static and can be used without one.
    /// </summary>
    public override string name => _name;
    public override string assetPath => _assetPath;

    public static readonly ZrLanguageKey<LangDicResBox> day = new("DAY");
    public static readonly ZrLanguageKey<LangDicResBox> hour = new("HOUR");
    public static readonly ZrLanguageKey<LangDicResBox> minute = new("MINUTE");
    public static readonly ZrLanguageKey<LangDicResBox> second = new("SECOND");
    /// <summary>
    /// Field names follow the literal in camel case, each underscore starting a new capital:
    /// AREA_LEVEL becomes areaLevel. Keeping to this lets a maintainer find the field from the
    /// table key and the other way round.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicResBox> areaLevel = new("AREA_LEVEL");
    public static readonly ZrLanguageKey<LangDicResBox> openNow = new("OPEN_NOW");
    public static readonly ZrLanguageKey<LangDicResBox> canOpen = new("CAN_OPEN");
    public static readonly ZrLanguageKey<LangDicResBox> pleaseOpen = new("PLEASE_OPEN");
    public static readonly ZrLanguageKey<LangDicResBox> cardTypeRes = new("CARD_TYPE_RES");
    public static readonly ZrLanguageKey<LangDicResBox> cardTypeHero = new("CARD_TYPE_HERO");
    public static readonly ZrLanguageKey<LangDicResBox> cardTypePawn = new("CARD_TYPE_PAWN");
    public static readonly ZrLanguageKey<LangDicResBox> cardTypeProp = new("CARD_TYPE_PROP");
    public static readonly ZrLanguageKey<LangDicResBox> cardTypeSkill = new("CARD_TYPE_SKILL");
    public static readonly ZrLanguageKey<LangDicResBox> atLeastContent = new("AT_LEAST_CONTENT");
    public static readonly ZrLanguageKey<LangDicResBox> zhang = new("ZHANG");
    public static readonly ZrLanguageKey<LangDicResBox> cardRare = new("CARD_RARE");
    public static readonly ZrLanguageKey<LangDicResBox> cardEpic = new("CARD_EPIC");
    public static readonly ZrLanguageKey<LangDicResBox> cardLegend = new("CARD_LEGEND");
    public static readonly ZrLanguageKey<LangDicResBox> openBegin = new("OPEN_BEGIN");
    public static readonly ZrLanguageKey<LangDicResBox> boxNameCommon = new("BOX_NAME_COMMON");
    public static readonly ZrLanguageKey<LangDicResBox> boxNameRare = new("BOX_NAME_RARE");
    /// <summary>
    /// The key is built from the literal, not from the field name. Renaming the field leaves
    /// BOX_NAME_RPIC as it is, while editing the literal produces a different key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicResBox> boxNameRpic = new("BOX_NAME_RPIC");
    public static readonly ZrLanguageKey<LangDicResBox> boxNameLegend = new("BOX_NAME_LEGEND");
    public static readonly ZrLanguageKey<LangDicResBox> unlockCostTime = new("UNLOCK_COST_TIME");
    public static readonly ZrLanguageKey<LangDicResBox> unlockCutdownTime = new("UNLOCK_CUTDOWN_TIME");
    public static readonly ZrLanguageKey<LangDicResBox> unlockSatrt = new("UNLOCK_SATRT");
    public static readonly ZrLanguageKey<LangDicResBox> unlockNow = new("UNLOCK_NOW");
    public static readonly ZrLanguageKey<LangDicResBox> errorNoEnoughRes = new("ERROR_NO_ENOUGH_RES");
    public static readonly ZrLanguageKey<LangDicResBox> battleCostTime = new("BATTLE_COST_TIME");
    public static readonly ZrLanguageKey<LangDicResBox> clickReturn = new("CLICK_RETURN");
    public static readonly ZrLanguageKey<LangDicResBox> lvUpInfo = new("LV_UP_INFO");
    public static readonly ZrLanguageKey<LangDicResBox> open = new("OPEN");
    public static readonly ZrLanguageKey<LangDicResBox> freeBox = new("FREE_BOX");
    public static readonly ZrLanguageKey<LangDicResBox> starBox = new("STAR_BOX");
    public static readonly ZrLanguageKey<LangDicResBox> wattingTime = new("WATTING_TIME");
    public static readonly ZrLanguageKey<LangDicResBox> needCollction = new("NEED_COLLCTION");
    public static readonly ZrLanguageKey<LangDicResBox> endNoSetForBox = new("END_NO_SET_FOR_BOX");
    public static readonly ZrLanguageKey<LangDicResBox> hasOtherCd = new("HAS_OTHER_CD");
    /// <summary>
    /// These four colour keys have their own literals beside CARD_RARE, CARD_EPIC and CARD_LEGEND
    /// above, so a text changed under one set does not follow in the other.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicResBox> cardRaityWhite = new("CARD_RAITY_WHITE");
    public static readonly ZrLanguageKey<LangDicResBox> cardRaityGreen = new("CARD_RAITY_GREEN");
    public static readonly ZrLanguageKey<LangDicResBox> cardRaityPurple = new("CARD_RAITY_PURPLE");
    public static readonly ZrLanguageKey<LangDicResBox> cardRaityOrange = new("CARD_RAITY_ORANGE");
    public static readonly ZrLanguageKey<LangDicResBox> stationBoxCanNotOpen = new("STATION_BOX_CAN_NOT_OPEN");
    public static readonly ZrLanguageKey<LangDicResBox> starBoxCanNotOpen = new("STAR_BOX_CAN_NOT_OPEN");
    public static readonly ZrLanguageKey<LangDicResBox> starBoxNeedStar = new("STAR_BOX_NEED_STAR");
}
