/*
 * Keeps three lists of enum values that no card uses, each with a reason, and fails when a list
 * and the cards disagree. The test gathers the skills of all cards and of the races, turns each
 * into a SkillInfo through its JSON record, and hands the triggers, targets and events found there
 * to AssertIdle. Only the keys are compared; the reasons are there for the reader.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>The rules that a battle knows and nothing in the game uses, each with the reason.</summary>
public sealed class IdleRulesTests : UnitTest
{
    /// <summary>
    /// Whoever gives a card one of these triggers has to take its entry out, and whoever takes away
    /// the last use of another has to add one.
    /// </summary>
    private static readonly Dictionary<SkillTrigger, string> Triggers = new()
    {
        [SkillTrigger.OnBeDamagedBySkill] = "half of OnBeDamaged",
        [SkillTrigger.OnBeDamagedByAttack] = "the other half",
        [SkillTrigger.OnIssueSkillToEnemy] = "the same as a second effect of that skill",
        [SkillTrigger.OnIssueSkillToFriend] = "the same as a second effect of that skill",
        [SkillTrigger.OnHealing] = "the same as a second effect of that skill",
        [SkillTrigger.OnArmyAdmission] = "shows an effect, as every arrival does",
        [SkillTrigger.PerSecond] = "the same as a cooldown of a second",
        [SkillTrigger.OnAttackedWithSkill] = "nothing to tell from OnAttacked by eye",
        [SkillTrigger.OnAttackedMoreThanTimes] = "the same as OnAttacked",
        [SkillTrigger.OnBeDamagedByAirMan] = "idle against most decks",
        [SkillTrigger.OnMoveCharge] = "never happens",
        [SkillTrigger.OnAnyOtherArmyBornWithCondition] = "OnAnyOtherBorn says it more plainly",
        [SkillTrigger.OnFriendImmuneDestroyed] = "nobody is immune to everything",
    };

    private static readonly Dictionary<SkillTargets, string> Targets = new()
    {
        [SkillTargets.ArmyGender] = "nothing that a player should have to look for",
        [SkillTargets.HandOrStack] = "nothing reads it",
        [SkillTargets.SelectAttributes] = "FilterAttributes turned round",
    };

    /// <summary>
    /// These belong to the single affects of a skill, whereas triggers and targets are read from
    /// its base.
    /// </summary>
    private static readonly Dictionary<AffectEventType, string> Events = new()
    {
        [AffectEventType.ClearBleedingAffect] = "only poisons bleed, and ClearNegtiveAffect ends those too",
        [AffectEventType.GetNextCard] = "a hand that refills by itself has no use for more",
        [AffectEventType.DamageSputter] = "the same as splash",
        [AffectEventType.IssueDeadSkill] = "too few units have a last skill",
        [AffectEventType.LetArmyIssueSkillTimes] =
        "the same as LetArmyIssueSkillByConfigs while everybody's energy has one limit",
        [AffectEventType.ChangeSkillAffectShow] = "changes only what is seen",
        [AffectEventType.ClearStatusAndHealth] = "takes good and bad alike, so nobody can tell whether to play it",
        [AffectEventType.SetRidiculeRange] = "the same as the attribute of that name",
        [AffectEventType.HateRacesAddDemage] = "worth nothing against most peoples",
        [AffectEventType.CauseSkillCardCostDamage] = "a spell's price is nothing against a unit's life",
        [AffectEventType.AddCauseSkillCardCostDamageSkill] = "the same",
        [AffectEventType.CriticalDamage] = "the same as a blow in percent of the attack",
        [AffectEventType.OblationHeroCardOnDead] = "OblationSelfOnDead for heroes alone",
        [AffectEventType.Migration] = "DeployAtAnyWhere with a smaller field",
        [AffectEventType.BanPlayerUseCardBySubType] = "BanPlayerUseCard is felt by every deck",
        [AffectEventType.OblationOpponentCard] = "only annoys whoever loses the card",
    };

    [Fact]
    public void Every_other_rule_is_met_in_play()
    {
        var rules = new RaceSkills();
        // Foil cards are included, and a skill may turn up more than once between the parts and
        // the races; that does no harm, as only the set of values used matters.
        var skills = new CardCatalogue().All.SelectMany(card => card.Skills).Concat(rules.Parts)
            .Concat(Enum.GetValues<CardRace>().SelectMany(rules.Of))
            .Select(skill => new SkillInfo(MessageJson.Read(MessageJson.Write(skill.Record(Language.en))))).ToList();

        AssertIdle(Triggers, skills.Select(skill => skill.Base.SkillTrigger));
        // A skill counts as using a target as soon as the key is present, whatever value stands
        // beside it.
        AssertIdle(Targets, skills.SelectMany(skill => skill.Base.SkillTargets.Keys));
        AssertIdle(Events, skills.SelectMany(skill => skill.SkillAffects).Select(affect => affect.eventType));
    }

    /// <summary>
    /// Equality works both ways: an unused value missing from the list fails, and so does a listed
    /// value that some skill uses. Values of zero or below are left out and so need no entry. Both
    /// sides are sorted, so entries may stand in any order.
    /// </summary>
    private static void AssertIdle<T>(Dictionary<T, string> listed, IEnumerable<T> used) where T : struct, Enum =>
        Assert.Equal(listed.Keys.Order(), Enum.GetValues<T>().Except(used).Where(rule => Convert.ToInt32(rule) > 0).Order());
}
