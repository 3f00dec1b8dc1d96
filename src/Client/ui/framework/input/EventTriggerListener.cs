namespace Arvenhold.Client.UI;

/// <summary>
/// Turns the pointer's events on its object, and two-finger pinches anywhere, into class-wide events for the code that pans
/// and zooms fields and maps. A press that becomes a drag or a pinch gives neither a release nor a click.
/// </summary>
public sealed class EventTriggerListener : Component, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler,
    IPointerEnterHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler, IMouseOverHandler
{
    /// <summary>The least change of the fingers' distance, within one frame, that counts as a pinch.</summary>
    private const float TouchOffect = 10;

    private static long _pinchFrame = -1;

    private bool _isInDrag;
    private bool _isInPinch;
    private Vector2 _oldPosition1, _oldPosition2;
    private PointerEventData _dragEventEndData = null!;

    static EventTriggerListener() => World.Ended += () => _pinchFrame = -1;

    public delegate void OnPintchMoveEvent(float delta, Vector3 pos1, Vector3 pos2);

    public static event Action<PointerEventData>? OnFingerDown, OnFingerUp, OnFingerClick, OnFingerEnter, OnFingerIScroll;

    public static event Action<PointerEventData>? OnFingerDragBegin, OnFingerDrag, OnFingerDragEnd;

    /// <summary>Every frame while the mouse rests on the object's collider, with its place on the screen.</summary>
    public static event Action<Vector3>? OnPointerOver;

    /// <summary>The delta is positive while the fingers close.</summary>
    public static event OnPintchMoveEvent? OnPintchMove;

    public static void RaiseOnPintchMove(float delta, Vector3 pos1, Vector3 pos2) =>
        Listeners.Each(OnPintchMove, (delta, pos1, pos2), static (listener, at) => listener(at.delta, at.pos1, at.pos2));

    /// <summary>How much closer two fingers are now than they were.</summary>
    public static float EnlargeDelta(Vector2 oP1, Vector2 oP2, Vector2 nP1, Vector2 nP2) =>
        Vector2.Distance(oP1, oP2) - Vector2.Distance(nP1, nP2);

    public void OnPointerDown(PointerEventData eventData) => RaiseOutsideGesture(OnFingerDown, eventData);

    public void OnPointerUp(PointerEventData eventData) => RaiseOutsideGesture(OnFingerUp, eventData);

    public void OnPointerClick(PointerEventData eventData) => RaiseOutsideGesture(OnFingerClick, eventData);

    public void OnPointerEnter(PointerEventData eventData) => Listeners.Raise(OnFingerEnter, eventData);

    public void OnScroll(PointerEventData eventData) => Listeners.Raise(OnFingerIScroll, eventData);

    public void OnMouseOver() => Listeners.Raise(OnPointerOver, Mouse.Position.WithZ(0));

    public void OnBeginDrag(PointerEventData eventData)
    {
        if (_isInPinch)
            return;
        _isInDrag = true;
        _dragEventEndData = eventData;
        Listeners.Raise(OnFingerDragBegin, eventData);
    }

    public void OnDrag(PointerEventData eventData)
    {
        _dragEventEndData = eventData;
        if (!_isInPinch)
            Listeners.Raise(OnFingerDrag, eventData);
    }

    public void OnEndDrag(PointerEventData eventData)
    {
        if (!_isInPinch)
            EndDrag(eventData);
    }

    protected override void OnUpdate()
    {
        if (Touches.Count < 2)
        {
            _isInPinch = false;
            return;
        }

        if (_isInDrag)
            EndDrag(_dragEventEndData);
        var (first, second) = (Touches.At(0), Touches.At(1));
        if (first.Phase == TouchPhase.Moved || second.Phase == TouchPhase.Moved)
            Pinch(first.Position, second.Position);
    }

    // A hidden object never hears the end of its drag, and would stay deaf to taps.
    protected override void OnDisabled() => _isInDrag = _isInPinch = false;

    private void Pinch(Vector2 first, Vector2 second)
    {
        float delta = EnlargeDelta(_oldPosition1, _oldPosition2, first, second);
        bool wasArmed = _isInPinch;
        _oldPosition1 = first;
        _oldPosition2 = second;
        _isInPinch = true;

        // Every listener sees the same fingers; only one reports them.
        if (!wasArmed || Math.Abs(delta) < TouchOffect || _pinchFrame == Clock.Frame)
            return;
        _pinchFrame = Clock.Frame;
        RaiseOnPintchMove(delta, first.WithZ(0), second.WithZ(0));
    }

    private void EndDrag(PointerEventData eventData)
    {
        Listeners.Raise(OnFingerDragEnd, eventData);
        _isInDrag = false;
    }

    private void RaiseOutsideGesture(Action<PointerEventData>? listeners, PointerEventData eventData)
    {
        if (!_isInPinch && !_isInDrag)
            Listeners.Raise(listeners, eventData);
    }
}
