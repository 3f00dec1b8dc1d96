/*
 * Pairs engine filters with effects and works out how long a tail the base class must wait for
 * before the source returns to its pool.
 */
using Tunora.Internal;

namespace Tunora;

public sealed class TnAudioEffectChorus : TnAudioEffectFilterBase<ChorusFilter>
{
    protected override float OnCalcDecayTime(ChorusFilter filter, TnAudioClip clip, TnAudioSource source) =>
        filter.DelayMs / 1000;
}

public sealed class TnAudioEffectEcho : TnAudioEffectFilterBase<EchoFilter>
{
    /// <summary>
    /// A 500 ms delay, a 2 s clip and a ratio of 0.5 give 0.5 + 1 = 1.5 s.
    /// </summary>
    protected override float OnCalcDecayTime(EchoFilter filter, TnAudioClip clip, TnAudioSource source) =>
        filter.DelayMs / 1000 + clip.length * filter.DecayRatio;
}

public sealed class TnAudioEffectReverb : TnAudioEffectFilterBase<ReverbFilter>
{
    protected override float OnCalcDecayTime(ReverbFilter filter, TnAudioClip clip, TnAudioSource source) =>
        filter.DecayTime + filter.Delay;
}

/// <summary>
/// Keeps the base's tail of 0, so it does not hold the source back.
/// </summary>
public sealed class TnAudioEffectLowPass : TnAudioEffectFilterBase<LowPassFilter>;

public sealed class TnAudioEffectHighPass : TnAudioEffectFilterBase<HighPassFilter>;
