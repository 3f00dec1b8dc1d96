namespace BattleLogic;

/// <summary>
/// The figures of a battle. "Local" is the player who looks at them, "Opponent" everybody else. Damage and healing that a card
/// gets are booked under whom its unit serves. Those up to
/// <see cref="VictorBoomCount"/> and <see cref="OpponentBossReducedHp"/> are numbers that exist only from the battle's end on;
/// the others are maps by card or skill id.
/// </summary>
public enum BattleStatisticsType
{
    None,
    VictorPlayerHp,
    PlayerMaxDamagedHp,
    ArmyMaxDeadCount,
    VictorStackCardCount,
    VictorBoomCount,
    NumberOfUnitsKilledByLocalCard,
    NumberOfUnitsKilledByOpponentCard,
    DamageCausedByLocalCard,
    DamageCausedByOpponentCard,

    /// <summary>Every blow: by victim, then by dealer, the amounts in order.</summary>
    DamageFrom,
    CardUsedTimes,
    SkillUesdTimes,
    OpponentBossReducedHp,

    /// <summary>By the victim's card.</summary>
    ArmyKilledTimesByLocalCard,
    LocalCardGetDamage,
    OpponentCardGetDamage,
    LocalCardGetRecover,
    OpponentCardGetRecover,
}
