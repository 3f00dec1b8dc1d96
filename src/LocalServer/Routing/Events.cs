namespace Arvenhold.LocalServer;

/// <summary>
/// How features hear of each other without knowing each other. An event is a record; its listeners subscribe in their
/// constructors and run inside the transaction of whoever raises it.
/// </summary>
public sealed class Events
{
    private readonly Dictionary<Type, Delegate> _listeners = [];

    public void On<T>(Action<T> listener) => _listeners[typeof(T)] = ListenersOf<T>() + listener;

    public void Raise<T>(T happening) => ListenersOf<T>()?.Invoke(happening);

    private Action<T>? ListenersOf<T>() => (Action<T>?)_listeners.GetValueOrDefault(typeof(T));
}

/// <summary>A user's connection is gone. Only a running fight cannot wait and see whether the user is back in a moment.</summary>
public sealed record LineLost(string Uid);

/// <summary>A user has stayed away, or is somebody else now. The session lasts, but nothing waits for them any more.</summary>
public sealed record UserLeft(string Uid);

/// <summary>A user's first signed call on a connection, after a login or a reconnection.</summary>
public sealed record UserCame(string Uid);
