/*
 * Maps status events to the code that carries them out on the handler's unit. Before a status is
 * sent, PreProcessEventStatus has Prepare settle chance and take snapshots, and the handlers read
 * those results when the status arrives. On arrival OnSyncExecuteEvent finds the handler in Events
 * and runs it through StatusEvent.Run. OnSyncRestoreEvent undoes two of the events, and
 * ExecuteEventOnDead serves one that waits for the unit's death. A new event needs an entry in
 * Events or Markers, or its arrival is logged as undefined.
 */
using static BattleLogic.AffectEventType;

namespace BattleLogic;

// A status with an event does something once, when it arrives. That runs on every client; what it requests counts only on
// the authority. Where chance decides more than a request, the authority draws when it sends the status.
public sealed partial class ArmyStatusHandlerForArmy
{
    /// <summary>
    /// The table is static and shared by the handlers of all units, so an entry must reach its unit
    /// through self. Amounts such as e.Number(0) * e.Caster?.Strength become null when there is no
    /// caster, and Strike and Hurt receive that null rather than a zero.
    /// </summary>
    private static readonly Dictionary<AffectEventType, Action<ArmyStatusHandlerForArmy, StatusEvent>> Events = new()
    {
        [ClearAllStatus] = (self, _) => self.Remove(status => status.isDispelled && !IsBeatBackShield(status)),
        [ClearNegtiveAffect] = (self, _) => self.Remove(status => status.isNegative),
        [ClearBleedingAffect] = (self, _) => self.Remove(status => status.damageType == DamageType.Bleeding),
        [ClearFlag] = (self, e) => self.DropFlags(e),
        [ClearStatusAndHealth] = (self, e) => self.StealStatuses(e),

        [ForceDestroy] = (self, _) => self.Unit.ctrl.OnSyncForceDestroyArmy(),
        [ForceDestoryArmy2HandCards] = (self, e) => self.ReturnToHand(e),
        [AfterTimeDestroySelf] = (self, e) => self.DieAfter(e.Number(0)),
        [Transfiguration] = (self, e) => self.Transfigure(e),
        [TransfigurationToCasterFaction] = (self, e) => self.Transfigure(e),
        [Betray] = (self, e) => self.ChangeSides(e),
        [ChaoSAmry] = (self, _) => self.Unit.ctrl.ReInitAI(AiType.ExAIChaos),
        [OblationSelfOnDead] = (self, e) => self.Offer(e, e.IsLucky && !self.Unit.IsSummonUnit),
        [OblationHeroCardOnDead] = (self, e) => self.Offer(e, self.Unit.TypeOfArmy == CardType.Hero),

        [DamageAndGetCardIfKill] = (self, e) => self.StrikeForCard(e),
        [AFewTimesDamage] = (self, e) => e.Strike(self.Unit, (int?)(e.Number(0) * e.Caster?.Strength)),
        [CriticalDamage] = (self, e) => e.Strike(self.Unit, e.Whole(0) * e.Caster?.Strength),
        [SufferDamageBySoulFlagCount] = (self, e) =>
            e.Strike(self.Unit, self.Unit.Flag > 0 ? e.Number(0) * self.Unit.Flag : null),
        [DemageByAttackedTimes] = (self, e) =>
            e.Hurt(self.Unit, (int?)(e.Number(0) * (e.Caster?.skillHandler?.BeAttackedTotalCount + 1))),
        [ExplodeSelf] = (self, e) => e.Hurt(self.Unit, e.Caster?.Hp),
        [CauseSkillCardCostDamage] = (self, e) => e.Hurt(self.Unit, BattleCardManager.inst.GetModelByPrId(e.Custom)?.Cost),
        [HateRacesAddDemage] = (self, e) => self.HurtHatedRace(e),
        [TargetAOEAndTimesDamage] = (self, e) => self.HurtWithNeighbours(e),
        [AttackByRatioOrTimes] = (self, e) => self.KillOrMaim(e),
        [KillWithAtk] = (self, e) => self.KillIfWeak(e),
        [KillAndRecoverBoss] = (self, e) => self.Sacrifice(e),
        [DamageArmyAndRecoverBoss] = (self, e) => self.DrainForBoss(e),
        [UseHandCardsToClearBattle] = (self, e) => self.ClearTheField(e),
        [ShenPan] = (self, e) => self.Judge(e),

        [RecoverByFlag] = (self, e) => e.Heal(self.Unit, e.Number(0) * self.Unit.Flag),
        [AddHpByCasterExtParamCustomer] = (self, e) =>
            e.Heal(self.Unit, MathF.Ceiling(e.Number(0) * new ParameterFields(e.Custom).Number(0) / 100)),
        [AddHpByEnemyCount] = (self, e) => self.GrowByEnemies(e, AttributeType.Hp, DamageType.BuffChangeHpAndPromoteMaxHpIfNeed),
        [AddAtkByEnemyCount] = (self, e) => self.GrowByEnemies(e, AttributeType.Strength, DamageType.None),
        [AddMyAtkAndHp2Caster] = (_, e) => FeedCaster(e),
        [GetArmyCostAndReduceAtkAndHp] = (self, e) => self.Tax(e),
        [SetRidiculeRange] = (self, e) => e.Set(self.Unit, AttributeType.RidiculeRange, e.Number(0)),
        [ChangeSkillAffectShow] = (self, e) => self.Unit.view.RefreshSkillAttack(e.Number(0)),

        [AddASkill] = (self, e) => self.TakeSkill(e),
        [IssueDeadSkill] = (self, e) => self.Unit.skillHandler?.TriggerDeadSkill(e.Status.casterData),
        [LetArmyIssueSkill] = (self, e) => SkillController.IssueById(self.Unit, e.Whole(0), ignoreStatics: true),
        [LetCasterIssueSkill] = (_, e) => SkillController.IssueById(e.LivingCaster, e.Whole(0), ignoreStatics: true),
        [LetCasterRandomIssueSkill] = (_, e) =>
            SkillController.IssueById(e.LivingCaster, e.Fields.AnyWhole(), ignoreStatics: true),
        [LetArmyIssueSkillTimes] = (self, e) =>
            SkillController.IssueRepeatedly(self.Unit, e.Whole(0), (int)(self.Owner?.CurrentMaxCostNum ?? 0), e.Number(1)),
        [LetArmyIssueSkillByConfigs] = (self, e) =>
            SkillController.IssueRepeatedly(self.Unit, e.Whole(0), e.Whole(1), e.Number(2)),
        [AfterDeadIssueSkillByKill] = (self, e) => self.IssueAfterKills(e),
        [WanXiangSkill] = (self, e) => self.IssueAnyOf(e),
        [GetFlagByStatus] = (self, e) => self.IssueForFlag(e),

        [ChangeCostCDToZero] = (self, _) => self.RequiredOwner?.SetCostRecoverTimeOK(),
        [GetSomeNextCardAtNextGet] = (self, e) => e.GrantExtraCards(self.RequiredOwner),
        [RandomGetEnemyStackCard] = (self, e) => self.StealFromPile(e),
        [ExchangeBothCost] = (_, e) => SwapCost(e),
        [ForceBothPlayersGetSomeCards] = (_, e) => DealToBothSides(e),
        [ExchangeCrystalSkill] = (_, _) => SwapRaceSkills(),
        [OblationOpponentCard] = (self, e) => e.OfferCardOf(self.Owner),
    };

    /// <summary>These do nothing when they arrive: the AI, the grid, the price or the unit's death looks for them.</summary>
    private static readonly AffectEventType[] Markers =
        [PriorHelpCardIds, AttackCrystalOrBoss, IssueSkillOnDead, SubCostByArmyCount, DeployAtAnyWhere, Migration,
        GrowthAdaptation];

    /// <summary>
    /// Null when the unit has no commander, so callers must allow for that.
    /// </summary>
    private BattlePlayerCtrl? Owner => Unit.Commander;

    /// <summary>
    /// Differs from Owner only in logging the absence. It still returns null then, so callers need
    /// the same null check.
    /// </summary>
    private BattlePlayerCtrl? RequiredOwner
    {
        get
        {
            if (Owner == null)
                Log.Error("ERROR! 没有找到此角色：" + Unit.Pid);
            return Owner;
        }
    }

    public override void OnSyncExecuteEvent(ArmyStatus status)
    {
        if (Events.TryGetValue(status.eventType, out var run))
            StatusEvent.Run(this, status, run);
        else if (!Markers.Contains(status.eventType))
            Log.Error("未定义此类型：" + status.eventType);
    }

    /// <summary>
    /// Events without a branch here keep their effect when the status ends. AddASkill takes away
    /// the skill whose id is in field 0.
    /// </summary>
    public override void OnSyncRestoreEvent(ArmyStatusItem item)
    {
        if (item.status.eventType == AddASkill)
            StatusEvent.Run(this, item.status, (self, e) => self.Unit.skillHandler?.RemoveSkill(e.Whole(0)));
        else if (item.status.eventType == ChaoSAmry)
        {
            Unit.AttackTargets = null; // He may be frozen in a blow against a friend.
            // The targets are cleared first, so that the resumed AI does not start with one chosen
            // in chaos.
            Unit.ctrl.ResumeAI();
        }
    }

    /// <summary>
    /// IssueSkillOnDead is one of the Markers, so its arrival did nothing and its skill is issued
    /// only here. The caster's player id goes along as the Custom parameter.
    /// </summary>
    public override void ExecuteEventOnDead(ArmyStatus status)
    {
        if (status.eventType != IssueSkillOnDead)
            return;
        StatusEvent.Run(this, status, (self, e) =>
            SkillController.IssueById(self.Unit, e.Whole(0), ignoreStatics: true,
                new() { [(int)CasterExtParamType.Custom] = e.CasterPid }));
    }

    /// <summary>
    /// Three events turn into plain damage here and are never sent; others take along what all clients must agree on.
    /// </summary>
    protected override void PreProcessEventStatus(ArmyStatus status) =>
        StatusEvent.Run(this, status, (self, e) => self.Prepare(e));

    /// <summary>
    /// Exempts the shield from ClearAllStatus even when it is marked as dispellable. The other
    /// clearing events do not ask this.
    /// </summary>
    private static bool IsBeatBackShield(ArmyStatus status) => status.attriType == AttributeType.BeatBackShield;

    /// <summary>
    /// Whatever is stored here must match what the event's handler reads, in both field order and
    /// format. Events without a case go out unchanged.
    /// </summary>
    private void Prepare(StatusEvent e)
    {
        var status = e.Status;
        // This is set whether or not a case below applies, so a DamageIfFreeze on a unit that is
        // not frozen is dropped without being sent. The three have no entry in Events or Markers
        // and would be logged as undefined on arrival. The |= keeps a flag that was already set.
        status.dontRequest |= status.eventType is DamageIfFreeze or DamageIfFly or DamageSputter;
        switch (status.eventType)
        {
            case DamageIfFreeze when _statusManager.IsInAffectMove(AffectMoveType.AffectMoveFreeze):
                e.Hurt(Unit, e.Whole(0));
                break;
            // No damage at all would be shown as a miss.
            case DamageIfFly when e.Whole(Unit.armyServices == ArmyServices.Airman ? 1 : 0) is not 0 and var damage:
                // Field 1 counts for an airman and field 0 for others: with 0 and 50, a flier is
                // hurt for 50 and a ground unit is passed over.
                e.Hurt(Unit, damage);
                break;
            case DamageSputter:
                // Field 0 hurts the unit itself, field 1 its neighbours within the range in field
                // 2.
                Splash(e, damage: e.Whole(0), splash: e.Whole(1), range: e.Number(2));
                break;
            case Betray:
                // ChangeSides looks up the new master by this id and does nothing if no player has
                // it.
                status.SetCustomData(StatusExtParamType.ForBetry, e.CasterPid);
                break;
            case AddMyAtkAndHp2Caster:
                // Strength comes first and life second, since FeedCaster splits at '#' and reads
                // field 0 as strength and field 1 as life.
                status.SetCustomData(StatusExtParamType.ForAddMyAtkAndHp2Caster, $"{ValueText.Of(Unit.Strength)}#{Unit.Hp}");
                break;
            case ForceDestoryArmy2HandCards or OblationSelfOnDead:
                // Field 0 is the chance. ReturnToHand gives the card back only on luck but
                // destroys the unit either way; Offer also requires that the unit was not
                // summoned.
                e.IsLucky = StatusEvent.Roll(e.Whole(0));
                break;
            case AttackByRatioOrTimes:
                // The deadly roll on field 1 comes first; failing that, a number of blows is drawn
                // from field 0. For KillOrMaim, a drawn 2 with a caster's strength of 30 takes a
                // unit from 100 life to 40, and a drawn 0 does nothing.
                e.Drawn = StatusEvent.Roll(e.Whole(1)) ? Deadly : ValueText.Of(Chance.Range(0, e.Whole(0)));
                break;
            case ClearStatusAndHealth:
                // Field 0 is the "one in how many": 4 gives a threshold of 0.25, and 1 gives 1.
                e.IsLucky = Chance.Value <= 1 / e.Number(0);
                break;
            case UseHandCardsToClearBattle:
                // The hand is listed at sending, so that ClearTheField discards the same cards
                // everywhere. It draws for itself only when this list is empty.
                e.DrawHandOf(Owner);
                break;
            case GetSomeNextCardAtNextGet:
                // Takes the first card of the pile that is not already waiting to go to the hand.
                // Without an owner or such a card, the result is empty text.
                e.Drawn = Owner?.StackCards.Find(card => !card.IsWaitToHandCards)?.PrId ?? "";
                break;
            case ExchangeBothCost when BothByTeam(e) is var (one, two):
                // With 3 for team One and 7 for team Two this is 4, and SwapCost adds it to One
                // and takes it from Two, leaving 7 and 3. If either player is missing, nothing is
                // drawn, and SwapCost does nothing either.
                e.Drawn = ValueText.Of(two.CurrentCostNum - one.CurrentCostNum);
                break;
            case RandomGetEnemyStackCard:
                // The victim must be chosen as in StealFromPile, which looks for the drawn card in
                // the pile of the same OtherMainPlayer.
                e.DrawFrom(OtherMainPlayer?.StackCards.FindAll(card => !card.IsWaitToHandCards));
                break;
        }
    }

    /// <summary>
    /// Lets the clearing events test the status alone, while the manager's condition is given the
    /// whole item.
    /// </summary>
    private void Remove(Predicate<ArmyStatus> selects) =>
        _statusManager.OnSyncRemoveStatusByCondition(item => selects(item.status));
}
