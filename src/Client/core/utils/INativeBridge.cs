namespace Arvenhold.Client.Core;

/// <summary>
/// The one way to whatever an edition carries beside the game: its Android code, a Windows host, a store's or a hall's kit.
/// What takes time is answered later, on the main thread: through a callback among the arguments, or by
/// <see cref="NativeAnswers.Send"/>.
/// </summary>
public interface INativeBridge
{
    /// <param name="service">One of <see cref="NativeService"/>, or the path of an Android class.</param>
    /// <returns>The call's result, true for a call without one, and null when nobody took it: then no answer will come.</returns>
    object? Call(string service, string method, params object?[] args);

    /// <summary>Calls an object that an earlier call has returned.</summary>
    object? CallOn(object instance, string method, params object?[] args);
}

public static class NativeService
{
    public const string Activity = "activity", WindowsHost = "InterOp", Steam = "Steam", Kit4399 = "4399", Hall = "QQGame";
    public const string AppleStore = "AppleStore", Ads = "Ads", Share = "Share", Recorder = "Recorder", Browser = "Browser";
}

/// <summary>The desktop's bridge, with nothing behind it.</summary>
public sealed class MissingBridge : INativeBridge
{
    // Never the arguments: tokens travel in them.
    public object? Call(string service, string method, params object?[] args)
    {
        Log.Info($"This edition has no {service}, so {method} fails.");
        return null;
    }

    public object? CallOn(object instance, string method, params object?[] args) => null;
}

public static class NativeAnswers
{
    /// <summary>
    /// Calls the public operation of that name, with one text, on the first of the object's components that has it.
    /// </summary>
    public static void Send(SceneObject? target, string operation, string message)
    {
        foreach (var component in target.OrNull()?.GetAll<Component>() ?? [])
        {
            if (component.GetType().GetMethod(operation, [typeof(string)]) is { IsStatic: false } method)
            {
                Listeners.Raise(method.CreateDelegate<Action<string>>(component), message);
                return;
            }
        }
        Log.Warning($"Nobody takes the native answer {operation}.");
    }
}
