namespace Arvenhold.Client.UI;

/// <summary>
/// Waves that repeat with a rest between them. All take the time, the length of the rest, the length of the wave in quarter
/// periods, the value during the rest, and a damping (0 for none). A time below 0 gives 0.
/// </summary>
public static class PeriodicFunction
{
    /// <summary>As the rest's value, asks for the one at which the wave ends.</summary>
    public const float DEFAULT_WAIT_VALUE = 888;

    public enum Type { Sawtooth, SawtoothPlus, Sine, SinePlus, Linear01 }

    public static float Evaluate(
        Type type, float time, float waitTime, int frequency, float waitTimeValue, float atten) => type switch
    {
        Type.Sawtooth => Sawtooth(time, waitTime, frequency, waitTimeValue, atten),
        Type.SawtoothPlus => SawtoothWithoutNegative(time, waitTime, frequency, waitTimeValue, atten),
        Type.Sine => Sine(time, waitTime, frequency, waitTimeValue, atten),
        Type.SinePlus => SineWithoutNegative(time, waitTime, frequency, waitTimeValue, atten),
        _ => Linear01(time, waitTime, frequency, waitTimeValue, atten),
    };

    /// <summary>A triangle between 1 and -1, whose quarter period is one unit of time.</summary>
    public static float Sawtooth(float time, float waitTime, int frequency, float waitTimeValue, float atten) =>
        Repeat(time, waitTime, frequency, RestValue(waitTimeValue, GetWaitValueByFrequency(frequency)), atten,
            static t => (t % 4) switch { <= 1 and var p => p, <= 3 and var p => 2 - p, var p => p - 4 });

    public static float SawtoothWithoutNegative(float time, float waitTime, int frequency, float waitTimeValue, float atten) =>
        Math.Abs(Sawtooth(time, waitTime, frequency, waitTimeValue, atten));

    public static float Sine(float time, float waitTime, int frequency, float waitTimeValue, float atten) =>
        Repeat(time, waitTime, frequency * (MathF.PI / 2), RestValue(waitTimeValue, GetWaitValueByFrequency(frequency)),
            atten, MathF.Sin);

    public static float SineWithoutNegative(float time, float waitTime, int frequency, float waitTimeValue, float atten) =>
        Math.Abs(Sine(time, waitTime, frequency, waitTimeValue, atten));

    /// <summary>Climbs from 0 to 1 in each unit of time, and is never damped.</summary>
    public static float Linear01(float time, float waitTime, int frequency, float waitTimeValue, float atten) =>
        Repeat(time, waitTime, frequency, RestValue(waitTimeValue, 0), 0, static t => t % 1);

    public static float Saturate(float time, float t) => time % t;

    /// <summary>What the wave is divided by: it grows for every two whole units of time.</summary>
    public static float CalcAtten(float time, float atten) => (int)time / 2 * atten + 1;

    public static float GetWaitValueByFrequency(int frequency) => (frequency % 4) switch { 1 => 1, 3 => -1, _ => 0 };

    private static float RestValue(float asked, float byDefault) => asked == DEFAULT_WAIT_VALUE ? byDefault : asked;

    private static float Repeat(float time, float waitTime, float length, float restValue, float atten, Func<float, float> wave)
    {
        if (time < 0 || length + waitTime <= 0)
            return 0;
        float t = Saturate(time, length + waitTime);
        return t > length ? restValue : wave(t) / CalcAtten(t, atten);
    }
}
