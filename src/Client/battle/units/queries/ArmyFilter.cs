namespace BattleLogic;

/// <summary>True LEAVES the unit OUT of a search.</summary>
public delegate bool ArmyFilterDelegate(ArmyBaseModel model);

/// <summary>
/// The filters of unit searches. Those named Filter... leave out the units that have a property; those named Select...
/// keep only them. Some have no caller but scripts, since an <see cref="ArmySequence"/> sifts by the usual properties itself.
/// </summary>
public static partial class ArmyFilter
{
    public static bool IsFiltered(ArmyBaseModel model, ArmyFilterDelegate?[]? filters)
    {
        foreach (var filter in filters.AsSpan())
        {
            if (filter != null && filter(model))
                return true;
        }

        return false;
    }

    public static void FilterList(List<ArmyBaseModel> list, params ArmyFilterDelegate?[]? filters) =>
        list.RemoveAll(army => IsFiltered(army, filters));

    public static ArmyFilterDelegate Reverse(ArmyFilterDelegate org) => army => !org(army);

    /// <summary>Leaves out only what every one of them leaves out.</summary>
    public static ArmyFilterDelegate All(params ArmyFilterDelegate[] filters) => army =>
    {
        foreach (var filter in filters)
        {
            if (!filter(army))
                return false;
        }

        return true;
    };

    // Who it is

    public static ArmyFilterDelegate FilterSelf(ArmyBaseModel self) => army => army.Bid == self.Bid;

    public static ArmyFilterDelegate FilterBid(int targetBid) => army => army.Bid == targetBid;

    public static ArmyFilterDelegate SelectBid(int bid) => army => army.Bid != bid;

    public static ArmyFilterDelegate SelectCardId(int cardId) => army => army.CardID != cardId;

    public static ArmyFilterDelegate SelectCardType(int typeMask) => army => !ArmyHelper.IsPassMask(typeMask, army.TypeOfArmy);

    /// <summary>Leaves out buildings, towers and crystals.</summary>
    public static ArmyFilterDelegate FilterProbs() => static army => army.IsStructure;

    public static ArmyFilterDelegate GetProbs() => static army => !army.IsStructure;

    public static ArmyFilterDelegate SelectRace(CardRace race) => army => army.Race != race;

    public static ArmyFilterDelegate SelectRace(IReadOnlyList<int> races) => army => !races.Contains((int)army.Race);

    public static ArmyFilterDelegate SelectServices(ArmyServices services) => army => army.armyServices != services;

    public static ArmyFilterDelegate SelectServices(IReadOnlyList<int> services) =>
        army => !services.Contains((int)army.armyServices);

    public static ArmyFilterDelegate SelectSex(CardSex sex) => army => army.Sex != sex;

    public static ArmyFilterDelegate SelectSex(IReadOnlyList<int> sex) => army => !sex.Contains((int)army.Sex);

    public static ArmyFilterDelegate SelectCardJob(CardJob job) => army => army.Job != job;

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

    // Whose it is

    public static ArmyFilterDelegate SelectCardFaction(int factionMask) =>
        army => !ArmyHelper.IsPassMask(factionMask, army.Faction);

    public static ArmyFilterDelegate SelectEnemy(CardFaction target, bool includeNeutral) =>
        SelectCardFaction(ArmyHelper.GetOpponentFactionMask(target, includeNeutral));

    public static ArmyFilterDelegate SelectFriend(CardFaction target) =>
        SelectCardFaction(ArmyHelper.GetTeammateFactionMask(target));

    public static ArmyFilterDelegate SelectOneFriend(CardFaction target) =>
        SelectCardFaction(ArmyHelper.GetOneTeammateFactionMask(target));

    public static ArmyFilterDelegate SelectBelongTo(SceneObject? master) => army => army.Master.OrNull() != master.OrNull();

    /// <summary>Leaves out the pawns that are led.</summary>
    public static ArmyFilterDelegate FilterMaster() => static army => army is PawnModel && army.Master != null;

    /// <summary>Leaves out the heroes that lead.</summary>
    public static ArmyFilterDelegate FilterLeadPhalanx() => static army => army is HeroModel hero && hero.LeadPhalanx != null;

    // How it is

    public static ArmyFilterDelegate FilterNull() => static army => army == null;

    public static ArmyFilterDelegate FilterDead() => static army => army.IsDead;

    public static ArmyFilterDelegate FilterAlive() => static army => !army.IsDead;

    /// <summary>Keeps those that are alive and born.</summary>
    public static ArmyFilterDelegate SelectValide() => static army => !IsValid(army);

    public static ArmyFilterDelegate SelectBorn() => static army => army == null || !army.IsBorn;

    /// <summary>Leaves out the invisible, or with false the visible.</summary>
    public static ArmyFilterDelegate FilterInvisible(bool isInvisible) =>
        isInvisible ? static army => army.IsInvisible : static army => !army.IsInvisible;

    public static ArmyFilterDelegate SelectDamaged() => static army => army.Hp >= army.MaxHp;

    public static ArmyFilterDelegate SelectTreatedArmy() => static army => !army.IsTreated;

    public static ArmyFilterDelegate SelectHadFlag() => static army => army.Flag < 1;

    /// <summary>Keeps those in which none of the attributes is 0.</summary>
    public static ArmyFilterDelegate SelectByAttributes(IReadOnlyList<int> attributeList) =>
        army => attributeList.Any(type => army.GetDynamic((AttributeType)type) == 0);

    /// <summary>Leaves out those in which any of the attributes is set.</summary>
    public static ArmyFilterDelegate FilterByAttributes(IReadOnlyList<int> attributeList) =>
        army => attributeList.Any(type => army.GetDynamic((AttributeType)type) >= 1);

    // How it stands to another

    public static ArmyFilterDelegate SelectAttacker() => static army => army.GetAction() != ActionState.Attack;

    /// <summary>Keeps those that attack the unit, and also those that are dead or not yet born.</summary>
    public static ArmyFilterDelegate SelectAttackMe(ArmyBaseModel me) =>
        army => IsValid(army) && !ArmyHelper.IsTargetAttackingMe(army, me);

    public static ArmyFilterDelegate SelectThreatenMe(ArmyBaseModel victim) => army => !Threatens(army, victim);

    public static ArmyFilterDelegate SelectChaseMe(ArmyBaseModel me) =>
        army => !(army.GetAction() == ActionState.Move && AimsAt(army, me));

    /// <summary>Leaves out those that would win a duel against the unit.</summary>
    public static ArmyFilterDelegate FilterStrongEnemy(ArmyBaseModel self) => army => !ArmyHelper.IsEasyToSubdue(self, army);

    /// <summary>Keeps the arm that the unit's arm counters.</summary>
    public static ArmyFilterDelegate SelectSubdue(ArmyBaseModel me) =>
        SelectServices(ArmyHelper.GetSubdueCardType(me.armyServices));

    internal static bool AimsAt(ArmyBaseModel army, ArmyBaseModel target) => army.AttackTargets?.Contains(target) == true;

    internal static bool Threatens(ArmyBaseModel army, ArmyBaseModel victim) =>
        AimsAt(army, victim) && IsNear(army.Position, victim.Position, army.AttackRange + victim.BodyRange + army.BodyRange);

    private static bool IsValid(ArmyBaseModel? army) => army != null && !army.IsDead && army.IsBorn;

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
