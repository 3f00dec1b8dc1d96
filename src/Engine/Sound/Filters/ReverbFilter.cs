using SoundFlow.Abstracts;
using SoundFlow.Modifiers;

namespace Arvenhold.Engine;

public sealed class ReverbFilter : AudioFilter
{
    /// <summary>Seconds in which the tail falls by 60 dB.</summary>
    public float DecayTime { get; set => Set(ref field, value, 0.1f, 20); } = 1;

    /// <summary>Seconds before the tail begins.</summary>
    public float Delay { get; set => Set(ref field, value, 0, 0.1f); } = 0.04f;

    /// <summary>How loud the tail is; the sound itself stays as it is.</summary>
    public float Wet { get; set => Set(ref field, value, 0, 1); } = 0.4f;

    internal override SoundModifier MakeModifier() => new Room(DecayTime, Delay, Wet);

    /// <summary>
    /// Built from SoundFlow's delay lines: its own reverb has no decay time, and empties its lines as it modulates them.
    /// </summary>
    private sealed class Room(float decayTime, float delay, float wet) : SoundModifier
    {
        private const float Scatter = 0.6f;
        private const float Undamped = 1e6f;

        private static readonly int[] WallSamples = [1319, 1471, 1621, 1787, 1949, 2111];

        private readonly DelayModifier _lead = Line(1 + (int)(delay * Sound.SampleRate), 0, Undamped);
        private readonly DelayModifier[] _diffusers = [Line(241, Scatter, Undamped), Line(557, Scatter, Undamped)];
        private readonly DelayModifier[] _walls =
            Array.ConvertAll(WallSamples, length =>
                Line(length, MathF.Pow(0.001f, length / (decayTime * Sound.SampleRate)), 9000));

        public override float ProcessSample(float sample, int channel)
        {
            float entering = _lead.ProcessSample(sample, channel), tail = 0;
            for (int i = 0; i < _walls.Length; i++)
                tail += _walls[i].ProcessSample(entering, channel) * ((i & channel) == 0 ? 1 : -1);
            foreach (var diffuser in _diffusers)
                tail = (1 - Scatter * Scatter) * diffuser.ProcessSample(tail, channel) - Scatter * tail;
            return sample + tail * wet / _walls.Length;
        }

        private static DelayModifier Line(int length, float feedback, float cutoff) =>
            new(SoundFormat.Mix, length, feedback, 1, cutoff);
    }
}
