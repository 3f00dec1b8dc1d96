namespace Arvenhold.Client.UI;

/// <summary>
/// Shows any number of rows in cells of one size with a fixed pool of items, which the screen makes: call
/// <see cref="MakeRows"/>, then <see cref="SetDataCount"/>. <see cref="Init"/> and <see cref="CreateTemplateForShow"/> do
/// the former in steps.
/// Cells are counted from the content's pivot, which belongs in its top left corner.
/// </summary>
public sealed class UIWarpContent_V2 : Component
{
    /// <summary>Fills an item for a row. It also gets -1 and indexes beyond the rows, which it must ignore.</summary>
    public Action<SceneObject, int>? onInitializeItem;

    /// <summary>Raised again and again while the view is at the end that <see cref="onUpdateValue"/> names.</summary>
    public Action? onUpdateDataCount;

    public OnUpdateValue onUpdateValue;
    public Arrangement arrangement;
    public int maxPerLine = 1;
    public float cellWidth = 200, cellHeight = 200;
    public float cellWidthSpace, cellHeightSpace;
    public int viewLinesCount = 2;

    /// <summary>Spare lines on either side of the view.</summary>
    public int updateDetalCount = 2;

    public Vector2 originalContentPos;
    public ScrollView scrollRect = null!;
    public UIRect content = null!;
    public float itemScale = 1;

    /// <summary>The pool, in the order of its rows.</summary>
    private readonly List<UIWarpContentItem_V2> listItem = [];

    private int curScrollPerLineIndex = -1;

    /// <summary>The direction of scrolling. A line runs across it.</summary>
    public enum Arrangement { Horizontal, Vertical }

    /// <summary>A normalised scroll position: zero is the bottom or the left, one the top or the right.</summary>
    public enum OnUpdateValue { ValueZero, ValueOne }

    public int ItemTemplateCount { get; private set; }

    /// <summary>-1 until a count has been given.</summary>
    public int dataCount { get; private set; } = -1;

    private bool IsVertical => arrangement == Arrangement.Vertical;

    private Vector2 Pitch => new(cellWidth + cellWidthSpace, cellHeight + cellHeightSpace);

    /// <summary>Forgets the pool, without touching its objects, and scrolls to the start.</summary>
    public void Init()
    {
        if (updateDetalCount == 0)
        {
            Log.Error("更新临界值不能为 0!!!!!!");
            return;
        }

        dataCount = -1;
        ItemTemplateCount = maxPerLine * (viewLinesCount + 2 * updateDetalCount);
        scrollRect.ValueChanged.RemoveAllListeners();
        scrollRect.ValueChanged.AddListener(onValueChanged);
        listItem.Clear();
        content.AnchoredPosition = originalContentPos;
    }

    /// <param name="items">Exactly <see cref="ItemTemplateCount"/> children of the content.</param>
    public void CreateTemplateForShow(IReadOnlyList<SceneObject> items)
    {
        if (items.Count != ItemTemplateCount)
        {
            Log.Error("预制 实例化个数有误！！！");
            return;
        }

        foreach (var made in items)
        {
            WarpCells.HangOnPivot(made, content);
            var item = made.GetOrAdd<UIWarpContentItem_V2>();
            item.WarpContent_v2 = this;
            item.Index = -1;
            listItem.Add(item);
        }
    }

    /// <summary>Empties the list, scrolls to its start and makes the pool once. Only rows that have data are filled.</summary>
    public void MakeRows(Func<SceneObject, Component> make, Action<SceneObject, int> fill)
    {
        onInitializeItem = (row, index) =>
        {
            if (index >= 0 && index < dataCount)
                fill(row, index);
        };
        if (listItem.Count == 0)
        {
            Init();
            CreateTemplateForShow([.. Enumerable.Range(0, ItemTemplateCount).Select(_ => make(content.SceneObject).SceneObject)]);
        }
        content.AnchoredPosition = originalContentPos;
        SetDataCount(0);
    }

    public bool CheckIsInited() => onInitializeItem != null && listItem.Count > 0;

    /// <summary>Items that keep their row are not filled again. To show other rows there, give a count of 0 first.</summary>
    public void SetDataCount(int count)
    {
        int countBefore = dataCount;
        dataCount = Math.Max(count, 0);
        var length = Pitch * MathF.Ceiling((float)dataCount / maxPerLine);
        content.SizeDelta = IsVertical ? content.SizeDelta.WithY(length.Y) : content.SizeDelta.WithX(length.X);

        // An item that waited beyond the old end already has its index, but the screen had nothing to fill it with.
        foreach (var item in listItem.Where(item => item.Index >= Math.Max(countBefore, 0) && item.Index < dataCount))
            item.Index = item.Index;

        if (ItemTemplateCount < dataCount)
        {
            setUpdateRectItem(getCurScrollPerLineIndex());
        }
        else
        {
            for (int place = 0; place < listItem.Count; place++)
                listItem[place].setNewDataIndex(dataCount == 0 ? -1 : place);
        }
        foreach (var item in listItem)
            item.SceneObject.Active = item.Index >= 0 && item.Index < dataCount;
    }

    public Vector3 getLocalPositionByIndex(int index) => WarpCells.CellOf(index, maxPerLine, Pitch, IsVertical);

    /// <summary>Makes an item for the pool.</summary>
    public SceneObject? addChild(Template? template, Transform? parent) => WarpCells.MakeChild(template, parent, itemScale);

    private int getCurScrollPerLineIndex()
    {
        var scrolled = (content.AnchoredPosition - originalContentPos) / Pitch;
        return Math.Max(0, (int)(IsVertical ? scrolled.Y : -scrolled.X));
    }

    private void onValueChanged(Vector2 position)
    {
        if (dataCount < 0)
            return;
        if (ItemTemplateCount < dataCount && getCurScrollPerLineIndex() is var line && line != curScrollPerLineIndex)
            setUpdateRectItem(line);

        float along = IsVertical ? position.Y : position.X;
        if (onUpdateValue == OnUpdateValue.ValueZero ? along <= 0 : along >= 1)
            onUpdateDataCount?.Invoke();
    }

    /// <summary>Gives the items that have left the line's window to the rows that have come into it.</summary>
    private void setUpdateRectItem(int line)
    {
        curScrollPerLineIndex = line;
        int start = Math.Clamp((line - updateDetalCount) * maxPerLine, 0, dataCount - ItemTemplateCount);
        if (listItem.Count == 0)
            return;

        // The pool's rows are consecutive, so those that stay only move along the list.
        int shift = listItem[0].Index < 0 ? 0 : start - listItem[0].Index;
        if (Math.Abs(shift) < listItem.Count)
            Rotate((shift + listItem.Count) % listItem.Count);
        for (int place = 0; place < listItem.Count; place++)
            listItem[place].setNewDataIndex(start + place);
    }

    private void Rotate(int newFirst)
    {
        listItem.Reverse(0, newFirst);
        listItem.Reverse(newFirst, listItem.Count - newFirst);
        listItem.Reverse();
    }
}
