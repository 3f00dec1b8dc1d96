/*
 * Chooses whom a skill hits. Select first settles the rules None and Self, then takes a source
 * list from Candidates, passes it through Narrowed and copies the survivors into the caller's
 * list. Only that copy is then cut down: to the strongest, to the capped number by priority, and
 * by those to be spared. SelectBySide is a shorter path that checks only field, side, birth and
 * boss. Selecting can change the caster, because the trigger and attacker sources are cleared once
 * read.
 */
namespace BattleLogic;

/// <summary>
/// One choice of a skill's targets. It draws by chance, so only the client that issues the skill may rely on it.
/// </summary>
internal readonly partial struct SkillTargeting(
    SkillBase skill, ArmyBaseModel? caster, Vector3 position, CardFaction faction, NetCasterData? killerData,
    List<ArmyBaseModel>? attackTargets)
{
    /// <summary>
    /// As MaxTargetsNumber: the caster's Flag is the cap.
    /// </summary>
    private const int AsManyAsFlags = -1;
    private const int SpareNobody = -1;

    /// <param name="targets">An empty list, which is filled and given back.</param>
    public List<ArmyBaseModel> Select(List<ArmyBaseModel> targets)
    {
        if (Has(SkillTargets.None))
            return targets;
        // Side, range, traits and cap are all skipped for the caster itself; without a caster the
        // result is empty.
        if (Has(SkillTargets.Self))
            return Keep(targets, Just(caster));

        // The copy matters: the source may be a list of ArmyFrameBuffer, and the steps below clear
        // and shuffle what they are given.
        ArmyHelper.ToList(Narrowed(Candidates()), targets);
        if (targets.Count == 0)
            return targets;
        if (Has(SkillTargets.HighestAttackArmy))
            Keep(targets, Just(ArmyHelper.FindMaxAtkArmy(targets)));
        // Zero means no cap, and then TargetPriority is not consulted either.
        if (skill.MaxTargetsNumber != 0)
        {
            // A number of 3 takes up to 3; -1 with a Flag of 5 takes up to 5, and without a caster
            // nobody.
            int cap = skill.MaxTargetsNumber == AsManyAsFlags ? caster?.Flag ?? 0 : skill.MaxTargetsNumber;
            // The brackets run the lazy query into a new list before Keep clears targets, on which
            // that query still reads.
            Keep(targets, [.. ByPriority(targets).Take(cap)]);
        }

        // Chance picks the spared: of 5 targets with a LeaveArmyNumber of 2, the last 2 after the
        // shuffle go and 3 stay.
        return skill.LeaveArmyNumber == SpareNobody
            ? targets
            : Keep(targets, [.. Shuffled(targets).SkipLast(skill.LeaveArmyNumber)]);
    }

    /// <summary>
    /// Ignores the sources tied to one event, so it uses up neither trigger nor attacker.
    /// </summary>
    public List<ArmyBaseModel> SelectBySide() => Has(SkillTargets.None)
        ? []
        : ArmyHelper.ToList(ArmyHelper.Filter(
            OfSide(FromField() ?? ArmyFrameBuffer.GetAllArmies()), ArmyFilter.SelectBorn(), BossFilter()));

    private static List<ArmyBaseModel> Just(ArmyBaseModel? army) => army == null ? [] : [army];

    /// <summary>
    /// The two lists must be different ones, or the clearing would empty both.
    /// </summary>
    private static List<ArmyBaseModel> Keep(List<ArmyBaseModel> targets, List<ArmyBaseModel> kept)
    {
        targets.Clear();
        targets.AddRange(kept);
        return targets;
    }

    private static List<ArmyBaseModel> Nobody(string complaint)
    {
        Log.Error(complaint);
        return [];
    }

    /// <summary>
    /// Reorders the given list itself and returns it, so it must only get a list that belongs to
    /// this selection.
    /// </summary>
    private static List<ArmyBaseModel> Shuffled(List<ArmyBaseModel> armies)
    {
        for (int i = armies.Count - 1; i > 0; i--)
        {
            // The upper bound has to be exclusive, or the first draw could point past the end.
            // Drawing i itself leaves the unit in place.
            int other = Chance.Range(0, i + 1);
            (armies[i], armies[other]) = (armies[other], armies[i]);
        }

        return armies;
    }

    /// <summary>
    /// Presence alone counts, whatever the parameter says.
    /// </summary>
    private bool Has(SkillTargets rule) => skill.SkillTargets.ContainsKey(rule);

    private string? ParameterOf(SkillTargets rule) => skill.SkillTargets.GetValueOrDefault(rule);

    /// <summary>The first rule that the skill has decides. The list may be one of the battle's own.</summary>
    private List<ArmyBaseModel> Candidates()
    {
        if (Has(SkillTargets.CurSkillTrigger))
            return TakeTrigger();
        if (Has(SkillTargets.Attacker))
            return TakeAttacker();
        if (Has(SkillTargets.Killer))
            return Killer();
        if (Has(SkillTargets.CurretTarget))
            return attackTargets ?? [];
        // Stands before ArmyOnceDamageMe, so a skill that has IsAlive too takes the whole field.
        if (FromField() is { } armies)
            return armies;
        if (Has(SkillTargets.ArmyOnceDamageMe))
            return caster == null ? Nobody("配置错误？？？？") : ThoseWhoHurt(caster);
        return Has(SkillTargets.PawnGroup) ? [] : ArmyFrameBuffer.GetAllArmies();
    }

    /// <summary>
    /// Null means that no field rule is set, and the callers go on to their own default. IsAlive
    /// hides Boss, and any parameter but "0" asks for the living.
    /// </summary>
    private List<ArmyBaseModel>? FromField() => ParameterOf(SkillTargets.IsAlive) switch
    {
        "0" => ArmyFrameBuffer.GetAllDeadArmies(),
        not null => ArmyFrameBuffer.GetAllAliveArmies(),
        null => Has(SkillTargets.Boss) ? ArmyFrameBuffer.GetAllBoss() : null,
    };

    private List<ArmyBaseModel> TakeTrigger()
    {
        if (caster?.CurSkillTrigger is not { } trigger)
            return Nobody("配置Or实现错误，没有记录 armyModel.CurSkillTrigger");
        // Used up by this reading: a second selection finds nobody until a new trigger is
        // recorded.
        caster.CurSkillTrigger = null;
        return Just(trigger);
    }

    private List<ArmyBaseModel> TakeAttacker()
    {
        // Read before it is cleared. Unlike a missing trigger, a missing attacker is not logged.
        var attacker = caster?.AttackerData;
        caster?.AttackerData = null;
        return Just(attacker);
    }

    /// <summary>That the killer was a spell, or has fallen too, is no mistake.</summary>
    private List<ArmyBaseModel> Killer() => killerData == null
        ? Nobody("ERROR! killerData == null!")
        : Just(ArmyManager.inst.GetArmyWithBid(killerData.bid, onlyAlive: true));

    /// <summary>
    /// GetArmyWithBid gives null for a dealer that is dead, destroyed or deleted, and OfType drops
    /// those.
    /// </summary>
    private static List<ArmyBaseModel> ThoseWhoHurt(ArmyBaseModel victim) =>
    [
        .. BattleStatistics.inst.DealersOfDamageTo(victim)
            .Select(dealer => ArmyManager.inst.GetArmyWithBid(dealer.Bid, onlyAlive: true)).OfType<ArmyBaseModel>(),
    ];

    /// <summary>
    /// Where a priority only prefers some, chance decides among those and among the rest. That of the immunity prefers the
    /// immune, whatever its name says.
    /// </summary>
    private IEnumerable<ArmyBaseModel> ByPriority(List<ArmyBaseModel> targets)
    {
        var origin = caster?.Position ?? position;
        // Damage sorts by Hp minus MaxHp, ascending: 40 of 100 gives -60 and comes before 90 of
        // 100 with -10. The unhurt are dropped there, so fewer than the cap may remain. An unknown
        // priority leaves no targets.
        return skill.TargetPriority switch
        {
            TargetPriority.None => Shuffled(targets),
            TargetPriority.OrderByHpDesc => targets.OrderByDescending(army => army.Hp),
            TargetPriority.OrderByHpAsc => targets.OrderBy(army => army.Hp),
            TargetPriority.OrderByStrenghDesc => targets.OrderByDescending(army => army.Strength),
            TargetPriority.OrderByStrenghAsc => targets.OrderBy(army => army.Strength),
            TargetPriority.WithAnyStatus => Preferring(army => army.StatusManager.HaveAnyStatus()),
            TargetPriority.WithImmuneRatioForAnyLessThan100 => Preferring(army => army.ImmuneRatioForAny >= 100),
            TargetPriority.WithAffectMoveFreeze => Preferring(IsFrozen),
            TargetPriority.WithNoAffectMoveFreeze => Preferring(army => !IsFrozen(army)),
            TargetPriority.OrderByDistanceAsc => targets.OrderBy(army => Vector3.DistanceSquared(army.Position, origin)),
            TargetPriority.OrderByDamagedDesc => targets.Where(army => army.Hp < army.MaxHp)
            .OrderBy(army => army.Hp - army.MaxHp),
            var unknown => Nobody("优先级排序没有该配置选项：" + unknown),
        };

        // True sorts before false, and the sort is stable, so the shuffled order survives within
        // both groups.
        IEnumerable<ArmyBaseModel> Preferring(Func<ArmyBaseModel, bool> isPreferred) =>
            Shuffled(targets).OrderByDescending(isPreferred);

        static bool IsFrozen(ArmyBaseModel army) => army.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveFreeze);
    }
}
