/*
 * Turns the rules in skill.SkillTargets into limits on a lazy ArmySequence. Select goes through
 * Narrowed: OfSide adds the faction mask, InRange the shape on the ground, then come the trait
 * filters and the exception of the caster. A filter delegate answers true for a unit to drop, so
 * its condition reads as the reverse of the rule. The trait filters are cached in Traits per rules
 * dictionary, and TraitFilters rebuilds them once the content of that dictionary has changed.
 */
using System.Runtime.CompilerServices;

namespace BattleLogic;

// How each of a skill's rules narrows the candidates. A parameter that is no number reads as 0.
internal readonly partial struct SkillTargeting
{
    /// <summary>Auras choose their targets in every step, so a skill's filters are made once.</summary>
    private static readonly ConditionalWeakTable<Dictionary<SkillTargets, string>, TraitFilters> Traits = [];

    private static float Number(string? text) => float.TryParse(text, out float number) ? number : 0;

    private static List<int> Numbers(string text) => LogicUtils.ExplodeStringToInt(text, ",");

    /// <summary>The rules that look at nothing but the candidate itself.</summary>
    private static ArmyFilterDelegate? FilterOf(SkillTargets rule, string parameter) => rule switch
    {
        SkillTargets.ArmyTypes => ArmyFilter.SelectCardType(ArmyHelper.GetTypeMask(Numbers(parameter))),
        SkillTargets.SelectArmySubTypes => ArmyFilter.SelectCardsBySubType(Numbers(parameter)),
        SkillTargets.FilterArmySubTypes => ArmyFilter.FilterCardsBySubType(Numbers(parameter)),
        SkillTargets.SelectAttributes => ArmyFilter.SelectByAttributes(Numbers(parameter)),
        SkillTargets.FilterAttributes => ArmyFilter.FilterByAttributes(Numbers(parameter)),
        SkillTargets.ArmyRaces => ArmyFilter.SelectRace(Numbers(parameter)),
        SkillTargets.ArmyServices => ArmyFilter.SelectServices(Numbers(parameter)),
        SkillTargets.ArmyGender => ArmyFilter.SelectSex((CardSex)Number(parameter)),
        SkillTargets.IsSummonUnit => ArmyFilter.SelectIsSummonUnit(parameter == "1"),
        SkillTargets.HadFlag => ArmyFilter.SelectHadFlag(),
        SkillTargets.ArmyCost => CostFilter(parameter),
        SkillTargets.IsContainsBoss when parameter != "1" => static army => army.SignType != ArmySignType.Nomal,
        SkillTargets.Health when Number(parameter) is var percent => army => army.Hp * 100f >= percent * army.MaxHp,
        SkillTargets.Atk when Number(parameter) is var least => army => army.Strength <= least,
        _ => null,
    };

    /// <summary>
    /// The parameter is an operator and a number: "&gt;,3" drops costs up to 3 and so keeps those
    /// above. An unknown operator gives null, which Of leaves out of the filters.
    /// </summary>
    private static ArmyFilterDelegate? CostFilter(string parameter)
    {
        string[] parts = parameter.Split(',');
        // With no second part this is Number(null), so a bare ">" compares with 0.
        float cost = Number(parts.ElementAtOrDefault(1));
        return parts[0] switch
        {
            ">" => army => army.Cost <= cost,
            "=" => army => army.Cost != cost,
            "<" => army => army.Cost >= cost,
            ">=" => army => army.Cost < cost,
            "<=" => army => army.Cost > cost,
            _ => null,
        };
    }

    private ArmySequence Narrowed(ArmySequence candidates)
    {
        // The table knows a dictionary by reference and does not keep it alive, so a copied skill
        // with its own dictionary gets its own filters.
        var armies = InRange(OfSide(candidates)).Without(Traits.GetValue(skill.SkillTargets, _ => new()).Of(skill.SkillTargets));
        // The caster is left out only if the rule is there with a parameter other than "1";
        // without the rule it stays a candidate.
        return caster != null && ParameterOf(SkillTargets.IsContainsSelf) is not (null or "1") ? armies.Except(caster) : armies;
    }

    /// <summary>
    /// Serves SelectBySide, which bypasses the cached filters. It is null both without the rule and
    /// when the parameter is "1".
    /// </summary>
    private ArmyFilterDelegate? BossFilter() =>
        ParameterOf(SkillTargets.IsContainsBoss) is { } parameter ? FilterOf(SkillTargets.IsContainsBoss, parameter) : null;

    private ArmySequence OfSide(ArmySequence armies) => ParameterOf(SkillTargets.FriendsOrEnmies) is { } side
        ? armies.OfFactions(ArmyHelper.GetSkillTargetFactionMask(killerData, skill, faction, (int)Number(side)))
        : armies;

    /// <summary>"0" is a circle round the caster, "1" round its target, "2:angle" a sector, "3:length:width" a lane.</summary>
    private ArmySequence InRange(ArmySequence armies)
    {
        // Without a legal position or a range rule, distance does not matter.
        if (position.NearlyEquals(DataDef.IllegalPos) || ParameterOf(SkillTargets.SkillRange) is not { } range)
            return armies;

        float body = caster?.BodyRadius ?? 0;
        // The reach is measured from the caster's edge: radius 5 and body 1 make 6, but a summon
        // keeps 5.
        if (range == "0")
            return armies.Within(position, skill.Radius + (skill.type == SkillBaseType.Summon ? 0 : body));
        if (range == "1")
        {
            // The caster's body is not added here, as the circle does not lie round the caster.
            return attackTargets is null or []
                ? armies
                : armies.Within(ArmyHelper.FirstOne(attackTargets)?.Position ?? Vector3.One, skill.Radius);
        }

        var facing = caster?.Transform.Rotation ?? Quaternion.Identity;
        // The arms are tried from the top: "2:90" is a sector, while "2" or "2:90:5" misses that
        // shape and falls to the complaint.
        return ArmyHelper.Filter(armies, LogicUtils.Explode(range, ":") switch
        {
            ["2", var angle] => ArmyFilter.SelectInSector(position, skill.Radius + body, Number(angle), facing),
            ["2", ..] => Malformed("扇形范围目标筛选配置错误："),
            ["3", var length, var width] => ArmyFilter.SelectInFrontRect(
                position, Number(length), Number(width), facing.Rotate(Vector3.UnitZ), facing.Rotate(Vector3.UnitX)),
            ["3", ..] => Malformed("自己前方矩形范围目标筛选配置错误："),
            [] => Malformed("范围目标筛选配置错误："),
            _ => ArmyFilter.SelectInCircle(Vector3.One, skill.Radius, calcCollider: true),
        });
    }

    /// <summary>
    /// Returns null in the filter's type, so that it can stand as an arm of the switch in InRange.
    /// </summary>
    private ArmyFilterDelegate? Malformed(string complaint)
    {
        Log.Error(complaint + skill.Name);
        return null;
    }

    /// <summary>
    /// Some AIs rewrite the rules of their own copy of a skill, so the filters remember what they were made of.
    /// </summary>
    private sealed class TraitFilters
    {
        /// <summary>
        /// Null until the first call of Of, so that even an empty dictionary counts as changed and
        /// gets its filters.
        /// </summary>
        private KeyValuePair<SkillTargets, string>[]? _rules;
        private ArmyFilterDelegate?[] _filters = [];

        public ArmyFilterDelegate?[] Of(Dictionary<SkillTargets, string> rules)
        {
            if (!AreMadeOf(rules))
            {
                // Copied, because a reference to the dictionary would change along with it and no
                // difference would ever show.
                _rules = [.. rules];
                var filters = _rules.Select(rule => FilterOf(rule.Key, rule.Value)).Where(filter => filter != null);
                // A new array each time, so a search that holds the former one is not altered.
                // Rules handled elsewhere, such as side and range, give null and drop out.
                _filters = [ArmyFilter.SelectBorn(), .. filters];
            }

            return _filters;
        }

        private bool AreMadeOf(Dictionary<SkillTargets, string> rules)
        {
            // The loop looks only at remembered rules, so an added one shows by the count alone.
            if (_rules?.Length != rules.Count)
                return false;
            foreach (var (rule, parameter) in _rules)
            {
                // A removed rule reads as null here and so differs from the remembered text.
                if (rules.GetValueOrDefault(rule) != parameter)
                    return false;
            }

            return true;
        }
    }
}
