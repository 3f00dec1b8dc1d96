namespace BattleLogic;

// Where a robot puts its card. Places are chosen in steps of the field's grid: x across, y from the centre into the own camp.
public static partial class RobotHelper
{
    private const int StatisticsColumns = 10, StatisticsRows = 20;
    private const float StatisticsCellX = 17, StatisticsCellZ = 15;

    /// <summary>Until a play comes back from the server.</summary>
    private const float CommandSeconds = 0.2f;

    /// <summary>Of a spell's radius: nobody walks exactly as foreseen.</summary>
    private const float WellWithin = 0.8f;

    /// <summary>The cell on which players have put this unit most often in situations like this; null if none is known.</summary>
    public static Vector3? GetBestSolutionPos(BattleSituation bs, RobotPlayData data, BattlePlayerCtrl bpCtrl)
    {
        if (data.Model.Type is CardType.Prop or CardType.Skill)
            return null;

        var factors = FactorsOf(bs);
        var (x, z, weight) = (0, 0, 0);
        for (int cell = 0; cell < StatisticsColumns * StatisticsRows; cell++)
        {
            int cellX = cell / StatisticsRows - 4, cellZ = cell % StatisticsRows - 9, sum = 0;
            foreach (var (factor, value) in factors)
                sum += BattleCardManager.inst.GetWeightOfPlayCardPos(data.Model.CardId, factor, value, cellX, cellZ);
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

        var place = new Vector3((x + (x > 0 ? 0.5f : -0.5f)) * StatisticsCellX, 0, (z + (z > 0 ? 0.5f : -0.5f)) * StatisticsCellZ);
        return ArmyBaseView.VerifyPosition(bpCtrl.IsOnLocalSide ? place : -place);
    }

    /// <summary><see cref="DataDef.IllegalPos"/> when the card cannot be placed.</summary>
    public static Vector3 GetBornPosition(BattleSituation bs, RobotPlayData data, BattlePlayerCtrl bpCtrl)
    {
        bool isTest = BattleTestOptions.instance.IsInTestMode;
        switch (data.Model.Type)
        {
            case CardType.Hero or CardType.Pawn:
                return isTest ? PlaceOf(bpCtrl, 0, 15) : ProcessNormalArmyPos(bs, data, bpCtrl);
            case CardType.Prop:
                return isTest ? new Vector3(0, 0, 50) : ProcessPropPos(data, bpCtrl);
            case CardType.Skill:
                return isTest ? Vector3.Zero : ProcessSkillPos(data, bpCtrl);
            default:
                Log.Error("卡牌类型错误：" + data.Model.Type);
                return DataDef.IllegalPos;
        }
    }

    /// <summary>A place in a building is moved to its edge: a shooter would stay in there, unseen, and shoot.</summary>
    public static Vector3 OutOfBuildings(Vector3 place)
    {
        foreach (var building in ArmyFrameBuffer.GetAllAliveArmies())
        {
            var way = (place - building.Position).WithY(0);
            if (building.IsStructure && way.Length() < building.BodyRadius)
                place = building.Position + (way == Vector3.Zero ? Vector3.UnitX : way.Normalized) * building.BodyRadius;
        }
        return ArmyBaseView.VerifyPosition(place);
    }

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

    public static RoadState GetOpponentRoad(RoadState rode) => rode switch
    {
        RoadState.LeftRoad => RoadState.RightRoad,
        RoadState.RightRoad => RoadState.LeftRoad,
        _ => RoadState.MiddleRoad,
    };

    /// <summary>Null when none is damaged.</summary>
    public static ArmyBaseModel? GetMinHpTower(List<ArmyBaseModel> towers) =>
        towers.Where(tower => tower.Hp < tower.MaxHp).MinBy(tower => tower.Hp);

    private static int RearRow() => Chance.Range(8, 12);

    private static Vector3 PlaceOf(BattlePlayerCtrl player, int x, int y) =>
        BattleFieldModel.CoordinaryToPosition(new Vector2(x, y), player.IsOnLocalSide ? CardFaction.Local : CardFaction.Opponent, 0);

    private static ArmyBornAreaType BornAreaOf(RobotPlayData data, BattlePlayerCtrl player) =>
        BattleGridManager.GetBornAreaType(player, data.Skills);

    private static bool GoesBehindEnemy(RobotPlayData data) =>
        data.Skills.Any(skill => skill!.SkillAffects.Any(affect => affect.eventType == AffectEventType.DeployAtAnyWhere));

    /// <summary>While the whole field is open to a player, whoever comes joins those who are nearest to the enemy's crystal.</summary>
    private static Vector3? PlaceWithForemost(BattlePlayerCtrl player) => player.Model.IsCanDeployAtAnyWhere
        ? UnitsOf(ArmyHelper.GetFriends(player.Faction, onlyAlive: true))
            .MaxBy(unit => player.IsOnLocalSide ? -unit.Position.Z : unit.Position.Z)?.Position
        : null;

    private static Vector3 ProcessNormalArmyPos(BattleSituation bs, RobotPlayData data, BattlePlayerCtrl player)
    {
        if (ArmyHelper.GetFriendBoss(player.Faction) is not { } boss)
        {
            Log.Error("ERROR! 没有找到Boss：" + player.Faction);
            return Vector3.Zero;
        }

        bool isInDanger = IsCampAttacked(player);
        if (!isInDanger && PlaceWithForemost(player) is { } front)
            return front;
        var (road, row) = GoesBehindEnemy(data) ? (RoadState.MiddleRoad, Chance.Range(-11, -13))
            : isInDanger ? (RoadOfIntruders(player), 11)
            : (RoadByTowers(bs, player), RearRow());
        if (BattlePlayerManager.inst.CurBattleMode == BattleMode.ExhibitionMatch)
            road = RoadState.MiddleRoad;

        // Each of two allies has a lane. The middle is for helping out when only the other is in trouble.
        if (player.SharesItsCamp && (!isInDanger || IsAttacked(boss)))
            road = boss.Position.X > 0 ? RoadState.LeftRoad : RoadState.RightRoad;
        return PlaceOf(player, GetXPosByRoad(road), row);
    }

    /// <summary>Intruders are met where most of them come from. If all were met in the middle, every battle would gather there.</summary>
    private static RoadState RoadOfIntruders(BattlePlayerCtrl player)
    {
        var roads = ArmyHelper.GetEnemies(player.Faction, true)
            .Where(enemy => enemy.Position.Z > 0 == player.IsOnLocalSide)
            .ToLookup(enemy => enemy.Road);
        var busiest = GetRoadWithMoreArmies(
            roads[RoadState.LeftRoad].Count(), roads[RoadState.MiddleRoad].Count(), roads[RoadState.RightRoad].Count());
        return busiest == RoadState.None ? RoadState.MiddleRoad : busiest;
    }

    private static RoadState RoadByTowers(BattleSituation bs, BattlePlayerCtrl player)
    {
        List<ArmyBaseModel> towers = [.. ArmyManager.inst.GetAliveArmies(player.Faction, CardType.Tower)];
        var attacked = towers.FindAll(IsAttacked);
        var (reason, road) = (towers.Count, attacked.Count) switch
        {
            (0, _) => ("两座塔都已经被摧毁,选择:", Busiest(BattleSituationType.LeftRoadEnmiesCount)),
            (1, 1) => ("其中一座塔被摧毁,最后一塔被攻击,选择:", towers[0].Road),
            (1, _) => ("其中一座塔被摧毁,最后一塔没有被攻击,选择:", GetOpponentRoad(towers[0].Road)),
            (_, 0) => ("没有塔遭到攻击, 哪条路人多去哪边:", Busiest(BattleSituationType.LeftRoadFriendsCount)),
            (_, 1) => ("两座塔都还在，防御塔已遭到攻击,选择正在被攻击的一路:", attacked[0].Road),
            _ when GetMinHpTower(attacked) is { } weakest => ("两座塔都还在，防御塔已遭到攻击,选择防御塔血少的一路:", weakest.Road),
            _ => ("两座塔都还在，防御塔未遭到攻击,选择:", Busiest(BattleSituationType.LeftRoadEnmiesCount)),
        };
        Log.Debug(reason + road);
        return road;

        RoadState Busiest(BattleSituationType leftRoad) => GetRoadWithMoreArmies(bs[leftRoad], bs[leftRoad + 1], bs[leftRoad + 2]);
    }

    private static bool IsCampAttacked(BattlePlayerCtrl player) =>
        ArmyHelper.GetFriendBoss(player.Faction) is { } boss && IsAttacked(boss)
        || BattleFieldController.inst!.IsAnyOneInMyLocalCampArea(player.Pid);

    private static bool IsAttacked(ArmyBaseModel unit) => ArmyHelper.IsAnyEnemyAttackMe(unit, true);

    private static Vector3 ProcessPropPos(RobotPlayData data, BattlePlayerCtrl player)
    {
        var place = PlaceOf(
            player, Chance.Range(-6, 6), BornAreaOf(data, player) == ArmyBornAreaType.GrowthAdaptation ? Chance.Range(-5, 5) : RearRow());
        var grid = BattleFieldController.inst!.GridManager;
        var cells = grid.GetOpertingGrids(player, data.Skills);
        return grid.GetNearestGrid(cells, place, isFilterOutOccupied: true, isSetRed: false, data.Model)?.Position ?? place;
    }

    private static Vector3 ProcessSkillPos(RobotPlayData data, BattlePlayerCtrl player)
    {
        if (AimedSkillOf(data.Model) is not { } skill || GetSkillTargets(player, data.Model) is not [_, ..] targets)
            return PlaceOf(player, Chance.Range(-6, 6), RearRow());

        float landsIn = CommandSeconds + skill.PreDuration;
        var places = targets.ConvertAll(target => PlaceIn(landsIn, target));
        float reach = skill.Radius * WellWithin;
        Poj1981.GetTarget(places, reach, out var centre);
        return MiddleOf(places.FindAll(place => Vector3.Distance(place, centre) <= reach + 1));
    }

    /// <summary>
    /// Nearly the centre of the smallest circle round them. One that only covers them may have them all on its rim, which they leave with
    /// their next step.
    /// </summary>
    private static Vector3 MiddleOf(List<Vector3> places)
    {
        var middle = places[0];
        for (int step = 2; step < 50; step++)
            middle += (places.MaxBy(place => Vector3.DistanceSquared(place, middle)) - middle) / step;
        return middle;
    }

    /// <summary>Where a unit will be by then if it walks on as it does.</summary>
    private static Vector3 PlaceIn(float seconds, ArmyBaseModel unit) =>
        unit.view.IsInNormalMove
            ? unit.Position.MovedTowards(unit.view.NextMoveDestPos.WithY(unit.Position.Y), unit.MoveSpeed * seconds)
            : unit.Position;
}
