namespace Arvenhold.Client.UI;

/// <summary>
/// Items on the right half of a circle, turned by vertical drags. What leaves at one end waits its turn to come in at the
/// other, so the short arc pages through any number. Angles count counter-clockwise from the right.
/// </summary>
public sealed class CircleRollCtrl : Component, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    private const float DegreesPerScreen = 120;

    public SceneObject CircleCenter = null!;
    public float Radius;

    /// <summary>Between neighbouring items.</summary>
    public int DisAngle = 30;

    /// <summary>On the wheel, from the top down.</summary>
    private readonly List<ItemData> _itemList = [];

    /// <summary>The infos that are not on the wheel. The first follows the bottom item, the last precedes the top one.</summary>
    private readonly List<int> _rollIdxWaitList = [];

    private IList _itemInfoList = Array.Empty<object>();
    private GetItemCallBack _getItemCallBack = null!;
    private ZrCallBackobject? _hideItemCallBack;
    private IgnoreRaycast? _ignoreRaycast;

    public delegate SceneObject GetItemCallBack(object itemInfo);

    private int MaxShowCount => 180 / DisAngle + 1;

    private Vector3 StartPos => Vector3.UnitX * Radius;

    public static Vector3 CalculateNewPos(Vector3 oldPos, float angle)
    {
        var (sin, cos) = float.SinCosPi(angle / 180);
        return new Vector3(oldPos.X * cos - oldPos.Y * sin, oldPos.X * sin + oldPos.Y * cos, 0);
    }

    /// <summary>Call <see cref="HideAllItem"/> first to get the old items back. Without infos the wheel hides.</summary>
    /// <param name="hideCallBack">Gets the object of an item that leaves, to move it away.</param>
    public void Init(IList itemInfoList, GetItemCallBack createCallBack, ZrCallBackobject? hideCallBack)
    {
        _itemInfoList = itemInfoList;
        _getItemCallBack = createCallBack;
        _hideItemCallBack = hideCallBack;
        _itemList.Clear();
        _rollIdxWaitList.Clear();
        NewInit(itemInfoList);
        SceneObject.Active = itemInfoList.Count > 0 && !LogicUtils.IsOpenIOSVerifying();
    }

    public void HideAllItem()
    {
        foreach (var child in CircleCenter.Transform.Children.ToList())
            _hideItemCallBack?.Invoke(child.SceneObject);
        _itemList.Clear();
        _rollIdxWaitList.Clear();
        SceneObject.Active = false;
    }

    /// <summary>Turns the wheel. At most one item enters and one leaves.</summary>
    public void UpdateItem(float angle)
    {
        foreach (var item in _itemList)
            item.ItemObject.Transform.LocalPosition = CalculateNewPos(item.Position, angle);
        NewCheckItemAddOrHide(angle);
    }

    // The next three are for scripts only, which put them in the place of NewInit and NewCheckItemAddOrHide.

    /// <summary>Fills every place, with the first info in the middle. Where there are too few, they come up again.</summary>
    public void InitNormal()
    {
        int count = _itemInfoList.Count;
        for (int slot = 0; slot < MaxShowCount && count > 0; slot++)
        {
            int idx = (slot + count - MaxShowCount / 2 % count) % count;
            _itemList.Add(CreateOneItemData(idx, _itemInfoList[idx]!, StartPos, 90 - slot * DisAngle));
        }
    }

    /// <summary>Places every info, however many there are.</summary>
    public void InitSpecial(IList list)
    {
        for (int idx = 0; idx < list.Count; idx++)
            _itemList.Add(CreateOneItemData(idx, list[idx]!, StartPos, GetSpecialItemStartAngle(list.Count) - idx * DisAngle));
    }

    /// <summary>The wheel ends at the first and the last info instead of beginning again.</summary>
    public void CheckItemAddOrHide(float moveAngle)
    {
        bool atTop = moveAngle < 0;
        if (EndItem(atTop) is { } neighbour && HasRoom(atTop))
        {
            int idx = neighbour.Idx + (atTop ? -1 : 1);
            if (idx >= 0 && idx < _itemInfoList.Count)
                LetEnter(idx, atTop, neighbour);
        }
        LetOneLeave(!atTop);
    }

    public void OnBeginDrag(PointerEventData eventData) => _ignoreRaycast ??= SceneObject.Add<IgnoreRaycast>();

    public void OnDrag(PointerEventData eventData) => UpdateItem(eventData.delta.Y / Screen.Size.Y * DegreesPerScreen);

    public void OnEndDrag(PointerEventData eventData) => CatchPointerAgain();

    protected override void OnStart()
    {
        if (LogicUtils.IsOpenIOSVerifying())
            SceneObject.Active = false;
    }

    protected override void OnEnabled() => CatchPointerAgain();

    private void CatchPointerAgain()
    {
        _ignoreRaycast.OrNull()?.Remove();
        _ignoreRaycast = null;
    }

    private float GetSpecialItemStartAngle(int count) => (count - 1) * DisAngle / 2f;

    private ItemData CreateOneItemData(int idx, object info, Vector3 lastPos, float angle)
    {
        var item = _getItemCallBack(info);
        item.Transform.SetParent(CircleCenter.Transform, keepWorldPlacement: false);
        item.Transform.LocalPosition = CalculateNewPos(lastPos, angle);
        return new ItemData(idx, item);
    }

    private void NewInit(IList list)
    {
        int shown = Math.Min(list.Count, MaxShowCount);
        for (int idx = 0; idx < shown; idx++)
            _itemList.Add(CreateOneItemData(idx, list[idx]!, StartPos, GetSpecialItemStartAngle(shown) - idx * DisAngle));
        _rollIdxWaitList.AddRange(Enumerable.Range(shown, list.Count - shown));
    }

    private void NewCheckItemAddOrHide(float moveAngle)
    {
        bool atTop = moveAngle < 0;
        if (_rollIdxWaitList.Count > 0 && HasRoom(atTop))
        {
            int idx = _rollIdxWaitList[atTop ? ^1 : 0];
            _rollIdxWaitList.Remove(idx);
            bool closesCycle = idx == (atTop ? _itemInfoList.Count - 1 : 0);
            LetEnter(idx, atTop, closesCycle ? null : EndItem(atTop));
        }
        if (LetOneLeave(!atTop) is { } left)
            _rollIdxWaitList.Insert(atTop ? 0 : _rollIdxWaitList.Count, left.Idx);
    }

    private ItemData? EndItem(bool atTop) => atTop ? _itemList.FirstOrDefault() : _itemList.LastOrDefault();

    private bool HasRoom(bool atTop) => !(EndItem(atTop)?.Position.AngleTo(PoleAt(atTop)) < DisAngle);

    private Vector3 PoleAt(bool atTop) => new(0, atTop ? Radius : -Radius, 0);

    /// <param name="neighbour">The new item follows it by one step. Without one, it enters at the pole.</param>
    private void LetEnter(int idx, bool atTop, ItemData? neighbour) => _itemList.Insert(atTop ? 0 : _itemList.Count,
        CreateOneItemData(idx, _itemInfoList[idx]!, neighbour?.Position ?? PoleAt(atTop),
            neighbour == null ? 0 : atTop ? DisAngle : -DisAngle));

    private ItemData? LetOneLeave(bool atTop)
    {
        if (EndItem(atTop) is not { Position.X: < 0 } item)
            return null;
        _itemList.Remove(item);
        _hideItemCallBack?.Invoke(item.ItemObject);
        return item;
    }

    private sealed record ItemData(int Idx, SceneObject ItemObject)
    {
        public Vector3 Position => ItemObject.Transform.LocalPosition;
    }
}
