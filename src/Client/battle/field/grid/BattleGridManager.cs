using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>The cells that cover the field: which one lies where, to which area it belongs, and whether it is taken.</summary>
public sealed partial class BattleGridManager
{
    private const string CellTemplate = "BuildOut/BattlePrefabs/BattleGrid.prefab";

    /// <summary>Drawn any nearer to the ground, the squares would flicker with it.</summary>
    private const float CellHeight = 0.3f;

    /// <summary>By id: row after row.</summary>
    private readonly List<BattleGridController> _cells = [];
    private readonly List<int> _allGrids = [];
    private readonly Dictionary<AreaName, List<int>> _areaGrids = [];
    private int _rows, _columns;

    /// <summary>A cell's size along the world's x and z.</summary>
    private Vector2 _gridSize;

    public IReadOnlyList<BattleGridController> Cells => _cells;

    /// <summary>Where the ray meets the ground, or <see cref="DataDef.IllegalPos"/>. The layers are masks.</summary>
    public static Vector3 GetTouchedWorldPosition(Ray ray, int legalLayer, int illegalLayer) =>
        Physics.Raycast(ray, out var hit, layerMask: legalLayer | illegalLayer)
        && (Layers.Mask(hit.SceneObject.Layer) & illegalLayer) == 0
            ? hit.Point.WithY(0)
            : DataDef.IllegalPos;

    /// <param name="dicMapGridConfig">Rows, each a map whose values are its cells: an area's number, or "4;17".</param>
    /// <param name="hadObstacle">Whether a second number of 17 makes a cell an obstacle.</param>
    /// <exception cref="FormatException">The configuration is malformed; nothing was built.</exception>
    public void InitBattleGrid(IReadOnlyList<object?> dicMapGridConfig, bool hadObstacle)
    {
        var rows = dicMapGridConfig
            .Select(row => RecordReader.Of(row, "grid row").Map.Values.Select(ValueText.Of).ToArray())
            .ToArray();
        if (rows is not [{ Length: > 0 } first, ..] || rows.Any(row => row.Length != first.Length))
            throw new FormatException("The grid's rows are missing, empty or of different lengths.");
        var cells = rows
            .SelectMany((texts, row) => texts.Select((text, column) => (text, ReadCell(text, new(column, row), hadObstacle))))
            .ToArray();

        ClearGrid();
        if (ZrResources.Load<Template>(CellTemplate) is not { } template)
        {
            Log.Error("BattleGrid is null");
            return;
        }

        _rows = rows.Length;
        _columns = first.Length;
        _gridSize = new Vector2(
            (BattleFieldModel.kFieldMaxX - BattleFieldModel.kFieldMinX) / _rows,
            (BattleFieldModel.kFieldMaxZ - BattleFieldModel.kFieldMinZ) / _columns);
        App.inst.defaultBattleGridPanel.Transform.Rotation = Quaternion.Euler(90, 0, 0);
        foreach (var (text, data) in cells)
            InitBattleGridController(template, text, data);
    }

    public void ClearGrid()
    {
        foreach (var cell in _cells)
            cell.OrNull()?.SceneObject.Destroy();
        _cells.Clear();
        _allGrids.Clear();
        _areaGrids.Clear();
        _randomGridDic.Clear();
        _nearestGridCtrl = null;
    }

    /// <summary>A position beyond the field gives the cell at its border; an empty grid gives none.</summary>
    public BattleGridController? PositionToBattleGridCtrl(Vector3 targetPos) =>
        _cells.Count > 0 ? _cells[IdOf(IndexAt(targetPos.X, targetPos.Z))] : null;

    public bool IsInArea(AreaName name, Vector3 pos) => PositionToBattleGridCtrl(pos)?.GridData.AreaName == name;

    /// <summary>Whether the place lies in the camp of the viewer's side, whichever ally's part it is, or in the other.</summary>
    public bool IsInCamp(bool ofLocalSide, Vector3 pos) => IsOfCamp(ofLocalSide, PositionToBattleGridCtrl(pos));

    /// <summary>The place itself when it lies in that camp, or else the middle of the camp's nearest cell.</summary>
    public Vector3 NearestInCamp(bool ofLocalSide, Vector3 pos)
    {
        if (IsInCamp(ofLocalSide, pos))
            return pos;
        var (nearest, least) = (pos, float.MaxValue);
        foreach (var cell in _cells)
        {
            float distance = Vector3.DistanceSquared(cell.Position, pos);
            if (distance < least && IsOfCamp(ofLocalSide, cell))
            {
                nearest = cell.Position;
                least = distance;
            }
        }
        return nearest;
    }

    /// <summary>Whether the place lies in either camp, or that little way from one.</summary>
    public bool IsNearCamp(Vector3 pos, float distance)
    {
        return IsInAnyCamp(-distance, -distance) || IsInAnyCamp(-distance, distance)
            || IsInAnyCamp(distance, -distance) || IsInAnyCamp(distance, distance);

        bool IsInAnyCamp(float x, float z) =>
            PositionToBattleGridCtrl(pos + new Vector3(x, 0, z))?.GridData.AreaName is AreaName.LocalCampArea
                or AreaName.LocalFriendCampArea or AreaName.LocalAndFriendCampArea or AreaName.OpponentCampArea;
    }

    public Vector3 GetBattleGridPosWithIndex(int index) =>
        index >= 0 && index < _cells.Count ? _cells[index].Position : Vector3.Zero;

    public bool JudgeIsGridOccupied(BattleGridController gridCtrl, bool isSetRed)
    {
        bool isOccupied = gridCtrl.GridData.HadObstacle || IsAnyUnitAt(gridCtrl.Position.XZ);
        if (isOccupied && isSetRed)
            gridCtrl.SetColor(GridColorType.Red);
        return isOccupied;
    }

    /// <summary>The lowest and the highest column and row that the unit's body covers.</summary>
    public (GridIndex First, GridIndex Last) GetArmyOccupiedGrid(ArmyBaseModel army)
    {
        var (at, reach) = (army.Transform.Position, ReachOf(army));
        return (IndexAt(at.X + reach, at.Z + reach), IndexAt(at.X - reach, at.Z - reach));
    }

    /// <summary>The ids of the ring of cells around a unit, row by row.</summary>
    public List<int> GetSurroundGrid(ArmyBaseModel army) => AddRing([], GetArmyOccupiedGrid(army));

    public List<int> GetSurroundGrid(GridIndex index) => AddRing([], (index, index));

    private static BattleGridData ReadCell(string text, GridIndex index, bool hadObstacle)
    {
        var codes = Array.ConvertAll(text.Split(';'), code => (AreaName)RecordReader.ParseInt(code, "grid cell"));
        return new BattleGridData(codes[0], index, hadObstacle && codes is [_, AreaName.Obstacle]);
    }

    private static bool IsOfCamp(bool ofLocalSide, BattleGridController? cell) => cell?.GridData.AreaName switch
    {
        AreaName.LocalCampArea or AreaName.LocalFriendCampArea or AreaName.LocalAndFriendCampArea => ofLocalSide,
        AreaName.OpponentCampArea => !ofLocalSide,
        _ => false,
    };

    private static float ReachOf(ArmyBaseModel army) => army.BodyRadius;

    private void InitBattleGridController(Template template, string text, BattleGridData data)
    {
        var (column, row) = data.Index;
        var middle = new Vector2(BattleFieldModel.kFieldMaxX, BattleFieldModel.kFieldMaxZ)
            - _gridSize * new Vector2(row + 0.5f, column + 0.5f);

        var cell = template.Instantiate(App.inst.defaultBattleGridPanel.Transform).Get<BattleGridController>()!;
        cell.SceneObject.Name = $"{row}_{column}_{text}";
        cell.Rect.Size = _gridSize - Vector2.One;
        cell.Transform.LocalPosition = middle.WithZ(-CellHeight);
        cell.Init(this, data, _cells.Count, new Vector3(middle.X, 0, middle.Y));

        _cells.Add(cell);
        _allGrids.Add(cell.Id);
        if (!_areaGrids.TryGetValue(data.AreaName, out var area))
            _areaGrids[data.AreaName] = area = [];
        area.Add(cell.Id);
    }

    private GridIndex IndexAt(float x, float z) => new(
        (int)Math.Clamp((BattleFieldModel.kFieldMaxZ - z) / _gridSize.Y, 0, _columns - 1),
        (int)Math.Clamp((BattleFieldModel.kFieldMaxX - x) / _gridSize.X, 0, _rows - 1));

    private int IdOf(GridIndex index) => index.Row * _columns + index.Column;

    private bool IsAnyUnitAt(Vector2 point)
    {
        var armies = ArmyFrameBuffer.GetAllAliveArmies();
        for (int i = 0; i < armies.Count; i++)
        {
            if (Vector2.Distance(armies[i].Transform.Position.XZ, point) < ReachOf(armies[i]) + _gridSize.X / 2)
                return true;
        }
        return false;
    }

    private List<int> AddRing(List<int> ids, (GridIndex First, GridIndex Last) footprint)
    {
        var (first, last) = footprint;
        for (int row = Math.Max(first.Row - 1, 0); row <= Math.Min(last.Row + 1, _rows - 1); row++)
        {
            for (int column = Math.Max(first.Column - 1, 0); column <= Math.Min(last.Column + 1, _columns - 1); column++)
            {
                if (row < first.Row || row > last.Row || column < first.Column || column > last.Column)
                    ids.Add(IdOf(new GridIndex(column, row)));
            }
        }
        return ids;
    }
}
