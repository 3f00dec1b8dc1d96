/*
 * Turns a card and its first skill into rows of text for the information screen. GetPropertyData
 * takes the property numbers that TestGetPropertyList gives for the card's type, works out each
 * value, drops the rows whose value is empty, and adds name, growth, icon and unit to the rest.
 * The Check methods hold the rules for single values and return an empty string where a property
 * does not apply. Nothing is stored between calls.
 */
using System.Globalization;
using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Collection;

/// <summary>Works out the rows of a card's numbers. Throughout, <c>skInfo</c> is the card's first skill, if it has one.</summary>
public sealed class CardsInfoPropertyDataCtrl
{
    /// <summary>
    /// A range of exactly 15 still gets the word for close combat, and anything above it is shown
    /// as a number.
    /// </summary>
    private const float LongestMeleeRange = 15;

    public enum PropertyType
    {
        /// <summary>
        /// Order and spelling both matter. TestGetPropertyList refers to these by position, so 1 is
        /// HP and 9 is CURE, and NameOf builds its text key from the name.
        /// </summary>
        None, HP, ATK, ATKDIS, ATKSPEED, ATKTARGET, MOVESPEED, PAWNAMOUNT, LIFETIME, CURE, ABSORB, SKILLRANGE, SUMMONLEVEL,
    }

    private static string Seconds => LangDicCardInfo.strSecond.value;

    /// <summary>Each row is name, value, growth, icon and unit. A property without a value has none.</summary>
    public List<List<string>> GetPropertyData(CardBaseModel cbm, SkillInfo? skInfo) =>
    [
        .. from number in TestGetPropertyList(cbm).Split(';', StringSplitOptions.RemoveEmptyEntries)
        let type = Enum.Parse<PropertyType>(number)
        let value = GetPropertyValue(type, cbm, skInfo)
        where value != ""
        select new List<string>
        {
            // ShowPropertyRows reads these five by position, so their order must stay.
            NameOf(type), value, GetPropertyGrowValue(type, cbm, skInfo), IconOf(type), GetPropertyTipStr(type, cbm, skInfo),
        },
    ];

    /// <summary>
    /// The order of the numbers is the order of the rows. A healer differs from other units only in
    /// the second, where 9 (CURE) replaces 2 (ATK). A type not named here gets no rows.
    /// </summary>
    public string TestGetPropertyList(CardBaseModel cbm) => cbm.Type switch
    {
        CardType.Hero or CardType.Pawn => cbm.IsHealer ? "1;9;3;4;5;6" : "1;2;3;4;5;6",
        CardType.Prop => "1;11",
        CardType.Skill => "11",
        CardType.Crystal => "1",
        _ => "",
    };

    /// <summary>
    /// The cases are tried from the top, so the close range must come before the general one. Agile
    /// is turned into seconds per attack: 0.5 gives "2.0". An Agile of zero or less falls through
    /// to the empty string, which avoids the division and drops the row.
    /// </summary>
    public string GetPropertyValue(PropertyType type, CardBaseModel cbm, SkillInfo? skInfo) => (type, cbm) switch
    {
        (PropertyType.HP, _) => ValueText.Of(cbm.HealthPoint),
        (PropertyType.ATK or PropertyType.CURE or PropertyType.ABSORB, _) => CheckATK(cbm, skInfo),
        (PropertyType.ATKDIS, ArmyCardModel { AttackRange: <= LongestMeleeRange }) => LangDicCardInfo.strCloseatk.value,
        (PropertyType.ATKDIS, ArmyCardModel unit) => ValueText.Of(unit.AttackRange),
        (PropertyType.ATKSPEED, ArmyCardModel { Agile: > 0 } unit) =>
            (1 / unit.Agile).ToString("0.0", CultureInfo.InvariantCulture),
        (PropertyType.ATKTARGET, ArmyCardModel unit) => CheckAttackType(unit.AttackTargetService),
        (PropertyType.MOVESPEED, ArmyCardModel unit) => CheckMoveSpeed(ValueText.Of(unit.Velocity)),
        (PropertyType.PAWNAMOUNT, _) => ValueText.Of(cbm.Amount),
        (PropertyType.LIFETIME, _) => CheckLifeTime(cbm, skInfo),
        (PropertyType.SKILLRANGE, _) => CheckSkillRang(cbm, skInfo),
        (PropertyType.SUMMONLEVEL, _) => "111",
        _ => "",
    };

    /// <summary>
    /// An empty growth does not drop the row, unlike an empty value.
    /// </summary>
    public string GetPropertyGrowValue(PropertyType type, CardBaseModel cbm, SkillInfo? skInfo) => type switch
    {
        PropertyType.HP when cbm is ArmyCardModel unit => ValueText.Of(unit.HealthPointGrow),
        PropertyType.ATK or PropertyType.CURE or PropertyType.ABSORB => CheckATKGrow(cbm, skInfo),
        PropertyType.LIFETIME => CheckLifeTimeGrow(cbm, skInfo),
        _ => "",
    };

    public string GetPropertyTipStr(PropertyType type, CardBaseModel cbm, SkillInfo? skInfo) => type switch
    {
        PropertyType.ATK => CheckATKTip(cbm, skInfo),
        PropertyType.CURE => CheckCureTip(cbm, skInfo),
        PropertyType.ATKSPEED or PropertyType.LIFETIME => Seconds,
        _ => "",
    };

    /// <summary>
    /// A skill card, or a prop whose job is Yizhe, takes its number from the first affect of its
    /// skill. If there is no skill or no affect the result is empty and the row goes.
    /// </summary>
    public string CheckATK(CardBaseModel cbm, SkillInfo? skInfo) =>
        cbm is { Type: CardType.Skill } or ArmyCardModel { Type: CardType.Prop, Job: CardJob.Yizhe }
            ? skInfo?.SkillAffects.FirstOrDefault()?.affectParam ?? ""
            : ValueText.Of(cbm.Attack);

    public string CheckATKGrow(CardBaseModel cbm, SkillInfo? skInfo) =>
        cbm is ArmyCardModel unit ? ValueText.Of(unit.AttackGrow) : skInfo?.AffectsGrow.FirstOrDefault() ?? "";

    /// <summary>
    /// Only a skill card whose spell has a duration gets the "per second" unit.
    /// </summary>
    public string CheckATKTip(CardBaseModel cbm, SkillInfo? skInfo) =>
        SpellOf(cbm, skInfo) is { Duration: not 0 } ? "/" + Seconds : "";

    public string CheckCureTip(CardBaseModel cbm, SkillInfo? skInfo) => CheckATKTip(cbm, skInfo);

    public string CheckAttackType(List<int> attackTarget)
    {
        var targets = new List<string>();
        if (Hits(ArmyServices.Ranged) || Hits(ArmyServices.Footman) || Hits(ArmyServices.Knight))
            targets.Add(LangDicCardInfo.propertyStrAtktoround.value);
        if (Hits(ArmyServices.Airman))
            targets.Add(LangDicCardInfo.propertyStrAtktosky.value);
        // Buildings are named only when nothing else can be hit. A unit that hits Footman and
        // Buiding shows just the ground text, and one that hits Buiding alone shows the building
        // text.
        if (targets.Count == 0 && Hits(ArmyServices.Buiding))
            targets.Add(LangDicCardInfo.propertyStrAtktobuild.value);

        // The ground's text ends in a blank or in a comma and a blank, so that the air's may follow it.
        return string.Concat(targets).TrimEnd(' ', '،');

        bool Hits(ArmyServices service) => attackTarget.Contains((int)service);
    }

    /// <summary>A fraction of the speed does not count.</summary>
    public string CheckMoveSpeed(string speed) => float.Parse(speed, CultureInfo.InvariantCulture) switch
    {
        < 16 => LangDicCardInfo.propertyStrSpeedslow.value,
        < 26 => LangDicCardInfo.propertyStrSpeedfast.value,
        _ => LangDicCardInfo.propertyStrSpeedflash.value,
    };

    public string CheckLifeTime(CardBaseModel cbm, SkillInfo? skInfo)
    {
        // The first affect's own duration goes before the spell's: 3 and 5 give 3, while 0 and 5
        // give 5. SpellOf returns a spell only when skInfo is there, so the "!" holds.
        if (SpellOf(cbm, skInfo) is { Duration: not 0 } spell)
            return ValueText.Of(skInfo!.SkillAffects is [{ duration: not 0 } first, ..] ? first.duration : spell.Duration);
        return cbm is PropCardModel { Type: CardType.Prop } prop ? ValueText.Of(prop.Lifetime) : "";
    }

    public string CheckLifeTimeGrow(CardBaseModel cbm, SkillInfo? skInfo) =>
        SpellOf(cbm, skInfo) is { DurationGrowRate: not 0 } spell ? ValueText.Of(spell.DurationGrowRate) : "";

    /// <summary>
    /// A radius of 0 means the whole field and gets a word in place of a number.
    /// </summary>
    public string CheckSkillRang(CardBaseModel cbm, SkillInfo? skInfo) => SpellOf(cbm, skInfo) switch
    {
        null => "",
        { Radius: 0 } => LangDicCardInfo.propertyStrFullscreen.value,
        var spell => ValueText.Of(spell.Radius),
    };

    /// <summary>
    /// Null for every card that is not a skill card, even if it has a skill, so the duration and
    /// radius of a unit's skill do not reach its rows.
    /// </summary>
    private static SkillBase? SpellOf(CardBaseModel cbm, SkillInfo? skInfo) => cbm.Type == CardType.Skill ? skInfo?.skBase : null;

    private static string NameOf(PropertyType type) => LangDicCardInfo.GetLoadedString("PROPERTY_STR_" + type) ?? "";

    private static string IconOf(PropertyType type) => type switch
    {
        PropertyType.HP or PropertyType.CURE or PropertyType.ABSORB => "detail_life",
        PropertyType.ATK or PropertyType.ATKTARGET => "detail_attack",
        PropertyType.ATKDIS => "detail_distance",
        PropertyType.ATKSPEED => "detail_atksp",
        PropertyType.MOVESPEED => "detail_speed",
        PropertyType.PAWNAMOUNT or PropertyType.SUMMONLEVEL => "detail_amount",
        PropertyType.LIFETIME => "detail_time",
        PropertyType.SKILLRANGE => "detail_range",
        _ => "",
    };
}
