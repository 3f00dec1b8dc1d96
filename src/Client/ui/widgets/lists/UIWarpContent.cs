namespace Arvenhold.Client.UI;

/// <summary>
/// Shows any number of rows in cells of one size, with live items only for <see cref="viewCount"/> lines from the first
/// visible one on. Cells are counted from the content's pivot, which belongs in its top left corner, or in the top right one of a
/// strip that begins there.
/// </summary>
public sealed partial class UIWarpContent : Component
{
    /// <summary>Shows and fills an item for a row, or hides it when the index lies beyond the rows.</summary>
    public Action<SceneObject, int>? onInitializeItem;

    public Arrangement arrangement;
    public int maxPerLine = 1;
    public float cellWidth = 200, cellHeight = 200;
    public float cellWidthSpace, cellHeightSpace;
    public int viewCount = 5;
    public float itemScale = 1;
    public ScrollView scrollRect = null!;
    public UIRect content = null!;
    public Template goItemTemplate = null!;

    /// <summary>The live items, in the order of their rows.</summary>
    private readonly List<UIWarpContentItem> _live = [];

    private readonly Queue<UIWarpContentItem> _idle = [];
    private int _line = -1;

    /// <summary>The direction of scrolling. A line runs across it.</summary>
    public enum Arrangement { Horizontal, Vertical }

    public int dataCount { get; private set; }

    public IReadOnlyList<UIWarpContentItem> listItem => _live;

    private bool IsVertical => arrangement == Arrangement.Vertical;

    private bool BeginsAtRight => content.Pivot.X == 1;

    private Vector2 Pitch => new(cellWidth + cellWidthSpace, cellHeight + cellHeightSpace);

    private int WindowSize => viewCount * maxPerLine;

    /// <summary>Shows the first lines. Call <see cref="ClearAll"/> before doing so again. Without rows nothing changes.</summary>
    public void Init(int count)
    {
        if (scrollRect == null || content == null || goItemTemplate == null)
        {
            Log.Error($"异常:请检测<{SceneObject.Name}>的 scrollRect、content、goItemTemplate："
                + $"{scrollRect}, {content}, {goItemTemplate}");
            return;
        }
        if (count <= 0)
            return;

        setDataCount(count);
        scrollRect.ValueChanged.RemoveAllListeners();
        scrollRect.ValueChanged.AddListener(OnValueChanged);
        _idle.Clear();
        _live.Clear();
        ShowWindow(0);
    }

    public void setDataCount(int count)
    {
        if (count == dataCount)
            return;

        dataCount = count;
        var length = Pitch * MathF.Ceiling((float)count / maxPerLine);
        content.SizeDelta = IsVertical ? content.SizeDelta.WithY(length.Y - cellHeightSpace) : content.SizeDelta.WithX(length.X);
    }

    /// <summary>Destroys every item, the idle ones too.</summary>
    public void ClearAll()
    {
        foreach (var item in _live.Concat(_idle).Where(item => item != null))
            item.SceneObject.Destroy();
        _live.Clear();
        _idle.Clear();
    }

    /// <summary>Scrolls half of the way to a horizontal normalised position.</summary>
    public void MoveScrollRect(float PosX) => scrollRect.HorizontalPosition = (scrollRect.HorizontalPosition + PosX) / 2;

    public bool isExistDataByDataIndex(int index) => PlaceOf(index) >= 0;

    public Vector3 getLocalPositionByIndex(int index) =>
        WarpCells.CellOf(index, maxPerLine, Pitch, IsVertical) * new Vector3(BeginsAtRight ? -1 : 1, 1, 1);

    public SceneObject? addChild(Template? template, Transform? parent) => WarpCells.MakeChild(template, parent, itemScale);

    private void OnValueChanged(Vector2 position)
    {
        bool isAtStart = IsVertical ? position.Y >= 1 : BeginsAtRight ? position.X >= 1 : position.X <= 0;
        int line = isAtStart ? 0 : (int)(Vector2.Abs(content.AnchoredPosition) / Pitch)[IsVertical ? 1 : 0];

        // A pull beyond the bottom leaves the items alone, but a jump there must still find its rows.
        bool restsAtEnd = IsVertical && position.Y <= 0 && line > _line && isExistDataByDataIndex(dataCount - 1);
        if (line == _line || restsAtEnd)
            return;
        ShowWindow(line);
        RefreshItems();
    }

    private void ShowWindow(int line)
    {
        _line = line;
        int first = line * maxPerLine, stop = first + WindowSize;
        for (int place = _live.Count - 1; place >= 0; place--)
        {
            if (_live[place].Index < first || _live[place].Index >= stop)
                Retire(place, keep: true);
        }
        for (int index = first; index < Math.Min(stop, dataCount); index++)
            CreateItem(index);
    }

    /// <summary>Gives the row an item, unless it has one.</summary>
    private void CreateItem(int index)
    {
        if (isExistDataByDataIndex(index))
            return;
        if (!_idle.TryDequeue(out var item) && (item = MakeItem()) == null)
            return;

        int place = _live.Count;
        while (place > 0 && _live[place - 1].Index > index)
            place--;
        _live.Insert(place, item);
        item.WarpContent = this;
        item.SetIndex(index, move: false);
    }

    private UIWarpContentItem? MakeItem()
    {
        var made = addChild(goItemTemplate, content.Transform);
        WarpCells.HangOnPivot(made, content);
        return made?.Add<UIWarpContentItem>();
    }

    private void Retire(int place, bool keep)
    {
        var item = _live[place];
        _live.RemoveAt(place);
        if (!keep)
        {
            item.SceneObject.Destroy();
            return;
        }

        item.SetIndex(-1, move: false);
        item.SceneObject.Active = false;
        _idle.Enqueue(item);
    }

    private int PlaceOf(int index)
    {
        int place = _live.Count - 1;
        while (place >= 0 && _live[place].Index != index)
            place--;
        return place;
    }
}
