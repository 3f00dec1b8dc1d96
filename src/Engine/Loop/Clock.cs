namespace Arvenhold.Engine;

/// <summary>Every clock of the game, the date too. Headless, they all run on virtual time.</summary>
public static class Clock
{
    /// <summary>Lets sums of frame times that are a rounding error short count as arrived.</summary>
    internal const double Tolerance = 1e-6;

    internal const double LongestScaledFrame = 0.33;

    private const double StepLength = 0.02;

    private static DateTime? _virtualStart;
    private static float _frameDelta;
    private static double _sceneStart;
    private static double _unstepped;

    /// <summary>Scaled seconds since the last frame, at most 0.33. Inside a fixed step it is the step's length.</summary>
    public static float Delta => IsInStep ? Step : _frameDelta;

    /// <summary>Scaled seconds since the last frame that <see cref="Delta"/> leaves out.</summary>
    public static float CutOff { get; private set; }

    /// <summary>Seconds since the last frame, neither scaled nor cut.</summary>
    public static float UnscaledDelta { get; private set; }

    /// <summary>The length of a fixed step.</summary>
    public static float Step => (float)StepLength;

    /// <summary>Scaled seconds since the start.</summary>
    public static float Time => (float)ExactTime;

    /// <summary>Scaled seconds since the active scene was loaded.</summary>
    public static float SceneTime => (float)(ExactTime - _sceneStart);

    /// <summary>Unscaled seconds from the start to the beginning of this frame.</summary>
    public static double RealTime { get; private set; }

    public static int Frame { get; private set; }

    /// <summary>At 0 everything on scaled time stands still; updates, input and drawing go on.</summary>
    public static float Scale { get; set => field = Math.Max(0, value); } = 1;

    /// <summary>0 or less means no limit.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>How many screen refreshes a frame waits for; 0 means none.</summary>
    public static int VSyncCount { get; set; } = 1;

    public static DateTime UtcNow => _virtualStart?.AddSeconds(RealTime) ?? DateTime.UtcNow;

    public static DateTime Now => UtcNow.ToLocalTime();

    /// <summary>Whether the date follows the frames' time instead of the machine's clock.</summary>
    public static bool IsDateVirtual => _virtualStart != null;

    internal static double ExactTime { get; private set; }

    internal static bool IsInStep { get; set; }

    public static int StepCount { get; private set; }

    /// <summary>Lets the date follow the frames' time from now on, as it does headless, instead of the machine's clock.</summary>
    public static void LetDateFollowFrames() => _virtualStart ??= DateTime.UtcNow.AddSeconds(-RealTime);

    internal static void Reset(DateTime? virtualStart)
    {
        // A whole second, so that milliseconds round alike in every run.
        _virtualStart = virtualStart?.AddTicks(-(virtualStart.Value.Ticks % TimeSpan.TicksPerSecond));
        ExactTime = RealTime = _sceneStart = _unstepped = UnscaledDelta = _frameDelta = CutOff = Frame = StepCount = 0;
        Scale = 1;
        TargetFrameRate = 60;
        VSyncCount = 1;
        IsInStep = false;
    }

    internal static void BeginFrame(double seconds)
    {
        double scaled = Math.Min(seconds * Scale, LongestScaledFrame);
        Frame++;
        UnscaledDelta = (float)seconds;
        RealTime += seconds;
        _frameDelta = (float)scaled;
        CutOff = (float)(seconds * Scale - scaled);
        ExactTime += scaled;
        _unstepped += scaled;
    }

    /// <summary>Takes one step's length off the time that has gathered, when there is that much.</summary>
    internal static bool TakeStep()
    {
        if (_unstepped + Tolerance < StepLength)
            return false;
        _unstepped -= StepLength;
        StepCount++;
        return true;
    }

    internal static void RestartSceneTime() => _sceneStart = ExactTime;
}
