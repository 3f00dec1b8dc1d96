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
        int shown = Math.Min(itemInfoList.Count, 180 / DisAngle + 1);
        for (int idx = 0; idx < shown; idx++)
            _itemList.Add(CreateOneItemData(idx, Vector3.UnitX * Radius, GetSpecialItemStartAngle(shown) - idx * DisAngle));
        _rollIdxWaitList.AddRange(Enumerable.Range(shown, itemInfoList.Count - shown));
        SceneObject.Active = shown > 0 && !LogicUtils.IsOpenIOSVerifying();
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
        LetOneEnter(atTop: angle < 0);
        LetOneLeave(atTop: angle >= 0);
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

    private ItemData CreateOneItemData(int idx, Vector3 lastPos, float angle)
    {
        var item = _getItemCallBack(_itemInfoList[idx]!);
        item.Transform.SetParent(CircleCenter.Transform, keepWorldPlacement: false);
        item.Transform.LocalPosition = CalculateNewPos(lastPos, angle);
        return new ItemData(idx, item);
    }

    private void LetOneEnter(bool atTop)
    {
        var pole = new Vector3(0, atTop ? Radius : -Radius, 0);
        var neighbour = atTop ? _itemList.FirstOrDefault() : _itemList.LastOrDefault();
        if (_rollIdxWaitList.Count == 0 || neighbour?.Position.AngleTo(pole) < DisAngle)
            return;

        int idx = _rollIdxWaitList[atTop ? ^1 : 0];
        _rollIdxWaitList.Remove(idx);
        bool closesCycle = idx == (atTop ? _itemInfoList.Count - 1 : 0);
        _itemList.Insert(atTop ? 0 : _itemList.Count, neighbour == null || closesCycle
            ? CreateOneItemData(idx, pole, 0)
            : CreateOneItemData(idx, neighbour.Position, atTop ? DisAngle : -DisAngle));
    }

    private void LetOneLeave(bool atTop)
    {
        if ((atTop ? _itemList.FirstOrDefault() : _itemList.LastOrDefault()) is not { Position.X: < 0 } item)
            return;
        _itemList.Remove(item);
        _rollIdxWaitList.Insert(atTop ? _rollIdxWaitList.Count : 0, item.Idx);
        _hideItemCallBack?.Invoke(item.ItemObject);
    }

    private sealed record ItemData(int Idx, SceneObject ItemObject)
    {
        public Vector3 Position => ItemObject.Transform.LocalPosition;
    }
}
