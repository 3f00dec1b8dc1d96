using System.Runtime.InteropServices;
using Arvenhold.Client.Cards;
using static BattleLogic.BattleStatisticsType;

namespace BattleLogic;

/// <summary>Counts what happens in one battle, for the result pages, achievements, the battle's score and some skills.</summary>
public sealed class BattleStatistics : Component
{
    private const float UsualDeathWindow = 3, UsualDamageWindow = 5;

    private static readonly BattleStatisticsType[] Tallies =
    [
        NumberOfUnitsKilledByLocalCard, NumberOfUnitsKilledByOpponentCard, DamageCausedByLocalCard, DamageCausedByOpponentCard,
        CardUsedTimes, SkillUesdTimes, ArmyKilledTimesByLocalCard, LocalCardGetDamage, OpponentCardGetDamage, LocalCardGetRecover,
        OpponentCardGetRecover,
    ];

    /// <summary>The figures of the result's table, for the viewer and for the others.</summary>
    private static readonly BattleStatisticsType[]
        OwnDeeds = [NumberOfUnitsKilledByLocalCard, DamageCausedByLocalCard, LocalCardGetDamage, LocalCardGetRecover],
        OthersDeeds = [NumberOfUnitsKilledByOpponentCard, DamageCausedByOpponentCard, OpponentCardGetDamage, OpponentCardGetRecover];

    private static BattleStatistics? _inst;

    private readonly Dictionary<BattleStatisticsType, object> _dicStatisticsInfo = [];
    private readonly Dictionary<(int Bid, string Prid, int CardId), BattleCardInfo> _allCards = [];
    private readonly List<EvaluateRangeTimeData> _armyDeadTimeWithCount = [];
    private readonly Dictionary<string, List<EvaluateRangeTimeData>> _playerDamageTimeWithValue = [];
    private readonly Dictionary<BattleCardInfo, Dictionary<BattleCardInfo, List<int>>> _dicDamageFrom = [];

    public static BattleStatistics inst =>
        _inst = _inst.OrNull() ?? BattleFieldController.inst!.SceneObject.GetOrAdd<BattleStatistics>();

    public PlayCardMonitor playCardMonitor { get; private set; } = new(null);

    public void Init(string battleId, bool isVideo, bool isLive, bool isReEnter, FinishMatchData matchData)
    {
        Reset();
        if (!isVideo && !isLive && !isReEnter)
            playCardMonitor = new PlayCardMonitor(matchData);
    }

    public void UpdateAttribute(BattleStatisticsType type, object value)
    {
        Log.Info($"evaluate type = {type} value = {value}");
        _dicStatisticsInfo[type] = value;
    }

    /// <summary>An <c>int</c>, a <c>Dictionary&lt;int, int&gt;</c>, a text, or the map of <see cref="DamageFrom"/>.</summary>
    public T? GetDynamic<T>(BattleStatisticsType type)
    {
        if (_dicStatisticsInfo.TryGetValue(type, out object? value))
            return value is T exact ? exact : (T)Convert.ChangeType(value, typeof(T));
        Log.Error($"属性值获取失败：{type} ， 未初始化； 属性类型：{typeof(T).Name}");
        return default;
    }

    public void OnUsedSkill(BattlePlayerCtrl? player, SkillInfo skillInfo)
    {
        if (IsLocal(player))
            InstertAndUpdateDic(SkillUesdTimes, skillInfo.ID, 1);
    }

    /// <summary>One shared record for each unit of each card, to serve as a key.</summary>
    public BattleCardInfo GetBattleCardInfo(int bid, string prid, int cardId) =>
        CollectionsMarshal.GetValueRefOrAddDefault(_allCards, (bid, prid, cardId), out _) ??= new BattleCardInfo(bid, prid, cardId);

    public IEnumerable<BattleCardInfo> DealersOfDamageTo(ArmyBaseModel victim) =>
        _dicDamageFrom.GetValueOrDefault(GetBattleCardInfo(victim.Bid, victim.PrId, victim.CardID))?.Keys.AsEnumerable() ?? [];

    public int CountHits(ArmyBaseModel dealer, ArmyBaseModel victim) =>
        _dicDamageFrom.GetValueOrDefault(GetBattleCardInfo(victim.Bid, victim.PrId, victim.CardID))?
            .GetValueOrDefault(GetBattleCardInfo(dealer.Bid, dealer.PrId, dealer.CardID))?.Count ?? 0;

    public int GetMaxArmyDeadCountRangeTime() => (int)EvaluateRangeTimeData.LargestBurst(
        _armyDeadTimeWithCount, Window("PVPEvaluateArmyDeadAcountCheckTime", UsualDeathWindow));

    public int GetMaxPlayerDamagedValue()
    {
        float window = Window("PVPEvaluatePlayerDamagedHpCheckTime", UsualDamageWindow);
        return (int)_playerDamageTimeWithValue.Values.Select(series => EvaluateRangeTimeData.LargestBurst(series, window))
            .Append(0).Max();
    }

    /// <summary>For whoever comes back. Among more than two players the others' figures cannot be told apart.</summary>
    internal List<Dictionary<int, int>> DeedsOf(BattlePlayerCtrl player) =>
        BattlePlayerManager.inst.GetAllBattlePlayerCtrls().Values.Count(each => each.Team != BattleTeam.Neutral) > 2 ? []
            : [.. ColumnsOf(player).Select(type => new Dictionary<int, int>((Dictionary<int, int>)_dicStatisticsInfo[type]))];

    internal void TakeOver(BattlePlayerCtrl player, List<Dictionary<int, int>> deeds)
    {
        foreach (var (type, figures) in ColumnsOf(player).Zip(deeds))
            _dicStatisticsInfo[type] = new Dictionary<int, int>(figures);
    }

    protected override void OnAwake() => Reset();

    protected override void OnEnabled()
    {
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

    protected override void OnDestroyed() => _inst = ReferenceEquals(_inst, this) ? null : _inst;

    private static BattleStatisticsType[] ColumnsOf(BattlePlayerCtrl player) => IsLocal(player) ? OwnDeeds : OthersDeeds;

    private static bool IsLocal(BattlePlayerCtrl? player) => player?.Pid == BattlePlayerManager.inst.ViewPlayer;

    /// <summary>0 for a caster without a card, such as a player who gives up.</summary>
    private static int CardIdOf(NetCasterData? caster) =>
        string.IsNullOrEmpty(caster?.prid) ? 0 : BattleCardManager.inst.GetModelByPrId(caster.prid)?.CardId ?? 0;

    private static float Window(string key, float usual) => FieldSwitches.Number(key) ?? usual;

    private static TValue Entry<TKey, TValue>(Dictionary<TKey, TValue> map, TKey key) where TKey : notnull where TValue : new() =>
        CollectionsMarshal.GetValueRefOrAddDefault(map, key, out _) ??= new TValue();

    private void Reset()
    {
        _dicStatisticsInfo.Clear();
        _allCards.Clear();
        _armyDeadTimeWithCount.Clear();
        _playerDamageTimeWithValue.Clear();
        _dicDamageFrom.Clear();
        _dicStatisticsInfo[DamageFrom] = _dicDamageFrom;
        foreach (var type in Tallies)
            _dicStatisticsInfo[type] = new Dictionary<int, int>();
    }

    private void InstertAndUpdateDic(BattleStatisticsType type, int id, int amount) =>
        CollectionsMarshal.GetValueRefOrAddDefault((Dictionary<int, int>)_dicStatisticsInfo[type], id, out _) += amount;

    private void HandleCardControllerArmyDamaged(ArmyBaseModel victim, NetCasterData? caster, float damage, DamageType damageType)
    {
        if (victim.SignType == ArmySignType.Boss)
            Entry(_playerDamageTimeWithValue, victim.Pid).Add(new EvaluateRangeTimeData(Clock.SceneTime, damage));

        int dealerBid = caster != null && ArmyManager.inst.GetArmyWithBid(caster.bid, onlyAlive: false) != null ? caster.bid : 0;
        var dealer = GetBattleCardInfo(dealerBid, caster?.prid ?? "", CardIdOf(caster));
        int amount = (int)damage;
        InstertAndUpdateDic(IsLocal(victim.Commander) ? LocalCardGetDamage : OpponentCardGetDamage, victim.CardID, amount);
        if (caster?.IsFoeOf(victim) != false)
            InstertAndUpdateDic(IsLocal(caster?.Commander) ? DamageCausedByLocalCard : DamageCausedByOpponentCard, dealer.CardId, amount);
        Entry(Entry(_dicDamageFrom, GetBattleCardInfo(victim.Bid, victim.PrId, victim.CardID)), dealer).Add(amount);
    }

    private void HandleCardControllerArmyDead(ArmyBaseModel victim, NetCasterData? caster, DamageType damageType)
    {
        _armyDeadTimeWithCount.Add(new EvaluateRangeTimeData(Clock.SceneTime, 1));
        if (caster?.IsFoeOf(victim) == false)
            return;
        bool isOurs = IsLocal(caster?.Commander);
        InstertAndUpdateDic(isOurs ? NumberOfUnitsKilledByLocalCard : NumberOfUnitsKilledByOpponentCard, CardIdOf(caster), 1);
        if (isOurs)
            InstertAndUpdateDic(ArmyKilledTimesByLocalCard, victim.CardID, 1);
    }

    private void HandleCardControllerArmyRecover(NetCasterData? caster, ArmyBaseModel healed, float amount, AffectType affectType) =>
        InstertAndUpdateDic(IsLocal(healed.Commander) ? LocalCardGetRecover : OpponentCardGetRecover, healed.CardID, (int)amount);

    private void HandleBattlePlayerCtrlUsedCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        if (IsLocal(player))
            InstertAndUpdateDic(CardUsedTimes, card.CardId, 1);
    }
}
