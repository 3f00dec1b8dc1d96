namespace Arvenhold.Engine;

/// <summary>Anything that a task can yield to wait for. It is asked once a frame, from the next frame on.</summary>
public abstract class Waitable
{
    public abstract bool keepWaiting { get; }
}

/// <summary>
/// What a task yields, besides null (the next frame), another routine and any <see cref="Waitable"/>.
/// A wait holds no start time, so one can serve many tasks at once.
/// </summary>
public sealed class Wait
{
    private Wait(WaitKind kind, float seconds = 0)
    {
        Kind = kind;
        Duration = seconds;
    }

    public static Wait FixedStep { get; } = new(WaitKind.FixedStep);

    /// <summary>After this frame was drawn, headless too.</summary>
    public static Wait EndOfFrame { get; } = new(WaitKind.EndOfFrame);

    internal WaitKind Kind { get; }

    internal float Duration { get; }

    /// <summary>Scaled seconds; 0 means the next frame.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.ScaledTime, seconds);

    /// <summary>Seconds that pass whatever the time scale.</summary>
    public static Wait RealSeconds(float seconds) => new(WaitKind.RealTime, seconds);

    public static Waitable Until(Func<bool> condition) => new Condition(condition);

    private sealed class Condition(Func<bool> isMet) : Waitable
    {
        public override bool keepWaiting => !isMet();
    }
}

internal enum WaitKind { NextFrame, ScaledTime, RealTime, FixedStep, EndOfFrame }
