namespace Arvenhold.Protocol;

// The server sends these as numbers: never reorder one.

/// <summary>When an event of a battle's script happens. The three from <see cref="OnOpponentAllDead"/> on never do.</summary>
public enum BattleEventTrigger
{
    None, OnBattleStarted, OnLocalDamaged, OnOpponentDamaged, OnLocalAnyHpBelow, OnOpponentAnyHpBelow, OnSpecialMonsterHpBelow,
    OnOpponentAnyIssueSkill, OnSpecialMonsterIssueSkill, OnLocalAnyIssueSkill, OnSpecialMonsterDead,
    OnOpponentAllDead, OnSpecialMonsterReached, OnLocalAnyArmyReached,
    OnSpecialMonsterBorn, OnPlayerCrystalDamaged, OnPlayerUseCard, OnOpponentUseCard,
}

/// <summary>What it does after its dialogue. Those from 4 to 11 do nothing.</summary>
public enum BattleEvent
{
    None,
    LetPlayerNPCAdmission = 2, LetNPCExit,
    LetEnemyMonstersAdmission, LetEnemyMonstersExit, LetPlayerAdmission, LetPlayerExit, LetSpecialIssueSkill,
    LetSpecialMonsterExit, LetSpecialMonsterRidicule, LetSpecialMonsterDefeatRetreat,
    LetSpecialMonsterCardToPlayer = 13, LetEnemyNPCAdmission, LetManualPlayCard, LetSpecialMonsterCardToBoss,
    LetPlayerBattleVictory, LetPlayerCurrentCostChanged, AddSpecialMonsterCardToPlayer, AddSpecialMonsterCardToBoss,
}

/// <summary>Which win of a stage a replay shows.</summary>
public enum StagePassType { None = -1, FirstPass, FastestPass, LatestPass, Max }
