/*
 * Makes sounds as float arrays and shapes them by functions of time in seconds. Of and Ringing
 * create new arrays, and Noise and Sweep build on Of. The shaping methods write into the array
 * they are given and return that same array, so a chain of calls works on one buffer, and a caller
 * who still needs the earlier sound must copy it first. Faded goes through Shaped, and both pass
 * filters go through Filtered.
 */
namespace Arvenhold.Art.Synthesis;

/// <summary>One partial of something struck or plucked: it starts at its strength and falls by 60 dB in its seconds.</summary>
public readonly record struct Mode(double Hz, double Strength, double Seconds);

/// <summary>The raw stuff of sounds: mono samples, and what shapes them. Shaping happens in place.</summary>
public static class Signal
{
    public const int Rate = 48000;

    /// <summary>
    /// Note 69 gives 440 Hz and each 12 steps double it, so 81 gives 880.
    /// </summary>
    public static double Hz(double midiNote) => 440 * Math.Pow(2, (midiNote - 69) / 12);

    /// <summary>Asks for every sample in turn, by its time.</summary>
    public static float[] Of(double seconds, Func<double, double> sampleAt)
    {
        var samples = new float[(int)(seconds * Rate)];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (float)sampleAt((double)i / Rate);
        return samples;
    }

    /// <summary>
    /// Takes one draw per sample, in order, so the state of the dice on entry fixes the result and
    /// the length decides how far they advance.
    /// </summary>
    public static float[] Noise(double seconds, Random dice) => Of(seconds, _ => dice.Between(-1, 1));

    /// <summary>Noise whose pitch glides, as of moving air.</summary>
    public static float[] Sweep(double seconds, double fromHz, double toHz, double sharpness, Random dice) =>
        Noise(seconds, dice).BandPassed(time => fromHz * Math.Pow(toHz / fromHz, time / seconds), sharpness);

    public static float[] Ringing(double seconds, params IEnumerable<Mode> modes)
    {
        var samples = new float[(int)(seconds * Rate)];
        foreach (var mode in modes.Where(mode => mode.Hz < 12000))
        {
            // kept is the loss per sample that leaves a thousandth, or -60 dB, after mode.Seconds.
            double angle = Math.Tau * mode.Hz / Rate, kept = Math.Pow(0.001, 1 / (mode.Seconds * Rate));
            // Each new sample comes from the last two, which yields a decaying sine without
            // calling Sin for every sample. Sample 0 is the sine's zero, so the loop starts at 1.
            double pull = 2 * kept * Math.Cos(angle), before = 0, now = mode.Strength * Math.Sin(angle);
            // Stops at 1.3 times the decay, where about -78 dB is left.
            for (int i = 1; i < Math.Min(samples.Length, 1.3 * mode.Seconds * Rate); i++)
            {
                samples[i] += (float)now;
                (before, now) = (now, pull * now - kept * kept * before);
            }
        }
        return samples;
    }

    /// <summary>Rises smoothly from 0 to 1 as the value does.</summary>
    public static double Ease(double value) => value <= 0 ? 0 : value >= 1 ? 1 : value * value * (3 - 2 * value);

    public static float[] Shaped(this float[] samples, Func<double, double> gainAt)
    {
        for (int i = 0; i < samples.Length; i++)
            samples[i] *= (float)gainAt((double)i / Rate);
        return samples;
    }

    public static float[] Faded(this float[] samples, double attack, double release) =>
        samples.Shaped(time => Ease(time / attack) * Ease(((double)samples.Length / Rate - time) / release));

    public static float[] Plus(this float[] samples, float[] other, double gain = 1, double at = 0)
    {
        int start = (int)(at * Rate);
        for (int i = 0; i < other.Length && start + i < samples.Length; i++)
            samples[start + i] += (float)(other[i] * gain);
        return samples;
    }

    public static float[] LowPassed(this float[] samples, double hz) => samples.Filtered(_ => hz, 0.7, (low, _) => low);

    /// <summary>
    /// The band output peaks at sharpness times the input, so dividing by it keeps the centre at
    /// its own level.
    /// </summary>
    public static float[] BandPassed(this float[] samples, Func<double, double> hzAt, double sharpness) =>
        samples.Filtered(hzAt, sharpness, (_, band) => band / sharpness);

    // A state-variable filter, which stays calm while its frequency moves.
    private static float[] Filtered(
        this float[] samples, Func<double, double> hzAt, double sharpness, Func<double, double, double> output)
    {
        double first = 0, second = 0, g = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            // The tangent is renewed every 32 samples, 1500 times a second, and sample 0 sets it
            // before its first use.
            if (i % 32 == 0)
                g = Math.Tan(Math.PI * hzAt((double)i / Rate) / Rate);
            double band = (first + g * (samples[i] - second)) / (1 + g * (g + 1 / sharpness)), low = second + g * band;
            (first, second) = (2 * band - first, 2 * low - second);
            samples[i] = (float)output(low, band);
        }
        return samples;
    }
}
