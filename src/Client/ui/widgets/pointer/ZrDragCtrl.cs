namespace Arvenhold.Client.UI;

public enum ZrDragDirection { AllDirection, Horizontal, Vertical }

/// <summary>
/// An object that follows the pointer and stays where it is let go; listeners to <see cref="OnDroped"/> decide what becomes of
/// it. A gesture that begins in another direction scrolls the enclosing view instead, and raises no event.
/// For scripts only.
/// </summary>
public sealed class ZrDragCtrl : Component, IBeginDragHandler, IDragHandler, IEndDragHandler, IHitFilter
{
    private ZrDragDirection _dragDirection;
    private ScrollView? _nestedInScrollRect;
    private UIRect? _canvasRect;
    private bool _canDragMove, _isDropToOther;

    public static event Action<PointerEventData>? onBeginDrag, onDrag, onEndDrag;

    /// <summary>The object and its target, before the end of the drag; or the object and none, a frame after it.</summary>
    public static event Action<SceneObject, SceneObject?>? OnDroped;

    /// <summary>The caller's own tag.</summary>
    public int flag { get; private set; }

    /// <summary>Until one frame after the gesture's end.</summary>
    public bool isDragging { get; private set; }

    public static void Init(SceneObject go, ZrDragDirection dragDirection, int flag)
    {
        var drag = go.GetOrAdd<ZrDragCtrl>();
        drag._dragDirection = dragDirection;
        drag.flag = flag;
        drag._nestedInScrollRect = go.GetInParents<ScrollView>();
        drag._canvasRect = go.GetInParents<Canvas>()?.SceneObject.Rect;
    }

    public void SetDragDirection(ZrDragDirection dragDirection) => _dragDirection = dragDirection;

    public void OnDropTo(SceneObject? dropObj)
    {
        _isDropToOther = true;
        if (_canDragMove)
            OnDroped?.Invoke(SceneObject, dropObj);
    }

    /// <summary>The carried object would otherwise hide every target from the pointer.</summary>
    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => !_canDragMove;

    public void OnBeginDrag(PointerEventData eventData)
    {
        StopTasks();
        var move = Vector2.Abs(eventData.delta);
        isDragging = true;
        _isDropToOther = false;
        _canDragMove = _dragDirection switch
        {
            ZrDragDirection.Horizontal => move.X >= move.Y,
            ZrDragDirection.Vertical => move.X <= move.Y,
            _ => true,
        };
        if (_canDragMove)
            Listeners.Raise(onBeginDrag, eventData);
        else
            _nestedInScrollRect.OrNull()?.OnBeginDrag(eventData);
    }

    public void OnDrag(PointerEventData eventData)
    {
        if (!_canDragMove)
        {
            _nestedInScrollRect.OrNull()?.OnDrag(eventData);
            return;
        }

        if (_canvasRect != null && _canvasRect.ScreenToWorld(eventData.position, eventData.pressEventCamera, out var point))
            Transform.Position = point;
        Listeners.Raise(onDrag, eventData);
    }

    public void OnEndDrag(PointerEventData eventData)
    {
        if (_canDragMove)
            Listeners.Raise(onEndDrag, eventData);
        else
            _nestedInScrollRect.OrNull()?.OnEndDrag(eventData);
        if (IsActiveAndEnabled)
            StartTask(resetDragStatus());
    }

    protected override void OnDisabled() => isDragging = _canDragMove = _isDropToOther = false;

    private IEnumerator resetDragStatus()
    {
        yield return null;
        if (!_isDropToOther)
            OnDropTo(null);
        isDragging = _canDragMove = _isDropToOther = false;
    }
}
