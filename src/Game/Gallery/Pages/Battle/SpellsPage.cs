/*
 * Casts each collectible spell, each named skill of the other cards and each race skill, one to a
 * step, with four footmen mustered afresh for it. The three casting methods follow one path: find
 * the skill, muster the footmen on a side, then hand the cast to ShowAfter with the seconds that
 * lie between the cast and the moment worth a picture. All the cards are opened as ours
 * beforehand, so that a step needs to carry no more than ids.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>
/// Every spell, every skill of a unit and every race skill in turn, each timed so that its picture shows its height.
/// </summary>
public sealed class SpellsPage : SkillStage
{
    /// <summary>
    /// Seconds from the cast to the picture: a unit's skill that needs an action gets 0.25 + 0.5 =
    /// 0.75, one that does not gets 0.25.
    /// </summary>
    private const float Gesture = 0.5f, Burst = 0.25f;

    /// <summary>For the skills that live on a death.</summary>
    private static readonly Dictionary<int, string> LifeOfTheFallen = new() { [(int)CasterExtParamType.Custom] = "1000" };

    protected override void Build()
    {
        var cards = new CardCatalogue().All.Where(card => card.IsCollectible && !card.IsFoil).OrderBy(card => card.Id).ToList();
        Open([.. cards.Select(card => card.Id)]);
        foreach (var card in cards.Where(card => card.Type == CardType.Skill))
            Step(card.Name[Language.en], () => PlaySpell(card.Id));
        foreach (var card in cards.Where(card => card.Type != CardType.Skill))
        {
            // A skill without a name of its own gets no step, since the name is the step's title.
            foreach (var skill in card.Skills.Where(skill => skill.HasOwnName))
                Step(skill.Name[Language.en], () => CastSkill(card.Id, skill.Id));
        }

        foreach (var skill in Enum.GetValues<CardRace>().SelectMany(new RaceSkills().Of))
            Step(skill.Name[Language.en], () => CastRaceSkill(skill.Id));
    }

    private void PlaySpell(int cardId)
    {
        var card = Sparring.CardOf(Sparring.Us, cardId);
        var skill = LogicUtils.GetSkills(card, needClone: false)[0]!;
        // A value of "0" puts the footmen on our side; any other value, or no such rule at all,
        // puts them on the enemy's.
        Muster(skill.Base.SkillTargets.GetValueOrDefault(SkillTargets.FriendsOrEnmies) == "0" ? Sparring.Us : Sparring.Them,
            Vector3.Zero);
        ShowAfter(skill.Base.PreDuration + Burst,
            () => SkillController.IssueSkill(card, new NetCasterData(Sparring.Us.Pid, card.PrId, 0), skill, Vector3.Zero, null));
    }

    private void CastSkill(int cardId, int skillId)
    {
        var skill = BattleCardManager.inst.GetSkillInfo(skillId, 1)!.Clone();
        bool isForFriends = skill.Base.SkillTargets.GetValueOrDefault(SkillTargets.FriendsOrEnmies) == "0";
        var (caster, others) = Muster(cardId, isForFriends ? Sparring.Us : Sparring.Them);
        caster.KillerData = others[0].ConvertToCasterData();

        // Whom a blow's skill is for depends on a fight that does not take place here.
        bool isOnBlow = skill.Base.SkillTargets.Keys
            .Any(rule => rule is SkillTargets.CurretTarget or SkillTargets.Attacker or SkillTargets.CurSkillTrigger);
        skill.RefreshCooldown(0);
        ShowAfter(Burst + (skill.Base.IsNeedAction ? Gesture : 0), () => SkillController.Of(caster)!
            .TriggerIssueSkill(skill, LifeOfTheFallen, isOnBlow ? [others[0]] : null));
    }

    private void CastRaceSkill(int skillId)
    {
        var server = DemoPlayer.Server;
        // The records are loaded from the server first, because the lookup that follows asks the
        // same manager for the skill.
        BattleCardManager.inst.InitExtraSkillInfo(
            server.Run(() => server.Get<CardRecords>().RaceSkillRecords(skillId, Language.en)));
        var skill = BattleCardManager.inst.GetSkillInfo(skillId, 1)!.Clone();
        var crystal = ArmyHelper.GetFriendBoss(CardFaction.Local)!;
        // The same crystal casts in each race skill's step, so what an earlier step left on it is
        // taken off first.
        crystal.StatusManager.OnSyncForceRemoveAllStatus();
        var enemies = Muster(Sparring.Them, crystal.Position - Vector3.UnitZ * 52);
        // A skill with a ClearFlag affect gets a preparation: the crystal is lent the soul
        // gathering skill, told of four deaths while the footmen still stand, and loses the skill
        // again before the cast.
        if (skill.SkillAffects.Any(affect => affect.eventType == AffectEventType.ClearFlag))
        {
            crystal.skillHandler.AddSkill(SkillHandler.SoulGatheringSkillId);
            foreach (var enemy in enemies)
                crystal.skillHandler.OnAnyOtherArmyDead(null, enemy, DamageType.None);
            crystal.skillHandler.RemoveSkill(SkillHandler.SoulGatheringSkillId);
            Pilot.Wait(1);
        }

        ShowAfter(skill.Base.PreDuration + skill.Base.EarlyWarningTime + 2 * Burst, () => TrialSkills.Cast(crystal, skill));
    }
}
