/*
 * Scales stereo blocks by a gain that moves in a straight line across each block. BlockModifier
 * views the interleaved samples as left-right pairs, and Fader ramps them from the last block's
 * gain to the present one before it measures their peak.
 */
using System.Runtime.InteropServices;
using SoundFlow.Abstracts;

namespace Arvenhold.Engine;

/// <summary>A modifier that needs to see a whole block of stereo frames at once.</summary>
internal abstract class BlockModifier : SoundModifier
{
    public sealed override void Process(Span<float> buffer, int channels) => Process(MemoryMarshal.Cast<float, Vector2>(buffer));

    public sealed override float ProcessSample(float sample, int channel) =>
        throw new NotSupportedException("It works on blocks.");

    protected static float PeakOf(ReadOnlySpan<Vector2> frames)
    {
        var peak = Vector2.Zero;
        foreach (var frame in frames)
            peak = Vector2.Max(peak, Vector2.Abs(frame));
        return MathF.Max(peak.X, peak.Y);
    }

    protected abstract void Process(Span<Vector2> frames);
}

/// <summary>A volume that glides to each new value, where a component's own would jump and click.</summary>
internal sealed class Fader : BlockModifier
{
    private const float PeakKeptPerBlock = 0.96f;

    private float? _lastGain;

    public float Gain { get; set; } = 1;

    public float Peak { get; private set; }

    public static void Ramp(Span<Vector2> frames, Vector2 from, Vector2 to)
    {
        var step = (to - from) / frames.Length;
        // The step is added before multiplying: from 0 to 1 over four frames gives 0.25, 0.5, 0.75
        // and 1.
        foreach (ref var frame in frames)
            frame *= from += step;
    }

    public void Reset()
    {
        // The next block then starts at its own gain instead of gliding from an old one.
        _lastGain = null;
        Peak = 0;
    }

    protected override void Process(Span<Vector2> frames)
    {
        // Read once, so this ramp's end and the next one's start agree even if Gain is set
        // meanwhile.
        float gain = Gain;
        Ramp(frames, new Vector2(_lastGain ?? gain), new Vector2(gain));
        _lastGain = gain;
        Peak = MathF.Max(PeakOf(frames), Peak * PeakKeptPerBlock);
    }
}
