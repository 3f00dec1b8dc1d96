namespace BattleLogic;

/// <summary>
/// Passes the gestures on the empty field on to the camera, during the fight only. A drag that begins on a card or a button
/// never comes here.
/// </summary>
public sealed class BattleFieldGestureBehaviour : Component
{
    private static bool _isServiceStart = true;

    static BattleFieldGestureBehaviour() => World.Ended += () =>
    {
        OnFingerDown = OnFingerUp = OnFingerDragBegin = OnFingerDragMove = OnFingerDragEnd = OnFingerIScroll = null;
        (PinchMove, _isServiceStart) = (null, true);
    };

    public static event Action<PointerEventData>? OnFingerDown, OnFingerUp, OnFingerIScroll;

    public static event Action<PointerEventData>? OnFingerDragBegin, OnFingerDragMove, OnFingerDragEnd;

    public static event EventTriggerListener.OnPintchMoveEvent? PinchMove;

    public static void StartService() => _isServiceStart = true;

    public static void StopService() => _isServiceStart = false;

    protected override void OnEnabled()
    {
        EventTriggerListener.OnFingerDown += PassDown;
        EventTriggerListener.OnFingerUp += PassUp;
        EventTriggerListener.OnFingerDragBegin += PassDragBegin;
        EventTriggerListener.OnFingerDrag += PassDragMove;
        EventTriggerListener.OnFingerDragEnd += PassDragEnd;
        EventTriggerListener.OnFingerIScroll += PassScroll;
        EventTriggerListener.OnPintchMove += PassPinch;
    }

    protected override void OnDisabled()
    {
        EventTriggerListener.OnFingerDown -= PassDown;
        EventTriggerListener.OnFingerUp -= PassUp;
        EventTriggerListener.OnFingerDragBegin -= PassDragBegin;
        EventTriggerListener.OnFingerDrag -= PassDragMove;
        EventTriggerListener.OnFingerDragEnd -= PassDragEnd;
        EventTriggerListener.OnFingerIScroll -= PassScroll;
        EventTriggerListener.OnPintchMove -= PassPinch;
    }

    private static void PassDown(PointerEventData data) => Pass(OnFingerDown, data);

    private static void PassUp(PointerEventData data) => Pass(OnFingerUp, data);

    private static void PassDragBegin(PointerEventData data) => Pass(OnFingerDragBegin, data);

    private static void PassDragMove(PointerEventData data) => Pass(OnFingerDragMove, data);

    private static void PassDragEnd(PointerEventData data) => Pass(OnFingerDragEnd, data);

    private static void PassScroll(PointerEventData data) => Pass(OnFingerIScroll, data);

    private static void PassPinch(float delta, Vector3 pos1, Vector3 pos2)
    {
        if (_isServiceStart)
            PinchMove?.Invoke(delta, pos1, pos2);
    }

    private static void Pass(Action<PointerEventData>? listeners, PointerEventData data)
    {
        if (_isServiceStart)
            Listeners.Raise(listeners, data);
    }
}
