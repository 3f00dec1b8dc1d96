/*
 * Tells a battle's sides apart; None is zero, the default.
 */
namespace Arvenhold.Protocol;

public enum BattleTeam { None, One, Two, Neutral }
