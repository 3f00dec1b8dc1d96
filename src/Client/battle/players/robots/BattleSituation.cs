/*
 * Measures the battle from one player's side and keeps the figures in a single table by attribute,
 * which the named properties and the small sums read back. Init fills it step by step from the
 * player controllers, the army look-ups and the field, and judges the advantage at the end from
 * what it has gathered. Several steps reach neighbouring attributes by adding an offset to the
 * first, so the order of the members of BattleSituationType is part of the logic.
 * GetBattleSituationWhenPlayCard copies some of the figures into a separate object and therefore
 * needs Init to have run.
 */
using System.Globalization;
using Type = BattleLogic.BattleSituationType;

namespace BattleLogic;

/// <summary>The battle as one player sees it at one moment: the figures from which a robot decides.</summary>
public sealed partial class BattleSituation
{
    /// <summary>
    /// An absolute amount of health, independent of the boss's maximum: 50 counts as dying, 51 does
    /// not.
    /// </summary>
    private const int DyingBelow = 51;

    /// <summary>The attributes that count these come in threes, in this order.</summary>
    private static readonly CardType[] _unitTypes = [CardType.Hero, CardType.Pawn, CardType.Prop];

    /// <summary>
    /// Values stay boxed in the type they were measured in; the conversion happens only on reading.
    /// </summary>
    private readonly Dictionary<Type, object> _dicBattlesitulation = [];

    /// <summary>The cards among which the robot is choosing.</summary>
    public List<RobotPlayData> CurMeetCards = [];

    /// <summary>
    /// Maps a factor's name to its number. BattleCardManager translates the server's factor weights
    /// with it and rejects the reply when a name is absent.
    /// </summary>
    public static IReadOnlyDictionary<string, int> dicPlayCardFactorEnum => PlayFactors.Numbers;

    /// <summary>The enemy heroes and troop units on the whole field.</summary>
    public int Enemies => Opponent_Hero_Count + Opponent_Pawn_Count;

    /// <summary>The enemy heroes and troop units in the own camp.</summary>
    public int Intruders => Opponent_Hero_Count_IN_LocalCampArea + Opponent_Pawn_Count_IN_LocalCampArea;

    /// <summary>The own heroes and troop units in the own camp.</summary>
    public int Defenders => Local_Hero_Count_IN_LocalCampArea + Local_Pawn_Count_IN_LocalCampArea;

    /// <summary>An enemy stands in the own camp, be it only a structure.</summary>
    public bool IsCampEntered => Intruders + Opponent_Prop_Count_IN_LocalCampArea > 0;

    /// <summary>
    /// An attribute that was not measured is logged and reads as the default. As a whole number, halves round to even.
    /// </summary>
    public static T? GetAttribute<T>(IReadOnlyDictionary<Type, object> table, Type type)
    {
        // The conversion lets a caller ask for another type than the stored one: a stored 2.5 read
        // as int gives 2, 3.5 gives 4, and true gives 1.
        if (table.TryGetValue(type, out object? value))
            return (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
        Log.Error($"属性值获取失败：{type} ， 未初始化； 属性类型：{typeof(T).Name}");
        return default;
    }

    /// <summary>
    /// For a value type the default is 0 or false, so a missing figure looks like a measured zero;
    /// only the log tells them apart.
    /// </summary>
    public T? GetDynamic<T>(Type type) => GetAttribute<T>(_dicBattlesitulation, type);

    /// <summary>
    /// Overwrites an earlier value, so the same object can be measured again without clearing the
    /// table.
    /// </summary>
    public void InitAttribute(Type type, object value) => _dicBattlesitulation[type] = value;

    /// <summary>
    /// Takes a snapshot: the figures do not follow the battle until this is called again.
    /// </summary>
    public void Init(BattlePlayerCtrl player)
    {
        var players = BattlePlayerManager.inst;
        // Picks the main player of the side opposite to the given one. That player must already be
        // registered, because the hand and pile are read from it directly.
        var opponent = players.GetCtrlByPid(player.IsOnLocalSide ? players.MainOpponentPlayerId : players.MainLocalPlayerId)!;
        MeasureCost(player);
        MeasureCards(player, opponent);
        MeasureBoss(ArmyHelper.GetFriendBoss(player.Faction), isOwn: true);
        MeasureBoss(ArmyHelper.GetEnemyBoss(player.Faction), isOwn: false);
        MeasureArmies(player, opponent);
        MeasureCamps(player);
        MeasureRoads(player, isFriends: true, Type.LeftRoadFriendsCount);
        MeasureRoads(player, isFriends: false, Type.LeftRoadEnmiesCount);
        // Has to stay last: the judge receives this very object, and a figure not yet stored would
        // reach it as a logged default.
        InitAttribute(Type.LocalAdvantage, RobotHelper.JudgeIsInAdvantage(this));
    }

    /// <param name="cardId">A card that has just been paid for and is counted as still in the hand; 0 for none.</param>
    public BattleSituationWhenPlayCard GetBattleSituationWhenPlayCard(int cardId)
    {
        // Undoes the payment to show the state before the play: with 3 points left and a card of
        // cost 4, the result reports 7. The cost is cut to a whole number, and a card that is not
        // found adds 0, though it still adds one to the hand.
        int paid = cardId == 0 ? 0 : (int)(BattleCardManager.inst.GetModelByCardId(cardId)?.Cost ?? 0);
        return new BattleSituationWhenPlayCard(
            Local_Unit_Count, Opponent_Unit_Count, 0, 0, LocalCostCDLevel, LocalRemainCost + paid,
            LocalMaxCost, LocalBossStrength, OpponentBossStrength,
            Local_HandCardsCount + (cardId == 0 ? 0 : 1), Opponent_HandCardsCount);
    }

    /// <summary>
    /// Both limits are exclusive, so a value equal to one belongs to the lower level. The high
    /// limit is tested first, since a value above it also exceeds the middle one.
    /// </summary>
    private static int Level(float value, float middleAbove, float highAbove) =>
        value > highAbove ? 2 : value > middleAbove ? 1 : 0;

    private void MeasureCost(BattlePlayerCtrl player)
    {
        // For a cycle of 8 the limits are 2 and 6: a timer of 2 gives level 0, 6 gives 1, and
        // anything above 6 gives 2.
        float quarter = player.Cost_recovery_cycle / 4;
        InitAttribute(Type.CurrentCost, player.CurrentCostNum);
        InitAttribute(Type.NextCostRecoverTime, player.NextRecoverCostRemainTime);
        InitAttribute(Type.CurCostRecoverTimePhase, player.CurCostRecoverTimePhase);
        InitAttribute(Type.NextMaxCost, player.NextRecoveredAllCost());
        InitAttribute(Type.LocalCostCDLevel, Level(player.RecoverCostCoolDownTimer, quarter, 3 * quarter));
        // The cast drops the fraction, so a point that is still recovering is not counted as
        // available to spend.
        InitAttribute(Type.LocalRemainCost, (int)player.CurrentCostNum);
        InitAttribute(Type.LocalMaxCost, (int)player.CurrentMaxCostNum);
        InitAttribute(Type.RaceSkillCD, player.GetRaceSkillCD());
    }

    private void MeasureCards(BattlePlayerCtrl player, BattlePlayerCtrl opponent)
    {
        InitAttribute(Type.HandCardCountTendToMax, player.HandCards.Count >= player.MaxHandCardsCount);
        InitAttribute(Type.Local_HandCardsCount, player.HandCards.Count);
        InitAttribute(Type.Opponent_HandCardsCount, opponent.HandCards.Count);
        InitAttribute(Type.Local_StackCardsCount, player.StackCards.Count);
        InitAttribute(Type.Opponent_StackCardsCount, opponent.StackCards.Count);
        // The offset is the card type's own number, so the hand attributes must follow the
        // numbering of CardType from Hero to Skill; a change in either enum would file counts
        // under the wrong name.
        for (var type = CardType.Hero; type <= CardType.Skill; type++)
            InitAttribute(Type.Local_HandCardsCount_Hero + (int)type, player.GetHandCardsByCardType(type).Count);
        InitAttribute(Type.NextCardType, (int)player.GetNextCardType());

        var plays = BattleStatistics.inst.playCardMonitor;
        InitAttribute(Type.LocalLastPlayedCardId, plays.GetLastPalyedCardId(player.Pid, true));
        InitAttribute(Type.OpponentLastPlayedCardId, plays.GetLastPalyedCardId(player.Pid, false));
    }

    private void MeasureBoss(ArmyBaseModel? boss, bool isOwn)
    {
        // Selects the four attributes of one side, so that both bosses go through the same
        // measuring.
        var (hp, strength, dying, threatened) = isOwn
            ? (Type.LocalBossHp, Type.LocalBossStrength, Type.LocalBossDying, Type.LocalBossBeingThreaten)
            : (Type.OpponentBossHp, Type.OpponentBossStrength, Type.OpponentBossDying, Type.OpponentBossBeingThreaten);
        InitAttribute(hp, boss?.Hp ?? 0);
        // With a maximum of 900 the limits are 300 and 600: health of 300 gives 0, 600 gives 1 and
        // 601 gives 2.
        InitAttribute(strength, boss == null ? 0 : Level(boss.Hp, boss.MaxHp / 3, boss.MaxHp / 3 * 2));
        // Without a boss the comparison with null yields false, so a missing boss is not reported
        // as dying.
        InitAttribute(dying, boss?.Hp < DyingBelow);
        InitAttribute(threatened, boss != null && ArmyHelper.IsAnyEnemyThreatenMe(boss, true));
    }

    private void MeasureArmies(BattlePlayerCtrl player, BattlePlayerCtrl opponent)
    {
        List<ArmyBaseModel> own = [.. ArmyHelper.GetFriends(player.Faction, true)];
        // The opponent's friends are this player's enemies, so one look-up serves both sides.
        List<ArmyBaseModel> enemies = [.. ArmyHelper.GetFriends(opponent.Faction, true)];
        // One call stores the hero, pawn and prop counts as well as their total.
        InitAttribute(Type.LocalUnitCount, CountByType(own, Type.Local_Hero_Count));
        InitAttribute(Type.OpponentUnitCount, CountByType(enemies, Type.Opponent_Hero_Count));
        InitAttribute(Type.Opponent_With_Status_ArmiesCount, ArmyHelper.GetArmiesWithStatus(opponent.Faction).Count);
        InitAttribute(
            Type.Local_Without_ImmuneRatioForAny_ArmiesCount, ArmyHelper.GetArmiesWithOutImmuneRatioForAny(player.Faction).Count);
        InitAttribute(Type.Opponent_With_Aegis_ArmiesCount, ArmyHelper.GetArmiesWithShieldForAny(opponent.Faction).Count);
        InitAttribute(Type.LocalMaxAttackExcludeBoss, ArmyHelper.GetMaxAttack(player.Faction));
        InitAttribute(Type.OpponentMaxAttackExcludeBoss, ArmyHelper.GetMaxAttack(opponent.Faction));
    }

    private void MeasureCamps(BattlePlayerCtrl player)
    {
        Count(CardFaction.Local, CardFaction.Local, Type.Local_Hero_Count_IN_LocalCampArea);
        Count(CardFaction.Opponent, CardFaction.Local, Type.Opponent_Hero_Count_IN_LocalCampArea);
        Count(CardFaction.Local, CardFaction.Opponent, Type.Local_Hero_Count_IN_OpponentCampArea);
        Count(CardFaction.Opponent, CardFaction.Opponent, Type.Opponent_Hero_Count_IN_OpponentCampArea);

        // The first faction says whose units are counted, the second in whose camp. Undefined is
        // passed as the card type because CountByType does the sorting by type, and its sum is not
        // needed here.
        void Count(CardFaction units, CardFaction camp, Type heroes) =>
            CountByType(BattleFieldController.inst!.GetArmiesInMyCampArea(player.Pid, units, camp, CardType.Undefined), heroes);
    }

    private void MeasureRoads(BattlePlayerCtrl player, bool isFriends, Type leftRoad)
    {
        int left = 0, middle = 0, right = 0;
        ArmyHelper.GetArmiesCountAtEachRoad(player, isFriends, ref left, ref middle, ref right);
        InitAttribute(leftRoad, left);
        // Relies on the middle and right road attributes following the left one directly, for
        // friends and enemies alike.
        InitAttribute(leftRoad + 1, middle);
        InitAttribute(leftRoad + 2, right);
    }

    /// <summary>Fills three attributes in a row, and gives their sum.</summary>
    private int CountByType(List<ArmyBaseModel> units, Type heroes)
    {
        int sum = 0;
        // The index in _unitTypes is the offset, not the number of the card type. Two heroes,
        // three pawns and one prop store 2, 3 and 1 from the given attribute onwards and return 6.
        foreach (var (offset, type) in _unitTypes.Index())
        {
            int count = units.Count(unit => unit.TypeOfArmy == type);
            // Stored even when the count is 0, so that a later read finds the attribute and logs
            // no error.
            InitAttribute(heroes + offset, count);
            sum += count;
        }

        return sum;
    }
}
