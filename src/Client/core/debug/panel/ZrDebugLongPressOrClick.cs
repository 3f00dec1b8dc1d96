/*
 * Pointer events start and end a press, and OnUpdate measures it. Once longPressTriggerTime has
 * passed, onLongPressStart is raised once and ticks follow until the pointer is released or
 * leaves. A press that never got that far can end in onClick.
 */
namespace Arvenhold.Client.Core;

/// <summary>Tells a click from a long press, which ticks for as long as it is held. All times are unscaled.</summary>
public sealed class ZrDebugLongPressOrClick
    : Component, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler, IPointerClickHandler
{
    public float longPressTriggerTime = 0.8f;
    public float longPressTickInterval = 0.08f;

    private bool _isPointerDown;
    private bool _longPressTriggered;
    private double _timePressStarted;
    private float _timePressTick;

    public Signal onLongPressStart { get; } = new();

    /// <summary>Carries the seconds since the last tick.</summary>
    public Signal<float> onLongPressTick { get; } = new();

    public Signal onClick { get; } = new();

    public void OnPointerDown(PointerEventData eventData)
    {
        _isPointerDown = true;
        _longPressTriggered = false;
        _timePressStarted = Clock.RealTime;
        _timePressTick = 0;
    }

    public void OnPointerUp(PointerEventData eventData) => _isPointerDown = false;

    /// <summary>
    /// Coming back with the button still held does not resume the press; that takes a new pointer
    /// down.
    /// </summary>
    public void OnPointerExit(PointerEventData eventData) => _isPointerDown = false;

    public void OnPointerClick(PointerEventData eventData)
    {
        // The flag outlives the release and is cleared only by the next press, so the click that
        // ends a long press is dropped.
        if (!_longPressTriggered)
            onClick.Raise();
    }

    protected override void OnUpdate()
    {
        if (!_isPointerDown)
            return;

        if (_longPressTriggered)
        {
            _timePressTick += Clock.UnscaledDelta;
            // At 0.05 seconds a frame, the first frame stays below 0.08 and the second ticks with
            // 0.10. Counting then restarts from zero, so a frame brings at most one tick.
            if (_timePressTick <= longPressTickInterval)
                return;
            onLongPressTick.Raise(_timePressTick);
            _timePressTick = 0;
        }
        else if (Clock.RealTime - _timePressStarted > longPressTriggerTime)
        {
            _longPressTriggered = true;
            onLongPressStart.Raise();
        }
    }
}
