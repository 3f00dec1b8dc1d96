using System.Reflection;

namespace Arvenhold.LocalServer;

/// <summary>Marks a method that hears an event: the type of its one parameter.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OnAttribute : Attribute;

/// <summary>
/// How features hear of each other without knowing each other. An event is a record; the methods marked with
/// <see cref="OnAttribute"/> hear it, inside the transaction of whoever raises it.
/// </summary>
public sealed class Events
{
    private readonly Dictionary<Type, Delegate> _listeners = [];

    public void On<T>(Action<T> listener) => _listeners[typeof(T)] = ListenersOf<T>() + listener;

    public void Raise<T>(T happening) => ListenersOf<T>()?.Invoke(happening);

    /// <summary>Its marked methods hear from now on, in the order in which they are declared.</summary>
    internal void Subscribe(object listener)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var method in listener.GetType().GetMethods(Own).Where(method => method.IsDefined(typeof(OnAttribute)))
            .OrderBy(method => method.MetadataToken))
        {
            var happening = method.GetParameters().Single().ParameterType;
            var hears = method.CreateDelegate(typeof(Action<>).MakeGenericType(happening), listener);
            _listeners[happening] = Delegate.Combine(_listeners.GetValueOrDefault(happening), hears);
        }
    }

    private Action<T>? ListenersOf<T>() => (Action<T>?)_listeners.GetValueOrDefault(typeof(T));
}

/// <summary>The server ends in good order. Nobody has been cut off yet: whoever is away has left.</summary>
public sealed record ServerEnds;

/// <summary>A user's connection is gone. Only a running fight cannot wait and see whether the user is back in a moment.</summary>
public sealed record LineLost(string Uid);

/// <summary>A user has stayed away, or is somebody else now. The session lasts, but nothing waits for them any more.</summary>
public sealed record UserLeft(string Uid);

/// <summary>A user's client opens the lobby: after the login, and after each battle.</summary>
public sealed record LobbyEntered(string Uid);

/// <summary>A user's first signed call on a connection, after a login or a reconnection.</summary>
public sealed record UserCame(string Uid);
