/*
 * Narrows a player's cards step by step to those that a skill may touch. FilterOutCardsInConfig
 * picks hand, pile or both and passes the list through one filter after another, each working on
 * what the last one left. The filters share Narrow, which looks up the skill's condition for that
 * step and returns the same list when there is none. The random cut to the permitted number comes
 * last and removes cards from the list it is given.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>
/// Chooses the cards of a hand or pile on which a skill acts, as the unit filters choose units. A step for which the skill has no
/// condition leaves them as they are.
/// For scripts only.
/// </summary>
public static class PlayerSufferSkill
{
    public static List<CardBaseModel> FilterOutCardsInConfig(SkillInfo skillInfo, string targetPid)
    {
        // Without a place to look in, or without the player, the skill acts on no card at all; the
        // later steps, in contrast, let cards through when their condition is missing.
        if (skillInfo.skBase is not { } skill || !skill.SkillTargets.TryGetValue(SkillTargets.HandOrStack, out string? place)
            || BattlePlayerManager.inst.GetCtrlByPid(targetPid) is not { } player)
            return [];

        // Hand and pile are copied, since the cut at the end removes cards from the list in place
        // and must not take them from the player.
        List<CardBaseModel> cards = place switch
        {
            "0" => [.. player.HandCards],
            "1" => [.. player.StackCards],
            _ => player.GetAllCard(),
        };
        cards = FilterOutCardCost(cards, skill, targetPid);
        cards = FilterOutCardType(cards, skill);
        // Its order matters further down: with "3;1" the cards of race 3 come first, and the
        // health and attack steps favour the earlier card in a tie or when no unit is left.
        cards = FilterOutCardRace(cards, skill);
        cards = FilterOutArmiesServices(cards, skill);
        cards = FilterOutArmiesSex(cards, skill);
        cards = FilterOutMaxOrMinHpArmy(cards, skill);
        cards = FilterOutMaxOrMinAtkArmy(cards, skill);
        // Has to stay last. A random cut before the other filters could throw away the very cards
        // that meet them.
        return FilterOutMaxTargetNum(cards, skill);
    }

    public static List<CardBaseModel> FilterOutCardCost(List<CardBaseModel> targets, SkillBase baseOfSkill, string targetPid)
    {
        // The condition is held against what the card costs this player now; the card's own cost
        // serves only if the player is not found.
        var player = BattlePlayerManager.inst.GetCtrlByPid(targetPid);
        return Narrow(targets, baseOfSkill, SkillTargets.ArmyCost, condition =>
            targets.Where(card => Compares(player?.GetCardRealCost(card) ?? card.Cost, condition)));
    }

    /// <summary>
    /// The condition is a list of numbers: "1;3" keeps cards whose type has the value 1 or 3.
    /// </summary>
    public static List<CardBaseModel> FilterOutCardType(List<CardBaseModel> targets, SkillBase baseOfSkill) =>
        Narrow(targets, baseOfSkill, SkillTargets.ArmyTypes, types =>
            targets.Where(card => Numbers(types).Contains((int)card.Type)));

    /// <summary>Puts them in the order in which the skill lists their peoples.</summary>
    public static List<CardBaseModel> FilterOutCardRace(List<CardBaseModel> targets, SkillBase baseOfSkill) =>
        Narrow(targets, baseOfSkill, SkillTargets.ArmyRaces, races =>
            Numbers(races).SelectMany(race => targets.Where(card => (int)card.Race == race)));

    /// <summary>
    /// Cards that are not units have no service to compare and pass through.
    /// </summary>
    public static List<CardBaseModel> FilterOutArmiesServices(List<CardBaseModel> targets, SkillBase baseOfSkill) =>
        Narrow(targets, baseOfSkill, SkillTargets.ArmyServices, arms =>
            targets.Where(card => !IsUnit(card) || Numbers(arms).Contains((int)card.Service)));

    /// <summary>
    /// Stricter than the service filter: whatever is not a hero or pawn drops out.
    /// </summary>
    public static List<CardBaseModel> FilterOutArmiesSex(List<CardBaseModel> targets, SkillBase baseOfSkill) =>
        Narrow(targets, baseOfSkill, SkillTargets.ArmyGender, sex => targets.Where(card =>
            card is ArmyCardModel { Type: CardType.Hero or CardType.Pawn } unit && Numbers(sex).Contains((int)unit.Sex)));

    /// <summary>
    /// Leaves one card at most. If the skill also has an attack condition, that step gets this
    /// single card and returns it, so health decides.
    /// </summary>
    public static List<CardBaseModel> FilterOutMaxOrMinHpArmy(List<CardBaseModel> targets, SkillBase baseOfSkill) =>
        Narrow(targets, baseOfSkill, SkillTargets.Health, end => Extreme(targets, end, card => card.HealthPoint));

    public static List<CardBaseModel> FilterOutMaxOrMinAtkArmy(List<CardBaseModel> targets, SkillBase baseOfSkill) =>
        Narrow(targets, baseOfSkill, SkillTargets.Atk, end => Extreme(targets, end, card => card.Attack));

    /// <summary>
    /// A limit of 0 or less means no limit.
    /// </summary>
    public static List<CardBaseModel> FilterOutMaxTargetNum(List<CardBaseModel> targets, SkillBase baseOfSkill) =>
        baseOfSkill.MaxTargetsNumber > 0 ? GetTargetByNumber(baseOfSkill, targets) : targets;

    /// <summary>Takes random cards out of the list itself until there are no more than the skill may have.</summary>
    public static List<CardBaseModel> GetTargetByNumber(SkillBase baseOfSkill, List<CardBaseModel> targets)
    {
        // With five cards and a limit of 2, three are removed.
        while (targets.Count > baseOfSkill.MaxTargetsNumber)
            RemoveAnyArmyFrom(targets);
        return targets;
    }

    /// <summary>
    /// The list must hold at least one card, because RemoveAt throws on an empty one.
    /// </summary>
    public static void RemoveAnyArmyFrom(List<CardBaseModel> targets) => targets.RemoveAt(Chance.Range(0, targets.Count));

    /// <summary>
    /// The result is a new list only when a condition exists. Otherwise the caller gets its own
    /// list back, and changes to it show in both places.
    /// </summary>
    private static List<CardBaseModel> Narrow(
        List<CardBaseModel> targets, SkillBase skill, SkillTargets kind, Func<string, IEnumerable<CardBaseModel>> filter) =>
        skill.SkillTargets.TryGetValue(kind, out string? condition) ? [.. filter(condition)] : targets;

    private static bool IsUnit(CardBaseModel card) => card.Type is not (CardType.Skill or CardType.Command);

    private static IEnumerable<int> Numbers(string text) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(piece => RecordReader.ParseInt(piece, "targets_params"));

    /// <param name="condition">An operator and a number, such as ">=;3". Anything else holds for no cost.</param>
    private static bool Compares(float cost, string condition)
    {
        // Exactly two parts are needed, so a trailing semicolon as in ">=;3;" already makes three
        // and fails.
        if (condition.Split(';') is not [var relation, var text])
            return false;

        float number = RecordReader.ParseFloat(text, "targets_params");
        // Costs are compared exactly as floats: 2.5 meets "<;3" but not "=;3".
        return relation switch
        {
            ">" => cost > number,
            "=" => cost == number,
            "<" => cost < number,
            ">=" => cost >= number,
            "<=" => cost <= number,
            _ => false,
        };
    }

    /// <summary>The unit card with the lowest ("0") or highest ("1") value; failing that, the first card.</summary>
    private static IEnumerable<CardBaseModel> Extreme(List<CardBaseModel> cards, string end, Func<CardBaseModel, int> value)
    {
        var units = cards.Where(IsUnit);
        // MinBy and MaxBy return the first card of a tie, and null when there are no units.
        var chosen = end switch
        {
            "0" => units.MinBy(value),
            "1" => units.MaxBy(value),
            _ => null,
        };
        // An empty list stays empty, since Take(1) then yields nothing.
        return chosen != null ? [chosen] : cards.Take(1);
    }
}
