/*
 * Holds four inner margins as one immutable value, and reads them from text by how many
 * comma-separated numbers it has.
 */
namespace Arvenhold.Engine;

/// <summary>Inner margins. Written "all", "sides,ends" or "left,top,right,bottom".</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public float Horizontal => Left + Right;
    public float Vertical => Top + Bottom;

    /// <summary>Both margins of each axis together.</summary>
    public Vector2 Total => new(Horizontal, Vertical);

    /// <summary>
    /// "12,8" gives 12 left and right, 8 above and below. Three numbers throw, and so does an empty
    /// part, in float.Parse.
    /// </summary>
    public static Padding Parse(string text) => Array.ConvertAll(text.Split(','), float.Parse) switch
    {
        [var all] => new Padding(all, all, all, all),
        [var sides, var ends] => new Padding(sides, ends, sides, ends),
        [var left, var top, var right, var bottom] => new Padding(left, top, right, bottom),
        _ => throw new FormatException($"A padding has one, two or four numbers, unlike \"{text}\"."),
    };
}
