/*
 * Gives robot code typed access to the figures measured for one player, so a caller need not name
 * the attribute and its type. Each property holds nothing itself: it asks GetDynamic for the
 * shared table's entry at every read, and so follows a later measurement. Init has to fill the
 * table first; until then a read logs an error and gives 0 or false. In the boss, army and card
 * figures, Local means the side of the player given to Init, even when that player is not on this
 * client's local side.
 */
using Type = BattleLogic.BattleSituationType;

namespace BattleLogic;

// What the situation holds, by name.
public sealed partial class BattleSituation
{
    /// <summary>
    /// Keeps the fraction, unlike LocalRemainCost, which is cut to whole points: 3.7 here is 3
    /// there.
    /// </summary>
    public float CurrentCostNum => GetDynamic<float>(Type.CurrentCost);
    public float NextCostRecoverTime => GetDynamic<float>(Type.NextCostRecoverTime);
    public int CurCostRecoverTimePhase => GetDynamic<int>(Type.CurCostRecoverTimePhase);
    public float NextMaxCost => GetDynamic<float>(Type.NextMaxCost);
    /// <summary>
    /// True only once the hand is full, not when it is merely close: with room for 8 cards, 7 give
    /// false and 8 give true.
    /// </summary>
    public bool IsHandCardCountTendToMax => GetDynamic<bool>(Type.HandCardCountTendToMax);
    /// <summary>
    /// Stored as Init's last step, so it cannot be relied on while the other figures are still
    /// being measured.
    /// </summary>
    public bool IsLocalAdvantage => GetDynamic<bool>(Type.LocalAdvantage);
    public int LocalBossHp => GetDynamic<int>(Type.LocalBossHp);
    /// <summary>
    /// A level from 0 to 2 by thirds of the boss's full health, not an attack value.
    /// </summary>
    public int LocalBossStrength => GetDynamic<int>(Type.LocalBossStrength);
    public int OpponentBossHp => GetDynamic<int>(Type.OpponentBossHp);
    public int OpponentBossStrength => GetDynamic<int>(Type.OpponentBossStrength);
    /// <summary>
    /// False when there is no boss, although its health then reads 0.
    /// </summary>
    public bool IsLocalBossDying => GetDynamic<bool>(Type.LocalBossDying);
    public bool IsOpponentBossDying => GetDynamic<bool>(Type.OpponentBossDying);
    public bool IsLocalBossBeingThreaten => GetDynamic<bool>(Type.LocalBossBeingThreaten);
    public bool IsOpponentBossBeingThreaten => GetDynamic<bool>(Type.OpponentBossBeingThreaten);
    public int Local_Hero_Count => GetDynamic<int>(Type.Local_Hero_Count);
    public int Local_Pawn_Count => GetDynamic<int>(Type.Local_Pawn_Count);
    public int Local_Prop_Count => GetDynamic<int>(Type.Local_Prop_Count);
    /// <summary>
    /// The sum of the three counts above, so a unit of another type is not in it.
    /// </summary>
    public int Local_Unit_Count => GetDynamic<int>(Type.LocalUnitCount);
    public int Opponent_Hero_Count => GetDynamic<int>(Type.Opponent_Hero_Count);
    public int Opponent_Pawn_Count => GetDynamic<int>(Type.Opponent_Pawn_Count);
    public int Opponent_Prop_Count => GetDynamic<int>(Type.Opponent_Prop_Count);
    public int Opponent_Unit_Count => GetDynamic<int>(Type.OpponentUnitCount);
    /// <summary>
    /// The camp counts have no stored total; Intruders and Defenders add up what they need at each
    /// read.
    /// </summary>
    public int Local_Hero_Count_IN_LocalCampArea => GetDynamic<int>(Type.Local_Hero_Count_IN_LocalCampArea);
    public int Local_Pawn_Count_IN_LocalCampArea => GetDynamic<int>(Type.Local_Pawn_Count_IN_LocalCampArea);
    public int Local_Prop_Count_IN_LocalCampArea => GetDynamic<int>(Type.Local_Prop_Count_IN_LocalCampArea);
    public int Opponent_Hero_Count_IN_LocalCampArea => GetDynamic<int>(Type.Opponent_Hero_Count_IN_LocalCampArea);
    public int Opponent_Pawn_Count_IN_LocalCampArea => GetDynamic<int>(Type.Opponent_Pawn_Count_IN_LocalCampArea);
    public int Opponent_Prop_Count_IN_LocalCampArea => GetDynamic<int>(Type.Opponent_Prop_Count_IN_LocalCampArea);
    public int Local_Hero_Count_IN_OpponentCampArea => GetDynamic<int>(Type.Local_Hero_Count_IN_OpponentCampArea);
    public int Local_Pawn_Count_IN_OpponentCampArea => GetDynamic<int>(Type.Local_Pawn_Count_IN_OpponentCampArea);
    public int Local_Prop_Count_IN_OpponentCampArea => GetDynamic<int>(Type.Local_Prop_Count_IN_OpponentCampArea);
    public int Opponent_Hero_Count_IN_OpponentCampArea => GetDynamic<int>(Type.Opponent_Hero_Count_IN_OpponentCampArea);
    public int Opponent_Pawn_Count_IN_OpponentCampArea => GetDynamic<int>(Type.Opponent_Pawn_Count_IN_OpponentCampArea);
    public int Opponent_Prop_Count_IN_OpponentCampArea => GetDynamic<int>(Type.Opponent_Prop_Count_IN_OpponentCampArea);
    public int Local_HandCardsCount => GetDynamic<int>(Type.Local_HandCardsCount);
    /// <summary>
    /// Counts the hand of the other side's main player only, as does the pile count below.
    /// </summary>
    public int Opponent_HandCardsCount => GetDynamic<int>(Type.Opponent_HandCardsCount);
    public int Local_StackCardsCount => GetDynamic<int>(Type.Local_StackCardsCount);
    public int Opponent_StackCardsCount => GetDynamic<int>(Type.Opponent_StackCardsCount);
    public int Local_HandCardsCount_Hero => GetDynamic<int>(Type.Local_HandCardsCount_Hero);
    public int Local_HandCardsCount_Pawn => GetDynamic<int>(Type.Local_HandCardsCount_Pawn);
    public int Local_HandCardsCount_Prop => GetDynamic<int>(Type.Local_HandCardsCount_Prop);
    public int Local_HandCardsCount_Skill => GetDynamic<int>(Type.Local_HandCardsCount_Skill);
    public float RaceSkillCD => GetDynamic<float>(Type.RaceSkillCD);
    /// <summary>
    /// The number of the CardType member, to be cast back before it is compared with one.
    /// </summary>
    public int NextCardType => GetDynamic<int>(Type.NextCardType);
    public int Opponent_With_Status_ArmiesCount => GetDynamic<int>(Type.Opponent_With_Status_ArmiesCount);
    /// <summary>
    /// Counts what GetArmiesWithOutImmuneRatioForAny finds for the own faction; the attribute's
    /// name, not the property's, tells what is measured.
    /// </summary>
    public int Local_Without_DivineShield_ArmiesCount => GetDynamic<int>(Type.Local_Without_ImmuneRatioForAny_ArmiesCount);
    /// <summary>
    /// Filled from GetArmiesWithShieldForAny for the opponent's faction.
    /// </summary>
    public int Opponent_With_Aegis_ArmiesCount => GetDynamic<int>(Type.Opponent_With_Aegis_ArmiesCount);
    public int LeftRoadFriendsCount => GetDynamic<int>(Type.LeftRoadFriendsCount);
    public int MiddleRoadFriendsCount => GetDynamic<int>(Type.MiddleRoadFriendsCount);
    public int RightRoadFriendsCount => GetDynamic<int>(Type.RightRoadFriendsCount);
    public int LeftRoadEnmiesCount => GetDynamic<int>(Type.LeftRoadEnmiesCount);
    public int MiddleRoadEnmiesCount => GetDynamic<int>(Type.MiddleRoadEnmiesCount);
    public int RightRoadEnmiesCount => GetDynamic<int>(Type.RightRoadEnmiesCount);
    public int LocalMaxAttackExcludeBoss => GetDynamic<int>(Type.LocalMaxAttackExcludeBoss);
    public int OpponentMaxAttackExcludeBoss => GetDynamic<int>(Type.OpponentMaxAttackExcludeBoss);
    /// <summary>
    /// A level from 0 to 2, taken from the cooldown timer against a quarter and three quarters of
    /// the recovery cycle.
    /// </summary>
    public int LocalCostCDLevel => GetDynamic<int>(Type.LocalCostCDLevel);
    public int LocalRemainCost => GetDynamic<int>(Type.LocalRemainCost);
    public int LocalMaxCost => GetDynamic<int>(Type.LocalMaxCost);
    /// <summary>
    /// Both last-played ids are looked up with the measured player's pid; a flag selects the side.
    /// </summary>
    public int LocalLastPlayedCardId => GetDynamic<int>(Type.LocalLastPlayedCardId);
    public int OpponentLastPlayedCardId => GetDynamic<int>(Type.OpponentLastPlayedCardId);
}
