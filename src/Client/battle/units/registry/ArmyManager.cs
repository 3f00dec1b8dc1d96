namespace BattleLogic;

/// <summary>
/// The register of the battle's units. "Alive" and "dead" are its two tables, not <see cref="ArmyBaseModel.IsDead"/>: a
/// fallen unit that will rise again stays among the living.
/// </summary>
public sealed class ArmyManager
{
    private static ArmyManager? _manager;

    internal readonly ArmyTable _dicAllAliveArmies = [];
    internal readonly ArmyTable _dicAllDeadArmies = [];
    private readonly Dictionary<int, ArmyBaseModel> _dicBidArmies = [];

    /// <summary>The sides of those that have changed theirs: what they leave behind outlasts them.</summary>
    private readonly Dictionary<int, CardFaction> _turncoats = [];

    static ArmyManager() => World.Ended += () => _manager = null;

    private ArmyManager() { }

    public static ArmyManager inst => _manager ??= new ArmyManager();

    public BaseCameraController? CameraCtrl { get; set; }

    public void StartBattle()
    {
        ArmyFrameBuffer.MarkDirty();
        BattleRandom.Initialize();
        BattleRandom.ClearRandomCount();
    }

    public void StopBattle(BattleResult result)
    {
        ArmyFrameBuffer.MarkDirty();
        foreach (var army in ArmyHelper.ToList(ArmyHelper.GetAliveArmies()))
            army.ctrl.OnStopBattle(result);
    }

    /// <summary>Destroys every unit. The next <see cref="inst"/> is a new register.</summary>
    public void Clear()
    {
        List<ArmyBaseModel> armies = [];
        _dicAllAliveArmies.CopyTo(armies);
        _dicAllDeadArmies.CopyTo(armies);
        foreach (var army in armies)
            army.OrNull()?.ctrl.DestroyThis();

        _dicBidArmies.Clear();
        _manager = null;
        ArmyFrameBuffer.ClearBuffers();
        World.Single<ArmySpots>().Clear();
    }

    public void ProcessCreateArmy(ArmyBaseModel army)
    {
        if (_dicBidArmies.TryAdd(army.Bid, army))
            AddArmyToDic(_dicAllAliveArmies, army);
        else
            Log.Error("ERROR！严重错误，_dicBidArmies中已经有此BID：" + army.Bid);
    }

    public void AddArmyToDic(ArmyTable table, ArmyBaseModel army)
    {
        ArmyFrameBuffer.MarkDirty();
        table.TryAdd((army.Faction, army.TypeOfArmy), []);
        FindArmiesByFactionAndType(table, army.Faction, army.TypeOfArmy).Add(army);
    }

    /// <summary>The table's own list, or an empty one for a kind that has never been filed.</summary>
    public List<ArmyBaseModel> FindArmiesByFactionAndType(ArmyTable table, CardFaction faction, CardType type) =>
        table.GetValueOrDefault((faction, type)) ?? [];

    /// <summary>Whether the unit was filed as dead. It can be found by its id until it is deleted.</summary>
    public bool ProcessArmyDead(ArmyBaseModel army)
    {
        if (ArmyHelper.IsAbleToPassiveRevive(army))
        {
            Log.Info("还能通过被动复活： " + army.SceneObject.Name);
            return false;
        }

        if (!TakeFromAlive(army))
            return false;
        AddArmyToDic(_dicAllDeadArmies, army);
        return true;
    }

    /// <summary>Brings back a unit that was filed as dead.</summary>
    public void ProcessArmyRevive(ArmyBaseModel army)
    {
        if (TakeFrom(_dicAllDeadArmies, army))
            AddArmyToDic(_dicAllAliveArmies, army);
    }

    public void ChangeArmyFaction(ArmyBaseModel army, CardFaction newFaction)
    {
        if (!TakeFromAlive(army))
            return;
        army.ChangeFaction(newFaction);
        _turncoats[army.Bid] = newFaction;
        AddArmyToDic(_dicAllAliveArmies, army);
        army.baseAI?.OnChangedSides();
        army.ctrl.RaiseOnChangedSides();
    }

    /// <param name="army">The unit to destroy.</param>
    /// <param name="needProcessArmyManager">False for one that was never admitted, such as a preview.</param>
    public void DeleteArmy(ArmyBaseModel army, bool needProcessArmyManager)
    {
        if (needProcessArmyManager)
        {
            if (!_dicBidArmies.Remove(army.Bid))
                Log.Error("ERROR，没有移除任何对象，请检查代码！bid:" + army.Bid);
            bool wasAlive = TakeFrom(_dicAllAliveArmies, army), wasDead = TakeFrom(_dicAllDeadArmies, army);
            if (wasAlive == wasDead)
                Log.Error($"ERROR，部队管理处理失败！removeFromAliveList:{wasAlive}, removeFromDeadList:{wasDead}");
        }

        if (army.ctrl != null)
            army.ctrl.DestroyThis();
        else
            Log.Error("Error:Not a card when want to destroy it.");
    }

    /// <summary>Keeps the figures moving while the battle stands still for a lesson or a story.</summary>
    public void IgnoreTimeScale(bool isIgnore)
    {
        foreach (var army in ArmyHelper.GetAliveArmies())
            army.AnimationCtrl.IgnoreTimeScale(isIgnore);
    }

    public ArmySequence GetArmies(ArmySequence table, int factionMask, int typeMask, ArmyFilterDelegate?[]? filters) =>
        table.OfFactions(factionMask).OfTypes(typeMask).Without(filters);

    public ArmySequence GetAliveArmies(int factionMask, int typeMask, params ArmyFilterDelegate?[]? filters) =>
        GetArmies(ArmySequence.Alive, factionMask, typeMask, filters);

    public ArmySequence GetAliveArmies(CardFaction faction, CardType type, params ArmyFilterDelegate?[]? filters) =>
        GetAliveArmies(ArmyHelper.GetCardFactionMask(faction), ArmyHelper.GetCardTypeMask(type), filters);

    public ArmySequence GetDeadArmies(int factionMask, int typeMask, params ArmyFilterDelegate?[]? filters) =>
        GetArmies(ArmySequence.Dead, factionMask, typeMask, filters);

    public ArmySequence GetDeadArmies(CardFaction faction, CardType type, params ArmyFilterDelegate?[]? filters) =>
        GetDeadArmies(ArmyHelper.GetCardFactionMask(faction), ArmyHelper.GetCardTypeMask(type), filters);

    public ArmyBaseModel? GetArmyWithBid(int bid, bool onlyAlive) =>
        _dicBidArmies.TryGetValue(bid, out var army) && Counts(army, onlyAlive) ? army : null;

    /// <summary>
    /// The side that a unit is on, or was on when it left. Null for none, and for one that left the side it came with.
    /// </summary>
    public CardFaction? SideOf(int bid) =>
        _dicBidArmies.TryGetValue(bid, out var army) ? army.Faction : _turncoats.TryGetValue(bid, out var side) ? side : null;

    public List<ArmyBaseModel> GetArmiesByPid(string pid, bool onlyAlive) =>
        [.. _dicBidArmies.Values.Where(army => army.Pid == pid && Counts(army, onlyAlive))];

    /// <summary>The first living unit of that card; with <paramref name="all"/>, of any faction.</summary>
    public ArmyBaseModel? GetFirstArmyByCardId(int cardId, CardFaction faction, bool all)
    {
        foreach (var army in _dicBidArmies.Values)
        {
            if (army.CardID == cardId && (all || army.Faction == faction) && Counts(army, onlyAlive: true))
                return army;
        }

        return null;
    }

    public List<ArmyBaseModel> GetArmiesByCardId(int cardId, CardFaction faction) =>
        [.. _dicBidArmies.Values.Where(
            army => army.CardID == cardId && army.Faction == faction && Counts(army, onlyAlive: true))];

    /// <summary>The other units of the factions in the mask. An undefined trait, and a card id of "" or "-1", fit all.</summary>
    public List<ArmyBaseModel> GetArmiesByRaceServiceAndFaction(
        ArmyBaseModel armyModel, string? cardId, int faction, CardRace race, ArmyServices service, CardSubType subType) =>
        ArmyHelper.ToList(GetAliveArmies(
            faction,
            ArmyHelper.kMaskAll,
            cardId is null or "" or "-1" ? null : ArmyFilter.SelectCardId(int.Parse(cardId)),
            race == CardRace.Undefined ? null : ArmyFilter.SelectRace(race),
            service == ArmyServices.Undefined ? null : ArmyFilter.SelectServices(service),
            subType == CardSubType.Undefined ? null : ArmyFilter.SelectCardsBySubType([(int)subType]),
            ArmyFilter.FilterSelf(armyModel)));

    private static bool Counts(ArmyBaseModel army, bool onlyAlive) => !army.IsDestroyed && !(onlyAlive && army.IsDead);

    private bool TakeFrom(ArmyTable table, ArmyBaseModel army)
    {
        ArmyFrameBuffer.MarkDirty();
        return FindArmiesByFactionAndType(table, army.Faction, army.TypeOfArmy).Remove(army);
    }

    private bool TakeFromAlive(ArmyBaseModel army)
    {
        if (TakeFrom(_dicAllAliveArmies, army))
            return true;
        Log.Error($"ERROR！没有在_dicAllAliveArmies中找到此Bid:{army.Bid}, gameObjectName:{army.SceneObject.Name}, "
            + $"faction:{army.Faction}, typeOfArmy:{army.TypeOfArmy}");
        return false;
    }
}
