/*
 * Counts frames and, once more than updateInterval real seconds have passed, shows their average
 * rate and starts a new count; 31 frames in 0.52 seconds give 60.
 */
namespace Arvenhold.Client.Shell;

/// <summary>Shows the frames per second while the debug switch asks for them.</summary>
public sealed class FrameRateLabel : Component
{
    public Text FPSText = null!;
    public float updateInterval = 0.5f;

    private double _lastInterval;
    private int _frames;

    protected override void OnAwake() => _lastInterval = Clock.RealTime;

    protected override void OnUpdate()
    {
        _frames++;
        double seconds = Clock.RealTime - _lastInterval;
        if (seconds <= updateInterval)
            return;

        if (LogicOptions.instance.needUiFPS)
            FPSText.SetText($"FPS:{_frames / seconds:0}");
        // Reset even while the switch is off, so the first figure shown covers only the latest
        // interval.
        _frames = 0;
        _lastInterval = Clock.RealTime;
    }
}
