namespace Arvenhold.Engine;

/// <summary>
/// Handles events without a class of its own: a template binds <c>pointerDown="OnHold"</c>, code calls <see cref="Add"/>.
/// It handles only the kinds that somebody listens to, and hears them before the other components of its object.
/// </summary>
public class EventTrigger : Component
{
    private readonly Dictionary<EventKind, Action<BaseEventData>> _entries = [];
    private readonly Dictionary<EventKind, Signal<PointerEventData>> _signals = [];

    public Signal<PointerEventData> PointerEnter => SignalOf(EventKind.PointerEnter);
    public Signal<PointerEventData> PointerExit => SignalOf(EventKind.PointerExit);
    public Signal<PointerEventData> PointerDown => SignalOf(EventKind.PointerDown);
    public Signal<PointerEventData> PointerUp => SignalOf(EventKind.PointerUp);
    public Signal<PointerEventData> PointerClick => SignalOf(EventKind.PointerClick);
    public Signal<PointerEventData> BeginDrag => SignalOf(EventKind.BeginDrag);
    public Signal<PointerEventData> Drag => SignalOf(EventKind.Drag);
    public Signal<PointerEventData> EndDrag => SignalOf(EventKind.EndDrag);
    public Signal<PointerEventData> Drop => SignalOf(EventKind.Drop);
    public Signal<PointerEventData> Scroll => SignalOf(EventKind.Scroll);

    /// <summary>Puts a handler first in line for a kind of event.</summary>
    public void Add(EventKind kind, Action<BaseEventData> handler) => _entries[kind] = handler + _entries.GetValueOrDefault(kind);

    /// <summary>Forgets every handler that code has added.</summary>
    public void Clear()
    {
        _entries.Clear();
        foreach (var signal in _signals.Values)
            signal.RemoveAllListeners();
    }

    internal bool Handles(EventKind kind) =>
        _entries.ContainsKey(kind) || (_signals.TryGetValue(kind, out var signal) && signal.HasListeners);

    internal void Raise(EventKind kind, BaseEventData data)
    {
        Listeners.Raise(_entries.GetValueOrDefault(kind), data);
        if (_signals.TryGetValue(kind, out var signal))
            signal.Raise((PointerEventData)data);
    }

    private Signal<PointerEventData> SignalOf(EventKind kind) =>
        _signals.TryGetValue(kind, out var signal) ? signal : _signals[kind] = new Signal<PointerEventData>();
}
