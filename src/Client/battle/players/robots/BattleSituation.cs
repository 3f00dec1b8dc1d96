using System.Globalization;
using static BattleLogic.BattleSituationType;

namespace BattleLogic;

/// <summary>The battle as one player sees it at one moment: the figures from which a robot decides.</summary>
public sealed class BattleSituation
{
    private const int DyingBelow = 51;

    /// <summary>The attributes that count these come in threes, in this order.</summary>
    private static readonly CardType[] _unitTypes = [CardType.Hero, CardType.Pawn, CardType.Prop];

    private readonly Dictionary<BattleSituationType, object> _attributes = [];

    /// <summary>The cards among which the robot is choosing.</summary>
    public List<RobotPlayData> CurMeetCards = [];

    public static IReadOnlyDictionary<string, int> dicPlayCardFactorEnum => PlayFactors.Numbers;

    public float CurrentCostNum => GetDynamic<float>(CurrentCost);
    public float NextMaxCost => GetDynamic<float>(BattleSituationType.NextMaxCost);
    public bool IsHandCardCountTendToMax => GetDynamic<bool>(HandCardCountTendToMax);

    /// <summary>The next draw finds no room and is lost, unless a card is played.</summary>
    public bool IsDrawAtRisk { get; private set; }

    /// <summary>There is neither room for a card nor for energy, so waiting brings nothing.</summary>
    public bool IsStuck => IsHandCardCountTendToMax && (IsDrawAtRisk || CurrentCostNum >= this[LocalMaxCost]);

    public bool IsLocalAdvantage => GetDynamic<bool>(LocalAdvantage);
    public bool IsLocalBossDying => GetDynamic<bool>(LocalBossDying);
    public bool IsLocalBossBeingThreaten => GetDynamic<bool>(LocalBossBeingThreaten);

    /// <summary>The crystal or the last tower is being struck.</summary>
    public bool IsBesieged { get; private set; }

    /// <summary>So it is, and no unit in the hand can help. Any other card makes room for one.</summary>
    public bool HasNobodyToSend => IsBesieged && this[Local_HandCardsCount_Hero] + this[Local_HandCardsCount_Pawn] == 0;

    /// <summary>The enemy heroes and troop units on the whole field.</summary>
    public int Enemies => this[Opponent_Hero_Count] + this[Opponent_Pawn_Count];

    /// <summary>The enemy heroes and troop units in the own camp.</summary>
    public int Intruders => this[Opponent_Hero_Count_IN_LocalCampArea] + this[Opponent_Pawn_Count_IN_LocalCampArea];

    /// <summary>The own heroes and troop units in the own camp.</summary>
    public int Defenders => this[Local_Hero_Count_IN_LocalCampArea] + this[Local_Pawn_Count_IN_LocalCampArea];

    /// <summary>An enemy stands in the own camp, be it only a structure.</summary>
    public bool IsCampEntered => Intruders + this[Opponent_Prop_Count_IN_LocalCampArea] > 0;

    /// <summary>An attribute as a whole number; halves round to even.</summary>
    public int this[BattleSituationType type] => GetDynamic<int>(type);

    /// <summary>An attribute that was not measured is logged and reads as the default.</summary>
    public T? GetDynamic<T>(BattleSituationType type)
    {
        if (_attributes.TryGetValue(type, out object? value))
            return (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
        Log.Error($"属性值获取失败：{type} ， 未初始化； 属性类型：{typeof(T).Name}");
        return default;
    }

    public void InitAttribute(BattleSituationType type, object value) => _attributes[type] = value;

    public void Init(BattlePlayerCtrl player)
    {
        var players = BattlePlayerManager.inst;
        var opponent = players.GetCtrlByPid(player.IsOnLocalSide ? players.MainOpponentPlayerId : players.MainLocalPlayerId)!;
        MeasureCost(player);
        InitAttribute(OpponentCurrentCost, opponent.CurrentCostNum);
        MeasureCards(player, opponent);
        MeasureBoss(ArmyHelper.GetFriendBoss(player.Faction), isOwn: true);
        MeasureBoss(ArmyHelper.GetEnemyBoss(player.Faction), isOwn: false);
        IsBesieged = RobotHelper.IsBesieged(player);
        MeasureArmies(player, opponent);
        MeasureCamps(player);
        MeasureRoads(player, isFriends: true, LeftRoadFriendsCount);
        MeasureRoads(player, isFriends: false, LeftRoadEnmiesCount);
        InitAttribute(LocalAdvantage, RobotHelper.JudgeIsInAdvantage(this));
    }

    /// <param name="cardId">A card that has just been paid for and is counted as still in the hand; 0 for none.</param>
    public BattleSituationWhenPlayCard GetBattleSituationWhenPlayCard(int cardId)
    {
        int paid = cardId == 0 ? 0 : (int)(BattleCardManager.inst.GetModelByCardId(cardId)?.Cost ?? 0);
        return new BattleSituationWhenPlayCard(
            this[LocalUnitCount], this[OpponentUnitCount], 0, 0, this[LocalCostCDLevel], this[LocalRemainCost] + paid,
            this[LocalMaxCost], this[LocalBossStrength], this[OpponentBossStrength],
            this[Local_HandCardsCount] + (cardId == 0 ? 0 : 1), this[Opponent_HandCardsCount]);
    }

    private static int Level(float value, float middleAbove, float highAbove) => value > highAbove ? 2 : value > middleAbove ? 1 : 0;

    private void MeasureCost(BattlePlayerCtrl player)
    {
        float quarter = player.Cost_recovery_cycle / 4;
        InitAttribute(CurrentCost, player.CurrentCostNum);
        InitAttribute(NextCostRecoverTime, player.NextRecoverCostRemainTime);
        InitAttribute(CurCostRecoverTimePhase, player.CurCostRecoverTimePhase);
        InitAttribute(BattleSituationType.NextMaxCost, player.NextRecoveredAllCost());
        InitAttribute(LocalCostCDLevel, Level(player.RecoverCostCoolDownTimer, quarter, 3 * quarter));
        InitAttribute(LocalRemainCost, (int)player.CurrentCostNum);
        InitAttribute(LocalMaxCost, (int)player.CurrentMaxCostNum);
        InitAttribute(RaceSkillCD, player.GetRaceSkillCD());
    }

    private void MeasureCards(BattlePlayerCtrl player, BattlePlayerCtrl opponent)
    {
        InitAttribute(HandCardCountTendToMax, player.HandCards.Count >= player.MaxHandCardsCount);
        IsDrawAtRisk = IsHandCardCountTendToMax && player.Rules.GetCardRule == "1";
        InitAttribute(Local_HandCardsCount, player.HandCards.Count);
        InitAttribute(Opponent_HandCardsCount, opponent.HandCards.Count);
        InitAttribute(Local_StackCardsCount, player.StackCards.Count);
        InitAttribute(Opponent_StackCardsCount, opponent.StackCards.Count);
        for (var type = CardType.Hero; type <= CardType.Skill; type++)
            InitAttribute(Local_HandCardsCount_Hero + (int)type, player.GetHandCardsByCardType(type).Count);
        InitAttribute(NextCardType, (int)player.GetNextCardType());

        var plays = BattleStatistics.inst.playCardMonitor;
        InitAttribute(LocalLastPlayedCardId, plays.GetLastPalyedCardId(player.Pid, true));
        InitAttribute(OpponentLastPlayedCardId, plays.GetLastPalyedCardId(player.Pid, false));
    }

    private void MeasureBoss(ArmyBaseModel? boss, bool isOwn)
    {
        var (hp, strength, dying, threatened) = isOwn
            ? (LocalBossHp, LocalBossStrength, LocalBossDying, LocalBossBeingThreaten)
            : (OpponentBossHp, OpponentBossStrength, OpponentBossDying, OpponentBossBeingThreaten);
        InitAttribute(hp, boss?.Hp ?? 0);
        InitAttribute(strength, boss == null ? 0 : Level(boss.Hp, boss.MaxHp / 3, boss.MaxHp / 3 * 2));
        InitAttribute(dying, boss?.Hp < DyingBelow);
        InitAttribute(threatened, boss != null && ArmyHelper.IsAnyEnemyThreatenMe(boss, true));
    }

    private void MeasureArmies(BattlePlayerCtrl player, BattlePlayerCtrl opponent)
    {
        List<ArmyBaseModel> own = [.. ArmyHelper.GetFriends(player.Faction, true)];
        List<ArmyBaseModel> enemies = [.. ArmyHelper.GetFriends(opponent.Faction, true)];
        InitAttribute(LocalUnitCount, CountByType(own, Local_Hero_Count));
        InitAttribute(OpponentUnitCount, CountByType(enemies, Opponent_Hero_Count));
        InitAttribute(Opponent_With_Status_ArmiesCount, ArmyHelper.GetArmiesWithStatus(opponent.Faction).Count);
        InitAttribute(Local_Without_ImmuneRatioForAny_ArmiesCount, ArmyHelper.GetArmiesWithOutImmuneRatioForAny(player.Faction).Count);
        InitAttribute(Opponent_With_Aegis_ArmiesCount, ArmyHelper.GetArmiesWithShieldForAny(opponent.Faction).Count);
        InitAttribute(LocalMaxAttackExcludeBoss, ArmyHelper.GetMaxAttack(player.Faction));
        InitAttribute(OpponentMaxAttackExcludeBoss, ArmyHelper.GetMaxAttack(opponent.Faction));
    }

    private void MeasureCamps(BattlePlayerCtrl player)
    {
        Count(CardFaction.Local, CardFaction.Local, Local_Hero_Count_IN_LocalCampArea);
        Count(CardFaction.Opponent, CardFaction.Local, Opponent_Hero_Count_IN_LocalCampArea);
        Count(CardFaction.Local, CardFaction.Opponent, Local_Hero_Count_IN_OpponentCampArea);
        Count(CardFaction.Opponent, CardFaction.Opponent, Opponent_Hero_Count_IN_OpponentCampArea);

        void Count(CardFaction units, CardFaction camp, BattleSituationType heroes) =>
            CountByType(BattleFieldController.inst!.GetArmiesInMyCampArea(player.Pid, units, camp, CardType.Undefined), heroes);
    }

    private void MeasureRoads(BattlePlayerCtrl player, bool isFriends, BattleSituationType leftRoad)
    {
        int left = 0, middle = 0, right = 0;
        ArmyHelper.GetArmiesCountAtEachRoad(player, isFriends, ref left, ref middle, ref right);
        InitAttribute(leftRoad, left);
        InitAttribute(leftRoad + 1, middle);
        InitAttribute(leftRoad + 2, right);
    }

    /// <summary>Fills three attributes in a row, and gives their sum.</summary>
    private int CountByType(List<ArmyBaseModel> units, BattleSituationType heroes)
    {
        int sum = 0;
        foreach (var (offset, type) in _unitTypes.Index())
        {
            int count = units.Count(unit => unit.TypeOfArmy == type);
            InitAttribute(heroes + offset, count);
            sum += count;
        }

        return sum;
    }
}
