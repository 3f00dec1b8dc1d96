/*
 * Low-pass and high-pass share their settings and the making of their modifier, and differ only in
 * the Kind they pass to it.
 */
using SoundFlow.Abstracts;
using SoundFlow.Enums;
using SoundFlow.Modifiers;

namespace Arvenhold.Engine;

/// <summary>Takes off 12 dB an octave on one side of the cut-off.</summary>
public abstract class PassFilter : AudioFilter
{
    public float CutoffHz { get; set => Set(ref field, value, 10, 22000); } = 5000;

    public float Resonance { get; set => Set(ref field, value, 0.1f, 10); } = 0.7f;

    private protected abstract FilterType Kind { get; }

    /// <summary>
    /// Copies the settings, so a change while playing is heard only once the source's next Feed has
    /// made a new modifier.
    /// </summary>
    internal override SoundModifier MakeModifier() =>
        new Filter(SoundFormat.Mix) { Type = Kind, CutoffFrequency = CutoffHz, Resonance = Resonance };
}

public sealed class LowPassFilter : PassFilter
{
    private protected override FilterType Kind => FilterType.LowPass;
}

public sealed class HighPassFilter : PassFilter
{
    private protected override FilterType Kind => FilterType.HighPass;
}
