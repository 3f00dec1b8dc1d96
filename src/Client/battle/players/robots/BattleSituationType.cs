/*
 * Numbers the facts that a card's rule can ask about a battle. CalculateConfig takes the numbers
 * out of a rule, casts each one to this type without a check and asks the situation for its value
 * as text; if one value is null, the rule does not hold. Only some members have a written number,
 * and the others count on from the one before them.
 */
namespace BattleLogic;

/// <summary>What a robot can know. The cards' rules name these by number, as in "E23+E24>2", so never renumber one.</summary>
public enum BattleSituationType
{
    None,
    CurrentCost, NextCostRecoverTime, NextMaxCost, HandCardCountTendToMax, LocalAdvantage,
    LocalBossHp = 8, OpponentBossHp, LocalBossDying, OpponentBossDying, LocalBossBeingThreaten, OpponentBossBeingThreaten,
    /// <summary>
    /// These run 14, 15, 16, and the next group starts at 17. A name inserted before
    /// Local_Prop_Count would push it to 17, equal to Opponent_Hero_Count, and the compiler accepts
    /// such duplicates.
    /// </summary>
    Local_Hero_Count = 14, Local_Pawn_Count, Local_Prop_Count,
    Opponent_Hero_Count = 17, Opponent_Pawn_Count, Opponent_Prop_Count,
    Local_Hero_Count_IN_LocalCampArea = 20, Local_Pawn_Count_IN_LocalCampArea, Local_Prop_Count_IN_LocalCampArea,
    Opponent_Hero_Count_IN_LocalCampArea = 23, Opponent_Pawn_Count_IN_LocalCampArea, Opponent_Prop_Count_IN_LocalCampArea,
    Local_Hero_Count_IN_OpponentCampArea = 26, Local_Pawn_Count_IN_OpponentCampArea, Local_Prop_Count_IN_OpponentCampArea,
    Opponent_Hero_Count_IN_OpponentCampArea = 29, Opponent_Pawn_Count_IN_OpponentCampArea,
    Opponent_Prop_Count_IN_OpponentCampArea,
    Local_HandCardsCount = 32, Opponent_HandCardsCount, Local_StackCardsCount, Opponent_StackCardsCount,
    Local_HandCardsCount_Hero = 36, Local_HandCardsCount_Pawn, Local_HandCardsCount_Prop, Local_HandCardsCount_Skill,
    RaceSkillCD = 40, NextCardType,
    Opponent_With_Status_ArmiesCount = 42, Local_Without_ImmuneRatioForAny_ArmiesCount, Opponent_With_Aegis_ArmiesCount,
    LeftRoadFriendsCount = 45, MiddleRoadFriendsCount, RightRoadFriendsCount,
    LeftRoadEnmiesCount = 48, MiddleRoadEnmiesCount, RightRoadEnmiesCount,
    LocalMaxAttackExcludeBoss = 51, OpponentMaxAttackExcludeBoss,
    LocalCostCDLevel = 80, LocalRemainCost, LocalMaxCost, LocalLastPlayedCardId, OpponentLastPlayedCardId,

    // These three are never measured.
    Card_Effective_CurativeDose = 85, Card_Effective_Damage, Card_Effective_TargetsCount,

    CurCostRecoverTimePhase = 210,
    LocalBossStrength = 810,
    OpponentBossStrength = 910,
    LocalUnitCount = 1620,
    OpponentUnitCount = 1920,
}
