namespace Arvenhold.Engine;

/// <summary>
/// Raises plain C# events the way the engine raises its own: over a snapshot, in order of subscription, passing over
/// destroyed listeners, and going on after one that throws.
/// </summary>
public static class Listeners
{
    public static void Raise(Action? listeners) => Each(listeners, 0, static (listener, _) => listener());

    public static void Raise<T>(Action<T>? listeners, T value) =>
        Each(listeners, value, static (listener, value) => listener(value));

    public static void Raise<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second) =>
        Each(listeners, (first, second), static (listener, values) => listener(values.first, values.second));

    /// <summary>For any other delegate type: <paramref name="call"/> says how one listener is called.</summary>
    public static void Each<TListener, TValue>(TListener? listeners, TValue value, Action<TListener, TValue> call)
        where TListener : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (listener.Target is EngineObject { IsDestroyed: true })
                continue;
            try
            {
                call(listener, value);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, listener.Target as EngineObject ?? (object?)listener.Method.DeclaringType);
            }
        }
    }
}
