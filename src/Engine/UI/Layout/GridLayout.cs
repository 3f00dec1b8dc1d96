/*
 * Arranges a layout group's children in equal cells. The base collects the children before it
 * measures or places, and CellsInUse turns their number into columns and rows. From these Extent
 * gives the block's size and Place each child's position, one axis at a time.
 */
namespace Arvenhold.Engine;

/// <summary>Children in cells of one size, from the top left, or wholly mirrored where texts begin at the right.</summary>
public class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set => Change(ref field, value); } = new(100, 100);

    public Vector2 Spacing { get; set => Change(ref field, value); }

    public GridConstraint Constraint { get; set => Change(ref field, value); }

    /// <summary>The fixed number of columns or rows; at least 1.</summary>
    public int ConstraintCount { get; set => Change(ref field, Math.Max(value, 1)); } = 2;

    /// <summary>Horizontal fills a row before it begins the next, vertical a column.</summary>
    public GridAxis StartAxis { get; set => Change(ref field, value); }

    private Vector2 Pitch => CellSize + Spacing;

    protected override float MeasureWidth() => Extent(0, CellsInUse().Columns) + Padding.Horizontal;

    protected override float MeasureHeight() => Extent(1, CellsInUse().Rows) + Padding.Vertical;

    protected override void PlaceHorizontally() => Place(0);

    protected override void PlaceVertically() => Place(1);

    private void Place(int axis)
    {
        var (columns, rows) = CellsInUse();
        int perLine = StartAxis == GridAxis.Horizontal ? columns : rows;
        float start = StartOffset(axis, Extent(axis, axis == 0 ? columns : rows));
        bool isMirrored = axis == 0 && TextShaper.Current is { BeginsAtRight: true };
        for (int i = 0; i < LayoutChildren.Count; i++)
        {
            int cell = axis == (int)StartAxis ? i % perLine : i / perLine;
            float distance = start + cell * Pitch[axis];
            PlaceAlong(LayoutChildren[i], axis, isMirrored ? Rect.Width - distance - CellSize.X : distance, CellSize[axis]);
        }
    }

    private (int Columns, int Rows) CellsInUse()
    {
        int count = LayoutChildren.Count;
        // Returning here keeps the cap below from making perLine zero, by which LinesFor would
        // divide.
        if (count == 0)
            return (0, 0);

        int axis = (int)StartAxis;
        // A count fixed across the start axis is the number of lines: 7 children in 2 fixed rows,
        // filled horizontally, make 4 columns.
        int perLine = Constraint switch
        {
            GridConstraint.Flexible => CellsThatFit(axis),
            _ when Constraint == GridConstraint.FixedColumnCount == (StartAxis == GridAxis.Horizontal) => ConstraintCount,
            _ => LinesFor(count, ConstraintCount),
        };
        // Empty cells must not widen the block that is aligned, and int.MaxValue would overflow in
        // LinesFor.
        perLine = Math.Min(perLine, count);
        return axis == 0 ? (perLine, LinesFor(count, perLine)) : (LinesFor(count, perLine), perLine);
    }

    /// <summary>
    /// One spacing is added because n cells have n - 1 gaps: without padding, a width of 320 with
    /// cells of 100 and spacing 10 fits 330 / 110 = 3.
    /// </summary>
    private int CellsThatFit(int axis) => Pitch[axis] <= 0
        ? int.MaxValue
        : Math.Max(1, (int)((Rect.Size[axis] - Padding.Total[axis] + Spacing[axis] + 0.001f) / Pitch[axis]));

    private float Extent(int axis, int cells) => cells == 0 ? 0 : cells * Pitch[axis] - Spacing[axis];

    private static int LinesFor(int count, int perLine) => (count + perLine - 1) / perLine;
}

public enum GridConstraint { Flexible, FixedColumnCount, FixedRowCount }

public enum GridAxis { Horizontal, Vertical }
