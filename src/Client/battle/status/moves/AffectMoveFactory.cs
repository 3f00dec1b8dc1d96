/*
 * Turns the move type of a status into the motion that carries it out. Each call makes a new
 * object, because a motion keeps its own unit, status and step count and cannot serve two
 * statuses.
 */
namespace BattleLogic;

/// <summary>
/// A new motion needs an arm in the switch; without one its type falls through to the last arm and
/// is refused.
/// </summary>
public static class AffectMoveFactory
{
    /// <summary>Null, and a log, for a kind that has no motion.</summary>
    public static AffectMoveBase? CreateOperation(AffectMoveType moveType) => moveType switch
    {
        AffectMoveType.AffectMoveFreeze => new AffectMoveFreeze(),
        AffectMoveType.AffectMoveImprisoned => new AffectMoveImprisoned(),
        AffectMoveType.AffectMoveDreaming => new AffectMoveDreaming(),
        AffectMoveType.AffectMoveDizziness => new AffectMoveDizziness(),
        AffectMoveType.AffectMoveDeploy => new AffectMoveDeploy(),
        AffectMoveType.AffectMoveFear => new AffectMoveFear(),
        AffectMoveType.AffectMoveKnocked => new AffectMoveKnocked(),
        AffectMoveType.AffectMoveInCharge => new AffectMoveInCharge(),
        AffectMoveType.AffectMovePull => new AffectMovePull(),
        AffectMoveType.AffectMoveStorm => new AffectMoveStorm(),
        AffectMoveType.AffectMoveBlackHole => new AffectMoveBlackHole(),
        AffectMoveType.AffectMoveDevour => new AffectMoveDevour(),
        AffectMoveType.AffectMovePeaceGoHome => new AffectMovePeaceGoHome(),
        AffectMoveType.None => Refuse("ERROR! moveType == None!"),
        _ => Refuse("ERROR! 此枚举没有对应的同名操作类:" + moveType),
    };

    /// <summary>
    /// Its return type lets a switch arm log and yield null in one expression.
    /// </summary>
    private static AffectMoveBase? Refuse(string reason)
    {
        Log.Error(reason);
        return null;
    }
}
