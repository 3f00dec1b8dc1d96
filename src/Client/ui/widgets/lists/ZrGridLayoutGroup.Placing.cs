/*
 * Slides the grid's children into their slots over a timed move, and measures the size the grid
 * asks for. StartMove fixes the block's offset and places the items at their starting points;
 * OnFixedStep then advances _tweenValue from 0 to 1 and places them again at each step. Both the
 * measuring and the offset count cells through CellsAlong and LinesOf, which depend on
 * LayoutChildren and the constraint.
 */
namespace Arvenhold.Client.UI;

// Only the move places items; the engine's layout passes leave them alone.
public partial class ZrGridLayoutGroup
{
    private const float Slack = 0.001f;

    /// <summary>How many slots from its own an item begins a move, with the ring turning up or down.</summary>
    public float incAdjust = 1, decAdjust = -1;

    private Vector2 _startOffset;
    private float _tweenValue;
    private bool _isTweening;
    private bool _isAsceding = true;

    public enum Corner { UpperLeft, UpperRight, LowerLeft, LowerRight }

    /// <summary>
    /// The values serve as vector indexes, 0 for x and 1 for y, so their order must stay.
    /// </summary>
    public enum Axis { Horizontal, Vertical }

    public enum Constraint { Flexible, FixedColumnCount, FixedRowCount }

    /// <summary>Only kept: placing always begins at the upper left.</summary>
    public Corner startCorner { get; set => Change(ref field, value); }

    public Axis startAxis { get; set => Change(ref field, value); }

    public Vector2 cellSize { get; set => Change(ref field, value); } = new(100);

    public Vector2 spacing { get; set => Change(ref field, value); }

    public Constraint constraint { get; set => Change(ref field, value); }

    /// <summary>
    /// At least 1, because LinesOf divides by it.
    /// </summary>
    public int constraintCount { get; set => Change(ref field, Math.Max(value, 1)); } = 2;

    private Vector2 Pitch => cellSize + spacing;

    /// <summary>
    /// A flexible grid asks for a roughly square block: 10 children give 4 columns. Its height
    /// follows from the columns that fit the current width.
    /// </summary>
    protected override float MeasureWidth() => Padding.Horizontal + Extent(0,
        constraint == Constraint.Flexible ? (int)Math.Ceiling(Math.Sqrt(LayoutChildren.Count)) : CellsAlong(0));

    protected override float MeasureHeight() => Padding.Vertical + Extent(1,
        constraint == Constraint.Flexible ? LinesOf(CellsAlong(0)) : CellsAlong(1));

    protected override void PlaceHorizontally() { }

    protected override void PlaceVertically() { }

    /// <summary>A move takes 50 steps of 0.02 s.</summary>
    protected override void OnFixedStep()
    {
        if (!_isTweening)
            return;

        _tweenValue += 50 * Clock.Step * Clock.Step;
        // Rounding may leave the sum of the steps just below 1; the slack spares the move an extra
        // step.
        if (_tweenValue >= 1 - Slack)
        {
            _tweenValue = 1;
            // Cleared before the event, so that a handler can start the next move without having
            // it cancelled here. The items reach their final places only after the handlers have
            // run.
            _isTweening = false;
            RaiseOnTweenFinished();
        }
        UpdateChildPosition();
    }

    private void StartMove()
    {
        _isTweening = true;
        _tweenValue = 0;
        CalculateStartOffset();
        UpdateChildPosition();
    }

    private void CalculateStartOffset()
    {
        CollectChildren();
        int along = (int)startAxis, across = 1 - along;
        int perLine = Math.Max(1, Math.Min(CellsAlong(along), LayoutChildren.Count));
        int lines = Math.Max(1, Math.Min(CellsAlong(across), LinesOf(perLine)));
        var (columns, rows) = startAxis == Axis.Horizontal ? (perLine, lines) : (lines, perLine);
        _startOffset = new Vector2(StartOffset(0, Extent(0, columns)), StartOffset(1, Extent(1, rows)));
    }

    private void UpdateChildPosition()
    {
        // Without a highlight index the data items are centred: 3 of them among 7 slots begin at
        // slot 2.
        int slot = HiligtIndex >= 1 ? HiligtIndex : Math.Max(0, DisplayItemCount - _dataChildren.Count) / 2, row = 0;
        // Runs from 1 to 0 or from -1 to 0 with the default adjustments, so the items end exactly
        // on their slots.
        float lag = _isAsceding ? incAdjust - _tweenValue : decAdjust + _tweenValue;
        for (int i = 0; i < _goChildren.Count; i++)
        {
            if (constraint == Constraint.FixedRowCount && i > 0 && i % DisplayItemCount == 0)
            {
                row++;
                slot = 0;
            }
            // The fixed item's slot is left free for it, and the ring wraps to slot 0 after the
            // last one.
            if (slot == FixedIndex && _hasShownFixed)
                slot = (slot + 1) % DisplayItemCount;
            if (_goChildren[i].OrNull()?.Rect is not { } item)
                continue;

            // The fixed item gets no lag, so it stands still while the others move, and it uses up
            // no slot of the ring.
            if (item.SceneObject == _goFixed && FixedIndex >= 0)
            {
                PlaceFixed(item);
                continue;
            }
            item.Size = cellSize;
            PlaceInSlot(item, slot + lag);
            PlaceAlong(item, 1, _startOffset.Y + row * Pitch.Y, cellSize.Y);
            slot = (slot + 1) % DisplayItemCount;
        }
    }

    /// <summary>Across the row the fixed item stays on the grid's pivot.</summary>
    private void PlaceFixed(UIRect item)
    {
        PlaceInSlot(item, FixedIndex);
        var position = item.Transform.LocalPosition;
        position[1 - (int)startAxis] = 0;
        item.Transform.LocalPosition = position;
    }

    private void PlaceInSlot(UIRect item, float slot) =>
        PlaceAlong(item, (int)startAxis, _startOffset.X + slot * Pitch.X, cellSize.X);

    private int CellsAlong(int axis)
    {
        // With 7 children and 3 fixed columns, axis 0 gives 3 and axis 1 gives 3 lines, the last
        // one partly filled.
        if (constraint != Constraint.Flexible)
            return constraint == Constraint.FixedColumnCount == (axis == 0) ? constraintCount : LinesOf(constraintCount);
        // The last cell needs no spacing after it, so one spacing is added: 430 wide without
        // padding, with cells of 100 and spacing of 10, holds 440 / 110 = 4. A pitch of zero or
        // less sets no limit, and CalculateStartOffset caps the result by the number of children.
        return Pitch[axis] <= 0
            ? int.MaxValue
            : Math.Max(1, (int)((Rect.Size[axis] - Padding.Total[axis] + spacing[axis] + Slack) / Pitch[axis]));
    }

    private int LinesOf(int perLine) => (int)Math.Ceiling((double)LayoutChildren.Count / perLine);

    private float Extent(int axis, int cells) => cells * Pitch[axis] - spacing[axis];
}
