namespace Arvenhold.Engine;

/// <summary>An event that a template can bind to a method by name. Those listeners run first and cannot be removed.</summary>
public abstract class SignalBase
{
    internal NamedHandler[] TemplateListeners { get; set; } = [];
}

/// <inheritdoc/>
public sealed class Signal : SignalBase
{
    private Action? _listeners;

    public void AddListener(Action listener) => _listeners += listener;

    public void RemoveListener(Action listener) => _listeners -= listener;

    /// <summary>Removes the listeners that code added; those of the template stay.</summary>
    public void RemoveAllListeners() => _listeners = null;

    public void Raise()
    {
        var listeners = _listeners;
        foreach (var handler in TemplateListeners)
            handler.Call(null);
        Listeners.Raise(listeners);
    }
}

/// <inheritdoc/>
public sealed class Signal<T> : SignalBase
{
    private Action<T>? _listeners;

    public bool HasListeners => _listeners != null || TemplateListeners.Length > 0;

    public void AddListener(Action<T> listener) => _listeners += listener;

    public void RemoveListener(Action<T> listener) => _listeners -= listener;

    /// <summary>Removes the listeners that code added; those of the template stay.</summary>
    public void RemoveAllListeners() => _listeners = null;

    public void Raise(T value)
    {
        var listeners = _listeners;

        // Boxed only for those who read it: a scroll view raises its event in every frame of a move.
        foreach (var handler in TemplateListeners)
            handler.Call(handler.TakesValue ? value : null);
        Listeners.Raise(listeners, value);
    }
}
