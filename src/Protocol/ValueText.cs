using System.Globalization;
using System.Text;

namespace Arvenhold.Protocol;

/// <summary>
/// The text form of numbers and other message values, the same on every machine. Use it instead of
/// <see cref="object.ToString"/>, which prints 0.30000000000000004 where the servers expect 0.3.
/// </summary>
public static class ValueText
{
    /// <summary>Fifteen significant digits; minus zero is "0".</summary>
    public static string Of(double value) =>
        IsWhole(value, 1e15) ? Of((long)value) : value.ToString("G15", CultureInfo.InvariantCulture);

    /// <summary>Seven significant digits; minus zero is "0".</summary>
    public static string Of(float value) =>
        IsWhole(value, 1e7) ? Of((long)value) : value.ToString("G7", CultureInfo.InvariantCulture);

    public static string Of(long value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Null is "", and so is a list or a map, which nobody should read. Booleans are "True" and "False", an enumeration its name,
    /// a vector "(120.0, -35.5, 0.0)".
    /// </summary>
    public static string Of(object? value) => value switch
    {
        null or List<object?> or MessageMap => "",
        string text => text,
        double number => Of(number),
        float number => Of(number),
        Vector2 vector => Bracketed(vector.X, vector.Y),
        Vector3 vector => Bracketed(vector.X, vector.Y, vector.Z),
        Vector4 vector => Bracketed(vector.X, vector.Y, vector.Z, vector.W),
        IFormattable formattable => formattable.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString() ?? "",
    };

    /// <summary>Most of a battle's numbers are whole, and those are written several times as fast.</summary>
    private static bool IsWhole(double value, double end) => Math.Abs(value) < end && value == (long)value;

    private static string Bracketed(params ReadOnlySpan<float> components)
    {
        var text = new StringBuilder("(");
        foreach (var component in components)
        {
            var digits = component.ToString("0.0", CultureInfo.InvariantCulture);
            text.Append(text.Length > 1 ? ", " : "").Append(digits == "-0.0" ? "0.0" : digits);
        }
        return text.Append(')').ToString();
    }
}
