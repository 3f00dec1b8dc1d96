using Arvenhold.Client.Cards;

namespace BattleLogic;

// Every client works out every player's hand, pile and cost for itself. One that has not been there cannot know all that went into
// them, so the authority tells it.
public sealed partial class BattlePlayerCtrl
{
    /// <summary>Figures change with every blow, and are noted no more often than this.</summary>
    private const float SecondsBetweenFigures = 1;

    /// <summary>After a play. By then it has run everywhere, and what others gave meanwhile has come.</summary>
    private const float SecondsToEnergy = 1;

    private int _notedCards, _notedDeeds;
    private (float Cost, float Time) _notedCost = (float.NaN, 0);

    /// <summary>Tells the other clients in which order the player's cards lie here.</summary>
    public void TellOrder() => BattleNet.inst.SendToOtherAndRunLocal(SyncCommand.StackCardsOrder, Pid,
        MessageJson.Write(new Holdings(PrIds(HandCards), PrIds(StackCards), []).Write()));

    /// <summary>
    /// What comes in while a played card is on its way is cut off at the cap where the card is not paid for yet. So the player's own client
    /// tells what is left. The authority need not: the others hear of its plays and gifts in the order in which it has seen them.
    /// </summary>
    private void TellEnergy()
    {
        if (Field.IsFighting && !Players.IsMainPlayer)
            BattleNet.inst.SendToOtherAndRunLocal(
                SyncCommand.StackCardsOrder, Pid, MessageJson.Write(new MessageMap { ["Energy"] = EnergyWithComing }));
    }

    /// <summary>Tells them all that the player holds.</summary>
    public void TellHoldings()
    {
        var held = GetHoldings() with { Living = [.. ArmyFrameBuffer.GetAllAliveArmies().Select(unit => unit.Bid)] };
        BattleNet.inst.SendToOtherAndRunLocal(SyncCommand.StackCardsOrder, Pid, MessageJson.Write(held.Write()));
    }

    /// <summary>Lets the server note what the player holds, if that is not what would have become of the last note by itself.</summary>
    public void NoteHoldings()
    {
        int cards = HashOfHoldings(), deeds = BattleStatistics.inst.DeedCount;
        float gained = Rules.CostRecoverRule == "0" ? CostRecoverPerSecond * (Now - _notedCost.Time) : 0;
        bool hasNews = deeds != _notedDeeds && Now - _notedCost.Time >= SecondsBetweenFigures;
        if (!hasNews && cards == _notedCards && Math.Abs(Math.Min(_notedCost.Cost + gained, CurrentMaxCostNum) - CurrentCostNum) < 0.5f)
            return;
        (_notedCards, _notedDeeds) = (cards, deeds);
        _notedCost = (CurrentCostNum, Now);
        BattleNet.inst.SendToBridge(SyncCommand.StackCardsOrder, SyncType.SendToServer, [Pid, MessageJson.Write(GetHoldings().Write())]);
    }

    /// <summary>Cards and energy that fly home from the field count as if they had arrived.</summary>
    public Holdings GetHoldings() =>
        new(PrIds([.. HandCards.Union(Flow.Returning)]), PrIds([.. StackCards.Except(Flow.Returning)]), [.. Flow.Arriving])
    {
        Timers = new(
            EnergyWithComing, CurrentMaxCostNum,
            Cost_recovery_cycle, DrawCardCD, SecondsSince(_recoverCostTime), SecondsSince(_refreshNextCardTime)),
        Prices = CostOfChange.Where(price => price.Value != 0).ToDictionary(),
        FreeCards = [.. _extraCardsGet], FreeDraws = ExtraCardsCount, Room = MaxHandCardsCount, Sent = [.. _sent],
        Beside = BattleCardManager.inst.GetCardsBeside(Pid),
        Deeds = BattleStatistics.inst.DeedsOf(this), Bursts = BattleStatistics.inst.Bursts, Bombs = BoomCount,
        Grudges = ArmyManager.inst.GetArmiesByPid(Pid, onlyAlive: true).Where(unit => unit.BearsGrudges)
            .ToDictionary(unit => unit.Bid, BattleStatistics.inst.HitsOn),
        Kills = KillInfoQueueCtrl.inst?.KillsOf(Pid) ?? [],
        Pasts = ArmyManager.inst.GetArmiesByPid(Pid, onlyAlive: true).Select(unit => (unit.Bid, unit.Past))
            .Where(unit => unit.Past.Any(count => count != 0)).ToDictionary(),
        Held = ArmySequence.Alive.Where(IsHeld).ToDictionary(
            unit => unit.Bid, unit => LogicUtils.TransformVector3ByTeam(unit.SwallowedAt ?? unit.Position, BattleTeam.One)),
        LastPlay = BattleNet.inst.LastPlay, Time = BattleNet.inst.ServerTime,
    };

    /// <summary>What has become of earlier holdings of the player, when nothing happened but the clock and some plays.</summary>
    internal Holdings Later(Holdings held, long from, long to, IEnumerable<PlayedCard> played) =>
        new HoldingsClock(held, Rules, prId => BattleCardManager.inst.DicAllCards.GetValueOrDefault(prId)?.Cost ?? 0)
            .Run(from, to, played);

    /// <summary>Takes over what the lists of cards do not say.</summary>
    internal void TakeOver(Holdings held)
    {
        if (held.Timers is not { } timers)
            return;

        Flow.Returning.Clear();
        foreach (var card in GetAllCard().FindAll(card =>
            card.IsWaitToHandCards && !held.Arriving.Exists(drawn => drawn.PrId == card.PrId)))
            Flow.Recall(card);
        foreach (var (prId, seconds) in held.Arriving)
        {
            if (StackCards.Find(card => card.PrId == prId) is { IsWaitToHandCards: false } card)
                Flow.Draw(card, seconds);
        }
        if (Field.IsVideo)
            return;

        BattleStatistics.inst.TakeOver(this, held.Deeds, held.Bursts);
        foreach (var (bid, hits) in held.Grudges)
        {
            if (ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true) is { } unit)
                BattleStatistics.inst.TakeOver(unit, hits);
        }
        KillInfoQueueCtrl.inst?.TakeOver(Pid, held.Kills);
        foreach (var (bid, past) in held.Pasts)
            ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true)?.Past = past;
        BoomCount = held.Bombs;
        SetTimers(timers);
        BattleCostCtrl.TakeOver(timers.Cost);
        (ExtraCardsCount, _extraCardsLater) = (held.FreeDraws, 0);
        _extraCardsGet.Clear();
        _extraCardsGet.UnionWith(held.FreeCards);
        BattleCardManager.inst.SetCardsBeside(Pid, held.Beside);
        TakeOverPrices(held);
    }

    /// <summary>Statuses that are given back have changed them once more.</summary>
    internal void TakeOverPrices(Holdings held)
    {
        CostOfChange.Clear();
        foreach (var (prId, change) in held.Prices)
            CostOfChange[prId] = change;
        HandCards.ForEach(card => View?.RefreshCardsData(this, card.PrId));
        View?.RefreshCardsState(this);
    }

    private float EnergyWithComing =>
        Math.Max(CurrentCostNum, Math.Min(CurrentCostNum + BattleCostCtrl.Coming, CurrentMaxCostNum));

    private bool IsHeld(ArmyBaseModel unit) => unit.Pid == Pid && !unit.IsDead && !unit.IsStructure && !unit.IsAbleToMove();

    /// <summary>A unit that has long fallen where the authority is has fallen here too. Nobody is paid for it again.</summary>
    private static void BuryTheFallen(Holdings told)
    {
        foreach (var unit in told.Living.Count > 0 ? ArmyFrameBuffer.GetAllAliveArmies().ToArray() : [])
        {
            if (unit.Bid <= told.LastPlay && !unit.IsDead && !told.Living.Contains(unit.Bid))
                unit.ctrl.OnReEnterFallen();
        }
    }

    private static List<string> PrIds(List<CardBaseModel> cards) => cards.ConvertAll(card => card.PrId);

    /// <summary>A timer that is to run out at once has begun before all time.</summary>
    private static float SecondsSince(float time) => Math.Min(Now - time, 1000);

    private int HashOfHoldings()
    {
        var hash = new HashCode();
        foreach (var card in HandCards)
            hash.Add(card.PrId);
        foreach (var card in StackCards)
        {
            hash.Add(card.PrId);
            hash.Add(card.IsWaitToHandCards);
        }
        foreach (float price in CostOfChange.Values)
            hash.Add(price);
        foreach (var unit in ArmySequence.Alive)
        {
            if (IsHeld(unit))
                hash.Add(unit.Bid);
        }
        hash.Add(ExtraCardsCount);
        hash.Add(Flow.Returning.Count);
        hash.Add(BattleCardManager.inst.CountCardsBeside(Pid));
        return hash.ToHashCode();
    }
}
