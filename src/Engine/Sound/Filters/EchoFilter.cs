using SoundFlow.Abstracts;
using SoundFlow.Modifiers;

namespace Arvenhold.Engine;

public sealed class EchoFilter : AudioFilter
{
    public float DelayMs { get; set => Set(ref field, value, 10, 5000); } = 500;

    /// <summary>How loud each echo is against the one before.</summary>
    public float DecayRatio { get; set => Set(ref field, value, 0, 1); } = 0.5f;

    /// <summary>The echoes' share of what is heard.</summary>
    public float Wet { get; set => Set(ref field, value, 0, 1); } = 0.35f;

    internal override SoundModifier MakeModifier() =>
        new DelayModifier(SoundFormat.Mix, (int)(DelayMs / 1000 * Sound.SampleRate), DecayRatio, Wet);
}
