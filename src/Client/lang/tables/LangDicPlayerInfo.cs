/*
 * Represents t_language_player_info as a class whose static keys name its entries and whose
 * overrides give the table's name and asset path. The key strings fall into families marked by
 * prefixes such as COMMON_TXT_, CONDITION_TXT_ and PROPERTY_TXT_, while later ones have no such
 * prefix. The prefix is just part of the string: no code here splits or interprets it. A caller
 * picks a field, and the field's type argument records which table it belongs to.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicPlayerInfo : ZrLanguageDict<LangDicPlayerInfo>
{
    /// <summary>
    /// Kept as a constant and returned by the name override, so every instance reports the same
    /// value. The path constant repeats it as the asset's file name and has to be changed along
    /// with it.
    /// </summary>
    private const string _name = "t_language_player_info";
    private const string _assetPath = "BuildOut/LanguageDict/t_language_player_info.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// The field name follows the string word by word: an underscore becomes a capital letter, and
    /// a word without underscores stays whole. COMMON_TXT_CORPSCOUNT therefore gives
    /// commonTxtCorpscount, not commonTxtCorpsCount. Keeping to this lets a maintainer find a field
    /// from its key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtCorpscount = new("COMMON_TXT_CORPSCOUNT");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtCondition = new("COMMON_TXT_CONDITION");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtCorp = new("COMMON_TXT_CORP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtProperty = new("COMMON_TXT_PROPERTY");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtUnused = new("COMMON_TXT_UNUSED");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtSignature = new("COMMON_TXT_SIGNATURE");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtEditsignature = new("COMMON_TXT_EDITSIGNATURE");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtPvpname = new("CONDITION_TXT_PVPNAME");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtAchievename = new("CONDITION_TXT_ACHIEVENAME");
    /// <summary>
    /// "2V2NAME" is one word in the key, so the field ends in 2v2name with no capital N. A C#
    /// identifier may contain digits as long as it does not begin with one, which the condition
    /// prefix ensures.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxt2v2name = new("CONDITION_TXT_2V2NAME");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtCardcollectname = new("CONDITION_TXT_CARDCOLLECTNAME");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtFlashcardcollectname =
        new("CONDITION_TXT_FLASHCARDCOLLECTNAME");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtBuildcorpname = new("CONDITION_TXT_BUILDCORPNAME");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtWincountname = new("CONDITION_TXT_WINCOUNTNAME");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtPlatecountname = new("CONDITION_TXT_PLATECOUNTNAME");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtWinthreestarname = new("CONDITION_TXT_WINTHREESTARNAME");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtDonatecountname = new("CONDITION_TXT_DONATECOUNTNAME");
    /// <summary>
    /// These five use CONDITION_STR_ where their neighbours use CONDITION_TXT_. The middle part
    /// belongs to the key, so copying a neighbouring line and changing just the last word would
    /// produce a different string.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionStrCommoncard = new("CONDITION_STR_COMMONCARD");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionStrRarecard = new("CONDITION_STR_RARECARD");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionStrEpiccard = new("CONDITION_STR_EPICCARD");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionStrLegendcard = new("CONDITION_STR_LEGENDCARD");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionStrScore = new("CONDITION_STR_SCORE");
    /// <summary>
    /// The prefix returns to CONDITION_TXT_ here, after the CONDITION_STR_ keys.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtStationstage = new("CONDITION_TXT_STATIONSTAGE");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtWorldrank = new("CONDITION_TXT_WORLDRANK");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> propertyTxtCrastal = new("PROPERTY_TXT_CRASTAL");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> propertyTxtTwoer = new("PROPERTY_TXT_TWOER");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> propertyTxtHp = new("PROPERTY_TXT_HP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> propertyTxtRange = new("PROPERTY_TXT_RANGE");
    /// <summary>
    /// The key ends in the single word ATKSPEED, and LangDicRaceFlag has a similar entry without
    /// the prefix, "ATKSPEED". The two belong to separate tables, so changing the text of one does
    /// not change the other.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> propertyTxtAtkspeed = new("PROPERTY_TXT_ATKSPEED");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> propertyTxtAtk = new("PROPERTY_TXT_ATK");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> corpTxtNocard = new("CORP_TXT_NOCARD");
    /// <summary>
    /// This pair uses TEXT in the middle of the key, not TXT as in the families above. The second
    /// string extends the first, HEAD becoming HEADFRAME, so a text search for the shorter one
    /// finds both.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> headcollectionTextHead = new("HEADCOLLECTION_TEXT_HEAD");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> headcollectionTextHeadframe = new("HEADCOLLECTION_TEXT_HEADFRAME");
    /// <summary>
    /// COMMON_TXT_ keys resume here, apart from the first block at the top. Look in both places
    /// before adding one, since two fields with the same string would compile without complaint.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtLevel = new("COMMON_TXT_LEVEL");
    /// <summary>
    /// A separate entry from commonTxtLevel, not a variant chosen by code: nothing here compares a
    /// level with its maximum, so the caller has to decide which key to use.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtLevelMax = new("COMMON_TXT_LEVEL_MAX");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtTitle = new("COMMON_TXT_TITLE");
    /// <summary>
    /// The INPUT_NAME keys cover separate messages for name entry: a general tip, then null, length
    /// limit, error and used. No validation happens here and no limit is stored, so the code that
    /// checks the name must pick the matching key.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtInputNameTip = new("COMMON_TXT_INPUT_NAME_TIP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtInputNameNullTip = new("COMMON_TXT_INPUT_NAME_NULL_TIP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtInputNameLengthLimitTip =
        new("COMMON_TXT_INPUT_NAME_LENGTH_LIMIT_TIP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtInputNameErrorTip = new("COMMON_TXT_INPUT_NAME_ERROR_TIP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtInputNameUsed = new("COMMON_TXT_INPUT_NAME_USED");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtUnionNotOpenTip = new("COMMON_TXT_UNION_NOT_OPEN_TIP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtNoEnoughCoinTip = new("COMMON_TXT_NO_ENOUGH_COIN_TIP");
    /// <summary>
    /// The signature messages mirror the name ones in having a separate length-limit key, but they
    /// add edit and edit-fail entries. Changing a name message therefore leaves its signature
    /// counterpart untouched.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtSignatureEditTip = new("COMMON_TXT_SIGNATURE_EDIT_TIP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtSignatureInputTip = new("COMMON_TXT_SIGNATURE_INPUT_TIP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtSignatureLengthLimitTip =
        new("COMMON_TXT_SIGNATURE_LENGTH_LIMIT_TIP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtSignatureEditFailTip =
        new("COMMON_TXT_SIGNATURE_EDIT_FAIL_TIP");
    /// <summary>
    /// NOTSET is one word in the key, hence Notset with a small s in the field.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> commonTxtSignatureNotset = new("COMMON_TXT_SIGNATURE_NOTSET");
    /// <summary>
    /// CONDITION_TXT_ appears again after the COMMON_TXT_ keys. Here ACHIEVE_TITLE is two words,
    /// whereas ACHIEVENAME above is one, so the fields read conditionTxtAchieveTitle and
    /// conditionTxtAchievename.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtAchieveTitle = new("CONDITION_TXT_ACHIEVE_TITLE");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> conditionTxtNoRanklevel = new("CONDITION_TXT_NO_RANKLEVEL");
    /// <summary>
    /// From here on the keys drop the COMMON_, CONDITION_ and PROPERTY_ prefixes and start directly
    /// with their subject.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> headIconLocked = new("HEAD_ICON_LOCKED");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> headIconFrameLocked = new("HEAD_ICON_FRAME_LOCKED");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> changeNameTip = new("CHANGE_NAME_TIP");
    /// <summary>
    /// The word order differs from the two keys around it: this string begins with FREE_, so a
    /// search for keys starting with CHANGE_NAME misses it. Whether a change is free is for the
    /// caller to determine.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> freeChangeNameForFirst = new("FREE_CHANGE_NAME_FOR_FIRST");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> changeNameCostTip = new("CHANGE_NAME_COST_TIP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> confirm = new("CONFIRM");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> cancel = new("CANCEL");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> cardBack = new("CARD_BACK");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> showCard = new("SHOW_CARD");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> hideCard = new("HIDE_CARD");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> cardBackTip = new("CARD_BACK_TIP");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> pidError = new("PID_ERROR");
    /// <summary>
    /// LangDicReport has a "SHARE_CORPS" key as well. The strings are equal but the field types are
    /// not, so moving a caller from one table to the other means changing the class it names.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> shareCorps = new("SHARE_CORPS");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> nameEffect = new("NAME_EFFECT");
    /// <summary>
    /// Differs from textEffectView just in its first word, and nameEffect is a third entry without
    /// VIEW. These are easy to mix up, and since they share one type the compiler will not notice.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicPlayerInfo> nameEffectView = new("NAME_EFFECT_VIEW");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> textEffectView = new("TEXT_EFFECT_VIEW");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> tipBuyToken = new("TIP_BUY_TOKEN");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> effectPlain = new("EFFECT_PLAIN");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> effectHopping = new("EFFECT_HOPPING");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> effectBlazing = new("EFFECT_BLAZING");
    public static readonly ZrLanguageKey<LangDicPlayerInfo> inviteFriend = new("INVITE_FRIEND");
}
