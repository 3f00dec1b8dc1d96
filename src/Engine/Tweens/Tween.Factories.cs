namespace Arvenhold.Engine;

public abstract partial class Tween
{
    /// <summary>
    /// Moves any number from what the getter gives when the tween begins. If the setter touches an object that may be
    /// destroyed meanwhile, name it with <see cref="TweenSettings.WithTarget"/>.
    /// </summary>
    public static Tween To(Func<float> get, Action<float> set, float end, float duration) =>
        new ValueTween<float>(null, get, set, end, duration, float.Lerp);

    public static Tween To(Func<int> get, Action<int> set, int end, float duration) =>
        new ValueTween<int>(null, get, set, end, duration, static (a, b, t) => (int)Math.Round(double.Lerp(a, b, t)));

    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float duration) =>
        new ValueTween<Vector2>(null, get, set, end, duration, Vector2.Lerp);

    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float duration) =>
        new ValueTween<Vector3>(null, get, set, end, duration, Vector3.Lerp);

    public static Tween To(Func<Color> get, Action<Color> set, Color end, float duration) =>
        new ValueTween<Color>(null, get, set, end, duration, Color.Lerp);

    /// <summary>Hands the setter the numbers from one value to another.</summary>
    public static Tween Between(float start, float end, float duration, Action<float> set) => To(() => start, set, end, duration);

    /// <summary>An empty chain, to append to.</summary>
    public static TweenChain Chain() => new();

    /// <summary>A callback after some seconds which, unlike a task, needs no active object.</summary>
    public static Tween After(float seconds, Action callback) => Chain().AppendPause(seconds).OnComplete(callback);

    /// <summary>Kills every tween of one target. Those inside a chain leave a pause in their place.</summary>
    public static void KillAll(EngineObject target, bool complete = false) => TweenRunner.Current.KillAllOf(target, complete);
}
