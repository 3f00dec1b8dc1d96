using System.Diagnostics.CodeAnalysis;

namespace Arvenhold.Client.Core;

/// <summary>For scripts only.</summary>
public static class ArrayHelper
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] Array? array) => array is not { Length: > 0 };

    public static int NullableLength(Array? array) => array?.Length ?? 0;

    public static void RemoveAt<T>(ref T[] array, int index)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, array.Length);
        array = [.. array.AsSpan(0, index), .. array.AsSpan(index + 1)];
    }

    public static void Append<T>(ref T[] array, T item) => array = [.. array, item];

    /// <summary>An array without nulls stays the same array.</summary>
    public static void RemoveNulls<T>(ref T[] array)
    {
        if (Array.Exists(array, ListHelper.IsMissing))
            array = Array.FindAll(array, item => !ListHelper.IsMissing(item));
    }
}
