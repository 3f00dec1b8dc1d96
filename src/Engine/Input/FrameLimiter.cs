using System.Diagnostics;

namespace Arvenhold.Engine.Windowing;

/// <summary>Keeps frames from following each other faster than a rate, and measures the time between them.</summary>
internal sealed class FrameLimiter
{
    private readonly Stopwatch _clock = new();
    private double _lastFrame;
    private double _due;

    /// <summary>
    /// Sleeps until the next frame is due and returns the seconds since the last. A rate of 0 or less never sleeps.
    /// </summary>
    public double Wait(int framesPerSecond)
    {
        _clock.Start();
        var early = _due - _clock.Elapsed.TotalSeconds;
        if (framesPerSecond > 0 && early > 0)
            SDL.SDL3.SDL_DelayNS((ulong)(early * 1e9));

        var now = _clock.Elapsed.TotalSeconds;
        // Counting from the due time evens out oversleeping; after a stall nothing is caught up.
        _due = framesPerSecond > 0 ? Math.Max(_due + 1.0 / framesPerSecond, now) : now;
        var elapsed = now - _lastFrame;
        _lastFrame = now;
        return elapsed;
    }
}
