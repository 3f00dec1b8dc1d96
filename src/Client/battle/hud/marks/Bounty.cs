/*
 * Words the reward by collecting the effects of a card's OnDead skills, turning each into a short
 * phrase and joining the phrases, with the card's Gist as the fallback.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>What whoever slays a wild beast gets for it, in a few words.</summary>
internal static class Bounty
{
    public static string Of(CardBaseModel beast)
    {
        var parts = from skill in LogicUtils.GetSkills(beast, needClone: false).OfType<SkillInfo>()
                    where skill.Base.SkillTrigger == SkillTrigger.OnDead
                    from affect in skill.SkillAffects
                    select Of(affect) into part
                    where part != null
                    select part;
        string bounty = string.Join(" + ", parts);
        // Two worded effects give "A + B"; when none has a wording the join is empty and the Gist
        // is used.
        return bounty != "" ? bounty : beast.Gist;
    }

    /// <summary>
    /// Null means that an event type has no wording, and the query above drops it. Only ChangeCost
    /// puts a number into its text, the parameter at index 0.
    /// </summary>
    private static string? Of(SkillAffect affect) => affect.eventType switch
    {
        AffectEventType.ChangeCost => LangDicBattlefield.bountyEnergy.Format(LogicUtils.GetParameterByIndex(affect.affectParam, 0)),
        AffectEventType.GetSomeNextCardAtNextGet => LangDicBattlefield.bountyCard.value,
        AffectEventType.RandomStackCard => LangDicBattlefield.bountyTroop.value,
        AffectEventType.ExchangeCrystalSkill => LangDicBattlefield.bountySkills.value,
        _ => null,
    };
}
