/*
 * Numbers the behaviours a unit can be given; a member without a value is one more than the member
 * before it, so an insertion shifts those after it.
 */
namespace BattleLogic;

/// <summary>How a unit chooses its way and its targets.</summary>
public enum AiType
{
    BaseAI, ExAIDefend, ExAISearchWeak, ExAIRetreat, ExAIProtectWeak, ExAIStrike, ExAITactful, ExAIOutflank,
    ExAISearchBacking, ExAIFightSeperately, ExAITactfulWithSearchWeak, ExAITactfulWithSearchBacking,
    ExAITactfulWithFightSeperately, ExAITactfulWithStrike, ExAISearchBackingWithOutflank, ExAISearchWeakWithOutflank,
    ExAIDefendWithStand, ExAIOutflankWithDelay, ExAISearchPropAndBoss, ExAIOutflankAndToCityGate, ExAIDefendAtBornPosition,
    ExAIBoss, ExAISearchBackRow, ExAIProp, ExAIRecover, ExAIPropRecover, ExAINeutral, ExAIRidiculed,
    ExAIPriorityAtkTreatedUnits, ExAIGather, ExAIFollowAncestor, ExAIFollowTargetAndDontAtk, ExAIDefendAtLocalCamp,
    ExAIAmbush, ExAIBossDefendForAWhile,
    /// <summary>
    /// Restarts at 100, so ExAIChaos is 101; the run above ends at 34.
    /// </summary>
    ExAIOfArmy = 100, ExAIChaos,
}
