/*
 * Turns an ArmySequence into an answer: a list, a count, the first unit, or the unit with the best
 * score by distance, life or strength. The searches for a best unit go through FindLeast, which
 * keeps the lowest score, so those that want the highest negate theirs. No state is kept between
 * calls, and an empty sequence gives null, 0, false or an unchanged buffer.
 */
using System.Diagnostics.CodeAnalysis;

namespace BattleLogic;

// What can be asked of the units of a search.
public static partial class ArmyHelper
{
    /// <summary>For scripts only.</summary>
    public static void Foreach(ArmySequence armies, Action<ArmyBaseModel> action)
    {
        foreach (var army in armies)
            action(army);
    }

    /// <summary>A <paramref name="buffer"/> is not emptied first.</summary>
    public static List<ArmyBaseModel> ToList(ArmySequence armies, List<ArmyBaseModel>? buffer = null)
    {
        buffer ??= [];
        foreach (var army in armies)
            buffer.Add(army);
        return buffer;
    }

    public static bool Any(ArmySequence armies) => FirstOne(armies) is not null;

    public static ArmyBaseModel? FirstOne(ArmySequence armies)
    {
        // Returning inside the loop stops the search at the first match, so Any does not walk the
        // rest.
        foreach (var army in armies)
            return army;
        return null;
    }

    public static int Count(ArmySequence armies)
    {
        int count = 0;
        foreach (var _ in armies)
            count++;
        return count;
    }

    /// <summary>From body to body. The target itself is the closest, if it is among them.</summary>
    public static ArmyBaseModel? FindClosestArmy(ArmyBaseModel? target, ArmySequence armies) =>
        IsGiven(target) ? FindLeast(armies, target, static (army, target) => DisSqToTargetCollider(target, army)) : null;

    public static ArmyBaseModel? FindClosestArmy(Vector3 targetPos, ArmySequence armies) =>
        FindLeast(armies, targetPos, static (army, point) => DisSqToTargetCollider(point, army));

    /// <summary>
    /// The squared gap is negated: gaps of 3 and 5 score -9 and -25, so the 5 wins.
    /// </summary>
    public static ArmyBaseModel? FindFarestArmy(ArmyBaseModel? target, ArmySequence armies) =>
        IsGiven(target) ? FindLeast(armies, target, static (army, target) => -DisSqToTargetCollider(target, army)) : null;

    /// <summary>The one with the most strength for the life that it has left.</summary>
    public static ArmyBaseModel? FindBiggestThreat(ArmyBaseModel? me, ArmySequence armies) =>
        FindLeast(armies, me, static (army, _) => -army.Strength / army.Hp);

    public static ArmyBaseModel? FindMinHealthArmy(ArmySequence armies) => FindLeast(armies, 0, static (army, _) => army.Hp);

    public static ArmyBaseModel? FindMaxAtkArmy(ArmySequence armies) => FindLeast(armies, 0, static (army, _) => -army.Strength);

    /// <summary>
    /// The given value is passed on to valueOf so that the callers' lambdas can stay static and
    /// capture nothing.
    /// </summary>
    private static ArmyBaseModel? FindLeast<T>(ArmySequence armies, T given, Func<ArmyBaseModel, T, float> valueOf)
    {
        ArmyBaseModel? best = null;
        float least = float.MaxValue;
        foreach (var army in armies)
        {
            float value = valueOf(army, given);
            // The strict comparison lets the first of equals win, and a NaN score is never chosen.
            if (value < least)
            {
                best = army;
                least = value;
            }
        }

        return best;
    }

    /// <summary>
    /// A missing target is logged and makes the caller answer null. The attribute tells the
    /// compiler that the target is set after true.
    /// </summary>
    private static bool IsGiven([NotNullWhen(true)] ArmyBaseModel? target)
    {
        if (target == null)
            Log.Error("ERROR! target==null!");
        return target != null;
    }
}
