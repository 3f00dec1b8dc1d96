namespace Arvenhold.Client.UI;

/// <summary>
/// Raises its event at a press, and again and again while the pointer is held on the control.
/// For scripts only.
/// </summary>
public sealed class LongPress : Component, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    /// <summary>Scaled seconds.</summary>
    public float interval = 0.1f;

    private bool _isPointDown;
    private double _lastInvokeTime;

    public Signal m_OnLongpress { get; } = new();

    public void OnPointerDown(PointerEventData eventData)
    {
        _isPointDown = true;
        Repeat();
    }

    public void OnPointerUp(PointerEventData eventData) => _isPointDown = false;

    public void OnPointerExit(PointerEventData eventData) => _isPointDown = false;

    protected override void OnUpdate()
    {
        if (_isPointDown && Clock.Time - _lastInvokeTime > interval)
            Repeat();
    }

    protected override void OnDisabled() => _isPointDown = false;

    private void Repeat()
    {
        _lastInvokeTime = Clock.Time;
        m_OnLongpress.Raise();
    }
}
