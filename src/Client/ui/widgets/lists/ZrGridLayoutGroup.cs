namespace Arvenhold.Client.UI;

/// <summary>One row of a <see cref="ZrGridLayoutGroup"/>. The template carries a <see cref="UIBaseItemCtrl"/>.</summary>
public sealed record ChildData(Template Template, object? Data, bool IsFixed);

/// <summary>
/// A short ring of rows in a fixed number of slots. A finished drag turns the ring by one row, and the items glide after it.
/// Add or remove rows, then call <see cref="Reposition"/>.
/// </summary>
public partial class ZrGridLayoutGroup : LayoutGroup, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    /// <summary>Slots in a row.</summary>
    public int DisplayItemCount = 5;

    /// <summary>The slot of the selected row, which lights up when a move ends. Below 1 there is none.</summary>
    public int HiligtIndex = -1;

    /// <summary>The slot of the row that never moves. Below 0 there is none.</summary>
    public int FixedIndex = -1;

    public float itemScale = 1;

    private readonly List<ChildData> _dataChildren = [];
    private readonly List<SceneObject> _goChildren = [];
    private readonly List<SceneObject> _fillers = [];
    private SceneObject? _goFixed;
    private bool _hasShownFixed;
    private Vector2 _beginDragPos;

    /// <summary>One event for all grids: a move has ended, with that item in the highlight slot, or with none.</summary>
    public static event Action<SceneObject?>? TweenFinished;

    /// <summary>The row that is shown first. Setting it redraws nothing.</summary>
    public int SelectdIndex { get; set; }

    public object? SelectedData => _dataChildren.ElementAtOrDefault(SelectdIndex)?.Data;

    /// <returns>The new row's index.</returns>
    public virtual int AddChild(Template template, object? data, bool isFixed = false)
    {
        _dataChildren.Add(new ChildData(template, data, isFixed));
        return _dataChildren.Count - 1;
    }

    /// <summary>Shows the last row first, unless it is fixed.</summary>
    public virtual void SetNewChildAsFirst()
    {
        if (_dataChildren is not [.., { IsFixed: false }])
            return;
        SelectdIndex = _dataChildren.Count - 1;
        Reposition();
    }

    public virtual void RemoveChild(int index)
    {
        if (index < 0 || index >= _dataChildren.Count)
        {
            Log.Error("Error: invalid index for dataChildren");
            return;
        }

        _dataChildren.RemoveAt(index);
        if (SelectdIndex >= _dataChildren.Count)
            SelectdIndex = 0;
    }

    /// <summary>Removes the first row whose data is that very object.</summary>
    public virtual void RemoveChild(object data)
    {
        if (_dataChildren.FindIndex(row => ReferenceEquals(row.Data, data)) is >= 0 and var index)
            RemoveChild(index);
    }

    public virtual void RaiseOnTweenFinished() =>
        Listeners.Raise(TweenFinished, HiligtIndex >= 1 ? _goChildren.FirstOrDefault() : null);

    /// <summary>Makes the items anew and lets them glide into their slots.</summary>
    public void Reposition()
    {
        ReturnChildren();
        int slots = DisplayItemCount * (constraint == Constraint.FixedRowCount ? constraintCount : 1);
        int first = SelectdIndex >= 0 && SelectdIndex < _dataChildren.Count ? SelectdIndex : 0;
        for (int i = 0; i < Math.Min(slots, _dataChildren.Count); i++)
            CreateItem((first + i) % _dataChildren.Count);
        ShowFillers(slots - _goChildren.Count);
        StartMove();
    }

    public void DeleteItem(SceneObject item)
    {
        _goChildren.Remove(item);
        ObjectPoolManager.DestroyPooled(item);
    }

    public void DeleteItem(int position) => DeleteItem(_goChildren[position]);

    /// <summary>Turns the ring by one row. Ignored while a move runs.</summary>
    public void ChangeChildOrder(bool asceding)
    {
        if (_isTweening || _dataChildren.Count == 0)
            return;

        _isAsceding = asceding;
        int next = SelectdIndex + (asceding ? 1 : -1);
        SelectdIndex = next < 0 ? _dataChildren.Count - 1 : next < _dataChildren.Count ? next : 0;
        Reposition();
    }

    public virtual void OnBeginDrag(PointerEventData eventData) => _beginDragPos = eventData.position;

    /// <summary>The items do not follow the pointer.</summary>
    public virtual void OnDrag(PointerEventData eventData) { }

    public virtual void OnEndDrag(PointerEventData eventData)
    {
        var way = eventData.position - _beginDragPos;
        if (way.X != 0 && eventData.button == PointerButton.Left)
            ChangeChildOrder(way[(int)startAxis] < 0);
    }

    private void ReturnChildren()
    {
        ShowFillers(0);
        CollectChildren();
        foreach (var child in LayoutChildren.ToArray())
        {
            // What no pool knows is destroyed only at the frame's end, and must not be counted until then.
            child.SceneObject.Active = false;
            ObjectPoolManager.DestroyPooled(child.SceneObject);
        }
        _goChildren.Clear();
        _goFixed = null;
    }

    private void CreateItem(int index)
    {
        var row = _dataChildren[index];
        var item = ObjectPoolManager.CreatePooled(row.Template);
        item.Transform.SetParent(Transform, keepWorldPlacement: false);
        item.Transform.LocalPosition = Vector3.Zero;
        item.Transform.LocalScale = new Vector3(itemScale);
        _goChildren.Add(item);
        if (row.IsFixed)
        {
            _goFixed = item;
            _hasShownFixed = true;
        }

        var ctrl = item.Get<UIBaseItemCtrl>()!;
        ctrl.InitWithData(row.Data);
        ctrl.IsFixed = row.IsFixed;
        ctrl.DataIndex = index;
    }

    /// <summary>Empty objects stand for the free slots, so that the grid is measured and aligned as a full one.</summary>
    private void ShowFillers(int count)
    {
        _fillers.RemoveAll(filler => filler == null);
        while (_fillers.Count < count)
            _fillers.Add(new SceneObject("dummy_item", Transform).Add<UIRect>().SceneObject);
        for (int i = 0; i < _fillers.Count; i++)
            _fillers[i].Active = i < count;
    }
}
