/*
 * Holds a range and draws evenly from it; a single number becomes a range whose ends are equal, so
 * every draw returns it.
 */
namespace Arvenhold.Engine;

/// <summary>A number drawn anew for each particle. Templates write "2" or "1..3".</summary>
public readonly record struct Spread(float Min, float Max)
{
    public static implicit operator Spread(float value) => new(value, value);

    /// <summary>
    /// "1..3" gives two parts; three or more, as in "1..2..3", throw.
    /// </summary>
    public static Spread Parse(string text) => text.Split("..") switch
    {
        [var value] => float.Parse(value),
        [var min, var max] => new Spread(float.Parse(min), float.Parse(max)),
        _ => throw new FormatException($"Expected a number or \"least..most\", found \"{text}\"."),
    };

    internal float Draw(Random random) => float.Lerp(Min, Max, random.NextSingle());
}
