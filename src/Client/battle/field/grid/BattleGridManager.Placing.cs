using Arvenhold.Client.Cards;

namespace BattleLogic;

public enum ArmyBornAreaType { None, All, Migration, Self, GrowthAdaptation }

// Where a card may be put, and how the cells say so.
public sealed partial class BattleGridManager
{
    private readonly List<int> _candidates = [];
    private readonly List<GridSortData> _byDistance = [];
    private BattleGridController? _nearestGridCtrl;

    // While a status lights the whole field, a card's own request is only remembered.
    private bool _isEffectByBuff, _isShow;
    private ManuaCardData? _data;

    public static ArmyBornAreaType GetBornAreaType(BattlePlayerCtrl playerCtrl, IReadOnlyList<SkillInfo?> skills)
    {
        if (playerCtrl.Model.IsCanDeployAtAnyWhere)
            return ArmyBornAreaType.All;
        for (int i = 0; i < skills.Count; i++)
        {
            for (int k = 0; k < skills[i]?.SkillAffects.Count; k++)
            {
                switch (skills[i]!.SkillAffects[k].eventType)
                {
                    case AffectEventType.DeployAtAnyWhere: return ArmyBornAreaType.All;
                    case AffectEventType.Migration: return ArmyBornAreaType.Migration;
                    case AffectEventType.GrowthAdaptation: return ArmyBornAreaType.GrowthAdaptation;
                }
            }
        }
        return ArmyBornAreaType.Self;
    }

    /// <summary>The ids of the cells that a card with these skills may use; some may repeat. Good until the next call.</summary>
    public IReadOnlyList<int> GetOpertingGrids(BattlePlayerCtrl playerCtrl, IReadOnlyList<SkillInfo?> skills) =>
        GetBornAreaType(playerCtrl, skills) switch
        {
            ArmyBornAreaType.All => _allGrids,
            ArmyBornAreaType.Migration => GetMigrationGridId(playerCtrl),
            ArmyBornAreaType.GrowthAdaptation => GetGrowthAdaptationGridId(playerCtrl),
            _ => GetPlayerOperatingAreasGridId(playerCtrl),
        };

    /// <param name="isFilterOutOccupied">Passes over occupied cells; none is left when all are.</param>
    /// <param name="isSetRed">Shows the player which ones were passed over.</param>
    /// <param name="newcomer">
    /// Passes also over free cells on which this card would be built into another or over the field's edge.
    /// </param>
    public BattleGridController? GetNearestGrid(
        IReadOnlyList<int> allGrids, Vector3 targetPos, bool isFilterOutOccupied, bool isSetRed = true,
        CardBaseModel? newcomer = null)
    {
        if (allGrids.Count == 0)
            Log.Error("GetNearestGrid error");

        _byDistance.Clear();
        for (int i = 0; i < allGrids.Count; i++)
            _byDistance.Add(
                new GridSortData(_cells[allGrids[i]], Vector3.DistanceSquared(_cells[allGrids[i]].Position, targetPos)));

        while (_byDistance.Count > 0)
        {
            var cell = TakeNearest();
            if (!isFilterOutOccupied || (!JudgeIsGridOccupied(cell, isSetRed) && HasRoom(cell.Position, newcomer)))
                return cell;
        }
        return null;
    }

    /// <summary>A spell is cast where the finger is; a unit takes the nearest free cell.</summary>
    /// <returns><see cref="DataDef.IllegalPos"/> when there is none.</returns>
    public Vector3 GetLegalBornPos(BattlePlayerCtrl playerCtrl, CardBaseModel model, IReadOnlyList<SkillInfo?> skills,
        Vector3 fingerPos)
    {
        if (model.Type == CardType.Skill)
            return fingerPos;

        _nearestGridCtrl?.SetColor(GridColorType.LightGreen);
        _nearestGridCtrl =
            GetNearestGrid(GetOpertingGrids(playerCtrl, skills), fingerPos, isFilterOutOccupied: true, newcomer: model);
        _nearestGridCtrl?.SetColor(GridColorType.Green);
        return _nearestGridCtrl?.Position ?? DataDef.IllegalPos;
    }

    /// <summary>Lights the player's own areas, or puts them out.</summary>
    public void ShowGridAreaIndiator(BattlePlayerCtrl playerCtrl, bool isShow) =>
        Light(GetPlayerOperatingAreasGridId(playerCtrl), isShow);

    /// <summary>Lights the cells that a card may use, or without a card all of them.</summary>
    /// <param name="isBuff">The request of the status that allows deploying anywhere. It holds until that withdraws it.</param>
    public void ShowAreaIndiator(BattlePlayerCtrl playerCtrl, bool isShow, ManuaCardData? data, bool isBuff)
    {
        if (!isBuff)
        {
            _isShow = isShow;
            _data = data;
        }
        if (_isEffectByBuff && !isBuff)
        {
            // Only the marks of the last drag go.
            Light(_allGrids, isShow: true);
            return;
        }

        _isEffectByBuff = isShow && isBuff;
        if (data?.Model.Type != CardType.Skill)
            Light(data == null ? _allGrids : GetOpertingGrids(playerCtrl, data.Skills), isShow);
    }

    /// <summary>Gives a card that is still being dragged its own cells back.</summary>
    public void ReShowAreaIndiator(BattlePlayerCtrl playerCtrl) => ShowAreaIndiator(playerCtrl, _isShow, _data, isBuff: false);

    /// <summary>Units that are put on top of each other walk apart; a building would stand in the other one for good.</summary>
    private static bool HasRoom(Vector3 place, CardBaseModel? newcomer)
    {
        if (newcomer is not ArmyCardModel { Type: CardType.Prop } building)
            return true;
        float radius = building.ColliderRadius * building.Scale;
        var armies = ArmyFrameBuffer.GetAllAliveArmies();
        for (int i = 0; i < armies.Count; i++)
        {
            if (armies[i].IsStructure && Vector3.Distance(armies[i].Position, place) < armies[i].BodyRadius + radius)
                return false;
        }
        return IsOnField(place + new Vector3(radius, 0, radius)) && IsOnField(place - new Vector3(radius, 0, radius));
    }

    private static bool IsOnField(Vector3 place) => BattleFieldModel.Clamp(place) == place;

    private static int SortByDistanceFromGridToFingerPosAsc(GridSortData a, GridSortData b) => a.Value.CompareTo(b.Value);

    /// <summary>Mostly the first will do, which is no reason to sort hundreds in every frame of a drag.</summary>
    private BattleGridController TakeNearest()
    {
        int nearest = 0;
        for (int i = 1; i < _byDistance.Count; i++)
        {
            if (SortByDistanceFromGridToFingerPosAsc(_byDistance[i], _byDistance[nearest]) < 0)
                nearest = i;
        }
        var cell = _byDistance[nearest].GridCtrl;
        _byDistance.RemoveAt(nearest);
        return cell;
    }

    private void Light(IReadOnlyList<int> ids, bool isShow)
    {
        _nearestGridCtrl = null;
        for (int i = 0; i < ids.Count; i++)
            _cells[ids[i]].OrNull()?.SetColor(isShow ? GridColorType.LightGreen : GridColorType.None);
    }

    private List<int> GetPlayerOperatingAreasGridId(BattlePlayerCtrl playerCtrl)
    {
        _candidates.Clear();
        for (int i = 0; i < playerCtrl.LstOperatingAreas.Count; i++)
            AddArea(playerCtrl.LstOperatingAreas[i]);
        return _candidates;
    }

    /// <summary>The camp, and the cells around each of the player's structures that stands on neutral ground.</summary>
    private List<int> GetMigrationGridId(BattlePlayerCtrl playerCtrl)
    {
        var ids = GetPlayerOperatingAreasGridId(playerCtrl);
        var armies = ArmyFrameBuffer.GetAllAliveArmies(playerCtrl.Faction);
        for (int i = 0; i < armies.Count; i++)
        {
            if (armies[i].TypeOfArmy == CardType.Prop && IsInArea(AreaName.NeutralArea, armies[i].Transform.Position))
                AddRing(ids, GetArmyOccupiedGrid(armies[i]));
        }
        return ids;
    }

    private List<int> GetGrowthAdaptationGridId(BattlePlayerCtrl playerCtrl)
    {
        GetPlayerOperatingAreasGridId(playerCtrl);
        AddArea(AreaName.NeutralArea);
        return _candidates;
    }

    private void AddArea(AreaName area)
    {
        if (_areaGrids.TryGetValue(area, out var ids))
            _candidates.AddRange(ids);
    }

    private readonly record struct GridSortData(BattleGridController GridCtrl, float Value);
}
