namespace Arvenhold.Client.Core;

/// <summary>Shared wait objects, so that a task that waits again and again allocates nothing.</summary>
public static class TaskWaits
{
    private static readonly Dictionary<float, Wait> _bySeconds = [];

    public static Wait EndOfFrame => Wait.EndOfFrame;

    public static Wait FixedStep => Wait.FixedStep;

    /// <summary>Keeps one object for each duration ever asked for: use it for constant durations only.</summary>
    public static Wait Seconds(float seconds)
    {
        if (!_bySeconds.TryGetValue(seconds, out var wait))
            _bySeconds[seconds] = wait = Wait.Seconds(seconds);
        return wait;
    }
}
