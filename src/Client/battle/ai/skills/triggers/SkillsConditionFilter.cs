/*
 * Listens to the battle's static events while enabled and forwards them to the SkillHandler of the
 * units concerned. Units named by an event are reached through SkillsOf, which gives null where
 * there is no unit or handler, so the call is simply skipped. Events that bystanders may react to
 * go through Listening, which copies the handlers before any of them runs. Where both happen, the
 * units directly involved hear first, and the copy is taken after their skills have run.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>The one listener, in the battle's scene, that passes the battle's events on to the units that they concern.</summary>
public sealed class SkillsConditionFilter : Component
{
    /// <summary>
    /// Each subscription needs its counterpart in OnDisabled. The events are static, so one left
    /// behind would keep this component alive and called after its scene, and a second listener
    /// would issue skills twice.
    /// </summary>
    protected override void OnEnabled()
    {
        ArmyBaseController.ArmyBorn += ArmyBaseController_ArmyBorn;
        ArmyBaseController.ArmyAdmission += ArmyBaseController_ArmyAdmission;
        ArmyBaseController.ArmyContinuousAttackSameTarget += HandleArmyContinuousAttackSameTarget;
        ArmyBaseController.ArmyRecover += HandleCardControllerArmyRecover;
        ArmyBaseController.ArmyDead += HandleCardControllerArmyDead;
        ArmyBaseController.ArmyDamaged += HandleCardControllerArmyDamaged;
        ArmyBaseController.ArmyGetFlag += HandleCardControllerArmyGetFlag;
        ArmyBaseController.ArmyDestroyImmune += HandleArmyDestroyImmune;
        SkillController.OnIssueSkill += HandleSkillControllerIssueSkill;
        SkillController.OnSufferSkill += HandleSkillControllerSufferSkill;
        BattlePlayerCtrl.UsedCard += HandleBattlePlayerCtrlUsedCard;
    }

    protected override void OnDisabled()
    {
        ArmyBaseController.ArmyBorn -= ArmyBaseController_ArmyBorn;
        ArmyBaseController.ArmyAdmission -= ArmyBaseController_ArmyAdmission;
        ArmyBaseController.ArmyContinuousAttackSameTarget -= HandleArmyContinuousAttackSameTarget;
        ArmyBaseController.ArmyRecover -= HandleCardControllerArmyRecover;
        ArmyBaseController.ArmyDead -= HandleCardControllerArmyDead;
        ArmyBaseController.ArmyDamaged -= HandleCardControllerArmyDamaged;
        ArmyBaseController.ArmyGetFlag -= HandleCardControllerArmyGetFlag;
        ArmyBaseController.ArmyDestroyImmune -= HandleArmyDestroyImmune;
        SkillController.OnIssueSkill -= HandleSkillControllerIssueSkill;
        SkillController.OnSufferSkill -= HandleSkillControllerSufferSkill;
        BattlePlayerCtrl.UsedCard -= HandleBattlePlayerCtrlUsedCard;
    }

    private static SkillHandler? SkillsOf(ArmyBaseModel? unit) => unit.OrNull()?.skillHandler.OrNull();

    /// <summary>
    /// Caster data names its unit only by bid, so the unit is looked up at each event; one that is
    /// not found is passed over.
    /// </summary>
    private static SkillHandler? SkillsOf(NetCasterData? caster) =>
        caster == null ? null : SkillsOf(ArmyManager.inst.GetArmyWithBid(caster.bid, false));

    /// <summary>The born units that have skills, as they are now: a skill may bring units or take them away.</summary>
    private static Scratch<SkillHandler> Listening(ArmyBaseModel? except = null, List<ArmyBaseModel>? among = null)
    {
        // The caller owns the result and has to dispose it, hence the using at each call.
        var handlers = new Scratch<SkillHandler>();
        var units = among ?? ArmyFrameBuffer.GetAllArmies();
        for (int i = 0; i < units.Count; i++)
        {
            // The handler pattern comes first because it also proves that the unit is not null
            // before IsBorn is read. Only birth is asked for; a dead unit is not left out here.
            if (SkillsOf(units[i]) is { SkillInfos.Count: > 0 } handler && units[i].IsBorn && units[i] != except)
                handlers.Items.Add(handler);
        }

        return handlers;
    }

    private void ArmyBaseController_ArmyAdmission(ArmyBaseModel unit) => SkillsOf(unit)?.OnArmyAdmission(unit);

    private void ArmyBaseController_ArmyBorn(ArmyBaseModel unit)
    {
        // The newborn hears first of its own birth, then again among everyone if it has skills and
        // counts as born. Units that its first skills brought are in the copy too.
        SkillsOf(unit)?.OnArmyBorn(unit);
        using var everyone = Listening();
        // OrNull is asked for each handler at its turn, since the skills of an earlier one may
        // have destroyed it after the copy was made.
        foreach (var handler in everyone.Items)
            handler.OrNull()?.OnAnyOtherArmyBorn(unit);
    }

    private void HandleCardControllerArmyDamaged(ArmyBaseModel victim, NetCasterData caster, float damage, DamageType type)
    {
        // A unit that hurts itself gets both calls. Below, only the victim is left out, so a
        // caster that watches damage hears of the blow a second time.
        SkillsOf(victim)?.OnDamaged(caster, damage, type);
        SkillsOf(caster)?.OnIssueDamaged(victim, damage, type);
        using var others = Listening(except: victim, among: ArmyFrameBuffer.GetDamageWatchers());
        foreach (var handler in others.Items)
            handler.OrNull()?.OnAnyArmyDamaged(victim);
    }

    private void HandleCardControllerArmyDead(ArmyBaseModel dead, NetCasterData? caster, DamageType type)
    {
        SkillsOf(dead)?.OnSelfDead(caster, dead);
        // Taken after the dead unit's own skills, so units that its death brought hear of the
        // death as well.
        using var others = Listening(except: dead);
        foreach (var handler in others.Items)
            handler.OrNull()?.OnAnyOtherArmyDead(caster, dead, type);
    }

    private void HandleCardControllerArmyRecover(NetCasterData caster, ArmyBaseModel healed, float amount, AffectType type)
    {
        SkillsOf(caster)?.OnHealing(healed, amount);
        SkillsOf(healed)?.OnTreated(amount);
        // Nobody is left out: a unit that heals itself is called three times, as healer, as healed
        // and as one of everyone.
        using var everyone = Listening();
        foreach (var handler in everyone.Items)
            handler.OrNull()?.OnAnyArmyBeRecover(caster, healed, amount, type);
    }

    /// <summary>
    /// The event names the victim first, the handler the attacker. Both have the same type, so the
    /// compiler would not notice a swap.
    /// </summary>
    private void HandleArmyContinuousAttackSameTarget(ArmyBaseModel victim, ArmyBaseModel attacker, int count) =>
        SkillsOf(attacker)?.OnContinuousAttackSameTarget(attacker, victim, count);

    private void HandleCardControllerArmyGetFlag(ArmyBaseModel unit, ArmyBaseView view, int flagCount, int bid) =>
        SkillsOf(unit)?.OnArmyGetFlag(flagCount);

    private void HandleArmyDestroyImmune(
        ArmyBaseModel? attacker, ArmyBaseModel immune, List<ArmyBaseModel> friends, List<ArmyBaseModel> enemies)
    {
        // Both lists are copied into one array before the first call, so skills may change them
        // meanwhile. Units of another faction than the immune one are told too, but
        // OnImmuneDestroyed issues nothing for them.
        foreach (var unit in (ArmyBaseModel[])[.. friends, .. enemies])
            SkillsOf(unit)?.OnImmuneDestroyed(immune, unit);
    }

    private void HandleSkillControllerIssueSkill(ArmyBaseModel issuer, List<ArmyBaseModel> targets, SkillInfo skill)
    {
        using var friends = new Scratch<ArmyBaseModel>();
        using var enemies = new Scratch<ArmyBaseModel>();
        foreach (var target in targets)
        {
            // Three enemies, two allies and a null, for example, become one call with three
            // targets and then one with two.
            if (target != null)
                (ArmyHelper.AreAllies(target.Faction, issuer.Faction) ? friends : enemies).Items.Add(target);
        }

        // An empty side makes no call, so no skill answers without targets. The calls follow one
        // another, so the guard in AnswerIssue is down again before the friends' turn.
        if (enemies.Items.Count > 0)
            SkillsOf(issuer)?.OnIssueSkillToEnemies(enemies.Items);
        if (friends.Items.Count > 0)
            SkillsOf(issuer)?.OnIssueSkillToFriends(friends.Items);
    }

    private void HandleSkillControllerSufferSkill(NetCasterData caster, ArmyBaseModel unit, SkillInfo skill)
    {
        // What a unit does to itself does not count as suffered.
        if (caster.bid != unit.Bid)
            SkillsOf(unit)?.OnSufferSkill(caster, skill);
    }

    private void HandleBattlePlayerCtrlUsedCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        // Units of both players are told; the player is passed along so that each skill's test can
        // tell whose card it was.
        using var everyone = Listening();
        foreach (var handler in everyone.Items)
            handler.OrNull()?.OnUsedCard(player, card);
    }
}
