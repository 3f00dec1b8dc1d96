namespace Arvenhold.Engine;

/// <summary>The game's one source of random numbers. Main thread only, so that a seed repeats a run.</summary>
public static class Chance
{
    private const int FloatSteps = 1 << 24;

    private static Random _source = new();

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value => _source.Next(FloatSteps + 1) / (float)FloatSteps;

    public static void Seed(int seed) => _source = new Random(seed);

    /// <summary>The first bound can come up and the second cannot, whichever is larger. Equal bounds give that number.</summary>
    public static int Range(int from, int to) => from <= to ? _source.Next(from, to) : _source.Next(to, from) + 1;

    /// <summary>Both bounds can come up.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;
}
