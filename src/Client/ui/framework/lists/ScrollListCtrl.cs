namespace Arvenhold.Client.UI;

public enum ScrollListType
{
    /// <summary>Fills upward from the newest row, and keeps the bottom in view as rows are appended.</summary>
    Chat,

    /// <summary>Fills downward from row 0.</summary>
    Data,
}

/// <summary>
/// A long vertical list of rows of differing heights, of which only about a view's worth exist. It knows data indexes only:
/// the screen keeps the data and fills the rows. The template binds the scroll view's event to <see cref="OnValueChanged"/>.
/// </summary>
public sealed partial class ScrollListCtrl : Component
{
    public ScrollListType Type;

    /// <summary>Both are added to the content's height once, by <see cref="Init"/>.</summary>
    public float UpPadding, DownPadding;

    /// <summary>The gap below every row.</summary>
    public float ItemSpace;

    /// <summary>The visible window.</summary>
    public UIRect ShowRect = null!;

    /// <summary>The scrolled content, hanging from the window's top edge.</summary>
    public UIRect ItemParent = null!;

    /// <summary>An inactive object that keeps the rows which wait to be used again.</summary>
    public Transform ItemHideParent = null!;

    public ScrollView ScrollListRect = null!;

    private readonly Queue<ScrollBaseItem> _hideItem = [];
    private readonly List<ScrollBaseItem> _shown = [];
    private readonly List<int> _showItemIdx = [];
    private CreateShowItemCallBack? _createCallBack;
    private ZrCallBackInt? _removeCallBack;
    private bool _isInitFinish;

    /// <summary>
    /// Without an item (and with index -1): make a row under the parent and return it. With one: return null when there is no
    /// such index; otherwise move the item under the parent, fill it, set its index and return it.
    /// </summary>
    public delegate ScrollBaseItem? CreateShowItemCallBack(ScrollBaseItem? item, Transform parent, int idx);

    /// <param name="initCount">The number of data rows.</param>
    /// <param name="create">Makes and fills rows.</param>
    /// <param name="remove">Told the index of each row that has been taken out of view.</param>
    public void Init(int initCount, CreateShowItemCallBack create, ZrCallBackInt? remove = null)
    {
        _createCallBack = create;
        _removeCallBack = remove;
        ItemParent.Height = UpPadding + DownPadding;
        bool hasRoom = true;
        while (hasRoom)
            hasRoom = InitAddItem(initCount) && ItemParent.Height <= ShowRect.Height;
        ShowBottom();
        _isInitFinish = true;
    }

    /// <summary>After the screen has appended a data row: shows the row that follows the last shown one.</summary>
    public bool OnAddData()
    {
        if (!Attach(GetScrollUpNeedIdx(), isUpAdd: false))
            return false;

        // The move comes first, or a new message that lies just below the view would be recycled unseen.
        ShowBottom();
        CheckItemOnScroll();
        return true;
    }

    /// <summary>After the screen has deleted a data row that is shown. The rows below it keep their content.</summary>
    public void RemoveOneItemOnDataDelete(int idx)
    {
        int place = _showItemIdx.IndexOf(idx);
        if (place < 0)
            return;

        Detach(place);
        Renumber(place, -1);
        CheckItemOnScroll();
        _removeCallBack?.Invoke(idx);
    }

    /// <summary>After the screen has inserted or deleted data rows in front of the shown ones. Nothing is refilled.</summary>
    public void RefreshItemIdx(int delta) => Renumber(0, delta);

    /// <summary>Lays the shown rows out again, after one has changed its height.</summary>
    public void RefreshAllItemPos()
    {
        float top = 0;
        foreach (var row in _shown)
        {
            row.Transform.LocalPosition = new Vector3(0, top, 0);
            top -= Pitch(row);
        }
    }

    /// <summary>Gives the content the height of the shown rows, without the paddings.</summary>
    public void RefreshItemAreaSize() => ItemParent.Height = _shown.Sum(Pitch);

    /// <summary>Destroys all rows. The next <see cref="Init"/> makes fresh ones.</summary>
    public void Clear()
    {
        PutAway();
        while (_hideItem.TryDequeue(out var row))
            row.OrNull()?.SceneObject.Destroy();
    }

    /// <summary>Empties the list and keeps its rows, for an <see cref="Init"/> with other data of the same kind.</summary>
    public void PutAway()
    {
        foreach (var row in _shown.Where(row => row != null))
        {
            row.Transform.SetParent(ItemHideParent, keepWorldPlacement: false);
            _hideItem.Enqueue(row);
        }

        _shown.Clear();
        _showItemIdx.Clear();
        _isInitFinish = false;
        ItemParent.Height = 0;
        Scrolled = 0;
        ScrollListRect.StopMovement();
    }

    /// <summary>True when no row is shown for that index.</summary>
    public bool isNoRead(int idx) => !_showItemIdx.Contains(idx);

    /// <summary>The live list of the shown indexes, from top to bottom.</summary>
    public IReadOnlyList<int> GetCurrentShowItemIdxList() => _showItemIdx;

    public ScrollBaseItem? GetCurrentShowItemByIdx(int idx) => _showItemIdx.IndexOf(idx) is >= 0 and var at ? _shown[at] : null;

    /// <summary>The index after the last shown one.</summary>
    public int GetScrollUpNeedIdx() => _showItemIdx is [.., var last] ? last + 1 : 0;

    /// <summary>The index before the first shown one.</summary>
    public int GetScrollDownNeedIdx() => _showItemIdx is [var first, ..] ? first - 1 : -1;

    private bool InitAddItem(int initCount) => AddItem(GetInitAddIdx(initCount), isUpAdd: Type == ScrollListType.Chat);

    private int GetInitAddIdx(int initCount) => Type == ScrollListType.Data ? GetScrollUpNeedIdx()
        : _shown.Count > 0 ? GetScrollDownNeedIdx()
        : initCount - 1;

    private void Renumber(int fromPlace, int delta)
    {
        for (int place = fromPlace; place < _shown.Count; place++)
            _shown[place].Idx = _showItemIdx[place] += delta;
    }
}
