namespace BattleLogic;

/// <summary>
/// Passes the gestures on the empty field on to the camera, during the fight only. A drag that begins on a card or a button
/// never comes here.
/// </summary>
public sealed class BattleFieldGestureBehaviour : Component
{
    private static bool _isServiceStart = true;

    static BattleFieldGestureBehaviour() => World.Ended += () => _isServiceStart = true;

    public static event Action<PointerEventData>? OnFingerDown, OnFingerUp, OnFingerIScroll;

    public static event Action<PointerEventData>? OnFingerDragBegin, OnFingerDragMove, OnFingerDragEnd;

    public static event EventTriggerListener.OnPintchMoveEvent? PinchMove;

    public static void StartService() => _isServiceStart = true;

    public static void StopService() => _isServiceStart = false;

    public static bool FilterOutThisGesture() => !_isServiceStart;

    protected override void OnEnabled() => RegisterBattleGesture();

    protected override void OnDisabled() => UnRegisterBattleGesture();

    private static void RegisterBattleGesture()
    {
        EventTriggerListener.OnFingerDown += HandleFingerGesturesOnFingerDown;
        EventTriggerListener.OnFingerUp += HandleFingerGesturesOnFingerUp;
        EventTriggerListener.OnFingerDragBegin += HandleFingerGesturesOnFingerDragBegin;
        EventTriggerListener.OnFingerDrag += HandleFingerGesturesOnFingerDragMove;
        EventTriggerListener.OnFingerDragEnd += HandleFingerGesturesOnFingerDragEnd;
        EventTriggerListener.OnFingerIScroll += HandleonFingerIScroll;
        EventTriggerListener.OnPintchMove += HandleOnPintchMove;
    }

    private static void UnRegisterBattleGesture()
    {
        EventTriggerListener.OnFingerDown -= HandleFingerGesturesOnFingerDown;
        EventTriggerListener.OnFingerUp -= HandleFingerGesturesOnFingerUp;
        EventTriggerListener.OnFingerDragBegin -= HandleFingerGesturesOnFingerDragBegin;
        EventTriggerListener.OnFingerDrag -= HandleFingerGesturesOnFingerDragMove;
        EventTriggerListener.OnFingerDragEnd -= HandleFingerGesturesOnFingerDragEnd;
        EventTriggerListener.OnFingerIScroll -= HandleonFingerIScroll;
        EventTriggerListener.OnPintchMove -= HandleOnPintchMove;
    }

    private static void HandleFingerGesturesOnFingerDown(PointerEventData data) => Pass(OnFingerDown, data);

    private static void HandleFingerGesturesOnFingerUp(PointerEventData data) => Pass(OnFingerUp, data);

    private static void HandleFingerGesturesOnFingerDragBegin(PointerEventData data) => Pass(OnFingerDragBegin, data);

    private static void HandleFingerGesturesOnFingerDragMove(PointerEventData data) => Pass(OnFingerDragMove, data);

    private static void HandleFingerGesturesOnFingerDragEnd(PointerEventData data) => Pass(OnFingerDragEnd, data);

    private static void HandleonFingerIScroll(PointerEventData data) => Pass(OnFingerIScroll, data);

    private static void HandleOnPintchMove(float delta, Vector3 pos1, Vector3 pos2)
    {
        if (!FilterOutThisGesture())
            PinchMove?.Invoke(delta, pos1, pos2);
    }

    private static void Pass(Action<PointerEventData>? listeners, PointerEventData data)
    {
        if (!FilterOutThisGesture())
            Listeners.Raise(listeners, data);
    }
}
