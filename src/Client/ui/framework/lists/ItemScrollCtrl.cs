namespace Arvenhold.Client.UI;

/// <summary>
/// A vertical list with an empty cell for every row, so that its length is right at once. Only the rows near the view have
/// objects, which the screen puts into their cells and takes back.
/// </summary>
public sealed class ItemScrollCtrl : Component
{
    private const string CellPath = "BuildOut/SceneTemplates/PVPScene/RankItemParent.template";

    /// <summary>Rows kept above the first visible one.</summary>
    private const int ExtraCount = 2;

    public ScrollRectCtrl ScrollCtrl = null!;
    public SceneObject ItemContainer = null!, ItemHideContainer = null!;
    public UIRect ScrollCtrlRect = null!;

    /// <summary>The view stretches over the canvas's height, less its margins.</summary>
    public bool IsAdaption;

    private readonly List<SceneObject> _itemParentList = [];

    /// <summary>The rows that have objects, in ascending order.</summary>
    private readonly List<int> _shownRows = [];

    private CreateShowItemCallBack _createShowItemCallBack = null!;
    private HideShowItemCallBack _hideShowItemCallBack = null!;
    private float _showAreaHeight;
    private int _showCount, _lastIdx = -ExtraCount;
    private bool _isInitFinish;

    /// <summary>Puts the row's object, a pooled or a new one, under its cell. It may be filled later.</summary>
    public delegate SceneObject? CreateShowItemCallBack(SceneObject parent, SceneObject hideParent, int idx);

    /// <summary>Moves the row's object out of its cell and pools it.</summary>
    public delegate void HideShowItemCallBack(SceneObject hideParent, int idx);

    private GridLayout Grid => ScrollCtrl.gridlayoutGroup ??= ItemContainer.Get<GridLayout>()!;

    private float Pitch => Grid.CellSize.Y + Grid.Spacing.Y;

    /// <summary>A second call uses the cells again, once the screen has taken its old objects out of them.</summary>
    public void Init(int itemCount, CreateShowItemCallBack create, HideShowItemCallBack hide)
    {
        _createShowItemCallBack = create;
        _hideShowItemCallBack = hide;
        ScrollCtrl.StopMovement();
        Grid.Rect.AnchoredPosition = Vector2.Zero;
        Refill(itemCount);
    }

    /// <summary>
    /// Fills the list anew under the reader's eyes, once the screen has taken its old objects out of the cells.
    /// </summary>
    public void Refill(int itemCount)
    {
        _isInitFinish = false;
        _shownRows.Clear();
        MakeCells(Math.Max(itemCount, 0));
        SetConnectSizeDelta(_itemParentList.Count);
        _showCount = (int)MathF.Ceiling(Math.Max(_showAreaHeight, ScrollCtrlRect.Height) / Pitch);

        float top = Math.Max(0, Grid.Rect.AnchoredPosition.Y / Pitch);
        _lastIdx = (int)top - ExtraCount;
        ShowRows(_lastIdx, (int)MathF.Ceiling(top) + _showCount - 1);
        _isInitFinish = true;
    }

    /// <summary>Forgets rows and cells. The screen empties both containers before it calls <see cref="Init"/> again.</summary>
    public void ClearData()
    {
        _shownRows.Clear();
        _itemParentList.Clear();
        _lastIdx = -ExtraCount;
    }

    public void OnScorllRectValueChange(Vector2 value)
    {
        if (!_isInitFinish || _itemParentList.Count == 0)
            return;

        float range = Math.Max(0, Grid.Rect.Height - Pitch * _showCount);
        int idx = (int)MathF.Floor((1 - value.Y) * range / Pitch) - ExtraCount;

        // The least move from the top already brings the edge of one more row into view.
        if (idx != _lastIdx || value.Y < 1)
            ScrollItemCallBack(idx, _lastIdx, ExtraCount + _showCount);
        _lastIdx = idx;
    }

    /// <summary>Sizes the content for so many cells, without the grid's padding.</summary>
    public void SetConnectSizeDelta(float itemCount)
    {
        var across = Grid.CellSize * Grid.ConstraintCount;
        var along = (Grid.CellSize + Grid.Spacing) * MathF.Ceiling(itemCount / Grid.ConstraintCount) - Grid.Spacing;
        Grid.Rect.SizeDelta = Grid.Constraint == GridConstraint.FixedRowCount ? along.WithY(across.Y) : along.WithX(across.X);
    }

    protected override void OnAwake()
    {
        // Inside a dialog that is still scaled to nothing, the bounds are no number.
        var frame = ScrollCtrlRect.SceneObject.Parent!.Rect!;
        _showAreaHeight = IsAdaption
            ? Screen.Size.Y - (ScrollCtrlRect.OffsetMin.Y - ScrollCtrlRect.OffsetMax.Y)
            : float.MaxNumber(frame.Height, frame.BoundsIn(frame.Transform).Height);
    }

    private void MakeCells(int count)
    {
        var cell = ZrResources.Load<Template>(CellPath)!;
        while (_itemParentList.Count < count)
            _itemParentList.Add(cell.Instantiate(ItemContainer.Transform));
        for (int last = _itemParentList.Count - 1; last >= count; last--)
        {
            _itemParentList[last].Destroy();
            _itemParentList.RemoveAt(last);
        }
    }

    private void ScrollItemCallBack(int idx, int lastIdx, int windowSize)
    {
        bool keepsRowAbove = idx < lastIdx || (idx == lastIdx && _shownRows.Contains(idx));
        ShowRows(keepsRowAbove ? idx : idx + 1, idx + windowSize);
    }

    /// <summary>Takes objects back first, so that the screen's pool can serve the new rows.</summary>
    private void ShowRows(int first, int last)
    {
        for (int place = 0; place < _shownRows.Count;)
        {
            if (_shownRows[place] < first || _shownRows[place] > last)
                HideOneItem(_shownRows[place]);
            else
                place++;
        }
        for (int idx = Math.Max(first, 0); idx <= last && idx < _itemParentList.Count; idx++)
            CreateOneItem(idx);
    }

    private void CreateOneItem(int idx)
    {
        int place = _shownRows.BinarySearch(idx);
        if (place < 0 && _createShowItemCallBack(_itemParentList[idx], ItemHideContainer, idx) != null)
            _shownRows.Insert(~place, idx);
    }

    private void HideOneItem(int idx)
    {
        _shownRows.Remove(idx);
        _hideShowItemCallBack(ItemHideContainer, idx);
    }
}
