/*
 * Turns the battle events that reach a unit into issues of its own skills whose trigger matches.
 * Most handlers only choose a test and leave the walk over the skills to IssueWhere or IssueAll;
 * those that pass on parameters, targets or a cause walk a Pass() themselves. Both ways work on a
 * copy of _SkillInfos, because an issue runs at once and may add or remove skills meanwhile.
 * Skills that answer this unit's own issues share one guard, _isAnsweringIssue.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

// What the router tells a unit of.
public sealed partial class SkillHandler
{
    private const string ImmuneRail = "BuildOut/Art/Effect_Q38/ef_rail_shengdianjinjun";
    private const string ImmuneFlash = "BuildOut/Art/Effect_Q38/ef_buff_shengdianjinjun";

    /// <summary>
    /// True while AnswerIssue is handing out answers. One flag serves the enemy and the friend
    /// trigger, so an answer to one cannot set off the other either.
    /// </summary>
    private bool _isAnsweringIssue;

    /// <summary>
    /// Not to be confused with the overload without parameters, which starts the repeating check
    /// and issues nothing itself.
    /// </summary>
    public void OnArmyAdmission(ArmyBaseModel armyModel) => IssueAll(SkillTrigger.OnArmyAdmission);

    public void OnArmyBorn(ArmyBaseModel armyModel) => IssueWhere(armyModel, static (self, skill, born) =>
        skill.SkillTrigger == SkillTrigger.OnStartBattle ||
        (skill.SkillTrigger == SkillTrigger.OnStartBattleWithCondition && self.HasEnoughUnits(skill)));

    /// <summary>
    /// The amount of damage is not handed to the test, so a skill can depend only on the caster and
    /// the damage type here.
    /// </summary>
    public void OnDamaged(NetCasterData casterData, float damage, DamageType type) =>
        IssueWhere((casterData, type), static (self, skill, hit) => self.IsTriggeredOnDamaged(skill, hit.casterData, hit.type));

    public void OnIssueDamaged(ArmyBaseModel victim, float damage, DamageType type) =>
        IssueWhere((victim, type), static (self, skill, hit) => self.IsTriggeredOnIssueDamaged(skill, hit.victim, hit.type));

    /// <summary>
    /// Reaches only units from ArmyFrameBuffer.GetDamageWatchers. AddSkill sets WatchesDamage for
    /// OnEnmiesInRangeBeDamaged alone, so mind that before testing another trigger here.
    /// </summary>
    public void OnAnyArmyDamaged(ArmyBaseModel victim) =>
        IssueWhere(victim, static (self, skill, victim) => self.IsTriggeredOnEnemyDamaged(skill, victim));

    public void OnTreated(float recover) => IssueAll(SkillTrigger.OnTreated);

    public void OnHealing(ArmyBaseModel target, float healthPoint) => IssueAll(SkillTrigger.OnHealing);

    public void OnAnyArmyBeRecover(NetCasterData casterData, ArmyBaseModel targetModel, float healthPoint, AffectType affectType)
    {
        // Recovery of another type is dropped here, while OnTreated and OnHealing are told of it
        // without its type.
        if (affectType == AffectType.Cure)
            IssueAll(SkillTrigger.OnAnyArmyBeRecover);
    }

    public void OnSufferSkill(NetCasterData caster, SkillInfo sufferSkill)
    {
        // The test looks at the suffered skill, not at this unit's own, so its
        // OnSufferNegativeEffect skills are issued all together or not at all. The count comes
        // first to spare the test when there is nothing to issue.
        if (_SkillInfos.Count > 0 && IsTriggerOnSufferSkill(sufferSkill))
            IssueAll(SkillTrigger.OnSufferNegativeEffect);
    }

    public void OnArmyGetFlag(int flagCount) =>
        IssueWhere(flagCount, static (self, skill, flags) => self.IsTriggeredOnFlags(skill, flags));

    /// <param name="attackerModel">This unit.</param>
    /// <param name="victimModel">Whom it attacks.</param>
    /// <param name="continuousCount">0 for the first attack on this victim.</param>
    public void OnContinuousAttackSameTarget(ArmyBaseModel attackerModel, ArmyBaseModel? victimModel, int continuousCount)
    {
        if (victimModel == null)
        {
            Log.Info("Attack city continuously!");
            return;
        }

        // Count 0, the first attack, issues nothing whatever IsNth would say; from 1 on, IsNth
        // decides for each skill.
        IssueWhere(continuousCount, static (self, skill, count) =>
            skill.SkillTrigger == SkillTrigger.OnContinuousAttackingSameTarget && count > 0 && self.IsNth(skill, count));
    }

    public void OnIssueSkillToEnemies(List<ArmyBaseModel> targets) => AnswerIssue(SkillTrigger.OnIssueSkillToEnemy, targets);

    public void OnIssueSkillToFriends(List<ArmyBaseModel> targets) => AnswerIssue(SkillTrigger.OnIssueSkillToFriend, targets);

    public void OnUsedCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        using var pass = Pass();
        foreach (var skill in pass.Items)
        {
            // The Custom parameter holds the card's PrId here, but the dead unit's OriginMaxHp in
            // OnAnyOtherArmyDead. Whoever reads it has to know which trigger wrote it.
            if (skill.Base.SkillTrigger == SkillTrigger.OnUsedCard && IsTriggeredOnUsedCard(skill.Base, player, card))
                SkillCtrl.TriggerIssueSkill(skill, new() { [(int)CasterExtParamType.Custom] = card.PrId });
        }
    }

    /// <summary>The newborn hears of itself too.</summary>
    public void OnAnyOtherArmyBorn(ArmyBaseModel bornArmy)
    {
        using var pass = Pass();
        foreach (var skill in pass.Items)
        {
            if (IsTriggeredOnBorn(skill.Base, bornArmy))
                IssueFor(bornArmy, skill);
            // Bans are renewed whatever the skill's trigger, but not at this unit's own birth.
            if (bornArmy != _armyModel)
                RenewBans(skill, bornArmy);
        }
    }

    public void OnAnyOtherArmyDead(NetCasterData? casterData, ArmyBaseModel deadArmy, DamageType damageType)
    {
        using var pass = Pass();
        foreach (var skill in pass.Items)
        {
            if (IsTriggeredOnOtherDead(skill.Base, casterData, deadArmy, damageType))
            {
                // Position and health are written down as text now, so the issued skill does not
                // need the dead unit to read them.
                SkillCtrl.TriggerIssueSkill(skill, new()
                {
                    [(int)CasterExtParamType.ForTriggeredDeadOtherArmy] = LogicUtils.Vector3ToString(deadArmy.Position),
                    [(int)CasterExtParamType.Custom] = ValueText.Of(deadArmy.OriginMaxHp),
                });
            }

            // Works once: the skill leaves the list with the first death in the group, so a second
            // death finds nothing to issue. Removing it inside the loop is possible because the
            // loop walks the copy.
            if (skill.Base.SkillTrigger == SkillTrigger.OnPawnGroupMemberDead && IsInSummonGroup(deadArmy))
            {
                SkillCtrl.TriggerIssueSkill(skill);
                _SkillInfos.Remove(skill);
            }

            RenewBans(skill, deadArmy);
        }
    }

    public void OnSelfDead(NetCasterData? casterData, ArmyBaseModel deadArmy)
    {
        // The bar covers only the OnDead skills; the statuses below run either way.
        // TriggerDeadSkill also comes here with a living unit, so nothing in this method may rely
        // on the unit being dead.
        if (!IsBarredFromDeathSkills(casterData))
            IssueAll(SkillTrigger.OnDead);

        using var items = new Scratch<ArmyStatusItem>();
        // Copied first, so that a status which changes LstStatusItems while it runs does not break
        // the loop.
        items.Items.AddRange(deadArmy.StatusManager.LstStatusItems);
        foreach (var item in items.Items)
        {
            if (item.status.eventType == AffectEventType.IssueSkillOnDead)
                deadArmy.StatusManager.ExecuteStatusOnDead(item.status);
        }
    }

    /// <param name="sufferModel">The unit on which a blow was lost.</param>
    /// <param name="getModel">This unit.</param>
    public void OnImmuneDestroyed(ArmyBaseModel sufferModel, ArmyBaseModel getModel) =>
        IssueWhere(sufferModel, static (self, skill, immune) =>
        {
            if (skill.SkillTrigger != SkillTrigger.OnFriendImmuneDestroyed || immune.Faction != self._armyModel.Faction)
                return false;
            // This test has a side effect: the show starts just before the skill is issued, and
            // once per matching skill, so two such skills show it twice.
            self.ShowImmunePassingOn(immune);
            return true;
        });

    // An answer is an issue at the same targets: without a cooldown it would answer itself for ever.
    private void AnswerIssue(SkillTrigger trigger, List<ArmyBaseModel> targets)
    {
        if (_isAnsweringIssue)
            return;
        using var pass = Pass();
        _isAnsweringIssue = true;
        try
        {
            foreach (var skill in pass.Items)
            {
                // Each issue gets its own list, since the router's list is a Scratch that is
                // disposed when the event has been handled.
                if (skill.Base.SkillTrigger == trigger)
                    SkillCtrl.TriggerIssueSkill(skill, originalTargets: [.. targets]);
            }
        }
        finally
        {
            // Reset even if an issue throws; otherwise this unit would answer no further issue.
            _isAnsweringIssue = false;
        }
    }

    private void IssueFor(ArmyBaseModel cause, SkillInfo skill)
    {
        // Set before the issue, which runs at once and so can already find its cause there. It is
        // not reset here afterwards.
        _armyModel.CurSkillTrigger = cause;
        SkillCtrl.TriggerIssueSkill(skill);
    }

    // A ban that hangs on which side has more units of a kind is decided anew whenever a unit comes or goes.
    private void RenewBans(SkillInfo skill, ArmyBaseModel cause)
    {
        for (int i = 0; i < skill.SkillAffects.Count; i++)
        {
            if (skill.SkillAffects[i].eventType == AffectEventType.BanPlayerUseCardBySubType)
                IssueFor(cause, skill);
        }
    }

    private void ShowImmunePassingOn(ArmyBaseModel immune)
    {
        var rail = SkillController.ShowEffect(ImmuneRail, immune.view.BuffFootAnchor.Position, 0.5f, immune.Transform);
        // The unit that lost the blow flashes at once. Another one flashes when the rail has
        // reached its feet, and not at all if no rail effect came back.
        if (immune == _armyModel)
            Flash();
        else
            rail?.Transform.TweenPosition(_armyView.BuffFootAnchor.Position, 0.3f).OnComplete(Flash);

        void Flash()
        {
            // After the tween this runs later, when the handler may already be gone.
            if (this != null)
                SkillController.ShowEffect(ImmuneFlash, _armyView.BuffHeadAnchor.Position, 0.5f, Transform);
        }
    }
}
