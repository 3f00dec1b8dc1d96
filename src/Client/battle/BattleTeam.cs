/*
 * Numbers the battle's sides; CasterExtParamForRulSkill casts received integers to them, so order
 * matters.
 */
namespace BattleLogic;

public enum BattleTeam { None, One, Two, Neutral }
