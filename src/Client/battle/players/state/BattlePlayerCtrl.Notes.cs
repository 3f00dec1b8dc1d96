using Arvenhold.Client.Cards;

namespace BattleLogic;

// Every client works out every player's hand, pile and cost for itself. One that has not been there restores them from what the
// leading client has noted.
public sealed partial class BattlePlayerCtrl
{
    /// <summary>Cards and energy that fly home from the field count as if they had arrived.</summary>
    internal PlayerNote Note() => new()
    {
        hand = PrIds(HandCards.Union(Flow.Returning)), pile = PrIds(StackCards.Except(Flow.Returning)),
        arriving = [.. Flow.Arriving.Select(card => card.PrId)],
        arrivingSeconds = [.. Flow.Arriving.Select(card => card.Seconds)], sent = [.. _sent.Keys],
        energy = EnergyWithComing, maxEnergy = CurrentMaxCostNum, costCycle = Cost_recovery_cycle, drawCycle = DrawCardCD,
        secondsSinceRefill = SecondsSince(_recoverCostTime), secondsSinceDraw = SecondsSince(_refreshNextCardTime),
        prices = CostOfChange.Where(price => price.Value != 0).ToDictionary(),
        freeCards = [.. _extraCardsGet], freeDraws = ExtraCardsCount, freeDrawsFollow = _extraCardsFollow,
        beside = BattleCardManager.inst.GetCardsBeside(Pid), bombs = BoomCount, raceSkill = Model.RaceSkillId,
        statuses = Model.StatusManager.Note(),
        deeds = BattleStatistics.inst.DeedsOf(this), kills = KillInfoQueueCtrl.inst?.KillsOf(Pid),
        mostDeaths = BattleStatistics.inst.Bursts.Deaths, mostDamage = BattleStatistics.inst.Bursts.Damage,
    };

    /// <summary>What the server needs of that, to judge the plays of a client that does not lead.</summary>
    internal MessageMap Means() => new()
    {
        ["energy"] = EnergyWithComing,
        ["cards"] = new MessageMap(HeldSoon().DistinctBy(card => card.PrId).Select(card =>
            KeyValuePair.Create(
                card.PrId, (object?)new MessageMap { ["cost"] = GetCardRealCost(card), ["front"] = FrontOf(card) }))),
        ["raceSkill"] = Model.RaceSkillId,
        ["raceSkillSeconds"] = Math.Max(0, Model.GetRaceSkillInfos()?.CooldownTimer ?? 0),
    };

    /// <summary>Restores what the lists of hand and pile do not say.</summary>
    internal void Restore(PlayerNote note, float secondsAgo)
    {
        Flow.Returning.Clear();
        GetAllCard().FindAll(card => card.IsWaitToHandCards).ForEach(Flow.Recall);
        foreach (var (prId, seconds) in (note.arriving ?? []).Zip(note.arrivingSeconds ?? []))
        {
            if (StackCards.Find(card => card.PrId == prId) is { } card)
                Flow.Draw(card, seconds + secondsAgo);
        }

        _sent.Clear();
        note.sent?.ForEach(prId => _sent[prId] = default);
        Cost_recovery_cycle = note.costCycle;
        DrawCardCD = note.drawCycle;
        CurrentMaxCostNum = note.maxEnergy;
        _recoverCostTime = Now - note.secondsSinceRefill - secondsAgo;
        _refreshNextCardTime = Now - note.secondsSinceDraw - secondsAgo;
        _tickedAt = Now - secondsAgo;
        BattleCostCtrl.Restore(note.energy);
        if (Rules.CostRecoverRule == "0")
            BattleCostCtrl.AddCost(CostRecoverPerSecond * secondsAgo);
        _gainedAt = BattleClock.inst.Now;
        ExtraCardsCount = note.freeDraws;
        _extraCardsFollow = note.freeDrawsFollow;
        _extraCardsGet.Clear();
        _extraCardsGet.UnionWith(note.freeCards ?? []);
        CostOfChange.Clear();
        foreach (var (prId, change) in note.prices ?? [])
            CostOfChange[prId] = change;

        BoomCount = note.bombs;
        BattleCardManager.inst.SetCardsBeside(Pid, note.beside ?? []);
        BattleStatistics.inst.Restore(this, note.deeds ?? [], (note.mostDeaths, note.mostDamage));
        KillInfoQueueCtrl.inst?.Restore(Pid, note.kills ?? []);
        HandCards.ForEach(card => View?.RefreshCardsData(this, card.PrId));
        View?.RefreshCardsState(this);
    }

    /// <summary>
    /// The hand as it may be before the next note. For one of those that have burnt here last, its player may have made room just
    /// in time.
    /// </summary>
    private IEnumerable<CardBaseModel> HeldSoon() => HeldOrComing
        .Concat(StackCards.Where(card => !card.IsWaitToHandCards).Take(1))
        .Concat(WasteCards.TakeLast(Flow.BurntTogether));

    /// <summary>How near to the enemy the card may be played, as its player sees the field.</summary>
    private float FrontOf(CardBaseModel card)
    {
        if (card.Type == CardType.Skill)
            return BattleFieldModel.kFieldMinZ;
        var grid = Field.GridManager;
        float front = BattleFieldModel.kFieldMaxZ;
        foreach (int cell in grid.GetOpertingGrids(this, LogicUtils.GetSkills(card, needClone: false)))
            front = Math.Min(front, LogicUtils.TransformVector3ByTeam(grid.Cells[cell].Position, Team).Z);
        return front;
    }

    private static List<string> PrIds(IEnumerable<CardBaseModel> cards) => [.. cards.Select(card => card.PrId)];

    /// <summary>A timer that is to run out at once has begun before all time.</summary>
    private static float SecondsSince(float time) => Math.Min(Now - time, 1000);

    private float EnergyWithComing =>
        Math.Max(CurrentCostNum, Math.Min(CurrentCostNum + BattleCostCtrl.Coming, CurrentMaxCostNum));
}
