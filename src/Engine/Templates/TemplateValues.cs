/*
 * Turns attribute text into typed values. Both forms of Read lead to Parse, which picks a
 * conversion by type and uses Numbers for vectors, rotations and rectangles. Failures of format,
 * range or argument come out as a TemplateException that names the attribute and its place; other
 * exceptions pass through unchanged.
 */
using System.Globalization;
using System.Reflection;
using System.Xml.Linq;

namespace Arvenhold.Engine;

/// <summary>Reads attributes: numbers, texts, names, vectors, colours, and whatever can parse itself.</summary>
public static class TemplateValues
{
    public static T Read<T>(this XAttribute attribute) => (T)Read(attribute, attribute.Value, typeof(T));

    internal static object Read(XAttribute attribute, string text, Type type)
    {
        try
        {
            // A nullable type is read as the type inside it; once boxed the two are alike, so the
            // cast in Read<T> works for int? as well.
            return Parse(text, Nullable.GetUnderlyingType(type) ?? type);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentException)
        {
            throw new TemplateException(attribute, $"{attribute.Name}=\"{text}\" is no {type.Name}. {exception.Message}");
        }
    }

    private static object Parse(string text, Type type)
    {
        // A backslash followed by n in the file becomes a line break.
        if (type == typeof(string))
            return text.Replace("\\n", "\n");
        // Hyphens are dropped and case is ignored, so "top-left" finds TopLeft. "A|B" becomes
        // "A,B", which Enum.Parse combines as flags.
        if (type.IsEnum)
            return Enum.Parse(type, text.Replace("-", "").Replace('|', ','), ignoreCase: true);
        if (type.IsPrimitive)
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        if (type == typeof(Color))
            return Theme.Color(text);
        if (type == typeof(Vector2))
            return new Vector2(Numbers(text, 2));
        if (type == typeof(Vector3))
            return new Vector3(Numbers(text, 3));
        if (type == typeof(Vector4))
            return new Vector4(Numbers(text, 4));
        // Three angles for Quaternion.Euler, not the four components.
        if (type == typeof(Quaternion))
            return Quaternion.Euler(new Vector3(Numbers(text, 3)));
        if (type == typeof(Rect) && Numbers(text, 4) is [var x, var y, var width, var height])
            return new Rect(x, y, width, height);

        var parse = type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]) ??
                    throw new FormatException("That type has no static Parse(string).");
        // Unwrapped, so that a FormatException from the type's own Parse is caught in Read and
        // reported with its place.
        return parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null)!;
    }

    /// <summary>One number stands for all.</summary>
    private static float[] Numbers(string text, int count)
    {
        float[] numbers = Array.ConvertAll(text.Split(','), float.Parse);
        // For a Vector3, "2" gives (2, 2, 2), "1,2,3" is taken as it is, and "1,2" throws.
        return numbers.Length == count ? numbers
            : numbers.Length == 1 ? [.. Enumerable.Repeat(numbers[0], count)]
            : throw new FormatException($"Expected {count} numbers with commas between them.");
    }
}
