using Arvenhold.Client.Cards;

namespace BattleLogic;

// Events that take a unit off the field, or make it another.
public sealed partial class ArmyStatusHandlerForArmy
{
    // "chance,effect"
    private void ReturnToHand(StatusEvent e)
    {
        if (e.Fields[1] != "0" && e.Caster is { } caster)
            SkillController.ShowEffect(EffectFolder + e.Fields[1], caster.view.BuffFootAnchor.Position, 2);
        if (e.IsLucky && BattlePlayerManager.inst.GetCtrlByPid(Unit.Pid) is { } owner)
            ReturnCardTo(owner);
        Unit.ctrl.OnSyncForceDestroyArmy();
    }

    /// <summary>Whose card it was gets it back, whomever the unit has served. Of a summoned unit he gets a new one.</summary>
    private void ReturnCardTo(BattlePlayerCtrl owner)
    {
        var deck = BattleCardManager.inst.DicAllStackCards.GetValueOrDefault(owner.Pid);
        if (deck?.Find(card => card.PrId == Unit.PrId) is { } card)
            owner.Flow.BringHome(card, Unit.Position);
        else
            owner.AddNewCardToHandCardsOrStackCards(AddCardType.HandCard, Unit.CardID, 0);
    }

    private void ChangeSides(StatusEvent e)
    {
        if (Owner?.Model.WolfNoBeBetray == true && Unit.SubTypeList.Contains(CardSubType.Wolf))
            return;
        if (BattlePlayerManager.inst.GetCtrlByPid(e.Status.GetCustomData(StatusExtParamType.ForBetry)) is not { } master)
            return;
        ArmyManager.inst.ChangeArmyFaction(Unit, master.Faction);

        // What it did for its player by living, it does no more.
        foreach (var player in BattlePlayerManager.inst.GetAllBattlePlayerModels().Values)
        {
            player.StatusManager.OnSyncRemoveStatusByCondition(item =>
                item.status.durationType == SkillDurationType.UntilCasterDead && item.status.casterData.bid == Unit.Bid);
        }

        // Nobody may keep a target that was chosen before the change. A frozen one would strike it when he thaws.
        Unit.AttackTargets = null;
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies().ToArray())
        {
            unit.AttackTargets?.Remove(Unit);
            unit.baseAI.OrNull()?.ResetAi();
        }
    }

    /// <summary>
    /// One of the listed cards takes the unit's place: with its life for its owner, or fresh for the caster's player.
    /// </summary>
    private void Transfigure(StatusEvent e)
    {
        if (BattleCardManager.inst.GetSummonModel(e.CasterPid, e.Fields.AnyWhole(), 1) is not ArmyCardModel card)
            return;
        if (BattlePlayerManager.inst.IsAuthRequest())
        {
            if (e.Status.eventType == AffectEventType.TransfigurationToCasterFaction)
                BattleNet.RequestPlayCard(e.CasterPid, card, false, Unit.Position, MarksOfUnit(e.Status.casterData));
            else
                BattleNet.RequestTransfiguration(Unit, card, MarksOfUnit());
        }

        Unit.ctrl.OnSyncForceDestroyArmy();
    }

    /// <summary>What whoever takes the unit's place has from it.</summary>
    /// <param name="newSummoner">Whose summoned unit it is from now on, when it goes over to the other side.</param>
    private Dictionary<SyncPlayExtParamType, string> MarksOfUnit(NetCasterData? newSummoner = null)
    {
        var marks = new Dictionary<SyncPlayExtParamType, string>
        {
            [SyncPlayExtParamType.ForDeploy] = "0",
            [SyncPlayExtParamType.ForTransfiguration] = $"{Unit.MonsterId},{Unit.MonsterType:D}",
        };
        if (Unit.IsSummonUnit)
        {
            marks[SyncPlayExtParamType.ForSummonSign] = newSummoner == null
                ? Unit.SummonSign
                : SkillController.SummonSignOf(newSummoner.pid, newSummoner.prid, newSummoner.bid);
        }
        return marks;
    }

    private void Offer(StatusEvent e, bool isTaken)
    {
        if (!isTaken)
            return;
        BattleCardManager.inst.ShowOblationArmy(e.Status, Unit);
        if (Owner is { } owner)
            PlayCardInfoQueueCtrl.inst.OrNull()?.ShowOblationInfo(owner);
    }
}
