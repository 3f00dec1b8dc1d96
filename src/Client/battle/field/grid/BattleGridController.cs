namespace BattleLogic;

public enum GridColorType { None, Red, Green, LightGreen }

/// <summary>Rows run along the world's x and columns along its z, both from the greatest value down.</summary>
public readonly record struct GridIndex(int Column, int Row);

public sealed record BattleGridData(AreaName AreaName, GridIndex Index, bool HadObstacle);

/// <summary>One cell of the deployment grid. It lights up while a card is dragged.</summary>
public sealed class BattleGridController : UIComponent
{
    private static readonly Color Red = new(0.95f, 0.17f, 0, 0.8f);
    private static readonly Color Green = new(0.28f, 0.83f, 0.1f, 0.8f);
    private static readonly Color LightGreen = new(0.28f, 0.83f, 0.1f, 0.6f);

    public Image Img = null!;

    /// <summary>A pale edge, since green alone hardly shows on turf.</summary>
    public Image Edge = null!;

    /// <summary>The looks of a cell that may be used, and of one that is chosen or taken.</summary>
    public Sprite? Open, Marked;

    private BattleGridManager _grid = null!;

    public BattleGridData GridData { get; private set; } = null!;
    public int Id { get; private set; }
    public GridColorType CurColor { get; private set; }

    /// <summary>Its middle, on the ground.</summary>
    public Vector3 Position { get; private set; }

    public void Init(BattleGridManager grid, BattleGridData gridData, int id, Vector3 position)
    {
        _grid = grid;
        GridData = gridData;
        Id = id;
        Position = position;
        SetColor(GridColorType.None);
    }

    public void SetColor(GridColorType color)
    {
        CurColor = color;
        SceneObject.Active = color != GridColorType.None;
        Img.Sprite = color == GridColorType.LightGreen ? Open : Marked;
        Img.Color = color switch { GridColorType.Red => Red, GridColorType.Green => Green, _ => LightGreen };
        Edge.Alpha = color == GridColorType.Green ? 1 : 0.2f;
    }

    // Units walk on while the pointer rests.
    protected override void OnFixedStep()
    {
        if (CurColor == GridColorType.Red && !_grid.JudgeIsGridOccupied(this, isSetRed: false))
        {
            SetColor(GridColorType.LightGreen);
            ReSetArmyPos();
        }
        if (CurColor == GridColorType.Green && _grid.JudgeIsGridOccupied(this, isSetRed: true))
            ReSetArmyPos();
    }

    private static void ReSetArmyPos()
    {
        if (BattleFieldController.inst?.ManualCardPlayCtrl.OrNull() is { CurMoveData: { } card } hand)
            hand.MovePreLoad(card, hand.CurMovePos, needPreModeCreated: true);
    }
}
