namespace Arvenhold.Art.Synthesis;

/// <summary>Sounds one note, held for that long and played with a force of 0 to 1. The result is longer by its decay.</summary>
public delegate float[] Instrument(double hz, double seconds, double force, Random dice);

/// <summary>
/// Strings and skins are sums of their modes; winds and bows are waves that breath and hand never hold quite still.
/// </summary>
public static class Instruments
{
    private const int TableSize = 2048;

    /// <summary>Plucked softly near the middle, and left to ring.</summary>
    public static float[] Harp(double hz, double seconds, double force, Random dice)
    {
        double ring = 4.2 * Math.Pow(220 / hz, 0.45), place = 0.3 + 0.08 * dice.NextDouble();
        var note = Signal.Ringing(Math.Min(ring, seconds + 1.4), StringModes(hz, place, 1900 + 2400 * force, ring));
        return note.Plus(Tap(700, 0.012, dice), 0.1).Faded(0.003, 0.5).Shaped(_ => 0.62 * force);
    }

    /// <summary>Two strings a course, a hair apart, plucked near the bridge and damped by the next note.</summary>
    public static float[] Lute(double hz, double seconds, double force, Random dice)
    {
        double ring = 2.6 * Math.Pow(220 / hz, 0.4), place = 0.13 + 0.04 * dice.NextDouble(), bright = 2600 + 3000 * force;
        var note = Signal.Ringing(seconds + 0.35, StringModes(hz * 0.9992, place, bright, ring));
        note.Plus(Signal.Ringing(seconds + 0.35, StringModes(hz * 1.0011, place, bright, ring * 0.7)), 0.55, at: 0.002);
        note.Plus(Signal.Ringing(0.2, new Mode(118, 0.05, 0.16), new Mode(236, 0.06, 0.11), new Mode(410, 0.04, 0.07)));
        return note.Plus(Tap(2200, 0.006, dice), 0.14).Faded(0.0015, 0.3).Shaped(_ => 0.7 * force);
    }

    /// <summary>A wooden flute: few overtones, a puff at the start, breath throughout, and vibrato only on long notes.</summary>
    public static float[] Flute(double hz, double seconds, double force, Random dice)
    {
        double length = seconds + 0.07, rate = 4.8 + 0.5 * dice.NextDouble();
        double Vibrato(double time) => Signal.Ease((time - 0.22) / 0.5) * Math.Sin(Math.Tau * rate * time);

        var wave = Table(hz, n => n switch { 1 => 1, 2 => 0.3 * force, 3 => 0.2 * force, _ => 1.6 * force / (n * n * n) });
        var note = Sing(wave, length, time => hz * (1 + 0.004 * Vibrato(time) - 0.008 * Math.Exp(-time / 0.03)), dice);
        note.Plus(Signal.Noise(length, dice).BandPassed(_ => hz, 14), 1.1);
        note.Plus(Signal.Noise(length, dice).BandPassed(_ => 2300, 1.3).Shaped(time => 0.05 + 0.22 * Math.Exp(-time / 0.035)));
        return note.Shaped(time => 0.25 * force * Swell(time, length) * (1 + 0.07 * Vibrato(time))).Faded(0.05, 0.11);
    }

    /// <summary>It finds its note from below, and grows brighter as it grows louder.</summary>
    public static float[] Horn(double hz, double seconds, double force, Random dice)
    {
        double length = seconds + 0.08, drift = dice.NextDouble() * Math.Tau;
        double Pitch(double time) => hz * (1 - 0.022 * Math.Exp(-time / 0.028) + 0.0012 * Math.Sin(drift + 27 * time));
        double Blare(double time) => force * Signal.Ease(time / 0.09) * (0.7 + 0.3 * Math.Exp(-time / 0.25));

        var dark = Table(hz, n => Math.Exp(-n * hz / 380));
        var bright = Table(hz, n => Math.Sqrt(n) * Math.Exp(-n * hz / 760));
        var note = Sing(dark, length, Pitch, null).Shaped(time => 1 - Blare(time));
        note.Plus(Sing(bright, length, Pitch, null).Shaped(Blare));
        note.Plus(Sing(dark, length, time => Pitch(time) * 1.003, dice), 0.25, at: 0.012);
        note.Plus(Signal.Noise(length, dice).BandPassed(_ => 900, 1).Shaped(time => 0.03 + 0.2 * Math.Exp(-time / 0.03)));
        return note.Shaped(time => 0.26 * force * Swell(time, length)).Faded(0.04, 0.13);
    }

    /// <summary>Muted strings that creep in and overlap the next chord.</summary>
    public static float[] SoftStrings(double hz, double seconds, double force, Random dice) =>
        Bows(hz, seconds + 0.6, force, 2200, dice).Faded(0.55, 0.8);

    public static float[] Violas(double hz, double seconds, double force, Random dice) =>
        Bows(hz, seconds + 0.12, force, 3600, dice).Faded(0.07, 0.18);

    /// <summary>A short stroke off the string.</summary>
    public static float[] Spiccato(double hz, double seconds, double force, Random dice) =>
        Bows(hz, seconds + 0.08, force * 1.6, 3200, dice).Plus(Tap(1500, 0.015, dice), 0.08 * force)
            .Shaped(time => Math.Exp(-time / 0.13)).Faded(0.012, 0.08);

    public static float[] Bell(double hz, double seconds, double force, Random dice) => Signal.Ringing(seconds,
        new Mode(hz, 0.4, seconds), new Mode(hz * 1.002, 0.15, seconds), new Mode(hz * 2.76, 0.09, seconds * 0.4),
        new Mode(hz * 5.4, 0.025, seconds * 0.15)).Plus(Tap(3000, 0.002, dice), 0.05).Faded(0.001, 0.1).Shaped(_ => force);

    /// <summary>A round skin, whose pitch sinks as the blow's stretch leaves it.</summary>
    public static float[] Drum(double hz, double seconds, double force, Random dice)
    {
        double Hurried(double time) => time + 0.008 * force * (1 - Math.Exp(-time / 0.03));

        double[] ratios = [1, 1.59, 2.14, 2.3, 2.65, 2.92, 3.5, 4.15];
        var hit = new float[(int)(seconds * Signal.Rate)];
        for (int n = 0; n < ratios.Length; n++)
        {
            double partial = hz * ratios[n], life = seconds / 5.5 / (1 + 0.45 * n);
            double strength = (0.8 + 0.3 * dice.NextDouble()) / (1 + 0.7 * n);
            hit.Plus(Signal.Of(seconds, time => Math.Exp(-time / life) * Math.Sin(Math.Tau * partial * Hurried(time))), strength);
        }
        return hit.Plus(Tap(hz * 7, 0.016, dice), 1.6 * force).Faded(0.0015, seconds / 4).Shaped(_ => 0.36 * force);
    }

    /// <summary>The noise of a finger, stick or edge.</summary>
    public static float[] Tap(double hz, double seconds, Random dice) =>
        Signal.Noise(seconds * 7, dice).BandPassed(_ => hz, 0.9).Shaped(time => Math.Exp(-time / seconds));

    // The plucked place silences the modes that have a node there; stiffness sharpens the high ones, and they die first.
    private static IEnumerable<Mode> StringModes(double hz, double place, double brightHz, double ring) =>
        from n in Enumerable.Range(1, 28)
        let partial = hz * n * Math.Sqrt(1 + 0.00004 * n * n)
        let strength = Math.Sin(n * Math.PI * place) / Math.Pow(n, 1.1) / (1 + Math.Pow(partial / brightHz, 2))
        select new Mode(partial, strength, ring / (1 + 0.16 * (n - 1) + Math.Pow(partial / 2600, 2)));

    private static float[] Bows(double hz, double length, double force, double brightHz, Random dice)
    {
        static double Body(double hz) =>
            1 + 0.7 * Math.Exp(-Math.Pow((hz - 430) / 170, 2)) - 0.45 * Math.Exp(-Math.Pow((hz - 1400) / 350, 2));

        var wave = Table(hz, n => Body(n * hz) / n / (1 + Math.Pow(n * hz / brightHz, 2.5)));
        var section = new float[(int)(length * Signal.Rate)];
        foreach (double player in (double[])[-1.5, -0.6, 0, 0.5, 1.4])
        {
            double tuned = hz * (1 + 0.0022 * player), rate = 4.6 + 1.4 * dice.NextDouble(), phase = dice.NextDouble() * Math.Tau;
            section.Plus(Sing(wave, length, time => tuned * (1 + 0.0028 * Math.Sin(phase + Math.Tau * rate * time)), dice),
                player == 0 ? 1.8 : 0.8);
        }
        return section.Shaped(time => 0.1 * force * Swell(time, length));
    }

    private static double Swell(double time, double length) => 0.85 + 0.2 * Math.Sin(Math.PI * Math.Pow(time / length, 0.7));

    /// <summary>One period with these harmonics, as strong as a sine whatever they are.</summary>
    private static float[] Table(double hz, Func<int, double> strengthOf)
    {
        double[] strengths = [.. Enumerable.Range(1, Math.Min(48, (int)(9000 / hz))).Select(strengthOf)];
        double norm = Math.Sqrt(strengths.Sum(strength => strength * strength));
        var table = new float[TableSize + 1];
        for (int n = 1; n <= strengths.Length; n++)
        {
            for (int i = 0; i <= TableSize; i++)
                table[i] += (float)(strengths[n - 1] / norm * Math.Sin(Math.Tau * n * i / TableSize + 0.35 * n * n));
        }
        return table;
    }

    private static float[] Sing(float[] table, double seconds, Func<double, double> hzAt, Random? startsAnywhere)
    {
        double phase = startsAnywhere?.NextDouble() ?? 0;
        return Signal.Of(seconds, time =>
        {
            phase = (phase + hzAt(time) / Signal.Rate) % 1;
            int index = (int)(phase * TableSize);
            return double.Lerp(table[index], table[index + 1], phase * TableSize - index);
        });
    }
}
