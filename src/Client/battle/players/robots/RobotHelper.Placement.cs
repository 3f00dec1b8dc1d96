/*
 * Finds the place for a card that the robot has already chosen. For a favourite of the statistics,
 * GetBestSolutionPos is asked first; when it knows no cell, or the card was chosen by the rules,
 * GetBornPosition picks a place by card type. Units go where the boss, the camp and the towers
 * need them, props to a free grid cell, and aimed spells to where they cover the most targets.
 * Grid cells become field positions through PlaceOf, which takes the player's side into account.
 * Most choices are drawn at random within a range, so equal situations can give different places.
 */
namespace BattleLogic;

// Where a robot puts its card. Places are chosen in steps of the field's grid: x across, y from the centre into the own camp.
public static partial class RobotHelper
{
    private const int StatisticsColumns = 10, StatisticsRows = 20;
    private const float StatisticsCellX = 17, StatisticsCellZ = 15;

    /// <summary>Where the own camp is defended.</summary>
    private const int DefenceRow = 11;

    /// <summary>The cell on which players have put this unit most often in situations like this; null if none is known.</summary>
    public static Vector3? GetBestSolutionPos(BattleSituation bs, RobotPlayData data, BattlePlayerCtrl bpCtrl)
    {
        if (data.Model.Type is CardType.Prop or CardType.Skill)
            return null;

        var factors = FactorsOf(bs);
        var (x, z, weight) = (0, 0, 0);
        for (int cell = 0; cell < StatisticsColumns * StatisticsRows; cell++)
        {
            // Cells are numbered column by column: cell 0 is (-4, -9), cell 25 is (-3, -4) and the
            // last, 199, is (5, 10). The statistics must be keyed by the same ranges, or their
            // weights are not found.
            int cellX = cell / StatisticsRows - 4, cellZ = cell % StatisticsRows - 9, sum = 0;
            foreach (var (factor, value) in factors)
                sum += BattleCardManager.inst.GetWeightOfPlayCardPos(data.Model.CardId, factor, value, cellX, cellZ);
            // Starting from 0, only a positive sum can win, so a weight still at 0 afterwards
            // means that no cell is known. On a tie the earlier cell stays.
            if (sum > weight)
            {
                x = cellX;
                z = cellZ;
                weight = sum;
            }
        }

        Log.Debug($"{data.Model.CardId} 坐标权值:{weight} 位置:({x},{z})");
        if (weight == 0)
            return null;

        // The half step leads away from the centre: (-2, 4) becomes x = -42.5, z = 67.5. The
        // statistics are kept as seen from the local side, so for the other side both signs are
        // turned.
        var place =
            new Vector3((x + (x > 0 ? 0.5f : -0.5f)) * StatisticsCellX, 0, (z + (z > 0 ? 0.5f : -0.5f)) * StatisticsCellZ);
        return ArmyBaseView.VerifyPosition(bpCtrl.IsOnLocalSide ? place : -place);
    }

    /// <summary><see cref="DataDef.IllegalPos"/> when the card cannot be placed.</summary>
    public static Vector3 GetBornPosition(BattleSituation bs, RobotPlayData data, BattlePlayerCtrl bpCtrl)
    {
        if (CardTest.PlaceFor(data.Model.Type, bpCtrl) is { } place)
            return place;

        switch (data.Model.Type)
        {
            case CardType.Hero or CardType.Pawn:
                return ProcessArmyPos(bs, data, bpCtrl);
            case CardType.Prop:
                return ProcessPropPos(data, bpCtrl);
            case CardType.Skill:
                return ProcessSkillPos(data, bpCtrl);
            default:
                // PlayCards plays nothing when it gets this position, so an unknown type costs the
                // robot its card for this turn, not the card itself.
                Log.Error("卡牌类型错误：" + data.Model.Type);
                return DataDef.IllegalPos;
        }
    }

    /// <summary>A place in a building is moved to its edge: a shooter would stay in there, unseen, and shoot.</summary>
    public static Vector3 OutOfBuildings(Vector3 place)
    {
        foreach (var building in ArmyFrameBuffer.GetAllAliveArmies())
        {
            // Height is left out, so only the distance on the ground decides. A place 4 from the
            // centre of a building with radius 10 moves straight out to 10; one exactly at the
            // centre has no direction and goes along X.
            var way = (place - building.Position).WithY(0);
            if (building.IsStructure && way.Length() < building.BodyRadius)
                place = building.Position + (way == Vector3.Zero ? Vector3.UnitX : way.Normalized) * building.BodyRadius;
        }
        return ArmyBaseView.VerifyPosition(place);
    }

    public static Vector3 PlaceOf(BattlePlayerCtrl player, int x, int y) =>
        BattleFieldModel.CoordinaryToPosition(
            new Vector2(x, y), player.IsOnLocalSide ? CardFaction.Local : CardFaction.Opponent, 0);

    /// <summary>
    /// The upper bound is exclusive for whole numbers, so left gives 5 to 7, middle -5 to 4 and
    /// right -8 to -6. None draws from the whole width.
    /// </summary>
    public static int GetXPosByRoad(RoadState road) => road switch
    {
        RoadState.LeftRoad => Chance.Range(5, 8),
        RoadState.MiddleRoad => Chance.Range(-5, 5),
        RoadState.RightRoad => Chance.Range(-8, -5),
        _ => Chance.Range(-8, 8),
    };

    /// <summary>Left wins a tie, then right; None when all are empty.</summary>
    public static RoadState GetRoadWithMoreArmies(int leftCount, int middleCount, int rightCount)
    {
        int most = Math.Max(leftCount, Math.Max(middleCount, rightCount));
        return most == 0 ? RoadState.None
            : leftCount == most ? RoadState.LeftRoad
            : rightCount == most ? RoadState.RightRoad
            : RoadState.MiddleRoad;
    }

    /// <summary>Left wins a tie, then right. For scripts only.</summary>
    public static RoadState GetRoadWithLittleArmies(int leftCount, int middleCount, int rightCount) =>
        leftCount <= Math.Min(middleCount, rightCount) ? RoadState.LeftRoad
            : rightCount <= Math.Min(leftCount, middleCount) ? RoadState.RightRoad
            : RoadState.MiddleRoad;

    public static RoadState GetOpponentRoad(RoadState rode) => rode switch
    {
        RoadState.LeftRoad => RoadState.RightRoad,
        RoadState.RightRoad => RoadState.LeftRoad,
        _ => RoadState.MiddleRoad,
    };

    /// <summary>Null when none is damaged.</summary>
    public static ArmyBaseModel? GetMinHpTower(List<ArmyBaseModel> towers) =>
        towers.Where(tower => tower.Hp < tower.MaxHp).MinBy(tower => tower.Hp);

    public static Vector3 ProcessArmyPos(BattleSituation bs, RobotPlayData data, BattlePlayerCtrl bpCtrl) =>
        ProcessNormalArmyPos(bs, data, bpCtrl);

    public static Vector3 ProcessNormalArmyPos(BattleSituation bs, RobotPlayData data, BattlePlayerCtrl bpCtrl)
    {
        if (BornAreaOf(data, bpCtrl) == ArmyBornAreaType.All)
            return PlaceOf(bpCtrl, GetXPosByRoad(RoadState.MiddleRoad), Chance.Range(-11, -13));
        if (ArmyHelper.GetFriendBoss(bpCtrl.Faction) is not { } boss)
        {
            Log.Error("ERROR! 没有找到Boss：" + bpCtrl.Faction);
            return Vector3.Zero;
        }

        // Danger to the boss or the camp overrides the towers: the unit goes to the middle on the
        // defence row. RoadByTowers runs only when neither is in danger.
        var (road, row) = IsAttacked(boss) || BattleFieldController.inst!.IsAnyOneInMyLocalCampArea(bpCtrl.Pid)
            ? (RoadState.MiddleRoad, DefenceRow)
            : (RoadByTowers(bs, bpCtrl), RearRow());
        if (BattlePlayerManager.inst.CurBattleMode == BattleMode.ExhibitionMatch)
            road = RoadState.MiddleRoad;
        return PlaceOf(bpCtrl, GetXPosByRoad(road), row);
    }

    /// <summary>Keeps two allies apart who attack one enemy. For scripts only.</summary>
    public static Vector3 Process2V1ArmyPos(RobotPlayData data, BattlePlayerCtrl bpCtrl)
    {
        var cell = BornAreaOf(data, bpCtrl) == ArmyBornAreaType.All ? Get2V1FlashPos(bpCtrl) : Get2V1NormalPos(bpCtrl);
        return PlaceOf(bpCtrl, (int)cell.X, (int)cell.Y);
    }

    /// <summary>
    /// The robot and its partner draw from separate ranges of x, here -7 to -6 against 6 to 7,
    /// which is what keeps them apart. Change one side only with the other in view.
    /// </summary>
    public static Vector2 Get2V1FlashPos(BattlePlayerCtrl bpCtrl) => bpCtrl.Model.IsRobot
        ? new(Chance.Range(-7, -5), Chance.Range(0f, 1f) > 0.5f ? Chance.Range(-12, -10) : Chance.Range(11, 13))
        : new(Chance.Range(6, 8), Chance.Range(-2, 2));

    public static Vector2 Get2V1NormalPos(BattlePlayerCtrl bpCtrl) => bpCtrl.Model.IsRobot
        ? new(Chance.Range(9, 11), Chance.Range(-4, 3))
        : new(Chance.Range(-6, 0), Chance.Range(-8, 2));

    private static int RearRow() => Chance.Range(8, 12);

    private static ArmyBornAreaType BornAreaOf(RobotPlayData data, BattlePlayerCtrl player) =>
        BattleGridManager.GetBornAreaType(player, data.Skills);

    private static RoadState RoadByTowers(BattleSituation bs, BattlePlayerCtrl player)
    {
        List<ArmyBaseModel> towers = [.. ArmyManager.inst.GetAliveArmies(player.Faction, CardType.Tower)];
        var attacked = towers.FindAll(IsAttacked);
        // The first arm that fits decides, so their order matters. With several towers under
        // attack, the damaged one with the lowest Hp wins, by points and not by share: 40 of 200
        // goes before 50 of 60. If none of them is damaged yet, the enemies' numbers decide.
        var (reason, road) = (towers.Count, attacked.Count) switch
        {
            (0, _) => ("两座塔都已经被摧毁,选择:", OfEnemies()),
            (1, 1) => ("其中一座塔被摧毁,最后一塔被攻击,选择:", towers[0].Road),
            (1, _) => ("其中一座塔被摧毁,最后一塔没有被攻击,选择:", GetOpponentRoad(towers[0].Road)),
            (_, 0) => ("没有塔遭到攻击, 哪条路人多去哪边:", OfFriends()),
            (_, 1) => ("两座塔都还在，防御塔已遭到攻击,选择正在被攻击的一路:", attacked[0].Road),
            _ when GetMinHpTower(towers) is { } weakest => ("两座塔都还在，防御塔已遭到攻击,选择防御塔血少的一路:", weakest.Road),
            _ => ("两座塔都还在，防御塔未遭到攻击,选择:", OfEnemies()),
        };
        Log.Debug(reason + road);
        return road;

        // With no enemies on any road this is None, and the unit may then land anywhere across the
        // width.
        RoadState OfEnemies() => GetRoadWithMoreArmies(bs.LeftRoadEnmiesCount, bs.MiddleRoadEnmiesCount, bs.RightRoadEnmiesCount);

        RoadState OfFriends() =>
            GetRoadWithMoreArmies(bs.LeftRoadFriendsCount, bs.MiddleRoadFriendsCount, bs.RightRoadFriendsCount);
    }

    private static bool IsAttacked(ArmyBaseModel unit) => ArmyHelper.IsAnyEnemyAttackMe(unit, true);

    private static Vector3 ProcessPropPos(RobotPlayData data, BattlePlayerCtrl player)
    {
        int row = BornAreaOf(data, player) == ArmyBornAreaType.GrowthAdaptation ? Chance.Range(-5, 5) : RearRow();
        var place = PlaceOf(player, Chance.Range(-6, 6), row);
        var grid = BattleFieldController.inst!.GridManager;
        var cells = grid.GetOpertingGrids(player, data.Skills);
        // The drawn place is only a wish: the nearest free cell among those allowed for this card
        // replaces it, and it stands only if there is no such cell.
        return grid.GetNearestGrid(cells, place, isFilterOutOccupied: true, isSetRed: false, data.Model)?.Position ?? place;
    }

    private static Vector3 ProcessSkillPos(RobotPlayData data, BattlePlayerCtrl player)
    {
        // The list pattern demands at least one target, because GetTarget starts by drawing one
        // from the list. Without a target, or for a spell that is not aimed, a random place in the
        // rear is used.
        if (AimedSkillOf(data.Model) is not { } skill || GetSkillTargets(player, data.Model) is not [_, ..] targets)
            return PlaceOf(player, Chance.Range(-6, 6), RearRow());
        Poj1981.GetTarget(targets.ConvertAll(target => target.Position), skill.Radius, out var centre);
        return centre;
    }
}
