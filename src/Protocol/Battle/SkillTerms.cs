/*
 * Holds the enums that describe a skill: what sets it off, whom it reaches, how long it lasts, and
 * how it is shown. Content refers to members by name and the wire by number, so both are a
 * contract: a renamed member, even one with an odd spelling, no longer matches the content, and a
 * moved one changes its number. Members without a value count on from the one before.
 */
namespace BattleLogic;

// The vocabulary of a skill record. The server's content names these members; the wire carries their numbers.

/// <summary>OnAttacked… and OnIssue… are the striker's, OnBeDamaged… and OnDamaged… the victim's.</summary>
public enum SkillTrigger
{
    Invalide = -1, ByCD, OnBeDamaged, OnBeDamagedBySkill, OnBeDamagedByAttack,
    /// <summary>
    /// The explicit values keep the gaps: this run is 12 to 14, and 4 to 11 name nothing.
    /// </summary>
    OnIssueSkillToEnemy = 12, OnArmyAdmission, OnStartBattle,
    OnTreated = 18,
    OnContinuousAttackingSameTarget = 20, OnIssueSkillToFriend, OnKillEnemy, PerSecond,
    OnAttacked = 27, OnAttackedWithSkill, OnDying, OnBeDamagedByAirMan, OnBeDamagedByBuilding, OnAttackedAirman,
    OnAttackedBuilding, OnAttackedMoreThanTimes, OnEnmiesCountInSightRange, OnHasBeDamagedBloodRatio, OnArmyDeadInSightRange,
    OnSpeedUpperLimit, OnDisTanceToDamagedTargetLessThanParam, OnEnmiesCountInSkillAtkRange,
    /// <summary>
    /// OnDead is 43 while OnDying is 29, so the two are separate triggers.
    /// </summary>
    OnDead = 43, OnDamagedByMelee, OnDamagedByRemote, OnMoveCharge, OnStartBattleWithCondition, OnUsedCard, OnEveryLoseXBlood,
    OnEnmiesInRangeBeDamaged, OnHealing, OnAnyArmyBeRecover, OnAnyOtherArmyDead,
    OnAnyOtherBorn = 56, OnArmyHasSomeSummonedInBattle, OnAnyOtherArmyBornWithCondition, OnArmyHadNeedFlag,
    OnSufferNegativeEffect, OnFriendImmuneDestroyed, OnPawnGroupMemberAlive, OnPawnGroupMemberDead, OnLeaveLocalCamp,
}

public enum SkillTargets
{
    None, CurSkillTrigger, CurretTarget, Attacker, Killer, IsAlive, SkillRange,
    /// <summary>
    /// These are plain numbers, not bit flags: 8 | 1 is 9, which is ArmyTypes and not a union of
    /// two targets.
    /// </summary>
    FriendsOrEnmies = 8, ArmyTypes, ArmyRaces, ArmyServices, ArmyGender, ArmyCost, IsContainsBoss, IsContainsSelf, Health, Atk,
    HandOrStack, Self, SelectArmySubTypes, Boss, ArmyOnceDamageMe, IsSummonUnit, HadFlag, PawnGroup, HighestAttackArmy,
    FilterArmySubTypes, FilterAttributes, SelectAttributes,
}

public enum SkillBaseType
{
    /// <summary>
    /// SummonAndSummonUnit is a value of its own, 8; joining Summon (2) and SummonUnit (4) by bits
    /// would give 6, which is Through.
    /// </summary>
    NoneDirective, Directive, Summon, Immediate, SummonUnit, Rule, Through, AfterIssueTime, SummonAndSummonUnit,
}

public enum SkillDurationType
{
    /// <summary>
    /// Counts up from -7, so the endings that wait for an event are the negative ones.
    /// </summary>
    UntilRestore = -7, UntilTriggerArmyNotOK, UntilNextCallNeutral, UntilNextDamage, UntilBeDamaged,
    /// <summary>
    /// UntilCasterDead comes to -1, Permanent to 0 and Normal to 1; a duration left at its default
    /// is therefore Permanent, not Normal.
    /// </summary>
    UntilOffTheCasterSkillRange, UntilCasterDead, Permanent, Normal,
}

public enum SkillCDType { Normal, Once, OnceAtEveryAlive }

public enum SkillIndicatorType { Circle, Arrow, MultiPath, Point, Sector }

public enum TargetPriority
{
    None, OrderByHpDesc, OrderByHpAsc, OrderByStrenghDesc, OrderByStrenghAsc, WithAnyStatus, WithImmuneRatioForAnyLessThan100,
    WithAffectMoveFreeze, WithNoAffectMoveFreeze, OrderByDistanceAsc, OrderByDamagedDesc,
}

public enum SkillCameraType
{
    NoMove, NormalFocuse, Rotate, Shake, RotateAndShake, LookUpTo, LookUpToAndRotate, LookUpToAndShake,
    LookUpToAndRotateAndShake, GlobalToEnemy, GlobalToFriend, IssueToEnemyInRange, IssueToFriendsInRange, IssueToSingleEnemy,
    IssueToSingleFriend, IssueToEnemyWithCharge, IssueToEnemyWithTeleport, IssueToFriendWithTeleport, KilledBoss,
}

public enum EffectControllerType
{
    None,
    SummonSkillController = 3, SkillAffectController, AtkRandomTargetAtManyTimes, ShelterAuraSkillController, ArrowWithEffect,
    BombExplode, ComboFire, CrossBow, DragonFire, DunJiaTianShu, Elephant, FastArrow, Fineknife, RoadOfDoom, Storm,
    SwordInPoisionFire,
    /// <summary>
    /// Restarts at 20, since SwordInPoisionFire ends the run before at 18.
    /// </summary>
    Charge2OpponentBossAndStopWhenAffectFirstArmy = 20, BlackHole, ShieldAuraSkillController, PlagueAuraSkillController,
    Charge2OpponentBossAndAffectArmy, PullSelfToTargetEffect, DuYanMoWangEffectController, PawnGroupCircle, ChooseGridAsTarget,
    NaturalCurtainController, IssueSkillByTargetNum, DevourSkillController,
}
