using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>
/// Chooses the cards of a hand or pile on which a skill acts, as the unit filters choose units.
/// For scripts only.
/// </summary>
public static class PlayerSufferSkill
{
    /// <summary>For scripts only.</summary>
    public static List<CardBaseModel> FilterOutCardsInConfig(SkillInfo skillInfo, string targetPid)
    {
        if (skillInfo.skBase is not { } skill || !skill.SkillTargets.TryGetValue(SkillTargets.HandOrStack, out string? place)
            || BattlePlayerManager.inst.GetCtrlByPid(targetPid) is not { } player)
            return [];

        List<CardBaseModel> cards = place switch
        {
            "0" => [.. player.HandCards],
            "1" => [.. player.StackCards],
            _ => player.GetAllCard(),
        };
        Narrow(SkillTargets.ArmyCost, condition => cards.FindAll(card => Compares(player.GetCardRealCost(card), condition)));
        Narrow(SkillTargets.ArmyTypes, types => cards.FindAll(card => Numbers(types).Contains((int)card.Type)));
        Narrow(SkillTargets.ArmyRaces,
            races => [.. Numbers(races).SelectMany(race => cards.Where(card => (int)card.Race == race))]);
        Narrow(SkillTargets.ArmyServices,
            arms => cards.FindAll(card => !IsUnit(card) || Numbers(arms).Contains((int)card.Service)));
        Narrow(SkillTargets.ArmyGender, sex => cards.FindAll(card =>
            card is ArmyCardModel { Type: CardType.Hero or CardType.Pawn } unit && Numbers(sex).Contains((int)unit.Sex)));
        Narrow(SkillTargets.Health, end => Extreme(cards, end, card => card.HealthPoint));
        Narrow(SkillTargets.Atk, end => Extreme(cards, end, card => card.Attack));

        while (skill.MaxTargetsNumber > 0 && cards.Count > skill.MaxTargetsNumber)
            cards.RemoveAt(Chance.Range(0, cards.Count));
        return cards;

        void Narrow(SkillTargets kind, Func<string, List<CardBaseModel>> filter)
        {
            if (skill.SkillTargets.TryGetValue(kind, out string? condition))
                cards = filter(condition);
        }
    }

    private static bool IsUnit(CardBaseModel card) => card.Type is not (CardType.Skill or CardType.Command);

    private static IEnumerable<int> Numbers(string text) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(piece => RecordReader.ParseInt(piece, "targets_params"));

    /// <param name="condition">An operator and a number, such as ">=;3". Anything else holds for no cost.</param>
    private static bool Compares(float cost, string condition)
    {
        if (condition.Split(';') is not [var relation, var text])
            return false;

        float number = RecordReader.ParseFloat(text, "targets_params");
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
    private static List<CardBaseModel> Extreme(List<CardBaseModel> cards, string end, Func<CardBaseModel, int> value)
    {
        var units = cards.Where(IsUnit);
        var chosen = end switch
        {
            "0" => units.MinBy(value),
            "1" => units.MaxBy(value),
            _ => null,
        };
        return chosen != null ? [chosen] : [.. cards.Take(1)];
    }
}
