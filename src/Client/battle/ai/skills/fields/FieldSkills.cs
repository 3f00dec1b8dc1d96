/*
 * Pairs effect kinds with factories for their components, and judges by age which casts are still
 * worth telling to somebody who joins late. Add only attaches the component; StartIssue must
 * follow to give it its skill and caster. IsAtWork takes only the two summoning skill types and
 * compares the seconds since the cast with a limit for the kind, which must not be reached: with
 * PreDuration 1 and Duration 4, a SkillAffectController counts at 4.5 seconds and no longer at 5.
 * SummonSkillController.Note asks it, and gives no note for a skill that fails.
 */
namespace BattleLogic;

/// <summary>Which component runs which kind of field skill.</summary>
internal static class FieldSkills
{
    /// <summary>
    /// Add looks a kind up here and returns null for one that is missing, so a new kind needs an
    /// entry. The values are method groups, so no component is made until Add invokes one. A kind
    /// that late joiners should take up also needs an arm in IsAtWork, because the default limit of
    /// 0 turns down every age from 0 up.
    /// </summary>
    private static readonly Dictionary<EffectControllerType, Func<SceneObject, SummonSkillController>> Kinds = new()
    {
        [EffectControllerType.SummonSkillController] = Fresh<SummonSkillController>,
        [EffectControllerType.SkillAffectController] = Fresh<SkillAffectController>,
        [EffectControllerType.AtkRandomTargetAtManyTimes] = Fresh<AtkRandomTargetAtManyTimes>,
        [EffectControllerType.RoadOfDoom] = Fresh<RoadOfDoom>,
        [EffectControllerType.ShelterAuraSkillController] = Fresh<ShelterAuraSkillController>,
        [EffectControllerType.ShieldAuraSkillController] = Fresh<ShieldAuraSkillController>,
        [EffectControllerType.PlagueAuraSkillController] = Fresh<PlagueAuraSkillController>,
        [EffectControllerType.PullSelfToTargetEffect] = Fresh<PullSelfToTargetEffect>,
        [EffectControllerType.BlackHole] = Fresh<BlackHole>,
        [EffectControllerType.DevourSkillController] = Fresh<DevourSkillController>,
        [EffectControllerType.Charge2OpponentBossAndAffectArmy] = Fresh<Charge2OpponentBossAndAffectArmy>,
        [EffectControllerType.Charge2OpponentBossAndStopWhenAffectFirstArmy] =
            Fresh<Charge2OpponentBossAndStopWhenAffectFirstArmy>,
        [EffectControllerType.NaturalCurtainController] = Fresh<NaturalCurtainController>,
        [EffectControllerType.DragonFire] = Fresh<DragonFire>,
        [EffectControllerType.DuYanMoWangEffectController] = Fresh<DuYanMoWangEffectController>,
        [EffectControllerType.PawnGroupCircle] = Fresh<PawnGroupCircle>,
        [EffectControllerType.ArrowWithEffect] = Fresh<ArrowWithEffect>,
        [EffectControllerType.BombExplode] = Fresh<BombExplode>,
        [EffectControllerType.CrossBow] = Fresh<CrossBow>,
        [EffectControllerType.DunJiaTianShu] = Fresh<DunJiaTianShu>,
        [EffectControllerType.Elephant] = Fresh<Elephant>,
        [EffectControllerType.FastArrow] = Fresh<FastArrow>,
        [EffectControllerType.Fineknife] = Fresh<FineKnife>,
        [EffectControllerType.Storm] = Fresh<Storm>,
        [EffectControllerType.SwordInPoisionFire] = Fresh<SwordInPoisionFire>,
        [EffectControllerType.ChooseGridAsTarget] = Fresh<ChooseGridAsTarget>,
        [EffectControllerType.IssueSkillByTargetNum] = Fresh<IssueSkillByTargetNum>,
    };

    /// <summary>
    /// Whether a skill that was cast so long ago may be at work yet. Auras last as long as their casters and are no matter of
    /// time; what is not named here has struck at once, or within the second.
    /// </summary>
    public static bool IsAtWork(SkillBase skill, float secondsAgo) =>
        skill.type is SkillBaseType.Summon or SkillBaseType.SummonAndSummonUnit && secondsAgo < skill.EffectControllerType switch
        {
            EffectControllerType.SkillAffectController or EffectControllerType.AtkRandomTargetAtManyTimes
                or EffectControllerType.RoadOfDoom => skill.PreDuration + skill.Duration,
            EffectControllerType.ShelterAuraSkillController or EffectControllerType.PlagueAuraSkillController
                or EffectControllerType.BlackHole or EffectControllerType.DevourSkillController
                or EffectControllerType.Charge2OpponentBossAndAffectArmy
                or EffectControllerType.Charge2OpponentBossAndStopWhenAffectFirstArmy => skill.Duration,
            EffectControllerType.Elephant or EffectControllerType.Storm or EffectControllerType.FastArrow
                or EffectControllerType.ChooseGridAsTarget => FlyingSkill.LongestFlight,
            _ => 0,
        };

    /// <summary>
    /// Puts the kind's component on the effect, in place of what its last user left. Null for a kind that has none.
    /// </summary>
    public static SummonSkillController? Add(EffectControllerType kind, SceneObject effect) =>
        Kinds.GetValueOrDefault(kind)?.Invoke(effect);

    /// <summary>
    /// Returns the base type, so that the factories of all kinds fit one delegate type. An old
    /// component can't simply be used again: SummonSkillController switches itself off in
    /// OnDisabled and keeps its fields, such as the units noted in _nearbyTargets.
    /// </summary>
    private static SummonSkillController Fresh<T>(SceneObject effect) where T : SummonSkillController =>
        LogicUtils.DestroyOldScriptsAndAddNew<T>(effect);
}
