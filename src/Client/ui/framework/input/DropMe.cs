namespace Arvenhold.Client.UI;

/// <summary>A slot that takes a lifted <see cref="DragMe"/>, and lights up while one hovers over it.</summary>
public sealed class DropMe : Component, IPointerEnterHandler, IPointerExitHandler, IDropHandler
{
    public Image? responseArea;
    public Color responseColor = Color.FromBytes(255, 235, 4);

    /// <summary>Taken from the area whenever the slot is enabled.</summary>
    public Color normalColor = Color.White;

    /// <summary>A drop swaps the data of the dragged row and the slot's own row between their two layouts.</summary>
    public bool isReplace;

    static DropMe() => World.Ended += () => (isDroped, lastObj) = (false, null);

    /// <summary>With the dragged object and the slot, at every drop of a lifted item.</summary>
    public static event Action<SceneObject, SceneObject>? OnWillDroped;

    /// <summary>With the dragged object and the slot, after a swap only.</summary>
    public static event Action<SceneObject, SceneObject>? OnDroped;

    public static event Action<PointerEventData>? onDropPointEnterEvent, onDropPointExitEvent;

    /// <summary>Whether a slot has accepted the present drag.</summary>
    public static bool isDroped { get; set; }

    /// <summary>The item that was in the slot at the last swap.</summary>
    public static SceneObject? lastObj { get; private set; }

    /// <summary>The dragged object, as of the last event.</summary>
    public SceneObject? receivingObj { get; private set; }

    /// <summary>The area's edges count as inside.</summary>
    public bool IsObjectInDorpArea(Transform trans)
    {
        if (responseArea == null)
            return false;
        var distance = Vector2.Abs(responseArea.Transform.PointToLocal(trans.Position).XY - responseArea.Rect.Area.Center);
        var reach = responseArea.Rect.Size / 2;
        return distance.X <= reach.X && distance.Y <= reach.Y;
    }

    public void OnPointerEnter(PointerEventData eventData)
    {
        if (Receive(eventData) is not { isCanDarg: true })
            return;
        Tint(responseColor);
        Listeners.Raise(onDropPointEnterEvent, eventData);
    }

    public void OnPointerExit(PointerEventData eventData)
    {
        if (Receive(eventData) == null)
            return;
        Tint(normalColor);
        Listeners.Raise(onDropPointExitEvent, eventData);
    }

    public void OnDrop(PointerEventData eventData)
    {
        var dragged = Receive(eventData);
        if (receivingObj != null)
            lastObj = null;
        if (dragged is not { isCanDarg: true })
            return;

        var held = SceneObject.GetInChildren<DragMe>();
        Listeners.Raise(OnWillDroped, dragged.SceneObject, SceneObject);
        if (held == null || !isReplace)
        {
            Accept();
            return;
        }

        lastObj = held.SceneObject;
        if (!TrySwapWith(dragged))
            return;
        Accept();
        Listeners.Raise(OnDroped, dragged.SceneObject, SceneObject);
    }

    protected override void OnEnabled() => normalColor = responseArea.OrNull()?.Color ?? normalColor;

    // Hidden while lit, the slot would take the highlight for its normal colour.
    protected override void OnDisabled()
    {
        if (responseArea.OrNull()?.Color == responseColor)
            Tint(normalColor);
    }

    private DragMe? Receive(PointerEventData eventData) => (receivingObj = eventData.pointerDrag.OrNull())?.Get<DragMe>();

    private void Accept()
    {
        isDroped = true;
        Tint(normalColor);
    }

    private void Tint(Color color) => responseArea.OrNull()?.Color = color;

    private bool TrySwapWith(DragMe dragged)
    {
        if (SceneObject.GetInParents<ZrBaseLayoutCtrl>() is not { } target
            || dragged.parent.OrNull()?.SceneObject.GetInParents<ZrBaseLayoutCtrl>() is not { } source
            || SceneObject.Get<ZrBaseItemCtrl>() is not { } targetRow
            || dragged.SceneObject.Get<ZrBaseItemCtrl>() is not { } draggedRow)
        {
            return false;
        }

        if (target != source && (targetRow.baseData, draggedRow.baseData) is ({ } targetData, { } draggedData))
        {
            Replace(target, targetRow, targetData, draggedData);
            Replace(source, draggedRow, draggedData, targetData);
        }
        return true;
    }

    private static void Replace(ZrBaseLayoutCtrl layout, ZrBaseItemCtrl row, object oldData, object newData)
    {
        for (int i = 0; i < layout.listItem.Count; i++)
        {
            if (!ReferenceEquals(layout.listItem[i], oldData))
                continue;
            layout.listItem[i] = newData;
            row.RefreshData(newData);
            layout.DoAfterRefre();
        }
    }
}
