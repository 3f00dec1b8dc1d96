using Arvenhold.Client.Cards;

namespace BattleLogic;

// Every client works out every player's hand, pile and cost for itself. One that has been away cannot know all that went into
// them, so the authority tells it.
public sealed partial class BattlePlayerCtrl
{
    /// <summary>Tells the other clients in which order the player's cards lie here.</summary>
    public void TellOrder() => Tell(Order());

    /// <summary>Tells them also of the cards on their way, of the cost and of the timers.</summary>
    public void TellHoldings()
    {
        var order = Order();
        order["Arriving"] = PrIds(StackCards.FindAll(card => card.IsWaitToHandCards));
        order["Cost"] = CurrentCostNum;
        order["MaxCost"] = CurrentMaxCostNum;
        order["Timers"] = new List<object?> { Cost_recovery_cycle, DrawCardCD, SecondsSince(_recoverCostTime), SecondsSince(_refreshNextCardTime) };
        order["Time"] = BattleNet.inst.ServerTime;
        Tell(order);
    }

    private static List<object?> PrIds(List<CardBaseModel> cards) => cards.ConvertAll<object?>(card => card.PrId);

    /// <summary>A timer that is to run out at once has begun before all time.</summary>
    private static float SecondsSince(float time) => Math.Min(Now - time, 1000);

    private MessageMap Order() => new() { ["StackOrder"] = PrIds(StackCards), ["HandCards"] = PrIds(HandCards) };

    private void Tell(MessageMap order) =>
        BattleNet.inst.SendToOtherAndRunLocal(SyncCommand.StackCardsOrder, Pid, MessageJson.Write(order));

    private void TakeOverFlow(RecordReader order)
    {
        var arriving = order.List("Arriving").ConvertAll(ValueText.Of);
        foreach (var card in StackCards.FindAll(card => !card.IsWaitToHandCards && arriving.Contains(card.PrId)))
            Flow.Draw(card);
        if (Field.IsVideo)
            return;

        float underWay = (BattleNet.inst.ServerTime - order.Long("Time")) / 1000f;
        var timers = order.List("Timers").ConvertAll(value => RecordReader.ParseFloat(ValueText.Of(value), "Timers"));
        (Cost_recovery_cycle, DrawCardCD) = (timers[0], timers[1]);
        (_recoverCostTime, _refreshNextCardTime) = (Now - timers[2] - underWay, Now - timers[3] - underWay);
        CurrentMaxCostNum = order.Float("MaxCost");
        BattleCostCtrl.SetCost(order.Float("Cost"));
    }
}
