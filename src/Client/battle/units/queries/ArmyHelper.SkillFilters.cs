/*
 * Reads a skill's targeting rules from their text parameters and turns each into one narrowing
 * step. Methods that take the filter list only append a delegate to it, and
 * FilterOutArmiesInConfig later runs them together over the candidates. Methods that take the
 * target list remove units from it at once. Among these, only FilterHighestAtkArmy depends on the
 * order: it has to see what the others have left.
 */
namespace BattleLogic;

// How each of a skill's rules narrows its targets. A skill without the rule leaves them as they are, and a parameter that is no
// number reads as 0.
public static partial class ArmyHelper
{
    /// <summary>
    /// TryParse also accepts null and answers false, so a missing parameter needs no check by the
    /// callers.
    /// </summary>
    private static float Number(string? text) => float.TryParse(text, out float number) ? number : 0;

    private static List<int> Numbers(string text) => LogicUtils.ExplodeStringToInt(text, ",");

    /// <summary>
    /// Null means that the skill lacks the rule, which is why the callers test for null before they
    /// add anything.
    /// </summary>
    private static string? ParameterOf(SkillBase skill, SkillTargets rule) => skill.SkillTargets.GetValueOrDefault(rule);

    /// <summary>"0" is a circle round the caster, "1" round its target, "2:angle" a sector, "3:length:width" a lane.</summary>
    private static void AddRangeFilter(
        List<ArmyFilterDelegate> filters, SkillBase skill, ArmyBaseModel? caster, Vector3 position,
        List<ArmyBaseModel>? atkTargets)
    {
        // A circle round the target needs a target. Without one the range rule is dropped, and the
        // candidates are not narrowed by distance.
        if (ParameterOf(skill, SkillTargets.SkillRange) is not { } range || (range == "1" && atkTargets is null or []))
            return;

        // The caster's body widens only the "0" circle: a Radius of 5 and a body of 1 reach 6. A
        // summoning skill and a spell without a caster get the bare Radius.
        float body = skill.type == SkillBaseType.Summon ? 0 : caster?.BodyRadius ?? 0;
        var filter = range switch
        {
            "0" => ArmyFilter.SelectInCircle(position, skill.Radius + body, calcCollider: true),
            "1" => ArmyFilter.SelectInCircle(FirstOne(atkTargets!)?.Position ?? Vector3.One, skill.Radius, calcCollider: true),
            _ => ShapeFilter(skill, caster, position, LogicUtils.Explode(range, ":")),
        };
        // A malformed shape gives null and adds no filter, so the skill goes on without a range
        // limit.
        if (filter != null)
            filters.Add(filter);
    }

    /// <summary>Null, and a log, for a shape without its sizes.</summary>
    private static ArmyFilterDelegate? ShapeFilter(SkillBase skill, ArmyBaseModel? caster, Vector3 position, string[] shape)
    {
        // Without a caster the identity rotation applies, and a lane then runs along the world's Z
        // axis.
        var facing = caster?.Transform.Rotation ?? Quaternion.Identity;
        // The arms are tried from the top, so the exact forms must stand before the open ones.
        // "3:8:2" is a lane 8 long and 2 wide, while "3:8" falls through to the complaint.
        return shape switch
        {
            ["2", var angle] =>
                ArmyFilter.SelectInSector(position, skill.Radius + (caster?.BodyRadius ?? 0), Number(angle), facing),
            ["2", ..] => Malformed("扇形范围目标筛选配置错误："),
            ["3", var length, var width] => ArmyFilter.SelectInFrontRect(
                position, Number(length), Number(width), facing.Rotate(Vector3.UnitZ), facing.Rotate(Vector3.UnitX)),
            ["3", ..] => Malformed("自己前方矩形范围目标筛选配置错误："),
            [] => Malformed("范围目标筛选配置错误："),
            _ => ArmyFilter.SelectInCircle(Vector3.One, skill.Radius, calcCollider: true),
        };

        ArmyFilterDelegate? Malformed(string complaint)
        {
            Log.Error(complaint + skill.Name);
            return null;
        }
    }

    private static void AddFactionFilter(
        List<ArmyFilterDelegate> filters, SkillBase skill, NetCasterData? killerData, CardFaction selfFaction)
    {
        if (ParameterOf(skill, SkillTargets.FriendsOrEnmies) is { } side)
        {
            // The parameter is a side number, not a mask, and is relative to the skill's own
            // faction. For Local, "1" becomes both opponents and the neutrals. Text that is no
            // number reads as 0 and means friends.
            int mask = GetSkillTargetFactionMask(killerData, skill, selfFaction, (int)Number(side));
            filters.Add(ArmyFilter.SelectCardFaction(mask));
        }
    }

    private static void AddCardTypeFilter(List<ArmyFilterDelegate> filters, SkillBase skill)
    {
        // The parameter lists type values, which become bits: "1,3" gives 2 | 8 = 10. Values have
        // to lie between 0 and 31, because a shift of an int uses only the low five bits of its
        // count.
        if (ParameterOf(skill, SkillTargets.ArmyTypes) is { } types)
            filters.Add(ArmyFilter.SelectCardType(GetTypeMask(Numbers(types))));
    }

    private static void SelectCardsBySubTypeFilter(List<ArmyFilterDelegate> filters, SkillBase skill)
    {
        if (ParameterOf(skill, SkillTargets.SelectArmySubTypes) is { } subTypes)
            filters.Add(ArmyFilter.SelectCardsBySubType(Numbers(subTypes)));
    }

    private static void FilterCardsBySubTypeFilter(List<ArmyFilterDelegate> filters, SkillBase skill)
    {
        if (ParameterOf(skill, SkillTargets.FilterArmySubTypes) is { } subTypes)
            filters.Add(ArmyFilter.FilterCardsBySubType(Numbers(subTypes)));
    }

    private static void SelectSomeAttributes(List<ArmyFilterDelegate> filters, SkillBase skill)
    {
        if (ParameterOf(skill, SkillTargets.SelectAttributes) is { } attributes)
            filters.Add(ArmyFilter.SelectByAttributes(Numbers(attributes)));
    }

    private static void FilterSomeAttributes(List<ArmyFilterDelegate> filters, SkillBase skill)
    {
        if (ParameterOf(skill, SkillTargets.FilterAttributes) is { } attributes)
            filters.Add(ArmyFilter.FilterByAttributes(Numbers(attributes)));
    }

    private static void AddCardRaceFilter(List<ArmyFilterDelegate> filters, SkillBase skill)
    {
        if (ParameterOf(skill, SkillTargets.ArmyRaces) is { } races)
            filters.Add(ArmyFilter.SelectRace(Numbers(races)));
    }

    private static void AddArmyServiceFilter(List<ArmyFilterDelegate> filters, SkillBase skill)
    {
        if (ParameterOf(skill, SkillTargets.ArmyServices) is { } services)
            filters.Add(ArmyFilter.SelectServices(Numbers(services)));
    }

    private static void AddSexFilter(List<ArmyFilterDelegate> filters, SkillBase skill)
    {
        if (ParameterOf(skill, SkillTargets.ArmyGender) is { } sex)
            filters.Add(ArmyFilter.SelectSex((CardSex)Number(sex)));
    }

    private static void AddSummonUnitFilter(List<ArmyFilterDelegate> filters, SkillBase skill)
    {
        // Having the rule with another value than "1" is not the same as lacking it: a filter is
        // still added, with false.
        if (ParameterOf(skill, SkillTargets.IsSummonUnit) is { } isSummonUnit)
            filters.Add(ArmyFilter.SelectIsSummonUnit(isSummonUnit == "1"));
    }

    private static void AddHadFlagFilter(List<ArmyFilterDelegate> filters, SkillBase skill)
    {
        // Only the presence of this rule counts, so its parameter is not read.
        if (skill.SkillTargets.ContainsKey(SkillTargets.HadFlag))
            filters.Add(ArmyFilter.SelectHadFlag());
    }

    private static void FilterOutCardCost(List<ArmyBaseModel> targets, SkillBase skill)
    {
        // Split gives at least one part, so the pattern fails only when the rule is absent. A
        // comparison without a number is made with 0.
        if (ParameterOf(skill, SkillTargets.ArmyCost)?.Split(',') is [var comparison, .. var rest])
        {
            float cost = Number(rest.FirstOrDefault());
            // Each arm names whom to remove, so it is the reverse of the rule's sign: ">=,3"
            // removes costs below 3 and keeps 3 and above. An unknown sign removes nobody.
            targets.RemoveAll(comparison switch
            {
                ">" => army => army.Cost <= cost,
                "=" => army => army.Cost != cost,
                "<" => army => army.Cost >= cost,
                ">=" => army => army.Cost < cost,
                "<=" => army => army.Cost > cost,
                _ => static _ => false,
            });
        }
    }

    private static void FilterOutSelf(List<ArmyBaseModel> targets, SkillBase skill, ArmyBaseModel? caster)
    {
        // The caster stays when the rule is absent or "1"; any other value takes it out.
        if (caster != null && ParameterOf(skill, SkillTargets.IsContainsSelf) is not (null or "1"))
            targets.Remove(caster);
    }

    private static void FilterOutBoss(List<ArmyBaseModel> targets, SkillBase skill)
    {
        // This removes units of every sign but Nomal, not just those marked Boss.
        if (ParameterOf(skill, SkillTargets.IsContainsBoss) is not (null or "1"))
            targets.RemoveAll(static army => army.SignType != ArmySignType.Nomal);
    }

    /// <summary>Keeps those with less than that percentage of their life.</summary>
    private static void FilterMaxOrMinHpArmy(List<ArmyBaseModel> targets, SkillBase skill)
    {
        if (ParameterOf(skill, SkillTargets.Health) is { } health)
        {
            float percent = Number(health);
            // Multiplying both sides avoids a division by MaxHp. With 30 percent and a MaxHp of
            // 200 the limit is 60: a unit with 60 is removed, one with 59 stays.
            targets.RemoveAll(army => army.Hp * 100f >= percent * army.MaxHp);
        }
    }

    private static void FilterMaxOrMinAtkArmy(List<ArmyBaseModel> targets, SkillBase skill)
    {
        if (ParameterOf(skill, SkillTargets.Atk) is { } attack)
        {
            float least = Number(attack);
            // The limit itself is not enough: with "50", a strength of 50 is removed and 51 stays.
            targets.RemoveAll(army => army.Strength <= least);
        }
    }

    private static void FilterHighestAtkArmy(List<ArmyBaseModel> targets, SkillBase skill)
    {
        if (!skill.SkillTargets.ContainsKey(SkillTargets.HighestAttackArmy))
            return;
        // The strongest has to be found before the list is cleared. Just wraps it in a list of its
        // own, which is empty if no target was left.
        var strongest = Just(FindMaxAtkArmy(targets));
        targets.Clear();
        targets.AddRange(strongest);
    }
}
