namespace Arvenhold.Engine;

// How tests and the headless program drive a world: as fast as the machine allows, every frame equally long.
public sealed partial class World
{
    /// <summary>No held frame counts for more: while the machine keeps this process waiting, no answer can come either.</summary>
    private const long LongestHeldMilliseconds = 5;

    private readonly List<TimeHold> _holds = [];
    private long _heldMilliseconds, _lastFrame;

    /// <summary>The virtual seconds of one frame.</summary>
    public double FrameLength { get; set; } = 1.0 / 60;

    /// <summary>An answer from outside is awaited; see <see cref="Hold"/>.</summary>
    public bool IsHeld
    {
        get
        {
            lock (_holds)
            {
                _holds.RemoveAll(static hold => hold.IsOver);
                return _holds.Count > 0;
            }
        }
    }

    /// <summary>
    /// Makes virtual frames 0 s long until the result is disposed, so that time-outs don't run ahead of a real server.
    /// Any thread may take and release a hold. A window pays no heed to it, but that one which runs faster than real time does
    /// not until then.
    /// </summary>
    /// <param name="realSeconds">How long to wait for an answer that may never come; longer on a busy machine.</param>
    public IDisposable Hold(double realSeconds = 10)
    {
        var hold = new TimeHold(this, _heldMilliseconds + (long)(realSeconds * 1000));
        lock (_holds)
        {
            _holds.RemoveAll(static hold => hold.IsOver);
            _holds.Add(hold);
        }
        return hold;
    }

    /// <summary>Lets time run on although answers are still awaited: for tests in which one is never going to come.</summary>
    public void ReleaseHolds()
    {
        lock (_holds)
            _holds.Clear();
    }

    /// <summary>Held frames do not count.</summary>
    public void RunFrames(int count = 1)
    {
        while (count > 0)
        {
            if (RunVirtualFrame())
                count--;
        }
    }

    public void RunSeconds(double seconds) => RunFrames((int)Math.Ceiling(seconds / FrameLength - Clock.Tolerance));

    /// <returns>False when the condition has not come true within that many virtual seconds.</returns>
    public bool RunUntil(Func<bool> condition, double limitSeconds = 30)
    {
        double end = Clock.RealTime + limitSeconds;
        while (!condition())
        {
            if (Clock.RealTime >= end)
                return false;
            RunVirtualFrame();
        }
        return true;
    }

    /// <returns>Whether time has passed, which it does not while held.</returns>
    public bool RunVirtualFrame()
    {
        bool isHeld = IsHeld;
        if (isHeld)
            Thread.Sleep(1);
        long now = Environment.TickCount64;
        _heldMilliseconds += isHeld ? Math.Min(now - _lastFrame, LongestHeldMilliseconds) : 0;
        _lastFrame = now;

        RunFrame(isHeld ? 0 : FrameLength);
        return !isHeld;
    }

    private sealed class TimeHold(World world, long lastMillisecond) : IDisposable
    {
        private volatile bool _isReleased;

        public bool IsOver => _isReleased || world._heldMilliseconds > lastMillisecond;

        public void Dispose() => _isReleased = true;
    }
}
