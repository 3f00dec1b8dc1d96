/*
 * Holds the enums that describe a status: the attribute it changes and by what arithmetic, the
 * hold or movement it puts on its owner, or the event it runs. The enums number independently and
 * overlap: 100 is Hp, Add, AffectMoveFreeze or ClearAllStatus, so a number means something only
 * together with its enum. Explicit values begin the runs, and members without one count on from
 * there.
 */
namespace BattleLogic;

// The vocabulary of a status. It changes one attribute, moves or holds its owner, or runs an event: never two of these.

public enum AttributeType
{
    None,
    /// <summary>
    /// Hp is 100 and MaxHp 103, since the count goes on from AttackMode's 99.
    /// </summary>
    AttackMode = 99, Hp, Strength, Intell, MaxHp,
    Agile = 110, MoveSpeed, AttackRange, SightRange,
    CriticalRate = 120, CriticalIncDamageRatio, HitRate, DodgeRate, Tenacity, Armor, ArmorPenetration, MagicResist,
    MagicPenetration, IsIgnoreCollision,
    ImmuneRatioForAny = 202, ImmuneRatioForAttack, ImmuneRatioForSkill, IncHealedRatio, IncHealedRadioByCardId, ExtraRealDamage,
    IsAppendKnockback, SubdueAirmanRadio, InjuriesRatio, IsInPhague, IsInPlaguedRegeneration, IsInPoisoning, IsInBurn,
    IsInfectBurn, DelayInfectBurnTime, IsImmuneBlindness, IsImmuneNegativeEffect, IsMute, AppendForbidRecoverTime,
    IsAppendIgnoreArmor, IsIgnoreArmor, IsIgnoreDodge, IsIgnoreTenacity, AppendDamageHpRatio, ShieldValue, BeatBackShield,
    VampireRatio, IsReboundSkill,
    ReboundDamageRatio = 231,
    /// <summary>
    /// The explicit 231 and 233 leave 230 and 232 unnamed; without them this run would slide down
    /// and every member to MagicSigilRatio and beyond would change its number.
    /// </summary>
    ReboundSkillDamageRatio = 233, IsForbidAtk, IsForbidHide, IsForbidRecovered, IsWithMagicSigil, MagicSigilCasterBid,
    MagicSigilRatio, IsForbidCastDeathwhisperSkill,
    RidiculedTargetId = 250, RidiculeRange, IsRidicule,
    IsImmuneSkill = 260, IsInvisible, Flag, IsWithRevice, IsInWeak, GatherTargetId, Gather, IsImmuneSkillWithOutDispel,
    IgnoreAffectMoveSkill, BossAttack, IsInIgnore, IsImmunePhague,

    // Of a player, not of a unit.
    SkillCardIncreasingAtkRatio = 10001, SkillCardIncreasingAtk, SkillCardIncreasingHealingRatio, SkillCardIncreasingHealing,
    IsCannotBeDefeatedForCrystal, IsOpenVoice, IsCanDeployAtAnyWhere, IsForbidCastDeathwhisperSkillForAll,
    /// <summary>
    /// Runs in the order of CardRace, from 10009 for Terrans (0) to 10013 for Thousands (4);
    /// CardRace's Neutral, 99, has no counterpart here.
    /// </summary>
    AddArmyDemageToTerransRace, AddArmyDemageToProtossRace, AddArmyDemageToUndeadsRace, AddArmyDemageToDemonsRace,
    AddArmyDemageToThousandsRace, WolfNoBeBetray, Vain,
}

/// <summary>Ratios are percents of the attribute's original value, or of the caster's attack.</summary>
public enum AttributeChangeType
{
    None,
    /// <summary>
    /// In the paired kinds the lowering one follows the raising one: Add 100 and Sub 101, AddRatio
    /// 110 and SubRatio 111. Set has no opposite.
    /// </summary>
    Add = 100, Sub,
    /// <summary>
    /// Since the base is the original value, 10 percent of an original 200 is 20, even if the
    /// attribute stands at 260 by now.
    /// </summary>
    AddRatio = 110, SubRatio,
    Set = 120,
    AddRatioBaseCasterStrengh = 150, SubRatioBaseCasterStrengh,
}

public enum AttributeConflictResolution
{
    Coexist, CoverWithRestoreOld, CoverWithMaintain, CoverWithMaintainAndOverlay, NoCoverWhenDead,
}

public enum DamageType
{
    /// <summary>
    /// Covers gains as well as losses of health, as Recover and Revive show, so a value other than
    /// None does not by itself mean harm.
    /// </summary>
    None, AttackDamage, SkillDamage, Recover, BuffChangeHpAndPromoteMaxHpIfNeed, BuffSetHpAndMaxHp, Revive, BeatBackDamage,
    Bleeding,
}

public enum AffectType { None, Cure, Control, Grow }

public enum BuffAnchor { Foot, Head, Surround, BodyFoot, BodyCenter }

public enum AffectMoveType
{
    /// <summary>
    /// Any is the plain number 1, not a mask: comparing it by equality or by bits with
    /// AffectMoveFreeze, 100, finds no match.
    /// </summary>
    None, Any,
    AffectMoveFreeze = 100, AffectMoveImprisoned, AffectMoveDreaming, AffectMoveDizziness, AffectMoveDeploy,
    AffectMoveFear = 201,
    AffectMoveKnocked = 301,
    AffectMoveInCharge = 303, AffectMovePull, AffectMoveStorm, AffectMoveBlackHole, AffectMoveDevour,
    AffectMoveTowards = 400, AffectMovePeaceGoHome,
}

public enum AffectEventType
{
    None,
    ClearAllStatus = 100, ClearNegtiveAffect, ForceDestroy, ForceDestoryArmy2HandCards, ClearBleedingAffect,
    GetNextCard = 201,
    DamageIfFreeze = 301, DamageIfFly, DamageSputter,
    ChangeCostCDToZero = 402, GetSomeNextCardAtNextGet, PriorHelpCardIds, AddHpByEnemyCount, Betray, UseHandCardsToClearBattle,
    RandomGetEnemyStackCard, ExchangeBothCost, AddMyAtkAndHp2Caster,
    /// <summary>
    /// The explicit 412 skips 411; from here the count runs unbroken to LetCasterRandomIssueSkill,
    /// 446.
    /// </summary>
    DamageAndGetCardIfKill = 412, GetArmyCostAndReduceAtkAndHp, ChaoSAmry, AfterTimeDestroySelf, KillAndRecoverBoss,
    AFewTimesDamage, IssueDeadSkill, DamageArmyAndRecoverBoss, LetArmyIssueSkill, Transfiguration, RecoverByFlag,
    TransfigurationToCasterFaction, ClearFlag, LetArmyIssueSkillTimes, ShenPan, AddASkill, AddAtkByEnemyCount,
    SufferDamageBySoulFlagCount, LetCasterIssueSkill, TargetAOEAndTimesDamage, ChangeSkillAffectShow, AttackCrystalOrBoss,
    AfterDeadIssueSkillByKill, ClearStatusAndHealth, KillWithAtk, AttackByRatioOrTimes, WanXiangSkill, ExchangeCrystalSkill,
    SetRidiculeRange, DemageByAttackedTimes, GetFlagByStatus, HateRacesAddDemage, OblationSelfOnDead, IssueSkillOnDead,
    LetCasterRandomIssueSkill,
    CauseSkillCardCostDamage = 448, CriticalDamage, ForceBothPlayersGetSomeCards, OblationHeroCardOnDead, ExplodeSelf,
    AddHpByCasterExtParamCustomer, LetArmyIssueSkillByConfigs,
    /// <summary>
    /// From 10001 on the numbers equal some of AttributeType's: 10001 is also
    /// SkillCardIncreasingAtkRatio there.
    /// </summary>
    RandomStackCard = 10001, ChangeCardCost, SubCostByArmyCount, ForceGetSomeCards, GetMaxCostOpponentCardInRange,
    DeployAtAnyWhere, ShowNextCard, AddHandCardsMaxCount,
    /// <summary>
    /// Skips 10009, as AddHandCardsMaxCount is 10008; the run ends at 10021.
    /// </summary>
    ForceGetSomeCardsById = 10010, BanPlayerUseCard, RandomClearOneHandCard, DamageSelfBoss, ChangeCost, Migration,
    ShowOppentNextCard, BanPlayerUseCardBySubType, PutOblationCardIntoStack, OblationOpponentCard, GrowthAdaptation,
    AddCauseSkillCardCostDamageSkill,
}
