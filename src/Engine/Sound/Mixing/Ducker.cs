namespace Arvenhold.Engine;

/// <summary>
/// Turns its bus down while what is sent to it is louder than the threshold: a compressor that listens to others.
/// </summary>
/// <param name="ratio">Of every so many dB above the threshold, all but one are taken off.</param>
/// <param name="attack">Seconds to give way.</param>
/// <param name="release">Seconds to come back.</param>
internal sealed class Ducker(float ratio, float attack, float release) : BlockModifier
{
    private float _sent;

    public float ThresholdDb { get; set; }

    public float ReductionDb { get; private set; }

    public void Receive(float level) => _sent += level;

    protected override void Process(Span<Vector2> frames)
    {
        float wanted = MathF.Max(0, Sound.ToDecibels(_sent) - ThresholdDb) * (1 - 1 / ratio), before = ReductionDb;
        float seconds = (float)frames.Length / Sound.SampleRate;
        ReductionDb = float.Lerp(wanted, before, MathF.Exp(-seconds / (wanted > before ? attack : release)));
        Fader.Ramp(frames, new Vector2(Sound.ToGain(-before)), new Vector2(Sound.ToGain(-ReductionDb)));
        _sent = 0;
    }
}

/// <summary>Tells a <see cref="Ducker"/> how loud its own bus is.</summary>
internal sealed class DuckSend(Ducker target) : BlockModifier
{
    public float LevelDb { get; set; }

    protected override void Process(Span<Vector2> frames) => target.Receive(PeakOf(frames) * Sound.ToGain(LevelDb));
}
