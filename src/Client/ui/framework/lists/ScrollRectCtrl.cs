namespace Arvenhold.Client.UI;

/// <summary>A scroll view over a grid. When its children change, call <see cref="SetConnectSizeDelta"/>.</summary>
public class ScrollRectCtrl : ZrScrollRect
{
    private const float SpaceAtEnd = 30;

    /// <summary>Found at creation; its object is the content.</summary>
    public GridLayout? gridlayoutGroup;

    /// <summary>The columns follow from the view's width, across which the content must stretch.</summary>
    public bool IsAdaption;

    /// <summary>How many cells the view shows at once, for screens that ask; the view itself does not read it.</summary>
    public int viewCount;

    /// <summary>Sizes the content for its children, inactive ones and those about to be destroyed too.</summary>
    public void SetConnectSizeDelta()
    {
        // A view on a page that was never shown has not woken yet. It sizes itself when it starts.
        if (gridlayoutGroup != null && Content == null)
            return;
        if (gridlayoutGroup == null)
            Log.Error($"{this} has no grid layout. Ignore this if its template never had one.");
        else
            Content.SizeDelta = SizeOf(gridlayoutGroup, Content.Transform.Children.Count) + new Vector2(0, SpaceAtEnd);
    }

    protected override void OnAwake()
    {
        gridlayoutGroup = SceneObject.GetInChildren<GridLayout>();
        if (gridlayoutGroup != null)
            Content = gridlayoutGroup.Rect;
    }

    protected override void OnStart() => SetConnectSizeDelta();

    private Vector2 SizeOf(GridLayout grid, int children)
    {
        int perLine = IsAdaption ? ColumnsThatFit(grid) : grid.ConstraintCount;
        var lines = (grid.CellSize + grid.Spacing) * MathF.Ceiling((float)children / perLine) - grid.Spacing;
        if (IsAdaption)
            return new Vector2(0, lines.Y);
        return grid.Constraint == GridConstraint.FixedRowCount
            ? new Vector2(lines.X + grid.Padding.Horizontal, grid.CellSize.Y * perLine)
            : new Vector2(grid.CellSize.X * perLine, lines.Y);
    }

    private int ColumnsThatFit(GridLayout grid)
    {
        // Inside a dialog that is still scaled to nothing, only the view's own rectangle can be measured.
        float width = float.MaxNumber(Rect.Width, Rect.BoundsIn(Transform).Width);
        return Math.Max(1, (int)((width - grid.Padding.Horizontal + 0.01f) / (grid.CellSize.X + grid.Spacing.X)));
    }
}
