/*
 * Orders a skill's targets by its TargetPriority and cuts the list to size.
 * FilterOutByTargetPriority gives back a new list, while FilterMaxTargetNum, FilterLeaveMaxArmyNum
 * and Shuffled change the one they are given. The order must be settled before the cap, since the
 * cap keeps the front of the list.
 */
namespace BattleLogic;

// Which of a skill's targets come first, and how many are hit.
public static partial class ArmyHelper
{
    private const int SpareNobody = -1;

    /// <summary>
    /// Where a priority only prefers some, chance decides among those and among the rest. That of the immunity prefers the
    /// immune, whatever its name says.
    /// </summary>
    public static List<ArmyBaseModel> FilterOutByTargetPriority(
        List<ArmyBaseModel> targets, SkillBase baseOfSkill, ArmyBaseModel? caster, Vector3 selfPosition)
    {
        // Distances are measured from where the caster stands now; the given position serves only
        // when there is no caster.
        var origin = caster?.Position ?? selfPosition;
        // Each arm builds a list apart from targets, because the caller clears targets before it
        // copies the result back. The arms that draw by chance also shuffle targets itself.
        return baseOfSkill.TargetPriority switch
        {
            TargetPriority.None => [.. Shuffled(targets)],
            TargetPriority.OrderByHpDesc => Sorted(targets, static army => army.Hp, SortBySortDataValueDesc),
            TargetPriority.OrderByHpAsc => Sorted(targets, static army => army.Hp, SortBySortDataValueAsc),
            TargetPriority.OrderByStrenghDesc => Sorted(targets, static army => army.Strength, SortBySortDataValueDesc),
            TargetPriority.OrderByStrenghAsc => Sorted(targets, static army => army.Strength, SortBySortDataValueAsc),
            TargetPriority.WithAnyStatus => Preferring(static army => army.StatusManager.HaveAnyStatus()),
            TargetPriority.WithImmuneRatioForAnyLessThan100 => Preferring(static army => army.ImmuneRatioForAny >= 100),
            TargetPriority.WithAffectMoveFreeze => Preferring(IsFrozen),
            TargetPriority.WithNoAffectMoveFreeze => Preferring(static army => !IsFrozen(army)),
            TargetPriority.OrderByDistanceAsc =>
                Sorted(targets, army => Vector3.DistanceSquared(army.Position, origin), SortBySortDataValueAsc),
            TargetPriority.OrderByDamagedDesc => Sorted(
                targets.FindAll(static army => army.Hp < army.MaxHp), static army => army.MaxHp - army.Hp,
                SortBySortDataValueDesc),
            var unknown => Nobody("优先级排序没有该配置选项：" + unknown),
        };

        // The sort is stable, so the shuffle survives within both groups. If A and C are
        // preferred, a shuffled D, C, B, A becomes C, A, D, B.
        List<ArmyBaseModel> Preferring(Func<ArmyBaseModel, bool> isPreferred) =>
            Sorted(Shuffled(targets), army => isPreferred(army) ? 1 : 0, SortBySortDataValueDesc);

        static bool IsFrozen(ArmyBaseModel army) => army.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveFreeze);
    }

    public static int SortBySortDataValueDesc(SortData a, SortData b) => b.Value.CompareTo(a.Value);

    public static int SortBySortDataValueAsc(SortData a, SortData b) => a.Value.CompareTo(b.Value);

    private static void FilterMaxTargetNum(List<ArmyBaseModel> targets, int maxTargetNum)
    {
        // The clamp keeps RemoveRange within the list: a negative cap empties it, and a cap above
        // the count removes nothing.
        int kept = Math.Clamp(maxTargetNum, 0, targets.Count);
        targets.RemoveRange(kept, targets.Count - kept);
    }

    /// <summary>Spares as many as the skill says, whoever they are.</summary>
    private static void FilterLeaveMaxArmyNum(List<ArmyBaseModel> targets, SkillBase skill)
    {
        // The shuffle works in place, so the cut falls on random units and the order by priority
        // is lost. Of 10 targets with 3 to spare, 7 stay; with more to spare than there are
        // targets, none do.
        if (skill.LeaveArmyNumber != SpareNobody)
            FilterMaxTargetNum(Shuffled(targets), targets.Count - skill.LeaveArmyNumber);
    }

    /// <summary>Among equals, the first stays first.</summary>
    private static List<ArmyBaseModel> Sorted(
        List<ArmyBaseModel> armies, Func<ArmyBaseModel, float> valueOf, Comparison<SortData> order) =>
    [
        .. armies.Select(army => new SortData(army, valueOf(army)))
            .Order(Comparer<SortData>.Create(order)).Select(data => data.Model),
    ];

    private static List<ArmyBaseModel> Shuffled(List<ArmyBaseModel> armies)
    {
        for (int i = armies.Count - 1; i > 0; i--)
        {
            // The upper bound has to be exclusive: in the first round i + 1 equals the count.
            // Including i itself lets a unit keep its place.
            int other = Chance.Range(0, i + 1);
            (armies[i], armies[other]) = (armies[other], armies[i]);
        }

        return armies;
    }
}
