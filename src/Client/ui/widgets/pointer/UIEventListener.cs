namespace Arvenhold.Client.UI;

/// <summary>
/// Callbacks for everything that the pointer and the selection do to one object. It takes drags and the wheel too, so it
/// does not belong on the rows of a scroll view.
/// </summary>
public sealed class UIEventListener : Component, IPointerClickHandler, IPointerDownHandler, IPointerUpHandler,
    IPointerEnterHandler, IPointerExitHandler, ISelectHandler, IUpdateSelectedHandler, IDeselectHandler, IBeginDragHandler,
    IDragHandler, IEndDragHandler, IDropHandler, IScrollHandler, IMoveHandler
{
    private const double LongPressSeconds = 0.3;

    public VoidDelegate? onClick, onDown, onUp, onEnter, onExit, onScroll;
    public VoidDelegate? onSelect, onUpdateSelect, onDeSelect, onMove;
    public VoidDelegate? onBeginDrag, onDrag, onDragEnd, onDrop;

    /// <summary>Called in every frame of a press after its first 300 ms. Such a press gives no click.</summary>
    public VoidDelegate? onLongPress;

    private TaskHandle? _holding;
    private bool _longPressTriggered;

    public delegate void VoidDelegate(SceneObject go, BaseEventData eventData);

    public static UIEventListener Get(SceneObject go) => go.GetOrAdd<UIEventListener>();

    public void OnPointerDown(PointerEventData eventData)
    {
        StopTask(_holding);
        _longPressTriggered = false;
        onDown?.Invoke(SceneObject, eventData);
        if (IsActiveAndEnabled)
            _holding = StartTask(Hold(eventData));
    }

    public void OnPointerUp(PointerEventData eventData)
    {
        StopTask(_holding);
        onUp?.Invoke(SceneObject, eventData);
    }

    public void OnPointerClick(PointerEventData eventData)
    {
        if (!_longPressTriggered)
            onClick?.Invoke(SceneObject, eventData);
    }

    public void OnPointerEnter(PointerEventData eventData) => onEnter?.Invoke(SceneObject, eventData);

    public void OnPointerExit(PointerEventData eventData) => onExit?.Invoke(SceneObject, eventData);

    public void OnScroll(PointerEventData eventData) => onScroll?.Invoke(SceneObject, eventData);

    public void OnSelect(BaseEventData eventData) => onSelect?.Invoke(SceneObject, eventData);

    public void OnUpdateSelected(BaseEventData eventData) => onUpdateSelect?.Invoke(SceneObject, eventData);

    public void OnDeselect(BaseEventData eventData) => onDeSelect?.Invoke(SceneObject, eventData);

    public void OnMove(AxisEventData eventData) => onMove?.Invoke(SceneObject, eventData);

    public void OnBeginDrag(PointerEventData eventData) => onBeginDrag?.Invoke(SceneObject, eventData);

    public void OnDrag(PointerEventData eventData) => onDrag?.Invoke(SceneObject, eventData);

    public void OnEndDrag(PointerEventData eventData) => onDragEnd?.Invoke(SceneObject, eventData);

    public void OnDrop(PointerEventData eventData) => onDrop?.Invoke(SceneObject, eventData);

    // A disabled listener is not told of the release.
    protected override void OnDisabled() => StopTask(_holding);

    // By the frames' time: in the middle of a slow frame, a release that has long happened is not known yet.
    private IEnumerator Hold(PointerEventData eventData)
    {
        double pressedAt = Clock.RealTime;
        while (Clock.RealTime - pressedAt <= LongPressSeconds)
            yield return null;

        _longPressTriggered = true;
        while (true)
        {
            onLongPress?.Invoke(SceneObject, eventData);
            yield return null;
        }
    }
}
