/*
 * Works out whom a skill hits. GetSkillTargets gathers candidates through CandidatesOf into a list
 * that it may change, and FilterOutArmiesInConfig shrinks that list step by step with the skill's
 * rules. Choosing can use up the caster's recorded trigger or attacker, so a second call for the
 * same event may find nobody. GetSkillTargetsForSkillCard takes a shorter path without caster,
 * range, order or cap.
 */
namespace BattleLogic;

// A skill's targets: first the candidates, then the filters, then the order and the cap. Some of that is drawn by chance, so only
// the client that issues the skill may rely on it.
public static partial class ArmyHelper
{
    /// <summary>
    /// As MaxTargetsNumber, this makes the caster's Flag the cap.
    /// </summary>
    private const int AsManyAsFlags = -1;

    public static List<ArmyBaseModel> GetSkillTargets(
        ArmyBaseModel armyModel, Vector3 selfPosition, SkillBase baseOfSkill, List<ArmyBaseModel>? buffer = null) =>
        GetSkillTargets(
            armyModel, selfPosition, armyModel.Faction, armyModel.KillerData, armyModel.AttackTargets, baseOfSkill, buffer);

    /// <summary>
    /// A new list, or the empty <paramref name="buffer"/> filled. A spell has no <paramref name="armyModel"/>; at
    /// <see cref="DataDef.IllegalPos"/> the range does not count.
    /// </summary>
    public static List<ArmyBaseModel> GetSkillTargets(
        ArmyBaseModel? armyModel, Vector3 selfPosition, CardFaction selfFaction, NetCasterData? killerData,
        List<ArmyBaseModel>? atkTargets, SkillBase baseOfSkill, List<ArmyBaseModel>? buffer = null)
    {
        // The buffer has to be empty, because units already in it would be filtered and capped
        // like candidates.
        var targets = buffer ?? [];
        var caster = armyModel.OrNull();
        if (baseOfSkill.SkillTargets.ContainsKey(SkillTargets.None))
            return targets;
        // Self overrides the other rules and skips the filters, even that for born units. A spell
        // has no caster and so hits nobody here.
        if (baseOfSkill.SkillTargets.ContainsKey(SkillTargets.Self))
        {
            targets.AddRange(Just(caster));
            return targets;
        }

        // The candidates are copied because CandidatesOf may hand out a register's list or the
        // unit's own attack targets, which the narrowing below would otherwise change.
        targets.AddRange(CandidatesOf(baseOfSkill, caster, killerData, atkTargets));
        return FilterOutArmiesInConfig(killerData, targets, caster, selfPosition, selfFaction, atkTargets, baseOfSkill);
    }

    /// <summary>Narrows, orders and caps the list itself.</summary>
    public static List<ArmyBaseModel> FilterOutArmiesInConfig(
        NetCasterData? killerData, List<ArmyBaseModel> targets, ArmyBaseModel? model, Vector3 selfPosition,
        CardFaction selfFaction, List<ArmyBaseModel>? atkTargets, SkillBase baseOfSkill)
    {
        // Auras and skills that are ready choose anew in every step, so the list is borrowed.
        using var borrowed = new Scratch<ArmyFilterDelegate>();
        var filters = borrowed.Items;
        filters.Add(ArmyFilter.SelectBorn());
        // The illegal position stands for no place at all, so there is nothing to measure a range
        // from.
        if (!selfPosition.NearlyEquals(DataDef.IllegalPos))
            AddRangeFilter(filters, baseOfSkill, model, selfPosition, atkTargets);
        AddFactionFilter(filters, baseOfSkill, killerData, selfFaction);
        AddCardTypeFilter(filters, baseOfSkill);
        SelectCardsBySubTypeFilter(filters, baseOfSkill);
        FilterCardsBySubTypeFilter(filters, baseOfSkill);
        SelectSomeAttributes(filters, baseOfSkill);
        FilterSomeAttributes(filters, baseOfSkill);
        AddCardRaceFilter(filters, baseOfSkill);
        AddArmyServiceFilter(filters, baseOfSkill);
        AddSexFilter(filters, baseOfSkill);
        AddSummonUnitFilter(filters, baseOfSkill);
        AddHadFlagFilter(filters, baseOfSkill);
        // The filters are copied into a new collection for the call, and the borrowed list goes
        // back to its owner when the method ends.
        ArmyFilter.FilterList(targets, [.. filters]);

        FilterOutCardCost(targets, baseOfSkill);
        FilterOutSelf(targets, baseOfSkill, model);
        FilterOutBoss(targets, baseOfSkill);
        FilterMaxOrMinHpArmy(targets, baseOfSkill);
        FilterMaxOrMinAtkArmy(targets, baseOfSkill);
        // This has to come after the other removals, or the strongest unit might be one that a
        // later rule takes out, leaving nobody.
        FilterHighestAtkArmy(targets, baseOfSkill);
        // With 0 there is neither a cap nor an order: the candidates keep their sequence, and a
        // priority that drops the unhurt does not apply.
        if (baseOfSkill.MaxTargetsNumber != 0)
        {
            var ordered = FilterOutByTargetPriority(targets, baseOfSkill, model, selfPosition);
            targets.Clear();
            targets.AddRange(ordered);
            // Without a caster the number of flags is 0, which empties the list.
            FilterMaxTargetNum(
                targets, baseOfSkill.MaxTargetsNumber == AsManyAsFlags ? model?.Flag ?? 0 : baseOfSkill.MaxTargetsNumber);
        }

        // The spared are taken from what the cap has left: of 8 targets with a cap of 5 and 2 to
        // spare, 3 are hit.
        FilterLeaveMaxArmyNum(targets, baseOfSkill);
        return targets;
    }

    /// <summary>Whom a spell could hit anywhere, by side and rank alone. For scripts only.</summary>
    public static List<ArmyBaseModel> GetSkillTargetsForSkillCard(CardFaction selfFaction, SkillBase baseOfSkill) =>
        baseOfSkill.SkillTargets.ContainsKey(SkillTargets.None)
            ? []
            : FilterOutArmiesInConfigForSkillCard(
                [.. FromField(baseOfSkill) ?? ArmyFrameBuffer.GetAllArmies()], selfFaction, baseOfSkill);

    /// <param name="factionNum">0 friends, 1 enemies and neutrals, 2 all players' units, 3 the side of the killer.</param>
    public static int GetSkillTargetFactionMask(
        NetCasterData? killerData, SkillBase baseOfSkill, CardFaction selfFaction, int factionNum)
    {
        switch (factionNum)
        {
            case 0: return GetTeammateFactionMask(selfFaction);
            case 1: return GetOpponentFactionMask(selfFaction, includeNeutral: true);
            case 2: return OwnSide | OtherSide;
            case 3:
                // The side is that of the killer's commander. Without killer data or a commander,
                // or with a neutral one, the mask is 0 and holds no faction.
                return killerData?.Commander is { } killer ? GetTeammateFactionMask(killer.Faction) : 0;
            default:
                Log.Error("enemies_or_friends 配置错误 技能ID：" + baseOfSkill.ID);
                return 0;
        }
    }

    /// <summary>
    /// Only birth, side and boss rules apply. There is no killer to pass on, so side 3 gives an
    /// empty mask. The list is narrowed in place, and the caller hands over a copy.
    /// </summary>
    private static List<ArmyBaseModel> FilterOutArmiesInConfigForSkillCard(
        List<ArmyBaseModel> targets, CardFaction selfFaction, SkillBase baseOfSkill)
    {
        List<ArmyFilterDelegate> filters = [ArmyFilter.SelectBorn()];
        AddFactionFilter(filters, baseOfSkill, killerData: null, selfFaction);
        ArmyFilter.FilterList(targets, [.. filters]);
        FilterOutBoss(targets, baseOfSkill);
        return targets;
    }

    /// <summary>The first rule that the skill has decides. The list may be one of the battle's own.</summary>
    private static List<ArmyBaseModel> CandidatesOf(
        SkillBase skill, ArmyBaseModel? caster, NetCasterData? killerData, List<ArmyBaseModel>? attackTargets)
    {
        var rules = skill.SkillTargets;
        // The order of these checks is the precedence: a skill with both a trigger rule and a
        // killer rule takes the trigger and never looks at the killer.
        if (rules.ContainsKey(SkillTargets.CurSkillTrigger))
            return TakeTrigger(caster);
        if (rules.ContainsKey(SkillTargets.Attacker))
            return TakeAttacker(caster);
        if (rules.ContainsKey(SkillTargets.Killer))
            return KillerOf(killerData);
        if (rules.ContainsKey(SkillTargets.CurretTarget))
            return attackTargets ?? [];
        if (FromField(skill) is { } armies)
            return armies;
        if (rules.ContainsKey(SkillTargets.ArmyOnceDamageMe))
            return caster == null ? Nobody("配置错误？？？？") : ThoseWhoHurt(caster);
        // A skill with none of these rules starts from all units and leaves the choice to the
        // filters.
        return rules.ContainsKey(SkillTargets.PawnGroup) ? [] : ArmyFrameBuffer.GetAllArmies();
    }

    /// <summary>
    /// "0" asks for the dead and any other value for the living, and both go before the Boss rule.
    /// Null tells the caller that neither rule is there, so it can fall back on something else.
    /// </summary>
    private static List<ArmyBaseModel>? FromField(SkillBase skill) => ParameterOf(skill, SkillTargets.IsAlive) switch
    {
        "0" => ArmyFrameBuffer.GetAllDeadArmies(),
        not null => ArmyFrameBuffer.GetAllAliveArmies(),
        null => skill.SkillTargets.ContainsKey(SkillTargets.Boss) ? ArmyFrameBuffer.GetAllBoss() : null,
    };

    private static List<ArmyBaseModel> TakeTrigger(ArmyBaseModel? caster)
    {
        if (caster?.CurSkillTrigger is not { } trigger)
            return Nobody("配置Or实现错误，没有记录 armyModel.CurSkillTrigger");
        // The trigger serves one choice only. Clearing it keeps an old one from being used again,
        // and a further call without a new trigger logs an error and gives nobody.
        caster.CurSkillTrigger = null;
        return Just(trigger);
    }

    private static List<ArmyBaseModel> TakeAttacker(ArmyBaseModel? caster)
    {
        // The attacker is read before it is cleared, since it too serves only once. Unlike a
        // missing trigger, a missing attacker is not logged.
        var attacker = caster?.AttackerData;
        caster?.AttackerData = null;
        return Just(attacker);
    }

    /// <summary>That the killer was a spell, or has fallen too, is no mistake.</summary>
    private static List<ArmyBaseModel> KillerOf(NetCasterData? killerData) => killerData == null
        ? Nobody("ERROR! killerData == null!")
        : Just(ArmyManager.inst.GetArmyWithBid(killerData.bid, onlyAlive: true));

    /// <summary>
    /// Dealers who have fallen or cannot be found come back as null, and OfType drops them.
    /// </summary>
    private static List<ArmyBaseModel> ThoseWhoHurt(ArmyBaseModel victim) =>
    [
        .. BattleStatistics.inst.DealersOfDamageTo(victim)
            .Select(dealer => ArmyManager.inst.GetArmyWithBid(dealer.Bid, onlyAlive: true)).OfType<ArmyBaseModel>(),
    ];

    private static List<ArmyBaseModel> Just(ArmyBaseModel? army) => army == null ? [] : [army];

    /// <summary>
    /// A faulty configuration is logged and costs the skill its targets, but throws nothing.
    /// </summary>
    private static List<ArmyBaseModel> Nobody(string complaint)
    {
        Log.Error(complaint);
        return [];
    }
}
