namespace Arvenhold.Client.Core;

/// <summary>
/// Lets per-frame work run at a lower rate. Step it once a frame; when it fires, take the gathered time with
/// <see cref="PopDelta"/>. No remainder is carried over.
/// </summary>
public sealed class ZrTick
{
    /// <summary>Fire on every step when the frame rate is limited to this tick's rate or less.</summary>
    public bool checkAppTargetFrameRate = true;

    private float _interval;
    private float _delta;

    public ZrTick(float frameRate = 60, float epsilon = 0.001f)
    {
        this.frameRate = frameRate;
        this.epsilon = epsilon;
    }

    /// <summary>Runs a second; -1 fires on every step, 0 never.</summary>
    public float frameRate
    {
        get;
        set
        {
            field = value;
            _interval = value switch { > 0 => 1 / value, -1 => 0, _ => float.PositiveInfinity };
        }
    }

    /// <summary>How much too early the tick may fire.</summary>
    public float epsilon
    {
        get;
        set => field = Math.Max(0, value);
    }

    public bool Tick() => TickCustom(Clock.Delta);

    public bool TickUnscaled() => TickCustom(Clock.UnscaledDelta);

    public bool TickFixed() => TickCustom(Clock.Step);

    /// <summary>Steps by the real time that one fixed step stands for. For scripts only.</summary>
    public bool TickFixedUnscaled() => TickCustom(Clock.Scale > 0 ? Clock.Step / Clock.Scale : Clock.Step);

    public bool TickCustom(float customDeltaTime)
    {
        _delta += customDeltaTime;
        var keepsUpWithFrames = checkAppTargetFrameRate && Clock.TargetFrameRate >= 1 && frameRate >= Clock.TargetFrameRate;
        return keepsUpWithFrames || _delta + epsilon >= _interval;
    }

    public float PopDelta()
    {
        var gathered = _delta;
        _delta = 0;
        return gathered;
    }
}
