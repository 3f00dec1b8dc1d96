/*
 * Reads vectors and colours from delimited text, writes vectors as text, and defines a marker
 * vector for "not set". The readers share ReadNumbers, which gives exactly the wanted count of
 * numbers, or logs and gives null; the reader then falls back to zero, or to white for a colour.
 * Unreadable text therefore does not yield the marker, and IsInvalidVector3 will not detect it.
 */
using System.Globalization;

namespace Arvenhold.Client.Core;

public static partial class LogicUtils
{
    /// <summary>
    /// This is 2 to the power of 31, which a float holds exactly, so the marker can be tested with
    /// plain equality.
    /// </summary>
    private const float NoPosition = 2147483648f;

    /// <summary>A z far beyond either end of the field, for units that simply march.</summary>
    public static float RemoteTargetZ => 9999;

    /// <summary>Stands for "not set". Not to be mixed up with <see cref="DataDef.IllegalPos"/>.</summary>
    public static Vector3 InvalideVector3() => new(NoPosition);

    public static Vector2 InvalideVector2() => new(NoPosition);

    public static bool IsInvalidVector3(Vector3 v) => v == InvalideVector3();

    /// <summary>For scripts only.</summary>
    public static bool IsInvalidVector2(Vector2 v) => v == InvalideVector2();

    /// <summary>For scripts only.</summary>
    public static float DistanceSq(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b);

    /// <summary>"1.26;-2;0.5": halves round away from zero.</summary>
    public static string Vector3ToString(Vector3 v3, int remainDigits = 2)
    {
        return $"{Rounded(v3.X)};{Rounded(v3.Y)};{Rounded(v3.Z)}";

        // Halves go outwards: 0.125 to two digits gives 0.13, where the default rounding to even
        // would give 0.12. Math.Round throws for digits outside 0 to 15.
        string Rounded(double value) => ValueText.Of(Math.Round(value, remainDigits, MidpointRounding.AwayFromZero));
    }

    /// <summary>
    /// Only the first character of the separator counts, and an empty one throws.
    /// </summary>
    public static Vector3 StringToVector3(string? sVector3, string seperator = ";") =>
        ReadNumbers(sVector3, seperator[0], 3, "ERROR! 坐标错误！需要用英文分号分隔为3个部分，当前坐标:") is { } numbers
            ? new Vector3(numbers)
            : Vector3.Zero;

    public static Vector2 StringToVector2(string? sVector2, string seperator = ";") =>
        ReadNumbers(sVector2, seperator[0], 2, "ERROR! 坐标错误！需要用英文分号分隔为2个部分，当前坐标:") is { } numbers
            ? new Vector2(numbers)
            : Vector2.Zero;

    /// <summary>Reads r, g, b and a from 0 to 255.</summary>
    public static Color StringToColor(string? sColor, string seperator = ";") =>
        ReadNumbers(sColor, seperator[0], 4, "ERROR! Color错误！需要用英文分号分隔为4个部分，当前string:") is { } channels
            ? new Color(channels[0] / 255, channels[1] / 255, channels[2] / 255, channels[3] / 255)
            : Color.White;

    /// <summary>Reads "(1.0, 2.5, -3.0)".</summary>
    public static Vector3 Vector3FromOriginString(string? sVector3) =>
        ReadNumbers(sVector3?.Replace("(", "").Replace(")", ""), ',', 3, "err! 坐标配置错误！ vector:") is { } numbers
            ? new Vector3(numbers)
            : Vector3.Zero;

    private static float[]? ReadNumbers(string? text, char separator, int count, string complaint)
    {
        if (string.IsNullOrEmpty(text))
            return Failed<float[]?>("err!", null);

        text = text.Trim();
        var parts = text.Split(separator);
        var numbers = new float[count];
        for (var i = 0; i < count; i++)
        {
            // The count is tested before parts[i] is touched, so short text cannot run past the
            // array. Spaces around a number are accepted, and the decimal mark is a point whatever
            // the machine's culture.
            if (parts.Length != count || !float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return Failed<float[]?>(complaint + text, null);
        }

        return numbers;
    }
}
