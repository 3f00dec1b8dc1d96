/*
 * Listens to the battle's events and keeps the figures that GetDynamic and the other queries hand
 * out. Init empties the counts at a battle's start; while the component is enabled, the Handle
 * methods add kills, damage, healing and played cards to tallies by player, to the record of blows
 * and to the timed series. Tallies are split into viewer and others only when read, whereas single
 * values come in through UpdateAttribute. DeedsOf, Bursts and HitsOn give out the state for
 * someone who joins late, and the Restore methods take it in.
 */
using System.Runtime.InteropServices;
using Arvenhold.Client.Cards;
using static BattleLogic.BattleStatisticsType;

namespace BattleLogic;

/// <summary>Counts what happens in one battle, for the result pages, achievements, the battle's score and some skills.</summary>
public sealed class BattleStatistics : Component
{
    private const float UsualDeathWindow = 3, UsualDamageWindow = 5;

    /// <summary>What is counted for each player, by card or skill.</summary>
    private enum Deed { Kills, Damage, DamageTaken, Healing, CardsPlayed, SkillsUsed, CardsKilled }

    /// <summary>
    /// The length of each player's array in _deeds, where a Deed's number is its position. DeedsOf
    /// and Restore pass the maps in that order, so both ends must agree on it.
    /// </summary>
    private static readonly int Deeds = Enum.GetValues<Deed>().Length;

    /// <summary>Which tally is whose: the viewer's, or that of all others together.</summary>
    private static readonly Dictionary<BattleStatisticsType, (Deed Deed, bool IsViewers)> Tallies = new()
    {
        [NumberOfUnitsKilledByLocalCard] = (Deed.Kills, true), [NumberOfUnitsKilledByOpponentCard] = (Deed.Kills, false),
        [DamageCausedByLocalCard] = (Deed.Damage, true), [DamageCausedByOpponentCard] = (Deed.Damage, false),
        [LocalCardGetDamage] = (Deed.DamageTaken, true), [OpponentCardGetDamage] = (Deed.DamageTaken, false),
        [LocalCardGetRecover] = (Deed.Healing, true), [OpponentCardGetRecover] = (Deed.Healing, false),
        [CardUsedTimes] = (Deed.CardsPlayed, true), [SkillUesdTimes] = (Deed.SkillsUsed, true),
        [ArmyKilledTimesByLocalCard] = (Deed.CardsKilled, true),
    };

    private static BattleStatistics? _inst;

    private readonly Dictionary<BattleStatisticsType, object> _dicStatisticsInfo = [];
    /// <summary>
    /// By player id, then by Deed, then by card or skill id.
    /// </summary>
    private readonly Dictionary<string, Dictionary<int, int>[]> _deeds = [];
    private readonly Dictionary<(int Bid, string Prid, int CardId), BattleCardInfo> _allCards = [];
    private readonly List<EvaluateRangeTimeData> _armyDeadTimeWithCount = [];
    private readonly Dictionary<string, List<EvaluateRangeTimeData>> _playerDamageTimeWithValue = [];
    /// <summary>
    /// Victim, then dealer, then one amount for each blow; the length of that list is the number of
    /// hits.
    /// </summary>
    private readonly Dictionary<BattleCardInfo, Dictionary<BattleCardInfo, List<int>>> _dicDamageFrom = [];

    /// <summary>Of what came before this client joined the battle.</summary>
    private (int Deaths, int Damage) _earlierBursts;

    /// <summary>
    /// The first use can create the component on the battle field's object, so a battle field must
    /// exist by then.
    /// </summary>
    public static BattleStatistics inst =>
        _inst = _inst.OrNull() ?? BattleFieldController.inst!.SceneObject.GetOrAdd<BattleStatistics>();

    public PlayCardMonitor playCardMonitor { get; private set; } = new(null);

    public void Init(string battleId, bool isVideo, bool isLive, bool isReEnter, FinishMatchData matchData)
    {
        Reset();
        // Only a battle played here from its start gets a monitor with the match data; otherwise
        // the present one stays.
        if (!isVideo && !isLive && !isReEnter)
            playCardMonitor = new PlayCardMonitor(matchData);
    }

    public void UpdateAttribute(BattleStatisticsType type, object value)
    {
        Log.Info($"evaluate type = {type} value = {value}");
        // A value given for a type in Tallies is not read, since GetDynamic looks there first.
        _dicStatisticsInfo[type] = value;
    }

    /// <summary>An <c>int</c>, a <c>Dictionary&lt;int, int&gt;</c>, a text, or the map of <see cref="DamageFrom"/>.</summary>
    public T? GetDynamic<T>(BattleStatisticsType type)
    {
        // A tally is summed into a new map at each call, so a caller may change it freely; the
        // DamageFrom map is the live one. A stored 7 asked for as a string comes back as "7". With
        // no value, the method logs an error and returns the default.
        object? value =
            Tallies.TryGetValue(type, out var tally)
            ? Sum(tally.Deed, tally.IsViewers) : _dicStatisticsInfo.GetValueOrDefault(type);
        if (value != null)
            return value is T exact ? exact : (T)Convert.ChangeType(value, typeof(T));
        Log.Error($"属性值获取失败：{type} ， 未初始化； 属性类型：{typeof(T).Name}");
        return default;
    }

    public void OnUsedSkill(string pid, SkillInfo skillInfo) => Count(pid, Deed.SkillsUsed, skillInfo.ID, 1);

    /// <summary>One shared record for each unit of each card, to serve as a key.</summary>
    public BattleCardInfo GetBattleCardInfo(int bid, string prid, int cardId) =>
        CollectionsMarshal.GetValueRefOrAddDefault(_allCards, (bid, prid, cardId), out _) ??= new BattleCardInfo(
            bid, prid, cardId);

    public IEnumerable<BattleCardInfo> DealersOfDamageTo(ArmyBaseModel victim) =>
        _dicDamageFrom.GetValueOrDefault(InfoOf(victim))?.Keys.AsEnumerable() ?? [];

    public int CountHits(ArmyBaseModel dealer, ArmyBaseModel victim) =>
        _dicDamageFrom.GetValueOrDefault(InfoOf(victim))?.GetValueOrDefault(InfoOf(dealer))?.Count ?? 0;

    /// <summary>
    /// The larger of two bursts, not their sum: the one found in this client's own series and the
    /// one taken over by Restore.
    /// </summary>
    public int GetMaxArmyDeadCountRangeTime() => Math.Max(_earlierBursts.Deaths, (int)EvaluateRangeTimeData.LargestBurst(
        _armyDeadTimeWithCount, Window("PVPEvaluateArmyDeadAcountCheckTime", UsualDeathWindow)));

    public int GetMaxPlayerDamagedValue()
    {
        float window = Window("PVPEvaluatePlayerDamagedHpCheckTime", UsualDamageWindow);
        // Each player's series is searched alone, and the largest burst wins. The appended earlier
        // value also keeps Max from throwing when no boss has been hit.
        return (int)_playerDamageTimeWithValue.Values.Select(series => EvaluateRangeTimeData.LargestBurst(series, window))
            .Append(_earlierBursts.Damage).Max();
    }

    /// <summary>All that the player's cards have done so far, for whoever comes back.</summary>
    internal List<Dictionary<int, int>> DeedsOf(BattlePlayerCtrl player) => [.. AllDeedsOf(player.Pid)];

    internal (int Deaths, int Damage) Bursts => (GetMaxArmyDeadCountRangeTime(), GetMaxPlayerDamagedValue());

    /// <summary>By unit, how often it has hurt the victim.</summary>
    internal Dictionary<int, int> HitsOn(ArmyBaseModel victim) => (_dicDamageFrom.GetValueOrDefault(InfoOf(victim)) ?? [])
        .GroupBy(dealer => dealer.Key.Bid, dealer => dealer.Value.Count).ToDictionary(dealer => dealer.Key, hits => hits.Sum());

    internal void Restore(BattlePlayerCtrl player, List<Dictionary<int, int>> deeds, (int Deaths, int Damage) bursts)
    {
        // A list of another length does not fit the Deed positions and is left out, though the
        // bursts are still taken over. The figures replace what was counted here for the player,
        // and are copied, so the given maps stay separate.
        if (deeds.Count == Deeds)
            _deeds[player.Pid] = [.. deeds.Select(figures => new Dictionary<int, int>(figures))];
        _earlierBursts = (Math.Max(_earlierBursts.Deaths, bursts.Deaths), Math.Max(_earlierBursts.Damage, bursts.Damage));
    }

    /// <summary>Of the hits that a unit has taken, whoever joins the battle learns only how many there were.</summary>
    internal void Restore(ArmyBaseModel victim, Dictionary<int, int> hits)
    {
        // Blows noted here earlier for this victim are dropped, so the counts replace them and are
        // not added on top.
        var dealers = _dicDamageFrom[InfoOf(victim)] = [];
        foreach (var (bid, count) in hits)
        {
            // Zeros stand in for the unknown amounts so that CountHits comes out right: 3 hits
            // give [0, 0, 0]. Dealers that are no longer alive are left out.
            if (ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true) is { } dealer)
                dealers[InfoOf(dealer)] = [.. Enumerable.Repeat(0, count)];
        }
    }

    protected override void OnAwake() => Reset();

    protected override void OnEnabled()
    {
        // The events belong to the classes, so each handler added here must be removed in
        // OnDisabled, or it would count twice after the next enabling.
        ArmyBaseController.ArmyDamaged += HandleCardControllerArmyDamaged;
        ArmyBaseController.ArmyDead += HandleCardControllerArmyDead;
        ArmyBaseController.ArmyRecover += HandleCardControllerArmyRecover;
        BattlePlayerCtrl.UsedCard += HandleBattlePlayerCtrlUsedCard;
    }

    protected override void OnDisabled()
    {
        ArmyBaseController.ArmyDamaged -= HandleCardControllerArmyDamaged;
        ArmyBaseController.ArmyDead -= HandleCardControllerArmyDead;
        ArmyBaseController.ArmyRecover -= HandleCardControllerArmyRecover;
        BattlePlayerCtrl.UsedCard -= HandleBattlePlayerCtrlUsedCard;
    }

    /// <summary>
    /// Forgets the instance only when it is this one, so an old component destroyed late does not
    /// wipe out its successor.
    /// </summary>
    protected override void OnDestroyed() => _inst = ReferenceEquals(_inst, this) ? null : _inst;

    /// <summary>0 for a caster without a card, such as a player who gives up.</summary>
    private static int CardIdOf(NetCasterData? caster) =>
        string.IsNullOrEmpty(caster?.prid) ? 0 : BattleCardManager.inst.GetModelByPrId(caster.prid)?.CardId ?? 0;

    private static float Window(string key, float usual) => FieldSwitches.Number(key) ?? usual;

    /// <summary>
    /// Gets the value, or stores and returns a new one. The ref points into the map, so nothing may
    /// be added to the map until it has been written.
    /// </summary>
    private static TValue Entry<TKey, TValue>(Dictionary<TKey, TValue> map, TKey key) where TKey : notnull where TValue : new() =>
        CollectionsMarshal.GetValueRefOrAddDefault(map, key, out _) ??= new TValue();

    private void Reset()
    {
        _dicStatisticsInfo.Clear();
        _allCards.Clear();
        _armyDeadTimeWithCount.Clear();
        _playerDamageTimeWithValue.Clear();
        _dicDamageFrom.Clear();
        // Clear has removed this entry too. GetDynamic hands out the same map that the damage
        // handler fills.
        _dicStatisticsInfo[DamageFrom] = _dicDamageFrom;
        _deeds.Clear();
        _earlierBursts = default;
    }

    private BattleCardInfo InfoOf(ArmyBaseModel unit) => GetBattleCardInfo(unit.Bid, unit.PrId, unit.CardID);

    private Dictionary<int, int>[] AllDeedsOf(string pid) => CollectionsMarshal.GetValueRefOrAddDefault(_deeds, pid, out _) ??=
        [.. Enumerable.Range(0, Deeds).Select(_ => new Dictionary<int, int>())];

    private Dictionary<int, int> Sum(Deed deed, bool isViewers)
    {
        var sum = new Dictionary<int, int>();
        foreach (var (pid, deeds) in _deeds)
        {
            // Reads as (pid == ViewPlayer) != isViewers: the viewer's tally skips everybody else,
            // and the others' tally skips the viewer. ViewPlayer is asked on each read, so a
            // change of view moves the figures as well.
            if (pid == BattlePlayerManager.inst.ViewPlayer != isViewers)
                continue;
            foreach (var (id, amount) in deeds[(int)deed])
                InstertAndUpdateDic(sum, id, amount);
        }

        return sum;
    }

    private void Count(string? pid, Deed deed, int id, int amount) =>
        InstertAndUpdateDic(AllDeedsOf(pid ?? "")[(int)deed], id, amount);

    private static void InstertAndUpdateDic(Dictionary<int, int> dic, int cardId, int newVal) =>
        CollectionsMarshal.GetValueRefOrAddDefault(dic, cardId, out _) += newVal;

    private void HandleCardControllerArmyDamaged(ArmyBaseModel victim, NetCasterData? caster, float damage, DamageType damageType)
    {
        if (victim.SignType == ArmySignType.Boss)
            Entry(_playerDamageTimeWithValue, victim.Pid).Add(new EvaluateRangeTimeData(Clock.SceneTime, damage));

        // Dead units are found too, so a blow that lands after its dealer's death keeps the
        // dealer's Bid. Without a known unit the Bid is 0.
        int dealerBid = caster != null && ArmyManager.inst.GetArmyWithBid(caster.bid, onlyAlive: false) != null ? caster.bid : 0;
        var dealer = GetBattleCardInfo(dealerBid, caster?.prid ?? "", CardIdOf(caster));
        // Each blow is cut to a whole number before it is added: 2.9 and 2.9 make 4.
        int amount = (int)damage;
        Count(victim.Commander?.Pid, Deed.DamageTaken, victim.CardID, amount);
        // Holds without a caster too, as null is not false; such damage is booked under an empty
        // player id. Damage from a caster who is no foe is left out here, but still counts as
        // taken and in _dicDamageFrom.
        if (caster?.IsFoeOf(victim) != false)
            Count(caster?.Commander?.Pid, Deed.Damage, dealer.CardId, amount);
        Entry(Entry(_dicDamageFrom, InfoOf(victim)), dealer).Add(amount);
    }

    private void HandleCardControllerArmyDead(ArmyBaseModel victim, NetCasterData? caster, DamageType damageType)
    {
        // Each death counts for the burst, whoever caused it; the kill tallies below leave out
        // those by a caster who is no foe.
        _armyDeadTimeWithCount.Add(new EvaluateRangeTimeData(Clock.SceneTime, 1));
        if (caster?.IsFoeOf(victim) == false)
            return;
        Count(caster?.Commander?.Pid, Deed.Kills, CardIdOf(caster), 1);
        Count(caster?.Commander?.Pid, Deed.CardsKilled, victim.CardID, 1);
    }

    /// <summary>It counts for the side that has healed, under the card of whom it has healed.</summary>
    private void HandleCardControllerArmyRecover(
        NetCasterData? caster, ArmyBaseModel healed, float amount, AffectType affectType) =>
        Count(caster?.Commander?.Pid, Deed.Healing, healed.CardID, (int)amount);

    // Whom the story sends to help, nobody has played.
    private void HandleBattlePlayerCtrlUsedCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        if (card.MonsterId == 0)
            Count(player.Pid, Deed.CardsPlayed, card.CardId, 1);
    }
}
