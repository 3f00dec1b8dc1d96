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
        if (e.IsLucky)
            Owner?.Flow.ProcessCardFromBattleToHandCard(Unit.CardModel, Unit.Position);
        Unit.ctrl.OnSyncForceDestroyArmy();
    }

    private void ChangeSides(StatusEvent e)
    {
        if (Owner?.Model.WolfNoBeBetray == true && Unit.SubTypeList.Contains(CardSubType.Wolf))
            return;
        if (BattlePlayerManager.inst.GetCtrlByPid(e.Status.GetCustomData(StatusExtParamType.ForBetry)) is not { } master)
            return;
        ArmyManager.inst.ChangeArmyFaction(Unit, master.Faction);

        // Nobody may keep a target that was chosen before the change.
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies().ToArray())
            unit.baseAI.OrNull()?.ResetAi();
    }

    /// <summary>
    /// One of the listed cards takes the unit's place: with its life for its owner, or fresh for the caster's player.
    /// </summary>
    private void Transfigure(StatusEvent e)
    {
        if (BattleCardManager.inst.GetModelByCardId(new ParameterFields(e.Drawn).Whole(0)) is not ArmyCardModel card)
            return;
        (card.Faction, card.signType, card.NeedDeployByPlay) = (Unit.Faction, Unit.SignType, false);
        (card.isSummonUnit, card.SummonSign) = (Unit.IsSummonUnit, Unit.SummonSign);
        (card.MonsterId, card.MonsterType) = (Unit.MonsterId, Unit.MonsterType);
        if (BattlePlayerManager.inst.IsAuthRequest())
        {
            if (e.Status.eventType == AffectEventType.TransfigurationToCasterFaction)
                BattleNet.RequestPlayCard(e.Status.casterData.pid, card, false, Unit.Position);
            else
                BattleNet.RequestTransfiguration(Unit, card);
        }

        Unit.ctrl.OnSyncForceDestroyArmy();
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
