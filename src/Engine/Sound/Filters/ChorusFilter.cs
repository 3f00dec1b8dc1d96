using SoundFlow.Abstracts;
using SoundFlow.Modifiers;

namespace Arvenhold.Engine;

public sealed class ChorusFilter : AudioFilter
{
    /// <summary>The longest that the second voice lags behind.</summary>
    public float DelayMs { get; set => Set(ref field, value, 1, 100); } = 40;

    /// <summary>How far the lag swings, as a share of the delay.</summary>
    public float Depth { get; set => Set(ref field, value, 0, 0.5f); } = 0.05f;

    public float RateHz { get; set => Set(ref field, value, 0, 20); } = 0.8f;

    /// <summary>The second voice's share of what is heard.</summary>
    public float Wet { get; set => Set(ref field, value, 0, 1); } = 0.5f;

    internal override SoundModifier MakeModifier() =>
        new ChorusModifier(SoundFormat.Mix, Depth * DelayMs, RateHz, 0, Wet, DelayMs);
}
