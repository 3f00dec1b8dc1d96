namespace Arvenhold.Art.Films.Opening;

/// <summary>When things happen in the opening film, in seconds. Picture and sound both keep to these.</summary>
public static class Cues
{
    public const int FrameRate = 30;

    public const double Spark = .45, Flame = .8, FirstChampion = 3, Logo = 10.2, End = 13;

    /// <summary>Each champion has two beats and strikes on the second.</summary>
    public const double Beat = .6, Turn = 2 * Beat;

    public const int Champions = 5;

    public const double Table = FirstChampion + Champions * Turn;

    /// <summary>How far the time has come between two moments, from 0 to 1.</summary>
    public static float Share(double time, double from, double to) => (float)Math.Clamp((time - from) / (to - from), 0, 1);

    public static float Smooth(double time, double from, double to) => (1 - MathF.Cos(MathF.PI * Share(time, from, to))) / 2;

    /// <summary>Starts at speed and comes to rest.</summary>
    public static float Settle(double time, double from, double to) => 1 - MathF.Pow(1 - Share(time, from, to), 3);

    /// <summary>Jumps to 1 at a moment and dies away.</summary>
    public static float Pulse(double time, double at, double length) =>
        Share(time, at - .06, at) * MathF.Pow(1 - Share(time, at, at + length), 2);
}
