using System.Globalization;

namespace Arvenhold.Protocol;

/// <summary>
/// Fills texts in whose words change with a number, as Arabic ones do: <c>{0:one|two|# few|# many|# hundred}</c>, with # for the
/// number. The last form may be left out, and two forms are for one and for more.
/// </summary>
public sealed class CountedWords : IFormatProvider, ICustomFormatter
{
    private static readonly CountedWords Instance = new();

    private CountedWords() { }

    public static string Format(string text, params ReadOnlySpan<object?> values) => string.Format(Instance, text, values);

    public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;

    public string Format(string? format, object? value, IFormatProvider? provider)
    {
        string number = value is IFormattable formattable
            ? formattable.ToString(format?.Contains('|') == true ? null : format, CultureInfo.InvariantCulture)
            : ValueText.Of(value);
        if (format?.Split('|') is not { Length: > 1 } forms)
            return number;
        return int.TryParse(number, out int count)
            ? forms[Math.Min(FormOf(count, forms.Length), forms.Length - 1)].Replace("#", number)
            : forms[^1].Replace("#", number);
    }

    private static int FormOf(int count, int forms) => (count, count % 100) switch
    {
        (1, _) => 0,
        _ when forms == 2 => 1,
        (2, _) => 1,
        (0, _) or (_, >= 3 and <= 10) => 2,
        (_, > 10) => 3,
        _ => 4,
    };
}
