using System.Text;

namespace Arvenhold.Client.Core;

/// <summary>Small text operations over one shared builder, and so for the main thread only.</summary>
public static class StringHelper
{
    private static readonly char[] _jsonSpecialChars = ['\'', '\\', '/'];
    private static readonly char[] _jsonReplaces = ['*', '*', '*'];
    private static readonly StringBuilder sharedBuilder = new();

    /// <summary>The shared builder, holding just the content. Take its text out before the next call.</summary>
    public static StringBuilder RequireBuilder(string? content = null) => sharedBuilder.Clear().Append(content);

    /// <summary>Replaces each character of the first table by the one at the same place in the second.</summary>
    public static string ReplaceChars(string? str, char[]? oldValues, char[]? newValues)
    {
        if ((oldValues?.Length ?? 0) != (newValues?.Length ?? 0))
            throw new ArgumentException("length of oldValues and newVaules are not same");

        var builder = RequireBuilder();
        foreach (var character in str.AsSpan())
        {
            var index = oldValues.AsSpan().IndexOf(character);
            builder.Append(index < 0 ? character : newValues![index]);
        }
        return builder.ToString();
    }

    /// <summary>Apostrophes, backslashes and slashes become asterisks.</summary>
    public static string ReplaceJsonSpecialChars(string? str) => ReplaceChars(str, _jsonSpecialChars, _jsonReplaces);

    /// <summary>At most <paramref name="length"/> UTF-16 units; a negative length sets no limit.</summary>
    public static string Trunc(string str, int length) => length < 0 || length >= str.Length ? str : str[..length];
}
