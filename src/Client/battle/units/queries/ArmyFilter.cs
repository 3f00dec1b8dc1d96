/*
 * Builds the tests that decide which units a search drops, and applies them to a unit or a list.
 * IsFiltered drops a unit as soon as one filter returns true, so a unit stays only if it passes
 * them all. All turns that round for its own filters: one that returns false is enough to keep the
 * unit. The filters read the unit when they are run, not when they are made, so one can be reused
 * as units change. AimsAt and Threatens are plain tests, where true means that the relation holds.
 */
namespace BattleLogic;

/// <summary>True LEAVES the unit OUT of a search.</summary>
public delegate bool ArmyFilterDelegate(ArmyBaseModel model);

/// <summary>
/// The filters of unit searches. Those named Filter... leave out the units that have a property; those named Select...
/// keep only them.
/// </summary>
public static partial class ArmyFilter
{
    /// <summary>
    /// A null array leaves nobody out, and null entries are skipped. Filters run in order and stop
    /// at the first hit, so where a unit may be null, SelectBorn has to come before filters that
    /// read it.
    /// </summary>
    public static bool IsFiltered(ArmyBaseModel model, ArmyFilterDelegate?[]? filters)
    {
        foreach (var filter in filters.AsSpan())
        {
            if (filter != null && filter(model))
                return true;
        }

        return false;
    }

    /// <summary>
    /// Changes the caller's own list.
    /// </summary>
    public static void FilterList(List<ArmyBaseModel> list, params ArmyFilterDelegate?[]? filters) =>
        list.RemoveAll(army => IsFiltered(army, filters));

    /// <summary>Leaves out only what every one of them leaves out.</summary>
    public static ArmyFilterDelegate All(params ArmyFilterDelegate[] filters) => army =>
    {
        // With no filters this leaves everyone out, the reverse of IsFiltered. Entries must not be
        // null here.
        foreach (var filter in filters)
        {
            if (!filter(army))
                return false;
        }

        return true;
    };

    public static ArmyFilterDelegate FilterSelf(ArmyBaseModel self) => army => army.Bid == self.Bid;

    public static ArmyFilterDelegate FilterBid(int targetBid) => army => army.Bid == targetBid;

    public static ArmyFilterDelegate SelectCardId(int cardId) => army => army.CardID != cardId;

    public static ArmyFilterDelegate SelectCardType(int typeMask) => army => !ArmyHelper.IsPassMask(typeMask, army.TypeOfArmy);

    public static ArmyFilterDelegate SelectRace(CardRace race) => army => army.Race != race;

    /// <summary>
    /// An empty list keeps nobody. The list is held, not copied, so later changes to it count.
    /// </summary>
    public static ArmyFilterDelegate SelectRace(IReadOnlyList<int> races) => army => !races.Contains((int)army.Race);

    public static ArmyFilterDelegate SelectServices(ArmyServices services) => army => army.armyServices != services;

    public static ArmyFilterDelegate SelectServices(IReadOnlyList<int> services) =>
        army => !services.Contains((int)army.armyServices);

    public static ArmyFilterDelegate SelectSex(CardSex sex) => army => army.Sex != sex;

    public static ArmyFilterDelegate SelectCardJob(CardJob job) => army => army.Job != job;

    /// <summary>
    /// An empty list keeps nobody here, while FilterCardsBySubType then leaves nobody out.
    /// </summary>
    public static ArmyFilterDelegate SelectCardsBySubType(IReadOnlyList<int> subTypes) => army => !HasAnyOf(army, subTypes);

    public static ArmyFilterDelegate FilterCardsBySubType(IReadOnlyList<int> subTypes) => army => HasAnyOf(army, subTypes);

    public static ArmyFilterDelegate FilterSummonUnit() => static army => army.IsSummonUnit;

    public static ArmyFilterDelegate SelectSummonUnit() => static army => !army.IsSummonUnit;

    public static ArmyFilterDelegate SelectIsSummonUnit(bool isSummonUnit) =>
        isSummonUnit ? SelectSummonUnit() : FilterSummonUnit();

    public static ArmyFilterDelegate SelectWithSkillDamageType(DamageType damageType) =>
        army => !ArmyHelper.CheckExistSkillWithDamageType(army, damageType);

    /// <summary>Keeps healers, and units with a skill that heals or revives.</summary>
    public static ArmyFilterDelegate SelectSupportingCard() => All(
        SelectCardJob(CardJob.Yizhe), SelectWithSkillDamageType(DamageType.Recover),
        SelectWithSkillDamageType(DamageType.Revive));

    public static ArmyFilterDelegate SelectCardFaction(int factionMask) =>
        army => !ArmyHelper.IsPassMask(factionMask, army.Faction);

    /// <summary>
    /// Also leaves out null, which shields the filters after it.
    /// </summary>
    public static ArmyFilterDelegate SelectBorn() => static army => army == null || !army.IsBorn;

    public static ArmyFilterDelegate SelectHadFlag() => static army => army.Flag < 1;

    /// <summary>Keeps those in which none of the attributes is 0.</summary>
    public static ArmyFilterDelegate SelectByAttributes(IReadOnlyList<int> attributeList) =>
        army => attributeList.Any(type => army.GetDynamic((AttributeType)type) == 0);

    /// <summary>Leaves out those in which any of the attributes is set.</summary>
    public static ArmyFilterDelegate FilterByAttributes(IReadOnlyList<int> attributeList) =>
        army => attributeList.Any(type => army.GetDynamic((AttributeType)type) >= 1);

    /// <summary>
    /// A unit without a target list aims at nobody.
    /// </summary>
    internal static bool AimsAt(ArmyBaseModel army, ArmyBaseModel target) => army.AttackTargets?.Contains(target) == true;

    /// <summary>
    /// Measured from centre to centre, height included, with both body ranges added to the attack
    /// range. With an attack range of 5 and bodies of 1 and 2, a target counts up to and including
    /// 8 away.
    /// </summary>
    internal static bool Threatens(ArmyBaseModel army, ArmyBaseModel victim) =>
        AimsAt(army, victim) && IsNear(army.Position, victim.Position, army.AttackRange + victim.BodyRange + army.BodyRange);

    private static bool HasAnyOf(ArmyBaseModel army, IReadOnlyList<int> subTypes)
    {
        foreach (var subType in army.SubTypeList)
        {
            if (subTypes.Contains((int)subType))
                return true;
        }

        return false;
    }
}
